/*
 * Guards against memory that steady play would allocate or a finished scene would keep. Two tests
 * build a busy world and hand a Play function to AssertClean, which runs it until buffers have
 * grown and then measures with AllocatedBy. The third runs through a hundred scenes and checks by
 * weak references that the collector can take them.
 */
#pragma warning disable xUnit1051 // These streams end with the world, not with the test run.
using System.Numerics;
using R3;

namespace Tavro.Engine.Tests;

public sealed class MemoryTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Keeps contacts and physics queries busy in each step. The list of found colliders is reused,
    /// so that the listener itself adds nothing to the measurement.
    /// </summary>
    sealed class Listener : Component
    {
        public int Told;
        readonly List<Collider> found = [];

        protected internal override void OnContactBegin(Contact contact) => Told++;
        protected internal override void OnContactStay(Contact contact) => Told++;
        protected internal override void OnContactEnd(Contact contact) => Told++;

        protected internal override void OnStep()
        {
            Physics.Current.InCircle(new Vector2(Position.X, Position.Y), 2, Layers.All, found);
            Physics.Current.CastRay(new Vector2(Position.X, Position.Y), Vector2.UnitX, 9);
        }
    }

    /// <summary>
    /// Runs 1200 steps to warm up, then takes the least of three runs of 600. The limit is 8 bytes
    /// a step, 4800 in all; even the smallest object, 24 bytes in a 64-bit process, would come to
    /// 14400 if one were made in each step.
    /// </summary>
    static void AssertClean(Action<int> play)
    {
        const int steps = 600;
        play(2 * steps);
        // The collector may take away arrays that are kept for reuse, on a busy machine many at a time; whatever comes in each step is there every time.
        Assert.InRange(Enumerable.Range(0, 3).Min(_ => AllocatedBy(() => play(steps))), 0, steps * 8);
    }

    /// <summary>
    /// Counts the calling thread only, so play has to do its work there.
    /// </summary>
    static long AllocatedBy(Action play)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        play();
        return GC.GetAllocatedBytesForCurrentThread() - before;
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
            // Full bounce without friction keeps the balls from coming to rest, so contacts go on
            // beginning and ending for as long as is measured.
            ball.Add(new Body { Bounce = 1, Friction = 0, AngularVelocity = 90 });
            ball.Add<Listener>();
            ball.TweenScale(1.5f, .5f).Swing();
            eye.Get<CameraFollow>()!.Follow(ball);
        }
        // Only gives the subscribers something to do; its value is not checked.
        var heard = 0;
        Streams.EveryFrame.Subscribe(_ => heard++);
        Streams.EveryStep.Where(_ => true).Subscribe(_ => heard++);
        Observable.Interval(TimeSpan.FromSeconds(.1)).Subscribe(_ => heard++);
        world.Scene.Children[3].ContactBegins().Subscribe(_ => heard++);
        var stick = world.Scene.Add("stick").Add<TouchStick>();
        stick.MovedLeft += () => heard++;

        // The patterns repeat after 50 and 20 steps, and 600 is a multiple of both, so measured
        // runs get the same input and each ends with A released.
        void Play(int steps)
        {
            for (var i = 0; i < steps; i++)
            {
                Input.Current.Move(new Vector2(i % 50, 0));
                if (i % 20 == 0) Input.Current.Press(Key.A);
                if (i % 20 == 10) Input.Current.Release(Key.A);
                world.Step();
            }
        }

        AssertClean(Play);
    }

    [Fact]
    public void The_interface_and_a_pool_make_no_garbage_either()
    {
        world.Scene.Add("camera").Add<Camera>();
        var screen = world.Scene.Add("screen");
        screen.Add<ScreenRoot>();
        var button = screen.Add("button");
        button.Add(new Sprite { Size = new Vector2(300) });
        button.Add<Button>();
        button.Add("in").Add<Label>().Text = "Play";
        var bar = button.Add<Bar>();
        bar.Front = button.Get<Sprite>();
        var player = button.Add<ClipPlayer>();
        player.Clip = Clip.Read("clips", "shine .5\n  . scale 0 1, .5 1.1\n  in alpha 0 1, .2 .5, .5 1")["shine"];
        // Without looping the clip would be over after half a second, and the measured steps would
        // not play it.
        player.Loops = true;
        player.Play();
        var list = screen.Add("list");
        list.Add(new Panel { Size = new Vector2(200) });
        list.Add<ScrollView>();
        list.Add("row").Add(new Sprite { Size = new Vector2(200, 900) });
        var shot = world.Scene.Add("shot");
        shot.Add<CircleCollider>();
        shot.Add<Body>();
        shot.Add<SpriteRenderer>();
        shot.Add<Listener>();

        void Play(int steps)
        {
            for (var i = 0; i < steps; i++)
            {
                Input.Current.Move(new Vector2(640 + i % 300, 360));
                // Ten steps up and ten down keep the list scrolling instead of resting at one end.
                Input.Current.TurnWheel(i % 20 < 10 ? 1 : -1);
                bar.Value = i % 50 / 50f;
                // Switches off and on in turn as a pooled object would, so its collider and body
                // leave and enter the physics again and again.
                shot.Active = i % 2 == 0;
                world.Step();
            }
        }

        AssertClean(Play);
    }

    [Fact]
    public void A_hundred_scenes_leave_nothing_behind()
    {
        var scenes = new List<WeakReference>();
        // The scenes live only in the local function and its callback, so no variable of the test
        // itself holds one when the collector runs.
        for (var i = 0; i < 100; i++) PlayScene();
        world.ChangeScene(static () => new SceneObject("last"));
        world.Run(2); // Sounds fade, hands let go.
        GC.Collect();
        Assert.DoesNotContain(scenes, static scene => scene.IsAlive);

        void PlayScene()
        {
            world.ChangeScene(() =>
            {
                var scene = new SceneObject("scene");
                scenes.Add(new WeakReference(scene));
                var eye = scene.Add("eye");
                eye.Add<Camera>();
                eye.Add<CameraFollow>();
                scene.Add("screen").Add<ScreenRoot>();
                for (var i = 0; i < 3; i++) Fill(scene.Add("thing"));
                return scene;
            });
            // The new scene is in place only after a step, so world.Scene may be used from here
            // on.
            world.Step(2);
            foreach (var thing in world.Scene.Children) Use(thing);
            Input.Current.Press(new Vector2(640, 360));
            world.Step(10);
            Input.Current.Release();
        }

        // The sound loops, so it is still playing when its scene is left.
        static void Fill(SceneObject thing)
        {
            thing.Add(new Sprite { Size = new Vector2(9) });
            thing.Add<Button>();
            thing.Add<Toggle>();
            thing.Add<BoxCollider>();
            thing.Add<Body>();
            thing.Add(new SoundPlayer
            {
                PlaysAtOnce = true, Loops = true,
                Clip = new SoundClip("hum", 1, static () => new SoundData(new short[44100], 1, 44100))
            });
        }

        // Starts things that do not end by themselves: an endless routine, a swinging tween, a
        // repeated call. Leaving the scene has to end them, or they would keep it alive. The frame
        // stream outlives scenes, hence its subscription is tied to the listener.
        static void Use(SceneObject thing)
        {
            var listener = thing.Add<Listener>();
            listener.StartRoutine(Wait());
            listener.CallEvery("x", static () => { }, 1, 1);
            thing.TweenX(3, 1).Swing();
            thing.TweenSequence().Then(thing.TweenY(1, 1));
            thing.ContactBegins().Subscribe(_ => { });
            Streams.EveryFrame.Subscribe(_ => listener.Told++).AddTo(listener);
        }

        // The local function hides the type Wait, so the type needs its namespace here.
        static IEnumerator<Wait> Wait()
        {
            while (true) yield return Engine.Wait.Seconds(1);
        }
    }
}
