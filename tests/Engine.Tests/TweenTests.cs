/*
 * Checks tweens, sequences and a routine that waits for a tween by moving a world's time on by
 * hand. A test starts its tweens on scene objects, lets seconds pass with Run or single steps with
 * Step, and then reads positions, scales and what the callbacks wrote down. The expected values
 * follow from how much time the calls add up to, so a changed duration or delay means working them
 * out again. xUnit builds a new instance for each test case, so a world is not shared between
 * them.
 */
using System.Numerics;

namespace Tavro.Engine.Tests;

public sealed class TweenTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    SceneObject Thing(float x = 0)
    {
        var thing = world.Scene.Add("thing");
        thing.Position = new Vector3(x, 0, 0);
        return thing;
    }

    [Fact]
    public void Every_easing_begins_at_the_start_ends_at_the_end_and_never_jumps()
    {
        foreach (var easing in Enum.GetValues<Easing>())
        {
            Assert.Equal(0, easing.At(0), 3);
            Assert.Equal(1, easing.At(1), 3);
            // Neighbours lie .001 apart and may differ by less than .06. That leaves room for
            // steep curves, yet catches a gap where two pieces of a curve meet.
            for (var i = 1; i <= 1000; i++)
                Assert.True(MathF.Abs(easing.At(i / 1000f) - easing.At((i - 1) / 1000f)) < .06f, $"{easing} jumps at {i}");
        }
        Assert.True(Easing.OutQuad.At(.5f) > .5f && Easing.InQuad.At(.5f) < .5f);
        // Values outside 0 to 1 belong to these curves, so whatever takes an eased value must not
        // rely on that range.
        Assert.True(Easing.OutBack.At(.8f) > 1 && Easing.InElastic.At(.8f) < 0);
    }

    [Theory]
    [InlineData(.5, 5)]
    [InlineData(1.5, 5)]
    [InlineData(2.25, 2.5)]
    [InlineData(3, 10)]
    [InlineData(9, 10)]
    public void A_tween_swings_to_and_fro_as_often_as_told(double seconds, float x)
    {
        var thing = Thing();
        var ends = 0;
        // Three legs of one second: to 10, back to 0, to 10 again. At 1.5 the second leg is half
        // way back, which gives 5; at 2.25 the third has gone a quarter, which gives 2.5; from 3
        // on it rests at 10. Only the last leg's end counts as completion.
        thing.TweenX(10, 1).Ease(Easing.Linear).Swing(3).OnComplete(() => ends++);
        world.Run(seconds);
        Assert.Equal(x, thing.Position.X, 2);
        Assert.Equal(seconds >= 3 ? 1 : 0, ends);
    }

    [Fact]
    public void Game_tweens_stand_with_time_and_all_end_with_their_object_or_on_demand()
    {
        var (game, real, doomed, stopped) = (Thing(), Thing(), Thing(), Thing());
        var ends = "";
        // Delay and duration make one second of game time. A quarter passes before the clock
        // stands still and .8 after it, 1.05 together, so it ends just within the last run.
        game.TweenScale(2, .5f).Delay(.5f).OnComplete(() => ends += "game ");
        real.TweenX(7, 1).InRealTime().OnComplete(() => ends += "real ");
        // The setter itself asserts that its object lives, so a call after Destroy is caught too,
        // not only a completion.
        doomed.TweenNumber(0, 1, 1, _ => Assert.True(doomed.Alive())).OnComplete(() => ends += "doomed ");
        stopped.TweenX(1, 1).OnComplete(() => ends += "stopped ");
        world.Run(.25);
        doomed.Destroy();
        stopped.StopTweens();
        world.Clock.Scale = 0;
        world.Run(1);
        Assert.Equal("real ", ends);
        Assert.Equal(7, real.Position.X);
        Assert.Equal(Vector2.One, game.LocalScale);
        world.Clock.Scale = 1;
        world.Run(.8);
        Assert.Equal("real game ", ends);
        Assert.Equal(new Vector2(2), game.LocalScale);
    }

    [Fact]
    public void A_handle_that_outlives_its_tween_does_not_touch_the_next_one()
    {
        var thing = Thing();
        var old = thing.TweenX(1, .1f);
        world.Run(.5);
        Assert.False(old.Running);
        var next = thing.TweenX(5, .1f);
        old.Stop();
        // Either call would show if it reached the new tween: stopped, it would leave X at 1, and
        // delayed by 9 it could not end within the half second.
        old.Delay(9);
        world.Run(.5);
        Assert.Equal(5, thing.Position.X);
        Assert.False(next.Running);
    }

    [Fact]
    public void A_sequence_runs_its_parts_in_order_again_and_again()
    {
        var (owner, one, two) = (Thing(), Thing(), Thing(3));
        var told = "";
        // One pass takes 1.5 seconds. The shorter tween beside the first adds no time, and the
        // third part moves an object that is already at 4, so it serves as a pause.
        owner.TweenSequence()
            .Then(one.TweenX(1, .5f))
            .With(two.TweenX(4, .25f))
            .Then(() => told += "mid ")
            .Then(two.TweenX(4, .5f))
            .Then(one.TweenX(2, .5f).OnComplete(() => told += "top "))
            .Repeat(2)
            .OnComplete(() => told += "end");
        var seen = new List<float>();
        for (var i = 0; i < 6; i++)
        {
            // The first run is .02 short, so each sample falls just before a part ends: at .48,
            // .98, 1.48 and so on to 2.98. The two steps after the loop carry the sequence over
            // its end at 3.
            world.Run(i == 0 ? .48 : .5);
            seen.Add(one.Position.X);
        }
        world.Step(2);
        Assert.Equal([1, 1, 2, 1, 1, 2], seen.Select(x => MathF.Round(x, 1)));
        Assert.Equal("mid top mid top end", told);
        Assert.Equal(4, two.Position.X);
    }

    [Fact]
    public void A_tween_is_part_of_one_sequence_only()
    {
        var thing = Thing();
        var move = thing.TweenX(1, 1);
        var sequence = thing.TweenSequence().Then(move);
        Assert.Throws<InvalidOperationException>(() => thing.TweenSequence().Then(move));
        Assert.Throws<InvalidOperationException>(() => sequence.Then(sequence));
    }

    [Fact]
    public void A_swinging_sequence_comes_back_the_way_it_went()
    {
        var thing = Thing();
        thing.TweenSequence()
            .Then(thing.TweenX(1, 1).Ease(Easing.Linear))
            .Then(thing.TweenY(1, 1).Ease(Easing.Linear))
            .Swing();
        // There and back take two seconds each. At 1.5 and 2.5 Y is half way, first rising, then
        // falling; at 3.5 and 4.5 X is, first falling, then rising. Y must therefore go back
        // before X does.
        world.Run(1.5);
        Assert.Equal(new Vector3(1, .5f, 0), thing.Position, Near);
        world.Run(1);
        Assert.Equal(new Vector3(1, .5f, 0), thing.Position, Near);
        world.Run(1);
        Assert.Equal(new Vector3(.5f, 0, 0), thing.Position, Near);
        world.Run(1);
        Assert.Equal(new Vector3(.5f, 0, 0), thing.Position, Near);
    }

    static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < .02f;

    [Fact]
    public void A_path_is_walked_evenly_and_looked_along()
    {
        var thing = Thing();
        thing.TweenPath([new(1, 3), new(8, 0), new(8, -6)], 2, .02f).Ease(Easing.Linear);
        // The first step and the last ones stay out of the measurement, as a stride there may
        // cover only part of a step.
        world.Step();
        var strides = new List<float>();
        for (var i = 0; i < 118; i++)
        {
            var before = thing.Position;
            world.Step();
            var way = thing.Position - before;
            strides.Add(way.Length());
            // A dot product of .8 between unit vectors allows about 37 degrees between the way
            // walked and the way looked, which leaves room at the bends.
            Assert.True(Vector2.Dot(Vector2.Normalize(new Vector2(way.X, way.Y)), thing.Rotation.Right) > .8f);
        }
        Assert.True(strides.Max() < strides.Min() * 1.25f, $"{strides.Min()} to {strides.Max()}");
        world.Step(2);
        Assert.Equal(new Vector3(8, -6, 0), thing.Position, Near);
    }

    sealed class Door : Component
    {
        public bool Open;

        public IEnumerator<Wait> Opening()
        {
            yield return Object.TweenX(3, .5f).Done;
            // Exact equality holds only if the tween has written its final value before the
            // routine goes on.
            Open = Position.X == 3;
        }
    }

    [Fact]
    public void A_routine_waits_for_a_tween()
    {
        var door = Thing().Add<Door>();
        door.StartRoutine(door.Opening());
        world.Run(.4);
        Assert.False(door.Open);
        world.Run(.2);
        Assert.True(door.Open);
    }
}
