/*
 * Passes reads on to generalGameData, which must be set before any of these properties is used.
 * Nothing is copied or kept: each read fetches the current object, so a table replaced there is
 * seen at the next read, and a change to a returned list changes the table itself. None has a
 * setter, so a table can only be replaced through generalGameData. The lookups by id and by
 * product work through these properties.
 */
namespace Tavro.DesignData;

/// <summary>The general tables, so that nobody has to know where they stand.</summary>
public sealed partial class ObjectDataManager
{
    public CSVDataCreateplayer dataCreatePlayer => generalGameData.dataCreatePlayer;
    /// <summary>
    /// The list itself is handed out, so adding to it or clearing it changes the general data for
    /// all readers.
    /// </summary>
    public List<CSVDataPotionInGame> listDataPotionInGame => generalGameData.listDataPotionInGame;
    public List<DataGameDifficult> listDataGameDifficult => generalGameData.listDataGameDifficult;
    /// <summary>
    /// GetDataPowerUp takes a row by map level, and row 0 also answers for levels past the end, so
    /// the order counts and the list must not be empty.
    /// </summary>
    public List<CSVDataPowerUp> listDataPowerUp => generalGameData.listDataPowerUp;
    /// <summary>
    /// Ordered by map level like the power-ups, with row 0 as the answer for levels past the end.
    /// </summary>
    public List<CSVDataRevivePrice> listDataRevivePrice => generalGameData.listDataRevivePrice;
    public CSVDataReviveValue dataReviveValue => generalGameData.dataReviveValue;
    public List<CSVDataVideoRewardInGame> listDataVideoRewardInGame => generalGameData.listDataVideoRewardInGame;
    public List<CSVDataVideoRewardMain> listDataVideoRewardMain => generalGameData.listDataVideoRewardMain;
    public CSVDataSurvivalMechanic dataSurvivalMechanic => generalGameData.dataSurvivalMechanic;
    public TrickModePlayCondition trickModePlayCondition => generalGameData.trickModePlayCondition;
    public List<ItemDaily> listItemDaily => generalGameData.listItemDaily;
    public List<LimitedOfferData> listLimitedOfferData => generalGameData.listLimitedOfferData;
    /// <summary>
    /// The place of a package is its id, so moving a row gives it another id.
    /// </summary>
    public List<PackageData> listPackageData => generalGameData.listPackageData;
    public List<AccumulateSpendData> listAccumulateSpendData => generalGameData.listAccumulateSpendData;
    public List<ShopItemValue> listItemShopTabSoul => generalGameData.listItemShopTabSoul;
    public List<ShopItemValue> listItemShopTabStamina => generalGameData.listItemShopTabStamina;
    public List<ShopItemValue> listItemShopTabSkip => generalGameData.listItemShopTabSkip;
    /// <summary>
    /// One entry for each hero, taken by hero id as the place.
    /// </summary>
    public List<ListSkinData> listSkinsData => generalGameData.listSkinsData;
    /// <summary>
    /// The enemy's id is the place of its name.
    /// </summary>
    public List<string> listEnemiesName => generalGameData.listEnemiesName;
    public List<int> listEnemiesScore => generalGameData.listEnemiesScore;
    public FacebookData facebookData => generalGameData.facebookData;
    public List<SurvivalEnemy> listSurvivalEnemies => generalGameData.listSurvivalEnemies;
    public SurvivalPlayCondition survivalPlayCondition => generalGameData.survivalPlayCondition;
    public ServivalPrize survivalPrize => generalGameData.survivalPrize;
    public List<AchievementCsv> listAchievement => generalGameData.listAchievement;
    public List<RetensionGiftData> listNotificationData => generalGameData.listNotificationData;
    public List<PremiumUserData> premiumUserDatas => generalGameData.premiumUserDatas;
    public List<PremiumUserLocalize> premiumUserLocalizes => generalGameData.premiumLocalizeDatas;
    public EventWheelData eventWheelData => generalGameData.eventWheelData;
    public List<InvestmentData> listInvestmentData => generalGameData.listInvestmentData;
    public StarterPackageData starterPackageData => generalGameData.starterPackageData;
    /// <summary>
    /// The first two places of growUpDatas have fixed roles: 0 is read here and 1 by
    /// growUpDataSkip. Swapping the rows swaps the two, and a list with fewer than two makes one of
    /// these reads throw.
    /// </summary>
    public GrowUpData growUpData => generalGameData.growUpDatas[0];
    public GrowUpData growUpDataSkip => generalGameData.growUpDatas[1];
    public List<PumkinShopData> listPumkinShopData => generalGameData.listPumkinShopData;
}
