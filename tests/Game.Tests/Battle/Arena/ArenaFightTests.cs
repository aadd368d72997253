/*
 * Puts two heroes into the arena and checks the duel from the first seconds to the booked result.
 * ArenaFight builds the scene with the rival standing still, Begin waits until the player's hero
 * can be moved, Fell takes all of a fighter's health and Settle waits for the result to finish
 * counting. Changes to the records go through the before callback, since the fighters are made
 * from them. The clock matters throughout: every five seconds it takes a share of both sides'
 * health, and at 180 seconds it decides the fight.
 */
using Tavro.DevTools;
using static Tavro.Tests.ArenaFight;

namespace Tavro.Tests;

/// <summary>From the call to fight to the decision.</summary>
public sealed class ArenaFightTests
{
    /// <summary>
    /// The matrix gives 25 pairs, each of the five kinds against all five, its own included.
    /// </summary>
    public static MatrixTheoryData<int, int> Pairs => new([0, 1, 2, 3, 4], [0, 1, 2, 3, 4]);

    [Theory, MemberData(nameof(Pairs))]
    public void Every_pair_fights_to_a_settlement_and_both_land_their_hits(int kind, int rival)
    {
        using var fight = new ArenaFight(new SamplePlayer(kind, 60, rival % 2), rival, before: static record => record.al = [43, 2, 52, 1]);
        ArenaSamples.LetBothPlay();
        PlayerController[] both = [Own, Rival];
        float[] shares = [1, 1], lost = [0, 0];
        // Adds up each side's drops in health from step to step. A rise counts as zero, so healing
        // cannot hide a hit.
        fight.Game.World.Until(() =>
        {
            foreach (var (side, fighter) in both.Index())
                (lost[side], shares[side]) = (lost[side] + Math.Max(shares[side] - ShareOf(fighter), 0), ShareOf(fighter));
            return Mode.isGameFinished;
        }, 200);
        // The most that the clock alone can have taken, by the harshest rule. At 7% every 5 s, a
        // fight of 20 s gives .28, and each side must have lost more than .33.
        var hurried = ObjectDataManager.Instance.managerPvpData.listRulesPvpData
            .Max(rule => Mode.TotalTimePlay / rule.timeStepLostHp * rule.valueLostHpFirst);
        Assert.All(lost, share => Assert.True(share > hurried + .05f, $"{share} in {Mode.TotalTimePlay} s"));
        fight.Settle();
        Assert.Equal(1, Saved.BattleCount);
        // The result must leave no fighter in the list of enemies.
        Assert.Empty(Mode.listEnemies);
    }

    [Fact]
    public void Nobody_moves_before_the_call_and_the_HUD_tells_of_both_sides()
    {
        // Levels are stored from zero, so 40 in the record reads as 41 on the HUD.
        using var fight = new ArenaFight(rival: 2, before: static record => (record.l, record.al) = (40, [-1, -1, 16, 0]));
        var hud = Mode.controlUIPVP;
        // The key is held before the call, and neither the hero nor the clock may move.
        fight.Game.Play("hold D 1.8; expect time \"03:00\"; expect txtNameEnemy \"Colm Gale\"; expect txtLevelEnemy \"41\"; expect txtLevel \"35\"");
        Assert.Equal((-2.8f, 2.8f), (Own.positionX, Rival.positionX));
        fight.Begin();
        fight.Game.Play("hold A 3.1; expect time \"02:57\"");
        Assert.InRange(Own.positionX, -6, -5);
        // The ring under a fighter is found by its side, and must have followed the hero who
        // walked as well as the one who stood.
        float RingOf(bool isEnemy) => Mode.mapController.Object.GetAll<SideRing>().Single(ring => ring.isEnemy == isEnemy).Position.X;
        Assert.Equal(Own.positionX, RingOf(false), .3);
        Assert.Equal(Rival.positionX, RingOf(true), .3);
        Assert.True(Own.Position.Z < Rival.Position.Z);
        Assert.Equal((true, false), (Own.playerTag!.Active, Rival.playerTag!.Active));
        Own.ReduceHealth(50, false);
        Assert.True(Assert.Single(fight.Game.World.Scene.GetAll<TextHPLost>()).Position.Y > Own.playerTag.Position.Y + .2f);

        Rival.stat.health.SetPercent(.5f);
        Mode.OnOffBonusUI(TypeBonusInMap.Def, true, true);
        Assert.Equal((1, .5f), (hud.SliderHpPlayer.Value, hud.SliderHpEnemy.Value));
        Assert.Equal((false, true, 1), (hud.iconDef.Active, hud.iconDefEnemy.Active, hud.iconAccessoriesEnemy.Count(static chip => chip.Object.Active)));
        Assert.Equal(ObjectDataManager.Instance.GetIconPlayer(2), hud.avatarEnemy.Image);
    }

