using static Tavro.Events.LimitedEventTab;

namespace Tavro.Events;

/// <summary>What the main menu, the hub and its tabs all have to know of a limited event: whether it runs, whether it wears a dot, and how it pays.</summary>
public static class LimitedEventRules
{
    static GameManager Manager => GameManager.Instance;
    static DataAccount Account => Manager.dataAccount;
    static RemoteConfigValue Remote => Manager.remoteConfigvalue!;
    static ObjectDataManager Tables => ObjectDataManager.Instance;

    extension(LimitedEventTab tab)
    {
        public string Title => Localize.GetLocalizedString(tab switch
        {
            EventSale => "continuous_spend",
            EventLadder => "ladder_event_title",
            EventWheel => "lucky_wheel",
            EventViral => "viral_event_title",
            EventStage => "event_stage_title",
            EventLogin => "event_login_title",
            EventExchange => "event_exchange_title",
            _ => "event_level_up_challenge_title",
        });

        public bool IsSwitchedOn => tab switch
        {
            EventSale => Remote.EnableEventContinuousSpend,
            EventLadder => Remote.EnableEventLadder,
            EventWheel => Remote.EnableEventSpin,
            EventViral => Remote.EnableEventViral,
            EventStage => Remote.EnableEventStage,
            EventLogin => Remote.EnableEventLogin,
            EventExchange => Remote.EnableEventExchange,
            _ => Remote.EnableEventLevelChallenges,
        };

        /// <summary>Of the window that the player's progress belongs to; null while that has none.</summary>
        public DateTime? End => UtilityGame.TryConvertStringTime(WindowOf(tab).timeEnd, out var end) ? end : null;

        /// <summary>The player's progress belongs to a window that is over, and another one runs.</summary>
        public bool IsOutdated => tab.End <= UtilityGame.TimeServerNow && RemoteConfig.Instance.IsHasData && tab.IsSwitchedOn;

        /// <summary>There is a tab for it in the hub.</summary>
        public bool IsRunning => tab.IsSwitchedOn && tab.End > UtilityGame.TimeServerNow && (tab != EventSale || SalePack is not null);

        /// <summary>It was not looked at today, or has something to give.</summary>
        public bool HasDot => tab.IsRunning && (!Seen(tab) || Gives(tab));

        public bool HasGift => tab.IsRunning && Gives(tab);

        /// <summary>The rewards of its rows that can be claimed now.</summary>
        public IEnumerable<ItemGroup> Owed => !tab.IsRunning ? [] : tab switch
        {
            EventLadder => Tables.allDataEventLadder.Where(Owes).Select(static row => row.rewards),
            EventViral => HoursOfToday.Where(Owes).Select(static row => row.rewardItems),
            EventStage => Tables.allDataEventStage.Where(Owes).Select(static row => row.rewardItems),
            EventLogin => Tables.allDataEventLogin.Where(Owes).Select(static row => row.rewardItems),
            _ => [],
        };

        /// <summary>Notes that it was looked at today; false if that was known.</summary>
        public bool MarkSeen()
        {
            if (Seen(tab)) return false;
            Seen(tab) = true;
            Manager.managerFeatureMain.SaveDataLocalAccount();
            return true;
        }

        /// <summary>Gives rewards in one save with whatever keeps them from coming again, and tells the player.</summary>
        public void Grant(ItemGroup rewards, Action markClaimed)
        {
            Manager.Together(() =>
            {
                markClaimed();
                ResourcesUtil.Instance.ReceiveItem(rewards);
                Manager.SaveDataAccount();
            });
            var notice = ItemDataPost.Received(rewards, tab.Title, isShowSkinOfAllHero: tab != EventWheel);
            notice.isPassing = true; // On a new day most events have something.
            Manager.PostEvent(EventID.ReceiveItemData, notice);
            Manager.PostEvent(EventID.UpdateNotiEvent);
        }
    }

    /// <summary>The gifts for days with a purchase, if the window came with any.</summary>
    public static EventSaleData? SalePack => Tables.allDataEventSale.ElementAtOrDefault(Account.dataEventContinuousSpend.indexPackReward);

    /// <summary>The hours of today, by the server's calendar.</summary>
    public static List<EventViralData> HoursOfToday => ObjectDataHelper.GetDataEventViralByDay(SceneMainMenu.DayOfWeekOf(UtilityGame.TimeServerNow));

    static TimeEvent WindowOf(LimitedEventTab tab) => tab switch
    {
        EventSale => Account.dataEventContinuousSpend.timeEvent,
        EventLadder => Account.dataEventLadder.timeEvent,
        EventWheel => Account.dataEventWheel.timeEvent,
        EventViral => Account.dataEventViral.timeEvent,
        EventStage => Account.dataEventStage.timeEvent,
        EventLogin => Account.dataEventLogin.timeEvent,
        EventExchange => Account.dataEventExchange.timeEvent,
        _ => Account.dataEventLevelChallenges.timeEvent,
    };

    static ref bool Seen(LimitedEventTab tab)
    {
        var today = Manager.managerFeatureMain.dataDaiLyResetOnDay;
        switch (tab)
        {
            case EventSale: return ref today.wasNotiLimitedEventSale;
            case EventLadder: return ref today.wasNotiLimitedEventLadder;
            case EventWheel: return ref today.wasNotiLimitedEventWheel;
            case EventViral: return ref today.wasNotiLimitedEventViral;
            case EventStage: return ref today.wasNotiLimitedEventStage;
            case EventLogin: return ref today.wasNotiLimitedEventLogin;
            case EventExchange: return ref today.wasNotiLimitedEventExchange;
            default: return ref today.wasNotiLimitedEventLevelChallenges;
        }
    }

    // ---- what lights a dot ----

    static bool Gives(LimitedEventTab tab) => tab switch
    {
        EventSale => SaleGives(Account.dataEventContinuousSpend),
        EventLadder => Tables.allDataEventLadder.Exists(Owes),
        EventWheel => WheelGives(Account.dataEventWheel),
        EventViral => HoursOfToday.Exists(Owes),
        EventStage => Tables.allDataEventStage.Exists(Owes),
        EventLogin => Tables.allDataEventLogin.Exists(Owes),
        EventLevelChallenges => ClimbRules.Gives,
        _ => false,
    };

    static bool SaleGives(UserDataEventContinuousSpend sale) =>
        sale.allRewardHasReceived.Count < Math.Min(sale.numberDaycomplete, SalePack!.DaysSaleData.Count);

    static bool WheelGives(UserDataEventWheel wheel) =>
        !wheel.claimedFreeTurn && Manager.GetMaxPremiumUser() != TypePremiumUser.None
        || Tables.eventWheelData.listRollPrizeData.Where((prize, place) => prize.roll <= wheel.roll && !wheel.ClaimedRollPrize(place)).Any();

    static bool Owes(EventLadderData row) =>
        row.winRequired <= Account.dataEventLadder.CurrentWinLadderWeek && !Account.dataEventLadder.allRewardLadderReceived.Contains(row.id);

    static bool Owes(EventViralData row) =>
        row.IsInTime(UtilityGame.TimeServerNow.TimeOfDay) && !Account.dataEventViral.allRewardViralReceived.Contains(row.idDefine);

    static bool Owes(EventStageData row) =>
        Account.dataEventStage.allIdEventStageComplete.Contains(row.id) && !Account.dataEventStage.allRewardStageReceived.Contains(row.id);

    static bool Owes(EventLoginData row) =>
        row.id < Account.dataEventLogin.numberDayLogin && !Account.dataEventLogin.allRewardLoginReceived.Contains(row.id);
}
