namespace Tavro.Rewards;

/// <summary>Counts what is played, spent and paid: in this run, today and since the beginning.</summary>
public sealed partial class GameCounter : SingletonMonoDontDestroy<GameCounter>
{
    const string KeyDaily = "DailyCounterData";
    const string KeyDailyEvent = "DailyCounterDataEvent";
    internal const string KeyAllSlotDaily = "AllSlotDailyCounterData";
    const string KeyAllTimeAllSlot = "AllTimeAllSlotCounterData";
    const string KeyEventWheel = "EventWheelCounterData";
    const string KeyLastPlayTime = "LastPlayGameTime";

    [Live] public DailyCounterData dailyCounterData = new();

    /// <summary>The day's counters once more, for the quests of events. Every run begins them anew.</summary>
    [Live] public DailyCounterData dailyCounterDataEvent = new();

    [Live] public AllSlotDailyCounterData allSlotDailyCounterData = new();
    [Live] public AllTimeAllSlotCounterData allTimeAllSlotCounterData = new();
    [Live] public EventWheelCounterData eventWheelCounterData = new();

    static GameManager Manager => GameManager.Instance;

    public CountTimeOnlineGame countTimeInGame => Object.GetOrAdd<CountTimeOnlineGame>();

    /// <summary>A hero on trial has counters that nobody keeps.</summary>
    public AllTimeCounterData allTimeCounterData =>
        Manager.isTryingHero ? new AllTimeCounterData() : Manager.dataAccount.achievementData.allTimeCounterData;

    /// <summary>Starts the clock that runs as long as the game.</summary>
    public override void Init() => countTimeInGame.Init();

    // ---- stored records ----

    /// <summary>Reads the records that lie outside the account; the main menu does so whenever it opens.</summary>
    public void LoadValue()
    {
        LoadDailyCounterData(Manager.selectedSlotId);
        allSlotDailyCounterData = RecordStore.Read<AllSlotDailyCounterData>(KeyAllSlotDaily) ?? allSlotDailyCounterData;
        allTimeAllSlotCounterData = RecordStore.Read<AllTimeAllSlotCounterData>(KeyAllTimeAllSlot) ?? allTimeAllSlotCounterData;
        eventWheelCounterData = RecordStore.Read<EventWheelCounterData>(KeyEventWheel) ?? eventWheelCounterData;
    }

    /// <summary>Earlier versions kept the day's record for each hero; that one counts until there is a shared one.</summary>
    public void LoadDailyCounterData(int slot) =>
        dailyCounterData = RecordStore.Read<DailyCounterData>(KeyDaily) ?? RecordStore.Read<DailyCounterData>($"player_{slot}_{KeyDaily}") ?? new();

    /// <summary>Where earlier versions kept one hero's all-time counters.</summary>
    public static string GetAllTimeCounterDataKey(int slot) => $"player_{slot}_AllTimeCounterData";

    public void SaveAllTimeCounterData() => Manager.SaveDataAccount();

    public void SaveDailyCounterData() => Store(KeyDaily, dailyCounterData);

    public void SaveDailyCounterDataEventQuest() => Store(KeyDailyEvent, dailyCounterDataEvent);

    public void SaveAllSlotDailyCounterData() => Store(KeyAllSlotDaily, allSlotDailyCounterData);

    public void SaveAllTimeAllSlotData() => Store(KeyAllTimeAllSlot, allTimeAllSlotCounterData);

    public void SaveEventWheelCounterData() => Store(KeyEventWheel, eventWheelCounterData);

    static void Store(string key, object record) => Preferences.SetString(key, Json.Write(record));

    /// <summary>A new day has begun.</summary>
    public void ResetGameCounter()
    {
        allSlotDailyCounterData.Reset();
        SaveAllSlotDailyCounterData();
        dailyCounterData.Reset();
        SaveDailyCounterData();
    }

    // ---- first and last time ----

    /// <summary>By the device's own clock; now, where nobody has noted it yet.</summary>
    [Live]
    public DateTime FirstPlayTime
    {
        get => ReadTime(UtilityGame.FirstPlayGameTime) ?? (FirstPlayTime = UtilityGame.TimeDeviceNow);
        set => WriteTime(UtilityGame.FirstPlayGameTime, value);
    }

    /// <summary>By the server's clock. Where nobody has noted it yet it is now, or the least date while the time is unknown.</summary>
    [Live]
    public DateTime LastPlayTime
    {
        get => ReadTime(KeyLastPlayTime) ?? (UtilityGame.haveTimeServer ? LastPlayTime = UtilityGame.TimeServerNow : DateTime.MinValue);
        set => WriteTime(KeyLastPlayTime, value);
    }

    /// <summary>Notes that the player is here. While the time is unknown the last visit stays: the gift for coming back is measured from it.</summary>
    public void UpdateLastPlayTime()
    {
        if (Manager.isTest) LastPlayTime = UtilityGame.TimeDeviceNow;
        else if (UtilityGame.haveTimeServer) LastPlayTime = UtilityGame.TimeServerNow;
    }

    /// <summary>Also reads the general form of earlier versions, whose least and greatest date stood for "unknown".</summary>
    static DateTime? ReadTime(string key) =>
        DateTime.TryParse(Preferences.GetString(key), out var time) && time.Date != DateTime.MinValue.Date && time.Date != DateTime.MaxValue.Date ? time : null;

    static void WriteTime(string key, DateTime time) => Preferences.SetString(key, time.ToString("s"));
}
