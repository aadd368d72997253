/*
 * Opens, closes and goes back through the popups of the main menu and checks which are seen, which
 * is current and which is its origin. A window opened over another keeps it as origin, and going
 * back makes that one current again. The callback given on opening belongs to the opened window
 * and runs when it is come back to, not when it closes. Windows may fade, so tests let the world
 * run before they look, or look at once where no fade is allowed.
 */
using static Tavro.Core.TypeWindowInMainMenu;

namespace Tavro.Tests;

public sealed class WindowTests : IDisposable
{
    readonly Menu menu = new();

    PanelController Windows => menu.Windows;

    public void Dispose() => menu.Dispose();

    [Fact]
    public void A_window_over_another_leaves_it_open_and_calls_back_once()
    {
        // Only "mail" can be heard below, since no window is opened over Setting and closed again.
        Windows.OpenPopupAndKeepParent(Mail, menu.Hear("mail"));
        Windows.OpenPopupAndKeepParent(Setting, menu.Hear("setting"));
        Windows.OpenPopupAndKeepParent(Setting); // Already there.
        menu.World.Run(.5);
        Assert.Equal("Mail Setting", menu.Seen);
        Assert.Equal((Setting, Mail), (Windows.currentWindow, Windows.originWindow));

        Windows.BackGlobalWindow();
        menu.World.Step();
        Assert.Equal("Mail Setting", menu.Seen); // It fades, and in front of its parent.
        menu.World.Run(.5);
        Assert.Equal("Mail", menu.Seen);
        Assert.Equal(["mail"], menu.Heard);
        Assert.Equal((Mail, None), (Windows.currentWindow, Windows.originWindow));

        Windows.BackGlobalWindow();
        Assert.Equal(None, Windows.currentWindow);
        Assert.Equal(["mail"], menu.Heard);
    }

    [Fact]
    public void A_window_in_another_s_place_is_gone_at_once_when_that_one_comes_back()
    {
        Windows.OpenPopupAndKeepParent(Mail);
        Windows.OpenPopupAndCloseParent(Setting);
        // The repeat must not make Setting its own origin, or closing it would not lead to Mail.
        Windows.OpenPopupAndCloseParent(Setting);
        Assert.Equal("Setting", menu.Seen);
        // Closed by itself and not by the controller, with no time passing before the next look: a
        // fade would still show Setting.
        menu[Setting].Close();
        Assert.Equal("Mail", menu.Seen);
        Assert.True(menu[Mail].IsOpened);

        Windows.OpenPopupAndKeepParent(Setting);
        // Mail and Setting both vanish but stay on the way back, which shows them one at a time,
        // Setting first.
        Windows.OpenPopupAndCloseAllParentBefore(Event);
        Assert.Equal("Event", menu.Seen);
        Windows.BackGlobalWindow();
        Assert.Equal("Setting", menu.Seen);
        Windows.BackGlobalWindow();
        Assert.Equal("Mail", menu.Seen);
    }

    [Fact]
    public void Escape_closes_the_notice_then_the_windows_one_at_a_time_and_leaves_the_menu_last()
    {
        Windows.OpenPopupAndKeepParent(Mail);
        Windows.OpenPopupAndKeepParent(Setting);
        Menu.Popups.OpenNotification("hello");
        menu.World.Clock.Scale = 0; // Dialogs open while the game stands still.

        var seen = new List<string>();
        // The four rounds meet the notice, Setting, Mail and then the bare menu, where Escape
        // makes no sound.
        for (var i = 0; i < 4; i++)
        {
            menu.Press(Key.Escape);
            // Read before the half second runs, in which the sound may end.
            var isHeard = SoundManager.Instance.audioPlaySE.IsPlaying;
            menu.World.Run(.5);
            seen.Add($"{isHeard} {Menu.Popups.IsNotificationOpening} {menu.Seen}");
        }
        Assert.Equal(["True False Mail Setting", "True False Mail", "True False ", "False False "], seen);
        Assert.Equal("scene", menu.World.Scene.Name); // So soon the last one was meant for the window.
        menu.World.Run(2.1);
        menu.Press(Key.Escape);
        menu.World.Run(.5);
        Assert.Equal("scene", menu.World.Scene.Name); // It has only asked.
        menu.Press(Key.Escape);
        menu.World.Run(.5);
        Assert.Equal("loadingScene", menu.World.Scene.Name);
    }

    [Fact]
    public void The_second_half_of_a_double_click_answers_no_question_again()
    {
        Windows.OpenPopupAndKeepParent(NotificationCombine);
        var question = (ControlUINotificationCombine)Windows.GetControllerUI(NotificationCombine)!;
        // The second argument answers yes and the last one no.
        question.Init("Combine them?", menu.Hear("yes"), null, null, menu.Hear("no"));
        question.OnClickYes();
        // The first answer uses the question up, for the other button as well.
        question.OnClickYes();
        question.OnClickNo();
        Assert.Equal(["yes"], menu.Heard);
    }

