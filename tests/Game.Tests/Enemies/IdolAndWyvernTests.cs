/*
 * Tries the Idol, the Wyvern and some other bosses on a hero who is moved about by hand. xunit
 * builds a new object for each case, so every case has its own Lair, and disposing of it fails the
 * test if the game has recorded faults. Bosses come in through Ready, awake and able to be hurt,
 * through Changed, altered while still asleep, or straight from Sparring.Spawn; with isSpecial
 * they pass by and leave. Most checks then step the world and compare positions, animation tracks
 * and lair.Lost, the health the hero is missing.
 */
using static Tavro.Tests.Lair;

namespace Tavro.Tests;

/// <summary>The Mire Idol and the Pale Wyvern.</summary>
public sealed class IdolAndWyvernTests : IDisposable
{
    readonly Lair lair = new();

    public void Dispose() => lair.Dispose();

    [Theory]
    [InlineData(Idol, 25, Snake), InlineData(Yeti, 8, IcicleImp)]
    public void Plain_blows_knock_a_child_loose_that_the_stage_does_not_wait_for(int id, int blows, int childId)
    {
        var parent = lair.Ready(id, idle: true);
        for (var blow = 1; blow <= blows; blow++)
        {
            // Looked at before each blow: with 25 blows, the first 24 must have loosed nothing.
            Assert.Empty(lair.Running<VatRoiRaTuEnemy>());
            // Unlike Lair.Hit this leaves isSkill unset, which makes it a plain blow; the refill
            // after it keeps the parent alive through the whole row.
            parent.TakeDamageCharacter(new DamageAttack { damage = 1, canHurt = true });
            parent.RecoveryFullHP();
        }
        Kill(parent);
        // One entry left means that the parent is off the list and the child is on it.
        lair.Until(() => lair.Mode.listEnemies.Count == 1, 3);
        var child = (EnemyController)lair.Mode.listEnemies[0];
        // The child is listed while numEnemy is already 0, so the stage does not wait for it.
        Assert.Equal((childId, 0, 0), (child.id, child.Level.Lv, ManagerMapBase.numEnemy));
        lair.Until(() => lair.Lost > 0, 15);
    }

    [Theory]
    [InlineData(Idol), InlineData(Wyvern)]
    public void Passing_by_it_leaves_without_a_blow(int id)
    {
        var boss = lair.Sparring.Spawn(id, isSpecial: true);
        // The wait ends either way; the check on Active then tells leaving from having become open
        // to blows.
        lair.Until(() => boss.CanHurt || ManagerMapBase.numEnemy == 0);
        Assert.Equal((false, 0), (boss.Object.Active, lair.Lost));
    }

    /// <summary>Nobody shall hammer at it and wait for a number, nor look for the danger in words that hang over his own head.</summary>
    [Theory]
    [InlineData(Knight), InlineData(Idol), InlineData(Wyvern), InlineData(Boss4Controller.Id), InlineData(Grindmaw), InlineData(Weaver)]
    public void Whoever_only_passes_by_is_half_there_to_the_end(int id)
    {
        var boss = lair.Sparring.Spawn(id, isSpecial: true);
        lair.World.Run(.2);
        var words = Assert.Single(lair.Running<PassingWords>());
        for (var frames = 0; frames < 18 * Clock.StepsPerSecond && boss.Object.ActiveInTree; frames++, lair.World.Step())
        {
            // Neither invisible nor solid, and that goes for every part of the boss in every
            // frame.
            Assert.All(boss.Object.GetAll<EnemyController>(), static part => Assert.InRange(part.skeletonAnimation.Colour.A, .1f, .8f));
            var (figure, view) = (boss.skeletonAnimation.Bone("all")!.Position.X, ManagerStateCamera.Instance.Get<Camera>()!.View);
            // Once the figure is out of view, the place of the words is not checked.
            if (figure > view.Low.X && figure < view.High.X) Assert.InRange(words.Position.X - figure, -2.5, 2.5);
        }
        Assert.Equal(0, lair.Lost);
    }

    [Fact]
    public void A_stroke_at_what_cannot_be_hurt_raises_a_shield_and_no_sparks()
    {
        var idol = lair.Sparring.Spawn(Idol, x: 1.5f, isSpecial: true);
        lair.World.Run(1);
        // Its place is read after the second has run, so the hero stands within reach of where it
        // is now.
        lair.Place(idol.positionX - 1.5f);
        lair.Sparring.Play("down J");
        lair.Until(() => lair.Running<StatusEffect>().Exists(static effect => effect is { Object.ActiveInTree: true, mark.Look: "ward" }), 1);
        lair.Sparring.Play("up J");
        Assert.DoesNotContain(idol.Object.GetAll<ColliderChildEnemy>(), static limb => limb.animGetHurt is { Object.ActiveInTree: true });
    }

    [Theory]
    [InlineData(Idol), InlineData(Boss4Controller.Id)]
    public void The_camera_shows_the_boss_and_a_hero_far_away_and_is_his_again_afterwards(int id)
    {
        var camera = ManagerStateCamera.Instance.Get<Camera>()!;
        // Taken before the boss arrives, as the measure for the view after its death.
        var size = camera.View.Size;
        lair.Place(-6);
        var boss = lair.Sparring.Spawn(id);
        lair.World.Run(2.5);
        foreach (var x in (float[])[lair.Hero.positionX, boss.positionX]) Assert.InRange(x, camera.View.Low.X + .9f, camera.View.High.X - .9f);
        boss.BossDie();
        lair.Place(0);
        lair.World.Run(5);
        Assert.Equal(size.X, camera.View.Size.X, .01f);
        Assert.InRange(camera.Position.X - lair.Hero.positionX, -.7f, .7f);
    }

