/*
 * Checks how a skeleton plays, queues, blends and ends animations on its tracks, and which events
 * it tells on the way. Each test gets its own world and one skeleton on a figure read from the two
 * texts below; the constructor's listeners write each event into `heard`, and Heard returns that
 * story and clears it. Look draws the skeleton into a Watcher, which keeps the pictures in drawing
 * order.
 */
using System.Numerics;

namespace Tavro.Engine.Tests;

/// <summary>A puppet with a body, a head, one arm with a stick, and one leg.</summary>
public sealed partial class SkeletonTests : IDisposable
{
    /// <summary>
    /// Joint places are measured from the figure's origin and not from the parent: the head at 100
    /// stands 40 above the chest at 60. Parts are listed back to front, and the picture marked "-"
    /// is used when the chosen look has none of its own. Changing a number here moves the expected
    /// positions in the tests.
    /// </summary>
    const string Rig = """
        joint chest all 0 60
        joint head chest 0 100
        joint arm chest 0 90
        joint stick arm 30 90
        joint thigh all 0 50
        joint shin thigh 4 30
        joint foot shin 0 10
        part stick stick 30 86 90 94
        picture - stick
        picture gold gold-stick
        part chest chest -20 50 20 100
        picture - chest
        part face head -10 100 10 130
        picture - face
        picture hurt hurt-face
        part glow-lit head -10 100 10 130
        picture - glow
        part arm arm 0 86 30 94
        picture - arm
        part foot foot -12 0 20 12
        picture - foot
        """;

    /// <summary>
    /// Lengths and row numbers count frames of 1/60 second, so idle lasts one second. A word after
    /// "!" is an event told when its frame is reached, "face=hurt" changes a picture and
    /// "stick&gt;face" the drawing order.
    /// </summary>
    const string Animations = """
        leg leg = thigh shin foot
        arm arm = arm
        aim stick
        anim idle 60 loop
          0  chest 0  arm 0
          wave chest.y 4 60
        anim strike 20 mix 0
          0  arm 90
          5  arm 90  !raise
          10 arm 0  face=hurt stick>face !strike
          20 arm 0  !rest
        anim step 10
          0  leg 10 0  chest 0
          10 leg 10 0  chest 0 0 -12
        anim squeeze 10
          0  chest.squash .4  all.squash 0
          5  hold
          10 chest.squash .4  all.squash .4
        anim march 10 loop
          0  chest.x 2 !left
          5  chest.x -2
        anim dash 10 mix 0
          0  root.x 0
          10 even root.x 200
        """;

    readonly World world = new();
    /// <summary>
    /// The figure is read once for each test and given to every skeleton that Add makes, so those
    /// skeletons share it.
    /// </summary>
    readonly Figure figure = Figure.Read("puppet", Rig, _ => Animations, ImageOf);
    readonly Skeleton skeleton;
    readonly List<string> heard = [];

    /// <summary>
    /// These listeners are attached before any that a test adds, so an event is written down even
    /// if a later listener destroys the skeleton.
    /// </summary>
    public SkeletonTests()
    {
        skeleton = Add("puppet");
        skeleton.AnimationStarted += playing => heard.Add($"{playing.Name} starts");
        skeleton.AnimationCompleted += playing => heard.Add($"{playing.Name} completes");
        skeleton.AnimationEnded += playing => heard.Add($"{playing.Name} ends");
        skeleton.EventReached += (_, name) => heard.Add(name);
    }

    public void Dispose() => world.Dispose();

    Skeleton Add(string name)
    {
        var added = new Skeleton { Figure = figure };
        world.Scene.Add(name).Add(added);
        return added;
    }

    /// <summary>
    /// It has to be static, since the field initializer of `figure` passes it on before the
    /// instance can be used.
    /// </summary>
    static SpriteImage ImageOf(string name)
    {
        var box = new Box(Vector2.Zero, new Vector2(10));
        return new SpriteImage { Name = name, Size = box.Size, Origin = default, Painted = box, Page = 0, Pixels = box };
    }

    string Heard()
    {
        var story = string.Join(", ", heard);
        heard.Clear();
        return story;
    }

    /// <summary>Keeps the pictures that a skeleton draws, back to front.</summary>
    sealed class Watcher : ICanvas
    {
        public readonly List<(string Name, Matrix3x2 Matrix)> Seen = [];

        public string Names => string.Join(" ", Seen.Select(image => image.Name));
        public bool Light { get; set; }
        public Box View => default;
        public float Share => 1;

