/*
 * Fills the design from short CSV texts or ready-made objects, then asks it for ids inside and
 * outside what was loaded. Where the message matters, the question runs inside tables.Log, which
 * clears the log first and returns only the lines that this question wrote, so answer and message
 * are pinned together. AccessoriesHelper and ObjectDataHelper are static and take no table as
 * argument, so a Tables or a SavedGame has to be alive and filled before they are called.
 */
namespace Tavro.Tests;

/// <summary>Every question with a wrong id is answered, and told in the log.</summary>
public sealed class LookupTests : IDisposable
{
    readonly Tables tables = new();

    ObjectDataManager Design => tables.Design;

    public void Dispose() => tables.Dispose();

    [Fact]
    public void Boosts_and_revivals_past_the_end_use_the_first_row()
    {
        tables.General.LoadDataPowerUp(Tables.Text(
            "levelMap,percentHP,priceHP,percentDamage,priceDamage,percentDef,priceDef,percentSpeed,priceSpeed\n0,0.1,10,0.2,20,0.3,30,0.4,40"));
        tables.General.LoadDataRevivePrice(Tables.Text("level,gameOverRevive,valueGameOver,timeOverRevive,valueTimeOver\n0,5,soul,3,soul\n1,7,soul,4,soul"));
        // Power ids do not follow the column order: 0 is damage, 1 HP, 2 speed and 3 defence,
        // hence 20, 10, 40, 30 from a row that lists HP first.
        Assert.Equal([20, 10, 40, 30], Enumerable.Range(0, 4).Select(id => Design.GetPricePowerUp(0, id)));
        Assert.Equal([.2f, .1f, .4f, .3f], Enumerable.Range(0, 4).Select(id => Design.GetPercentPowerUp(0, id)));
        Assert.Equal([5, 7], new[] { 0, 1 }.Select(stage => Design.GetDataRevive(stage).gameOverRevive));
        Assert.Equal("Error : Error Data Power Up: 1", tables.Log(() => Assert.Equal(0.2f, Design.GetPercentPowerUp(1, 0))));
        // An unknown power id gets the damage price, 20, but in the percentages the defence value,
        // 0.3: the two lookups have different defaults.
        Assert.Equal("Error : PowerId is not exist: 7", tables.Log(() => Assert.Equal(20, Design.GetPricePowerUp(0, 7))));
        Assert.Equal("Error : PowerId is not exist: 7", tables.Log(() => Assert.Equal(0.3f, Design.GetPercentPowerUp(0, 7))));
        // A stage past the end gets the first row (5), not the nearest one (7), and is logged as
        // Info rather than Error.
        Assert.Equal("Info : Get Data Revive Failed: 4", tables.Log(() => Assert.Equal(5, Design.GetDataRevive(4).gameOverRevive)));
    }

    [Fact]
    public void Heroes_skills_and_enemies_that_do_not_exist_are_answered()
    {
        // Rowan's tree holds only skill 0, so asking for 5 fails inside the tree; Brunna is given
        // no tree at all, which is a separate message.
        Design.heroCollection.ListHero = [new Hero { Name = "Rowan",
            SkillTree = new SkillsConnection { listSkills = [new SkillData { skillIndex = 0 }] } }, new Hero { Name = "Brunna" }];
        Assert.Equal("Error : Hero id is not exist: 2", tables.Log(() => Assert.Equal("Rowan", Design.GetHero(2).Name)));
        Assert.Equal("Error : Can't find skill connection: 0 5", tables.Log(() => Assert.Equal(SkillTypeName.None, Design.GetSkillData(0, 5).typeName)));
        Assert.StartsWith("Error : _skillTree can't be null: Brunna", tables.Log(() => Design.GetSkillData(1, 0)));
        Assert.Equal("Error : Id enemy is not exist: 3", tables.Log(() => Assert.Equal("", Design.GetEnemyNameById(3))));
        Assert.Equal("Error : Hero Id is not valid: 5", tables.Log(() => Assert.Same(Design.GetSkinById(0), Design.GetSkinById(5))));
        // Skin pictures count from one, so id 4 is Skin5, while GetSkinName below puts its numbers
        // in unchanged.
        Assert.Equal("Skin/Skin5", Design.GetSkinById(4).Name);
        Assert.Equal("skin_0_12", ObjectDataManager.GetSkinName(0, 12));
    }

    [Fact]
    public void Enemies_have_names_in_the_players_language_and_else_that_of_their_table()
    {
        tables.General.LoadDataScoreEnemies(Tables.Text("id,monster_name,score\n0,Thornling,10\n1,Puffcap,12"));
        // Only enemy 0 gets a translation. Enemy 1 has to fall back to its table name, and
        // listEnemiesName keeps the table names whatever the language.
        Tables.Texts("enemy_name_0\tDornling");
        Assert.Equal(["Dornling", "Puffcap"], new[] { 0, 1 }.Select(Design.GetEnemyNameById));
        Assert.Equal(["Thornling", "Puffcap"], Design.listEnemiesName);
    }

