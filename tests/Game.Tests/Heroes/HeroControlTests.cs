/*
 * Drives a hero through keys and touches and checks what he does in the frames that follow:
 * running, combos, jumps, dashes and skills tapped too early. Most tests write the input as a
 * short script for Yard.Play and then read the hero's place, the animation on a track or the hits
 * of the dummies. Tap and Step serve where single frames count, and Until where the moment of a
 * change is not fixed. Two tests use a whole sample game or a sparring ring instead, because they
 * need the touch controls or the wind of a map.
 */
using Tavro.DevTools;
using static Tavro.Fighters.PlayerSpineController;

namespace Tavro.Tests;

public sealed class HeroControlTests
{
    [Fact]
    public void He_runs_where_the_keys_say_and_stops_at_once()
    {
        using var yard = new Yard();
        var (hero, from) = (yard.Hero, yard.Hero.positionX);
        yard.Play("down A; run 1");
        Assert.Equal((true, "run"), (hero.flipChar, yard.Playing(MoveTrack)));
        Assert.Equal(from - 4.8, hero.positionX, .17);
        yard.Play("up A");
        // He gets one frame to stop. After it he must not move at all, so the places are compared
        // exactly.
        yard.World.Step();
        var stand = hero.positionX;
        yard.World.Run(.5);
        Assert.Equal((stand, "idle"), (hero.positionX, yard.Playing(MoveTrack)));

        yard.Tap(Key.J);
        yard.Play("hold A .2");
        // During a blow he walks at a quarter of his speed: 4.8 * .25 * .2 = .24.
        Assert.Equal(stand - 4.8 * .25 * .2, hero.positionX, .05);
        yard.World.Run(1);

        // This buff turns his steering round: A now takes him to the right, by about 2.4 in half a
        // second, less the .24 he had walked to the left.
        hero.buffController.buffStuning!.Execute(5, 0);
        yard.Play("hold A .5");
        Assert.False(hero.flipChar);
        Assert.True(hero.positionX > stand + 1.7);
    }

    [Fact]
    public void Light_rims_him_while_somebody_lives_where_he_stands()
    {
        using var yard = new Yard();
        var (rim, dummy) = (yard.Hero.GetInChildren<HeroRim>()!, yard.Dummies(3)[0]);
        Assert.Equal(0, rim.Colour.A);
        // The dummy is set almost on top of him, so that the two overlap.
        dummy.Reset(yard.Hero.positionX + .4f);
        yard.World.Run(.3);
        Assert.Equal(1, rim.Colour.A);
        // Pip steps back a little while his lance burns; the light has to stay behind him, or it would hide him.
        yard.Hero.skeletonAnimation.Behind = GunnerController.LanceDepth;
        Assert.True(rim.PlaceAt(0).Front < yard.Hero.skeletonAnimation.PlaceAt(0).Front);
        // The body still lies where he stands, but only the living count, so the light goes out.
        dummy.Enemy.OnDead();
        yard.World.Run(.3);
        Assert.Equal((0, .55f), (rim.Colour.A, dummy.Enemy.skeletonAnimation.Fill.Share));
    }

    [Theory]
    [InlineData(Key.J, AttackTrack, "attack-1")]
    [InlineData(Key.Space, MoveTrack, "jump-up")]
    [InlineData(Key.L, DashTrack, "dash")]
    [InlineData(Key.D1, AttackTrack, "skill_quake")]
    public void The_shortest_tap_is_seen_in_the_next_frame_and_is_kept_through_a_blow(Key key, int track, string animation)
    {
        // The first yard is closed before the second opens, because both are played through the
        // one Input.Current.
        using (var free = new Yard(level: 35))
        {
            free.Tap(key);
            Assert.Equal(animation, free.Playing(track));
        }
        using var busy = new Yard(level: 35);
        busy.Tap(Key.J);
        // Two frames into the blow he is not yet free, so the tap has to be kept until he is. For
        // J that makes it the second blow of the combo.
        busy.World.Step(2);
        busy.Tap(key);
        busy.Until(() => busy.Playing(track) == (key == Key.J ? "attack-2" : animation), .5);
    }

    [Fact]
    public void A_held_attack_goes_through_its_combo_and_a_pause_begins_it_anew()
    {
        using var yard = new Yard();
        var blows = yard.RecordAttacks();
        yard.Play("hold J .9; run .9");
        // The fourth blow is the first again: a held key goes round after three.
        Assert.Equal(["attack-1", "attack-2", "attack-3", "attack-1"], blows);
        blows.Clear();
        // Each pause follows its tap. After .4 the combo goes on with the second blow; after .6 it
        // has lapsed and begins anew. The last pause only lets the third tap play out.
        foreach (var pause in (double[])[.4, .6, 1])
        {
            yard.Tap(Key.J);
            yard.World.Run(pause);
        }
        Assert.Equal(["attack-1", "attack-2", "attack-1"], blows);

        // The held attack key has to turn into a blow in the air as soon as he jumps.
        yard.Play("down J; run .1");
        yard.Tap(Key.K);
        yard.Until(() => yard.Playing(AttackTrack) == "air-attack", .5);
    }

