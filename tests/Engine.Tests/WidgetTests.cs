/*
 * Tests the interface as a player meets it: widgets are placed below a screen root, fingers, wheel
 * and keys are fed to Input.Current, and the world is stepped so that they take effect. Buttons
 * made by Place write their name into the list of things heard, and most expectations compare that
 * list. Places are given in interface units from the middle of the screen with y upward, and Pixel
 * turns them into what the input takes. Each test case has a world and a root of its own.
 */
using System.Numerics;

namespace Tavro.Engine.Tests;

public sealed class WidgetTests : IDisposable
{
    readonly World world = new();
    readonly ScreenRoot root;
    readonly List<string> heard = [];

    public WidgetTests()
    {
        world.Kept.Add("camera").Add(new Camera { HalfHeight = 1 });
        root = world.Scene.Add("screen").Add<ScreenRoot>();
    }

    public void Dispose() => world.Dispose();

    /// <summary>A place in units of the interface, from the screen's middle, as a pixel.</summary>
    static Vector2 Pixel(float x, float y) => Screen.Size / 2 + new Vector2(x, -y) * (Screen.Size.Y / Screen.Units);

    void Tap(float x, float y)
    {
        // Press and release are both given before the world steps, and the click must still be
        // heard. The steps afterwards let it take effect before the caller goes on.
        Input.Current.Press(Pixel(x, y));
        Input.Current.Release();
        world.Step(3);
    }

    Button Place(string name, SceneObject on, Vector2 at, Vector2 size, int depth = 0)
    {
        var thing = new SceneObject(name) { LocalPosition = new Vector3(at, 0) };
        thing.Add(new Widget { Size = size, Depth = depth });
        var button = thing.Add<Button>();
        // The name is written down by the first handler, so it comes before anything that a test's
        // own handlers add to the list.
        button.OnClick.Add(() => heard.Add(name));
        // Joins the tree only when widget, button and handler are in place.
        on.Add(thing);
        return button;
    }

    /// <summary>The second half of a slow double click comes a third of a second later. Whoever has moved there has looked.</summary>
    [Theory, InlineData(0, .3, false), InlineData(2, .3, false), InlineData(2, .4, true), InlineData(20, 0, true)]
    public void What_opens_under_the_hand_is_pressed_only_once_it_could_be_seen(float x, double seconds, bool isPressed)
    {
        // The new button covers the old one exactly. A second tap at .3 seconds presses neither of
        // them if the hand stayed or moved by only 2 units. At .4 it counts, and a hand 20 units
        // away counts at once.
        Place("open", root.Object, default, new Vector2(100)).OnClick.Add(() => Place("buy", root.Object, default, new Vector2(100), depth: 1));
        Tap(0, 0);
        world.Run(seconds);
        Tap(x, 0);
        Assert.Equal(isPressed ? ["open", "buy"] : ["open"], heard);
    }

    [Theory, InlineData(.3, false), InlineData(.4, true)]
    public void A_double_click_on_what_closes_does_not_press_what_lay_below(double seconds, bool isPressed)
    {
        Button? notice = null;
        Place("buy", root.Object, default, new Vector2(100)).OnClick.Add(() => notice = Place("ok", root.Object, default, new Vector2(100), depth: 1));
        Tap(0, 0);
        // Long enough for the notice to accept a press itself. The tap after it closes the notice,
        // and from there the measured time runs.
        world.Run(1);
        // Added only now because the button does not exist before the first tap. In the late case
        // the third tap opens a new notice, which is why the list ends with "buy".
        notice!.OnClick.Add(notice.Object.Destroy);
        Tap(0, 0);
        world.Run(seconds);
        Tap(0, 0);
        Assert.Equal(isPressed ? ["buy", "ok", "buy"] : ["buy", "ok"], heard);
    }

    [Fact]
    public void A_held_button_clicks_at_once_then_repeats_and_not_again_when_let_go()
    {
        var button = Place("more", root.Object, Vector2.Zero, new Vector2(100));
        button.RepeatEvery = .1f;
        Input.Current.Press(Pixel(0, 0));
        world.Run(1.1);
        // Still held after 1.1 seconds and only one click, so the wait before the first repeat is
        // much longer than the .1 between repeats. The next .35 seconds hold three repeats, and
        // letting go adds none: 1 + 3 = 4.
        Assert.Single(heard);
        world.Run(.35);
        Input.Current.Release();
        world.Run(1);
        Assert.Equal(4, heard.Count);
    }

