/*
 * Loads the rules of the two endless modes, survival and the trick mode: what a run costs, what it
 * pays, which enemies come and how the difficulty rises with time. Settings that exist once are
 * kept as a single object, while tables become lists in the order of their rows. Both tables of
 * video gifts go through AddedUp, which turns single chances into running sums. No loader reads
 * what another has stored, so their order is free.
 */
namespace Tavro.DesignData;

public abstract partial class GeneralGameData
{
    public CSVDataSurvivalMechanic dataSurvivalMechanic = new();
    public List<CSVDataSurvivalVideoReward> listDataSurvivalVideoReward = [];
    public List<DifficultSurvivalLevel> listDataDifficultSurvivalLevel = [];
    public TrickModePlayCondition trickModePlayCondition = new();
    public List<CSVDataTrickModeVideoReward> listDataTrickModeVideoReward = [];
    public List<SurvivalEnemy> listSurvivalEnemies = [];
    public SurvivalPlayCondition survivalPlayCondition = new();
    public ServivalPrize survivalPrize = new();
    public List<UpgradeMonsterByTime> upgradeMonsterByTimeSurvival = [];

    /// <summary>
    /// Takes the first row, unlike the loaders of play conditions and prizes below, where the last
    /// row counts.
    /// </summary>
    public void LoadDataSurvivalMechanic(TextAsset csvDataSurvivalMechanic) =>
        dataSurvivalMechanic = new CSVDataSurvivalMechanic(CSVReader.FirstRow(csvDataSurvivalMechanic));

    public void LoadDataSurvivalPlayCondition(TextAsset dataAssetSurvivalCondition)
    {
        // Each row replaces the whole object, so the last one wins, and a table without rows
        // leaves the earlier conditions in force.
        foreach (var row in CSVReader.Read(dataAssetSurvivalCondition))
            survivalPlayCondition = new SurvivalPlayCondition(row.Short("staminaCost"), row.Short("freeTicket"), row.Short("soulRatioTicket"));
    }

    public void LoadDataTrickModePlayCondition(TextAsset dataAssetTrickModeCondition)
    {
        // The last row wins here too. Column names differ from the fields they fill: freeTurn goes
        // to freeTicket, priceSoulPerRound to soulRatioTicket and reQuireLevel to levelCondition.
        foreach (var row in CSVReader.Read(dataAssetTrickModeCondition))
            trickModePlayCondition = new TrickModePlayCondition(
                row.Short("stamina"), row.Short("freeTurn"), row.Short("priceSoulPerRound"), row.Float("rateDropSoul"), row.Short("reQuireLevel"));
    }

    public void LoadDataSurvivalPrize(TextAsset dataAssetSurvivalPrize)
    {
        foreach (var row in CSVReader.Read(dataAssetSurvivalPrize))
        {
            // Pair captures the current row, so the three cells come from the same line; each
            // holds two numbers, which the constructor takes apart as X and Y.
            var (least, step, most) = (Pair("minPrize"), Pair("stepPrize"), Pair("maxPrize"));
            survivalPrize = new ServivalPrize(
                row.Int("minTime"), least.X, least.Y, row.Int("stepTime"), step.X, step.Y, row.Int("maxTime"), most.X, most.Y);

            Vector2 Pair(string column) => row.Read(column, UtilityGame.ReadValRandom);
        }
    }

    /// <summary>
    /// Entries are structs, so one taken from the list is a copy, and changing it does not change
    /// the table.
    /// </summary>
    public void LoadDataDifficultSurvivalLevel(TextAsset csvDataDifficultSurvivalLevel) =>
        listDataDifficultSurvivalLevel = CSVReader.Rows(csvDataDifficultSurvivalLevel, static row =>
            new DifficultSurvivalLevel { typeMap = row.Member<TypeLevelMap>("difficult"), time = row.Int("timeChange") });

    public void LoadDataSurvivalVideoReward(TextAsset csvDataSurvivalVideoReward) =>
        listDataSurvivalVideoReward = AddedUp(csvDataSurvivalVideoReward, static row => new CSVDataSurvivalVideoReward(row));

    public void LoadDataTrickModeVideoReward(TextAsset csvDataTrickModeVideoReward) =>
        listDataTrickModeVideoReward = AddedUp(csvDataTrickModeVideoReward, static row => new CSVDataTrickModeVideoReward(row));

    /// <summary>
    /// Works for both kinds of gift because rate sits in their common base class. Chances of 20, 30
    /// and 50 become 20, 50 and 100, so the order of rows decides which part of a draw belongs to
    /// which gift.
    /// </summary>
    static List<T> AddedUp<T>(TextAsset text, Func<TableRow, T> read) where T : CSVDataTrickModeVideoReward
    {
        var table = CSVReader.Rows(text, read);
        for (var i = 1; i < table.Count; i++) table[i].rate += table[i - 1].rate;
        return table;
    }

    public void LoadDataSurvivalEnemySpawn(TextAsset? dataAssetSurvival)
    {
        // Without a text the enemies loaded earlier stay.
        if (dataAssetSurvival is null) return;
        // Arguments go by position and are nearly all whole numbers, so two swapped columns would
        // compile and go unnoticed. After the first four they come in pairs, a time and then the
        // increase that belongs to it.
        listSurvivalEnemies = CSVReader.Rows(dataAssetSurvival, static row => new SurvivalEnemy(
            row.Short("id"), row.Int("firstSpawn"), row.Int("spawnFrequency"), row.Short("numberMonster"),
            row.Int("timeIncreaseLevel"), row.Short("levelIncrease"), row.Int("timeIncreaseAtk"), row.Int("atkIncrease"),
            row.Int("timeIncreaseDef"), row.Int("defIncrease"), row.Int("timeIncreaseHp"), row.Int("hpIncrease"),
            row.Int("timeIncreaseGold"), row.Short("goldIncrease"), row.Int("timeIncreaseExp"), row.Short("expIncrease")));
    }

    public void LoadDataUpgradeMonsterSurvivalByTime(TextAsset upgradeMonsterSurvival) =>
        upgradeMonsterByTimeSurvival = CSVReader.Rows(upgradeMonsterSurvival, static row => new UpgradeMonsterByTime(row));
}
