namespace Tavro.Menu;

/// <summary>Days, events and offers go by the server's clock, which the menu asks for whenever it opens.</summary>
public sealed partial class SceneMainMenu
{
    /// <summary>A player without a connection comes back here after every battle, and need not read it each time.</summary>
    static readonly WorldSlot<bool> toldOfSilence = new();

    const float SecondsBetweenTries = 10;

    bool hasBegunDay;
    TimeSpan missed;
    (DateTime Device, DateTime Server) shownDay = (default, DateTime.MaxValue.Date);

    public DateTime CurrentTimeServerNowTimeZoneZero => UtilityGame.TimeServerNow;

    /// <summary>The beginning of the next Monday.</summary>
    public DateTime TimeEndOfWeekZoneZero
    {
        get
        {
            if (!UtilityGame.haveTimeServer) return DateTime.MaxValue;
            var today = UtilityGame.currentTimeServerTimeZoneZero.Date;
            return today.AddDays(7 - DayOfWeekOf(today));
        }
    }

    /// <summary>From Monday, 0, to Sunday, 6.</summary>
    internal static int DayOfWeekOf(DateTime time) => ((int)time.DayOfWeek + 6) % 7;

    /// <param name="getTimeSuccess">Runs when the time is known already or the game's own server tells it, but not for a date from elsewhere.</param>
    public void GetTimeFromServer(Action? getTimeSuccess)
    {
        if (!UtilityGame.haveTimeServer && Manager.isTest) TakeTime(UtilityGame.TimeDeviceNow);
        if (UtilityGame.haveTimeServer) getTimeSuccess?.Invoke();
        else Ask(getTimeSuccess, TellOfSilence);
    }

    /// <summary>The menu goes on asking in silence: without an answer it would have yesterday's tasks and gifts for as long as it stands open.</summary>
    void Ask(Action? then, Action? otherwise = null) => ServerManager.Instance?.GetTime(text => Log.Try(() =>
    {
        if (!this.Alive()) return;
        CancelCalls(nameof(AskForDay));
        if (!UtilityGame.TryConvertStringTime(text, out var time))
        {
            CallLaterInRealTime(AskForDay, SecondsBetweenTries);
            otherwise?.Invoke();
            return;
        }
        TakeTime(time);
        (toldOfSilence.Value, missed) = (false, TimeSpan.Zero);
        then?.Invoke();
        if (!hasBegunDay) OnTimeArrived();
        if (!Manager.isTest) dailyBackup ??= StartRoutine(BackUpOnceADay());
    }));

    void TellOfSilence()
    {
        if (!toldOfSilence.Value && !PopupManager.Instance.IsTelling(UtilityGame.DisconnectServer))
            PopupManager.Instance.OpenNotificationNext(UtilityGame.DisconnectServer);
        toldOfSilence.Value = true;
        RestartRoutine(nameof(SetNistTime), SetNistTime());
    }

    IEnumerator<Wait> SetNistTime()
    {
        foreach (var site in Addresses.Current.timeSites)
        {
            if (UtilityGame.haveTimeServer) yield break;
            var call = Web.Get(site);
            yield return call.Done;
            if (!UtilityGame.haveTimeServer && call.IsGood && call.Header("date").Split(',') is [_, var text] && UtilityGame.TryGetDate(text, out var date))
                TakeTime(date);
        }
        if (!UtilityGame.haveTimeServer) UtilityGame.currentTimeServerTimeZoneZero = DateTime.MaxValue;
    }

    static void TakeTime(DateTime time)
    {
        UtilityGame.currentTimeServerTimeZoneZero = time;
        UtilityGame.haveTimeServer = true;
    }

    /// <summary>The trick mode counts its runs by the device's day, all else goes by the server's.</summary>
    void WatchMidnight()
    {
        if (UtilityGame.TimeMissed - missed > UtilityGame.MostMissed)
        {
            CheckStamina();
            AskForDay();
        }
        var today = (UtilityGame.TimeDeviceNow.Date, UtilityGame.TimeServerNow.Date);
        if (today == shownDay) return;
        if (UtilityGame.haveTimeServer && shownDay.Server < DateTime.MaxValue.Date) AskForDay();
        shownDay = today;
        ShowDay();
        controlNotification.CheckEventNoti();
    }

    /// <summary>At a desk the menu may stand open for days, and a machine that has slept cannot tell how many.</summary>
    void AskForDay()
    {
        missed = UtilityGame.TimeMissed;
        Ask(hasBegunDay ? () => controlsUI.Bring(Turn.RewardOfDay, RenewDay) : null);
    }

    /// <summary>What each day brings, also to a menu that was left open.</summary>
    void RenewDay()
    {
        Manager.managerFeatureMain.CheckNewDay();
        Manager.managerFeatureMain.CheckNewEventData();
        ShowDay();
        CheckEventWithRemoteConfig();
        controlsUI.TryShowNotiAds();
        controlNotification.CheckEventNoti();
        controlNotification.CheckNotiBlackMarket();
    }

    /// <summary>The windows behind fill themselves when they come to the front.</summary>
    void ShowDay() => (Windows.GetControllerUI(Windows.currentWindow) as IShowsDay)?.ShowDay();

    void OnTimeArrived()
    {
        hasBegunDay = true;
        // The events count from it, and are saved with the new day.
        if (Manager.dataPlayerCreated.firstTimeEnterGame is not { IsSet: true })
            Manager.dataPlayerCreated.firstTimeEnterGame = new TimeInGame(UtilityGame.currentTimeServerTimeZoneZero);
        TryToOpenGiftRetention();
        controlsUI.CalculatorNewPlayerGift();
        Manager.TrySetPremiumUser();
        controlsUI.Bring(Turn.Reward, RenewDay);
        CheckSeasons();
        SetStarterpackEnable();
        controlShowButton.TryShowLimitedOffer();
        controlsUI.CalculatorFirstPurchase();
        TryToOpenStarterPackage();
        controlsUI.TryShowAdvancePack();
        // The funds' payouts could not be told from yesterday's until now.
        TryShowInvetmentProfitButton();
    }
}