    [Theory]
    [InlineData(Yard.Rowan, 1), InlineData(Yard.Rowan, -1), InlineData(Yard.Brunna, 1), InlineData(Yard.Brunna, -1)]
    public void Each_blow_hits_once_who_stands_before_him_and_he_does_not_walk_into_them(int kind, int side)
    {
        using var yard = new Yard(kind);
        // One stands within reach, one behind him and one too far ahead. Multiplying by the side
        // mirrors the scene, so a single check serves both directions.
        var dummies = yard.Dummies(1.7f * side, -2.2f * side, 4 * side);
        var (hero, blows) = (yard.Hero, yard.RecordAttacks());
        // Without critical hits each blow is worth the same and can be compared with yard.Blow.
        hero.stat.criticalRate = new Stat.CriticalRate(0);
        yard.Play(side > 0 ? "down J; down D" : "down J; down A");
        // The seventh blow has only just begun, so six have landed.
        yard.Until(() => blows.Count == 7);
        Assert.Equal(6, dummies[0].Hits.Count);
        Assert.All(dummies[0].Hits, hit => Assert.Equal(yard.Blow, hit, 2f));
        Assert.Empty(dummies[1].Hits.Concat(dummies[2].Hits));
        // He started 1.7 away with the walking key held, so he does close in, but has to stop
        // before he stands inside the dummy.
        Assert.InRange((dummies[0].Enemy.positionX - hero.positionX) * side, 1, 1.4);
    }

    [Fact]
    public void A_jump_keeps_the_speed_of_its_beginning_along_the_way_he_faces()
    {
        using var yard = new Yard();
        var (hero, from) = (yard.Hero, yard.Hero.positionX);
        yard.Tap(Key.K);
        yard.Play("hold D .3");
        // He jumped from a stand, and D held in the air gives him no speed.
        Assert.Equal(from, hero.positionX);
        Assert.InRange(hero.positionY, 1.5, 2.1);
        yard.Until(() => !hero.jumped);

        yard.Play("down D; run .1");
        yard.Tap(Key.K);
        yard.Play("run .2; up D");
        var turn = hero.positionX;
        yard.Play("hold A .25");
        // The speed of the run is kept and follows the turn: 4.8 * .25 = 1.2 to the left, although
        // he took off to the right.
        Assert.Equal(turn - 1.2, hero.positionX, .25);
        Assert.StartsWith("jump", yard.Playing(MoveTrack));
    }

    [Fact]
    public void Brunnas_slam_deals_nine_tenths_of_her_attack_and_nothing_hurts_her_meanwhile()
    {
        using var yard = new Yard(Yard.Brunna);
        var (hero, dummy) = (yard.Hero, yard.Dummies(2.4f)[0]);
        yard.Tap(Key.K);
        yard.World.Run(.3);
        yard.Tap(Key.J);
        yard.Until(() => yard.Playing(AttackTrack) == "air-attack-land");
        // Health is read at the landing, so the spell strikes in the part of the slam where she
        // stands on the ground and is still busy.
        var health = yard.Hp;
        yard.Strike(Yard.Spell(10));
        yard.Until(() => !hero.isAttack);
        Assert.Equal(health, yard.Hp);
        Assert.Equal(.89f * hero.stat.physicalDamage.GetFinal(), Assert.Single(dummy.Hits), 2.0);
        // She has to be able to jump in the very frame in which the slam lets her go.
        yard.Tap(Key.K);
        Assert.True(hero.jumped);
    }

