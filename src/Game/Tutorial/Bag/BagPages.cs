namespace Tavro.Tutorial;

/// <summary>The pages of the bag, as far as they have been made.</summary>
static class BagPages
{
    public static InventoryUIController? Inventory => Window?.tabInventory?.content?.Get<InventoryUIController>();
    public static CraftAccessoriesController? Craft => Window?.tabCraft?.content?.Get<CraftAccessoriesController>();
    public static CombineAccessoryController? Combine => Window?.tabCombine?.content?.Get<CombineAccessoryController>();

    /// <summary>The first material of the chosen recipe of which there is too little.</summary>
    public static ItemFeatherUI? MissingMaterial => Craft?.itemFeatherUI.Find(static cell => !cell.canCraft);

    public static bool IsInFront => Menu?.controllerPanel.currentWindow == TypeWindowInMainMenu.Accessories && PopupManager.Instance.IsAllPopupClose;

    static ControlUIMainMenu? Menu => SceneMainMenu.controls?.controlsUI;
    static ControlUIAccessories? Window => Menu?.controlAccessory;
}

public enum BagCell { FirstAccessory, FirstRecipe, FirstToCombine, MissingMaterial }

/// <summary>Lets its step point at a cell of the bag. Cells change places as their lists scroll, so no path leads to them.</summary>
public sealed class PointsAtCell : Component
{
    public BagCell cell;

    Component? Cell => cell switch
    {
        BagCell.FirstAccessory => BagPages.Inventory?.firstAccessory,
        BagCell.FirstRecipe => BagPages.Craft?.firstRecipe,
        BagCell.FirstToCombine => BagPages.Combine?.firstAccessory,
        _ => BagPages.MissingMaterial,
    };

    protected override void OnWake() => Get<TutorialPoint>()!.findTarget = () => Cell?.Object;
}

public sealed partial class FixedTutorialButton
{
    public void ClickRecipeCraft() => BagPages.Craft?.firstRecipe?.OnClickItem();

    public void ClickAccessoryEquip() => BagPages.Inventory?.firstAccessory?.OnClickItem();

    public void ClickAccessoryCombine() => BagPages.Combine?.firstAccessory?.OnClickItem();
}
