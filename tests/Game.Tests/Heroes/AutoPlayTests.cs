/*
 * Lets the computer steer heroes and their companions in a simulated game and checks what comes of
 * it. A test builds a whole game, a sparring ring or a yard with dummies, switches autoController
 * on, moves the clock by Run, Step or Until, and then reads hits, positions or the chosen target.
 * A few tests leave the clock alone and call the AI by hand, to judge a single decision. Whoever
 * is to act must be set up first: a rival needs isControl, and a companion must have finished its
 * entrance before it is moved.
 */
using Tavro.AI;
using Tavro.DevTools;

namespace Tavro.Tests;

public sealed class AutoPlayTests
{
    const int SpireLancer = 27, FiveThroated = 31;

    /// <summary>As players do: one fight may turn on a single blow.</summary>
    const int Tries = 3;

    /// <summary>
    /// Stages and levels as the player reads them. It does not see a charge coming, so the last stages take a slightly stronger hero, and most of all
    /// one who stands close to it.
    /// </summary>
    [Theory]
    [InlineData(Yard.Rowan, 1, 1), InlineData(Yard.Rowan, 4, 4), InlineData(Yard.Rowan, 12, 12), InlineData(Yard.Rowan, 15, 17)]
    [InlineData(Yard.Brunna, 7, 7), InlineData(Yard.Brunna, 14, 17), InlineData(Yard.Brunna, 15, 19)]
    [InlineData(Yard.Pip, 1, 1), InlineData(Yard.Pip, 3, 3), InlineData(Yard.Pip, 7, 7), InlineData(Yard.Pip, 13, 14), InlineData(Yard.Pip, 15, 17)]
    [InlineData(Yard.Sylas, 1, 1), InlineData(Yard.Sylas, 3, 3), InlineData(Yard.Sylas, 7, 8), InlineData(Yard.Sylas, 13, 17), InlineData(Yard.Sylas, 15, 17)]
    [InlineData(Yard.Ondine, 1, 1), InlineData(Yard.Ondine, 3, 3), InlineData(Yard.Ondine, 7, 7), InlineData(Yard.Ondine, 13, 13)]
    [InlineData(Yard.Ondine, 15, 17)]
    public void It_wins_the_stages_of_Amberwood(int kind, int stage, int level)
    {
        // The seeds follow from the stage: stage 4 is tried with 4, 5 and 6. The first win ends
        // the search, so the later seeds are played only after a defeat.
        Assert.Contains(Enumerable.Range(stage, Tries), seed => Wins(kind, stage, level, seed));
    }

    /// <summary>
    /// Plays one fight to its end and tells whether it was won. A defeat only returns false and
    /// lets the next seed try, but a recorded fault throws out of the search and fails the test at
    /// once.
    /// </summary>
    static bool Wins(int kind, int stage, int level, int seed)
    {
        using var game = new SampleGame(new SamplePlayer(kind, level), scene: () => Begin(stage));
        // Seeded before the world first runs, so that a fight can be repeated with the same three
        // numbers and seed.
        RandNumber.Seed(seed);
        // The mode is taken from the static Instance only after the world has run.
        game.World.Run(1);
        var mode = (ManagerPVEMode)ManagerModeBase.Instance;
        mode.GetPlayer().autoController.SetAutoPlayer(true);
        game.World.Until(() => mode.isFinishGame, 600);
        Assert.Empty(game.Faults);
        return mode.isWinGame;
    }

    /// <summary>With all the skills that the hero's level allows, and the other branch in every second stage.</summary>
    static void Begin(int stage)
    {
        // Stages count from 1 in the test data and from 0 here, so stage 15 is passed as 14.
        BattleSamples.Stage(0, stage - 1);
        var (hero, design) = (DataSceneManager.Instance.dataPlayer!, ObjectDataManager.Instance);
        // Without this the hero would keep skills he came with, beside those chosen below.
        hero.sl.Clear();
        // The third node is the branch: 2 on even stages, 3 on odd ones. The list holds pairs of
        // node * 100 and the index of the highest row whose nextlv is within hero.l + 1. With rows
        // at 1, 5 and 10 and hero.l = 6, that is index 1. FindLastIndex gives -1 if no row fits,
        // and the node is then left out.
        foreach (var node in (int[])[0, 1, 2 + stage % 2, 4, 6, 10, 12, 13])
            if (design.GetSkill<Skill>(hero.h, node)!.DataLevel.FindLastIndex(row => row.nextlv <= hero.l + 1) is >= 0 and var level)
                hero.sl.AddRange([node * 100, level]);
    }

