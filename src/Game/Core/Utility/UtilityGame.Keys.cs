namespace Tavro.Core;

/// <summary>Keys of the preferences and words in saved data. Players' files hold them, so they stay as they are.</summary>
public static partial class UtilityGame
{
    // The saved records; a hero's record adds its slot id.
    public const string DataPlayer = "dataPlayer";
    public const string DataPlayerObscured = "dataPlayerObscured";
    public const string DataCreatePlayerObscured = "dataCreatePlayerObscured";
    public const string DataAccountObscured = "dataAccountObscured";
    public const string Session = "SESSION";

    /// <summary>With a hero's slot id behind it.</summary>
    public const string KeyRaidPrize = "RaidPrize";

    // Who plays, and since when.
    public const string KeyIdUser = "KeyIdUser";
    public const string country_code_key = "KeyCountryUser";
    public const string FirstTime = "FirstTime";
    public const string KeyLastDayLogin = "LastDayLoginGame";
    public const string FirstPlayGameTime = "FirstPlayGameTime";
    public const string NewVersion = "newVersion";
    public const string RatedGame = "RatedGame";
    public const string FirstBranchPoint = "FirstBrandPoint";

    // The cloud backup.
    public const string KeyTimeAutoBackup = "KeyTimeAutoBackup";
    public const string KeyEnableRestore = "KeyEnableRestore";
    public const string KeyVersionDataBackup = "KeyVersionData";

    // Settings.
    public const string SoundBgm = "soungBgm";
    public const string SoundSe = "soungSe";
    public const string IsEnableAutoButton = "IsEnableAutoButton";
    public const string IsEnableNotiFullStamina = "IsEnableNotiFullStamina";
    public const string IsEnableNotiHaveLimitedOffer = "isEnableNotiHaveLimitedOffer";
    public const string IsEnableNotiBeforeEndLimitedOffer = "IsEnableNotiBeforeEndLimitedOffer";

    // Currencies, as tables and old saves name them.
    public const string Soul = "soul";
    public const string Gold = "gold";
    public const string Stamina = "stamina";
    public const string Skip = "skip";
    public const string EventCoin = "event_coin";

    // Purchases and offers.
    public const string RemoveAds = "removeAds";
    public const string PurchaseCounter = "PurchaseCounter";
    public const string PurchaseMoneyCount = "PurchaseMoneyCout";
    public const string AccumulateSpendRewarded = "AccumulateSpendRewarded";
    public const string KeyIsAutoShowStarterPackage = "IsAutoShowStarterPackage";
    public const string KeyIsBoughtStarterPackage = "IsBoughtStarterPackage";
    public const string KeyIsSeenGrowUpPackage = "IsSeenGrowUpPackage";
    public const string KeyIsSeenGrowUpPackageSkip = "IsSeenGrowUpPackageSkip";
    public const string KeyBlackMarketUserData = "KeyBlackMarketDataUser";
    public const string KeyRewardInstallHM = "RewardInstallHM";
    public const string ValueShopTypeSuggest = "SuggestShop";
    public const string ValueShopTypeNormal = "NormalShop";

    // Gifts, bets and ratios for a time. The chest's key adds the chest's id.
    public const string UnlockBetFeature = "unlockBet";
    public const string ExpiryDateLimitedExpRatio = "ExpiryDateLimitedExpRatio";
    public const string ExpiryDateLimitedGoldRatio = "ExpiryDateLimitedGoldRatio";
    public const string KeyTimeToChestFree = "TimeToFreeChest_";

    // What is remembered of the ladder.
    public const string KeyGroupLadder = "KeyGroupLadder";
    public const string KeyTimeGetLeaderBoard = "TimesGetLadderLeaderBoard";
    public const string KeyDataLadderLeaderBoard = "dataLeaderBoardData";
    public const string KeyTimeGetGroupDataLadder = "TimesGetGroupLadder";
    public const string KeySaveBotLadderData = "KeySaveBotDataLadder";
    public const string KeyServerOfLadder = "ServerOfLadder";
}
