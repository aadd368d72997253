/*
 * Plays the ladder through its window: entering, choosing an opponent, fighting, buying turns and
 * coming back. The steps Enter, Fight and Restart are inherited, and a restart in the middle of a
 * test shows what was saved or what the server knows. Changed, Status and Spoilt alter or count
 * the server's replies within their using scope. Since a stored group serves for ten minutes, the
 * time that passes before an entry decides whether the server is asked.
 */
using Tavro.Developer;

namespace Tavro.Tests;

public sealed class LadderGroupTests : OnLadder
{
    static IEnumerable<LadderInfoRow> Rows => Ladder.groupInfo.Object.GetAll<LadderInfoRow>();

    /// <summary>
    /// Searches by the index in the group and not by the place in the scene. Single throws unless
    /// exactly one row shows that member.
    /// </summary>
    static LadderInfoRow Row(int index) => Rows.Single(row => row.dataIndex == index);

    void Click(LadderInfoRow row)
    {
        // The script finds its target by name, so the row gets one of its own for the click and a
        // common one afterwards, or the next click could hit this row again.
        row.Object.Name = "chosen";
        game.Play("click chosen/nameUser");
        row.Object.Name = "member";
    }

    /// <summary>
    /// Closes the choice of duels as well, so the way in is walked from the start. The steps in
    /// meanwhile run with both windows shut; "run 0" lets no time pass.
    /// </summary>
    void EnterAgain(string meanwhile = "run 0")
    {
        game.Play($"click Ladder/close; click ArenaMode/close; {meanwhile}");
        Enter();
    }

    [Fact]
    public void The_ladder_opens_at_its_own_level_long_before_the_arena()
    {
        // UpdateLevelPlayer counts from 0, so 13 is level 14, one short of the 15 in the notice,
        // and 14 is enough.
        GameManager.Instance.UpdateLevelPlayer(13, 0);
        Ladder.Calculator();
        Assert.Contains("level 15 ", Notice);
        game.Play("press Escape; run .5");
        GameManager.Instance.UpdateLevelPlayer(14, 0);
        Enter();
        Assert.Equal(TypeWindowInMainMenu.Ladder, Window);
    }

    [Fact]
    public void A_player_alone_finds_fifty_of_their_own_strength_who_stay_for_the_season()
    {
        Enter();
        var own = GameManager.Instance.GetDataPlayerInGamePlay();
        Assert.Equal(50, Group.ldtu.DistinctBy(static member => member.dt.n).Count());
        Assert.Equal([0, 1, 2, 3], Group.ldtu.Select(static member => member.dt.h).Distinct().Order());
        Assert.All(Group.ldtu, bot =>
        {
            Assert.InRange(bot.dt.l, own.l * .7f, own.l * 1.3f);
            Assert.InRange(bot.dt.po, GameManager.Instance.GetBattlePoint() / 2, GameManager.Instance.GetBattlePoint() * 3 / 2);
            Assert.InRange(bot.dtl.rk, 0, 2);
            Assert.Equal((bot.dtl.id, GameManager.GetBattlePoint(bot.dt)), (bot.dt.id, bot.dt.po));
        });

        var before = Fighters();
        // Bots drawn for the doubled level would begin at 2 * .7 = 1.4 times the old one, above
        // the 1.3 allowed before. Equal fighters therefore prove that the first ones were kept.
        GameManager.Instance.UpdateLevelPlayer(2 * own.l, 0);
        Restart(TimeSpan.FromHours(1));
        // A full day's worth is 80 free turns here, so 79 in the other tests means that one was
        // spent.
        Assert.Equal(80, Hero.numTurnBattleLadder);
        Enter();
        Assert.Equal(before, Fighters());

        // Written as JSON so that contents are compared, as the restart builds other objects.
        static string Fighters() => Json.Write(Group.ldtu.ConvertAll(static rival => rival.dt));
    }

