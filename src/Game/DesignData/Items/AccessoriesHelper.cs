/*
 * Looks up item data by id for the rest of the game and turns cells of other tables into item
 * lists. The typed getters pass an index of the shared AccessoriesData to Find, which logs a miss
 * and returns a new blank object; GetItemData picks among them by resource kind. Drop rates and
 * bag slots are searched by walking their lists, and the slot searches need rows that rise by
 * level. The cell readers at the end work on a given TableRow and do not touch the catalogue.
 */
namespace Tavro.DesignData;

/// <summary>
/// The door to the item catalogue. An unknown id is told in the log and answered with something empty, so that an old
/// save or a wrong reward shows as an empty item and stops no screen.
/// </summary>
public static class AccessoriesHelper
{
    /// <summary>
    /// Fetched anew at each call, so no reference to the catalogue is kept here. ObjectDataManager
    /// must have its instance before any lookup.
    /// </summary>
    static AccessoriesData Data => ObjectDataManager.Instance.accessoriesData;

    public static MonsterDropData GetMonsterDropData(int monsterId) => Find(Data.MonsterDropDict, monsterId, "monster");

    public static PropertyData GetPropertyData(int propertyId) => Find(Data.PropertiesDataDict, propertyId, "property");

    public static MaterialData GetMaterialsData(int idItem) => Find(Data.MaterialsDataDict, idItem, "material");

    public static RecipeData GetRecipesData(int idItem) => Find(Data.RecipesDataDict, idItem, "recipe");

    /// <summary>Recipes have the ids of their accessories.</summary>
    public static RecipeData GetRecipesDataByAccessoryId(int idAccessory) => GetRecipesData(idAccessory);

    public static AccessoryData GetAccessoryData(int idItem) => Find(Data.AccessoriesDataDict, idItem, "accessory");

    public static CardData GetCardData(int idItem) => Find(Data.CardsDataDict, idItem, "card");

    public static CrystalData GetCrystalData(int idItem) => Find(Data.CrystalsDataDict, idItem, "crystal");

    public static KeyItemData GetKeyItemData(int idItem) => Find(Data.DataKeyItemDataDict, idItem, "crystal");

    public static ChestItemData GetChestItemData(int idItem) => Find(Data.DataChestItemDict, idItem, "crystal");

    public static ItemRarityData GetRarityItemData(int idItem) => Find(Data.DataRarityItemDict, idItem, "item rarity");

    public static FragmentAccessoryData GetFragmentAccessoryData(int idItem) => Find(Data.DataFragmentAccessoryDict, idItem, "fragment");

    public static FragmentRarityData GetFragmentRarityData(int idItem) => Find(Data.DataFragmentRarityDict, idItem, "fragment");

    public static BlackMarketData GetBlackmarketData(int idItem) => Find(Data.BlackMarketDataDict, idItem, "accessory");

    public static DataResetMarket GetResetMarketData(int levelMember) => Find(Data.DataResetMarket, levelMember, "accessory");

    /// <summary>
    /// Does not use Find because the message names a rarity. On a miss the prices and rates are
    /// empty lists, so check their length before indexing by level.
    /// </summary>
    public static UpgradeAccessoryData GetUpgradeAccessoryData(RarityType type)
    {
        if (Data.DataUpgradeAccessoryDict.TryGetValue((int)type, out var found)) return found;
        Log.Error("Not found group have rarity =" + type);
        return new UpgradeAccessoryData();
    }

    /// <summary>
    /// The blank object is made anew for each miss and is not put in the index: changes to it are
    /// lost and the next miss is logged again. Its id is the default 0, not the id asked for.
    /// </summary>
    static T Find<T>(Dictionary<int, T> index, int id, string kind) where T : new()
    {
        if (index.TryGetValue(id, out var found)) return found;
        Log.Error($"Not found {kind} have id ={id}");
        return new T();
    }

    /// <summary>Nothing for kinds that do not lie in the bag.</summary>
    public static BaseItem? GetItemData(TypeResources type, int id) => type switch
    {
        TypeResources.Accessory => GetAccessoryData(id),
        TypeResources.Materials => GetMaterialsData(id),
        TypeResources.Recipes => GetRecipesData(id),
        TypeResources.Cards => GetCardData(id),
        TypeResources.Crystals => GetCrystalData(id),
        TypeResources.KeyItem => GetKeyItemData(id),
        TypeResources.FragmentAccessory => GetFragmentAccessoryData(id),
        TypeResources.FragmentRarityAccessory => GetFragmentRarityData(id),
        TypeResources.ChestItem => GetChestItemData(id),
        TypeResources.RarityItem => GetRarityItemData(id),
        _ => null,
    };

