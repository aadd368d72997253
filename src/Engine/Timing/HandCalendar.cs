namespace Tavro.Engine;

/// <summary>The calendar of a world that is stepped by hand: it goes on with the steps, and can be moved. Any thread may read it.</summary>
public sealed class HandCalendar(DateTimeOffset start) : TimeProvider
{
    long ticks = start.UtcTicks;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => new(Interlocked.Read(ref ticks), TimeSpan.Zero);

    public void Advance(TimeSpan time) => Interlocked.Add(ref ticks, time.Ticks);
}
