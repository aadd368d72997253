namespace Tavro.Bench;

/// <summary>The campaign while there is stamina, and each of the other modes as soon as it opens.</summary>
sealed partial class Visit
{
    const int RaidStamina = UtilityGame.STAMINA_RAID;

    /// <summary>Buttons that lead back from a battle, the foremost first.</summary>
    static readonly string[] waysOn = ["class/GreenButton", "leave", "btnRotate", "btnSpin", "Result/menu", "buttonBack", "controlWinLosePVP/menu"];

    static readonly string[] raids = ["vault", "hall", "store"];

    static int Stamina => (int)ResourcesUtil.Instance.GetResourceStamina();

    static ModeManager Modes => ModeManager.Instance;

    /// <summary>The next stage of the campaign, once.</summary>
    /// <returns>False if there is too little stamina.</returns>
    bool FightOn()
    {
        Clear();
        var maps = MapLevelManager.Instance;
        maps.SetMapProcess();
        if (diary.IsOver || Stamina < maps.GetDataStageRaw(maps.mapProcessing, maps.stageProcessing).stamina) return false;
        Go("startPve", "goOn", "MapRequest/play");
        Play("wait gameplayPVEMode");
        Fight();
        return true;
    }

    void FightInAllWays()
    {
        if (Modes.CanPlayRaidMode && Modes.CanUnlockRaidMode)
            for (var raid = 0; raid < raids.Length && Stamina >= RaidStamina; raid++)
                if (RaidTurns.Left(raid) > 0)
                    Raid(raid);
        if (Modes.CanPlaySurvivalMode && Modes.CanUnlockSurvivalMode && Stamina >= 20) Run("survivalMode", "playSurvival", "gameplayServivalMode");
        if (Modes.CanPlayTrickMode && Modes.CanUnlockTrickMode && Stamina >= 20 && ControlRequestTrickMode.PriceAfter(ControlRequestTrickMode.CountPlaysToday()) == 0)
            Run("trickMode", "playTrick", "gameplayTrickGameMode");
        if (Modes.CanPlayLadder && Modes.CanUnlockLadder) Duel("ladderMode", "ladderPage/play", "fightButton");
        if (Modes.CanPlayPVPMode && Modes.CanUnlockPVPMode && Stamina >= 15) Duel("arenaMode", "arenaPage/play", "find");
    }

    void Raid(int raid)
    {
        var level = Manager.HeroLv.UILevel;
        var stage = MapLevelManager.Instance.listRaidMap[raid].listMapState.Count(stage => stage.levelRequier <= level);
        Go("survival", "raidMode", $"{raids[raid]}/choose", $"stage{stage}/btnPlay");
        Play("wait gameplayRaidMode");
        Fight();
    }

    void Run(string tab, string play, string scene)
    {
        Go("survival", tab, play, "buttonPlay");
        Play($"wait {scene}");
        Fight();
    }

    void Duel(string tab, string play, string find)
    {
        Go("pvp", tab, play);
        Play("run 2");
    }

    void Fight()
    {
        var mode = ManagerModeBase.Instance;
        Play("patience 3600; fight; patience 20");
        diary.Note(mode);
        for (var turn = 0; Scene != nameof(NameScene.mainMenu); turn++)
        {
            if (turn > MostInterruptions) throw new InvalidOperationException("The battle's end does not lead back to the menu.");
            if (IsLessonWaiting) Play("follow");
            else if (!Popups.IsAllPopupClose || mode.controlUI.controlUIContinue is { IsOpened: true }) Play("press Escape; run .4");
            else if (Array.Find(waysOn, Sees) is { } way) Click(way);
            else Play("run .5");
        }
        Play("run 1");
    }
}