    /// <summary>
    /// Five heroes by two branches, ten cases for each test that uses it.
    /// </summary>
    public static MatrixTheoryData<int, int> Builds => new([Yard.Rowan, Yard.Brunna, Yard.Pip, Yard.Sylas, Yard.Ondine], [0, 1]);

    /// <summary>Against somebody who comes close, strikes and never falls. The companion rests for half a minute.</summary>
    [Theory, MemberData(nameof(Builds))]
    public void Every_skill_gets_its_turn_whenever_it_is_ready(int kind, int branch)
    {
        using var ring = new Sparring(new SamplePlayer(kind, 40, branch));
        BattleSamples.Harden(ring.Hero);
        // Both sides are hardened, since a fall on either side would end the exchange before the
        // skills had been watched long enough.
        BattleSamples.Harden(ring.Spawn(SpireLancer, 30, 4));
        ring.Hero.autoController.SetAutoPlayer(true);
        // Makes sure that there are four skills to watch; with an empty list the loop in
        // SkillsTakeTurns would pass without checking anything.
        Assert.Equal(4, ring.Hero.skillController.numberSkillActives);
        ring.World.Run(2);
        SkillsTakeTurns(ring.World, ring.Hero);
    }

    /// <summary>The same against a hero, by both of the trees that its class has for duels.</summary>
    [Theory, MemberData(nameof(Builds))]
    public void In_a_duel_every_skill_gets_its_turn(int kind, int branch)
    {
        foreach (var tree in (int[])[0, 1])
        {
            using var yard = new Yard(level: 40);
            BattleSamples.Harden(yard.Hero);
            // The branch changes two of the four nodes: 3 and 13 for branch 0, 2 and 14 for branch
            // 1.
            int[] nodes = branch == 0 ? [1, 3, 13, 19] : [1, 2, 14, 19];
            // Pairs of node * 100 and level index, as in Begin; each skill is learnt at index 0,
            // so node 19 gives 1900, 0.
            List<int> learnt = [.. nodes.SelectMany(static node => (int[])[node * 100, 0])];
            var rival = yard.Rival(4, kind, tree, new DataPlayerInGamePlay { h = kind, l = 39, sn = -1, sl = learnt });
            BattleSamples.Harden(rival);
            // A rival starts with isControl off, so it has to be set before the AI can move him.
            rival.isControl = true;
            rival.autoController.SetAutoPlayer(true);
            SkillsTakeTurns(yard.World, rival);
        }
    }

    /// <summary>No skill may stay ready for ten seconds while there is somebody to cast it at.</summary>
    static void SkillsTakeTurns(World world, PlayerController hero)
    {
        // Looks once a second, forty times. IsReadyAt is asked about the moment ten seconds ago: a
        // skill cast at 5 with a cooldown of 8 is ready at 13, and if it has still not been cast
        // at about 23 the check fails.
        for (var second = 0; second < 40; second++)
        {
            world.Run(1);
            foreach (var skill in hero.skillController.ListSkillActive)
                Assert.True(skill.IsReadyAt(world.Clock.GameTime - 10) is false, $"{skill} waits, {second} s");
        }
    }

    /// <summary>
    /// Puts the dummy on the very edge of the arena, on either side, where a hero who keeps off the
    /// gates could stop short of it.
    /// </summary>
    [Theory]
    [InlineData(-1), InlineData(1)]
    public void It_reaches_who_stands_right_at_a_gate(int side)
    {
        using var yard = new Yard();
        // Dummies takes distances from the hero, so his own position is subtracted from that of
        // the gate. The left gate is taken as the mirror of rightBox.
        var dummy = yard.Dummies(side * AIBase.rightBox - yard.Hero.positionX)[0];
        // The dash counts its rest from this time. A time far ahead of the clock keeps it resting
        // for the whole test, so he has to walk there.
        yard.Hero.inputHandler.timeToDash = 1000;
        yard.Hero.autoController.SetAutoPlayer(true);
        yard.Until(() => dummy.Hits.Count >= 3);
    }

