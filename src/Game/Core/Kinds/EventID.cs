/*
 * Lists the events by name alone, and what comes along with an event is not written here. A
 * variable of this type that nobody has set holds None, which is 0.
 */
namespace Tavro.Core;

/// <summary>What <see cref="EventDispatcher"/> tells its listeners about.</summary>
public enum EventID
{
    /// <summary>
    /// The numbers follow the places, so ChangeGold is 4, and a member put in before it would make
    /// it 5. One added at the end moves none of the others.
    /// </summary>
    None, ChangeSoul, ChangeSkip, ChangeStamina, ChangeGold, ChangeEventCoin, ChangeCoinNormal, ChangeCoinVip,
    ChangeEXP, BuyMoneySuccess, BuySkinSuccess, BuyPackageSuccess, BuyLimitedOfferSuccess, BuyInvesmentSuccess,
    BuySuccessRemoveAds, BuyGrowUpSuccess, BuyStartedPackageSuccess, BuyAdvancePackageSuccess, ReceiveMoney,
    ReceiveSkin, ReceivePackage, ReceiveLimitedOffer, ReceiveInvesment, ReceiveRemoveAds, ReceiveGrowUp,
    ReceiveStartedPackage, SpendMoney, LevelUp, UpdateNotiEvent, ChangeResources, BuyBlackMarketSuccess,
    BuyItemShopAccessoriesSuccess, BuyFirstPurchasePackageSuccess, OpenChest, UpdateQuestProcess,
    UpdateAchievementProcess, SuggestBuyGold, ChangeAccessoryEquipped, RewardedQuest, ReceiveItemData,
    ChooseItem, PlayerAttackNormalEnemy, SpawnEnemy, SpawnPlayer, SpawnPet, SpawnEnemySurvival, ChangeHero,
    KillEnemy, KillPlayer, KillPet, UpdateQuestProcessEvent, ShowInfoItem, ShowFullSlotPopup,
    BuySlotInventorySuccess, ShowHealthBoss, ChangeHP, SawEnemy, ComboHit, ChangeLadderPoint, EscapeButton,
}
