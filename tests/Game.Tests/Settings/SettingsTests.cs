/*
 * Drives the settings board as a player would and checks that what is chosen there takes effect
 * and outlives a restart. The constructor opens the settings, and xUnit builds a new object for
 * each case, so the tests begin on the open board. Restart closes it again, which is why
 * OpenSettings is played once more before anything on the board is looked at. Scripts do the
 * clicking, and the asserts read the host, the mixer, the preferences or the game manager.
 */
using Tavro.DevTools;
using static Tavro.Core.TypeWindowInMainMenu;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

public sealed class SettingsTests : InMainMenu
{
    /// <summary>
    /// OpenHelp starts from the open settings board, so after a restart it has to follow
    /// OpenSettings.
    /// </summary>
    const string OpenSettings = "click controlUITop/setting; run .3", OpenHelp = "click btnCommunity; click btnHelp; run .3";

    /// <summary>
    /// The order must match that of Switched below, because the two are compared by position.
    /// </summary>
    static readonly string[] switches = ["btnAutoMode", "btnNotiHaveLimitedOffer", "btnNotiBeforeEndLimitedOffer", "btnNotiFullStamina"];

    static ControlUISetting Board => UI.controlUISetting!;

    static bool[] Switched =>
        [Manager.IsEnableAutoButton, Manager.IsEnableNotiHaveLimitedOffer, Manager.IsEnableNotiBeforeEndLimitedOffer, Manager.IsEnableNotiFullStamina];

    public SettingsTests() => Play("run .5; " + OpenSettings);

    [Fact]
    public void Full_screen_is_kept_for_the_next_start_whoever_has_switched_it()
    {
        Play("click btnFullScreen; run .1");
        Assert.True(Host.FullScreen);
        Restart();
        Assert.True(Host.FullScreen);
        Play("run .5; " + OpenSettings);
        // The change bypasses the button. The next click must start from the real state and switch
        // to full screen; a button that trusted its own memory would switch it off.
        Host.FullScreen = false; // As F11 does.
        Play("run .1; click btnFullScreen; run .1");
        Assert.True(Host.FullScreen);
        Host.FullScreen = false;
        Play("run .1");
        Restart();
        Assert.False(Host.FullScreen);
    }