    [Fact]
    public void Who_holds_on_through_five_repeats_gets_faster_ones()
    {
        Place("more", root.Object, Vector2.Zero, new Vector2(100)).RepeatEvery = .5f;
        Input.Current.Press(Pixel(0, 0));
        world.Run(3.3);
        Assert.Equal(1 + 5, heard.Count);
        world.Run(1);
        // At one repeat every half second the last second would bring two. Seven come, so the pace
        // has risen after the fifth.
        Assert.Equal(1 + 5 + 7, heard.Count);
    }

    [Fact]
    public void A_grey_button_says_why_but_not_to_the_press_that_made_it_grey()
    {
        var button = Place("last", root.Object, Vector2.Zero, new Vector2(100));
        // A repeating button clicks as soon as it is pressed, so the release of the first tap
        // meets a button that is already grey. That release must not ask for the reason.
        button.RepeatEvery = .1f;
        // The order matters: tuple assignment goes from left to right, and setting Usable clears
        // WhyNot, so the reason has to be written last.
        button.OnClick.Add(() => (button.Usable, button.WhyNot) = (false, () => heard.Add("why")));
        Tap(0, 0);
        Assert.Equal(["last"], heard);
        Tap(0, 0);
        Assert.Equal(["last", "why"], heard);
    }

    [Fact]
    public void A_reason_ends_with_the_state_that_it_was_given_for()
    {
        var button = Place("spin", root.Object, Vector2.Zero, new Vector2(100));
        (button.Usable, button.WhyNot) = (false, () => heard.Add("no coins"));
        // Writing the same value again is enough to drop the reason. The tap then brings neither a
        // click nor a word.
        button.Usable = false;
        Tap(0, 0);
        Assert.Empty(heard);
    }

    [Theory]
    [InlineData(1280, 720, 620, 340)]
    [InlineData(2560, 1080, 833.33f, 340)]
    [InlineData(1024, 768, 620, 460)]
    public void An_anchored_widget_follows_the_corner_of_any_window(int width, int height, float x, float y)
    {
        // The position is first a distance from the anchor and becomes a place from the middle. At
        // least 1280 by 720 units are shown: a window of 2560 by 1080 keeps 720 high and is
        // 1706.67 wide, half of that less 20 is 833.33. One of 1024 by 768 keeps 1280 wide and is
        // 960 high, which gives 480 - 20 = 460.
        var corner = new SceneObject("corner") { LocalPosition = new Vector3(-20, -20, 0) };
        corner.Add(new Widget { Size = new Vector2(10), Anchor = Anchor.TopRight });
        var ground = new SceneObject("ground");
        var all = new Widget { Stretch = Stretch.Both, Margin = new Vector4(5) };
        ground.Add(all);
        root.Object.Add(corner);
        root.Object.Add(ground);
        Screen.Size = new Vector2(width, height);
        world.Step();
        Assert.Equal(x, corner.LocalPosition.X, .1);
        Assert.Equal(y, corner.LocalPosition.Y, .1);
        // A margin of 5 on each side takes 10 off the width and 10 off the height.
        Assert.Equal(root.Size - new Vector2(10), all.Size);

        // An animation's own move is kept when the window changes again.
        corner.LocalPosition += new Vector3(0, 7, 0);
        Screen.Size = new Vector2(1280, 720);
        world.Step();
        Assert.Equal(new Vector3(620, 347, 0), corner.LocalPosition);
    }

    [Fact]
    public void What_stands_in_front_is_pressed_and_a_panels_edge_cuts_fingers_off()
    {
        Place("deep", root.Object, default, new Vector2(300), depth: 5);
        var sheet = root.Object.Add("sheet");
        // The panel's depth of 1 wins over the 5 of a button that lies on no panel, so depths of
        // widgets are compared only within the same panel.
        sheet.Add(new Panel { Size = new Vector2(100), Clips = true, Depth = 1 });
        Place("on sheet", sheet, default, new Vector2(200));
        Tap(0, 0);
        // Within the button, which reaches to 100, but beyond the panel's edge at 50. The finger
        // goes through to what lies behind.
        Tap(80, 0);
        sheet.Active = false;
        Tap(0, 0);
        Assert.Equal(["on sheet", "deep", "deep"], heard);
    }

