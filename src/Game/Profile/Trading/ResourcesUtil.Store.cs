namespace Tavro.Profile;

/// <summary>What is bought once and for all, by the store's ids.</summary>
public sealed partial class ResourcesUtil
{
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
        else if (ObjectDataHelper.FindShopSkinDataIAPBuyProductID(productId) is { } skin)
            profile.dataSkinHeroes.GetDataSkinHero(skin.PlayerId).AddSkin(skin.Id);
        else return false;
        return true;
    }

    static PurchaseHeroData? HeroOf(string productId) =>
        ObjectDataManager.Instance.inAppPurchaseHero.purchaseHeroDatas.Find(hero => hero.keyIap == productId || hero.keyIapSalePrice == productId);
}
