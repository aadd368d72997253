namespace Tavro.ItemsUI;

/// <summary>The bag and the workshop: a tab for each thing that can be done with accessories. It opens on the tab that it was closed on.</summary>
public sealed class ControlUIAccessories : AnimatorPanel, IShowsDay
{
    public TabUiAccessories? tabCraft, tabInventory, tabCombine, tabChest;

    /// <summary>Holds the tab of the test mode, in a developer's build.</summary>
    public SceneObject? cheat;

    /// <summary>A show is on, which the player must not walk out of.</summary>
    [Live] public bool isCrafting, isComining;

    public override bool CanClose => !isCrafting && !isComining;

    InventoryUIController? Inventory => tabInventory?.content?.Get<InventoryUIController>();

    /// <summary>Escape takes what has just been made; a show that still runs goes on.</summary>
    public override void ProcessBackButton()
    {
        if (tabCraft?.content?.Get<CraftAccessoriesController>() is { popupClaim.claim.ActiveInTree: true } bench) bench.OnClickClaim();
    }

    public override void Open()
    {
        isCrafting = isComining = false;
        if (IsOpened) return;
        base.Open();
        cheat?.Active = GameManager.Instance.isTest;
    }

    /// <summary>Escape leaves a sale, and not yet the bag.</summary>
    public bool LeaveSale()
    {
        if (Inventory is not { isClickSell: true } sale) return false;
        sale.OnClickCancel();
        return true;
    }

    /// <summary>Chests have become free meanwhile.</summary>
    public void ShowDay() => tabChest?.content?.Get<TabUiChest>()?.CalculatorTimeToFree();

    public void OnClickTabCraft() => tabCraft?.OnSelectTab();

    public void OnClickTabInventory() => tabInventory?.OnSelectTab();

    public void OnClickTabCombine() => tabCombine?.OnSelectTab();

    public void OnClickTabChest() => tabChest?.OnSelectTab();

    /// <summary>The inventory's page where such things lie.</summary>
    public void ShowPageOf(TypeResources kind)
    {
        OnClickTabInventory();
        Inventory?.ShowPageOf(kind);
    }

    /// <summary>Lays the recipe on the anvil.</summary>
    public void Make(int recipe)
    {
        OnClickTabCraft();
        tabCraft?.content?.Get<CraftAccessoriesController>()?.ChooseRecipe(recipe);
    }

    /// <summary>The best of its kind.</summary>
    public void Wear(int accessory)
    {
        OnClickTabInventory();
        Inventory?.WearBestOf(accessory);
    }

    public void OpenGui() => Manager?.OpenPopupAndKeepParent(TypeWindowInMainMenu.GuiAccessory);
}

/// <summary>A member's name is the last part of its page's template.</summary>
public enum AccessoriesTab { None, Craft, Inventory, Combine, Cheat, Chest }

/// <summary>A tab of <see cref="ControlUIAccessories"/>. Not even the template of its page is read until it is chosen.</summary>
public sealed class TabUiAccessories : PageTab
{
    public AccessoriesTab typeTab;
    public SceneObject contentGroup = null!;

    public SceneObject LoadTabAccessories() => Templates.Current.Get($"UI/Accessories/{typeTab}").Copy(contentGroup);

    protected override void Open()
    {
        content ??= LoadTabAccessories();
        base.Open();
    }
}

/// <summary>A tab of one of the bag's three pages. It also tells when it is chosen, since the counter below follows the page.</summary>
public sealed class TabUiInventory : PageTab
{
    protected override void Open()
    {
        base.Open();
        onEnableSelected.Invoke();
    }
}
