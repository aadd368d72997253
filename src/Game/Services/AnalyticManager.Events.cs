/*
 * Turns what happens in the game into analytics events. Many methods build their parameters with
 * the small helpers at the end and hand them to Tell, which passes them on to Send; others give
 * plain values to LogEventUserBehaviour. Purchases, premium tiers and unlocked maps go to
 * LogEventFacebook as well. No state is kept here, but LogPurchase reads the purchase and popup
 * managers, so what it logs depends on when it is called.
 */
namespace Tavro.Services;

/// <summary>The events with values of their own names.</summary>
public sealed partial class AnalyticManager
{
    /// <summary>The game was opened or goes on at another screen, which is an event of that name.</summary>
    public static void LogScenceTitle(string name)
    {
        // Two events go out: the app-open event with the device mark, then one without parameters
        // that is named after the screen.
        LogEventUserBehaviour(FireBaseManager.EventAppOpen, DeviceMark);
        Tell(name);
    }

    public static void LogLevelUp(int level) => Tell(FireBaseManager.EventLevelUp, Number(FireBaseManager.ParameterLevel, level));

    public static void LogOpenGame(int level, TypeLevelMap levelMap, int mapId, int stageId) =>
        Tell(FireBaseManager.EventOpenGame, [Number(FireBaseManager.ParameterLevel, level), Difficulty(levelMap), .. Stage(mapId, stageId)]);

    // ---- shops and purchases ----

    public static void LogOpenShop(TypeTabShop type, string shopOpenType) =>
        Tell(FireBaseManager.EventOpenShop, Content(type), Text(FireBaseManager.ParameterShopType, shopOpenType));

    public static void LogBuyShopItem(TypeTabShop type, int itemId) =>
        Tell(FireBaseManager.EventBuyShop, Content(type), Number(FireBaseManager.ParameterShopItemId, itemId));

    public static void LogBuyShopItem(TypeTabShop type, int itemId, string typeShop) =>
        Tell(FireBaseManager.EventBuyShop, Content(type), Number(FireBaseManager.ParameterShopItemId, itemId),
            Text(FireBaseManager.ParameterShopType, typeShop));

    public static void LogEventClickItem(ItemTypeBuy type, int itemId) => LogEventUserBehaviour(FireBaseManager.EventViewIAPItem, type, itemId);

    public static void LogEventIAPItemSuccess(ItemTypeBuy type, int itemId, string typeShop) =>
        LogEventUserBehaviour(FireBaseManager.EventBuyIAPItem, typeShop, type, itemId);

    /// <summary>Money was paid and the goods were handed over; a restored purchase is no new one.</summary>
    public static void LogPurchase(ItemTypeBuy type, int itemId)
    {
        // Without an IAPManager the pattern does not match, and the purchase is logged as a new
        // one.
        if (IAPManager.Instance is { isRestore: true }) return;
        // Looks at the popup that is current right now, so a suggested purchase has to be logged
        // before its popup gives way to another state; otherwise it counts as a normal one.
        var wasSuggested = PopupManager.Instance is { currentPopup: PopupType.BuyItem };
        LogEventIAPItemSuccess(type, itemId, wasSuggested ? UtilityGame.ValueShopTypeSuggest : UtilityGame.ValueShopTypeNormal);
        // A negative id becomes 0 in this event's name only: for -1 the name is formatted with 0,
        // while the other two events still carry -1.
        LogEventUserBehaviour(UtilityGame.Format(FireBaseManager.EventBuyIap_Details, type, Math.Max(itemId, 0)));
        LogEventFacebook(FacebookManager.EventIAP, type.ToString(), UtilityGame.Format("{0}", itemId));
    }

    /// <summary>Every tier on the way counts, also those that one purchase skips.</summary>
    public static void LogReachTier(TypePremiumUser from, TypePremiumUser to)
    {
        // Starts behind the old tier and includes the new one: from value 1 to 3 it logs 2 and 3,
        // and an equal or lower new tier logs nothing. Stepping by one takes the enum's values to
        // be consecutive.
        for (var tier = from + 1; tier <= to; tier++)
        {
            var name = UtilityGame.Format(FireBaseManager.EventPremiumUserReach, tier);
            LogEventUserBehaviour(name);
            LogEventFacebook(name, tier.ToString(), tier.ToString());
        }
    }

    public static void LogClaimAccumulateSpent(string id) =>
        Tell(FireBaseManager.EventClaimAccumulateSpent, Text(FireBaseManager.ParameterLevel, id));

    public static void LogUnlockedBet() => Tell(FireBaseManager.EventUnlockedBet);

    // ---- battles ----

