using System.Globalization;

namespace Tavro.Core;

public static partial class UtilityGame
{
    const string Digits = "yyyyMMddHHmmss";

    /// <summary>Hours, minutes and seconds; a day and more counts as 24 hours and more.</summary>
    public static string TimeSpanToString(TimeSpan timeSpan) =>
        Format("{0:D2}:{1:D2}:{2:D2}", (int)timeSpan.TotalHours, timeSpan.Minutes, timeSpan.Seconds);

    /// <summary>Hours, minutes and seconds of the last started day.</summary>
    public static string ConvertIntTimeToString(int time) =>
        Format("{0:D2}:{1:D2}:{2:D2}", time % 86400 / 3600, time % 3600 / 60, time % 60);

    /// <summary>Minutes and seconds.</summary>
    public static Vector2 ConvertTime(int countTime) => new(countTime / 60, countTime % 60);

    public static int ConvertSecond(Vector2 time) => (int)(time.Y + 60 * time.X);

    /// <summary>Reads the fourteen digits in which servers and schedules give a time; any other text is refused.</summary>
    public static DateTime ConvertStringTime(string time)
    {
        if (time.Length < Digits.Length) throw new FormatException($"'{time}' is no time like {Digits}.");
        return new DateTime(Part(0, 4), Part(4, 2), Part(6, 2), Part(8, 2), Part(10, 2), Part(12, 2));

        int Part(int start, int length) => int.Parse(time.AsSpan(start, length));
    }

    public static bool TryConvertStringTime(string time, out DateTime result) =>
        DateTime.TryParseExact(time.AsSpan(0, Math.Min(time.Length, Digits.Length)), Digits, CultureInfo.InvariantCulture, DateTimeStyles.None, out result);

    public static string ConvertTimeToString(DateTime time) =>
        $"{time.Year}{time.ToString(Digits[4..])}";

    /// <summary>
    /// Whether a clock that has been put right since had noted this moment: it lies further ahead than it ever may. Whatever waits
    /// by it begins to wait now.
    /// </summary>
    public static bool IsFromFastClock(DateTime moment, DateTime now, TimeSpan furthest = default) => moment > now + furthest;

    /// <summary>The day in the "date" header of a web reply; the device's own time when there is none to read.</summary>
    public static DateTime GetTimeFromString(string? timeString) => TryGetDate(timeString, out var date) ? date : TimeDeviceNow;

    public static bool TryGetDate(string? timeString, out DateTime date) => DateTime.TryParseExact(
        timeString?.Split(' ') is [_, var day, var month, var year, ..] ? $"{year}-{month}-{day}" : "",
        "yyyy-MMM-d", CultureInfo.InvariantCulture, DateTimeStyles.None, out date);

    /// <summary>Makes versions like 1.10.0 comparable.</summary>
    public static int ConvertVersionToNumber(string version)
    {
        var parts = version.Split('.');
        if (parts.Length < 3) throw new FormatException($"'{version}' is no version like 1.2.3.");
        return Part(0) * 10000 + Part(1) * 100 + Part(2);

        int Part(int place) => int.Parse(parts[place]);
    }
}
