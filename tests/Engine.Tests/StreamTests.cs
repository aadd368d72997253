/*
 * Checks that R3 streams and timers run on the clock of the engine's current world. The tests
 * subscribe, move a world on with Step or Run, and compare what was counted or written down. No
 * stream is told which world it belongs to: a newly made world is picked up by Streams and by R3's
 * own EveryUpdate, Timer and Interval, so it must exist before anything subscribes.
 */
#pragma warning disable xUnit1051 // These streams end with the world, not with the test run.
using R3;

namespace Tavro.Engine.Tests;

public sealed class StreamTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    sealed class Owner : Component
    {
        public readonly ReactiveProperty<int> Health = new(3);
        public readonly Subject<int> Hits = new();

        /// <summary>
        /// Ties both streams to the component, so that destroying its object completes them for
        /// their listeners.
        /// </summary>
        protected internal override void OnWake()
        {
            Health.AddTo(this);
            Hits.AddTo(this);
        }
    }

    [Fact]
    public void Frames_and_steps_follow_the_worlds_clock_and_end_with_their_owner()
    {
        var owner = world.Scene.Add("a").Add<Owner>();
        int frames = 0, steps = 0, byDefault = 0;
        Streams.EveryFrame.Subscribe(_ => frames++).AddTo(owner);
        Streams.EveryStep.Subscribe(_ => steps++).AddTo(owner);
        Observable.EveryUpdate().Subscribe(_ => byDefault++).AddTo(owner);
        world.Step(10);
        // At scale 0 frames go on but steps do not: 10 + 10 frames against 10 + 0 steps.
        world.Clock.Scale = 0;
        world.Step(10);
        Assert.Equal((20, 10, 20), (frames, steps, byDefault));

        var ended = false;
        owner.Health.Subscribe(_ => { }, _ => ended = true);
        owner.Object.Destroy();
        world.Step(10);
        Assert.Equal(20, frames);
        Assert.True(ended);
        owner.Health.Value = 0;
        owner.Hits.OnNext(1);
        // A subscription given to an owner already gone ends at once, so the count stays at 20.
        Streams.EveryFrame.Subscribe(_ => frames++).AddTo(owner);
        world.Step();
        Assert.Equal(20, frames);
    }

    [Fact]
    public void Timers_count_game_time_unless_told_otherwise()
    {
        var rung = "";
        Observable.Timer(TimeSpan.FromSeconds(1)).Subscribe(_ => rung += "g");
        Observable.Interval(TimeSpan.FromSeconds(.4)).Take(4).Subscribe(_ => rung += "i");
        Observable.Timer(TimeSpan.FromSeconds(1), Streams.RealTime).Subscribe(_ => rung += "r");
        world.Clock.Scale = 0;
        world.Run(1.1);
        Assert.Equal("r", rung);
        world.Clock.Scale = 1;
        world.Run(5);
        // After the real timer's r, game time begins: i at .4 and .8, g at 1, i at 1.2 and 1.6,
        // where Take ends it.
        Assert.Equal("riigii", rung);
    }

    [Fact]
    public void A_failing_listener_is_reported_and_the_stream_goes_on()
    {
        var failures = 0;
        var heard = 0;
        using var own = Streams.EveryFrame.Where(_ => true).Subscribe(_ => throw new InvalidOperationException("mine"));
        Assert.Equal("mine", Assert.Throws<InvalidOperationException>(() => world.Step()).Message);
        // Without a reporter the exception leaves Step. With one it is counted instead, and the
        // listener that threw stays subscribed: three steps, three failures.
        Failures.Reported = _ => failures++;
        Streams.EveryFrame.Subscribe(_ => heard++);
        world.Step(3);
        Assert.Equal((3, 3), (failures, heard));
    }

    [Fact]
    public void Contacts_are_streams_of_the_object()
    {
        SceneObject Thing(string name)
        {
            var thing = world.Scene.Add(name);
            thing.Add(new CircleCollider { Trigger = true });
            return thing;
        }

        var told = "";
        var shot = Thing("shot");
        var stone = Thing("stone");
        stone.Tag = "Stone";
        shot.ContactBegins().Subscribe(contact => told += "+" + contact.Tag, _ => told += ".");
        // Five steps of touching still give one begin; destroying the object then completes its
        // stream, hence the dot.
        world.Step(5);
        shot.Destroy();
        Assert.Equal("+Stone.", told);
    }

    [Fact]
    public void Worlds_on_many_threads_share_no_frame()
    {
        Parallel.For(0, 8, number =>
        {
            using var mine = new World();
            var frames = 0;
            var rings = 0;
            Observable.EveryUpdate().Subscribe(_ => frames++);
            Observable.Interval(TimeSpan.FromSeconds(.1)).Subscribe(_ => rings++);
            // The worlds run for different lengths, so a frame leaking between threads would upset
            // a count: number 0 expects 60 frames and 10 rings, number 7 expects 480 and 80.
            mine.Step(60 * (number + 1));
            Assert.Equal((60 * (number + 1), 10 * (number + 1)), (frames, rings));
        });
    }
}
