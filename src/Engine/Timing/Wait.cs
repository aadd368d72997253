namespace Tavro.Engine;

enum WaitKind { Frame, FrameEnd, Seconds, RealSeconds, Until, Routine }

/// <summary>
/// What a step routine yields: the time or event that it waits for. The default is the next frame, and nothing but
/// <see cref="FrameEnd"/> comes sooner.
/// </summary>
public readonly struct Wait
{
    internal WaitKind Kind { get; private init; }
    internal double Length { get; private init; }
    internal object? Target { get; private init; }

    public static Wait Frame => default;

    /// <summary>Until every frame call of this frame has run.</summary>
    public static Wait FrameEnd => new() { Kind = WaitKind.FrameEnd };

    /// <summary>Game time: stands still when time does.</summary>
    public static Wait Seconds(double seconds) => new() { Kind = WaitKind.Seconds, Length = seconds };

    public static Wait RealSeconds(double seconds) => new() { Kind = WaitKind.RealSeconds, Length = seconds };

    public static Wait Until(Func<bool> condition) => new() { Kind = WaitKind.Until, Target = condition };

    /// <summary>Until another routine has ended.</summary>
    public static Wait For(Routine routine) => new() { Kind = WaitKind.Routine, Target = routine };
}

enum RoutineMoment { Frame, FrameEnd }

/// <summary>A running step routine.</summary>
public sealed class Routine
{
    readonly IEnumerator<Wait> steps;
    Wait wait;
    double due;
    long waitsSince;

    internal Routine(IEnumerator<Wait> steps) => this.steps = steps;

    public bool Running { get; private set; } = true;

    internal string? Name { get; init; }

    public void Stop()
    {
        if (!Running) return;
        Running = false;
        // A routine that stops itself is disposed when its step returns.
        if (!stepping) steps.Dispose();
    }

    bool stepping;

    internal void Advance(Clock clock, RoutineMoment moment)
    {
        if (Running && IsDue(clock, moment)) Continue(clock);
    }

    internal void Continue(Clock clock)
    {
        stepping = true;
        try
        {
            if (steps.MoveNext() && Running)
            {
                wait = steps.Current;
                waitsSince = clock.Frame;
                due = wait.Length + (wait.Kind == WaitKind.RealSeconds ? clock.RealTime : clock.GameTime);
                return;
            }
            Running = false;
        }
        catch
        {
            Running = false;
            throw;
        }
        finally
        {
            stepping = false;
            if (!Running) steps.Dispose();
        }
    }

    bool IsDue(Clock clock, RoutineMoment moment) => wait.Kind == WaitKind.FrameEnd
        ? moment == RoutineMoment.FrameEnd
        : moment == RoutineMoment.Frame && clock.Frame > waitsSince && wait.Kind switch
        {
            WaitKind.Seconds => clock.GameTime >= due - 1e-6 && clock.Delta > 0,
            WaitKind.RealSeconds => clock.RealTime >= due - 1e-6,
            WaitKind.Until => ((Func<bool>)wait.Target!)(),
            WaitKind.Routine => !((Routine)wait.Target!).Running,
            _ => true,
        };
}
