namespace Tavro.Events;

/// <summary>A wheel's free changes of its prizes: a few can be stored, and they come back one by one by the server's clock.</summary>
public sealed class FreeRefreshes(TypeLuckyPrize type)
{
    /// <summary>Each is followed by the wheel's name.</summary>
    internal const string KeyTurns = "TURNRESETLUCKYWHEEL", KeyTime = "TIMELASTRESETLUCKYWHEEL";

    string KEYTURNRESET => KeyTurns + type;
    string KEYTIMELASTRESET => KeyTime + type;

    static int Most => LuckyWheel.Design.freeRefreshMax;

    public int turnFreeReset
    {
        get
        {
            if (!Preferences.HasKey(KEYTURNRESET)) Preferences.SetInt(KEYTURNRESET, Most);
            return Preferences.GetInt(KEYTURNRESET);
        }
        set => Preferences.SetInt(KEYTURNRESET, Math.Clamp(value, 0, Most));
    }

    public bool isMaxTurnFree => turnFreeReset >= Most;

    /// <summary>When the wait for the next one began; the largest date while nobody knows.</summary>
    public DateTime targeTimeFree
    {
        get => UtilityGame.TryConvertStringTime(Preferences.GetString(KEYTIMELASTRESET), out var time) ? time : DateTime.MaxValue;
        set => Preferences.SetString(KEYTIMELASTRESET, UtilityGame.ConvertTimeToString(value));
    }

    public bool TryTake()
    {
        if (turnFreeReset < 1) return false;
        if (isMaxTurnFree) targeTimeFree = UtilityGame.TimeServerNow;
        turnFreeReset--;
        return true;
    }

    /// <summary>Adds those that have come back. Returns the seconds until the next; nothing while the server's time is unknown or no more fit.</summary>
    public int? Collect()
    {
        if (!UtilityGame.haveTimeServer || isMaxTurnFree) return null;
        var (now, period) = (UtilityGame.TimeServerNow, Math.Max(LuckyWheel.Design.timeRefreshFree, 1));
        if (UtilityGame.IsFromFastClock(targeTimeFree, now)) targeTimeFree = now;
        var (addTurn, waited) = Math.DivRem((int)Math.Min((now - targeTimeFree).TotalSeconds, int.MaxValue - Most), period);
        if (addTurn > 0) (turnFreeReset, targeTimeFree) = (turnFreeReset + addTurn, targeTimeFree.AddSeconds(addTurn * period));
        return isMaxTurnFree ? null : period - waited;
    }
}
