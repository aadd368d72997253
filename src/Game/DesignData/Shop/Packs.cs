namespace Tavro.DesignData;

/// <summary>A bundle that can be bought again and again. Its id is its place in the table.</summary>
public sealed class PackageData : ItemGroup
{
    public int id;
    public string name = "";
    [Column(MayBeMissing = true)] public float price;
    public bool isSoul;
    [Column("idStoreAndroid")] public string keyAndroid = "";
    [Column("idStoreIos")] public string keyIos = "";

    public PackageData() { }

    public PackageData(TableRow row)
    {
        row.Fill(this);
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
    [Column("origin_price")] public float originPrice = 1;
    public float price = 1;
    [Column("save_percent")] public int savePercent;
    public int lifeHours = 8;
    [Column("androidIdStore")] public string androidID = "";
    [Column("iosIdStore")] public string iosID = "";

    protected TimedPack() { }

    protected TimedPack(TableRow row, string label)
    {
        row.Fill(this);
        rewardData.allItem = AccessoriesHelper.GetListItemFromDictionary(label, row, "reward_");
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
    [Column(MayBeUnfit = true)] public int stageShow;

    public StarterPackageData() { }

    public StarterPackageData(TableRow row) : base(row, "Starter Pack Data") { }
}

/// <summary>A bundle around a hero whom the player has not met yet.</summary>
public sealed class AdvancePackData : TimedPack
{
    public int id;
    [NoColumn] public Item? hero;

    /// <summary>The stages, map × 15 + stage, that bring the packs up again and again. All packs have the same.</summary>
    [Column("stageShow")] public List<int> stageConditions = [];

    public AdvancePackData() { }

    public AdvancePackData(TableRow row) : base(row, "Advance Pack Data") =>
        hero = rewardData.allItem.FindLast(item => item.type == TypeResources.Hero);
}

/// <summary>The offer to whoever has never paid.</summary>
public sealed class FirstPurchaseData
{
    public ItemGroup rewards = new();
    [Column("stage_show")] public int stageShow;
    public float price = 0.99f;
    public string androidID = "";
    public string iosID = "";

    public FirstPurchaseData() { }

    public FirstPurchaseData(TableRow row)
    {
        row.Fill(this);
        rewards.allItem = AccessoriesHelper.GetListItemFromDictionary("First Purchase Data", row, "reward_");
    }

    public string StoreID => androidID;
}

/// <summary>One offer of a pack that comes and goes; the packs follow one another by these links.</summary>
public sealed class LimitedOfferData
{
    public int id;
    public int idPack;
    [Column("item")] public Item reward = new();
    public float originalPrice;
    public float price;

    /// <summary>In seconds, as are the waits.</summary>
    public int duration;
    [Column("idStoreAndroid")] public string keyAndroid = "";
    [Column("idStoreIos")] public string keyIos = "";
    public int timeNextBuy;
    public int timeNextNotBuy;
    public int idPackNextNotBuy;
    public int idPackNextBuy;

    public LimitedOfferData() { }

    public LimitedOfferData(TableRow row) => row.Fill(this);

    public string idStore => StoreProduct.IdOf(keyAndroid, keyIos);
    public int PercentOff => (int)MathF.Round((1 - price / originalPrice) * 100);
    public string PriceString => IAPManager.Instance.PriceText(idStore, ObjectDataHelper.GetLocalPrice(price, ""));

    /// <summary>The price before the sale, in the same money as the price.</summary>
    public string OriginPriceString => IAPManager.Instance.localPrices.TryGetValue(idStore, out var local)
        ? IAPManager.Instance.IsoCurrencyCode + Math.Round(local * (decimal)originalPrice / (decimal)price, local.Scale)
        : ObjectDataHelper.GetLocalPrice(originalPrice, "");
}