    [Fact]
    public void The_frame_rate_goes_round_at_once_and_is_there_from_the_next_start()
    {
        Play("""expect txtQuality "Very high" """);
        // The round starts at 60 and gets back there after 20. The extra step to 50 leaves a rate
        // that differs from the first one, so the check after the restart can tell a kept value
        // from a default.
        foreach (var (rate, name) in new[] { (50, "High"), (40, "Medium"), (30, "Low"), (20, "Very low"), (60, "Very high"), (50, "High") })
        {
            Play($"""click btnQuality; expect txtQuality "{name}" """);
            Assert.Equal(rate, Host.FrameRate);
        }
        Restart();
        Assert.Equal(50, Host.FrameRate);
        Play($"""{OpenSettings}; expect txtQuality "High" """);
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void A_switch_changes_its_own_setting_alone_and_keeps_it(int which)
    {
        var name = switches[which];
        Play($"click {name}/btnOn; wait {name}/btnOff");
        Restart();
        // For the second switch this expects true, false, true, true: the clicked one is off and
        // its neighbours are untouched.
        Assert.Equal(switches.Select(other => other != name), Switched);
        Play($"{OpenSettings}; gone {name}/btnOn; click {name}/btnOff; wait {name}/btnOn");
        Assert.DoesNotContain(false, Switched);
    }

    [Fact]
    public void The_sliders_set_their_own_volumes_and_stand_there_after_a_restart()
    {
        // The click lands in the middle of the music slider and the drag pulls the other to its
        // lower end. Half way stands for level -40 and the end for -80.
        Play("click soundBGM; drag 248 112 to 0 112");
        Assert.Equal((-40, -80), (SoundMixer.Current.Music.Level, SoundMixer.Current.Effects.Level));
        Restart();
        // Checked before the settings are opened, so the levels must be restored by the start
        // itself and not by the board.
        Assert.Equal((-40, -80), (SoundMixer.Current.Music.Level, SoundMixer.Current.Effects.Level));
        Play(OpenSettings);
        Assert.Equal((.5f, 0), (Board.soundBGM.Value, Board.soundSE.Value));
    }

    [Fact]
    public void A_language_is_asked_about_and_then_opens_the_menu_anew()
    {
        // English is the language in use, so choosing it asks nothing and leaves the list open.
        // Refusing German does the same. Only "Yes" closes the list and brings the main menu.
        Play("click btnLanguage; gone btnQuality; click English; run .5; wait German; press Escape; wait btnQuality");
        Play("""click btnLanguage; click German; click "No"; wait German; gone btnQuality""");
        Play("""click German; expect txtLanguage "English"; click "Yes"; gone btnLanguage; wait mainMenu""");
        Play($"""{OpenSettings}; expect txtLanguage "Deutsch"; expect btnSetting "Einstellungen" """);
        Assert.Equal(LanguageType.German, (LanguageType)Preferences.GetInt("SelectedLanguage"));
        // The traveller's name is in German too, so the change reaches a name that was given
        // before it.
        Assert.Equal($"Reisender Nr. {DeskAccount.Current!.Number}", GameManager.Instance.dataPlayerCreated.nameGoogle);
        Play("click btnLanguage; wait German/tick; gone English/tick");
    }

    [Theory, InlineData("click \"No\""), InlineData("press Escape")]
    public void Whoever_does_not_quit_is_back_in_the_settings(string answer)
    {
        Play($"click quit; gone btnQuality; {answer}; wait btnQuality");
        Assert.Equal((false, Setting), (Host.QuitAsked, Window));
        Play("press Escape; gone btnQuality");
        Assert.Equal(None, Window);
    }

    [Fact]
    public void Yes_quits_without_the_settings_coming_back_and_saves()
    {
        Play("""click quit; click "Yes" """);
        Assert.Equal((true, false), (Host.QuitAsked, Board.IsOpened));
        // Changed after "Yes" has been clicked, so the value can only survive if closing the host
        // saves.
        Manager.dataAccount.dataOnlineGift.idOnlineGiftCurent = 3;
        Host.Close();
        Restart();
        Assert.Equal(3, Manager.dataAccount.dataOnlineGift.idOnlineGiftCurent);
    }

    [Fact]
    public void The_board_tells_the_version_for_whoever_reports_a_fault() => Play($"""wait "Version {UtilityGame.GetVersion()}" """);

    [Fact]
    public void Every_tile_leads_to_its_window_and_back_to_the_same_tab()
    {
        (string Tile, TypeWindowInMainMenu Window)[] ways =
        [
            ("btnNews", NewFeed), ("btnRecord", PersonalRecord), ("btnCollection", Collection), ("btnGiftCode", Event), ("btnHelp", ContactUs),
            ("btnCredit", Credit),
        ];
        Play("gone blockCommunity; click btnCommunity; gone blockSetting");
        foreach (var (tile, window) in ways)
        {
            Play($"click Setting/{tile}; run .4");
            // The news opens over the board, which stays open beneath it. The other windows take
            // the board's place.
            Assert.Equal((window, window == NewFeed), (Window, Board.IsOpened));
            Play("press Escape; wait blockCommunity; run .4");
            // The tile is compared with itself only to have its name in the message when the
            // window is wrong.
            Assert.Equal((tile, Setting), (tile, Window));
        }
        Assert.True(UI.controlDailyReward!.buttonGiftCode.isSelect);
        Assert.Contains("MM_Newfeed", File.ReadAllText(Path.Combine(DataFolder.Path!, "events.log")));
        Play("click btnCredit; click Credit/back; click btnCredit; click Credit/close; wait blockCommunity; press Escape");
        Assert.Equal(None, Window);
    }

    /// <summary>
    /// Besides the two buttons, a click at the left of the screen closes the answer. The help then
    /// comes back, and a single Escape leads from it to the community tab.
    /// </summary>
    [Theory, InlineData("click QAndA/ok"), InlineData("click QAndA/close"), InlineData("click -600 0")]
    public void An_answer_takes_the_place_of_the_help_until_it_is_closed(string close)
    {
        Play($"""{OpenHelp}; click problems/skip; gone problems; expect QAndA/title "Skip tickets"; expect question "What are skip tickets for?" """);
        Assert.StartsWith("They pay for a battle", UI.controlUIQAndA!.answer.Text);
        Play($"run .5; {close}; wait problems; press Escape; wait blockCommunity");
    }

    [Fact]
    public void Who_moves_to_another_computer_is_told_which_folder_to_copy()
    {
        Play($"{OpenHelp}; click problems/new-device; run .4");
        Assert.Contains($"\n{DataFolder.Path}\n", UI.controlUIQAndA!.answer.Text);
    }

    [Fact]
    public void The_help_names_the_keys_that_are_bound()
    {
        // Bound before the help is opened, so the rows must be drawn from the live bindings:
        // attack then shows J and X.
        Input.Current.Action(Actions.Attack).Keys.Add(Key.X);
        Play(OpenHelp);
        var rows = game.World.Scene.GetAll<KeyRow>().Select(static row => string.Join(' ', row.caps.Object.GetAll<Label>().Select(static cap => cap.Text)));
        Assert.Equal(["← → A D", "J X", "K Space W ↑", "L Shift", "1 2 3 4", "Enter", "Esc", "F11"], rows);
    }

    [Fact]
    public void Only_pages_that_have_an_address_are_offered()
    {
        Play("click btnCommunity; gone writeToUs; click btnHelp; wait problems; gone ContactUs/contact");
        Restart();
        // Filled in after the restart, since a restart empties the addresses. The last lines of
        // this test rely on that when they set the group alone.
        CommunitySamples.FillAddresses();
        var opened = new List<string>();
        // Stands in for the browser: it notes the path and reports success, so no real page opens.
        Device.Browser = page =>
        {
            opened.Add(page.AbsolutePath);
            return true;
        };
        Play($"{OpenSettings}; {OpenHelp}; click ContactUs/fanpage; click ContactUs/group");
        Assert.Equal(["/page", "/groups/tavro.travellers"], opened);
        Restart();
        Addresses.Current.group = "https://tavro.example/group";
        Play($"{OpenSettings}; click btnCommunity; wait writeToUs; click btnHelp; wait ContactUs/group; gone ContactUs/fanpage");
    }
}
