/*
 * Checks how an enemy's numbers come about, what a hit does to it, and that a reused enemy starts
 * clean. The constructor fixes the multipliers of the hard difficulty before any enemy is spawned,
 * and Plain gives a thornling a table with a single known row, so that expected values can be
 * worked out by hand. Tests then hit, drill or kill it through the lair and read its fields, or
 * wait with Until for game time to pass.
 */
using Tavro.Stat;
using static Tavro.Tests.Lair;

namespace Tavro.Tests;

/// <summary>An enemy's numbers, the hits that it takes, and its lives.</summary>
public sealed class EnemyTests : IDisposable
{
    readonly Lair lair = new(TypeLevelMap.Hard);

    public EnemyTests()
    {
        // The multipliers are set here for every test, because an enemy's numbers depend on them
        // when it spawns: 1.8 for most, with speed and critical rate having their own.
        var hard = Difficulty.Multiplies(TypeLevelMap.Hard, 1.8f);
        (hard.moveSpeed, hard.attackSpeed, hard.critRate) = (.15f, 1.1f, 1.2f);
    }

    public void Dispose() => lair.Dispose();

    /// <summary>
    /// A new list at each call, so enemies never share rows. Among the values are 20 damage, 25
    /// defence, 1000 health and, at the end, a resistance of .25.
    /// </summary>
    static List<DataLevel> Table => [new(10, 20, 25, 1000, 2, .1f, 1, 2, new Vector2(5), .25f)];

    EnemyController Plain(bool isSpecial = false) => lair.Changed(Thornling, static enemy => enemy.dataLevel = Table, isSpecial: isSpecial, idle: true);

    [Fact]
    public void Its_numbers_are_its_level_times_difficulty_mode_and_being_special()
    {
        (lair.Mode.BuffMultiStatsEnemy, lair.Mode.RewardMultiEnemy) = (-.1f, 2);
        // Spawned after the mode's bonuses are set, which take a tenth off the stats and double
        // the rewards. Health is then 1000 x 1.8 x .9 = 1620, and experience 10 x 1.8 x 2 = 36.
        var (plain, giant) = (Plain(), Plain(isSpecial: true));

        // Hard is 1.8 times as much; a giant has five times the health, four times the experience, and 1.8 times the gold twice over.
        Assert.Equal([1620, 32.4f, 40.5f, .12f, 1.1f, 36, 18], Numbers(plain), Near);
        // Against the plain one, damage is .9 times, defence and critical rate 1.5 times, attack
        // speed 1.1 times. The gold is 56 and not 58.32, which fits cutting to whole coins on the
        // way: 9, 16, 28, then doubled.
        Assert.Equal([8100, 29.16f, 60.75f, .18f, 1.21f, 144, 56], Numbers(giant), Near);
        Assert.InRange(plain.stat.moveSpeed.GetFinal(), 1.95f, 2.35f);
        Assert.Equal((1, 1.35f), (plain.Object.LocalScale.X, giant.Object.LocalScale.X));
        Assert.True(giant.animSpec!.Active);
        Assert.Equal((20, new Vector2(3, 5), new Vector2(5, 10)), (plain.GetScore(), plain.GetRangeDropCoin(), giant.GetRangeDropCoin()));

        // This adds to the numbers it has: 270 health, 27 damage, 3 experience and 6 gold.
        // Defence, critical rate and attack speed stay as they were.
        giant.UpdateSurvivalInfo(10, 0, 100, 2, 1);
        Assert.Equal([8370, 56.16f, 60.75f, .18f, 1.21f, 147, 62], Numbers(giant), Near);

        static float[] Numbers(EnemyController enemy) =>
        [
            enemy.stat.health.Hp, enemy.stat.physicalDamage.GetFinal(), enemy.stat.physicalDefense.GetFinal(), enemy.stat.criticalRate.GetFinal(),
            enemy.stat.attackSpeed.GetFinal(), enemy.Level.ExpCurrent, enemy.coin_drop,
        ];

        // The tolerance is absolute, small enough to tell critical rates apart and wide enough for
        // the rounding of floats in the thousands.
        static bool Near(float one, float other) => Math.Abs(one - other) < .005f;
    }

    [Fact]
    public void A_level_beyond_its_table_fights_with_the_last_row()
    {
        var enemy = Plain();
        // The old stats already hold 1800 health, so they are cleared; otherwise the check could
        // pass without level 40 having been looked up at all.
        enemy.stat = null!;
        enemy.UpdateInfoSpawn(40, false);
        Assert.Equal(1800, enemy.stat.health.Hp, .01f);
    }

