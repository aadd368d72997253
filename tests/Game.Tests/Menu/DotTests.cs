/*
 * Checks when the menu's buttons wear their dots: for events, gifts, the bag, the bottom bar, the
 * market and costumes. Each test starts a Visit, changes the data through the static helpers and
 * managers, and reads the dot again. How the dot gets to know of a change differs and is part of
 * what is tested: some tests let the game run for a second or more, some post an event, and some
 * expect the dot to be right at once.
 */
using Tavro.DevTools;
using static Tavro.Services.RemoteConfigKey;
using static Tavro.Tests.Books;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

public sealed class DotTests
{
    /// <summary>
    /// Reads the manager's current data at each use, so it also holds after a visit has begun
    /// again.
    /// </summary>
    static DataPlayer Hero => Manager.currentDataPlayer;

    /// <summary>Each event alone, on a Tuesday at noon: what leaves its dot dark once it was looked at, and what lights it again.</summary>
    [Fact]
    public void An_event_wears_a_dot_until_it_was_seen_and_then_while_it_has_something_to_give()
    {
        using var visit = new Visit(9, static () => Player.accumulateSpendLocal = .01f);
        // Switches is copied because the loop leaves one event on at a time; each takes its own
        // value back from the copy before its turn.
        var (all, seen) = (new Dictionary<string, string>(Switches), Manager.managerFeatureMain.dataDaiLyResetOnDay);
        // The one row of rewards that is open at noon; Single fails if there are several or none.
        // Its id is entered as received below, so that nothing is left to give at that hour.
        var hours = ObjectDataHelper.GetDataEventViralByDay(1).Single(static row => row.IsInTime(TimeSpan.FromHours(12)));
        (string Key, Action Look, Action? Earn)[] events =
        [
            (KeyEventLadder, () => (seen.wasNotiLimitedEventLadder, Account.dataEventLadder.winLadder) = (true, [1, 1]), Account.dataEventLadder.AddWin),
            (KeyEventSpin, () => (seen.wasNotiLimitedEventWheel, Account.dataEventWheel.roll) = (true, 9), () => Account.dataEventWheel.roll++),
            (KeyEventViral, () => (seen.wasNotiLimitedEventViral, Account.dataEventViral.allRewardViralReceived) = (true, [hours.idDefine]),
                () => Account.dataEventViral.allRewardViralReceived.Clear()),
            (KeyEventContinuousSpend, () => seen.wasNotiLimitedEventSale = true, () => Account.dataEventContinuousSpend.numberDaycomplete++),
            (KeyEventStage, () => seen.wasNotiLimitedEventStage = true, () => Account.dataEventStage.allIdEventStageComplete.Add(0)),
            (KeyEventLogin, () => (seen.wasNotiLimitedEventLogin, Account.dataEventLogin.allRewardLoginReceived) = (true, [0]),
                () => Account.dataEventLogin.numberDayLogin++),
            (KeyEventExchange, () => seen.wasNotiLimitedEventExchange = true, null),
            (KeyEventLevelChallenges, () =>
            {
                seen.wasNotiLimitedEventLevelChallenges = true;
                // Seeing the event is not enough here: the first challenge also has to be taken by
                // the hero of the selected slot. The level set afterwards makes the next one
                // ready.
                Account.dataEventLevelChallenges.ChallengesLevel(0, Manager.selectedSlotId);
            }, () => Hero.Level = 9),
        ];
        foreach (var (key, look, earn) in events)
        {
            Switches[key] = all[key];
            OnlyEvent(key);
            Hub.TryShowLimitedEventButton();
            // The three calls run from left to right and build on each other: untouched, the dot
            // is lit; after a look it is dark; after earning something it is lit again. The
            // exchange has nothing to earn, so its last call changes nothing and the dot has to
            // stay dark.
            var (unseen, looked, earned) = (Dot(null), Dot(look), Dot(earn));
            Assert.Equal((key, true, false, earn is not null), (key, unseen, looked, earned));
        }
        // No event has an empty key, so all are off and the button itself has to go.
        OnlyEvent("");
        Hub.TryShowLimitedEventButton();
        Assert.False(Seen(Right.buttonLimitedEvent));

        bool Dot(Action? change)
        {
            change?.Invoke();
            // The changes touch plain data and this test posts no event for them, so the menu is
            // given a little over a second to notice by itself.
            visit.Play("run 1.1");
            return HasDot(Right.buttonLimitedEvent);
        }
    }

