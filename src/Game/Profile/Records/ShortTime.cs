namespace Tavro.Profile;

/// <summary>A <see cref="TimeInGame"/> in the cloud backup; one that never was is all zeros.</summary>
public sealed class ShortTimeInGame
{
    public int d;
    public int mo;
    public int y;
    public int mi;
    public int h;
    public int s;

    public ShortTimeInGame() { }

    public ShortTimeInGame(TimeInGame? time)
    {
        if (time is not null)
            (d, mo, y, mi, h, s) = (time.Day, time.Month, time.Year, time.Minutes, time.Hours, time.Second);
    }

    /// <summary>For a moment that the backup leaves out when there is none.</summary>
    public static ShortTimeInGame? Of(TimeInGame? time) => time is null ? null : new ShortTimeInGame(time);

    /// <summary>The moment, or null where there never was one.</summary>
    public static TimeInGame? Full(ShortTimeInGame? form) => form is null or { y: 0 } ? null : new TimeInGame(form);
}

/// <summary>A <see cref="TimeEvent"/> in the cloud backup.</summary>
public sealed class ShortTimeEvent
{
    public string ts = "";
    public string te = "";

    /// <summary>Null for a window that is yet to come.</summary>
    public static ShortTimeEvent? Of(TimeEvent time) =>
        time.timeStart == "" ? null : new ShortTimeEvent { ts = time.timeStart, te = time.timeEnd };

    public static TimeEvent Full(ShortTimeEvent? form) => form is null ? new TimeEvent() : new TimeEvent(form);
}
