/*
 * Checks that a bad, late or missing server reply neither locks the ladder nor costs the player
 * points or turns. Each test spoils one route through a Spoilt, acts as the player would while it
 * lasts, and compares window, notice and counters with what that kind of reply allows. The visits
 * that must succeed come after the Spoilt is disposed, because they need true replies again; most
 * tests end with AssertNothingIsLocked for this. The server, clock and stored preferences are
 * shared within a test, so the order of visits and of time jumps matters.
 */
using static Tavro.Core.TypeWindowInMainMenu;

namespace Tavro.Tests;

/// <summary>Whatever the server answers, the player can go on, and has what was earned.</summary>
public sealed class LadderReplyTests : OnLadder
{
    /// <summary>
    /// Takes in each BadReply by itself, so a new value becomes a case of every theory that uses
    /// this, in the season and ranking tests too. Their expectations sort the values by name and
    /// must then be looked through.
    /// </summary>
    public static TheoryData<BadReply> Ways => [.. Enum.GetValues<BadReply>()];

    /// <summary>Escape alone leads back to the bare menu, and from there the ladder opens again.</summary>
    void AssertNothingIsLocked()
    {
        // The press count is bounded, so a window that Escape cannot close fails the next
        // assertion instead of looping for ever.
        Assert.False(IsWaiting);
        for (var press = 0; press < 5 && (Window != None || Notice != ""); press++) game.Play("press Escape; run .3");
        Assert.Equal(None, Window);
        // After eleven minutes the group is asked for again, so this visit needs a fresh reply and
        // cannot live on the stored one.
        game.Play("later 11 minutes");
        Enter();
        // All 80 turns and 0 points: the failure before must have cost nothing and paid nothing. A
        // test that has fought or bought something cannot end with this method.
        Assert.Equal((true, 50, 80, 0), (Ladder.IsOpened, Group.ldtu.Count, Hero.NumberTurnLadderAvailable, Points));
        ForgiveUnreadable();
    }

    [Theory, MemberData(nameof(Ways))]
    public void The_season(BadReply how)
    {
        using (new Spoilt(Config.RouterGetTimeLadder, how)) Enter();
        // Only a late season reply still opens the ladder. Even a readable one with impossible
        // values counts as a lost connection here, unlike in the tests of the group and the
        // boards.
        Assert.Equal(how == BadReply.Late ? (true, "") : (false, Text("disconnect_server")), (Ladder.IsOpened, Notice));
        AssertNothingIsLocked();
        Assert.Equal(Season, GameManager.Instance.dataAccount.dataEventLadder.currentLadderSeason);
    }

    [Theory, MemberData(nameof(Ways))]
    public void The_group(BadReply how)
    {
        Enter();
        // The first visit has stored a good group. Without the wait the second would not ask the
        // server, and the spoilt route would go unused.
        game.Play("click Ladder/close; click ArenaMode/close; later 11 minutes");
        using (new Spoilt(Config.RouterGetGroupLadder, how)) Enter();
        var opens = how is BadReply.Late or BadReply.Impossible;
        Assert.Equal((opens, opens), (Ladder.IsOpened, Notice == ""));
        // Impossible numbers open the ladder, so the turns taken from them must have been brought
        // into range.
        Assert.InRange(Hero.numTurnBattleLadder, 0, 9999);
        AssertNothingIsLocked();
    }

    [Theory, MemberData(nameof(Ways))]
    public void The_boards_are_asked_for_again_after_a_failure(BadReply how)
    {
        Enter();
        using (new Spoilt(Config.RouterGetLeaderBoardLadder, how)) game.Play($"click leaderBoard; run {Spoilt.Patience}");
        var shows = how is BadReply.Late or BadReply.Impossible;
        Assert.Equal((shows, shows), (Ladder.leaderBoard.isSelect, Notice == ""));
        // A board that is shown must also survive a change of tab. After a failure the second
        // click comes when the route is whole again, and the own name proves that a new reply was
        // fetched.
        if (shows) game.Play("click byWins; click byGrowth");
        else game.Play("press Escape; click leaderBoard; expect objectContent/myName \"Marlow\"");
        AssertNothingIsLocked();
    }

    [Theory, MemberData(nameof(Ways))]
    public void The_report_of_a_win(BadReply how)
    {
        Enter();
        using (new Spoilt(Config.RouterUpdateWinLose, how))
        {
            Fight(true);
            game.Play($"run {Spoilt.Patience}");
        }
        // In these cases the server's word on the win never arrives in usable form. A late or
        // impossible reply still counts as delivered.
        var isLost = how is BadReply.None or BadReply.Empty or BadReply.Cut or BadReply.OtherShape or BadReply.Refused;
        // The 5 points are paid whatever the server says; only the notice and the stored count of
        // wins depend on the reply.
        Assert.Equal((false, isLost ? Text("result_kept") : "", 5), (IsWaiting, Notice, Points));
        Assert.Equal(isLost ? 0 : 1, ServerModuleLadder.StoredGroup()!.pdt.wi);
        if (isLost) game.Play("press Escape");
        // Back on the ladder the kept win has been counted: 80 - 1 = 79 turns and one win, yet
        // still 5 points, so telling it again must not pay again.
        game.Play("click buttonNext; wait Ladder/frame; owns LadderPoint 5; expect turnLeft \"79\"; expect myWinBattle \"1\"");
        ForgiveUnreadable();
    }