        /// <summary>
        /// Only this overload takes notes; the other drawing calls are ignored, so a picture drawn
        /// through them would be missing from Names.
        /// </summary>
        public void Image(SpriteImage image, in Matrix3x2 matrix, Colour colour, Fill fill = default) => Seen.Add((image.Name, matrix));
        public void Image(SpriteImage image, in Box box, in Matrix3x2 matrix, Colour colour, Fill fill = default) { }
        public void Quad(SpriteImage image, ReadOnlySpan<CanvasCorner> corners, Fill fill = default) { }
        public void Text(TextLayout text, in Matrix3x2 matrix, Colour colour, Fill fill = default) { }
    }

    Watcher Look()
    {
        var watcher = new Watcher();
        skeleton.Draw(watcher, skeleton.Object.Matrix);
        return watcher;
    }

    [Fact]
    public void A_short_hold_is_made_up_for()
    {
        var strike = skeleton.Play(1, "strike");
        world.Step(11);
        var held = strike.Time;
        // The strike stands for three steps and then has to catch up: it lasts 20 frames, and its
        // end still comes with step 11 + 3 + 5 + 1 = 20. The second hold, though a whole second
        // long, must not put that off either.
        skeleton.HoldBriefly(3 / 60f);
        world.Step(3);
        Assert.Equal(held, strike.Time, .001f);
        skeleton.HoldBriefly(1);
        world.Step(5);
        Assert.Equal("strike starts, raise, strike", Heard());
        world.Step(1);
        Assert.Equal("rest, strike completes, strike ends", Heard());
    }

    [Fact]
    public void Tracks_tell_their_story_in_order()
    {
        skeleton.Play(1, "strike");
        // The delay of .05 is three frames counted from the end of the strike, so idle begins at
        // step 23. Until then the finished strike stays on the track.
        skeleton.Queue(1, "idle", loop: true, delay: .05f);
        world.Step(20);
        Assert.Equal("strike starts, raise, strike, rest, strike completes, strike ends", Heard());
        world.Step(2);
        Assert.Equal("strike", skeleton.On(1)!.Name);
        world.Step(1);
        Assert.Equal("idle starts", Heard());
        world.Step(120);
        Assert.Equal("idle completes, idle completes", Heard());

        // What is queued behind a loop waits for the end of its turn.
        world.Step(10);
        skeleton.Queue(1, "strike");
        // Ten steps into the turn were already gone, so 49 more make 59 and nothing is told; the
        // sixtieth closes the turn and lets the strike in.
        world.Step(49);
        Assert.Equal("", Heard());
        world.Step(1);
        Assert.Equal("idle completes, idle ends, strike starts", Heard());
        skeleton.Play(1, "step");
        skeleton.Clear();
        // An animation that is cut off ends without completing, and its end is told before the
        // start of the one that replaces it.
        Assert.Equal("strike ends, step starts, step ends", Heard());
        Assert.Null(skeleton.On(1));
    }

    [Fact]
    public void A_loop_s_first_event_comes_once_each_turn()
    {
        skeleton.Play(0, "march", true);
        // Asking for a bone before the first step must not tell the event of frame 0 a second
        // time.
        _ = skeleton.Bone("stick")!.Tip;
        world.Step(30);
        // Thirty steps are three turns of ten frames. The event at frame 0 comes once at the start
        // and once after each completed turn, four times in all.
        Assert.Equal("march starts, left, march completes, left, march completes, left, march completes, left", Heard());
    }

    [Fact]
    public void A_change_below_leaves_a_strike_above_sharp()
    {
        skeleton.Play(0, "idle", true);
        skeleton.Play(1, "strike");
        world.Step(8);
        var other = Add("other");
        other.Play(0, "idle", true);
        // The other skeleton is the measure: it has the same strike at the same time, but nothing
        // changes on its track 0. Equal angles show that the change from idle to step does not
        // blur the track above.
        other.Play(1, "strike").Time = skeleton.On(1)!.Time;
        skeleton.Play(0, "step");
        world.Step();
        Assert.Equal(other.Bone("stick")!.Rotation.Degrees, skeleton.Bone("stick")!.Rotation.Degrees, 2);
    }

    [Fact]
    public void A_listener_may_do_anything_and_calls_after_the_end_do_nothing()
    {
        skeleton.Play(0, "strike").Then(() => heard.Add("then"));
        skeleton.AnimationCompleted += _ => skeleton.Play(0, "step");
        world.Step(21);
        // The strike completes at step 20, and the animation that the listener started then must
        // not be swept away by the end of the old one.
        Assert.Equal("step", skeleton.On(0)!.Name);
        Assert.Contains("then", Heard());

        skeleton.Play(0, "strike");
        skeleton.EventReached += (_, _) => skeleton.Object.Destroy();
        world.Step(10);
        // The first event comes at frame 5 and destroys the object, so neither the later events
        // nor an end may follow it in the story.
        Assert.EndsWith("strike starts, raise", Heard());
        skeleton.Play(0, "idle");
        skeleton.Queue(0, "idle", delay: 1);
        skeleton.Clear();
        skeleton.Reset();
        skeleton.Attach("stick", "gold");
        skeleton.Look = "gold";
        _ = skeleton.Bone("stick")!.Tip;
        // The calls above need only pass without an exception; the length can still be told
        // because it belongs to the figure and not to what is playing.
        Assert.Equal(1, skeleton.LengthOf("idle"));
    }

