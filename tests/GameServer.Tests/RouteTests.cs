/*
 * Sends requests to a running server as the game or a stranger would, and compares the status in
 * the JSON reply, the boards and the stored rows. Report, Board and Log wrap the common routes
 * around OwnServer.Post. Where a test needs rows that no route writes, or wants to see what was
 * kept, it calls Stored, which stops the server, runs the SQL and starts it again. Whatever is
 * checked after that has therefore outlived a restart.
 */
using Microsoft.Data.Sqlite;
using Tavro.Engine;
using Tavro.Server;

namespace Tavro.GameServer.Tests;

/// <summary>The server as anybody in its network meets it.</summary>
public sealed class RouteTests : OwnServer
{
    int Report(string id, int points, string secret, RankType kind = RankType.Survival, int map = 1, string password = Password, string name = "Ann")
    {
        // Results sent one after the other get different times, so that "earlier" means something
        // among equal points.
        calendar.Advance(TimeSpan.FromSeconds(1));
        var result = Json.Write(new UserRanking { tr = (int)kind, id = id, na = name, rp = points, mp = map });
        return Post<Error>("/ranking/updateRanking", Form($"data={Uri.EscapeDataString(result)}&pa={password}"), (AccountId.SecretHeader, secret)).er;
    }

    /// <summary>
    /// The reply carries the board as JSON text within its JSON, so it is read twice.
    /// </summary>
    RankResultData Board(RankType kind = RankType.Survival, int size = 10, int map = 1) =>
        Json.Read<RankResultData>(Post<ResultRequestData>("/ranking/getRanking", Form($"tr={(int)kind}&sl={size}&mp={map}")).data)!;

    int Log(string id, string secret) =>
        Post<Error>("/log/exception", new ByteArrayContent("It broke."u8.ToArray()), ("auth_token", id), (AccountId.SecretHeader, secret)).er;

    [Fact]
    public void A_stranger_with_the_password_cannot_write_under_anothers_id()
    {
        // An id is the sixteen digits of an account with the hero's slot behind them. The first
        // accepted report binds the account to its secret.
        Assert.Equal(200, Report(Ann + "0", 50, annsSecret));
        Assert.DoesNotContain(annsSecret, (string)Stored("select secret_hash from accounts")!);
        Assert.Equal(200, Report(Bob + "0", 10, bobsSecret, name: "Bob"));

        // Tries Ann's hero, another slot of hers, a letter in front, and no slot at all. Neither
        // Bob's secret nor an empty one may open any of them.
        foreach (var id in new[] { Ann + "0", Ann + "7", "b" + Ann + "0", Ann })
            Assert.Equal((505, 505, 505), (Report(id, 999, bobsSecret), Report(id, 999, ""), Log(id, bobsSecret)));
        Assert.Equal([(Ann + "0", 50), (Bob + "0", 10)], Board().users.Select(static row => (row.UserId, row.Point)));
        // Ann's secret opens a further slot of her account, and a log without any id is taken as
        // well.
        Assert.Equal((200, 200, 200), (Report(Ann + "1", 60, annsSecret), Log(Ann, annsSecret), Log("", "")));
        // Just the two logs of the line above are there; the refused ones left no row.
        Assert.Equal(2L, Stored("select count(*) from logs"));
    }

    [Fact]
    public async Task A_copy_that_is_made_while_everybody_plays_has_all_that_was_answered_before()
    {
        var crowd = Task.Run(() =>
        {
            for (var slot = 0; slot < 200; slot++) Report($"{Ann}{slot}", 50, annsSecret);
        }, TestContext.Current.CancellationToken);
        // This report is answered before the copy begins, so the copy must hold it, however far
        // the crowd has come.
        Assert.Equal(200, Report(Bob + "0", 50, bobsSecret));
        server.KeepCopy();
        Assert.Equal(1L, Copied($"select count(*) from rankings where id = '{Bob}0'"));
        await crowd;
        server.KeepCopy();
        // 200 heroes of Ann's and one of Bob's. This copy has taken the place of the first under
        // the same name.
        Assert.Equal(201L, Copied("select count(*) from rankings"));

        object? Copied(string sql)
        {
            // Copies are named after the weekday, and the 201 seconds that the reports add to the
            // clock leave it on Friday. Without pooling the file is closed at once, so the next
            // copy and the deletion of the folder find it free.
            using var copy = new SqliteConnection($"Data Source={Path.Combine(folder, "copies", "Friday.db")};Pooling=false");
            copy.Open();
            using var command = new SqliteCommand(sql, copy);
            return command.ExecuteScalar();
        }
    }

