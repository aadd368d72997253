/*
 * Sends the keeper's orders to a server of its own and checks who may give them, what they change
 * and what players are told afterwards. Order speaks as the keeper, with the admin secret in "pa";
 * Ask speaks as a player, with the players' password, an account secret and a ticket. Both give
 * back the status or data of the answer, while Stored looks into the database itself. Time comes
 * from calendar, which tests move on by hand.
 */
using Tavro.Engine;
using Tavro.Server;

namespace Tavro.GameServer.Tests;

/// <summary>What the keeper can do, and nobody else.</summary>
public sealed class AdminTests : OwnServer
{
    /// <summary>
    /// The moment at which the tests begin, 08:00 on 15 January 2027, written as the routes take
    /// it. The week around it runs from Monday the 11th to Monday the 18th.
    /// </summary>
    const string Secret = "the keeper's own long secret", Friday = "20270115080000";

    /// <summary>
    /// One text for all that the changes touch: the same text before and after means that nothing
    /// was changed. Bans, codes and heroes are only counted, so a new kind of change may need a
    /// column of its own.
    /// </summary>
    const string Everything = """
        select json_array((select json_group_array(name || value) from settings), (select count(*) from bans), (select total(ends) from week_times),
            (select count(*) from gift_code_players), (select count(*) from heroes), (select json_group_array(name) from rankings))
        """;

    /// <summary>Each with fields that change something, and its status of success.</summary>
    static readonly (string Route, string Fields, int Success)[] changes =
    [
        ("/pvp/update_version", "ve=2.0.1", 200), ("/pvp/update_version_ios", "ve=2.0.2", 200), ("/pvp/update_session", $"ti={Friday}&ns=2", 200),
        ("/pvp/update_rewarded", "rw=double", 200), ("/pvp/set_time_arena", $"ts={Friday}&te=20270201000000", 200),
        ("/pvp/set_ban", $"id={Bob}0&ch=True", 200), ("/pvp/unban", "id=Tavro0", 200), ("/pvp/unlock_giftcode", $"id={Ann}0", 200),
        ("/pvp/set_lock_ios", "lo=True", 200), ("/pvp/lock_server", "lock=True", 200), ("/ranking/forceUpdateRanking", "", 500),
        ("/ranking/updateVersion", "pf=0&cv=20000&fv=10000", 500), ("/pvp/reset_db", "", 200), ("/pvp/write_log_file", "", 200),
        ("/pvp/update_config_fromdb", "", 200),
    ];

    /// <summary>
    /// Written before the body of each test, so an order is accepted unless the test changes the
    /// settings.
    /// </summary>
    public AdminTests() => GiveSecret(Secret);

    string LogFile => Path.Combine(folder, "server.log");

    TimeArenaData Times => Post<TimeArenaData>(Config.RouterGetTimeArena, null);

    int Week => Post<SessionData>(Config.RouterGetSession, null).ss;

    string Now => $"{calendar.GetUtcNow():yyyyMMddHHmmss}";

    void GiveSecret(string secret) => File.WriteAllText(Path.Combine(folder, "settings.json"), $$"""{ "AdminSecret": "{{secret}}" }""");

    int Order(string route, string fields = "", string secret = Secret) => Post<Error>(route, Form($"pa={secret}&{fields}")).er;

    /// <summary>
    /// The account secret is chosen by the id, and each call makes a new ticket.
    /// </summary>
    T Ask<T>(string route, string id, string fields = "") =>
        Post<T>(route, Form($"pa={Password}&id={id}&{fields}"), (AccountId.SecretHeader, SecretOf(id)), (Ticket.Header, Ticket.Make()));

    /// <summary>
    /// Any id without Ann in it, made-up and blank ones too, is sent with Bob's secret.
    /// </summary>
    static string SecretOf(string id) => id.Contains(Ann) ? annsSecret : bobsSecret;

