/*
 * Runs the maintenance tools for templates, scenes, depths and drawings, first by calling them
 * directly and then through the buttons of the developer's desk. The first class builds a world
 * for each test and lets the templates come from a temporary folder, so that Write, Make and Read
 * share their files with the tools. Complaints of the tools are gathered in the run, where the
 * tests look for them. The second class goes through the main menu and reads the answers from the
 * log view.
 */
using Tavro.Developer;

namespace Tavro.Tests;

public sealed class MaintenanceTests : IDisposable
{
    readonly Run run = new();
    /// <summary>
    /// xUnit makes a new object for each test case, so every case starts with an empty folder of
    /// its own.
    /// </summary>
    readonly string sources = Directory.CreateTempSubdirectory("tavro-sources-").FullName;

    public MaintenanceTests()
    {
        GameWorld.Prepare(run.World, new Content(Content.DefaultFolder) { Report = run.Lines.Add });
        DeveloperBuild.Install();
        // The new templates take over the assets of the present ones, so this has to follow the
        // preparation of the world. From here on they are looked up in the temporary folder.
        Templates.Current = new Templates(Path.Combine(sources, "templates"), Templates.Current.Assets);
    }

    public void Dispose()
    {
        run.Dispose();
        Directory.Delete(sources, true);
    }

    void Write(string file, string text)
    {
        // WriteAllText makes no folders, so they have to exist first.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(sources, file))!);
        File.WriteAllText(Path.Combine(sources, file), text);
    }

    string Read(string file) => File.ReadAllText(Path.Combine(sources, file));

    SceneObject Make(string template)
    {
        // The file name is fixed, so a second call in the same test would overwrite the first
        // template.
        Write("templates/Made.xml", template);
        return Templates.Current.Make("Made", run.World.Scene)!;
    }

    /// <summary>
    /// Takes hidden sprites in as well, in the order of the tree, and writes "none" for a sprite
    /// without a picture.
    /// </summary>
    static string Pictures(SceneObject tree) => string.Join(' ', tree.GetAll<Sprite>(true).Select(static sprite => sprite.Image?.Name ?? "none"));

    /// <summary>
    /// One sprite for each case: shown and hidden in the searched atlas, already in the other
    /// atlas, and without a picture.
    /// </summary>
    const string Icons = """
        <Widget>
          <Sprite image="interface/icons/shop"/><Sprite image="interface/icons/gold" active="false"/><Sprite image="menu/shop"/><Sprite/>
        </Widget>
        """;

    [Fact]
    public void Templates_move_to_an_atlas_that_has_their_pictures_in_their_files_too()
    {
        Write("templates/Icons.xml", Icons);
        Write("templates/Other.xml", """<Sprite image="menu/shop"><Sprite image="menu/help"/></Sprite>""");
        var tool = run.World.Scene.Add("tool").Add(new FindRefrenceInResources { atlasResource = "interface/icons", sources = sources });
        tool.LoadResources();
        // The hidden gold sprite counts too, hence 2. The other template has no picture of this
        // atlas and must not be listed.
        Assert.Equal(("Icons", 2), (Assert.Single(tool.allresource), Assert.Single(tool.allresourceSprite).data.Count));

        // The first call has no target atlas yet and may only complain. The second moves shop,
        // while gold stays where it is because menu has no such picture.
        tool.ChangeAtlasResources();
        tool.atlasChangeResources = "menu";
        tool.ChangeAtlasResources();
        Assert.Equal(["Error : atlasChange null", "Error : menu not have sprite name : gold"], run.Faults);
        Assert.Equal("menu/shop interface/icons/gold menu/shop none", Pictures(Templates.Current.Find("Icons")!));

        (tool.atlasResource, tool.spriteName, tool.spriteNameChange) = ("menu", "shop", "news");
        // The search is repeated for the new atlas, where shop now stands twice in Icons and once
        // in Other.
        tool.LoadResources();
        tool.ChangeNameSprite();
        // Without this, Find could answer with a template that was read before the files changed.
        Templates.Current.Forget();
        Assert.Equal("menu/news interface/icons/gold menu/news none", Pictures(Templates.Current.Find("Icons")!));
        Assert.Equal("""<Sprite image="menu/news"><Sprite image="menu/help"/></Sprite>""", Read("templates/Other.xml"));
    }

