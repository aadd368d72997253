/*
 * Checks the single tabs of the event hub: the sale strip, the daily hours, the evening logins,
 * the stages, the ladder and the wheel. Tests set the account's data or post an event, open the
 * tab, and then read the strings that States, Days and ShopCards build from the visible rows. Data
 * must be set before the tab is opened unless the test is about a change while it is open.
 * Midnight is twelve hours after the start.
 */
using Tavro.DevTools;
using static Tavro.Events.LimitedEventTab;

namespace Tavro.Tests;

public sealed class EventTabTests : InEventHub
{
    static ControlTabLimitedEventSale Sale => All<ControlTabLimitedEventSale>()[0];

    /// <summary>
    /// Joins the numbers of the days that carry the given mark, so "56" means the days 5 and 6,
    /// counted from 0.
    /// </summary>
    static string Days(Func<ButtonDayLimitedEventSale, SceneObject> mark) =>
        string.Concat(All<ButtonDayLimitedEventSale>().Where(button => mark(button).Active).Select(static button => button.day));

    static string ShopCards => string.Concat(All<ElementRewardEventSale>().Select(static card => card.buttonShop.ActiveInTree ? 'S' : '-'));

    void Spend() => Hub.PostEvent(EventID.SpendMoney, 1f);

    /// <summary>
    /// Two purchases on one day open one gift. The loop then goes through six more days and an
    /// eighth, on which the focus stays on 6, no card leads to the shop and the purchase changes
    /// nothing.
    /// </summary>
    [Fact]
    public void Each_day_with_a_purchase_opens_one_gift_and_the_eighth_opens_none()
    {
        Open(EventSale);
        Assert.Equal(("WWWWWWW", "S------"), (States, ShopCards));
        Spend();
        Spend();
        Assert.Equal(("RWWWWWW", "-------"), (States, ShopCards));
        Assert.Equal(Told("Day by Day", GiftOf(EventSale, 0)), Claim(0));

        for (var day = 1; day <= 7; day++)
        {
            Restart(TimeSpan.FromDays(1));
            Open(EventSale);
            Assert.Equal(($"{Math.Min(day, 6)}", day < 7), (Days(static button => button.focus), ShopCards.Contains('S')));
            Spend();
            Play("run .5");
            if (day < 7) Claim(day);
        }
        Assert.Equal(("CCCCCCC", "0123456", 7), (States, Days(static button => button.tick), Account.dataEventContinuousSpend.numberDaycomplete));
        Assert.DoesNotContain("EventSale", Dotted);
    }

    [Fact]
    public void The_card_leads_to_the_shop_and_is_ready_on_the_way_back()
    {
        Open(EventSale);
        Play("click EventSale/buttonShop; run .5");
        Assert.Equal(TypeWindowInMainMenu.Shop, Visit.Window);
        // The purchase happens while the shop covers the hub, so the tab has to notice it when the
        // player returns.
        Spend();
        Play("press Escape; run 1");
        Assert.Equal(Told("Day by Day", GiftOf(EventSale, 0)), Claim(0));
    }

