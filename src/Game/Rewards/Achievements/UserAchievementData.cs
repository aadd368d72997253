/*
 * Keeps the claimed achievement ids next to the all-time counters and converts both to and from
 * the short form used for the backup. The two constructors that take the other form are the way
 * across, and both pass the id list on by reference.
 */
namespace Tavro.Rewards;

/// <summary>The achievements claimed, and the counters that they are measured by.</summary>
public sealed class UserAchievementData
{
    public List<int> achievementClaimed = [];
    public AllTimeCounterData allTimeCounterData = new();

    public UserAchievementData() { }

    public UserAchievementData(ShortUserAchievementData form)
    {
        achievementClaimed = form.ac;
        // A form without counters leaves the fresh ones from the field's initializer, so the
        // counters start from nothing rather than null.
        if (form.cd is { } counters) allTimeCounterData = new AllTimeCounterData(counters);
    }

    /// <summary>Adds what another hero of an earlier version had counted alone.</summary>
    public void AddCounter(AllTimeCounterData other)
    {
        // The sums go straight into this account's own counters and nothing marks the other hero
        // as merged, so a second call would add the same battles again.
        var own = allTimeCounterData;
        own.TotalPlayedTimeMinutes += other.TotalPlayedTimeMinutes;
        own.WinBetTimes = Math.Min(own.WinBetTimes, other.WinBetTimes);
        own.SpenedSoul += other.SpenedSoul;
        own.WinPVEBattleCount += other.WinPVEBattleCount;
        own.WinPVPBattleCount += other.WinPVPBattleCount;
        own.WinPVPBattleInBetCount += other.WinPVPBattleInBetCount;
        own.PassPVEBattleCount += other.PassPVEBattleCount;
        own.PassPVPBattleCount += other.PassPVPBattleCount;
        own.PassPVPBattleInBetCount += other.PassPVPBattleInBetCount;
    }
}

/// <summary><see cref="UserAchievementData"/> in the cloud backup.</summary>
public sealed class ShortUserAchievementData
{
    public List<int> ac = [];
    public ShortAllTimeCounterData? cd;

    public ShortUserAchievementData() { }

    public ShortUserAchievementData(UserAchievementData data)
    {
        ac = data.achievementClaimed;
        cd = new ShortAllTimeCounterData(data.allTimeCounterData);
    }
}
