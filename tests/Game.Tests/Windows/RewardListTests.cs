/*
 * Fills each reward list found in the templates under "UI" with one to twelve rewards and notes
 * every count at which a picture is missing, cut off or covered. The test puts one window at a
 * time under the shared root and hands a list with a scroll strip to WrongIn, any other to
 * WrongOn. Both answer null or the first thing wrong, and compare boxes that PlaceOf has brought
 * into the root's units.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Wherever rewards are listed, a player can see each of them, from the first one on.</summary>
public sealed class RewardListTests : IDisposable
{
    const int Most = 12;

    /// <summary>What the windows of packs are made of; the sample is no window of the game.</summary>
    static readonly string[] parts = ["UI/Offers/TimedPack"];

    readonly SampleGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void All_of_one_to_twelve_rewards_can_be_seen_in_every_list()
    {
        List<string> lists = [], hidden = [];
        foreach (var path in Templates.Current.In("UI").Except(parts))
        {
            if (Templates.Current.Get(path).GetInChildren<UIShowItemsData>(true) is null) continue;
            var window = SampleMenu.Windows.Object.Add(Rooms.Bare(Templates.Current.Get(path)));
            foreach (var list in window.GetAll<UIShowItemsData>())
            {
                lists.Add($"{path}/{list.Object.Name}");
                for (var count = 1; count <= Most; count++)
                {
                    list.GenerateItems(Rewards(count));
                    // Throws when the list has made fewer cells than there are rewards.
                    var cells = list.listItems.GetRange(0, count);
                    var missing = cells.Exists(static cell => !cell.Object.Active) ? "some are not there" : null;
                    // Places are compared only once all the cells are active.
                    if ((missing ?? (list.scrollItem is { } strip ? WrongIn(strip, cells) : WrongOn(window, list, cells))) is { } wrong)
                        hidden.Add($"{lists[^1]} of {count}: {wrong}");
                }
            }
            window.Destroy();
        }
        // Without this, a search that finds no lists would pass.
        Assert.True(lists.Count > 20);
        Assert.True(hidden is [], string.Join('\n', hidden));
    }

    static ItemGroup Rewards(int count) => new() { allItem = [.. Enumerable.Range(0, count).Select(static id => new Item(TypeResources.Materials, id, 1))] };

    /// <summary>The strip begins with the first, tells by a half that there are more, and all come by.</summary>
    static string? WrongIn(ScrollView strip, List<ItemGiftCode> cells)
    {
        Box View() => PlaceOf(strip.Get<Panel>()!);
        // Measures the view anew at each call, as WrongIn scrolls between calls.
        bool IsSeen(ItemGiftCode cell) => Holds(View(), PlaceOf(cell.sprItem));
        if (!IsSeen(cells[0])) return "the first is cut off";
        var seen = cells.Where(IsSeen).ToList();
        if (seen.Count == cells.Count) return null;
        // The cells in view run from the first, so with four seen the next is cells[4].
        var next = PlaceOf(cells[seen.Count].sprItem);
        // A quarter of its width is enough: 20 units of a picture 80 wide.
        if (View().Common(next).Size.X < next.Size.X / 4) return "nothing tells that there are more";
        // Eleven stops from 0 to 1; the bound is 1.05 because the summed tenths can round to just
        // above 1.
        for (var reached = 0f; reached < 1.05f; reached += .1f)
        {
            strip.Reached = reached;
            seen.AddRange(cells.Where(IsSeen));
        }
        return cells.Except(seen).Any() ? "some never come" : null;
    }

    /// <summary>They lie on their window, and neither on each other nor on its buttons and words.</summary>
    static string? WrongOn(SceneObject window, UIShowItemsData list, List<ItemGiftCode> cells)
    {
        // Leaves out the window itself and all that hangs under the list, or the cells would count
        // as lying on themselves.
        var others = window.GetAll<Widget>().Where(widget => widget.Object != window && !IsOn(widget.Object, list.Object)
            && (widget is Label { Text: not "" } || widget.Get<Button>() is not null)).ToList();
        var pictures = cells.ConvertAll(static cell => PlaceOf(cell.sprItem));
        foreach (var (place, picture) in pictures.Index())
        {
            if (window.Get<Widget>() is { Size.X: > 0 } ground && !Holds(PlaceOf(ground), picture)) return $"{place + 1} hangs out";
            // Looks only at earlier pictures, so each pair is compared once.
            if (pictures[..place].Exists(other => Touch(other, picture))) return $"{place + 1} lies on another";
            if (others.Find(other => Touch(PlaceOf(other), picture)) is { } other) return $"{place + 1} lies on {other.Object.Name}";
        }
        return null;
    }

    /// <summary>In units of the interface.</summary>
    static Box PlaceOf(Widget widget)
    {
        var (box, ground) = (widget.Box.Through(widget.Object.Matrix), SampleMenu.Windows.Object);
        return new Box(ground.ToLocal(box.Low), ground.ToLocal(box.High));
    }

    /// <summary>
    /// Climbs the parents until it meets the ground, or runs out of them and answers false.
    /// </summary>
    static bool IsOn(SceneObject? thing, SceneObject ground) => thing is not null && (thing == ground || IsOn(thing.Parent, ground));

    static bool Holds(Box view, Box thing) => Vector2.Distance(view.Common(thing).Size, thing.Size) < .1f;

    /// <summary>
    /// Neighbours may share an edge or overlap by up to one unit.
    /// </summary>
    static bool Touch(Box one, Box other) => one.Common(other) is { Size: { X: > 1, Y: > 1 } };
}
