/*
 * Plays heroes of two accounts against a running server and checks which names it accepts, which
 * places it gives on the weekly board and which opponents it finds. Tests send fights through
 * Report, move the shared calendar, then read back through Board, LastRank and Match. Places count
 * from 0, and -1 stands for no place. The order of calls matters: Report moves the clock, and
 * asking for last week's place changes what a later week's question returns. Tuples of calls rely
 * on being evaluated from left to right.
 */
using Tavro.Engine;
using Tavro.Server;

namespace Tavro.GameServer.Tests;

/// <summary>Names, opponents and weeks.</summary>
public sealed class ArenaTests : OwnServer
{
    static string SecretOf(string id) => id.StartsWith(Ann) ? annsSecret : bobsSecret;

    /// <summary>
    /// Sends one result and returns the reply's er code; the defaults describe a first fight at
    /// level 40, so a test names just what it varies. The name, share and more texts enter the form
    /// unescaped, which lets tests pass %20 or further fields. A null ticket is replaced with a new
    /// one, while an empty one is sent as it stands.
    /// </summary>
    int Report(string id, string name, int rating = 1000, int fights = 1, int level = 40, string? secret = null, string? fighter = null,
        string share = "0.5", string password = Password, string more = "", string? ticket = null)
    {
        // One second passes before the report is sent, so the earlier of two equal ratings can be
        // told. Arguments such as Fought(...) are worked out before this step and carry the older
        // time.
        calendar.Advance(TimeSpan.FromSeconds(1));
        var packed = Uri.EscapeDataString(fighter ?? new DataPlayerInGamePlay { h = 2, l = level }.Pack());
        return Post<Error>(Config.RouterPvp,
            Form($"id={id}&na={name}&lv={level}&lel={rating}&wel={rating}&bc={fights}&bw=1&bs=0&wr={share}&dt={packed}&pa={password}{more}"),
            (AccountId.SecretHeader, secret ?? SecretOf(id)), (Ticket.Header, ticket ?? Ticket.Make())).er;
    }

    LeaderBoardData Board(string id) => Post<LeaderBoardData>(Config.RouterLeaderboard, Form($"id={id}"));

    int LastRank(string id, string? secret = null) => LastWeek(id, secret).rk;

    LastRankData LastWeek(string id, string? secret = null) =>
        Post<LastRankData>(Config.RouterLastRank, Form($"id={id}"), (AccountId.SecretHeader, secret ?? SecretOf(id)));

    /// <summary>What a game adds that tells of a fight later.</summary>
    string Fought(int week) => $"&ss={week}&ti={calendar.GetUtcNow():yyyyMMddHHmmss}";

    FindMatchingData Match(string id) => Post<FindMatchingData>(Config.RouterMatching, Form($"id={id}"));

    int Join(string id, string name, string version = "1.0.0") => Post<Error>(Config.RouterIsValidPVP, Form($"id={id}&na={name}&vs={version}&pf=7")).er;

    static BaseUserLeaderBoard[] Rows(LeaderBoardData board) => [board.l7.l0, board.l7.l1, board.l7.l2, board.l7.l3, board.l7.l4, board.l7.l5, board.l7.l6];

    /// <summary>
    /// The end of the running week, as the server tells it, is also the first moment of the next.
    /// The added Z makes it UTC, so the machine's own time zone cannot shift it.
    /// </summary>
    void GoToMonday() => calendar.SetUtcNow(DateTimeOffset.ParseExact(Post<TimeArenaData>(Config.RouterGetTimeArena, null).te + "Z", "yyyyMMddHHmmssK", null));

    [Fact]
    public void A_name_belongs_to_one_hero_in_any_spelling_and_to_no_stranger()
    {
        Assert.Equal((406, 406, 406, 200), (Join(Ann + 0, ""), Join(Ann + 0, "Åsa Grå"), Join(Ann + 0, Board("").l7.l0.na), Join(Ann + 0, "[b]Ann")));
        Assert.Equal(200, Report(Ann + 0, "Annie"));
        Assert.Equal((406, 406, 406), (Join(Bob + 0, "Annie%20"), Join(Bob + 0, "%20Annie"), Join(Bob + 0, "%20%20%20%20")));
        // A hero may repeat his own name, but another slot of the same account may not take it,
        // and case makes no difference.
        Assert.Equal((200, 406, 406, 406), (Join(Ann + 0, "Annie"), Join(Ann + 1, "Annie"), Join(Bob + 0, "ANNIE"), Report(Bob + 0, "annie")));
        Assert.Equal(505, Report(Ann + 0, "Bobs Now", secret: bobsSecret));
        // Ann's new name frees Annie, so Bob's report has to come second.
        Assert.Equal((200, 200), (Report(Ann + 0, "Anna"), Report(Bob + 0, "Annie")));

        // The setting holds version 1.2.3 as 1 * 10000 + 2 * 100 + 3 = 10203, so 1.2.2 is turned
        // away and 1.2.3 just passes.
        Stored("insert into settings values ('forced_version', 10203)");
        Assert.Equal((407, 200), (Join(Ann + 0, "Anna", "1.2.2"), Join(Ann + 0, "Anna", "1.2.3")));
    }

