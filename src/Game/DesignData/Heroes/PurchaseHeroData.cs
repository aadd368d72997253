namespace Tavro.DesignData;

/// <summary>What a hero costs, and the stage that has to be cleared first.</summary>
public sealed partial class PurchaseHeroData
{
    [Column("id")] public int heroId;

    /// <summary>In dollars; 0 when the hero is not sold for money.</summary>
    [Column("priceUsd")] public float dola;

    /// <summary>Skip tickets for a trial battle.</summary>
    [Column("priceTry")] public int tryPrice;

    /// <summary>In soul; below 1 when the hero is not sold for soul.</summary>
    [Column("priceSoul")] public int gem;
    public float beforeSalePrice;
    [Column("androidIdStore")] public string keyAndroid = "";
    [Column("iosIdStore")] public string keyIos = "";
    [Column("androidIDStoreforbsp")] public string keyAndroidSalePrice = "";
    [Column("iosIDStoreforbsp")] public string keyIosSalePrice = "";
    [NoColumn] public int idMapUnlock;
    [NoColumn] public int idStageUnlock;

    public PurchaseHeroData() { }

    public PurchaseHeroData(TableRow row)
    {
        row.Fill(this);
        var stage = row.Ints("unlockStage");
        if (stage.Count < 2) throw row.Wrong("unlockStage", "it needs a map and a stage, like 1~4");
        (idMapUnlock, idStageUnlock) = (stage[0], stage[1]);
    }

    public int HeroId => heroId;
    public int TryPrice => tryPrice;
    public int Gem => gem;
    public int IdMapUnlock => idMapUnlock;
    public int IdStageUnlock => idStageUnlock;
    public float PriceCsv => dola;
    public string keyIap => StoreProduct.IdOf(keyAndroid, keyIos);
    public string keyIapSalePrice => StoreProduct.IdOf(keyAndroidSalePrice, keyIosSalePrice);

    /// <summary>No stage has to be cleared for this hero.</summary>
    public bool isUnlock => idMapUnlock == 0 && idStageUnlock == 0;

    public string TextUnlock =>
        UtilityGame.Format(Localize.GetLocalizedString("pass_stage_unlock_feature"), idMapUnlock + 1, idStageUnlock + 1);

    public string PriceGem => gem < 1 ? "" : UtilityGame.SoulSymbol + UtilityGame.ConvertKMT(gem);

    public string PriceDola => IAPManager.Instance.PriceText(keyIap, dola);
    public string PriceBeforeSalePrice => IAPManager.Instance.PriceText(keyIapSalePrice, beforeSalePrice);
}
