using System.Text.Json.Serialization;

namespace Tavro.Battle;

/// <summary>How far the player has come on one campaign map: the stages won, by difficulty.</summary>
public sealed partial class MapDataLevel
{
    public List<MapDataState> listDataState = [];
    public List<MapDataState> listDataStateHard = [];
    public List<MapDataState> listDataStateExtems = [];
    public List<MapDataState> listDataStateNightMate = [];
    public List<MapDataState> listDataStateHell = [];

    /// <summary>Stored for a difficulty that the game does not offer.</summary>
    public List<MapDataState> listDataEasy = [];

    public List<MapDataState> GetDataMap(TypeLevelMap typeMap) => typeMap switch
    {
        TypeLevelMap.Hard => listDataStateHard,
        TypeLevelMap.Extreme => listDataStateExtems,
        TypeLevelMap.Nightmare => listDataStateNightMate,
        TypeLevelMap.Hell => listDataStateHell,
        _ => listDataState,
    };

    List<MapDataState>[] All =>
        [listDataState, listDataStateHard, listDataStateExtems, listDataStateNightMate, listDataStateHell, listDataEasy];

    public MapDataState? GetStageById(TypeLevelMap mapLevel, int stageId) =>
        GetDataMap(mapLevel).Find(state => state.mapLevel == stageId);

    public bool CheckCompelte(TypeLevelMap typeMap, int level) => GetStageById(typeMap, level) is { IsComplete: true };

    /// <summary>Writes down a win: the stars of the best one, everything else of the last. Times are in seconds.</summary>
    public void UpdateDataState(
        TypeLevelMap typeMap, int stageId, int star, int clearTime, int bestTime, int gold, int exp)
    {
        var state = GetStageById(typeMap, stageId);
        if (state is null)
        {
            state = new MapDataState { mapLevel = stageId, IsComplete = star > 0 };
            GetDataMap(typeMap).Add(state);
        }
        state.star = Math.Max(state.star, star);
        state.clearTime = UtilityGame.ConvertTime(clearTime);
        state.bestTime = UtilityGame.ConvertTime(bestTime);
        state.gold = gold;
        state.exp = exp;
    }

    /// <summary>Takes over the stages that somebody else has won, or won with more stars.</summary>
    public void Merge(MapDataLevel other)
    {
        foreach (var (own, others) in All.Zip(other.All))
            foreach (var state in others)
            {
                var place = own.FindIndex(known => known.mapLevel == state.mapLevel);
                if (place < 0) own.Add(state);
                else if (state.star > own[place].star) own[place] = state;
            }
    }

    /// <summary>Keeps the first of each stage.</summary>
    public void RemoveRepeats()
    {
        var seen = new HashSet<int>();
        foreach (var states in All)
        {
            seen.Clear();
            states.RemoveAll(state => !seen.Add(state.mapLevel));
        }
    }
}

/// <summary>A stage that was won at one difficulty. Times are minutes and seconds.</summary>
public sealed partial class MapDataState
{
    public int mapLevel;
    public int star;
    public Vector2 clearTime;
    public Vector2 bestTime;
    public int gold;
    public int exp;
    [JsonPropertyName("complete")] public bool IsComplete;
}
