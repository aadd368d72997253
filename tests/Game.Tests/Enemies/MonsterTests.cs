/*
 * Plays short scenes between the hero and one or a few enemies in a simulated world, and checks
 * health lost, effects left running and buffs. A scene is set by bringing an enemy in, mostly idle
 * so that the test itself triggers its attack, and by putting the hero where he should or should
 * not be reached. The clock moves just when a test runs, steps or waits for a condition, so the
 * order of these calls is the timing under test. Enemies without a ready template are built by
 * adding a behaviour to a plain one.
 */
using static Tavro.Tests.Lair;

namespace Tavro.Tests;

/// <summary>The habits of single monsters, and what they leave on the hero.</summary>
public sealed class MonsterTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so no case sees the enemies or the lost
    /// health of another.
    /// </summary>
    readonly Lair lair = new();

    public void Dispose() => lair.Dispose();

    PlayerController Hero => lair.Hero;
    /// <summary>
    /// Harps and the stunning area both show themselves through this one buff.
    /// </summary>
    bool IsReversed => Hero.buffController.buffStuning!.isEffecting;

    static DamageAttack Tick(float damage) => new() { damage = damage, canHurt = true, isSkill = true };

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_puffcap_bursts_at_a_touch_and_poisons_only_who_stays(bool stays)
    {
        // The second round starts from what the first left behind, so a puffcap has to burst just
        // as well after another has died.
        for (var life = 0; life < 2; life++)
        {
            lair.Place(0);
            Hero.RecoveryFullHP();
            var puffcap = lair.Ready(Puffcap, 2);
            lair.Until(() => puffcap.isDead);
            // The burst itself costs nothing. The harm comes from the smoke, which is why stepping
            // away at once costs no health at all.
            Assert.Equal((0, 0), (lair.Lost, ManagerMapBase.numEnemy));
            if (!stays) lair.Place(-2);
            lair.World.Run(8);
            Assert.Equal(stays ? .075f : 0, lair.Lost / Hero.stat.health.GetFinal(), .002f);
            Assert.Empty(lair.Running<EffectSmokePoision>());
        }
    }

    [Fact]
    public void A_toadstool_answers_the_fifth_hit_with_spores_that_no_further_hit_stops()
    {
        var toadstool = lair.Ready(Toadstool, 1.2f, idle: true);
        toadstool.isCanFall = false;
        // Hits one to four play the hurt animation and the fifth the burst. The sixth lands 0.15 s
        // later and must find the burst still playing.
        for (var i = 1; i <= 6; i++)
        {
            Hit(toadstool);
            Assert.Equal(i < 5 ? "hurt" : "spore-burst", toadstool.skeletonAnimation.On(EnemyTrack.Hurt)!.Name);
            lair.World.Run(.15);
        }
        Assert.Equal(0, lair.Lost);
        lair.World.Run(7);
        Assert.InRange(lair.Lost / toadstool.stat.physicalDamage.GetFinal(), .45, .75); // Six stings of a tenth.

        // The burst changed the reaction to a hit. After more hits and a death, the next toadstool
        // must start with the plain one again.
        for (var i = 0; i < 4; i++) Hit(toadstool);
        lair.World.Run(.2);
        Kill(toadstool);
        lair.Until(() => !toadstool.Object.Active);
        Assert.Equal("hurt", lair.Ready(Toadstool).a_getHurt);
    }

    [Fact]
    public void A_mossback_plants_as_it_walks_and_its_tree_misses_who_has_moved_on()
    {
        // Standing idle for three seconds it must plant nothing, which ties the saplings counted
        // below to its walking.
        var golem = lair.Ready(Mossback, 6, idle: true);
        lair.World.Run(3);
        Assert.Equal(0, Count("Sapling"));
        Drill(golem, Attack("attack-2", 2, 4), Rest(9));
        lair.Until(() => Count("Sapling") >= 2);
        lair.Until(() => Count("StrikingTree") == 1);
        lair.World.Run(.5);
        // The tree is already there when the hero steps aside, so it has to strike where he stood
        // and not follow him.
        lair.Place(-1);
        lair.Until(() => Count("StrikingTree") == 0, 2);
        Assert.Equal(0, lair.Lost);

        int Count(string name) => lair.Running<OneShot>().Count(effect => effect.Object.Name.StartsWith(name));
    }

    [Fact]
    public void A_shot_hurts_once_and_one_that_misses_is_taken_back()
    {
        var slinger = lair.Ready(Slinger, 5, idle: true);
        slinger.ShootAction();
        lair.Until(() => lair.Lost > 0, 2);
        var lost = lair.Lost;
        lair.Place(-3);
        lair.World.Step(2);
        // Puts the hero back onto the arrow that has already hurt him, while it is still running.
        // A second touch must cost nothing.
        lair.Place(lair.Running<ArrowController>()[0].Position.X);
        // This shot is aimed at a point six above the ground to miss him, and it too has to
        // disappear in the end.
        lair.Ready(Bat, 5, idle: true).ShootAttackEleva(new Vector3(0, 6, 0));
        lair.Until(() => lair.Running<ArrowController>().Count == 0);
        Assert.Equal(lost, lair.Lost);
    }

    [Fact]
    public void A_lob_that_no_arc_leads_to_flies_straight()
    {
        var acorn = SmartPool.Instance.Spawn(lair.Ready(Slinger, 5, idle: true).bullet!, new Vector3(5, 3, 0)).Get<ArrowController>()!;
        acorn.isPrabon = true;
        acorn.ShootRange(new Vector3(0, 2, 0), 100);
        // The target lies 5 to the left and 1 lower, yet the expected flight is level, at full
        // speed to the left.
        Assert.Equal(new Vector2(-acorn.speed, 0), acorn.Get<Body>()!.Velocity);
    }

    [Fact]
    public void A_poison_ticks_each_second_lasts_longer_for_a_new_dose_and_never_kills()
    {
        // The callbacks add 1 and 10, so the sum tells which of them ran and how often.
        var (poison, dose, ended) = (Hero.Object.Add<DamagePoisonSnake>(), Tick(10), 0);
        poison.StartGiveDamage(dose, 2.5f, null, () => ended += 1);
        lair.World.Run(2.1);
        Assert.Equal(20, lair.Lost);
        poison.StartGiveDamage(Tick(99), 2.5f, null, () => ended += 10);
        Hero.Object.Add<SkillMiniMushroom>().StartGiveDamage(Tick(1), 2);
        lair.World.Run(5);
        // 52 is the 20 from before, three more ticks of 10 and two of 1 from the mushroom. The new
        // dose prolongs the poison but does not bring its 99, and its callback replaces the first.
        Assert.Equal((52, 10), (lair.Lost, ended));

        Hero.stat.health.Hp = 15;
        poison.StartGiveDamage(dose, 5);
        lair.World.Run(6);
        // From 15 the first tick leaves 5, and the next has to stop at 1. The dose must still read
        // 10, so a tick may not be cut down in the caller's object.
        Assert.Equal((1, false, 10), (Hero.stat.health.Hp, Hero.isDead, dose.damage));
    }

    [Fact]
    public void A_swamp_slows_while_its_venom_lasts_and_the_heros_speed_comes_back_whatever_else_slowed_him()
    {
        var (speed, swamp, smoke) = (Hero.stat.moveSpeed.BaseValue, Area(), Hero.Object.Add<SkillDragonRed>());
        swamp.Add<VenomSwampDamageController>();
        var owner = lair.Ready(Thornling, 6, idle: true);
        owner.stat.physicalDamage.BaseValue = 3;
        owner.Own(swamp);
        lair.World.Scene.Add(swamp);
        lair.World.Run(7.5);
        // After many ticks the factor is still 0.7 of the base, so it must not be applied again
        // with each tick.
        Assert.Equal(speed * .7f, Hero.stat.moveSpeed.BaseValue);
        Hero.Get<SpeedFactors>()!.Set(smoke, .5f);
        lair.Place(-3);
        // With both factors at work the speed must differ from half, or this wait would end at
        // once. It reaches half when the venom wears off, some seconds after he left, and the
        // smoke's factor stays.
        Assert.InRange(lair.Until(() => Hero.stat.moveSpeed.BaseValue == speed * .5f), 3.4, 5);
        Hero.Get<SpeedFactors>()!.Lift(smoke);

        lair.Place(0);
        lair.Until(() => Hero.stat.moveSpeed.BaseValue < speed, 1);
        swamp.Active = false;
        Hero.ReduceHealth(1e9f, false);
        // A loss this large must give the speed back at once, without the seconds the venom would
        // otherwise last.
        lair.Until(() => Hero.stat.moveSpeed.BaseValue == speed, .1);
    }

    [Fact]
    public void A_snakes_splash_poisons_for_three_seconds()
    {
        var splash = Area(size: 3);
        splash.Add<EffectSnakePosion>().colliderPosion = splash;
        var snake = lair.Changed(Thornling, enemy => enemy.Object.Add(new SnakePosionController { e_Posion = "snarl", effectPosion = splash }), 1, idle: true);
        lair.World.Run(5);
        // The run is longer than the poison: three seconds at 0.015 of his health each make 0.045,
        // and the rest must add nothing.
        Assert.Equal(.045f, lair.Lost / Hero.stat.health.GetFinal(), .002f);
        Assert.Equal(1, snake.positionX);
    }

    [Fact]
    public void A_web_holds_the_hero_once_for_as_long_as_his_cocoon_lasts()
    {
        var cocoon = new SceneObject("cocoon");
        cocoon.Add(new Skeleton { Figure = Templates.Current.Assets.Get<Figure>("silk-wrap") });
        var web = Area("web");
        web.Add(new Skeleton { Figure = Templates.Current.Assets.Get<Figure>("silk-web") });
        web.Add(new EffectSpiderSilk { collider = [web], effectSilkPrefab = cocoon.Add<EffectSilk>() });
        SmartPool.Instance.Spawn(web, Hero.Position);
        lair.Until(() => Hero.isFreeze, .1);
        lair.World.Run(2);
        // The second web meets a hero who is already held. It may neither add a cocoon nor start
        // the time anew.
        SmartPool.Instance.Spawn(web, Hero.Position);
        lair.World.Run(.1);
        Assert.Single(lair.Running<EffectSilk>());
        // About 2.1 s have passed since the first web, so the hold is 3.9 s in all. A restart by
        // the second web would leave nearly that much here.
        Assert.Equal(1.8, lair.Until(() => !Hero.isFreeze), .06);
        lair.Until(() => lair.Running<PassingFigure>().Count == 0, 3.2);
    }

    [Fact]
    public void Harps_confuse_until_two_seconds_after_the_last_has_been_left()
    {
        var (near, far) = (Harper(1), Harper(3));
        lair.Place(2);
        lair.World.Step(2);
        lair.Place(4);
        lair.World.Run(3);
        // He left the near harp three seconds ago, longer than the effect lasts, so the far one
        // alone keeps him confused.
        Assert.True(IsReversed);
        far.Object.Active = false;
        lair.World.Run(1.5);
        lair.Place(near.positionX);
        lair.World.Step(2);
        lair.Place(-4);
        // A short touch of the near harp came 1.5 s into the countdown. Two full seconds must
        // follow it, not the remaining half.
        Assert.Equal(2, lair.Until(() => !IsReversed), .06);

        EnemyController Harper(float x) =>
            lair.Changed(Thornling, static enemy => enemy.Object.Add<NagaHarpController>().collider = enemy.Object.Add(Area(size: 3)), x, idle: true);
    }

    [Fact]
    public void A_hounds_beam_ends_at_what_stands_in_its_way()
    {
        var enemy = lair.Changed(Thornling, static enemy => enemy.Object.Add(new DragonHoundEnemy
        {
            fire = enemy.Object.Add("fire"), target = enemy.Object.Add("end"), layer = [GameLayers.Hero], maxRay = 6, scale = .25f,
            e_Hit = "strike", effect = Templates.Current.Find("Enemy/Things/Amberwood/Sapling")!,
        }), idle: true);
        var hound = enemy.Get<DragonHoundEnemy>()!;
        hound.fire.LocalPosition = new Vector3(0, .5f, 0);
        // At -7 nothing stops the beam: it keeps its full 6, a scale of 1.5, and leaves no flash.
        // At 0 the hero cuts it to 3.73, a scale of about 0.93, with one flash at its end.
        foreach (var (heroX, length, flashes) in new[] { (-7f, 6f, 0), (0, 3.73f, 1) })
        {
            lair.Place(heroX);
            lair.World.Step(2);
            enemy.AttackTarget(0, 0, false);
            lair.Until(() => !enemy.isAttack);
            Assert.Equal(length * .25f, hound.fire.LocalScale.X, .02f);
            Assert.Equal(flashes, lair.Running<OneShot>().Count(static effect => effect.Object.Name.StartsWith("Sapling")));
        }
    }

    [Fact]
    public void A_mage_lights_its_fire_on_the_ground_under_a_hero_in_the_air()
    {
        var fire = Templates.Current.Find("Enemy/Things/Amberwood/StrikingTree");
        var mage = lair.Changed(Thornling, enemy => enemy.Object.Add<DragonMageEnamy>().effect = fire, -4, idle: true);
        Hero.Position = new Vector3(2, 2, 0);
        lair.World.Step();
        mage.AttackTarget(0, 0, false);
        var lit = Assert.Single(lair.Running<TimedBox>()).Object;
        // The hero is at height 2, but the fire must be lit at height 0 below him. The scale of -1
        // mirrors it for a mage who stands to his left.
        Assert.Equal((2, 0, -1), (MathF.Round(lit.Position.X, 1), MathF.Round(lit.Position.Y, 1), lit.LocalScale.X));
        lair.Until(() => lair.Lost > 0, 1);
    }

    /// <summary>It burns from 0.88 s on, for a third of a second.</summary>
    [Theory, InlineData("stands", 1), InlineData("dies", 0), InlineData("falls", 0)]
    public void A_mages_fire_hurts_once_and_goes_out_with_him(string end, int hits)
    {
        var (mage, taken) = (lair.Ready(Mage, 4, idle: true), 0);
        mage.AttackTarget(0, 0, false);
        // Stops shortly before the fire begins to burn, so a mage who dies or falls here must take
        // it with him unburnt.
        lair.World.Run(.8);
        if (end == "dies") Kill(mage);
        else if (end == "falls") Hit(mage, fells: true);
        for (var frame = 0; frame < 40; frame++)
        {
            var lost = lair.Lost;
            // Six frames at 0, six at 2, and so on: he goes in and out of the fire, which must
            // still count as one hit.
            lair.Place(frame / 6 % 2 * 2);
            lair.World.Step();
            if (lair.Lost > lost) taken++;
        }

        Assert.Equal(hits, taken);
    }

    [Fact]
    public void An_aura_strengthens_who_is_in_it_until_its_caster_dies()
    {
        var (caster, near, far) = (lair.Ready(Thornling, 3, idle: true), lair.Ready(Slinger, 4, idle: true), lair.Ready(Slinger, 7, idle: true));
        var aura = Area(size: 4);
        (aura.Tag, aura.Add<ManagerAuraSkill>().typeBuff) = (Tags.Buff, TypeEnemyBuff.Attack);
        near.stat.physicalDamage = new Stat.EnemyPhysicalDamage(100, 0);
        Cast(caster, aura);
        Assert.Equal((0, true), (far.bonusAttack, near.skeletonGhost!.Enabled));
        // With a base damage of 100 the aura has to add roughly 28 to 31 percent.
        Assert.InRange(near.GetDamage(0).damage, 127.9, 131.1);
        Kill(caster);
        lair.World.Step(2);
        // The near slinger has not moved, so it is the caster's death that must end both the bonus
        // and the ghost.
        Assert.Equal((0, false), (near.bonusAttack, near.skeletonGhost.Enabled));

        var haste = Area(size: 2);
        (haste.Tag, haste.Add<ManagerAuraSkill>().typeBuff) = (Tags.Buff, TypeEnemyBuff.Speed);
        Cast(far, haste);
        far.AttackTarget(0, 0, false);
        Assert.Equal(1.25f * far.stat.attackSpeed.GetFinal(), far.skeletonAnimation.TimeScale, .001f);
        // The same slinger is first put beside the caster, where it gains a quarter, and then 4
        // away, where the bonus must be gone again.
        foreach (var (x, share) in new[] { (far.positionX, .25f), (far.positionX - 4, 0) })
        {
            near.Position = new Vector3(x, 0, 0);
            lair.World.Step(3);
            Assert.Equal(share * near.stat.attackSpeed.GetFinal(), near.bonusSpeedAtk);
        }
    }

    [Fact]
    public void A_stunning_area_confuses_and_a_curse_weakens_each_for_its_time()
    {
        var area = Area(size: 4);
        area.Add(new ManagerStunSkill { timeEffect = 2, timeDestroy = .5f });
        Cast(lair.Ready(Thornling, 1.5f, idle: true), area);
        // The area is set to vanish after 0.5 s, but the confusion has to last its own 2 s.
        Assert.Equal(2, lair.Until(() => !IsReversed), .08);
        Assert.Empty(lair.Running<ManagerStunSkill>());

        var curse = Hero.Object.Add<SkillEnemyRedureAtk>();
        curse.Execute(2, .7f);
        lair.World.Run(1);
        curse.Execute(2, .5f);
        Assert.Equal(.5f, Hero.GetDamage(0).reduceDamage);
        // The second curse came after one second, and a full 2 s follow it. Its 0.5 also takes the
        // place of 0.7 rather than being multiplied with it.
        Assert.Equal(2, lair.Until(() => Hero.redureAttack == 1), .04);
    }

    [Fact]
    public void A_part_with_a_box_of_its_own_takes_the_hit_for_the_whole()
    {
        var enemy = lair.Changed(Mossback, static enemy =>
        {
            enemy.haveColliderChild = enemy.useColliderChild = true;
            var head = enemy.Object.Add(Area("head"));
            (head.LocalPosition, head.Add<ColliderChildEnemy>().setPosTextHpHere) = (new Vector3(4, 0, 0), true);
        }, 1.2f, idle: true);
        lair.Sparring.Play("press J; run 1");
        // The body stands within reach at 1.2, but with a part that takes the hits a strike at the
        // body must cost nothing.
        Assert.Equal(1, enemy.stat.health.GetPercent());
        // The head sits 4 in front of the body, so at 5.2 it is the head that is 1.2 from the
        // hero.
        enemy.Position = new Vector3(Hero.positionX + 5.2f, 0, 0);
        lair.Sparring.Play("press J; run 1");
        Assert.True(enemy.stat.health.GetPercent() < 1);
        Assert.Equal("head", enemy.posShowLostHp.Name);
    }

    /// <summary>
    /// Makes the skill the caster's one attack and plays that step directly, so neither distance
    /// nor the enemy's own choice matters. The three steps at the end let the area touch whoever
    /// stands in it, and callers can check right away.
    /// </summary>
    void Cast(EnemyController caster, SceneObject skill)
    {
        skill.Add<SkillObjectController>();
        caster.listObjSkill = [skill];
        caster.list_a_attack = [new() { stepAttack = [new() { isSkillObject = true }] }];
        caster.StepPlayAnim(0, 0, false);
        lair.World.Step(3);
    }
}
