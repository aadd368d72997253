/*
 * Takes players through ladder seasons on a running server and checks groups, turns, ranks, prizes
 * and boards. Upload enters a hero, Ask and Group read his turns and his group, Fight tells a
 * result, and NextSeason moves the clock to the season's end. The first Ask or Reward in a new
 * season settles the old one, and until then new fights are refused, so the order of these calls
 * decides what a test sees. The clock stands still unless a test moves it.
 */
using Tavro.Engine;
using Tavro.Server;

namespace Tavro.GameServer.Tests;

/// <summary>Seasons, groups, turns and prizes.</summary>
public sealed class LadderTests : OwnServer
{
    static (string, string) Secret(string id) => (AccountId.SecretHeader, id.StartsWith(Ann) ? annsSecret : bobsSecret);

    /// <summary>
    /// The name ends in the id's text from index 15 on, which keeps heroes apart, so an id needs at
    /// least 15 characters. Giving by sends the request with the secret of another account.
    /// </summary>
    int Upload(string id, int power = 3000, string name = "Hero", int level = 20, int kind = 0, string? by = null, string password = Password)
    {
        var fighter = new DataPlayerInGamePlay { id = id, n = $"{name} {id[15..]}", h = kind, l = level, po = power };
        return Post<Error>(Config.RouterUpdatePlayerData, Form($"pa={password}&dt={Uri.EscapeDataString(fighter.Pack())}"), Secret(by ?? id)).er;
    }

    DataLadderResult Ask(string id) => Post<DataLadderResult>(Config.RouterGetGroupLadder, Form($"id={id}"), Secret(id));

    AllDataGroupMem Group(string id) => Json.Read<AllDataGroupMem>(StringCompressor.DecompressString(Ask(id).dt))!;

    DataResult Reward(string id) => Post<DataResult>(Config.RouterGetRewardLadder, Form($"id={id}"), Secret(id));

    /// <summary>
    /// An empty beaten tells of a defeat. Giving signed puts a signature for other text on the
    /// request, and decided holds the time of the fight for results that are told late.
    /// </summary>
    int Fight(string id, string beaten, string? signed = null, string? by = null, string ticket = "", string decided = "")
    {
        var text = Json.Write(new WinLoseUpdate { id = id, did = beaten, ti = decided });
        return Post<Error>(Config.RouterUpdateWinLose, Form($"pa={Password}&dt={Uri.EscapeDataString(text)}"),
            [Secret(by ?? id), (Ticket.Header, ticket), .. new HeaderRequest().Sign(signed ?? text, new ConfigServer(Password, Phrase))]).er;
    }

    TimeAndSesionLadder Season => Post<TimeAndSesionLadder>(Config.RouterGetTimeLadder, null);

    void NextSeason() => calendar.SetUtcNow(DateTimeOffset.ParseExact(Season.te + "Z", "yyyyMMddHHmmssK", null));

    DataLeaderBoardTabResult Boards() => Json.Read<DataLeaderBoardTabResult>(
        StringCompressor.DecompressString(Post<DataResult>(Config.RouterGetLeaderBoardLadder, Form($"pa={Password}")).dt))!;

    List<string> Bots(string id) => Group(id).lbid;

    List<DataUser> Players(string id) => Group(id).ldtu;

    /// <summary>
    /// Beats the first bots of the group, each once, because a second win over the same one does
    /// not count. Reading the group first also settles a season that has ended. Take yields fewer
    /// when the list is short, so 50 wins need 50 bots.
    /// </summary>
    void Win(string id, int times)
    {
        foreach (var bot in Bots(id).Take(times)) Assert.Equal(200, Fight(id, bot));
    }

    [Fact]
    public void Three_seasons_fill_each_week_without_a_gap()
    {
        var seasons = new List<string>();
        // The slice keeps month, day and hour. The seasons last 3, 2, 2 and again 3 days, so three
        // of them fill a week.
        for (var i = 0; i < 4; i++, NextSeason()) seasons.Add($"{Season.ss % 3}: {Season.ts[4..10]}-{Season.te[4..10]}");
        Assert.Equal(["2: 011500-011800", "0: 011800-012000", "1: 012000-012200", "2: 012200-012500"], seasons);
    }

