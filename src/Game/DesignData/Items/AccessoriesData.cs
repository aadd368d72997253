/*
 * Holds the item tables as lists and answers lookups by id through dictionaries made from them.
 * The import half of the class fills the lists; a dictionary property passes its private field and
 * its list to ByKey, which builds the index at the first call and hands back the same one
 * afterwards. Drop tables are kept apart by difficulty and are chosen with a switch instead of an
 * index. Lists and dictionaries are handed out as they are, not as copies, so a caller that
 * changes one changes the catalogue. Rows added to or removed from a list after its index exists
 * do not show in the index.
 */
namespace Tavro.DesignData;

/// <summary>
/// Everything that can lie in the player's bag, and where it comes from. Tables keep the order in which they were
/// written; those that are asked by id are indexed when the first id is asked for.
/// </summary>
public sealed partial class AccessoriesData
{
    public List<MonsterDropData> _monsterDropData = [];
    /// <summary>
    /// Within a rarity, fragmentRate is a running total in row order, so sorting or removing rows
    /// breaks the shares.
    /// </summary>
    public List<AccessoryData> _accessoriesData = [];
    /// <summary>
    /// One entry for each rarity, not for each row of the text: the levels lie inside the entry's
    /// lists.
    /// </summary>
    public List<UpgradeAccessoryData> _upgradeAccessoryData = [];
    /// <summary>
    /// Rows that could not be read are absent, so a position here need not match the row in the
    /// text.
    /// </summary>
    public List<PropertyData> _propertiesData = [];
    public List<MaterialData> _materialsData = [];
    public List<RecipeData> _recipesData = [];
    public List<CardData> _cardsData = [];
    public List<CrystalData> _crystalsData = [];
    /// <summary>
    /// A crate's position decided which rate text it was built with.
    /// </summary>
    public List<CrateData> _cratesData = [];
    public List<BlackMarketData> _blackMarketData = [];
    public List<KeyItemData> _keyItemData = [];
    public List<FragmentAccessoryData> _fragmentAccessoryData = [];
    public List<FragmentRarityData> _fragmentRarityData = [];
    public List<ChestItemData> _chestItemData = [];
    /// <summary>
    /// An entry's id equals its position, as the entries are numbered while they are read.
    /// </summary>
    public List<ChestItemRate> _chestItemRateData = [];
    public List<ItemRarityData> _rarityItemData = [];
    /// <summary>
    /// The twelve drop lists are cleared and refilled in place by ReadDataDropRateItemsData, while
    /// the readers of the other item tables assign a new list.
    /// </summary>
    public List<DropRateData> _easyDropMaterialsData = [];
    public List<DropRateData> _normalDropMaterialsData = [];
    public List<DropRateData> _hardDropMaterialsData = [];
    public List<DropRateData> _extremeDropMaterialsData = [];
    public List<DropRateData> _nightmareDropMaterialsData = [];
    public List<DropRateData> _hellDropMaterialsData = [];
    public List<DropRateData> _easyDropRecipesData = [];
    public List<DropRateData> _normalDropRecipesData = [];
    public List<DropRateData> _hardDropRecipesData = [];
    public List<DropRateData> _extremeDropRecipesData = [];
    public List<DropRateData> _nightmareDropRecipesData = [];
    public List<DropRateData> _hellDropRecipesData = [];
    /// <summary>
    /// Refused rows are logged as errors and left out, here and in the unlock rewards below.
    /// </summary>
    public List<DataResetMarket> _dataResetMarket = [];
    public List<RewardUnlockPVE> _dataRewardUnlock = [];

    /// <summary>Free slots by hero level, rising.</summary>
    public List<SlotInventoryData> slotInventoryData = [];
    /// <summary>
    /// Read in the order of the text; no lookup here sorts or indexes it.
    /// </summary>
    public List<SlotPurchaseData> slotPurchaseData = [];

    /// <summary>By map × 15 + stage.</summary>
    public List<MapItemDropData> allMapDropData = [];

