/*
 * Records skills used, resources spent, upgrades, videos watched, invitations and shares. Tally
 * adds to the run's dictionaries, while the day's records are changed in place and saved at once.
 * Some deeds also move a quest or post the event that refreshes achievements. The static getters
 * read whichever tally the caller passes in, through Look.
 */
namespace Tavro.Rewards;

/// <summary>Skills, currencies, upgrades, videos and friends.</summary>
public sealed partial class GameCounter
{
    // Of this run only: they are neither saved nor begun anew with the day.
    public readonly Dictionary<string, int> dailyUsedSkillsTime = [];
    public readonly Dictionary<TypeResourcesValue, int> dailyUsedResourceAmounts = [];
    public readonly Dictionary<EquipmentType, int> dailyUpgradedItemTime = [];

    public void AddUsedSkillTime(string skillId, int amount) => Tally(dailyUsedSkillsTime, skillId, amount);

    public void AddUsedResourceAmount(TypeResourcesValue type, int amount)
    {
        Tally(dailyUsedResourceAmounts, type, amount);
        // Souls alone also enter the all-time counters, and that addition saves the account; other
        // resources stay in the run's tally.
        if (type == TypeResourcesValue.Soul) AddSpendSoul(amount);
        this.PostEvent(EventID.UpdateAchievementProcess);
    }

    public void AddSpendSoul(int value)
    {
        var counters = allTimeCounterData;
        counters.SpenedSoul = ValueChecking.CheckedAdd(counters.SpenedSoul, value);
        SaveAllTimeCounterData();
    }

    public void AddUpgradeItemTime(EquipmentType type, int time)
    {
        Tally(dailyUpgradedItemTime, type, time);
        // Posted although no all-time counter changes here; the tally is raised first, so
        // listeners that read it see the new number.
        this.PostEvent(EventID.UpdateAchievementProcess);
        Manager.questManager.AddValueToQuest(QuestType.UpgardeItem, time, 0);
    }

    public void AddWatchAdsCount(int amount)
    {
        // Changes the day's record only; the separate record for event quests is not touched.
        dailyCounterData.watchAdsCount += amount;
        SaveDailyCounterData();
        Manager.questManager.AddValueToQuest(QuestType.WatchAds, amount, 0);
    }

    public void AddInviteNumber(int amount)
    {
        allSlotDailyCounterData.InviteNumber += amount;
        SaveAllSlotDailyCounterData();
    }

    public void AddShareNumber(int amount)
    {
        allSlotDailyCounterData.ShareNumber += amount;
        SaveAllSlotDailyCounterData();
    }

    // ---- tallies ----

    public static int GetNumberKilledEnemy(string id, Dictionary<string, int> tally) => Look(tally, id, "Enemy id not found, enemy id = ");

    public static int GetNumberUsedSkill(string id, Dictionary<string, int> tally) => Look(tally, id, "Skill id not found, skill id = ");

    public static int GetAmountResoureUsed(TypeResourcesValue id, Dictionary<TypeResourcesValue, int> tally) =>
        Look(tally, id, "Resource id not found, resource id = ");

    public static int GetNumberUpgradedCharacterItem(EquipmentType type, Dictionary<EquipmentType, int> tally) =>
        Look(tally, type, "Character type not found, Character type = ");

    /// <summary>
    /// A key not seen before counts as 0, so 2 and then 3 for a new skill leave 5.
    /// </summary>
    static void Tally<T>(Dictionary<T, int> tally, T key, int amount) where T : notnull => tally[key] = tally.GetValueOrDefault(key) + amount;

    static int Look<T>(Dictionary<T, int> tally, T key, string complaint) where T : notnull
    {
        // A missing key is logged as an error but still answers 0, the value that TryGetValue
        // leaves in count, so callers need not check first.
        if (!tally.TryGetValue(key, out var count)) Log.Error(complaint + key);
        return count;
    }
}