    [Fact]
    public void The_enemy_index_is_built_anew_when_enemies_were_added()
    {
        Design.dataEnemyPVE.Add(new DataLevelEnemy { id = 4 });
        var first = Design.dataLevelConfigPVE;
        // The index is kept between questions, so the same object comes back until the list has
        // grown; then the keys must go from 4 alone to 4 and 9.
        Assert.Same(first, Design.dataLevelConfigPVE);
        Design.dataEnemyPVE.Add(new DataLevelEnemy { id = 9 });
        Assert.Equal([4, 9], Design.dataLevelConfigPVE.Keys);
    }

    /// <summary>
    /// The lookups are wrapped in functions because xUnit reads this data before it builds the test
    /// class; called here directly, they would run before the tables exist.
    /// </summary>
    public static TheoryData<string, Func<BaseItem>> MissingItems => new()
    {
        { "accessory", () => AccessoriesHelper.GetAccessoryData(999) },
        { "material", () => AccessoriesHelper.GetMaterialsData(999) },
        { "recipe", () => AccessoriesHelper.GetRecipesData(999) },
        { "card", () => AccessoriesHelper.GetCardData(999) },
        { "crystal", () => AccessoriesHelper.GetKeyItemData(999) },
        { "fragment", () => AccessoriesHelper.GetFragmentRarityData(999) },
        { "item rarity", () => AccessoriesHelper.GetRarityItemData(999) },
    };

    [Theory]
    [MemberData(nameof(MissingItems))]
    public void An_unknown_thing_is_an_empty_one_each_time(string kind, Func<BaseItem> find)
    {
        var told = $"Error : Not found {kind} have id =999";
        // find is called twice within one comparison, so the message must appear twice: a failed
        // lookup is reported anew and not remembered.
        Assert.Equal(told + "\n" + told, tables.Log(() => Assert.Equal((0, "", 0), (find().id, find().Name, 0))));
    }

    [Fact]
    public void Kinds_that_do_not_lie_in_the_bag_have_no_entry()
    {
        // A skin is not kept in the bag, so the answer is a silent null, unlike the unknown ids
        // above, which are logged and give an empty item.
        Assert.Equal("", tables.Log(() => Assert.Null(AccessoriesHelper.GetItemData(TypeResources.Skin, 3))));
        Assert.Equal("Error : Not found group have rarity =ELITE", tables.Log(() => AccessoriesHelper.GetUpgradeAccessoryData(RarityType.ELITE)));
    }

    [Fact]
    public void Slots_open_with_the_heros_level()
    {
        tables.Items.ReadSlotInventoryUnlock(Tables.Text("level,slot\n1,20\n10,30"));
        // The last row whose level is reached counts: level 9 still has 20 slots, level 10 has 30,
        // and level 0 lies before the first row and has none.
        Assert.Equal([0, 20, 30, 30], new[] { 0, 9, 10, 99 }.Select(AccessoriesHelper.GetSlotInventoryUnlock));
        // The reverse question takes the first row with enough slots: 25 needs level 10, and 40,
        // which no row offers, gives 0.
        Assert.Equal([1, 10, 0], new[] { 20, 25, 40 }.Select(AccessoriesHelper.GetLevelUnlock));
    }

    [Fact]
    public void Prices_are_shown_in_the_countrys_money()
    {
        using var game = new SavedGame();
        game.Design.LoadExchangeRate(Tables.Text("countryCode,country,currency,exchangeRate\nVN,Vietnam,VND,23000"));
        // The price is brought to whole dollars before the exchange: 0.99 counts as 1 and gives
        // 23000, 2.5 counts as 2 and gives 46000. A country without a row keeps the dollar price.
        Assert.Equal(UtilityGame.ConvertKMT(23000) + " VND", ObjectDataHelper.GetLocalPrice(0.99f, "VN"));
        Assert.Equal(UtilityGame.ConvertKMT(46000) + " VND", ObjectDataHelper.GetLocalPrice(2.5f, "VN"));
        Assert.Equal(("0.99$", "USD", 0.99f), (ObjectDataHelper.GetLocalPrice(0.99f, "XX"), ObjectDataHelper.GetCurrency("XX"),
            ObjectDataHelper.GetValuePriceLocal(0.99f, "XX")));
    }

    [Fact]
    public void Offers_are_found_by_place_pack_and_product()
    {
        tables.General.LoadDataPackage(Tables.Text("id,name,isSoul,idStoreAndroid,idStoreIos,reward_0\n7,A,False,a,i,Resources:Gold:1\n"
            + "7,B,False,b,j,Resources:Gold:1"));
        // Both rows carry 7 in their id column, yet the first question finds a pack with id 1: the
        // place in the table counts, from zero, and place 2 is already past the end.
        Assert.Equal((1, null), (ObjectDataHelper.GetPackageData(1)!.id, ObjectDataHelper.GetPackageData(2)));
        Assert.Equal("B", ObjectDataHelper.FindPackageDataByProductID("b")!.name);
        Assert.Empty(ObjectDataHelper.GetPackLimitedOffer(4));
        Assert.Null(ObjectDataHelper.GetitemValueSoul(3));
    }
}
