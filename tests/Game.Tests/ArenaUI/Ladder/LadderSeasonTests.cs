/*
 * Checks what happens around the end of a ladder season: the reward for the last one, the reset of
 * counters, the countdown before a start and the closing of open windows. The tests play season 3
 * from its second day at noon, so a jump of more than twelve hours lands in season 4, and the next
 * Enter settles the old season. The rule behind most of them is that a season's reward is paid
 * exactly once, whatever the replies, restarts or season numbers.
 */
using static Tavro.Core.TypeWindowInMainMenu;

namespace Tavro.Tests;

public sealed class LadderSeasonTests : OnLadder
{
    /// <summary>Plays this season with so many wins, and comes back to the game in the next.</summary>
    void PlaySeason(int wins)
    {
        Enter();
        Beat(wins);
        // Restarting also proves that the wins and the unpaid reward outlive the running game.
        Restart(TimeSpan.FromDays(1));
    }

    /// <summary>The server has the same table built in.</summary>
    static int PrizeOf(string rank) => ObjectDataManager.Instance.listRankLadder.Single(row => row.rankName == rank).rankReward;

    /// <summary>
    /// 40 wins are the first that lift the hero from Glimmer to Candle, so 39 and 40 test both
    /// sides of the border.
    /// </summary>
    [Theory, InlineData(39, "Glimmer"), InlineData(40, "Candle")]
    public void A_new_season_pays_for_the_last_once_and_begins_everything_anew(int wins, string rank)
    {
        var points = PrizeOf(rank);
        Enter();
        var names = Group.ldtu.ConvertAll(static member => member.dt.n);
        game.Play("click buyTurn; click \"Buy\"; owns Soul 900; expect turnLeft \"81\"");
        // A purchase count above zero, so that the reset checked below has something to clear.
        Hero.countDataBuyShopLadder[1] = 2;
        Beat(wins);
        Restart(TimeSpan.FromDays(1));

        Enter();
        game.Play($"expect lbOldRank \"Glimmer\"; expect lbNewRank \"{rank}\"; expect lbTotalWin \"{wins}\"; expect lbReward \"{points}:ladderpoint:\"");
        Assert.Equal(1, UI.controlUiLadderReward!.panel.bgLayer!.Get<Sprite>()!.Alpha, 2);
        game.Play("run 1");
        Assert.All(UI.controlUiLadderReward.Object.GetAll<Widget>().Where(static part => part.Object.ActiveInTree),
            static part => Assert.NotEqual(0, part.Alpha));
        // The new season starts with 40 turns, not the 80 of a second day, and the bought turn is
        // gone as well.
        game.Play($"expect lbTime \"(14/12 - 15/12)\"; click goOn; expect myRank \"{rank}\"; expect myWinBattle \"0\"; expect turnLeft \"40\"");
        Assert.NotEqual(names, Group.ldtu.ConvertAll(static member => member.dt.n));
        Assert.All(Hero.countDataBuyShopLadder, static count => Assert.Equal(0, count));
        Assert.Equal([wins, 0], GameManager.Instance.dataAccount.dataEventLadder.winLadder);

        Restart();
        Enter();
        // The second visit goes straight to the ladder without a reward window, and the points
        // have not grown. The count of turns ever bought stays 1 through the change of season.
        Assert.Equal((TypeWindowInMainMenu.Ladder, points, Season + 1, 1), (Window, Points, Hero.lastSeasonLadder, Hero.numTurnBattleLadderBuyLiveTime));
    }

    [Theory]
    [MemberData(nameof(LadderReplyTests.Ways), MemberType = typeof(LadderReplyTests))]
    public void A_reward_whose_reply_is_bad_is_paid_at_the_next_visit_and_only_once(BadReply how)
    {
        PlaySeason(0);
        using (new Spoilt(Config.RouterGetRewardLadder, how)) Enter();
        // Only a late reply pays at once. Other failures leave 0 points but must not keep the
        // ladder shut.
        Assert.Equal((how == BadReply.Late ? PrizeOf("Glimmer") : 0, true), (Points, Ladder.IsOpened));
        // The first round pays what is still owed; the second shows that it is not paid again.
        for (var visit = 0; visit < 2; visit++)
        {
            UI.controllerPanel.CloseToNonePopup();
            Enter();
            Assert.Equal(PrizeOf("Glimmer"), Points);
        }
        ForgiveUnreadable();
    }

