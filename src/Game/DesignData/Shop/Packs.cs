namespace Tavro.DesignData;

/// <summary>A bundle that can be bought again and again. Its id is its place in the table.</summary>
public sealed class PackageData : ItemGroup
{
    public int id;
    public string name = "";
    public float price;
    public bool isSoul;
    public string keyAndroid = "";
    public string keyIos = "";

    public PackageData() { }

    public PackageData(TableRow row)
    {
        id = row.Int("id");
        name = row.Text("name");
        price = row.FloatOrZero("price");
        isSoul = row.Flag("isSoul");
        keyAndroid = row.Text("idStoreAndroid");
        keyIos = row.Text("idStoreIos");
        allItem = AccessoriesHelper.GetListItemFromDictionary("packageData", row, "reward_");
    }

    public string idStore => StoreProduct.IdOf(keyAndroid, keyIos);
    public string TextKey => name.ToLowerInvariant().Replace(' ', '_');
    public string Name => Localize.GetLocalizedString(TextKey);
}

/// <summary>A bundle on offer for some hours.</summary>
public abstract class TimedPack
{
    public ItemGroup rewardData = new();
    public float originPrice = 1;
    public float price = 1;
    public int savePercent;
    public int lifeHours = 8;
    public string androidID = "";
    public string iosID = "";

    protected TimedPack() { }

    protected TimedPack(TableRow row, string label)
    {
        rewardData.allItem = AccessoriesHelper.GetListItemFromDictionary(label, row, "reward_");
        originPrice = row.Float("origin_price");
        price = row.Float("price");
        savePercent = row.Int("save_percent");
        androidID = row.Text("androidIdStore");
        iosID = row.Text("iosIdStore");
        lifeHours = row.Int("lifeHours");
    }

    public string StoreID => androidID;
    public int SavePercent => savePercent;
    public string PriceString => IAPManager.Instance.PriceText(StoreID, price);

    /// <summary>The price before the sale, in the same money as the price.</summary>
    public string OriginPriceString => IAPManager.Instance.localPrices.TryGetValue(StoreID, out var local) && savePercent != 0
        ? IAPManager.Instance.IsoCurrencyCode + local * 100 / savePercent
        : IAPManager.Dollars(originPrice);
}

/// <summary>The one-time offer to whoever has found the way.</summary>
public sealed class StarterPackageData : TimedPack
{
    /// <summary>The stage that brings it up, map × 15 + stage.</summary>
    public int stageShow;

    public StarterPackageData() { }

    public StarterPackageData(TableRow row) : base(row, "Starter Pack Data") => stageShow = row.IntOrZero("stageShow");
}

/// <summary>A bundle around a hero whom the player has not met yet.</summary>
public sealed class AdvancePackData : TimedPack
{
    public int id;
    public Item? hero;

    /// <summary>The stages, map × 15 + stage, that bring the packs up again and again. All packs have the same.</summary>
    public List<int> stageConditions = [];

    public AdvancePackData() { }

    public AdvancePackData(TableRow row) : base(row, "Advance Pack Data")
    {
        id = row.Int("id");
        hero = rewardData.allItem.FindLast(item => item.type == TypeResources.Hero);
        stageConditions = row.Ints("stageShow");
    }
}

/// <summary>The offer to whoever has never paid.</summary>
public sealed class FirstPurchaseData
{
    public ItemGroup rewards = new();
    public int stageShow;
    public float price = 0.99f;
    public string androidID = "";
    public string iosID = "";

    public FirstPurchaseData() { }

    public FirstPurchaseData(TableRow row)
    {
        stageShow = row.Int("stage_show");
        price = row.Float("price");
        androidID = row.Text("androidID");
        iosID = row.Text("iosID");
        rewards.allItem = AccessoriesHelper.GetListItemFromDictionary("First Purchase Data", row, "reward_");
    }

    public string StoreID => androidID;
}

/// <summary>One offer of a pack that comes and goes; the packs follow one another by these links.</summary>
public sealed class LimitedOfferData
{
    public int id;
    public int idPack;
    public Item reward = new();
    public float originalPrice;
    public float price;

    /// <summary>In seconds, as are the waits.</summary>
    public int duration;
    public string keyAndroid = "";
    public string keyIos = "";
    public int timeNextBuy;
    public int timeNextNotBuy;
    public int idPackNextNotBuy;
    public int idPackNextBuy;

    public LimitedOfferData() { }

    public LimitedOfferData(TableRow row)
    {
        id = row.Int("id");
        idPack = row.Int("idPack");
        reward = row.Item("item");
        originalPrice = row.Float("originalPrice");
        price = row.Float("price");
        duration = row.Int("duration");
        keyAndroid = row.Text("idStoreAndroid");
        keyIos = row.Text("idStoreIos");
        timeNextBuy = row.Int("timeNextBuy");
        timeNextNotBuy = row.Int("timeNextNotBuy");
        idPackNextNotBuy = row.Int("idPackNextNotBuy");
        idPackNextBuy = row.Int("idPackNextBuy");
    }

    public string idStore => StoreProduct.IdOf(keyAndroid, keyIos);
    public int PercentOff => (int)MathF.Round((1 - price / originalPrice) * 100);
    public string PriceString => IAPManager.Instance.PriceText(idStore, ObjectDataHelper.GetLocalPrice(price, ""));

    /// <summary>The price before the sale, in the same money as the price.</summary>
    public string OriginPriceString => IAPManager.Instance.localPrices.TryGetValue(idStore, out var local)
        ? IAPManager.Instance.IsoCurrencyCode + Math.Round(local * (decimal)originalPrice / (decimal)price, local.Scale)
        : ObjectDataHelper.GetLocalPrice(originalPrice, "");
}
