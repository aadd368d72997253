/*
 * Presses the buttons of the server console and checks what the server, the player and the log
 * make of it. Click leads to the page of a subject and presses its buttons in turn, and
 * KnockAtArena then tries to enter the arena as the player would and brings back the notice. Other
 * tests skip the buttons and send requests through Line, collecting the answers in callbacks.
 * Answers arrive only while the world runs, so a short run stands between a request and its check.
 */
using Tavro.Developer;

namespace Tavro.Tests;

/// <summary>The server's console through its buttons, with the game's own server behind it.</summary>
public sealed class ServerConsoleTests : IDisposable
{
    readonly SampleGame game = SampleGame.OfDeveloper();
    readonly List<string> logged = [];

    public ServerConsoleTests()
    {
        // Gathers the text of each journal line, which later tests search for replies and for the
        // secret.
        Journal.Written += line => logged.Add(line.Text);
        game.World.Run(.5);
        JoinCheck.TakeName("Marlow");
    }

    static ServerManager Line => ServerManager.Instance!;

    static string SettingsFile => Path.Combine(DataFolder.Path!, ServerSettings.FileName);

    TestServer Console => game.World.Scene.GetInChildren<TestServer>()!;

    public void Dispose() => game.Dispose();

    void Click(string subject, string buttons)
    {
        // An open popup is closed first, so that a test may call this from wherever the last step
        // has led.
        Visit.UI.controllerPanel.CloseToNonePopup();
        game.Play("run .5; click developer; click tabs/server; run .1");
        // The secret is made only while the page says that there is none, so later calls keep the
        // first one.
        if (Console.noSecret.Active) game.Play("click makeSecret");
        game.Play($"click subjects/{subject}");
        // The buttons are parted by spaces. "turnWeek No" presses weekPage/turnWeek and then
        // answers the question with "No"; answers are found by their text and get a longer run.
        foreach (var button in buttons.Split(' '))
            game.Play(button is "Yes" or "No" ? $"click \"{button}\"; run .5" : $"click {subject}Page/{button}; run .2");
    }

    /// <returns>The notice that the player gets.</returns>
    string? KnockAtArena()
    {
        Visit.UI.controllerPanel.CloseToNonePopup();
        game.Play("run .5; open ArenaMode; click arenaMode; click arenaPage/play; run 2");
        var notice = Visit.Notice;
        // Closes the notice, so that it does not stand in the way of the next click.
        if (notice is not null) game.Play("press Escape; run .5");
        return notice;
    }

    [Theory]
    [InlineData("players", "ban", "unban", "This account may not enter the arena.")]
    [InlineData("upkeep", "lock", "unlock", "The server is being repaired.")]
    public void A_ban_or_the_lock_turns_the_player_away_until_it_is_lifted(string subject, string shut, string open, string notice)
    {
        Click(subject, shut);
        Assert.StartsWith(notice, KnockAtArena());
        // The player is still at the choice of the mode and has not come into the arena.
        Assert.Equal(TypeWindowInMainMenu.ArenaMode, Visit.Window);
        Click(subject, open);
        Assert.Null(KnockAtArena());
        Assert.True(ArenaVisit.Arena.IsOpened);
    }

    [Fact]
    public void Turning_the_week_pays_its_prize_once()
    {
        KnockAtArena();
        // Hands each reply on unchanged and serves only to count the requests to the leaderboard.
        using var boards = new Spoilt(Config.RouterLeaderboard, static text => text);
        (ArenaVisit.Saved.battleWin, ArenaVisit.Saved.EloWeek) = (200, 5000);
        Line.SendEndBattle(GameManager.Instance.GetEndBattleData(), null, false, Ticket.Make());
        // The battle reported above is the ground for first place, so the prize of rank 1 is
        // expected.
        var prize = ObjectDataManager.Instance.managerPvpData.listPrizeRankWeekData.Single(static row => row.minRank == 1).listPrizeResources;
        var soul = prize.Single(static item => item is { type: TypeResources.Resources, id: (int)TypeResourcesValue.Soul }).value;
        // Starting from nothing, the balance afterwards is exactly the prize.
        Visit.SetCurrency(TypeResourcesValue.Soul, 0);

        // The refused turn must not count: the session is 2 afterwards, not 3.
        Click("week", "turnWeek No turnWeek Yes");
        KnockAtArena();
        Assert.Equal((TypeWindowInMainMenu.RewardPVP, 2, 0), (Visit.Window, ServerManager.session, ArenaVisit.Saved.BattleCount));
        Assert.Equal(1, boards.Times);
        game.Play($"owns Soul {soul}");
        // A second visit and a turn without battles bring no further prize; the last check finds
        // the same soul as before.
        KnockAtArena();
        Click("week", "turnWeek Yes");
        KnockAtArena();
        Assert.Equal(3, ServerManager.session);
        // The reset does not set the session back, so the next turn leads from 3 to 4.
        Click("upkeep", "reset Yes");
        Click("week", "turnWeek Yes");
        KnockAtArena();
        Assert.Equal(4, ServerManager.session);
        game.Play($"owns Soul {soul}");
    }