    [Fact]
    public void Forty_wins_rise_under_ten_fall_and_the_prize_is_the_same_however_often_it_is_asked_for()
    {
        Assert.Equal((502, 502), (Ask(Ann + 0).er, Reward(Ann + 0).er));
        Upload(Ann + 0);
        Assert.Equal(404, Reward(Ann + 0).er);
        // Each row starts from the rank that the row before has left. 40 wins raise it by one, 10
        // to 39 keep it, and 9 lower it but not below 0. Points follow the new rank: 20, 40 and 70
        // for ranks 0, 1 and 2.
        foreach (var (wins, before, after, points) in new[] { (9, 0, 0, 20), (40, 0, 1, 40), (50, 1, 2, 70), (39, 2, 2, 70), (10, 2, 2, 70), (9, 2, 1, 40) })
        {
            var season = Season.ss;
            Win(Ann + 0, wins);
            NextSeason();
            // Nothing has settled the old season yet, so the fight gets 401. The Reward call below
            // settles it and empties the group's list of wins.
            Assert.Equal(401, Fight(Ann + 0, "bot-49"));
            var reward = Json.Read<PlayerRewardLadder>(Reward(Ann + 0).dt)!;
            Assert.Equal((wins, before, after, points, season), (reward.lw, reward.lrr, reward.cr, reward.lp, reward.lsr));
            Assert.Equal((Json.Write(reward), after, 0, 0), (Reward(Ann + 0).dt, Group(Ann + 0).pdt.rk, Group(Ann + 0).pdt.wi, Group(Ann + 0).ldid.Count));
        }
        // Total wins outlive the seasons: 9 + 40 + 50 + 39 + 10 + 9 = 157.
        Assert.Equal(157, Group(Ann + 0).pdt.tw);
    }

    /// <summary>
    /// The hero stays the same if his name or his level changes, but not if both do, nor if his
    /// kind changes under the same name and level. A new one starts with rank 0, no wins and no
    /// prize.
    /// </summary>
    [Theory]
    [InlineData("Hero", 20, 3, false), InlineData("Another", 14, 0, false)]
    [InlineData("Renamed", 20, 0, true), InlineData("Hero", 14, 0, true)]
    public void Rank_and_prize_stay_with_a_renamed_or_restored_hero_and_pass_to_no_new_one_in_its_slot(string name, int level, int kind, bool isSame)
    {
        Upload(Ann + 0);
        Win(Ann + 0, 40);
        NextSeason();
        Assert.Equal(200, Reward(Ann + 0).er);
        Upload(Ann + 0, 2000, name, level, kind);
        Assert.Equal(isSame ? (200, 1, 40) : (404, 0, 0), (Reward(Ann + 0).er, Group(Ann + 0).pdt.rk, Group(Ann + 0).pdt.tw));
    }

    [Fact]
    public void A_clock_that_slips_back_over_a_seasons_start_settles_nothing_twice()
    {
        Upload(Ann + 0);
        Win(Ann + 0, 40);
        NextSeason();
        Win(Ann + 0, 3);
        // The clock stood exactly on the season's start, so five seconds back lie in the old
        // season. NextSeason then reaches the same start again, where rank 1 and the three new
        // wins must still stand.
        calendar.AdjustTime(calendar.GetUtcNow().AddSeconds(-5));
        Assert.Equal(404, Reward(Ann + 0).er);
        NextSeason();
        Assert.Equal((404, 1, 3), (Reward(Ann + 0).er, Group(Ann + 0).pdt.rk, Group(Ann + 0).pdt.wi));
    }