    [Fact]
    public void Defence_comes_before_the_factors_and_only_resistance_lessens_a_skill()
    {
        var (enemy, told) = (Plain(), 0);
        lair.Mode.RegisterListener(EventID.PlayerAttackNormalEnemy, (_, _) => told++);
        // With 20 defence: 10 damage still costs 1; 50 against 20 - 5 leaves 35, and times 1.5 is
        // 52.5, rounded to 53; 30 halved is 15, as crit counts only with isCrit. The skill passes
        // by both defence and crit and loses a quarter to resistance, 40 to 30.
        enemy.stat.physicalDefense.BaseValue = 20;
        (DamageAttack Hit, float Lost, int Told)[] cases =
        [
            (new() { damage = 10, canHurt = true, reduceDamage = 1 }, 1, 0),
            (new() { damage = 50, canHurt = true, reduceDamage = 1, desolatorValue = 5, isCrit = true, crit = 1.5f, characterController = lair.Hero }, 53, 1),
            (new() { damage = 50, canHurt = true, reduceDamage = .5f, crit = 3 }, 15, 1),
            (new() { damage = 40, canHurt = true, isSkill = true, isCrit = true, crit = 2, characterController = lair.Hero }, 30, 1),
            (new() { damage = 500, reduceDamage = 1 }, 0, 1),
        ];
        // The count of events runs on through the cases: only the plain hit that names the hero as
        // its attacker raises one, and neither the skill nor the hit without canHurt does.
        foreach (var (hit, lost, toldByNow) in cases)
        {
            enemy.RecoveryFullHP();
            enemy.TakeDamageCharacter(hit);
            Assert.Equal((lost, toldByNow), (enemy.stat.health.GetFinal() - enemy.stat.health.Hp, told));
        }
    }

    [Fact]
    public void It_cannot_be_hit_during_its_entrance_which_is_seen_from_its_beginning()
    {
        // Spawned directly, so that its entrance is still to come.
        var enemy = lair.Sparring.Spawn(Thornling, x: 4);
        Assert.Equal(.2, lair.Until(() => enemy.Position.Z == 0), .04);
        // The show animation is only just beginning when it arrives in view, so none of it is lost
        // during the first .2 seconds.
        Assert.InRange(enemy.skeletonAnimation.On(EnemyTrack.Show)!.Time, 0, .02f);
        Hit(enemy, 1e6f);
        Assert.False(enemy.isDead);
        Assert.Equal(44 / 60.0 + .2, lair.Until(() => enemy.CanHurt), .05);
    }

    [Fact]
    public void Each_hit_makes_a_fall_likelier_and_a_fall_breaks_off_the_blow()
    {
        // A rate close to nothing keeps the first hit from felling it by chance, so that what the
        // hit adds to cumFallRate can be read.
        var enemy = lair.Changed(Thornling, static enemy => (enemy.dataLevel, enemy.fallRate) = (Table, 1e-6f), .9f, idle: true);
        Hit(enemy);
        Assert.Equal(.12f, enemy.cumFallRate, .001f);

        Drill(enemy, Attack("attack-1", -1, 1));
        lair.Until(() => enemy.isAttack);
        enemy.cumFallRate = 2;
        // Even with the rate raised to 2 a hit of next to no weight does not fell it; the ordinary
        // one after it does.
        enemy.TakeDamageCharacter(new DamageAttack { canHurt = true, reduceDamage = .001f });
        Assert.False(enemy.isFall);
        Hit(enemy);
        // A fall uses up the gathered rate and ends the attack together with its collider.
        Assert.Equal((true, 0, false, false), (enemy.isFall, enemy.cumFallRate, enemy.isAttack, enemy.rootCollider.Active));
        Hit(enemy, fells: true);
        Assert.Equal(64 / 60.0, lair.Until(() => !enemy.isFall), .05);
        Assert.Equal(0, lair.Lost);
        // Having got up, it needs a fresh blow to hurt the hero; the broken one never lands.
        Assert.InRange(lair.Until(() => lair.Lost > 0), .4, 2);
    }

    /// <summary>So many of a thousand that each meet it for the first time.</summary>
    [Theory, InlineData(1), InlineData(.3f)]
    public void However_light_a_hit_fells_one_in_ten(float weight)
    {
        // At a rate of .1 about 100 of the thousand should fall, for the light weight as well as
        // for the full one.
        var (enemy, falls) = (lair.Ready(Thornling, idle: true), 0);
        for (var hit = 0; hit < 1000; hit++)
        {
            (enemy.isFall, enemy.cumFallRate, enemy.fallRate) = (false, 0, .1f);
            enemy.SetFall(weight);
            if (enemy.isFall) falls++;
        }
        Assert.InRange(falls, 80, 125);
    }

