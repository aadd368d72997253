namespace Tavro.Battle;

/// <summary>One stage of a raid: fought like one of the campaign, but without a bonus or a revival. Its prize is paid by the main menu.</summary>
public sealed class ManagerRaidMode : ManagerPVEMode
{
    protected override TypeMode Mode => TypeMode.RaidMode;

    public override string Title => RaidTitle(mapId, stageId);

    /// <summary>Or whoever has auto-play would stand and wait for it.</summary>
    public override string Chapter => GameManager.Instance.IsActiveAutoMode ? Localize.GetLocalizedString("raid_without_auto") : "";

    public override string Line => "";

    /// <summary>Another go is paid for in the raid's window.</summary>
    protected override int StaminaCost => 0;

    public List<Item> Prize => MapLevelManager.Instance.GetRaidStage(mapId, stageId).reward;

    protected override EndedRaid Outcome => new() { items = Gains, isWin = isWinGame, raid = mapId, stage = stageId, seconds = SecondsTaken };

    public static string RaidTitle(int raid, int stage) => $"{Localize.GetLocalizedString(MapLevelManager.Instance.listRaidMap[raid].nameMap)} {stage + 1}";

    public static List<int> BestTimesOf(int raid) => GameManager.Instance.dataPlayerCreated.GetBestTimeRaid(raid);

    protected override void PreloadStage(Preloader ahead, DataSceneManager handOver)
    {
        var stage = MapLevelManager.Instance.GetRaidStage(handOver.mapId, handOver.stageId);
        Preload(ahead, stage, handOver.map);
        foreach (var reward in stage.reward) ahead.Add(ItemRewardRaid.PictureOf(reward));
    }

    protected override void LoadStageRules()
    {
        var stage = MapLevelManager.Instance.GetRaidStage(mapId, stageId);
        LoadStage(stage, stage.bgAudio, DataSceneManager.Instance.map);
        (timeToFinish, timeTo2Star, timeTo3Star) = (stage.timeInMap, stage.time2Star, stage.time3Star);
        bestTime = BestTimesOf(mapId).ElementAtOrDefault(stageId);
        reviveGemTime = reviveGemOver = reviveVideoTime = reviveVideoOver = 1;
    }

    protected override void StartAnalyticMode() => AnalyticManager.LogScenceTitle($"Raid Mode: {typeMap} {mapId}-{stageId}");

    // ---- the ending ----

    public override void WinGame()
    {
        UpdateBestTime();
        Settle(true);
    }

    public override void LoseGame() => Settle(false);

    /// <summary>The pickups and the claim to the prize are one save.</summary>
    void Settle(bool isWin)
    {
        var (manager, handOver) = (GameManager.Instance, DataSceneManager.Instance);
        (isWinGame, canBackToMenu) = (isWin, true);
        SaveBonusPlayer();
        UtilityGame.PauseGame();
        if (!manager.isTryingHero)
            AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventRaidResult, $"{handOver.idModeRaid}_{handOver.idStageRaid}", isWin);
        ShowResult(new DataWinLosePVE(isWin, isWin ? GetStar() : 0, SecondsTaken, bestTime));
        manager.CheckLevelUp(null);
        ShowAdmod();
    }

    // ---- leaving ----

    protected override string SurrenderQuestion => "surrender_raid";

    /// <summary>Another go takes a turn, so it begins in the raid's window.</summary>
    public override void ReplayGame() => BackMenu(TypeEventScene.OpenRaid);

    /// <summary>The campaign's map would take the raid's numbers for a stage of its own.</summary>
    public override void NextToMap() => ReplayGame();
}