    [Fact]
    public void After_a_clock_that_was_a_year_ahead_the_seasons_turn_as_ever()
    {
        var today = calendar.GetUtcNow();
        calendar.Advance(TimeSpan.FromDays(365));
        Upload(Ann + 0);
        Win(Ann + 0, 40);
        calendar.AdjustTime(today);
        // The 40 wins were made in a season a year ahead. Back in the present they are kept, and
        // are settled under the number of the season running now.
        var season = Season.ss;
        Assert.Equal(40, Group(Ann + 0).pdt.wi);
        NextSeason();
        Assert.Equal((season, 1, 0), (Json.Read<PlayerRewardLadder>(Reward(Ann + 0).dt)?.lsr, Group(Ann + 0).pdt.rk, Group(Ann + 0).ldid.Count));
    }

    [Fact]
    public void Free_turns_come_by_the_day_and_bought_ones_take_none_of_them()
    {
        Upload(Ann + 0);
        Assert.Equal(40, Ask(Ann + 0).tr);
        Win(Ann + 0, 39);
        // 39 wins leave one of the 40 free turns. The first defeat takes it, and the other four
        // are fought on bought turns, so the count stays at 0.
        for (var loss = 0; loss < 5; loss++) Fight(Ann + 0, "");
        Assert.Equal((0, 39, 2), (Ask(Ann + 0).tr, Group(Ann + 0).pdt.wi, Group(Ann + 0).pdt.wa));
        calendar.Advance(TimeSpan.FromDays(2));
        // Two days bring 2 * 40 turns; the four bought ones are not taken off.
        Assert.Equal(80, Ask(Ann + 0).tr);
        Fight(Ann + 0, "bot-49");
        Assert.Equal(0, Group(Ann + 0).pdt.wa);
    }

    [Fact]
    public void A_win_counts_once_over_a_member_and_only_when_signed_by_its_owner()
    {
        Upload(Ann + 0);
        Assert.Equal((505, 501), (Upload(Ann + 0, by: Bob), Upload(Ann + 0, password: "guess")));
        var bot = Bots(Ann + 0)[0];
        Assert.Equal((505, 505, 502), (Fight(Ann + 0, bot, signed: "another"), Fight(Ann + 0, bot, by: Bob), Fight(Ann + 0, "somebody")));
        // The repeated win is answered with 200 like the first, so a sender who missed the reply
        // is not told of an error, but wi stays at 1.
        Assert.Equal((200, 200), (Fight(Ann + 0, bot), Fight(Ann + 0, bot)));
        Assert.Equal((1, bot), (Group(Ann + 0).pdt.wi, Assert.Single(Group(Ann + 0).ldid)));
        Assert.Equal(505, Post<Error>(Config.RouterGetGroupLadder, Form($"id={Ann}0"), Secret(Bob)).er);
    }

    [Fact]
    public void A_fight_that_is_told_twice_takes_one_turn_and_gives_one_mark()
    {
        Upload(Ann + 0);
        var (bot, loss, win) = (Bots(Ann + 0)[0], Ticket.Make(), Ticket.Make());
        // The last defeat is a repeat that comes after the win. It must neither take a third turn,
        // which would leave 37, nor set a mark again.
        foreach (var ticket in new[] { loss, loss, win, loss }) Assert.Equal(200, Fight(Ann + 0, ticket == win ? bot : "", ticket: ticket));
        Assert.Equal((38, 0, 1), (Ask(Ann + 0).tr, Group(Ann + 0).pdt.wa, Group(Ann + 0).pdt.wi));
    }

    [Fact]
    public void A_win_that_is_told_late_counts_for_its_season_until_that_is_settled()
    {
        Upload(Ann + 0);
        Win(Ann + 0, 39);
        // Read before the season turns. Sent with this time, the fortieth win still counts for the
        // old season and lifts the rank, while the same kind of report without a time gets 401.
        var yesterday = $"{calendar.GetUtcNow():yyyyMMddHHmmss}";
        NextSeason();
        Assert.Equal((401, 200), (Fight(Ann + 0, "bot-48"), Fight(Ann + 0, "bot-49", decided: yesterday)));
        Assert.Equal((40, 1), (Json.Read<PlayerRewardLadder>(Reward(Ann + 0).dt)!.lw, Group(Ann + 0).pdt.rk));
    }

