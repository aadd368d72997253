namespace Tavro.Rewards;

/// <summary>
/// The progress in a limited event belongs to one window of time. Here each record takes up the window that runs now
/// and begins anew if that is another one.
/// </summary>
public sealed partial class ManagerFeatureMain
{
    /// <summary>Days that began before anybody could tell whether the login event runs.</summary>
    const string KeyLoginDaysPending = "LoginDaysPending";

    /// <summary>Money was spent while nobody could tell the day, or which window it belongs to.</summary>
    const string KeySpendingDayPending = "SpendingDayPending";

    static RemoteConfigValue Remote => Manager.remoteConfigvalue!;

    /// <summary>Follows <see cref="CheckNewDay"/>. Without the time or the remote values every event would seem to be over, so nothing is touched.</summary>
    public void CheckNewEventData()
    {
        if (!RemoteConfig.Instance.IsHasData)
        {
            RemoteConfig.Instance.FetchData();
            return;
        }
        if (!UtilityGame.haveTimeServer) return;
        Manager.Together(() =>
        {
            CountPendingLoginDays();
            foreach (var tab in Enum.GetValues<LimitedEventTab>())
                if (tab.IsSwitchedOn || tab == LimitedEventTab.EventLevelChallenges)
                    CheckReset(tab);
            if (Preferences.HasKey(KeySpendingDayPending)) CountSpendingDay();
            Manager.SaveDataToLocal();
        });
    }

    /// <summary>
    /// Whatever is done after a window has ended counts for the one that runs by then, also in a battle that goes on over midnight.
    /// Whoever counts something asks for this first. What was earned on days waits for the menu, which may have to pay for it.
    /// </summary>
    public void KeepUp(LimitedEventTab tab)
    {
        if (tab is not (LimitedEventTab.EventLogin or LimitedEventTab.EventSale) && tab.IsOutdated) CheckReset(tab);
    }

    void CheckReset(LimitedEventTab tab)
    {
        switch (tab)
        {
            case LimitedEventTab.EventSale: CheckResetEventContinuousSpend(); break;
            case LimitedEventTab.EventLadder: CheckResetWinLadderWeek(); break;
            case LimitedEventTab.EventWheel: CheckResetEventWheel(); break;
            case LimitedEventTab.EventViral: CheckResetTimeEventViral(); break;
            case LimitedEventTab.EventStage: CheckResetEventStage(); break;
            case LimitedEventTab.EventLogin: CheckResetEventLogin(); break;
            case LimitedEventTab.EventExchange: CheckResetEventExchange(); break;
            case LimitedEventTab.EventLevelChallenges: CheckResetEventLevelChallenges(); break;
        }
    }

    enum Adoption { Same, First, Changed }

    /// <summary>Takes up the event's window, unless the record has it already.</summary>
    static Adoption Adopt(LimitedEventTab tab, ref TimeEvent window)
    {
        var current = Remote.GetTimeStartEvent(tab, window);
        var adoption = window.timeStart == "" ? Adoption.First : window.Equals(current) ? Adoption.Same : Adoption.Changed;
        if (adoption != Adoption.Same) window = current;
        return adoption;
    }

    // ---- one event each ----

    static void CheckResetEventWheel()
    {
        var wheel = Account.dataEventWheel;
        var adoption = Adopt(LimitedEventTab.EventWheel, ref wheel.timeEvent);
        if (adoption == Adoption.Same) return;
        var start = adoption == Adoption.First ? GameCounter.Instance.eventWheelCounterData : new EventWheelCounterData();
        (wheel.claimedFreeTurn, wheel.roll, wheel.listIdReward) = (start.claimedFreeTurn, start.roll, start.listId);
    }

    /// <summary>Its progress lasts a day only, so it may always follow the window, a moved end included.</summary>
    static void CheckResetTimeEventViral() =>
        Account.dataEventViral.timeEvent = Remote.GetTimeStartEvent(LimitedEventTab.EventViral, Account.dataEventViral.timeEvent);

    static void CheckResetWinLadderWeek()
    {
        var ladder = Account.dataEventLadder;
        var adoption = Adopt(LimitedEventTab.EventLadder, ref ladder.timeEvent);
        if (adoption == Adoption.Same) return;
        (ladder.currentLadderSeason, ladder.winLadder, ladder.allRewardLadderReceived) =
            adoption == Adoption.First ? (Player.currentLadderSeason, Player.winLadder, Player.allRewardLadderReceived) : (0, [], []);
    }

    static void CheckResetEventLogin()
    {
        var login = Account.dataEventLogin;
        if (Adopt(LimitedEventTab.EventLogin, ref login.timeEvent) != Adoption.Same) (login.numberDayLogin, login.allRewardLoginReceived) = (1, []);
    }

    static void CheckResetEventStage()
    {
        var stages = Account.dataEventStage;
        if (Adopt(LimitedEventTab.EventStage, ref stages.timeEvent) == Adoption.Same) return;
        (stages.allIdEventStageComplete, stages.allRewardStageReceived) = ([], []);
    }

