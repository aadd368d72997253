namespace Tavro.DevTools;

/// <summary>Battles of the sample player.</summary>
public static class BattleSamples
{
    public const int CrowdSize = 74;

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
                foreach (var stage in Enumerable.Range(0, UtilityGame.MAX_STAGE_IN_MAP))
                    yield return Exhibit.Played($"Battle/{map + 1}-{stage + 1}", () => Stage(mapId, stage));
            }
            foreach (var (raid, stages) in MapLevelManager.Instance.listRaidMap.Index())
                foreach (var stage in stages.listMapState)
                    yield return Exhibit.Played($"Battle/Raid{raid + 1}-{stage.idStage + 1}", () => Raid(raid, stage.idStage));
            foreach (var id in Enumerable.Range(0, enemies.listEnemiesName.Count))
                yield return Exhibit.Played(enemies.EnemyPath(id), () => SparringMode.Open(enemies.HomeOf(id), begin: mode => mode.SparWith(id)));
        }
    }

    /// <summary>Begins a stage of the campaign; both numbers count from 0.</summary>
    public static void Stage(int map, int stage, TypeLevelMap difficulty = TypeLevelMap.Normal)
    {
        (MapLevelManager.Instance.mapIdSelected, MapLevelManager.Instance.stageIdSelected) = (map, stage);
        DataSceneManager.Instance.SaveDataPVE(difficulty, map, stage, false, 1, 1, 0);
        SceneManager.Open(NameScene.gameplayPVEMode);
    }

    /// <summary>The same for a raid.</summary>
    public static void Raid(int raid, int stage)
    {
        var handOver = DataSceneManager.Instance;
        (handOver.idModeRaid, handOver.idStageRaid) = (raid, stage);
        handOver.SaveDataRaid(MapLevelManager.Instance.GetRaidStage(raid, stage).typeMap, raid, stage, 1, 1, 0);
        SceneManager.Open(NameScene.gameplayRaidMode);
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

    /// <summary>One of each, again and again.</summary>
    [Sample("Battle/Pickups", InMenu = false)]
    public static void Pickups() => SparringMode.Open(begin: static mode => mode.CallEvery(nameof(Pickups), () =>
    {
        mode.DropGold(20, new Vector2(3, 5), new Vector3(.5f, 1, 0));
        mode.ThrowEventCoin(new Vector3(-4, 1, 0), 2);
        mode.CreateAccessory(new Item(TypeResources.Materials, 3, 2), new Vector3(2, 1.5f, 0));
        mode.CreateAccessory(new Item(TypeResources.Recipes, 20, 1), new Vector3(3.5f, 1.5f, 0));
        mode.DropSoul(new Vector3(1, 1, 0));
        for (var potion = 0; potion < 4; potion++) mode.CreateBonus(potion, new Vector3(potion - 5, 0, 0));
    }, 1, 10));

    /// <summary>All in a row, again and again.</summary>
    [Sample("Battle/Traps", InMenu = false)]
    public static void Traps() => SparringMode.Open(begin: static mode => mode.CallEvery(nameof(Traps), () =>
    {
        // Their hints would lie over each other.
        foreach (var lesson in Enum.GetValues<TrapLesson>()) Preferences.SetInt(TrapHint.KeyOf(lesson), 1);
        string[] traps = ["PoisonPlant", "FireVent", "Gust", "Fruit", "Urn", "Ice", "Barrel", "Coffer"];
        foreach (var (place, trap) in traps.Index())
            SmartPool.Instance.Spawn(Templates.Current.Get("Traps/" + trap), new Vector3(place * 1.7f - 6.5f, 0, EnemyController.OutOfSight));
    }, 1, 20));

    /// <summary>As many enemies as a battle can have, over their pickups, against a hero and a companion. Nobody dies.</summary>
    [Sample("Battle/Crowd", InMenu = false)]
    public static void Crowd() => SparringMode.Open(begin: static mode => mode.CallLater(nameof(Crowd), () =>
    {
        // Amberwood's, without the one that bursts when it touches.
        int[] kinds = [0, 1, 3, 4, 5, 6];
        for (var i = 0; i < CrowdSize; i++) mode.Spawn(kinds[i % kinds.Length], x: i * .2f - 7.3f);
        foreach (var fighter in mode.listEnemies.Append(mode.GetPlayer())) Harden(fighter);
        mode.CallEvery("loot", () =>
        {
            if (mode.listPets.Count == 0) ManagerSpawnEnemyBase.controls.SpawnPet(false);
            mode.DropGold(20, new Vector2(8, 8), new Vector3(3, 1, 0));
            mode.DropSoul(new Vector3(-4, 1, 0));
            mode.CreateAccessory(new Item(TypeResources.Materials, 3, 1), new Vector3(4, 1.5f, 0));
            mode.CreateBonus(0, new Vector3(-5, 0, 0));
        }, 0, 5);
    }, .1f));

    /// <summary>So much health that nothing fells it.</summary>
    public static void Harden(BaseCharacterController fighter)
    {
        fighter.stat.health.BaseValue = 1e9f;
        fighter.RecoveryFullHP();
    }

    static void OpenTrial(bool isFirst)
    {
        (GameManager.Instance.isTryingHero, DataSceneManager.Instance.isTutorialTryHero) = (true, isFirst);
        SceneManager.Open(NameScene.gameplayHeroTryingMode);
    }
}
