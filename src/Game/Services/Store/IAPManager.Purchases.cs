namespace Tavro.Services;

/// <summary>
/// The road of every purchase for money: the click is noted, the store sells, the <see cref="PurchaseJournal"/> hands
/// over and saves, and only then the store hears that it may forget.
/// </summary>
public sealed partial class IAPManager
{
    /// <summary>Products that the store has been asked for and has not answered.</summary>
    readonly HashSet<string> underWay = [];

    /// <summary>Stamina is sold for soul, the other currencies for money.</summary>
    public void BuyIAP(ShopItemValue pack)
    {
        if (pack.typeBuy != TypeItemSell.Stamina)
        {
            Buy(StoreEntry.Of(pack));
            return;
        }
        var stamina = Item.Of(TypeResourcesValue.Stamina, pack.value + pack.bonus);
        var price = Item.Soul((int)pack.price);
        if (ResourcesUtil.Instance.CheckResource(price)) ResourcesUtil.Instance.BuyResourceByIngameMoney(stamina, price);
        else PopupManager.Instance.OpenBuyItems(price.type, price.id, price.value);
    }

    public void BuyIAP(SkinData skin) => Buy(StoreEntry.Of(skin));

    public void BuyIAP(LimitedOfferData offer)
    {
        AnalyticManager.LogEventClickItem(ItemTypeBuy.LimitedOffer, offer.id);
        Buy(StoreEntry.Of(offer));
    }

    public void BuyIAP(PackageData package) => Buy(StoreEntry.Of(package));

    public void BuyIAP(InvestmentData fund, int totalDay) => Buy(StoreEntry.Of(fund, fund.GetPackageId(totalDay)));

    public void BuyIAP(PurchaseHeroData hero) => Buy(StoreEntry.Of(hero));

    public void BuyIAP(ItemBlackMarket offer) => Buy(StoreEntry.Of(offer.dataItem), offer.indexOnShop);

    public void BuyIAP(StarterPackageData pack) => Buy(StoreEntry.Of(pack));

    public void BuyIAP(AdvancePackData pack) => Buy(StoreEntry.Of(pack));

    public void BuyIAP(GrowUpData fund) => Buy(StoreEntry.Of(fund));

    public void BuyIAP(ItemShopAccessoriesData offer) => Buy(StoreEntry.Of(offer));

    public void BuyIAP(FirstPurchaseData offer) => Buy(StoreEntry.Of(offer));

    public void RemoveAd()
    {
        AnalyticManager.LogEventClickItem(ItemTypeBuy.RemoveAds, -1);
        BuyProductID(kProductIDNonConsumableNoAds);
    }

    void Buy(StoreEntry entry, int place = -1) => BuyProductID(entry.ProductId, IAPDataInGame.For(entry, place));

    /// <param name="order">What the screen knows of it beside the id.</param>
    public void BuyProductID(string productId, IAPDataInGame? order = null)
    {
        isRestore = false;
        if (GameManager.Instance.isTest)
        {
            PurchaseJournal.Ask(productId, order);
            BuyItemsCompleted(productId);
        }
        else if (store is null) CannotStart("BuyProductID FAIL. Not initialized.");
        else if (WithID(productId) is not { definition.enabled: true } product)
            CannotStart("BuyProductID: FAIL. Not purchasing product, either is not found or is not available for purchase");
        else if (!underWay.Add(productId)) Tell("purchase_under_way");
        else
        {
            Log.Info($"Purchasing product asychronously: '{productId}'");
            PurchaseJournal.Ask(productId, order);
            store.InitiatePurchase(product);
        }
    }

    /// <summary>For what soul buys as well: while the store may still sell it, or may have sold it before the game ended, nobody shall pay twice.</summary>
    public bool IsFreeOrTell(string productId)
    {
        if (!PurchaseJournal.Read().asked.Exists(order => order.productId == productId) || store is not null && !underWay.Contains(productId)) return true;
        Tell("purchase_under_way");
        return false;
    }

    static void CannotStart(string reason)
    {
        Log.Info(reason);
        Tell("purchase_not_started");
    }

    static void Tell(string key) => PopupManager.Instance.OpenNotification(Localize.GetLocalizedString(key));

    StoreArticle? WithID(string productId) => store?.Products.FirstOrDefault(product => product.definition.id == productId);

    // ---- what the store answers ----

    public void ProcessPurchase(StorePurchase purchase)
    {
        underWay.Remove(purchase.productId);
        LogIAP(purchase);
        BuyItemsCompleted(purchase.productId, purchase.transactionId);
        Log.Info($"ProcessPurchase: PASS. Product: '{purchase.productId}'");
    }

    public void OnPurchaseFailed(StoreArticle product, PurchaseFailureReason reason)
    {
        Log.Info($"OnPurchaseFailed: FAIL. Product: '{product.definition.storeSpecificId}', PurchaseFailureReason: {reason}");
        underWay.Remove(product.definition.id);
        PurchaseJournal.Ask(product.definition.id, null);
        if (reason != PurchaseFailureReason.UserCancelled) Tell("purchase_not_started");
    }

    /// <summary>Hands a paid product over, now or as soon as that is possible.</summary>
    /// <param name="transactionId">Left out for what comes without one: a restored product, or one of the test mode.</param>
    public void BuyItemsCompleted(string productId, string? transactionId = null)
    {
        PurchaseJournal.Confirm(productId, transactionId ?? Guid.NewGuid().ToString());
        // Also those that had to wait, before the journal forgets them and the store's next try would count anew.
        var done = PurchaseJournal.Read().done;
        if (store is null || !Preferences.Save()) return;
        foreach (var purchase in store.Unfinished.Where(purchase => done.Contains(purchase.transactionId)).ToList())
            store.ConfirmPendingPurchase(purchase.transactionId);
    }

    // ---- what was bought for good ----

    /// <summary>Brings back what the store knows as owned and the profile lacks.</summary>
    public void RestorePurchases()
    {
        isRestore = true;
        if (store is null)
        {
            Log.Info("RestorePurchases FAIL. Not initialized.");
            return;
        }
        RestoreOwned(store);
        Log.Info("RestorePurchases started ...");
        store.RestoreTransactions(
            static result => Log.Info($"RestorePurchases continuing: {result}. If no further messages, no purchases available to restore."));
    }

    void RestoreOwned(IStore store)
    {
        if (!GameManager.Instance.IsLoaded) return;
        foreach (var productId in nonconsumeKeys)
            if (store.Owns(productId) && !ResourcesUtil.Instance.IsOwned(productId))
                BuyItemsCompleted(productId);
    }

    // ---- reports, of which none may keep a player from their goods ----

    public void LogIAP(StorePurchase purchase) => Log.Try(() =>
    {
        if (WithID(purchase.productId) is not { } product) return;
        ServerManager.Instance?.ModuleLog.LogIAP(
            ServerModuleLog.Provider, ServerModuleLog.Token, purchase.transactionId, purchase.receipt,
            Json.Write(product.metadata), Json.Write(product.definition));
        if (!isRestore || !nonconsumeKeys.Contains(purchase.productId)) LogIAPFacebook(product);
    });

    public void LogIAPFacebook(StoreArticle product)
    {
        AnalyticManager.LogEventFacebook(FacebookManager.EventIAP, "id", product.definition.id);
        FacebookManager.Instance.LogPurchase(
            (float)product.metadata.localizedPrice, product.metadata.isoCurrencyCode, new() { ["id"] = product.definition.id });
    }
}
