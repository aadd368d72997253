/*
 * Holds one progress object for each feature, created by its initializer, so that a path such as
 * playGiftData.currentGift can be read on a new account without first creating the part.
 */
namespace Tavro.Profile;

/// <summary>The features' progress, one part for each, shared by all heroes of the installation.</summary>
public sealed partial class DataAccount
{
    public UserBetData betData = new();
    public UserQuestData questData = new();
    public UserStarterPackData starterPackData = new();
    public UserDataOnlineGift dataOnlineGift = new();
    public UserAchievementData achievementData = new();
    public UserAdsRewardData rewardAdsMain = new();
    public UserPlayGiftData playGiftData = new();
    public UserFirstPurchaseData firstpurchaseData = new();
    public UserAdvancePackData advancePackData = new();
    public UserDataEventContinuousSpend dataEventContinuousSpend = new();
    public UserDataEventViral dataEventViral = new();
    public UserDataEventLogin dataEventLogin = new();
    public UserDataEventStage dataEventStage = new();
    public UserDataEventLadder dataEventLadder = new();
    public UserDataEventWheel dataEventWheel = new();
    public UserDataEventExchange dataEventExchange = new();
    public UserDataEventLevelChallenges dataEventLevelChallenges = new();

    /// <summary>
    /// Has to be written out because the constructor that takes a ShortDataAccount removes the
    /// implicit one. The initializers above run for both.
    /// </summary>
    public DataAccount() { }
}
