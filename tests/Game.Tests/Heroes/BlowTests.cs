/*
 * Plays fights key by key and checks to the frame how blows, dashes, jumps and skills follow one
 * another. A test sets up a yard, often with a dummy, presses keys through Play, Tap or Input, and
 * steps the world until RecordAttacks or the animation shows the moment it wants. From there it
 * counts frames, hits or positions. Hits of earlier blows are dropped with Forget just before the
 * part that matters, so the order of these calls decides what is counted.
 */
using Tavro.DevTools;
using static Tavro.Fighters.PlayerSpineController;

namespace Tavro.Tests;

/// <summary>Blows that let go, landings, dashes that run out, and keys that are pressed a little too early.</summary>
public sealed class BlowTests
{
    /// <summary>
    /// Blow number 0 in the loops below; the numbers from 1 on are the blows of the chain on the
    /// ground.
    /// </summary>
    const int InTheAir = 0;

    /// <summary>
    /// The animation events that count as a hit: the strike of a weapon, or any event that begins
    /// with "shoot".
    /// </summary>
    static bool IsHit(string name) => name == "strike" || name.StartsWith("shoot", StringComparison.Ordinal);

    /// <summary>Pressed as the blow begins, which is hurried then, and still lands.</summary>
    [Theory]
    [InlineData(Yard.Rowan, 3), InlineData(Yard.Brunna, 3), InlineData(Yard.Pip, 3), InlineData(Yard.Sylas, 4), InlineData(Yard.Ondine, 3)]
    public void A_dash_comes_within_six_frames_of_the_last_hit_of_any_blow(int kind, int blows)
    {
        for (var blow = InTheAir; blow <= blows; blow++)
        {
            using var yard = new Yard(kind);
            var (dummy, begun, frame, lastHit) = (yard.Dummies(1.2f)[0], yard.RecordAttacks(), 0, -1);
            // The handler reads the running frame counter. A hit during step n is noted as n and
            // the counter then goes to n + 1, so a dash that begins in the very step of the hit
            // gives a difference of 1, the least allowed.
            yard.Hero.skeletonAnimation.EventReached += (_, name) => lastHit = IsHit(name) ? frame : lastHit;
            if (blow == InTheAir) yard.Play("press K; run .1");
            yard.Play("down J");
            // The blow in the air is the first one recorded, so 0 waits for one beginning, just as
            // 1 does.
            yard.Until(() => begun.Count == Math.Max(blow, 1));
            yard.World.Step();
            // Hits of the earlier blows in the chain are dropped, so that only the hurried one can
            // satisfy the last check.
            dummy.Forget();
            Input.Current.Press(Key.L);
            for (; !yard.Hero.inputHandler.isDash; frame++) yard.World.Step();
            Assert.InRange(frame - lastHit, 1, 6);
            Assert.InRange(frame, 1, 12);
            Assert.Equal(blow == InTheAir, !yard.Hero.grounded);
            yard.World.Step(10);
            // The blow in the air need not reach the dummy; those on the ground must.
            Assert.True(blow == InTheAir || dummy.Hits.Count > 0, $"blow {blow}");
        }
    }

    /// <summary>They leave from muzzles that are on their way down.</summary>
    [Fact]
    public void Both_shots_of_a_hurried_third_blow_go_straight_ahead()
    {
        // Tries the dash one to eight frames after the third blow has begun, as the height of the
        // muzzles depends on the moment.
        for (var pressedAt = 1; pressedAt <= 8; pressedAt++)
        {
            using var yard = new Yard(Yard.Pip, 35);
            var (dummy, begun) = (yard.Dummies(1.4f)[0], yard.RecordAttacks());
            yard.Play("down J");
            yard.Until(() => begun.Count == 3);
            yard.Play("up J");
            // Drops the hits of the first two blows; exactly two must follow, one for each shot.
            dummy.Forget();
            yard.World.Step(pressedAt);
            yard.Tap(Key.L);
            yard.World.Run(.5);
            Assert.Equal(2, dummy.Hits.Count);
        }
    }

