/*
 * Fills the page on which survival, the trick mode or a raid is chosen, and leads on to the window
 * of that mode. OpenPanel refreshes the three tabs and the figures beside them, both on opening
 * and when the day changes. The play buttons first set the current mode, then prepare the next
 * window, and open it last, so that it finds its data ready.
 */
namespace Tavro.BattleUI;

/// <summary>The choice between survival, the trick mode and the raids.</summary>
public sealed class ControlUIMode : AnimatorPanel, IShowsDay
{
    public ControlUnlockMode survivalMode = null!, trickMode = null!, raidMode = null!;
    public Label bestTime = null!, turns = null!, bestRound = null!, fare = null!;
    public Label survivalStamina = null!, trickStamina = null!;
    public RankingTrickOut trickModeRank = null!;

    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    public override void OpenPanelOnly()
    {
        OpenPanel();
        base.OpenPanelOnly();
        trickModeRank.GetRank();
    }

    public void ShowDay() => OpenPanel();

    public void OpenPanel()
    {
        foreach (var entry in (ControlUnlockMode[])[survivalMode, trickMode, raidMode]) entry.UpdateUnlock();
        var hero = GameManager.Instance.currentDataPlayer;
        bestTime.Text = BattleTexts.Best(UtilityGame.ConvertSecond(hero.timeBestSurvival));
        ControlRequestServival.ShowTurns(turns);
        bestRound.Text = hero.roundBestTrickMode.ToString();
        survivalStamina.Text = ObjectDataManager.Instance.survivalPlayCondition.staminaCost.ToString();
        trickStamina.Text = ObjectDataManager.Instance.trickModePlayCondition.staminaCost.ToString();
        // CountPlaysToday sets the hero's count to 0 if the last run was on another day, so it has
        // to be asked before the price is worked out. Merely drawing this page can thus change the
        // player's data.
        var price = ControlRequestTrickMode.PriceAfter(ControlRequestTrickMode.CountPlaysToday());
        fare.Text = price > 0 ? price.ToString() : Localize.GetLocalizedString("free");
    }

    public void SelectSurvival() => survivalMode.OnSelectTab();

    public void SelectTrickMode() => trickMode.OnSelectTab();

    public void SelectRaidMode() => raidMode.OnSelectTab();

    public void ButtonPlayOnClick() => Request(TypeMode.SurvivalMode, Menu.controlRequestServival!);

    public void ButtonPlayOnClickTrickMode() => Request(TypeMode.TrickMode, Menu.controlRequestTrickMode!);

    static void Request(TypeMode mode, ControlRequestEndless request)
    {
        // First, since the mode says how many power-ups may be owned.
        ModeManager.Instance.CurrentModePlay = mode;
        request.ClickStart();
        Manager!.OpenPopupAndCloseParent(request.windowType);
    }

    public void ButtonPlayOnClickRaidGold() => ButtonPlayOnClickRaidMode(0);

    public void ButtonPlayOnClickRaidExp() => ButtonPlayOnClickRaidMode(1);

    public void ButtonPlayOnClickRaidItem() => ButtonPlayOnClickRaidMode(2);

    /// <summary>
    /// The ids 0, 1 and 2 stand for gold, experience and items, in the same order as the rows in
    /// ControlUnlockRaidMode.UpdateOthers.
    /// </summary>
    public void ButtonPlayOnClickRaidMode(int mapId)
    {
        ModeManager.Instance.CurrentModePlay = TypeMode.RaidMode;
        // Set before the window opens, because ControlUIRaidInfo looks up its title, banner and
        // stages by mapId.
        Menu.controlRaidInfo!.mapId = DataSceneManager.Instance.idModeRaid = mapId;
        Manager!.OpenPopupAndCloseParent(TypeWindowInMainMenu.PopupRaidInfo);
    }
}
