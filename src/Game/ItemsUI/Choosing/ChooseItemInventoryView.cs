/*
 * Draws one candidate of the picking grid: icon, level, tick and veil. The owner fills the cell
 * through SetItem and then hands it a handler through SetCallBack; a click only reports the item
 * and the cell to that handler. No choice is decided here, so the tick shows whatever the owner
 * last passed to ShowTick.
 */
namespace Tavro.ItemsUI;

/// <summary>One candidate of <see cref="ControlUIChooseItem"/>.</summary>
public sealed class ChooseItemInventoryView : Component
{
    const int LastLevel = 10;

    public int widthMax, heightMax;
    public Button button = null!;
    public RarityFrame frame = null!;
    public Sprite itemSprite = null!;

    /// <summary>What a recipe makes, on top of the recipe.</summary>
    public Sprite spriteAccessory = null!;

    public Label levelText = null!;
    public SceneObject tick = null!;

    /// <summary>A veil, with <see cref="state"/> on it.</summary>
    public SceneObject cannotChoose = null!;

    public Label state = null!;

    [Live] public ItemAccessories item = null!;

    Action<ItemAccessories, ChooseItemInventoryView>? chooseAction;

    /// <param name="itemInventory">What it shows.</param>
    /// <param name="isChoose">It is ticked.</param>
    /// <param name="hindrance">Why it cannot be chosen, if so.</param>
    /// <param name="state">A word for the veil.</param>
    public void SetItem(ItemAccessories itemInventory, bool isChoose, string? hindrance, string state)
    {
        item = itemInventory;
        var design = AccessoriesHelper.GetItemData(item.type, item.idItem)!;
        itemSprite.ShowItem(design, frame, null);
        itemSprite.SetNativeSizeUi(widthMax, heightMax, false);
        spriteAccessory.Object.Active = false;
        if (design is RecipeData) SetItemAccessory(design.Accessory()!.spriteName);
        // The label's parent is switched, so at level 0 whatever frames the number goes too. Level
        // 10 reads as the localized "max", and levels between come from LevelText.
        levelText.Object.Parent!.Active = item.level > 0;
        levelText.Text = item.level == LastLevel ? Localize.GetLocalizedString("max") : ItemAccessoryUI.LevelText(item.level);
        ShowTick(isChoose);
        SetCanChoose(hindrance, state);
    }

    public void SetItemAccessory(string spriteName)
    {
        spriteAccessory.Object.Active = true;
        spriteAccessory.Image = ObjectDataManager.Instance.GetIconAccessory(spriteName);
        // The bounds are half the item's icon, cut to whole numbers: an icon 75 wide gives 37. The
        // item's sprite must therefore be sized before this runs, as SetItem does.
        spriteAccessory.SetNativeSizeUi((int)itemSprite.Size.X / 2, (int)itemSprite.Size.Y / 2, false);
    }

    public void ShowTick(bool isShow) => tick.Active = isShow;

    public void SetCanChoose(string? hindrance, string state)
    {
        cannotChoose.Active = hindrance is not null;
        this.state.Text = state;
        button.UsableUnless(hindrance);
    }

    /// <summary>
    /// Replaces the earlier handler instead of adding to it, so a refilled cell reports once.
    /// </summary>
    public void SetCallBack(Action<ItemAccessories, ChooseItemInventoryView> chooseItem) => chooseAction = chooseItem;

    public void OnClick() => chooseAction?.Invoke(item, this);
}
