/*
 * Tests what depends on the passing of time: waits, routines, repeated calls, and positions drawn
 * between two physics steps. Timed writes down what ran, while the tests set the scale of the
 * clock and move the world on with Step or Run. They use the world, Doer and Mover of the rest of
 * this class. StartRoutine runs a routine up to its first wait at once; what follows the wait
 * comes with the world's frames.
 */
using System.Numerics;

namespace Tavro.Engine.Tests;

/// <summary>Waits, routines, and the drawing between two steps.</summary>
public sealed partial class TreeTests
{
    sealed class Timed : Component
    {
        public readonly List<string> Heard = [];

        public void Beat() => Heard.Add("beat");

        public IEnumerator<Wait> Walk(Wait wait)
        {
            Heard.Add("go");
            yield return wait;
            Heard.Add("there");
        }
    }

    [Fact]
    public void Game_waits_stand_still_with_time_and_real_ones_do_not()
    {
        var game = world.Scene.Add("a").Add<Timed>();
        var real = world.Scene.Add("b").Add<Timed>();
        game.StartRoutine(game.Walk(Wait.Seconds(.5)));
        real.StartRoutine(real.Walk(Wait.RealSeconds(.5)));
        game.CallLater(game.Beat, .1f);
        world.Clock.Scale = 0;
        world.Run(1);
        Assert.Equal(["go"], game.Heard);
        Assert.Equal(["go", "there"], real.Heard);
        world.Clock.Scale = 1;
        world.Run(.6);
        // Nothing was lost while time stood still: the call comes after .1 and the routine after
        // .5 of game time, both within the .6.
        Assert.Equal(["go", "beat", "there"], game.Heard);
    }

    [Fact]
    public void A_routine_goes_on_in_the_next_frame_wherever_it_began()
    {
        var frames = new List<long>();
        world.Scene.Add("a").Add(new Doer
        {
            InFrame = doer =>
        {
            if (frames.Count == 0) doer.StartRoutine(Walk());
        }
        });
        world.Step(4);
        // FrameEnd goes on within frame 1. A wait of 0 seconds still costs a frame, as Wait.Frame
        // does, which gives 2 and 3.
        Assert.Equal([1, 1, 2, 3], frames);

        IEnumerator<Wait> Walk()
        {
            frames.Add(world.Clock.Frame);
            yield return Wait.FrameEnd;
            frames.Add(world.Clock.Frame);
            yield return Wait.Seconds(0);
            frames.Add(world.Clock.Frame);
            yield return Wait.Frame;
            frames.Add(world.Clock.Frame);
        }
    }

    [Fact]
    public void Stopping_routines_leaves_named_calls_and_switching_off_ends_both()
    {
        var thing = world.Scene.Add("a").Add<Timed>();
        thing.StartRoutine(thing.Walk(Wait.Seconds(.1)));
        thing.CallEvery(thing.Beat, 0, .1f);
        thing.StopRoutines();
        world.Run(.25);
        // "go" was written before StopRoutines and "there" never comes. The call runs at 0, .1 and
        // .2, so three beats fit into .25.
        Assert.Equal(["go", "beat", "beat", "beat"], thing.Heard);

        thing.Object.Active = false;
        thing.Object.Active = true;
        world.Run(1);
        Assert.Equal(4, thing.Heard.Count);
    }

    [Fact]
    public void In_slow_motion_physics_steps_keep_their_length_and_drawing_fills_the_gaps()
    {
        var mover = world.Scene.Add("a").Add<Mover>();
        world.Step();
        world.Clock.Scale = .2f;
        var drawn = new List<float>();
        for (var i = 0; i < 10; i++)
        {
            world.Step();
            drawn.Add(mover.Object.MatrixAt(1).M31);
        }
        // One step at full speed and ten frames at .2, worth two more steps, make 3. Drawing
        // advances evenly by .2 meanwhile, from 1.2 to 3; M31 is the x of the place.
        Assert.Equal(3, mover.Steps);
        for (var i = 0; i < 10; i++) Assert.Equal(1 + .2f * (i + 1), drawn[i], 3);
    }

    [Fact]
    public void What_has_just_come_is_never_drawn_on_a_way_that_it_did_not_go()
    {
        var thing = world.Scene.Add("a");
        world.Step();
        thing.Active = false;
        world.Step();
        thing.Active = true;
        thing.Position = Vector3.UnitX;
        // Halfway would be .5, but the object was off in between, so it appears at 1 at once.
        Assert.Equal(1, thing.MatrixAt(.5f).M31);
        world.Step();
        thing.Position = 2 * Vector3.UnitX;
        // Now it has been on for a step, so half the way from 1 to 2 is drawn.
        Assert.Equal(1.5f, thing.MatrixAt(.5f).M31);

        var hand = world.Scene.Add("hand");
        hand.Position = 5 * Vector3.UnitX;
        world.Step();
        thing.MoveTo(hand);
        // The move keeps the local 2 under a parent at 5, and the jump to 7 is not drawn as a way.
        Assert.Equal(7, thing.MatrixAt(.5f).M31);
    }
}
