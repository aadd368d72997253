/*
 * Checks the tables behind the heroes: levels, skills and their prices, equipment, offers in the
 * store and the tuning of single skills. Tests feed text tables to a loader and then ask the
 * getters, which are expected to answer even for a level or skill that is not there. Whether such
 * a gap is logged, passed over quietly or thrown as a TableError differs from table to table, and
 * the tests fix which it is. Each test works on its own Tables.
 */
using System.Reflection;

namespace Tavro.Tests;

public sealed class HeroTableTests : IDisposable
{
    readonly Tables tables = new();

    public void Dispose() => tables.Dispose();

    [Fact]
    public void A_line_of_levels_that_cannot_be_read_is_skipped()
    {
        var hero = new Hero { Name = "Rowan" };
        // This table has no header. Good lines have nine cells; the lines of seven and eight are
        // both left out, yet one message is expected for the two.
        var log = tables.Log(() => hero.LoadDataPlayer(Tables.Text("10,1,1,1,1,1,1,1,0\r\n20,2,1,1,1,1,1,1,0\r\n1,2,3,4,5,6,7\r\n1,2,3,4,5,6,7,8\r\n"
            + "30,3,1,1,1,1,1,1,0")));
        Assert.Equal([10f, 20, 30], hero.ListDataLevel.Select(level => level.NextExp));
        Assert.Equal("Error : bug format table.csv line 3", log);

        Assert.Equal(30, hero.GetDataLevel(2).NextExp);
        // Levels count from zero, so 2 is the last of three. Asking beyond it gives the last level
        // again, with a warning.
        Assert.Equal("Warning : Rowan has no level 3.", tables.Log(() => Assert.Equal(30, hero.GetDataLevel(3).NextExp)));
    }

    [Fact]
    public void A_skill_costs_what_its_tier_says_and_nothing_where_no_price_is_known()
    {
        var price = tables.Design.skillPrice;
        // The rows of a tier are its levels, counted from zero.
        price.listTierLevels = [new TierLevel { textAsset = Tables.Text("goldUpgrade,soulUpgrade,resetPrice\n10,1,5\n20,2,6") }];
        // Skill 3 is reported and skipped. Skill 1 names tier 7, which does not exist, and that is
        // not reported while loading.
        Assert.Equal("Error : id is not exist: 3", tables.Log(() => price.LoadData(Tables.Text("idSkill,tier\n0,0\n3,0\n1,7"))));
        // Level 1 of skill 0 costs 20. A level past the end, a tier that is missing and an unknown
        // skill each cost 0, without a message.
        Assert.Equal("", tables.Log(() => Assert.Equal([20, 0, 0, 0],
            new[] { (0, 1), (0, 2), (1, 0), (9, 0) }.Select(at => tables.Design.GetTier(at.Item1, at.Item2).goldUpgrade))));
    }

    [Fact]
    public void Skill_levels_may_lack_their_last_columns()
    {
        // The column names are taken from the fields of DataSkillLevel by reflection, so a new
        // field joins the test by itself. The two columns that may be absent are left out.
        var columns = typeof(DataSkillLevel).GetFields()
            .Select(static field => field.GetCustomAttribute<ColumnAttribute>()?.Names.FirstOrDefault() ?? field.Name)
            .Except(["targetAttack", "ratioDivisionDamage"]).ToList();
        tables.Design.skillCollection.ListSkill.AddRange([new SkillPassive(), new SkillPassive(), new SkillPassive()]);
        // Tables match skills by position: the null belongs to the second skill and causes the one
        // warning.
        var log = tables.Log(() => tables.Design.LoadDataSkill(
            [Zeros(columns), null, Zeros([.. columns, "ratioDivisionDamage"])],
            Tables.Text("idSkill,tier\n0,0")));
        Assert.Single(tables.Lines, line => line.StartsWith("Warning"));
        // The ratio is 1 both where its column is missing and where the cell holds 0.
        Assert.Equal([1f, 1], new[] { 0, 2 }.Select(skill => tables.Design.skillCollection.ListSkill[skill].DataLevel[0].RatioDivisionDamage));
        Assert.Equal(0, tables.Design.skillCollection.ListSkill[0].DataLevel[0].targetAttack);

        // Builds a table of one row with a zero under each column.
        static TextAsset Zeros(List<string> columns) => Tables.Text($"{string.Join(',', columns)}\n{string.Join(',', columns.Select(static _ => "0"))}");
    }

