/*
 * Tests the shots of the three ranged heroes, from held keys and single presses down to bullets
 * spawned by hand, and the spline on its own. Dummies stand at signed distances, positive to the
 * right, and collect every hit in Hits until Forget or Reset, so the expected counts often include
 * earlier shots. Several tests also look at the pool, since a bullet has to go back there and work
 * again when it is next spawned.
 */
namespace Tavro.Tests;

/// <summary>The plain shots of Pip, Sylas and Ondine.</summary>
public sealed class ShotTests
{
    /// <summary>One whole combo at two in a row, each as tall as a boss.</summary>
    [Theory]
    [InlineData(Yard.Pip, 3, 4), InlineData(Yard.Sylas, 4, 10), InlineData(Yard.Ondine, 3, 4)]
    public void Each_shot_of_a_combo_is_a_blow_on_the_first_in_its_way(int kind, int steps, int shots)
    {
        using var yard = new Yard(kind);
        var (hero, begun) = (yard.Hero, yard.RecordAttacks());
        var dummies = yard.Dummies(2.5f, 4, -2.5f, -4);
        // Without critical hits every hit can be compared with the plain blow.
        hero.stat.criticalRate = new Stat.CriticalRate(0);
        foreach (var dummy in dummies) dummy.Enemy.Get<BoxCollider>()!.Size = new Vector2(.6f, 4);
        foreach (var left in (bool[])[false, true])
        {
            // The attacks are counted afresh for each side but the hits are not, so after the left
            // turn the dummy on the right still shows its shots.
            begun.Clear();
            hero.FlipPlayer(left);
            Input.Current.Press(Key.J);
            // J is let go only once the last step has begun: sooner would cut the combo short,
            // later could start another.
            yard.Until(() => begun.Count == steps);
            yard.Play("up J; run 3");
            // Sylas, for example, gives [10, 0, 0, 0] to the right and then [10, 0, 10, 0]; the
            // dummies behind the first ones get nothing.
            Assert.Equal([shots, 0, left ? shots : 0, 0], dummies.Select(static dummy => dummy.Hits.Count));
            Assert.Empty(yard.OutOfPool);
        }
        Assert.All(dummies.SelectMany(static dummy => dummy.Hits), hit => Assert.Equal(yard.Blow, hit, 2f));
        Assert.Equal(hero.stat.health.GetFinal(), yard.Hp);
    }

    [Theory]
    [InlineData(Yard.Pip), InlineData(Yard.Sylas), InlineData(Yard.Ondine)]
    public void A_shot_meets_the_small_near_and_far_passes_who_cannot_be_hurt_and_is_spent_on_whom_it_kills(int kind)
    {
        using var yard = new Yard(kind);
        var dummies = yard.Dummies(.3f, 6.5f);
        var (near, far) = (dummies[0], dummies[1]);
        yard.Play("press J; run 2");
        Assert.Equal((1, 0), (near.Hits.Count, far.Hits.Count));
        if (kind != Yard.Ondine)
        {
            near.Enemy.CanHurt = false;
            yard.Play("press J; run 2");
            // The near one keeps its single old hit, and the shot that passed through it is the
            // far one's first.
            Assert.Equal((1, 1), (near.Hits.Count, far.Hits.Count));
            far.Forget();
        }
        (near.Enemy.CanHurt, near.Enemy.stat.health.Hp) = (true, 1);
        yard.Play("press J; run 2");
        // The far one was cleared above, so 0 means that the killing shot did not fly on.
        Assert.Equal((true, 0), (near.Enemy.isDead, far.Hits.Count));
    }

    [Theory]
    [InlineData(Yard.Pip, false, "air-attack", 1, .52), InlineData(Yard.Pip, true, "jump_attack_laser", 1, .9)]
    [InlineData(Yard.Sylas, false, "jump_middle_attack", 5, .25), InlineData(Yard.Ondine, false, "air-attack", 1, .5)]
    public void Each_weapon_has_its_shot_in_the_air(int kind, bool withLance, string animation, int shots, double share)
    {
        using var yard = new Yard(kind, 35);
        var dummy = yard.Dummies(2.5f)[0];
        dummy.Enemy.Get<BoxCollider>()!.Size = new Vector2(.6f, 8);
        (yard.Hero.stat.criticalRate, yard.Hero.statPlayer.desolator.Rate) = (new Stat.CriticalRate(0), 0);
        if (withLance)
        {
            yard.Equip(1, SkillTypeName.UltraTechnology);
            yard.Play("press D1; run 1");
        }
        // Recording starts after D1, so that only the attack in the air is in the list.
        var begun = yard.RecordAttacks();
        yard.Play("press K; run .1; press J; run 2");
        Assert.Equal((animation, shots), (Assert.Single(begun), dummy.Hits.Count));
        // The share is for each hit: the five shots of Sylas at .25 together make 1.25 times his
        // damage.
        Assert.All(dummy.Hits, hit => Assert.Equal(share * yard.Hero.stat.physicalDamage.GetFinal(), hit, 3.0));
    }