    /// <summary>
    /// Runs the two switches apart and both off. Attacks alone must give blows but no skill and no
    /// companion; skills alone must give hits and a companion without one attack; with both off
    /// nothing may happen at all.
    /// </summary>
    [Theory]
    [InlineData(true, false), InlineData(false, true), InlineData(false, false)]
    public void Each_switch_lets_only_its_own_wishes_through(bool attacks, bool casts)
    {
        using var yard = new Yard(level: 35);
        var (dummy, done) = (yard.Dummies(-3.5f)[0], yard.RecordAttacks());
        yard.Hero.autoController.ActiveAutoAttack(attacks);
        yard.Hero.autoController.ActiveAutoSkill(casts);
        yard.World.Run(8);
        // Looks at the names of the moves that were begun, and the next line at their effect, so
        // that a move which starts without result is noticed too.
        Assert.Equal((attacks, casts), (done.Exists(static name => name.Contains("attack", StringComparison.Ordinal)), done.Contains("skill_breath")));
        Assert.Equal((attacks || casts, casts), (dummy.Hits.Count > 0, yard.Mode.listPets.Count > 0));
    }

    /// <summary>
    /// Calls FindEnemy and MoveAttack directly while the clock stands still, so each answer depends
    /// only on the positions set here.
    /// </summary>
    [Fact]
    public void It_chooses_the_nearest_that_it_can_strike_and_gets_out_of_a_corner()
    {
        using var yard = new Yard();
        // The dummies stand .3, 4 and -3 from the hero. The first is nearest but too close for a
        // strike, so the third must be chosen, as 3 is less than 4.
        var (ai, dummies) = ((PlayerAttackEnemyAI)yard.Hero.autoController.aiBase!, yard.Dummies(.3f, 4, -3));
        ai.FindEnemy();
        Assert.Same(dummies[2].Enemy, ai.eController);
        // The enemy is always .3 to the right of the hero. In the middle and near the right gate
        // he backs off to the left (-1); half a step from the left gate there is no room for that,
        // so he must go right (1), past the enemy.
        foreach (var (x, way) in ((float, float)[])[(AIBase.leftBox + .5f, 1), (0, -1), (AIBase.rightBox - 1, -1)])
        {
            (yard.Hero.Position, ai.eController!.Position) = (new Vector3(x, 0, 0), new Vector3(x + .3f, 0, 0));
            // Clears the wishes of the row before, so that moveInput and isAttack come from this
            // position alone.
            ai.Reset();
            ai.MoveAttack();
            Assert.Equal((way, false), (ai.moveInput, ai.isAttack));
        }
    }

    /// <summary>The dragon comes first and stays for 21 seconds.</summary>
    [Theory]
    [InlineData(Yard.Rowan), InlineData(Yard.Pip)]
    public void A_boss_who_only_passes_by_is_left_alone_for_those_who_can_be_hurt(int kind)
    {
        using var ring = new Sparring(new SamplePlayer(kind, 40), map: 3);
        var dragon = ring.Spawn(FiveThroated, 30, isSpecial: true);
        ring.Hero.autoController.SetAutoPlayer(true);
        // The dragon has to be the target first, or the change to the lancers below would prove
        // nothing.
        ring.Until(() => ring.Hero.autoController.aiBase!.eController == dragon);
        // Two seconds at sixty frames. An attack is allowed only during a dash.
        for (var frame = 0; frame < 120; frame++, ring.World.Step()) Assert.False(ring.Hero.isAttack && !ring.Hero.inputHandler.isDash);
        ring.Play("press D4; run 2");
        // One on each side, five away, so that either may be chosen. They are hardened to be still
        // there when the targets are read.
        var lancers = (EnemyController[])[ring.Spawn(SpireLancer, 30, -5), ring.Spawn(SpireLancer, 30, 5)];
        Array.ForEach(lancers, BattleSamples.Harden);
        ring.World.Run(4);
        Assert.Contains(ring.Hero.autoController.aiBase!.eController, lancers);
        Assert.Contains(((PetController)ring.Mode.listPets[0]).autoController.aiBase.eController, lancers);
        // Shows that the targets changed while the dragon was alive, not because it had fallen.
        Assert.False(dragon.isDead);
    }

