namespace Tavro.Profile;

/// <summary>
/// The shops' goods, for money, for a currency or as a gift. Price, goods and counters change in one save; false
/// means that nothing has changed, because the price cannot be paid or the goods wait for a hero to be selected.
/// </summary>
public sealed partial class ResourcesUtil
{
    /// <summary>The first pack of soul and the first of skip tickets bring so much of all that is on them.</summary>
    public const int TimesOfFirstPack = 2;

    /// <summary>What is handed over, counted and told when somebody buys it.</summary>
    sealed record Product(ItemTypeBuy Family, int Id, ItemGroup Goods, EventID? Announced, object? Parameter = null)
    {
        /// <summary>Added to the money spent.</summary>
        public float Dollars { get; init; }

        /// <summary>What goes with the goods and is none itself.</summary>
        public Action? Extra { get; init; }

        public bool IsForHero { get; init; }

        /// <summary>Its purchases are counted and reported one by one.</summary>
        public bool IsCounted { get; init; } = true;

        /// <summary>The shop's tab that sells it, for the reports.</summary>
        public TypeTabShop? Tab { get; init; }

        /// <summary>Its number in the reports, where the id comes more than once.</summary>
        public int ReportedId { get; init; } = Id;

        /// <summary>Done for whoever has bought it, not for whoever was given it.</summary>
        public Action? Thanks { get; init; }
    }

    // ---- for money: called when the store has confirmed ----

    public bool IAPSuccess(ShopItemValue pack)
    {
        if (pack.typeBuy is not (TypeItemSell.Soul or TypeItemSell.Skip)) return Sell(Pack(pack, 1) with { IsCounted = false });
        var key = UtilityGame.PurchaseMoneyCount + pack.typeBuy;
        var bought = Preferences.GetInt(key);
        return Sell(Pack(pack, bought < 1 ? TimesOfFirstPack : 1) with { Extra = () => Preferences.SetInt(key, bought + 1) });
    }

    public bool IAPSuccess(SkinData skin) => Sell(Costume(skin));

    public bool IAPSuccess(LimitedOfferData offer) =>
        Sell(new Product(ItemTypeBuy.LimitedOffer, offer.id, Goods(offer.reward), EventID.BuyLimitedOfferSuccess, offer)
        {
            Dollars = offer.price,
            Tab = TypeTabShop.LimitedOffer,
            Extra = () => Manager.dataPlayerCreated.UserLimitedOffer.NoteBought(offer),
        });

    public bool IAPSuccess(PackageData package) => Sell(Package(package));

    public bool IAPSuccess(InvestmentData fund, int packageId) => Sell(Fund(fund, packageId));

    public bool IAPSuccess(PurchaseHeroData hero) => Sell(Hero(hero));

    public bool IAPSuccess(ItemBlackMarket item) => Sell(MarketItem(item));

    public bool IAPSuccess(GrowUpData fund) => fund.Id is 0 or 1 && Sell(GrowUp(fund));

    /// <param name="package">The bundle.</param>
    /// <param name="heroId">Whom its window has shown in the costume; -1 for whoever is being played.</param>
    public bool IAPSuccess(StarterPackageData package, int heroId) => Sell(Starter(package, heroId));

    public bool IAPSuccess(AdvancePackData pack) =>
        Sell(new Product(ItemTypeBuy.AdvancePackage, 0, pack.rewardData, EventID.BuyAdvancePackageSuccess, pack)
        {
            ReportedId = -1,
            Extra = static () => Manager.dataAccount.advancePackData.NextPack(),
        });

    public bool IAPSuccess(ItemShopAccessoriesData item) => Sell(ShopItem(item));

    public bool IAPSuccess(FirstPurchaseData purchase) =>
        Sell(new Product(ItemTypeBuy.FirstPurchasePackage, 0, purchase.rewards, EventID.BuyFirstPurchasePackageSuccess, purchase)
        {
            Extra = static () => Manager.dataAccount.firstpurchaseData.wasClaim = true,
        });

    /// <summary>No more advertisements, whether bought now or on another device.</summary>
    /// <param name="isSpendMoney">Of no effect: this counts towards no tier, and leaves the offer to who has never paid.</param>
    public bool BuySuccessRemoveAds(bool isSpendMoney) => Sell(NoAds());

    // ---- for a currency ----