    [Fact]
    public void The_reset_asks_first()
    {
        Click("upkeep", "reset No");
        Assert.DoesNotContain("SendResetDB: True", logged);
        game.Play("click reset; click \"Yes\"; run .5");
        Assert.Contains("SendResetDB: True", logged);
    }

    [Fact]
    public void A_version_that_shuts_the_console_out_asks_first()
    {
        Click("versions", "desktop");
        (Console.currentVersion, Console.forceVersion) = ("99.2.3", "98.0.1");
        // The new version is above the console's own, so the request waits for a "Yes" and nothing
        // is logged yet.
        game.Play("click setVersions; run .2");
        Assert.DoesNotContain("SendUpdateVersion: True", logged);
        game.Play("click \"Yes\"; run .5");
        VersionRequiredData? told = null;
        Line.SendGetVersion(reply => told = reply);
        game.World.Run(.2);
        // The three parts are packed with two digits for each of the last two: 99 * 10000 + 2 *
        // 100 + 3 = 990203.
        Assert.Equal((990203, 980001), (told!.cv, told.fv));
    }

    [Fact]
    public void The_time_loop_asks_from_its_second_step_on_and_numbers_the_replies()
    {
        Click("week", "getTime");
        using var loop = Console.RequestTime();
        // Steps the loop by hand, without waiting. The first step sends nothing, so four steps
        // make three requests.
        for (var step = 0; step < 4; step++) loop.MoveNext();
        game.World.Run(.2);
        Assert.Equal(3, Console.countTime);
        Assert.Matches(@"3-\d{14}", Console.replies.Text);
    }

    [Fact]
    public void Every_button_gets_a_good_reply_and_the_secret_is_nowhere_to_be_read()
    {
        // The file starts with this one setting, which must still be there after all the buttons
        // have been pressed.
        File.WriteAllText(SettingsFile, """{ "LogHost": "" }""");
        Click("players", "sendResult banTester unbanTester unlockCodes");
        Click("week", "getTime getTimeLadder getTimeEnd setTimes setRewarded");
        Click("versions", "setVersions publishIos");
        // Only the last character of the version is replaced, so 1.2.3 would become 1.2.7; the
        // list of expected lines builds the same text.
        game.Play("click ios; click androidVersionBox; press Backspace; type 7; click publishAndroid; click getVersion; run .2");
        Assert.Equal(2, Console.platform);
        Click("upkeep", "lockOffers getOfferLock reload writeLog");
        GameManager.Instance.controlUpdatePlayerData.CheckAndUpdatePlayerData();
        Click("boards", "refreshRanking sendRanking getRanking getGroup sendFight getBoards");

        Assert.DoesNotContain("[FF8A7A]", Console.replies.Text);
        Assert.Contains("UpdateWinLose: 200", Console.replies.Text);
        // The expected lines must all be among the logged ones; further lines are allowed.
        Assert.Superset(new HashSet<string>
        {
            "BanUser: True", "UnbanUser: True", "UnlockGiftCode: 200", "SetTimeArena: True", "UpdateRewarded: True", "SendUpdateVersion: True",
            $"Version: {UtilityGame.GetVersion()[..^1]}7", "SetLockIos: 200", "GetLockIos: 1", "UpdateConfig: True", "WriteLog: True",
            "SendForceUpdateRanking: True",
        }, logged.ToHashSet());
        var secret = new AdminSecret(DataFolder.Path!).Text!;
        // Searches the log and the replies for the real secret, read back from the data folder.
        Assert.DoesNotContain(secret, string.Concat(logged) + Console.replies.Text);
        Assert.Contains("LogHost", File.ReadAllText(SettingsFile));
    }

