/*
 * Fills a cell for each item of a prize list, with an amount of 0 for types that IsPaid refuses.
 */
namespace Tavro.ArenaUI;

/// <summary>What a week's rank brings, side by side.</summary>
public sealed class ControlUIGridRewardPVP : Component
{
    public static bool IsPaid(TypeResources type) => type is TypeResources.Resources or TypeResources.Cards or TypeResources.Crystals or TypeResources.KeyItem;

    public static int GetValue(TypeResources type, int value) => IsPaid(type) ? value : 0;

    /// <summary>
    /// Each cell gets a new Item, so the caller's list keeps its values.
    /// </summary>
    public void SetInfo(List<Item> listResources) => Get<CellList>()!.Show(listResources,
        static (ItemGiftCode cell, Item item) => cell.SetItem(new Item(item.type, item.id, GetValue(item.type, item.value))));
}
