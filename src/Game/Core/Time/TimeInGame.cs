namespace Tavro.Core;

/// <summary>A moment in the saved records, by whatever clock its owner goes. Saved by field name.</summary>
public sealed class TimeInGame : IComparable<TimeInGame>
{
    public int Day;
    public int Month;
    public int Year;
    public int Minutes;
    public int Hours;
    public int Second;

    /// <summary>Later than anything that happens.</summary>
    public TimeInGame() : this(DateTime.MaxValue) { }

    public TimeInGame(DateTime time) => SetTime(time);

    public TimeInGame(int year, int month, int day, int hours, int minutes, int second) =>
        SetTime(day, month, year, minutes, hours, second);

    /// <summary>From the backup, where a missing moment is all zeros.</summary>
    public TimeInGame(ShortTimeInGame? time)
    {
        if (time is not null) SetTime(time.d, time.mo, time.y, time.mi, time.h, time.s);
    }

    /// <summary>For what has never happened: all zeros.</summary>
    public static TimeInGame Never => new(0, 0, 0, 0, 0, 0);

    public bool HasBeen => Year != 0 && Month != 0;

    /// <summary>Somebody has written a moment into it: it is neither never nor the end of time, which a new one begins with.</summary>
    public bool IsSet => HasBeen && !IsSameDay(DateTime.MaxValue);

    public void SetTime(int day, int month, int year, int minutes, int hours, int second) =>
        (Day, Month, Year, Minutes, Hours, Second) = (day, month, year, minutes, hours, second);

    public void SetTime(DateTime time) => SetTime(time.Day, time.Month, time.Year, time.Minute, time.Hour, time.Second);

    public bool IsSameDay(DateTime time) => Day == time.Day && Month == time.Month && Year == time.Year;

    /// <summary>This moment, or the device's own time where a record holds none.</summary>
    public DateTime DateTime
    {
        get
        {
            try
            {
                return Exact;
            }
            catch (ArgumentOutOfRangeException failure)
            {
                Log.Warning(failure);
                return UtilityGame.TimeDeviceNow;
            }
        }
    }

    DateTime Exact => new(Year, Month, Day, Hours, Minutes, Second);

    public int CompareTo(TimeInGame? other) => other is null ? 1 : Exact.CompareTo(other.Exact);

    public override string ToString() => $"{Day}/{Month}/{Year}";

    /// <summary>How many days ago the day of this moment began.</summary>
    public float CountDays() => (float)(UtilityGame.TimeDeviceNow - DateTime.Date).TotalDays;

    /// <summary>How many minutes ago the day of this moment began.</summary>
    public float CountMinutes() => (float)(UtilityGame.TimeDeviceNow - DateTime.Date).TotalMinutes;

    // From the first moment to the second, in months of thirty days.

    public static int GetYear(TimeInGame c1, TimeInGame c2) => c2.Year - c1.Year;

    public static int GetMonth(TimeInGame c1, TimeInGame c2) => Join(GetYear(c1, c2), 12, c2.Month - c1.Month);

    public static int GetDay(TimeInGame c1, TimeInGame c2) => Join(GetMonth(c1, c2), 30, c2.Day - c1.Day);

    public static int GetHours(TimeInGame c1, TimeInGame c2) => Join(GetDay(c1, c2), 24, c2.Hours - c1.Hours);

    public static int GetMinutes(TimeInGame c1, TimeInGame c2) => Join(GetHours(c1, c2), 60, c2.Minutes - c1.Minutes);

    public static int GetSecond(TimeInGame c1, TimeInGame c2) => Join(GetMinutes(c1, c2), 60, c2.Second - c1.Second);

    /// <summary>To the end of time there are more seconds than fit.</summary>
    static int Join(int large, int size, int small) => (int)Math.Clamp((long)large * size + small, int.MinValue, int.MaxValue);
}
