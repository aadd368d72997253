/*
 * Checks what a new date renews and how event rounds of fourteen days hand over to the next.
 * UseTheDay spends the daily limits and saves them, then time passes, and Saved renders the stored
 * records as one line to compare with Used or Renewed. A SampleGame starts about noon on 15
 * December 2026, so its first midnight is some 720 minutes away and its first round ends as the
 * 29th begins. The event tests call Do on both sides of that border and count what is left.
 * Several tests cut the server off, since a day or round may depend on its time.
 */
using static Tavro.Tests.Books;

namespace Tavro.Tests;

public sealed class NewDayTests
{
    /// <summary>
    /// Used and Renewed are compared as whole strings, so labels, order and spacing must match what
    /// Saved builds. A limit added to one of the three has to be added to the others.
    /// </summary>
    const string Used =
        "chests 1, survival 3+1 3+1, raids 0+1, videos 5 True, package False, wheel True, viral 1, online 2, quest 1, friends 1+1, best 90, seen True";
    const string Renewed =
        "chests 0, survival 0+0 0+0, raids 6+0, videos 0 False, package True, wheel False, viral 0, online 0, quest 0, friends 0+0, best 0, seen False";

    /// <summary>Uses up all that a day gives, with two heroes.</summary>
    static void UseTheDay()
    {
        // The guard lets a test call this twice: on the second day both heroes exist already and
        // no third is created, which would lengthen the survival part of the line.
        if (Player.listPlayerCreated.Count == 1) Manager.CreateHero(0, "Second");
        Player.chestFreeOnday[0] = 1;
        foreach (var hero in Player.listPlayerCreated) (hero.dataPlayer!.turnSurvivalWasPlay, hero.dataPlayer.turnSurvivalBuy) = (3, 1);
        for (var raid = 0; raid < Player.TurnRaid.Count; raid++) Player.TurnRaid[raid] = 0;
        Player.TurnRaidBuy[1] = 1;
        Account.rewardAdsMain.countVideoMainInDay = 5;
        Preferences.SetString("RewardedInDay", "1");
        Counts.AddBuyItemPremiumUserData(1);
        Account.dataEventWheel.claimedFreeTurn = true;
        Account.dataEventViral.allRewardViralReceived = [101];
        Account.dataOnlineGift.idOnlineGiftCurent = 2;
        // Adding the full required amount completes the craft quest but leaves its reward
        // unclaimed, so IsCanRewardDailyQuest is true after a used day.
        Manager.questManager.AddValueToQuest(QuestType.Craft, QuestOf(QuestType.Craft).required);
        Counts.AddShareNumber(1);
        Counts.AddInviteNumber(1);
        Counts.TrySaveDailyBestSurvivalTime(90);
        Manager.managerFeatureMain.dataDaiLyResetOnDay.wasNotiLimitedEventWheel = true;
        // Saved reads the stored records and not the live objects, so whatever was set directly
        // above has to be written out here.
        Manager.managerFeatureMain.SaveDataLocalAccount();
        Manager.SaveDataToLocalAllSlot();
    }

    /// <summary>The day's limits as the next start would find them.</summary>
    static string Saved()
    {
        var (player, account) = (RecordStore.LoadDataCreatePlayer()!, SavedAccount);
        var heroes = player.listPlayerCreated.Select(static hero => RecordStore.LoadDataPlayer(hero.indexCreate)!);
        var friends = RecordStore.Read<AllSlotDailyCounterData>("AllSlotDailyCounterData")!;
        return string.Join(", ",
            $"chests {player.chestFreeOnday.Sum()}",
            $"survival {string.Join(" ", heroes.Select(static hero => $"{hero.turnSurvivalWasPlay}+{hero.turnSurvivalBuy}"))}",
            $"raids {player.TurnRaid.Sum()}+{player.TurnRaidBuy.Sum()}",
            $"videos {account.rewardAdsMain.countVideoMainInDay} {Preferences.HasKey("RewardedInDay")}",
            $"package {Counts.IsValidBuyItemPremiumUserData(1)}",
            $"wheel {account.dataEventWheel.claimedFreeTurn}",
            $"viral {account.dataEventViral.allRewardViralReceived.Count}",
            $"online {account.dataOnlineGift.idOnlineGiftCurent}",
            $"quest {(account.questData.GetQuest(2)!.value > 0 ? 1 : 0)}",
            $"friends {friends.ShareNumber}+{friends.InviteNumber}",
            $"best {RecordStore.Read<DailyCounterData>("DailyCounterData")!.bestSurvivalTime}",
            $"seen {RecordStore.Read<DataDailyLocal>("DATA_DAILY")!.wasNotiLimitedEventWheel}");
    }

