namespace Tavro.DesignData;

/// <summary>The gift of one day of the calendar.</summary>
public sealed class ItemDaily
{
    public int day;
    public Item reward = new();
    public bool isSpecial;

    public ItemDaily() { }

    public ItemDaily(int day, Item reward, bool isSpec)
    {
        this.day = day;
        this.reward = reward;
        isSpecial = isSpec;
    }
}

/// <summary>One of the day's videos: a currency rolled by the hero's level, or fixed things, and some auto-play.</summary>
public sealed class CSVDataVideoRewardMain
{
    const int RangeColumns = 10;

    [NoColumn] public int id;
    [Column(MayBeEmpty = true)] public bool isSpecial;
    public List<ResourcesRewardGift> reward = [];
    public List<Item> items = [];

    /// <summary>In seconds.</summary>
    [Column(MayBeEmpty = true)] public int autoTime;

    public CSVDataVideoRewardMain() { }

    public CSVDataVideoRewardMain(TableRow row)
    {
        row.Fill(this);
        for (var i = 0; i < RangeColumns; i++)
            if (row.TextOrEmpty("rewardRange_" + i) is { Length: > 0 } range)
                reward.Add(new ResourcesRewardGift(range));
        items.AddRange(AccessoriesHelper.GetListItemFromDictionary("Video Reward Main Data", row, "reward_"));
    }

    /// <summary>Rolls every entry; the last one that comes to anything counts.</summary>
    public Item GetRandomResource(int levelPlayer)
    {
        var item = new Item();
        foreach (var entry in reward)
            if (entry.GetRandomValue(levelPlayer) is var amount and >= 1)
                item = new Item(entry.type, entry.id, amount);
        return item;
    }
}