    /// <summary>Also if another press waits by then; but who holds the attack strikes on as ever.</summary>
    [Theory]
    [InlineData(Yard.Rowan, Key.A), InlineData(Yard.Rowan, Key.D), InlineData(Yard.Brunna, Key.A), InlineData(Yard.Brunna, Key.D)]
    public void A_step_leaves_the_third_blow_as_soon_as_it_has_struck(int kind, Key way)
    {
        foreach (var strikesOn in (bool[])[false, true])
        {
            using var yard = new Yard(kind);
            var (hero, dummy, begun) = (yard.Hero, yard.Dummies(1.2f)[0], yard.RecordAttacks());
            yard.Play("down J");
            yard.Until(() => begun.Count == 3);
            // Without the held key, a further press is left waiting, which the step must overrule.
            // In the other round J stays down and the attack has to go on.
            if (!strikesOn)
            {
                yard.Play("up J; run .05");
                yard.Tap(Key.J);
            }
            Input.Current.Press(way);
            dummy.Forget();
            yard.Until(() => dummy.Hits.Count > 0);
            // He has four frames after the hit to leave the blow.
            yard.World.Step(4);
            Assert.Equal(strikesOn, hero.isAttack);
            // The dummy is on the right and he looks there, so only a step to the left turns him,
            // and only if he does not strike on.
            Assert.Equal(way == Key.A && !strikesOn, hero.flipChar);
        }
    }

    /// <summary>The box opens within three frames of the swing, and not over a weapon that has come to rest: the eye would have seen it miss.</summary>
    [Theory, InlineData(Yard.Rowan), InlineData(Yard.Brunna)]
    public void A_blow_hurts_while_the_weapon_swings(int kind)
    {
        for (var blow = InTheAir; blow <= 3; blow++)
        {
            using var yard = new Yard(kind);
            var (hero, begun) = (yard.Hero, yard.RecordAttacks());
            // The boxes are collected while they are still inactive, so that the loop below can
            // see the first one open.
            var (boxes, weapon) = (hero.Object.GetAll<DamageController>(true), hero.skeletonAnimation.Bone("weapon")!);
            if (blow == InTheAir) yard.Play("press K; run .1");
            yard.Play("down J");
            yard.Until(() => begun.Count == Math.Max(blow, 1));
            List<Vector3> tips = [weapon.Tip];
            while (!boxes.Exists(static box => box.Object.ActiveInTree))
            {
                yard.World.Step();
                tips.Add(weapon.Tip);
            }
            // Compares the tip now with the tip three steps earlier. This takes four entries, the
            // first noted as the blow began; a box that opened sooner than three steps after that
            // would make the index throw.
            Assert.True((tips[^1] - tips[^4]).Length() > 1, $"blow {blow}");
        }
    }

    /// <summary>From the first height he falls for eleven frames, from the second for four.</summary>
    [Theory, InlineData(Yard.Rowan), InlineData(Yard.Pip), InlineData(Yard.Sylas), InlineData(Yard.Ondine)]
    public void Nobody_strikes_on_from_the_air_with_his_feet_on_the_ground_but_a_late_press_still_counts(int kind)
    {
        using var yard = new Yard(kind);
        var (hero, begun) = (yard.Hero, yard.RecordAttacks());
        // Pressed at 1.4, the blow starts in the air and must be gone after landing, so the track
        // is empty. Pressed at .5, it comes too late for that, and a blow from the ground must be
        // playing instead.
        foreach (var (height, after) in new[] { (1.4f, "^$"), (.5f, "^attack(-1|_a)$") })
        {
            yard.Tap(Key.K);
            yard.Until(() => hero.positionY < height && hero.rigitBody.Velocity.Y < 0);
            yard.Tap(Key.J);
            yard.Until(() => hero.grounded);
            yard.World.Step(2);
            Assert.Matches(after, yard.Playing(AttackTrack));
            // Lets him come to rest, so that the second round starts from idle.
            yard.World.Run(2);
            Assert.Equal("idle", yard.Playing(MoveTrack));
        }
        // Two presses, but three beginnings in all.
        Assert.Equal(3, begun.Count);
    }

    /// <summary>The third blow and the slam do not turn him; nothing keeps him from going on ahead.</summary>
    [Theory, InlineData(Yard.Rowan), InlineData(Yard.Brunna)]
    public void A_direction_that_he_cannot_take_leaves_him_where_he_is(int kind)
    {
        using var yard = new Yard(kind);
        var hero = yard.Hero;
        yard.Play("down J");
        yard.Until(() => yard.Playing(AttackTrack) == "attack-3");
        // Noted once the third blow plays, since the earlier ones may move him. A held A must then
        // change neither place, side nor blow, while D may still carry him on.
        var from = hero.positionX;
        yard.Play("up J; hold A .2");
        Assert.Equal((from, false, "attack-3"), (hero.positionX, hero.flipChar, yard.Playing(AttackTrack)));
        yard.Play("hold D .1");
        Assert.True(hero.positionX > from);
    }