    /// <summary>Two stages of the Milestones are worth some gold. Deeds and the day's gift call, too.</summary>
    [Fact]
    public void Gold_that_waits_calls_behind_its_door_and_is_told_of_to_whoever_lacks_some()
    {
        using var visit = new Visit(9);
        OnlyEvent(KeyEventStage);
        Hub.TryShowLimitedEventButton();
        // Two stages are complete and nothing has been claimed, so the gold of both is due; the
        // sum below is taken from the first two rows of the table.
        Account.dataEventStage.allIdEventStageComplete = [0, 1];
        visit.Play("click rewards; run 1.1");
        Assert.All([Right.buttonDailyQuestAchievement, Right.buttonEvent, Right.buttonLimitedEvent], static button => Assert.True(HasDot(button)));
        Hub.PostEvent(EventID.SuggestBuyGold);
        var due = GoldIn(ObjectDataManager.Instance.allDataEventStage.Take(2).SelectMany(static stage => stage.rewardItems.allItem));
        // The line break before the number keeps a wrong, longer one from passing: 150 would not
        // do for 50.
        Assert.Contains($"\n{due} :gold: more wait at home, for free: Events.\n", Notice);
    }

    [Fact]
    public void The_gifts_dot_tells_of_the_day_of_funds_and_of_spending()
    {
        // The fund's offer is marked as seen and skipped, which leaves the day's gift as the
        // reason for the first dot. Each step below then lights or darkens the dot for a single
        // reason, so their order matters.
        using var visit = new Visit(9, static () =>
        {
            Preferences.SetInt("IsSeenGrowUpPackage", 1);
            Preferences.SetInt("IsSeenGrowUpPackageSkip", 1);
            SamplePlayer.WinStages(90);
        });
        Assert.True(HasDot(Right.buttonEvent));
        Assert.False(After(static () => Manager.ClampDailyReward()));
        Assert.True(After(static () => Preferences.DeleteKey("IsSeenGrowUpPackageSkip")));
        Assert.False(After(static () => Preferences.SetInt("IsSeenGrowUpPackageSkip", 1)));
        Assert.True(After(static () => Hero.isBoughtGrowUpPackage = true));
        Assert.False(After(static () => Manager.ClaimGrowUpPackage(0, 0)));
        Manager.HeroLv.SetLevel(9); // Read as 10, the fund's next step.
        // No event is posted here: setting the level has to refresh the dot on its own.
        Assert.True(HasDot(Right.buttonEvent));
        Assert.False(After(static () => Manager.ClaimGrowUpPackage(0, 1)));

        Assert.False(HasDot(UI.controlPanelLeft.buttonPremiumUser));
        // The amount is exactly what the first reward requires, so reaching the bound is enough.
        // Spending lights two dots, that of the gifts and that of the premium button.
        Assert.True(After(static () => Player.accumulateSpendLocal = ObjectDataManager.Instance.listAccumulateSpendData[0].requireLocal));
        Assert.True(HasDot(UI.controlPanelLeft.buttonPremiumUser));
        Assert.False(After(static () => Preferences.SetInt("AccumulateSpendRewarded0", 1)));

        // Makes the change, posts the event that refreshes the dots and reads the gifts' dot at
        // once, without letting time pass.
        static bool After(Action change)
        {
            change();
            Hub.PostEvent(EventID.UpdateNotiEvent);
            return HasDot(Right.buttonEvent);
        }
    }