    [Fact]
    public void A_win_takes_a_turn_and_puts_the_member_pale_at_the_end()
    {
        Enter();
        var member = Group.ldtu[3].dt;
        Click(Row(3));
        Assert.Equal((3, member.n), (Rows.Single(static row => row.selectedObj.Active).dataIndex, Ladder.nameOther.Text));
        Fight(true);
        var mode = (ManagerLadderMode)ManagerModeBase.Instance;
        // The stored level counts from 0 and the fight's from 1.
        Assert.Equal((member.id, member.l + 1), (mode.dataEnemy.id, mode.levelEnemy));
        game.Play("expect valueLadderPoint \"+5\"; click buttonNext; wait Ladder/frame; expect turnLeft \"79\"; expect myWinBattle \"1\"; owns LadderPoint 5");
        Assert.Equal((1, 1),
            (GameCounter.Instance.allTimeCounterData.WinPVPBattleCount, GameManager.Instance.dataAccount.dataEventLadder.CurrentWinLadderWeek));

        // The beaten member has moved from index 3 to 49, the last of fifty, and has to be
        // scrolled to before its row can be clicked.
        Ladder.groupInfo.GetInChildren<ScrollView>()!.Shift(new Vector2(0, 44 * 56));
        game.Play("run 1");
        Click(Row(49));
        // A beaten member can still be looked at but not fought.
        Assert.Equal((member.n, false, .45f, false),
            (Ladder.nameOther.Text, Ladder.fightButton.Usable, Row(49).nameUser.Alpha, Row(49).iconDefeat.Object.Active));
    }

    [Fact]
    public void Free_turns_go_first_then_bought_ones_and_without_any_the_fight_button_sells_them()
    {
        Enter();
        Hero.numTurnBattleLadder = 0;
        game.Play("click fightButton; click \"Buy\"; owns Soul 900; expect turnLeft \"1\"");
        // A free turn now lies beside the bought one; the fight must use the free one and leave
        // the other.
        Hero.numTurnBattleLadder = 1;
        Fight(false);
        Assert.Equal((0, 1), (Hero.numTurnBattleLadder, Hero.numTurnBattleLadderBuyOnSeason));
        var opponent = DataSceneManager.Instance.dataEnemy!.id;

        // One turn is left, so the second call must neither start another fight nor take a turn
        // below zero.
        ControlUIWinLoseLadder.Retry();
        ControlUIWinLoseLadder.Retry();
        game.Play("gone valueLadderPoint");
        Fight(false, "0 0");
        // No turn is left, so the result stays on the screen with the same opponent. The 4 points
        // are those of the two lost fights.
        ControlUIWinLoseLadder.Retry();
        game.Play("run 1; wait valueLadderPoint; owns LadderPoint 4");
        Assert.Equal((0, opponent), (Hero.NumberTurnLadderAvailable, DataSceneManager.Instance.dataEnemy!.id));
    }

    [Fact]
    public void Whoever_lacks_soul_for_a_turn_fetches_it_from_the_deeds_and_is_back_on_the_ladder()
    {
        Enter();
        Visit.SetCurrency(TypeResourcesValue.Soul, 0);
        game.Play("click buyTurn; click \"Buy\"; run .5; click wayToSoul; run .5");
        // The offer to buy must be closed too, or it would lie over the deeds.
        Assert.Equal((TypeWindowInMainMenu.DailyQuestAchievement, true), (Window, PopupManager.Instance.IsAllPopupClose));
        game.Play("press Escape; run .5");
        Assert.Equal((TypeWindowInMainMenu.Ladder, true), (Window, Ladder.IsOpened));
    }

    [Fact]
    public void A_loss_counts_as_a_fight_here_and_on_the_server_and_a_bought_turn_is_saved_with_its_price()
    {
        Enter();
        Fight(false);
        game.Play("click buttonBack; wait Ladder/frame; click buyTurn; click \"Buy\"");
        // An hour outlasts the stored group, so the mark of the loss comes from the server, while
        // the turn and its price must both have been saved on the device.
        Restart(TimeSpan.FromHours(1));
        Enter();
        game.Play("expect myLosed \"X\"; owns Soul 900");
        Assert.Equal((79, 1, 1),
            (Hero.numTurnBattleLadder, Hero.numTurnBattleLadderBuyOnSeason, GameCounter.Instance.allTimeCounterData.PassPVPBattleCount));
    }

    [Fact]
    public void The_mark_of_a_loss_goes_with_the_next_win()
    {
        Enter();
        Fight(false);
        game.Play("click buttonBack; wait Ladder/frame; expect myLosed \"X\"");
        Fight(true);
        game.Play("click buttonNext; wait Ladder/frame; expect myLosed \"\"");
    }

