/*
 * Tests the building blocks of windows: cell lists, tabs, counters, countdowns, animation cues and
 * the lookup of names. A Menu supplies the world, and the constructor adds a screen to it on which
 * most tests place their parts. Nothing moves by itself: time passes only when a test runs or
 * steps the world, so the expected values follow from the seconds or frames it asked for. The test
 * runner creates the class anew for each case, which keeps one case's objects out of the next.
 */
namespace Tavro.Tests;

/// <summary>What every window is made with.</summary>
public sealed class KitTests : IDisposable
{
    readonly Menu menu = new();
    readonly SceneObject screen;

    public KitTests() => screen = GameWorld.AddScreen(menu.World.Scene);

    public void Dispose() => menu.Dispose();

    static SceneObject Part(string name) => Templates.Current.Find("Parts/" + name)!;

    [Fact]
    public void A_list_shows_its_rows_and_no_others()
    {
        var place = new SceneObject("list");
        place.Add(new Grid { CellWidth = 50 });
        var list = place.Add(new CellList { cell = Part("RedDot"), empty = screen.Add("nothing") });
        screen.Add(place);
        string Show(params string[] rows)
        {
            list.Show(rows, static (Sprite cell, string row) => cell.GetInChildren<Label>()!.Text = row);
            return string.Join(' ', place.GetAll<Label>().Select(static label => $"{label.Text}@{label.Object.Parent!.LocalPosition.X}"))
                + (list.empty!.Active ? "empty" : "");
        }
        // Each result lists text@x of the active labels, 50 apart because of CellWidth, and ends
        // in "empty" when the placeholder shows. Going from three rows to one, none and two must
        // leave no old row visible.
        Assert.Equal(["a@0 b@50 c@100", "d@0", "empty", "e@0 f@50"], [Show("a", "b", "c"), Show("d"), Show(), Show("e", "f")]);
        // The argument true counts sleeping cells as well: three is the longest list shown, so
        // cells are reused and not added with each call.
        Assert.Equal(3, place.GetAll<Label>(true).Count);
    }

    /// <summary>Two tabs, the first of which is chosen.</summary>
    static TabHost Tabs()
    {
        var window = new SceneObject("window");
        foreach (var (place, name) in ((string[])["one", "two"]).Index())
        {
            var tab = window.Add(Part("Tab").CopyAsleep());
            (tab.Name, tab.LocalPosition) = (name, new Vector3(200 * place, 200, 0));
            tab.Add(new PageTab { tabName = name, isSelect = place == 0, page = new SceneObject("page-" + name) });
        }
        return window.Add<TabHost>();
    }

    /// <summary>
    /// Gives on/visible for each tab. Nothing after the slash means that the tab's page has not
    /// been made yet, while False means that it exists but is hidden.
    /// </summary>
    static string Pages(TabHost host) =>
        string.Join(' ', host.Object.GetAll<PageTab>().Select(static tab => $"{tab.Get<Toggle>()!.On}/{tab.content?.Active}"));

    [Fact]
    public void A_window_may_be_told_its_tab_before_it_is_shown()
    {
        var host = Tabs();
        host.Object.Active = false;
        screen.Add(host.Object);
        host.Select("two");
        host.Object.Active = true;
        // The first tab was preset as chosen, yet its page was never made, because the choice
        // changed while the window was asleep.
        Assert.Equal("False/ True/True", Pages(host));
    }

    [Fact]
    public void A_purse_counts_to_its_new_amount_and_stays_there()
    {
        var purse = screen.Add("purse");
        var counter = purse.Add(new Counter { label = purse.Add<Label>() });
        counter.Jump(100);
        counter.Value = 350;
        menu.World.Run(.3);
        // Half way from 100 to 350 is 225, so the count takes about .6 seconds; the range leaves
        // room for the exact frame.
        Assert.InRange(int.Parse(counter.label.Text), 200, 250);
        menu.World.Run(.4);
        var reached = counter.label.Text;
        menu.World.Step();
        Assert.Equal(("350", "350"), (reached, counter.label.Text));
    }

