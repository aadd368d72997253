/*
 * Runs the client's arena calls and the upload of the fighter against the server, and checks how
 * foreign fighters are read. Most tests put a Spoilt on one route, which can change, cut, delay or
 * refuse the replies and counts the requests. Nothing happens until the world is run, so each test
 * makes its call, lets time pass and then looks at callbacks, counts and notices. The last tests
 * feed made-up or matched fighters to PeerRecord.Read.
 */
namespace Tavro.Tests;

/// <summary>The arena's routes and the upload of the fighter, against the real server.</summary>
public sealed class ArenaLineTests : IDisposable
{
    readonly SampleGame game = new();

    public ArenaLineTests() => game.World.Run(1);

    static ServerManager Client => ServerManager.Instance!;

    static GameManager Manager => GameManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_board_is_kept_for_half_a_minute_for_the_hero_who_asked_and_only_when_whole()
    {
        var (told, hasGap) = (0, true);
        // The lambda reads hasGap at each reply, so setting it to false later mends the line.
        using var line = new Spoilt(Config.RouterLeaderboard, text => hasGap ? text.Replace("\"t1\"", "\"t9\"") : text);
        void Ask(string id, double wait)
        {
            Client.GetLeaderBoard(id, (_, _) => told++);
            game.World.Run(wait);
        }

        Ask("one", 1);
        // The board with a missing entry is neither handed on nor kept: there is a notice, and the
        // next call asks the server again.
        Assert.Equal((0, UtilityGame.DisconnectServer), (told, Desk.Notice));
        hasGap = false;
        Ask("one", 29);
        Ask("one", 2);
        // The second call comes 29 seconds after the first good board and is answered from what
        // was kept. The third comes after 31 and asks again.
        Assert.Equal((2, 2), (told, line.Times));
        Ask("one", 1);
        Ask("another", 1);
        // Another hero asks within the half minute and still causes a request, the fourth.
        Assert.Equal((4, 4), (told, line.Times));
    }

    [Fact]
    public void The_weeks_end_draws_near_while_the_game_is_paused_or_the_machine_sleeps()
    {
        // Before any reply the time left is -1, which tells "not known" from the 0 of a week that
        // is over.
        Assert.Equal(-1, ServerManager.cooldownTime);
        Client.GetTimeArena();
        game.World.Step(2);
        Assert.Equal(new ServerTime("20261214000000", "20261221000000"), Client.serverTime);
        // The sample game starts on a Tuesday at noon and the week ends on Monday at midnight:
        // five and a half days, or 132 hours.
        const int fromTuesdayNoon = 132 * 3600;
        UtilityGame.PauseGame();
        game.World.Run(10);
        Assert.InRange(ServerManager.cooldownTime, fromTuesdayNoon - 12, fromTuesdayNoon - 10);
        game.Calendar.Advance(TimeSpan.FromDays(6));
        // Six days are more than was left, and the count stops at 0.
        Assert.Equal(0, ServerManager.cooldownTime);
    }

    /// <summary>
    /// A cut reply is told in one of two ways: with isNoti by a notice and no callback, without it
    /// by the callback with 999 and no notice.
    /// </summary>
    [Theory]
    [InlineData(BadReply.None, true, "399", false), InlineData(BadReply.Cut, true, "", true), InlineData(BadReply.Cut, false, "999", false)]
    [InlineData(BadReply.Late, true, "200", false), InlineData(BadReply.Refused, false, "504", false)]
    public void A_result_tells_what_became_of_it(BadReply how, bool isNoti, string status, bool isNoticed)
    {
        Manager.currentDataPlayer.namePVP = "Marlow";
        using var line = new Spoilt(Config.RouterPvp, how);
        // The codes are strung together, so a callback that came twice would show.
        var told = "";
        Client.SendEndBattle(Manager.GetEndBattleData(), (er, _) => told += er, isNoti);
        game.World.Run(Spoilt.Patience);
        Assert.Equal((status, isNoticed), (told, Desk.Notice != ""));
    }

