namespace Tavro.Battle;

/// <summary>What a decided fight brings or costs, and its report to the server.</summary>
public partial class ManagerPVPMode
{
    /// <summary>The most soul that a streak brings for one win, and in a week.</summary>
    public const int maxRewardWin = 20, MostStreakSoul = 5000;

    /// <summary>What the win brings that makes a streak this long.</summary>
    public static int SoulForStreak(int wins) =>
        Math.Clamp(MostStreakSoul - GameManager.Instance.currentDataPlayer.SoulStreak, 0, Math.Min(wins / 2 + 1, maxRewardWin));

    public override void WinGame()
    {
        UtilityGame.PauseGame();
        UpdateWinLose(true);
        var records = GameCounter.Instance.allTimeCounterData;
        records.WinBetTimes = Math.Min(records.WinBetTimes, TotalTimePlay);
        GameCounter.Instance.SaveAllTimeCounterData();
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventCompletePVP, "TRUE");
    }

    public override void LoseGame()
    {
        UtilityGame.PauseGame();
        mController.autoController.RemoveAI();
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventCompletePVP, "FALSE");
        UpdateWinLose(false);
    }

    public void UpdateWinLose(bool isWin)
    {
        if (GameManager.Instance.isTryingHero) return;
        GameManager.Instance.InOneSave(() => Settle(isWin));
        UpdateDataEndBattleToServer();
    }

    void Settle(bool isWin)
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

        // The panel tells what was owned before. Whatever becomes of it, the fight is paid.
        Log.Try(() =>
        {
            controlUIPVP.OpenPanelWinLose();
            controlUIPVP.UpdateWinLose(isWin, hero.namePVP, hero.Level, rewardElo, goods.GetResourceGold(), goldBet, goods.GetResourceSoul(), soulBet,
                hero.EloWeek + change, hero.WinRating, hero.BattleCount, hero.battleStreak, rewardStreak, eventCoin);
        });

        hero.ChangeElo(change);
        if (isWin)
        {
            ArenaBets.Win(goldBet, soulBet);
            goods.AddResource(Item.Soul(rewardStreak), true);
            hero.SoulStreak += rewardStreak;
        }
        else ArenaBets.Lose(goldBet, soulBet);
        goods.AddResource(Item.Of(TypeResourcesValue.EventCoin, eventCoin), true);
        manager.SaveDataToLocal();
        GameCounter.Instance.AddPassBattle(1, TypeMode.PVPMode, soulBet, goldBet);
        if (isWin) GameCounter.Instance.AddWinBattle(1, TypeMode.PVPMode, soulBet, goldBet);
    }

    public virtual void UpdateDataEndBattleToServer()
    {
        if (GameManager.Instance.isTryingHero) return;
        ServerManager.Instance?.SendEndBattle(GameManager.Instance.GetEndBattleData(), static (status, _) =>
        {
            if (status == (int)ErrorCode.Time_Out) Log.Info("Send End Battle Time Out");
        }, true);
    }
}