    /// <summary>Never a restored purchase, whatever the store is doing.</summary>
    public bool BuyItembyIngameMoneySuccess(SkinData skin, Item price) =>
        IAPManager.Instance.IsFreeOrTell(skin.IdStore) && Sell(Costume(skin) with { Thanks = () => WearAtOnce(skin) }, price);

    public bool BuyItembyIngameMoneySuccess(PurchaseHeroData hero, Item price) => IAPManager.Instance.IsFreeOrTell(hero.keyIap) && Sell(Hero(hero), price);

    public bool BuyItembyIngameMoneySuccess(ItemBlackMarket item, Item price) => Sell(MarketItem(item), price);

    public bool BuyItembyIngameMoneySuccess(ItemShopAccessoriesData item, Item price) => Sell(ShopItem(item), price);

    // ---- as a gift ----

    /// <summary>A product of a shop tab by its place there; for a costume the hero and the costume.</summary>
    public bool ReceiveItem(TypeTabShop tab, int index, int subIndex)
    {
        var design = ObjectDataManager.Instance;
        var gift = tab switch
        {
            TypeTabShop.Skin => design.GetSkinData(index, subIndex) is { } skin ? Costume(skin) : null,
            TypeTabShop.Package => ObjectDataHelper.GetPackageData(index) is { } package ? Package(package) : null,
            TypeTabShop.Invesment => design.listInvestmentData.Find(fund => fund.Id == index) is { } fund ? Fund(fund, subIndex) : null,
            TypeTabShop.StartedPackage => Starter(design.starterPackageData, -1),
            TypeTabShop.GrowUp => index is 0 or 1 ? GrowUp(design.growUpDatas[index]) : null,
            TypeTabShop.RemoveAds => NoAds(),
            _ => null,
        };
        if (gift is null || !HandOver(gift, null)) return false;
        // The menu opens the fund's first payout.
        if (tab == TypeTabShop.Invesment) this.PostEvent(EventID.BuyInvesmentSuccess);
        return true;
    }

    // ---- the products ----

    static Product Pack(ShopItemValue pack, int times)
    {
        var (family, currency, tab) = pack.typeBuy switch
        {
            TypeItemSell.Soul => (ItemTypeBuy.Soul, TypeResourcesValue.Soul, TypeTabShop.Soul),
            TypeItemSell.Skip => (ItemTypeBuy.Skip, TypeResourcesValue.Skip, TypeTabShop.Skip),
            TypeItemSell.Stamina => (ItemTypeBuy.Stamina, TypeResourcesValue.Stamina, TypeTabShop.Stamina),
            _ => (ItemTypeBuy.Gold, TypeResourcesValue.Gold, default(TypeTabShop?)),
        };
        var bought = Item.Of(currency, (pack.value + pack.bonus) * times);
        return new Product(family, pack.id, Goods(bought), EventID.BuyMoneySuccess, bought)
        {
            Dollars = family == ItemTypeBuy.Stamina ? 0 : pack.price,
            Tab = tab,
        };
    }

    static Product Costume(SkinData skin) =>
        new(ItemTypeBuy.Skin, skin.Id, Goods(new Item(TypeResources.Skin, skin.PlayerId, skin.Id)), EventID.BuySkinSuccess)
        {
            Dollars = skin.Price,
            ReportedId = skin.Id + 1000 * skin.PlayerId,
            Extra = () => Log.Info("BuySkinDone = skinId: " + skin.Id),
            Thanks = () =>
            {
                if (!IAPManager.Instance.isRestore) WearAtOnce(skin);
            },
        };

    /// <summary>Nobody buys a costume to leave it in the wardrobe.</summary>
    static void WearAtOnce(SkinData skin)
    {
        if (skin.PlayerId == Manager.selectedHeroId) Manager.SetEquipSkin(skin.Id);
        PopupManager.Instance.OpenNotification(UtilityGame.NotificationBuySkinSucces);
    }

    static Product Package(PackageData package) =>
        new(ItemTypeBuy.Package, package.id, package, EventID.BuyPackageSuccess, package)
        {
            Dollars = package.price,
            Tab = TypeTabShop.Package,
            Thanks = static () =>
            {
                SoundManager.Instance?.PlayAudioSE(TypeSoundSE.BuyPackage);
                Log.Info("BuyPackageDone");
            },
        };

