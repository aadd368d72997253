/*
 * Gives the menu typed access to its windows, and a few ways to open one and act on it at once.
 * The window properties pair a panel class with a TypeWindowInMainMenu value and pass through
 * Window<T> to controllerPanel; no reference is kept here, so a read asks again. The result may be
 * null, and callers mostly skip their work then with ?. rather than fail. Since reading a property
 * leaves the screen as it is, a caller can fill a panel first and open it afterwards by its enum
 * value. What is open is read from controllerPanel.currentWindow, not from these properties.
 */
namespace Tavro.Menu;

/// <summary>Leads to each window by its class. Asking for one makes it, but does not open it.</summary>
public sealed partial class ControlUIMainMenu
{
    public ControlMapLevel? controlMapLevel => Window<ControlMapLevel>(TypeWindowInMainMenu.MapSelect);
    public ControlUISKillUpPlayer? controlSkillUpdate => Window<ControlUISKillUpPlayer>(TypeWindowInMainMenu.Skill);
    public ControlUIUpdateChar? controlUpgradeEquipment => Window<ControlUIUpdateChar>(TypeWindowInMainMenu.Update);
    public ControlUIMode? controlPanelMode => Window<ControlUIMode>(TypeWindowInMainMenu.Mode);
    public ControlUIPVPMode? controlPanelPVPMode => Window<ControlUIPVPMode>(TypeWindowInMainMenu.ArenaMode);
    public ControlUIPVPMainMenu? controlUIPvpMainMenu => Window<ControlUIPVPMainMenu>(TypeWindowInMainMenu.PVPMainMenu);
    public ControlUINamePVP? controlUiNamePVP => Window<ControlUINamePVP>(TypeWindowInMainMenu.InputNamePVP);
    public ControlUIPVPReward? controlUIPvpReward => Window<ControlUIPVPReward>(TypeWindowInMainMenu.RewardPVP);
    public ControlUILeaderBoardRewardPVP? controlUILeaderboardRewardPVP => Window<ControlUILeaderBoardRewardPVP>(TypeWindowInMainMenu.LeaderboardPVP);
    /// <summary>
    /// Reaches the survival request whatever mode is chosen. controlRequesMapBase gives this same
    /// window only while CurrentModePlay is SurvivalMode, and the MapRequest one in any other mode.
    /// </summary>
    public ControlRequestServival? controlRequestServival => Window<ControlRequestServival>(TypeWindowInMainMenu.Survival);
    public ControlRequestTrickMode? controlRequestTrickMode => Window<ControlRequestTrickMode>(TypeWindowInMainMenu.TrickGame);
    public ControlUIRaidInfo? controlRaidInfo => Window<ControlUIRaidInfo>(TypeWindowInMainMenu.PopupRaidInfo);
    public ControlUIShop? controlShop => Window<ControlUIShop>(TypeWindowInMainMenu.Shop);
    public ControlUIPackageInfo? controlPackageInfo => Window<ControlUIPackageInfo>(TypeWindowInMainMenu.PackageInfo);
    public ControlUIInvestmentChoose? controlUIInvestmentChoose => Window<ControlUIInvestmentChoose>(TypeWindowInMainMenu.InvestmentChoose);
    /// <summary>
    /// BuyCompleteInvestment calls Init on this panel before TryOpen, so the index is already set
    /// when the window appears.
    /// </summary>
    public ControlUIInvestmentDaily? controlUIInvestmentDaily => Window<ControlUIInvestmentDaily>(TypeWindowInMainMenu.InvestmentDaily);
    public ControlUIInvestmentDailyMultiPackage? controlUIInvestmentDailyMultiPackage =>
        Window<ControlUIInvestmentDailyMultiPackage>(TypeWindowInMainMenu.InvestmentDailyMultiPackage);
    public ControlUISkipBattle? controlUISkipBattle => Window<ControlUISkipBattle>(TypeWindowInMainMenu.SkipBattlePVE);
    public ControlUISkipSurvival? controlUISkipSurvival => Window<ControlUISkipSurvival>(TypeWindowInMainMenu.SkipSurvival);
    public ControlUILadder? controlUiLadder => Window<ControlUILadder>(TypeWindowInMainMenu.Ladder);
    public ControlUILadderReward? controlUiLadderReward => Window<ControlUILadderReward>(TypeWindowInMainMenu.LadderReward);
    public ControlPersonalRecord? controlPersonalRecord => Window<ControlPersonalRecord>(TypeWindowInMainMenu.PersonalRecord);
    public ControlUIRaid? controlRaid => Window<ControlUIRaid>(TypeWindowInMainMenu.PopupRaid);
    public ControlUIBuyTurnRaid? controlUIBuyTurnRaid => Window<ControlUIBuyTurnRaid>(TypeWindowInMainMenu.BuyTurnRaid);
    public ControlUICollections? collections => Window<ControlUICollections>(TypeWindowInMainMenu.Collection);
    public ControlUIBlackMarket? controlBlackMarket => Window<ControlUIBlackMarket>(TypeWindowInMainMenu.BlackMarket);
    public ControlUIStarterPackage? controlStarterPackage => Window<ControlUIStarterPackage>(TypeWindowInMainMenu.StarterPackage);
    public ControlUiAdvancePack? controlAdvancePack => Window<ControlUiAdvancePack>(TypeWindowInMainMenu.AdvancePackage);
    public ControlUIFirstPurchase? controlFirstPurchase => Window<ControlUIFirstPurchase>(TypeWindowInMainMenu.FirstPurchase);
    /// <summary>
    /// BuyLimitedOfferComplete reports the bought id here without checking that this window is the
    /// current one.
    /// </summary>
    public ControlUILimitedOffer? controlUILimitedOffer => Window<ControlUILimitedOffer>(TypeWindowInMainMenu.LimitedOffer);
    public ControlUIPremiumUser? controlUIPremiumUser => Window<ControlUIPremiumUser>(TypeWindowInMainMenu.PremiumUser);
    public ControlCostume? controlUICostum => Window<ControlCostume>(TypeWindowInMainMenu.Costume);
    public ControlSocial? controlUILogin => Window<ControlSocial>(TypeWindowInMainMenu.Login);
    public ControlUISetting? controlUISetting => Window<ControlUISetting>(TypeWindowInMainMenu.Setting);
    public ControlUIQAndA? controlUIQAndA => Window<ControlUIQAndA>(TypeWindowInMainMenu.QAndA);
    /// <summary>
    /// Three windows share the RewardItems class: ShowItems here, ShowTenItems and ShowOneItem
    /// below. Only the enum value tells them apart. TellRewards and TellInTurn use this one, and
    /// IsTelling looks for ShowItems alone, so moving those rewards to another of the three would
    /// mean changing that test too.
    /// </summary>
    public RewardItems? rewardItems => Window<RewardItems>(TypeWindowInMainMenu.ShowItems);
    /// <summary>
    /// WelcomeBack generates the gift's items on this panel first and opens GiftRetention second.
    /// That order works because reading the property needs no open window.
    /// </summary>
    public ControlUIGiftRetention? controlUIGiftRetention => Window<ControlUIGiftRetention>(TypeWindowInMainMenu.GiftRetention);
    public PanelQuestAchievement? controlUIQuestAchievement => Window<PanelQuestAchievement>(TypeWindowInMainMenu.DailyQuestAchievement);
    public ControlUIDailyReward? controlDailyReward => Window<ControlUIDailyReward>(TypeWindowInMainMenu.Event);
    public ControlUIAccumulateSpend? controlUIAccumulateSpend => Window<ControlUIAccumulateSpend>(TypeWindowInMainMenu.AccumulateSpend);
    public ControlUINewPlayerGift? controlNewPlayGift => Window<ControlUINewPlayerGift>(TypeWindowInMainMenu.NewPlayerGift);
    public ControlUIAdsReward? controlUIAdsReward => Window<ControlUIAdsReward>(TypeWindowInMainMenu.AdsRewardMain);
    /// <summary>
    /// While this window or GiftRetention is the current one, TellRewards queues rewards under
    /// Turn.Reward instead of opening them at once.
    /// </summary>
    public ControlUINewFeed? controlNewFeed => Window<ControlUINewFeed>(TypeWindowInMainMenu.NewFeed);
    public ControlRequestMap? controlRequestMap => Window<ControlRequestMap>(TypeWindowInMainMenu.MapRequest);
    public ControlUIAccessories? controlAccessory => Window<ControlUIAccessories>(TypeWindowInMainMenu.Accessories);
    public PopupInventoryController? popupInventoryController => Window<PopupInventoryController>(TypeWindowInMainMenu.PopupInfoItemInventory);
    /// <summary>
    /// SlotGroup.OfferMore opens this window by its enum value, after putting the kind of place for
    /// sale in the static ItemBuySlotUI.typeResource. Another way in has to set that field first as
    /// well.
    /// </summary>
    public PopupBuySlotInventoryController? popupBuySlotInventoryController =>
        Window<PopupBuySlotInventoryController>(TypeWindowInMainMenu.PopupBuySlotInventory);
    public PopupFullSlot? controlUiFullSlot => Window<PopupFullSlot>(TypeWindowInMainMenu.PopupFullSlot);
    public ControlUIOptain? controlUIOptain => Window<ControlUIOptain>(TypeWindowInMainMenu.Optain);
    public PopupInfoItem? popupInfoItem => Window<PopupInfoItem>(TypeWindowInMainMenu.PopupInfoItem);
    public PanelEquipController? controlUIEquip => Window<PanelEquipController>(TypeWindowInMainMenu.SkinEquip);
    public ControlUINotificationCombine? controlNotificationCombine => Window<ControlUINotificationCombine>(TypeWindowInMainMenu.NotificationCombine);
    public ControlUIOpenChest? openChestOpenUI => Window<ControlUIOpenChest>(TypeWindowInMainMenu.PopupOpenChest);
    public ControlUIPopupPercent? controlUIPopupPercent => Window<ControlUIPopupPercent>(TypeWindowInMainMenu.PopupPercent);
    public ControlUILuckyPrize? controlLuckyPrize => Window<ControlUILuckyPrize>(TypeWindowInMainMenu.LuckyPrize);
    public ControlUILuckyPrizeWheel? controlLuckyPrizeWheel => Window<ControlUILuckyPrizeWheel>(TypeWindowInMainMenu.LuckyPrizeWheel);
    public ControlUIEventNoel? controlNoel => Window<ControlUIEventNoel>(TypeWindowInMainMenu.NoelEvent);
    public ControlUIHaloweenTrickOrTreat? controlUIHaloweenTrickOrTreat => Window<ControlUIHaloweenTrickOrTreat>(TypeWindowInMainMenu.HaloweenTrickOrTreat);
    public ControlUILimitedEvent? controlLimitedEvent => Window<ControlUILimitedEvent>(TypeWindowInMainMenu.LimitedEvent);
    public ControlUIChooseItem? chooseItems => Window<ControlUIChooseItem>(TypeWindowInMainMenu.ChooseItem);
    public RewardItems? rewardTenItems => Window<RewardItems>(TypeWindowInMainMenu.ShowTenItems);
    public RewardItems? rewardOneItem => Window<RewardItems>(TypeWindowInMainMenu.ShowOneItem);

