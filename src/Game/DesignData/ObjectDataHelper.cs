namespace Tavro.DesignData;

/// <summary>Finds offers, costumes and ranks by their id, or by the product that the store has sold.</summary>
public static partial class ObjectDataHelper
{
    static ObjectDataManager Data => ObjectDataManager.Instance;

    static GeneralGameData General => Data.generalGameData;

    public static ShopItemValue? GetitemValueSkip(int id) => General.listItemShopTabSkip.Find(item => item.id == id);

    public static ShopItemValue? GetitemValueSoul(int id) => General.listItemShopTabSoul.Find(item => item.id == id);

    public static ShopItemValue? GetitemValueStamina(int id) => General.listItemShopTabStamina.Find(item => item.id == id);

    public static LimitedOfferData? GetLimitedOfferData(int id) => General.listLimitedOfferData.Find(offer => offer.id == id);

    public static InvestmentData? GetInvesmentData(int id) => General.listInvestmentData.Find(fund => fund.Id == id);

    public static PurchaseHeroData? GetHeroDataIAP(int idHero) => Data.inAppPurchaseHero.purchaseHeroDatas.Find(hero => hero.HeroId == idHero);

    public static SkinData? GetDataSkin(int id, int idHero) => Data.GetListSkinData(idHero).Find(skin => skin.Id == id);

    /// <summary>A package's id is its place.</summary>
    public static PackageData? GetPackageData(int id)
    {
        if (id >= General.listPackageData.Count) return null;
        General.listPackageData[id].id = id;
        return General.listPackageData[id];
    }

    public static List<LimitedOfferData> GetPackLimitedOffer(int idPack) => General.listLimitedOfferData.FindAll(offer => offer.idPack == idPack);

    public static List<EventViralData> GetDataEventViralByDay(int day) => General.allDataEventViral.FindAll(row => row.idDay == day);

    public static LadderRank GetLadderRankByRank(int rank) => General.listRankLadder[rank];

    public static ShopItemValue? FindShopItemValueIAPBuyProductID(string id) =>
        General.listItemShopTabSkip.Find(item => item.idStore == id) ?? General.listItemShopTabSoul.Find(item => item.idStore == id);

    public static SkinData? FindShopSkinDataIAPBuyProductID(string id) =>
        General.listSkinsData.SelectMany(static hero => hero.GetListSkins()).FirstOrDefault(skin => skin.IdStore == id);

    public static PackageData? FindPackageDataByProductID(string id) => General.listPackageData.Find(package => package.idStore == id);

    public static LimitedOfferData? FindLimitefOfferDataByProductID(string id) => General.listLimitedOfferData.Find(offer => offer.idStore == id);

    public static InvestmentData? FindInvesmentDataByProductID(string id) =>
        General.listInvestmentData.Find(fund => fund.GetIdStore(0) == id || fund.GetIdStore(1) == id);

    public static PurchaseHeroData? FindHeroDataIAPByProductID(string id) => Data.inAppPurchaseHero.purchaseHeroDatas.Find(hero => hero.keyIap == id);
}