    /// <summary>Two quick presses ask for two blows; who turns away before the second wants to be gone.</summary>
    [Theory, InlineData(Yard.Rowan), InlineData(Yard.Brunna), InlineData(Yard.Pip), InlineData(Yard.Sylas), InlineData(Yard.Ondine)]
    public void Who_turns_away_is_not_held_by_a_blow_that_has_not_begun(int kind)
    {
        // The order of the keys decides. Here the second press comes before the turn and is
        // dropped with it, so one blow is recorded. Below, D is pressed first and J after it, so
        // both blows come: 1 + 2 = 3.
        using var yard = new Yard(kind);
        var (hero, begun) = (yard.Hero, yard.RecordAttacks());
        yard.Tap(Key.J);
        yard.World.Step(5);
        yard.Tap(Key.J);
        yard.Play("hold A .7");
        Assert.Single(begun);
        Assert.True(hero.flipChar);
        yard.Tap(Key.J);
        yard.World.Step(5);
        Input.Current.Press(Key.D);
        yard.Tap(Key.J);
        yard.World.Run(.7);
        Assert.Equal((3, false), (begun.Count, hero.flipChar));
    }

    /// <summary>
    /// D is still down while A holds, so letting go of A must give the direction back to D without
    /// a new press.
    /// </summary>
    [Fact]
    public void Of_two_opposite_keys_the_later_one_holds()
    {
        using var yard = new Yard();
        var hero = yard.Hero;
        yard.Play("down D; run .1; down A; run .1");
        Assert.Equal((true, -1f), (hero.flipChar, hero.MoveDir.X));
        yard.Play("up A; run .1");
        Assert.Equal((false, 1f), (hero.flipChar, hero.MoveDir.X));
    }

    /// <param name="key">Pressed five frames before it can come.</param>
    /// <param name="landing">It waits for the ground; else for the end of its own rest.</param>
    [Theory, InlineData(Key.L, false), InlineData(Key.D1, false), InlineData(Key.D1, true), InlineData(Key.K, true)]
    public void A_key_that_is_pressed_a_little_too_early_counts(Key key, bool landing)
    {
        using var yard = new Yard(level: 35);
        var (hero, skill) = (yard.Hero, yard.Hero.skillController.GetSkill(0)!);
        if (landing)
        {
            yard.Tap(Key.K);
            // Low and falling, so the ground is only a few frames away.
            yard.Until(() => hero is { positionY: < .55f, rigitBody.Velocity.Y: < 0 });
        }
        else
        {
            // The dash rests for 3 seconds after timeToDash. Set back by 3 and forward by five
            // frames, it is ready in five frames; the skill is treated the same way with its own
            // cooldown.
            hero.inputHandler.timeToDash = yard.World.Clock.GameTime - 3 + 5 / 60.0;
            skill.UsedTime = yard.World.Clock.GameTime - skill.DataLevel.timeCoolDown + 5 / 60.0;
        }
        yard.Tap(key);
        // Nothing may have begun yet, or the press would not have been early.
        Assert.Equal((false, false, landing), (hero.isSkill, hero.inputHandler.isDash, hero.inAir));
        // The limit of .15 is nine frames at sixty a second. A jump counts only if he is rising
        // again, as he is still in the air from the first one.
        yard.Until(() => key == Key.K ? hero is { inAir: true, rigitBody.Velocity.Y: > 0 } : hero.isSkill || hero.inputHandler.isDash, .15);
    }

    /// <summary>
    /// The second J waits behind the running blow when a key comes whose dash or skill cannot start
    /// yet. That key must not take the place of the waiting blow.
    /// </summary>
    [Theory, InlineData(Key.L), InlineData(Key.D1)]
    public void What_still_has_to_rest_does_not_swallow_a_blow_that_waits(Key resting)
    {
        using var yard = new Yard(level: 35);
        var begun = yard.RecordAttacks();
        (yard.Hero.inputHandler.timeToDash, yard.Hero.skillController.GetSkill(0)!.UsedTime) = (yard.World.Clock.GameTime, yard.World.Clock.GameTime);
        yard.Tap(Key.J);
        yard.World.Step(4);
        yard.Tap(Key.J);
        yard.Tap(resting);
        yard.World.Run(1);
        Assert.Equal(["attack-1", "attack-2"], begun);
    }

