using static Tavro.DevTools.Words;

namespace Tavro.DevTools;

/// <summary>Everything that lies in the bag, and where it comes from.</summary>
static class ItemBook
{
    const int HighestLevel = 10;

    static AccessoriesData Items => Data.accessoriesData;

    public static IEnumerable<Chapter> Chapters()
    {
        var level = Dial.Levels(HighestLevel, 0);
        yield return new Chapter(Text("acccessories"), Shape.Tile, Items.listAccessoriesData.Select(item => Of(item, item.GetLocalizeRarity(), level)), level);
        yield return new Chapter(Text("recipe"), Shape.Tile, Items.listRecipesData.Select(item => Of(item, Text("recipe"), level)), level);
        yield return new Chapter(Text("material"), Shape.Tile, Items.listMaterialData.Select(item => Of(item, Text("material"), level)));
        yield return new Chapter(Text("fragment"), Shape.Tile,
        [
            .. Items.listFragmentRarityData.Select(item => Of(item, Text("fragment"), level)),
            .. Items.listFragmentAccessoryData.Select(item => Of(item, Text("fragment"), level)),
        ]);
        yield return new Chapter(Text("consumable"), Shape.Tile,
        [
            .. Items.listCardData.Select(item => Of(item, Text("consumable"), level)),
            .. Items.listCrystalData.Select(item => Of(item, Text("consumable"), level)),
            .. Items.listKeyItemData.Select(item => Of(item, Text("consumable"), level)),
            .. Items.ChestItemData.Select(item => Of(item, Text("consumable"), level)),
            .. Items.RarityItemData.Select(item => Of(item, Text("menu_events"), level)),
        ]);
        yield return new Chapter(Text("menu_chests"), Shape.Tile, Items._cratesData.Select(OfChest));
    }

    static Entry Of(BaseItem item, string kind, Dial level)
    {
        var (look, rarity) = (LookOf(item), RarityOf(item));
        return new Entry(item.NameLocalize, look, page =>
        {
            page.Thing(look, item.NameLocalize, kind, rarity);
            if (item.GetDescription() is { Length: > 0 } description) page.Text(description);
            if (item.GetStat(level.Value) is { Length: > 0 } stat) page.Gain(stat);
            Tell(page, item, level.Value);
            page.Fact(Text("button_sell"), Price(item.priceSell));
            if (item is RecipeData or MaterialData) TellWhere(page, item);
        })
        { Rarity = rarity, Subject = item };
    }

    static Look LookOf(BaseItem item) => new(Data.GetIconAccessory(item.spriteName),
        item is RecipeData recipe ? Data.GetIconAccessory(AccessoriesHelper.GetAccessoryData(recipe.idAccessory).spriteName) : null);

    static RarityType? RarityOf(BaseItem item) => item switch
    {
        AccessoryData accessory => accessory.rarity,
        RecipeData recipe => AccessoriesHelper.GetAccessoryData(recipe.idAccessory).rarity,
        FragmentAccessoryData piece => AccessoriesHelper.GetAccessoryData(piece.idAccessory).rarity,
        FragmentRarityData scrap => (RarityType)scrap.id,
        ItemRarityData any => any.rarity,
        _ => null,
    };

    static void Tell(Sheet page, BaseItem item, int level)
    {
        switch (item)
        {
            case AccessoryData accessory: TellAccessory(page, accessory, level); break;
            case RecipeData recipe:
                page.Title(Text("button_craft"));
                page.Things(recipe.materialsRequired.Select(static needed => new Item(TypeResources.Materials, needed.idMat, needed.count)));
                page.Fact(Text("gold"), Sheet.Number(recipe.craftPriceGold));
                page.Fact(Text("soul"), Sheet.Number(recipe.craftPriceSoul));
                break;
            case FragmentAccessoryData piece:
                page.Fact("Pieces needed", Sheet.Number(piece.fragmentNeed));
                page.Things(new Item(TypeResources.Accessory, piece.idAccessory, 1));
                break;
            case FragmentRarityData scrap: page.Fact("Pieces needed", Sheet.Number(scrap.fragmentNeed)); break;
            case CrystalData crystal: page.Fact("Adds to the chance", Sheet.Percent(crystal.value)); break;
            case ChestItemData chest:
                page.Title(Text("title_chances"));
                TellShares(page, Items.ChestItemRateData[chest.id].itemAndRate.ConvertAll(static entry =>
                    (entry.itemRange.GetValueGrowUp(0), entry.rate)));
                break;
        }
    }

