namespace Tavro.Rewards;

/// <summary>Tells the platform's game service of the achievements that have moved. A report that fails is not repeated until they move again.</summary>
public sealed class AchievementServer : Component
{
    const double Unlocked = 100;

    public void SyncAllAchievement()
    {
        foreach (var achievement in ObjectDataManager.Instance.listAchievement)
            if (achievement.wasChange)
                Sync(achievement);
    }

    /// <summary>Something was claimed.</summary>
    public void AchievementProgress_onProgressComplete() => SyncUnlockedAchievement();

    public void SyncUnlockedAchievement()
    {
        if (SocialManager.Instance.localUser.id != "") SyncAllAchievement();
    }

    public void ShowAchievementUI() => SocialManager.Instance.ShowAchievement();

    static void Sync(AchievementCsv achievement)
    {
        if (achievement.isIncremental) Incrementing(achievement);
        else if (achievement.IsRewarded) Unlocking(achievement);
    }

    /// <summary>The service wants the count here, not a percentage.</summary>
    static void Incrementing(AchievementCsv achievement) => Report(achievement, achievement.CurrentStep);

    static void Unlocking(AchievementCsv achievement) => Report(achievement, Unlocked);

    static void Report(AchievementCsv achievement, double progress)
    {
        if (achievement.ServerId != "") SocialManager.Instance.ReportProgress(achievement.ServerId, progress, _ => SyncAchievementSuccess(achievement));
    }

    static void SyncAchievementSuccess(AchievementCsv achievement)
    {
        Log.Info($"Sync success: {achievement.idString}, {achievement.ServerId}");
        foreach (var row in ObjectDataManager.Instance.listAchievement)
            if (row.id == achievement.id)
                row.wasChange = false;
    }
}
