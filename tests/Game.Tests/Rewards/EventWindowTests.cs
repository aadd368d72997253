/*
 * Checks when the progress of timed events is kept, reset or paid out. Schedule gives eight events
 * the same window and then visits the menu, which is where the windows take effect. Play leaves
 * some progress in seven of them, and Progress writes it as one line that can be compared with
 * Played or Fresh. The date matters throughout: Books starts on the 15th, which lies inside all
 * three windows, and a test that needs another day has to set it before it visits.
 */
using static Tavro.Services.RemoteConfigKey;
using static Tavro.Tests.Books;

namespace Tavro.Tests;

public sealed class EventWindowTests : IDisposable
{
    /// <summary>
    /// The second and third fields are start and end. The next window has the same start and a
    /// later end, and the one after it a new start, which is the difference that decides over
    /// progress.
    /// </summary>
    const string December = "true~20261201000000~20270101000000~0";
    const string LongerDecember = "true~20261201000000~20270201000000~0";
    const string SecondHalf = "true~20261214000000~20270101000000~0";

    readonly Books books = new();

    public void Dispose() => books.Dispose();

    void Schedule(string window)
    {
        string[] events =
            [KeyEventSpin, KeyEventViral, KeyEventLadder, KeyEventLogin, KeyEventStage, KeyEventContinuousSpend, KeyEventExchange, KeyEventLevelChallenges];
        foreach (var key in events) books.Switches.Values[key] = window;
        Visit();
    }

    static void Play()
    {
        var account = Account;
        (account.dataEventWheel.claimedFreeTurn, account.dataEventWheel.roll, account.dataEventWheel.listIdReward) = (true, 9, [1]);
        (account.dataEventLadder.currentLadderSeason, account.dataEventLadder.allRewardLadderReceived) = (4, [1]);
        // The wins of the ladder are a list, and CurrentWinLadderWeek reports their sum.
        account.dataEventLadder.winLadder = [1];
        (account.dataEventLogin.numberDayLogin, account.dataEventLogin.allRewardLoginReceived) = (3, [1]);
        (account.dataEventStage.allIdEventStageComplete, account.dataEventStage.allRewardStageReceived) = ([1], [1]);
        (account.dataEventContinuousSpend.numberDaycomplete, account.dataEventContinuousSpend.allRewardHasReceived) = (1, [0]);
        account.dataEventExchange.ClaimExchange(5);
        account.dataEventLevelChallenges.ChallengesLevel(0, 0);
        // The changes above are made in memory, and the tests mostly read the saved account.
        Manager.SaveDataAccount();
    }

    /// <summary>
    /// What Progress makes of the values set in Play. A change in either of the two has to be
    /// repeated here.
    /// </summary>
    const string Played = "wheel True 9 1, ladder 4 1 1, login 3 1, stage 1 1, spend 1 1, exchange 1, challenge True";
    /// <summary>
    /// A login stands at 1 even when fresh, because the visit that opens the window counts as its
    /// first day.
    /// </summary>
    const string Fresh = "wheel False 0 0, ladder 0 0 0, login 1 0, stage 0 0, spend 0 0, exchange 0, challenge False";

    static string Progress(DataAccount saved) => string.Join(", ",
        $"wheel {saved.dataEventWheel.claimedFreeTurn} {saved.dataEventWheel.roll} {saved.dataEventWheel.listIdReward.Count}",
        $"ladder {saved.dataEventLadder.currentLadderSeason} {saved.dataEventLadder.CurrentWinLadderWeek} "
        + $"{saved.dataEventLadder.allRewardLadderReceived.Count}",
        $"login {saved.dataEventLogin.numberDayLogin} {saved.dataEventLogin.allRewardLoginReceived.Count}",
        $"stage {saved.dataEventStage.allIdEventStageComplete.Count} {saved.dataEventStage.allRewardStageReceived.Count}",
        $"spend {saved.dataEventContinuousSpend.numberDaycomplete} {saved.dataEventContinuousSpend.allRewardHasReceived.Count}",
        $"exchange {saved.dataEventExchange.NumberTimesClaim(5)}",
        $"challenge {saved.dataEventLevelChallenges.GetCurrentData() is not null}");

    [Theory]
    [InlineData(December, Played)]
    [InlineData(LongerDecember, Played)]
    [InlineData(SecondHalf, Fresh)]
    [InlineData("true~soon~later", Played)]
    [InlineData("", Played)]
    [InlineData("false", "wheel True 9 1, ladder 4 1 1, login 3 1, stage 1 1, spend 1 1, exchange 1, challenge False")]
    public void Progress_lasts_until_a_window_with_another_start_runs(string next, string progress)
    {
        Schedule(December);
        Assert.Equal(Fresh, Progress(SavedAccount));
        Play();
        // The same start keeps everything, and so does a window whose dates cannot be read. A new
        // start resets all. Switching the events off keeps the stored progress, but there is no
        // current challenge any more.
        Schedule(next);
        Assert.Equal(progress, Progress(SavedAccount));
        Assert.Equal("20270101000000", Account.dataEventLogin.timeEvent.timeEnd);
        // A longer window moves the end of the viral event, while the login event keeps the end it
        // began with.
        Assert.Equal(next == LongerDecember ? "20270201000000" : "20270101000000", Account.dataEventViral.timeEvent.timeEnd);
    }

    [Theory]
    [InlineData(true, false, 0)]
    [InlineData(false, true, 1)]
    public void Without_the_time_or_the_remote_values_nothing_ends(bool hasValues, bool hasTime, int fetches)
    {
        Schedule(December);
        Play();
        (books.Switches.isFetched, UtilityGame.haveTimeServer) = (hasValues, hasTime);
        // This new start would reset everything if it were noticed. Lacking the remote values, the
        // visit asks for them once; lacking the time, it does not ask.
        Schedule(SecondHalf);
        Assert.Equal((Played, fetches), (Progress(Account), books.Switches.Fetches));
    }