    /// <summary>
    /// The exchange comes from buffStuning here. With the dash at rest, a hero who steered as usual
    /// would walk away from the dummy and miss the limit of 2.
    /// </summary>
    [Fact]
    public void It_finds_its_way_while_left_and_right_are_exchanged()
    {
        using var yard = new Yard();
        var dummy = yard.Dummies(4.5f)[0];
        yard.Hero.inputHandler.timeToDash = 1000;
        yard.Hero.buffController.buffStuning!.Execute(5, 0);
        yard.Hero.autoController.SetAutoPlayer(true);
        yard.Until(() => dummy.Hits.Count > 0, 2);
    }

    /// <summary>
    /// First without enemies, where the companion returns to 2 from its hero, then with a target
    /// and a range set by hand, where one UpdateAI call at a time is judged.
    /// </summary>
    [Fact]
    public void A_companion_keeps_the_distance_of_its_attack_and_comes_back_when_nobody_is_left()
    {
        using var yard = new Yard(level: 35);
        var pet = CallCompanion(yard);
        pet.Position = pet.Position with { X = yard.Hero.positionX + 8.5f };
        yard.World.Run(4);
        Assert.Equal(yard.Hero.positionX + 2, pet.positionX, .2);

        // The hero himself serves as the target.
        var ai = pet.autoController.aiBase;
        (ai.eController, ai.rangeAIAttack) = (yard.Hero, new Vector2(1, 1.5f));
        // The companion stands to the right of its target, so a positive pace leads away. With a
        // range from 1 to 1.5: at .5 it retreats with 1.2, at 1.6 it closes in slowly with -.5,
        // beyond rangeSee it hurries with -1.2, and at 1.2 it stands and attacks.
        foreach (var (distance, pace) in new[] { (.5f, 1.2f), (1.6f, -.5f), (ai.rangeSee + .1f, -1.2f), (1.2f, 0) })
        {
            pet.Position = yard.Hero.Position + Vector3.UnitX * distance;
            ai.UpdateAI(0);
            Assert.Equal((pace, pace == 0), (pet.MoveDir.X, pet.isAttack));
        }
    }

    [Fact]
    public void A_companion_on_its_way_stops_when_its_hero_falls()
    {
        using var yard = new Yard(level: 35);
        var pet = CallCompanion(yard);
        pet.Position = pet.Position with { X = yard.Hero.positionX + 8.5f };
        yard.World.Run(.3);
        // It must already be on its way to the left, or standing still later would say nothing.
        Assert.True(pet.MoveDir.X < 0);
        yard.Hero.stat.health.Minus(1e9f);
        // The death needs a moment to reach the companion, so its place is noted two steps later.
        // From then on it must not move at all, hence the comparison without tolerance.
        yard.World.Step(2);
        var stand = pet.positionX;
        yard.World.Run(1);
        Assert.Equal(stand, pet.positionX);
    }

    /// <summary>
    /// The companion appears 1.7 behind the hero: at -1.7 if he looks right, at 1.7 if he looks
    /// left. At -7 looking right, that would be -8.7 and past the gate, so it comes out in front,
    /// at -7 + 1.7 = -5.3.
    /// </summary>
    [Theory]
    [InlineData(0, false, -1.7), InlineData(0, true, 1.7), InlineData(-7, false, -5.3)]
    public void A_companion_steps_out_of_its_hero_behind_his_back_but_through_no_gate(float x, bool left, double to)
    {
        using var yard = new Yard(level: 35);
        yard.Hero.Position = yard.Hero.Position with { X = x };
        yard.Hero.FlipPlayer(left);
        yard.Play("press D4; run .5");
        Assert.Equal(to, yard.Mode.listPets[0].positionX, .05);
        // It looks the same way as its hero, even where it had to come out in front of him.
        Assert.Equal(left, yard.Mode.listPets[0].Object.Rotation.Right.X < 0);
    }

