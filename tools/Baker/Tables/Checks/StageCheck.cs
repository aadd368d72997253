/*
 * Checks enemies, campaign maps, raids and first battles for what would keep a stage from being
 * played or won. Run compares the imported stages with the lines they come from, and hands the
 * shared rules to CheckSections for the order of sections, CheckWaves for their number and for
 * enemies to beat, and CheckTimes for the stars. Much of the work is to find the right line for a
 * stage, as the imported data counts stages from 0 and the wave tables from 1. IsOfMap also serves
 * other checks, which treat the wave tables of maps alike.
 */
using Tavro.Core;
using Tavro.DesignData;
using Tavro.Enemies;

namespace Tavro.Baker.Tables;

/// <summary>Every stage can be played to its end, and opens with the ones before it.</summary>
sealed class StageCheck(Design design, Mistakes mistakes)
{
    /// <summary>
    /// How many sections the ground of a map has room for: the first for campaign maps and first
    /// battles, the second for raids.
    /// </summary>
    const int Sections = 4, RaidSections = 2;

    /// <summary>Whether this is the table of a map's waves.</summary>
    public static bool IsOfMap(string table) => table.StartsWith("stages/", StringComparison.Ordinal) && char.IsDigit(table["stages/".Length]);

    public void Run()
    {
        var enemies = design.Tables.Rows("enemies/enemies");
        foreach (var row in enemies)
        {
            if (!design.Names.HasFighter($"enemy-{row.Int("id")}"))
                mistakes.Add(row, "id", $"there is no drawing enemy-{row.Int("id")}.svg in the folders of content/art/fighters");
            if (!design.Names.HasAnimations($"enemy-{row.Int("id")}"))
                mistakes.Add(row, "id", $"it cannot move: there is no content/animations/enemy-{row.Int("id")}.anim");
            var template = design.Data.EnemyPath(row.Int("id"));
            if (!design.Names.HasTemplate(template)) mistakes.Add(row, "monster_name", $"there is no template content/templates/{template}.xml");
            // Each state of an enemy needs level 0 as well as the highest one, hence the + 1.
            if (design.Data.dataEnemyPVE[row.Int("id")].dataLevel.dataState.Exists(state => state.dataLevel.Count != UtilityGame.MAX_ENEMY_LEVEL + 1))
                mistakes.Add("tables/enemies/levels.csv", 1, $"Enemies need levels 0 to {UtilityGame.MAX_ENEMY_LEVEL}.");
        }

        for (var map = 0; map < design.Stages.listAllMap.Count; map++)
        {
            // The dash keeps map 1 from finding the table of map 10.
            var waves = design.Tables.SheetFrom($"stages/{map}-").Rows();
            CheckSections(waves, static row => row.Int("stage"));
            // CheckSections gathers a stage's lines even when others stand between them, so the
            // order of the stages needs this look at neighbours. Equal numbers pass, since a stage
            // may have many lines.
            foreach (var (before, row) in waves.Zip(waves.Skip(1)))
                if (row.Int("stage") < before.Int("stage")) mistakes.Add(row, "stage", $"stage {row.Int("stage")} stands behind stage {before.Int("stage")}");
            foreach (var stage in design.Stages.listAllMap[map].listMapState)
            {
                var boss = design.Data.listBossCollection[map];
                // stageId 0 is written as stage 1. The line is taken for granted, so a stage
                // without one would fail in the checks below.
                var at = waves.Find(row => row.Int("stage") == stage.stageId + 1)!;
                CheckWaves(stage, at, Sections);
                if (stage.isBoss && !stage.listEnemyId.ContainsKey(boss))
                    mistakes.Add(at, "who", $"the last stage of the map lacks {design.Data.GetEnemyNameById(boss)}, its boss");
                // This table has no lookup by name: its rows are found by place, map after map
                // with MAX_STAGE_IN_MAP rows each. Stage 3 of map 2 by index is row 2 *
                // MAX_STAGE_IN_MAP + 3, so a line too many or too few shifts all that follow.
                CheckTimes(design.Tables.Rows("stages/stages")[map * UtilityGame.MAX_STAGE_IN_MAP + stage.stageId]);
            }
        }
        var raids = design.Tables.Rows("stages/raid-waves");
        // Raids count from 0 in the table as well, and just their stages from 1.
        for (var raid = 0; raid < design.Stages.listRaidMap.Count; raid++)
            for (var stage = 0; stage < design.Stages.listRaidMap[raid].listMapState.Count; stage++)
                CheckWaves(design.Stages.listRaidMap[raid].listMapState[stage],
                    raids.Find(row => row.Int("raid") == raid && row.Int("stage") == stage + 1)!, RaidSections);
        // Stage numbers start again in each raid, so the pair is the key; the stage alone would
        // mix the sections of different raids.
        CheckSections(raids, static row => (row.Int("raid"), row.Int("stage")));
        CheckSections(design.Tables.Rows("stages/first-battle"), static row => row.Int("map"));
        design.Tables.Rows("stages/raids").ForEach(CheckTimes);
        for (var map = 0; map < design.Stages.mapTryHeroTutorials.Count; map++)
            CheckWaves(design.Stages.mapTryHeroTutorials[map], design.Tables.Rows("stages/first-battle").Find(row => row.Int("map") == map)!, Sections);
        if (design.Trials.dataTryingHeroTutorial.Count != design.Stages.mapTryHeroTutorials.Count)
            mistakes.Add("tables/heroes/trials.csv", 1,
                $"There are {design.Trials.dataTryingHeroTutorial.Count} heroes for {design.Stages.mapTryHeroTutorials.Count} first battles.");
        // Unlike the wave tables, this cell counts stages from 0: 0~0 is the first stage of the
        // first map, and MAX_STAGE_IN_MAP itself is already too high.
        foreach (var row in design.Tables.Rows("heroes/sale"))
            if (row.Ints("unlockStage") is not [var map, var stage] || map < 0 || map >= design.Stages.listAllMap.Count
                || stage is < 0 or >= UtilityGame.MAX_STAGE_IN_MAP)
                mistakes.Add(row, "unlockStage", $"{row.Text("unlockStage")} is no stage: it is written map~stage, and both count from 0");
    }