    [Fact]
    public void The_bags_dot_tells_of_a_recipe_that_is_ready_and_of_a_free_chest()
    {
        using var visit = new Visit(9);
        visit.Play("run 1.1");
        Assert.False(HasDot(Right.buttonAccessory));
        visit.Play("give Recipes:0 1; give Materials:0 2; run 1.1");
        Assert.True(HasDot(Right.buttonAccessory));
        // With one piece taken away the recipe is no longer ready. The dot that comes three days
        // later can therefore be the chest's alone.
        visit.Play("take Materials:0 1; run 1.1");
        Assert.False(HasDot(Right.buttonAccessory));
        visit.Play("later 3 days; run 1.1");
        Assert.True(HasDot(Right.buttonAccessory));
    }

    [Fact]
    public void The_bottom_bar_tells_of_what_can_be_paid_and_of_ways_to_fight_never_tried()
    {
        using var visit = new Visit(9, static () => SamplePlayer.WinStages(15));
        Assert.Equal("gear skills", Lit());
        // Without gold both dots stay, so they hang on soul; once that is gone too, they go dark.
        SetCurrency(TypeResourcesValue.Gold, 0);
        Assert.Equal("gear skills", Lit());
        SetCurrency(TypeResourcesValue.Soul, 0);
        Assert.Equal("", Lit());
        // Read as 10, the level from which Survival is open.
        Manager.HeroLv.SetLevel(9);
        Assert.Equal("survival", Lit());
        visit.Again(); // Levels and stars mostly come from battles, while there is no menu to hear of them.
        Assert.Equal("survival", Lit());
        // Having played it puts out the dot for Survival. It is set before the level changes, so
        // that the refresh which lights the arena finds it already.
        Hero.isPlayedServival = true;
        Manager.HeroLv.SetLevel(14);
        Assert.Equal("arena", Lit());

        // Names the lit dots in the fixed order of the bar, parted by spaces, so that one
        // comparison also shows that no other is lit. Nothing lit gives "".
        static string Lit()
        {
            var bar = UI.controlUIBottom;
            (string Name, SceneObject? Dot)[] dots =
                [("gear", bar.notiUpdate), ("skills", bar.notiSkill), ("survival", bar.notiSurvival), ("arena", bar.notiPVP)];
            return string.Join(' ', dots.Where(static one => one.Dot!.ActiveInTree).Select(static one => one.Name));
        }
    }

    [Fact]
    public void Deeds_videos_and_the_gift_for_staying_light_up_when_they_are_due()
    {
        using var visit = new Visit();
        Assert.False(HasDot(Right.buttonDailyQuestAchievement));
        // Adds all that the quest requires in one go, so the dot has to light up without further
        // play.
        Manager.questManager.AddValueToQuest(QuestType.Craft, QuestOf(QuestType.Craft).required);
        Assert.True(HasDot(Right.buttonDailyQuestAchievement));

        var videos = Account.rewardAdsMain;
        // A video watched just now starts the wait: it is still dark after 8 seconds and lit after
        // 12.
        videos.lastTimeWatchVideo = new TimeInGame(UtilityGame.TimeServerNow);
        UI.TryShowNotiAds();
        visit.Play("run 8");
        Assert.False(Right.buttonDailyVideoReward.notification.Active);
        visit.Play("run 4");
        Assert.True(Right.buttonDailyVideoReward.notification.Active);
        // As many videos watched as there are rewards in the day: nothing is left, so the dot has
        // to go although the wait is over.
        videos.countVideoMainInDay = ObjectDataManager.Instance.listDataVideoRewardMain.Count;
        UI.TryShowNotiAds();
        Assert.False(Right.buttonDailyVideoReward.notification.Active);

        var stay = ObjectDataManager.Instance.listDataOnlineGift[0].timeRequired;
        // One second short shows the time that is left, and reaching the required time exactly is
        // enough to claim. With gift 8 all have been taken, and even 9999 seconds light nothing.
        Assert.Equal([("00:00:01", false), ("Claim", true), ("All taken", false)], [Stay(0, stay - 1), Stay(0, stay), Stay(8, 9999)]);

        static (string, bool) Stay(int gift, int seconds)
        {
            (Account.dataOnlineGift.idOnlineGiftCurent, Account.dataOnlineGift.timeInGameFromLastReceive) = (gift, seconds);
            // Starts the countdown afresh, so that text and dot follow the two fields just set
            // without waiting for its next tick.
            Hub.controlsTimes.CallInit(KeyCountTime.OnlineGift);
            return (Right.buttonOnlineGift.timeRemainingText.Text, Right.buttonOnlineGift.notification.Active);
        }
    }

