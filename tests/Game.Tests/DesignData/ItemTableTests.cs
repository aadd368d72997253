/*
 * Checks the tables of accessories, keys, chests, recipes and drops, and the texts that describe
 * them. Tables.Text supplies a whole table to a loader on Items, while Row hands a single row to
 * the data types that build themselves from one. Much of the file is about chances: loaders turn
 * weights into running sums, some scaled to 1, some to 100 and some not at all, so that one random
 * number can pick an entry. Each test has its own Tables, and the static AccessoriesHelper sees
 * the lists placed on its Items.
 */
namespace Tavro.Tests;

public sealed class ItemTableTests : IDisposable
{
    readonly Tables tables = new();

    AccessoriesData Items => tables.Items;

    public void Dispose() => tables.Dispose();

    [Fact]
    public void An_accessory_tells_what_it_does_at_each_level()
    {
        // Each entry is a key, a tab and a text whose {0} and {1} are filled with a property's
        // values.
        Tables.Texts("property_health\t+{0}% health", "property_summoner\tEvery {1} s a friend fights for {0} s");
        Items.ReadDataProperties(Tables.Text(
            "id,isNormal,customIsNormal,localize,valueBasic,valueCustom,valueIncreaseDetail,statType,applyToUnit,applyToHero\n"
            + "1,False,False,property_health,0.1,0,0:0~1:0.02~2:0.03,Health,ALL,\n"
            + "2,True,True,property_summoner,8,25,0:0,Summoner,ALL,\n"
            + "3,True,True,,4,0,0:0,BrickRate,ALL,\n"
            + "4,True,True,property_health,1,0,0:0,Health,Everybody,\n"));
        // Rows count from zero here, so row 3 is the one with id 4. It is skipped because
        // "Everybody" is not a known unit.
        Assert.Contains(tables.Lines, line => line.StartsWith("Info : Skip property in row :3 => "));
        // The increases add up level by level: 0.1, then 0.1 + 0.02, then 0.12 + 0.03.
        Assert.Equal([0.1f, 0.12f, 0.15f], Items._propertiesData[0].valuePerLevel!.Select(value => MathF.Round(value, 4)));

        // Property 3 has no text and 9 does not exist; both are left out of the description, but 9
        // alone is reported.
        var accessory = new AccessoryData { listIdsPropertype = [1, 3, 9, 2], rarity = RarityType.RELIC, heroIDRequired = [-1, 2] };
        Assert.Equal("Error : Not found property have id =9\nError : property id 9 null", tables.Log(() =>
            Assert.Equal("+12% health\nEvery 25 s a friend fights for 8 s", accessory.GetStat(1))));
        // A level that the table does not have shows the basic value, not that of the highest
        // level.
        Assert.StartsWith("+10% health", accessory.GetStat(7));
        // The -1 in the list does not cancel the hero named after it.
        Assert.Equal((6, true), (accessory.GetStar(), accessory.isRequiredHero));
    }

    [Fact]
    public void Names_come_from_their_texts_or_stay_plain()
    {
        Tables.Texts("key_name\tRime Key", "chest_name\tTrunk", "empty\t");
        // A missing key and an empty text both fall back to the plain name. The chest has no
        // localizeName, and its name is itself looked up as a key.
        Assert.Equal(["Rime Key", "Plain", "Plain", "Trunk"], new BaseItem[]
        {
            new KeyItemData { _name = "Plain", localizeName = "key_name" }, new KeyItemData { _name = "Plain" },
            new KeyItemData { _name = "Plain", localizeName = "empty" }, new ChestItemData { _name = "chest_name" },
        }.Select(item => item.NameLocalize));
    }

