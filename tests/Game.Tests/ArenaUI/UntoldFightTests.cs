/*
 * Leaves a fight's result untold, by cutting the server off or restarting the game, and checks
 * when it is delivered and what it brings. Two tests go through Begin into a fight and decide it
 * with GameOver; the other two write reports with FightReports.NoteArena and send them with
 * Fights.Tell. An untold report lies in Preferences under FightReports.Key and a number, which is
 * where these two look for what is left.
 */
using static Tavro.Tests.ArenaVisit;

namespace Tavro.Tests;

/// <summary>Fights in the arena whose result the server has not heard, since it was away or since the game has ended.</summary>
public sealed class UntoldFightTests
{
    /// <summary>
    /// The default bet script, "run 0", bets nothing and lets no time pass.
    /// </summary>
    static void Begin(ArenaVisit visit, string bets = "run 0")
    {
        visit.Enter();
        visit.Find();
        visit.Play($"{bets}; click fight; wait gameplayPVPMode; wait Enemy; run 4");
    }

    /// <param name="line">How the server is when the game starts again; it is back when the player enters.</param>
    [Theory, InlineData(WebLine.ByHand), InlineData(WebLine.Dead)]
    public void A_win_with_the_server_off_is_told_at_the_next_chance_and_brings_its_weeks_prize(WebLine line)
    {
        using var visit = new ArenaVisit();
        Saved.EloWeek = 5000;
        Begin(visit);
        Web.Line = WebLine.Dead;
        ArenaFight.Mode.GameOver(true);
        visit.Play($"expect notice/text \"{Desk.Text("result_kept")}\"; click \"OK\"; wait controlWinLosePVP/next");

        visit.Restart(TimeSpan.FromDays(14), line);
        Web.Line = WebLine.ByHand;
        // Counting starts only after the restart, so a report that the menu has already sent is
        // not among these calls.
        using var told = Answer(Config.RouterPvp);
        visit.Play("click arenaPage/play; wait RewardPVP/frame; expect RewardPVP/title \"Place 1\"; expect RewardPVP/lbTime \"(14/12 - 21/12)\"");
        // 1451 is the 950 soul owned at the start plus 501, so the win and the week's prize have
        // both been paid.
        visit.Play("run 60; owns Soul 1451");
        // Where it can, the menu tells it as soon as it is open.
        Assert.Equal(line == WebLine.ByHand ? 0 : 1, told.Times);
    }

    [Fact]
    public void A_decided_win_is_a_win_even_if_the_game_ends_before_its_result()
    {
        using var visit = new ArenaVisit(mayBet: true);
        Begin(visit, "click btnAddBetGold");
        ArenaFight.Mode.GameOver(true);
        visit.Play("run 2");
        visit.Restart();
        // The counters are read before the arena is entered: the restart alone has booked the win,
        // and the rating record is 1000 + 20.
        var records = GameCounter.Instance.allTimeCounterData;
        Assert.Equal((1, 1, 1, 1020), (records.JoinedBattesArena, records.WinPVPBattleCount, records.HighestWinstreak, records.HighestElo));
        visit.Enter();
        Assert.NotEqual("", Arena.controlLeaderBoard.listItemLeaderboardPVP[^1].lbRank.Text);
        visit.Find();
        // The bet of 500 brings 250200 gold to 250700, and the win brings one soul.
        visit.Play("wait vs; owns Gold 250700; owns Soul 951");
        Assert.Equal((1, 0, 1020, 1), (Saved.battleWin, Saved.battleLose, Saved.EloWeek, Saved.battleStreak));
    }

    [Fact]
    public void A_fight_is_told_only_to_the_server_that_it_was_fought_on()
    {
        using var visit = new ArenaVisit();
        using var told = Answer(Config.RouterPvp);
        var own = Config.Instance.PvpHost;
        // The player's own host comes last, so it is the one in force when Tell runs. The report
        // for the other host must stay behind.
        foreach (var host in new[] { "http://10.0.0.5:9001", own })
        {
            Config.Instance.PvpHost = host;
            FightReports.NoteArena(20);
        }
        ServerManager.Instance!.Fights.Tell();
        visit.Play("run 1");
        Assert.Equal((1, true), (told.Times, Preferences.GetString(FightReports.Key + 0).Contains("10.0.0.5")));
    }

    [Fact]
    public void A_report_that_is_refused_for_one_heros_name_keeps_no_other_heros_back()
    {
        using var visit = new ArenaVisit();
        var manager = GameManager.Instance;
        Fight("x");
        manager.CreateHero(1, "Second");
        manager.SelectPlayerStartGame(1);
        Fight("Second");
        int? told = null;
        ServerManager.Instance!.Fights.Tell(status => told = status);
        visit.Play("run 1");
        // The report of hero 0, named "x", is still kept, while that of hero 1 has gone out with
        // status 200.
        Assert.Equal((200, true, false), (told, Preferences.HasKey(FightReports.Key + 0), Preferences.HasKey(FightReports.Key + 1)));

        static void Fight(string name)
        {
            (Saved.namePVP, Saved.battleWin) = (name, 1);
            FightReports.NoteArena(20);
        }
    }
}
