namespace Tavro.Services;

/// <summary>
/// Understands what <see cref="RemoteConfig"/> hands out: switches, the times of events, lists. Nobody else reads these
/// texts. They are read afresh at every call, by the server's clock; what cannot be read is off.
/// </summary>
public sealed class RemoteConfigValue : Component
{
    int index = -1;

    static DateTime Now => UtilityGame.TimeServerNow;

    static string Text(string key) => RemoteConfig.Instance?.GetStringValue(key) ?? "";

    // ---- events ----

    public bool EnableEventLadder => TryGetStateEvent(Text(RemoteConfigKey.KeyEventLadder), Now);
    public bool EnableEventSpin => TryGetStateEvent(Text(RemoteConfigKey.KeyEventSpin), Now);
    public bool EnableEventLogin => TryGetStateEvent(Text(RemoteConfigKey.KeyEventLogin), Now);
    public bool EnableEventStage => TryGetStateEvent(Text(RemoteConfigKey.KeyEventStage), Now);
    public bool EnableEventViral => TryGetStateEvent(Text(RemoteConfigKey.KeyEventViral), Now);
    public bool EnableEventContinuousSpend => TryGetStateEvent(Text(RemoteConfigKey.KeyEventContinuousSpend), Now);
    public bool EnableEventExchange => TryGetStateEvent(Text(RemoteConfigKey.KeyEventExchange), Now);
    public bool EnableEventLevelChallenges => TryGetStateEvent(Text(RemoteConfigKey.KeyEventLevelChallenges), Now);

    /// <summary>Tells "off" from a value that says nothing.</summary>
    public bool CanReadEventLevelChallenges =>
        Text(RemoteConfigKey.KeyEventLevelChallenges).Split('~') is [var on, .. var times] && bool.TryParse(on, out var isOn)
        && (!isOn || times.Length > 0 && times.Take(2).All(static time => UtilityGame.TryConvertStringTime(time, out _)));

    /// <summary>When an event runs, whether it has begun or not; <paramref name="old"/> while the service says nothing new.</summary>
    public TimeEvent GetTimeStartEvent(LimitedEventTab eventType, TimeEvent old)
    {
        var key = eventType switch
        {
            LimitedEventTab.EventSale => RemoteConfigKey.KeyEventContinuousSpend,
            LimitedEventTab.EventLadder => RemoteConfigKey.KeyEventLadder,
            LimitedEventTab.EventWheel => RemoteConfigKey.KeyEventSpin,
            LimitedEventTab.EventViral => RemoteConfigKey.KeyEventViral,
            LimitedEventTab.EventStage => RemoteConfigKey.KeyEventStage,
            LimitedEventTab.EventLogin => RemoteConfigKey.KeyEventLogin,
            LimitedEventTab.EventExchange => RemoteConfigKey.KeyEventExchange,
            LimitedEventTab.EventLevelChallenges => RemoteConfigKey.KeyEventLevelChallenges,
            _ => null,
        };
        if (key is not null) return TryGetTimeStartEvent(Text(key), old);
        Log.Error("Thieu " + eventType);
        return old;
    }

    public static TimeEvent TryGetTimeStartEvent(string remote, TimeEvent old) =>
        remote.Split('~') is [var on, var start, var end, ..] && bool.TryParse(on, out var isOn) && isOn
            ? new TimeEvent { timeStart = start, timeEnd = end }
            : old;

    /// <summary>Which packs the sale offers, or -1.</summary>
    public int GetIdPackEventContinuousSpend() =>
        TableOf(RemoteConfigKey.KeyEventContinuousSpend, ObjectDataManager.Instance.allDataEventSale.Count) ?? -1;

    public int GetIdPackEventExchange() =>
        TableOf(RemoteConfigKey.KeyEventExchange, ObjectDataManager.Instance.allDataEventExchange.Count) ?? 0;

    static int? TableOf(string key, int count) =>
        Text(key).Split('~') is [_, _, _, var text, ..] && int.TryParse(text, out var table) && table >= 0 && table < count ? table : null;

