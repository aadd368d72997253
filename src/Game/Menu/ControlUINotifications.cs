/*
 * Sets the dots and gift signs on the main menu's buttons from the player's current state. Init
 * ties checks to the events that announce a change, and repeats others on a timer. The checks for
 * survival, PVP, the black market and the online gift are not started by Init, so a caller has to
 * run them. Each check reads the state afresh and writes straight to the bars, which are reached
 * through SceneMainMenu.controls; the menu must therefore exist before any of them runs.
 */
namespace Tavro.Menu;

/// <summary>Decides the main menu's red dots. Whoever changes what one depends on posts an event, and knows nothing of the dot.</summary>
public sealed partial class ControlUINotifications : Component
{
    /// <summary>
    /// The controls can be null outside the main menu, so this and the two bars below are looked up
    /// at each use and not kept.
    /// </summary>
    static SceneMainMenu Menu => SceneMainMenu.controls!;
    static ControlUIPanelBottom Bottom => Menu.controlsUI.controlUIBottom;
    static ControlUIPanelRight Right => Menu.controlsUI.controlPanelRight;
    static GameManager Manager => GameManager.Instance;
    static DataPlayer Hero => Manager.currentDataPlayer;
    static ObjectDataManager Design => ObjectDataManager.Instance;
    static RemoteConfigValue Remote => Manager.remoteConfigvalue!;

    public void Init()
    {
        TryShowNotiFirstGame();
        After(EventID.SpendMoney, CheckEventNoti, CheckLimitedEventNoti);
        After(EventID.LevelUp, CheckEventNoti, UpdateUINoti);
        After(EventID.UpdateNotiEvent, CheckEventNoti, CheckLimitedEventNoti);
        After(EventID.UpdateAchievementProcess, CheckNotiQuestAchievement);
        After(EventID.UpdateQuestProcess, CheckNotiQuestAchievement);
        // Limited events are checked on a timer as well as after events, because a rewarded hour
        // can begin or end without anything being posted.
        CallEvery(CheckLimitedEventNoti, 1, 1);
        CallEvery(CheckNotiAccessory, 0, 1);
        CallEvery(CheckNotiCostume, 0, 1);
        CallEvery(CheckNotiInvestment, 1, 1);
        CallEvery(CheckNotiLuckyWheel, 0, 1);
    }

    /// <summary>
    /// The checks run in the order given. What the event carries is dropped, so a check must find
    /// all it needs in the stored state.
    /// </summary>
    void After(EventID change, params Action[] checks) => this.RegisterListener(change, (_, _) => Array.ForEach(checks, static check => check()));

    public void TryShowNotiFirstGame()
    {
        // The mark for having done this sits on the game manager, not on this component, so a menu
        // that finds it set lights nothing again.
        if (!Manager.isFirstGame || Manager.isFirstNoti) return;
        Right.SetNotiComunity(true);
        Right.SetNotificationCostume(true);
        Manager.isFirstNoti = true;
    }

    // ---- the bottom bar ----

    public void UpdateUINoti()
    {
        Bottom.SetNotificationUpdate(Menu.CheckNotiUpdateEquipment());
        Bottom.SetNotificationSkill(Menu.CheckNotiUpdateSkill());
    }

    /// <summary>
    /// Without a mode manager the pattern fails and the dot goes out. Otherwise the mode must be
    /// both playable and unlockable, and untried by the current hero.
    /// </summary>
    public void CheckNotiSurvivalMode() =>
        Bottom.SetNotiSurvivalMode(!Hero.isPlayedServival && ModeManager.Instance is { CanPlaySurvivalMode: true, CanUnlockSurvivalMode: true });

    /// <summary>
    /// Ladder and PVP are judged separately: with the ladder already played, an open and untried
    /// PVP mode still lights the dot.
    /// </summary>
    public void CheckNotiPVPMode() =>
        Bottom.SetNotiPVPMode(ModeManager.Instance.CanPlayLadder && !Hero.isPlayedLadder || ModeManager.Instance.CanPlayPVPMode && !Hero.isPlayedPVP);

    // ---- deeds and gifts ----

    public void CheckNotiQuestAchievement() =>
        Right.SetNotificationDailyQuestAndAchievement(Manager.questManager.IsCanRewardDailyQuest || Menu.isCanRewardDaAchievement);

    public void CheckNotiAccessory() => Right.buttonAccessory.notification.Active = WorkshopDots.IsAnyDue;

    /// <summary>It only lights the dot: the first run's stays until the page was seen.</summary>
    void CheckNotiCostume()
    {
        // Without the test for the page having been seen, the timer would keep lighting a dot that
        // the visit had put out.
        if (CostumeTrade.IsFirstInReach && !ControlUIPanelRight.WasCostumeSeen) Right.SetNotificationCostume(true);
    }

