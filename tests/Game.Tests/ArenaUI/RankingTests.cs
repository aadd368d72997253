/*
 * Checks the ranking boards outside the ladder and the hero's book of records. Board makes the
 * server answer with chosen points, Begin starts a mode, and SurvivalAt sets the time played and
 * returns the visible rows as one line of text. The boards share their routes but not their order:
 * in survival and the Trick Door more points are better, for a stage fewer seconds are. A tie
 * never beats the place already held, which several tests check on both sides of the border.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>The boards of the Trick Door, of survival and of a stage, and the book of records.</summary>
public sealed class RankingTests : OnLadder
{
    /// <summary>Until it is disposed, every board has these points, from the first place down.</summary>
    static Spoilt Board(int minPoint, params int[] points) => new(Config.RouterGetRankingData, _ => Json.Write(new ResultRequestData
    {
        er = 200,
        data = Json.Write(new RankResultData
        {
            minPoint = minPoint,
            users = [.. points.Select(static (point, place) => new RankMapData { UserId = $"other{place}", Name = $"[{place}]", Rank = place, Point = point })
                .Reverse()],
        }),
    }));

    /// <summary>
    /// Only valid while a survival run is on; in another mode the cast fails.
    /// </summary>
    static RankingSurvivalIn Survival => ((ControlUISurvival)ManagerModeBase.Instance.controlUI).rankingSurvival;

    /// <summary>
    /// Leaves out hidden rows, so a missing place shows as a shorter text. Rows without a second
    /// value are trimmed to name and first value.
    /// </summary>
    static string Shown(IEnumerable<TopRankView> rows) => string.Join(", ", rows.Where(static row => row.Object.ActiveInTree)
        .Select(static row => $"{row.nameUser.Text} {row.point1.Text} {row.point2?.Text}".Trim()));

    void Begin(RankType board)
    {
        if (board == RankType.Survival) MapLevelManager.Instance.StartSurvival([]);
        else MapLevelManager.Instance.StartTrickMode([]);
        game.Play("wait lockMoveTouch; run 2");
    }

    string SurvivalAt(int seconds)
    {
        // Pending calls of the mode are cancelled before the time is set, so that the rows belong
        // to exactly these seconds.
        ManagerModeBase.Instance.CancelCalls();
        ManagerModeBase.Instance.TotalTimePlay = seconds;
        game.World.Step(4);
        return Shown(Survival.viewTopSurvival);
    }

    [Fact]
    public void The_Trick_Door_shows_rounds_and_times_and_says_when_the_server_is_away()
    {
        // Points are rounds times 1,000,000 plus 100,000 less the seconds: 12,099,660 is round 12,
        // and 100,000 - 99,660 = 340 seconds. A faster run thus ranks higher within the same
        // round.
        using (Board(0, 12_099_660, 3_100_000)) game.Play("open Mode; click trickMode; run 1");
        var rows = UI.controlPanelMode!.trickModeRank.Object.GetAll<TopRankView>();
        Assert.StartsWith("[0] 12 340s, [1] 3 0s, ..., ...", Shown(rows));
        // The id "other0" is kept without its last digit. The plain rank number is hidden for the
        // first three places and shown from there on, here for the tenth.
        Assert.Equal(("other", false, "10", true), (rows[0].idUser, rows[2].normalRankObj!.Active, rows[9].rank!.Text, rows[9].normalRankObj!.Active));
        // The server would now answer with an empty board, yet the first one must still be there.
        using (Board(0)) game.Play("press Escape; open Mode; run 1; expect gridParent/nameUser \"[0]\"");
        game.Play("press Escape; server off; open Mode; wait textStory; gone gridParent");
    }

    [Fact]
    public void A_survivor_climbs_past_each_place_as_its_time_goes_by()
    {
        using (Board(100, 300, 200, 100)) Begin(RankType.Survival);
        // 100 seconds only equal the last place, so the hero is not listed; at 101 he pushes [2]
        // off the board. At 200 he ties with [1] and stays below, and 301 puts him first.
        Assert.Equal("[0] 5m0s, [1] 3m20s, [2] 1m40s", SurvivalAt(100));
        Assert.Equal("[0] 5m0s, [1] 3m20s, Marlow 1m41s", SurvivalAt(101));
        Assert.Equal("[0] 5m0s, [1] 3m20s, Marlow 3m20s", SurvivalAt(200));
        Assert.Equal("Marlow 5m1s, [0] 5m0s, [1] 3m20s", SurvivalAt(301));
        Assert.Equal(("Lv.35", Survival.rowOfOwn), (Survival.viewTopSurvival[0].level!.Text, Survival.viewTopSurvival[0].Get<Sprite>()!.Image));

        // A soul may float behind the board, for a few seconds only.
        var board = Survival.panelRank.Get<Widget>()!;
        ManagerModeBase.Instance.DropSoul(Vector3.Zero);
        game.World.Step(2);
        // The board turns half transparent while the soul lies there, and is solid again as soon
        // as it has despawned.
        Assert.InRange(board.Alpha, .2f, .5f);
        game.World.Scene.GetInChildren<SoulInGame>()!.Despawn();
        game.World.Step(2);
        Assert.Equal(1, board.Alpha);
    }

    [Fact]
    public void What_event_coins_are_for_is_told_beside_the_board()
    {
        using (Board(100, 300, 200, 100)) Begin(RankType.Survival);
        ManagerModeBase.Instance.controlUI.SetEventCoin(1);
        game.Play("wait coinNews; run .5");
        Assert.False(BoxOf(game.World.Scene.FindActive("coinNews")!).Overlaps(BoxOf(Survival.panelRank)));

        // Both boxes go through the matrix of their own object first, as they can only be compared
        // in common coordinates.
        static Box BoxOf(SceneObject thing) => thing.Get<Widget>()!.Box.Through(thing.Matrix);
    }

    [Fact]
    public void A_survivor_begins_alone_on_an_empty_board_and_keeps_an_earlier_time_until_it_is_beaten()
    {
        using (Board(0)) Begin(RankType.Survival);
        Assert.Equal("Marlow 0m9s", SurvivalAt(9));
        // The hero's own entry from the server carries an old name and 60 seconds. It must be
        // merged with the running row, not listed beside it.
        Survival.FillTopUserData(new RankResultData
        {
            users = [new() { Name = "Ann", Point = 90 }, new() { UserId = DataPlayer.GetPVPId(), Name = "Old name", Rank = 1, Point = 60 }],
        });
        // At 59 seconds the earlier 60 still stands; at 61 the running time replaces it. The name
        // is the present one in both.
        Assert.Equal(("Ann 1m30s, Marlow 1m0s", "Ann 1m30s, Marlow 1m1s"), (SurvivalAt(59), SurvivalAt(61)));
    }

    /// <summary>
    /// The run always lasts 200 seconds. In the Trick Door one round in that time makes 1,000,000 +
    /// 100,000 - 200 = 1,099,800 points, so a last place with just as many is not beaten and one
    /// point less is.
    /// </summary>
    [Theory]
    [InlineData(RankType.Survival, 200, 0), InlineData(RankType.Survival, 199, 1)]
    [InlineData(RankType.TrickMode, 1_099_800, 0), InlineData(RankType.TrickMode, 1_099_799, 1)]
    public void Only_a_run_that_beats_the_last_place_is_sent(RankType board, int minPoint, int sent)
    {
        // Covers both the menu and the start of the mode, so whichever of them asks for the board
        // gets this last place.
        using (Board(minPoint, minPoint))
        {
            game.Play("open Mode; run 1");
            Begin(board);
        }
        // Passes the text through unchanged and serves only to count the requests.
        using var results = new Spoilt(Config.RouterUpdateRankingData, static text => text);
        var mode = ManagerModeBase.Instance;
        (mode.TotalTimePlay, mode.isFinishGame) = (200, true);
        mode.LoseGame();
        game.Play("run 1");
        Assert.Equal(sent, results.Times);
    }

    [Fact]
    public void A_late_board_stays_with_its_stage_and_only_the_owners_better_time_is_sent()
    {
        var request = SampleMenu.Window<ControlRequestMap>(TypeWindowInMainMenu.MapRequest);
        var asked = MapLevelManager.StageKey(TypeLevelMap.Normal, 0, 2);
        using (Board(60, 40, 50, 60))
        {
            // Stage 3 is asked for directly after stage 2, before any time has passed for a reply.
            // The board that arrives for stage 2 must still be kept under stage 2.
            request.RequestSelectMap(TypeLevelMap.Normal, 0, 2);
            request.GetInChildren<RankingPVEOut>()!.GetRankPVE(TypeLevelMap.Normal, 0, 3);
            game.Play("run 2");
        }
        var open = MapLevelManager.StageKey(TypeLevelMap.Normal, 0, 4);
        using (Board(0, 40))
        {
            request.GetInChildren<RankingPVEOut>()!.GetRankPVE(TypeLevelMap.Normal, 0, 4);
            game.Play("run 1");
        }
        using var results = new Spoilt(Config.RouterUpdateRankingData, static text => text);
        // The count runs on through the test. 60 seconds only equal the last of three places and
        // send nothing; 59 beat it and make it 1.
        Assert.Equal((0, 1), (SentAfter(asked, 60), SentAfter(asked, 59)));
        // Whoever is second of two belongs on a board of three.
        Assert.Equal(2, SentAfter(open, 300));
        Preferences.SetString(UtilityGame.KeyIdUser, "another");
        // 58 seconds would be good enough, but the stored board belongs to another user id now, so
        // the count stays at 2.
        Assert.Equal(2, SentAfter(asked, 58));

        int SentAfter(int stage, int seconds)
        {
            RankingPVEOut.SendClearTime(stage, seconds);
            game.Play("run 1");
            return results.Times;
        }
    }

    [Theory]
    [MemberData(nameof(LadderReplyTests.Ways), MemberType = typeof(LadderReplyTests))]
    public void No_board_minds_a_bad_reply(BadReply how)
    {
        // Sends a result for every kind of board while replies are still good. Only the campaign
        // needs a stage to go with it.
        foreach (var board in Enum.GetValues<RankType>())
            RankHelper.SentRankPointToServer(board, 61, board == RankType.Campaign ? MapLevelManager.StageKey(TypeLevelMap.Normal, 0, 2) : 0);
        game.Play("run .5");
        using (var spoilt = new Spoilt(Config.RouterGetRankingData, how))
        {
            game.Play($"open Mode; click trickMode; run {Spoilt.Patience}; press Escape");
            SampleMenu.Window<ControlRequestMap>(TypeWindowInMainMenu.MapRequest).RequestSelectMap(TypeLevelMap.Normal, 0, 2);
            game.Play($"run {Spoilt.Patience}");
            Begin(RankType.Survival);
            UtilityGame.PauseGame();
            game.Play($"run {Spoilt.Patience}");
            // One request each for the Trick Door, the stage and survival. Fewer would mean that a
            // board was never tried with the bad reply, more that a failure is asked again at
            // once.
            Assert.Equal(3, spoilt.Times);
        }
        Assert.Equal((false, ""), (IsWaiting, Notice));
        // Whatever the reply contained, no label may hold a minus sign or more than 24 characters.
        Assert.All(Survival.Object.GetAll<Label>(), static label => Assert.Matches("^[^-]{0,24}$", label.Text));
        ForgiveUnreadable();
    }

    [Fact]
    public void Names_and_numbers_of_others_are_cut_to_size()
    {
        var board = new RankResultData { minPoint = -4, users = [new() { Name = "two\nlines" + new string('W', 9000), Level = int.MaxValue, Point = -61 }] };
        using (new Spoilt(Config.RouterGetRankingData, _ => Json.Write(new ResultRequestData { er = 200, data = Json.Write(board) }))) Begin(RankType.Survival);
        SurvivalAt(5);
        // The hero's 5 seconds stand above the stranger, whose negative time counts as 0, so the
        // stranger is in the second row.
        var row = Survival.viewTopSurvival[1];
        // The line break becomes a space, and the name is cut to 24 characters: 9 for "two lines"
        // and 15 of the W.
        Assert.Equal(("two lines" + new string('W', 15), "Lv.500", "0m0s", false), (row.nameUser.Text, row.level!.Text, row.point1.Text, row.nameUser.Markup));
    }

    [Fact]
    public void The_book_opens_from_the_heros_card_and_tells_what_was_counted()
    {
        var counts = GameCounter.Instance.allTimeCounterData;
        (counts.TotalPlayedTimeMinutes, counts.PassPVEBattleCount, counts.HighestCombo, counts.HighestElo) = (1284, 212, 143, 1315);
        (counts.JoinedBattesArena, counts.WinPVPBattleCount, counts.WinPVPBattleInBetCount, counts.HighestWinstreak) = (96, 61, 0, 9);
        counts.AddKilledEnemy("1", 40);
        counts.AddKilledEnemy("2", 2);
        // The furthest map decides before the difficulty: the entry on the third map gives "Hard
        // 3.2", as maps and stages are stored from 0. Hell on the same map has a third argument of
        // 0 and does not count, and Hell on the first map lies too far back.
        Profile.listDataMap[2].UpdateDataState(TypeLevelMap.Hard, 1, 2, 70, 70, 0, 0);
        Profile.listDataMap[2].UpdateDataState(TypeLevelMap.Hell, 3, 0, 70, 70, 0, 0);
        Profile.listDataMap[0].UpdateDataState(TypeLevelMap.Hell, 9, 1, 70, 70, 0, 0);
        // The killed enemies are summed over their kinds, 40 + 2 = 42. The line for bets is
        // missing as long as bets are not enabled.
        game.Play("""
            click record; expect PersonalRecord/namePlayer "Marlow"; expect heroName "Rowan"; expect PersonalRecord/level "LV.35"
            expect timeCreate "15/12/2026"
            expect loginTime "1284 m"; expect highestMapLine/value "Hard 3.2"; expect stagePlayedLine/value "212"; expect starsGotLine/value "97"
            expect monsterKilledLine/value "42"; expect highestComboLine/value "143"; gone btnLeft; click btnRight; gone btnRight; gone highestMapLine
            expect highestEloLine/value "1315"; expect battleJoinedLine/value "96"; expect winBattlesLine/value "61"; gone winBetTimesLine
            expect highestWinstreakLine/value "9"; press Escape; run .5
            """);
        // Once enabled the line appears, and its count of 0 is shown as "-".
        Manager.dataAccount.betData.IsEnable = true;
        game.Play("click record; click btnRight; expect winBetTimesLine/value \"-\"; press Escape; run .5");
        // With no map data and an empty creation time the book must still open, falling back to
        // the first stage and a dash.
        Profile.listDataMap.Clear();
        counts.CreateTime = new TimeInGame();
        game.Play("click record; expect highestMapLine/value \"Normal 1.1\"; expect timeCreate \"-\"");
    }
}
