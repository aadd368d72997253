namespace Tavro.Profile;

/// <summary>
/// What the player owns besides heroes, costumes and power-ups. The registry works on these very lists; saving
/// writes them as they are.
/// </summary>
public sealed partial class Inventory
{
    /// <summary>The most places of one group that can be bought.</summary>
    public const int maxSlotFull = 950;

    public const int priceGold = 100;

    public List<ItemResources> resources = [];
    public List<ItemStack> materials = [];
    public List<ItemDistinc> recipes = [];
    public List<ItemDistinc> accessories = [];
    public List<ItemStack> cards = [];
    public List<ItemStack> crystals = [];
    public List<ItemStack> keyItem = [];
    public List<ItemStack> fragmentAccessories = [];
    public List<ItemStack> fragmentRarityAccessories = [];
    public List<ItemStack> chestItem = [];

    public Inventory() { }

    /// <summary>Nothing in the bag; currencies and chests lie elsewhere.</summary>
    public bool IsEmpty =>
        materials.Count == 0 && recipes.Count == 0 && accessories.Count == 0 && cards.Count == 0 &&
        crystals.Count == 0 && keyItem.Count == 0 && fragmentAccessories.Count == 0 &&
        fragmentRarityAccessories.Count == 0;

    // ---- the three groups that share the bag ----

    static DataCreatePlayer Profile => GameManager.Instance.dataPlayerCreated;

    public bool isFullAccessories => accessories.Count >= Profile.totalSlotAccessoryUnlock;

    /// <summary>Recipes lie with the materials.</summary>
    public bool isFullMaterial =>
        ResourcesUtil.GetNumberSlot(materials) + recipes.Count >= Profile.totalSlotMaterialUnlock;

    /// <summary>Cards, crystals, keys and fragments; a fragment takes one place, however many there are of it.</summary>
    public bool isFullCard =>
        ResourcesUtil.GetNumberSlot(cards) + ResourcesUtil.GetNumberSlot(crystals) + ResourcesUtil.GetNumberSlot(keyItem) +
        fragmentAccessories.Count + fragmentRarityAccessories.Count >= Profile.totalSlotOtherUnlock;

    /// <summary>Whether the bag has no room for more of a kind. Whoever is about to give something asks first.</summary>
    public bool IsFullSlot(TypeResources kind) => kind switch
    {
        TypeResources.Accessory => isFullAccessories,
        TypeResources.Materials or TypeResources.Recipes => isFullMaterial,
        TypeResources.Cards or TypeResources.Crystals or TypeResources.KeyItem or TypeResources.FragmentAccessory or
            TypeResources.FragmentRarityAccessory => isFullCard,
        _ => false,
    };

    /// <summary>Whether enemies may drop items.</summary>
    public bool IsDropInGame => !isFullMaterial && !GameManager.Instance.isTryingHero;

    // ---- order ----

    /// <summary>Puts the bag in the order that its screens show: what is rare first, or by id where nothing is.</summary>
    public void SortAll()
    {
        var catalogue = ObjectDataManager.Instance.accessoriesData;
        materials.Sort(ById);
        cards.Sort(ById);
        crystals.Sort(ById);
        keyItem.Sort(ById);
        fragmentRarityAccessories.Sort(static (a, b) => ById(b, a));
        accessories.Sort(ByRarity);
        fragmentAccessories.Sort(ByRarity);
        recipes.Sort((a, b) => Compare(a, b, RarityOfRecipe));

        static int ById(ItemAccessories a, ItemAccessories b) => a.idItem.CompareTo(b.idItem);

        int ByRarity(ItemAccessories a, ItemAccessories b) => Compare(a, b, Rarity);

        static int Compare(ItemAccessories a, ItemAccessories b, Func<int, RarityType> rarity) =>
            a.idItem == b.idItem
                ? (b.level, a.idOnInventory).CompareTo((a.level, b.idOnInventory))
                : (rarity(b.idItem), b.idItem).CompareTo((rarity(a.idItem), a.idItem));

        RarityType Rarity(int accessory) =>
            catalogue.AccessoriesDataDict.TryGetValue(accessory, out var row) ? row.rarity : RarityType.BASIC;

        RarityType RarityOfRecipe(int recipe) =>
            catalogue.RecipesDataDict.TryGetValue(recipe, out var row) ? Rarity(row.idAccessory) : RarityType.BASIC;
    }
}
