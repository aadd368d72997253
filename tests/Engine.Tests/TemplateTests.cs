/*
 * Tests how Templates turns XML files into objects: elements become objects and components,
 * attributes become fields, '#id' becomes a reference, and expose lets the user of a template set
 * values inside it. A test writes its files into a temporary folder, asks Find for the sleeping
 * template or Make for a copy in the scene, and looks at the result. Shelf, Stall and Price are
 * the targets, with fields for numbers, lists, references and signals. Files must be written
 * before the Find or Make that reaches them, and mistakes surface there as SourceError.
 */
using System.Numerics;

namespace Tavro.Engine.Tests;

public enum Fruit { Apple, Pear }

/// <summary>
/// A plain record and no component: it is read from an item element and copied along with the Shelf
/// that owns it.
/// </summary>
public sealed class Price
{
    public int type;
    public Fruit fruit;
    public List<int> steps = [];
}

public sealed class Shelf : Component
{
    public string title = "";
    public Fruit fruit;
    public List<Price> prices = [];
    public SceneObject? layer;
    public Shelf? neighbour;
    public SceneObject? cell;
    public Signal onSold = new();
    /// <summary>
    /// Authored lets the XML set this private field; there it is written size, without the
    /// underscore.
    /// </summary>
    [Authored] Vector2 _size;
    /// <summary>
    /// Adds up what Sell was given, so a test can tell which shelf a signal reached.
    /// </summary>
    public int Sold;

    public Vector2 Size => _size;

    public void Sell(int count) => Sold += count;
}

public class Stall : Component
{
    public Shelf? shelf;
    public SceneObject? sign;
    public int rent;
    public int takings;

    public int Takings
    {
        get => takings;
        // Adds instead of replacing, which makes an unwanted call visible: a copy that put 5
        // through it on top of the copied 5 would show 10.
        set => takings += value;
    }
}

/// <summary>
/// Adds nothing to Stall. Its type alone matters, for settings named by the base class and for
/// taking the place of the base.
/// </summary>
public sealed class FruitStall : Stall;