    [Fact]
    public void The_words_below_a_picture_can_be_touched_too()
    {
        // The picture reaches from 40 to -40, and the addition stretches that to -64 downward
        // only. So 46 and -70 miss, while 0 and -60 hit.
        Place("picture", root.Object, default, new Vector2(80)).Get<Widget>()!.TouchedBelow = 24;
        foreach (var y in new[] { 46, -70, 0 }) Tap(0, y);
        Assert.Single(heard);
        Tap(0, -60);
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void A_press_counts_only_when_it_ends_where_it_began()
    {
        var button = Place("button", root.Object, default, new Vector2(100));
        Input.Current.Press(Pixel(0, 0));
        world.Step(2);
        // 200 is outside the button, which ends at 50, so the release there must not click.
        Input.Current.Move(Pixel(200, 0));
        Input.Current.Release();
        world.Step(2);
        button.Usable = false;
        Tap(0, 0);
        Assert.Empty(heard);
        world.Run(.5);
        // Half a second after the last touch no trace of a press may be left in the size.
        Assert.Equal(Vector2.One, button.Object.LocalScale);
    }

    (ScrollView View, SceneObject Sheet) List(int rows)
    {
        var sheet = root.Object.Add("list");
        sheet.Add(new Panel { Size = new Vector2(200, 300), Clips = true });
        var view = sheet.Add<ScrollView>();
        var grid = sheet.Add("grid");
        // All rows start at the same spot, and the grid added after them lays them out. The view
        // is reset only then, since its top depends on where the rows are.
        for (var i = 0; i < rows; i++) Place($"{i}", grid, default, new Vector2(200, 100));
        grid.Add(new Grid { Arrangement = Arrangement.Vertical });
        view.ResetPosition();
        world.Step();
        return (view, sheet);
    }

    [Fact]
    public void A_list_scrolls_under_the_finger_takes_the_press_from_its_buttons_and_springs_back()
    {
        var (_, sheet) = List(10);
        var top = sheet.LocalPosition.Y;
        // The window reaches from 150 to -150 and rows are 100 high, so 120 lies on row 0, and the
        // drag that follows begins on row 1.
        Tap(0, 120);
        Input.Current.Press(Pixel(0, 0));
        for (var i = 1; i <= 10; i++)
        {
            Input.Current.Move(Pixel(0, i * 15));
            world.Step();
        }
        // The finger rests before it lets go, so that the position measured comes from the drag
        // and not from a last swing.
        world.Step(30);
        Input.Current.Release();
        world.Run(2);
        Assert.Equal(top + 150, sheet.LocalPosition.Y, 20f);
        var scrolled = sheet.LocalPosition.Y;
        // With the list moved up by about 150, this point lies some 160 below the top of the rows,
        // on row 1. The drag began on that same row and must not have pressed it, so "1" is heard
        // once only.
        Tap(0, 140);
        Assert.Equal(["0", "1"], heard);

        Input.Current.TurnWheel(-100);
        world.Run(3);
        // Ten rows make 1000 and the window shows 300, so 700 is the furthest it goes, however far
        // the wheel was turned.
        Assert.Equal(top + 700, sheet.LocalPosition.Y, 1f);
        Assert.True(sheet.LocalPosition.Y > scrolled);
    }

    [Fact]
    public void A_short_list_stays_at_its_top()
    {
        var (_, sheet) = List(2);
        var top = sheet.LocalPosition.Y;
        // The wheel acts on what lies under the pointer, so the pointer is brought over the list
        // first. Two rows make 200 in a window of 300, which leaves nothing to scroll.
        Input.Current.Move(Pixel(0, 0));
        Input.Current.TurnWheel(-3);
        world.Run(2);
        Assert.Equal(top, sheet.LocalPosition.Y, .5f);
        Tap(0, 140);
        Assert.Equal(["0"], heard);
    }

    [Fact]
    public void A_dialog_opens_and_closes_while_the_game_stands_still()
    {
        world.Clock.Scale = 0;
        // A track is a row of pairs, time before value. Scale goes from 1 to .5 within .2 seconds,
        // so it is near .75 after .1.
        var clip = Clip.Read("clips", """
            close .2
              . scale 0 1, .2 .5
              . alpha 0 1, .2 0
            """)["close"];
        var dialog = root.Object.Add("dialog");
        var widget = dialog.Add<Widget>();
        // The player sits on an object of its own, so hiding the dialog does not switch off the
        // object that has to bring it back.
        var player = root.Object.Add("player").Add(new ClipPlayer { Clip = clip, Target = dialog, HidesAtEnd = true });
        player.Play(true);
        world.Run(.1);
        Assert.InRange(dialog.LocalScale.X, .7f, .8f);
        world.Run(.2);
        Assert.False(dialog.Active);
        player.Play(false);
        // Played backward, the clip shows its target at once, before the world has stepped.
        Assert.True(dialog.Active);
        world.Run(.3);
        Assert.Equal((1, 1), (dialog.LocalScale.X, widget.Alpha));
    }

    /// <summary>
    /// The number after the name is the line of the mistake, counted from 1. Only the first text
    /// contains "a" directly before a line break, so it alone is changed by the replacement, into a
    /// clip with a proper head and a track that is too short.
    /// </summary>
    [Theory]
    [InlineData("a\n", "clips:2: A track is")]
    [InlineData("a .1\n  . size 0 1", "clips:2: 'size' is none of move")]
    [InlineData("a .1\n  . move 0", "clips:2: A track is")]
    [InlineData("a x", "clips:1: 'x' is no number")]
    public void A_mistake_in_a_clip_is_named(string text, string message) =>
        Assert.StartsWith(message, Assert.Throws<SourceError>(() => Clip.Read("clips", text.Replace("a\n", "a .1\n . x"))).Message);

    [Fact]
    public void A_text_field_takes_what_a_player_types_and_keys_reach_nobody_else()
    {
        var thing = root.Object.Add("field");
        thing.Add(new Widget { Size = new Vector2(200, 40) });
        var field = thing.Add(new TextField { MostCharacters = 5, Refused = "[]:", Label = thing.Add("text").Add<Label>(), Edge = thing.Add("edge") });
        var input = Input.Current;
        Tap(0, 0);
        Assert.True(field.Edge!.Active);
        // The brackets are refused and take up no room, so "Wadery" remains and is cut to five
        // letters. Home and Delete then take the W, End and Backspace the r.
        input.Type("[Wad]ery");
        world.Step(2);
        Assert.Equal("Wader", field.Text);
        foreach (var key in new[] { Key.Home, Key.Delete, Key.End, Key.Backspace })
        {
            input.Press(key);
            input.Release(key);
            world.Step(2);
        }
        Assert.Equal("ade", field.Text);
        // Three letters leave room for two more. Both x and y fit, so the signs between them are
        // dropped before the letters are counted.
        input.Type("x🐉y🐉");
        world.Step(2);
        Assert.Equal("adexy", field.Text);
        (field.Text, Device.Clipboard) = ("", static () => " [Ma]\u200br\n\ufefflow ");
        // A key alone writes nothing, as letters arrive through Type. Pasted text loses its
        // brackets, line break, invisible signs and outer spaces, and "Marlow" is then cut to
        // five.
        foreach (var (keys, text) in new[] { (new[] { Key.V }, ""), ([Key.LeftControl, Key.V], "Marlo") })
        {
            Array.ForEach(keys, input.Press);
            Array.ForEach(keys, input.Release);
            world.Step(3);
            Assert.Equal(text, field.Text);
        }
        Assert.True(input.Writing);
        // A tap beside the field ends the writing, which gives the keys back to the rest of the
        // game.
        Tap(300, 300);
        Assert.False(input.Writing || field.Edge.Active);
    }

    /// <summary>Unless a key has moved the caret, which is meant for a letter of it. It is marked, so that one key also takes all of it away.</summary>
    [Theory, InlineData(null, "Ann"), InlineData(Key.End, "SorrelAnn"), InlineData(Key.Backspace, "Ann")]
    public void What_a_field_proposes_gives_way_to_what_is_typed(Key? before, string after)
    {
        var thing = root.Object.Add("field");
        thing.Add(new Widget { Size = new Vector2(200, 40) });
        var field = thing.Add(new TextField { Label = thing.Add("text").Add<Label>() });
        field.Propose("Sorrel");
        // However often it is touched: it stays marked.
        Tap(0, 0);
        Tap(0, 0);
        // Without a key the proposal is still marked and is replaced. End takes the mark away and
        // puts the caret behind the last letter; Backspace removes the whole proposal.
        if (before is { } key)
        {
            Input.Current.Press(key);
            Input.Current.Release(key);
            world.Step(2);
        }
        Input.Current.Type("Ann");
        world.Step(4);
        Assert.Equal(after, field.Text);
    }

    [Fact]
    public void A_hint_stays_until_something_is_written_and_the_caret_is_lit_after_each_touch()
    {
        var thing = root.Object.Add("field");
        thing.Add(new Widget { Size = new Vector2(200, 40) });
        var (hint, caret) = (thing.Add("hint"), thing.Add("caret"));
        thing.Add(new TextField { Label = thing.Add("text").Add<Label>(), Hint = hint.Add<Label>(), Caret = caret.Add<Sprite>() });
        Tap(0, 0);
        foreach (var touch in new Action[] { () => Tap(0, 0), () => Input.Current.Type("a") })
        {
            // In the second round this shows that a tap alone leaves the hint. The loop then waits
            // until the blinking caret is dark, so that light after the touch comes from the touch
            // and not from the rhythm.
            Assert.True(hint.Active);
            while (caret.Active) world.Step();
            touch();
            world.Step(2);
            Assert.True(caret.Active);
        }
        Assert.False(hint.Active);
    }

    [Fact]
    public void A_widget_grows_with_its_text_within_limits()
    {
        Widget Sheet(string text, Vector2 most, bool tall)
        {
            var sheet = new SceneObject("sheet");
            var widget = sheet.Add(new Widget { Size = new Vector2(10, 40) });
            sheet.Add(new FitsText { Padding = new Vector2(15, 10), Least = new Vector2(60, 0), Most = most, Tall = tall });
            sheet.Add("text").Add(new Label { Text = text, Wrap = true, Stretch = Stretch.Both, Margin = new Vector4(15, 10, 15, 10) });
            // Joining the tree is enough to fit the widget, as the callers read its size without a
            // step. A text changed later needs one.
            root.Object.Add(sheet);
            return widget;
        }
        // The letter and its padding stay below the least width, so 60 holds, and the height is
        // kept because Tall is off. A limit of zero, as in the default, is no limit.
        Assert.Equal(new Vector2(60, 40), Sheet("I", default, false).Size);
        var free = Sheet("A longer text of some words", default, false);
        Assert.InRange(free.Size.X, 200, 400);
        // Held at 150 wide, the words wrap, and the height grows with the lines.
        var tall = Sheet("A longer text of some words", new Vector2(150, 0), true);
        Assert.Equal(150, tall.Size.X);
        Assert.InRange(tall.Size.Y, 80, 130);
        free.Object.Find("text")!.Get<Label>()!.Text = "";
        world.Step();
        Assert.Equal(60, free.Size.X);
    }

    [Fact]
    public void A_scroll_bar_shows_and_moves_the_view()
    {
        var sheet = root.Object.Add("sheet");
        sheet.Add(new Panel { Size = new Vector2(100), Clips = true });
        var view = sheet.Add<ScrollView>();
        sheet.Add("content").Add(new Widget { Size = new Vector2(100, 400) });
        var track = root.Object.Add("track");
        track.LocalPosition = new Vector3(200, 0, 0);
        track.Add(new Widget { Size = new Vector2(20, 200) });
        var knob = track.Add("knob").Add(new Sprite { Size = new Vector2(20) });
        track.Add(new ScrollBar { View = view, Knob = knob });
        view.ResetPosition();
        world.Step();
        // A quarter of the content is in view, so the knob takes a quarter of the track: 50 of
        // 200. At the top its middle is 100 - 25 = 75.
        Assert.Equal((50, 75), (knob.Size.Y, knob.Object.LocalPosition.Y));

        // The press lands on the knob, which covers 50 to 100. Moving down by 150 uses up all of
        // its way, 200 - 50, so the view is at its end and the knob at 75 - 150.
        Input.Current.Press(Pixel(200, 60));
        world.Step();
        Input.Current.Move(Pixel(200, -90));
        world.Step(2);
        Assert.Equal((1, -75), (view.Reached, knob.Object.LocalPosition.Y));
        Input.Current.Release();
    }

    [Fact]
    public void Panels_come_to_the_front_with_all_that_lies_on_them()
    {
        var panels = Enumerable.Range(0, 3).Select(i => root.Object.Add("panel " + i).Add(new Panel { Depth = i })).ToList();
        panels[0].BringToFront();
        panels[1].BringToFront();
        Assert.Equal([2, 0, 1], panels.Select((panel, i) => (panel.Depth, i)).Order().Select(static pair => pair.i));
        // The third panel was given depth 2 and never brought forward, so bringing others to the
        // front must number all of them anew, in tens.
        Assert.All(panels, static panel => Assert.Equal(0, panel.Depth % 10));
    }
}
