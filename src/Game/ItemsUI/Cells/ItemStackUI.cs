namespace Tavro.ItemsUI;

/// <summary>Things that are all alike, and how many there are.</summary>
public abstract class ItemStackUI : ItemInventoryUI
{
    /// <summary>Each number is written once, since cells are filled while a list scrolls.</summary>
    static readonly WorldSlot<Dictionary<int, string>> written = new(static () => []);

    public Sprite icon = null!;
    public Label txtCount = null!;
    public SceneObject? outLine;

    /// <summary>At the price that most of them have; a real sale asks each thing for its own.</summary>
    public override int GetGollSell() => Proceeds.OfGold(Inventory.priceGold * (item?.count ?? 0)).Amount;

    /// <param name="stack">None in the catalogue, which counts nothing.</param>
    protected void Show(ItemAccessories? stack, BaseItem definition)
    {
        item = stack;
        icon.ShowItem(definition);
        txtCount.Object.Active = stack is not null;
        if (stack is null) return;
        if (!written.Value.TryGetValue(stack.count, out var count)) written.Value[stack.count] = count = stack.count.ToString();
        txtCount.Text = count;
    }

    public void SelectItem() => outLine?.Active = true;

    public void UnSelectItem() => outLine?.Active = false;
}

public sealed class ItemMaterialUI : ItemStackUI
{
    [Live] public MaterialData data = null!;

    public Action<ItemMaterialUI>? onSelect;

    public override TypeResources typeResources => TypeResources.Materials;

    public override int GetGollSell() => item?.GetGoldSell(typeResources) ?? 0;

    public void Init(ItemAccessories item) => Show(item, data = AccessoriesHelper.GetMaterialsData(item.idItem));

    public void Init(MaterialData data) => Show(null, this.data = data);

    public override void OnClickItem() => onSelect?.Invoke(this);
}

/// <summary>Cards, crystals, keys, fragments or chests.</summary>
public sealed class ItemOtherUI : ItemStackUI
{
    [Live] public BaseItem data = null!;
    [Live] public TypeResources typeResource;

    public Action<ItemOtherUI>? onSelect;

    public override TypeResources typeResources => typeResource;

    public void Init(ItemAccessories item, TypeResources typeResource)
    {
        this.typeResource = typeResource;
        Show(item, data = AccessoriesHelper.GetItemData(typeResource, item.idItem)!);
    }

    public override void OnClickItem() => onSelect?.Invoke(this);
}
