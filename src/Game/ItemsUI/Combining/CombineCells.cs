/*
 * Provides the combine page's cells for cards and crystals, which differ in the design they look
 * up and the handler type. A click passes the cell itself to onSelect, and the page reads the
 * chosen stack from it.
 */
namespace Tavro.ItemsUI;

public sealed class ItemCardUI : ItemStackUI
{
    [Live] public CardData data = null!;

    public Action<ItemCardUI>? onSelect;

    public override TypeResources typeResources => TypeResources.Cards;

    /// <summary>
    /// The design is stored in data before Show runs.
    /// </summary>
    public void Init(ItemAccessories item) => Show(item, data = AccessoriesHelper.GetCardData(item.idItem));

    public override void OnClickItem() => onSelect?.Invoke(this);
}

public sealed class ItemCrystalUI : ItemStackUI
{
    [Live] public CrystalData data = null!;

    public Action<ItemCrystalUI>? onSelect;

    public override TypeResources typeResources => TypeResources.Crystals;

    public void Init(ItemAccessories item) => Show(item, data = AccessoriesHelper.GetCrystalData(item.idItem));

    public override void OnClickItem() => onSelect?.Invoke(this);
}

/// <summary>Switches between the accessories, and the cards and crystals.</summary>
public sealed class TabUiCombine : PageTab;
