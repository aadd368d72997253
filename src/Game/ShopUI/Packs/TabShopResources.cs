namespace Tavro.ShopUI;

/// <summary>The page of soul, of tickets or of stamina: as many packs as it has cells.</summary>
public sealed class TabShopResources : ContentTabShop
{
    [Live] public List<ItemUIShop> listItem = [];

    /// <summary>None for a tab that sells no currency.</summary>
    public static List<ShopItemValue>? PacksOf(TypeTabShop tab) => tab switch
    {
        TypeTabShop.Soul => ObjectDataManager.Instance.listItemShopTabSoul,
        TypeTabShop.Skip => ObjectDataManager.Instance.listItemShopTabSkip,
        TypeTabShop.Stamina => ObjectDataManager.Instance.listItemShopTabStamina,
        _ => null,
    };

    public void LoadItemShopMenu() => listItem = Object.GetAll<ItemUIShop>(true);

    public override void Init()
    {
        LoadItemShopMenu();
        var packs = PacksOf(typeTabShop);
        if (packs is null) Log.Error("LoadDataItemUIShop is not valid data: " + typeTabShop);
        foreach (var (place, cell) in listItem.Index())
        {
            if (place < packs?.Count) cell.LoadInfo(typeTabShop, packs[place]);
            else cell.Object.Active = false;
        }
    }
}
