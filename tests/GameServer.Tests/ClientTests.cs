/*
 * Runs the game's own client against a local server and checks replies, refusals and silence. Ask
 * sends a request and steps the world until the callback has run, so the client must already sit
 * in a scene, which the constructor sees to. Tests set hosts, account and web line through static
 * state that they share, so each must set what it depends on before it asks.
 */
using Microsoft.Extensions.Time.Testing;
using Tavro.Engine;
using Tavro.Server;

namespace Tavro.GameServer.Tests;

/// <summary>The game and its own server, talking.</summary>
public sealed class ClientTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tavro-client-").FullName;
    readonly World world = new();
    readonly ServerManager client = new();

    public ClientTests() => world.Scene.Add("server").Add(client);

    /// <summary>
    /// The world goes first and the folder last. A test's server is closed by its own using before
    /// this runs, so its files are no longer in use.
    /// </summary>
    public void Dispose()
    {
        world.Dispose();
        Directory.Delete(folder, true);
    }

    T? Ask<T>(Action<Action<T?>> ask)
    {
        // Replies are handed over while the world steps, not at once. Two steps must be enough,
        // and the separate flag tells a null answer from none.
        Web.Line = WebLine.ByHand;
        var (reply, isDone) = (default(T), false);
        ask(answer => (reply, isDone) = (answer, true));
        world.Step(2);
        Assert.True(isDone);
        return reply;
    }

    [Fact]
    public void The_game_learns_the_time_and_the_versions()
    {
        // The fake clock stands still two seconds before the year ends, so the exact time can be
        // expected.
        using var server = LocalServer.Start(folder, Config.Instance.Security,
            new FakeTimeProvider(new DateTimeOffset(2026, 12, 31, 23, 59, 58, TimeSpan.Zero)));
        Config.Instance.PvpHost = Config.Instance.RankingHost = server.Address;
        Assert.Equal("20261231235958", Ask<string>(client.GetTime!));
        Assert.Equal(ServerManager.Good, Ask<VersionRequiredData>(client.SendGetVersion)!.er);
        Assert.False(client.IsSilent);
    }

    [Fact]
    public void A_result_reaches_the_board_under_the_desks_own_account_alone()
    {
        using var server = LocalServer.Start(folder, Config.Instance.Security);
        Config.Instance.FillWith(server.Address);
        bool Report(string id) => Ask<bool>(told => client.UpdateRanking(Json.Write(new UserRanking { id = id, na = "Åsa", rp = 90, hi = 3, lv = 12 }), told));

        var own = DeskAccount.Current!.id + "2";
        Assert.True(Report(own));
        // With another secret the same report is refused, and the ranking still holds one row for
        // this hero.
        DeskAccount.Current.secret = new string('0', AccountId.SecretDigits);
        Assert.False(Report(own));
        var row = Assert.Single(Ask<ResultRequestRank>(told => client.GetRanking(0, 10, 0, told))!.data.users, row => row.UserId == own);
        Assert.Equal((own, "Åsa", 90, 3, 12), (row.UserId, row.Name, row.Point, row.HeroId, row.Level));
    }

    [Fact]
    public void Without_a_server_there_is_no_answer_and_no_failure()
    {
        // No server is started here. A missing time comes back as an empty string, but a missing
        // version as null.
        Config.Instance.PvpHost = Config.Instance.RankingHost = "http://127.0.0.1:9";
        Assert.Equal("", Ask<string>(client.GetTime!));
        Assert.Null(Ask<VersionRequiredData>(client.SendGetVersion));
        Assert.True(client.IsSilent);
    }

    [Fact]
    public void A_second_client_makes_way_and_the_first_outlives_its_scene()
    {
        // The first client needs a step to take its place before the second is added. It must also
        // still be the instance once its scene has been replaced.
        world.Step();
        var second = new ServerManager();
        world.Scene.Add("another").Add(second);
        Assert.False(second.Alive());
        world.ChangeScene(() => new SceneObject("next"));
        world.Step();
        Assert.Same(client, ServerManager.Instance);
    }
}
