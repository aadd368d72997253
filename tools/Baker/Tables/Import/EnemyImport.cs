/*
 * Fills the design data with the enemies, their levels and states, what they gain in the trick and
 * survival modes, and the pages that show them by map. Run drives it all and must add the enemies
 * first, because later steps use an enemy's id as its index in both the rows and the design's
 * list. The growth tables are worked out from balance curves: the attack curve takes the enemy's
 * own attack as an input, while defence and health scale the difference between two points of a
 * curve.
 */
using System.Numerics;
using Tavro.DesignData;
using Tavro.Engine;
using Tavro.Fighters;

namespace Tavro.Baker.Tables;

/// <summary>The bestiary.</summary>
static class EnemyImport
{
    public static void Run(TableFolder tables, ObjectDataManager design)
    {
        var enemies = tables.Rows("enemies/enemies");
        // An id without a line here yields an empty group, so such an enemy simply has one state.
        var later = tables.Rows("enemies/second-states").ToLookup(row => row.Int("id"));
        foreach (var row in enemies)
        {
            var id = row.Int("id");
            // Ids must follow the list without gaps or repeats, since enemies[id] and
            // dataEnemyPVE[id] are read below without a search.
            if (id != design.dataEnemyPVE.Count) throw row.Wrong("id", $"enemy {design.dataEnemyPVE.Count} should stand here");
            var config = new DataLevelConfig { name = row.Text("monster_name") };
            // The enemy's own line always makes the first state; further ones follow in the order
            // of their table.
            foreach (var state in later[id].Prepend(row)) config.dataState.Add(new DataStateConfig { dataLevel = Levels(tables, state) });
            design.dataEnemyPVE.Add(new DataLevelEnemy { id = id, dataLevel = config });
        }
        design.LoadDataScoreEnemies(tables.Text("enemies/enemies"));
        design.LoadStatEnemyRoundData(tables.Keep(GrowthByRound(tables, enemies)));
        design.LoadDataSurvivalEnemySpawn(tables.Keep(Survival(tables, enemies)));
        for (var map = 0; map < tables.Rows("stages/maps").Count; map++)
        {
            // Splits the map's enemies by rank: true holds the ids of bosses, false those of the
            // rest.
            var home = enemies.FindAll(row => row.Int("map") == map).ToLookup(static row => row.Text("rank") == "boss", static row => row.Int("id"));
            // With several bosses the mistake is reported at the last of them. With none,
            // LastOrDefault gives 0 and the first enemy's line is named instead.
            if (home[true].Count() != 1) throw enemies[home[true].LastOrDefault()].Wrong("rank", $"map {map} has {home[true].Count()} bosses and needs one");
            // Bosses have pages of their own.
            design.listEnemyCollection.Add(new EnemyMapCollection { enemyIds = [.. home[false]] });
            design.listBossCollection.Add(home[true].First());
            design.dataBossTutorials.Add(design.dataEnemyPVE[home[true].First()].dataLevel);
        }
    }

    /// <summary>What each round of the trick mode adds to an enemy.</summary>
    static TextAsset GrowthByRound(TableFolder tables, List<TableRow> enemies)
    {
        var table = new Derived(enemies[0].File, "id", "atk", "def", "hp");
        foreach (var enemy in enemies)
        {
            var map = enemy.Int("map");
            // Attack grows by its own curve, apart from the levels that defence and health share.
            var (levels, blows) = (tables.Curve("trick_levels", map), tables.Curve("trick_blows", map));
            table.Add(enemy.Line, enemy.Int("id"), GainOfAttack(tables, enemy, blows),
                Gain(tables, enemy, "defence", levels), Gain(tables, enemy, "health", levels));
        }
        return table.Text;
    }

    /// <summary>Who comes in survival, and what each of them gains with time.</summary>
    static TextAsset Survival(TableFolder tables, List<TableRow> enemies)
    {
        // How long a gain takes to come round again, written into the timeIncrease columns:
        // attack, health and experience use the short wait, the others the long one.
        const int often = 20, seldom = 60;
        var ids = new Ids("enemy", enemies, "monster_name");
        var (levels, blows) = (tables.Curve("survival_levels"), tables.Curve("survival_blows"));
        var rows = tables.Rows("survival/enemies");
        var table = new Derived(rows[0].File, "id", "firstSpawn", "spawnFrequency", "numberMonster", "timeIncreaseLevel", "levelIncrease",
            "timeIncreaseAtk", "atkIncrease", "timeIncreaseDef", "defIncrease", "timeIncreaseHp", "hpIncrease",
            "timeIncreaseGold", "goldIncrease", "timeIncreaseExp", "expIncrease");
        foreach (var row in rows)
        {
            // Find gives an id, which works as an index only because Run has checked the
            // numbering.
            var (enemy, from) = (enemies[ids.Find(row, "who", row.Text("who"))], row.Int("from"));
            var (gold, exp) = (tables.Curve("survival_gold", from), tables.Curve("survival_exp", from));
            // Defence rises a third as often as health, so it gets three times the levels at once:
            // 1.5 levels become 1.5 * 60 / 20 = 4.5.
            table.Add(row.Line, enemy.Int("id"), from, row.Int("every"), row.Int("many"), seldom, 1,
                often, GainOfAttack(tables, enemy, blows), seldom, Gain(tables, enemy, "defence", levels * seldom / often),
                often, Gain(tables, enemy, "health", levels), seldom, Whole(gold * enemy.Float("gold")), often, Whole(exp * enemy.Float("exp")));
        }
        return table.Text;
    }

    /// <summary>What some levels more are worth to an enemy.</summary>
    static int Gain(TableFolder tables, TableRow enemy, string value, float levels) =>
        Whole(enemy.Float(value) * (tables.Curve("enemy_" + value, levels) - tables.Curve("enemy_" + value, 0)));

    /// <summary>
    /// The enemy's attack goes into the curve instead of multiplying its result, so Gain can't be
    /// used here. Rounding comes after the subtraction, so that only one rounding error enters.
    /// </summary>
    static int GainOfAttack(TableFolder tables, TableRow enemy, float levels)
    {
        return Whole(Attack(levels) - Attack(0));

        float Attack(float level) => tables.Curve("enemy_attack", level, enemy.Float("attack"));
    }

    /// <summary>
    /// A half goes to the even neighbour: 2.5 gives 2 and 3.5 gives 4.
    /// </summary>
    static int Whole(float value) => (int)MathF.Round(value);

    /// <summary>
    /// Serves first and second states alike, with the given line supplied to the levels table. Each
    /// line of the resulting text becomes one level, in order.
    /// </summary>
    static List<DataLevel> Levels(TableFolder tables, TableRow enemy) =>
        [.. CSVReader.Read(tables.Text("enemies/levels", enemy)).Select(static row => new DataLevel(
        row.Float("NextExp"), row.Float("Attack"), row.Float("Def"), row.Float("HpMax"), row.Float("Crit"), row.Float("CritRate"),
        row.Float("SpeedAttack"), row.Float("Speed"), new Vector2(row.Float("coinLow"), row.Float("coinHigh")), row.Float("reduceMagic"))
        {
            hardBlow = row.Float("hardBlow"),
        })];
}