    [Fact]
    public void In_a_scene_only_mapped_sprites_change_and_missing_pictures_are_found_hidden_or_not()
    {
        var tree = Make(Icons);
        // The tool sits on the first sprite and still has to reach the others in the scene.
        var tool = tree.Children[0].Add(new ToolFindReferenceInScene { atlasFind = "interface/icons", atlasChangeInScene = "menu" });
        tool.LoadAllAtlas();
        tool.ChangeAtlasFind();
        // Both sprites of the atlas are found, but without a mapping neither changes.
        Assert.Equal((2, "interface/icons/shop interface/icons/gold menu/shop none"), (tool.allSprite.Count, Pictures(tree)));

        // The same origin is mapped twice, and the first entry wins: gold becomes news, not help.
        // Shop has no entry and stays, so it alone is left in the tool's list.
        tool.spritesNameConvert = [new() { origin = "gold", newString = "news" }, new() { origin = "gold", newString = "help" }];
        tool.LoadAllAtlas();
        tool.ChangeAtlasFind();
        Assert.Equal((1, "interface/icons/shop menu/news menu/shop none"), (tool.allSprite.Count, Pictures(tree)));

        var stock = tree.Add<FindSpriteAtlasMissingSprite>();
        stock.LoadAllAtlasInScene();
        Assert.Equal(["interface/icons", "menu"], stock.allAtlas);
        stock.GetCount();
        // The seven components are the Widget, the four sprites and the two tools added in this
        // test.
        Assert.Equal((6, 7), (stock.countObject, stock.componentCount));

        // Everything with a picture is put into interface/icons. The shop of menu finds a picture
        // of its name there, but news does not, so object 1 is missing its picture; object 3 never
        // had one.
        tree.Add(new FixPanel { atlas = "interface/icons" }).FixAtlas();
        stock.LoadAllAtlas();
        Assert.Equal((1, 3), (Assert.Single(stock.allUISpriteMissingSprite).Object.Index, Assert.Single(stock.allSpriteNullAtlas).Object.Index));
    }

    [Fact]
    public void Depths_are_parted_shifted_and_numbered()
    {
        var tree = Make("""<Panel depth="1"><Sprite depth="4"/><Label depth="1"/><Sprite depth="1" active="false"/><Label depth="1"/></Panel>""");
        var tool = tree.Add(new FixPanel { index = 10 });
        // Runs the query again at each call and lists the panel first, then its children, hidden
        // ones included.
        IEnumerable<int> Depths() => tree.GetAll<Widget>(true).Select(static widget => widget.Depth);
        tool.FixLayerSprite();
        // The three children that shared depth 1 become 1, 2 and 3. That takes two more depths, so
        // the sprite above them moves from 4 to 6; the panel keeps its own.
        Assert.Equal([1, 6, 1, 2, 3], Depths());
        tool.FixSprite();
        // Only sprites are shifted, by the index of 10: 6 becomes 16 and 2 becomes 12.
        Assert.Equal([1, 16, 1, 12, 3], Depths());
        tool.FixText();
        // Labels are not shifted but numbered from the index on, in their order: 1 and 3 become 10
        // and 11.
        Assert.Equal([1, 16, 10, 12, 11], Depths());
    }

    [Theory]
    [InlineData("", """<svg id="b" data-slice="1 2 3 4"><g/></svg>""", """<svg id="b"><g/></svg>""")]
    [InlineData("card", """<svg id="b" data-slice="1 2 3 4"><g/></svg>""", """<svg data-slice="9 9 9 9" id="b"><g/></svg>""")]
    [InlineData("icon", """<svg id="b"><g/></svg>""", """<svg id="b"><g/></svg>""")]
    public void Borders_are_copied_to_the_drawings_of_the_same_name(string only, string card, string icon)
    {
        Write("art/old/card.svg", """<svg data-slice="1 2 3 4" id="a"></svg>""");
        Write("art/old/icon.svg", "<svg></svg>");
        Write("art/new/card.svg", """<svg id="b"><g/></svg>""");
        Write("art/new/icon.svg", """<svg data-slice="9 9 9 9" id="b"><g/></svg>""");
        // Card takes over the old border, while icon loses its 9 9 9 9 because the old icon has
        // none. The rest of the new drawing stays, and a given name leaves the other drawing
        // untouched.
        new CopyAtlas { atlasBefore = "old", atlasAfter = "new", spriteName = only, sources = sources }.CopyBorder();
        Assert.Equal((card, icon), (Read("art/new/card.svg"), Read("art/new/icon.svg")));
    }

    /// <summary>
    /// The border of 10 20 30 40 needs a width of 10 + 30 = 40 and a height of 20 + 40 = 60. An
    /// exact fit is allowed; one unit less on either side is not.
    /// </summary>
    [Theory, InlineData("39 60", false), InlineData("40 59", false), InlineData("40 60", true)]
    public void Borders_that_the_build_would_refuse_are_not_copied(string size, bool fits)
    {
        Write("art/old/card.svg", """<svg data-slice="10 20 30 40"/>""");
        Write("art/new/card.svg", $"""<svg viewBox="0 0 {size}"/>""");
        new CopyAtlas { atlasBefore = "old", atlasAfter = "new", sources = sources }.CopyBorder();
        // A refused border has to be reported, and a copied one must not be.
        Assert.Equal((fits, !fits), (Read("art/new/card.svg").Contains("data-slice"), run.Faults.Any()));
    }

