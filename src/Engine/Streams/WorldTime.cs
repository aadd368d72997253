namespace Tavro.Engine;

/// <summary>A world's game time or real time for timers; they ring on the world's thread, before the frame's calls.</summary>
sealed class WorldTime(World world, bool real) : TimeProvider
{
    readonly List<Timer> timers = [];

    double Now => real ? world.Clock.RealTime : world.Clock.GameTime;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => (long)(Now * TimeSpan.TicksPerSecond);

    public override DateTimeOffset GetUtcNow() => world.Calendar.GetUtcNow();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    public void Run()
    {
        var count = timers.Count;
        for (var i = 0; i < count; i++) timers[i].Run(Now);
        timers.RemoveAll(static timer => timer.Drop());
    }

    sealed class Timer(WorldTime time, TimerCallback callback, object? state) : ITimer
    {
        double due = double.PositiveInfinity, period;
        bool listed;

        public bool Change(TimeSpan dueTime, TimeSpan newPeriod)
        {
            due = dueTime < TimeSpan.Zero ? double.PositiveInfinity : time.Now + dueTime.TotalSeconds;
            period = newPeriod <= TimeSpan.Zero ? 0 : newPeriod.TotalSeconds;
            if (!listed && due < double.PositiveInfinity)
            {
                listed = true;
                time.timers.Add(this);
            }
            return true;
        }

        /// <summary>Rings once a frame at most, and catches up no rings that a long frame has missed.</summary>
        public void Run(double now)
        {
            if (now < due - 1e-6) return;
            due = period > 0 ? Math.Max(due + period, now) : double.PositiveInfinity;
            Failures.Guard(static timer => timer.Ring(), this);
        }

        void Ring() => callback(state);

        public bool Drop()
        {
            if (due < double.PositiveInfinity) return false;
            listed = false;
            return true;
        }

        public void Dispose() => due = double.PositiveInfinity;

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