    /// <summary>In the middle both give way, at a gate whoever can.</summary>
    [Theory, InlineData(0), InlineData(6.5f)]
    public void Two_heroes_in_one_place_part_until_both_are_seen(float place)
    {
        using var fight = new ArenaFight(rival: 2);
        fight.Begin();
        // Both are put on the very same spot, so their positions give no hint which way to part.
        foreach (var hero in (PlayerController[])[Own, Rival]) hero.Position = hero.Position with { X = place };
        fight.Game.World.Run(1);
        Assert.InRange(Math.Abs(Own.positionX - Rival.positionX), 1, 1.3);
        // Zero means inside the gates: making room must not push anyone out.
        Assert.Equal((0, 0), (ManagerStateCamera.Instance.IsOutOfGate(Own.positionX), ManagerStateCamera.Instance.IsOutOfGate(Rival.positionX)));
    }

    [Theory]
    [InlineData("1280x720"), InlineData("1024x768"), InlineData("2560x1080")]
    public void A_hero_at_a_gate_is_in_sight_in_any_window(string size)
    {
        using var fight = new ArenaFight();
        fight.Game.Play($"size {size}; run 3; hold A 2; press L; run 1");
        var view = ManagerStateCamera.Instance.Get<Camera>()!.View;
        // The hero with .3 to spare and a point at 6, towards the other side, must both be in
        // view, so a narrow window cannot pass by showing the hero alone.
        Assert.True(view.Contains(new(Own.positionX - .3f, 0)) && view.Contains(new(6, 0)), $"{view}");
    }

    /// <summary>Every five seconds both lose 7 %, as they read.</summary>
    [Fact]
    public void Both_are_hurried_but_never_to_death()
    {
        using var fight = new ArenaFight(before: static record => record.l++);
        Mode.mapController.CancelCalls();
        fight.Begin();
        fight.Game.World.Run(10.5);
        // Two steps fall within 10.5 s, and each takes 7% of full health: 1 - .07 - .07 = .86.
        // Taken from what was left, it would be .865.
        Assert.Equal((.86, .86), (Math.Round(ShareOf(Own), 3), Math.Round(ShareOf(Rival), 3)));
        fight.Game.Play("expect txtClockRule \"Every 5 s both lose 7% of their health\"");
        Assert.Equal([":clock:-7%", ":clock:-7%"], fight.Game.World.Scene.GetAll<TextHPLost>().Select(static told => told.text.Text));
        // From .013 a further 7% would kill; the clock stops at .01 instead and stays there
        // through the next step.
        Own.stat.health.SetPercent(.013f);
        fight.Game.World.Run(10);
        Assert.Equal(.01, ShareOf(Own), 4);
    }

    [Fact]
    public void The_weaker_is_hurried_by_a_row_of_his_own()
    {
        using var fight = new ArenaFight(before: static record =>
        {
            // One level more makes the rival the stronger, so row 1 applies to the player's hero:
            // a fifth of the health at the first step, against 7% for the rival.
            record.l++;
            ObjectDataManager.Instance.managerPvpData.listRulesPvpData[1] = new RulesPVPData(.2f, 5, 0);
        });
        fight.Begin();
        fight.Game.World.Run(5.5);
        Assert.Equal((.8, .93), (Math.Round(ShareOf(Own), 3), Math.Round(ShareOf(Rival), 3)));
    }