    /// <summary>
    /// An empty route stands for no spoilt reply at all: the season then ends by the clock during
    /// the fight. The other cases answer with a bare status, for a win on the report and for a loss
    /// on the season request.
    /// </summary>
    [Theory]
    [InlineData(true, Config.RouterUpdateWinLose, 401, "season_has_ended"), InlineData(true, Config.RouterUpdateWinLose, 502, "disconnect_server")]
    [InlineData(false, Config.RouterGetTimeLadder, 504, "disconnect_server"), InlineData(false, "", 0, "season_has_ended")]
    public void A_fight_that_the_season_has_no_place_for_is_paid_and_leads_to_the_menu(bool wins, string route, int status, string notice)
    {
        Enter();
        // The season has twelve hours left, so one day passes its end. The fight button has been
        // used by then, which is why Fight gets "0 0" to click instead.
        if (route == "") game.Play("click fightButton; later 1 day");
        using (route == "" ? null : Status(route, status))
        {
            Fight(wins, route == "" ? "0 0" : "fightButton");
            game.Play("run 1");
        }
        Assert.Equal((Text(notice), wins ? 5 : 2), (Notice, Points));
        // Status 502 means that the server does not know the hero. Only then is the time of the
        // stored group dropped, so that the next visit asks for a new one.
        Assert.Equal(status != 502, Preferences.HasKey("TimesGetGroupLadder0"));
        game.Play("press Escape; wait mainMenu; run 1");
        Assert.Equal(None, Window);
    }

    [Fact]
    public void A_late_word_of_a_lost_fight_does_not_follow_the_player_into_the_next()
    {
        Enter();
        // Stays in force to the end of the test, so the request made after the loss runs out of
        // patience while the next fight is already on. Its failure must not raise a notice there.
        using var silence = new Spoilt(Config.RouterGetTimeLadder, BadReply.None);
        Fight(false);
        game.Play($"click buttonRetry; run {Spoilt.Patience}");
        Assert.Equal(("gameplayPVPMode", ""), (game.Scene, Notice));
    }

    [Fact]
    public void A_server_that_never_knows_the_hero_is_asked_twice()
    {
        using (var unknown = Status(Config.RouterGetGroupLadder, 502))
        {
            Enter();
            // The group is asked for once, and once more after the hero was told to the server. A
            // second 502 ends the attempt, or the two would go round for ever.
            Assert.Equal((2, None, Text("disconnect_server")), (unknown.Times, Window, Notice));
        }
        AssertNothingIsLocked();
    }

    [Fact]
    public void A_server_that_has_forgotten_the_hero_is_told_of_it_again()
    {
        Enter();
        game.Play("click Ladder/close; click ArenaMode/close; later 11 minutes");
        var uploads = 0;
        // Answers 502 for the group until the first upload passes through, as a server would that
        // learns the hero from it. One upload has to be enough to open the ladder.
        Web.Mischief = (address, text) =>
        {
            uploads += address.EndsWith(Config.RouterUpdatePlayerData) ? 1 : 0;
            return (uploads == 0 && address.EndsWith(Config.RouterGetGroupLadder) ? """{"er":502}""" : text, 0);
        };
        Enter();
        Assert.Equal((1, true), (uploads, Ladder.IsOpened));
    }

    [Fact]
    public void A_forgotten_hero_gets_a_new_group_whoever_is_played_when_the_server_says_so()
    {
        Enter();
        // Leaves a finished ladder fight untold, then changes to another hero before Tell sends
        // it.
        FightReports.EndOnLadder("");
        Manager.CreateHero(0, "Second");
        Manager.SelectPlayerStartGame(1);
        using var forgetful = Status(Config.RouterUpdateWinLose, 502);
        ServerManager.Instance!.Fights.Tell();
        game.World.Run(1);
        // The key ending in 0 must go although hero 1 is now selected: the reply concerns the hero
        // that fought.
        Assert.Equal((1, false), (forgetful.Times, Preferences.HasKey("TimesGetGroupLadder0")));
    }

    /// <summary>
    /// On these two routes 401 is told as maintenance while a season runs, whereas on the report of
    /// a fight it means that the season has ended.
    /// </summary>
    [Theory]
    [InlineData(Config.RouterGetTimeLadder), InlineData(Config.RouterGetGroupLadder)]
    public void Repairs_are_told_of(string route)
    {
        using (Status(route, 401)) Enter();
        Assert.Equal((None, Text("server_maintain")), (Window, Notice));
        AssertNothingIsLocked();
    }

