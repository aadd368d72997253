/*
 * Tests what can hurt, stop, kill or revive the hero, and how his own numbers shape his blows, his
 * level and his looks. Nearly every test builds a Yard of its own, acts on the hero through keys,
 * Play scripts or direct calls, lets simulated time pass with Run, Step or Until, and only then
 * reads health, poses or animation tracks. The waits therefore belong to the check: shorten one
 * and the test may look before the hero has finished reacting.
 */
using static Tavro.Fighters.PlayerSpineController;

namespace Tavro.Tests;

public sealed class HeroHitTests
{
    [Fact]
    public void Only_others_hurt_him_and_not_in_a_skill_or_by_his_sword()
    {
        using var yard = new Yard(level: 35);
        var (hero, health) = (yard.Hero, yard.Hp);
        hero.statPlayer.spikeArmor.Rate = 0;
        yard.Tap(Key.D4);
        // The second argument names the attacker: first the hero himself, then the companion that
        // D4 has just called.
        yard.Strike(Yard.Spell(10), hero);
        yard.Strike(Yard.Spell(10), yard.Mode.listPets[0]);
        yard.Tap(Key.D1);
        yard.Strike(Yard.Spell(10));
        // Health is read only after the skill is over, so a loss that comes late would show too.
        yard.Until(() => !hero.isSkill);
        Assert.Equal(health, yard.Hp);

        var trap = yard.World.Scene.Add("trap");
        trap.Position = hero.Position + new Vector3(1.4f, 1, 0);
        trap.Add(new BoxCollider { Trigger = true });
        // The trap belongs to an enemy six units off but stands within the sword's reach, so only
        // the sword touches it while J is held.
        trap.Add(new FireDragonDamageController { characterController = yard.Dummies(6)[0].Enemy, DamageMagic = 10 });
        yard.Play("hold J 1; run 1");
        Assert.Equal(health, yard.Hp);

        // The same spell outside a skill takes exactly 10, which proves that the earlier ones were
        // refused and not merely harmless.
        yard.Strike(Yard.Spell(10));
        Assert.Equal((health - 10, "hurt"), (yard.Hp, yard.Playing(HurtTrack)));
    }

    [Fact]
    public void Both_sides_feel_a_blow_and_lose_no_time()
    {
        using var yard = new Yard();
        // Gives the time from the key to the end of the attack; the run before it lets an earlier
        // attack die away, so that both measurements start alike.
        double Blow()
        {
            yard.Play("run 2");
            yard.Tap(Key.J);
            return yard.Until(() => !yard.Hero.isAttack);
        }
        var alone = Blow();
        var dummy = yard.Dummies(1)[0];
        Assert.Equal(alone, Blow(), .02);

        yard.Play("run 2");
        yard.Tap(Key.J);
        // The second Blow has already left a hit here, and without forgetting it the wait below
        // would end at once.
        dummy.Forget();
        yard.Until(() => dummy.Hits.Count > 0);
        (float, float) Poses() => (yard.Hero.skeletonAnimation.On(AttackTrack)!.Time, dummy.Enemy.skeletonAnimation.On(0)!.Time);
        var struck = Poses();
        // Both poses stand still for two steps after the hit, yet the whole blow above took the
        // same time with a dummy as without, to within .02.
        yard.World.Step(2);
        Assert.Equal(struck, Poses());
    }

    [Fact]
    public void He_dies_once_and_a_revive_gives_its_share_of_health_and_control()
    {
        using var yard = new Yard();
        var (hero, full, shares) = (yard.Hero, yard.Hp, ObjectDataManager.Instance.dataReviveValue);
        yard.Play("down J; run .1");
        // The jump is asked for during an attack and just before death, so it is still waiting
        // when he dies; the check of jumped below shows that it is dropped.
        yard.Tap(Key.K);
        yard.Strike(Yard.Spell(full));
        yard.Strike(Yard.Spell(full));
        // J stays down for two seconds after death, so an empty attack track means that a held key
        // starts nothing for the dead.
        yard.Play("run 2; up J");
        Assert.Equal((1, "die", ""), (yard.Mode.deaths, yard.Playing(MoveTrack), yard.Playing(AttackTrack)));

        hero.ReviveGameOver();
        Assert.Equal(full * shares.gameOverPercentHpRevive, yard.Hp, .01);
        Assert.False(hero.CanHurt);
        yard.Until(() => hero.CanHurt, 2);
        yard.World.Step(2);
        Assert.False(hero.jumped); // That key was for another life.
        // This revive adds to what is left instead of setting it: from 1 he comes to 1 plus the
        // share of full health, and never above full.
        hero.stat.health.Hp = 1;
        hero.FinishGamePlay();
        hero.ReviveTimeOver();
        Assert.Equal(Math.Min(full, 1 + full * shares.timeOverPercentHpRevive), yard.Hp, .01);
        yard.Until(() => hero.CanHurt, 2);
        Assert.Equal(0, hero.Position.Z);
    }