    /// <summary>
    /// The same reply means different things to the hosts: the arena's callbacks take 200 for
    /// success, those of the rankings 500. A null means that the callback is not called at all.
    /// </summary>
    [Theory]
    [InlineData("""{"er":200}""", "True", "False", "200")]
    [InlineData("""{"er":500}""", "False", "True", "500")]
    [InlineData("""{"er":401}""", "False", "False", "401")]
    [InlineData("<html>", "False", null, "504")]
    [InlineData("", null, null, null)]
    public void A_callback_is_true_only_for_its_hosts_status_of_success(string reply, string? ofArena, string? ofRankings, string? status)
    {
        // The game gets five seconds of honest replies before each reply is replaced.
        game.World.Run(5);
        Web.Mischief = (_, _) => (reply, 0);
        Expect(ofArena, told => Line.SendUpdateSession("", 1, told), told => Line.SendUpdateRewarded("", told), told => Line.SendSetTimeArena("", "", told),
            told => Line.SendBanUser("", told), told => Line.SendUpdateConfigFromDB(told), told => Line.SendResetDB(told),
            told => Line.SendSetLock(true, told), told => Line.SendWriteLog(told));
        Expect(ofRankings, told => Line.ForceUpdateRanking(told), told => Line.SendSetVersion(0, 1, 1, told));
        Expect<int>(status, told => Line.UnlockGiftCode("", told), told => Line.SetLockIos(true, told));
        // Lifting a ban follows the arena's answer but stays silent when the rankings give none,
        // as with "<html>".
        Expect(ofRankings is null ? null : ofArena, told => Line.SendUnbanUser("", told));
        Assert.Equal(ofRankings is null ? UtilityGame.DisconnectServer : null, Visit.Notice);
    }

    void Expect(string? answer, params Action<Action<bool>>[] requests) => Expect<bool>(answer, requests);

    void Expect<T>(string? answer, params Action<Action<T>>[] requests) => Assert.All(requests, request =>
    {
        string? told = null;
        // Adds each answer to the text, so a callback that is called twice gives "TrueTrue" and
        // fails.
        request(value => told += value);
        game.World.Run(.2);
        Assert.Equal(answer, told);
    });

    [Fact]
    public void The_crowds_get_into_arena_and_ladder_and_leave_the_heros_name_alone()
    {
        Click("crowds", "fillArena Yes fillLadder Yes");
        game.World.Run(22);
        Assert.Equal((1200, 0), (Console.success, Console.failed));
        Assert.False(ArenaVisit.Saved.isRequireChangeName);

        List<int> statuses = [];
        Line.CheckName("Test_Name_New99", statuses.Add);
        // Both names have 15 characters: the number takes the place of the last letters, so 100
        // leaves one letter less than 99. The status 406 is expected because the crowd already
        // bears them.
        Line.CheckName("Test_Name_Ne100", statuses.Add);
        string[] best = [];
        Line.GetLeaderBoard("", (_, board) => best = [board.l7.l0.id, board.l7.l6.id]);
        game.World.Run(.2);
        Assert.Equal([406, 406], statuses);
        Assert.Equal(2, best.Count(static id => id.StartsWith("Tavro0")));

        game.Play("click subjects/crowds; click tabs/testMode; click tabs/server");
        var stopped = Console.progress.Text;
        // Leaving the tab has to stop the filling, so the progress must not move in this half
        // second.
        game.World.Run(.5);
        Assert.Equal(stopped, Console.progress.Text);
    }

    [Fact]
    public void A_made_up_player_keeps_to_its_ranges()
    {
        int[] gear = [3, 5];
        var kind = new DataBot([1000, 1100], [500, 510], gear, gear, gear, gear, [30, 31], [10, 11], [40, 60]);
        // If the twenty values checked below are equally likely, 400 players miss one of them
        // about once in 40 million runs.
        var made = Enumerable.Range(0, 400).Select(_ => TestServer.MakeUp(kind, "", "Anna")).ToList();
        // The values run from 1000 to 1095 in steps of five, so the upper end of [1000, 1100] is
        // left out.
        Assert.Equal(Enumerable.Range(200, 20).Select(static step => 5 * step), made.Select(static one => one.lel).Distinct().Order());
        // Of 10, the range of 40 to 60 in a hundred gives 4 or 5; 6 would need the upper end,
        // which is left out here too.
        Assert.Equal([4, 5], made.Select(static one => one.bw).Distinct().Order());
        Assert.All(made, static one => Assert.True(one is { wel: 500 or 505, lv: 30 } && one.bw + one.bs < 10));
        // Range takes a start and a count, so the eight values are -1 to 6.
        Assert.Equal(Enumerable.Range(-1, 8), made.Select(static one => DataPlayerInGamePlay.Unpack(one.dt)!.sn).Distinct().Order());
    }
}