    static Product Hero(PurchaseHeroData hero) =>
        new(ItemTypeBuy.Hero, hero.heroId, Goods(new Item(TypeResources.Hero, hero.heroId, 1)), null) { Dollars = hero.dola };

    static Product MarketItem(ItemBlackMarket item) =>
        new(ItemTypeBuy.ItemOnBlackMarket, item.dataItem.id, Goods(item.dataItem.reward), EventID.BuyBlackMarketSuccess, item)
        {
            Dollars = item.dataItem.money_price,
            Extra = () => DataBlackMarketUser.NoteSold(item),
        };

    static Product ShopItem(ItemShopAccessoriesData item) =>
        new(ItemTypeBuy.ItemShopAccessories, item.id, Goods(new Item(item.type, item.idItem, item.count)),
            EventID.BuyItemShopAccessoriesSuccess, item)
        { Dollars = item.money_price };

    static Product Fund(InvestmentData fund, int packageId) =>
        new(ItemTypeBuy.Invesment, fund.Id, new ItemGroup(), EventID.BuyInvesmentSuccess)
        {
            Dollars = fund.Price,
            Extra = () => Manager.AddInvestment(new InvestmentPlayerPrefData(fund.Id, packageId, -1, new TimeInGame(UtilityGame.TimeServerNow))),
        };

    static Product GrowUp(GrowUpData fund) =>
        new(ItemTypeBuy.GrowUp, fund.Id, new ItemGroup(), EventID.BuyGrowUpSuccess, fund.Id)
        {
            Dollars = fund.Price,
            IsForHero = true,
            Extra = () =>
            {
                if (fund.Id == 0) Manager.currentDataPlayer.isBoughtGrowUpPackage = true;
                else Manager.currentDataPlayer.isBoughtGrowUpPackageSkip = true;
            },
        };

    static Product Starter(StarterPackageData package, int heroId)
    {
        var goods = new ItemGroup
        {
            allItem = package.rewardData.allItem.ConvertAll(
                item => item is { type: TypeResources.Skin, id: < 0 } ? new Item(item.type, heroId, item.value) : item),
        };
        return new(ItemTypeBuy.StartedPackage, 0, goods, EventID.BuyStartedPackageSuccess, goods)
        {
            Dollars = package.price,
            ReportedId = -1,
            Extra = static () =>
            {
                Preferences.SetInt(UtilityGame.KeyIsBoughtStarterPackage, 1);
                Manager.dataAccount.starterPackData.isCanBought = false;
            },
        };
    }

    static Product NoAds() =>
        new(ItemTypeBuy.RemoveAds, 0, new ItemGroup(), EventID.BuySuccessRemoveAds) { Extra = static () => Manager.RemoveAdInGame() };

    static ItemGroup Goods(Item item) => new() { allItem = [item] };

    // ---- the trade ----

    /// <summary>Hands a product over for money or, with a price, for a currency.</summary>
    bool Sell(Product product, Item? price = null)
    {
        if (!HandOver(product, price, () =>
            {
                var counter = $"{UtilityGame.PurchaseCounter}{product.Family}{product.Id}";
                if (product.IsCounted) Preferences.SetInt(counter, Preferences.GetInt(counter) + 1);
                if (price is null && product.Dollars > 0) GameCounter.Instance.AddSpendMoney(product.Dollars);
            })) return false;
        if (price is not null) AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventBuyItemByIngameMoney, $"{product.Family}_{product.ReportedId}");
        else if (product.IsCounted) AnalyticManager.LogPurchase(product.Family, product.ReportedId);
        if (product.Tab is { } tab) AnalyticManager.LogBuyShopItem(tab, product.Id);
        product.Thanks?.Invoke();
        if (product.Announced is { } announced) this.PostEvent(announced, product.Parameter);
        return true;
    }

    bool HandOver(Product product, Item? price, Action? count = null)
    {
        if (product.IsForHero && Manager.currentDataPlayer is null || !CanReceive(product.Goods)) return false;
        if (price is not null && !CanPay(price)) return false;
        Manager.Together(() =>
        {
            if (price is not null) SubResource(price, true);
            ReceiveItem(product.Goods);
            product.Extra?.Invoke();
            count?.Invoke();
            Manager.SaveDataToLocal();
        });
        return true;
    }
}
