/*
 * Plays the window of daily reward videos in a running game, through scripted clicks and waits,
 * and then reads the game's own objects to see what was paid. Most tests call Open, click Watch
 * and let Network decide how the video ends; its Answer has to be set before the click. The static
 * properties look up the live game at each use, so they can still be read after Restart. Tests
 * that need the pause between videos call AskForPauses before Open.
 */
namespace Tavro.Tests;

/// <summary>The videos of a day, over the shadow play.</summary>
public sealed class DailyVideoTests : InMainMenu
{
    const string Watch = "click AdsRewardMain/button";

    public DailyVideoTests() => GoFar();

    static UserAdsRewardData Today => GameManager.Instance.dataAccount.rewardAdsMain;

    static ControlUIAdsReward Window => (ControlUIAdsReward)UI.controllerPanel.GetControllerUI(TypeWindowInMainMenu.AdsRewardMain)!;

    static List<RewardAdsMainView> Cards => [.. Window.itemsGrid.Cells<RewardAdsMainView>()];

    static StandIn Network => ((AdvertisementService)AdvertisementManager.Instance).StandIn;

    static long Count(Item item) => ResourcesUtil.Instance.GetCountItemByIdItem(item.type, item.id);

    /// <summary>The game is sold without them.</summary>
    static void AskForPauses() => Visit.Switches["wait_video_main"] = "true";

    /// <summary>
    /// Ends only when the grid is there, so callers can read Cards directly afterwards.
    /// </summary>
    void Open() => game.Play("run .5; click buttonDailyVideoReward; wait itemsGrid");

    [Fact]
    public void Each_video_pays_what_its_card_shows_until_the_day_is_done_and_tomorrow_begins_anew()
    {
        Open();
        var seconds = Profile.timeAutoTotal;
        // Makes each payment three times what the card shows, which the count after each claim
        // relies on.
        Profile.MultiRewardVideo = 3;
        var shown = Cards.ConvertAll(static card => card.reward.ItemData!);
        // The most itself never comes, and here the least is one below it.
        var rows = ObjectDataManager.Instance.listDataVideoRewardMain;
        // Single throws if the first row ever offers more than one reward, so such a change of the
        // data shows here.
        var least = rows[0].reward.Single().minValue;
        Assert.Equal(least.firstValue + 34 * least.secondValue, shown[0].value);
        Assert.Equal((rows[1].items[0].type, rows[1].items[0].value), (shown[1].type, shown[1].value));
        // Zip stops at the shorter list, so the four names limit the check to the first four rows.
        Assert.Equal(((string[])["1st", "2nd", "3rd", "4th"]).Zip(rows, static (time, row) => $"{time} {row.autoTime}s"),
            Cards.Take(4).Select(static card => $"{card.timeTitle.Text} {card.seconds.Text}"));
        foreach (var item in shown)
        {
            // Counted anew in each round, because two cards may offer the same item.
            var before = Count(item);
            game.Play($"""patience 1; expect buttonLabel "Watch"; {Watch}; run 5; patience 5; click Video/finish; wait ShowItems/claim""");
            Assert.Equal(before + 3 * item.value, Count(item));
            game.Play("click ShowItems/claim");
        }
        // Asks for a video directly once all cards are paid; none may open.
        Window.WatchNextVideo();
        game.Play("run 11; wait allWatched; gone Video");
        Assert.Equal((seconds + rows.Sum(static row => row.autoTime), false), (Profile.timeAutoTotal, Visit.HasDot(Visit.Right.buttonDailyVideoReward)));

        Restart();
        // With a seed of its own, a new draw would hardly repeat the earlier values, so equal
        // values mean that the cards were saved.
        game.Play("seed 5");
        Open();
        Assert.Equal(shown.Select(static item => item.value), Cards.Select(static card => card.reward.ItemData!.value));
        Assert.All(Cards, static card => Assert.True(card.tick.Active));
        Restart(TimeSpan.FromDays(1));
        Open();
        Assert.Equal([true, false, false], Cards.Take(3).Select(static card => card.button.Object.Active));
    }

    [Fact]
    public void One_click_is_enough_for_a_play_that_is_watched_to_its_end()
    {
        Open();
        for (var watched = 1; watched <= 2; watched++)
        {
            // Nothing but Watch is clicked: the video ends by itself, and the notice still stands
            // after 2.5 seconds and then goes unasked.
            game.Play($"{Watch}; wait Video; gone Video; wait ShowItems/claim; run 2.5; wait ShowItems/claim; gone ShowItems/claim; run 1");
            Assert.Equal((watched, TypeWindowInMainMenu.AdsRewardMain), (Today.countVideoMainInDay, Visit.Window));
        }
        // Here a click beside the notice has to close it within half a second, well before it
        // would go by itself.
        game.Play($"{Watch}; click Video/finish; wait ShowItems/claim; click 0 -340; patience .5; gone ShowItems/claim");
    }