    [Theory, InlineData(Yard.Rowan), InlineData(Yard.Brunna), InlineData(Yard.Pip), InlineData(Yard.Sylas), InlineData(Yard.Ondine)]
    public void A_dash_runs_out_into_the_run(int kind)
    {
        using var yard = new Yard(kind);
        var hero = yard.Hero;
        yard.Play("down D; run .3");
        yard.Tap(Key.L);
        // The way he runs in one frame, at sixty frames a second.
        var stride = hero.stat.moveSpeed.GetFinal() / 60;
        // Measures the animated position frame by frame for forty frames, through the dash and
        // into the run. Each frame must bring more than three quarters of a running stride, so a
        // halt between the two is noticed.
        for (var (frame, seen) = (0, hero.transformPosAnim.Position.X); frame < 40; frame++, seen = hero.transformPosAnim.Position.X)
        {
            yard.World.Step();
            Assert.True(hero.transformPosAnim.Position.X - seen > stride * .75f, $"frame {frame}: {hero.transformPosAnim.Position.X - seen}");
        }
        Assert.Equal("run", yard.Playing(MoveTrack));
    }

    [Theory, InlineData(Yard.Rowan), InlineData(Yard.Brunna), InlineData(Yard.Pip), InlineData(Yard.Sylas), InlineData(Yard.Ondine)]
    public void Who_runs_on_after_a_jump_still_lands(int kind)
    {
        using var yard = new Yard(kind);
        List<string> heard = [];
        yard.Play("down D; run .1");
        yard.Tap(Key.K);
        // Listens only after the jump has been pressed, so that the one "land" must come from this
        // jump. Other events may be heard as well.
        yard.Hero.skeletonAnimation.EventReached += (_, name) => heard.Add(name);
        // Waits for the take-off first, since waiting for the ground alone would be over at once.
        yard.Until(() => yard.Hero.inAir);
        yard.Until(() => !yard.Hero.inAir);
        yard.World.Step(2);
        Assert.Single(heard, "land");
        Assert.Equal("run", yard.Playing(MoveTrack));
    }

    /// <summary>He stands so close that most shots come out behind his victim.</summary>
    [Theory]
    [InlineData(Yard.Rowan, 1), InlineData(Yard.Brunna, -1), InlineData(Yard.Pip, 1), InlineData(Yard.Pip, -1)]
    [InlineData(Yard.Sylas, 1), InlineData(Yard.Ondine, -1)]
    public void Whoever_is_struck_is_pushed_away_from_the_hero(int kind, int side)
    {
        using var yard = new Yard(kind);
        var enemy = yard.Dummies(.5f * side)[0].Enemy;
        (enemy.useVelocityPushBack, enemy.isCanFall) = (true, false);
        // Turns him towards the enemy, who stands .5 away on the given side.
        yard.Hero.FlipPlayer(side < 0);
        yard.Play("hold J .8");
        // Multiplying by the side makes the distance positive on both sides: an enemy .9 to the
        // left gives -.9 * -1 = .9. A push to the wrong side brings it below .6.
        Assert.True((enemy.positionX - yard.Hero.positionX) * side > .6f, $"at {enemy.positionX}");
    }

    /// <summary>
    /// The three dummies stand at different distances, and each must have been hit two or three
    /// times after 2.7 seconds, so the fire is shared among them.
    /// </summary>
    [Fact]
    public void Each_target_of_the_fire_sprites_stays_under_fire_until_Ondine_falls()
    {
        using var yard = new Yard(Yard.Ondine, 35);
        var dummies = yard.Dummies(2, 3.5f, 5);
        yard.Equip(1, SkillTypeName.FireSpirit);
        yard.Play("press D1; run 2.7");
        Assert.All(dummies, static dummy => Assert.InRange(dummy.Hits.Count, 2, 3));
        yard.Hero.OnDead();
        // Gives shots that are already on their way half a second to land, and only then are the
        // hits forgotten.
        yard.World.Run(.5);
        foreach (var dummy in dummies) dummy.Forget();
        // Longer than the 2.7 seconds that brought at least two hits each, so fire that still went
        // on would show.
        yard.World.Run(3);
        Assert.All(dummies, static dummy => Assert.Empty(dummy.Hits));
    }
}