    [Fact]
    public void The_idol_turns_only_under_the_mire_and_attacks_who_keeps_changing_sides()
    {
        var (idol, attacks, turns) = (lair.Ready(Idol), 0, 0);
        (idol.stat.physicalDamage.BaseValue, idol.beginAttack) = (0, () => attacks++);
        for (var frame = 0; frame < 90 * Clock.StepsPerSecond; frame++)
        {
            var facedLeft = idol.flipChar;
            // It was spawned at x = 4, so 7 and 1 lie on either side: the hero is put at its back
            // before every step.
            lair.Place(facedLeft ? 7 : 1);
            lair.Hero.RecoveryFullHP();
            lair.World.Step();
            if (idol.flipChar == facedLeft) continue;
            turns++;
            // A turn is allowed just in this stretch of the animation, while it is under the mire.
            Assert.InRange(idol.skeletonAnimation.On(EnemyTrack.Named)!.Time, .48f, .59f);
        }
        // One turn may come before the first attack, and after that there may be no more turns
        // than attacks: 12 turns need at least 11 attacks.
        Assert.InRange(turns, 10, attacks + 1);
    }

    [Fact]
    public void The_other_kind_of_idol_does_not_turn_as_it_passes()
    {
        // The AI is exchanged while the idol sleeps, so BossAI1 is already off when it enters the
        // scene.
        var idol = lair.Changed(Idol, static idol =>
        {
            idol.Get<BossAI1>()!.Enabled = false;
            idol.Object.Add<BossAI4>();
        }, -4, isSpecial: true);
        idol.AimAt(lair.Hero.transformPosAnim);
        // It faces left with the hero on its right, so it has reason to turn until it is gone.
        lair.Until(() => !idol.flipChar || ManagerMapBase.numEnemy == 0);
        Assert.Equal((true, -4), (idol.flipChar, idol.positionX));
    }

    /// <summary>With his back to a gate the hero leaves it no room to swoop past him.</summary>
    [Theory]
    [InlineData(0), InlineData(7.4f), InlineData(-7.4f)]
    public void The_wyvern_never_walks_in_the_air_and_pants_within_reach_after_every_flight(float heroX)
    {
        lair.Place(heroX);
        var wyvern = lair.Ready(Wyvern, 3);
        (wyvern.stat.physicalDamage.BaseValue, wyvern.stat.health.BaseValue) = (0, 1e6f);
        // Needed after the new base value, so that Hp is filled up to the raised maximum.
        wyvern.RecoveryFullHP();
        var figure = wyvern.skeletonAnimation;
        for (var flight = 0; flight < 8; flight++)
        {
            lair.Until(() => figure.IsPlaying("take-off", EnemyTrack.Attack), 90);
            // The pattern binds before &&: the track must be empty or panting, and still be so one
            // step later.
            lair.Until(() => figure.On(EnemyTrack.Attack) is null or { Name: "pant" } && HasStayedSo());
            Assert.True(figure.IsPlaying("pant", EnemyTrack.Attack));
            Assert.InRange(wyvern.positionX, -7.5, 7.5);
            lair.Hero.RecoveryFullHP();
        }

        // Steps the world itself, so that an empty track for a single frame between two animations
        // is not taken for the end of the flight.
        bool HasStayedSo()
        {
            lair.World.Step();
            return figure.On(EnemyTrack.Attack) is null or { Name: "pant" };
        }
    }

    [Fact]
    public void A_boss_on_the_wing_climbs_to_its_point_comes_down_to_bite_and_ends_its_dive_on_the_ground()
    {
        // Set before it wakes, so it flies from its first frame.
        var boss = lair.Changed(Wyvern, static boss => (boss.isFly, boss.isFlyGra, boss.flyHeight) = (true, true, 3), idle: true);
        var climb = new StepAttack { typeStep = TypeStep.MoveBackPlayer, MoveAway = new Vector2(.1f, 3) };
        var dive = Attack("swoop", 0, 9);
        (dive.typeStep, dive.loopAnim, dive.isFlyAttack) = (TypeStep.AttackToPlayerPosGround, true, true);
        var (bite, rest) = (Attack("attack-1", 3.8f, 5), Rest(9));
        // The climb occurs twice in this pattern, so the waits below hang on bite and rest, which
        // occur once.
        var ai = Drill(boss, climb, bite, climb, dive, rest);
        lair.Until(() => ai.stepAttack == bite);
        Assert.InRange(boss.positionY, 3, 3.1);
        // It climbed to 3 and must have come down to about 1 by the time the bite begins, without
        // drifting from x = 4.
        lair.Until(() => boss.isAttack);
        Assert.InRange(boss.positionY, .9, 1);
        Assert.Equal(4, boss.positionX, .15f);
        lair.Until(() => ai.stepAttack == rest);
        Assert.InRange(boss.positionY, -.3, .1);
    }
}