    /// <summary>The second play of a day brings a thing that can be touched.</summary>
    [Fact]
    public void The_notice_of_a_play_takes_nothing_away_that_is_being_read_over_it()
    {
        Open();
        game.Play($"{Watch}; click Video/finish; wait ShowItems/claim; gone ShowItems/claim; run 1");
        game.Play($"{Watch}; click Video/finish; wait ShowItems/claim; run .5");
        // The same kind of cell may also lie in the window behind, so only one inside the reward
        // notice is taken.
        game.Click<ItemGiftCode>(static cell => cell.GetInParents<RewardItems>() is not null);
        game.Play("run 3");
        Assert.Equal(TypeWindowInMainMenu.PopupInfoItem, Visit.Window);
        game.Play("press Escape; gone ShowItems/claim");
        Assert.Equal(TypeWindowInMainMenu.AdsRewardMain, Visit.Window);
    }

    [Fact]
    public void No_video_offers_less_to_who_has_grown()
    {
        foreach (var video in ObjectDataManager.Instance.listDataVideoRewardMain)
        {
            var values = Enumerable.Range(0, 60).Select(level => video.GetRandomResource(level).value).ToList();
            // Sorting must change nothing: 5, 5, 7 passes, since equal neighbours are allowed, and
            // 5, 4 fails.
            Assert.Equal(values.Order(), values);
        }
    }

    [Theory]
    [InlineData(StandInAnswer.Cancelled, false), InlineData(StandInAnswer.Failed, true)]
    public void A_video_that_was_not_seen_pays_nothing_and_a_skipped_one_may_have_to_be_waited_for(StandInAnswer answer, bool isUsable)
    {
        AskForPauses();
        Open();
        Network.Answer = answer;
        game.Play($"{Watch}; run 1");
        // Neither answer counts as a play, but only the cancelled video leaves the button waiting;
        // the failed one can be tried again at once.
        Assert.Equal((0, isUsable), (Today.countVideoMainInDay, Cards[0].button.Usable));
    }

    [Fact]
    public void A_clock_that_was_turned_back_costs_ten_seconds_and_no_more()
    {
        game.Play("run .5");
        AskForPauses();
        // A last video three days ahead is what remains when the clock is turned back by that
        // much.
        Today.lastTimeWatchVideo = new TimeInGame(UtilityGame.TimeDeviceNow.AddDays(3));
        Open();
        game.Play("""expect buttonLabel "10s"; patience 11.5; expect buttonLabel "Watch" """);
    }

    [Fact]
    public void The_pause_needs_the_server_and_without_it_the_button_needs_a_video()
    {
        game.Play("run 2");
        AskForPauses();
        Open();
        game.Play($"""server off; {Watch}; expect notice/text "{UtilityGame.DisconnectServer}"; click "OK"; gone Video""");
        Visit.Switches["wait_video_main"] = "false";
        // With the pause switched off, the missing video alone must take the button away.
        AdvertisementManager.Instance.IsReadyVideo = false;
        game.Play("wait noticeNotHaveAds; gone AdsRewardMain/button");
        AdvertisementManager.Instance.IsReadyVideo = true;
        game.Play($"gone noticeNotHaveAds; {Watch}; wait Video");
    }

    [Fact]
    public void Clicks_on_a_slow_line_bring_one_video()
    {
        AskForPauses();
        Open();
        Network.Answer = StandInAnswer.Agreed;
        // The reply arrives unchanged but 4 seconds late, so the second click at 1.2 falls into
        // the wait. A second request would be answered by 5.2, before the 7.2 seconds are over,
        // and would show in the count.
        using (new Spoilt(Config.RouterTime, static text => text, 4)) game.Play($"{Watch}; run 1.2; {Watch}; run 6");
        Assert.Equal(1, Today.countVideoMainInDay);
    }

    [Fact]
    public void A_window_made_before_the_time_is_known_fills_when_it_comes()
    {
        game.Play("run .5");
        UtilityGame.haveTimeServer = false;
        game.Play("open AdsRewardMain; run 1; gone AdsRewardMain/button");
        // The window stays open, so it has to notice the time by itself.
        UtilityGame.haveTimeServer = true;
        Network.Answer = StandInAnswer.Agreed;
        game.Play($"{Watch}; wait ShowItems/claim; owns Gold 251000..");
    }
}
