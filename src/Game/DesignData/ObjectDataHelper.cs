/*
 * Searches the lists of ObjectDataManager from the front, fetching the manager anew on each call,
 * so no table is held here. Most lookups return the first match or null, and the caller must
 * handle the null. Packages and ladder ranks are reached by place instead, so the order of their
 * rows matters. What comes back is the table's own entry, and a change to it is seen by every
 * other reader.
 */
namespace Tavro.DesignData;

/// <summary>Finds offers, costumes and ranks by their id, or by the product that the store has sold.</summary>
public static partial class ObjectDataHelper
{
    static ObjectDataManager Data => ObjectDataManager.Instance;

    public static ShopItemValue? GetitemValueSkip(int id) => Data.listItemShopTabSkip.Find(item => item.id == id);

    public static ShopItemValue? GetitemValueSoul(int id) => Data.listItemShopTabSoul.Find(item => item.id == id);

    public static ShopItemValue? GetitemValueStamina(int id) => Data.listItemShopTabStamina.Find(item => item.id == id);

    public static LimitedOfferData? GetLimitedOfferData(int id) => Data.listLimitedOfferData.Find(offer => offer.id == id);

    public static InvestmentData? GetInvesmentData(int id) => Data.listInvestmentData.Find(fund => fund.Id == id);

    public static PurchaseHeroData? GetHeroDataIAP(int idHero) => Data.inAppPurchaseHero.purchaseHeroDatas.Find(hero => hero.HeroId == idHero);

    /// <summary>
    /// The hero's list is taken by place, so idHero must lie within the skin table; only an unknown
    /// skin id gives null.
    /// </summary>
    public static SkinData? GetDataSkin(int id, int idHero) => Data.GetListSkinData(idHero).Find(skin => skin.Id == id);

    /// <summary>A package's id is its place.</summary>
    public static PackageData? GetPackageData(int id)
    {
        // With 5 packages, id 4 is the last and id 5 gives null.
        if (id >= Data.listPackageData.Count) return null;
        // The place is written into the shared entry, so the package keeps this id afterwards,
        // also when it is later found by its product.
        Data.listPackageData[id].id = id;
        return Data.listPackageData[id];
    }

    public static List<LimitedOfferData> GetPackLimitedOffer(int idPack) => Data.listLimitedOfferData.FindAll(offer => offer.idPack == idPack);

    public static List<EventViralData> GetDataEventViralByDay(int day) => Data.allDataEventViral.FindAll(row => row.idDay == day);

    /// <summary>
    /// The rank is a place counted from 0; one outside the list throws.
    /// </summary>
    public static LadderRank GetLadderRankByRank(int rank) => Data.listRankLadder[rank];

    /// <summary>
    /// Skip offers are searched before soul offers, so a skip offer wins if both have the same
    /// store id.
    /// </summary>
    public static ShopItemValue? FindShopItemValueIAPBuyProductID(string id) =>
        Data.listItemShopTabSkip.Find(item => item.idStore == id) ?? Data.listItemShopTabSoul.Find(item => item.idStore == id);

    public static SkinData? FindShopSkinDataIAPBuyProductID(string id) =>
        Data.listSkinsData.SelectMany(static hero => hero.GetListSkins()).FirstOrDefault(skin => skin.IdStore == id);

    public static PackageData? FindPackageDataByProductID(string id) => Data.listPackageData.Find(package => package.idStore == id);

    public static LimitedOfferData? FindLimitefOfferDataByProductID(string id) => Data.listLimitedOfferData.Find(offer => offer.idStore == id);

    /// <summary>
    /// A fund has two store ids and either finds it; the result doesn't tell which one matched.
    /// </summary>
    public static InvestmentData? FindInvesmentDataByProductID(string id) =>
        Data.listInvestmentData.Find(fund => fund.GetIdStore(0) == id || fund.GetIdStore(1) == id);

    public static PurchaseHeroData? FindHeroDataIAPByProductID(string id) => Data.inAppPurchaseHero.purchaseHeroDatas.Find(hero => hero.keyIap == id);
}
