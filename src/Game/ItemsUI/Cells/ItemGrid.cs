namespace Tavro.ItemsUI;

/// <summary>A cell for each owned thing of a kind. For lists that stay short: the bag's own pages reuse a few rows instead.</summary>
public abstract class ItemGrid<TCell> : Component where TCell : Component
{
    public CellList grid = null!;

    public IEnumerable<TCell> itemsUI => grid.Cells<TCell>();
}

public sealed class GridAccessoriesController : ItemGrid<ItemAccessoryUI>
{
    public ScrollView? scrollView;

    /// <param name="ignorMaxlevel">Leaves out what cannot grow.</param>
    public void LoadAccessories(bool ignorMaxlevel)
    {
        grid.Show(ResourcesUtil.Instance.GetResourceAccessory(), static (ItemAccessoryUI cell, ItemDistinc item) => cell.Init(item));
        Keep(cell => !(ignorMaxlevel && cell.isMaxLevel));
    }

    /// <summary>Narrows the grid down to what may be combined with this accessory.</summary>
    public void LoadAccessoriesBuyType(ItemAccessoryUI item, ItemAccessoryUI[] itemDeActive, bool ignorMaxlevel)
    {
        scrollView?.ResetPosition();
        Keep(cell => cell.data == item.data && !cell.isEquip && !(ignorMaxlevel && cell.isMaxLevel) && !itemDeActive.Contains(cell));
    }

    void Keep(Func<ItemAccessoryUI, bool> stays)
    {
        foreach (var cell in itemsUI) cell.Object.Active = stays(cell);
        grid.Get<Arranger>()?.Reposition();
    }
}

public sealed class GridMaterialController : ItemGrid<ItemMaterialUI>
{
    public void LoadItem() => grid.Show(ResourcesUtil.Instance.GetResourceMaterials(), static (ItemMaterialUI cell, ItemStack item) => cell.Init(item));
}

public sealed class GridRecipeController : ItemGrid<ItemRecipeUI>
{
    public void LoadItem() => grid.Show(ResourcesUtil.Instance.GetResourceRecipes(), static (ItemRecipeUI cell, ItemDistinc item) =>
    {
        cell.Init(item);
        cell.IsSelect = false;
    });
}

public sealed class GridSlotInventoryController : ItemGrid<ItemSlotInventoryUI>
{
    /// <summary>So many places, of which the first are open.</summary>
    public void LoadItem(int total, int unlock) => grid.Show(Enumerable.Range(0, total), (ItemSlotInventoryUI cell, int place) => cell.Show(place, unlock));
}
