using System.Numerics;
using Tavro.Battle;
using Tavro.DesignData;
using Tavro.Enemies;
using Tavro.Fighters;

namespace Tavro.Baker.Tables;

/// <summary>The bestiary: eight enemies to a map, the last one its boss.</summary>
static class EnemyImport
{
    public const int OfMap = 8;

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
        for (var map = 0; map * OfMap < enemies.Count; map++)
        {
            var page = Enumerable.Range(map * OfMap, Math.Min(OfMap, enemies.Count - map * OfMap)).ToList();
            // Bosses have pages of their own.
            design.listEnemyCollection.Add(new EnemyMapCollection { enemyIds = page[..^1] });
            design.listBossCollection.Add(page[^1]);
            design.dataBossTutorials.Add(design.dataEnemyPVE[page[^1]].dataLevel);
        }
    }

    static List<DataLevel> Levels(TableFolder tables, TableRow enemy) => [.. CSVReader.Read(tables.Text("enemies/levels", enemy)).Select(static row => new DataLevel(
        row.Float("NextExp"), row.Float("Attack"), row.Float("Def"), row.Float("HpMax"), row.Float("Crit"), row.Float("CritRate"),
        row.Float("SpeedAttack"), row.Float("Speed"), new Vector2(row.Float("coinLow"), row.Float("coinHigh")), row.Float("reduceMagic")))];
}
