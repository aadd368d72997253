/*
 * Drives the way into the arena through an ArenaVisit, which starts a sample game, gives the hero
 * a name on the server if asked and opens the choice of duels. The tests knock, enter or win a
 * week by script, then compare the open window, its labels and the saved hero with what is
 * expected. Answer and Spoilt bend the server's replies within their using scope and count the
 * questions. Restart puts another game in visit.Game, so objects taken from the singletons before
 * it must be fetched again.
 */
using static Tavro.Core.TypeWindowInMainMenu;
using static Tavro.Tests.ArenaVisit;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>The way into the arena's window, the name, the board and the turn of the week.</summary>
public sealed class ArenaEntryTests
{
    /// <summary>
    /// The rows hold keys and not shown texts; the test passes them through Localize before it
    /// compares.
    /// </summary>
    const string Disconnected = "disconnect_server";

    /// <summary>
    /// Each row gives the reply's er, whether the hero has a name, the window expected and the key
    /// of the notice. A name matters for some answers: 401 keeps a named hero in ArenaMode with a
    /// notice, yet still lets a nameless one reach the question for a name. With 406 even a named
    /// hero is asked again.
    /// </summary>
    [Theory]
    [InlineData(200, true, PVPMainMenu, null), InlineData(200, false, InputNamePVP, null), InlineData(406, true, InputNamePVP, null)]
    [InlineData(401, true, ArenaMode, "server_maintain"), InlineData(401, false, InputNamePVP, null)]
    [InlineData(407, false, ArenaMode, "newest_version_by_hand")]
    [InlineData(999, false, ArenaMode, Disconnected), InlineData(403, true, ArenaMode, Disconnected)]
    public void The_servers_word_decides_what_opens(int status, bool isNamed, TypeWindowInMainMenu window, string? notice)
    {
        using var visit = new ArenaVisit(isNamed: isNamed);
        using var reply = Answer(Config.RouterIsValidPVP, ("er", status));
        visit.Knock();
        Assert.Equal((window, notice is null ? null : Localize.GetLocalizedString(notice)), (Window, Notice));
        // Whatever the answer was, the waiting panel must be gone, or it would lie over the window
        // that has opened.
        Assert.False(PopupManager.Instance.panelWaiting!.Active);
    }

    [Fact]
    public void A_hero_too_low_or_of_another_account_or_not_signed_in_is_stopped_before_the_server_is_asked()
    {
        using var visit = new ArenaVisit();
        // Changes no field of the reply; it is there to count the questions, which must stay at 0
        // through all three refusals.
        using var asked = Answer(Config.RouterIsValidPVP);
        var (manager, level) = (GameManager.Instance, ModeManager.Instance.RequireLevelToUnlockPVP);
        var (profile, owner) = (manager.dataPlayerCreated, Preferences.GetString(UtilityGame.KeyIdUser));
        (profile.isLoggedGoogle, profile.emailGoogle) = (false, "marlow@example.com");
        // All three obstacles stand at once and are taken away one by one, which also fixes the
        // order of the checks: level, then account, then sign-in.
        Preferences.SetString(UtilityGame.KeyIdUser, "another");
        // UpdateLevelPlayer counts levels from 0, so level - 2 is one short of the requirement and
        // level - 1 just meets it.
        manager.UpdateLevelPlayer(level - 2, 0);
        Assert.Contains($"level {level} ", Refusal());
        manager.UpdateLevelPlayer(level - 1, 0);
        Assert.EndsWith("\nEmail correct : marlow@example.com", Refusal());
        Preferences.SetString(UtilityGame.KeyIdUser, owner);
        Assert.Equal(UtilityGame.LoginGoogle, Refusal());
        Assert.Equal(0, asked.Times);
        Assert.Equal((Login, true, false), (Window, UI.controlUILogin!.isOpenPVP, UI.controlUILogin.isOpenLadder));

        string? Refusal()
        {
            Arena.CalculatorPanelPvpMainMenu();
            // Read before Escape closes the notice, so that the next refusal is judged by its own
            // text.
            var notice = Notice;
            visit.Play("run .5; press Escape; run .5");
            return notice;
        }
    }

    /// <summary>
    /// A null means that the name is refused. "  Bob " has six characters but three without its
    /// spaces, while the four of "A.-?" are enough. Leading spaces do not count towards the longest
    /// length either: "Marlow of the L" is cut at 15 after they are gone, and "[ff0000]O'B_(2)" has
    /// just 15.
    /// </summary>
    [Theory]
    [InlineData("  Bob ", null), InlineData("Zoë Ash", null), InlineData("Marlow!", null)]
    [InlineData("[ff0000]O'B_(2)", "[ff0000]O'B_(2)"), InlineData("   Marlow of the Long Road", "Marlow of the L"), InlineData("A.-?", "A.-?")]
    public void A_name_is_checked_before_it_is_taken(string typed, string? taken)
    {
        using var visit = new ArenaVisit(isNamed: false);
        visit.Play($"click arenaPage/play; {ClearName}; type \"{typed}\"; click submit; run .5");
        Assert.Equal((taken ?? "", taken is null ? InputNamePVP : PVPMainMenu), (Saved.namePVP, Window));
        if (taken is null) visit.Play($"expect txtNotification \"{UtilityGame.NameInvalid}\"; type a; gone txtNotification");
        else
        {
            // Taking an arena name renames the hero too, both in the save and in the data made for
            // the server.
            Assert.Equal((taken, taken), (Saved.Name, GameManager.Instance.GetDataCreatePlayerInfo().Name));
            // Brackets are part of a name and no sign to write it in another way.
            Assert.DoesNotContain(visit.Game.World.Scene.GetAll<Label>(), label => label.Markup && label.Text.Contains(taken));
        }
    }