    [Fact]
    public void Who_is_refused_or_shows_no_password_claims_no_account()
    {
        // The log is accepted but shows no password, so it must not bind Ann's account to Bob's
        // secret. Had this or one of the next two requests done so, Ann's own report at the end
        // would get 505.
        Assert.Equal(200, Log(Ann, bobsSecret));
        Assert.Equal(501, Report(Ann + "0", 50, bobsSecret, password: "open barley"));
        Assert.Equal(505, Report(Ann + "0", 50, "short"));
        Assert.Empty(Board().users);
        Assert.Equal(200, Report(Ann + "0", 50, annsSecret));
    }

    [Theory]
    [InlineData(RankType.Survival, "2:7 0:5 3:5", 5), InlineData(RankType.TrickMode, "2:7 0:5 3:5", 5)]
    [InlineData(RankType.Campaign, "1:2 0:4 3:5", 5)]
    public void A_board_keeps_each_heros_best_and_the_earlier_of_equals(RankType kind, string best, int threshold)
    {
        // As part of an SQL command this name would drop the table. It has to come back letter by
        // letter.
        const string name = "'); drop table rankings; --";
        // Slot 0 reaches 5 first and slot 3 equals it later; the last report repeats the 5 and
        // must not move slot 0 behind. In a campaign fewer points are better, so there slot 0
        // counts with its 4 and slot 1 leads with 2.
        foreach (var (slot, points) in new[] { (0, 5), (1, 3), (2, 7), (0, 4), (3, 5), (1, 2), (0, 5) })
            Report(Ann + slot, points, annsSecret, kind, 7, name: name);
        // On a campaign board this 4 would push out slot 3 if maps were mixed.
        Report(Ann + 4, 4, annsSecret, kind, 8);

        var board = Board(kind, 3, 7);
        Assert.Equal(best, string.Join(' ', board.users.Select(static row => $"{row.UserId[^1]}:{row.Point}")));
        Assert.Equal([(0, name), (1, name), (2, name)], board.users.Select(static row => (row.Rank, row.Name)));
        // A full board tells the points of its last row as the threshold. Four heroes do not fill
        // seven rows, so that one tells 0.
        Assert.Equal((threshold, 0), (board.minPoint, Board(kind, 7, 7).minPoint));
    }

    [Theory]
    [InlineData(RankType.Survival, 0, 3, 1), InlineData(RankType.TrickMode, 0, 10, 1), InlineData(RankType.Campaign, 1_002_014, 3, 9999)]
    public void A_new_board_has_somebody_to_beat_and_room_for_the_poorest_result(RankType kind, int map, int shown, int poorest)
    {
        Assert.Equal(0, Board(kind, shown, map).minPoint);
        Report(Ann + "0", poorest, annsSecret, kind, map);
        var rows = Board(kind, shown, map).users;
        // At least two rows come from nobody in this test, and they leave a place for Ann even on
        // a board of three. She comes last with 1 point, or with 9999 in a campaign, where fewer
        // is better.
        Assert.InRange(rows.Count, 3, shown);
        Assert.Equal((Ann + "0", rows.Count - 1), (rows[^1].UserId, rows[^1].Rank));
    }

    /// <summary>
    /// Secret and password are right wherever a row needs them, so the fields or the route alone
    /// cause the refusal. 99999999999, for one, does not fit into 32 bits.
    /// </summary>
    [Theory]
    [InlineData("/no/such/route", "a=1")]
    [InlineData("/pvp/time", "")]
    [InlineData("/ranking/getRanking", "")]
    [InlineData("/ranking/getRanking", "tr=3&sl=10&mp=0")]
    [InlineData("/ranking/getRanking", "tr=0&sl=-1&mp=0")]
    [InlineData("/ranking/getRanking", "tr=0&sl=10&mp=99999999999")]
    [InlineData("/ranking/getRanking", "%%%=%ff&&==")]
    [InlineData("/ranking/updateRanking", "pa=open sesame&data={\"tr\":")]
    [InlineData("/ranking/updateRanking", "pa=open sesame&data=null")]
    [InlineData("/ranking/updateRanking", "pa=open sesame&data={\"id\":\"\",\"rp\":5}")]
    [InlineData("/ranking/updateRanking", "pa=open sesame&data={\"id\":\"11112222333344440\",\"tr\":2,\"rp\":-5}")]
    [InlineData("/ranking/get_exchange_rate", "cd=' or 1=1 --")]
    [InlineData("/log/exception", "a=1")]
    public void Nonsense_is_answered_with_a_status(string route, string fields) =>
        Assert.Equal(404, Post<Error>(route, Form(fields), (AccountId.SecretHeader, annsSecret)).er);