    /// <summary>
    /// Null means not built yet. Read these fields through the properties below, which fill them;
    /// direct access may meet null.
    /// </summary>
    [Live] Dictionary<int, MonsterDropData>? _monsterDropDict;
    [Live] Dictionary<int, AccessoryData>? _accessoriesDataDict;
    [Live] Dictionary<int, PropertyData>? _propertiesDataDict;
    [Live] Dictionary<int, MaterialData>? _materialsDataDict;
    [Live] Dictionary<int, RecipeData>? _recipesDataDict;
    [Live] Dictionary<int, CardData>? _cardsDataDict;
    [Live] Dictionary<int, CrystalData>? _crystalsDataDict;
    [Live] Dictionary<int, CrateData>? _cratesDataDict;
    [Live] Dictionary<int, BlackMarketData>? _blackMarketDict;
    [Live] Dictionary<int, DataResetMarket>? _dataResetMarketDict;
    [Live] Dictionary<int, UpgradeAccessoryData>? _dataUpgradeAccessoryDict;
    [Live] Dictionary<int, KeyItemData>? _dataKeyItemDict;
    [Live] Dictionary<int, FragmentAccessoryData>? _dataFragmentAccessoryDict;
    [Live] Dictionary<int, FragmentRarityData>? _dataFragmentRarityDict;
    [Live] Dictionary<int, ChestItemData>? _dataChestitemDict;
    [Live] Dictionary<int, ItemRarityData>? _dataRarityItemDict;

    /// <summary>
    /// Monsters are keyed by monsterId, as their row is no BaseItem that ById could take.
    /// </summary>
    public Dictionary<int, MonsterDropData> MonsterDropDict => ByKey(ref _monsterDropDict, _monsterDropData, static row => row.monsterId);
    public Dictionary<int, AccessoryData> AccessoriesDataDict => ById(ref _accessoriesDataDict, _accessoriesData);
    public Dictionary<int, PropertyData> PropertiesDataDict => ByKey(ref _propertiesDataDict, _propertiesData, static row => row.id);
    public Dictionary<int, MaterialData> MaterialsDataDict => ById(ref _materialsDataDict, _materialsData);
    public Dictionary<int, RecipeData> RecipesDataDict => ById(ref _recipesDataDict, _recipesData);
    public Dictionary<int, CardData> CardsDataDict => ById(ref _cardsDataDict, _cardsData);
    public Dictionary<int, CrystalData> CrystalsDataDict => ById(ref _crystalsDataDict, _crystalsData);
    /// <summary>
    /// Crates bring their own id field, so the key is given explicitly instead of through ById.
    /// </summary>
    public Dictionary<int, CrateData> CratesDataDict => ByKey(ref _cratesDataDict, _cratesData, static row => row.id);
    public Dictionary<int, BlackMarketData> BlackMarketDataDict => ByKey(ref _blackMarketDict, _blackMarketData, static row => row.id);

    /// <summary>By membership tier.</summary>
    public Dictionary<int, DataResetMarket> DataResetMarket => ByKey(ref _dataResetMarketDict, _dataResetMarket, static row => row.levelMember);

    /// <summary>By rarity.</summary>
    public Dictionary<int, UpgradeAccessoryData> DataUpgradeAccessoryDict =>
        ByKey(ref _dataUpgradeAccessoryDict, _upgradeAccessoryData, static row => (int)row.rarity);
    /// <summary>
    /// ById is enough here, as these rows inherit their id from BaseItem.
    /// </summary>
    public Dictionary<int, KeyItemData> DataKeyItemDataDict => ById(ref _dataKeyItemDict, _keyItemData);
    public Dictionary<int, FragmentAccessoryData> DataFragmentAccessoryDict => ById(ref _dataFragmentAccessoryDict, _fragmentAccessoryData);
    public Dictionary<int, FragmentRarityData> DataFragmentRarityDict => ById(ref _dataFragmentRarityDict, _fragmentRarityData);
    public Dictionary<int, ChestItemData> DataChestItemDict => ById(ref _dataChestitemDict, _chestItemData);
    public Dictionary<int, ItemRarityData> DataRarityItemDict => ById(ref _dataRarityItemDict, _rarityItemData);

