/*
 * Loads what is given to players outside a stage: gifts for new players, daily and online gifts,
 * rewards for spending, for achievements and for videos, and gifts tied to conditions. Most
 * loaders only map rows to objects. Two do more: the notification table has its conditions parsed
 * by ConditionsOf, and achievements get a second pass that needs the complete list.
 */
namespace Tavro.DesignData;

public abstract partial class GeneralGameData
{
    /// <summary>In the order in which they are given.</summary>
    public List<NewPlayGiftData> newPlayGiftData = [];
    public List<AccumulateSpendData> listAccumulateSpendData = [];
    public List<RetensionGiftData> listNotificationData = [];
    public List<CSVDataVideoRewardMain> listDataVideoRewardMain = [];
    public List<ItemDaily> listItemDaily = [];
    public List<AchievementCsv> listAchievement = [];
    public List<DataOnlineGift> listDataOnlineGift = [];

    public void LoadNewPlayGiftData(TextAsset dataNewPlayer) => newPlayGiftData = CSVReader.Rows(dataNewPlayer, static row => new NewPlayGiftData(row));

    public void LoadDataDailyGift(TextAsset dataAssetDailyGift) => listItemDaily = CSVReader.Rows(dataAssetDailyGift, static row =>
        new ItemDaily(row.Short("day"), row.Item("item"), row.FlagOrFalse("isSpecial")));

    public void LoadDataAccumulateSpend(TextAsset dataAccumulateSpend) =>
        listAccumulateSpendData = CSVReader.Rows(dataAccumulateSpend, static row => new AccumulateSpendData(row));

    /// <summary>
    /// Conditions stay as text by key, so whoever checks them must parse the values; rewards are
    /// gathered from the columns whose names start with reward_.
    /// </summary>
    public void LoadDataNotification(TextAsset dataNotification) => listNotificationData = CSVReader.Rows(dataNotification, static row => new RetensionGiftData
    {
        id = row.Int("id"),
        conditions = row.Read("conditions", ConditionsOf),
        rewards = AccessoriesHelper.GetListItemFromDictionary("Retension Gift", row, "reward_"),
    });

    /// <summary>Reads key:value&amp;key:value.</summary>
    static Dictionary<string, string> ConditionsOf(string text)
    {
        var conditions = new Dictionary<string, string>();
        // Split would give one empty part for an empty cell and log an error, though a gift
        // without conditions is valid.
        if (text.Length == 0) return conditions;
        foreach (var pair in text.Split('&'))
        {
            var parts = pair.Split(':');
            // The text level:5&day:3 gives level = 5 and day = 3. A key must have a colon after it
            // and may occur once in a cell, as a missing value or a second Add throws. A pair with
            // a blank key is logged and skipped, and the rest is still read.
            if (parts[0].Trim() is { Length: > 0 } key) conditions.Add(key, parts[1].Trim());
            else Log.Error("Key is empty!");
        }
        return conditions;
    }

    public void LoadDataOnlinegift(TextAsset data) => listDataOnlineGift = CSVReader.Rows(data, static row => new DataOnlineGift(row));

    public void LoadDataAchievement(TextAsset dataAssetAchievement)
    {
        listAchievement = CSVReader.Rows(dataAssetAchievement, static row => new AchievementCsv(row));
        // Marks the highest id of each type, whatever the order of rows: of ids 4, 9 and 7 it is
        // 9. This has to wait until the whole table is read. A group holds at least one entry, so
        // MaxBy finds one.
        foreach (var type in listAchievement.GroupBy(static achievement => achievement.type))
            type.MaxBy(static achievement => achievement.id)!.isLastOfType = true;
    }

    public void LoadDataVideoRewardMain(TextAsset csvDataVideoRewardMain) =>
        listDataVideoRewardMain = CSVReader.Rows(csvDataVideoRewardMain, static row => new CSVDataVideoRewardMain(row));
}
