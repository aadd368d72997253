/*
 * Sorts a world's components into lists by the moments that their classes override, and calls them
 * when World.Step reaches each moment. Add and Remove both ask MomentsOf, which keeps its answer
 * for each type in a cache that worlds share across threads. Steps, frames and late frames go
 * through CallList, which bears changes during a run. Starts and routines keep plain lists, walked
 * by index because the called code may add to them.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Tavro.Engine;

/// <summary>
/// Bits, because a class may override several moments; SceneObject joins those of its components
/// with |. The contact bits put nobody in a list here.
/// </summary>
[Flags]
enum Moments { None = 0, Start = 1, Step = 2, Frame = 4, LateFrame = 8, ContactBegin = 16, ContactStay = 32, ContactEnd = 64 }

/// <summary>Who is called at which moment. Only classes that override a moment are listed for it.</summary>
sealed class Life(World world)
{
    static readonly ConcurrentDictionary<Type, Moments> known = new();

    readonly List<Component> starting = [];
    readonly CallList steps = new();
    readonly CallList frames = new();
    readonly CallList lateFrames = new();
    readonly List<Component> withRoutines = [];

    public DrawList Drawn { get; } = new(world);

    public void Add(Component component)
    {
        if (component is Drawable drawable) Drawn.Add(drawable);
        var moments = MomentsOf(component.GetType());
        if ((moments & Moments.Start) != 0 && !component.Started) starting.Add(component);
        if ((moments & Moments.Step) != 0) steps.Add(component);
        if ((moments & Moments.Frame) != 0) frames.Add(component);
        if ((moments & Moments.LateFrame) != 0) lateFrames.Add(component);
    }

    /// <summary>
    /// The list of starts is left alone: RunStarts passes over whoever no longer runs.
    /// </summary>
    public void Remove(Component component)
    {
        if (component is Drawable) Drawn.NoteGone();
        var moments = MomentsOf(component.GetType());
        if ((moments & Moments.Step) != 0) steps.Remove(component);
        if ((moments & Moments.Frame) != 0) frames.Remove(component);
        if ((moments & Moments.LateFrame) != 0) lateFrames.Remove(component);
    }

    /// <summary>What starts now may bring others to life; they start before the same frame.</summary>
    public void RunStarts()
    {
        for (var i = 0; i < starting.Count; i++)
        {
            var component = starting[i];
            // A component may stand here twice if it left and came back before its start; the
            // first entry sets Started and the second is skipped.
            if (component.Started || !component.Running) continue;
            // Set before the call, so that an Add from inside OnStart does not queue it again.
            component.Started = true;
            Failures.Guard(static component => component.OnStart(), component);
        }
        starting.Clear();
    }

    public void RunSteps() => steps.Run(static component => component.OnStep());

    public void RunFrames() => frames.Run(static component => component.OnFrame());

    public void RunLateFrames() => lateFrames.Run(static component => component.OnLateFrame());

    public void AddRoutines(Component component) => withRoutines.Add(component);

    public void RunRoutines(Clock clock, RoutineMoment moment)
    {
        // Those that begin routines meanwhile are added behind the end and have their turn in the next frame.
        var count = withRoutines.Count;
        // The indexes hold because entries leave only below, after the last turn of the frame.
        for (var i = 0; i < count; i++) withRoutines[i].RunRoutines(clock, moment);
        if (moment == RoutineMoment.FrameEnd)
            withRoutines.RemoveAll(static component => !component.KeepsRoutines());
    }

    public static Moments MomentsOf(Type type) => known.GetOrAdd(type, static type =>
    {
        var moments = Moments.None;
        if (Overrides(type, nameof(Component.OnStart))) moments |= Moments.Start;
        if (Overrides(type, nameof(Component.OnStep))) moments |= Moments.Step;
        if (Overrides(type, nameof(Component.OnFrame))) moments |= Moments.Frame;
        if (Overrides(type, nameof(Component.OnLateFrame))) moments |= Moments.LateFrame;
        if (Overrides(type, nameof(Component.OnContactBegin), typeof(Contact))) moments |= Moments.ContactBegin;
        if (Overrides(type, nameof(Component.OnContactStay), typeof(Contact))) moments |= Moments.ContactStay;
        if (Overrides(type, nameof(Component.OnContactEnd), typeof(Contact))) moments |= Moments.ContactEnd;
        return moments;
    });

    /// <summary>
    /// GetMethod finds the most derived version, so Component is the declaring type only if no
    /// class below it overrides the method. If B derives from A and only A overrides OnStep, the
    /// answer for B is A, and B is called too.
    /// </summary>
    static bool Overrides(Type type, string method, params Type[] arguments) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, arguments)!
            .DeclaringType != typeof(Component);

    /// <summary>A list that may change while it runs: who leaves is not called any more, who comes waits for the next run.</summary>
    sealed class CallList
    {
        readonly List<Component?> items = [];
        readonly Dictionary<Component, int> places = [];
        int holes;
        bool runs;

        public void Add(Component component)
        {
            places[component] = items.Count;
            items.Add(component);
        }

        public void Remove(Component component)
        {
            if (!places.Remove(component, out var place)) return;
            // A hole instead of a removal keeps the places of the others valid, also for a run in
            // progress.
            items[place] = null;
            holes++;
        }

        public void Run(Action<Component> call)
        {
            if (runs) throw new InvalidOperationException("A step cannot be run from inside a step.");
            runs = true;
            try
            {
                var count = items.Count;
                for (var i = 0; i < count; i++)
                    if (items[i] is { } component)
                        Failures.Guard(call, component);
            }
            finally
            {
                runs = false;
            }
            // Closing moves items, so it waits until the loop is over. With 10 items, 5 holes stay
            // and 6 are closed up.
            if (holes > items.Count / 2) Close();
        }

        void Close()
        {
            holes = 0;
            items.RemoveAll(static item => item is null);
            // The order is kept but places shift, so each is noted anew.
            for (var i = 0; i < items.Count; i++) places[items[i]!] = i;
        }
    }
}
