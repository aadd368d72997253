using System.Numerics;

namespace Tavro.Engine;

/// <summary>Starts changes of objects, pictures and numbers. Each begins with the next frame, from the value that it finds then.</summary>
public static class Tweens
{
    static readonly WorldSlot<TweenRunner> running = new(static () => new TweenRunner(World.Current));

    public static Tween TweenX(this SceneObject thing, float to, float seconds) =>
        To(Start(thing, TweenKind.PositionX, seconds), new Vector4(to));

    public static Tween TweenY(this SceneObject thing, float to, float seconds) =>
        To(Start(thing, TweenKind.PositionY, seconds), new Vector4(to));

    public static Tween TweenLocalPosition(this SceneObject thing, Vector3 to, float seconds) =>
        To(Start(thing, TweenKind.LocalPosition, seconds), new Vector4(to, 0));

    public static Tween TweenScale(this SceneObject thing, Vector2 to, float seconds) =>
        To(Start(thing, TweenKind.Scale, seconds), new Vector4(to, 0, 0));

    public static Tween TweenScale(this SceneObject thing, float to, float seconds) => thing.TweenScale(new Vector2(to), seconds);

    /// <summary>Fades a picture in or out, and a widget with everything that lies on it.</summary>
    public static Tween TweenAlpha(this Drawable picture, float to, float seconds) =>
        To(Start(picture, TweenKind.Alpha, seconds), new Vector4(to));

    /// <summary>Passes a changing number to <paramref name="use"/> as long as the object lives.</summary>
    public static Tween TweenNumber(this SceneObject thing, float from, float to, float seconds, Action<float> use)
    {
        var state = Start(thing, TweenKind.Number, seconds);
        state.From = new Vector4(from);
        state.Number = use;
        return To(state, new Vector4(to));
    }

    /// <summary>
    /// Leads the object from where it is now through all points, at even speed before easing. With a look-ahead its own
    /// x axis points to where it will be after that share of the path.
    /// </summary>
    public static Tween TweenPath(this SceneObject thing, ReadOnlySpan<Vector2> points, float seconds, float lookAhead = 0)
    {
        var state = Start(thing, TweenKind.Path, seconds);
        state.Path = new TweenPath(new Vector2(thing.Position.X, thing.Position.Y), points);
        state.LookAhead = lookAhead;
        return new Tween(state);
    }

    /// <summary>An empty sequence that ends with this object; see <see cref="Tween.Then(Tween)"/>.</summary>
    public static Tween TweenSequence(this SceneObject thing) => new Tween(Start(thing, TweenKind.Sequence, 0)).Ease(Easing.Linear);

    /// <summary>Ends all tweens of an object where they are; what goes back to a pool needs it.</summary>
    public static void StopTweens(this SceneObject thing) => running.Value.Stop(thing);

    internal static TweenState Start(SceneObject thing, TweenKind kind, float seconds) => running.Value.Start(thing, kind, seconds);

    static TweenState Start(Drawable picture, TweenKind kind, float seconds)
    {
        var state = Start(picture.Object, kind, seconds);
        state.Drawable = picture;
        return state;
    }

    static Tween To(TweenState state, Vector4 to)
    {
        state.To = to;
        return new Tween(state);
    }
}

/// <summary>The tweens of one world.</summary>
sealed class TweenRunner
{
    readonly World world;
    readonly List<TweenState> states = [];
    readonly Stack<TweenState> spare = [];

    public TweenRunner(World world)
    {
        this.world = world;
        world.FrameStarted += Run;
    }

    public TweenState Start(SceneObject thing, TweenKind kind, float seconds)
    {
        if (!spare.TryPop(out var state)) state = new TweenState();
        state.Target = thing;
        state.Kind = kind;
        state.Duration = Math.Max(0, seconds);
        state.Easing = Easing.OutQuad;
        states.Add(state);
        return state;
    }

    public void Stop(SceneObject thing)
    {
        foreach (var state in states) Stop(state, thing);
    }

    static void Stop(TweenState state, SceneObject thing)
    {
        if (state.Target == thing) state.Stopped = true;
        foreach (var (_, part) in state.Parts) Stop(part, thing);
    }

    void Run()
    {
        var clock = world.Clock;
        // Those that begin in a callback have their first turn in the next frame.
        var count = states.Count;
        for (var i = 0; i < count; i++)
        {
            var state = states[i];
            if (state.Nested) continue;
            var seconds = state.RealTime ? clock.RealDelta : clock.Delta;
            if (state.Alive && (seconds == 0 || state.Advance(seconds))) continue;
            state.Stopped = true;
        }
        states.RemoveAll(static state => state.Nested); // Their sequence has them now.
        for (var i = states.Count - 1; i >= 0; i--)
            if (states[i].Stopped)
                Release(states[i]);
        states.RemoveAll(static state => state.Target is null);
    }

    void Release(TweenState state)
    {
        foreach (var (_, part) in state.Parts) Release(part);
        state.Clear();
        spare.Push(state);
    }
}
