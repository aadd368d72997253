namespace Tavro.Core;

/// <summary>What every screen of a run may ask for. Nothing of it is saved here.</summary>
public static partial class UtilityGame
{
    static readonly WorldSlot<DateTime> serverTime = new(static () => DateTime.MaxValue);
    static readonly WorldSlot<bool> serverTimeKnown = new();
    static readonly WorldSlot<int> lockFlag = new(static () => -1);
    static readonly WorldSlot<string> countryCode = new(static () => "");
    static readonly WorldSlot<bool> newFeedClicked = new();

    /// <summary>
    /// The server's time in UTC when it was asked. Worth reading only while <see cref="haveTimeServer"/> is true:
    /// until then nothing may expire, count or be claimed by it.
    /// </summary>
    public static DateTime currentTimeServerTimeZoneZero
    {
        get => serverTime.Value;
        set => serverTime.Value = value;
    }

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
