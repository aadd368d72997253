/*
 * Tests the mode window of the main menu, which holds the tabs for survival, trick mode and raids,
 * and the arena window beside it. The tests set up the player's progress, drive the menu with
 * short scripts through game.Play, and then read the panels that UI holds. The class Lobby
 * supplies a fresh game per test, and ChangeLevel replaces that game, so hero values must be set
 * after it. Some cases enter by a scene change instead of a click, the way a player returns from a
 * battle.
 */
namespace Tavro.Tests;

public sealed class ModeWindowTests : Lobby
{
    /// <summary>
    /// A hidden label counts as empty, whatever text it still holds. An empty result therefore
    /// means that the mode states no condition.
    /// </summary>
    static string Status(ControlUnlockMode entry) => entry.lbStatus.Object.Active ? entry.lbStatus.Text : "";

    /// <summary>Survival asks for stage 1-10 and level 10, the trick mode for 2-11 and level 22, raids for 2-2 alone.</summary>
    [Theory]
    [InlineData(10, 10, "Clear stage 1-10 on Normal", "Clear stage 2-11 on Normal", "Clear stage 2-2 on Normal")]
    [InlineData(27, 9, "Reach hero level 10", "Reach hero level 22", "")]
    [InlineData(27, 21, "", "Reach hero level 22", "")]
    [InlineData(27, 22, "", "", "")]
    public void A_mode_says_what_it_still_takes_and_cannot_be_played_until_then(int nextStage, int level, string survival, string trick, string raid)
    {
        // The sample player's level decides which stage comes next, at fifteen stages a map: 27
        // means that 2-11 (number 26) is won. The hero's own level is then set apart from it, so
        // that both conditions can be tested one by one.
        ChangeLevel(nextStage);
        GameManager.Instance.UpdateLevelPlayer(level - 1, 0);
        game.Play("click survival");
        var modes = UI.controlPanelMode!;
        Assert.Equal((survival, trick, raid), (Status(modes.survivalMode), Status(modes.trickMode), Status(modes.raidMode)));
        Assert.Equal((survival == "", trick == "", raid == ""),
            (modes.survivalMode.btnPlay!.Usable, modes.trickMode.btnPlay!.Usable, ((ControlUnlockRaidMode)modes.raidMode).btnExp!.Usable));
        // Locked modes still have pages: this walk through the tabs runs for the rows with
        // conditions, too.
        game.Play("wait survivalPage; click raidMode; wait raidPage; gone survivalPage; click trickMode; gone raidPage; click survivalMode; gone trickPage");
    }

    /// <summary>
    /// The request is left in eventChangeScene, and opening the main menu acts on it. Raid 1 is the
    /// hall, hence the title expected in the last row. Escape must uncover the tab of the same
    /// mode, not the menu.
    /// </summary>
    [Theory]
    [InlineData(TypeEventScene.OpenSurvival, TypeMode.SurvivalMode, "Survival/frame", "survivalPage")]
    [InlineData(TypeEventScene.OpenTrickMode, TypeMode.TrickMode, "TrickGame/frame", "trickPage")]
    [InlineData(TypeEventScene.OpenRaid, TypeMode.RaidMode, "\"The Hall of Echoes\"", "raidPage")]
    public void After_a_battle_its_request_is_open_and_leads_back_to_its_tab(TypeEventScene request, TypeMode mode, string window, string page)
    {
        (SceneManager.Instance.eventChangeScene, DataSceneManager.Instance.idModeRaid) = (request, 1);
        SceneManager.Open(NameScene.mainMenu);
        game.Play($"run 1; gone Mode/frame; wait {window}; press Escape; wait {page}");
        Assert.Equal(mode, ModeManager.Instance.CurrentModePlay);
    }

    /// <summary>
    /// The two counters run in opposite directions: survival counts turns used, so 3 means none
    /// left, while TurnRaid counts turns left, so 0 means none. The day passes before the menu
    /// opens, and both labels must already show the renewed number.
    /// </summary>
    [Theory]
    [InlineData(TypeEventScene.OpenSurvival, "numberTurnRemaining", "3/3")]
    [InlineData(TypeEventScene.OpenRaid, "lbTurn", "2")]
    public void The_request_after_a_battle_over_midnight_shows_the_new_turns(TypeEventScene request, string label, string turns)
    {
        (SceneManager.Instance.eventChangeScene, Hero.turnSurvivalWasPlay, Profile.TurnRaid[0]) = (request, 3, 0);
        game.Play("later 1 day");
        SceneManager.Open(NameScene.mainMenu);
        game.Play($"run 1; expect {label} \"{turns}\"");
    }

    /// <summary>
    /// The window stays open across midnight, so the label has to change without being built again.
    /// In the first row the way is empty, which leaves a blank command in the script. The third row
    /// reads the price of skipping, whose text disappears.
    /// </summary>
    [Theory]
    [InlineData("", "door/value", "60", "Free"), InlineData("click playTrick", "lbFareValue", "60", "Free")]
    [InlineData("click playTrick; click btnSkipBattle", "txtSubSoul", ":soul:-60", "")]
    public void The_door_is_free_again_at_midnight_in_the_open_window(string way, string label, string before, string after)
    {
        GameManager.Instance.UpdatePlayTrickMode(5);
        Hero.skipRoundTrickMode = 5;
        game.Play($"click survival; click trickMode; {way}; run 1; expect {label} \"{before}\"; later 1 day; expect {label} \"{after}\"");
    }

    /// <summary>The day's first run says that it is free, and takes stamina all the same.</summary>
    [Theory, InlineData("survivalMode", "turnAsks", "playSurvival", 20), InlineData("trickMode", "roundAsks", "playTrick", 8)]
    public void The_way_to_a_request_names_the_stamina_that_its_battle_takes(string tab, string fact, string play, int stamina) =>
        game.Play($"click survival; click {tab}; expect {fact}/value \"{stamina}\"; click {play}; wait buttonPlay; expect txtNumStatmina \"-{stamina}\"");

    /// <summary>
    /// At level 20 the ladder can be played and the arena cannot. Playing the ladder once also puts
    /// out the mark on the menu's PVP button.
    /// </summary>
    [Fact]
    public void The_arena_window_begins_with_the_ladder_and_fills_in_the_rules()
    {
        ChangeLevel(20);
        game.Play("open ArenaMode; wait ladderPage; click arenaMode; wait arenaPage; gone ladderPage");
        var window = UI.controlPanelPVPMode!;
        var rating = ObjectDataManager.Instance.managerPvpData;
        Assert.Contains($"A win brings {rating.eloWin} rating, a loss costs {rating.eloLose}.", window.pvpRule.Text);
        Assert.Equal((true, false), (window.ladderMode.btnPlay!.Usable, window.arenaMode.btnPlay!.Usable));
        game.Play("click ladderMode; click ladderPage/play");
        Assert.Equal((true, false), (Hero.isPlayedLadder, UI.controlUIBottom.notiPVP!.Active));

        // The flag overrides the level: after the panel is opened again, even the ladder that was
        // just playable is shut, and the arena's condition is no longer shown.
        window.ladderMode.isCommingSoon = window.arenaMode.isCommingSoon = true;
        window.OpenPanel();
        Assert.Equal((false, ""), (window.ladderMode.btnPlay.Usable, Status(window.arenaMode)));
    }
}
