/*
 * Checks the hub that gathers the limited events: which tabs it shows, when their dots go out,
 * what happens as an event ends, and that a reward is paid once. The helpers for clicking,
 * restarting and reading row states come from InEventHub. The clock begins at noon on a Tuesday,
 * and many of the hours and dates below are counted from there. In the strings of states a claimed
 * row reads C and stands behind the unclaimed ones on most tabs.
 */
using static Tavro.Events.LimitedEventTab;
using static Tavro.Services.RemoteConfigKey;

namespace Tavro.Tests;

public sealed class EventHubTests : InEventHub
{
    static string Buttons => string.Join(' ', All<ButtonTabLimitedEvent>().Select(static button => button.tab));

    /// <summary>Only these events run, each with its value, and take up their windows.</summary>
    static void Run(params (string Key, string Value)[] events)
    {
        // Clears the other events first, then sets the wanted ones. The check comes last, because
        // it is what makes the account take up the new values.
        Visit.OnlyEvent("");
        foreach (var (key, value) in events) Visit.Switches[key] = value;
        Manager.managerFeatureMain.CheckNewEventData();
    }

    /// <summary>
    /// Having looked at all tabs leaves just the two with a gift dotted. Three hours later one of
    /// these gifts is no longer on offer. Twelve hours more lead past midnight, and all seven dots
    /// are back.
    /// </summary>
    [Fact]
    public void Looking_at_a_tab_puts_out_its_dot_for_the_day_unless_it_has_something_to_give()
    {
        Play("click buttonLimitedEvent");
        Assert.Equal(EventViral, Hub.currentTab);
        Assert.Equal("EventLadder EventWheel EventViral EventLogin EventStage EventExchange EventLevelChallenges", Dotted);
        Assert.Equal([EventViral, EventLogin],
            All<ButtonTabLimitedEvent>().Where(static button => button.gift.ActiveInTree).Select(static button => button.tab));
        foreach (var tab in Enum.GetValues<LimitedEventTab>()) Open(tab);
        Assert.Equal("EventViral EventLogin", Dotted);
        // The button of the open tab cannot be clicked, so the one that is not usable tells which
        // tab is shown.
        Assert.Equal(EventLevelChallenges, All<ButtonTabLimitedEvent>().Single(static button => !button.buttonClick.Usable).tab);
        Assert.Single(All<LimitedEventPage>());

        Restart(TimeSpan.FromHours(3));
        Open(EventSale);
        Assert.Equal("EventLogin", Dotted);
        Restart(TimeSpan.FromHours(12));
        Open(EventSale);
        Assert.Equal(7, Dotted.Split(' ').Length);
    }

    [Fact]
    public void An_event_that_ends_gives_way_to_the_next_and_the_last_closes_the_hub()
    {
        // The values hold a switch, a start and an end. Counted from noon on the 15th, the ends
        // lie 30 seconds, a day and two hours, and two days and three hours ahead, and the
        // countdowns on the buttons must agree.
        Run((KeyEventSpin, "true~20261202000000~20261215120030"), (KeyEventLogin, "true~20261202000000~20261216140304"),
            (KeyEventStage, "true~20261202000000~20261217150000"));
        Play("run 1; open LimitedEvent");
        Assert.Equal(("EventWheel EventLogin EventStage", EventWheel), (Buttons, Hub.currentTab));
        Assert.Matches(
            @"^TRY YOUR LUCK\n\[48FF42FF\]00:00:\d\d\|SEVEN EVENINGS\n\[48FF42FF\]1 day 02:0[23]:\d\d\|MILESTONES\n\[48FF42FF\]2 days 02:59:\d\d$",
            string.Join('|', All<ButtonTabLimitedEvent>().Select(static button => button.nameText.Text)));

        Play("later 1 minute; run 1.1");
        Assert.Equal(("EventLogin EventStage", EventLogin), (Buttons, Hub.currentTab));

        // This one ends while the hub has made room for its reward.
        Click(All<EventRow>()[0].buttonClaim);
        Play("later 2 days; run 1");
        TakeReward();
        Assert.Equal(("EventStage", EventStage), (Buttons, Hub.currentTab));

        // It is now past three in the afternoon of the 17th, when the last event ends. Hub and
        // button must both go, and no window may stay open.
        Play("later 3 hours; run 1.1; gone LimitedEvent/frame; gone buttonLimitedEvent");
        Assert.Equal(TypeWindowInMainMenu.None, Visit.Window);
    }

