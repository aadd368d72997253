namespace Tavro.Battle;

/// <summary>The maps of the campaign and of the raids, and how far the player has come. Maps and stages count from 0.</summary>
public sealed partial class MapLevelManager : SingletonMonoDontDestroy<MapLevelManager>
{
    public List<MapTotalLevel> listAllMap = [];
    public List<RaidTotalLevel> listRaidMap = [];

    /// <summary>One for each map that the first battle may be fought on.</summary>
    public List<MapLevel> mapTryHeroTutorials = [];

    /// <summary>The profile's own list.</summary>
    public List<MapDataLevel> listDataMapLevel = [];

    /// <summary>The first stage that is not won yet, or the very last, as of <see cref="SetMapProcess"/>.</summary>
    public int mapProcessing, stageProcessing;

    /// <summary>The stage that was last chosen on the map.</summary>
    public int mapIdSelected, stageIdSelected;

    public float persentBonus = .5f;

    public int NumberMap => listAllMap.Count;
    public int NumberRaid => listRaidMap.Count;

    protected override void OnWake()
    {
        className = nameof(MapLevelManager);
        var stages = DesignStore.Load<StageMaps>();
        (listAllMap, listRaidMap, mapTryHeroTutorials) = (stages.listAllMap, stages.listRaidMap, stages.mapTryHeroTutorials);
    }

    // ---- stages ----

    public MapLevel GetDataStageRaw(int mapId, int stageId) => listAllMap[mapId].listMapState[stageId];

    /// <summary>In running order.</summary>
    public IEnumerable<MapLevel> StagesBefore(int mapId, int stageId) =>
        listAllMap.Take(mapId).SelectMany(static map => map.listMapState).Concat(listAllMap[mapId].listMapState.Take(stageId));

    public RaidLevel GetRaidStage(int raid, int stageId) => listRaidMap[raid].listMapState[stageId];

    /// <summary>The chosen stage, counted through all maps: its row in the tables that have one for each.</summary>
    public int GetLevelMap() => stageIdSelected + mapIdSelected * UtilityGame.MAX_STAGE_IN_MAP;

    /// <summary>Names a stage at one difficulty, in saves and rankings.</summary>
    public static int StageKey(TypeLevelMap typeMap, int mapId, int stageId) => (int)typeMap * 1_000_000 + mapId * 1000 + stageId;

    public int GetTypeMapIndex(TypeLevelMap typeMap) => Math.Max(UtilityGame.listTypeMap.IndexOf(typeMap), 0);

    // ---- what was won ----

    public MapDataLevel? GetMapDataLevel(int mapId) => listDataMapLevel.ElementAtOrDefault(mapId);

    public MapDataState? GetDataStage(TypeLevelMap mapLevel, int mapId, int stageId) => GetMapDataLevel(mapId)?.GetStageById(mapLevel, stageId);

    /// <summary>By the stage's place in its map.</summary>
    public MapDataState? GetmapDataState(TypeLevelMap typeMap, int indexMap, int indexState) =>
        listAllMap.ElementAtOrDefault(indexMap)?.listMapState.ElementAtOrDefault(indexState) is { } stage
            ? GetDataStage(typeMap, indexMap, stage.stageId)
            : null;

    public bool IsCompletedStage(TypeLevelMap mapLevel, int mapId, int stageId) => GetMapDataLevel(mapId)?.CheckCompelte(mapLevel, stageId) ?? false;

    /// <summary>On Normal; stages are counted through all maps.</summary>
    public bool IsWon(int stage) => stage >= 0
        && IsCompletedStage(TypeLevelMap.Normal, stage / UtilityGame.MAX_STAGE_IN_MAP, stage % UtilityGame.MAX_STAGE_IN_MAP);

    public bool IsCompletedMap(TypeLevelMap typeMap, int mapId) => typeMap == TypeLevelMap.None || IsCompletedStage(typeMap, mapId, UtilityGame.MAX_STAGE_ID);

    public int GetMapStar(int mapId, int stageId, TypeLevelMap mapLevel) => GetDataStage(mapLevel, mapId, stageId)?.star ?? 0;

    /// <summary>All three stars are won, which lets the stage be skipped and opens the next difficulty.</summary>
    public bool IsMastered(TypeLevelMap typeMap, int mapId, int stageId) => GetMapStar(mapId, stageId, typeMap) == 3;

    /// <summary>Harder difficulties are won in any order, so their stages may have gaps between them.</summary>
    public int GetMapStar(int mapId, TypeLevelMap mapLevel) => GetMapDataLevel(mapId)?.GetDataMap(mapLevel).Sum(static stage => stage.star) ?? 0;