    [Fact]
    public void One_tab_is_chosen_and_a_page_is_made_once_when_it_is_first_wanted()
    {
        var host = Tabs();
        var window = screen.Add(host.Object);
        string Seen() => Pages(host);
        var drive = new DevTools.Drive(menu.World);
        Assert.Equal("True/True False/", Seen());
        // The second click hits a tab that is already chosen and must not switch it off.
        drive.Play("", "click two\nclick two");
        Assert.Equal(("two", "False/False True/True"), (host.Current, Seen()));
        var page = window.Find("page-one");
        host.Select("one");
        Assert.Equal("True/True False/False", Seen());
        // Coming back to the first tab has to show the same page object, so whatever the page
        // holds survives the change.
        Assert.Same(page, window.Find("one")!.Get<PageTab>()!.content);
    }

    [Fact]
    public void A_countdown_waits_for_the_servers_time_and_ends_once()
    {
        var label = screen.Add("time").Add<Label>();
        var noon = new DateTime(2026, 5, 1, 12, 0, 0);
        UtilityGame.haveTimeServer = false;
        label.Object.Add<Countdown>().CountTo(noon.AddSeconds(3), menu.Hear("over"));
        menu.World.Run(5);
        // Five seconds are more than the three to count, but without the server's time the clock
        // neither starts nor calls back.
        Assert.Equal(("--:--:--", 0), (label.Text, menu.Heard.Count));
        (UtilityGame.currentTimeServerTimeZoneZero, UtilityGame.haveTimeServer) = (noon, true);
        menu.World.Run(1.5);
        // 1.5 of the 3 seconds are left, and the display rounds up to 2.
        Assert.Equal("00:00:02", label.Text);
        menu.World.Run(4);
        // The run goes well past zero, so a callback repeated in later frames would raise the
        // count above 1.
        Assert.Equal(("00:00:00", 1), (label.Text, menu.Heard.Count));
    }

    /// <summary>
    /// The bounds count frames at 60 a second: .1 seconds gives 6. With 0 seconds the box follows
    /// the animation, for 7 to 60 frames, or 2 to 3 if "hurt" breaks it off. A cue meant for
    /// attack-2 stays shut during attack-1.
    /// </summary>
    [Theory]
    [InlineData("", .1f, false, 6, 6), InlineData("", 0, true, 2, 3), InlineData("", 0, false, 7, 60), InlineData("attack-2", .1f, false, 0, 0)]
    public void A_cue_opens_its_box_for_its_seconds_or_as_long_as_the_blow_lasts(string during, float seconds, bool brokenOff, int least, int most)
    {
        var fighter = new SceneObject("fighter");
        var figure = fighter.Add(new Skeleton { Figure = Templates.Current.Assets.Get<Figure>("hero-0") });
        var box = fighter.Add(new SceneObject("box") { Active = false });
        var spark = Templates.Current.Assets.Get<FrameAnimation>("effects/hit-spark");
        fighter.Add(new AnimationCues { cues = [new() { on = "strike", during = during, opens = box, seconds = seconds, strip = spark }] });
        menu.World.Scene.Add(fighter);
        figure.Play(0, "attack-1");
        var (open, sparks) = (0, 0);
        for (var frame = 0; frame < 120; frame++)
        {
            menu.World.Step();
            // The open count rises only in frames in which the box is active, so the blow is
            // broken off in the box's second frame.
            if (box.Active && ++open == 2 && brokenOff) figure.Play(0, "hurt");
            sparks = Math.Max(sparks, menu.World.Scene.GetAll<OneShot>().Count);
        }
        Assert.InRange(open, least, most);
        // One spark at most per strike, none where the box never opens, and none left over after
        // the 120 frames.
        Assert.Equal((Math.Min(most, 1), 0), (sparks, menu.World.Scene.GetAll<OneShot>().Count));
    }

    [Fact]
    public void A_name_that_the_game_does_not_have_is_a_mistake()
    {
        // The misspellings are what is tested: a wrong tag, layer, action or sorting layer throws
        // at once. A missing text does not throw but is noted as a fault.
        Assert.Throws<FormatException>(() => screen.Tag = "Enemey");
        Assert.Throws<FormatException>(() => Layers.Of("Grund"));
        Assert.Throws<FormatException>(() => Input.Current.Action("Atack"));
        Assert.Throws<FormatException>(() => new SpriteRenderer().SortingLayer = "Font");
        Localize.GetLocalizedString("button_by");
        Assert.EndsWith("There is no text 'button_by'.", Assert.Single(menu.Faults));
    }
}
