using static Tavro.Core.TypeWindowInMainMenu;

namespace Tavro.Menu;

/// <summary>Leads back to the place that a battle has asked for.</summary>
public sealed partial class SceneMainMenu
{
    /// <summary>How long the windows have the screen to themselves.</summary>
    const float Reopening = .5f;

    /// <summary>By then the sign of a slow server is there to be seen.</summary>
    const float MostCovered = 5;

    List<PendingPay> paid = [];

    public void EventChange()
    {
        var request = SceneManager.Instance.eventChangeScene;
        if (request == TypeEventScene.None) return;
        SceneManager.Instance.eventChangeScene = TypeEventScene.None;
        if (request is TypeEventScene.OpenStage or TypeEventScene.OpenMap && DueGrowthLesson() is { } lesson)
            StartRoutine(TeachFirst(lesson, () => LeadTo(request)));
        else if (request == TypeEventScene.GrowFirst) GrowFirst();
        else
        {
            LeadTo(request);
            if (request is TypeEventScene.OpenAccessories or TypeEventScene.OpenUpdateChar or TypeEventScene.OpenUpgradeSkill)
                StartRoutine(TeachFirst(null, FightAgain));
        }
    }

    /// <summary>
    /// After a defeat: the window that the result has named, or a lesson of it where that is due, and then the stage or the ladder once more. Only that one:
    /// whoever presses Back and finds another window takes it for a wrong way.
    /// </summary>
    void GrowFirst()
    {
        var window = HeroGrowth.First;
        var lesson = DueLessonOf(window);
        if (lesson is null && window != TypeWindowInMainMenu.None) OpenToGrow(window);
        StartRoutine(TeachFirst(lesson, FightAgain));
    }

    void OpenToGrow(TypeWindowInMainMenu window)
    {
        if (controlsUI.TryOpen(window)) controlsUI.PointOutGrowth(window);
    }

    /// <summary>To where the player has lost. Other modes begin anew anyway.</summary>
    Action? FightAgain => ModeManager.Instance.CurrentModePlay switch
    {
        TypeMode.PVEMode => OpenLostStage,
        TypeMode.Ladder => () => LeadTo(TypeEventScene.OpenLadder),
        _ => null,
    };

    void OpenLostStage()
    {
        var battle = DataSceneManager.Instance;
        OpenStage(battle.mapId, battle.stageId, battle.typeLevelMap);
    }

    void LeadTo(TypeEventScene request)
    {
        DisableCamera();
        CallLater(EnableCamera, Reopening);
        switch (request)
        {
            case TypeEventScene.OpenMap: OpenMap(DataSceneManager.Instance.mapId); break;
            case TypeEventScene.OpenStage: OpenNextStage(); break;
            case TypeEventScene.OpenSurvival: OpenModes("survival").ButtonPlayOnClick(); break;
            case TypeEventScene.OpenTrickMode: OpenModes("trick").ButtonPlayOnClickTrickMode(); break;
            case TypeEventScene.OpenRaid: OpenModes("raid").ButtonPlayOnClickRaidMode(DataSceneManager.Instance.idModeRaid); break;
            case TypeEventScene.OpenPVP:
                CallLater(OnClickUIPVP, Reopening);
                StartRoutine(CoverUntilThere());
                break;
            case TypeEventScene.OpenLadder:
                this.StartDelayMethod(Reopening, () => controlsUI.controlUiLadder!.Calculator());
                StartRoutine(CoverUntilThere());
                break;
            case TypeEventScene.OpenAccessories: OpenToGrow(Accessories); break;
            case TypeEventScene.OpenUpdateChar: OpenToGrow(Update); break;
            case TypeEventScene.OpenUpgradeSkill: OpenToGrow(TypeWindowInMainMenu.Skill); break;
            case TypeEventScene.OpenDeeds: controlsUI.controlPanelRight.AchievementOnClick(); break;
        }
    }

    /// <summary>Arena and ladder ask the server first. Whoever saw the menu meanwhile would click there, and find another window.</summary>
    IEnumerator<Wait> CoverUntilThere()
    {
        controlsUI.controlUILoading?.Cover();
        for (var seconds = 0f; seconds < MostCovered && !IsSomethingOpen; seconds += Clock.RealDelta) yield return Wait.Frame;
        controlsUI.TurnOffLoading();
    }

    /// <summary>The ladder is the current window before it shows.</summary>
    bool IsSomethingOpen => !PopupManager.Instance.IsAllPopupClose
        || !controlsUI.IsAllPopupClose && (Windows.currentWindow != Ladder || controlsUI.controlUiLadder is { IsOpened: true });

