namespace Tavro.Core;

/// <summary>From when to when an event runs, each as fourteen digits: yyyyMMddHHmmss.</summary>
public sealed class TimeEvent : IEquatable<TimeEvent>
{
    public string timeStart = "";
    public string timeEnd = "";

    public TimeEvent() { }

    public TimeEvent(ShortTimeEvent time) => (timeStart, timeEnd) = (time.ts, time.te);

    /// <summary>The same event is the one that began at the same time: its end may be moved while it runs.</summary>
    public bool Equals(TimeEvent? other) => other is not null && timeStart == other.timeStart;

    public override bool Equals(object? other) => Equals(other as TimeEvent);

    public override int GetHashCode() => timeStart.GetHashCode(StringComparison.Ordinal);

    public int GetTotalDayEvent() => GetRemainingDay(UtilityGame.ConvertStringTime(timeStart));

    /// <summary>Days from one date to the other; negative after the end.</summary>
    public int GetRemainingDay(DateTime current) => (UtilityGame.ConvertStringTime(timeEnd).Date - current.Date).Days;
}

/// <summary>A time of day, written like 8:05:00.</summary>
public sealed class TimeOnDay
{
    public int hours;
    public int minutes;
    public int second;

    public TimeOnDay() { }

    public TimeOnDay(string time)
    {
        var parts = time.Split(':');
        if (parts.Length < 3) throw new FormatException($"'{time}' is no time like 8:05:00.");
        hours = int.Parse(parts[0]);
        minutes = int.Parse(parts[1]);
        second = int.Parse(parts[2]);
    }

    public TimeSpan GetTime() => new(hours, minutes, second);

    public override string ToString() => UtilityGame.Format("{0:00}:{1:00}:{2:00}", hours, minutes, second);
}
