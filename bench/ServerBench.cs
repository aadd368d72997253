/*
 * Measures a local server with a database of 100,000 players. Rows lets a server create the
 * database, fills it with SQL while no server runs, then starts a server on it and sends requests
 * through Post. Time asks one request after another for the response times; Storm lets 64 clients
 * play at once for the throughput. At the end the results that the clients sent are compared with
 * those in the database. The warm-up storm uses players 0 to 63 and the measured one 64 to 127,
 * which keeps the warm-up out of that count.
 */
using System.Diagnostics;
using Microsoft.Data.Sqlite;
using Tavro.GameServer;

namespace Tavro.Bench;

/// <summary>A server with a crowd that has all fought this week and this season, asked over the network by clients in the same process.</summary>
sealed class ServerBench(string address) : IDisposable
{
    const int Players = 100_000, Clients = 64, Seconds = 10;

    static readonly ConfigServer security = ConfigServer.MakeUp();
    static readonly string secret = new('a', AccountId.SecretDigits);
    static readonly DataPlayerInGamePlay fighter = new() { w = 20, a = 20, r = 20, v = 20, sl = [0, 5, 100, 5, 200, 5, 400, 3, 600, 3], al = [22, 1, 25, 0] };

    readonly HttpClient client = new();

    public static List<Row> Rows()
    {
        var folder = Directory.CreateTempSubdirectory("tavro-bench");
        var calendar = new HandCalendar(new DateTimeOffset(2026, 12, 15, 12, 0, 0, TimeSpan.Zero));
        try
        {
            // This short start creates the tables that Crowd fills.
            LocalServer.Start(folder.FullName, security, calendar).Dispose();
            Run(folder, Crowd);
            List<Row> rows;
            (int Answers, int Arena, int Ladder) sent;
            using (var server = LocalServer.Start(folder.FullName, security, calendar))
            using (var bench = new ServerBench(server.Address))
            {
                bench.Storm(2);
                rows =
                [
                    bench.Time("100,000 players: an opponent, middle and 99th of 100", player => bench.Post(Config.RouterMatching, IdOf(player))),
                    bench.Time("the week's board with one's own place", player => bench.Post(Config.RouterLeaderboard, IdOf(player))),
                    bench.Time("a new ladder group", player => bench.Post(Config.RouterGetGroupLadder, IdOf(player))),
                    bench.Time("the ladder's three boards", player => bench.Post(Config.RouterGetLeaderBoardLadder, IdOf(player))),
                    bench.Time("a stage's board", player => bench.Post(Config.RouterGetRankingData, IdOf(player), ("tr", 2), ("sl", 3), ("mp", 5))),
                ];
                sent = bench.Storm(Seconds, first: Clients);
            }
            // Stormers names the players of the measured storm. Each starts with one fight in
            // weeks, hence fights - 1; their ladder seats start without a Standing, which sum
            // passes over as null.
            var kept = (long)Run(folder, $"""
                select (select sum(fights - 1) from weeks where id in ({Stormers})) + (select sum(json_extract(seat, '$.Standing.tw')) from ladder
                where id in ({Stormers}))
                """)!;
            // Two of the six requests in a round of Play carry results, hence the third. Sent
            // minus kept is the number lost.
            return [.. rows, new Row($"{Clients} clients at once, a third of it results",
                $"{sent.Answers / Seconds:N0} answers a second, {sent.Arena + sent.Ladder - kept} lost", "2,000, none")];
        }
        finally
        {
            folder.Delete(true);
        }
    }

    /// <summary>
    /// Player 5 becomes 00000000000000050, the same form that printf gives in Crowd; Play divides
    /// by 10 to get the number back.
    /// </summary>
    static string IdOf(int player) => $"{player:D16}0";

    static string Stormers => string.Join(',', Enumerable.Range(Clients, Clients).Select(static player => $"'{IdOf(player)}'"));

    /// <summary>Levels and ratings crowd where players would: low, and around the first rating.</summary>
    static string Crowd => $$$"""
        begin;
        with recursive crowd(n) as (select 0 union all select n + 1 from crowd where n + 1 < {{{Players}}})
        insert into heroes select printf('%016d0', n), printf('%016d', n), 'Player ' || n, 29 + (n % 471) * (n % 467) / 467, 0, 0,
            1000 + 5 * (n % 199 - 70) * (n % 7) / 2, 1, .5, '{{{Json.Write(fighter)}}}' from crowd;
        update heroes set league = cast(log(1.2, level + 1) as integer), power = 100 * level + rowid % 997;
        insert into weeks select id, 1, rating, 1, .5, rowid, null, '' from heroes;
        insert into ladder select id, 3, rowid % 7, 0, 0, rowid % 500, power, rowid % 900, '{"Season":3}' from heroes;
        insert into rankings select 2, 5, id, name, 0, level, 20 + rowid % 200, 20 + rowid % 200, rowid from heroes;
        commit
        """;

