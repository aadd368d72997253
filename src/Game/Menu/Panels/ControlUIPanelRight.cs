using static Tavro.Core.TypeWindowInMainMenu;

namespace Tavro.Menu;

/// <summary>Gifts, events and offers. Others decide which of them are seen and which wear a dot; the grid closes the gaps by itself.</summary>
public sealed class ControlUIPanelRight : MenuBar
{
    public ButtonWithNotification buttonDailyQuestAchievement = null!, buttonAccessory = null!, buttonEvent = null!, buttonCostume = null!;
    public ButtonWithNotification buttonLuckyWheel = null!, buttonBlackMarket = null!, buttonLimitedEvent = null!, buttonDailyVideoReward = null!;
    public ButtonWithNotification buttonInvestmentProfit = null!, buttonFacebookCommunity = null!, buttonFirstPurchase = null!;
    public ButtonWithNotificationAndTime buttonHaloween = null!, buttonNoel = null!, buttonNewPlayerGift = null!, buttonOnlineGift = null!;
    public ButtonWithNotificationAndTime buttonStarterPack = null!, buttonAdvancePack = null!, buttonLimitedOffer = null!;
    public UnlockButtonControl buttonLevelRequiredControl = null!;

    /// <summary>Since the game was started.</summary>
    static readonly WorldSlot<bool> wasCostumeSeen = new();

    public static bool WasCostumeSeen => wasCostumeSeen.Value;

    protected override void OnWake() => AddListenerOnClickButton();

    protected override void OnStart() => CheckButton();

    /// <summary>All others only open the window that their template names.</summary>
    void AddListenerOnClickButton()
    {
        buttonDailyQuestAchievement.OnClick = QuestAchievementOnClick;
        buttonDailyVideoReward.OnClick = VideoOnClick;
        buttonEvent.OnClick = EventOnClick;
        buttonCostume.OnClick = CostumeOnClick;
        buttonBlackMarket.OnClick = BlackMarketOnclick;
        buttonFirstPurchase.OnClick = FirstPurchaseOnClick;
        buttonStarterPack.OnClick = StarterPackOnClick;
        buttonAdvancePack.OnClick = AdvancePackOnClick;
    }

    public void CheckButton() => buttonLevelRequiredControl.CalculatorButtonAllTime();

    ButtonDock? Unfolded => Object.GetAll<ButtonDock>().Find(static dock => dock.Open is not null);

    /// <summary>The player is choosing from a group of buttons.</summary>
    public bool IsUnfolded => Unfolded is not null;

    /// <returns>Whether a group of buttons was open.</returns>
    public bool Fold()
    {
        if (Unfolded is not { } open) return false;
        open.Open = null;
        return true;
    }

    // ---- clicks ----

    public void FacebookOnClick() => OpenOver(FriendsLeaderboard);
    public void QuestOnClick() => controlsUI.OpenTab(DailyQuestAchievement, "quest");
    public void AchievementOnClick() => controlsUI.OpenTab(DailyQuestAchievement, "achievement");
    public void UnlockModeOnClick() => OpenInstead(UnlockMode);
    public void FirstPurchaseOnClick() => OpenAndCount(FirstPurchase, "MM_First_Purchase");
    public void StarterPackOnClick() => OpenAndCount(StarterPackage, "MM_Open_Starter_Package");
    public void AdvancePackOnClick() => OpenAndCount(AdvancePackage, "MM_Open_Advance_Package");
    public void RemoveAdsOnClick() => Menu.BuyRemoveAd();

    static void OpenAndCount(TypeWindowInMainMenu window, string click)
    {
        OpenOver(window);
        AnalyticManager.LogClick(click);
    }

    /// <summary>On the tab that a lesson is about, or else where something waits.</summary>
    public void QuestAchievementOnClick()
    {
        var showsAchievements = Menu.tutorialAchievement.IfAlive() is { isPlaying: true }
            || Menu.tutorialDailyQuest.IfAlive() is not { isPlaying: true }
            && Menu.isCanRewardDaAchievement && !GameManager.Instance.questManager.IsCanRewardDailyQuest;
        if (showsAchievements) AchievementOnClick();
        else QuestOnClick();
    }

    /// <summary>The button is called News, so it begins with them; other ways in lead to the page of our other game.</summary>
    public void NewfeedOnClick()
    {
        UtilityGame.IsClickNewFeed = false;
        OpenAndCount(NewFeed, "MM_Newfeed");
    }

    public void VideoOnClick()
    {
        if (UtilityGame.haveTimeServer)
        {
            OpenInstead(AdsRewardMain);
            return;
        }
        Menu.GetTimeFromServer(controlsUI.TryShowNotiAds);
        PopupManager.Instance.OpenNotification(UtilityGame.DisconnectServer);
    }

