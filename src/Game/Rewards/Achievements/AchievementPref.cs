namespace Tavro.Rewards;

/// <summary>The achievements as earlier versions stored them, in the order of the achievement table.</summary>
public sealed class AchievementPrefData
{
    public List<AchievementPref> achievementPrefs = [];
}

public sealed class AchievementPref
{
    public string id = "";
    public bool isRewarded;
    public bool isUnlockedSync;
}
