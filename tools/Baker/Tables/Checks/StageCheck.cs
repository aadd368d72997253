using Tavro.Core;
using Tavro.DesignData;
using Tavro.Enemies;

namespace Tavro.Baker.Tables;

/// <summary>Every stage can be played to its end, and opens with the ones before it.</summary>
sealed class StageCheck(Design design, Mistakes mistakes)
{
    const int FewestSections = 2, Sections = 4, RaidSections = 2;

    public void Run()
    {
        var enemies = design.Tables.Rows("enemies/enemies");
        foreach (var row in enemies)
        {
            if (!design.Names.HasFighter($"enemy-{row.Int("id")}"))
                mistakes.Add(row, "id", $"there is no drawing enemy-{row.Int("id")}.svg in the folders of content/art/fighters");
            if (design.Data.dataEnemyPVE[row.Int("id")].dataLevel.dataState.Exists(state => state.dataLevel.Count != UtilityGame.MAX_ENEMY_LEVEL + 1))
                mistakes.Add("tables/enemies/levels.csv", 1, $"Enemies need levels 0 to {UtilityGame.MAX_ENEMY_LEVEL}.");
        }

        for (var map = 0; map < design.Stages.listAllMap.Count; map++)
        {
            var waves = design.Tables.SheetFrom($"stages/{map}-").Rows();
            foreach (var stage in design.Stages.listAllMap[map].listMapState)
            {
                var boss = design.Data.listBossCollection[map];
                var at = waves.Find(row => row.Int("stage") == stage.stageId + 1)!;
                CheckWaves(stage, at, Sections);
                if (stage.isBoss && !stage.listEnemyId.ContainsKey(boss))
                    mistakes.Add(at, "who", $"the last stage of the map lacks {design.Data.GetEnemyNameById(boss)}, its boss");
                CheckTimes(design.Tables.Rows("stages/stages")[map * UtilityGame.MAX_STAGE_IN_MAP + stage.stageId]);
            }
        }
        var raids = design.Tables.Rows("stages/raid-waves");
        for (var raid = 0; raid < design.Stages.listRaidMap.Count; raid++)
            for (var stage = 0; stage < design.Stages.listRaidMap[raid].listMapState.Count; stage++)
                CheckWaves(design.Stages.listRaidMap[raid].listMapState[stage],
                    raids.Find(row => row.Int("raid") == raid && row.Int("stage") == stage + 1)!, RaidSections);
        design.Tables.Rows("stages/raids").ForEach(CheckTimes);
        for (var map = 0; map < design.Stages.mapTryHeroTutorials.Count; map++)
            CheckWaves(design.Stages.mapTryHeroTutorials[map], design.Tables.Rows("stages/first-battle").Find(row => row.Int("map") == map)!, Sections);
        if (design.Trials.dataTryingHeroTutorial.Count != design.Stages.mapTryHeroTutorials.Count)
            mistakes.Add("tables/heroes/trials.csv", 1,
                $"There are {design.Trials.dataTryingHeroTutorial.Count} heroes for {design.Stages.mapTryHeroTutorials.Count} first battles.");
        CheckPlaces();
    }

    /// <param name="stage">The stage as the game has it.</param>
    /// <param name="at">Its first line.</param>
    /// <param name="sections">How many parts its map has.</param>
    void CheckWaves(SpawnPoint stage, TableRow at, int sections)
    {
        if (stage.listDataSpawnEnemy.Count < FewestSections || stage.listDataSpawnEnemy.Count > sections)
            mistakes.Add(at, "section", $"this stage has {stage.listDataSpawnEnemy.Count} sections; it needs {FewestSections}, and its map has {sections}");
        // The trick mode plays the campaign's waves without their special enemies.
        var rows = stage.listDataSpawnEnemy.SelectMany(static section => section.dataSpawnPoint).SelectMany(static wave => wave.dataEnemyOfTurn);
        if (!rows.Any(row => row.randNumEnemy.X >= 1 && !(row.isSpecial && stage is MapLevel)))
            mistakes.Add(at, "who", "this stage may come without an enemy that has to be beaten");
    }

    void CheckTimes(TableRow row)
    {
        var (limit, three, two) = (row.Int("timeOfLevel"), row.Int("time3Stars"), row.Int("time2Stars"));
        if (limit <= three) mistakes.Add(row, "time3Stars", $"of {limit} seconds, {three} cannot be left");
        if (three <= two) mistakes.Add(row, "time2Stars", $"two stars need fewer seconds left than three, and {two} is not less than {three}");
    }

    /// <summary>Stages that other tables speak of.</summary>
    void CheckPlaces()
    {
        (string Table, string Map, string Stage)[] tables =
        [
            ("battle/unlocks", "mapID", "stageRequired"), ("items/first-finds", "map", "stage"),
            ("events/milestones", "map", "stage"), ("battle/event-coins", "map", "stage"),
        ];
        foreach (var (table, map, stage) in tables)
            foreach (var row in design.Tables.Rows(table))
                Check(row, map, row.Int(map), row.Int(stage));
        foreach (var row in design.Tables.Rows("heroes/sale"))
            if (row.Ints("unlockStage") is [var map, var stage, ..]) Check(row, "unlockStage", map, stage);

        void Check(TableRow row, string column, int map, int stage)
        {
            if (map < 0 || map >= design.Stages.listAllMap.Count || stage is < 0 or >= UtilityGame.MAX_STAGE_IN_MAP)
                mistakes.Add(row, column, $"there is no stage {stage} on a map {map}; both count from 0");
        }
    }
}
