/*
 * Checks what the menu does with the time: whose clock it follows, when a new day or a round of
 * events begins, and what happens while no answer comes. The tests move the device's calendar by
 * hand, choose through Web.Line how far requests get, or put up a ScriptedServer that answers with
 * a fixed text and records what was asked. Visit.Again advances the calendar and opens the menu
 * anew, so the line or server has to be set before it. The sample game begins at noon on the 15th
 * of December 2026, and most expected dates are counted from there. A countVideoMainInDay of 3
 * serves as a marker, since a new day sets it to 0.
 */
using Tavro.DevTools;
using static Tavro.Tests.Books;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

public sealed class ServerTimeTests
{
    /// <summary>
    /// The key under which the game keeps the time of the last visit, from which the gift for
    /// coming back is reckoned.
    /// </summary>
    const string LastVisit = "LastPlayGameTime";

    [Theory]
    [InlineData(WebLine.Dead), InlineData(WebLine.Silent)]
    public void Without_a_server_the_menu_opens_at_once_says_so_once_and_nothing_expires(WebLine line)
    {
        using var visit = new Visit(91, static () =>
        {
            DevTools.SamplePlayer.AllowOffers();
            Account.starterPackData.wasActiveNext = true;
        });
        visit.Play("wait StarterPackage; press Escape; run 1");
        // Thirteen hours after noon it is one o'clock on the next day, late enough for the second
        // offer.
        visit.Again(hours: 13); // No more than one opens on a day.
        visit.Play("wait AdvancePackage; press Escape");
        Account.rewardAdsMain.countVideoMainInDay = 3;
        // Taken while the server still answers. After nine days without it, offers, stamp and
        // counter have to be exactly these.
        var (before, stamp) = (Offers(), Preferences.GetString(LastVisit));

        Web.Line = line;
        visit.Again(hours: 24 * 9);
        Assert.False(UI.controlUILoading!.backGround.Active);
        Assert.Equal("Lv:91 Marlow", UI.controlUIPlayer.txtTilePlayer.Text);
        visit.Play($"patience 25; wait \"{UtilityGame.DisconnectServer}\"; press Escape");
        // The minute is played second by second, so that a notice which comes and goes within it
        // is noticed too. Opening the menu again at second 35 must not bring the message back
        // either.
        for (var second = 0; second < 60; second++)
        {
            if (second == 35) visit.Again();
            visit.Play("run 1");
            Assert.Null(Notice);
        }
        Assert.False(UtilityGame.haveTimeServer);
        Assert.Equal((before, stamp, 3), (Offers(), Preferences.GetString(LastVisit), Account.rewardAdsMain.countVideoMainInDay));

        // An action that needs the server may complain again: the click brings the notice in place
        // of the window.
        visit.Play("click buttonDailyVideoReward");
        Assert.Equal((UtilityGame.DisconnectServer, TypeWindowInMainMenu.None), (Notice, Window));

        static string Offers() => Json.Write(Account.starterPackData) + Json.Write(Account.advancePackData);
    }

    [Fact]
    public void A_battle_can_be_begun_while_the_server_keeps_silent()
    {
        using var visit = new Visit(line: WebLine.Silent);
        // The player begins with 100 stamina, and the battle must take its price although no
        // answer comes.
        var left = 100 - MapLevelManager.Instance.GetDataStageRaw(0, 0).stamina;
        // Another 21 seconds pass in the battle, so that a complaint about the silent server would
        // have time to show.
        visit.Play($"patience 3; click startPve; click goOn; run 1; gone beFirst; click play; wait gameplayPVEMode; owns Stamina {left}; run 21");
        Assert.Null(Notice);
    }