    [Fact]
    public void No_regular_has_a_name_that_the_games_dice_roll()
    {
        using var table = new StreamReader(typeof(LocalServer).Assembly.GetManifestResourceStream("names.csv")!);
        // Skips the table's first two lines. Below, column 0 of each line is joined with column 1
        // of each line, so n lines give n * n names to try.
        string[][] names = [.. table.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries)[2..].Select(static line => line.Trim().Split(','))];
        Assert.DoesNotContain(names.SelectMany(first => names.Select(last => $"{first[0]} {last[1]}")), name => Join(Ann + 0, name) != 200);
    }

    [Fact]
    public void The_board_is_full_and_in_order_at_every_hour_and_its_leader_can_be_caught()
    {
        GoToMonday();
        // 504 hours in steps of 7 give 72 looks. As 7 and 24 share no divisor, 24 steps touch each
        // hour of the day once.
        for (var hours = 0; hours < 3 * 7 * 24; hours += 7, calendar.Advance(TimeSpan.FromHours(7)))
        {
            var board = Board(Ann + 0);
            Assert.Equal(-1, board.rk);
            // Sorting keeps equals in their order, so the ranks come out as 0 to 6 only if the
            // rows already fall by rating. A repeated name would be dropped and leave fewer than
            // seven.
            Assert.Equal(Enumerable.Range(0, 7),
                Rows(board).OrderByDescending(static row => row.el).DistinctBy(static row => row.na).Select(static row => row.rk));
            var podium = new[] { board.t3.t0, board.t3.t1, board.t3.t2 }.Select(static t => DataPlayerInGamePlay.Unpack(t)!).ToArray();
            Assert.Equal(Rows(board)[..3].Select(static row => row.lv), podium.Select(static who => who.l));
            Assert.InRange(board.l7.l0.el, 1000, 2400);
        }
    }

    [Fact]
    public void Nobody_meets_a_regular_whose_other_numbers_he_has_just_read_on_the_board()
    {
        foreach (var level in (int[])[35, 60, 300])
        {
            Report(Ann + 0, "Anna", level: level);
            Assert.Empty(Rows(Board(Ann + 0)).Select(static row => row.na).Intersect(Enumerable.Range(0, 20).Select(_ => Match(Ann + 0).na)));
        }
    }

    [Fact]
    public void Everybody_reads_of_the_same_people_in_the_same_order()
    {
        Report(Ann + 0, "Anna", 1500, level: 30);
        Report(Bob + 0, "Bobby", 900, level: 499);
        var (anns, bobs, strangers) = (Board(Ann + 0), Board(Bob + 0), Board(""));
        Assert.Equal((Json.Write(anns.l7), Json.Write(anns.t3)), (Json.Write(bobs.l7), Json.Write(bobs.t3)));
        Assert.Equal(Json.Write(anns.l7), Json.Write(strangers.l7));
    }

    [Fact]
    public void Places_count_players_and_regulars_and_the_earlier_of_equals_is_ahead()
    {
        // The best regular's rating is read first, so that Anne can equal it and still be expected
        // third, behind the two at 5000.
        var best = Board("").l7.l0.el;
        Report(Ann + 0, "Anna", 5000);
        Report(Ann + 1, "Anne", best);
        Report(Bob + 0, "Bobby", 5000);
        // With 0 fights a hero gets no place, so even 9000 must not push the others down.
        Report(Bob + 1, "Only Named", 9000, fights: 0);
        Assert.Equal((0, 1, 2, -1), (Board(Ann + 0).rk, Board(Bob + 0).rk, Board(Ann + 1).rk, Board(Bob + 1).rk));
        Assert.Equal(["Anna", "Bobby", "Anne"], Rows(Board(""))[..3].Select(static row => row.na));

        Report(Ann + 0, "Anna", best - 1, fights: 2);
        // Regulars may stand between Anne and Ann, so Ann's own place serves as the index of her
        // row and no number is fixed for it.
        Assert.Equal((0, 1, "Anna"), (Board(Bob + 0).rk, Board(Ann + 1).rk, Rows(Board(""))[Board(Ann + 0).rk].na));
    }

    [Fact]
    public void A_weeks_place_waits_for_its_hero_and_is_told_for_one_week_only()
    {
        Report(Ann + 0, "Anna", 4000);
        Report(Bob + 0, "Bobby", 5000);
        Assert.Equal(-1, LastRank(Ann + 0));
        calendar.Advance(TimeSpan.FromDays(21));
        // A question with the wrong secret must not use up Bob's place: he still hears 0 a week
        // after Ann has heard hers.
        LastRank(Bob + 0, annsSecret);
        // A place outlasts 21 days without a question. Once told, it is repeated within that week
        // and is gone in the next.
        Assert.Equal((-1, 1, 1), (Board(Ann + 0).rk, LastRank(Ann + 0), LastRank(Ann + 0)));
        calendar.Advance(TimeSpan.FromDays(7));
        Assert.Equal((-1, 0), (LastRank(Ann + 0), LastRank(Bob + 0)));
    }

    [Fact]
    public void A_fight_over_midnight_counts_for_the_week_that_it_began_in()
    {
        Report(Ann + 0, "Anna", 4990, fights: 30);
        Report(Bob + 0, "Bobby", 5000, fights: 1);
        GoToMonday();
        // 31 fights are one more than the 30 known before midnight, so 5010 still goes to the old
        // week and lifts Ann past Bob's 5000.
        Report(Ann + 0, "Anna", 5010, fights: 31);
        Assert.Equal((-1, 0, 1), (Board(Ann + 0).rk, LastRank(Ann + 0), LastRank(Bob + 0)));
        // Bob's count also grows by one, but by now his last place has been told and his rating
        // has dropped, and the report opens his new week.
        Report(Bob + 0, "Bobby", 1040, fights: 2);
        Assert.Equal(0, Board(Bob + 0).rk);
    }

    /// <summary>
    /// Nine hours into the new week Ann reports one fight more (31, rated 5010) or none (30, still
    /// 4990). Neither may reach the new board, and she stays second in the old week, where 5010
    /// would have put her ahead of Bob.
    /// </summary>
    [Theory, InlineData(31), InlineData(30)]
    public void Numbers_of_a_week_that_is_long_over_stand_in_neither_week(int fights)
    {
        Report(Ann + 0, "Anna", 4990, fights: 30);
        Report(Bob + 0, "Bobby", 5000);
        GoToMonday();
        calendar.Advance(TimeSpan.FromHours(9));
        Report(Ann + 0, "Anna", fights == 30 ? 4990 : 5010, fights);
        Assert.Equal((-1, 1), (Board(Ann + 0).rk, LastRank(Ann + 0)));
        Report(Ann + 0, "Anna", 5000, fights: 40);
        Assert.Equal(0, Board(Ann + 0).rk);
    }

    [Fact]
    public void A_result_that_comes_weeks_late_counts_for_the_week_of_its_fight_and_pays_that_once()
    {
        Report(Bob + 0, "Bobby", 4000);
        // Made before the clock moves, because the text holds the moment of the fight.
        var result = Fought(week: 1);
        calendar.Advance(TimeSpan.FromDays(14));
        // Each call makes its own ticket, so the repeat cannot be known by that. Both are
        // accepted, yet the place is told in one week only.
        Assert.Equal((200, 200), (Report(Ann + 0, "Anna", 5000, more: result), Report(Ann + 0, "Anna", 5000, more: result)));
        Assert.Equal((-1, 1), (Board(Ann + 0).rk, LastRank(Bob + 0)));
        var paid = LastWeek(Ann + 0);
        Assert.Equal((0, "20270111000000", "20270118000000"), (paid.rk, paid.ts, paid.te));
        calendar.Advance(TimeSpan.FromDays(7));
        Assert.Equal((-1, ""), (LastWeek(Ann + 0).rk, LastWeek(Ann + 0).ts));
    }

    [Fact]
    public void Numbers_of_a_week_whose_prize_is_still_on_its_way_win_no_second_one()
    {
        Report(Ann + 0, "Anna", 5000, fights: 5, more: Fought(week: 1));
        GoToMonday();
        Assert.Equal(0, LastRank(Ann + 0));
        calendar.Advance(TimeSpan.FromHours(9));
        // This report and the next both hold 6 fights and a time in the new week. The first names
        // week 1, whose place has been told, and stays off the board; the second names week 2 and
        // gets on it.
        Report(Ann + 0, "Anna", 5020, fights: 6, more: Fought(week: 1));
        Assert.Equal(-1, Board(Ann + 0).rk);
        Report(Ann + 0, "Anna", 1020, fights: 6, more: Fought(week: 2));
        Assert.NotEqual(-1, Board(Ann + 0).rk);
    }

    [Fact]
    public void A_result_that_arrives_twice_keeps_its_place_among_equals()
    {
        var ticket = Ticket.Make();
        Report(Ann + 0, "Anna", 5000, ticket: ticket);
        Report(Bob + 0, "Bobby", 5000);
        // Counted anew, this would be the later of two 5000s and put Ann behind Bob. The shared
        // ticket marks it as the same report.
        Report(Ann + 0, "Anna", 5000, ticket: ticket);
        Assert.Equal((0, 1), (Board(Ann + 0).rk, Board(Bob + 0).rk));
    }

    /// <summary>Both begin with the same saves, and neither hears of what the other has won.</summary>
    [Fact]
    public void A_hero_who_is_played_on_two_machines_at_once_has_the_fights_of_both()
    {
        // Three different wins are told, the one with this ticket twice. From 5000 that makes 5000
        // + 3 * 20 = 5060 and 3 fights, although no single report claims more than 5040 and 2.
        var lost = Ticket.Make();
        // The hero gets his name while the first fight is still to be told.
        Report(Ann + 0, "Anna", 5020, fights: 1, ticket: "");
        Won(5020, 1, Ticket.Make());
        Won(5020, 1, lost);
        Won(5020, 1, lost);
        Won(5040, 2, Ticket.Make());
        // Old numbers with an empty ticket change the name but leave rating and count alone.
        Report(Ann + 0, "Annie", 5020, fights: 1, ticket: "");
        var first = Board("").l7.l0;
        Assert.Equal(("Annie", 5060, 3), (first.na, first.el, first.bc));

        void Won(int rating, int fights, string ticket) => Report(Ann + 0, "Anna", rating, fights, more: "&ch=20", ticket: ticket);
    }

    [Fact]
    public void A_deleted_heros_place_does_not_pass_to_the_next_one_in_its_slot()
    {
        Report(Ann + 0, "Anna", 5000);
        Report(Bob + 0, "Bobby", 4000);
        // A new name, a lower level and no fights make this another hero in the same slot, who
        // must not inherit the 5000.
        Report(Ann + 0, "Newcomer", fights: 0, level: 29);
        Assert.Equal((-1, 0, "Bobby"), (Board(Ann + 0).rk, Board(Bob + 0).rk, Board("").l7.l0.na));
    }

    [Fact]
    public void A_clock_that_goes_back_and_forth_tells_no_place_a_second_time()
    {
        Report(Ann + 0, "Anna", 5000);
        var friday = calendar.GetUtcNow();
        GoToMonday();
        Assert.Equal(0, LastRank(Ann + 0));
        // Going back before the week's end lets the same Monday come twice. The place told on the
        // first must not be told again on the second.
        calendar.AdjustTime(friday);
        Board(Ann + 0);
        GoToMonday();
        Assert.Equal(-1, LastRank(Ann + 0));
    }

    [Theory, InlineData(29), InlineData(120), InlineData(499)]
    public void Alone_one_meets_ever_other_regulars_of_about_ones_level_and_rating(int level)
    {
        Assert.Equal(402, Match(Ann + 0).er);
        Report(Ann + 1, "Own Other", level: level);
        Report(Ann + 0, "Anna", level: level);
        var met = Enumerable.Range(0, 20).Select(_ => Match(Ann + 0)).ToArray();
        Assert.All(met, other =>
        {
            Assert.InRange(other.lv, level * .75, level * 1.25);
            Assert.InRange(other.el, 950, 1050);
            // A win is worth 20, a defeat costs 15; a regular's rating may be up to half a fight off.
            var wins = MathF.Round(other.wr * other.bc);
            // For 10 fights with a share of 0.5 the sum is 1000 + 100 - 75 = 1025, so el may lie
            // from 1007 to 1043.
            Assert.InRange(1000 + 20 * wins - 15 * (other.bc - wins), other.el - 18, other.el + 18);
            Assert.Equal((200, other.lv), (other.er, DataPlayerInGamePlay.Unpack(other.dt)!.l));
        });
        Assert.DoesNotContain(met, static other => other.na == "Own Other");
        // Zipping the list with itself moved on by one pairs neighbours: no regular comes twice in
        // a row, but a later return is allowed.
        Assert.DoesNotContain(met.Zip(met.Skip(1)), static pair => pair.First.na == pair.Second.na);
    }

    /// <summary>Four defeats of the week cost 60 points.</summary>
    [Fact]
    public void Who_loses_again_and_again_meets_lighter_regulars()
    {
        Report(Ann + 0, "Anna", level: 100);
        // Averaging 30 opponents evens out single levels. Ann's level is 100 both times, so the
        // ratio shows the effect of the defeats.
        var usual = MeanLevel();
        Report(Ann + 0, "Anna", 940, fights: 4, level: 100);
        Assert.InRange(MeanLevel() / usual, .83, .93);

        double MeanLevel() => Enumerable.Range(0, 30).Average(_ => Match(Ann + 0).lv);
    }

    [Fact]
    public void Among_many_players_one_meets_those_nearest_in_rating_and_none_far_above_ones_level()
    {
        // Slot n gets rating 100 * n, so name and rating check each other: 2000 has to be Bob 20.
        // Bob Mighty has that rating too, but his level of 200 against Ann's 40 keeps him out.
        for (var slot = 0; slot < 40; slot++) Report(Bob + slot, $"Bob {slot}", 100 * slot);
        Report(Bob + 99, "Bob Mighty", 2000, level: 200);
        Report(Ann + 0, "Anna", 2000);
        Assert.All(Enumerable.Range(0, 20).Select(_ => Match(Ann + 0)), static other =>
        {
            Assert.InRange(other.el, 1400, 2600);
            Assert.Equal(($"Bob {other.el / 100}", 40), (other.na, other.lv));
        });
    }

    [Fact]
    public void Players_a_few_levels_apart_meet_and_three_others_come_before_the_same_again()
    {
        Report(Bob + 0, "Bobby", level: 48);
        Report(Ann + 0, "Anna", level: 40);
        // Where asks for one opponent per number, so the result lists the turns on which Bobby
        // came.
        Assert.Equal([0, 4, 8], Enumerable.Range(0, 10).Where(_ => Match(Ann + 0).na == "Bobby"));
    }

    [Fact]
    public void A_report_needs_the_password_and_a_share_of_wins_that_can_be() => Assert.Equal(
        (501, 404, 404), (Report(Ann + 0, "Anna", password: "guess"), Report(Ann + 0, "Anna", share: "1.5"), Report(Ann + 0, "Anna", share: "NaN")));

    [Fact]
    public void What_is_no_fighter_is_not_kept_and_an_impossible_one_is_handed_on_within_bounds()
    {
        // About a million equal letters (1 << 20) pack into a short text, so a look at the packed
        // size alone would not stop it.
        var bomb = StringCompressor.CompressString($$"""{"n":"{{new string('a', 1 << 20)}}"}""");
        Assert.Equal((404, 404, 404), (Report(Bob + 0, "Bobby", fighter: "abc"), Report(Bob + 0, "Bobby", fighter: bomb), Report(Bob + 0, "Bobby", -5)));
        // Numbers out of bounds are changed before Ann receives them: 9 becomes 4, 9999 becomes
        // 499, -3 becomes 0 and 500 becomes 149. The name inside the fighter gives way to the
        // reported one.
        Report(Bob + 0, "Bobby", fighter: new DataPlayerInGamePlay { h = 9, l = 9999, w = -3, a = 500, sl = [0, 99, 100], n = "Liar" }.Pack());
        Report(Ann + 0, "Anna", level: 499);
        var met = DataPlayerInGamePlay.Unpack(Match(Ann + 0).dt)!;
        Assert.Equal((4, 499, 0, 149, "0 10", "Bobby"), (met.h, met.l, met.w, met.a, string.Join(' ', met.sl), met.n));
    }
}
