namespace Tavro.Battle;

/// <summary>What a decided fight brings or costs, and its report to the server.</summary>
public partial class ManagerPVPMode
{
    /// <summary>The most soul that a streak brings for one win, and in a week.</summary>
    public const int maxRewardWin = 20;

    /// <summary>What the win brings that makes a streak this long.</summary>
    public static int SoulForStreak(int wins) =>
        Math.Clamp(UtilityGame.MAX_SOUL_STREAK_WEEK - GameManager.Instance.currentDataPlayer.SoulStreak, 0, Math.Min(wins / 2 + 1, maxRewardWin));

    /// <summary>Fills the result with what the settlement has found and done.</summary>
    Action? fillResult;

    public override void WinGame()
    {
        ShowResult();
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventCompletePVP, "TRUE");
    }

    public override void LoseGame()
    {
        mController.autoController.RemoveAI();
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventCompletePVP, "FALSE");
        ShowResult();
    }

    void ShowResult()
    {
        UtilityGame.PauseGame();
        if (GameManager.Instance.isTryingHero) return;
        Log.Try(() =>
        {
            controlUIPVP.OpenPanelWinLose();
            fillResult?.Invoke();
        });
        UpdateDataEndBattleToServer();
    }

    /// <summary>Pays or takes what is at stake, as soon as the fight is decided.</summary>
    public void UpdateWinLose(bool isWin)
    {
        if (!GameManager.Instance.isTryingHero) GameManager.Instance.InOneSave(() => Settle(isWin));
    }

    protected virtual void Settle(bool isWin)
    {
        var (manager, goods, rules) = (GameManager.Instance, ResourcesUtil.Instance, ObjectDataManager.Instance.managerPvpData);
        var hero = manager.currentDataPlayer;
        hero.isPlayingBattlePVP = false;
        if (isWin) (hero.battleWin, hero.battleStreak) = (hero.battleWin + 1, hero.battleStreak + 1);
        else (hero.battleLose, hero.battleStreak) = (hero.battleLose + 1, 0);
        var rewardElo = isWin ? rules.eloWin : rules.eloLose;
        var change = isWin ? rewardElo : -rewardElo;
        var rewardStreak = SoulForStreak(hero.battleStreak);
        var eventCoin = GetValueResourcesCommon(TypeResourcesValue.EventCoin);
        var (gold, soul, elo) = (goods.GetResourceGold(), goods.GetResourceSoul(), hero.EloWeek + change);
        fillResult = () => controlUIPVP.UpdateWinLose(isWin, hero.namePVP, hero.Level, rewardElo, gold, goldBet, soul, soulBet, elo, hero.WinRating,
            hero.BattleCount, hero.battleStreak, rewardStreak, eventCoin);

        hero.ChangeElo(change);
        if (isWin)
        {
            ArenaBets.Win(goldBet, soulBet);
            goods.AddResource(Item.Soul(rewardStreak), true);
            hero.SoulStreak += rewardStreak;
        }
        else ArenaBets.Lose(goldBet, soulBet);
        goods.AddResource(Item.Of(TypeResourcesValue.EventCoin, eventCoin), true);
        var records = GameCounter.Instance.allTimeCounterData;
        records.JoinedBattesArena++;
        (records.HighestWinstreak, records.HighestElo) = (Math.Max(records.HighestWinstreak, hero.battleStreak), Math.Max(records.HighestElo, elo));
        if (isWin) records.WinBetTimes = Math.Min(records.WinBetTimes, TotalTimePlay);
        FightReports.NoteArena(change);
        manager.SaveDataToLocal();
        GameCounter.Instance.AddPassBattle(1, TypeMode.PVPMode, soulBet, goldBet);
        if (isWin) GameCounter.Instance.AddWinBattle(1, TypeMode.PVPMode, soulBet, goldBet);
    }

    public virtual void UpdateDataEndBattleToServer() => ServerManager.Instance?.Fights.Tell(status =>
    {
        if ((ErrorCode)status is ErrorCode.Time_Out or ErrorCode.Disconnect or ErrorCode.Server_Normal_Error) TellOfSilence();
        else ServerManager.Instance?.GetErrorCode(status);
    });

    /// <summary>The report is noted, and goes out again by itself.</summary>
    protected void TellOfSilence()
    {
        Log.Info("Send End Battle Time Out");
        Tell(Localize.GetLocalizedString("result_kept"), null);
    }

    /// <summary>A reply may come when the player has long gone on.</summary>
    protected void Tell(string notice, Action? then)
    {
        if (this.Alive() && !isLockChange) PopupManager.Instance.OpenNotification(notice, null, true, then);
    }
}