    [Fact]
    public void A_heavy_blow_throws_it_away_from_the_blade_a_slowing_shot_slows_it_and_it_never_sinks_away()
    {
        var enemy = lair.Changed(Thornling, static enemy => enemy.isCanFall = false, idle: true);
        var shot = Area(size: .5f);
        shot.Add<ShooterSlowController>().SetSlow(.5f, 1);
        (shot.Tag, shot.LocalPosition) = (Tags.BulletSlow, new Vector3(enemy.positionX + .3f, 0, 0));
        lair.World.Scene.Add(shot);
        lair.Until(() => enemy.speedEffect == .5f, .1);

        // The collider tells from which side the push comes: the shot is to the right of the
        // enemy, so it is thrown left, at -4.
        enemy.CheckPushBack(shot.Get<Collider>()!);
        // The boss goes first, as its speed of 0 would prove nothing after a push that had worked.
        foreach (var isBoss in new[] { true, false })
        {
            enemy.isBoss = isBoss;
            enemy.TakeDamageCharacter(new DamageAttack { canHurt = true, isFall = true, isPushBack = true, distancePushBack = 4 });
            Assert.Equal(isBoss ? 0 : -4, enemy.rigitBody.Velocity.X);
        }

        enemy.Position = enemy.Position with { Y = -3 };
        // No time passes in this update, so the return to the ground is a correction of its place
        // and not a movement.
        enemy.UpdateCharacter(0);
        Assert.Equal(0, enemy.positionY);
    }

    [Fact]
    public void A_kill_flings_it_faster_from_the_blade_than_any_hit_and_leaves_a_puff_of_dusk()
    {
        var enemy = Plain();
        var blade = Area();
        // A metre to its left, so it has to fly to the right, where the speed is positive.
        lair.World.Scene.Add(blade).Position = enemy.Position with { X = enemy.positionX - 1 };
        enemy.CheckPushBack(blade.Get<Collider>()!);
        Kill(enemy);
        Assert.True(enemy.rigitBody.Velocity.X > enemy.throwOut.X, $"{enemy.rigitBody.Velocity}");
        lair.Until(() => !enemy.Object.Active);
        Assert.Contains(lair.Running<AnimatedSprite>(), puff => puff.Colour == enemy.remainsColour);
    }

    [Fact]
    public void A_flinch_does_not_stop_a_blow_and_is_over_when_it_lands()
    {
        var enemy = lair.Changed(Thornling, static enemy => (enemy.dataLevel, enemy.isCanFall) = (Table, false), .9f, idle: true);
        Drill(enemy, Attack("attack-1", -1, 1));
        lair.Until(() => enemy.isAttack);
        // Late in the wind-up: the blow lands within the next .15 seconds, while the flinch would
        // otherwise still be playing.
        lair.World.Run(.37);
        Hit(enemy);
        lair.Until(() => lair.Lost > 0, .15);
        Assert.Null(enemy.skeletonAnimation.On(EnemyTrack.Hurt));
    }

    [Fact]
    public void A_blade_that_meets_only_its_weapon_does_not_hit_it()
    {
        var enemy = Plain();
        // The weapon hangs two metres from the body, far enough for the small blade to touch the
        // one without the other.
        enemy.Object.Add(Area("weapon")).LocalPosition = new Vector3(2, 0, 0);
        var blade = Area("blade", .5f);
        (blade.Tag, blade.Add<DamageController>().characterController) = (Tags.PlayerAttack, lair.Hero);
        lair.World.Scene.Add(blade).Position = enemy.Object.Find("weapon")!.Position;
        lair.World.Step(3);
        Assert.Equal(1, enemy.stat.health.GetPercent());
        // The same blade on the body does hurt it, which shows that the weapon, and not a blade
        // without effect, was the reason before.
        blade.Position = enemy.Position;
        lair.World.Step(3);
        Assert.True(enemy.stat.health.Hp < enemy.stat.health.GetFinal());
    }

