namespace Tavro.DesignData;

/// <summary>A pack of one currency.</summary>
public sealed class ShopItemValue
{
    public TypeItemSell typeBuy;

    /// <summary>For whoever reads the table; players see the text of the tab and id.</summary>
    public string name = "";
    public int id;
    public int value;
    public int bonus;
    public int percent;

    /// <summary>In dollars, or in soul when <see cref="isSoul"/> is set.</summary>
    public float price;
    public bool isSoul;
    public string androidIdStore = "";
    public string iosIdStore = "";

    public ShopItemValue() { }

    public ShopItemValue(TableRow row)
    {
        typeBuy = row.AnyMember<TypeItemSell>("typeResource");
        name = row.Text("name");
        id = row.Int("id");
        value = row.Int("originalValue");
        bonus = row.Int("bonusValue");
        percent = row.Int("percentBonus");
        price = row.Float("price");
        isSoul = row.Flag("isSoul");
        androidIdStore = row.Text("androidIdStore");
        iosIdStore = row.Text("iosIdStore");
    }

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
    public Item price = new();
    public float money_price;
    public string idStoreAndroid = "";
    public string idStoreIOS = "";

    public ItemShopAccessoriesData() { }

    public ItemShopAccessoriesData(TableRow row)
    {
        id = row.Int("id");
        idItem = row.Int("idItem");
        count = row.Int("count");
        type = row.Member<TypeResources>("type");
        if (!string.IsNullOrWhiteSpace(row.Text("price"))) price = row.Item("price");
        money_price = row.Float("moneyPrice");
        idStoreAndroid = row.Text("idStoreAndroid");
        idStoreIOS = row.Text("idStoreIOS");
    }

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

    public ExchangeRate(TableRow row)
    {
        countryCode = row.Text("countryCode");
        country = row.Text("country");
        currency = row.Text("currency");
        exchangeRate = row.Float("exchangeRate");
    }
}
