namespace Tavro.ItemsUI;

/// <summary>One of the places in which the hero wears an accessory.</summary>
public sealed class SlotEquipAccessoryUI : Component
{
    public Sprite icon = null!;
    public SceneObject emptyIcon = null!, takeOff = null!;
    public Label txtName = null!, txtDescription = null!;

    /// <summary>Presses a new accessory into its socket.</summary>
    public ClipPlayer arrival = null!;

    [Live] public InventoryUIController? inventoryUIController;
    [Live] public ItemAccessories? item;

    public bool IsEquip => item is not null;

    public void Init(ItemAccessories? item)
    {
        this.item = item;
        icon.Object.Active = txtName.Object.Active = txtDescription.Object.Active = takeOff.Active = IsEquip;
        emptyIcon.Active = !IsEquip;
        if (item is null) return;
        var data = AccessoriesHelper.GetAccessoryData(item.idItem);
        icon.ShowItem(data);
        txtName.Write(data.NameLocalize, data.rarity);
        txtDescription.Text = data.GetStat(item.level);
    }

    public void OnClickUnEquip()
    {
        if (item is not null) inventoryUIController?.UnEquipItem(item);
    }
}