    [Fact]
    public void After_a_loss_the_large_button_leads_to_what_helps_and_then_back_to_the_ladder()
    {
        // Emptied before the fight, as the advice after a loss depends on what the player owns.
        ResourcesUtil.Instance.GetResourceAccessory().Clear();
        Enter();
        Fight(false);
        game.Play("""
            expect lbAdvice "Raise gear"; expect buttonRetry "AGAIN(79)"; click buttonGrow; wait mainMenu
            wait Update/close; run 1; gone Ladder/frame; press Escape; wait Ladder/frame
            """);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Only_testers_win_by_a_click_or_take_over_a_members_save(bool isTest)
    {
        // Installed in both rows, so that isTest alone makes the difference.
        DeveloperBuild.Install();
        GameManager.Instance.isTest = isTest;
        Enter();
        // The last click goes to a fixed point, since other players have no control there that
        // could be named; for them it must bring no notice.
        game.Play($"click {(isTest ? "winAtOnce" : "iconDefeat")}; run 1; click 432 188");
        Assert.Equal(isTest ? (1, $"{Group.ldtu[0].dt.n}: bot-0") : (0, ""), (ServerModuleLadder.StoredGroup()!.pdt.wi, Notice));
    }

    [Fact]
    public void A_fight_that_the_game_has_not_ended_is_lost_with_its_turn()
    {
        Enter();
        game.Play("click fightButton; wait gameplayPVPMode; run 1");
        // Eleven minutes are past the ten of the stored group, so the server's count is shown. The
        // turn was spent when the fight began, and a fight broken off earns no points.
        Restart(TimeSpan.FromMinutes(11));
        Enter();
        game.Play("expect turnLeft \"79\"; expect myLosed \"X\"; owns LadderPoint 0");
    }

    /// <param name="seconds">How long the game goes on after the decision; the result comes after four and a half.</param>
    [Theory, InlineData(6), InlineData(.5)]
    public void A_win_with_the_server_off_counts_once_it_is_back(double seconds)
    {
        Enter();
        game.Play("click fightButton; wait gameplayPVPMode; run 1; server off");
        // The win is decided while the server cannot hear of it. With .5 seconds the game stops
        // before the result is shown, so the win must be kept from the moment of the decision and
        // reported after the restart, once and not twice.
        ManagerModeBase.Instance.GameOver(true);
        game.Play($"run {seconds}");
        Restart(TimeSpan.FromMinutes(11));
        Enter();
        game.Play($"expect turnLeft \"79\"; expect myWinBattle \"1\"; expect myLosed \"\"; owns LadderPoint 5");
        Assert.Equal(1, GameManager.Instance.dataAccount.dataEventLadder.CurrentWinLadderWeek);
        Assert.Equal(1, GameCounter.Instance.allTimeCounterData.JoinedBattesArena);
    }

    [Fact]
    public void A_double_click_takes_one_turn()
    {
        Enter();
        // Called directly with no frame between, which a script of clicks could not do. The
        // restart at once shows that the turn was saved before the fight had begun.
        Ladder.FightClick();
        Ladder.FightClick();
        Restart();
        Assert.Equal((79, true), (Hero.NumberTurnLadderAvailable, Hero.isPlayedPVP));
    }

    /// <summary>
    /// Fifty wins fill the bar: 9 / 50 = .18 and 39 / 50 = .78, while 60 stays at 1. The colour
    /// changes at 10 and at 40 wins.
    /// </summary>
    [Theory]
    [InlineData(9, .18f, "#e0465a"), InlineData(10, .2f, "#f2b94b"), InlineData(39, .78f, "#f2b94b"), InlineData(40, .8f, "#79c267")]
    [InlineData(60, 1, "#79c267")]
    public void The_bar_tells_where_the_wins_lead(int wins, float length, string colour)
    {
        using (Changed(group => group.pdt.wi = wins)) Enter();
        Assert.Equal((length, Colour.Parse(colour)), (Ladder.progressRankup.Object.LocalScale.X, Ladder.progressRankup.Colour));
    }

    [Theory]
    [InlineData(0, 0), InlineData(2, 4)]
    public void A_small_group_has_vacant_rows_and_an_empty_one_nobody_to_fight(int members, int vacant)
    {
        // The ids are cut before the game makes its bots from them, so two ids give two members.
        using (Changed(group => group.lbid = group.lbid[..members])) Enter();
        Assert.Equal((vacant, members > 0, members > 0),
            (Rows.Count(static row => row.nameUser.Text == "..."), Ladder.opponent.Active, Ladder.fightButton.Usable));
        if (vacant == 0) return;
        // A click on a vacant row leaves the first member chosen.
        Click(Rows.First(static row => row.dataIndex < 0));
        Assert.Equal(Group.ldtu[0].dt, Ladder.dataCurrent);
    }

    [Fact]
    public void The_stored_group_serves_for_ten_minutes_and_during_repairs_but_not_when_it_is_damaged()
    {
        Enter();
        // Hands the reply on unchanged and counts how often it is asked for.
        using (var asked = new Spoilt(Config.RouterGetGroupLadder, static text => text))
        {
            EnterAgain("later 590 seconds");
            Assert.Equal(0, asked.Times);
            // 590 and 10 seconds make the full ten minutes, at which the stored group no longer
            // serves.
            EnterAgain("later 10 seconds");
            Assert.Equal(1, asked.Times);
            // The 0 in the keys is the hero's place in the account. Both texts are unreadable, so
            // the group is asked for and its bots are drawn again.
            Preferences.SetString("KeyGroupLadder0", "no group");
            Preferences.SetString("KeySaveBotDataLadder0", "no bots");
            EnterAgain();
            Assert.Equal((2, 50), (asked.Times, Group.ldtu.Count));
            // As if it had come from a friend's server, where this hero has played until now.
            Preferences.SetString("ServerOfLadder0", "http://10.0.0.5:9001");
            var before = Group.ldtu.ConvertAll(static member => member.dt.n);
            EnterAgain();
            // A group kept from another server is dropped although it is fresh and readable, so
            // the names differ.
            Assert.Equal((3, 50, false), (asked.Times, Group.ldtu.Count, before.SequenceEqual(Group.ldtu.ConvertAll(static member => member.dt.n))));
        }
        // An hour makes the group too old, but with 401 in place of a new one it is still shown.
        using (Status(Config.RouterGetGroupLadder, 401)) EnterAgain("later 1 hours");
        Assert.Equal((true, 50), (Ladder.IsOpened, Group.ldtu.Count));
    }

    [Fact]
    public void A_late_group_belongs_to_the_hero_who_has_asked()
    {
        Enter();
        var (manager, first) = (GameManager.Instance, Hero);
        // An hour later the stored group is too old, so the call below has to wait for the server,
        // and the hero can be changed meanwhile.
        game.Play("click Ladder/close; later 1 hours");
        (first.numTurnBattleLadder, var heard) = (3, false);
        Module.GetGroupData(DataPlayer.GetPVPId(), Season, (_, _) => heard = true);
        manager.CreateHero(1, "Second");
        manager.SelectPlayerStartGame(1);
        // A number that the reply would overwrite if it went to the hero now playing. The first
        // hero's 3 must become 80 instead, and no group may be stored under the second one's key.
        Hero.numTurnBattleLadder = 7;
        game.World.Until(() => heard);
        Assert.Equal((80, 7, false), (first.numTurnBattleLadder, Hero.numTurnBattleLadder, Preferences.HasKey("KeyGroupLadder1")));
    }

    [Fact]
    public void Back_also_leaves_a_window_that_was_opened_without_asking_for_its_group()
    {
        // Opens the window by its name and not through Enter, so no group has been asked for when
        // Escape is pressed.
        game.Play("open Ladder; run .2; press Escape; run .2");
        Assert.Equal(TypeWindowInMainMenu.None, Window);
    }

    [Fact]
    public void Back_leads_from_every_view_to_the_group_and_a_window_in_its_place_gives_it_back()
    {
        Enter();
        game.Play("click leaderBoard; press Escape; wait fightButton; click shopLadder; press Escape; wait fightButton; click prizeLadder; gone fightButton");
        // Takes the place of the ladder while the prizes are shown. Closing it must bring back
        // that view and not the group, so two more steps back are needed to leave.
        UI.controllerPanel.OpenPopupAndCloseParent(TypeWindowInMainMenu.PersonalRecord);
        game.Play("gone Ladder/frame; click PersonalRecord/close; wait prizeRank; press Escape; wait fightButton; press Escape; gone Ladder/frame");
        Assert.Equal(TypeWindowInMainMenu.ArenaMode, Window);
    }
}
