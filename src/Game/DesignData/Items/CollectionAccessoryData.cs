namespace Tavro.DesignData;

/// <summary>Where things can be found.</summary>
public sealed class CollectionAccessoryData
{
    public List<AccessoryCollection> accessoryCollection = [];
    public List<AccessoryCollection> materialCollection = [];

    public void Clear()
    {
        accessoryCollection.Clear();
        materialCollection.Clear();
    }
}

/// <summary>All places where one thing can be found.</summary>
public sealed class AccessoryCollection
{
    public int id;
    public List<int> cratesSingle = [];
    public List<int> cratesMulti = [];
    public List<InfoMapContainItem> dropAccessoryCollectionMap = [];
    public bool onShop;
    public bool onBlackMarket;

    /// <summary>The stages, each once.</summary>
    public List<InfoMapContainItem> GetMapDropItem() => [.. dropAccessoryCollectionMap.DistinctBy(static place => place.Key)];

    /// <summary>By map, then stage, then difficulty.</summary>
    public void Sort() => dropAccessoryCollectionMap.Sort(static (a, b) =>
        (a.mapId, a.stageId, a.typeMap).CompareTo((b.mapId, b.stageId, b.typeMap)));
}

/// <summary>A stage at a difficulty.</summary>
public sealed class InfoMapContainItem
{
    public TypeLevelMap typeMap;
    public int mapId;
    public int stageId;

    public InfoMapContainItem() { }

    public InfoMapContainItem(TypeLevelMap typeMap, int mapId, int stageId)
    {
        this.typeMap = typeMap;
        this.mapId = mapId;
        this.stageId = stageId;
    }

    public int Key => (int)typeMap * 10000 + mapId * 100 + stageId;
}
