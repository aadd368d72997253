/*
 * Pins down the life of objects and components, from waking to ending, also when callbacks change
 * the tree under way. Small components drive the cases: Witness writes down its moments, Doer,
 * Opener and Tidier interfere at a chosen one, and Mover counts steps. Story hands over what was
 * written and empties the list, so an expected text covers only what happened since the last call.
 * Adding, switching and destroying act at once, whereas starts, steps, frames and scene changes
 * wait for world.Step.
 */
using System.Numerics;

namespace Tavro.Engine.Tests;

public sealed partial class TreeTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test, so each has a world of its own.
    /// </summary>
    readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>Writes down the moments of its life.</summary>
    sealed class Witness : Component
    {
        /// <summary>
        /// A slot per world instead of a plain static, so the list starts empty with each new
        /// world.
        /// </summary>
        public static readonly WorldSlot<List<string>> Seen = new(() => []);

        void Say(string moment) => Seen.Value.Add($"{Object.Name} {moment}");

        protected internal override void OnWake() => Say("wakes");
        protected internal override void OnEnabled() => Say("on");
        protected internal override void OnStart() => Say("starts");
        protected internal override void OnStep() => Say("step");
        protected internal override void OnFrame() => Say("frame");
        protected internal override void OnLateFrame() => Say("late");
        protected internal override void OnDisabled() => Say("off");
        protected internal override void OnDestroyed() => Say("ends");
    }

    static string Story()
    {
        var story = string.Join(", ", Witness.Seen.Value);
        Witness.Seen.Value.Clear();
        return story;
    }

    [Fact]
    public void A_life_runs_in_order_parents_first()
    {
        var parent = new SceneObject("a");
        parent.Add<Witness>();
        parent.Add("b").Add<Witness>();
        // Built outside the world, the tree stays silent until its top is added. Then all of it
        // wakes before any of it is enabled.
        world.Scene.Add(parent);
        Assert.Equal("a wakes, b wakes, a on, b on", Story());

        world.Step();
        // Each phase goes through the whole tree before the next one begins, so b starts before a
        // steps.
        Assert.Equal("a starts, b starts, a step, b step, a frame, b frame, a late, b late", Story());

        parent.Active = false;
        world.Step();
        Assert.Equal("a off, b off", Story());

        parent.Active = true;
        parent.Destroy();
        world.Step();
        // Switching on again brings no second start, and the object is gone before a step could
        // come. Ending goes the other way round, children first.
        Assert.Equal("a on, b on, a off, b off, b ends, a ends", Story());
        Assert.False(parent.Alive());
    }

    sealed class Tidier : Component
    {
        protected internal override void OnDisabled() => Object.Children[0].Active = false;
    }

    [Fact]
    public void What_a_leaving_parent_switches_off_stops_running()
    {
        var parent = world.Scene.Add("a");
        parent.Add("b").Add<Witness>();
        parent.Add<Tidier>();
        // Throws away what the setup caused, here that b woke and went on.
        Story();
        parent.Active = false;
        parent.Active = true;
        world.Step();
        // b goes off once, though its parent and Tidier both cause it. Its own switch stays off,
        // so the return of the parent does not bring it back.
        Assert.Equal("b off", Story());
    }

    /// <summary>Switches something on while it wakes itself, or is enabled.</summary>
    sealed class Opener : Component
    {
        public SceneObject? WhenAwake, WhenEnabled;

        protected internal override void OnWake() => Open(WhenAwake);
        protected internal override void OnEnabled() => Open(WhenEnabled);

        static void Open(SceneObject? thing)
        {
            if (thing is not null) thing.Active = true;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_waking_parent_switches_on_still_waits_for_those_between_them(bool early)
    {
        var top = new SceneObject("top");
        var between = top.Add("between");
        between.Add<Witness>();
        var below = between.Add("below");
        below.Add<Witness>();
        below.Active = false;
        // The Opener sits on the top and so acts before "between" has had its turn. In both cases
        // "below" must not overtake the object above it.
        top.Add(early ? new Opener { WhenAwake = below } : new Opener { WhenEnabled = below });
        world.Scene.Add(top);
        Assert.Equal("between wakes, below wakes, between on, below on", Story());
    }

    /// <summary>Does something at a moment of its life.</summary>
    sealed class Doer : Component
    {
        public Action<Component>? WhenAwake, WhenEnabled, InFrame, WhenGone;

        protected internal override void OnWake() => WhenAwake?.Invoke(this);
        protected internal override void OnEnabled() => WhenEnabled?.Invoke(this);
        protected internal override void OnFrame() => InFrame?.Invoke(this);
        protected internal override void OnDestroyed() => WhenGone?.Invoke(this);
    }

    [Fact]
    public void A_component_that_removes_itself_and_others_leaves_the_rest_alive()
    {
        var thing = new SceneObject("a");
        thing.Add(new Doer { WhenEnabled = _ => { } });
        thing.Add(new Doer { WhenEnabled = doer => doer.Remove() });
        thing.Add(new Doer
        {
            WhenAwake = doer =>
        {
            // The first component is still in place here, since the second removes itself only
            // when enabled, which comes after all have woken.
            doer.Object.Remove(doer.Object.Components[0]);
            doer.Remove();
        }
        });
        thing.Add<Witness>();
        world.Scene.Add(thing);
        Assert.Equal("a wakes, a on", Story());
        Assert.Single(thing.Components);
    }

    [Fact]
    public void What_comes_to_the_dying_and_the_dead_is_gone_with_them()
    {
        var thing = world.Scene.Add("a");
        var (late, child) = (new Witness(), new SceneObject("child"));
        thing.Add(new Doer
        {
            WhenGone = _ =>
        {
            // Runs in the middle of the destruction, when the object can no longer give newcomers
            // a life.
            thing.Add(late);
            thing.Add(child);
        }
        });
        thing.Destroy();
        // Add on a dead object still returns a component, but not a living one, and none of the
        // three ever wakes.
        Assert.False(late.Alive() || child.Alive() || thing.Add<Witness>().Alive());
        Assert.Equal("", Story());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_moves_to_another_place_while_it_wakes_is_enabled_there(bool byItself)
    {
        var parent = new SceneObject("parent");
        var manager = parent.Add("manager");
        manager.Add<Witness>();
        (byItself ? manager : parent).Add(new Doer { WhenAwake = _ => manager.MoveTo(world.Kept) });
        manager.Add("part").Add<Witness>();
        parent.Add("rest").Add<Witness>();
        world.Scene.Add(parent);
        var moments = Story().Split(", ");
        // Sorted, because the order between the two places is left open. Each moment must appear
        // exactly once, and the next line asks only that waking comes before being enabled.
        Assert.Equal(["manager on", "manager wakes", "part on", "part wakes", "rest on", "rest wakes"], moments.Order());
        Assert.True(Array.IndexOf(moments, "manager wakes") < Array.IndexOf(moments, "manager on"));
        // Nobody is left waiting as a mover once Add has returned.
        Assert.Empty(world.Movers);
    }

    [Fact]
    public void A_listener_that_fails_stops_neither_others_nor_the_step()
    {
        var failures = 0;
        Failures.Reported = _ => failures++;
        world.FrameBegan += Fail;
        world.SceneLeaving += Fail;
        world.ChangeScene(() => throw new InvalidOperationException());
        world.Post(Fail);
        world.Step();
        // One each from the frame listener, the leaving scene, the scene maker and the posted
        // call, all within a single step.
        Assert.Equal(4, failures);
        world.Scene.Add("new").Add<Witness>();
        world.Step();
        // A scene is still there to add to after the failed change, and a step gets as far as its
        // last phase.
        Assert.EndsWith("new late", Story());

        static void Fail() => throw new InvalidOperationException();
    }

    [Fact]
    public void An_object_under_a_switched_off_one_sleeps_until_its_parent_is_on()
    {
        var parent = world.Scene.Add("a");
        parent.Active = false;
        var child = parent.Add("b");
        child.Add<Witness>();
        child.Active = false;
        // The child was switched off before its parent came on, so it has not even woken; that
        // happens the first time both are on.
        parent.Active = true;
        Assert.Equal("", Story());
        child.Active = true;
        Assert.Equal("b wakes, b on", Story());
    }

    [Fact]
    public void Children_can_be_destroyed_while_one_goes_through_them()
    {
        var parent = world.Scene.Add("a");
        for (var i = 0; i < 5; i++) parent.Add($"{i}");
        // Each Destroy takes a child out of the list being walked. An ordinary List would throw
        // here, so Children has to bear it.
        foreach (var child in parent.Children) child.Destroy();
        Assert.Empty(parent.Children);
    }

    sealed class Mover : Component
    {
        public int Steps;

        protected internal override void OnStep()
        {
            Steps++;
            Object.LocalPosition += Vector3.UnitX;
        }
    }

    /// <summary>
    /// Turned mirrors the x axis after the rotation: 30 degrees give (.866, .5), and turned makes
    /// that (-.866, .5).
    /// </summary>
    [Theory]
    [InlineData(0, false, 1, 0)]
    [InlineData(0, true, -1, 0)]
    [InlineData(90, false, 0, 1)]
    [InlineData(30, true, -.866f, .5f)]
    public void A_turned_object_moves_along_its_own_axis(float degrees, bool turned, float x, float y)
    {
        var parent = world.Scene.Add("a");
        parent.LocalPosition = new Vector3(5, 5, 1);
        parent.LocalRotation = new Rotation(degrees, turned);
        var child = parent.Add("b");
        child.MoveAlong(1);
        Assert.Equal(5 + x, child.Position.X, 2);
        Assert.Equal(5 + y, child.Position.Y, 2);
    }

    static readonly WorldSlot<Component?> lastSeen = new();

    /// <summary>Menus with all their windows stayed in memory behind every battle.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void What_belongs_to_a_scene_is_held_by_no_static_after_it(bool isKept)
    {
        lastSeen.Value = (isKept ? world.Kept : world.Scene).Add("a").Add<Witness>();
        world.ChangeScene(static () => new SceneObject("next"));
        world.Step();
        // The slot lets go of the component once its scene has ended, but keeps one whose object
        // lives under Kept.
        Assert.Equal(isKept, lastSeen.Value is not null);
    }

    [Fact]
    public void Two_worlds_share_nothing()
    {
        Witness.Seen.Value.Add("first");
        // The inner world becomes the current one while it lives, with a list of its own.
        // Disposing it makes the outer world current again, with "first" still in its list.
        using (new World()) Assert.Empty(Witness.Seen.Value);
        Assert.Equal("first", Story());
    }

    [Fact]
    public void A_scene_change_ends_the_old_scene_and_keeps_what_is_kept()
    {
        var old = world.Scene.Add("old");
        old.Add<Witness>();
        world.Kept.Add("manager").Add<Witness>();
        Story();
        world.SceneLoaded += _ => Witness.Seen.Value.Add("loaded");
        world.ChangeScene(() =>
        {
            // The maker runs only after the old scene has ended, so both scenes never live side by
            // side.
            Assert.False(old.Alive());
            var scene = new SceneObject("new");
            scene.Add<Witness>();
            return scene;
        });
        world.Step();
        // The change waits until the frame has run to its late phase. The manager is neither
        // switched off nor ended, and "loaded" comes once the new scene is awake and on.
        Assert.Equal("old starts, manager starts, old step, manager step, old frame, manager frame, old late, manager late, "
            + "old off, old ends, new wakes, new on, loaded", Story());
        world.Step();
        // The new scene arrived after the starts of the last step, so its own start opens this
        // one.
        Assert.StartsWith("new starts", Story());
    }
}
