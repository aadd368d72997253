/*
 * Reads the arena's tables into public fields and lists that other code looks up. LoadAllPVPData
 * runs five loaders, each of which replaces only its own fields, so any of them can also be called
 * alone and repeated. Rank prizes are found by range, search costs and streak prizes by position
 * in a series computed at load. Bot equipment is kept per hero and level range, with weights
 * already turned into thresholds by GetListVector2FromString.
 */
namespace Tavro.DesignData;

/// <summary>The arena's numbers: how fights are hurried to an end, ratings, bets, prizes, and what its bots wear.</summary>
public sealed class ManagerPVPData
{
    /// <summary>
    /// Length of both soul lists, so their valid indexes are 0 to 99.
    /// </summary>
    const int Series = 100;
    const int HighestTier = 9;

    public int timeSpawnBonusItem = 10;

    /// <summary>First for the fighter of higher rating, then for the other.</summary>
    public List<RulesPVPData> listRulesPvpData = [];
    /// <summary>
    /// PrizesOf takes the first row whose range holds the rank, so row order decides where ranges
    /// overlap, and gives null where none fits. It hands out the row's own list: changing that
    /// changes the table.
    /// </summary>
    public List<PrizeRankWeekData> listPrizeRankWeekData = [];
    public int eloWin;
    public int eloLose;
    public int eloQuit;
    public int eloFindNext;

    /// <summary>What the next search for another opponent costs, by how many there were today.</summary>
    public List<int> listSoulNextFind = [];
    public List<int> listSoulStreak = [];
    public int goldMax;
    public int soulMax;
    public int goldDefault;
    public int soulDefault;
    public int stepGold;
    public int stepSoul;
    public int stepElo;

    /// <summary>By hero id.</summary>
    public List<ListDataRandomAccessories> listDataRandomAccessories = [];

    public void LoadAllPVPData(
        TextAsset rulesPvpDataAsset, TextAsset eloDataAsset, TextAsset betPrizeDataAsset, TextAsset prizeRewardedAsset,
        IReadOnlyList<TextAsset> listRandomAccessoriesTextAssets)
    {
        LoadRulesPvpData(rulesPvpDataAsset);
        LoadEloPvpData(eloDataAsset);
        LoadBetPrize(betPrizeDataAsset);
        LoadPrizeRewardedAsset(prizeRewardedAsset);
        LoadRandomAccessories(listRandomAccessoriesTextAssets);
    }

    public void LoadRulesPvpData(TextAsset asset)
    {
        // Table order is kept, so the first row must be that of the higher-rated fighter.
        listRulesPvpData = CSVReader.Rows(asset, static row =>
            new RulesPVPData(row.Float("valueLostHpFirst"), row.Int("timeStepLostHp"), row.Float("valueLostHpStep")));
    }

    public void LoadEloPvpData(TextAsset asset)
    {
        var row = CSVReader.FirstRow(asset);
        eloWin = row.Int("eloWin");
        eloLose = row.Int("eloLose");
        eloQuit = row.Int("eloQuit");
        eloFindNext = row.Int("eloFindNext");
        var (thirdSearch, streakStep, secondStreak) = (row.Int("findNext3rd"), row.Int("stepFindNext"), row.Int("winStreakSecondPrize"));
        // Both lists are emptied first because the loop reads entry i - 1 by index; leftovers from
        // an earlier load would shift the series.
        listSoulNextFind.Clear();
        listSoulStreak.Clear();
        for (var i = 0; i < Series; i++)
        {
            // The first two entries are free, the third comes from the table, and each later one
            // adds its own index: with 10 for the third, the list runs 0, 0, 10, 13, 17.
            listSoulNextFind.Add(i switch { < 2 => 0, 2 => thirdSearch, _ => listSoulNextFind[i - 1] + i });
            // Grows by the index plus a fixed step: with a second prize of 5 and a step of 2, the
            // list runs 0, 5, 9, 14, 20.
            listSoulStreak.Add(i switch { 0 => 0, 1 => secondStreak, _ => listSoulStreak[i - 1] + i + streakStep });
        }
    }

