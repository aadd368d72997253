/*
 * Decides which gift tabs are visible, which one is in front and which carry a dot. CheckToOpen
 * opens the window and lets ShowGift move to a tab that has something to give, while OpenPanelOnly
 * sees to it that a visible tab is selected. InitNotifications works out the dots from DailyGifts
 * and the main menu's notification control, so SceneMainMenu.controls must exist by then. It runs
 * on opening, on a new day and after the events registered in OnWake.
 */
namespace Tavro.RewardsUI;

/// <summary>The window of the gifts: the daily one, the thank-yous for spending, the two funds and the gift codes, a tab each.</summary>
public sealed class ControlUIDailyReward : AnimatorPanel, IShowsDay, IHoldsGifts
{
    public Grid gridLeft = null!;
    public TabUiEvent buttonStarterGift = null!, buttonAccumualteSpend = null!, buttonGiftCode = null!;
    public TabUiEvent buttonLevelUpPackage = null!, buttonLevelUpPackageSkip = null!;
    public SceneObject notiDailyReward = null!, notiLevelUpPackage = null!, notiLevelUpPackageSkip = null!, notiAccumulateSpend = null!;

    /// <summary>On the dots of the funds, which also tell of one that is new.</summary>
    public SceneObject giftLevelUp = null!, giftLevelUpSkip = null!;

    /// <summary>Null until its tab was opened.</summary>
    public ControlUIEventAccumulateSpend? spend => buttonAccumualteSpend.content?.Get<ControlUIEventAccumulateSpend>();

    protected override void OnWake()
    {
        foreach (var change in (EventID[])[EventID.UpdateNotiEvent, EventID.SpendMoney, EventID.LevelUp])
            this.RegisterListener(change, (_, _) => InitNotifications());
    }

    /// <summary>The way in: without the server's time nobody could tell whose turn it is.</summary>
    public void CheckToOpen()
    {
        if (UtilityGame.haveTimeServer)
        {
            Manager?.OpenPopupAndCloseParent(windowType);
            ShowGift();
        }
        else PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("notification_daily_gift_require_network"));
    }

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        // Hidden on an iPhone while lockIos is not 0.
        buttonGiftCode.Object.Active = !StoreProduct.OnIphone || UtilityGame.lockIos == 0;
        buttonStarterGift.Object.Active = DailyGifts.IsOffered;
        TabUiEvent[] tabs = [buttonStarterGift, buttonAccumualteSpend, buttonGiftCode, buttonLevelUpPackage, buttonLevelUpPackageSkip];
        // A selected tab stays in front if it is still visible. Otherwise the first visible one in
        // the order of the array opens, such as the spending tab when the calendar is not offered.
        if (!Array.Exists(tabs, static tab => tab.isSelect && tab.Object.Active)) Array.Find(tabs, static tab => tab.Object.Active)?.OnSelectTab();
        gridLeft.Reposition();
        InitNotifications();
    }

    public void ShowGift()
    {
        var dots = SceneMainMenu.controls!.controlNotification;
        var giving = new (TabUiEvent Tab, bool Gives)[]
        {
            (buttonStarterGift, DailyGifts.IsDue), (buttonLevelUpPackage, dots.IsHasGrowUpGift()),
            (buttonLevelUpPackageSkip, dots.IsHasGrowUpGiftSkip()), (buttonAccumualteSpend, dots.IsHasAccumulateSpendReward()),
        }.Where(static tab => tab.Gives).Select(static tab => tab.Tab).ToList();
        // With both the calendar and a fund giving, a player already on the fund's tab stays
        // there; from a tab that gives nothing the calendar opens, being first in the list.
        if (giving.Count > 0 && !giving.Exists(static tab => tab.isSelect)) giving[0].OnSelectTab();
    }

    public void FocusAccumulateSpend(int index)
    {
        // Selecting comes first, because the page is made when its tab is first opened; until then
        // spend is null and the index would be lost.
        buttonAccumualteSpend.OnSelectTab();
        spend?.CenterIndex(index);
    }

    /// <summary>After its last gift the calendar was away, and comes back with the new day.</summary>
    public void ShowDay()
    {
        // This can bring the tab back but not hide it, which is left to OpenPanelOnly. A page not
        // made yet is skipped below, as it loads its days when enabled.
        buttonStarterGift.Object.Active |= DailyGifts.IsOffered;
        gridLeft.Reposition();
        buttonStarterGift.content?.Get<ControlTabStarterGift>()!.LoadDataDailyReward();
        InitNotifications();
    }

    public void InitNotifications()
    {
        var dots = SceneMainMenu.controls!.controlNotification;
        SetNotifiDailyreward(DailyGifts.IsDue);
        // The dot also lights to suggest buying a fund, while the gift mark set below needs a gift
        // that is ready.
        SetNotifiGrowUpPackage(dots.IsHasGrowUpGift() || dots.IsSuggestBuyGrowUp());
        SetNotifiGrowUpPackageSkip(dots.IsHasGrowUpGiftSkip() || dots.IsSuggestBuyGrowUpSkip());
        SetNotifiAccumulateSpend(dots.IsHasAccumulateSpendReward());
        (giftLevelUp.Active, giftLevelUpSkip.Active) = (dots.IsHasGrowUpGift(), dots.IsHasGrowUpGiftSkip());
    }

    public void SetNotifiDailyreward(bool value) => notiDailyReward.Active = value;
    public void SetNotifiGrowUpPackage(bool value) => notiLevelUpPackage.Active = value;
    public void SetNotifiGrowUpPackageSkip(bool value) => notiLevelUpPackageSkip.Active = value;
    public void SetNotifiAccumulateSpend(bool value) => notiAccumulateSpend.Active = value;
}