    public static void LogLosePVE(TypeGameOver typeGameOver, TypeLevelMap levelMap, int mapId, int stageId) =>
        Tell(FireBaseManager.EventGameOver, [Content(typeGameOver), .. Stage(mapId, stageId), Difficulty(levelMap)]);

    /// <summary>
    /// Shares its event with LogLosePVE; the fixed content "Raid" stands where that method puts the
    /// TypeGameOver, and tells the two apart.
    /// </summary>
    public static void LogLoseRaid(TypeLevelMap levelMap, int mapId, int stageId) =>
        Tell(FireBaseManager.EventGameOver, [Content("Raid"), .. Stage(mapId, stageId), Difficulty(levelMap)]);

    public static void LogRevivePVE(TypeGameOver typeGameOver, int mapId, int stageId) =>
        Tell(FireBaseManager.EventRevicePVE, [Content(typeGameOver), .. Stage(mapId, stageId)]);

    public static void LogEndSurvival(int minute) => Tell(FireBaseManager.EventEndSurvival, Number(FireBaseManager.ParameterMinute, minute));

    public static void LogUnLockPVEMap(TypeLevelMap type, int mapID, int stageID, int timePlay)
    {
        Tell(FireBaseManager.EventUnlockPVEMap, [Difficulty(type), .. Stage(mapID, stageID), Number(FireBaseManager.ParameterMinuesTime, timePlay)]);
        // IsTest holds back the Facebook event here, while the event above is handed to Send in
        // either case.
        if (!IsTest) LogEventFacebook(FacebookManager.PVEUnlock, "Stage", UtilityGame.Format("{0}.{1}.{2}", type, mapID, stageID));
    }

    public static void LogWatchAdsInGameReward(TypeLevelMap typeMap, int mapId, int stageId) => LogWatchAds("REWARD", typeMap, mapId, stageId);

    public static void LogWatchAdsInGameRevive(TypeLevelMap typeMap, int mapId, int stageId, TypeGameOver type) =>
        LogWatchAds("REVIVE_" + type, typeMap, mapId, stageId);

    /// <summary>
    /// Packs map and stage into one number: map 2, stage 15 gives 2015. This is unambiguous only
    /// while stage ids stay between 0 and 999, as stage 1000 of map 1 would read like stage 0 of
    /// map 2.
    /// </summary>
    static void LogWatchAds(string what, TypeLevelMap typeMap, int mapId, int stageId) =>
        LogEventUserBehaviour(FireBaseManager.EventWatchAdsInGame, UtilityGame.Format("{0}_{1}_{2}", what, typeMap, mapId * 1000 + stageId));

    // ---- the tutorial ----

    public static void LogBeginTutorial(string nameTypeTutorial) => LogEventUserBehaviour(FireBaseManager.EventTutorialBegin, nameTypeTutorial);

    public static void LogCompleteTutorial(string nameTypeTutorial, string step) =>
        LogEventUserBehaviour(FireBaseManager.EventTutorialComplete, nameTypeTutorial, step);

    public static void LogSkipTutorial(string nameTypeTutorial, string step) =>
        LogEventUserBehaviour(FireBaseManager.EventTutorialSkip, nameTypeTutorial, step);

    // ---- backups, which are worth knowing about even while somebody tries things out ----

    public static void LogBackUpdata(bool isSuccess) => LogResult(FireBaseManager.EventBackupData, isSuccess);

    public static void LogRestoreData(bool isSuccess) => LogResult(FireBaseManager.EventRestoreData, isSuccess);

    /// <summary>
    /// Calls Send directly, since Tell has no way to pass testToo. The result travels as the text
    /// True or False.
    /// </summary>
    static void LogResult(string name, bool isSuccess) =>
        Send(name, () => [Text(FireBaseManager.ParameterCallbackResult, isSuccess.ToString())], testToo: true);

    // ---- their parts ----

    static void Tell(string name, params FireBaseParameter[] parameters) => Send(name, () => parameters);

    static FireBaseParameter Text(string name, string text) => new(name, text);

    static FireBaseParameter Number(string name, long number) => new(name, number);

    /// <summary>
    /// Reports whatever ToString gives, so renaming an enum member changes the value that is sent.
    /// </summary>
    static FireBaseParameter Content(object what) => new(FireBaseManager.ParameterContentType, what.ToString()!);

    static FireBaseParameter Difficulty(TypeLevelMap map) => new(FireBaseManager.ParameterLevelMapType, map.ToString());

    /// <summary>
    /// Map first, then stage, as an array that callers spread into their own parameters.
    /// </summary>
    static FireBaseParameter[] Stage(int mapId, int stageId) =>
        [new(FireBaseManager.ParameterMapId, (long)mapId), new(FireBaseManager.ParameterStageId, (long)stageId)];
}