    [Fact]
    public void Names_that_the_figure_lacks_change_nothing()
    {
        skeleton.Play(0, "idle", true);
        // An unknown name yields a playback that is already over instead of null, so callers may
        // chain on it, and the idle on the same track goes on.
        Assert.True(skeleton.Play(0, "dance").Over);
        Assert.Equal(0, skeleton.LengthOf("dance"));
        Assert.Null(skeleton.Bone("tail"));
        skeleton.Attach("tail", null);
        Assert.True(skeleton.IsPlaying("idle"));
    }

    [Fact]
    public void A_higher_track_has_the_say_over_what_it_moves_and_gives_it_back_softly()
    {
        skeleton.Play(0, "idle", true);
        skeleton.Play(1, "strike");
        world.Step(3);
        var tip = skeleton.Bone("stick")!;
        // The arm turns about (0, 90) and holds the stick 30 away from it; at 90 degrees the stick
        // stands at 120, or 1.2.
        Assert.Equal(1.2f, tip.Position.Y, 1);
        var breathing = skeleton.Bone("chest")!.Position.Y;
        world.Step(10);
        // The strike does not move the chest, so the idle below must keep it breathing.
        Assert.NotEqual(breathing, skeleton.Bone("chest")!.Position.Y, 3);

        skeleton.Play(1, "strike");
        world.Step(3);
        // A fade of .2 seconds takes the 12 steps of the loop, in which the stick sinks from about
        // 1.2 to .9.
        skeleton.Clear(1, .2f);
        var highest = tip.Position.Y;
        for (var i = 0; i < 12; i++)
        {
            world.Step();
            // `highest` holds the height of the step before. A drop of up to .12 is allowed, which
            // rules out falling the whole .3 at once, and a rise of .02 leaves room for the
            // breathing.
            Assert.InRange(highest - tip.Position.Y, -.02f, .12f);
            highest = tip.Position.Y;
        }
        Assert.Equal(.9f, highest, 1);
    }

    /// <summary>
    /// Stopped game time gives 0 frames, real time ignores the stop and gives 30, and a scale of 2
    /// turns 30 steps into 60.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 1, 0)]
    [InlineData(true, 0, 1, 30)]
    [InlineData(false, 1, 2, 60)]
    public void Time_is_the_game_s_or_real_and_has_a_scale(bool real, float gameScale, float ownScale, int frames)
    {
        (skeleton.RealTime, skeleton.TimeScale) = (real, ownScale);
        var playing = skeleton.Play(0, "idle", true);
        playing.Time = .0001f;
        world.Clock.Scale = gameScale;
        world.Step(30);
        // Idle loops after 60 frames, so 60 and 0 are the same place; the remainder on both sides
        // makes them equal. The start at .0001 is .006 of a frame and vanishes in the rounding.
        Assert.Equal(frames % 60, (int)MathF.Round(playing.Time * 60) % 60);
    }

    [Fact]
    public void A_skeleton_from_a_template_plays_its_own_animation_and_so_do_its_copies()
    {
        skeleton.Animation = "idle";
        var copy = skeleton.Object.Copy(world.Scene).Get<Skeleton>()!;
        world.Step(5);
        Assert.True(copy.IsPlaying("idle"));
        copy.Object.Active = false;
        copy.Play(0, "strike");
        // Waking must not start the skeleton's own idle over an animation that was chosen while it
        // slept.
        copy.Object.Active = true;
        Assert.True(copy.IsPlaying("strike"));
    }

    [Fact]
    public void A_crowd_in_motion_makes_no_garbage()
    {
        for (var i = 0; i < 20; i++)
        {
            var one = Add($"{i}");
            one.Play(0, "idle", true);
            one.Play(1, "strike", true);
            // An empty listener makes the event path run without allocating anything itself; one
            // that wrote to a list could spoil the count.
            one.EventReached += (_, _) => { };
        }
        // The first 200 steps let buffers grow. The measured 200 hold ten turns of the strike and
        // three of idle, so loop ends and events are counted as well as plain motion.
        world.Step(200);
        var before = GC.GetAllocatedBytesForCurrentThread();
        world.Step(200);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
