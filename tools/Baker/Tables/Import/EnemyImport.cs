using System.Numerics;
using Tavro.Battle;
using Tavro.DesignData;
using Tavro.Enemies;
using Tavro.Engine;
using Tavro.Fighters;

namespace Tavro.Baker.Tables;

/// <summary>The bestiary.</summary>
static class EnemyImport
{
    public static void Run(TableFolder tables, ObjectDataManager design)
    {
        var enemies = tables.Rows("enemies/enemies");
        var later = tables.Rows("enemies/second-states").ToLookup(row => row.Int("id"));
        foreach (var row in enemies)
        {
            var id = row.Int("id");
            if (id != design.dataEnemyPVE.Count) throw row.Wrong("id", $"enemy {design.dataEnemyPVE.Count} should stand here");
            var config = new DataLevelConfig { name = row.Text("monster_name") };
            foreach (var state in later[id].Prepend(row)) config.dataState.Add(new DataStateConfig { dataLevel = Levels(tables, state) });
            design.dataEnemyPVE.Add(new DataLevelEnemy { id = id, dataLevel = config });
        }
        design.generalGameData.LoadDataScoreEnemies(tables.Text("enemies/enemies"));
        for (var map = 0; map < tables.Rows("stages/maps").Count; map++)
        {
            var home = enemies.FindAll(row => row.Int("map") == map).ToLookup(static row => row.Text("rank") == "boss", static row => row.Int("id"));
            if (home[true].Count() != 1) throw new SourceError(enemies[0].File, 1, $"Map {map} has {home[true].Count()} bosses and needs one.");
            // Bosses have pages of their own.
            design.listEnemyCollection.Add(new EnemyMapCollection { enemyIds = [.. home[false]] });
            design.listBossCollection.Add(home[true].First());
            design.dataBossTutorials.Add(design.dataEnemyPVE[home[true].First()].dataLevel);
        }
    }

    static List<DataLevel> Levels(TableFolder tables, TableRow enemy) => [.. CSVReader.Read(tables.Text("enemies/levels", enemy)).Select(static row => new DataLevel(
        row.Float("NextExp"), row.Float("Attack"), row.Float("Def"), row.Float("HpMax"), row.Float("Crit"), row.Float("CritRate"),
        row.Float("SpeedAttack"), row.Float("Speed"), new Vector2(row.Float("coinLow"), row.Float("coinHigh")), row.Float("reduceMagic")))];
}