    int Report(string id, string name, int rating) =>
        Ask<Error>(Config.RouterPvp, id, $"na={name}&lel={rating}&wel={rating}&bc=1&wr=1&dt={Fighter(id, name)}").er;

    /// <summary>
    /// Escaped, because the packed hero travels as one field of a form.
    /// </summary>
    static string Fighter(string id, string name) => Uri.EscapeDataString(new DataPlayerInGamePlay { id = id, n = name, l = 40, po = 3000 }.Pack());

    int Upload(string id, string name) => Ask<Error>(Config.RouterUpdatePlayerData, id, $"dt={Fighter(id, name)}").er;

    int Record(string id, string name) =>
        Ask<Error>(Config.RouterUpdateRankingData, id, $"data={Json.Write(new UserRanking { id = id, na = name, rp = 9000 })}").er;

    /// <summary>
    /// The signature is made over the plain text and the form carries the same text escaped;
    /// signing the escaped one would not match what the server reads.
    /// </summary>
    int Lose(string id)
    {
        var text = Json.Write(new WinLoseUpdate { id = id });
        return Post<Error>(Config.RouterUpdateWinLose, Form($"pa={Password}&dt={Uri.EscapeDataString(text)}"),
            [(AccountId.SecretHeader, SecretOf(id)), .. new HeaderRequest().Sign(text, new ConfigServer(Password, Phrase))]).er;
    }

    string BestSurvivor => Json.Read<RankResultData>(Ask<ResultRequestData>(Config.RouterGetRankingData, "", "tr=0&sl=0&mp=0").data)!.users[0].Name;

    /// <summary>
    /// The last argument is the game's version and platform, which only the test of forced versions
    /// changes.
    /// </summary>
    int Join(string id, string name, string game = "vs=1.0.0&pf=7") => Ask<Error>(Config.RouterIsValidPVP, id, $"na={name}&{game}").er;

    /// <summary>
    /// Counted from zero, with -1 for a player who is not on the board.
    /// </summary>
    int Place(string id) => Ask<LeaderBoardData>(Config.RouterLeaderboard, id).rk;

    /// <summary>
    /// The place in the week that was settled last. Asking uses it up: the next answer is -1.
    /// </summary>
    int LastRank(string id) => Ask<LastRankData>(Config.RouterLastRank, id).rk;

    /// <summary>
    /// Asking also draws the group if the player has none, so tests call it for that alone.
    /// </summary>
    AllDataGroupMem Group(string id) => Json.Read<AllDataGroupMem>(StringCompressor.DecompressString(Ask<DataResult>(Config.RouterGetGroupLadder, id).dt))!;

    /// <summary>
    /// Leaves a record under an older name than the one reported next, and a ban that can be
    /// lifted. Without them some changes would find nothing to do and Everything would stay the
    /// same.
    /// </summary>
    void GiveEachChangeSomethingToDo()
    {
        Record(Ann + 0, "Old Name");
        Report(Ann + 0, "Anna", 1000);
        Order(Config.RouterBanUser, "id=Tavro0&ch=True");
    }

    /// <summary>
    /// Besides nothing and a blank, the rows try both passwords that players have and the right
    /// secret with one letter too many. A server without a secret refuses even the right one.
    /// </summary>
    [Theory]
    [InlineData(true, "")]
    [InlineData(true, "pa=")]
    [InlineData(true, "pa=" + Password)]
    [InlineData(true, "pa=" + Phrase)]
    [InlineData(true, "pa=" + Secret + "s")]
    [InlineData(false, "")]
    [InlineData(false, "pa=")]
    [InlineData(false, "pa=" + Password)]
    [InlineData(false, "pa=" + Secret)]
    public void Without_the_secret_every_change_is_refused(bool serverHasOne, string given)
    {
        GiveEachChangeSomethingToDo();
        if (!serverHasOne) GiveSecret("");
        var before = Stored(Everything);
        Assert.All(changes, change => Assert.Equal(501, Post<Error>(change.Route, Form($"{given}&{change.Fields}")).er));
        // The log file is looked for as well, since writing it leaves no trace in the database.
        Assert.Equal((before, false), (Stored(Everything), File.Exists(LogFile)));
    }