    [Fact]
    public void The_fighter_is_uploaded_when_it_has_changed_and_again_after_a_failure_or_a_change_on_the_way()
    {
        var (hero, reply) = (Manager.currentDataPlayer, """{"er":504}""");
        using var line = new Spoilt(Config.RouterUpdatePlayerData, text => reply == "" ? text : reply, 10);
        // Gives the number of uploads since the start and not that of the last stretch.
        int After(double seconds)
        {
            game.World.Run(seconds);
            return line.Times;
        }

        SceneManager.Instance.CurrentScene = NameScene.mainMenu;
        Assert.Equal(0, After(30));
        hero.namePVP = "Marlow";
        // While the server answers 504 the upload is tried again every half minute, which makes
        // two in sixty seconds.
        Assert.Equal(2, After(60));
        reply = "";
        Assert.Equal(3, After(30));
        hero.activeSkinId = 0;
        Assert.Equal(4, After(30));
        // Nothing has changed since the fourth upload, so another minute adds none.
        Assert.Equal(4, After(60));
        // The saves now belong to another account, and even a changed weapon is not sent.
        Preferences.SetString(UtilityGame.KeyIdUser, "another");
        hero.itemWeapon.level++;
        Assert.Equal(4, After(30));
    }

    [Fact]
    public void A_change_that_leaves_the_battle_point_alone_is_a_change_too()
    {
        Manager.currentDataPlayer.namePVP = "Marlow";
        // This upload leaves the record under KeyChangeDataUser0 with which the changed copies
        // below are made.
        Manager.controlUpdatePlayerData.CheckAndUpdatePlayerData();
        game.World.Run(1);
        Action<DataChange>[] changes =
            [static _ => { }, static old => old.namePVP = "Other", static old => old.lastSkills[1]++, static old => old.lastAccessories.Add(4)];
        Assert.Equal([false, true, true, true], changes.Select(static change =>
        {
            // Read anew for every change, so that no change is carried into the next case. The
            // first case changes nothing and has to give false.
            var old = Json.Read<DataChange>(Preferences.GetString("KeyChangeDataUser0"))!;
            change(old);
            return ControlUpdatePlayerData.IsChange(old);
        }));
    }

    [Theory, InlineData(14, NameScene.mainMenu, 0), InlineData(15, NameScene.mainMenu, 1), InlineData(15, NameScene.SelectCharacter, 0)]
    public void The_upload_waits_for_the_ladders_level_and_a_chosen_hero(int level, NameScene scene, int uploads)
    {
        using var line = new Spoilt(Config.RouterUpdatePlayerData, static text => text);
        // The method counts levels from 0, hence the minus one.
        Manager.UpdateLevelPlayer(level - 1, 0);
        (Manager.currentDataPlayer.namePVP, SceneManager.Instance.CurrentScene) = ("Marlow", scene);
        game.World.Run(30);
        Assert.Equal(uploads, line.Times);
    }

    [Fact]
    public void An_upload_is_booked_to_the_hero_who_sent_it()
    {
        using var line = new Spoilt(Config.RouterUpdatePlayerData, static text => text, 2);
        Manager.currentDataPlayer.namePVP = "Marlow";
        Manager.controlUpdatePlayerData.CheckAndUpdatePlayerData();
        Manager.CreateHero(0, "Second");
        // The reply takes two seconds, and by then another hero is chosen. The record still has to
        // go to hero 0, or hero 1 would seem to be uploaded already.
        Manager.SelectPlayerStartGame(1);
        game.World.Run(3);
        Assert.Equal((true, ""), (Preferences.GetString("KeyChangeDataUser0").Contains("Marlow"), Preferences.GetString("KeyChangeDataUser1")));
    }

    [Fact]
    public void A_hero_on_trial_reports_nothing()
    {
        using var line = new Spoilt(Config.RouterPvp, static text => text);
        // Taken before the trial begins, so that it is the sending itself which has to hold the
        // result back.
        var result = Manager.GetEndBattleData();
        Manager.isTryingHero = true;
        Client.SendEndBattle(result, null, true);
        game.World.Step(2);
        Assert.Equal(0, line.Times);
    }