    public int GetMapStar(int mapId) => UtilityGame.listTypeMap.Sum(difficulty => GetMapStar(mapId, difficulty));

    public int GetMapStar() => Enumerable.Range(0, listDataMapLevel.Count).Sum(GetMapStar);

    public TypeLevelMap GetLevelMapMaxPass(int mapId, int stageId) =>
        UtilityGame.listTypeMap.LastOrDefault(difficulty => IsCompletedStage(difficulty, mapId, stageId), TypeLevelMap.Normal);

    /// <summary>Times are in seconds. The profile's next save keeps it.</summary>
    public void DoneLevelStateGame(TypeLevelMap typeMap, int indexMap, int stageId, int star, int clearTime, int bestTime, int gold, int exp)
    {
        while (listDataMapLevel.Count <= indexMap) listDataMapLevel.Add(new MapDataLevel());
        listDataMapLevel[indexMap].UpdateDataState(typeMap, stageId, star, clearTime, bestTime, gold, exp);
    }

    // ---- what is open ----

    /// <summary>
    /// On Normal a stage follows the one before it; above that, one win of its own at the next easier difficulty. It is by this that a thing tells where it
    /// comes from, though the button to fight there asks for more (<see cref="IsOpen"/>).
    /// </summary>
    public bool IsUnlocked(TypeLevelMap mapLevel, int mapId, int stageId)
    {
        if (GameManager.Instance.isTest) return true;
        if (mapLevel != TypeLevelMap.Normal) return IsCompletedStage(mapLevel - 1, mapId, stageId);
        return IsCompletedStage(mapLevel, mapId, stageId)
            || (stageId > 0 ? IsCompletedStage(mapLevel, mapId, stageId - 1) : mapId == 0 || IsCompletedMap(mapLevel, mapId - 1));
    }

    /// <summary>What has to be won before a stage opens; there is nothing before the very first.</summary>
    static (TypeLevelMap Difficulty, int Map, int Stage) Before(TypeLevelMap difficulty, int map, int stage) =>
        difficulty != TypeLevelMap.Normal ? (difficulty - 1, map, stage)
        : stage > 0 ? (difficulty, map, stage - 1)
        : (difficulty, map - 1, UtilityGame.MAX_STAGE_ID);

    /// <summary>What keeps the player from a stage; nothing if it is open.</summary>
    public string? HindranceTo(TypeLevelMap difficulty, int map, int stage) => IsUnlocked(difficulty, map, stage)
        ? null
        : UtilityGame.Format(Localize.GetLocalizedString("deed_after_stage"), NameOf(Before(difficulty, map, stage)));

    public static string NameOf((TypeLevelMap Difficulty, int Map, int Stage) place) => UtilityGame.Format(
        Localize.GetLocalizedString("stage_drop"), place.Map + 1, place.Stage + 1, UtilityGame.GetLocalizeTypeLevelMap(place.Difficulty));

    /// <summary>On Normal, in running order.</summary>
    public IEnumerable<MapLevel> OpenStages => listAllMap.Index().SelectMany(map =>
        map.Item.listMapState.Where(stage => IsUnlocked(TypeLevelMap.Normal, map.Index, stage.stageId)));

    public TypeLevelMap GetLevelMapMaxUnlock(int mapId, int stageId) =>
        UtilityGame.listTypeMap.LastOrDefault(difficulty => IsUnlocked(difficulty, mapId, stageId), TypeLevelMap.None);

    public void SetMapProcess()
    {
        (mapProcessing, stageProcessing) = (Math.Max(NumberMap - 1, 0), UtilityGame.MAX_STAGE_ID);
        for (var map = 0; map < NumberMap; map++)
        {
            if (IsCompletedMap(TypeLevelMap.Normal, map)) continue;
            (mapProcessing, stageProcessing) = (map, 0);
            while (IsCompletedStage(TypeLevelMap.Normal, map, stageProcessing)) stageProcessing++;
            return;
        }
    }

    /// <summary>Says which difficulty must be won first.</summary>
    public void ShowNotiStateGame(TypeLevelMap typeMap)
    {
        if (typeMap == TypeLevelMap.Normal || GameManager.Instance.isTest) return;
        var easier = typeMap switch
        {
            TypeLevelMap.Hard => UtilityGame.StageLevelNormal,
            TypeLevelMap.Extreme => UtilityGame.StageLevelHard,
            TypeLevelMap.Nightmare => UtilityGame.StageLevelExtreme,
            TypeLevelMap.Hell => UtilityGame.StageLevelNightmare,
            _ => null,
        };
        PopupManager.Instance.OpenNotification(easier is null ? "" : UtilityGame.Format(UtilityGame.NotificationMustComplete, easier));
    }
}