    [Theory]
    [InlineData(Yard.Rowan, 1, 3), InlineData(Yard.Brunna, -1, 4), InlineData(Yard.Pip, 1, 2), InlineData(Yard.Sylas, -1, 2.5), InlineData(Yard.Ondine, -1, 3)]
    public void A_dash_carries_him_past_all_harm_has_to_rest_and_ends_at_a_gate(int kind, int side, double rest)
    {
        using var yard = new Yard(kind);
        var (hero, from, health) = (yard.Hero, yard.Hero.positionX, yard.Hp);
        hero.FlipPlayer(side < 0);
        yard.Tap(Key.L);
        // timeToDash is the time on the clock at which the next dash is allowed. The difference
        // between two of them is thus the time from dash to dash.
        var first = hero.inputHandler.timeToDash;
        yard.Strike(Yard.Spell(10));
        Assert.True(hero.dashTrail!.Emitting);
        var seen = from;
        for (var frame = 0; frame < 30; frame++, yard.World.Step())
        {
            // From frame to frame he may be drawn at most .02 backwards and .6 onwards, so a jerk
            // where the animation hands over to his real place would show.
            Assert.InRange((hero.transformPosAnim.Position.X - seen) * side, -.02, .6);
            seen = hero.transformPosAnim.Position.X;
        }
        Assert.Equal(from + 3.2 * side, hero.positionX, .02);
        Assert.Equal(health, yard.Hp);

        var gate = side < 0 ? AIBase.leftBox : AIBase.rightBox;
        // He starts 2 before the gate. A whole dash of 3.2 would carry him out, so it has to end 1
        // short of it.
        hero.Position = hero.Position with { X = gate - 2 * side };
        // The key stays down, so the second dash comes as soon as the rest is over, and the wait
        // measures that rest.
        yard.Play("down L");
        yard.Until(() => hero.inputHandler.isDash);
        Assert.Equal(rest, hero.inputHandler.timeToDash - first, .04);
        yard.Until(() => !hero.inputHandler.isDash, .3);
        Assert.Equal(gate - side, hero.positionX, .01);
    }

    [Fact]
    public void A_skill_that_waited_goes_where_he_steers_by_then_and_no_held_key_swallows_it()
    {
        using var yard = new Yard(level: 35);
        // L stays held throughout, and the skill is tapped while the dash still runs. A second
        // dash must not take its place, and the turn to A has to count when it starts.
        yard.Play("down L; run .1; down A");
        yard.Tap(Key.D1);
        yard.Until(() => yard.Hero.isSkill, 1);
        Assert.True(yard.Hero.flipChar);
    }

    /// <summary>Whatever needs the ground. A blow in the air comes at once all the same, Brunna's with a slam after it.</summary>
    [Theory, InlineData(Yard.Rowan), InlineData(Yard.Brunna), InlineData(Yard.Pip), InlineData(Yard.Sylas), InlineData(Yard.Ondine)]
    public void A_skill_that_is_tapped_in_the_air_comes_after_the_landing(int kind)
    {
        using var yard = new Yard(kind, level: 35);
        // The first skill that cannot be cast in the air is the one to test, and its index also
        // gives its key.
        var (hero, slot) = (yard.Hero, yard.Hero.skillController.ListSkillActive.FindIndex(static skill => !skill.SkillBase.IsAttackInAir));
        foreach (var strikes in (bool[])[false, true])
        {
            // A last use long ago makes the skill ready again for the second round.
            hero.skillController.GetSkill(slot)!.UsedTime = -1000;
            yard.Tap(Key.K);
            yard.World.Run(.1);
            yard.Tap(Key.D1 + slot);
            if (strikes) yard.Tap(Key.J);
            // Right after the taps he is still in the air: the blow has begun if J was tapped, and
            // the skill has not.
            Assert.Equal((strikes, false, false), (hero.isAttack, hero.isSkill, hero.grounded));
            yard.Until(() => hero.isSkill, 1.5);
            Assert.Equal((true, slot), (hero.grounded, hero.skillIndexUsed));
            yard.Until(() => !hero.isSkill && !hero.isAttack);
            yard.World.Run(.5);
        }
    }

    /// <summary>The third blow does not turn him, and lets go after 23 frames.</summary>
    [Theory, InlineData(Key.L), InlineData(Key.D1)]
    public void What_was_tapped_with_a_direction_keeps_it_through_a_blow(Key key)
    {
        using var yard = new Yard(level: 35);
        yard.Play("down J");
        yard.Until(() => yard.Playing(AttackTrack) == "attack-3");
        yard.Play("up J");
        yard.Play("down A");
        yard.Tap(key);
        // A is let go before the blow ends, so the direction can only come from what was kept with
        // the tap.
        yard.Play("up A");
        Assert.False(yard.Hero.flipChar);
        yard.Until(() => yard.Hero.isSkill || yard.Hero.inputHandler.isDash, .5);
        Assert.True(yard.Hero.flipChar);
    }

