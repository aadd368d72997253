/*
 * Checks how Grindmaw and the Weaver choose, time and take back their attacks. Doing has a boss
 * perform a single animation and then rest, by way of Lair.Perform; Draws asks the AI for one
 * pattern after another without playing any. The tests then step the world until something changes
 * and measure the seconds or places. A second class plays a real stage instead of a Lair, to see
 * what becomes of the Weaver's brood when the stage is won.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Grindmaw and the Weaver.</summary>
public sealed class LastBossTests : IDisposable
{
    readonly Lair lair = new();

    PlayerController Hero => lair.Hero;

    public void Dispose() => lair.Dispose();

    /// <summary>It stands to the right of the hero, does this once and no more.</summary>
    EnemyController Doing(int id, string animation, float distance, int level = 0) =>
        lair.Perform(lair.Ready(id, idle: true, level: level), Hero.positionX + distance, Lair.Attack(animation, -1, 20));

    /// <summary>
    /// ClearAttack leaves the newly drawn pattern in indexAttack. The AI remembers its last draw,
    /// so the order of the results matters and not just their number.
    /// </summary>
    static List<int> Draws(EnemyController boss, int count)
    {
        var ai = boss.Get<WeightedBossAI>()!;
        return [.. Enumerable.Range(0, count).Select(_ =>
        {
            ai.ClearAttack();
            return ai.indexAttack;
        })];
    }

    /// <summary>
    /// The pairs sit on either side of a limit. Grindmaw gives up 0 and 1 and gains 5 between 4.4
    /// and 4.6; the Weaver gains 4 between .81 and .795 of her health, and 5 between .61 and .595.
    /// </summary>
    [Theory]
    [InlineData(Lair.Grindmaw, 1, 4.4f, "0 1 2 3 4 6")]
    [InlineData(Lair.Grindmaw, 1, 4.6f, "2 3 4 5 6")]
    [InlineData(Lair.Weaver, .81f, 3, "0 1 2 3")]
    [InlineData(Lair.Weaver, .795f, 3, "0 1 2 3 4")]
    [InlineData(Lair.Weaver, .61f, 6, "1 2 3 4")]
    [InlineData(Lair.Weaver, .595f, 6, "1 2 3 4 5")]
    public void What_it_draws_depends_on_distance_and_health_and_never_comes_twice(int id, float health, float distance, string patterns)
    {
        var boss = lair.Ready(id, idle: true);
        // The hero stands at 0, so this X is the distance itself.
        boss.Position = boss.Position with { X = distance };
        boss.stat.health.Hp = health * boss.stat.health.GetFinal();
        // Enough draws for each open pattern to turn up; Lair seeds the random numbers, so a run
        // can be repeated.
        var drawn = Draws(boss, 400);
        Assert.Equal(patterns, string.Join(' ', drawn.Distinct().Order()));
        Assert.DoesNotContain(drawn.Zip(drawn.Skip(1)), static pair => pair.First == pair.Second);
    }

    [Fact]
    public void Weights_count_and_a_choice_with_nothing_left_repeats_itself()
    {
        var boss = lair.Ready(Lair.Weaver, idle: true);
        var ai = boss.Get<BossAI6>()!;
        // At full health 5 is barred, whatever its weight. 0 outweighs the rest but may not follow
        // itself, so it takes every other draw. The draws between are shared by 1 and 2 at 3 to 1:
        // 1/2 * 3/4 = .375.
        ai.attackBite = ai.attackRange =
            [new() { index = 0, random = 1e6f }, new() { index = 5, random = 50 }, new() { index = 1, random = 3 }, new() { index = 2 }];
        Assert.Equal(.375, Draws(boss, 2000).Count(static pattern => pattern == 1) / 2000.0, .03);
        // With 5 barred and 3 just drawn nothing else is open, so 3 comes again.
        ai.attackBite = ai.attackRange = [new() { index = 3 }, new() { index = 5 }];
        Assert.Equal([3, 3, 3], Draws(boss, 3));
    }

    [Theory]
    [InlineData(Lair.Grindmaw, -6, -1)]
    [InlineData(Lair.Weaver, 6, 1)]
    public void It_enters_five_from_the_hero_towards_the_middle(int id, float heroX, float x)
    {
        lair.Place(heroX);
        lair.World.Run(2);
        // Ready asks for x = 4, but these two choose their own place: -6 + 5 = -1 and 6 - 5 = 1.
        Assert.Equal(x, lair.Ready(id, idle: true).positionX, .05f);
    }

    [Theory]
    [InlineData(Lair.Grindmaw, 5.7)]
    [InlineData(Lair.Weaver, 7)]
    public void Passing_by_it_stays_in_the_air_and_leaves_unbeaten(int id, double seconds)
    {
        var kills = 0;
        lair.Place(-4);
        lair.Mode.RegisterListener(EventID.KillEnemy, (_, _) => kills++);
        var boss = lair.Sparring.Spawn(id, isSpecial: true);
        // A fixed speed, since the seconds expected below depend on it.
        boss.stat.moveSpeed.BaseValue = 2;
        lair.World.Run(1);
        Assert.True(boss.positionY > 2 && !boss.CanHurt);
        // One second has already run, so of 5.7 s there are 4.7 left.
        Assert.Equal(seconds - 1, lair.Until(() => !boss.Object.Active), .1);
        Assert.Equal((0, 0, 0), (kills, ManagerMapBase.numEnemy, lair.Lost));
    }

    [Fact]
    public void After_two_seconds_on_its_way_it_tries_something_else()
    {
        var boss = lair.Ready(Lair.Grindmaw);
        var ai = boss.Get<BossAI5>()!;
        // Waits for a pause, so that no attack is under way when places and patterns are
        // exchanged.
        lair.Until(() => ai.stepAttack!.typeStep == TypeStep.Wait);
        lair.Place(-7);
        boss.Position = boss.Position with { X = 7 };
        (ai.attackRange, ai.attackBite) = ([new() { index = 0 }], [new() { index = 0 }]);
        // Draws 0, the one pattern on offer, with 14 metres to go. The list is exchanged right
        // afterwards, so seeing 3 means that it has given up on 0 and drawn again.
        ai.RandomAttack();
        ai.attackRange = [new() { index = 3 }];
        Assert.InRange(lair.Until(() => ai.indexAttack == 3), 1.5, 2.2);
    }

    // ---- Grindmaw ----

    [Fact]
    public void White_heat_lasts_five_seconds_from_its_last_stoking_and_is_taken_back_whole()
    {
        var boss = Doing(Lair.Grindmaw, "stoke", 6);
        var (ai, stat) = (boss.Get<BossAI5>()!, boss.stat);
        // Read before the glow begins; the factors below are measured against these numbers.
        var cold = Numbers();
        Hero.stat.gungnir.Damage = 5;
        stat.gungnir.Run(Hero);
        lair.Until(() => boss.skeletonAnimation.Lit);
        var health = stat.health.Hp;
        lair.World.Run(3.01);
        // Stoked again after 3.01 s. The glow must then last 5 s more, not the 2 s left of the
        // first.
        ai.SetStateImmortal();
        // Damage, defence, attack speed and move speed. Had the second stoking been added to the
        // first, they would read 1.2, 4, 1.4 and 1.7.
        Assert.Equal([1.1, 2, 1.2, 1.3], Factors());
        Assert.Equal(5, lair.Until(() => !boss.skeletonAnimation.Lit), .1);
        Assert.Equal([1, 1, 1, 1], Factors());
        Assert.Equal((health, false), (stat.health.Hp, ai.effectImmortal.Active));

        float[] Numbers() => [stat.physicalDamage.GetFinal(), stat.physicalDefense.FinalValue, stat.attackSpeed.GetFinal(), stat.moveSpeed.GetFinal()];

        IEnumerable<double> Factors() => Numbers().Zip(cold, static (now, before) => Math.Round(now / before, 1));
    }

    [Fact]
    public void White_heat_ends_within_a_second_of_its_death()
    {
        var boss = lair.Ready(Lair.Grindmaw, idle: true);
        var ai = boss.Get<BossAI5>()!;
        ai.SetStateImmortal();
        Lair.Kill(boss);
        // Far less than the five seconds that the glow would last on a living boss.
        lair.Until(() => !ai.effectImmortal.Active, 1.1);
    }

    [Fact]
    public void It_does_not_stoke_while_it_glows()
    {
        var boss = lair.Ready(Lair.Grindmaw, idle: true);
        boss.Get<BossAI5>()!.SetStateImmortal();
        // Pattern 6 is among its draws at full health when it does not glow.
        Assert.DoesNotContain(6, Draws(boss, 200));
    }

    [Fact]
    public void Its_fire_hurts_on_entering_and_each_second()
    {
        var boss = Doing(Lair.Grindmaw, "idle", 6);
        var (fire, hits, frame) = (OneShot.Show(Templates.Current.Find("Enemy/Things/Emberworks/FireZone")!, Vector3.Zero), new List<double>(), 0);
        boss.Own(fire);
        // The lambda reads frame when the hit falls, so hits holds seconds at 60 frames each,
        // rounded to a tenth.
        fire.GetInChildren<DamageController>(true)!.onGiveDamage = () => hits.Add(Math.Round(frame / 60.0, 1));
        for (; frame < 300; frame++)
        {
            // He is away from 2.2 s to 2.5 s. Coming back hurts at once and starts the second
            // anew: 2.5 and 3.5, not 2.8 and 3.8. The loop runs on to 5 s, so a further hit at 4.5
            // would fail the test.
            if (frame is 130 or 150) lair.Place(frame == 130 ? 3 : 0);
            lair.World.Step();
        }
        Assert.Equal([.8, 1.8, 2.5, 3.5], hits);
        Assert.True(lair.Lost > 0);
    }

    // ---- the Weaver ----

    [Fact]
    public void A_hero_right_under_her_drives_her_off_early()
    {
        lair.Place(-4);
        var boss = lair.Sparring.Spawn(Lair.Weaver, isSpecial: true);
        lair.World.Run(1.5);
        lair.Place(boss.positionX);
        // Gone 3.5 s after she came, where the undisturbed passage above takes 7.
        Assert.Equal(2, lair.Until(() => !boss.Object.Active), .1);
    }

    [Theory]
    [InlineData(-3, -3)]
    [InlineData(-9, -7.8)]
    public void She_leaps_on_the_hero_within_the_gates_and_cannot_be_hit_meanwhile(float heroX, float lands)
    {
        var boss = Doing(Lair.Weaver, "leap", 5);
        lair.Until(() => !boss.CanHurt);
        // The hero is held at heroX until she has crossed the middle, so she must aim at where he
        // is now and not at where he stood when she leapt. For -9 she stops short at -7.8.
        lair.Until(() =>
        {
            lair.Place(heroX);
            return boss.positionX < 0;
        });
        Assert.Equal(lands, boss.positionX, .3f);
        // Out from under her before she comes down, or the check on Lost would fail.
        lair.Place(4);
        Assert.InRange(lair.Until(() => boss.CanHurt), .9, 1.3);
        Assert.Equal(0, lair.Lost);
    }

    /// <summary>The slowest hero, in her acid, with his dash spent, a quarter of a second after the mark appeared.</summary>
    [Fact]
    public void Her_leap_can_be_walked_away_from()
    {
        Doing(Lair.Weaver, "leap", 5);
        // The usual 4, slowed to 2.8.
        Hero.stat.moveSpeed.BaseValue = 4 * .7f;
        lair.Until(() => lair.Running<Lingering>().Exists(static mark => mark.Object.Name == "mark" && mark.Object.ActiveInTree));
        lair.World.Run(.25);
        lair.Sparring.Play("hold A 2");
        Assert.Equal(0, lair.Lost);
    }

    [Fact]
    public void While_he_is_held_in_silk_she_begins_nothing_hard_but_her_leap()
    {
        var boss = lair.Ready(Lair.Weaver, 3, idle: true);
        // Half her health opens 4 and 5 as well; of all she could draw at this distance, 0, 1 and
        // 2 must be missing.
        boss.stat.health.Hp = .5f * boss.stat.health.GetFinal();
        Wrap();
        Assert.Equal([3, 4, 5], Draws(boss, 200).Distinct().Order());
    }

    /// <summary>
    /// Binds the hero directly, without her having to hit him with the snare.
    /// </summary>
    void Wrap() => Hero.Object.GetOrAdd<SkillSpiderSilk>().StartSilk(Templates.Current.Get("Enemy/Things/Silkhollow/Wrap").Get<EffectSilk>()!, Hero);

    [Fact]
    public void Whoever_is_held_in_silk_has_time_to_answer_once_he_is_free()
    {
        var boss = Doing(Lair.Weaver, "leap", 3);
        lair.Until(() => !boss.CanHurt);
        // Wrapped when she is already in the air, so the leap has to hold back until he is free
        // and then leave him over a second.
        Wrap();
        lair.Until(() => !Hero.isFreeze);
        Assert.Equal(0, lair.Lost);
        Assert.InRange(lair.Until(() => lair.Lost > 0), 1.1, 1.4);
    }

    /// <summary>She backs off from whoever presses on her, and with a gate at her back nobody could dash past her.</summary>
    [Fact]
    public void After_a_bite_she_leaves_the_gate_behind_her()
    {
        var boss = lair.Ready(Lair.Weaver, idle: true);
        var gate = ManagerSpawnEnemyBase.controls.posGateRight.Position.X;
        // He stands 1.3 metres in front of her, and she has .2 metres to the gate.
        lair.Place(gate - 1.5f);
        lair.Perform(boss, gate - .2f, boss.list_a_attack[0].stepAttack);
        lair.Until(() => boss.positionX < Hero.positionX - 2);
        // If he has not moved, the wait already ensures 3.5: his 1.5 metres from the gate and 2
        // more. The upper bound keeps her from going too far.
        Assert.InRange(gate - boss.positionX, 3.5f, 6);
    }

    [Fact]
    public void Her_brood_hatches_before_her_is_small_fry_and_does_not_count()
    {
        var boss = Doing(Lair.Weaver, "nest", 6, level: 3);
        // She is on the list herself, so the brood begins with the second entry.
        lair.Until(() => lair.Mode.listEnemies.Count > 1);
        lair.World.Run(1);
        var brood = lair.Mode.listEnemies.Where(enemy => enemy != boss).Cast<EnemyController>().ToList();
        Assert.InRange(brood.Count, 4, 5);
        // The hero is to her left, so a positive difference means that they hatch on his side, two
        // to five metres before her.
        Assert.All(brood, child => Assert.InRange(boss.positionX - child.positionX, 1.99f, 5.01f));
        Assert.All(brood, child => Assert.True(child.stat.health.Hp < boss.stat.health.Hp / 50));
        Assert.All(brood, static child => Assert.Equal(3, child.Level.Lv));
        lair.Until(() => lair.Lost > 0);
        brood.ForEach(Lair.Kill);
        // The one left is the Weaver: neither hatching nor dying has touched the count.
        Assert.Equal(1, ManagerMapBase.numEnemy);
    }

    [Fact]
    public void Her_acid_slows_whoever_stands_in_it_until_it_has_dried()
    {
        var own = Hero.stat.moveSpeed.BaseValue;
        Doing(Lair.Weaver, "acid", 3.4f);
        lair.Until(() => Hero.stat.moveSpeed.BaseValue < own);
        // The speed must come back exactly, not nearly. The limit is 12 because the default of 10
        // would lie right on the edge of the range.
        Assert.InRange(lair.Until(() => Hero.stat.moveSpeed.BaseValue == own, 12), 8, 10);
        Assert.Empty(lair.Running<EffectAxitBoss6>());
    }

    [Theory]
    [InlineData(false, 3.9)]
    [InlineData(true, 0)]
    public void Her_snare_wraps_the_hero_in_silk_not_in_ice_and_lets_the_dead_go(bool dies, double seconds)
    {
        Doing(Lair.Weaver, "silk", 4.1f);
        lair.Until(() => Hero.isFreeze);
        // isFreeze is set by silk too, so the picture has to tell the two apart.
        Assert.DoesNotContain(lair.Running<StatusEffect>(), static effect => effect.Object.Name.StartsWith(nameof(FighterStatus.Frozen)));
        if (dies) Hero.ReduceHealth(1e7f, false);
        // A living hero is held for 3.9 s; a dead one is let go at once.
        Assert.Equal(seconds, lair.Until(() => lair.Running<EffectSilk>().Count == 0), .1);
        Assert.False(Hero.isFreeze || Hero.Get<SkillSpiderSilk>()!.isPlay);
    }
}

/// <summary>
/// Needs a StageMode that can be won, which the sparring mode of a Lair does not offer, so it
/// builds its own game and checks the faults itself.
/// </summary>
public sealed class LeftOverChildrenTests
{
    [Fact]
    public void The_brood_falls_when_the_stage_is_won_and_counts_as_no_kill()
    {
        using var game = new SampleGame(new SamplePlayer(), scene: static () => BattleSamples.Stage(5, 14));
        game.World.Run(1);
        var (mode, kills) = ((StageMode)ManagerModeBase.Instance, 0);
        BattleSamples.Harden(mode.GetPlayer());
        // Enemies are spawned through this shared static, so it must point at a spawn point of
        // this stage first.
        ManagerSpawnEnemyBase.controls = mode.managerMapBase.SpawnPoint[0];
        var weaver = ManagerSpawnEnemyBase.controls.SpawnEnemy(Lair.Weaver, 0, false);
        game.World.Until(() => weaver.CanHurt, 10);
        Lair.Drill(weaver, Lair.Attack("nest", -1, 20), Lair.Rest(2));
        game.World.Until(() => Brood().Count >= 4, 10);
        mode.RegisterListener(EventID.KillEnemy, (_, _) => kills++);

        while (mode.TotalEnemyRemaining > 1) mode.CheckTotalEnemy();
        // Counting the stage down to its last enemy must leave the brood alive; it is her death
        // that wins.
        Assert.DoesNotContain(Brood(), static child => child.isDead);
        Lair.Kill(weaver);
        Assert.True(mode.isWinGame);
        // They are off the list as soon as the stage is won, while their bodies may stay in the
        // scene for up to six seconds more.
        Assert.DoesNotContain(mode.listEnemies, static enemy => enemy is EnemyController { dontCountDie: true });
        game.World.Until(() => Brood().Count == 0, 6);
        Assert.Equal(1, kills);
        Assert.Empty(game.Faults);

        // Searches the scene and not listEnemies, so children already struck off the list are
        // still found.
        List<EnemyController> Brood() => game.World.Scene.GetAll<EnemyController>().FindAll(static enemy => enemy.dontCountDie);
    }
}