    // ---- features ----

    public bool EnableFeatureFirstPurchase => IsOn(RemoteConfigKey.KeyEnableFirstPurchaseGift);
    public bool EnableFeatureStarterPackage => IsOn(RemoteConfigKey.KeyEnableStarterPackage);
    public bool EnableFeaturePlayGift => IsOn(RemoteConfigKey.KeyEnablePlayGift);
    public bool EnableFeatureRetensionGift => IsOn(RemoteConfigKey.KeyEnableRetensionGift);
    public bool EnableFeatureOnlineGift => IsOn(RemoteConfigKey.KeyFeatureOnlineGift);
    public bool EnableFeatureWaitVideoAds => IsOn(RemoteConfigKey.KeyEnableWaitVideoMain);
    public bool EnableOldDropRateOld => IsOn(RemoteConfigKey.KeyEnableOldDropRate);

    /// <summary>Nobody loses a gift that they have begun to collect.</summary>
    public bool EnableFeatureStarterGift =>
        GameManager.Instance.dataPlayerCreated.dayCollectR > 0 || IsOn(RemoteConfigKey.KeyEnableStarterGift);

    public bool EnableIntensityAds() => IsOn(RemoteConfigKey.KeyEnableIntensityAds);

    static bool IsOn(string key) => TryGetStateFeatureOnOffCanHaventTime(Text(key), Now);

    // ---- lists ----

    public bool EnableVideoAdsEndGame(TypeMode mode) =>
        TryGetListIdFromRemove(Text(RemoteConfigKey.KeyEnableVideoAdsEndGame)).Contains((int)mode);

    public List<int> ListLimitedOfferPackAvailable => TryGetListIdFromRemove(Text(RemoteConfigKey.KeyLimitedOffer));

    /// <summary>Where the very first battle is fought. Drawn once in a run, or a battle and its reports could speak of two places.</summary>
    public int IndexMapTutorials
    {
        get
        {
            if (index < 0) index = Text(RemoteConfigKey.KeyTutorials) is { Length: > 0 } text ? Draw(text) : 0;
            return index;
        }
    }

    static int Draw(string text)
    {
        try
        {
            return Math.Max(UtilityGame.GetRateId([.. text.Split('~').Select(static entry => new RateItem(entry))]), 0);
        }
        catch (Exception failure) when (failure is FormatException or IndexOutOfRangeException or OverflowException)
        {
            return 0;
        }
    }

    // ---- forms ----

    /// <summary>An event needs a time to begin at.</summary>
    public static bool TryGetStateEvent(string remote, DateTime currentTime) => IsOn(remote, currentTime, needsStart: true);

    /// <summary>A feature may be on for good.</summary>
    public static bool TryGetStateFeatureOnOffCanHaventTime(string remote, DateTime currentTime) => IsOn(remote, currentTime, needsStart: false);

    static bool IsOn(string remote, DateTime now, bool needsStart)
    {
        try
        {
            var fields = remote.Split('~');
            if (!bool.Parse(fields[0])) return false;
            if (fields.Length == 1 && !needsStart) return true;
            if (fields.Length == 1) throw new FormatException("An event needs a time to begin at.");
            return now > UtilityGame.ConvertStringTime(fields[1]) && (fields.Length == 2 || now < UtilityGame.ConvertStringTime(fields[2]));
        }
        catch (Exception failure) when (failure is FormatException or ArgumentOutOfRangeException or OverflowException)
        {
            Log.Error($"'{remote}' says neither on nor off: {failure.Message}");
            return false;
        }
    }

    /// <summary>All of the numbers, or none if one of them cannot be read.</summary>
    public static List<int> TryGetListIdFromRemove(string remote)
    {
        var ids = new List<int>();
        foreach (var text in remote.Split('~'))
        {
            if (!int.TryParse(text, out var id)) return [];
            ids.Add(id);
        }
        return ids;
    }
}