    [Fact]
    public void A_window_that_refuses_handles_Back_itself()
    {
        Windows.OpenPopupAndKeepParent(Mail);
        // Such a window is told of Back, counted in Backs, and stays open and current.
        menu[Mail].Refuses = true;
        Windows.BackGlobalWindow();
        Assert.Equal((1, Mail), (menu[Mail].Backs, Windows.currentWindow));
    }

    [Fact]
    public void Windows_that_were_opened_from_each_other_all_close()
    {
        // Mail leads to Setting and Setting to Mail again, a ring in which a walk from origin to
        // origin might never end.
        foreach (var type in new[] { Mail, Setting, Mail, Event }) Windows.OpenPopupAndKeepParent(type);
        Windows.CloseToNonePopup();
        menu.World.Run(.5);
        Assert.Equal((None, ""), (Windows.currentWindow, menu.Seen));

        // The first window after that has no origin to go back to, whatever it remembers.
        Windows.OpenPopupAndKeepParent(Mail);
        Windows.BackGlobalWindow();
        Assert.Equal(None, Windows.currentWindow);
    }

    [Fact]
    public void A_window_that_is_gone_is_made_anew_and_one_that_nobody_drew_changes_nothing()
    {
        Windows.OpenPopupAndKeepParent(Mail, static () => throw new InvalidOperationException("oops"));
        var first = menu[Mail];
        first.Object.Destroy();
        // A destroyed window must not be handed out again from memory.
        Assert.NotSame(first, Windows.GetPanelPopup(Mail));

        Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.Achievement);
        // Each of the two ways to open leaves one line about the missing template, and neither
        // touches the current window.
        Windows.OpenPopupAndCloseParent(TypeWindowInMainMenu.Achievement);
        Assert.Equal(Mail, Windows.currentWindow);
        Assert.Equal(2, menu.Lines.Count(static line => line.Contains("UI/Achievement", StringComparison.Ordinal)));
    }

    [Fact]
    public void A_callback_that_fails_is_told_and_the_way_back_is_finished()
    {
        Windows.OpenPopupAndKeepParent(Mail, static () => throw new InvalidOperationException("oops"));
        Windows.OpenPopupAndKeepParent(Setting);
        // Runs Mail's callback, whose exception must end up in the log and not come out here.
        Windows.BackGlobalWindow();
        Assert.Equal(Mail, Windows.currentWindow);
        Assert.Contains(menu.Lines, static line => line.Contains("oops", StringComparison.Ordinal));
        // Forgotten in spite of the failure, or it would run again at the next return.
        Assert.Empty(menu[Mail].listActionCallBackOpenParentAgain);
    }

    [Fact]
    public void A_callback_may_open_a_window_that_has_nothing_to_show_and_closes_at_once()
    {
        // Runs while the way back from Setting is still under way. Closing Event returns to Mail
        // once more, and if the callback were still listed then, it would open Event again without
        // end.
        Windows.OpenPopupAndKeepParent(Mail, () =>
        {
            menu.Heard.Add("back");
            Windows.OpenPopupAndKeepParent(Event);
            menu[Event].Close();
        });
        Windows.OpenPopupAndKeepParent(Setting);
        Windows.BackGlobalWindow();
        Assert.Equal((Mail, "back"), (Windows.currentWindow, Assert.Single(menu.Heard)));
    }

    [Fact]
    public void The_ground_darkens_in_steps_and_several_grounds_are_no_darker_than_one()
    {
        var ground = menu.World.Scene.Add("ground");
        var sprite = ground.Add<Sprite>();
        var fader = ground.Add<FadeInOutBackground>();
        fader.EnableBg();
        menu.World.Step(60);
        // Each step leaves .92 of the light. After 28 of them about .097 is left, so the ground is
        // about .903 dark.
        Assert.Equal(1 - Math.Pow(.92, 28), sprite.Colour.A, .0001);

        fader.DisableBg();
        // Switching off waits for the next step of the world.
        Assert.True(ground.Active);
        menu.World.Step();
        Assert.False(ground.Active);

        Windows.OpenPopupAndKeepParent(Mail);
        menu.World.Run(1);
        var alone = Light(Mail);
        Windows.OpenPopupAndKeepParent(Setting);
        menu.World.Run(1);
        // Light passes both grounds one after the other, so their shares multiply; the product
        // must equal that of a single ground.
        Assert.Equal(alone, Light(Mail) * Light(Setting), .001);

        // What lay behind was bright for one picture, and the whole screen flashed.
        menu[Setting].panel.fadeInOut!.DisableBg();
        menu.World.Step();
        Assert.False(menu[Setting].panel.bgLayer!.Active);
        // Mail has to be fully dark in the same step in which the upper ground goes.
        Assert.Equal(alone, Light(Mail), .001);

        // The share of light that comes through: a colour of .9 at full alpha lets .1 pass.
        float Light(TypeWindowInMainMenu type)
        {
            var shade = menu[type].panel.fadeInOut!.spritePopup!;
            return 1 - shade.Colour.A * shade.Alpha;
        }
    }
}