    /// <summary>
    /// Where the companion stands and where it is drawn are two things. Its picture keeps at least
    /// 1.3 from the hero: 0 is drawn at -1.3 and .8 at 1.3, while -2 is far enough and stays. Its
    /// real position must not change.
    /// </summary>
    [Theory, InlineData(0, -1.3), InlineData(.8f, 1.3), InlineData(-2, -2)]
    public void A_companion_is_seen_beside_a_hero_who_stands_on_its_place(float place, double seen)
    {
        using var yard = new Yard(level: 35);
        var pet = CallCompanion(yard);
        pet.Position = yard.Hero.Position + Vector3.UnitX * place;
        yard.World.Run(.5);
        Assert.Equal(place, pet.positionX - yard.Hero.positionX, .01);
        Assert.Equal(seen, pet.skeletonAnimation.Object.Position.X - yard.Hero.positionX, .01);
    }

    [Fact]
    public void A_companion_that_turns_on_its_heros_place_stays_on_the_side_on_which_it_is_seen()
    {
        using var yard = new Yard(level: 35);
        var pet = CallCompanion(yard);
        pet.Position = yard.Hero.Position;
        yard.World.Run(.5);
        var seen = pet.skeletonAnimation.Object.Position.X;
        // An enemy on the far left makes the companion turn round. Its picture must not jump to
        // the hero's other side with the turn.
        yard.Mode.Spawn(0, 0, false, yard.Hero.positionX - 6);
        yard.Until(() => pet.Object.Rotation.Right.X < 0);
        Assert.Equal(seen, pet.skeletonAnimation.Object.Position.X, .2);
    }

    /// <summary>
    /// Null stands for a mode in which GetInstance gives the hero no aiBase.
    /// </summary>
    [Theory]
    [InlineData(TypeMode.RaidMode, false, null), InlineData(TypeMode.TryingHero, false, null), InlineData(TypeMode.PVPMode, false, null)]
    [InlineData(TypeMode.Ladder, true, typeof(SlashAttackPlayerAI)), InlineData(TypeMode.TeamBattle, false, typeof(SlashAttackPlayerAI))]
    [InlineData(TypeMode.TrickMode, false, typeof(SlashAttackEnemyAI))]
    public void The_mode_and_the_side_say_which_mind_a_hero_has(TypeMode mode, bool isEnemy, Type? mind)
    {
        // The mode and the side are set before GetInstance is called, as it chooses by them.
        // GetType compares the exact class, so a derived one would not do.
        using var yard = new Yard();
        (ModeManager.Instance.CurrentModePlay, yard.Hero.isEnemy) = (mode, isEnemy);
        Assert.Equal(mind, AutoPlayerController.GetInstance(yard.Hero).aiBase?.GetType());
    }

    [Fact]
    public void An_opponent_fights_by_itself_and_takes_no_keys()
    {
        using var yard = new Yard(level: 35);
        var rival = yard.Rival(5);
        // He stands on the right and so looks left, towards the hero.
        Assert.Equal((false, true), (rival.isControl, rival.flipChar));
        // Control is given to him before the key is held, so that it is not the missing control
        // that keeps him in place.
        rival.isControl = true;
        yard.Play("hold A .2");
        Assert.Equal(5, rival.positionX);

        var health = yard.Hp;
        rival.autoController.SetAutoPlayer(true);
        yard.Until(() => yard.Hp < health && rival.isSkill);
        // The rival's skill must not be entered in the player's daily count.
        Assert.Empty(GameCounter.Instance.dailyUsedSkillsTime);
    }