public sealed class TemplateTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("templates").FullName;
    readonly World world = new();

    /// <summary>
    /// The XML names types such as Shelf without a namespace, so this assembly has to be known
    /// before the first template is read.
    /// </summary>
    static TemplateTests() => TypeNames.Know(typeof(TemplateTests).Assembly);

    /// <summary>
    /// Field initialisers run first, so the folder and the world exist by now.
    /// </summary>
    public TemplateTests() => Templates.Current = new Templates(folder, new AssetSource());

    public void Dispose()
    {
        world.Dispose();
        // The flag deletes the files inside as well; without it Delete throws on a folder that is
        // not empty.
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// A name may hold folders: UI/Cell first makes the folder UI and then writes UI/Cell.xml.
    /// </summary>
    void Write(string name, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, name))!);
        File.WriteAllText(Path.Combine(folder, name + ".xml"), text);
    }

    /// <summary>
    /// The ids form a ring: shop points ahead to deep, which is declared further down, and deep
    /// points back. The signal calls both shelves, shop with 2 and deep with 1.
    /// </summary>
    const string Shop = """
        <Shelf id="shop" at="1 2 3" turn="turned" title="fruit" fruit="pear" size="3 4" layer="#layer" onSold="#shop.Sell(2); #deep.Sell(1)"
               cell="UI/Cell" neighbour="#deep">
          <prices>
            <item type="3" fruit="Pear" steps="1, 2"/>
            <item type="4"/>
          </prices>
          <Object id="layer" active="false">
            <Shelf id="deep" neighbour="#shop"/>
          </Object>
        </Shelf>
        """;

    [Fact]
    public void A_copy_has_its_own_records_and_points_at_its_own_parts()
    {
        Write("UI/Cell", "<Object/>");
        Write("UI/Shop", Shop);
        var sleeping = Templates.Current.Find("UI/Shop")!;
        var first = Templates.Current.Make("UI/Shop", world.Scene)!.Get<Shelf>()!;
        // A copy of a copy, so references that were already moved once have to move again.
        var second = first.Object.Copy(world.Scene).Get<Shelf>()!;

        first.prices[0].steps.Add(9);
        second.onSold.Invoke();

        // Had the signal still pointed into the first copy, this would be (2, 0).
        Assert.Equal((0, 2), (first.Sold, second.Sold));
        Assert.Equal([1, 2], second.prices[0].steps);
        Assert.Equal(Fruit.Pear, second.prices[0].fruit);
        Assert.Equal(4, second.prices[1].type);
        Assert.Equal(new Vector2(3, 4), second.Size);
        Assert.Equal(new Vector3(1, 2, 3), second.Object.LocalPosition);
        Assert.True(second.Object.LocalRotation.Turned);
        Assert.Same(second.Object.Find("layer"), second.layer);
        // Going round the ring ends at the same shelf, so both links stayed inside the copy.
        Assert.Same(second, second.neighbour!.neighbour);
        // The cell lies outside the copied tree, so it is shared and not copied.
        Assert.Same(Templates.Current.Find("UI/Cell"), second.cell);
        Assert.NotSame(sleeping.Get<Shelf>()!.prices, first.prices);
        Assert.False(sleeping.ActiveInTree);
    }

    [Fact]
    public void A_field_finds_the_part_of_its_name_and_a_copy_runs_no_setter()
    {
        // Stall.takings names the base class yet lands on the FruitStall, without a second Stall
        // being added. No attribute sets shelf and sign; they are filled from the ids beneath.
        Write("Parts/Booth",
            """<Object with="FruitStall" rent="3" Stall.takings="5" expose="open:sign.active"><Shelf id="shelf"/><Object id="sign"/></Object>""");
        Write("Market", """<Object><Booth open="false"/><Stall name="alone"/><Object id="sign" name="other"/></Object>""");
        var market = Templates.Current.Make("Market", world.Scene)!;
        var stall = Assert.Single(market.Find("Booth")!.GetAll<Stall>());
        Assert.Equal((3, 5, "shelf", false), (stall.rent, stall.takings, stall.shelf!.Object.Name, stall.sign!.Active));
        // The sign in Market has the right id but stands beside this Stall, not under it.
        Assert.Null(market.Find("alone")!.Get<Stall>()!.sign);
        // The object has a plain Stall, which is no FruitStall, so the attribute would call for
        // another Stall next to it.
        Write("Twice", """<Stall FruitStall.rent="1"/>""");
        Assert.Contains("second one", Assert.Throws<SourceError>(() => Templates.Current.Find("Twice")).Message);
    }

    [Fact]
    public void A_subclass_can_take_the_place_of_its_base_with_its_settings_and_parts()
    {
        Write("Plain", """<Stall rent="3"><Shelf id="shelf"/></Stall>""");
        Write("Fruit", """<Use of="Plain" as="FruitStall" takings="5"/>""");
        var stall = Assert.IsType<FruitStall>(Assert.Single(Templates.Current.Make("Fruit", world.Scene)!.GetAll<Stall>()));
        // The rent comes from Plain and the takings from the Use, and the shelf still hangs under
        // the object whose component was replaced.
        Assert.Equal((3, 5, stall.Object), (stall.rent, stall.takings, stall.shelf!.Object.Parent));
        Write("Odd", """<Use of="Plain" as="Shelf"/>""");
        Assert.Contains("take the place", Assert.Throws<SourceError>(() => Templates.Current.Find("Odd")).Message);
    }

    [Fact]
    public void A_template_used_by_others_shows_them_what_it_exposes()
    {
        // An entry reads as outer name, then object, component and field. The one called content
        // says where the children of a user go, here into the object field.
        Write("Parts/Frame", """<Object expose="title:head.Shelf.title content:field"><Shelf name="head"/><Object name="field"/></Object>""");
        Write("UI/Window", """<Use of="Parts/Frame" name="window" title="hello"><Object name="mine"/></Use>""");
        var window = Templates.Current.Make("UI/Window", world.Scene)!;
        Assert.Equal("window", window.Name);
        Assert.Equal("hello", window.Find("head")!.Get<Shelf>()!.title);
        Assert.NotNull(window.Find("field/mine"));
    }

    [Fact]
    public void An_entry_of_a_list_can_be_exposed_and_each_user_has_its_own()
    {
        // States.Burst picks the entry of a list by its Name. The path of lost leads to an entry
        // that is not there, which does no harm until a user sets it.
        Write("Parts/Shot", """
            <FrameAnimator expose="end:root.FrameAnimator.States.Burst.From lost:root.FrameAnimator.States.Gone.From">
              <states><item name="Fly"/><item name="Burst" from="1"/></states>
            </FrameAnimator>
            """);
        Write("Volley", """<Object><Shot end="4"/><Shot/></Object>""");
        var shots = Templates.Current.Find("Volley")!.GetAll<FrameAnimator>(true);
        // Fly and Burst are 0 and 4 in the first shot, 0 and 1 in the second: setting one left the
        // other alone.
        Assert.Equal([0, 4, 0, 1], shots.SelectMany(static shot => shot.States).Select(static state => state.From));
        Write("Wrong", """<Shot lost="4"/>""");
        Assert.Contains("States has no entry 'Gone'", Assert.Throws<SourceError>(() => Templates.Current.Find("Wrong")).Message);
    }

    [Fact]
    public void A_part_goes_by_its_name_and_what_begins_as_another_exposes_the_same()
    {
        Write("Parts/Board", """<Shelf fruit="Pear" expose="label:head.Shelf.title"><Shelf name="head"/></Shelf>""");
        Write("Parts/BigBoard", """<Board size="9 9"/>""");
        // BigBoard exposes nothing itself but begins as a Board, so label still reaches the head.
        // Nobody exposes title, which therefore sets the Shelf on the root.
        Write("UI/Wall", """<Object><BigBoard name="board" label="hello" title="mine" at="1 2"/></Object>""");
        var wall = Templates.Current.Make("UI/Wall", world.Scene)!;
        var board = wall.Find("board")!;
        Assert.Equal("Wall", wall.Name);
        Assert.Equal("hello", board.Find("head")!.Get<Shelf>()!.title);
        Assert.Equal(("mine", Fruit.Pear, new Vector2(9)), (board.Get<Shelf>()!.title, board.Get<Shelf>()!.fruit, board.Get<Shelf>()!.Size));
    }

    [Theory]
    [InlineData("<Shelf>\n<Shelf tilte='x'/></Shelf>", "T.xml:2: Shelf has no 'tilte'; is it title?")]
    [InlineData("<Shelf>\n\n<Shelv/></Shelf>", "T.xml:3: There is no component Shelv; is it Shelf?")]
    [InlineData("<Shelf fruit='plum'/>", "T.xml:1: 'plum' is none of Apple, Pear")]
    [InlineData("<Shelf layer='#nobody'/>", "T.xml:1: No object has the id 'nobody'.")]
    [InlineData("<Shelf id='a' onSold='#a.Steal'/>", "T.xml:1: Nothing on '#a' has a method Steal")]
    [InlineData("<Use of='Parts/Frame' tilte='x'/>", "T.xml:1: Parts/Frame exposes no 'tilte', only title.")]
    [InlineData("<Shelf cell='UI/None'/>", "T.xml:1: There is no template 'UI/None'.")]
    [InlineData("<Object at='1'/>", "T.xml:1: at: '1' is not 2 to 3 number(s).")]
    [InlineData("<Shelf>", "T.xml:1:")]
    public void A_mistake_is_named_with_file_and_line(string text, string message)
    {
        Write("Parts/Frame", """<Object expose="title:head.Shelf.title"><Shelf name="head"/></Object>""");
        Write("T", text);
        Assert.StartsWith(message, Assert.Throws<SourceError>(() => Templates.Current.Find("T")).Message);
    }

    [Fact]
    public void What_a_place_leaves_behind_goes_unless_somebody_still_holds_it()
    {
        Write("Enemy/Wolf", "<Stall/>");
        Write("Enemy/Bear", "<Stall/>");
        // A local holds the wolf and is read again after the collection; the bear is known only
        // through a weak reference.
        var (wolf, bear) = (Templates.Current.Find("Enemy/Wolf"), Remember("Enemy/Bear"));
        Templates.Current.LetGo();
        GC.Collect();
        Assert.Same(wolf, Templates.Current.Find("Enemy/Wolf"));
        Assert.False(bear.TryGetTarget(out _));
        // The bear is gone from memory, so it has to be made from its file once more.
        Assert.NotNull(Templates.Current.Find("Enemy/Bear"));

        // In a method of its own, or this one's frame would hold it.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        static WeakReference<SceneObject> Remember(string path) => new(Templates.Current.Find(path)!);
    }
}