    [Fact]
    public void An_event_without_an_end_or_a_sale_without_gifts_has_neither_button_nor_dot()
    {
        Account.dataEventLogin.timeEvent = new TimeEvent();
        Run((KeyEventLogin, "true~20261202000000"), (KeyEventContinuousSpend, "true~20261202000000~20270101000000~9"),
            (KeyEventExchange, "true~20261202000000~20270101000000"));
        // The exchange has a full window and serves as the control: it proves that the hub works
        // while the other two are missing.
        Play("click buttonLimitedEvent; run .5");
        Assert.Equal("EventExchange", Buttons);
        Play("press Escape; run 1.1");
        Assert.False(Visit.HasDot(Visit.Right.buttonLimitedEvent));
    }

    [Fact]
    public void Remote_values_that_come_after_the_time_still_give_the_events_their_windows()
    {
        Account.dataEventLogin = new UserDataEventLogin();
        RemoteConfig.Instance.isFetched = false;
        // The check runs before any values have been fetched and can find no windows. Fetching
        // afterwards must make up for it, without another call from here.
        Visit.Hub.CheckEventWithRemoteConfig();
        RemoteConfig.Instance.FetchData();
        Play("run 1.1");
        Open(EventLogin);
        Assert.Equal("RWWWWWW", States);
    }

    [Fact]
    public void A_grant_that_fails_half_way_leaves_neither_gift_nor_mark()
    {
        var before = Books.Gold;
        // The callback marks the day and then fails, at the worst moment. Both the gold and the
        // mark must be as before, although the mark was already in the list.
        Assert.Throws<IOException>(() => EventLogin.Grant(new ItemGroup { allItem = [Item.Gold(7)] }, () =>
        {
            Account.dataEventLogin.allRewardLoginReceived.Add(0);
            throw new IOException();
        }));
        Assert.Equal((before, 0), (Books.Gold, Account.dataEventLogin.allRewardLoginReceived.Count));
    }

    /// <summary>The plug is pulled while the reward is still being shown.</summary>
    [Theory]
    [InlineData(EventSale, 0, "CWWWWWW", "continuous_spend_claim_0")]
    [InlineData(EventLadder, 0, "WWWWWC", "claim_ladder_event_0")]
    [InlineData(EventWheel, 0, "CWWWW", "claim_spin_event_0")]
    [InlineData(EventViral, 200, "WWC", "claim_viral_event_201")]
    [InlineData(EventStage, 0, "WWWWWWC", "claim_stage_event_0")]
    [InlineData(EventLogin, 1, "CCWWWWW", "claim_login_event_1")]
    [InlineData(EventLevelChallenges, 0, "RRWWWWWWC", "claim_event_level_chalenge_0")]
    public void A_reward_is_paid_once_and_saved_with_its_claim(LimitedEventTab tab, int claimed, string after, string logged)
    {
        Restart(TimeSpan.FromHours(19)); // Wednesday, seven in the morning.
        var gold = Books.GoldIn(GiftOf(tab, claimed));
        // With a gift that holds no gold, the sums below would hold even if nothing were paid.
        Assert.True(gold > 0);
        // Gives several events the progress they need, whichever tab is under test, so that the
        // opened one has a row to claim.
        Manager.managerFeatureMain.AddSpendMoneyEventSale(1);
        Manager.managerFeatureMain.CheckEventStage(TypeLevelMap.Normal, 0, 14);
        (Account.dataEventLadder.winLadder, Account.dataEventWheel.roll) = ([2, 1], 10);
        Account.dataEventLogin.allRewardLoginReceived = [0]; // That was no gold.
        Account.dataEventLevelChallenges.ChallengesLevel(0, Manager.selectedSlotId);
        Open(tab);
        var (before, row) = (Books.Gold, All<EventRow>().First(static row => row.buttonClaim.Object.ActiveInTree));
        Click(row.buttonClaim);
        // Claims again without going through the button, as a second click in the same moment
        // would. The gold must rise once, and while the reward is still on show.
        row.Claim();
        Assert.Equal((TypeWindowInMainMenu.ShowItems, before + gold), (Visit.Window, Books.Gold));
        Assert.Single(File.ReadLines(Path.Combine(DataFolder.Path!, "events.log")), line => line.Contains($"\"{logged}\""));

        // Restarts with the reward still open. Gold and claim must both have been saved by then,
        // or the reward could be lost or taken twice.
        Restart();
        Open(tab);
        Assert.Equal((before + gold, after), (Books.Gold, States));
    }
}