    /// <summary>
    /// The whole date decides, not elapsed time: one second past midnight on the 15th is still the
    /// same day, and 20:00 on the 14th, a clock set back, is a new one. The same day number in
    /// another month or another year must not pass for today either.
    /// </summary>
    [Theory]
    [InlineData("2026-12-15 00:00:01", Used)]
    [InlineData("2026-12-15 23:59:59", Used)]
    [InlineData("2026-12-16 00:00:00", Renewed)]
    [InlineData("2026-12-14 20:00:00", Renewed)]
    [InlineData("2027-01-15 12:00:00", Renewed)]
    [InlineData("2027-12-15 12:00:00", Renewed)]
    public void Any_other_date_is_a_new_day(string time, string limits)
    {
        using var books = new Books();
        // The first visit settles the books on the starting date. Without it the second visit
        // could renew the limits even where the date has not changed.
        Visit();
        UseTheDay();
        SetTime(DateTime.Parse(time));
        Visit();
        Assert.Equal(limits, Saved());
        Assert.Equal(limits == Used, Manager.questManager.IsCanRewardDailyQuest);
        Assert.Equal(DateTime.Parse(time).Date, Account.rewardAdsMain.lastTimeWatchVideo!.DateTime);
    }

    static void OpenTheMenuAgain(SampleGame game)
    {
        SceneManager.Open(NameScene.mainMenu);
        game.Play("run 1");
    }

    /// <summary>
    /// Noon plus 719 minutes is still the 15th, and two minutes more are past midnight. The login
    /// count goes from 1 to 2 there and must stay at 2 afterwards.
    /// </summary>
    [Fact]
    public void Over_midnight_the_menu_renews_everything_exactly_once()
    {
        using var evening = new SampleGame();
        evening.Play("run 1");
        UseTheDay();
        evening.Play("later 719 minutes");
        OpenTheMenuAgain(evening);
        Assert.Equal((Used, 1), (Saved(), SavedAccount.dataEventLogin.numberDayLogin));

        evening.Play("later 2 minutes");
        OpenTheMenuAgain(evening);
        Assert.Equal((Renewed, 2), (Saved(), SavedAccount.dataEventLogin.numberDayLogin));

        // The new day is used up in its turn, so a second renewal would show. Neither opening the
        // menu again nor a restart eight hours later, on the same date, may give anything back.
        UseTheDay();
        OpenTheMenuAgain(evening);
        using var morning = evening.Restart(TimeSpan.FromHours(8));
        morning.Play("run 1");
        Assert.Equal((Used, 2), (Saved(), SavedAccount.dataEventLogin.numberDayLogin));
        Assert.True(Manager.questManager.IsCanRewardDailyQuest);
        Assert.Equal((1, true), (Counts.allSlotDailyCounterData.ShareNumber, Manager.managerFeatureMain.dataDaiLyResetOnDay.wasNotiLimitedEventWheel));
        Assert.Empty(evening.Faults.Concat(morning.Faults));
    }

    /// <summary>
    /// Here the menu is not opened again, so the open one has to notice the date by itself. Eleven
    /// hours lead to about 23:00 and eight more to about 07:00. With the dead line the old day goes
    /// on and the login count stays at 1.
    /// </summary>
    [Theory]
    [InlineData(WebLine.ByHand, Renewed), InlineData(WebLine.Dead, Used)]
    public void A_menu_that_stands_open_over_night_has_the_new_day_in_the_morning(WebLine line, string limits)
    {
        using var game = new SampleGame();
        game.Play("run 1; open DailyQuestAchievement");
        UseTheDay();
        Web.Line = line;
        game.Play("later 11 hours; run 3");
        Assert.Equal(Used, Saved());
        game.Play("later 8 hours; run 3");
        Assert.Equal((limits, limits == Renewed ? 2 : 1), (Saved(), SavedAccount.dataEventLogin.numberDayLogin));
        Assert.Empty(game.Faults);
    }