    /// <summary>The request window of the way to fight that was chosen.</summary>
    public ControlRequestMapBase? controlRequesMapBase => Window<ControlRequestMapBase>(
        ModeManager.Instance.CurrentModePlay == TypeMode.SurvivalMode ? TypeWindowInMainMenu.Survival : TypeWindowInMainMenu.MapRequest);

    /// <summary>
    /// The constraint only asks for some MainMenuBasePanel, so the compiler accepts any panel class
    /// with any enum value. The properties above are where the right pairs are stated; check both
    /// halves when adding one.
    /// </summary>
    T? Window<T>(TypeWindowInMainMenu type) where T : MainMenuBasePanel => controllerPanel.GetPanelControl<T>(type);

    /// <summary>No window is open; pop-ups are <see cref="PopupManager"/>'s to know.</summary>
    public bool IsAllPopupClose => controllerPanel.currentWindow == TypeWindowInMainMenu.None;

    /// <summary>Opens a window over the current one; false if it could not be made, which is then logged.</summary>
    public bool TryOpen(TypeWindowInMainMenu type)
    {
        // The outcome is not taken from this call but from currentWindow below.
        controllerPanel.OpenPopupAndKeepParent(type);
        // With Shop open and Skill asked for, currentWindow is Skill after a success, which gives
        // true; if it is still Shop, the answer is false.
        return controllerPanel.currentWindow == type;
    }