    [Fact]
    public void A_name_that_somebody_has_is_refused_and_another_may_be_tried()
    {
        using var visit = new ArenaVisit(isNamed: false);
        var taken = "";
        // A name on the board is sure to be in use. The callback fills the variable while the next
        // script runs, so the script that types the name is built separately after it.
        ServerManager.Instance!.GetLeaderBoard("", (_, board) => taken = board.l7.l0.na);
        visit.Play($"click arenaPage/play; {ClearName}");
        visit.Play($"type \"{taken}\"; press Enter; expect txtNotification \"{UtilityGame.NameExisted}\"");
        Assert.Equal("", Saved.namePVP);
        // The refused name stays in the field, so typing 2 adds to it.
        visit.Play($"type 2; press Enter; expect own/lbName \"{taken}2\"");
    }

    [Fact]
    public void Who_keeps_the_proposed_name_need_not_think_of_another_when_somebody_has_it()
    {
        using var visit = new ArenaVisit(isNamed: false);
        visit.Play("click arenaPage/play; wait txtNamePVP");
        // Both presses of Enter fall within the 406, so a second refusal must not store a name
        // either. The third press meets the true reply.
        using (Answer(Config.RouterCheckRequireChangeName, ("er", 406)))
            visit.Play($"press Enter; expect txtNotification \"{UtilityGame.NameExisted}\"; press Enter; run .5");
        Assert.Equal("", Saved.namePVP);
        visit.Play("press Enter; wait own/lbName");
        Assert.Matches(@"^Marlow \d\d$", Saved.namePVP);
    }

    [Fact]
    public void A_hero_with_a_short_name_is_proposed_a_family_name()
    {
        using var visit = new ArenaVisit(isNamed: false);
        // Set before the question opens, since the proposal is made from the hero's name. Three
        // letters are too few, so a second word is added.
        Saved.Name = "Ada";
        visit.Play("click arenaPage/play; wait txtNamePVP; press Enter; wait own/lbName");
        Assert.Matches("^Ada [A-Z][a-z]+$", Saved.namePVP);
    }

    /// <summary>
    /// The server counts ranks from 0 and the row from 1: 10000 is shown as 10001, and beyond that
    /// the label stays at "10000+". The best rank kept also counts from 1. A null leaves it
    /// unchecked.
    /// </summary>
    [Theory]
    [InlineData(0, "1", 1), InlineData(10000, "10001", null), InlineData(10001, "10000+", null), InlineData(-1, "", AllTimeCounterData.NoRank)]
    public void The_own_row_tells_the_rank_and_the_best_one_is_kept(int rank, string shown, int? best)
    {
        using var visit = new ArenaVisit();
        using var board = Answer(Config.RouterLeaderboard, ("rk", rank));
        visit.Enter();
        visit.Play($"expect own/lbRank \"{shown}\"; expect own/lbName \"Marlow\"; expect own/lbLevel \"40\"; expect row7/lbRank \"7\"");
        // From Tuesday noon to Monday.
        Assert.Matches(@"^5d (11h 59m \d\ds|12h 00m 00s)$", Arena.lbTime.Text);
        if (best is not null) Assert.Equal(best, GameCounter.Instance.allTimeCounterData.BestPVPRank);
    }

    [Theory]
    [InlineData(0, 500, 100000), InlineData(2, 300, 60000), InlineData(3, 200, 40000), InlineData(-1, 0, 0)]
    public void A_new_week_pays_the_last_ones_rank_once(int rank, int soul, int gold)
    {
        using var visit = new ArenaVisit(mayBet: true);
        var bets = GameManager.Instance.dataAccount.betData;
        (bets.totalSoulBetWin, bets.totalSoulBetLose, Saved.SoulStreak) = (5, 25, 40);
        // Written down now because WinTheWeek ends in a restart, and the bets must still be there
        // when the prize is shown.
        GameManager.Instance.SaveDataToLocal();
        visit.WinTheWeek();
        using (Answer(Config.RouterLastRank, ("rk", rank))) visit.Knock();
        if (soul > 0)
        {
            visit.Play($"expect RewardPVP/title \"Place {rank + 1}\"; expect RewardPVP/lbTime \"(14/12 - 21/12)\"; expect RewardPVP/lbElo \"5000\"");
            // 5 won less 25 lost gives -20.
            visit.Play("expect RewardPVP/lbBetSoul \":soul: -20\"; run .7");
            Assert.True(GoldPurse.Object.Active);
            visit.Play("click continue");
        }
        Assert.Equal(PVPMainMenu, Window);
        // The same rank is answered once more after a restart, so the sums below hold only if the
        // payment was saved together with the mark that it was made.
        visit.Restart();
        using (Answer(Config.RouterLastRank, ("rk", rank))) visit.Enter();
        visit.Play($"owns Soul {950 + soul}; owns Gold {250200 + gold}");
        bets = GameManager.Instance.dataAccount.betData;
        Assert.Equal((1000, 0, 0, 0), (Saved.EloWeek, Saved.BattleCount, Saved.SoulStreak, bets.totalSoulBetLose));
        // The account's other heroes begin the same week, and get no new allowance for it.
        bets.totalSoulBetWin = 3000;
        GameManager.Instance.ResetDataSessionPVP(ServerManager.session);
        Assert.Equal(3000, bets.totalSoulBetWin);
    }