    [Fact]
    public void The_rules_are_told_when_the_emblem_covers_them_no_more()
    {
        using var fight = new ArenaFight();
        // The short patience makes the rules' absence hold almost at once, while the word is still
        // there; they may not merely vanish in time.
        fight.Game.Play("wait word; patience .1; gone rules");
        fight.Begin();
        fight.Game.Play("run 1; wait rules");
    }

    [Fact]
    public void Looking_away_stops_no_duel()
    {
        using var fight = new ArenaFight();
        fight.Begin();
        Host.HasFocus = false;
        // One step has to run without focus, since a pause would come from there and show in the
        // clock's scale.
        fight.Game.World.Step();
        Host.HasFocus = true;
        Assert.Equal(1, fight.Game.World.Clock.Scale);
    }

    [Fact]
    public void A_hero_in_her_invincible_time_is_not_hurried()
    {
        using var fight = new ArenaFight(new SamplePlayer(1));
        fight.Begin();
        ((StatPlayerController)Own.stat).healthInvincialTime.Time = 8;
        // The hit would leave .05, but the hero is held at .1 and her invincible time of 8 s
        // begins. The clock's first step, at 5 s, falls within it.
        Own.stat.health.MinusPercent(.95f);
        fight.Game.World.Run(5.2);
        Assert.Equal(.1, ShareOf(Own), 3);
    }

    [Fact]
    public void A_tester_meets_an_opponent_who_stands_still_and_nobody_is_hurried()
    {
        // Built without ArenaFight, which holds the rival still by itself and would make this
        // check prove nothing.
        using var game = new SampleGame(scene: static () =>
        {
            GameManager.Instance.isTest = true;
            ArenaSamples.Fight(ArenaSamples.Rival(0));
        });
        game.World.Run(9);
        Assert.Equal((2.8f, 1f, 1f, true), (Rival.positionX, ShareOf(Own), ShareOf(Rival), Own.isControl));
    }

    /// <summary>In points the opponent has more each time.</summary>
    [Theory]
    [InlineData(.505f, .504f, true), InlineData(.5f, .5f, false), InlineData(.3f, .6f, false)]
    public void After_three_minutes_only_the_larger_share_of_health_wins(float own, float other, bool isWon)
    {
        // Ten more levels give the rival more points of health at an equal share, so a comparison
        // of points would fail the first row. Equal shares count as a loss.
        using var fight = new ArenaFight(before: static record => record.l += 10);
        fight.Begin();
        (Mode.TotalTimePlay, GameCounter.Instance.allTimeCounterData.WinBetTimes) = (178, 90);
        Own.stat.health.SetPercent(own);
        Rival.stat.health.SetPercent(other);
        fight.Game.World.Run(1.5);
        // At 179.5 s the fight must still be open.
        Assert.False(Mode.isGameFinished);
        fight.Game.Play("expect txtVerdict \"Time is up\"");
        fight.Game.World.Until(static () => IsCheering(Own) || IsCheering(Rival));
        Assert.Equal((isWon, !isWon), (IsCheering(Own), IsCheering(Rival)));
        fight.Settle();
        Assert.Equal((isWon ? 1 : 0, 1, 180), (Saved.battleWin, Saved.BattleCount, Mode.TotalTimePlay));
        // The 90 stays even in the row that wins, so a win at 180 s does not replace a shorter
        // one.
        Assert.Equal(90, GameCounter.Instance.allTimeCounterData.WinBetTimes);
    }

