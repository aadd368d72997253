namespace Tavro.Services;

/// <summary>
/// What is being bought, and for whom. It is kept in the <see cref="PurchaseJournal"/> from the click on, since the store
/// only ever says a product's id, and may do so after a restart.
/// </summary>
public sealed class IAPDataInGame
{
    public string productId = "";
    public ItemTypeBuy kind;
    public int rowId;

    /// <summary>Its place on the night market's shelf; -1 for none.</summary>
    public int place = -1;

    /// <summary>The class and slot of the hero who was selected; -1 for nobody.</summary>
    public int heroId = -1, slotId = -1;

    public static IAPDataInGame For(StoreEntry entry, int place = -1)
    {
        var order = new IAPDataInGame { productId = entry.ProductId, kind = entry.Kind, rowId = entry.RowId, place = place };
        if (GameManager.Instance is { currentDataPlayer: not null } manager) (order.heroId, order.slotId) = (manager.selectedHeroId, manager.selectedSlotId);
        return order;
    }

    /// <summary>For a purchase that this game has not asked for, or has forgotten; null where no table has the id.</summary>
    public static IAPDataInGame? GetDataById(string productId) =>
        StoreEntry.Find(productId) is { } entry ? new IAPDataInGame { productId = productId, kind = entry.Kind, rowId = entry.RowId } : null;

    /// <summary>Its row; the tables may have changed since the click.</summary>
    public StoreEntry? Entry =>
        StoreEntry.All.FirstOrDefault(entry => entry.ProductId == productId && entry.Kind == kind && entry.RowId == rowId) ?? StoreEntry.Find(productId);

    /// <summary>The hero whom it was bought for is still there, and is not the one being played.</summary>
    bool IsForAnotherHero => GameManager.Instance.selectedSlotId != slotId
        && GameManager.Instance.dataPlayerCreated.listPlayerCreated.Exists(hero => hero.indexCreate == slotId && hero.idPlayer == heroId);

    /// <summary>Hands the goods over; false if they have to wait, and then nothing has changed.</summary>
    public bool Grant(StoreEntry entry)
    {
        var resources = ResourcesUtil.Instance;
        return entry.Row switch
        {
            ShopItemValue pack => resources.IAPSuccess(pack),
            SkinData skin => resources.IAPSuccess(skin),
            LimitedOfferData offer => resources.IAPSuccess(offer),
            PackageData package => resources.IAPSuccess(package),
            InvestmentData fund => resources.IAPSuccess(fund, fund.GetPackageId(productId)),
            PurchaseHeroData hero => resources.IAPSuccess(hero),
            GrowUpData fund => !IsForAnotherHero && resources.IAPSuccess(fund),
            StarterPackageData pack => resources.IAPSuccess(pack, heroId),
            BlackMarketData offer => resources.IAPSuccess(new ItemBlackMarket { dataItem = offer, indexOnShop = place < 0 ? ItemBlackMarket.NoPlace : place }),
            ItemShopAccessoriesData offer => resources.IAPSuccess(offer),
            FirstPurchaseData offer => resources.IAPSuccess(offer),
            AdvancePackData pack => resources.IAPSuccess(pack),
            _ => resources.BuySuccessRemoveAds(true),
        };
    }
}