    [Fact]
    public void With_the_secret_each_change_is_made_and_outlives_the_server()
    {
        GiveEachChangeSomethingToDo();
        // The last two write the log and reload the settings, which Everything does not show. The
        // order of the rest counts: each has to find something to change, and the reset comes
        // last.
        foreach (var (route, fields, success) in changes[..^2])
        {
            var before = Stored(Everything);
            // The route is in both tuples only to be named when the comparison fails.
            Assert.Equal((route, success, false), (route, Order(route, fields), Equals(before, Stored(Everything))));
        }
        // Read after the reset, so this also shows that a reset keeps the settings.
        Assert.Equal(("2.0.1", "2.0.2", "double", true, 200), (Post<VersionData>("/pvp/get_version", null).ve,
            Post<VersionData>("/pvp/get_version_ios", null).ve, Post<RewardedData>("/pvp/get_rewarded", null).rw,
            Post<GetLockIosData>("/pvp/get_lock_ios", null).lo, Ask<Error>("/pvp/check_giftcode", Ann + 0).er));
    }

    /// <summary>
    /// Week 5 has begun at Friday when these arrive. The rows go back to week 4, start one second
    /// in the future, start before week 5 did or give no date; then come a week of no length, one
    /// from before its own start, one that has not begun and one without a sensible end. The forced
    /// version 10001 is above the current 10000, and the last row names nobody.
    /// </summary>
    [Theory]
    [InlineData("/pvp/update_session", $"ti={Friday}&ns=4", 404)]
    [InlineData("/pvp/update_session", "ti=20270115080001&ns=6", 404)]
    [InlineData("/pvp/update_session", "ti=20270101000000&ns=6", 404)]
    [InlineData("/pvp/update_session", "ti=today&ns=6", 404)]
    [InlineData("/pvp/set_time_arena", $"ts={Friday}&te={Friday}", 404)]
    [InlineData("/pvp/set_time_arena", $"ts=20270111000000&te={Friday}", 404)]
    [InlineData("/pvp/set_time_arena", "ts=20270116000000&te=20270117000000", 404)]
    [InlineData("/pvp/set_time_arena", $"ts={Friday}&te=99991231235959", 404)]
    [InlineData("/pvp/update_version", "ve=new", 404)]
    [InlineData("/ranking/updateVersion", "pf=0&cv=10000&fv=10001", 404)]
    [InlineData("/pvp/lock_server", "lock=perhaps", 404)]
    [InlineData("/pvp/set_ban", "id=Nobody&ch=True", 502)]
    public void A_slip_of_the_keeper_changes_nothing(string route, string fields, int status)
    {
        Order(Config.RouterUpdateSession, $"ti={Friday}&ns=5");
        var before = Stored(Everything);
        Assert.Equal((status, before), (Order(route, fields), Stored(Everything)));
    }

    /// <summary>
    /// The first is too short. The second has exactly sixteen letters, which is enough, and fails
    /// only for being the PasswordCrypt; the third is the Password.
    /// </summary>
    [Theory]
    [InlineData("""{"AdminSecret":"short"}""")]
    [InlineData("""{"AdminSecret":"sixteen letters!","Password":"p","PasswordCrypt":"sixteen letters!"}""")]
    [InlineData("""{"AdminSecret":"a long, long password","Password":"a long, long password","PasswordCrypt":"sixteen letters!"}""")]
    public void A_secret_that_is_weak_or_known_to_players_is_a_mistake_in_the_settings(string settings)
    {
        File.WriteAllText(Path.Combine(folder, "settings.json"), settings);
        Assert.Matches("\"AdminSecret\" takes 16 to 256 letters that are not the players' passwords.$",
            Assert.Throws<StorageError>(() => ServerSettings.ReadSecurity(folder)).Message);
    }