    [Fact]
    public void It_dies_once_and_its_next_life_knows_nothing_of_the_last()
    {
        var deaths = 0;
        lair.Mode.RegisterListener(EventID.KillEnemy, (_, _) => deaths++);
        var first = lair.Ready(Warden, 3, isSpecial: true);
        var ai = first.Get<EnemyAI0>()!;
        // Set straight to the count at which it takes root, so that it dies in the middle of its
        // special state.
        first.countHit = 13;
        lair.Until(() => ai.typeAI == TypeEnemyAI.Tru && first.isAttack);
        // The durations of 99 seconds make sure that nothing runs out by itself; whatever is gone
        // in the second life has been reset.
        first.ChangeSpeedInDuration(.5f, 99);
        first.GetAddBonusAttack(99);
        first.GetAddBonusSpeed(99);
        first.Stun(99);
        (first.cumFallRate, first.countHit, first.dontCountDie) = (.9f, 5, true);
        Kill(first);
        // A second call on a dead enemy must not raise the event again; deaths is expected to be
        // 1.
        first.OnDead();
        lair.Until(() => !first.Object.Active);

        var second = lair.Sparring.Spawn(Warden, x: 6);
        // The same object comes back from the pool, and without this the checks below would say
        // nothing about resetting.
        Assert.Same(first, second);
        Assert.False(second.CanHurt);
        lair.Until(() => second.CanHurt);
        lair.World.Run(.2); // Until it has all its colours.
        Assert.Equal((1, 5, 0, TypeEnemyAI.Normal, TypeModeChar.Mode1), (deaths, ai.rangeSee, ai.rangeSpecial, ai.typeAI, second.typeMode));
        Assert.Equal((0, 0, 1, 0, 0), (second.cumFallRate, second.countHit, second.speedEffect, second.bonusAttack, second.bonusSpeedAtk));
        Assert.Equal((1, 1, Colour.White), (second.Object.LocalScale.X, second.skeletonAnimation.TimeScale, second.skeletonAnimation.Colour));
        Assert.Equal(Fill.None, second.skeletonAnimation.Fill);
        Assert.False(second.isStun || second.isAttack || second.dontCountDie || second.animSpec!.Active || second.skeletonGhost!.Enabled);
        lair.Hero.RecoveryFullHP();
        // The reset has to leave it able to fight as well.
        lair.Until(() => lair.Lost > 0);
    }

    [Fact]
    public void A_hit_on_a_part_goes_to_the_whole_and_both_blink_away_together()
    {
        var part = Asleep(Slinger);
        // Whole and part point at each other, and the part hands its damage on. Its own AI is off,
        // so it does nothing but follow.
        var whole = lair.Changed(Thornling, enemy =>
        {
            (enemy.dataLevel, enemy.isParent, enemy.isDieWithChild, enemy.controlerParent) = (Table, true, true, part);
            (part.isChild, part.isUseDamageParent, part.haveShowTime, part.controlerParent) = (true, true, false, enemy);
            part.Get<EnemyAI0>()!.Enabled = false;
            enemy.Object.Add(part.Object);
        }, idle: true);
        Hit(part, 40);
        // Of the 40 dealt to the part 30 arrive at the whole, 1800 - 30 = 1770.
        Assert.Equal(1770, whole.stat.health.Hp, .01f);
        Assert.Equal((1800, whole.coin_drop), (MathF.Round(part.stat.health.GetFinal()), part.coin_drop));
        // What the part deals is credited to the whole.
        Assert.Same(whole, part.GetDamage(0).characterController);
        Kill(part);
        lair.Until(() => part.skeletonAnimation.Alpha == 0 && whole.skeletonAnimation.Alpha == 0);
    }

    [Fact]
    public void The_gnats_of_a_hero_sting_only_an_enemy_that_is_given_their_loop()
    {
        // The bonus belongs to the hero, but the damage is done by a loop on the enemy's side, so
        // without that loop three seconds pass without loss.
        lair.Hero.stat.hpToDamageLoop.AddBonus(new Bonus(0, .1f));
        var enemy = Plain();
        lair.World.Run(3);
        Assert.Equal(1, enemy.stat.health.GetPercent());
        enemy.stat.hpToDamageLoop = new EnemyHpToDamageLoop(enemy);
        // A tenth of its health has to go, with a hundredth allowed for rounding.
        lair.Until(() => enemy.stat.health.GetPercent() <= .91f, 3);
    }

    [Fact]
    public void A_crowd_on_its_way_leaves_no_garbage()
    {
        // Two kinds in turn, .02 metres apart, so that the crowd is dense and mixed.
        var crowd = Enumerable.Range(0, 74).Select(i => lair.Sparring.Spawn(i % 2 == 0 ? Thornling : Warden, x: 5 + i * .02f)).ToList();
        // Slowed down so that they are still walking when the measuring starts.
        foreach (var enemy in crowd) enemy.stat.moveSpeed.BaseValue = .7f;
        // By now the entrances are over, and what spawning allocates does not count.
        lair.World.Run(4);
        // A footfall begins a sound; the steps between must be clean.
        Assert.InRange(Enumerable.Range(0, 60).Count(_ => lair.World.GarbageOfStep() > 0), 0, 30);
    }
}
