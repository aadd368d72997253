/*
 * Resolves a store product id by trying one catalogue table after another, then passes the entry
 * found to the IAPSuccess overload for its type, which sells it. IsOwned and Keep resolve ids with
 * the same helpers, so a purchase and its later upkeep agree on what an id means. PurchaseJournal
 * asks IsOwned before it grants anything, and calls Keep after a grant and again for the products
 * in its forGood list.
 */
namespace Tavro.Profile;

/// <summary>Finds what the store calls by a product id.</summary>
public sealed partial class ResourcesUtil
{
    /// <summary>Hands over the product that was bought under this id.</summary>
    public bool IAPSuccess(string productId)
    {
        var design = ObjectDataManager.Instance;
        var general = design.generalGameData;
        // The first match wins, so an id found in two tables goes to the one asked earlier.
        if (productId == IAPManager.kProductIDNonConsumableNoAds) return BuySuccessRemoveAds(true);
        if (ObjectDataHelper.FindShopItemValueIAPBuyProductID(productId) is { } pack) return IAPSuccess(pack);
        if (CostumeOf(productId) is { } skin) return IAPSuccess(skin);
        if (ObjectDataHelper.FindLimitefOfferDataByProductID(productId) is { } offer) return IAPSuccess(offer);
        if (ObjectDataHelper.FindPackageDataByProductID(productId) is { } package) return IAPSuccess(package);
        // Package 0 counts as a match, only a negative number means that the fund lacks this id.
        // The number ends up in the player's investment record.
        if (design.listInvestmentData.Find(fund => fund.GetPackageId(productId) >= 0) is { } fund)
            return IAPSuccess(fund, fund.GetPackageId(productId));
        if (HeroOf(productId) is { } hero) return IAPSuccess(hero);
        if (general.growUpDatas.Find(fund => fund.AndroidId == productId) is { } growUp) return IAPSuccess(growUp);
        if (design.starterPackageData.StoreID == productId) return IAPSuccess(design.starterPackageData);
        if (general.advancePackageData.Find(advance => advance.StoreID == productId) is { } advance) return IAPSuccess(advance);
        if (design.accessoriesData._blackMarketData.Find(item => item.StoreID == productId) is { } market)
            return IAPSuccess(new ItemBlackMarket { dataItem = market });
        if (general.listItemShopAccessories.Find(item => item.StoreID == productId) is { } accessory) return IAPSuccess(accessory);
        if (general.firstPurchaseData.StoreID == productId) return IAPSuccess(general.firstPurchaseData);
        // Only an unmatched id gets here; a false returned above can also mean that the goods wait
        // for a hero.
        Log.Error($"No product has the store's id {productId}");
        return false;
    }

    /// <summary>Whether it is bought once and for all, and was: the store repeats such purchases on every new device.</summary>
    public bool IsOwned(string productId) =>
        productId == IAPManager.kProductIDNonConsumableNoAds ? Manager.removeAds
        : HeroOf(productId) is { } hero && Manager.dataPlayerCreated.IsUnlockedHero(hero.heroId);

    /// <summary>Makes sure of what is bought once and for all, without a word and without counting it. False for any other product.</summary>
    internal static bool Keep(string productId)
    {
        var profile = Manager.dataPlayerCreated;
        if (productId == IAPManager.kProductIDNonConsumableNoAds) Preferences.SetInt(UtilityGame.RemoveAds, 1);
        else if (HeroOf(productId) is { } hero) profile.UnLockCharacter(hero.heroId);
        else if (CostumeOf(productId) is { } skin) profile.dataSkinHeroes.GetDataSkinHero(skin.PlayerId).AddSkin(skin.Id);
        else return false;
        // True makes PurchaseJournal list the product in forGood; a currency pack returns false
        // above and is not applied again.
        return true;
    }

    static SkinData? CostumeOf(string productId) =>
        ObjectDataManager.Instance.listSkinsData.SelectMany(static hero => hero.GetListSkins()).FirstOrDefault(skin => skin.IdStore == productId);

    /// <summary>
    /// Regular and sale ids lead to the same hero, so a hero unlocked through one counts as owned
    /// under the other.
    /// </summary>
    static PurchaseHeroData? HeroOf(string productId) =>
        ObjectDataManager.Instance.inAppPurchaseHero.purchaseHeroDatas.Find(hero => hero.keyIap == productId || hero.keyIapSalePrice == productId);
}