    [Fact]
    public void A_win_in_the_last_seconds_stays_a_win_even_if_the_hero_falls_too()
    {
        using var fight = new ArenaFight();
        fight.Begin();
        // The clock stands 4 s before time is up, and the result takes longer than that to settle;
        // the later end must not overrule the knock-out.
        Mode.TotalTimePlay = 176;
        ManagerSpawnEnemyBase.controls.SpawnPet(true);
        // The order matters: the first to fall decides, and the second fall comes before the game
        // has taken a step.
        Fell(Rival);
        Fell(Own);
        fight.Game.Play("expect txtVerdict \"Knock-out\"");
        fight.Settle();
        Assert.Equal((1, 1, 176), (Saved.battleWin, Saved.BattleCount, GameCounter.Instance.allTimeCounterData.WinBetTimes));
        Assert.Empty(Mode.listPets);
    }

    [Fact]
    public void Nobody_lies_about_behind_a_result_that_a_press_has_brought_sooner()
    {
        using var fight = new ArenaFight();
        fight.Begin();
        Fell(Rival);
        fight.Game.Play("run 1.8; press Enter; run 2.4");
        // The press brings the result forward, and the beaten rival must be gone by then, not left
        // lying in the scene.
        Assert.Equal((true, null), (Mode.canBackToMenu, Mode.eController));
    }

    [Theory]
    [InlineData("press Escape"), InlineData("run 3; click giveUp"), InlineData("run 3; click rest; click surrender")]
    public void Giving_up_is_a_loss_however_well_it_stands(string way)
    {
        using var fight = new ArenaFight(gold: 500);
        // With the rival at a tenth the player would win on shares, so only the surrender can make
        // this a loss.
        Rival.stat.health.SetPercent(.1f);
        fight.Game.Play($"{way}; click \"Cancel\"; run .5");
        Assert.False(Mode.isGameFinished);
        // Time would run out 3 s later, while the result settles, and must not turn the surrender
        // into a win.
        Mode.TotalTimePlay = 177;
        Mode.OnClickGetLost();
        fight.Game.Play("click \"OK\"; expect txtVerdict \"You gave up\"");
        fight.Settle();
        Assert.Equal((0, 1, 985, false), (Saved.battleWin, Saved.battleLose, Saved.EloWeek, Own.isControl));
        // The bet of 500 is lost as well: 250200 - 500.
        fight.Game.Play("owns Gold 249700");
    }

    [Theory]
    [InlineData(TypeMode.PVPMode, true), InlineData(TypeMode.TeamBattle, false)]
    public void Potions_come_only_in_the_arena_and_a_team_battle_is_only_watched(TypeMode mode, bool byHand)
    {
        // With automatic attack off, the hero in the arena waits for keys and stays at -2.8, while
        // in a team battle the hero moves all the same.
        using var fight = new ArenaFight(mode: mode, before: static _ => GameManager.Instance.isActivedAutoAttack = false);
        fight.Game.World.Run(1.9);
        Assert.Equal((-2.8f, 2.8f), (Own.positionX, Rival.positionX));
        fight.Game.World.Run(3.3);
        Assert.Equal((byHand, byHand), (PlayerAI.HasBonusItem, Own.positionX == -2.8f));
    }

    [Theory]
    [InlineData(0, 4), InlineData(2, 1), InlineData(3, 2), InlineData(4, 3)]
    public void A_duel_is_fought_with_what_was_loaded(int kind, int rival) => LoadingTests.NothingIsLoaded(new SamplePlayer(kind, 60), () =>
    {
        // The first callback only prepares the duel and loads its scene; the second plays it, and
        // nothing more may be loaded by then.
        var record = ArenaSamples.Rival(rival);
        (record.sn, record.al, ModeManager.Instance.CurrentModePlay) = (3, [16, 0, 37, 0], TypeMode.PVPMode);
        DataSceneManager.Instance.SaveDataPVP(0, record);
        SceneManager.Instance.LoadScence(NameScene.gameplayPVPMode, true);
    }, game =>
    {
        game.Play("fight 25");
        // The first row is won and the other three are lost, so the end of the duel is covered
        // both ways.
        Fell(kind < rival ? Rival : Own);
        game.Play("wait dialogWindow; run 2");
    });
}