    [Fact]
    public void The_market_wears_a_dot_until_the_days_first_visit()
    {
        using var visit = new Visit(20);
        visit.Play("wait buttonBlackMarket/notification; click buttonBlackMarket; gone buttonBlackMarket/notification");
        // The visit begins at noon: eleven hours later it is 23:00 of the same day, and two more
        // lead into the next, when the dot may come back.
        visit.Again(hours: 11);
        Assert.False(HasDot(Right.buttonBlackMarket));
        visit.Again(hours: 2);
        Assert.True(HasDot(Right.buttonBlackMarket));
    }

    [Fact]
    public void Costumes_wear_a_dot_once_a_start_while_the_first_one_can_be_paid()
    {
        const string dot = "buttonCostume/notification";
        using var visit = new Visit(before: static () => SamplePlayer.WinStages(7));
        // One soul less than the first costume costs. The single one given in the script makes up
        // the price exactly, and the dot has to come with it.
        SetCurrency(TypeResourcesValue.Soul, (int)ObjectDataManager.Instance.GetSkinData(0, 1)!.Soul - 1);
        visit.Play($"run 2; gone {dot}; give Soul 1; wait {dot}; click buttonCostume; press Escape; run 2");
        visit.Again();
        visit.Play("run 2");
        Assert.False(HasDot(Right.buttonCostume));

        // A menu that begins again does not bring the dot back, but a restarted game does, as long
        // as the costume can be paid and is not owned.
        using var later = visit.Game.Restart();
        later.Play($"wait {dot}");
        Manager.SetSkinOwned(0, 1);
        // Saved before the next restart, which has to know that the costume is owned.
        Manager.SaveDataPlayerCreated();
        using var dressed = later.Restart();
        dressed.Play("run 2");
        Assert.False(HasDot(Right.buttonCostume));
    }

    [Fact]
    public void The_first_runs_dots_are_lit_once()
    {
        using var visit = new Visit(91, static () => Manager.isFirstGame = true);
        Assert.True(HasDot(Right.buttonCostume) && HasDot(Right.buttonFacebookCommunity));
        Assert.True(HasDot(UI.controlPanelLeft.buttonPremiumUser));
        // The community button is not clicked, so nothing is asked of its dot afterwards.
        visit.Play("click buttonCostume; press Escape; click buttonPremiumUser");
        Assert.False(HasDot(Right.buttonCostume) || HasDot(UI.controlPanelLeft.buttonPremiumUser));
        visit.Again();
        Assert.False(HasDot(Right.buttonCostume) || HasDot(UI.controlPanelLeft.buttonPremiumUser));
    }

    [Fact]
    public void The_welcome_gifts_call_a_new_player_once_and_then_only_when_one_is_ready()
    {
        using var visit = new Visit(1, static () => Manager.isFirstGame = true);
        Assert.True(HasDot(Right.buttonNewPlayerGift));
        visit.Play("click buttonNewPlayerGift; run .5; press Escape");
        // The gift was looked at but is not ready, so a new menu stays dark. Half an hour later
        // one can be taken, and the dot returns although it was seen before.
        visit.Again();
        Assert.False(HasDot(Right.buttonNewPlayerGift));
        visit.Play("later 30 minutes; run 2");
        Assert.True(HasDot(Right.buttonNewPlayerGift));
    }
}