    [Fact]
    public void The_first_window_takes_over_what_earlier_versions_counted()
    {
        // Wheel counters once had a record of their own, which LoadValue has to pick up before the
        // first window opens. Ladder progress comes from the player and spending days from the
        // account.
        Preferences.SetString("EventWheelCounterData", """{"claimedFreeTurn":true,"roll":35,"listId":[0,2]}""");
        Counts.LoadValue();
        (Player.currentLadderSeason, Player.winLadder, Player.allRewardLadderReceived) = (7, [3, 50], [0]);
        Account.dataEventContinuousSpend.numberDaycomplete = 3;
        Schedule(December);
        // The wins 3 and 50 appear as 53.
        Assert.Equal("wheel True 35 2, ladder 7 53 1, login 1 0, stage 0 0, spend 3 0, exchange 0, challenge False", Progress(SavedAccount));
        // With the second window nothing is taken over again, although the old record was not
        // removed here.
        Schedule(SecondHalf);
        Assert.Equal(Fresh, Progress(SavedAccount));
    }

    [Theory]
    [InlineData(December, 2)]
    [InlineData(SecondHalf, 1)]
    [InlineData("false", 1)]
    public void A_login_day_that_began_before_the_remote_values_came_counts_once(string window, int days)
    {
        Schedule(December);
        SetDay(16);
        // From here the switches answer "false" and count as not fetched, so the visit on the 16th
        // does not know whether an event runs.
        books.Switches.isFetched = false;
        books.Switches.Values.Clear();
        Visit();
        books.Switches.isFetched = true;
        // The same window makes the 16th the second day, a new start makes it the first, and with
        // the events off the count stays at 1. The further visit on that day must add nothing.
        Schedule(window);
        Visit();
        Assert.Equal(days, SavedAccount.dataEventLogin.numberDayLogin);
    }

    [Fact]
    public void Each_day_with_a_purchase_counts_once_also_one_that_was_unknown_at_the_time()
    {
        Schedule(December);
        int Spend(int day, float money)
        {
            SetDay(day);
            Counts.AddSpendLocalMoney(money);
            return SavedAccount.dataEventContinuousSpend.numberDaycomplete;
        }
        // The second purchase on the 15th and the empty one on the 16th add nothing. The 18th
        // counts although two days lie between, so the days need not follow each other.
        Assert.Equal([1, 1, 1, 2], [Spend(15, 1), Spend(15, 9), Spend(16, 0), Spend(18, 1)]);

        // This purchase has no date. The next visit with a known time counts it for the 19th, so
        // another purchase on that day adds nothing.
        UtilityGame.haveTimeServer = false;
        Counts.AddSpendLocalMoney(1);
        SetDay(19);
        Visit();
        Assert.Equal([3, 3], [SavedAccount.dataEventContinuousSpend.numberDaycomplete, Spend(19, 1)]);
        // A visit without a purchase must leave the count alone, which shows that the undated one
        // was used up.
        SetDay(20);
        Visit();
        Assert.Equal(3, SavedAccount.dataEventContinuousSpend.numberDaycomplete);
    }

    [Fact]
    public void Spending_days_that_were_not_claimed_are_paid_once_when_their_window_is_over()
    {
        Schedule(December);
        // Four days are complete and the rewards 0 and 2 were claimed, so 1 and 3 are still owed.
        var spending = Account.dataEventContinuousSpend;
        (spending.numberDaycomplete, spending.indexLastDayComplete, spending.allRewardHasReceived) = (4, 14, [0, 2]);
        // Taken before the window changes, because the payment happens during that visit.
        var (notices, gold, soul) = (Listen(EventID.ReceiveItemData), Gold, Soul);
        Schedule(SecondHalf);
        // A second visit must not pay again; Single below would find two notices.
        Visit();
        var days = ObjectDataManager.Instance.allDataEventSale[0].daysSaleData;
        // Only the gold of days 1 and 3 is added, soul stays as it was, and the day of the last
        // purchase is cleared.
        Assert.Equal((gold + GoldIn([.. days[1].dataItem.allItem, .. days[3].dataItem.allItem]), soul, -1), (Gold, Soul, spending.indexLastDayComplete));
        var notice = Assert.IsType<ItemDataPost>(Assert.Single(notices));
        Assert.Equal(("Day by Day", 4), (notice.title, notice.data.allItem.Count));
    }

    [Fact]
    public void The_last_milestone_comes_with_all_others()
    {
        string Clear(TypeLevelMap difficulty, int map, int stage = 14)
        {
            Manager.managerFeatureMain.CheckEventStage(difficulty, map, stage);
            return string.Concat(SavedAccount.dataEventStage.allIdEventStageComplete);
        }
        // Stage 13 is not the end of the map and gives nothing. Stage 14 gives milestone 2, and
        // clearing it again does not add it twice.
        Assert.Equal(["", "2", "2"], [Clear(TypeLevelMap.Hard, 0, 13), Clear(TypeLevelMap.Hard, 0), Clear(TypeLevelMap.Hard, 0)]);
        for (var map = 0; map <= 3; map++) Clear(TypeLevelMap.Normal, map);
        // The ids stand in the order in which they were reached. Six different clears have given
        // seven of them, as the last, 6, has no clear of its own. A further clear adds nothing.
        Assert.Equal(["2013546", "2013546"], [Clear(TypeLevelMap.Hard, 1), Clear(TypeLevelMap.Hell, 5)]);
    }
}
