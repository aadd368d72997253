/*
 * Shows the rows of listItemShopAccessories in the grid, each cell filled by FillDataView; calling
 * LoadTab again binds them to the list as it then stands.
 */
namespace Tavro.ShopUI;

/// <summary>The shop's page of things for the bag.</summary>
public sealed class UITabAccessories : ContentTabShop
{
    public CellList grid = null!;

    public IEnumerable<ItemUIShopAccessories> listItemShopAccessories => grid.Cells<ItemUIShopAccessories>();

    public override void Init() => LoadTab();

    public void LoadTab() => grid.Show(
        ObjectDataManager.Instance.listItemShopAccessories,
        static (ItemUIShopAccessories cell, ItemShopAccessoriesData row) => cell.FillDataView(row));
}
