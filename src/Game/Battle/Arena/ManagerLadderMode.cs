/*
 * Runs a ladder fight on top of the arena's, replacing how it begins, is settled and is reported.
 * Begin fills the hand-over, takes the turn and loads the shared scene, where FightingControlMode
 * wakes the mode named by CurrentModePlay. Settle books the points and counters locally, while
 * WinGame and LoseGame show the result and tell the server. A win waits for the server's answer
 * behind a popup; a loss is told without waiting.
 */
namespace Tavro.Battle;

/// <summary>A fight in the arena against a member of the hero's group. It brings ladder points in the place of rating and bets.</summary>
public sealed class ManagerLadderMode : ManagerPVPMode
{
    public const int PointsOfWin = 5, PointsOfLoss = 2;

    /// <summary>Of the hero's rank, for the result.</summary>
    SpriteImage emblem = null!;

    static GameManager Game => GameManager.Instance;

    static DataPlayer Hero => Game.currentDataPlayer;

    static FightReports Reports => ServerManager.Instance!.Fights;

    /// <summary>Takes a turn, and goes into the arena.</summary>
    public static void Begin(DataPlayerInGamePlay opponent)
    {
        var handOver = DataSceneManager.Instance;
        // Must be set before the scene loads, because FightingControlMode reads it on waking to
        // choose between arena and ladder. The stakes are set to 0 below, as the hand-over may
        // still hold those of an arena fight.
        ModeManager.Instance.CurrentModePlay = TypeMode.Ladder;
        (handOver.nameEnemy, handOver.levelEnemy, handOver.goldBet, handOver.soulBet) = (opponent.n, LevelBase.Displayed(opponent.l), 0, 0);
        handOver.SaveDataPVP(RandNumber.Random(0, countMapRandom), opponent);
        Hero.isPlayedPVP = true;
        // The turn is spent and saved before the scene loads, so breaking off the fight does not
        // bring it back.
        Hero.SubTurnLadder();
        FightReports.BeginOnLadder();
        Game.SaveDataToLocal();
        SceneManager.Instance.LoadScence(NameScene.gameplayPVPMode, true);
    }

    protected override void LoadSceneData()
    {
        base.LoadSceneData();
        // Without a stored group the emblem is that of rank 0. Preload needs this field, so it
        // must run later.
        emblem = LadderRanks.Emblem(ServerModuleLadder.StoredGroup()?.pdt.rk ?? 0);
    }

    public override void Preload(Preloader ahead)
    {
        base.Preload(ahead);
        ahead.Add(emblem);
    }

    public override void WinGame()
    {
        ShowResult(true);
        UpdateDataEndBattleToServer();
    }

    public override void LoseGame()
    {
        ServerManager.Instance!.ModuleLadder.GetTimeEndLadder((_, season) =>
        {
            // A missing answer and a changed season both lead back to the menu, with different
            // words.
            if (season?.ss != Hero.lastSeasonLadder) Tell(season is null ? UtilityGame.DisconnectServer : SeasonHasEnded, BackMenu);
        });
        ShowResult(false);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventPlayLadder, Hero.lastSeasonLadder);
        Reports.Tell();
    }

    /// <summary>The points are the hero's whatever becomes of the report.</summary>
    protected override void Settle(bool isWin)
    {
        ResourcesUtil.Instance.AddResource(Item.Of(TypeResourcesValue.LadderPoint, PointsOf(isWin)), true);
        GameCounter.Instance.allTimeCounterData.JoinedBattesArena++;
        if (isWin) GameCounter.Instance.AddWinBattle(1, TypeMode.Ladder);
        GameCounter.Instance.AddPassBattle(1, TypeMode.Ladder);
        // A win names the beaten opponent; a loss passes an empty id. This comes before the save,
        // so that one save holds points, counters and report.
        FightReports.EndOnLadder(isWin ? dataEnemy.id : "");
        Game.SaveDataToLocal();
    }

    /// <summary>
    /// Both Settle and ShowResult ask here, so the points shown are the points given.
    /// </summary>
    static int PointsOf(bool isWin) => isWin ? PointsOfWin : PointsOfLoss;

    void ShowResult(bool isWin)
    {
        UtilityGame.PauseGame();
        mController.autoController.RemoveAI();
        controlUIPVP.controlWinLoseLadder.emblem.Image = emblem;
        controlUIPVP.UpdateWinLoseLadder(isWin, PointsOf(isWin));
    }

    public override void UpdateDataEndBattleToServer()
    {
        PopupManager.Instance.OpenWaiting(UtilityGame.Waiting);
        Reports.Tell(status =>
        {
            // Closed before the status is looked at, so that no outcome leaves the player waiting.
            PopupManager.Instance.CloseWaitingAtOnce();
            switch ((ErrorCode)status)
            {
                case ErrorCode.Success:
                    AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventPlayLadder, Hero.lastSeasonLadder,
                        ServerModuleLadder.StoredGroup()?.pdt.wi ?? 0);
                    break;
                case ErrorCode.Time_Out or ErrorCode.Disconnect or ErrorCode.Server_Normal_Error: TellOfSilence(); break;
                // On the ladder this status is told as the end of the season, not as a repair of
                // the server.
                case ErrorCode.Maintain: Tell(SeasonHasEnded, BackMenu); break;
                default: Tell(ServerManager.Meaning((ErrorCode)status) ?? UtilityGame.DisconnectServer, BackMenu); break;
            }
        });
    }

    static string SeasonHasEnded => Localize.GetLocalizedString("season_has_ended");

    /// <summary>
    /// Returns to the ladder's window where the base opens the arena's.
    /// </summary>
    public override void ReplayGame() => BackTo(TypeEventScene.OpenLadder);

    /// <summary>The main menu leads past what makes the hero stronger, and then back to the ladder.</summary>
    public void GrowFirst() => BackMenu(TypeEventScene.GrowFirst);

    /// <summary>Once more against the same opponent, for another turn.</summary>
    public void Retry()
    {
        if (isLockChange || Hero.NumberTurnLadderAvailable <= 0) return;
        // Locks before Begin, so that a second press cannot take another turn while the scene
        // loads.
        isLockChange = true;
        Begin(dataEnemy);
    }
}