    [Fact]
    public void The_strip_follows_arrows_buttons_and_the_hand_and_crosses_out_days_that_cannot_come()
    {
        Account.dataEventContinuousSpend.numberDaycomplete = 2;
        // The field was set directly, so it has to be saved before the restart.
        Manager.SaveDataAccount();
        Restart(TimeSpan.FromDays(11)); // Of fourteen, three are left with this one.
        Open(EventSale);
        // Two days are done and three are left, so five can be reached at best: 5 and 6 are
        // crossed out. The two finished ones wait to be claimed.
        Assert.Equal(("56", "01"), (Days(static button => button.failX), Days(static button => button.notification)));
        Assert.Equal(2, After("run .1"));
        Assert.Equal(0, After("click EventSale/back; click EventSale/back; gone EventSale/back"));
        // Dragging by 40 is too little and the strip springs back, while 100 moves it by one card.
        Assert.Equal(0, After("drag 100 -100 to 60 -100"));
        Assert.Equal(1, After("drag 100 -100 to 0 -100"));
        // The click falls on the strip while it is still moving and must not stop or redirect it.
        Assert.Equal(0, After("click EventSale/back; run .05; click 0 -100"));
        Input.Current.TurnWheel(-1);
        Assert.Equal(1, After("run .1"));
        Flick(60);
        Assert.Equal(0, After("run .1"));
        Click(All<ButtonDayLimitedEventSale>()[4]);
        Assert.Equal(5, After("click EventSale/next; gone EventSale/next"));
        Click(All<ButtonDayLimitedEventSale>()[6]);
        Assert.Equal(6, After("gone EventSale/next"));

        // Moves the hand over a short way within five frames. A quick flick of 60 turns the card,
        // so speed counts and not just distance.
        void Flick(float way)
        {
            const int frames = 5;
            var from = Drive.PlaceOf(Sale.Object) + new Vector2(0, 90);
            Input.Current.Press(from);
            for (var frame = 1; frame <= frames; frame++)
            {
                Input.Current.Move(from + new Vector2(way * frame / frames, 0));
                World.Current.Step();
            }
            Input.Current.Release();
        }

        int After(string script)
        {
            Play(script + "; run 1.5");
            // The card in the middle is found by its place on the screen, to within 2. If the
            // strip stops between two cards the index is -1, and the comparison with the focused
            // day fails.
            var middle = All<ElementRewardEventSale>().FindIndex(static card => Math.Abs(Drive.PlaceOf(card.Object).X - Drive.PlaceOf(Sale.Object).X) < 2);
            Assert.Equal($"{middle}", Days(static button => button.focus));
            return middle;
        }
    }

    [Fact]
    public void The_hours_are_sorted_and_come_while_the_player_waits()
    {
        Play("zone 7");
        Open(EventViral);
        var first = All<ViralEventRow>()[0];
        Assert.Equal(("RWM", "Come between 06:00:00\u00a0PM and 09:00:00\u00a0PM", first.evening), (States, first.nameEvent.Text, first.hour.Image));
        // A ready hour comes first and a claimed one goes to the end, so row 0 is another hour
        // after each claim.
        Assert.Equal(Told("Right on Time", GiftOf(EventViral, 101)), Claim(0));
        Assert.Equal(("WMC", false), (States, Dotted.Contains("EventViral")));
        Click(All<ViralEventRow>()[0].buttonClaim);
        Play($"expect why-not/bubble \"{All<ViralEventRow>()[0].nameEvent.Text}\"");
        // This is six hours less thirty seconds, so the next hour is still closed. The thirty
        // seconds that follow open it without the tab being opened again.
        Play("later 21570 seconds; run 2.1");
        Assert.Equal("WMC", States);
        Play("run 30");
        Assert.Equal(("RMC", true), (States, Dotted.Contains("EventViral")));

        // The menu stays open all night.
        Play("later 13 hours; run 1.1");
        Assert.Equal(Told("Right on Time", GiftOf(EventViral, 200)), Claim(0));
        Restart();
        Open(EventViral);
        Assert.Equal("WWC", States);
    }

    /// <summary>The server, which begins the day, answers late.</summary>
    [Fact]
    public void An_hour_claimed_after_midnight_is_not_paid_again_when_the_day_begins()
    {
        Open(EventViral);
        // Nineteen hours after noon it is seven in the morning, but without the server the new day
        // has not begun. When it does, the hour already claimed must stay claimed.
        Play("server off; later 19 hours; run 1.1");
        Claim(0);
        Play("server on; run 12");
        Assert.Equal("WWC", States);
    }

    [Fact]
    public void Days_that_were_not_claimed_wait_and_today_is_marked()
    {
        (Account.dataEventLogin.numberDayLogin, Account.dataEventLogin.allRewardLoginReceived) = (4, [0, 2]);
        Open(EventLogin);
        Assert.Equal(("CRCRWWW", "Day 4"), (States, All<EventLoginElement>().Single(static day => day.focus.Active).dayLabel.Text));
        Assert.Equal(Told("Seven Evenings", GiftOf(EventLogin, 1)), Claim(1));
        Assert.Equal("CCCRWWW", States);

        // At midnight the next one lights up before the eyes of whoever is still there.
        Play("later 12 hours; run 2");
        Assert.Equal(("CCCRRWW", "Day 5"), (States, All<EventLoginElement>().Single(static day => day.focus.Active).dayLabel.Text));
    }