    [Theory, MemberData(nameof(Ways))]
    public void The_upload_for_a_server_that_does_not_know_the_hero(BadReply how)
    {
        using (var upload = new Spoilt(Config.RouterUpdatePlayerData, how))
        {
            Enter();
            // Without this check the test would also pass if no upload were made and nothing had
            // been spoilt.
            Assert.NotEqual(0, upload.Times);
        }
        Assert.Equal((true, ""), (Ladder.IsOpened, Notice));
        AssertNothingIsLocked();
    }

    [Theory, MemberData(nameof(Ways))]
    public void What_nobody_waits_for_is_told_once_at_most(BadReply how)
    {
        // A refused reply can be read, so it is not in this list, but it still makes the score
        // count as not sent.
        var isRead = how is not (BadReply.None or BadReply.Empty or BadReply.Cut or BadReply.OtherShape);
        var (scores, checks, tables) = (new List<bool>(), 0, 0);
        var score = Json.Write(new UserRanking { id = DataPlayer.GetPVPId(), na = Hero.Name, rp = 61 });
        Ask(Config.RouterUpdateRankingData, () => ServerManager.Instance!.UpdateRanking(score, scores.Add));
        Ask(Config.RouterCheckOnLadderBefore, () => Module.CheckOnLadderBefore(DataPlayer.GetPVPId(), _ => checks++));
        // The score's callback comes exactly once, with false on failure; the check's callback
        // stays out when nothing could be read. Neither raises a notice.
        Assert.Equal((isRead && how != BadReply.Refused, isRead ? 1 : 0, ""), (Assert.Single(scores), checks, Notice));
        Ask(Config.RouterGetAllRewardLadder, () => Module.GetAllRewardedLadder((_, _) => tables++));
        // The reward table differs: an unreadable reply does raise a notice, while a refused one
        // gives neither table nor notice.
        Assert.Equal((scores[0] ? 1 : 0, isRead), (tables, Notice == ""));
        AssertNothingIsLocked();

        void Ask(string route, Action send)
        {
            using var spoilt = new Spoilt(route, how);
            send();
            game.World.Run(Spoilt.Patience);
        }
    }

    [Fact]
    public void The_routes_that_no_screen_asks_answer_and_a_clock_turned_back_serves_the_stored_boards()
    {
        Enter();
        List<string> told = [];
        Module.GetAllRewardedLadder((_, table) => told.Add($"{table.dt[6].lp}"));
        game.Play("run 1");
        Module.CheckOnLadderBefore("b" + DataPlayer.GetPVPId() + "b", status => told.Add($"{status}"));
        game.Play("run 1; click leaderBoard; run 1; server off");
        // A stored time one hour ahead looks as if the clock had been turned back. The boards must
        // then come from the store, as the server is off.
        Preferences.SetString("TimesGetLadderLeaderBoard", Json.Write(new TimeInGame(UtilityGame.TimeDeviceNow.AddHours(1))));
        Module.GetLeaderBoardLadder((status, _) => told.Add($"{status}"));
        // No frame runs after the last request, so the stored boards have to be delivered within
        // the call itself. The altered id is unknown to the server and gives 502.
        Assert.Equal([$"{ObjectDataManager.Instance.listRankLadder[6].rankReward}", "502", "200"], told);
    }

    [Fact]
    public void A_member_with_impossible_numbers_is_shown_within_the_rules_and_can_be_fought()
    {
        var cheat = new DataPlayerInGamePlay
        {
            id = "bot-0", n = "[FF0000]:gold: and much more", h = 99, l = int.MaxValue, w = -5, a = 1000, sn = 77, po = -1, e = float.NaN,
            sl = [999_900, 5, 0, int.MaxValue, 7], al = [123_456, 3, 12, 400, 5],
        };
        // The null member must be dropped without harm, leaving the cheat as the only opponent.
        using (Changed(group => group.ldtu = [new DataUser { dt = cheat, dtl = new() { id = "bot-0", rk = 1000, wi = -3, wa = 9 } }, null!])) Enter();
        // The name is cut to 15 characters and its brackets stay plain text; rank 1000 becomes the
        // highest rank, the level stops at 500 and -3 wins show as 0.
        game.Play("expect nameOther \"[FF0000]:gold: \"; expect opponent/rank \"Sun\"; expect member/level \"500\"; expect member/win \"0\"");
        game.Play("expect member/playOff \"XX\"; gone worn1; expect worn2/level \"Max\"");
        Assert.False(Ladder.nameOther.Markup);
        // Nobody decides this fight through GameOver. It is played out against the impossible
        // opponent, and 2 points show that it ended as a loss.
        game.Play("click fightButton; patience 200; wait valueLadderPoint; owns LadderPoint 2");
    }
}