    [Fact]
    public void The_weeks_route_tells_of_maintenance_without_a_notice()
    {
        using var line = new Spoilt(Config.RouterGetTimeArena, static _ => """{"er":401}""");
        Client.GetTimeArena();
        game.World.Step(2);
        // Code 401 sets the maintenance flag and leaves the time unknown, at -1.
        Assert.Equal((true, -1, ""), (ServerManager.isMaintain, ServerManager.cooldownTime, Desk.Notice));
    }

    /// <summary>Only the date below a prize goes by the start, so a server may leave it out.</summary>
    [Theory, InlineData("20240102000000", 86400), InlineData("20240101000000", 0), InlineData("20231231235950", -10)]
    public void The_weeks_end_is_reckoned_from_the_time_that_came_with_it(string end, int seconds)
    {
        // These dates lie years before the game's calendar, so the 86400 can only be "te" minus
        // "ti". An end ten seconds before "ti" gives -10.
        using var line = new Spoilt(Config.RouterGetTimeArena, _ => $$"""{"er":200,"te":"{{end}}","ti":"20240101000000"}""");
        Client.GetTimeArena();
        game.World.Step(2);
        Assert.Equal((seconds, ""), (ServerManager.cooldownTime, Desk.Notice));
    }

    [Fact]
    public void A_foreign_fighter_keeps_only_what_a_hero_can_have()
    {
        var read = PeerRecord.Read(new DataPlayerInGamePlay
        {
            h = -1, l = 700, sn = 77, e = 1e30f, sl = [0, 3, 50, 4, 9900, 1, -100, 1, 100, 50, 200], al = [4, 99, 4, 1, 5, 1],
        }.Pack())!;
        // Numbers out of range are cut back or reset: level 700 becomes 499, skin 77 becomes -1.
        // Skills come in pairs of index and level: 50, 9900 and -100 are dropped, level 50 becomes
        // 10 and the lone 200 at the end goes. Of the accessories the first stays with level 10
        // and the other place is empty, -1 -1.
        Assert.Equal((0, 499, -1, 0f, "0 3 100 10", "4 10 -1 -1"), (read.h, read.l, read.sn, read.e, string.Join(' ', read.sl), string.Join(' ', read.al)));
        Assert.Null(PeerRecord.Read("AAAAAQ=="));
    }

    [Fact]
    public void A_foreign_fighters_skills_are_such_as_his_level_can_have_learnt()
    {
        var read = PeerRecord.Read(new DataPlayerInGamePlay { h = 3, l = 17, sl = [0, 9, 100, 9, 200, 1, 1900, 3] }.Pack())!;
        // At level 17 the first skill may have level 1 and the second level 2, so both nines are
        // cut. Skill 1900 is dropped.
        Assert.Equal("0 1 100 2 200 1", string.Join(' ', read.sl));
    }

    [Theory, InlineData(30), InlineData(60), InlineData(150), InlineData(220), InlineData(300), InlineData(480)]
    public void The_servers_regulars_are_heroes_that_the_game_knows_and_as_strong_as_they_claim(int level)
    {
        Manager.currentDataPlayer.namePVP = "Marlow";
        Manager.UpdateLevelPlayer(level, 0);
        Client.SendEndBattle(Manager.GetEndBattleData(), null, true);
        List<DataPlayerInGamePlay> met = [];
        for (var search = 0; search < 12; search++) Client.FindMatching(DataPlayer.GetPVPId(), (_, found) => met.Add(DataPlayerInGamePlay.Unpack(found!.dt)!));
        game.World.Step(2);
        // Reading cuts whatever a hero cannot have. If the record comes out unchanged, there was
        // nothing to cut.
        Assert.All(met, static regular => Assert.Equal(Json.Write(regular), Json.Write(PeerRecord.Read(regular.Pack())!)));
        // The average strength that the regulars claim may differ by a fifth from what the game
        // reckons for them.
        Assert.InRange(met.Average(static regular => regular.po), .8 * met.Average(GameManager.GetBattlePoint), 1.2 * met.Average(GameManager.GetBattlePoint));
    }
}
