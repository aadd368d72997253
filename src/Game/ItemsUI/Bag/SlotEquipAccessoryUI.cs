namespace Tavro.ItemsUI;

/// <summary>One of the places in which the hero wears an accessory.</summary>
public sealed class SlotEquipAccessoryUI : Component
{
    /// <summary>More properties than this are written one behind the other, or they would be too small to read.</summary>
    const int MostLines = 3;

    /// <summary>Where a name begins and ends, also beside what the game has just put on.</summary>
    const float NameFrom = -162, NameTo = 210, NameToNews = 62;

    public Sprite icon = null!;
    public SceneObject emptyIcon = null!, takeOff = null!;

    /// <summary>Whoever was led here would else look for what is new among the things in the bag.</summary>
    public SceneObject justPutOn = null!;

    public Label txtName = null!, txtDescription = null!;

    /// <summary>Presses a new accessory into its socket.</summary>
    public ClipPlayer arrival = null!;

    [Live] public InventoryUIController? inventoryUIController;
    [Live] public ItemAccessories? item;
    [Live] public AccessoryData? data;

    public bool IsEquip => item is not null;

    public void Init(ItemAccessories? item, bool isNews = false)
    {
        justPutOn.Active = isNews;
        this.item = item;
        icon.Object.Active = txtName.Object.Active = txtDescription.Object.Active = takeOff.Active = IsEquip;
        emptyIcon.Active = !IsEquip;
        if (item is null) return;
        data = AccessoriesHelper.GetAccessoryData(item.idItem);
        icon.ShowItem(data);
        var end = isNews ? NameToNews : NameTo;
        txtName.Size = txtName.Size with { X = end - NameFrom };
        txtName.Object.LocalPosition = txtName.Object.LocalPosition with { X = (NameFrom + end) / 2 };
        txtName.Write(data.NameLocalize, data.rarity);
        var properties = data.GetStat(item.level).Split('\n');
        txtDescription.Text = string.Join(properties.Length > MostLines ? "  ·  " : "\n", properties);
    }

    public void OnClickEmpty() => inventoryUIController?.FillPlace();

    public void OnClickUnEquip()
    {
        if (item is not null) inventoryUIController?.UnEquipItem(item);
    }
}
