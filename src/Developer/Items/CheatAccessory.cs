/*
 * Gives each row of the tab its own list from the catalogue. Offer stores a handler in the row
 * that turns the slider's value into an item, and the row calls it whenever its slider moves.
 */
namespace Tavro.Developer;

/// <summary>The bag's tab of the test mode: anything of the catalogue, for nothing.</summary>
public sealed class CheatAccessory : Component
{
    public ItemCheatAccessory cheatAccessory = null!, cheatRecipe = null!, cheatMaterial = null!, cheatCard = null!;
    public ItemCheatAccessory cheatCrystal = null!, cheatKey = null!, cheatChestItem = null!, cheatFragmentRarityAccessory = null!;

    protected override void OnStart() => Init();

    public void Init()
    {
        var catalogue = ObjectDataManager.Instance.accessoriesData;
        Offer(cheatAccessory, catalogue.listAccessoriesData);
        Offer(cheatRecipe, catalogue.listRecipesData);
        Offer(cheatMaterial, catalogue.listMaterialData);
        Offer(cheatCard, catalogue.listCardData);
        Offer(cheatCrystal, catalogue.listCrystalData);
        Offer(cheatKey, catalogue.listKeyItemData);
        Offer(cheatChestItem, catalogue.ChestItemData);
        Offer(cheatFragmentRarityAccessory, catalogue.listFragmentRarityData);
    }

    static void Offer(ItemCheatAccessory row, IReadOnlyList<BaseItem> items)
    {
        // With 11 items 0.5 gives index 5, and only a full 1 reaches the last. The list must not
        // be empty, since even index 0 would then be out of range.
        row.onchangeSlider = value => row.Show(items[(int)((items.Count - 1) * value)]);
        // Shows a first item before anyone moves the slider; the handler must be set by then.
        row.OnChangeSlider();
    }
}