    [Theory]
    [InlineData(Yard.Pip), InlineData(Yard.Sylas), InlineData(Yard.Ondine)]
    public void Steady_shooting_makes_nothing_new_and_hardly_any_garbage(int kind)
    {
        using var yard = new Yard(kind);
        // Six seconds of fire fill the pool before anything is counted, and J stays down through
        // the measurement.
        yard.Play("down J; run 6");
        var made = yard.World.Scene.GetAll<PoolIdentify>(true).Count;
        // Each call steps the world as well, so the count below comes after 600 more steps of
        // shooting.
        Assert.InRange(Enumerable.Range(0, 600).Average(_ => yard.World.GarbageOfStep()), 0, 300);
        Assert.Equal(made, yard.World.Scene.GetAll<PoolIdentify>(true).Count);
    }

    [Theory]
    [InlineData(Yard.Pip), InlineData(Yard.Sylas)]
    public void A_shot_from_the_middle_of_a_dash_takes_no_health(int kind)
    {
        using var yard = new Yard(kind);
        var dummy = yard.Dummies(2.5f)[0];
        yard.Hero.inputHandler.isDash = true;
        ((RangedHero)yard.Hero).ShootEvent("attack_c", "shoot_normal");
        yard.World.Run(.5);
        Assert.Empty(dummy.Hits);
    }

    [Fact]
    public void Only_Pips_plain_bullets_count_towards_the_last_one()
    {
        using var yard = new Yard(Yard.Pip, 35);
        yard.Equip(1, SkillTypeName.ComboShoot);
        yard.Play("press J; run 1; press D1; run 3; press J; run 1");
        // Of the three attacks only the two with J count; the bullets of the skill on D1 add
        // nothing.
        Assert.Equal(2, yard.Hero.statPlayer.theLastBullet.CurrentBullet);
    }

    [Fact]
    public void Ondine_aims_at_the_nearest_in_front_that_she_may_and_follows_him()
    {
        using var yard = new Yard(Yard.Ondine);
        var (mage, dummies) = ((MageController)yard.Hero, yard.Dummies(-1, 6, 2, 3, 4));
        (dummies[2].Enemy.isBoss, dummies[2].Enemy.isSpecial, dummies[4].Enemy.isBoss) = (true, true, true);
        dummies[3].Enemy.rigitBody.Kinematic = dummies[4].Enemy.rigitBody.Kinematic = true;
        dummies[3].Enemy.Position -= Vector3.UnitY * 2;
        // The one at 4 wins: -1 is behind her, 6 is farther, 2 is both boss and special, and 3
        // stands two units lower.
        Assert.Same(dummies[4].Enemy, mage.GetEnemyDirection());
        (var reach, mage.rangeAttack) = (mage.rangeAttack, 3.9f);
        // A reach of 3.9 falls just short of the one at 4, and the others are still ruled out.
        Assert.Null(mage.GetEnemyDirection());

        mage.rangeAttack = reach;
        // The one at 2 would stand in the bullet's way, so it is moved behind her.
        dummies[2].Reset(-6);
        yard.Tap(Key.J);
        yard.Until(() => yard.World.Scene.GetInChildren<MageBulletController>() is not null);
        // The target moves only after the bullet exists, so a hit proves that the bullet follows
        // and does not fly to the old place.
        dummies[4].Enemy.Position += new Vector3(1, 3, 0);
        yard.World.Run(1);
        Assert.Equal([0, 0, 0, 0, 1], dummies.Select(static dummy => dummy.Hits.Count));
    }