    [Fact]
    public void The_frame_time_is_smoothed_and_stands_in_the_upper_right_corner()
    {
        Screen.Size = new Vector2(1920, 1080);
        var meter = GameWorld.AddScreen(run.World.Scene).Add("meter").Add<ShowFPS>();
        meter.Count(.1f);
        // The expected 20.0 ms fits a mean that starts at 0 and goes a tenth of the way to each
        // new time: .1 gives .010, then .11 gives .020, which is 50 frames a second.
        meter.Count(.11f);
        run.World.Step();
        var place = meter.Object.LocalPosition;
        // Positions count from the middle of a screen of 1280 by 720 units, upwards, so 640 and
        // 360 turn them into distances from the upper left corner. At 1.5 pixels a unit, 1704
        // pixels are 1136 units.
        Assert.Equal(("20.0 ms (50 fps)", 1704, 0, 21), (meter.Text, Pixels(place.X + 640), Pixels(360 - place.Y), Pixels(meter.FontSize)));

        static int Pixels(float units) => (int)MathF.Round(units * 1.5f);
    }
}

public sealed class DeskToolTests : InDevelopersMenu
{
    string Told => game.Find("pages").GetInChildren<LogView>()!.text.Text;

    [Fact]
    public void The_desk_hands_what_was_typed_to_the_tools_and_shows_their_answers()
    {
        Play("click developer; click maintenance; click findInTemplates");
        Assert.Contains("Menu/TopBar: 1", Told);
        Play("click findMissing");
        Assert.StartsWith("Info : 0 sprites show a picture that is missing", Told);
        Play("click newAtlas; type menu; click newPicture; type nothing; click swapInScene");
        Assert.Contains("There is no picture menu/nothing", Told);
        // Replaces the whole text of the field, where "nothing" still stands from the step before.
        game.Find("newPicture").Get<TextField>()!.Text = "news";
        Play("click swapInScene; click findInScene");
        // Compares the whole log, so the earlier answers must be gone by now.
        Assert.Equal("Info : 0 sprites match", Told);
    }

    [Theory]
    [InlineData("rename", "templates/Menu/TopBar.xml", """<Sprite image="menu/news"/>""")]
    [InlineData("copyBorders", "art/menu/gold.svg", """<svg data-slice="1 1 1 1"/>""")]
    public void A_red_button_writes_only_after_a_yes(string button, string file, string written)
    {
        var sources = Path.Combine(DataFolder.Path!, "sources");
        var files = new Dictionary<string, string>
        {
            ["templates/Menu/TopBar.xml"] = """<Sprite image="interface/icons/gold"/>""",
            ["art/interface/icons/gold.svg"] = """<svg data-slice="1 1 1 1"/>""",
            ["art/menu/gold.svg"] = "<svg/>",
        };
        foreach (var (name, text) in files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(sources, name))!);
            File.WriteAllText(Path.Combine(sources, name), text);
        }
        // Only the new atlas and picture are typed, so the page itself has to supply the old ones.
        Play("click developer; click maintenance; click newAtlas; type menu; click newPicture; type news");
        var page = game.World.Scene.GetInChildren<MaintenancePage>()!.Object;
        // Both tools are put on the page before a button needs them, so that they work on the
        // test's folder.
        page.GetOrAdd<FindRefrenceInResources>().sources = page.GetOrAdd<CopyAtlas>().sources = sources;

        // "No" comes first and must leave the file as it was; "Yes" then works on the same
        // untouched file.
        foreach (var (answer, expected) in new[] { ("No", files[file]), ("Yes", written) })
        {
            Play($"click {button}; run .5; click \"{answer}\"; run .5");
            Assert.Equal(expected, File.ReadAllText(Path.Combine(sources, file)));
        }
    }

    /// <summary>
    /// A drag of 120 units tells Back to the right and Next to the left, while one of 40 units is
    /// too short to tell either.
    /// </summary>
    [Theory]
    [InlineData("drag -460 -236 to -340 -236", "Info : Back"), InlineData("drag -340 -236 to -460 -236", "Info : Next")]
    [InlineData("drag -400 -236 to -360 -236", "appears here."), InlineData("click move", "<0, 0, 10>\nInfo : The button stands at <0, 0, 1>")]
    public void Swipes_and_moves_are_told(string script, string told)
    {
        Play($"click developer; click trials; {script}; run .5");
        Assert.EndsWith(told, Told);
    }
}