    [Fact]
    public void A_public_site_gives_the_day_but_begins_no_new_one()
    {
        using var visit = new Visit();
        Account.rewardAdsMain.countVideoMainInDay = 3;
        using var site = new ScriptedServer("""{"er":200,"ti":""}""");
        Addresses.Current.timeSites = ["http://127.0.0.1:1/", Config.Instance.PvpHost];
        // The day is compared with the real clock and not the sample calendar. It is read before
        // and after the request, so the test also holds when midnight falls in between.
        var earliest = DateTime.UtcNow.Date;
        visit.Again(hours: 48);
        Assert.True(UtilityGame.haveTimeServer);
        Assert.Contains(UtilityGame.currentTimeServerTimeZoneZero, new[] { earliest, DateTime.UtcNow.Date });
        // The calendar went on by 48 hours and a time was found, but the marker stays: a day
        // learnt this way resets nothing.
        Assert.Equal(3, Account.rewardAdsMain.countVideoMainInDay);
    }

    [Fact]
    public void The_time_is_asked_once_a_visit_and_runs_on()
    {
        using var visit = new Visit(before: static () => Player.firstTimeEnterGame = null);
        Account.rewardAdsMain.countVideoMainInDay = 3;
        using var server = new ScriptedServer("""{"er":200,"ti":"20261220235900"}""");
        visit.Again();
        var told = 0;
        // A second request for the time in the same visit has to call back once and still send
        // nothing more to the server.
        Hub.GetTimeFromServer(() => told++);
        visit.Play("run 20");
        Assert.Equal((1, 1), (told, server.Asked.Count(static asked => asked.Line == "GET /pvp/time")));
        // The server said 23:59:00. Again runs .4 seconds and the script 20, which makes about
        // 23:59:20.4.
        Assert.InRange(Hub.CurrentTimeServerNowTimeZoneZero, new DateTime(2026, 12, 20, 23, 59, 20), new DateTime(2026, 12, 20, 23, 59, 21));
        Assert.Equal(0, Account.rewardAdsMain.countVideoMainInDay);
        // The first entry was noted when the visit began, at noon on the 15th, and the server's
        // later date must not replace it.
        Assert.Equal(new DateTime(2026, 12, 15, 12, 0, 0), Player.firstTimeEnterGame!.DateTime);

        Assert.Equal(new DateTime(2026, 12, 21), Hub.TimeEndOfWeekZoneZero); // The 20th is a Sunday.
        // On the Monday itself the week ends seven days later, not at the midnight that has just
        // passed.
        SetDay(21);
        Assert.Equal(new DateTime(2026, 12, 28), Hub.TimeEndOfWeekZoneZero);
    }

    /// <summary>The device's clock is two minutes fast or slow, and the first round ends in between.</summary>
    [Theory]
    [InlineData("2026-12-29 00:01:00", "20261228235900", true)]
    [InlineData("2026-12-28 23:59:00", "20261229000100", false)]
    public void A_round_of_events_begins_and_ends_by_the_servers_clock(string device, string server, bool isFirst)
    {
        using var visit = new Visit();
        Player.accumulateSpendLocal = .01f;
        // Leaves a record in the running round. It is still there if the first round goes on, and
        // gone once the next has begun.
        Account.dataEventLevelChallenges.ChallengesLevel(0, 0);
        using var other = new ScriptedServer($$"""{"er":200,"ti":"{{server}}"}""");
        // Turns the device's time into hours after the sample's noon: 00:01 on the 29th is 13
        // days, 12 hours and a minute later, about 324.02 hours. The server is two minutes off, on
        // the other side of the midnight between the rounds.
        visit.Again((DateTime.Parse(device) - SampleGame.Noon.DateTime).TotalHours);
        Assert.All(Enum.GetValues<LimitedEventTab>(), static tab => Assert.True(tab.IsRunning, tab.Title));
        Assert.True(Seen(Right.buttonLimitedEvent));
        Assert.Equal(isFirst, Account.dataEventLevelChallenges.GetCurrentData() is not null);
    }

