/*
 * Checks what changes over time: easing curves, the states of a frame animator, and routines and
 * focus changes told to a component. What happens is written into the shared list heard, whose
 * order the tests compare after running the world for a while.
 */
namespace Tavro.Engine.Tests;

public sealed class MotionTests : IDisposable
{
    readonly World world = new();
    readonly List<string> heard = [];

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_curve_goes_through_its_points_and_never_turns_back()
    {
        var curve = new EasingCurve { Points = [new(0, 0), new(.1f, .9f), new(.8f, .91f), new(1, 1)] };
        Assert.Equal([0, .9f, .91f, 1], [curve.At(-1), curve.At(.1f), curve.At(.8f), curve.At(2)]);
        var values = Enumerable.Range(0, 101).Select(share => curve.At(share / 100f)).ToList();
        // Equal to its sorted self means that no sample falls below the one before, even where the
        // steep start meets the nearly flat middle.
        Assert.Equal(values.Order(), values);
        // A straight line would give .45 here, so the curve must bend between its points.
        Assert.InRange(curve.At(.05f), .5f, .7f);
    }

    [Fact]
    public void A_state_tells_its_events_and_gives_way_to_the_next()
    {
        FrameAnimation Strip(bool loops) => new() { Name = "", Frames = [Shapes.Dot, Shapes.Glow, Shapes.Leaf], Rate = 10, Loops = loops };
        FrameEvent Event(int frame, string word)
        {
            var moment = new FrameEvent { Frame = frame };
            moment.Call.Add(() => heard.Add(word));
            return moment;
        }
        var animator = world.Scene.Add("coin").Add(new FrameAnimator
        {
            States =
            [
                new() { Name = "spin", Animation = Strip(true), Events = [Event(1, "glint")] },
                new() { Name = "taken", Animation = Strip(false), From = 1, Then = "gone", Events = [Event(0, "never"), Event(1, "text"), Event(3, "end")] },
                new() { Name = "gone" },
            ],
        });
        // At a rate of 10, frame 1 comes at .1 and .4 seconds: two glints. The time .55 lies well
        // between two frame changes.
        world.Run(.55);
        animator.Play("taken");
        // The state starts at frame 1, at once and without a step, so the event of frame 0 is
        // never told. The event at frame 3, one past the last, comes at the end, and then "gone"
        // shows no image.
        Assert.Same(Shapes.Glow, animator.Image);
        world.Run(1);
        Assert.Equal(("glint glint text end", "gone", null), (string.Join(' ', heard), animator.State, animator.Image));
    }

    sealed class Listener(List<string> heard) : Component
    {
        public IEnumerator<Wait> Say(string word)
        {
            yield return Wait.Seconds(1);
            heard.Add(word);
        }

        protected internal override void OnFocusChanged(bool hasFocus) => heard.Add($"focus {hasFocus}");
    }

    [Fact]
    public void A_routine_that_begins_anew_ends_its_namesake_alone_and_a_change_of_focus_is_told_once()
    {
        var listener = world.Scene.Add("listener").Add(new Listener(heard));
        listener.RestartRoutine("flash", listener.Say("first"));
        listener.RestartRoutine("other", listener.Say("other"));
        // Takes the place of "first" before its second is over, so that word is never heard;
        // "other" has another name and goes on.
        listener.RestartRoutine("flash", listener.Say("second"));
        world.Run(2);
        // Only changes are told: the first true and the second false alter nothing. Ending on true
        // leaves the static focus as it was found.
        foreach (var focus in (bool[])[true, false, false, true]) Host.HasFocus = focus;
        Assert.Equal(["other", "second", "focus False", "focus True"], heard);
    }
}
