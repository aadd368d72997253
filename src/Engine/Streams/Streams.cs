using System.Runtime.ExceptionServices;
using R3;

namespace Tavro.Engine;

/// <summary>
/// Streams on the running world's frames and time. Whatever a stream is not told otherwise, it takes from here:
/// <c>Observable.Timer</c> counts game time, <c>DelayFrame</c> this world's frames.
/// </summary>
public static class Streams
{
    static readonly WorldSlot<Sources> running = new(static () => new Sources(World.Current));

    /// <summary>Each frame, before the components' frame calls.</summary>
    public static Observable<Unit> EveryFrame => Observable.EveryUpdate(running.Value.Frames);

    /// <summary>Each physics step, before the components' own.</summary>
    public static Observable<Unit> EveryStep => Observable.EveryUpdate(running.Value.Steps);

    /// <summary>For timers and delays that stand still when time does; they use it anyway.</summary>
    public static TimeProvider GameTime => running.Value.GameTime;

    /// <summary>For timers and delays that go on while the game stands still.</summary>
    public static TimeProvider RealTime => running.Value.RealTime;

    internal static void TakeOver()
    {
        ObservableSystem.DefaultFrameProvider = new CurrentFrames();
        ObservableSystem.DefaultTimeProvider = new CurrentTime();
        ObservableSystem.RegisterUnhandledExceptionHandler(static failure =>
        {
            if (World.CurrentOrNull is null || Failures.Reported is not { } report) ExceptionDispatchInfo.Throw(failure);
            else report(failure);
        });
    }

    sealed class Sources
    {
        public readonly WorldFrames Frames = new(), Steps = new();
        public readonly WorldTime GameTime, RealTime;

        public Sources(World world)
        {
            GameTime = new WorldTime(world, false);
            RealTime = new WorldTime(world, true);
            world.StepStarted += Steps.Run;
            world.FrameStarted += Frames.Run;
            world.FrameStarted += GameTime.Run;
            world.FrameStarted += RealTime.Run;
        }
    }

    /// <summary>The library knows one source for the whole process; this one leads each thread to its own world.</summary>
    sealed class CurrentFrames : FrameProvider
    {
        public override long GetFrameCount() => running.Value.Frames.GetFrameCount();

        public override void Register(IFrameRunnerWorkItem item) => running.Value.Frames.Register(item);
    }

    sealed class CurrentTime : TimeProvider
    {
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override long GetTimestamp() => GameTime.GetTimestamp();

        public override DateTimeOffset GetUtcNow() => GameTime.GetUtcNow();

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            GameTime.CreateTimer(callback, state, dueTime, period);
    }
}