    /// <summary>It says 2025 while the server is away. Nothing that the events have paid comes again.</summary>
    [Fact]
    public void A_device_clock_that_was_put_back_for_a_while_leaves_the_events_as_they_were()
    {
        using var visit = new Visit();
        visit.Again(hours: 24);
        Account.dataEventLogin.allRewardLoginReceived = [1];
        Web.Line = WebLine.Dead;
        visit.Again(hours: -24 * 365);
        Manager.managerFeatureMain.CheckEventStage(TypeLevelMap.Normal, 0, 14);
        Web.Line = WebLine.ByHand;
        // From the 16th back by 365 days and forward by 366 leads to the 17th. The logins are then
        // the 15th, 16th and 17th, so three days count, with the round's start and the one reward
        // received unchanged.
        visit.Again(hours: 24 * 366);
        Assert.Equal(("20261215000000", 3, 1),
            (Account.dataEventLogin.timeEvent.timeStart, Account.dataEventLogin.numberDayLogin, Account.dataEventLogin.allRewardLoginReceived.Count));
    }

    [Fact]
    public void A_machine_that_has_slept_asks_once_how_late_it_is_and_has_its_stamina()
    {
        using var visit = new Visit();
        GameManager.Instance.SubStatmina(70);
        var asleep = Hub.CurrentTimeServerNowTimeZoneZero;
        ((HandCalendar)visit.Game.World.Calendar).Advance(TimeSpan.FromHours(2));
        // 100 less 70 leaves 30, and two hours bring 60 more, one for every two minutes.
        visit.Play("run 3; owns Stamina 90");
        Assert.Equal(2, (Hub.CurrentTimeServerNowTimeZoneZero - asleep).TotalHours, .01);

        // Put up before the second sleep, so that its list holds the requests made after this
        // waking.
        using var server = new ScriptedServer("");
        ((HandCalendar)visit.Game.World.Calendar).Advance(TimeSpan.FromHours(2));
        visit.Play("run 5");
        Assert.Single(server.Asked, static asked => asked.Line == "GET /pvp/time");
    }

    /// <summary>After a night, or on the way in: the line needs a moment in both.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_menu_without_an_answer_asks_until_it_has_the_new_day(bool opensAnew)
    {
        using var visit = new Visit();
        Account.rewardAdsMain.countVideoMainInDay = 3;
        // The day's gift is taken first, so that it can be due again only through a new day.
        Assert.NotNull(DailyGifts.Claim());
        Web.Line = WebLine.Dead;
        // Twenty hours after noon it is eight in the morning of the 16th. One row opens the menu
        // anew, the other lets the night pass under the open one.
        if (opensAnew) visit.Again(hours: 20);
        else visit.Game.Calendar.Advance(TimeSpan.FromHours(20));
        visit.Play("run 8");
        // Without an answer the old day stands, whatever the device's calendar says.
        Assert.Equal((3, false), (Account.rewardAdsMain.countVideoMainInDay, DailyGifts.IsDue));
        visit.Play("server on; run 4");
        Assert.Equal((0, true), (Account.rewardAdsMain.countVideoMainInDay, DailyGifts.IsDue));
        Assert.Equal(visit.Game.Calendar.GetUtcNow().DateTime, Hub.CurrentTimeServerNowTimeZoneZero, TimeSpan.FromMinutes(1));
    }

    static int GoldOf(int gift) => GoldIn(ObjectDataManager.Instance.listNotificationData[gift].rewards);

