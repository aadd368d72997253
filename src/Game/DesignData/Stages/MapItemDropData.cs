namespace Tavro.DesignData;

/// <summary>What one campaign stage can drop, by difficulty and in groups that are drawn once each.</summary>
public sealed class MapItemDropData
{
    public int mapId;
    public int stageId;
    public List<MapItemDropTypeMapData> dataDrop = [];

    public MapItemDropData() { }

    /// <summary>Rows belong to one group as long as difficulty and number stay the same.</summary>
    public MapItemDropData(int indexCSV, List<TableRow> rows)
    {
        mapId = indexCSV / UtilityGame.MAX_STAGE_IN_MAP;
        stageId = indexCSV % UtilityGame.MAX_STAGE_IN_MAP;
        foreach (var row in rows)
        {
            var typeMap = row.Member<TypeLevelMap>("typeMap");
            var group = (int)typeMap * 1000 + row.Int("group");
            var item = row.Item("reward_range");
            var rate = row.Float("rate");
            if (dataDrop.Count == 0 || dataDrop[^1].typeMap != typeMap) dataDrop.Add(new MapItemDropTypeMapData { typeMap = typeMap });
            var groups = dataDrop[^1].dropGroup;
            if (groups.Count == 0 || groups[^1].group != group) groups.Add(new MapItemDropGroupData { group = group });
            groups[^1].Add(item, rate);
        }
    }

    public List<MapItemDropGroupData>? GetDataDropByTypeMap(TypeLevelMap typeMap) =>
        dataDrop.Find(drop => drop.typeMap == typeMap)?.dropGroup;
}

public sealed class MapItemDropTypeMapData
{
    public TypeLevelMap typeMap;
    public List<MapItemDropGroupData> dropGroup = [];
}

/// <summary>Things of which one may drop. Each entry's rate holds those before it, so the last is the chance of any.</summary>
public sealed class MapItemDropGroupData
{
    public List<ItemRate> reward = [];
    public int group;

    /// <summary>The chance in percent that something drops; from 100 on it surely does.</summary>
    public float totalRate;

    public void Add(Item item, float rate)
    {
        totalRate += rate;
        reward.Add(new ItemRate(item, totalRate));
    }

    /// <summary>The chance of one thing in percent, and how many a hundred battles bring.</summary>
    public (float Chance, float Yield) Of(TypeResources kind, int id)
    {
        var (chance, yield, before) = (0f, 0f, 0f);
        foreach (var entry in reward)
        {
            if (entry.type == kind && entry.id == id) (chance, yield) = (chance + entry.rate - before, yield + (entry.rate - before) * entry.value);
            before = entry.rate;
        }
        return (chance, yield);
    }

    public bool IsRandomTrue => RandNumber.Random(0f, 100f) < totalRate;

    public Item? GetItemRandom() => IsRandomTrue ? RandNumber.Pick(reward, static item => item.rate, totalRate) : null;
}
