namespace Tavro.ItemsUI;

/// <summary>When a chest opens free of charge: so long after its last free opening, and so often a day.</summary>
public static class FreeChest
{
    /// <summary>The red dots ask every second, so a stamp is read anew only when its text has changed.</summary>
    static readonly WorldSlot<Dictionary<int, (string Key, string Text, DateTime Moment)>> stamps = new(static () => []);

    static List<int> Today => GameManager.Instance.dataPlayerCreated.chestFreeOnday;

    /// <summary>A chest that is seen for the first time begins its wait now. Stamps are compared with the server's time, so they are in UTC.</summary>
    public static DateTime LastOpening(CrateData chest)
    {
        if (!stamps.Value.TryGetValue(chest.id, out var known) || Preferences.GetString(known.Key) != known.Text)
        {
            var key = UtilityGame.KeyTimeToChestFree + chest.id;
            var stamp = Json.NullIfDamaged(() => Json.Read<TimeInGame>(Preferences.GetString(key)), Log.Info);
            // A date that no calendar has reads as today's.
            if (stamp?.IsSameDay(stamp.DateTime) != true) stamp = Stamp(chest, UtilityGame.TimeUtcNow);
            stamps.Value[chest.id] = known = (key, Preferences.GetString(key), stamp.DateTime);
        }
        var now = UtilityGame.TimeServerNow;
        return UtilityGame.haveTimeServer && UtilityGame.IsFromFastClock(known.Moment, now) ? Stamp(chest, now).DateTime : known.Moment;
    }

    public static bool HasOneLeftToday(CrateData chest) =>
        chest.freeTime >= 1 && (chest.freePerDay < 0 || Today.ElementAtOrDefault(chest.id) < chest.freePerDay);

    /// <summary>Its free openings of today are used up, and tomorrow there are new ones.</summary>
    public static bool WasLastOfToday(CrateData chest) => chest is { freeTime: >= 1, freePerDay: > 0 } && !HasOneLeftToday(chest);

    /// <summary>Below 0 once the wait is over.</summary>
    public static int SecondsLeft(CrateData chest, DateTime now) =>
        (int)Math.Clamp(chest.freeTime - Math.Truncate((now - LastOpening(chest)).TotalSeconds), int.MinValue, int.MaxValue);

    /// <summary>Some chest could be opened free of charge now, as far as the time is known.</summary>
    public static bool IsAnyReady
    {
        get
        {
            if (!UtilityGame.haveTimeServer) return false;
            foreach (var (_, chest) in ObjectDataManager.Instance.accessoriesData.CratesDataDict)
                if (HasOneLeftToday(chest) && SecondsLeft(chest, UtilityGame.TimeServerNow) < 0)
                    return true;
            return false;
        }
    }

    /// <summary>For those who do not think of it by themselves.</summary>
    public static bool IsFirstOfTodayReady => IsAnyReady && Today.TrueForAll(static openings => openings == 0);

    /// <summary>Counts a free opening and begins the next wait.</summary>
    public static void Use(CrateData chest, DateTime now)
    {
        while (Today.Count <= chest.id) Today.Add(0);
        Today[chest.id]++;
        Stamp(chest, now);
    }

    static TimeInGame Stamp(CrateData chest, DateTime moment)
    {
        var stamp = new TimeInGame(moment);
        Preferences.SetString(UtilityGame.KeyTimeToChestFree + chest.id, Json.Write(stamp));
        return stamp;
    }
}