    /// <summary>A wave that stands in the wrong section would open one that has no ground, or hold its own back.</summary>
    void CheckSections<T>(List<TableRow> waves, Func<TableRow, T> stageOf)
    {
        foreach (var stage in waves.GroupBy(stageOf))
        {
            // 0 stands for no section yet, so a stage can only start with 1.
            var last = 0;
            // Sections 1, 1, 2, 4 give a mistake for the 4, which should be 2 or 3. A refused
            // section does not move last, so the next line is measured against the 2 again.
            foreach (var row in stage)
                if (row.Int("section") is var section && (section == last + 1 || section == last && last > 0)) last = section;
                else mistakes.Add(row, "section", $"{section} should be {(last > 0 ? $"{last} or " : "")}{last + 1}: sections follow each other");
        }
    }

    /// <param name="stage">The stage as the game has it.</param>
    /// <param name="at">Its first line.</param>
    /// <param name="sections">How many parts its map has.</param>
    void CheckWaves(SpawnPoint stage, TableRow at, int sections)
    {
        // One section too few is no mistake here; just more than the map has are refused.
        if (stage.listDataSpawnEnemy.Count > sections)
            mistakes.Add(at, "section", $"this stage has {stage.listDataSpawnEnemy.Count} sections, and its map {sections}");
        // The trick mode plays the campaign's waves without their special enemies.
        if (!stage.Groups.Any(group => group.randNumEnemy.X >= 1 && !(group.isSpecial && stage is MapLevel)))
            mistakes.Add(at, "who", "this stage may come without an enemy that has to be beaten");
    }

    void CheckTimes(TableRow row)
    {
        // Stars count the seconds left, so the limit has to be above three, and three above two:
        // 120, 60, 30 passes, while 120, 60, 60 is refused.
        var (limit, three, two) = (row.Int("timeOfLevel"), row.Int("time3Stars"), row.Int("time2Stars"));
        if (limit <= three) mistakes.Add(row, "time3Stars", $"of {limit} seconds, {three} cannot be left");
        if (three <= two) mistakes.Add(row, "time2Stars", $"two stars need fewer seconds left than three, and {two} is not less than {three}");
    }
}