    /// <summary>Against a hero who stands far off and never falls.</summary>
    [Theory]
    [InlineData(Yard.Rowan), InlineData(Yard.Brunna), InlineData(Yard.Pip), InlineData(Yard.Sylas), InlineData(Yard.Ondine)]
    public void Each_tree_for_duels_brings_blows_and_skills_home(int kind)
    {
        foreach (var tree in (int[])[0, 1])
        {
            using var yard = new Yard(level: 35);
            (yard.Hero.stat.health.BaseValue, yard.Hero.stat.physicalDefense.BaseValue) = (1e6f, -yard.Hero.stat.physicalDefense.GetFinal());
            // Comes after the new base value, so that the health noted in the next line is the
            // raised one.
            yard.Hero.RecoveryFullHP();
            var (rival, health) = (yard.Rival(6, kind, tree), yard.Hp);
            rival.isControl = true;
            rival.autoController.SetAutoPlayer(true);
            yard.World.Run(14);
            // Three things must hold after 14 seconds: the first skill was used, the hero lost
            // more than ten times the rival's physicalDamage, and the distance suits the class.
            // Kinds below Yard.Pip must be within 2.1, the others between 3 and 6.
            Assert.True(rival.skillController.GetSkill(0)!.UsedTime > 0);
            Assert.True(health - yard.Hp > 10 * rival.stat.physicalDamage.GetFinal());
            Assert.InRange(Math.Abs(rival.positionX - yard.Hero.positionX), kind < Yard.Pip ? 0 : 3, kind < Yard.Pip ? 2.1 : 6);
            Assert.Empty(yard.Faults);
        }
    }

    [Theory]
    [InlineData(Yard.Pip), InlineData(Yard.Sylas), InlineData(Yard.Ondine)]
    public void Who_shoots_backs_away_casts_all_that_he_has_and_reaches_who_flies(int kind)
    {
        foreach (var branch in (int[])[0, 1])
        {
            using var yard = new Yard(kind, 35, branch);
            var (hero, dummy) = (yard.Hero, yard.Dummies(.8f)[0]);
            // The target is chosen by hand before attacking is switched on, so that the retreat
            // can start at once.
            hero.autoController.aiBase!.FindEnemy();
            hero.autoController.ActiveAutoAttack(true);
            yard.Until(() => dummy.Enemy.positionX - hero.positionX > 2, 1);
            yard.Until(() => !hero.inputHandler.isDash);
            // Set anew at 2.5 after the retreat, so that the casting starts from the same distance
            // for each class.
            dummy.Reset(hero.positionX + 2.5f);
            hero.autoController.ActiveAutoSkill(true);
            yard.Until(() => hero.skillController.ListSkillActive.TrueForAll(static skill => skill.UsedTime > 0), 20);

            hero.autoController.ActiveAutoSkill(false);
            // Skills are off and the companions must be gone, so that the hits counted below come
            // from the hero's own shots.
            yard.Until(() => yard.Mode.listPets.Count == 0, 30);
            (dummy.Enemy.rigitBody.Kinematic, dummy.Enemy.Position) = (true, dummy.Enemy.Position with { Y = 2 });
            yard.World.Run(1);
            // Shots from before the dummy rose may still have struck it during the last second;
            // they do not count.
            dummy.Forget();
            yard.Until(() => dummy.Hits.Count >= 3, 8);
        }
    }

    [Theory]
    [InlineData(Yard.Rowan, 0), InlineData(Yard.Brunna, 1), InlineData(Yard.Pip, 0), InlineData(Yard.Sylas, 1), InlineData(Yard.Ondine, 0)]
    public void In_a_duel_it_fetches_a_potion_that_falls_nearby(int kind, int tree)
    {
        using var yard = new Yard(level: 35);
        var rival = yard.Rival(5, kind, tree);
        // The potion is also put into the static itemBonus, and this before the AI starts. It lies
        // 1.7 beyond the rival, on the side away from the hero.
        var potion = PlayerAI.itemBonus = yard.Mode.DropBonus(new Vector3(6.7f, 0, 0), true);
        rival.isControl = true;
        rival.autoController.SetAutoPlayer(true);
        yard.Until(() => potion!.isTake, 4);
    }

