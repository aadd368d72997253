/*
 * Holds the fixed texts under which events, claimed rewards and their values are reported; the
 * other part of the class declares the calls that take them. A name goes to LogEvent, for instance
 * through AnalyticManager, and FireBaseService hands it unchanged to EventLog, which writes it
 * into a line of JSON. Nothing on that path fills in a placeholder, adds an id or compares the
 * name with this list, so the caller must finish it first. Constants are compiled into the code
 * that uses them, so a changed text counts only once that code is rebuilt.
 */
namespace Tavro.Services;

/// <summary>What the service calls everything. Reports are made of these names, so even a misspelt one stays as it is.</summary>
public abstract partial class FireBaseManager
{
    // ---- events; {0} and {1} are the caller's to fill in ----

    public const string EventAppOpen = "AppOpen";
    public const string EventLevelUp = "LevelUp";
    public const string EventTutorialComplete = "TutorialComplete";
    public const string EventTutorialBegin = "TutorialBegin";
    public const string EventFirstOpenMainMenu = "First_Open_Main";
    public const string EventStarterPackageAutoShow = "AutoShowStarterPackge";
    public const string EventAdvancePackageAutoShow = "AutoShowAdvancePackge";
    public const string EventUseAccessoriesByMode = "UseAccessoriesByMode";
    public const string EventOpenRateAsk = "OpenRateAsk";
    /// <summary>
    /// Needs two values through string.Format: "a" and "b" give IAP_a_b, and passing only one
    /// throws a FormatException.
    /// </summary>
    public const string EventBuyIap_Details = "IAP_{0}_{1}";
    public const string EventBackupData = "BackupData";
    public const string EventRestoreData = "RestoreData";
    public const string EventUnlockedBet = "UnlockedBet";
    public const string EventClaimAccumulateSpent = "ClaimAccumulateSpent";
    public const string EventBuyShop = "BuyShop";
    public const string EventTutorialSkip = "TutorialSkip";
    public const string EventGameOver = "GameOver";
    public const string EventEndSurvival = "EndSurvival";
    public const string EventRevicePVE = "ReviePVE";
    public const string EventWatchAdsInGame = "WatchAdsInGame";
    /// <summary>
    /// Here the text itself begins with "Event", as in the next two, so search a log for the text
    /// and not for the constant's name.
    /// </summary>
    public const string EventViewIAPItem = "EventViewIAPItem";
    public const string EventBuyIAPItem = "EventBuyIAPItem";
    public const string EventBuyItemByIngameMoney = "EventBuyItemByInGameMoney";
    /// <summary>
    /// AnalyticManager.LogClick sends each button under this one name; the button's own name
    /// travels as Param0.
    /// </summary>
    public const string EventOtherClick = "Click_Other";
    /// <summary>
    /// FacebookManager has an event with the same text. In the log they differ by their key,
    /// "event" here and "social" there.
    /// </summary>
    public const string EventOpenGame = "OpenGame";
    public const string EventOpenShop = "OpenShop";
    public const string EventSuggestShop = "SuggestShop";
    public const string EventUnlockPVEMap = "UnlockPVE";
    public const string EventUpgradeSkill = "SkillTree_Upgrade";
    public const string EventResetSkill = "SkillTree_Reset";
    public const string EventWinPVE = "PVE_Win";
    public const string EventLosePVE = "PVE_Lose";
    public const string EventRaidResult = "Raid_Result";
    public const string EventCompletePVP = "PVP_Complete";
    public const string EventWinPVPBet = "PVP_Bet_Win";
    public const string EventLosePVPBet = "PVP_Bet_Lose";
    public const string EventSurvivalPowerUpUse = "Survival_PowerUp_Use";
    public const string EventSurvivalPlay = "Survial_Play";
    public const string EventPlayChar = "SelectChar_Play";
    public const string EventDeleteChar = "SelectChar_Delete";
    public const string EventQuestComplete = "Quest_Complete";
    public const string EventPVPFindOpponent = "PVP_Play_FindOpponent";
    public const string EventPlayPVENormal = "PlayMode_PVE_Normal";
    public const string EventPlayPVESkip = "PlayMode_PVE_Skip";
    public const string EventPlaySurvivalNormal = "PlayMode_Survival_Normal";
    public const string EventPlaySurvivalSkip = "PlayMode_Survival_Skip";
    public const string EventCreateCharView = "CreateChar_View";
    public const string EventCreateCharCreate = "CreateChar_Create";
    public const string EventWatchAdsInMainMenu = "MM_Monetization_RewardVideo";
    public const string EventUpgradeEquipmentItem = "MM_Upgrade_Equip";
    public const string EventAchievementComplete = "MM_Achievement_Complete";
    public const string EventTryHero = "TryHero";
    public const string EventLoseTrickMode = "Trick_Lose";
    public const string EventSpinTrickModeResult = "Spin_TrickMode";
    /// <summary>
    /// The value becomes part of the name, so 1 and 10 make two separate events, OpenChestSingle_1
    /// and OpenChestSingle_10.
    /// </summary>
    public const string EventOpenChestSingleaFormat = "OpenChestSingle_{0}";
    public const string EventOpenChestMultiFormat = "OpenChestMulti_{0}";
    public const string EventOpenWinLoseDialog = "OpenWinLoseDialog";
    public const string EventJoinLadderSeason = "JoinLadderSeason";
    public const string EventPlayLadder = "PlayLadderAndResult";
    public const string EventBuyShopLadder = "BuyShopLadder";
    public const string EventOpenLeaderBoardLadder = "OpenLeaderBoardLadder";
    public const string EventBuyTurnLadder = "BuyTurnLadder";
    /// <summary>
    /// The order of the two values matters: 1 and 2 give PVE_CompleteWin_1_2, while 2 and 1 name
    /// another event.
    /// </summary>
    public const string EventCompleteMap = "PVE_CompleteWin_{0}_{1}";
    public const string EventReceiveDailyReward = "DailyReward_{0}";
    public const string EventLevelReach = "LevelReach_{0}";
    public const string EventPremiumUserReach = "VipReach_{0}";
    public const string EventCompleteFirstTutorials = "Complete_First_Tut";

