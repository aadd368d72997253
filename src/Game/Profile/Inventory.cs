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
}
