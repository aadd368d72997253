/*
 * Plays arena fights to their end and checks what the settlement shows, pays, takes and counts.
 * ArenaFight receives the stakes and, through its before action, the saved standing from which the
 * fight starts; End then decides it. The labels are read from Result while the fight is still
 * there, the balances and counters from the running game. The test of a win reads its balances
 * after a restart, so they must have been written to disk by then. The ladder's test leaves End
 * out and fills its panel directly.
 */
using static Tavro.Tests.ArenaFight;

namespace Tavro.Tests;

/// <summary>What a fight in the arena brings and costs. The sample player owns 250,200 gold and 950 soul.</summary>
public sealed class SettlementTests
{
    /// <summary>
    /// Looked up anew at each use, so that after a restart the figures come from the account that
    /// was loaded again.
    /// </summary>
    static UserBetData Bets => GameManager.Instance.dataAccount.betData;
    static AllTimeCounterData Counters => GameCounter.Instance.allTimeCounterData;

    /// <summary>
    /// A streak of 50 pays 20, but the soul paid for streaks stops at 5000 in sum: after 4993 there
    /// are 7 left, and after 5000 nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1), InlineData(3, 0, 3), InlineData(50, 0, 20), InlineData(50, 4993, 7), InlineData(50, 5000, 0)]
    public void A_win_pays_the_bets_and_the_streak_and_is_saved(int streak, int soulOfStreaks, int reward)
    {
        // The lifetime rating starts at 1200 so that it cannot be mistaken for the week's, which
        // starts at 1000. Both must rise by the same 20.
        using var fight = new ArenaFight(gold: 1500, soul: 7,
            before: _ => (Saved.battleStreak, Saved.SoulStreak, Saved.EloLifeTime) = (streak, soulOfStreaks, 1200));
        fight.End(true);
        Assert.Equal(("1000", "[06FF26FF]+20[-]", ": 1020"), (Result.lbOldElo.Text, Result.lbRewardElo.Text, Result.lbCurrentElo.Text));
        Assert.Equal((":soul: 950", "[06FF26FF]+ :gold: 1500[-]"), (Result.lbOldSoul.Text, Result.lbBetGold.Text));
        Assert.Equal("music/victory", Music);
        // The notice that the limit is reached appears just when the reward has shrunk to 0.
        Assert.Equal(($"+ :soul: {reward}", reward == 0), (Result.lbRewardWinStreak.Text, Result.winStreakMaxNotice.ActiveInTree));

        using var game = fight.Game.Restart();
        // 251700 is 250200 and the bet of 1500. 957 is 950 and the bet of 7, to which the streak's
        // reward is added.
        game.Play($"owns Gold 251700; owns Soul {957 + reward}");
        Assert.Equal((1020, 1220, streak + 1, soulOfStreaks + reward), (Saved.EloWeek, Saved.EloLifeTime, Saved.battleStreak, Saved.SoulStreak));
        Assert.Equal((1500, 7, 0, false), (Bets.totalGoldBetWin, Bets.totalSoulBetWin, Bets.totalGoldBetLose, Saved.isPlayingBattlePVP));
        Assert.Equal((1, 1, streak + 1, 1020), (Counters.WinPVPBattleInBetCount, Counters.JoinedBattesArena, Counters.HighestWinstreak, Counters.HighestElo));
    }

