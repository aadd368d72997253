namespace Tavro.ItemsUI;

/// <summary>When a chest opens free of charge: so long after its last free opening, and so often a day.</summary>
public static class FreeChest
{
    static List<int> Today => GameManager.Instance.dataPlayerCreated.chestFreeOnday;

    /// <summary>A chest that is seen for the first time begins its wait now. Stamps are compared with the server's time, so they are in UTC.</summary>
    public static TimeInGame LastOpening(CrateData chest)
    {
        var stored = Preferences.GetString(UtilityGame.KeyTimeToChestFree + chest.id);
        if (stored != "" && Json.Read<TimeInGame>(stored) is { } stamp) return stamp;
        return Stamp(chest, UtilityGame.haveTimeServer ? UtilityGame.currentTimeServerTimeZoneZero : World.Current.Calendar.GetUtcNow().UtcDateTime);
    }

    public static bool HasOneLeftToday(CrateData chest) =>
        chest.freeTime >= 1 && (chest.freePerDay < 0 || Today.ElementAtOrDefault(chest.id) < chest.freePerDay);

    /// <summary>Below 0 once the wait is over.</summary>
    public static int SecondsLeft(CrateData chest, DateTime now) =>
        (int)Math.Clamp(chest.freeTime - Math.Truncate((now - LastOpening(chest).DateTime).TotalSeconds), int.MinValue, int.MaxValue);

    /// <summary>Some chest could be opened free of charge now, as far as the time is known.</summary>
    public static bool IsAnyReady => UtilityGame.haveTimeServer && ObjectDataManager.Instance.accessoriesData.CratesDataDict.Values.Any(
        static chest => HasOneLeftToday(chest) && SecondsLeft(chest, UtilityGame.TimeServerNow) < 0);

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
