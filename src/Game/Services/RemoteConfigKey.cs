namespace Tavro.Services;

/// <summary>What the service can be asked for.</summary>
public static class RemoteConfigKey
{
    // Events: true~start~end, some with the number of a table behind it.
    public const string KeyEventLadder = "event_ladder_on";
    public const string KeyEventSpin = "event_spin_on";
    public const string KeyEventLogin = "event_login_on";
    public const string KeyEventStage = "event_stage_on";
    public const string KeyEventViral = "event_viral_on";
    public const string KeyEventContinuousSpend = "event_continuous_spend_on";
    public const string KeyEventExchange = "event_exchange_on";
    public const string KeyEventLevelChallenges = "event_level_challenges_on";

    // Features: true, or true~start, or true~start~end.
    public const string KeyFeatureOnlineGift = "feature_online_gift";
    public const string KeyEnableIntensityAds = "feature_intensity_ads";
    public const string KeyEnableRetensionGift = "retension_gift";
    public const string KeyEnablePlayGift = "play_gift";
    public const string KeyEnableFirstPurchaseGift = "first_purchase";
    public const string KeyEnableStarterPackage = "starter_package";
    public const string KeyEnableWaitVideoMain = "wait_video_main";
    public const string KeyEnableStarterGift = "starter_gift";
    public const string KeyEnableOldDropRate = "old_drop_rate";

    // Lists of numbers: 3~5~7.
    public const string KeyLimitedOffer = "limited_offer";
    public const string KeyEnableVideoAdsEndGame = "feature_video_ads_end";

    // Numbers and how far each reaches in a draw: 0:30~1:100.
    public const string KeyTutorials = "tutorial_map";
}