    public void CheckNotiInvestment() => Right.SetNotificationInvestmentProfit(Manager.IsHaveInvestmentCanClaim());

    /// <summary>Each coin is a turn of its wheel.</summary>
    void CheckNotiLuckyWheel() =>
        Right.SetNotificationLuckyWheel(ResourcesUtil.Instance.GetResourceCoinNormal() > 0 || ResourcesUtil.Instance.GetResourceCoinVip() > 0);

    /// <summary>The day's first visit finds a free restock.</summary>
    public void CheckNotiBlackMarket() => Right.SetNotificationBlackMarket(
        RecordStore.Read<DataBlackMarketUser>(UtilityGame.KeyBlackMarketUserData)?.timeLogin.IsSameDay(UtilityGame.TimeServerNow) != true);

    public void CheckEventNoti()
    {
        // Only what can be claimed counts as a gift. With nothing to claim and a growth package
        // not yet seen, the dot is lit but the gift sign stays off.
        var hasGift = IsHasAccumulateSpendReward() || DailyGifts.IsDue || IsHasGrowUpGift() || IsHasGrowUpGiftSkip();
        Right.SetNotiEvent(hasGift || IsSuggestBuyGrowUp() || IsSuggestBuyGrowUpSkip());
        Right.buttonEvent.gift.Active = hasGift;
        Menu.CheckPremiumUser();
    }

    public void CheckLimitedEventNoti()
    {
        // Until the server's time is known the check is left out, and the dot stays as it was last
        // set.
        if (UtilityGame.haveTimeServer && Right.buttonLimitedEvent.Object.Active) CheckNotiLimitedEvent();
    }

    public void CheckNotiLimitedEvent()
    {
        var events = Enum.GetValues<LimitedEventTab>();
        // Dot and gift sign are decided independently, each by the first tab that answers yes.
        Right.SetNotificationLimitedEvent(events.Any(static tab => tab.HasDot));
        Right.buttonLimitedEvent.gift.Active = events.Any(static tab => tab.HasGift);
    }

    public bool IsHasAccumulateSpendReward() =>
        Design.listAccumulateSpendData.Exists(static tier => tier.IsClaimable(Manager.dataPlayerCreated.accumulateSpendLocal));

    public bool IsHasGrowUpGift() => Design.growUpData.HasGift;

    public bool IsHasGrowUpGiftSkip() => Design.growUpDataSkip.HasGift;

    /// <summary>
    /// The suggestion lasts while the stored number is 0; any other value ends it.
    /// </summary>
    public bool IsSuggestBuyGrowUp() => Preferences.GetInt(UtilityGame.KeyIsSeenGrowUpPackage) == 0;

    public bool IsSuggestBuyGrowUpSkip() => Preferences.GetInt(UtilityGame.KeyIsSeenGrowUpPackageSkip) == 0;

    /// <summary>The gift for staying goes by the seconds played; the countdown only gives the beat.</summary>
    public void CheckNotiOnlineGift()
    {
        if (!Remote.EnableFeatureOnlineGift) return;
        // The countdown's end is simply the present device time, since its callback ignores what
        // it is given and works out the seconds itself. Registering under one key replaces an
        // earlier countdown, so a repeated call does not add a second.
        var beat = new CountTimeData(TypeCountTime.Server_GMT_0, UtilityGame.TimeDeviceNow, static _ => ShowOnlineGift());
        Menu.controlsTimes.RegisterOrOverrideTime(KeyCountTime.OnlineGift, beat, true);
    }

    static void ShowOnlineGift()
    {
        var (stay, button) = (Manager.dataAccount.dataOnlineGift, Right.buttonOnlineGift);
        // With 300 seconds required and 240 played, 60 are left and the time is shown; at 300
        // played, 0 are left and the gift can be claimed. An index past the last gift finds no
        // row, which makes the result null: both comparisons below are then false, and the text
        // says that the gifts have ended.
        var left = Design.listDataOnlineGift.ElementAtOrDefault(stay.idOnlineGiftCurent)?.TimeRequired - stay.timeInGameFromLastReceive;
        button.notification.Active = left <= 0;
        button.timeTag.Active = left <= ButtonWithNotificationAndTime.SoonReady.TotalSeconds;
        button.timeRemainingText.Text = left switch
        {
            null => Localize.GetLocalizedString("end"),
            <= 0 => Localize.GetLocalizedString("claim"),
            _ => UtilityGame.TimeSpanToString(TimeSpan.FromSeconds(left.Value)),
        };
    }
}