    static void TellAccessory(Sheet page, AccessoryData accessory, int level)
    {
        foreach (var hero in accessory.heroIDRequired)
            if (hero >= 0) page.Fact("Only for", Hero(hero));
        page.Fact("From hero level", Sheet.Number(accessory.levelRequired));
        page.Fact(Text("label_battle_points"), accessory.PointsAt(level), accessory.PointsAt(Math.Min(level + 1, HighestLevel)));
        if (level == HighestLevel) return;
        var combine = AccessoriesHelper.GetUpgradeAccessoryData(accessory.rarity);
        page.Title(Text("button_combine"));
        page.Fact("Chance", Sheet.Percent(combine.combineRate[level].rate));
        page.Fact(Text("gold"), Price(combine.goldPrices[level]));
        page.Fact(Text("soul"), Price(combine.soulPrices[level]));
    }

    // ---- chests ----

    static Entry OfChest(CrateData chest)
    {
        var look = LookOf(AccessoriesHelper.GetChestItemData(chest.id));
        return new Entry(Text(chest.name), look, page =>
        {
            page.Thing(look, Text(chest.name), Text("menu_chests"));
            page.Text(Text(chest.localize));
            page.Fact(Text("button_open_one"), Price(chest.priceSingle));
            page.Fact(Text("button_open_ten"), Price(chest.priceMulti));
            if (chest.freeTime > 0) page.Fact(Text("free"), Sheet.Time(chest.freeTime));
            page.Things(new Item(TypeResources.KeyItem, chest.id, 1));
            page.Title(Text("title_chances"));
            var all = chest.singleRateMaterials.Concat(chest.singleRateRecipes).Sum(static entry => entry.rate);
            foreach (var (place, entry) in chest.singleRateMaterials.Index())
                page.Fact(AccessoriesHelper.GetMaterialsData(entry.idItem).NameLocalize,
                    $"{chest.minNumberMaterial[place].count}–{chest.maxNumberMaterial[place].count}", Sheet.Percent(entry.rate / all));
            foreach (var entry in chest.singleRateRecipes)
                page.Fact(AccessoriesHelper.GetRecipesData(entry.idItem).NameLocalize, "1", Sheet.Percent(entry.rate / all));
        });
    }

    /// <summary>Chances hold those before them.</summary>
    static void TellShares(Sheet page, List<(Item Thing, float Rate)> things)
    {
        var before = 0f;
        foreach (var (thing, rate) in things)
        {
            page.Fact(UtilityGame.GetLocalizeFromType(thing.type, thing.id), Sheet.Number(thing.value), Sheet.Percent(rate - before));
            before = rate;
        }
    }

    // ---- where it is found ----

    static void TellWhere(Sheet page, BaseItem item)
    {
        var all = item is RecipeData ? Data.CollectionAccessoryData.accessoryCollection : Data.CollectionAccessoryData.materialCollection;
        var places = all.Find(place => place.id == item.id)!;
        page.Title(Text("title_where_from"));
        foreach (var map in places.GetMapDropItem().GroupBy(static place => place.mapId).OrderBy(static map => map.Key))
        {
            var (stages, difficulties) = (map.Select(static place => place.stageId + 1), map.Select(static place => place.typeMap));
            page.Fact($"{Text("map_name_", map.Key)} {stages.Min()}–{stages.Max()}",
                $"{UtilityGame.GetLocalizeTypeLevelMap(difficulties.Min())} – {UtilityGame.GetLocalizeTypeLevelMap(difficulties.Max())}");
        }
        List<string> others = places.cratesSingle.ConvertAll(static chest => Text(Items.CratesDataDict[chest].name));
        if (places.onShop) others.Add(Text("title_shop"));
        if (places.onBlackMarket) others.Add(Text("title_night_market"));
        if (others.Count > 0) page.Text(string.Join(" · ", others));
    }
}