    public void OnClickUIPVP()
    {
        CancelCalls(nameof(OnClickUIPVP));
        controlsUI.controlUIPvpMainMenu?.CalculatorPanelPvpMainMenu();
        CallLater(EnableCamera, 1);
    }

    ControlUIMode OpenModes(string tab)
    {
        controlsUI.OpenTab(Mode, tab);
        return controlsUI.controlPanelMode!;
    }

    public void OpenMap(int map)
    {
        if (controlsUI.TryOpen(MapSelect)) controlsUI.controlMapLevel?.LoadMap(Math.Clamp(map, 0, MapLevelManager.Instance.listAllMap.Count - 1));
    }

    /// <summary>A new land is looked at before its first stage is read of: players who saw only that missed their arrival.</summary>
    const float SecondsToArrive = 2;

    /// <summary>On the hardest difficulty that suits the hero; after the very last stage there is only the last map to show.</summary>
    void OpenNextStage()
    {
        var (maps, battle) = (MapLevelManager.Instance, DataSceneManager.Instance);
        if (battle.chosenStage is var (difficulty, chosenMap, chosen))
        {
            battle.chosenStage = null;
            OpenStage(chosenMap, chosen, difficulty);
            return;
        }
        var (map, stage) = (battle.mapId, battle.stageId + 1);
        if (stage >= maps.listAllMap.ElementAtOrDefault(map)?.listMapState.Count) (map, stage) = (map + 1, 0);
        if (map >= maps.NumberMap) OpenMap(map);
        else if (stage > 0 || maps.IsWon(map * UtilityGame.MAX_STAGE_IN_MAP)) OpenStage(map, stage, maps.HardestToWin(map, stage));
        else
        {
            OpenMap(map);
            CallLater(() => EnterLand(map), SecondsToArrive);
        }
    }

    /// <summary>Unless the player has turned to something else meanwhile.</summary>
    void EnterLand(int map)
    {
        if (Windows.currentWindow == MapSelect && PopupManager.Instance.IsAllPopupClose && controlsUI.controlMapLevel!.indexMap == map)
            OpenStage(map, 0, TypeLevelMap.Normal);
    }

    void OpenStage(int map, int stage, TypeLevelMap difficulty)
    {
        OpenMap(map);
        if (Windows.currentWindow != MapSelect) return;
        controlsUI.controlMapLevel?.itemLevel.ElementAtOrDefault(stage)?.ClickStart();
        if (Windows.currentWindow != MapRequest || controlsUI.controlRequestMap is not { } request) return;
        request.ClickLevelMap(difficulty);
    }

    /// <summary>Something is left to pay only where the game has ended before a battle's result, or before the player's last choice there.</summary>
    void PayWhatWaits() => paid = PendingPay.PayAll();

    void TellWhatWaited()
    {
        foreach (var pay in paid) TellLoot(pay.items, pay.Title);
        if (DataSceneManager.Instance.unread is not var (loot, winner)) return;
        DataSceneManager.Instance.unread = null;
        TellLoot(loot.items, winner == Manager.currentDataPlayer ? loot.Title : UtilityGame.Text("label_and_value", winner.Name, loot.Title));
    }

    void TellLoot(List<Item> loot, string title)
    {
        if (loot.Count == 0) return;
        ControlUIMainMenu.TellInTurn(Turn.Loot, new ItemDataPost
        {
            data = new ItemGroup { allItem = loot },
            title = title,
            descriptions = Localize.GetLocalizedString("you_receive_item"),
            isKeepParent = true,
        });
    }

    /// <summary>Hides pop-ups and the tutorial's hints. They are not switched off: their timers must go on.</summary>
    public void DisableCamera() => ShowOverlays(false);

    public void EnableCamera()
    {
        CancelCalls(nameof(EnableCamera));
        ShowOverlays(true);
    }

    static void ShowOverlays(bool show)
    {
        PopupManager.Instance?.Get<Widget>()?.Alpha = show ? 1 : 0;
        TutorialUiManager.Instance?.Get<Widget>()?.Alpha = show ? 1 : 0;
    }

    /// <summary>A raid pays in the menu, whether it was fought or skipped.</summary>
    public void CheckWinRaidMode()
    {
        var battle = DataSceneManager.Instance;
        if (!battle.isWinRaid) return;
        var rewards = new ItemGroup { allItem = [.. battle.RaidPrize] };
        Manager.Together(() =>
        {
            battle.isWinRaid = false;
            ResourcesUtil.Instance.ReceiveItem(rewards);
            Manager.SaveDataToLocal();
        });
        TellLoot(rewards.allItem, Localize.GetLocalizedString("win_6"));
    }
}
