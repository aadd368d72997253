namespace Tavro.Profile;

/// <summary>What the player has done so far. It stores nothing: all is read from the counters and the campaign's progress.</summary>
public sealed class DataPersonalRecord
{
    static AllTimeCounterData Counts => GameCounter.Instance.allTimeCounterData;

    static List<MapDataLevel> Maps => GameManager.Instance.dataPlayerCreated.listDataMap;

    public TimeInGame CreateTime => Counts.CreateTime;
    public int TotalPlayedTimeMinutes => Counts.TotalPlayedTimeMinutes;
    public int TotalStagePassed => Counts.PassPVEBattleCount;
    public int MonsterKilled => GameCounter.Instance.GetAllTimeKilledMonstersCount();
    public int HighestCombo => Counts.HighestCombo;
    public int HighestElo => Counts.HighestElo;
    public int JoinedBattesArena => Counts.JoinedBattesArena;
    public int WinBattlesArena => Counts.WinPVPBattleCount;
    public int WinBetTimes => Counts.WinPVPBattleInBetCount;
    public int HighestWinStreak => Counts.HighestWinstreak;

    public int StarGot => Maps.Sum(static map => FromHardest(map).Sum(static level => level.Stages.Sum(static stage => stage.star)));

    /// <summary>The last map that has a won stage, its hardest difficulty that has one, and the last won there: "Hard 3.5".</summary>
    public string HighestMapPassed
    {
        get
        {
            for (var map = Maps.Count - 1; map >= 0; map--)
                foreach (var (difficulty, stages) in FromHardest(Maps[map]))
                    if (stages.Where(static stage => stage.IsComplete).MaxBy(static stage => stage.mapLevel) is { } last)
                        return Name(difficulty, map, last.mapLevel);
            return Name(TypeLevelMap.Normal, 0, 0);
        }
    }

    static string Name(TypeLevelMap difficulty, int map, int stage) => $"{UtilityGame.GetLocalizeTypeLevelMap(difficulty)} {map + 1}.{stage + 1}";

    static (TypeLevelMap Difficulty, List<MapDataState> Stages)[] FromHardest(MapDataLevel map) =>
    [
        (TypeLevelMap.Hell, map.listDataStateHell), (TypeLevelMap.Nightmare, map.listDataStateNightMate), (TypeLevelMap.Extreme, map.listDataStateExtems),
        (TypeLevelMap.Hard, map.listDataStateHard), (TypeLevelMap.Normal, map.listDataState), (TypeLevelMap.Normal, map.listDataEasy),
    ];
}