    /// <summary>It is noon on the 15th of December; an absence counts from nine o'clock of the last day.</summary>
    [Theory]
    [InlineData("", -1), InlineData("0001-01-01T00:00:00", -1), InlineData("9999-12-31T23:59:59", -1), InlineData("2026-12-13T00:00:00", -1)]
    [InlineData("2026-12-12T23:00:00", 0), InlineData("2026-12-09T08:00:00", 0), InlineData("2026-12-08T20:00:00", 1)]
    [InlineData("2026-11-30T20:00:00", 2), InlineData("2026-11-16T01:00:00", 2), InlineData("2026-11-15T20:00:00", 3)]
    public void The_gift_for_coming_back_goes_by_the_days_away(string lastVisit, int gift)
    {
        // A gift of -1 means none. From nine o'clock on the 12th it is three days and three hours,
        // which earns gift 0, while the 13th gives two days and three hours and none. The 8th
        // makes just over seven days for gift 1, and the 15th of November just over thirty for
        // gift 3. Times that cannot be read, or lie in the future, earn nothing.
        using var visit = new Visit(before: () => Preferences.SetString(LastVisit, lastVisit));
        // Without a gift the stamp moves on to now. With one it keeps the old time, so that the
        // gift is not lost if the game ends before it is taken.
        Assert.StartsWith(gift < 0 ? "2026-12-15T12:00" : lastVisit, Preferences.GetString(LastVisit));
        Assert.Equal(gift >= 0, Window == TypeWindowInMainMenu.GiftRetention);
        if (gift < 0) return;
        var gold = Gold;
        visit.Play("click btnReceiveAll");
        // Called directly, since the window has closed by then: a second receipt must not pay
        // again.
        UI.controlUIGiftRetention!.OnClickReceiveAll();
        Assert.Equal((GoldOf(gift), TypeWindowInMainMenu.None), (Gold - gold, Window));
    }

    [Fact]
    public void The_gift_for_coming_back_waits_until_it_is_taken_and_comes_once()
    {
        using var first = new SampleGame(new SamplePlayer(Level: 1));
        first.Play("run 1");
        var gold = Gold;
        // From nine o'clock on the 15th that is an hour short of three days, so no gift comes, and
        // this visit becomes the last one.
        using var early = first.Restart(TimeSpan.FromHours(68)); // Eight o'clock, three days later.
        early.Play("run 1");
        Assert.Equal(TypeWindowInMainMenu.None, Window);
        // Eight days later, again at eight, it is an hour short of eight days from the 18th, which
        // earns gift 1. Without a server it is neither shown nor lost.
        using var offline = early.Restart(TimeSpan.FromDays(8), WebLine.Dead);
        offline.Play("run 3");
        using var hasty = offline.Restart();
        hasty.Play("wait btnReceiveAll; run 1");
        // Neither a restart nor a reload of the menu may use up the gift, as it has not been taken
        // yet.
        Hub.Reload();
        hasty.Play("gone btnReceiveAll; wait btnReceiveAll; run 1");
        using var back = hasty.Restart();
        // Escape takes the gift as well. Nothing else in this test receives it, and the gold at
        // the end has to have grown by it once.
        back.Play("wait btnReceiveAll; press Escape; gone btnReceiveAll; wait mainMenu");
        using var again = back.Restart();
        again.Play("run 1");
        Assert.Equal((GoldOf(1), TypeWindowInMainMenu.None), (Gold - gold, Window));
    }

    [Fact]
    public void What_needs_the_remote_switches_waits_for_them()
    {
        using var visit = new Visit(before: static () =>
        {
            Preferences.SetString(LastVisit, "2026-12-01T12:00:00");
            Counts.countTimeInGame.StopRoutines(); // It would fetch them.
            Forget();
        });
        visit.Play("wait btnReceiveAll"); // The check of the events has fetched them, just after the gift's first turn.

        Forget();
        Right.SetActiveLimitedEvent(false);
        // With the switches forgotten, this check must wait and leave the button hidden. It
        // appears after FetchData, without a second call from here.
        Hub.CheckEventWithRemoteConfig();
        visit.Play("run 3");
        Assert.False(Seen(Right.buttonLimitedEvent));
        RemoteConfig.Instance.FetchData();
        visit.Play("wait buttonLimitedEvent");

        // Puts the switches back to the state before a fetch: the values say "false", and
        // isFetched tells that they are not yet to be relied on.
        static void Forget()
        {
            foreach (var key in Switches.Keys.ToList()) Switches[key] = "false";
            RemoteConfig.Instance.isFetched = false;
        }
    }
}