    /// <summary>On the 29th, with or without the server. Market and videos have something new, and the hub has all events.</summary>
    [Theory]
    [InlineData(WebLine.ByHand), InlineData(WebLine.Dead)]
    public void What_is_done_after_a_round_has_ended_counts_for_the_new_events(WebLine line)
    {
        // Thirteen days lead to noon on the 28th, the last day of the round. The market is visited
        // on the first and on the last day, so a dot on its button at the end must come from the
        // new round.
        using var first = new SampleGame(new DevTools.SamplePlayer(Level: 91));
        first.Play("run 1; click buttonBlackMarket; press Escape; later 13 days; run 2; click buttonBlackMarket; press Escape");
        Do();
        (Account.rewardAdsMain.countVideoMainInDay, Web.Line) = (99, line);
        // Twelve hours more cross into the 29th. The Do that follows belongs to the new round,
        // even on the dead line, where the server confirms the date only after it is switched on
        // below.
        first.Play("later 12 hours; run 1.5; click buttonLimitedEvent; wait buttonEventWheel; press Escape; run .5");
        Do();
        Manager.managerFeatureMain.AddSpendMoneyEventSale(1);
        first.Play("server on; run 11");
        Player.accumulateSpendLocal = .01f;
        Assert.All(Enum.GetValues<LimitedEventTab>(), static tab => Assert.True(tab.IsRunning, tab.Title));
        Assert.All([Tests.Visit.Right.buttonBlackMarket, Tests.Visit.Right.buttonDailyVideoReward], static button => Assert.True(Tests.Visit.HasDot(button)));

        // Reading the account after a restart shows that the new round's progress was saved. A
        // roll count of 2 would mean the old round was carried over, and 0 that the later deed was
        // wiped with it.
        using var second = first.Restart();
        second.Play("run 1");
        var saved = SavedAccount;
        Assert.Equal((1, 1, 1, 1, 1),
            (saved.dataEventWheel.roll, saved.dataEventLadder.CurrentWinLadderWeek, saved.dataEventStage.allIdEventStageComplete.Count,
            saved.dataEventContinuousSpend.numberDaycomplete, saved.dataEventLogin.numberDayLogin));
        Assert.Empty(first.Faults.Concat(second.Faults));
    }

    /// <summary>The machine may sleep over it, and nobody but the server can tell.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_round_that_ends_during_a_battle_leaves_what_the_battle_brings_to_the_new_events(bool isAsleep)
    {
        using var game = new SampleGame();
        // 43140 seconds are 11 hours and 59 minutes, so the battle starts with less than a minute
        // of the round left.
        game.Play("run 1; later 13 days; later 43140 seconds; run 2");
        Do();
        game.Play("show Battle/1-1");
        // A sleeping machine is imitated by moving the calendar alone, without playing the hour.
        // In the other case the battle is played for 60 over midnight with the server off.
        if (isAsleep) game.Calendar.Advance(TimeSpan.FromHours(1));
        game.Play(isAsleep ? "run 2" : "server off; run 60");
        Do();
        SceneManager.Open(NameScene.mainMenu);
        game.Play("run 2; server on; run 11");
        Assert.Equal((1, 1, 1),
            (Account.dataEventWheel.roll, Account.dataEventLadder.CurrentWinLadderWeek, Account.dataEventStage.allIdEventStageComplete.Count));
    }

    /// <summary>A turn of the wheel, a win on the ladder and a stage that the events ask for.</summary>
    static void Do()
    {
        // Each call moves one of the three figures that the tests compare: the wheel's roll, the
        // ladder's wins and the completed event stages.
        ResourcesUtil.Instance.AddResource(Item.Of(TypeResourcesValue.CoinNormal, 1), true);
        new LuckyWheel(TypeLuckyPrize.Peasant, 10).Draw(1, 1);
        Account.dataEventLadder.AddWin();
        Manager.managerFeatureMain.CheckEventStage(TypeLevelMap.Hard, 0, 14);
    }

    /// <summary>
    /// Read from the sale table, so the expected sum follows whatever gold the first day of the
    /// first sale holds.
    /// </summary>
    static int FirstDaysGold => GoldIn(ObjectDataManager.Instance.allDataEventSale[0].daysSaleData[0].dataItem.allItem);