    [Fact]
    public void A_new_secret_holds_from_the_reload_on()
    {
        const string next = "another secret, as long";
        // A request before the file changes, so that the server is already at work with the old
        // secret.
        Order(Config.RouterWriteLog);
        GiveSecret(next);
        // Read from left to right: the new secret is still refused, and the old one orders the
        // reload that ends its own time.
        Assert.Equal((501, 200), (Order(Config.RouterWriteLog, secret: next), Order(Config.RouterUpdateConfigDB)));
        Assert.Equal((501, 200), (Order(Config.RouterWriteLog), Order(Config.RouterWriteLog, secret: next)));
    }

    [Fact]
    public void The_log_has_a_line_for_each_report()
    {
        Post<Error>(Config.RouterLogException, new ByteArrayContent("first\nsecond"u8.ToArray()), ("type", "Error"));
        Order(Config.RouterWriteLog);
        // The two lines of the report become one in the file. The dot before "nsecond" matches the
        // backslash written in place of the line break.
        Assert.Matches("2027-01-15 08:00:00.*/log/exception.*first.nsecond", Assert.Single(File.ReadAllLines(LogFile)));
    }

    [Fact]
    public void A_banned_account_is_off_all_boards_and_gets_its_places_back_with_the_pardon()
    {
        // Bobby has the higher rating, so he is at place 0 and Anna at 1 until the ban.
        foreach (var (id, name, rating) in new[] { (Bob + 0, "Bobby", 5000), (Ann + 0, "Anna", 4000) })
            Assert.Equal((200, 200, 200), (Report(id, name, rating), Upload(id, name), Record(id, name)));
        // Draws his group before the ban, so that the pardon has a place on the ladder to give
        // back.
        Group(Bob + 0);
        // A name counts in any case, and an id without its last digit; banning twice is no error.
        Assert.Equal((200, 200), (Order(Config.RouterBanUser, "id=bobby&ch=True"), Order(Config.RouterBanUser, $"id={Bob}&ch=True")));

        // The second Join comes with another first letter, last digit and name, and is known as
        // the same account.
        Assert.All([Join(Bob + 0, "Bobby"), Join($"b{Bob}1", "Other"), Report(Bob + 0, "Bobby", 6000), Upload(Bob + 0, "Bobby"), Record(Bob + 0, "Bobby"),
            Ask<Error>(Config.RouterGetGroupLadder, Bob + 0).er, Ask<Error>(Config.RouterLastRank, Bob + 0).er, Lose(Bob + 0)],
            static status => Assert.Equal(405, status));
        // Anna moves up, and her newly drawn group is empty because Bobby was the only other hero.
        Assert.Equal((200, 0, "Anna", 0), (Join(Ann + 0, "Anna"), Place(Ann + 0), BestSurvivor, Group(Ann + 0).ldtu.Count));
        Assert.NotEqual("Bobby", Ask<FindMatchingData>(Config.RouterMatching, Ann + 0).na);

        Order(Config.RouterUnbanUser, $"id={Bob}0");
        Assert.Equal((200, 0, 1, "Bobby"), (Join(Bob + 0, "Bobby"), Place(Bob + 0), Place(Ann + 0), Ask<FindMatchingData>(Config.RouterMatching, Ann + 0).na));
        // The rows were kept all along and only left out of the answers. SQLite counts in long,
        // hence 2L.
        Assert.Equal(("Bobby", 2L), (Stored($"select name from rankings where id = '{Bob}0'"), Stored("select count(*) from ladder")));
    }

