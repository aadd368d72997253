namespace Tavro.DevTools;

/// <summary>Battles of the sample player.</summary>
public static class BattleSamples
{
    internal static IEnumerable<Exhibit> All =>
        from map in Enumerable.Range(0, Templates.Current.All.Count(static path => path.StartsWith("Map/PVE/Map", StringComparison.Ordinal)))
        from stage in Enumerable.Range(0, UtilityGame.MAX_STAGE_IN_MAP)
        select Exhibit.Played($"Battle/{map + 1}-{stage + 1}", () => Stage(map, stage));

    /// <summary>Begins a stage of the campaign; both numbers count from 0.</summary>
    public static void Stage(int map, int stage)
    {
        DataSceneManager.Instance.SaveDataPVE(TypeLevelMap.Normal, map, stage, false, 1, 1, 0);
        SceneManager.Open(NameScene.gameplayPVEMode);
    }
}