    /// <summary>Each of these takes away the animation whose end he is waiting for.</summary>
    [Theory]
    [InlineData(Yard.Rowan), InlineData(Yard.Brunna)]
    public void Whatever_stops_him_in_whatever_he_does_he_can_fight_on(int kind)
    {
        using var yard = new Yard(kind, 35, kind);
        var hero = yard.Hero;
        (Action Stop, Action Free)[] stops =
        [
            (() => hero.Stun(.3f), () => { }),
            (() => hero.SetFreeze(), hero.EndFreeze),
            (hero.FinishGamePlay, () => hero.ReviveTimeOver()),
            (() => hero.stat.health.Minus(1e9f), () => hero.ReviveGameOver()),
            (() => { hero.SetFreeze(); hero.stat.health.Minus(1e9f); }, () => hero.ReviveGameOver()),
        ];
        foreach (var (stop, free) in stops)
            foreach (var doing in (string[])["hold J .1", "hold K .2; hold J .1", "hold L .1", "hold D1 .2", "hold D2 .3", "hold D3 .4"])
            {
                // A last use far in the past keeps the cooldown of an earlier pair from refusing
                // the key.
                hero.skillController.ListSkillActive.ForEach(static skill => skill.UsedTime = -100);
                (hero.inputHandler.timeToDash, hero.Position) = (-100, hero.Position with { X = 0 });
                yard.Play(doing);
                stop();
                // Half a second outlasts the stun of .3, which is why its Free does nothing; the
                // other stops last until Free is called.
                yard.World.Run(.5);
                free();
                yard.World.Run(3.5);
                var leavesGhosts = hero.skeletonGhost!.Emitting || hero.dashTrail!.Emitting;
                var seen = (hero.CanHurt, Jump.IsPossible(hero), hero.rootCollider.Active, hero.skeletonAnimation.TimeScale, leavesGhosts);
                // The name of the action stands on both sides only so that a failure tells which
                // one it was.
                Assert.Equal((doing, (true, true, false, 1f, false), "idle"), (doing, seen, yard.Playing(MoveTrack)));
                Assert.Empty(yard.World.Scene.GetAll<SkillEffect>());
            }
    }

    [Fact]
    public void The_end_of_the_battle_takes_control_for_good_and_ends_a_whirl()
    {
        using var yard = new Yard(level: 35);
        yard.Tap(Key.L);
        yard.Hero.FinishGamePlay();
        // Whatever L began runs on in this second, and its end must not hand control back.
        yard.World.Run(1);
        Assert.False(yard.Hero.isControl);

        // Control is given back by hand, or D2 would be ignored after the finish above.
        yard.Hero.isControl = true;
        yard.Tap(Key.D2);
        yard.Hero.FinishGamePlay();
        // The limit is the check: the skill has to end within 3.2 seconds of the finish.
        yard.Until(() => !yard.Hero.isSkill, 3.2);
    }

    [Fact]
    public void Who_wins_in_the_middle_of_a_slam_lands_and_stands()
    {
        using var yard = new Yard(Yard.Brunna);
        // J comes .2 seconds into the jump, so the battle ends while he is still in the air.
        yard.Play("hold K .2; hold J .05");
        yard.Hero.FinishGamePlay();
        yard.World.Run(3);
        Assert.Equal(("idle", ""), (yard.Playing(MoveTrack), yard.Playing(AttackTrack)));
    }

