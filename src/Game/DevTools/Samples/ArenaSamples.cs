using static Tavro.DevTools.HudSamples;

namespace Tavro.DevTools;

/// <summary>Fights of the sample player against another hero.</summary>
public static class ArenaSamples
{
    const string Results = "UI/GamePlay/Result/", TeamScene = "Gallery/TeamBattle";

    static ManagerPVPMode Mode => (ManagerPVPMode)ManagerModeBase.Instance;

    /// <summary>The selected hero's equal, of this kind.</summary>
    public static DataPlayerInGamePlay Rival(int kind)
    {
        var rival = GameManager.Instance.GetDataPlayerInGamePlay();
        (rival.h, rival.n) = (kind, "Colm Gale");
        return rival;
    }

    /// <summary>Goes into the arena with the next step; in a team battle both sides play by themselves.</summary>
    public static void Fight(DataPlayerInGamePlay rival, TypeMode mode = TypeMode.PVPMode, int gold = 0, int soul = 0)
    {
        var (handOver, hero) = (DataSceneManager.Instance, GameManager.Instance.currentDataPlayer);
        if (hero.namePVP == "") hero.namePVP = hero.Name;
        ModeManager.Instance.CurrentModePlay = mode;
        (handOver.nameEnemy, handOver.levelEnemy, handOver.goldBet, handOver.soulBet) = (rival.n, LevelBase.Displayed(rival.l), gold, soul);
        handOver.SaveDataPVP(0, rival);
        if (mode == TypeMode.TeamBattle) World.Current.ChangeScene(static () => Templates.Current.Get(TeamScene).CopyAsleep());
        else SceneManager.Open(NameScene.gameplayPVPMode);
    }

    /// <summary>In an arena's fight, too, where only the opponent has a mind of its own: a team battle gives one to both.</summary>
    public static void LetBothPlay()
    {
        ModeManager.Instance.CurrentModePlay = TypeMode.TeamBattle;
        Mode.mController.autoController.AddAI();
        ModeManager.Instance.CurrentModePlay = TypeMode.PVPMode;
        Mode.mController.autoController.SetAutoPlayer(true);
        Mode.eController!.autoController.SetAutoPlayer(true);
    }

    static DataPlayerInGamePlay NextOfKind => Rival((GameManager.Instance.selectedHeroId + 1) % (UtilityGame.MAX_HERO_ID + 1));

    [Sample("Battle/Arena", InMenu = false)]
    [Sample("UI/GamePlay/HudArena", InMenu = false)]
    public static void Arena()
    {
        SignIn();
        Fight(NextOfKind);
    }

    [Sample("Battle/Team", InMenu = false)]
    [Sample(TeamScene, InMenu = false)]
    static void Team()
    {
        SignIn();
        Fight(NextOfKind, TypeMode.TeamBattle);
    }

    /// <summary>As the main menu does, or the server would refuse the result.</summary>
    static void SignIn() => World.Current.Kept.Add("sample").Add<LoginGameService>();

    [Sample("Battle/Arena/Harvest", InMenu = false)]
    static void Harvest() => On(1);

    [Sample("Battle/Arena/Winter", InMenu = false)]
    static void Winter() => On(2);

    [Sample("Battle/Arena/Gale", InMenu = false)]
    static void Gale() => On(3);

    /// <summary>With the traps that belong to this place, unless it has been left by then.</summary>
    static void On(int place)
    {
        DataSceneManager.Instance.typeMap = place;
        Arena();
        Soon(() => (ManagerModeBase.Instance as ManagerPVPMode)?.mapController.UpdateMap(place));
    }

    [Sample(Results + "Arena", InMenu = false)]
    static void Won() => Ended(static mode => Show(mode, true));

    [Sample(Results + "Arena/Lost", InMenu = false)]
    static void Lost() => Ended(static mode =>
    {
        mode.toll.AddPotion(isRivals: true);
        Show(mode, false);
    });

    [Sample(Results + "Arena/Bets", InMenu = false)]
    static void WonBets() => Ended(static mode => Show(mode, true, 2500, 10));

    [Sample(Results + "Ladder", InMenu = false)]
    static void LadderWon() => Ended(static mode => mode.controlUIPVP.UpdateWinLoseLadder(true, 5));

    [Sample(Results + "Ladder/Lost", InMenu = false)]
    static void LadderLost() => Ended(static mode =>
    {
        mode.toll.Add(new DamageAttack { isSkill = true }, 1);
        (mode.mController.isDead, mode.nameEnemy) = (true, "Wilhelmina Gale");
        mode.controlUIPVP.UpdateWinLoseLadder(false, 2);
    });

    /// <summary>Without the mode, which would report a fight of somebody whom no server knows.</summary>
    static void Show(ManagerPVPMode mode, bool isWin, int gold = 0, int soul = 0)
    {
        mode.controlUIPVP.OpenPanelWinLose();
        mode.controlUIPVP.UpdateWinLose(isWin, mode.namePlayer, 34, isWin ? 20 : 15, 48200, gold, 315, soul, 1260, .679f, 28, isWin ? 5 : 0, isWin ? 3 : 0, 6);
    }

    static void Ended(Action<ManagerPVPMode> show)
    {
        Arena();
        Soon(() =>
        {
            Mode.isGameFinished = Mode.isFinishGame = Mode.canBackToMenu = true;
            UtilityGame.PauseGame();
            show(Mode);
        });
    }
}
