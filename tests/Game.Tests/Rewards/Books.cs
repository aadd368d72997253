using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Remote values that a test sets by hand.</summary>
public sealed class HandSwitches : RemoteConfig
{
    public Dictionary<string, string> Values { get; } = [];
    public int Fetches { get; private set; }

    protected override void InitializeFirebase() => isFetched = true;

    public override void FetchData() => Fetches++;

    public override string GetStringValue(string key) => Values.GetValueOrDefault(key, "false");
}

/// <summary>A new player with the real tables and no scene, on the 15th of December by the server's clock. No event runs.</summary>
sealed class Books : Run
{
    public readonly HandSwitches Switches;

    public Books() : base(new HandCalendar(SampleGame.Noon))
    {
        GameWorld.Prepare(World, SharedContent);
        Web.Line = WebLine.Dead;
        Switches = World.Kept.Add("switches").Add<HandSwitches>();
        new SamplePlayer(Level: 1).Enter();
        SetDay(15);
    }

    public static GameManager Manager => GameManager.Instance;
    public static GameCounter Counts => GameCounter.Instance;
    public static DataCreatePlayer Player => Manager.dataPlayerCreated;
    public static DataAccount Account => Manager.dataAccount;
    public static DataAccount SavedAccount => RecordStore.LoadDataAccount()!;
    public static long Gold => ResourcesUtil.Instance.GetResourceGold();
    public static long Soul => ResourcesUtil.Instance.GetResourceSoul();

    /// <summary>What the sample player's deeds pay: his level, three steps of stars, the first of his gear, of each piece and of all, and two lands.</summary>
    public static int SoulForDeeds => SoulFor(AchievementType.Level) + SoulFor(AchievementType.Perfectionism, 3)
        + SoulFor(AchievementType.Bloodthirsty) + SoulFor(AchievementType.FearOfDeath) + SoulFor(AchievementType.Immortal)
        + SoulFor(AchievementType.Artificer) + SoulFor(AchievementType.PerfectArmed)
        + SoulFor(AchievementType.CavalrymanIsNothing) + SoulFor(AchievementType.ObnoxiousInsect);

    public static int SoulFor(AchievementType deed, int steps = 1) =>
        ObjectDataManager.Instance.listAchievement.Where(row => row.type == deed).Take(steps).Sum(static row => row.rewardValue);

    public static int GoldIn(IEnumerable<Item> gift) =>
        gift.Where(static item => item is { type: TypeResources.Resources, id: (int)TypeResourcesValue.Gold }).Sum(static item => item.value);

    public static QuestElement QuestOf(QuestType type) => ObjectDataManager.Instance.questData.listQuest.Single(quest => quest.type == type);

    public static void SetDay(int day, int hour = 12) => SetTime(new DateTime(2026, 12, day, hour, 0, 0));

    public static void SetTime(DateTime time) => (UtilityGame.currentTimeServerTimeZoneZero, UtilityGame.haveTimeServer) = (time, true);

    /// <summary>What the main menu does when the time has come.</summary>
    public static void Visit()
    {
        Manager.managerFeatureMain.CheckNewDay();
        Manager.managerFeatureMain.CheckNewEventData();
    }

    /// <summary>Collects what is posted from now on.</summary>
    public static List<object?> Listen(EventID id)
    {
        var heard = new List<object?>();
        EventDispatcher.Instance.RegisterListener(id, (_, what) => heard.Add(what));
        return heard;
    }
}
