/*
 * Runs a scene of balls, contacts, queries, tweens, camera parts, streams and input, and requires
 * that steady stepping allocates nothing on the managed heap. Play feeds input and steps the
 * world; a first long run warms everything up and a second one is measured. The listeners only add
 * to counters, so whatever is allocated comes from the engine and the libraries under it.
 */
#pragma warning disable xUnit1051 // These streams end with the world, not with the test run.
using System.Numerics;
using R3;

namespace Tavro.Engine.Tests;

public sealed class PhysicsGarbageTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    sealed class Listener : Component
    {
        public int Told;
        /// <summary>
        /// Both lists are kept and filled again at each step; a new list for each query would
        /// itself count as garbage.
        /// </summary>
        readonly List<Collider> found = [];
        readonly List<RayHit> hits = [];

        protected internal override void OnContactBegin(Contact contact) => Told++;
        protected internal override void OnContactStay(Contact contact) => Told++;
        protected internal override void OnContactEnd(Contact contact) => Told++;

        protected internal override void OnStep()
        {
            Physics.Current.InCircle(new Vector2(Position.X, Position.Y), 2, Layers.All, found);
            Physics.Current.CastRay(new Vector2(Position.X, Position.Y), Vector2.UnitX, 9, Layers.All, hits);
        }
    }

    [Fact]
    public void A_steady_step_of_everything_that_moves_makes_no_garbage()
    {
        world.Scene.Add("ground").Add<GroundLine>();
        var eye = world.Scene.Add("eye");
        eye.Add<Camera>();
        eye.Add<CameraFollow>();
        eye.Add<CameraShake>();
        world.Scene.Add("zone").Add<CameraZone>();
        for (var i = 0; i < 30; i++)
        {
            var ball = world.Scene.Add("ball");
            ball.Position = new Vector3(i * .3f, 1 + i % 3, 0);
            ball.Add<CircleCollider>();
            // Full bounce and no friction keep the balls moving, so contacts go on beginning and
            // ending during the measured run.
            ball.Add(new Body { Bounce = 1, Friction = 0, AngularVelocity = 90 });
            ball.Add<Listener>();
            ball.TweenScale(1.5f, .5f).Swing();
            eye.Get<CameraFollow>()!.Follow(ball);
        }
        var heard = 0;
        Streams.EveryFrame.Subscribe(_ => heard++);
        Streams.EveryStep.Where(_ => true).Subscribe(_ => heard++);
        Observable.Interval(TimeSpan.FromSeconds(.1)).Subscribe(_ => heard++);
        // Ground, eye and zone were added first, so index 3 is the first ball.
        world.Scene.Children[3].ContactBegins().Subscribe(_ => heard++);
        var stick = world.Scene.Add("stick").Add<TouchStick>();
        stick.MovedLeft += () => heard++;

        void Play(int steps)
        {
            for (var i = 0; i < steps; i++)
            {
                // The pointer repeats every 50 steps and the key every 20. Both 1200 and 600 are
                // multiples of each, so the second run takes up the pattern without a break.
                Input.Current.Move(new Vector2(i % 50, 0));
                if (i % 20 == 0) Input.Current.Press(Key.A);
                if (i % 20 == 10) Input.Current.Release(Key.A);
                world.Step();
            }
        }

        // Twenty seconds let lists and pools grow to their working size and first-use costs pass
        // before counting.
        Play(1200);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play(600);
        // The counter covers the current thread alone, so tests running beside this one cannot
        // disturb it.
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