    void CheckResetEventContinuousSpend()
    {
        var spending = Account.dataEventContinuousSpend;
        var adoption = Adopt(LimitedEventTab.EventSale, ref spending.timeEvent);
        if (adoption == Adoption.Same) return;
        if (adoption == Adoption.Changed)
        {
            GetOldRewardNotReceive();
            spending.numberDaycomplete = 0;
        }
        spending.isEnable = Remote.EnableEventContinuousSpend;
        spending.allRewardHasReceived = [];
        spending.indexLastDayComplete = -1;
        spending.indexPackReward = Remote.GetIdPackEventContinuousSpend();
    }

    static void CheckResetEventExchange()
    {
        var exchange = Account.dataEventExchange;
        if (Adopt(LimitedEventTab.EventExchange, ref exchange.timeEvent) != Adoption.Same) exchange.rewardedEvent = [];
    }

    /// <summary>A challenge that has ended never comes back, so a slip in the remote value must not end one.</summary>
    static void CheckResetEventLevelChallenges()
    {
        if (!Remote.CanReadEventLevelChallenges) return;
        var challenges = Account.dataEventLevelChallenges;
        if (Adopt(LimitedEventTab.EventLevelChallenges, ref challenges.timeEvent) != Adoption.Same || !Remote.EnableEventLevelChallenges)
            challenges.EndAllChallenges();
    }

    // ---- days of coming back ----

    static void AddDayEventLogin()
    {
        Preferences.SetInt(KeyLoginDaysPending, Preferences.GetInt(KeyLoginDaysPending) + 1);
        if (RemoteConfig.Instance.IsHasData) CountPendingLoginDays();
    }

    static void CountPendingLoginDays()
    {
        if (Remote.EnableEventLogin) Account.dataEventLogin.numberDayLogin += Preferences.GetInt(KeyLoginDaysPending);
        Preferences.DeleteKey(KeyLoginDaysPending);
    }

    // ---- days of spending ----

    /// <summary>Counts today as a day of spending, whatever the amount. The account's next save keeps it.</summary>
    public void AddSpendMoneyEventSale(float money)
    {
        if (UtilityGame.haveTimeServer && !LimitedEventTab.EventSale.IsOutdated) CountSpendingDay();
        else Preferences.SetInt(KeySpendingDayPending, UtilityGame.TRUE);
    }

    static void CountSpendingDay()
    {
        Preferences.DeleteKey(KeySpendingDayPending);
        var spending = Account.dataEventContinuousSpend;
        if (LimitedEventRules.SalePack is not { } pack || spending.numberDaycomplete >= pack.DaysSaleData.Count) return;
        if (!spending.isEnable || !UtilityGame.TryConvertStringTime(spending.timeEvent.timeStart, out var start)) return;
        var day = (UtilityGame.TimeServerNow.Date - start.Date).Days;
        if (day == spending.indexLastDayComplete) return;
        spending.numberDaycomplete++;
        spending.indexLastDayComplete = day;
    }

    /// <summary>What was earned in a window that is over is not lost for want of a click.</summary>
    void GetOldRewardNotReceive()
    {
        var spending = Account.dataEventContinuousSpend;
        if (!spending.isEnable || LimitedEventRules.SalePack is not { } pack) return;
        var owed = pack.DaysSaleData.Take(spending.numberDaycomplete).Where(day => !spending.allRewardHasReceived.Contains(day.id));
        var rewards = new ItemGroup { allItem = [.. owed.SelectMany(static day => day.dataItem.allItem)] };
        if (rewards.allItem.Count == 0) return;
        ResourcesUtil.Instance.ReceiveItem(rewards);
        this.PostEvent(EventID.ReceiveItemData, ItemDataPost.Received(rewards, LimitedEventTab.EventSale.Title, isKeepParent: true, isShowSkinOfAllHero: true));
    }

    // ---- stages ----

    /// <summary>Notes a campaign stage that was won or skipped, whether the event runs or not: a window that begins later begins anew anyway.</summary>
    public void CheckEventStage(TypeLevelMap typeMap, int mapId, int stageId)
    {
        KeepUp(LimitedEventTab.EventStage);
        var done = Account.dataEventStage.allIdEventStageComplete;
        var rows = ObjectDataManager.Instance.allDataEventStage;
        var stages = rows.FindAll(static row => row.typeMap != TypeLevelMap.None);
        var key = EventStageData.IdOfStage(typeMap, mapId, stageId);
        foreach (var row in stages)
            if (row.GetIdStage() == key && !done.Contains(row.id))
                done.Add(row.id);
        var final = rows.FindLast(static row => row.typeMap == TypeLevelMap.None);
        if (final is not null && !done.Contains(final.id) && stages.TrueForAll(row => done.Contains(row.id))) done.Add(final.id);
        Manager.SaveDataPlayerCreated();
    }
}
