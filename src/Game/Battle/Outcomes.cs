namespace Tavro.Battle;

/// <summary>A stage of the campaign that is won.</summary>
public sealed class WonStage : PendingPay
{
    public TypeLevelMap difficulty;
    public int map, stage, star;

    /// <summary>In seconds.</summary>
    public int clearTime;

    /// <summary>As the map remembers the win.</summary>
    public int gold, exp;

    /// <summary>Of the sure things in it, which never drop there again.</summary>
    public List<int> groups = [];

    public override string Title => ManagerPVEMode.TitleOf(map, stage);

    protected override void Give()
    {
        var (manager, maps) = (GameManager.Instance, MapLevelManager.Instance);
        RankingPVEOut.SendClearTime(MapLevelManager.StageKey(difficulty, map, stage), clearTime);
        var isFirst = !maps.IsCompletedStage(difficulty, map, stage);
        if (isFirst) ClearFirstTime();
        AnalyticManager.LogEventFacebook(FacebookManager.EvenPlayGame, $"{difficulty}_{map}_{stage}", isFirst ? "First Open" : "Come Back");
        // Another hero may have been faster since.
        var best = ManagerPVEMode.Better(ManagerPVEMode.BestTimeOf(difficulty, map, stage), clearTime);
        maps.DoneLevelStateGame(difficulty, map, stage, star, clearTime, best, gold, exp);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventWinPVE, ManagerPVEMode.NameOf(difficulty, map, stage), star);
        if (stage == UtilityGame.MAX_STAGE_ID || (map, stage) == (0, 0))
            AnalyticManager.LogEventUserBehaviour(UtilityGame.Format(FireBaseManager.EventCompleteMap, map, stage));
        manager.managerFeatureMain.CheckEventStage(difficulty, map, stage);
        GameCounter.Instance.AddPassBattle(1, TypeMode.PVEMode);
        GameCounter.Instance.AddWinBattle(1, TypeMode.PVEMode);
        manager.currentDataPlayer.stageIdLose = -1;
        Loot.DroppedGroups(map * UtilityGame.MAX_STAGE_IN_MAP + stage).AddRange(groups);
        base.Give();
    }

    void ClearFirstTime()
    {
        var (starter, index) = (GameManager.Instance.dataAccount.starterPackData, map * UtilityGame.MAX_STAGE_IN_MAP + stage);
        if (difficulty == TypeLevelMap.Normal && !starter.wasActive && index >= ObjectDataManager.Instance.starterPackageData.stageShow)
            starter.wasActiveNext = true;
        AnalyticManager.LogUnLockPVEMap(difficulty, map, stage, GameCounter.Instance.allTimeCounterData.TotalPlayedTimeMinutes);
    }
}

/// <summary>A stage of a raid that is over. Its prize is paid apart from this, by the same main menu.</summary>
public sealed class EndedRaid : PendingPay
{
    public bool isWin;
    public int raid, stage, seconds;

    public override string Title => ManagerRaidMode.RaidTitle(raid, stage);

    protected override void Give()
    {
        var (times, handOver) = (ManagerRaidMode.BestTimesOf(raid), DataSceneManager.Instance);
        if (isWin && stage < times.Count) times[stage] = ManagerPVEMode.Better(times[stage], seconds);
        GameManager.Instance.questManager.AddValueToQuest(QuestType.PlayRaid, 1);
        if (!isWin) GameCounter.Instance.AddPassBattle(1, TypeMode.RaidMode);
        (handOver.idModeRaid, handOver.idStageRaid, handOver.isWinRaid) = (raid, stage, isWin);
        base.Give();
    }
}

/// <summary>A later run may go on from the best one, as in the trick mode.</summary>
public sealed class SurvivalRun : PendingPay
{
    public int seconds, gold, soul, exp;

    public override string Title => Localize.GetLocalizedString("feature_name_4");

    protected override void Give()
    {
        var hero = GameManager.Instance.currentDataPlayer;
        if (UtilityGame.ConvertSecond(hero.timeBestSurvival) < seconds) hero.timeBestSurvival = UtilityGame.ConvertTime(seconds);
        GameCounter.Instance.TrySaveDailyBestSurvivalTime(seconds);
        if (seconds >= hero.skipTime) (hero.skipTime, hero.skipGold, hero.skipSoul, hero.skipExp) = (seconds, gold, soul, exp);
        RankingSurvivalIn.SentTimeSurvivalServer(seconds);
        base.Give();
    }
}

/// <summary>A run of the trick mode that has not come to the lucky wheel.</summary>
public sealed class TrickRun : PendingPay
{
    public int round, seconds, gold, soul, exp;

    /// <summary>On the board a higher round always wins, and within a round the faster run.</summary>
    public int Points => round * ManagerTrickMode.PointsOfRound + Math.Clamp(ManagerTrickMode.PointsOfHaste - seconds, 0, ManagerTrickMode.PointsOfHaste);

    public override string Title => Localize.GetLocalizedString("feature_name_5");

    protected override void Give()
    {
        var hero = GameManager.Instance.currentDataPlayer;
        hero.roundBestTrickMode = Math.Max(hero.roundBestTrickMode, round);
        if (round >= hero.skipRoundTrickMode)
        {
            (hero.skipRoundTrickMode, hero.skipTimeTrickMode) = (round, seconds);
            (hero.skipGoldTrickMode, hero.skipSoulTrickMode, hero.skipExpTrickMode) = (gold, soul, exp);
        }
        RankingTrickOut.SendRun(Points);
        base.Give();
    }
}
