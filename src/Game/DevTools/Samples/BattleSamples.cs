namespace Tavro.DevTools;

/// <summary>Battles of the sample player.</summary>
public static class BattleSamples
{
    /// <summary>Every stage that can be fought, every enemy that has a template, and every map with the hero alone on it.</summary>
    internal static IEnumerable<Exhibit> All
    {
        get
        {
            var (templates, enemies) = (Templates.Current.All.ToList(), ObjectDataManager.Instance);
            for (var map = 0; templates.Contains($"Map/PVE/Map{map}"); map++)
            {
                var mapId = map;
                yield return Exhibit.Played($"Map/PVE/Map{map}", () => SparringMode.Open(mapId));
                foreach (var stage in Enumerable.Range(0, DataSceneManager.HasMapPVE(map) ? UtilityGame.MAX_STAGE_IN_MAP : 0))
                    yield return Exhibit.Played($"Battle/{map + 1}-{stage + 1}", () => Stage(mapId, stage));
            }
            foreach (var id in Enumerable.Range(0, enemies.listEnemiesName.Count).Where(id => templates.Contains(enemies.EnemyPath(id))))
                yield return Exhibit.Played(enemies.EnemyPath(id), () => SparringMode.Open(id / ObjectDataManager.EnemiesOfMap, id));
        }
    }

    /// <summary>Begins a stage of the campaign; both numbers count from 0.</summary>
    public static void Stage(int map, int stage)
    {
        (MapLevelManager.Instance.mapIdSelected, MapLevelManager.Instance.stageIdSelected) = (map, stage);
        DataSceneManager.Instance.SaveDataPVE(TypeLevelMap.Normal, map, stage, false, 1, 1, 0);
        SceneManager.Open(NameScene.gameplayPVEMode);
    }

    [Sample("Battle/First", InMenu = false)]
    public static void FirstBattle()
    {
        DataSceneManager.Instance.SaveDataHeroTryingTutorial();
        OpenTrial(true);
    }

    [Sample("Battle/Trial", InMenu = false)]
    public static void Trial()
    {
        DataSceneManager.Instance.SaveDataHeroTrying(GameManager.Instance.selectedHeroId);
        OpenTrial(false);
    }

    static void OpenTrial(bool isFirst)
    {
        (GameManager.Instance.isTryingHero, DataSceneManager.Instance.isTutorialTryHero) = (true, isFirst);
        SceneManager.Open(NameScene.gameplayHeroTryingMode);
    }
}
