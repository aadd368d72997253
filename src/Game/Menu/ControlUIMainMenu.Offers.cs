namespace Tavro.Menu;

/// <summary>
/// Offers for money that come by themselves. A timed one opens its window once, and only from then on does its time run out:
/// nobody loses an offer that they have never seen. Its button comes behind an open window too, as after most battles.
/// For a player who has switched the notice of offers off, the button is all that comes.
/// </summary>
public sealed partial class ControlUIMainMenu
{
    /// <summary>After one pack with a hero has gone, the next comes tomorrow.</summary>
    static readonly TimeSpan OneDay = TimeSpan.FromDays(1);

    const string DayOfLastOffer = "DayOfLastOffer";

    static DateTime Now => UtilityGame.TimeServerNow;

    public void CalculatorFirstPurchase()
    {
        var offer = Manager.dataAccount.firstpurchaseData;
        if (!Remote.EnableFeatureFirstPurchase && !offer.Enable) return;
        if (!offer.IsShow && !controlPanelRight.buttonFirstPurchase.Object.Active) return;
        offer.SetState(true);
        if (Manager.dataPlayerCreated.accumulateSpendLocal > 0)
        {
            offer.IsShow = false;
            controlPanelRight.SetActiveStartPurchase(false);
        }
        else if (MapLevelManager.Instance.IsWon(ObjectDataManager.Instance.firstPurchaseData.stageShow))
        {
            controlPanelRight.SetActiveStartPurchase(offer.IsShow);
            controlPanelRight.SetNotificationFirstPurchase(!Manager.managerFeatureMain.dataDaiLyResetOnDay.wasNotiFirstPurchase);
        }
    }

    public void TryShowStarterPackage()
    {
        if (!UtilityGame.haveTimeServer) return;
        controlPanelRight.SetStarterPackage(false);
        var offer = Manager.dataAccount.starterPackData;
        if (TutorialUiManager.Instance.isPlaying || !offer.isCanBought) return;
        if (offer.timeStartStarterPack is not { IsSet: true, DateTime: var begun } || offer.isAutoShow || UtilityGame.IsFromFastClock(begun, Now))
            offer.timeStartStarterPack = new TimeInGame(Now);
        var start = offer.timeStartStarterPack.DateTime;
        var end = start.AddHours(ObjectDataManager.Instance.starterPackageData.lifeHours);
        if (Now > end) return;
        CountDown(KeyCountTime.StarterPack, end, left =>
        {
            if (!offer.isCanBought || Now <= start) return;
            ShowOffer(controlPanelRight.buttonStarterPack, left);
            ShowOnce(ref offer.isAutoShow, TypeWindowInMainMenu.StarterPackage, FireBaseManager.EventStarterPackageAutoShow);
        });
    }

    /// <summary>The pack around a hero whom the player does not have.</summary>
    public void TryShowAdvancePack()
    {
        if (!UtilityGame.haveTimeServer) return;
        controlPanelRight.SetAdvancePackage(false);
        if (TutorialUiManager.Instance.isPlaying) return;
        var offer = Manager.dataAccount.advancePackData;
        if (offer.indexPackCurrent < 0) offer.NextPack();
        var index = offer.indexPackCurrent;
        if (ObjectDataManager.Instance.advancePackageData.ElementAtOrDefault(index) is not { hero.id: var hero } pack) return;
        offer.stageSet = Math.Max(offer.stageSet, pack.stageConditions.FirstOrDefault(MapLevelManager.Instance.IsWon, -1));
        if (!MapLevelManager.Instance.IsWon(offer.stageSet)) return;
        if (Manager.dataPlayerCreated.IsUnlockedHero(hero))
        {
            offer.isAutoShow |= offer.SetPackAvailable();
            return;
        }
        if (offer.dayShow is not { DateTime: var day } || day.Year != Now.Year
            || offer.isAutoShow && Now > day || UtilityGame.IsFromFastClock(day, Now, OneDay))
            offer.dayShow = new TimeInGame(Now);
        var start = offer.dayShow.DateTime;
        var end = start.AddHours(pack.lifeHours);
        if (Now > end)
        {
            offer.heroSkip.Add(hero);
            offer.NextPack();
            return;
        }
        controlPanelRight.SetIconAdvancePackage(hero);
        CountDown(KeyCountTime.AdvancePackage, end, left =>
        {
            if (offer.indexPackCurrent != index || Now <= start) return;
            ShowOffer(controlPanelRight.buttonAdvancePack, left);
            ShowOnce(ref offer.isAutoShow, TypeWindowInMainMenu.AdvancePackage, FireBaseManager.EventAdvancePackageAutoShow);
        });
    }

    /// <summary>The offer's window may listen already, without knowing the end.</summary>
    internal static void CountDown(KeyCountTime key, DateTime end, Action<TimeSpan> everySecond)
    {
        var times = SceneMainMenu.controls!.controlsTimes;
        times.RegisterOrAddCallBack(key, new CountTimeData(TypeCountTime.Server_GMT_0, end, everySecond), false);
        times.OverrideTimeEnd(key, end);
    }

    static void ShowOffer(ButtonWithNotificationAndTime button, TimeSpan left)
    {
        button.timeRemainingText.Text = UtilityGame.TimeSpanToString(left);
        button.timeTag.Active = left < ButtonWithNotificationAndTime.LastDay;
        button.Object.Active = left > TimeSpan.Zero;
    }

    /// <summary>No more than one offer a day opens its window. Tells whether this one's turn has come.</summary>
    internal bool ShowOnce(ref bool isAutoShow, TypeWindowInMainMenu window, string analyticsEvent = "")
    {
        var today = DateOnly.FromDateTime(Now).DayNumber;
        if (!isAutoShow || !Popups.IsFreeFor(Turn.Offer) || Preferences.GetInt(DayOfLastOffer) == today) return false;
        isAutoShow = false;
        if (!Manager.IsEnableNotiHaveLimitedOffer) return true;
        Preferences.SetInt(DayOfLastOffer, today);
        controllerPanel.OpenPopupAndCloseParent(window);
        if (analyticsEvent != "") AnalyticManager.LogEventUserBehaviour(analyticsEvent);
        return true;
    }

    public void DestroyLimitedNoti() => controlPanelRight.SetLimitedOffer(false);

    public void SetButtonInvestmentProfit(bool isShow) => controlPanelRight.SetButtonInvestmentProfit(isShow);
}