    [Fact]
    public void Players_meet_whoever_came_first_and_a_crowd_gives_equals()
    {
        Upload(Ann + 0);
        Upload(Ann + 1);
        // Heroes of one account do not meet, so Ann's first hero has bots alone.
        Assert.Equal((0, 50), (Players(Ann + 0).Count, Bots(Ann + 0).Count));
        Upload(Bob + 0, 90_000);
        Assert.Equal((2, 48), (Players(Bob + 0).Count, Bots(Bob + 0).Count));
        Fight(Bob + 0, Ann + 0);
        var met = Assert.Single(Players(Ann + 0));
        // Bob joins Ann's group after it was filled, so he comes on top of her 50 bots instead of
        // replacing one.
        Assert.Equal((Bob + 0, Bob + 0, 90_000, 1, 50), (met.dt.id, met.dtl.id, met.dt.po, met.dtl.wi, Bots(Ann + 0).Count));
        Upload(Bob + 1);
        Assert.Equal((2, 50), (Players(Ann + 0).Count, Bots(Ann + 0).Count));

        // Powers rise in steps of 100, and from 2100 to 4500 there are exactly 25 of them. The
        // group for the new season is therefore half players near Ann's 3010 and half bots.
        for (var slot = 1; slot < 100; slot++) Upload(Bob + slot, 100 * slot);
        Upload(Ann + 0, 3010);
        NextSeason();
        var players = Players(Ann + 0);
        Assert.All(players, static member => Assert.InRange(member.dt.po, 2100, 4500));
        Assert.Equal((25, 25), (players.Count, Bots(Ann + 0).Count));
    }

    [Fact]
    public void A_new_season_shows_nobodys_old_wins_or_growth()
    {
        Upload(Ann + 0);
        Upload(Bob + 0);
        Win(Bob + 0, 3);
        // Ann's group is read while Bob has 3 wins and before her own power grows, so old numbers
        // exist that the new season could wrongly show.
        Group(Ann + 0);
        Upload(Ann + 0, 5000);
        NextSeason();
        Assert.Equal((0, 0), (Assert.Single(Players(Ann + 0)).dtl.wi, Group(Ann + 0).pdt.poch));
    }

    [Fact]
    public void Of_more_players_than_a_board_lists_it_has_the_best()
    {
        for (var slot = 0; slot < 60; slot++)
        {
            // The hero is uploaded before and after his fight, because growth is measured against
            // his earlier power. Slot 30 alone gets a win and a leap in power, and so must lead
            // the Bobs on all three boards.
            Upload(Bob + slot);
            Win(Bob + slot, slot == 30 ? 1 : 0);
            Upload(Bob + slot, slot == 30 ? 900_000 : 3000);
        }
        var boards = Boards();
        Assert.All([boards.bpl, boards.wll, boards.bpcl], static board =>
        {
            Assert.Equal((50, board.dt[^1].id), (board.dt.Length, board.dtl.id));
            Assert.Equal(Bob + 30, board.dt.First(static row => row.id.StartsWith(Bob)).id);
        });
    }

    [Fact]
    public void A_player_alone_stands_on_all_three_boards_among_regulars()
    {
        Upload(Ann + 0);
        Win(Ann + 0, 3);
        Upload(Ann + 0, 103_000);
        var boards = Boards();
        // Growth is the new power less the first: 103,000 - 3,000 = 100,000.
        Assert.Equal((Ann + 0, 100_000), (boards.bpcl.dt[0].id, boards.bpcl.dt[0].poch));
        Assert.Equal(3, Assert.Single(boards.wll.dt, static row => row.id == Ann + 0).tw);
        // Rows fall by rank first and by poh among equal ranks. The sort keeps equals in place, so
        // comparing the list with its sorted self proves the order.
        Assert.Equal(boards.bpl.dt.OrderByDescending(static row => (row.rk, row.poh)), boards.bpl.dt);
        Assert.InRange(boards.bpl.dt.Length, 30, 49);
    }
}