    [Fact]
    public void Weights_become_shares_that_one_draw_can_walk()
    {
        var drop = new MonsterDropData(Row("monsterId,materialDrop,recipeDrop,none\n3,1,1,2"));
        // The weights 1, 1 and 2 add up to 4, so the running shares are 1/4, 2/4 and 4/4.
        Assert.Equal((0.25f, 0.5f, 1f), (drop.materialDrop, drop.recipeDrop, drop.none));

        // Pairs of id and weight: 2 of 8 gives 0.25. Item 5 is missing from both count columns and
        // gets 1 to 1.
        Assert.Equal([(5, 0.25f, 1, 1), (7, 1f, 2, 4)], Drops("monsterID,dropRate,count_min,count_max\n3,5:2~7:6,7:2,7:4"));
        // In the other layout the columns are named by item id, up to endIndex. Item 1 has weight
        // 0 and is dropped, item 2 has no column, and 1 of 4 gives 0.25.
        Assert.Equal([(0, 0.25f, 1, 1), (3, 1f, 1, 1)], Drops("monsterID,endIndex,0,1,3\n3,3,1,0,3"));

        Assert.Equal([0.1f, 0.4f, 1f], new ChestItemRate(0, Tables.Text("reward,rate\nMaterials:0:1:2,10\nMaterials:1:1:2,30\n"
            + "Materials:2:1:2,60")).itemAndRate.Select(item => item.rate));

        Items.ReadDataAccessories(Tables.Text("id,name,localize,spriteName,rarity,listIdsProperty,heroIdRequired,levelRequired,price,fragmentRate\n"
            + "1,a,,,2,1,-1,1,Resources:Gold:1,1\n2,b,,,0,1,-1,1,Resources:Gold:1,5\n3,c,,,2,1,-1,1,Resources:Gold:1,3"));
        // Shares are summed within a rarity and run to 100: the weights 1 and 3 of rarity 2 give
        // 25 and 100, and the single item of rarity 0 gets 100.
        Assert.Equal([25f, 100, 100], Items._accessoriesData.Select(accessory => accessory.fragmentRate));
    }

    /// <summary>Any word in the place of a price says so.</summary>
    [Theory]
    [InlineData("", ""), InlineData("none", "?"), InlineData("0", "-")]
    public void A_chest_without_a_price_opens_with_its_keys_alone(string price, string number)
    {
        // The rate table has a header and no rows, which is accepted.
        var chest = new CrateData(Row("id,name,localize,freeTime,freePerDay,moneyPrice,requiredMember,idStoreAndroid,idStoreIOS,priceSingle,priceMulti\n"
            + $"4,a,,0,0,{number},{number},,,{price},Resources:Gold:9"), Tables.Text("type,id,singleRate,multiRate,minNumberMaterial,maxNumberMaterial\n"));
        // An absent single price is marked by None and -1, not by zero, and does not disturb the
        // price for many.
        Assert.Equal((TypeResources.None, -1, -1, 9), (chest.priceSingle.type, chest.priceSingle.id, chest.priceSingle.value, chest.priceMulti.value));
        Assert.Equal((0, 0), (chest.moneyPrice, chest.requiredMember));
    }

    [Fact]
    public void One_find_and_ten_have_chances_of_their_own()
    {
        var chest = new CrateData();
        chest.GetRateItemFromdictionary(Tables.Text("type,id,singleRate,multiRate,minNumberMaterial,maxNumberMaterial\n"
            + "Materials,3,70,20,1,4\nRecipes,8,30,80,,"));
        // Each row feeds two lists, one for a single find and one for ten. The rates stay as
        // written and are not summed.
        Assert.Equal([(3, 70f), (8, 30f)], chest.singleRateMaterials.Concat(chest.singleRateRecipes).Select(static find => (find.idItem, find.rate)));
        Assert.Equal([(3, 20f), (8, 80f)], chest.multiRateMaterials.Concat(chest.multiRateRecipes).Select(static find => (find.idItem, find.rate)));
        // The recipe row leaves its counts empty; the material's 1 and 4 are stored with the
        // materials.
        Assert.Equal((1, 4), (chest.minNumberMaterial[0].count, chest.maxNumberMaterial[0].count));
    }

    static IEnumerable<(int, float, int, int)> Drops(string text)
    {
        var data = new DropRateData(Row(text));
        // An id that does not drop gives null. This is checked at the call for both layouts, since
        // the method is no iterator and just the Select below is lazy.
        Assert.Null(data.GetDropItem(9));
        return data.dropRate.Select(drop => (drop.idItem, drop.rate, drop.minNumber, drop.maxNumber));
    }

    [Fact]
    public void Levels_of_combining_belong_to_their_rarity()
    {
        Items.ReadDataUpgradeAccessories(Tables.Text("idRarity,price_1,price_2,combineRate\n2,Resources:Gold:90,Resources:Soul:3,0.9\n"
            + "1,Resources:Gold:1,Resources:Soul:1,0.8\n2,Resources:Gold:200,Resources:Soul:7,0.7"));
        // Rarities stand in the order in which they first appear, and levels are counted from zero
        // inside each: the third row is level 1 of ELITE.
        Assert.Equal([(RarityType.ELITE, "0:0.9 1:0.7"), (RarityType.COMMON, "0:0.8")],
            Items._upgradeAccessoryData.Select(data => (data.rarity, string.Join(' ', data.combineRate.Select(rate => $"{rate.idItem}:{rate.rate}")))));
        var elite = Items._upgradeAccessoryData[0];
        // price_1 is the gold and price_2 the soul, and both lists share one index per level.
        Assert.Equal([(90, 3), (200, 7)], elite.goldPrices.Zip(elite.soulPrices, static (gold, soul) => (gold.value, soul.value)));
    }