    public void LoadBetPrize(TextAsset asset)
    {
        var row = CSVReader.FirstRow(asset);
        goldMax = row.Int("goldMax");
        soulMax = row.Int("soulMax");
        goldDefault = row.Int("goldDefault");
        soulDefault = row.Int("soulDefault");
        stepGold = row.Int("stepGold");
        stepSoul = row.Int("stepSoul");
        stepElo = row.Int("stepElo");
    }

    /// <param name="rank">From 1.</param>
    public List<Item>? PrizesOf(int rank) => listPrizeRankWeekData.Find(row => row.minRank <= rank && rank <= row.maxRank)?.listPrizeResources;

    public void LoadPrizeRewardedAsset(TextAsset asset) =>
        listPrizeRankWeekData = CSVReader.Rows(asset, static row => new PrizeRankWeekData(row));

    public void LoadRandomAccessories(IReadOnlyList<TextAsset> assets)
    {
        // A hero's id is the position of its asset, so the assets must come in hero order and an
        // empty one still takes its place.
        listDataRandomAccessories.Clear();
        foreach (var asset in assets)
        {
            var hero = new ListDataRandomAccessories();
            listDataRandomAccessories.Add(hero);
            foreach (var row in CSVReader.Read(asset))
                hero.listDataRandomAccessories.Add(new DataRandomAccessory
                {
                    level = UtilityGame.ReadVector2Int(row.Text("level"), '~'),
                    listAccessories = GetListVector2FromString(row, "idAccessories", false),
                    listTierSlot1 = GetListVector2FromString(row, "tierSlot1", true),
                    listTierSlot2 = GetListVector2FromString(row, "tierSlot2", true),
                });
        }
    }

    /// <summary>Turns values with weights into values with thresholds: a draw takes the first threshold above it.</summary>
    public List<Vector2> GetListVector2FromString(TableRow row, string column, bool check)
    {
        var pairs = row.Entries(column, static part => UtilityGame.ReadValVector2(part, ':'));
        // An entry outside 0 to 9 is only logged; it stays in the result and keeps its share of
        // the draw.
        if (check)
            foreach (var pair in pairs)
                if (pair.X is < 0 or > HighestTier)
                    Log.Error("Item level wrong: " + row.Text(column));
        // Weights need not add up to 100, since each is divided by this total, which must be above
        // zero for the thresholds to mean anything.
        var total = pairs.Sum(static pair => pair.Y);
        var sum = 0f;
        // The running sum relies on the pairs being visited once and in order: 1:30 and 2:70
        // become (1, 0.3) and (2, 1), so a draw of 0.5 lands on 2.
        return [.. pairs.Select(pair => new Vector2(pair.X, (sum += pair.Y) / total))];
    }
}

/// <summary>How a fighter loses health when a fight drags on.</summary>
public sealed class RulesPVPData
{
    public float valueLostHpFirst;
    public int timeStepLostHp;
    public float valueLostHpStep;

    public RulesPVPData() { }

    public RulesPVPData(float valueLostHpFirst, int timeStepLostHp, float valueLostHpStep)
    {
        this.valueLostHpFirst = valueLostHpFirst;
        this.timeStepLostHp = timeStepLostHp;
        this.valueLostHpStep = valueLostHpStep;
    }
}

/// <summary>What the bots of one hero may wear, by level.</summary>
public sealed class ListDataRandomAccessories
{
    public List<DataRandomAccessory> listDataRandomAccessories = [];
}

/// <summary>
/// In each list X is the value and Y its threshold, rising to about 1 at the last entry; reordering
/// or removing entries changes the odds.
/// </summary>
public sealed class DataRandomAccessory
{
    /// <summary>From the first up to, not including, the second.</summary>
    public Vector2Int level = new();
    /// <summary>
    /// Ids are read without the tier range check that both slot lists get.
    /// </summary>
    public List<Vector2> listAccessories = [];
    public List<Vector2> listTierSlot1 = [];
    public List<Vector2> listTierSlot2 = [];
}
