namespace Tavro.Core;

/// <summary>What every screen of a run may ask for. Nothing of it is saved here.</summary>
public static partial class UtilityGame
{
    static readonly WorldSlot<(DateTime Time, double Moment, DateTimeOffset Device)> serverTime = new(static () => (DateTime.MaxValue, 0, default));
    static readonly WorldSlot<bool> serverTimeKnown = new();
    static readonly WorldSlot<int> lockFlag = new(static () => -1);
    static readonly WorldSlot<string> countryCode = new(static () => "");
    static readonly WorldSlot<bool> newFeedClicked = new();

    /// <summary>
    /// The time in UTC when a server was asked. Worth reading only while <see cref="haveTimeServer"/> is true:
    /// until then nothing expires, counts down or can be claimed.
    /// </summary>
    public static DateTime currentTimeServerTimeZoneZero
    {
        get => serverTime.Value.Time;
        set => serverTime.Value = (value, World.Current.Clock.RealTime, World.Current.Calendar.GetUtcNow());
    }

    /// <summary>The device's own clock: for what is nobody's business but the player's, such as stamina.</summary>
    public static DateTime TimeDeviceNow => World.Current.Calendar.GetLocalNow().DateTime;

    /// <summary>What the server's clock shows now, some time after it was asked.</summary>
    public static DateTime TimeServerNow => haveTimeServer
        ? currentTimeServerTimeZoneZero.AddSeconds(World.Current.Clock.RealTime - serverTime.Value.Moment)
        : DateTime.MaxValue;

    /// <summary>The server's time, or the device's until that is known: in UTC, or stamps would shift with the player's place on the earth.</summary>
    public static DateTime TimeUtcNow => haveTimeServer ? TimeServerNow : World.Current.Calendar.GetUtcNow().UtcDateTime;

    /// <summary>
    /// How much longer the device's clock has run than the game since then. A machine that has slept, or was too slow, makes
    /// <see cref="TimeServerNow"/> late by this; but players can set that clock, so only a server can put it right.
    /// </summary>
    public static TimeSpan TimeMissed => haveTimeServer
        ? World.Current.Calendar.GetUtcNow() - serverTime.Value.Device - TimeSpan.FromSeconds(World.Current.Clock.RealTime - serverTime.Value.Moment)
        : TimeSpan.Zero;

    /// <summary>A server should be asked anew once so much was missed.</summary>
    public static readonly TimeSpan MostMissed = TimeSpan.FromMinutes(1);

    /// <summary>Whether any server has told the time since the main menu opened.</summary>
    public static bool haveTimeServer
    {
        get => serverTimeKnown.Value;
        set => serverTimeKnown.Value = value;
    }

    /// <summary>The game server's lock: -1 until it was asked, 0 or 1 by its answer, -2 when it gave none.</summary>
    public static int lockIos
    {
        get => lockFlag.Value;
        set => lockFlag.Value = value;
    }

    /// <summary>Where the player lives, in capitals; empty until it is known.</summary>
    public static string country_code
    {
        get => countryCode.Value;
        set => countryCode.Value = value;
    }

    /// <summary>False only while the menu opens the news by itself, which then begin with what is new in this version.</summary>
    public static bool IsClickNewFeed
    {
        get => newFeedClicked.Value;
        set => newFeedClicked.Value = value;
    }
}