    [Fact]
    public void A_banned_hero_leaves_the_groups_that_are_drawn_and_is_pardoned_by_name_even_after_a_reset()
    {
        // Evaluated in order: both heroes are stored before the group is drawn, so Anna finds
        // Bobby in it.
        Assert.Equal((200, 200, 1), (Upload(Bob + 0, "Bobby"), Upload(Ann + 0, "Anna"), Group(Ann + 0).ldtu.Count));
        Order(Config.RouterBanUser, "id=Bobby&ch=True");
        Assert.Empty(Group(Ann + 0).ldtu);
        // Takes away the rows that tied the name to the account, so the pardon by name has to find
        // it with the ban.
        Order(Config.RouterResetDB);
        Assert.Equal((405, 200, 200), (Join(Bob + 0, "Bobby"), Order(Config.RouterUnbanUser, "id=Bobby"), Join(Bob + 0, "Bobby")));
    }

    [Theory]
    [InlineData("Tavro7")]
    [InlineData("tavro_7")]
    [InlineData("Test_Id7")]
    public void A_made_up_id_is_its_first_senders_own_and_no_name_to_hide_from_a_ban_behind(string id)
    {
        // As a name such an id is refused even to Bob, for it could be taken for another account.
        // As an id it is accepted and belongs from then on to the secret it came with, Bob's.
        Assert.Equal((406, 406, 200), (Report(Bob + 0, id, 1000), Upload(Bob + 0, id), Report(id, "Made Up", 5000)));
        // The same id with Ann's secret is somebody else's.
        Assert.Equal(505, Post<Error>(Config.RouterLastRank, Form($"id={id}"), (AccountId.SecretHeader, annsSecret)).er);
        Order(Config.RouterBanUser, "id=Made Up&ch=True");
        Assert.Equal((405, -1), (Join(id, "Made Up"), Place(id)));
    }

    [Fact]
    public void The_lock_closes_arena_and_ladder_and_leaves_the_clock_running()
    {
        // With a hero and a group in place, the refusals below can only come from the lock.
        Upload(Ann + 0, "Anna");
        Group(Ann + 0);
        Order(Config.RouterLockServer, "lock=True");
        Assert.All([Join(Ann + 0, "Anna"), Report(Ann + 0, "Anna", 1000), Upload(Ann + 0, "Anna"), Times.er, Post<Error>(Config.RouterGetTimeLadder, null).er,
            Ask<Error>(Config.RouterMatching, Ann + 0).er, Ask<Error>(Config.RouterGetGroupLadder, Ann + 0).er,
            Ask<Error>(Config.RouterGetRewardLadder, Ann + 0).er], static status => Assert.Equal(401, status));
        // The time, the number of the week and a reported loss are still answered under the lock.
        Assert.Equal((200, 1, 200), (Post<Error>(Config.RouterTime, null).er, Week, Lose(Ann + 0)));
        Order(Config.RouterLockServer, "lock=False");
        Assert.Equal(200, Join(Ann + 0, "Anna"));
    }

    [Fact]
    public void A_turned_week_is_settled_as_it_stood_and_told_once_while_seasons_keep_to_the_calendar()
    {
        Report(Ann + 0, "Anna", Ask<LeaderBoardData>(Config.RouterLeaderboard, "").l7.l3.el + 1);
        // Her place must come back below as last week's rank, and the ladder's season must read
        // the same to the letter.
        var (place, season) = (Place(Ann + 0), Json.Write(Post<TimeAndSesionLadder>(Config.RouterGetTimeLadder, null)));
        // The same order twice, as after a lost answer: the second succeeds and neither turns nor
        // settles the week again.
        Assert.Equal((200, 200), (Order(Config.RouterUpdateSession, $"ti={Friday}&ns=2"), Order(Config.RouterUpdateSession, $"ti={Friday}&ns=2")));
        // The new week starts on Friday but still ends on Monday the 18th, with an empty board.
        Assert.Equal((2, Friday, "20270118000000", -1, place), (Week, Times.ts, Times.te, Place(Ann + 0), LastRank(Ann + 0)));
        var paid = Ask<LastRankData>(Config.RouterLastRank, Ann + 0);
        Assert.Equal(("20270111000000", Friday), (paid.ts, paid.te));
        Assert.Equal(season, Json.Write(Post<TimeAndSesionLadder>(Config.RouterGetTimeLadder, null)));

        // The number may leap ahead. Her rank was told already, so the leap must not bring it up
        // again.
        Order(Config.RouterUpdateSession, $"ti={Friday}&ns=10");
        Assert.Equal((10, -1), (Week, LastRank(Ann + 0)));
        // Ten days later it is the 25th, 08:00. Week 10 ended on the 18th and week 11 on the 25th,
        // so it is week 12.
        calendar.Advance(TimeSpan.FromDays(10));
        Assert.Equal((12, "20270125000000", "20270201000000", 9), (Week, Times.ts, Times.te, Post<TimeAndSesionLadder>(Config.RouterGetTimeLadder, null).ss));
    }

