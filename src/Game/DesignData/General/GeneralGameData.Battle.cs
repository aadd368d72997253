/*
 * Turns tables on stage play into typed rows: difficulties, potions, power-ups, the price and
 * effect of reviving, video gifts, and the names and scores of enemies. A loader has CSVReader cut
 * one text into rows and stores the result in its own field, which holds an empty list or a
 * default object until then. The loaders use none of each other's results, so they can run in any
 * order.
 */
namespace Tavro.DesignData;

public abstract partial class GeneralGameData
{
    public CSVDataCreateplayer dataCreatePlayer = new();

    /// <summary>By drop: health, speed, attack, defence.</summary>
    public List<CSVDataPotionInGame> listDataPotionInGame = [];
    public List<DataGameDifficult> listDataGameDifficult = [];

    /// <summary>By map × 15 + stage, as are the two that follow.</summary>
    public List<CSVDataPowerUp> listDataPowerUp = [];
    public List<CSVDataRevivePrice> listDataRevivePrice = [];
    public List<CSVDataVideoRewardInGame> listDataVideoRewardInGame = [];
    public CSVDataReviveValue dataReviveValue = new();

    /// <summary>By enemy id.</summary>
    public List<string> listEnemiesName = [];
    public List<int> listEnemiesScore = [];

    public void LoadDataCreatePlayer(TextAsset csvDataCreatePlayer) => dataCreatePlayer = new CSVDataCreateplayer(CSVReader.FirstRow(csvDataCreatePlayer));

    public void LoadDataGameDifficult(TextAsset csvDataGameDifficult) =>
        listDataGameDifficult = CSVReader.Rows(csvDataGameDifficult, static row => new DataGameDifficult(row));

    /// <summary>Chances are added up, so that one draw finds the potion.</summary>
    public void LoadDataPotionInGame(TextAsset csvDataPotionInGame)
    {
        listDataPotionInGame = CSVReader.Rows(csvDataPotionInGame, static row => new CSVDataPotionInGame(row));
        // Runs forward so that entry i - 1 is already a sum: rates 0.1, 0.2 and 0.3 become 0.1,
        // 0.3 and 0.6. Loading again does not add twice, since it starts from newly read rows.
        for (var i = 1; i < listDataPotionInGame.Count; i++) listDataPotionInGame[i].rateDrop += listDataPotionInGame[i - 1].rateDrop;
    }

    /// <summary>
    /// The place of a row is its key and levelMap is not checked against it: map 2, stage 3 is
    /// looked up at 33, so a row left out would shift the stages after it.
    /// </summary>
    public void LoadDataPowerUp(TextAsset csvDataPowerUp) => listDataPowerUp = CSVReader.Rows(csvDataPowerUp, static row => new CSVDataPowerUp(row));

    public void LoadDataRevivePrice(TextAsset csvDataRevivePrice) =>
        listDataRevivePrice = CSVReader.Rows(csvDataRevivePrice, static row => new CSVDataRevivePrice(row));

    public void LoadDataReviveValue(TextAsset csvDataReviveValue) => dataReviveValue = new CSVDataReviveValue(CSVReader.FirstRow(csvDataReviveValue));

    /// <summary>
    /// The three chances are added up within one row by its constructor, not down the table as with
    /// potions.
    /// </summary>
    public void LoadDataVideoRewardInGame(TextAsset csvDataVideoRewardInGame) =>
        listDataVideoRewardInGame = CSVReader.Rows(csvDataVideoRewardInGame, static row => new CSVDataVideoRewardInGame(row));

    public void LoadDataScoreEnemies(TextAsset enemiesInfoData)
    {
        var columns = CSVReader.ReadPro(enemiesInfoData);
        var scores = new List<int>();
        // Scores are parsed before the lists are cleared, so an exception here leaves the old
        // names and scores in place.
        for (var row = 0; row < columns.Column("score").Count; row++) scores.Add(columns.Int("score", row));
        listEnemiesName.Clear();
        listEnemiesScore.Clear();
        var names = columns.Column("monster_name");
        for (var id = 0; id < names.Count; id++)
        {
            listEnemiesName.Add(names[id]);
            // The names set the length: with 3 names and 5 scores the last two scores are dropped.
            // An id past the last score is put to Int again.
            listEnemiesScore.Add(id < scores.Count ? scores[id] : columns.Int("score", id));
        }
    }
}
