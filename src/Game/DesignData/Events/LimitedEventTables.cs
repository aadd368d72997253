namespace Tavro.DesignData;

/// <summary>The gifts for buying something on several days, in one of its variants.</summary>
public sealed class EventSaleData
{
    public List<DayEventSaleData> daysSaleData = [];

    public EventSaleData() { }

    public EventSaleData(List<TableRow> rows)
    {
        foreach (var row in rows) daysSaleData.Add(new DayEventSaleData(daysSaleData.Count, row));
    }

    public List<DayEventSaleData> DaysSaleData => daysSaleData;
}

public sealed class DayEventSaleData
{
    [NoColumn] public int id;
    public ItemGroup dataItem = new();

    /// <summary>The kind whose picture stands for the day, and the first thing of that kind.</summary>
    public TypeResources priorityType;
    [NoColumn] public int priorityId;

    public DayEventSaleData() { }

    public DayEventSaleData(int id, TableRow row)
    {
        row.Fill(this);
        this.id = id;
        dataItem.allItem = AccessoriesHelper.GetListItemFromDictionary("Event Continuous Spend", row, "reward_");
        priorityId = dataItem.allItem.Find(item => item.type == priorityType)?.id ?? 0;
    }
}

/// <summary>A gift for so many wins on the ladder.</summary>
public sealed class EventLadderData
{
    public int id;
    public int winRequired;
    public ItemGroup rewards = new();

    public EventLadderData() { }

    public EventLadderData(TableRow row)
    {
        row.Fill(this);
        rewards.allItem = AccessoriesHelper.GetListItemFromDictionary("Ladder Event", row, "reward_");
    }
}

/// <summary>A gift for whoever looks in at the right hour of a weekday.</summary>
public sealed class EventViralData
{
    /// <summary>0 is Monday.</summary>
    public int idDay;
    public int idOnDay;
    public TimeOnDay timeStart = new();
    public TimeOnDay timeEnd = new();
    public ItemGroup rewardItems = new();

    public EventViralData() { }

    public EventViralData(TableRow row)
    {
        row.Fill(this);
        timeStart = row.Read("timeStart", static text => new TimeOnDay(text));
        timeEnd = row.Read("timeEnd", static text => new TimeOnDay(text));
        rewardItems.allItem = AccessoriesHelper.GetListItemFromDictionary("Event Viral Data", row, "reward_");
    }

    public int idDefine => idDay * 100 + idOnDay;

    public bool IsInTime(TimeSpan time) => time > timeStart.GetTime() && time < timeEnd.GetTime();
}

/// <summary>A gift for clearing one stage; the row without a difficulty is for clearing them all.</summary>
public sealed class EventStageData
{
    const int AllStages = 99999999;

    public int id;
    public TypeLevelMap typeMap;
    public int map;
    public int stage;
    public ItemGroup rewardItems = new();

    public EventStageData() { }

    public EventStageData(TableRow row)
    {
        row.Fill(this);
        rewardItems.allItem = AccessoriesHelper.GetListItemFromDictionary("Event Stage Data", row, "reward_");
    }

    public int GetIdStage() => typeMap == TypeLevelMap.None ? AllStages : IdOfStage(typeMap, map, stage);

    public static int IdOfStage(TypeLevelMap typeMap, int map, int stage) => (int)typeMap * 10000 + map * 100 + stage;
}

/// <summary>A gift for the first day of the event that the player sees, the second, and so on.</summary>
public sealed class EventLoginData
{
    public int id;
    public ItemGroup rewardItems = new();

    public EventLoginData() { }

    public EventLoginData(TableRow row)
    {
        row.Fill(this);
        rewardItems.allItem = AccessoriesHelper.GetListItemFromDictionary("Event Login Data", row, "reward_");
    }
}

/// <summary>The swap stall in one of its variants.</summary>
public sealed class EventExchangeGroupData
{
    public List<EventExchangeData> allDataExchange = [];
}

public sealed class EventExchangeData
{
    public int id;
    public int maxClaim = 1;
    public ItemGroup rewards = new();
    public ItemGroup prices = new();

    /// <summary>How many things the player has to pick one by one.</summary>
    [NoColumn] public int numberItemRequired;

    public EventExchangeData() { }

    public EventExchangeData(TableRow row)
    {
        row.Fill(this);
        rewards.allItem = AccessoriesHelper.GetListItemFromDictionary("Event Exchange Data", row, "reward_");
        prices.allItem = AccessoriesHelper.GetListItemFromDictionary("Event Exchange Data", row, "price_");
        numberItemRequired = prices.allItem.Where(item => UtilityGame.IsUnixWithSameId(item.type)).Sum(item => item.value);
    }
}

/// <summary>The climb of one hero class; its place in the list is the hero id.</summary>
public sealed class EventLevelChallengesData
{
    public List<EventLevelChallengesRewardData> dataEvent = [];

    public EventLevelChallengesData() { }

    public EventLevelChallengesData(List<TableRow> rows) => dataEvent = [.. rows.Select(row => new EventLevelChallengesRewardData(row))];
}

public sealed class EventLevelChallengesRewardData
{
    public int id;
    public int levelRequired;
    public ItemGroup rewards = new();

    /// <summary>Given in place of a costume that the player has already.</summary>
    [Column("overideSkin", MayBeEmpty = true)] public Item? overrideSkin;

    public EventLevelChallengesRewardData() { }

    public EventLevelChallengesRewardData(TableRow row)
    {
        row.Fill(this);
        rewards.allItem = AccessoriesHelper.GetListItemFromDictionary("Level Challenges", row, "reward_");
    }
}
