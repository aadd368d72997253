using System.Collections.Concurrent;

namespace Tavro.Engine;

/// <summary>
/// One running game: its tree, its time and everything that would otherwise be a static field.
/// A test makes one, steps it by hand and drops it; worlds on different threads never meet.
/// </summary>
public sealed class World : IDisposable
{
    [ThreadStatic] static World? current;
    static int slotCount;

    readonly World? outer;
    readonly ConcurrentQueue<Action> posted = [];
    object?[] slots = new object?[64];

    static World() => Streams.TakeOver();

    public World(TimeProvider? calendar = null)
    {
        outer = current;
        current = this;
        Calendar = calendar ?? TimeProvider.System;
        Life = new Life(this);
        Kept = new SceneObject("kept");
        Scene = new SceneObject("scene");
        Kept.Plant(this);
        Scene.Plant(this);
    }

    public static World Current =>
        current ?? throw new InvalidOperationException("No world runs on this thread.");

    public static World? CurrentOrNull => current;

    /// <summary>What the device's clock shows; a test sets it to New Year's Eve.</summary>
    public TimeProvider Calendar { get; }

    public Clock Clock { get; } = new();

    /// <summary>The root of the running scene, replaced whole at a scene change.</summary>
    public SceneObject Scene { get; private set; }

    /// <summary>The root of everything that outlives scenes.</summary>
    public SceneObject Kept { get; }

    internal Life Life { get; }

    /// <summary>Runs first in each frame, before its physics steps: input arrives.</summary>
    public event Action? FrameBegan;

    /// <summary>Runs before the components' own physics step.</summary>
    public event Action? StepStarted;

    /// <summary>Runs before the components' frame calls, when everything new has started.</summary>
    public event Action? FrameStarted;

    /// <summary>Runs after each step's frame calls, in registration order: contacts, sound, drawing helpers.</summary>
    public event Action? FrameEnded;

    /// <summary>Runs after the components' own physics step, with the step's length in game seconds.</summary>
    public event Action<float>? StepEnded;

    /// <summary>Runs while the old scene is still whole, right before it ends.</summary>
    public event Action? SceneLeaving;

    /// <summary>Runs when a new scene's objects are awake and before any of them starts.</summary>
    public event Action<SceneObject>? SceneLoaded;

    /// <summary>Puts an action from any thread into this world's next step.</summary>
    public void Post(Action action) => posted.Enqueue(action);

    /// <summary>One sixtieth of a second of real time.</summary>
    public void Step()
    {
        RunPosted();
        Clock.Advance();
        (Calendar as HandCalendar)?.Advance(TimeSpan.FromSeconds(1.0 / Clock.StepsPerSecond));
        Failures.TellAll(FrameBegan);
        for (var i = 0; i < Clock.StepsDue; i++)
        {
            Clock.BeginStep();
            Life.RunStarts();
            Failures.TellAll(StepStarted);
            Life.RunSteps();
            Failures.TellAll(StepEnded, Clock.StepLength);
            Clock.EndStep();
        }
        Life.RunStarts();
        Failures.TellAll(FrameStarted);
        Life.RunFrames();
        Life.RunRoutines(Clock, RoutineMoment.Frame);
        Life.RunLateFrames();
        Life.RunRoutines(Clock, RoutineMoment.FrameEnd);
        Failures.TellAll(FrameEnded);
        if (nextScene is { } build)
        {
            nextScene = null;
            ReplaceScene(build);
        }
    }

    public void Step(int count)
    {
        for (var i = 0; i < count; i++) Step();
    }

    /// <summary>Steps through this much real time.</summary>
    public void Run(double seconds) => Step((int)Math.Round(seconds * Clock.StepsPerSecond));

    Func<SceneObject>? nextScene;

    /// <summary>
    /// Replaces the scene at the end of the running step. The tree that <paramref name="build"/> returns
    /// is whole but asleep; the old scene is gone before it is called.
    /// </summary>
    public void ChangeScene(Func<SceneObject> build) => nextScene = build;

    void ReplaceScene(Func<SceneObject> build)
    {
        Failures.TellAll(SceneLeaving);
        Scene.Destroy();
        foreach (var slot in slots) (slot as WorldSlot)?.ForgetTheDead();
        // Where the new one cannot be built the stage stays empty, and whoever hears of it can still show something there.
        Scene = new SceneObject("scene");
        Failures.Guard(() => Scene = build());
        Scene.Plant(this);
        Failures.TellAll(SceneLoaded, Scene);
    }

    void RunPosted()
    {
        // What these post themselves belongs to the next step.
        for (var count = posted.Count; count > 0 && posted.TryDequeue(out var action); count--) Failures.Guard(action);
    }

    /// <summary>Objects that have moved to another place in the tree while they were being switched on.</summary>
    internal List<SceneObject> Movers { get; } = [];

    int switchingOff;

    /// <summary>Whether a tree is on its way to sleep; what that ends is told when all of it sleeps.</summary>
    internal bool SwitchingOff => switchingOff > 0;

    internal event Action? SwitchedOff;

    internal void BeginSwitchOff() => switchingOff++;

    internal void EndSwitchOff()
    {
        if (--switchingOff == 0) Failures.TellAll(SwitchedOff);
    }

    internal static int NewSlot() => Interlocked.Increment(ref slotCount) - 1;

    internal ref object? Slot(int index)
    {
        if (index >= slots.Length) Array.Resize(ref slots, Math.Max(index + 1, slots.Length * 2));
        return ref slots[index];
    }

    /// <summary>Makes this the world of the calling thread, as a window's loop does.</summary>
    public void Enter() => current = this;

    public void Dispose()
    {
        var next = current == this ? outer : current;
        current = this;
        Scene.Destroy();
        Kept.Destroy();
        foreach (var slot in slots)
            if (slot is IDisposable kept)
                Failures.Guard(kept.Dispose);
        current = next;
    }
}
