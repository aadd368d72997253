/*
 * Fills the tables of timed events: sales, ladders, logins, exchanges, hero challenges, the wheels
 * and the pumpkin stall. Some events come as one text whose rows are the entries, others as a list
 * of texts where each text becomes one entry. Most loaders build a new value and then replace the
 * field, but the lucky prizes are loaded into the object that is already there.
 */
namespace Tavro.DesignData;

public abstract partial class GeneralGameData
{
    /// <summary>One for each variant, as are the exchanges.</summary>
    public List<EventSaleData> allDataEventSale = [];
    public List<EventLadderData> allDataEventLadder = [];
    public List<EventViralData> allDataEventViral = [];
    public List<EventStageData> allDataEventStage = [];
    public List<EventLoginData> allDataEventLogin = [];
    public List<EventExchangeGroupData> allDataEventExchange = [];

    /// <summary>By hero id.</summary>
    public List<EventLevelChallengesData> allDataEventLevelChallenges = [];
    public EventWheelData eventWheelData = new();
    public LuckyPrizeData luckyPrizeData = new();
    public List<PumkinShopData> listPumkinShopData = [];

    /// <summary>
    /// The order of the texts becomes the index of the variant. The list is built in full before it
    /// is assigned, so an exception in one text keeps the old list.
    /// </summary>
    public void LoadEventSaleData(IReadOnlyList<TextAsset> dataEventSaleDatas) =>
        allDataEventSale = [.. dataEventSaleDatas.Select(static text => new EventSaleData(CSVReader.Read(text)))];

    public void LoadDataEventLadder(TextAsset dataAsset) => allDataEventLadder = CSVReader.Rows(dataAsset, static row => new EventLadderData(row));

    public void LoadDataEventViral(TextAsset dataAsset) => allDataEventViral = CSVReader.Rows(dataAsset, static row => new EventViralData(row));

    public void LoadDataEventStage(TextAsset dataAsset) => allDataEventStage = CSVReader.Rows(dataAsset, static row => new EventStageData(row));

    public void LoadDataEventLogin(TextAsset dataAsset) => allDataEventLogin = CSVReader.Rows(dataAsset, static row => new EventLoginData(row));

    /// <summary>
    /// Two levels: a text makes a group and its rows make the exchanges in it. Texts of 3 and 5
    /// rows give two groups, not eight entries.
    /// </summary>
    public void LoadDataEventExchange(IReadOnlyList<TextAsset> dataAssetExchanges) => allDataEventExchange =
        [.. dataAssetExchanges.Select(static text =>
            new EventExchangeGroupData { allDataExchange = CSVReader.Rows(text, static row => new EventExchangeData(row)) })];

    /// <summary>
    /// No hero id is read here; the place of a text among those passed in serves as the id, so the
    /// caller must hand them over in that order.
    /// </summary>
    public void LoadDataEventLevelChallenges(IReadOnlyList<TextAsset> dataAssetLevelChallenges) =>
        allDataEventLevelChallenges = [.. dataAssetLevelChallenges.Select(static text => new EventLevelChallengesData(CSVReader.Read(text)))];

    public void LoadDataEventWheel(TextAsset freeTurn, TextAsset rollPrize) => eventWheelData = new EventWheelData(freeTurn, rollPrize);

    /// <summary>
    /// Changes the existing object, so whoever holds it sees the new prizes. A null text keeps its
    /// part, which lets prizes and prices be loaded apart.
    /// </summary>
    public void LoadDataLuckyPrize(TextAsset? dataAsset, TextAsset? dataAssetStat) => luckyPrizeData.LoadData(dataAsset, dataAssetStat);

    public void LoadHaloweenPumkinShop(TextAsset dataHaloweenPumkinShop) =>
        listPumkinShopData = CSVReader.Rows(dataHaloweenPumkinShop, static row => new PumkinShopData(row));
}
