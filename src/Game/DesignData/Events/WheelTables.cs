namespace Tavro.DesignData;

/// <summary>The event around the wheel of luck: coins every day, and gifts for many spins.</summary>
public sealed class EventWheelData
{
    public List<EventWheelFreeTurnData> listFreeTurnData = [];
    public List<EventWheelRollPrize> listRollPrizeData = [];

    public EventWheelData() { }

    public EventWheelData(TextAsset freeTurn, TextAsset rollPrize)
    {
        LoadDataFreeTurn(freeTurn);
        LoadDataPrize(rollPrize);
    }

    public void LoadDataFreeTurn(TextAsset text) => listFreeTurnData = CSVReader.Rows(text, static row => new EventWheelFreeTurnData(row));

    public void LoadDataPrize(TextAsset text) => listRollPrizeData =
    [
        .. from row in CSVReader.Read(text)
        where row.Int("roll") != 0
        select new EventWheelRollPrize { roll = row.Int("roll"), listItems = row.Entries("prize", static cell => new Item(EntryText.InAnyCase(cell))) },
    ];
}

/// <summary>The coins that a membership tier gets every day.</summary>
public sealed class EventWheelFreeTurnData
{
    public int id;
    public TypePremiumUser type;
    public int freeTurn;

    public EventWheelFreeTurnData() { }

    public EventWheelFreeTurnData(TableRow row) => row.Fill(this);
}

public sealed class EventWheelRollPrize
{
    public int roll;
    public List<Item> listItems = [];
}

/// <summary>The wheel that turns for lucky coins, and the one for coins of fate.</summary>
public enum TypeLuckyPrize { Peasant, Royal }

/// <summary>The two wheels that turn for coins.</summary>
public sealed class LuckyPrizeData
{
    public int refreshPrice;
    public int normalCoinPrice;
    public int freeRefreshMax;
    public int coinMultiCost;
    public int timeRefreshFree;
    public List<LuckyPrizeItem> listPeasantPrize = [];
    public List<LuckyPrizeItem> listRoyalPrize = [];

    /// <summary>Either text may be missing; its part stays as it is.</summary>
    public void LoadData(TextAsset? _textAsset, TextAsset? _textAssetStat)
    {
        if (_textAsset is not null) LoadPrizes(_textAsset);
        if (_textAssetStat is not null) LoadStats(_textAssetStat);
    }

    void LoadPrizes(TextAsset text)
    {
        listPeasantPrize = [];
        listRoyalPrize = [];
        foreach (var row in CSVReader.Read(text))
        {
            var wheel = row.Int("id");
            var prize = new LuckyPrizeItem(row.Float("rate"), row.Float("lucky"), row.Flag("isSpecial"), null);
            for (var i = 1; row.ContainsKey(Package(i)); i++)
                prize.listResouces.Add(row.Read(Package(i), static cell => new ItemValueGrowup(cell)));
            if (wheel == 0) listPeasantPrize.Add(prize);
            else if (wheel == 1) listRoyalPrize.Add(prize);
        }
    }

    static string Package(int number) => "group_" + number;

    void LoadStats(TextAsset text)
    {
        foreach (var row in CSVReader.Read(text)) row.Fill(this);
    }
}

/// <summary>One slot of a wheel: what it gives in each package, and how likely it is.</summary>
public sealed class LuckyPrizeItem
{
    public float rate;

    /// <summary>Added to the rate for every five points of luck.</summary>
    public float lucky;
    public bool isSpecial;
    public List<ItemValueGrowup> listResouces = [];

    public LuckyPrizeItem() { }

    public LuckyPrizeItem(float rate, float lucky, bool isSpecial, IReadOnlyList<string>? data)
    {
        this.rate = rate;
        this.lucky = lucky;
        this.isSpecial = isSpecial;
        SetListResources(data);
    }

    public void SetListResources(IReadOnlyList<string>? data)
    {
        if (data is not null) listResouces = [.. data.Select(static text => new ItemValueGrowup(text))];
    }
}

/// <summary>A price for each turn of the wheel of luck, which has one for all of them as yet.</summary>
public sealed record PeasantWheelCost(int time, int cost)
{
    public static List<PeasantWheelCost> GetDataCost(TextAsset dataAsset) =>
        CSVReader.Rows(dataAsset, static row => new PeasantWheelCost(row.Int("times"), row.Int("cost")));
}
