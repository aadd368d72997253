namespace Tavro.Tutorial;

/// <summary>The pages of the bag, as far as they have been made.</summary>
static class BagPages
{
    public static InventoryUIController? Inventory => Window?.tabInventory?.content?.Get<InventoryUIController>();
    public static CraftAccessoriesController? Craft => Window?.tabCraft?.content?.Get<CraftAccessoriesController>();
    public static CombineAccessoryController? Combine => Window?.tabCombine?.content?.Get<CombineAccessoryController>();

    /// <summary>The newest that the hero could put on, which he may just have made; else the first.</summary>
    public static ItemAccessoryUI? ToWear =>
        InSight<ItemAccessoryUI>(Inventory?.wrapAccessory).Where(static cell => PopupInventoryController.Hindrance(cell) is null)
            .MaxBy(static cell => cell.item!.idOnInventory) ?? Inventory?.firstAccessory;

    /// <summary>Of the recipes whose materials are there, the one for the youngest hero. It is also the cheapest.</summary>
    public static ItemRecipeUI? ReadyRecipe =>
        InSight<ItemRecipeUI>(Craft?.wrapRecipe).Where(static cell => ReadyRecipes.Has(cell.data)).MinBy(static cell => cell.dataAccessory.levelRequired);

    /// <summary>
    /// One of which the player has two, else the first; none that another hero wears. Of two it is the one that is worn, since the other is used up.
    /// </summary>
    public static ItemAccessoryUI? ToRaise => InSight<ItemAccessoryUI>(Combine?.wrapAccessory).Where(static cell => !cell.isEquipOtherSlot)
        .OrderByDescending(static cell => TutorialAccessoryCombine.Own.Any(other => other != cell.item && other.idItem == cell.data.id))
        .ThenByDescending(static cell => cell.isEquip).FirstOrDefault();

    /// <summary>The first material of the chosen recipe of which there is too little.</summary>
    public static ItemFeatherUI? MissingMaterial => Craft?.itemFeatherUI.Find(static cell => !cell.canCraft);

    public static bool IsInFront => Menu?.controllerPanel.currentWindow == TypeWindowInMainMenu.Accessories && PopupManager.Instance.IsAllPopupClose;

    static ControlUIMainMenu? Menu => SceneMainMenu.controls?.controlsUI;
    static ControlUIAccessories? Window => Menu?.controlAccessory;

    /// <summary>The cells that the list's edge does not cut.</summary>
    public static IEnumerable<TCell> InSight<TCell>(ItemRows? list) where TCell : Component
    {
        if (list?.GetInParents<ScrollView>()?.Get<Widget>() is not { Object.ActiveInTree: true } view) return [];
        return list.Object.GetAll<TCell>().Where(cell => view.Object.ToLocal(cell.Object.ToWorld(cell.Get<Widget>()!.Box.Low)).Y >= view.Box.Low.Y);
    }
}

public enum BagCell { FirstAccessory, ToWear, FirstRecipe, ReadyRecipe, ToRaise, FirstToCombine, MissingMaterial }

/// <summary>Lets its step point at a cell of the bag. Cells change places as their lists scroll, so no path leads to them.</summary>
public sealed class PointsAtCell : Component
{
    public BagCell cell;

    Component? Cell => cell switch
    {
        BagCell.FirstAccessory => BagPages.Inventory?.firstAccessory,
        BagCell.ToWear => BagPages.ToWear,
        BagCell.FirstRecipe => BagPages.Craft?.firstRecipe,
        BagCell.ReadyRecipe => BagPages.ReadyRecipe,
        BagCell.ToRaise => BagPages.ToRaise,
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