    /// <summary>Whoever writes a route, or the game's half of it, has nothing else to go by.</summary>
    [Theory]
    [InlineData("/pvp/chek_name", "na=Ann", "There is no such route.")]
    [InlineData("/pvp/a\r\nb", "na=Ann", "There is no such route.")]
    [InlineData("/pvp/time", "na=Ann", "This route is asked by GET.")]
    [InlineData("/pvp/check_name", null, "This route is asked by POST.")]
    [InlineData("/pvp/check_name", "name=Ann", "The field 'na' is missing.")]
    [InlineData("/ranking/getRanking", "tr=0&sl=10&mp=first", "The field 'mp' should be a whole number from 0 up.")]
    public void What_is_wrong_with_a_request_is_answered_and_logged(string route, string? fields, string why)
    {
        // Everything but the slashes is escaped, so the line break in the second row arrives as
        // %0D%0A and the log keeps it on one line.
        var path = Uri.EscapeDataString(route).Replace("%2F", "/");
        // The pattern always matches and only gives the reply a name, so that both values come
        // from one request. A second request would log a second line.
        Assert.Equal((404, why), Post<Told>(path, fields is null ? null : Form(fields)) is var reply ? (reply.er, reply.why) : default);
        world.Step();
        Assert.Equal($"The server refused {(fields is null ? "GET" : "POST")} {path}: {why}", Assert.Single(logged));
    }

    sealed class Told : Error
    {
        public string why = "";
    }

    [Fact]
    public void What_is_too_large_or_no_form_is_refused_and_the_server_goes_on()
    {
        Assert.Equal(404, Post<Error>("/log/exception", new ByteArrayContent(new byte[70_000])).er);
        // The field itself would be fine, but multipart is not the form the routes read.
        Assert.Equal(404, Post<Error>("/ranking/getVersion", new MultipartFormDataContent { { new StringContent("0"), "pf" } }).er);
        Assert.Equal(200, Post<Error>("/log/exception", new ByteArrayContent(new byte[60_000])).er);
    }

    [Fact]
    public void Logs_never_take_more_than_their_room()
    {
        // Writes 2005 logs, the oldest of them from another route. One more exception makes 2005
        // of that kind, which are cut down to 2000. The old transaction stays, because each route
        // has its own room: 2001 rows.
        Stored("""
            with recursive line(n) as (select 1 union all select n + 1 from line where n < 2005)
            insert into logs select n, iif(n = 1, '/log/transaction', '/log/exception'), 0, '', '', 'old' from line
            """);
        Log("", "");
        Assert.Equal("2001 rows, the oldest 1", Stored("select count(*) || ' rows, the oldest ' || min(number) from logs"));
    }

    [Fact]
    public void Only_known_accounts_use_up_a_code_for_the_first_hundred()
    {
        // Two hundred unsigned claims are answered with 200 but use up nothing, or Ann's signed
        // one below would come too late.
        for (var made = 0; made < 100; made++)
            Assert.Equal((200, 200), (Claim(0, $"{made:x32}"), Claim(1, $"{made:d16}")));
        Assert.Equal(200, Claim(1, Ann, isSigned: true));
        // Adds 99 claims, of players 100 to 198, who have no account yet. With Ann's there are
        // 100, but only hers counts.
        Stored("""
            with recursive player(n) as (select 100 union all select n + 1 from player where n < 198)
            insert into gift_claims select 'FIRSTLIGHT', format('%016d', n), 0, '' from player
            """);
        // Player 7 claimed the first code unsigned in the loop. Signing for another code makes the
        // account known, so that older claim counts from now on.
        Assert.Equal(200, Claim(1, $"{7:d16}", isSigned: true, code: "LANTERN"));
        // Makes 98 players known and leaves out number 198. With Ann and player 7 that is exactly
        // 100, so Bob is the first to be refused.
        Stored("insert into accounts select player, '' from gift_claims where player between format('%016d', 100) and format('%016d', 197)");
        Assert.Equal(403, Claim(1, Bob, isSigned: true));

        // The secret goes along either way; the signature of the user id is added only on demand.
        int Claim(int provider, string user, bool isSigned = false, string code = "FIRSTLIGHT") => Post<Error>(Config.RouterGiftCodeClaim,
            Form($"game_id=2&login_provider={provider}&user_id={user}&code={code}"),
            [(AccountId.SecretHeader, annsSecret), .. isSigned ? new HeaderRequest().Sign(user, new ConfigServer(Password, Phrase)) : []]).er;
    }

    [Fact]
    public void What_the_keeper_has_set_is_told()
    {
        Assert.Equal(502, Post<Error>("/pvp/check_giftcode", Form($"id={Ann}0")).er);
        Stored($"""
            insert into settings values ('forced_version', '10100'), ('current_version', '10203');
            insert into exchange_rates values ('VN', 26000); insert into gift_code_players values ('{Ann}0')
            """);
        var versions = Post<VersionRequiredData>("/ranking/getVersion", Form("pf=0"));
        var rate = Post<ExchangeRateResult>("/ranking/get_exchange_rate", Form("cd=VN"));
        Assert.Equal((10100, 10203, "VN", 26000, 200), (versions.fv, versions.cv, rate.cd, rate.ex, Post<Error>("/pvp/check_giftcode", Form($"id={Ann}0")).er));
    }
}