    /// <summary>
    /// Takes the first row for the enemy. A miss is not logged, unlike in Find, and gives a blank
    /// row.
    /// </summary>
    public static DropRateData GetDropRateMaterialData(TypeLevelMap typeMap, int enemyId) =>
        Data.GetDropRateMaterialsData(typeMap).Find(row => row.monsterID == enemyId) ?? new DropRateData();

    public static DropRateData GetDropRateRecipeData(TypeLevelMap typeMap, int enemyId) =>
        Data.GetDropRateRecipesData(typeMap).Find(row => row.monsterID == enemyId) ?? new DropRateData();

    /// <summary>The free slots of the bag at a hero level.</summary>
    public static int GetSlotInventoryUnlock(int level)
    {
        // Stays 0 when the level lies below the first row or the table is empty.
        var slots = 0;
        foreach (var row in Data.slotInventoryData)
        {
            // Stops at the first row above the level, which is right only while rows rise by
            // level. With totals 10 at level 1, 15 at level 5 and 20 at level 10, a hero of level
            // 7 gets 15.
            if (row.level > level) break;
            slots = row.slotUnlock;
        }
        return slots;
    }

    /// <summary>The hero level at which a slot opens, 0 when it never does.</summary>
    public static int GetLevelUnlock(int slot)
    {
        // The first total that reaches the slot gives the level, with slots counted from 1. With
        // 10 slots at level 1 and 15 at level 5, slot 10 gives 1 and slot 11 gives 5.
        foreach (var row in Data.slotInventoryData)
            if (row.slotUnlock >= slot)
                return row.level;
        return 0;
    }

    public static List<int> GetItemsWithRarity(TypeResources type, RarityType rarity)
    {
        // Other kinds get an empty list, even those whose rows have a rarity of their own.
        if (type is not (TypeResources.Accessory or TypeResources.Recipes)) return [];
        // Needed for both kinds: a recipe is matched by the rarity of the accessory it makes, so
        // the accessory ids are collected first.
        var accessories = Data._accessoriesData.FindAll(accessory => accessory.rarity == rarity).ConvertAll(static accessory => accessory.id);
        // The recipes' own ids are returned, in the order of the recipe table.
        return type == TypeResources.Accessory
            ? accessories
            : [.. Data._recipesData.Where(recipe => accessories.Contains(recipe.idAccessory)).Select(static recipe => recipe.id)];
    }

    /// <summary>Reads id:amount entries of one kind; a table may lack the column.</summary>
    public static List<Item> GetListItemFromDictionary(TypeResources type, TableRow row, string keyData) =>
        row.TextOrEmpty(keyData).Length == 0 ? [] : [.. row.Entries(keyData, part =>
        {
            // Each entry needs a colon: "5:20" gives amount 20 of id 5, in the kind the caller
            // passed. Parts after a second colon are ignored.
            var pair = part.Split(':');
            return new Item(type, Cells.Int(pair[0]), Cells.Int(pair[1]));
        })];

    public static List<Item> GetListItemFromDictionary(TableRow row, string keyData) => row.Items(keyData);

    /// <summary>Gathers the numbered columns that begin with a word.</summary>
    public static List<Item> GetListItemFromDictionary(string csvname, TableRow row, string keyDict) =>
        Told(row.Numbered(keyDict, static text => new Item(text)), "Đã load được {0} item từ {1}", csvname);

    /// <summary>
    /// The column prefix is fixed here; the table name serves only the log line.
    /// </summary>
    public static List<ItemRange> GetListItemRangeFromDictionary(string csvname, TableRow row) =>
        Told(row.Numbered("rewardRange_", static text => new ItemRange(text)), "Đã load được {0} item range từ {1}", csvname);

    /// <summary>
    /// Logs how many entries were found and returns the same list, so it can wrap an expression.
    /// </summary>
    static List<T> Told<T>(List<T> items, string format, string table)
    {
        var text = UtilityGame.Format(format, items.Count, table);
        // An empty result counts as an error in the log, but the caller still gets the empty list
        // and goes on.
        if (items.Count == 0) Log.Error(text);
        else Log.Info(text);
        return items;
    }
}
