/*
 * Drives the game's server client against a scripted loopback server and checks what comes of it:
 * the request sent, the callbacks, the notice shown and the values stored. Creating the server
 * points the game's configuration at its address, so that comes before any question. Ask turns a
 * route name into one client call and gathers its callbacks, and the desk's world must then move
 * on before the answers are read. Other tests skip the route table and call the client's status,
 * session or log handling directly.
 */
namespace Tavro.Tests;

/// <summary>What the game makes of whatever a server says.</summary>
public sealed class ServerClientTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of this class for every case, so no two cases share a desk.
    /// </summary>
    readonly Desk desk = new();

    static ServerManager Client => ServerManager.Instance!;

    static bool IsWaiting => PopupManager.Instance.panelWaiting!.Active;

    public void Dispose() => desk.Dispose();

    /// <summary>
    /// The list is handed back while callbacks can still add to it, so read it only after the world
    /// has moved on. Each callback adds one entry, which makes a missing or repeated one visible.
    /// </summary>
    static List<string> Ask(string route)
    {
        List<string> told = [];
        switch (route)
        {
            // The quotes tell a callback with an empty text, '', from no callback at all.
            case "time": Client.GetTime(time => told.Add($"'{time}'")); break;
            case "session": Client.GetSession((status, week) => told.Add($"{status} {week}")); break;
            case "version": Client.GetVersion((status, version) => told.Add($"{status} '{version}'")); break;
            case "rewarded": Client.GetRewarded((status, setting) => told.Add($"{status} {setting}")); break;
            case "lock": Client.GetLockIos(flag => told.Add($"{flag}")); break;
            case "code": Client.CheckGiftCode("a&b", status => told.Add($"{status}")); break;
            case "result": Client.UpdateRanking("{}", isTaken => told.Add($"{isTaken}")); break;
            case "board": Client.GetRanking(2, 10, 31, board => told.Add($"{board.er} {board.data.minPoint}")); break;
            // Any name not listed above lands here, a misspelt one too.
            default: Client.SendGetExchangeRate("VN", rate => told.Add($"{rate}")); break;
        }
        return told;
    }

    /// <summary>
    /// Rows hold the route, the request line with its body, the reply, the callbacks' text and the
    /// key of the notice. GET rows end in a space because their body is empty. A board with a null
    /// user, and a rate with another country or a status of 404, give neither callback nor notice.
    /// </summary>
    [Theory]
    [InlineData("time", "GET /pvp/time ", """{"er":200,"ti":"20261215120000"}""", "'20261215120000'", "")]
    [InlineData("session", "GET /pvp/get_session ", """{"er":401,"ss":4}""", "401 4", "server_maintain")]
    [InlineData("version", "GET /pvp/get_version ", """{"er":200,"ve":"1.2.3","new":1}""", "200 '1.2.3'", "")]
    [InlineData("rewarded", "GET /pvp/get_rewarded ", """{"er":123,"rw":"x"}""", "123 x", "not_found")]
    [InlineData("lock", "GET /pvp/get_lock_ios ", """{"er":500,"lo":true}""", "1", "")]
    [InlineData("code", "POST /pvp/check_giftcode id=a%26b", """{"er":502}""", "502", "")]
    [InlineData("code", "POST /pvp/check_giftcode id=a%26b", """{"er":401}""", "401", "server_maintain")]
    [InlineData("result", "POST /ranking/updateRanking data=%7B%7D&pa=sesame", """{"er":200}""", "True", "")]
    [InlineData("board", "POST /ranking/getRanking tr=2&sl=10&mp=31", """{"er":504,"data":"{\"minPoint\":7}"}""", "504 7", "")]
    [InlineData("board", "POST /ranking/getRanking tr=2&sl=10&mp=31", """{"er":200,"data":"{\"users\":[null]}"}""", "", "")]
    [InlineData("rate", "POST /ranking/get_exchange_rate cd=VN", """{"er":200,"cd":"VN","ex":2.5}""", "2.5", "")]
    [InlineData("rate", "POST /ranking/get_exchange_rate cd=VN", """{"er":200,"cd":"US","ex":1}""", "", "")]
    [InlineData("rate", "POST /ranking/get_exchange_rate cd=VN", """{"er":404,"cd":"VN","ex":1}""", "", "")]
    public void A_route_sends_its_form_and_hands_on_its_reply(string route, string sent, string reply, string told, string notice)
    {
        using var server = new ScriptedServer(reply);
        var answers = Ask(route);
        desk.World.Step(3);
        var asked = Assert.Single(server.Asked);
        // A second callback would show up as "x|x" and fail the comparison.
        Assert.Equal((sent, told, Desk.Text(notice)), ($"{asked.Line} {asked.Body}", string.Join('|', answers), Desk.Notice));
        // Of these routes only the ranking update may carry the account's secret.
        Assert.Equal(route == "result", asked.Headers[AccountId.SecretHeader] is not null);
    }

    /// <summary>
    /// Bad replies end in one of three ways: a fallback value without a notice, as -2 for the lock;
    /// a notice with or without a callback; or, for the board, neither.
    /// </summary>
    [Theory]
    [InlineData("time", "''", false), InlineData("lock", "-2", false), InlineData("result", "False", false), InlineData("rate", "", false)]
    [InlineData("session", "", true), InlineData("rewarded", "", true), InlineData("version", "999 ''", true), InlineData("code", "999", true)]
    [InlineData("board", "", false)]
    public void No_bad_reply_gets_past_the_client(string route, string told, bool isNoticed)
    {
        using var server = new ScriptedServer("");
        // Nothing, a JSON null, a text cut short, an array instead of an object, a page of HTML,
        // and a status too large for an integer.
        foreach (var reply in new[] { "", "null", """{"er":200,"ti":"20""", "[200]", "<html>Bad Gateway</html>", """{"er":1e99}""" })
        {
            server.Reply = reply;
            // Opened anew in each round, since the round before may have closed it.
            PopupManager.Instance.OpenWaiting("");
            var answers = Ask(route);
            desk.World.Run(1.2);
            Assert.Equal((told, isNoticed ? UtilityGame.DisconnectServer : ""), (string.Join('|', answers), Desk.Notice));
            // The panel closes along with a notice, and the board closes it without one; the other
            // quiet routes leave it open.
            Assert.Equal(!isNoticed && route != "board", IsWaiting);
            // Otherwise the next round could read this round's notice.
            PopupManager.Instance.CloseNotificationPopUp(true);
        }
    }

    [Fact]
    public void A_silent_server_ends_after_twenty_seconds_with_one_callback_also_while_the_game_stands_still()
    {
        Web.Line = WebLine.Silent;
        // The time limit has to run out even though the game is paused.
        UtilityGame.PauseGame();
        PopupManager.Instance.OpenWaiting("");
        var answers = Ask("code");
        desk.World.Run(19.9);
        Assert.Equal((0, true), (answers.Count, IsWaiting));
        desk.World.Run(.2);
        Assert.Equal((false, UtilityGame.DisconnectServer), (IsWaiting, Desk.Notice));
        // The limit passed at 20.1 seconds; another minute would bring out a late second callback.
        desk.World.Run(60);
        Assert.Equal(["999"], answers);
    }

    [Fact]
    public void The_servers_rate_holds_over_the_tables()
    {
        using var server = new ScriptedServer("""{"er":200,"cd":"PL","ex":5}""");
        // Nothing has been fetched yet, so this price comes from the tables. With the server's
        // rate, 9.99 × 5 = 49.95 is shown as 50.
        Assert.Equal("40 PLN", ObjectDataHelper.GetLocalPrice(9.99f, "PL"));
        Client.RefreshExchangeRate("PL");
        desk.World.Step(3);
        Assert.Equal("50 PLN", ObjectDataHelper.GetLocalPrice(9.99f, "PL"));
    }

    [Fact]
    public void A_status_means_the_same_on_every_route()
    {
        PopupManager.Instance.OpenWaiting("");
        desk.World.Run(1.2);
        Client.GetErrorCode(402);
        Assert.Equal((true, ""), (IsWaiting, Desk.Notice));
        Client.GetErrorCode(401);
        Assert.Equal((false, true), (IsWaiting, ServerManager.isMaintain));
        // An unrelated failure must not end the maintenance state; the 200 below does.
        Client.GetErrorCode(999);
        Assert.True(ServerManager.isMaintain);
        // The function returns the text unchanged, so this only counts requests: two 200s in a row
        // ask for the arena time once.
        using (var week = new Spoilt(Config.RouterGetTimeArena, static text => text))
        {
            for (var reply = 0; reply < 2; reply++) Client.GetErrorCode(200);
            desk.World.Step(3);
            Assert.Equal((false, 1), (ServerManager.isMaintain, week.Times));
        }

        PopupManager.Instance.CloseNotificationPopUp(true);
        Client.GetErrorCode(406);
        Client.GetErrorCode(406);
        Assert.Equal("Your name get some words valid.\nChange another name, please!!!", Desk.Notice);
        // Read back from the store, which shows that both 406 replies were counted and saved.
        var saved = RecordStore.LoadDataPlayer(0)!;
        Assert.Equal((true, 2), (saved.isRequireChangeName, saved.numberRequireChangeName));
    }

    /// <summary>
    /// SESSION counts when SESSION0 is 0, as in the row 0, 12. A higher week calls for the reward
    /// with the new number and leaves SESSION0 alone, so 12 stays 12 when 13 arrives. An equal or
    /// lower week, or a first one, is simply stored. Week 0 or status 401 runs neither callback and
    /// shows a notice.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 200, 12, "finished", 12), InlineData(12, 0, 200, 12, "finished", 12), InlineData(12, 0, 200, 11, "finished", 11)]
    [InlineData(12, 0, 200, 13, "reward 13, finished", 12), InlineData(0, 12, 200, 13, "reward 13, finished", 0)]
    [InlineData(12, 0, 200, 0, "", 12), InlineData(12, 0, 401, 13, "", 12)]
    public void A_new_week_is_left_to_whoever_pays_the_last(int stored, int ofAccount, int status, int week, string done, int storedAfter)
    {
        using var server = new ScriptedServer($$"""{"er":{{status}},"ss":{{week}}}""");
        Preferences.SetInt("SESSION0", stored);
        Preferences.SetInt("SESSION", ofAccount);
        List<string> steps = [];
        Client.GetSessionInPVP(() => steps.Add("finished"), number => steps.Add($"reward {number}"));
        desk.World.Step(3);
        Assert.Equal((done, storedAfter, done == ""), (string.Join(", ", steps), Preferences.GetInt("SESSION0"), Desk.Notice != ""));
    }

    [Fact]
    public void Failures_are_reported_at_most_every_three_seconds()
    {
        using var server = new ScriptedServer("{}");
        // The messages fall at 0, 1 and 4 seconds: the second comes 1 second after a report and is
        // dropped, the third comes 4 seconds after it and is sent.
        foreach (var (message, seconds) in new[] { ("first", 1), ("too soon", 3), ("third", 1) })
        {
            // Plain errors are not reported, so none of these may appear among the requests.
            Log.Error("Only an error.");
            Journal.Write(new InvalidOperationException(message));
            desk.World.Run(seconds);
        }
        // Only 1 second after the third message, yet force gets it through. Force does not help
        // the warning below, which is no exception.
        Client.ModuleLog.OnLogExeption("forced", "here", JournalLevel.Exception, force: true);
        Client.ModuleLog.OnLogExeption("a warning", "here", JournalLevel.Warning, force: true);

        // The body is the message, then the place on a new line. An exception that was never
        // thrown has no stack trace, so nothing follows there.
        Assert.Equal(["first \n ", "third \n ", "forced \n here"], server.Asked.Select(static asked => asked.Body));
        var (line, _, headers) = server.Asked.First();
        Assert.Equal(("POST /log/exception", "Exception", "1", UtilityGame.GetVersion()),
            (line, headers["type"], headers["auth_provider"], headers["game_version"]));
        Assert.Equal(DeskAccount.Current!.secret, headers[AccountId.SecretHeader]);
        // A message that was sent is remembered as old, a dropped one is not.
        Assert.Equal((true, false), (Client.ModuleLog.isOldError("first \n "), Client.ModuleLog.isOldError("too soon \n ")));
    }

    /// <summary>
    /// The test never asks by itself; the game repeats the question. After the 200 with 2 it stops,
    /// so the later 3 is not stored.
    /// </summary>
    [Fact]
    public void The_versions_are_asked_for_until_a_good_reply_has_come()
    {
        using var server = new ScriptedServer("");
        foreach (var (status, forced, stored) in new[] { (401, 1, 0), (200, 2, 2), (200, 3, 2) })
        {
            // The second version is ten times the first, so swapped keys would be noticed.
            server.Versions = $$"""{"er":{{status}},"fv":{{forced}},"cv":{{forced * 10}}}""";
            desk.World.Run(5);
            Assert.Equal((stored, stored * 10), (Preferences.GetInt("Key_Force_Update_Ver"), Preferences.GetInt("Key_Should_Update_Ver")));
        }
    }
}