    [Theory]
    [InlineData(TypeBulletMage.Curve, 5), InlineData(TypeBulletMage.Curve, -7), InlineData(TypeBulletMage.Target, 5), InlineData(TypeBulletMage.Target, -1)]
    public void Her_bullet_ends_once_at_its_target_and_does_not_outlast_one_that_is_gone(TypeBulletMage flight, float way)
    {
        using var yard = new Yard(Yard.Ondine);
        var (mage, from) = ((MageController)yard.Hero, new Vector3(0, flight == TypeBulletMage.Curve ? .6f : 2, 0));
        // Eight bullets reach their targets and the ninth loses its own before the first step.
        // They come from the pool, so anything one flight leaves behind would spoil the next.
        for (var shot = 0; shot < 9; shot++)
        {
            var (target, ends, isLost) = (yard.World.Scene.Add("target"), 0, shot == 8);
            target.Position = from + Vector3.UnitX * way;
            var bullet = SmartPool.Instance.Spawn(mage.mageBullet.Object, from).Get<MageBulletController>()!;
            bullet.damageController.characterController = mage;
            bullet.damageController.SetSkillDamage(1);
            bullet.SetTarget(mage, target, () => ends++, flight);
            if (isLost) target.Destroy();
            yard.Until(() => !bullet.Object.Active, 1.5);
            // The counter is new for each shot, so a second call of the callback would show as 2.
            Assert.Equal(1, ends);
            if (!isLost) Assert.Equal(way, bullet.bullet.Position.X, .5);
        }
    }

    [Fact]
    public void Her_bullet_ends_at_the_ground()
    {
        using var yard = new Yard(Yard.Ondine);
        var mage = (MageController)yard.Hero;
        var bullet = SmartPool.Instance.Spawn(mage.mageBullet.Object, new Vector3(2, 1, 0)).Get<MageBulletController>()!;
        // The goal lies four units below the ground, so a bullet that stops near height 0 was
        // stopped by the ground; it also has to manage without a callback.
        bullet.SetTarget(mage, new Vector3(6, -4, 0), null, TypeBulletMage.Curve);
        yard.Until(() => !bullet.Object.Active, 1.5);
        Assert.InRange(bullet.bullet.Position.Y, -.3, .1);
    }

    [Fact]
    public void A_spline_of_two_curves_passes_its_joint_halfway_and_keeps_to_its_ends()
    {
        var spline = new SceneObject { LocalPosition = new Vector3(10, 0, 0), LocalScale = new Vector2(2) }
            .Add(new BezierSpline { points = [new(0, 0), new(0, 1), new(1, 1), new(1, 0), new(1, -1), new(2, -1), new(2, 0)] });
        // Seven points make two cubic curves that share (1, 0). At .25 the first is halfway, at
        // (.5, .75), which doubled and moved by 10 gives (11, 1.5). -1 and 2 are held to the ends.
        Assert.Equal([new(10, 0), new(11, 1.5f), new(12, 0), new Vector2(14, 0)], ((float[])[-1, .25f, .5f, 2]).Select(spline.GetPoint));
        // At the joint the second curve counts: 3 times the step from (1, 0) to (1, -1) is (0,
        // -3), and the scale doubles it; the position adds nothing.
        Assert.Equal(new Vector2(0, -6), spline.GetVelocity(.5f));
    }

    [Theory]
    [InlineData(-1, "", "Bullet_"), InlineData(7, "skin-4-7", "BulletGod_")]
    public void In_the_costume_of_the_gods_all_that_she_brings_forth_wears_it_too(int costume, string look, string bullet)
    {
        using var yard = new Yard(Yard.Ondine, 35);
        // -1 stands for no costume, so the flag is false and the plain look is expected.
        yard.Hero.skinPlayer.UpdateInfoSkin(0, 0, costume >= 0, costume);
        yard.Dummies(5);
        yard.World.Run(1);
        HashSet<string> looks = [], bullets = [];
        Input.Current.Press(Key.J);
        for (var frame = 0; frame < 800; frame++)
        {
            // Each skill key is tapped for 50 frames in turn, D1 to D4, and the round starts again
            // every 200, while J stays held.
            yard.Tap(Key.D1 + frame / 50 % 4);
            looks.UnionWith(yard.World.Scene.GetAll<SkillEffect>().Select(static effect => effect.figure.Look));
            // The last two characters of the name are cut off, so that bullets differing only
            // there count as one kind.
            bullets.UnionWith(yard.World.Scene.GetAll<MageBulletController>().Select(static shot => shot.Object.Name[..^2]));
        }
        Assert.Equal([look], looks.Append(yard.Mode.listPets[0].skeletonAnimation.Look).Distinct());
        // A set has no order of its own, so it is sorted before the comparison.
        Assert.Equal([bullet, "Sprite" + bullet], bullets.Order());
    }
}