    [Fact]
    public void A_week_ends_when_the_keeper_says_and_the_next_ones_find_back_to_Mondays()
    {
        // Stretches the first week to Wednesday the 20th, noon. The steps below reach the 19th,
        // still in week 1, the 21st, in a short week 2 up to Monday, and the 25th, in a week 3 of
        // full length.
        Order(Config.RouterSetTimeArena, "ts=20270111000000&te=20270120120000");
        foreach (var (days, told) in new[] { (4, "1 20270111000000 20270120120000"), (2, "2 20270120120000 20270125000000"),
            (4, "3 20270125000000 20270201000000") })
        {
            calendar.Advance(TimeSpan.FromDays(days));
            Assert.Equal(told, $"{Week} {Times.ts} {Times.te}");
        }
        // An end at this very moment is allowed and turns the week at once.
        Assert.Equal((200, 4), (Order(Config.RouterSetTimeArena, $"ts=20270125000000&te={Now}"), Week));
    }

    [Fact]
    public void A_phones_forced_version_leaves_the_others_alone()
    {
        Order(Config.RouterUpdateVersion, "pf=0&cv=10100&fv=10000");
        Order(Config.RouterUpdateVersion, "pf=2&cv=30000&fv=20000");
        // What is ordered for 0 is told to 1 as well, while 2 has its own.
        Assert.Equal([(10100, 10000), (10100, 10000), (30000, 20000)],
            Enumerable.Range(0, 3).Select(pf => Ask<VersionRequiredData>(Config.RouterGetVersion, "", $"pf={pf}")).Select(static told => (told.cv, told.fv)));
        // Version 1.0.0 passes where 10000 is forced and fails where 20000 is. Platforms 7 and 11
        // fall under the first order, 8 under the second.
        Assert.Equal((200, 200, 407), (Join(Ann + 0, "Anna"), Join(Ann + 0, "Anna", "vs=1.0.0&pf=11"), Join(Ann + 0, "Anna", "vs=1.0.0&pf=8")));
    }

    [Fact]
    public void A_reset_empties_the_boards_and_gives_no_account_away()
    {
        Report(Ann + 0, "Anna", 5000);
        Report(Bob + 0, "Bobby", 6000);
        Record(Ann + 0, "Anna");
        Order(Config.RouterBanUser, "id=Bobby&ch=True");
        Order(Config.RouterResetDB);
        Order(Config.RouterUnbanUser, $"id={Bob}");
        // Both are off the board and the name Anna is free for Bob, yet both accounts are still
        // stored, so each id keeps its owner.
        Assert.Equal((-1, -1, 200, 2L), (Place(Ann + 0), Place(Bob + 0), Join(Bob + 0, "Anna"), Stored("select count(*) from accounts")));
        Assert.NotEqual("Anna", BestSurvivor);
        Report(Ann + 0, "Anna", 4000);
        // Ann's own secret still opens her id, and with the board empty a lower rating than before
        // puts her first.
        Assert.Equal(0, Place(Ann + 0));
    }
}
