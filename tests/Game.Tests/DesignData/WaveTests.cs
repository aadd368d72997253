/*
 * Checks how the lines of a stage file become sections, waves and enemy rows, and what is derived
 * from them: the mark on the map, the enemies of a battle and the power of the stage.
 * LoadDataSpawnPoint comes first in each of these, since battle and power work on the list it
 * builds. Ranges such as 2~4 stay unrolled in that list; a battle draws from them, while the power
 * takes the upper end.
 */
namespace Tavro.Tests;

public sealed class WaveTests : IDisposable
{
    readonly Tables tables = new();

    public void Dispose() => tables.Dispose();

    /// <summary>
    /// The first two numbers are section and wave. In the second case the blank line and the line
    /// with only four cells are passed over, and the last line, its spaces trimmed, joins the same
    /// wave. In the third, going back to 1 after 2 opens a new section instead of rejoining the
    /// first.
    /// </summary>
    [Theory]
    [InlineData("1,1,3,False,2,4,0", "1[3x4]")]
    [InlineData("1,1,3,False,2,4,0\n\n1,2,3,False\n 1 , 1 ,5,true,2~3,1~2,0", "1[3x4 5x1]")]
    [InlineData("1,1,3,False,2,1,0\n1,2,3,False,2,2,0\n2,1,3,False,2,3,0\n1,1,3,False,2,4,0", "1[3x1][3x2] 2[3x3] 1[3x4]")]
    public void Lines_belong_together_as_long_as_their_numbers_stay(string text, string sections)
    {
        var stage = new MapLevel();
        stage.LoadDataSpawnPoint(Tables.Text(text), null);
        Assert.Equal(sections, string.Join(' ', stage.ListDataSpawnEnemy.Select(section => section.spawnPointid
            + string.Concat(section.dataSpawnPoint.Select(wave =>
                $"[{string.Join(' ', wave.dataEnemyOfTurn.Select(row => $"{row.idE}x{row.randNumEnemy.X}"))}]")))));
    }

    [Fact]
    public void A_wrong_line_is_told_by_its_number() =>
        Assert.Equal("table.csv:2: 'many' is no whole number",
            Assert.Throws<TableError>(() => new MapLevel().LoadDataSpawnPoint(Tables.Text("1,1,3,False,2,4,0\n1,1,3,False,2,4,many"), null)).Message);

    /// <summary>The map shows the mark, so that nobody meets a giant unprepared.</summary>
    [Theory, InlineData("1,1,3,True,2,1,0", true), InlineData("1,1,3,False,2,1,0", false), InlineData("1,1,7,True,2,1,0", false)]
    public void Only_a_giant_marks_its_stage_and_no_boss_who_passes_by(string wave, bool isMarked)
    {
        // Enemy 7 counts as a boss, so the third case stays unmarked although its giant flag is
        // True.
        tables.Design.listBossCollection = [7];
        var stage = new MapLevel();
        stage.LoadDataSpawnPoint(Tables.Text(wave), tables.Design);
        Assert.Equal(isMarked, stage.isSpecial);
    }

    [Fact]
    public void A_battle_draws_its_enemies_below_the_upper_ends()
    {
        var stage = new MapLevel();
        stage.LoadDataSpawnPoint(Tables.Text("1,1,3,False,5~8,2~4,1\n1,1,6,True,2,0~0.9,0"), null);
        var counts = new HashSet<int>();
        var levels = new HashSet<int>();
        // The draws are random, so the sets gather what 300 battles produce; each end of a range
        // is then practically certain to show up.
        for (var i = 0; i < 300; i++)
        {
            var battle = new StateDataInMap();
            battle.SetSpawnPointEnemy(stage.ListDataSpawnEnemy);
            counts.Add(battle.spawnPoinEnemy[0].CountEnemy());
            levels.UnionWith(battle.spawnPoinEnemy[0].turnEnemy[0].dataEnemy.Select(enemy => enemy.level));
            // Enemy 6 has the number 0~0.9 and never appears, or level 2 would be among the
            // levels; it is still listed as an enemy of the battle.
            Assert.Equal([3, 6], battle.listIdEnemy);
            Assert.Equal(1, battle.spawnPoinEnemy[0].turnEnemy[0].numEnemyToNext);
        }
        // The upper end is left out: 2~4 gives 2 or 3 enemies, and 5~8 gives levels 5 to 7.
        Assert.Equal([2, 3], counts.Order());
        Assert.Equal([5, 6, 7], levels.Order());
    }

    [Fact]
    public void A_stage_is_as_strong_as_all_its_enemies_at_their_most()
    {
        tables.General.LoadDataGameDifficult(Tables.Text(
            "difficult,leastLevel,damage,hardBlow,def,hp,moveSpeed,attackSpeed,critDamage,critRate,gold,exp,score,bonusExp,bonusGold\n"
            + "easy,0,1,1,1,1,0,1,1,1,1,1,1,1,1\nnormal,0,1,1,1,1,0,1,1,1,1,1,1,1,1\nhard,0,2,1,2,2,0,1,1,1,1,1,1,1,1"));
        var level = new DataLevel { Attack = 1, Def = 1, HpMax = 40 };
        tables.Design.dataEnemyPVE = [new DataLevelEnemy { id = 3,
            dataLevel = new DataLevelConfig { dataState = [new DataStateConfig { dataLevel = [level, level, level] }] } }];
        var stage = new RaidLevel { typeMap = TypeLevelMap.Hard };
        stage.LoadDataSpawnPoint(Tables.Text("1,1,3,False,1~2,2~4,0"), tables.Design);
        // Needs the spawn list and typeMap, both set above.
        stage.LoadDataPower(tables.Design);
        // Four is the upper end of 2~4, counted in full here, and 200 is the power of one enemy
        // under the Hard row, which doubles damage, def and hp.
        Assert.Equal(4 * 200, stage.power);
        // Levels count from zero, so with three of them level 3 is the first that does not exist;
        // it has the power 0.
        Assert.Equal("Error : null Level 3 0n data ", tables.Log(() =>
            Assert.Equal(0, tables.Design.dataEnemyPVE[0].dataLevel.GetPower(3, false, TypeLevelMap.Normal, tables.Design))));
    }

    [Fact]
    public void Event_coins_drop_more_often_on_the_stages_that_are_named()
    {
        // The second row leaves its rates empty and only names another stage: Hard, map 1 gets the
        // 0.08 of the first row, and places not named get the normal 0.03.
        tables.Design.eventCoinMapData.LoadData(Tables.Text("typeMap,map,stage,normalRate,survivalRate,specialRate\nNormal,0,14,0.03,0.02,0.08\nHard,1,14,,,"));
        Assert.Equal([0.08f, 0.03f, 0.08f, 0.03f], new[] { (TypeLevelMap.Normal, 0), (TypeLevelMap.Hard, 0), (TypeLevelMap.Hard, 1), (TypeLevelMap.Normal, 1) }
            .Select(at => tables.Design.eventCoinMapData.GetPVERate(at.Item1, at.Item2, 14)));
    }
}
