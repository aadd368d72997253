namespace Tavro.Engine;

/// <summary>The calendar of a world that is stepped by hand: it goes on with the steps, and can be moved. Any thread may read it.</summary>
public sealed class HandCalendar(DateTimeOffset start) : TimeProvider
{
    long ticks = start.UtcTicks;
    TimeZoneInfo zone = TimeZoneInfo.Utc;

    /// <summary>How far the device's clock is ahead of UTC.</summary>
    public TimeSpan Zone
    {
        get => zone.BaseUtcOffset;
        set => zone = TimeZoneInfo.CreateCustomTimeZone("Hand", value, null, null);
    }

    public override TimeZoneInfo LocalTimeZone => zone;

    public override DateTimeOffset GetUtcNow() => new(Interlocked.Read(ref ticks), TimeSpan.Zero);

    public void Advance(TimeSpan time) => Interlocked.Add(ref ticks, time.Ticks);
}