    /// <summary>
    /// Gives the first column of the first row, or null for a script without rows, such as Crowd.
    /// Without pooling the file is closed on return, so that no idle connection holds it when the
    /// server starts or the folder is deleted.
    /// </summary>
    static object? Run(DirectoryInfo folder, string sql)
    {
        using var file = new SqliteConnection($"Data Source={Path.Combine(folder.FullName, "server.db")};Pooling=false");
        file.Open();
        using var command = new SqliteCommand(sql, file);
        return command.ExecuteScalar();
    }

    Row Time(string what, Func<int, Task<string>> ask)
    {
        // Steps of 97 spread the requests over the crowd: turn 1 asks for player 225, turn 1000
        // for player 97,128, past those of both storms and still in range. Sorted, indexes 500 and
        // 990 are the middle and the 99th of 100.
        var times = Enumerable.Range(1, 1000).Select(turn =>
        {
            var start = Stopwatch.GetTimestamp();
            ask(turn * 97 % Players + 2 * Clients).Wait();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }).Order().ToArray();
        return new Row(what, $"{times[500]:0.0} ms, {times[990]:0.0} ms", "10 ms");
    }

    (int Answers, int Arena, int Ladder) Storm(int seconds, int first = 0)
    {
        var time = Stopwatch.StartNew();
        // Clients look at the shared clock between rounds only, so a round that has begun is
        // finished and counted. A request that fails in one of them throws here, through Result.
        var done = Task.WhenAll(Enumerable.Range(first, Clients)
            .Select(player => Task.Run(() => Play(IdOf(player), () => time.Elapsed.TotalSeconds < seconds)))).Result;
        return (done.Sum(static one => one.Answers), done.Sum(static one => one.Arena), done.Sum(static one => one.Ladder));
    }

    /// <summary>What a game asks around a fight in the arena, and one on the ladder.</summary>
    async Task<(int Answers, int Arena, int Ladder)> Play(string id, Func<bool> goesOn)
    {
        // Starts at one for the ladder group asked for next; two rounds then make 13 answers.
        var (answers, arena, ladder) = (1, 0, 0);
        var group = Json.Read<AllDataGroupMem>(StringCompressor.DecompressString(Json.Read<DataResult>(await Post(Config.RouterGetGroupLadder, id))!.dt))!;
        string[] members = [.. group.ldtu.Select(static member => member.dtl.id), .. group.lbid];
        var (name, packed) = ($"Player {long.Parse(id) / 10}", fighter.Pack());
        for (; goesOn(); answers += 6)
        {
            await Post(Config.RouterIsValidPVP, id, ("na", name), ("vs", "1.0.0"));
            await Post(Config.RouterLeaderboard, id);
            await Post(Config.RouterMatching, id);
            // Arguments are evaluated from left to right: the first fight sends 1000 as lel and
            // wel with bc 2, the second 1005 with bc 3.
            await Post(Config.RouterPvp, id, ("na", name), ("lel", 1000 + 5 * arena), ("wel", 1000 + 5 * arena), ("bc", ++arena + 1), ("wr", 1),
                ("dt", packed));
            await Post(Config.RouterGetRankingData, id, ("tr", 2), ("sl", 3), ("mp", 5));
            // Each member is beaten once. After the last, the id sent is empty and ladder stays as
            // it is, so these requests count as answers but not as results.
            var beaten = ladder < members.Length ? members[ladder++] : "";
            await Post(Config.RouterUpdateWinLose, id, ("dt", Json.Write(new WinLoseUpdate { id = id, did = beaten })));
        }
        return (answers, arena, ladder);
    }

    async Task<string> Post(string route, string id, params (string Name, object Value)[] fields)
    {
        var form = fields.Append(("id", id)).Append(("pa", security.PasswordServer))
            .ToDictionary(static field => field.Item1, static field => $"{field.Item2}");
        using var request = new HttpRequestMessage(HttpMethod.Post, address + route) { Content = new FormUrlEncodedContent(form) };
        request.Headers.Add(AccountId.SecretHeader, secret);
        request.Headers.Add(Ticket.Header, Ticket.Make());
        if (route == Config.RouterUpdateWinLose)
            foreach (var (name, value) in new HeaderRequest().Sign(form["dt"], security))
                request.Headers.Add(name, value);
        using var reply = await client.SendAsync(request);
        var text = await reply.Content.ReadAsStringAsync();
        // An answer without code 200 in its text throws and so ends the benchmark; timings and
        // counts hold successful answers only.
        return text.Contains("\"er\":200") ? text : throw new InvalidOperationException($"{route} was answered with {text}");
    }

    public void Dispose() => client.Dispose();
}