    public void EventOnClick() => controlsUI.controlDailyReward?.CheckToOpen();

    public void CostumeOnClick()
    {
        SetNotificationCostume(false);
        wasCostumeSeen.Value = true;
        OpenOver(Costume);
    }

    public void BlackMarketOnclick()
    {
        OpenOver(BlackMarket);
        SetNotificationBlackMarket(false);
    }

    // ---- the same as a click, for whoever leads there by code ----

    public void InvesmentDailyOnClick() => buttonInvestmentProfit.OnClickButton();
    public void CommunityOnclick() => buttonFacebookCommunity.OnClickButton();
    public void LimitedEventOnClick() => buttonLimitedEvent.OnClickButton();
    public void AccessoriesOnClick() => buttonAccessory.OnClickButton();
    public void LuckyPrizeOnClick() => buttonLuckyWheel.OnClickButton();
    public void NewPlayerGift() => buttonNewPlayerGift.OnClickButton();
    public void NoelOnClick() => buttonNoel.OnClickButton();
    public void HalloweenOnClick() => buttonHaloween.OnClickButton();
    public void LimitedOfferOnClick() => buttonLimitedOffer.OnClickButton();
    public void OnlineGiftOnClick() => buttonOnlineGift.OnClickButton();

    // ---- dots ----

    public void SetNotiWatchAds(bool value) => buttonDailyVideoReward.notification.Active = value;
    public void SetNotificationDailyQuestAndAchievement(bool value) => buttonDailyQuestAchievement.notification.Active = value;
    public void SetNotiComunity(bool value) => buttonFacebookCommunity.notification.Active = value;
    public void SetNotificationFacebook(bool value) => SetNotiComunity(value);
    public void SetNotificationCostume(bool value) => buttonCostume.notification.Active = value;
    public void SetNotificationLimitedEvent(bool value) => buttonLimitedEvent.notification.Active = value;
    public void SetNotiEvent(bool value) => buttonEvent.notification.Active = value;
    public void SetNotificationLuckyWheel(bool value) => buttonLuckyWheel.notification.Active = value;
    public void SetNotificationBlackMarket(bool value) => buttonBlackMarket.notification.Active = value;
    public void SetNotificationInvestmentProfit(bool value) => buttonInvestmentProfit.notification.Active = value;
    public void SetNotificationFirstPurchase(bool value) => buttonFirstPurchase.notification.Active = value;
    public void SetNotificationNewPlayerGift(bool value) =>
        (buttonNewPlayerGift.notification.Active, buttonNewPlayerGift.gift.Active) = (value, controlsUI.isActiveClaimNewPlayerGift);
    public void SetNotiNoel(bool value) => buttonNoel.notification.Active = value;

    // ---- buttons that come and go ----

    public void SetLimitedOffer(bool isActive) => buttonLimitedOffer.Object.Active = isActive;
    public void SetStarterPackage(bool isActive) => buttonStarterPack.Object.Active = isActive;
    public void SetAdvancePackage(bool isActive) => buttonAdvancePack.Object.Active = isActive;
    public void SetActiveStartPurchase(bool isActive) => buttonFirstPurchase.Object.Active = isActive;
    public void SetActiveLimitedEvent(bool isActive) => buttonLimitedEvent.Object.Active = isActive;
    public void SetActiveNoelButton(bool isActive) => buttonNoel.Object.Active = isActive;
    public void SetActiveHaloweenButton(bool isActive) => buttonHaloween.Object.Active = isActive;
    public void SetActiveOnlineGiftButton(bool isActive) => buttonOnlineGift.Object.Active = isActive;

    public void SetIconAdvancePackage(int heroId) => SetIcon(buttonAdvancePack, $"menu/icon_pack_nv{heroId + 1}");

    public void SetActiveNewPlayerGift(bool isActive)
    {
        if (isActive) SetIcon(buttonNewPlayerGift, ObjectDataManager.Instance.currentPlayGiftData.spriteIconName);
        buttonNewPlayerGift.Object.Active = isActive;
    }

    static void SetIcon(ButtonWithNotification button, string picture) => button.buttonSprite.Image = Art.Of(picture);

    /// <summary>It comes with the first fund. After the last payout it keeps its place, faded, until the menu opens again.</summary>
    public void SetButtonInvestmentProfit(bool isShow)
    {
        if (isShow) buttonInvestmentProfit.Object.Active = true;
        buttonInvestmentProfit.button.UsableIf(isShow, "why_all_paid");
        buttonInvestmentProfit.Get<Widget>()!.Alpha = isShow ? 1 : .45f;
    }
}
