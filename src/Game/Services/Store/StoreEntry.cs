/*
 * Brings the differently shaped rows of the design into one form, so that a purchase can be traced
 * from a store id to what it pays for. Each Of overload maps one kind of row to its id, kind, row
 * number and price, and keeps the row itself in Row. All gathers these entries from
 * ObjectDataManager and drops those without an id, and Find searches that sequence. The design
 * therefore has to be loaded before either is used.
 */
namespace Tavro.Services;

/// <summary>A row of the design that is sold for money, under one of the store's ids.</summary>
public sealed record StoreEntry(string ProductId, ItemTypeBuy Kind, int RowId, float Dollars, object Row)
{
    public static StoreEntry NoAds { get; } = new(IAPManager.kProductIDNonConsumableNoAds, ItemTypeBuy.RemoveAds, 0, .99f, "");

    /// <summary>
    /// Two shop tabs share this row type, so typeBuy decides the kind: Skip stays Skip, and every
    /// other value counts as Soul.
    /// </summary>
    public static StoreEntry Of(ShopItemValue pack) =>
        new(pack.idStore, pack.typeBuy == TypeItemSell.Skip ? ItemTypeBuy.Skip : ItemTypeBuy.Soul, pack.id, pack.price, pack);

    /// <summary>
    /// A skin's number is combined with its hero's to make one row number: skin 3 of hero 2 becomes
    /// 2003. The numbers stay distinct only while skin ids are below 1000.
    /// </summary>
    public static StoreEntry Of(SkinData skin) => new(skin.IdStore, ItemTypeBuy.Skin, skin.Id + 1000 * skin.PlayerId, skin.Price, skin);

    public static StoreEntry Of(LimitedOfferData offer) => new(offer.idStore, ItemTypeBuy.LimitedOffer, offer.id, offer.price, offer);

    public static StoreEntry Of(PackageData package) => new(package.idStore, ItemTypeBuy.Package, package.id, package.price, package);

    /// <summary>
    /// The package only selects the store id. Both packages of a fund share RowId and price, so
    /// ProductId is what tells them apart.
    /// </summary>
    public static StoreEntry Of(InvestmentData fund, int packageId) => new(fund.GetIdStore(packageId), ItemTypeBuy.Invesment, fund.Id, fund.Price, fund);

    public static StoreEntry Of(PurchaseHeroData hero) => new(hero.keyIap, ItemTypeBuy.Hero, hero.heroId, hero.dola, hero);

    public static StoreEntry Of(GrowUpData fund) => new(fund.AndroidId, ItemTypeBuy.GrowUp, fund.Id, fund.Price, fund);

    public static StoreEntry Of(StarterPackageData pack) => new(pack.StoreID, ItemTypeBuy.StartedPackage, 0, pack.price, pack);

    public static StoreEntry Of(AdvancePackData pack) => new(pack.StoreID, ItemTypeBuy.AdvancePackage, pack.id, pack.price, pack);

    public static StoreEntry Of(BlackMarketData offer) => new(offer.StoreID, ItemTypeBuy.ItemOnBlackMarket, offer.id, offer.money_price, offer);

    public static StoreEntry Of(ItemShopAccessoriesData offer) => new(offer.StoreID, ItemTypeBuy.ItemShopAccessories, offer.id, offer.money_price, offer);

    public static StoreEntry Of(FirstPurchaseData offer) => new(offer.StoreID, ItemTypeBuy.FirstPurchasePackage, 0, offer.price, offer);

    /// <summary>In the order in which an id is looked for.</summary>
    public static IEnumerable<StoreEntry> All
    {
        // The list is built anew on each read, so it follows the current design, but a caller with
        // many lookups pays for the whole list each time.
        get
        {
            var design = ObjectDataManager.Instance;
            IEnumerable<StoreEntry> entries =
            [
                .. design.listItemShopTabSoul.Concat(design.listItemShopTabSkip).Select(Of),
                .. design.listPackageData.Select(Of),
                .. design.listSkinsData.SelectMany(static hero => hero.GetListSkins()).Select(Of),
                .. design.listLimitedOfferData.Select(Of),
                .. design.listInvestmentData.SelectMany(static fund => new[] { Of(fund, 0), Of(fund, 1) }),
                .. design.growUpDatas.Select(Of),
                Of(design.starterPackageData),
                .. design.accessoriesData._blackMarketData.Select(Of),
                .. design.listItemShopAccessories.Select(Of),
                // The second id is there for the price that is struck through; should it ever be paid, the hero comes all the same.
                .. design.inAppPurchaseHero.purchaseHeroDatas.SelectMany(
                    static hero => new[] { Of(hero), Of(hero) with { ProductId = hero.keyIapSalePrice, Dollars = hero.beforeSalePrice } }),
                Of(design.firstPurchaseData),
                .. design.advancePackageData.Select(Of),
                NoAds,
            ];
            return entries.Where(static entry => entry.ProductId != "");
        }
    }

    /// <summary>
    /// The first match wins, so if two rows shared an id, the one from the earlier table in All
    /// would be found. Null means that no row has the id.
    /// </summary>
    public static StoreEntry? Find(string productId) => All.FirstOrDefault(entry => entry.ProductId == productId);

    /// <summary>The store remembers it as owned.</summary>
    public bool IsForGood => Kind is ItemTypeBuy.RemoveAds or ItemTypeBuy.Hero;
}