    [Fact]
    public void A_stage_names_its_difficulty_and_a_reward_far_down_is_scrolled_to()
    {
        // Map and level count from 0, so 1 and 14 on Hard are the row "2-15 on Hard", the sixth.
        // The number of its gift, 4, is not its place in the list, 5.
        Manager.managerFeatureMain.CheckEventStage(TypeLevelMap.Hard, 1, 14);
        Open(EventStage);
        Assert.Equal(
            ["1-15 on Normal", "2-15 on Normal", "3-15 on Normal", "4-15 on Normal", "1-15 on Hard", "2-15 on Hard", "Clear all of these"],
            All<EventStageRow>().Select(static row => row.nameEvent.Text.Replace("Clear stage ", "")));
        Assert.Equal(Told("Milestones", GiftOf(EventStage, 4)), Claim(5));
        Assert.Equal("WWWWWWC", States);
    }

    [Fact]
    public void Wins_of_all_seasons_fill_the_ladders_bars()
    {
        // No season counts more than fifty.
        Account.dataEventLadder.winLadder = [7, 49];
        // The first win brings the season from 49 to 50 and the second adds nothing, so the sum is
        // 7 and 50.
        for (var win = 0; win < 2; win++) Account.dataEventLadder.AddWin();
        Assert.Equal(57, Account.dataEventLadder.CurrentWinLadderWeek);

        (Account.dataEventLadder.winLadder, Account.dataEventLadder.allRewardLadderReceived) = ([7, 5], [0]);
        Open(EventLadder);
        Assert.Equal("RRWWWC", States);
        // Twelve wins in all. The bar stops at full when the goal is passed, though the text still
        // says 12/6, and 12 of 16 fills three quarters.
        Assert.Equal(
            [("Win 6 fights", "12/6", 1f), ("Win 10 fights", "12/10", 1f), ("Win 16 fights", "12/16", .75f)],
            All<LadderEventRow>().Take(3).Select(static row => (row.nameEvent.Text, row.progressText.Text, row.progressImage.Amount)));
    }

    [Fact]
    public void Only_members_get_free_coins_once_a_day_by_their_tier()
    {
        Account.dataEventWheel.roll = 29;
        Open(EventWheel);
        Assert.Equal("RWWWW", States);
        // This player has no tier yet, so the button must give no coins.
        Play("""wait "29/30"; click btnClaim; owns CoinNormal 0""");

        var coins = ObjectDataManager.Instance.eventWheelData.listFreeTurnData.Single(static tier => tier.type == TypePremiumUser.Platium).freeTurn;
        // Spending is raised to what the second tier asks for.
        Profile.accumulateSpendLocal = ObjectDataManager.Instance.listAccumulateSpendData[1].requireLocal;
        GameCounter.Instance.LastPremiumUser = Manager.GetMaxPremiumUser();
        Play("press Escape; run .5");
        Open(EventWheel);
        Assert.Equal("Platinum Lantern", All<ItemFreeTurn>().Single(static tier => tier.sprSelected.Active).lbType.Text);
        Play("click btnClaim; run .5");
        // Asks for the coins once more behind the button's back. A second payment would show in
        // the totals at the end.
        Hub.GetInChildren<ControlTabLimitedEventWheel>(true)!.OnClaimFreeTurn();
        Assert.Equal($"Try Your Luck: Resources:5:{coins}", TakeReward());
        Assert.StartsWith("11:59:", All<ControlTabLimitedEventWheel>()[0].lbClaim.Text);

        Play("later 12 hours; run 2; click btnClaim; run .5");
        Assert.Equal($"Try Your Luck: Resources:5:{coins}", TakeReward());
        Assert.StartsWith("23:59:", All<ControlTabLimitedEventWheel>()[0].lbClaim.Text);

        // One hour later it is still the same day, and the click adds nothing to the two payments.
        // A day after that, the third is due.
        foreach (var (hours, times) in new[] { (1, 2), (24, 3) })
        {
            Restart(TimeSpan.FromHours(hours));
            Open(EventWheel);
            Play($"click btnClaim; owns CoinNormal {times * coins}");
        }
    }
}