    [Fact]
    public void Recipes_belong_to_the_rarity_of_what_they_make()
    {
        Items._accessoriesData = [new AccessoryData { id = 1, rarity = RarityType.COMMON }, new AccessoryData { id = 2, rarity = RarityType.ELITE }];
        Items._recipesData = [new RecipeData { id = 101, idAccessory = 1 }, new RecipeData { id = 102, idAccessory = 2 }];
        // A recipe has no rarity of its own; 101 is found through accessory 1. A type without such
        // items gives an empty list.
        Assert.Equal([101], AccessoriesHelper.GetItemsWithRarity(TypeResources.Recipes, RarityType.COMMON));
        Assert.Empty(AccessoriesHelper.GetItemsWithRarity(TypeResources.Cards, RarityType.COMMON));
        Assert.Equal([3, 4], new RecipeData(Row("id,idAccessory,sprite_name,name,localize,craftPriceGold,craftPriceSoul,materialsRequired,sellGold\n"
            + "1,1,,,,1,1,3:5~4:1,1"))
            .materialsRequired.Select(needed => needed.idMat));
    }

    [Fact]
    public void Rewards_stand_in_numbered_columns()
    {
        var row = Row("id,reward_0,reward_1,reward_3\n1,Resources:Gold:5~Cards:2:1,,KeyItem:0:2");
        List<Item> items = [];
        // An empty reward_1 and a missing reward_2 do not end the search, so reward_3 is still
        // found. One cell may hold several rewards, joined by ~.
        Assert.Equal("Info : Đã load được 3 item từ Gift", tables.Log(() => items = AccessoriesHelper.GetListItemFromDictionary("Gift", row, "reward_")));
        Assert.Equal([(TypeResources.Resources, 0, 5), (TypeResources.Cards, 2, 1), (TypeResources.KeyItem, 0, 2)],
            items.Select(item => (item.type, item.id, item.value)));
        // Finding nothing logs the same sentence as an error and gives an empty list, not null.
        Assert.Equal("Error : Đã load được 0 item từ Gift", tables.Log(() => Assert.Empty(AccessoriesHelper.GetListItemFromDictionary("Gift", row, "prize_"))));
    }

    [Fact]
    public void Stages_drop_from_groups()
    {
        const string header = "typeMap,group,reward_range,rate\n";
        // Stages are told apart by their position in the array alone, so the same text can serve
        // for all 17.
        Items.ReadDataMapDropRateItemsData([.. Enumerable.Repeat(Tables.Text(header + "Normal,0,Materials:0:1,30\nNormal,0,Materials:1:1,20\n"
            + "Hard,1,Cards:0:1,0\nHard,1,Cards:1:1,100"), 17)]);
        var stage = Items.allMapDropData[16];
        // Index 16 is map 1, stage 1, which fits 15 stages to a map with both counted from zero.
        Assert.Equal((1, 1), (stage.mapId, stage.stageId));
        var group = Assert.Single(stage.GetDataDropByTypeMap(TypeLevelMap.Normal)!);
        // Rates are running sums left unscaled: 30, then 30 + 20 = 50.
        Assert.Equal([30f, 50], group.reward.Select(reward => reward.rate));
        // The first card has weight 0 and must not be drawn, so this random pick has one possible
        // result.
        Assert.Equal(1, Assert.Single(stage.GetDataDropByTypeMap(TypeLevelMap.Hard)!).GetItemRandom()!.id);
        Assert.Null(stage.GetDataDropByTypeMap(TypeLevelMap.Hell));
        // A group without rewards draws null.
        Assert.Null(new MapItemDropGroupData().GetItemRandom());
    }

    [Fact]
    public void Places_are_listed_once_and_in_order()
    {
        var places = new AccessoryCollection
        {
            dropAccessoryCollectionMap = [new(TypeLevelMap.Normal, 2, 1), new(TypeLevelMap.Hard, 1, 3),
            new(TypeLevelMap.Normal, 1, 3), new(TypeLevelMap.Hard, 1, 3)]
        };
        places.Sort();
        // Ordered by map, stage and then difficulty, with Normal before Hard; the repeated Hard
        // entry of stage 1-3 appears once.
        Assert.Equal([(1, 3, TypeLevelMap.Normal), (1, 3, TypeLevelMap.Hard), (2, 1, TypeLevelMap.Normal)],
            places.GetMapDropItem().Select(place => (place.mapId, place.stageId, place.typeMap)));
    }

    /// <summary>
    /// Reads the text as a table and gives its first row below the header.
    /// </summary>
    static TableRow Row(string text) => CSVReader.Read(Tables.Text(text))[0];
}
