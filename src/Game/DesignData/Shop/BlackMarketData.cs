namespace Tavro.DesignData;

/// <summary>An offer that may turn up at the night market.</summary>
public sealed class BlackMarketData
{
    public int id;
    public Item reward = new();

    /// <summary>Empty when it is sold for money.</summary>
    [Column(MayBeEmpty = true)] public Item price = new();
    [Column(MayBeUnfit = true)] public float money_price;

    /// <summary>How likely the first copy in a stock is, the second, and so on; no further copy comes.</summary>
    public List<float> rate = [];
    public string idStoreAndroid = "";
    public string idStoreIOS = "";

    public BlackMarketData() { }

    public BlackMarketData(TableRow row)
    {
        row.Fill(this);
        rate = row.Read("rate", static text => text.Split(':').Select(Cells.Float).ToList());
    }

    public string StoreID => idStoreAndroid;
    public bool IsForMoney => !string.IsNullOrEmpty(StoreID);
}

/// <summary>What each further restock of a day costs the members of a tier.</summary>
public sealed class DataResetMarket
{
    public int levelMember;
    public List<Item> resetPrices = [];

    public DataResetMarket() { }

    public DataResetMarket(TableRow row)
    {
        row.Fill(this);
        resetPrices = AccessoriesHelper.GetListItemFromDictionary(row, "resetPrices");
    }
}
