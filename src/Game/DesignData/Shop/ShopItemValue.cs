namespace Tavro.DesignData;

/// <summary>A pack of one currency.</summary>
public sealed class ShopItemValue
{
    [Column("typeResource")] public TypeItemSell typeBuy;

    /// <summary>For whoever reads the table; players see the text of the tab and id.</summary>
    public string name = "";
    public int id;
    [Column("originalValue")] public int value;
    [Column("bonusValue")] public int bonus;
    [Column("percentBonus")] public int percent;

    /// <summary>In dollars, or in soul when <see cref="isSoul"/> is set.</summary>
    public float price;
    public bool isSoul;
    public string androidIdStore = "";
    public string iosIdStore = "";

    public ShopItemValue() { }

    public ShopItemValue(TableRow row) => row.Fill(this);

    public string idStore => StoreProduct.IdOf(androidIdStore, iosIdStore);
    public string keyIap => idStore;
}

/// <summary>Some of one thing, for money or for a currency.</summary>
public sealed class ItemShopAccessoriesData
{
    public int id;
    public TypeResources type;
    public int idItem;
    public int count;

    /// <summary>Empty when it is sold for money.</summary>
    [Column(MayBeEmpty = true)] public Item price = new();
    [Column("moneyPrice")] public float money_price;
    public string idStoreAndroid = "";
    public string idStoreIOS = "";

    public ItemShopAccessoriesData() { }

    public ItemShopAccessoriesData(TableRow row) => row.Fill(this);

    public string StoreID => idStoreAndroid;
}

/// <summary>How much of a country's money one dollar is.</summary>
public sealed class ExchangeRate
{
    public string countryCode = "";
    public string country = "";
    public string currency = "";
    public float exchangeRate;

    public ExchangeRate() { }

    public ExchangeRate(TableRow row) => row.Fill(this);
}