    [Fact]
    public void Equipment_levels_have_no_header()
    {
        // The middle line has six cells instead of seven and is dropped, so the third line becomes
        // level 1.
        tables.Design.LoadDataEquipment(Tables.Text("0,1,2,3,0.5,10,1\n1,2,3,4,5,6\n1,5,6,7,0.6,20,2"));
        var equipment = tables.Design.equipmentCollection;
        Assert.Equal([1f, 5], equipment.ListEquipmentDataLevel.Select(level => level.Attack));
        // Past the end the last level is given, with a warning.
        Assert.Equal("Warning : Equip data is not exist: 2", tables.Log(() => Assert.Equal(5, equipment.GetDataLevel(2)!.Attack)));
        // A header would be read as a level, and its words are no numbers.
        Assert.Throws<TableError>(() => tables.Design.LoadDataEquipment(Tables.Text("look,attack,defence,health,critical,gold,soul\n0,1,2,3,0.5,10,1")));
    }

    [Fact]
    public void A_trial_hero_wears_no_more_than_there_is()
    {
        var hero = new DataPlayerObj();
        // 200 is lowered to 149, the highest level accepted. Setting a level for None has no
        // effect, and a slot that was not set reads 0.
        hero.SetEquipmentLevel(EquipmentType.Ring, 200);
        hero.SetEquipmentLevel(EquipmentType.None, 5);
        Assert.Equal([149, 0, 0], new[] { EquipmentType.Ring, EquipmentType.Weapon, EquipmentType.None }.Select(hero.GetEquipmentLevel));
    }

    [Fact]
    public void Heroes_for_sale_name_their_stage_and_price()
    {
        using var game = new SavedGame();
        // The store manager is put in place before any row is built.
        World.Current.Kept.Add("store").Add<IAPManager>();
        // Builds one offer from the three cells that the checks vary: dollar price, soul price and
        // the stage that unlocks it.
        PurchaseHeroData Row(string dollars, string soul, string stage) => new(CSVReader.Read(Tables.Text(
            "id,priceUsd,priceTry,priceSoul,androidIdStore,iosIdStore,beforeSalePrice,androidIDStoreforbsp,iosIDStoreforbsp,unlockStage\n"
            + $"2,{dollars},1,{soul},a,i,7.99,b,j,{stage}"))[0]);
        // Stage 0~0 is open in a new saved game, and 1~4 is not.
        Assert.True(Row("4.99", "0", "0~0").isUnlocked);
        Assert.False(Row("4.99", "0", "1~4").isUnlocked);
        // A price of 0 gives an empty text, so the offer shows the one currency it has.
        Assert.Equal(("$4.99", ""), (Row("4.99", "0", "0~0").PriceDola, Row("4.99", "0", "0~0").PriceGem));
        Assert.Equal(("", UtilityGame.SoulSymbol + UtilityGame.ConvertKMT(1500)), (Row("0", "1500", "0~0").PriceDola, Row("0", "1500", "0~0").PriceGem));
        // The stage "3" lacks the second number after a ~, and building the offer throws.
        Assert.Throws<TableError>(() => Row("1", "1", "3"));
    }

    /// <summary>
    /// The plain value is multiplied by 100 when percent is asked for, 0.15 to 15. The share is
    /// shown times 100 even without that, and two zeros give no text.
    /// </summary>
    [Theory]
    [InlineData(0.15f, 0f, true, "15")]
    [InlineData(0.15f, 0f, false, "0.15")]
    [InlineData(0f, 0.2f, false, "20")]
    [InlineData(0f, 0f, true, "")]
    public void Lasting_effects_show_their_strength(float value, float share, bool percent, string text) =>
        Assert.Equal(text, new SkillPassive().GetInfoEnumPass(new DataSkillLevel { enumPassive = value, enumPassivePer = share }, percent));

    [Fact]
    public void Skills_are_found_by_name_and_missing_ones_are_told()
    {
        var skills = tables.Design.skillCollection;
        skills.ListSkill.Add(new SkillActive { TypeName = SkillTypeName.BigBang });
        Assert.IsType<SkillActive>(skills.GetSkill(SkillTypeName.BigBang));
        // The skill exists but is of another type, so the result is null and no cast fails.
        Assert.Null(skills.GetSkill<SkillPassive>(SkillTypeName.BigBang));
        Assert.Equal("Error : Can't find type Skill", tables.Log(() => skills.GetSkill(SkillTypeName.None)));
    }

    [Fact]
    public void Tuning_leaves_alone_what_its_table_does_not_know()
    {
        var spirit = new StatsSkillFireSpirit();
        spirit.LoadData(Tables.Text("duration,distance,timeStep,reduceDamage\n7,9,2,0.4"));
        // The table has no column for deltaTime, so the field keeps the value it was created with.
        Assert.Equal((7f, 0.4f, new(0.03f, 0.07f)), (spirit.duration, spirit.reduceDamage, spirit.deltaTime));
        var shot = new StatsSkillChargeShot { DistancePushBack = 3 };
        shot.LoadData(Tables.Text("anything\n1"));
        Assert.Equal(3, shot.DistancePushBack);
    }
}