    [Fact]
    public void A_server_that_has_once_told_a_wrong_season_pays_no_reward_twice()
    {
        PlaySeason(0);
        // The server claims season 9 for one visit. The hero stores 9, so the true number 4 later
        // looks like yet another season, which must pay nothing.
        using (new Spoilt(Config.RouterGetTimeLadder, static text => text.Replace("\"ss\":4", "\"ss\":9"))) Enter();
        Assert.Equal((PrizeOf("Glimmer"), 9), (Points, Hero.lastSeasonLadder));
        Restart();
        Enter();
        Assert.Equal((PrizeOf("Glimmer"), 4), (Points, Hero.lastSeasonLadder));
    }

    /// <summary>
    /// Each case leaves the ladder in another state when the season ends: plain, closed, with the
    /// purchase or the rules open, or on the way to more souls because too few are left.
    /// </summary>
    [Theory]
    [InlineData("run 0"), InlineData("click Ladder/close"), InlineData("click buyTurn"), InlineData("click Ladder/rules")]
    [InlineData("take Soul 950; click buyTurn; click \"Buy\"; click wayToSoul; run .5")]
    public void The_end_of_the_season_closes_the_ladder_with_all_that_it_has_opened_and_the_next_visit_begins_the_new_one(string meanwhile)
    {
        Enter();
        game.Play($"expect timeToEnd \"11h 59m 57s\"; gone timeToStart; {meanwhile}; later 13 hours; run .2");
        // Whoever has already closed the ladder stays in the arena menu undisturbed; everyone else
        // is sent to the bare menu with a notice.
        Assert.Equal(meanwhile != "click Ladder/close" ? (None, Text("season_has_ended")) : (ArenaMode, ""), (Window, Notice));
        game.Play("press Escape; run .5");
        Assert.True(PopupManager.Instance.IsAllPopupClose);
        Enter();
        Assert.Equal((LadderReward, PrizeOf("Glimmer")), (Window, Points));
    }

    [Fact]
    public void Before_a_season_the_start_is_counted_down_to_and_nobody_can_be_fought()
    {
        // Moves the start to 13:05:09 on the same day, a little over an hour after the sample's
        // noon.
        static Spoilt Between() => new(Config.RouterGetTimeLadder, static text => text.Replace("\"ts\":\"20261214000000\"", "\"ts\":\"20261215130509\""));
        using (Between()) Enter();
        game.Play("wait timeToStart; gone timeToEnd");
        Assert.Equal((false, 0), (Ladder.fightButton.Usable, Hero.lastSeasonLadder));

        game.Play("click Ladder/close");
        // Without a stored group the server must be asked, and its 401 is here told as a countdown
        // instead of maintenance.
        Preferences.DeleteKey("KeyGroupLadder0");
        using (Status(Config.RouterGetGroupLadder, 401)) Enter();
        // The last digit is left open because some of the nine seconds pass on the way in.
        Assert.StartsWith("The next season starts in 01h 05m 0", Notice);
        Assert.Equal((None, "100h 00m 00s"), (Window, ControlUILadder.getHoursString(360_000)));
    }

    /// <summary>
    /// The period ends on the day before the given date. Seasons 5 and 8 count three days, 6 and 7
    /// two: for season 5 paid in season 8 that is 3 + 2 + 2 = 7 days back from 10 March, so 3
    /// March.
    /// </summary>
    [Theory]
    [InlineData(7, 8, "(08/03 - 09/03)"), InlineData(5, 8, "(03/03 - 09/03)"), InlineData(6, 8, "(06/03 - 09/03)")]
    [InlineData(8, 9, "(07/03 - 09/03)"), InlineData(6, 9, "(03/03 - 09/03)")]
    public void A_reward_names_the_days_since_its_season_began(int paid, int running, string days) =>
        Assert.Equal(days, ControlUILadderReward.Days(paid, running, new DateTime(2027, 3, 10)));
}