    /// <summary>
    /// Half of 101 gold is taken as 50 and half of 11 soul as 5, so fractions are dropped in the
    /// player's favour. Of 2000 soul just the 950 that he owns can go, which leaves 0 and no debt.
    /// </summary>
    [Theory]
    [InlineData(1f, 101, 10, 250099, 940), InlineData(.5f, 101, 11, 250150, 945), InlineData(1f, 0, 2000, 250200, 0)]
    public void A_loss_takes_the_members_share_of_the_bets_as_far_as_they_are_owned(float ratio, int gold, int soul, int goldLeft, int soulLeft)
    {
        using var fight = new ArenaFight(gold: gold, soul: soul,
            before: _ => (Saved.battleStreak, Saved.EloWeek, GameManager.Instance.dataPlayerCreated.RatioBetLose) = (4, 5, ratio));
        Mode.AddValueResourcesCommon(TypeResourcesValue.EventCoin, 6);
        fight.End(false);
        Assert.Equal("music/defeat", Music);
        fight.Game.Play("owns EventCoin 6; expect controlWinLosePVP/lbEventCoin \"6\"");
        fight.Game.Play($"owns Gold {goldLeft}; owns Soul {soulLeft}; wait bannerDefeat; gone bannerWin; gone winStreak");
        // The label shows the plain sum, 5 - 15 = -10, whereas the saved rating of the week stops
        // at 0. The gold shown is what was really taken, not the bet.
        Assert.Equal((": -10", $"[FF0606FF]- :gold: {250200 - goldLeft}[-]"), (Result.lbCurrentElo.Text, Result.lbBetGold.Text));
        Assert.Equal((0, 985, 0, 0), (Saved.EloWeek, Saved.EloLifeTime, Saved.battleStreak, Saved.SoulStreak));
        // The statistics count the whole bet even where the ratio has spared half of it.
        Assert.Equal((gold, soul, 1, 0), (Bets.totalGoldBetLose, Bets.totalSoulBetLose, Counters.LosePVPBattleInBetCount, Counters.WinPVPBattleCount));
    }

    [Theory, InlineData(360, 150, 150), InlineData(100, 150, 100)]
    public void The_shortest_win_is_remembered(int before, int seconds, int after)
    {
        using var fight = new ArenaFight(before: _ => Counters.WinBetTimes = before);
        Mode.TotalTimePlay = seconds;
        fight.End(true);
        Assert.Equal(after, Counters.WinBetTimes);
    }

    /// <summary>Whoever has no rank yet, or a worse one, reads of the hundredth.</summary>
    [Theory]
    [InlineData(AllTimeCounterData.NoRank, 100, 80, 15), InlineData(0, 100, 80, 15), InlineData(11, 11, 120, 25), InlineData(10, 10, 200, 40)]
    public void A_win_without_a_bet_tells_what_the_week_pays(int best, int told, int soul, int thousands)
    {
        using var fight = new ArenaFight(before: _ => Counters.BestPVPRank = best);
        fight.End(true);
        Assert.Equal(
            $"Your rating counts: when the week ends, everybody up to place {told} gets at least :soul:\u00a0{soul}  :gold:\u00a0{thousands}K.",
            Result.weekPrize.Text);
    }

    [Theory]
    [InlineData("next", false, TypeEventScene.OpenPVP), InlineData("next", true, TypeEventScene.None), InlineData("menu", false, TypeEventScene.None)]
    public void The_result_leads_back_to_the_arena_unless_it_is_being_repaired(string button, bool isRepaired, TypeEventScene window)
    {
        using var fight = new ArenaFight();
        fight.End(true);
        // An open popup could lie over the button that is clicked next.
        PopupManager.Instance.CloseAllPopups();
        ServerManager.isMaintain = isRepaired;
        fight.Game.Play($"wait noBet; click controlWinLosePVP/{button}; wait loadingScene");
        Assert.Equal(window, SceneManager.Instance.eventChangeScene);
    }

    /// <summary>
    /// In the last column null means that the retry button is hidden, and false that it is seen but
    /// cannot be used.
    /// </summary>
    [Theory]
    [InlineData(true, 3, "+5", null), InlineData(false, 3, "+2", true), InlineData(false, 0, "+2", false)]
    public void The_ladders_result_offers_another_try_after_a_loss_while_there_are_turns(bool isWin, int turns, string points, bool? mayRetry)
    {
        using var fight = new ArenaFight(before: _ => Saved.numTurnBattleLadder = turns);
        // The points bear a plus sign even after a loss; int.Parse accepts it.
        Mode.controlUIPVP.UpdateWinLoseLadder(isWin, int.Parse(points));
        var panel = Mode.controlUIPVP.controlWinLoseLadder;
        Assert.Equal((points, isWin, $"AGAIN({turns})"), (panel.valueLadderPoint.Text, panel.buttonNext.ActiveInTree, panel.retryLabel.Text));
        Assert.Equal(mayRetry, panel.buttonRetry.Object.ActiveInTree ? panel.buttonRetry.Usable : null);
        Assert.False(Result.Object.ActiveInTree);
        fight.Game.World.Step(2);
        Assert.Equal(isWin ? "music/victory" : "music/defeat", Music);
    }
}