    [Fact]
    public void Fingers_and_keys_work_together_in_the_same_frame()
    {
        using var game = new SampleGame(scene: static () => BattleSamples.Stage(0, 0));
        game.World.Run(1);
        var (hero, input) = (ManagerModeBase.Instance.GetPlayer(), Input.Current);
        // He has to be inside the gates and under control before an input can do anything.
        game.World.Until(() => hero.isControl && !hero.isOutOfGate);
        Vector2 PixelOf(SceneObject control, float right = 0) =>
            Camera.All.Last(camera => (camera.Mask >> control.Layer & 1) != 0).ToScreen(control.ToWorld(new Vector2(right, 0)));
        // PixelOf asks the last camera whose mask holds the control's layer and turns a point on
        // the control into a pixel for the finger.
        var attack = PixelOf(game.World.Scene.GetAll<TouchButton>().Single(static button => button.Action == Actions.Attack).Object);

        // A click that is shorter than a frame, while a key turns him.
        input.Press(Key.A);
        input.Press(attack);
        // Press and release fall into the same frame, with no step between them; the tap must
        // count all the same.
        input.Release();
        game.World.Step(2);
        Assert.Equal((true, "attack-1"), (hero.flipChar, hero.playerSpine.CurrentAttack));

        // The key goes on holding what the finger lets go.
        input.Release(Key.A);
        input.Press(Key.J);
        // Finger and key hold the same action. Only if it stays held after the finger leaves does
        // the combo get as far as its third blow.
        input.Press(attack);
        input.Release();
        game.World.Until(() => hero.playerSpine.CurrentAttack == "attack-3", 1.5);
        game.Play("up J; run 1");

        // A touch 30 to the right of the middle of the stick pushes it fully over, which the 1 in
        // MoveDir.X shows, while the jump comes from a key.
        input.Press(PixelOf(game.World.Scene.GetAll<TouchStick>()[0].Object, 30));
        input.Press(Key.K);
        game.World.Step(2);
        Assert.Equal((false, true, 1f), (hero.flipChar, hero.jumped, hero.MoveDir.X));
    }

    [Fact]
    public void Running_and_thinking_leave_no_garbage()
    {
        using var yard = new Yard(level: 35);
        var (hero, far) = (yard.Hero, yard.Dummies(8)[0]);
        // The dash is kept resting so that he covers the way at a run.
        hero.inputHandler.timeToDash = 1000;
        hero.autoController.SetAutoPlayer(true);
        // What is made only once, on first use, is made in these ten frames and is not counted
        // below.
        yard.World.Step(10);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < 30; frame++)
        {
            // His two updates are called directly, so that only his own work is measured and not
            // that of the whole scene.
            hero.FixedUpdateCharacter(frame);
            hero.UpdateCharacter(1 / 60f);
        }
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        // He must really have run: 40 frames at 4.8 a second are 3.2, which leaves about 4.8 of
        // the 8.
        Assert.InRange(far.Enemy.positionX - hero.positionX, 4, 5.5);
    }

    [Fact]
    public void A_tutorial_allows_only_what_it_teaches()
    {
        using var yard = new Yard(level: 35);
        var (hero, from, blows) = (yard.Hero, yard.Hero.positionX, yard.RecordAttacks());
        (TutorialUiManager.Instance.isPlaying, TutorialUiManager.Instance.enableActionName) = (true, "MoveRight");
        // These keys try walking left, a blow, a jump, a dash, a skill and the companion, and none
        // of them may have an effect.
        yard.Play("hold A+J .3; hold K+L .3; hold D1 .3; hold D4 .3");
        Assert.Equal((from, 0, 0), (hero.positionX, blows.Count, yard.Mode.listPets.Count));
        // The key is down for only .1, which is about half a unit of running. To pass 2.5 he has
        // to go on after it is let go.
        yard.Play("hold D .1; run .5");
        Assert.True(hero.positionX > from + 2.5);
    }

    /// <summary>
    /// With the wind the way counts double and against it half. The signs of way and wind decide
    /// which it is, and no wind leaves it at 1.
    /// </summary>
    [Theory]
    [InlineData(1, .5f, 2), InlineData(-1, .5f, .5f), InlineData(1, -.5f, .5f), InlineData(-1, -.5f, 2), InlineData(1, 0, 1)]
    public void Wind_helps_or_hinders(float way, float wind, float ratio) =>
        Assert.Equal(ratio, MoveFactory.GetMove(TypeGround.Wind).CalculateRatio(way, wind));

    [Fact]
    public void A_gust_carries_him_along_and_holds_him_back_unless_he_wears_the_weathercock()
    {
        using var ring = new Sparring(map: 3);
        var (hero, map) = (ring.Hero, ring.Mode.managerMapBase);
        // A speed above 0 blows to the right, so D is with the wind and A against it in the rows
        // below.
        ring.Until(() => map.mapSpeed > 0, 60);
        foreach (var (wearsIt, key, pace) in new[] { (false, "D", 2), (false, "A", -.5f), (true, "D", 1), (true, "A", -1) })
        {
            if (wearsIt) hero.statPlayer.LoadAccessory([Bout.IdOf("Weathercock"), 0]);
            // He starts from 0 in each row, so his place afterwards is the way he went. Half a
            // second gives half his speed times the pace.
            hero.Position = hero.Position with { X = 0 };
            ring.Play($"hold {key} .5");
            Assert.Equal(pace * hero.stat.moveSpeed.GetFinal() / 2, hero.positionX, .2);
        }
    }
}