    [Fact]
    public void A_step_up_is_told_twice_but_once_at_the_top_and_once_where_experience_brings_it()
    {
        using var yard = new Yard();
        // The bare counter has its top at 1, so its second increase is already one at the top.
        var (level, told) = (new LevelBase { LevelMax = 1 }, new List<(int, int)>());
        foreach (var counter in (LevelBase[])[level, yard.Hero.Level]) counter.OnLevelChange += (_, change) => told.Add((change.OldLevel, change.NewLevel));
        level.IncreaseCurrentLevel();
        level.IncreaseCurrentLevel();
        yard.Hero.Level.ModifyExp((long)yard.Hero.dataLevel[0].NextExp + 1);
        // In order: the first increase tells (0, 1) twice, the one at the top tells (1, 1) once,
        // and the hero's experience tells (0, 1) once.
        Assert.Equal([(0, 1), (0, 1), (1, 1), (0, 1)], told);
    }

    [Theory]
    [InlineData(3), InlineData(-3)]
    public void A_push_goes_away_from_the_attacker(float side)
    {
        using var yard = new Yard();
        var (attacker, from) = (yard.Dummies(side)[0].Enemy, yard.Hero.positionX);
        yard.Hero.CheckPushBack(new DamageAttack { isPushBack = true, distancePushBack = .5f, characterController = attacker });
        yard.World.Run(.5);
        // An attacker at 3 must drive him to the left, which gives -1, and one at -3 to the right,
        // which gives 1.
        Assert.Equal(-MathF.Sign(side), MathF.Sign(yard.Hero.positionX - from));
    }

    [Fact]
    public void A_dodge_that_is_ready_escapes_one_blow_and_no_spell()
    {
        using var yard = new Yard();
        var (hero, health) = (yard.Hero, yard.Hp);
        var blow = new DamageAttack { damage = 30, canHurt = true, reduceDamage = 1, characterController = yard.Dummies(5)[0].Enemy };
        hero.stat.dodgeAttack.SetDodgeAttackLoopTime(3);
        // The dodge takes 3 seconds to become ready, so a shorter run would let the first blow
        // through.
        yard.World.Run(3.1);
        yard.Strike(Yard.Spell(10));
        // The spell before cost 10 and left the dodge unspent; this blow uses it up, and the same
        // blow straight after gets through.
        yard.Strike(blow);
        Assert.Equal(health - 10, yard.Hp);
        yard.Strike(blow);
        Assert.True(yard.Hp < health - 10);
    }

    [Fact]
    public void A_curse_and_a_weak_blow_both_lessen_his_damage_and_only_a_companions_first_hit_is_greater()
    {
        using var yard = new Yard(level: 35);
        (yard.Hero.redureAttack, yard.Hero.reduceDamage) = (.5f, .8f);
        // The two factors multiply: .5 times .8 is .4.
        Assert.Equal(.4f, yard.Hero.GetDamage(0).reduceDamage);
        yard.Tap(Key.D4);
        var pet = (PetController)yard.Mode.listPets[0];
        pet.AttackTarget(0, 0, false);
        // Asking for the damage changes what the next call gives, and a tuple is evaluated from
        // left to right, so the order here is part of the test.
        Assert.Equal((2f, 1f), (pet.GetDamage(0).reduceDamage, pet.GetDamage(0).reduceDamage));
    }

    [Fact]
    public void A_critical_blow_is_as_many_times_as_hard_as_his_numbers_say()
    {
        using var yard = new Yard();
        var (hero, dummy) = (yard.Hero, yard.Dummies(1.2f)[0]);
        (hero.stat.criticalRate, hero.stat.critical) = (new Stat.CriticalRate(1), new Stat.Critical(3, 0));
        yard.Play("press J; run .5");
        // Tripling a blow triples its spread as well: 2 either way becomes 6, just inside the
        // tolerance.
        Assert.Equal(3 * yard.Blow, Assert.Single(dummy.Hits), 6.1f);
    }

    [Fact]
    public void A_trap_throws_him_up_but_not_out_of_a_skill()
    {
        using var yard = new Yard(level: 35);
        yard.Hero.AddThrowPlayer(new Vector2(0, 10));
        yard.World.Run(.3);
        Assert.InRange(yard.Hero.positionY, 1.5, 2.1);
        yard.Play("run 1; press D1");
        yard.Hero.AddThrowPlayer(new Vector2(0, 10));
        // The first throw had him at least 1.5 up after the same .3 seconds, so standing on the
        // ground now means that the second did nothing.
        yard.World.Run(.3);
        Assert.True(yard.Hero.grounded);
    }