    /// <summary>
    /// Spending 1 earns the first sale day, which is left unclaimed when the round ends.
    /// </summary>
    [Fact]
    public void What_the_old_round_owes_at_midnight_waits_until_the_open_window_is_closed()
    {
        using var game = new SampleGame();
        game.Play("run 1");
        Manager.managerFeatureMain.AddSpendMoneyEventSale(1);
        var gold = Gold;
        game.Play("open Setting; later 14 days; run 2; wait Setting");
        // The gold is credited while the Setting window still stands; what waits is the dialog
        // that tells of it. Claiming there must not pay a second time, so the same sum is expected
        // again below.
        Assert.Equal((TypeWindowInMainMenu.Setting, gold + FirstDaysGold), (Tests.Visit.Window, Gold));
        game.Play("press Escape; wait \"Day by Day\"; click ShowItems/claim; run 1");
        Assert.Equal((TypeWindowInMainMenu.None, gold + FirstDaysGold), (Tests.Visit.Window, Gold));
    }

    /// <summary>
    /// The window is left for a battle instead of being closed. No popup may show during the
    /// battle, and the dialog must still come once the menu opens again.
    /// </summary>
    [Fact]
    public void What_the_old_round_owed_is_still_told_to_who_goes_from_his_window_into_a_battle()
    {
        using var game = new SampleGame();
        game.Play("run 1");
        Manager.managerFeatureMain.AddSpendMoneyEventSale(1);
        game.Play("open Setting; later 14 days; run 2; show Battle/1-1; run 3");
        Assert.True(PopupManager.Instance.IsAllPopupClose);
        SceneManager.Open(NameScene.mainMenu);
        game.Play("wait \"Day by Day\"; click ShowItems/claim; run 2");
        Assert.Equal(TypeWindowInMainMenu.None, Tests.Visit.Window);
        Assert.Empty(game.Faults);
    }

    /// <summary>
    /// With no window in the way the dialog comes at once, without any key press.
    /// </summary>
    [Fact]
    public void A_bare_menu_tells_at_midnight_what_the_old_round_owes()
    {
        using var game = new SampleGame();
        game.Play("run 2");
        Manager.managerFeatureMain.AddSpendMoneyEventSale(1);
        var gold = Gold;
        game.Play("later 14 days; run 2; wait \"Day by Day\"; click ShowItems/claim; run 1");
        Assert.Equal((TypeWindowInMainMenu.None, gold + FirstDaysGold), (Tests.Visit.Window, Gold));
        Assert.Empty(game.Faults);
    }

    [Theory]
    [InlineData(WebLine.Dead), InlineData(WebLine.Silent)]
    public void Without_the_server_no_day_begins_and_no_event_ends(WebLine line)
    {
        using var first = new SampleGame();
        first.Play("run 1");
        // Starts a level challenge, so that GetCurrentData has something to lose if the event were
        // ended without the server.
        Account.dataEventLevelChallenges.ChallengesLevel(0, 0);
        UseTheDay();

        using var third = first.Restart(TimeSpan.FromDays(30), line);
        third.Play("run 70");
        Assert.Equal((Used, "20261215000000"), (Saved(), SavedAccount.dataEventLogin.timeEvent.timeStart));
        Assert.NotNull(SavedAccount.dataEventLevelChallenges.GetCurrentData());

        third.Play("server on");
        OpenTheMenuAgain(third);
        // Rounds follow each other from the first start and not from the day of return: 15
        // December plus twice 14 days is 12 January, though the player comes back on the 14th.
        Assert.Equal((Renewed, "20270112000000"), (Saved(), SavedAccount.dataEventLogin.timeEvent.timeStart));
    }

    /// <summary>
    /// dayCollectR counts the gifts taken. With 29 the thirtieth is still to come and the count
    /// stays; only at 30 does the next visit set it to 0.
    /// </summary>
    [Theory]
    [InlineData(29, 29)]
    [InlineData(30, 0)]
    public void The_daily_gifts_begin_again_after_the_last(int collected, int next)
    {
        using var books = new Books();
        Player.dayCollectR = collected;
        Visit();
        Assert.Equal(next, Player.dayCollectR);
    }
}
