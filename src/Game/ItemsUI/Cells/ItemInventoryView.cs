namespace Tavro.ItemsUI;

/// <summary>Any owned thing, only to be looked at.</summary>
public sealed class ItemInventoryView : Component
{
    public Sprite itemSprite = null!;
    public SceneObject? tick;
    public Button? button;

    /// <summary>Is switched with what it lies on.</summary>
    public Label levelText = null!;

    [Live] public ItemAccessories? item;

    /// <param name="item">Carries its kind.</param>
    public void SetItem(ItemAccessories item)
    {
        this.item = item;
        itemSprite.ShowItem(AccessoriesHelper.GetItemData(item.type, item.idItem)!);
        levelText.Object.Parent!.Active = item.level > 0;
        levelText.Text = ItemAccessoryUI.LevelText(item.level);
    }

    /// <summary>For its button, which leads nowhere.</summary>
    public void OnClick() { }
}