    [Theory]
    [InlineData(false, 1), InlineData(true, 0)]
    public void Whom_he_strikes_is_seen_unless_he_is_only_tried_out(bool isTrial, int sightings)
    {
        using var yard = new Yard();
        var seen = 0;
        yard.Dummies(1.5f);
        yard.Mode.RegisterListener(EventID.SawEnemy, (_, _) => seen++);
        // The flag sits on a shared singleton, so both cases set it and neither relies on what
        // another test left there.
        GameManager.Instance.isTryingHero = isTrial;
        yard.Play("press J; run .6");
        Assert.Equal(sightings, seen);
    }

    [Fact]
    public void He_does_not_fall_once_the_stage_is_won()
    {
        using var battle = new Campaign();
        battle.Win();
        battle.Hero.stat.health.Minus(1e9f);
        battle.World.Step(5);
        Assert.NotEqual("die", battle.Hero.spineController.GetCurrentAnimation());
    }

    [Fact]
    public void A_new_level_heals_except_the_first_and_experience_carries_over()
    {
        using var yard = new Yard();
        var (hero, rows) = (yard.Hero, yard.Hero.dataLevel);
        hero.stat.health.Hp = 1;
        hero.Level.ModifyExp((long)rows[0].NextExp + 1);
        // The label counts from one while Lv counts from zero, and reaching level 1 leaves health
        // at 1.
        Assert.Equal((1, 1f, "2"), (hero.Level.Lv, yard.Hp, yard.Mode.controlUI.txtLevel.Text));
        hero.Level.ModifyExp((long)rows[1].NextExp);
        // One point was left over from the first step, so exactly the second row's NextExp is
        // enough here; the heal is .3 of the new level's HpMax.
        Assert.Equal(1 + .3f * rows[2].HpMax, yard.Hp, .01);

        // With the point carried over this makes exactly the sum of three rows. Two are used up
        // and the third is just full: he stays at level 4 with 100 percent, since a level is
        // passed only by more than NextExp.
        hero.Level.ModifyExp((long)(rows[2].NextExp + rows[3].NextExp + rows[4].NextExp) - 1);
        Assert.Equal((4, 1f), (hero.Level.Lv, hero.GetPercentEXP()));
        hero.Level.SetLevel(600);
        hero.Level.ModifyExp(int.MaxValue);
        // Beyond the last row the level is held at 499 and experience one short of its NextExp,
        // however much is added.
        Assert.Equal((499, rows[499].NextExp - 1), (hero.Level.Lv, hero.Level.ExpCurrent));
    }

    [Fact]
    public void The_latest_slow_down_counts_and_a_loop_of_health_runs_so_often()
    {
        using var yard = new Yard();
        var hero = yard.Hero;
        hero.ChangeSpeedInDuration(.5f, 1);
        hero.ReduceHealthLoop(5, 3, .1f, .2f);
        yard.World.Run(.5);
        hero.ChangeSpeedInDuration(0, 1);
        yard.World.Run(.8);
        // At 1.3 seconds the first slow-down would have ended, at 1.0, but the second runs until
        // 1.5 and must not be lifted by it.
        Assert.Equal(0, hero.speedEffect);
        yard.World.Run(.3);
        // Three losses of 5 make the 15.
        Assert.Equal((1f, hero.stat.health.GetFinal() - 15), (hero.speedEffect, yard.Hp));
    }

    [Fact]
    public void A_broken_record_from_the_server_still_makes_a_hero()
    {
        using var yard = new Yard();
        // The list has an odd count and holds numbers far too high or below zero; loading must
        // drop or limit them without throwing.
        var record = new DataPlayerInGamePlay { l = 9999, w = 500, a = -3, sn = -1, sl = [2000, 1, -100, 0, 400, 2, 100, 99, 300, -1, 1300] };
        var hero = ManagerModeBase.InitHero(record).Get<PlayerController>()!;
        hero.LoadDataHero(record);
        hero.UpdateInfo();
        var onButtons = hero.skillController.ListSkillActive.Select(static skill => (skill.TypeName, skill.Level));
        // The levels stay within 0 and 10 although the record holds 99 and -1.
        Assert.Equal([(SkillTypeName.SwordQuake, 10), (SkillTypeName.RollingBlade, 0)], onButtons);
        Assert.Equal("[4 9 Health]", Assert.Single(hero.skillController.ListSkillPassive).ToString());
        Assert.Equal("weapon-14 armour-0", hero.skeletonAnimation.Look);
    }
}