    // ---- rewards claimed in an event, each followed by its id ----

    public const string ParamClaimLadderEvent = "claim_ladder_event_";
    /// <summary>
    /// Has no placeholder, so the id is appended: with 3 it reads claim_viral_event_3.
    /// string.Format would return the text as it is and lose the id.
    /// </summary>
    public const string ParamClaimViralEvent = "claim_viral_event_";
    public const string ParamClaimLoginEvent = "claim_login_event_";
    public const string ParamClaimStageEvent = "claim_stage_event_";
    public const string ParamClaimSpinEvent = "claim_spin_event_";
    /// <summary>
    /// Unlike its neighbours it does not start with "claim_", so a search by that prefix misses it.
    /// </summary>
    public const string ParamClaimContinuousEvent = "continuous_spend_claim_";
    public const string ParamClaimExchangeEvent = "claim_exchange_event_";
    public const string ParamClaimEventLevelChallenges = "claim_event_level_chalenge_";

    // ---- parameters ----

    public const string ParameterContentType = "ContentType";
    /// <summary>
    /// These names count only where a caller builds a FireBaseParameter itself, since
    /// LogEventUserBehaviour names its values Param0, Param1 and so on. EventLog writes them as
    /// keys beside "time" and "event".
    /// </summary>
    public const string ParameterLevel = "Level";
    public const string ParameterShopItemId = "ShopItemId";
    public const string ParameterShopType = "ShopType";
    public const string ParameterMapId = "MapId";
    public const string ParameterStageId = "StageId";
    public const string ParameterMinuesTime = "MinutesTime";
    public const string ParameterCallbackResult = "CallbackResult";
    /// <summary>
    /// A key of its own, apart from MinutesTime; values under one are not found under the other.
    /// </summary>
    public const string ParameterMinute = "Minute";
    public const string ParameterLevelMapType = "LevelMapType";
}