    /// <summary>Opens a window on the tab of this name.</summary>
    public void OpenTab(TypeWindowInMainMenu type, string tab, bool isCloseParent = false)
    {
        // Both ways open the window; they differ in what becomes of the one it was opened from.
        if (isCloseParent) controllerPanel.OpenPopupAndCloseParent(type);
        else controllerPanel.OpenPopupAndKeepParent(type);
        // The type is known only at run time, so the untyped lookup is used instead of a property.
        // If there is no panel, or no TabHost among its children, the chain stops at null and no
        // tab is selected.
        controllerPanel.GetControllerUI(type)?.GetInChildren<TabHost>(true)?.Select(tab);
        // Stands outside the null chain above, so it runs even when no tab could be selected.
        FeatureNews.See(type, tab);
    }

    /// <summary>For a player who was sent to a window to make his hero stronger: what he can raise or wear there.</summary>
    public void PointOutGrowth(TypeWindowInMainMenu window)
    {
        // The ! only quiets the compiler and checks nothing at run time: this panel has to be
        // obtainable when the method is called for Skill. Windows other than the two tested here
        // pass through without effect.
        if (window == TypeWindowInMainMenu.Skill) controlSkillUpdate!.SelectWhatCanGrow();
        // ToPutOn is null when the hero has no free place or nothing in the bag suits him, and
        // then nothing is put on. Otherwise it is the spare with the most points at its present
        // level: one worth 900 goes before one worth 700, even if the latter is rarer. Wear
        // receives the id from the accessory's data, not the idOnInventory of that copy.
        if (window == TypeWindowInMainMenu.Accessories && SpareAccessories.ToPutOn is { } thing) controlAccessory!.Wear(thing.id);
    }

    /// <summary>
    /// The shop panel does its own opening, so TryOpen is not involved and the caller gets no sign
    /// if the panel is null. The gold notice passes true here, to close the window it came from.
    /// </summary>
    public void OpenShop(TypeTabShop tab, bool isCloseParent = false) => controlShop?.OpenPanelShopOther(tab, isCloseParent);

    /// <summary>
    /// Passes the level on without opening the window, so it can be called while another one is on
    /// screen.
    /// </summary>
    public void SetLevelItems(int level) => controlUpgradeEquipment?.SetLevel(level);

    /// <summary>
    /// Like SetLevelItems, this reaches the panel whether or not the map is showing, and does
    /// nothing if the panel is null.
    /// </summary>
    public void ClearAllStateMapLevel(int indexNext) => controlMapLevel?.ClearItemLevel(indexNext);
}