    /// <summary>
    /// These names return the list itself in table order. After a table is read again they give the
    /// new list, but a reference taken earlier still points to the old one.
    /// </summary>
    public List<AccessoryData> listAccessoriesData => _accessoriesData;
    public List<MaterialData> listMaterialData => _materialsData;
    public List<RecipeData> listRecipesData => _recipesData;
    public List<CardData> listCardData => _cardsData;
    public List<CrystalData> listCrystalData => _crystalsData;
    public List<KeyItemData> listKeyItemData => _keyItemData;
    public List<FragmentAccessoryData> listFragmentAccessoryData => _fragmentAccessoryData;
    public List<FragmentRarityData> listFragmentRarityData => _fragmentRarityData;
    public List<ChestItemData> ChestItemData => _chestItemData;
    public List<ChestItemRate> ChestItemRateData => _chestItemRateData;
    public List<ItemRarityData> RarityItemData => _rarityItemData;

    /// <summary>The free slots of a hero who has unlocked them all.</summary>
    public int maxSlotFree => slotInventoryData.Count > 0 ? slotInventoryData[^1].slotUnlock : 0;

    /// <summary>
    /// Picks the list by difficulty. A value without a case gets a new empty list, so callers can
    /// search the result without a null check, and adding to it changes nothing in the catalogue.
    /// </summary>
    public List<DropRateData> GetDropRateMaterialsData(TypeLevelMap typeMap) => typeMap switch
    {
        TypeLevelMap.Normal => _normalDropMaterialsData,
        TypeLevelMap.Hard => _hardDropMaterialsData,
        TypeLevelMap.Extreme => _extremeDropMaterialsData,
        TypeLevelMap.Nightmare => _nightmareDropMaterialsData,
        TypeLevelMap.Hell => _hellDropMaterialsData,
        _ => [],
    };

    /// <summary>
    /// Must keep the same cases as the materials switch; a difficulty added to only one of them
    /// would drop materials but no recipes, or the reverse.
    /// </summary>
    public List<DropRateData> GetDropRateRecipesData(TypeLevelMap typeMap) => typeMap switch
    {
        TypeLevelMap.Normal => _normalDropRecipesData,
        TypeLevelMap.Hard => _hardDropRecipesData,
        TypeLevelMap.Extreme => _extremeDropRecipesData,
        TypeLevelMap.Nightmare => _nightmareDropRecipesData,
        TypeLevelMap.Hell => _hellDropRecipesData,
        _ => [],
    };

    /// <summary>
    /// Serves the tables whose rows derive from BaseItem, and leaves building and keeping the index
    /// to ByKey.
    /// </summary>
    static Dictionary<int, T> ById<T>(ref Dictionary<int, T>? index, List<T> rows) where T : BaseItem =>
        ByKey(ref index, rows, static row => row.id);

    /// <summary>
    /// The index comes by ref so that the new dictionary is stored in the caller's field; passed by
    /// value, it would be rebuilt at each access.
    /// </summary>
    static Dictionary<int, T> ByKey<T>(ref Dictionary<int, T>? index, List<T> rows, Func<T, int> key)
    {
        // An existing index is returned without comparing it to the rows, which keeps repeated
        // lookups cheap but fixes the contents at the first access.
        if (index is not null) return index;
        index = [];
        // Add throws on a repeated key, so two rows with id 7 stop the lookup instead of one
        // silently hiding the other. Ids must be unique within a table.
        foreach (var row in rows) index.Add(key(row), row);
        return index;
    }
}

/// <summary>How many slots of the bag are free from a hero level on.</summary>
public sealed class SlotInventoryData
{
    /// <summary>
    /// The lowest hero level to which the row applies; it holds until the next row's level is
    /// reached.
    /// </summary>
    public int level;
    /// <summary>
    /// The total at that level, not an increase: readers take the value of one row and do not sum
    /// them.
    /// </summary>
    public int slotUnlock;
}

/// <summary>More slots, for a price.</summary>
public sealed class SlotPurchaseData
{
    /// <summary>
    /// Read from the numberSlot column, with the price beside it from priceSlot.
    /// </summary>
    public int slot;
    public Item price = new();
}