    [Fact]
    public void A_server_that_tells_only_the_rank_pays_for_the_seven_days_before_the_running_week()
    {
        using var visit = new ArenaVisit();
        visit.WinTheWeek();
        // Replaces the whole reply, where Answer would keep the other fields. Without dates the
        // game has to work out the week itself.
        using var reply = new Spoilt(Config.RouterLastRank, static _ => """{"er":200,"rk":0}""");
        visit.Knock();
        // 950 owned before and 500 for the first place.
        visit.Play("expect RewardPVP/lbTime \"(14/12 - 21/12)\"; owns Soul 1450");
    }

    [Fact]
    public void A_week_that_turns_between_the_games_two_questions_pays_its_prize_once()
    {
        using var visit = new ArenaVisit();
        visit.WinTheWeek();
        // The calendar moves after the server has written its reply about the session and before
        // the game reads it, so the next question already falls in another week.
        using (new Spoilt(Config.RouterGetSession, text =>
        {
            visit.Game.Calendar.Advance(TimeSpan.FromDays(7));
            return text;
        })) visit.Knock();
        visit.Play("wait RewardPVP/frame; owns Soul 1450; click continue");
        visit.Restart();
        visit.Enter();
        visit.Play("run 1; owns Soul 1450");
    }

    [Fact]
    public void The_podium_shows_the_first_three_and_a_prize_tells_of_bets_only_where_there_are_any()
    {
        using var visit = new ArenaVisit();
        visit.WinTheWeek();
        // Set after WinTheWeek, whose restart loads the account anew.
        GameManager.Instance.dataAccount.betData.IsEnable = false;
        visit.Play("click arenaPage/play; wait RewardPVP/lbElo; gone betProfit; click continue");
        var board = Arena.controlLeaderBoard;
        Assert.Equal(board.listItemLeaderboardPVP.Take(3).Select(static step => step.lbName.Text), board.top3User.Select(static place => place.slotData!.n));
    }

    [Fact]
    public void Entering_twice_before_a_slow_rank_has_come_pays_once()
    {
        using var visit = new ArenaVisit();
        visit.WinTheWeek();
        using var slow = new Spoilt(Config.RouterLastRank, BadReply.Late);
        visit.Enter();
        visit.Play("press Escape");
        visit.Enter();
        visit.Play("run 25; wait RewardPVP/frame; owns Soul 1450; owns KeyItem:3 5; owns Cards:5 2");
        // Both entries have asked, so two late replies arrive and the second must find the prize
        // already paid.
        Assert.Equal(2, slow.Times);
    }

    /// <summary>
    /// In the first row the reply about the last rank is late; in the second the board stays open
    /// while a week passes.
    /// </summary>
    [Theory]
    [InlineData(0, Config.RouterLastRank), InlineData(7, "")]
    public void Nobody_fights_on_with_the_numbers_of_a_week_that_is_over(int daysOpen, string slow)
    {
        using var visit = new ArenaVisit();
        visit.WinTheWeek();
        using (slow == "" ? null : new Spoilt(slow, static text => text, 10)) visit.Enter();
        if (daysOpen > 0) visit.Play($"click continue; later {daysOpen} days");
        visit.Play("click find; gone waiting; run 12; gone findEnemy; owns Soul 1450");
        // The late prize appears only during the search; in the other row it was closed before the
        // week passed.
        if (daysOpen == 0) visit.Play("click continue");
        Assert.Equal((1000, false), (Saved.EloWeek, Saved.isPlayingBattlePVP));
        // The refusal must not last: with the new week's numbers a search leads to a fight.
        visit.Find();
        Assert.True(Saved.isPlayingBattlePVP);
    }

    [Fact]
    public void The_table_of_prizes_and_the_rules_open_over_the_board()
    {
        using var visit = new ArenaVisit();
        visit.Enter();
        visit.Play("click prizes; wait \"Top 1:\"; wait \"Top 4-10:\"; wait \"100K\"; press Escape; click leaderBoard/rules; wait \"Arena rules\"");
        visit.Play("press Escape; run .5; press Escape");
        Assert.Equal(ArenaMode, Window);
    }
}