    /// <summary>A blow hurts nobody there.</summary>
    [Theory]
    [InlineData(Yard.Rowan), InlineData(Yard.Brunna)]
    public void Who_has_a_blade_dashes_behind_whom_he_strikes(int kind)
    {
        using var yard = new Yard(kind);
        var dummy = yard.Dummies(-1.2f)[0];
        yard.Hero.autoController.ActiveAutoAttack(true);
        // The dummy stands on the left, so he has to end up more than 1 beyond it, on its far
        // side.
        yard.Until(() => yard.Hero.positionX < dummy.Enemy.positionX - 1, 7);
        // Blows struck on the way there are forgotten; he must turn round and hit again from
        // behind.
        dummy.Forget();
        yard.Until(() => dummy.Hits.Count > 0, 2);
    }

    /// <summary>The higher ones are in reach only at the top of the jump.</summary>
    [Theory]
    [InlineData(Yard.Rowan, 2.6f, 3), InlineData(Yard.Brunna, 2.6f, 3), InlineData(Yard.Rowan, 3.8f, 1), InlineData(Yard.Brunna, 3.8f, 1)]
    public void Who_has_a_blade_jumps_at_those_who_fly_and_strikes(int kind, float height, int hits)
    {
        using var yard = new Yard(kind);
        var dummy = yard.Dummies(5)[0];
        (dummy.Enemy.isFly, dummy.Enemy.rigitBody.Kinematic, dummy.Enemy.Position) = (true, true, dummy.Enemy.Position with { Y = height });
        // Without a dash, only walking and jumping can bring him to the one who flies.
        yard.Hero.inputHandler.timeToDash = 1000;
        yard.Hero.autoController.ActiveAutoAttack(true);
        yard.Until(() => dummy.Hits.Count >= hits, 12);
    }

    /// <summary>
    /// Builds a small tree of states and walks it once. The jump and the dash hang on the root,
    /// with the broken branch between them, so both show that the walk went on after it.
    /// </summary>
    [Fact]
    public void A_walk_takes_every_transition_skips_what_follows_a_broken_one_and_survives_a_circle()
    {
        using var yard = new Yard();
        var (ai, always) = (yard.Hero.autoController.aiBase!, new CanJump { applyFor = AIDecision.Type.Enemy });
        AIState State(AIAction? action, params AITransition[] ways) => new SceneObject("state").Add(new AIState { action = action, transitions = [.. ways] });
        // Both outcomes lead to the same state, so a transition is taken whatever its decision
        // answers.
        AITransition To(AIState state, AIDecision? decision = null) => new() { decision = decision ?? always, trueState = state, falseState = state };
        // The transition that asks IsBonusInGate is the broken one. The move after it in the same
        // state must be left out, hence moveInput 0 below, while the root still reaches its dash,
        // hence skillInput 4.
        var broken = State(null, To(State(null), new IsBonusInGate()), To(State(new AI.Move { method = Method.Near, target = AI.Move.Goal.Left })));
        var root = State(null, To(State(new AI.Jump())), To(broken), To(State(new AI.Dash())));
        new AIStateController(ai, root).UpdateAI();
        Assert.Equal((true, 0f, 4), (ai.isJump, ai.moveInput, ai.skillInput));

        // Now the branch leads back to the root twice, but the walk must end and leave exactly one
        // fault.
        broken.transitions = [To(root), To(root)];
        new AIStateController(ai, root).UpdateAI();
        Assert.Contains("circle", Assert.Single(yard.Faults));
        // The trees that the game ships as templates are checked for circles too.
        foreach (var tree in Templates.Current.All.Where(static name => name.StartsWith("AI/", StringComparison.Ordinal)))
            Assert.False(Templates.Current.Find(tree)!.Get<AIState>()!.LeadsInCircle());
    }

    /// <summary>
    /// Calls the companion with its key and waits until its entrance is over, so that a test can
    /// then place it freely. The hero must have that skill, which the callers ensure with level 35;
    /// without a companion the index throws.
    /// </summary>
    static PetController CallCompanion(Yard yard)
    {
        yard.Tap(Key.D4);
        var pet = (PetController)yard.Mode.listPets[0];
        yard.Until(() => pet.isFinishShowTime);
        return pet;
    }
}
