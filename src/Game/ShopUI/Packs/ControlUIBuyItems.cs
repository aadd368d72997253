namespace Tavro.ShopUI;

/// <summary>Suggests packs of a currency that the player has too little of.</summary>
public sealed class ControlUIBuyItems : Component
{
    public Label lbNotification = null!;
    public List<ItemUIShop> listItems = [];

    /// <summary>Lies around the smallest pack that is enough, if that one is shown.</summary>
    public SceneObject edge = null!;

    /// <summary>How much is needed: what is missing, or in the shop the whole price.</summary>
    [Live] public int requireValue;

    [Live] public TypeTabShop typeTabShop;

    public List<ShopItemValue> ListItemShopTab => TabShopResources.PacksOf(typeTabShop) ?? ObjectDataManager.Instance.listItemShopTabSoul;

    public void UpdateInfo(TypeTabShop typeTabShop)
    {
        this.typeTabShop = typeTabShop;
        var packs = ListItemShopTab;
        var best = packs.FindIndex(pack => pack.value > requireValue);
        // The largest pack is left to the shop: nobody is talked into that in passing.
        var first = Math.Clamp(best, 0, Math.Max(0, packs.Count - 1 - listItems.Count));
        foreach (var (place, cell) in listItems.Index())
        {
            if (packs.Count == 0) cell.Object.Active = false;
            else Show(cell, packs, Math.Min(first + place, packs.Count - 1));
        }
        var enough = listItems.ElementAtOrDefault(best - first);
        edge.Active = enough is not null;
        if (enough is not null) edge.LocalPosition = enough.Object.LocalPosition;
    }

    /// <summary>With the picture that the pack has in the shop.</summary>
    void Show(ItemUIShop cell, List<ShopItemValue> packs, int number)
    {
        cell.LoadInfo(typeTabShop, packs[number]);
        cell.icon.Image = Art.Of($"shop/packs/{cell.Currency.ToString().ToLowerInvariant()}-{number}");
    }

    /// <summary>A battle only ever asks for soul; the cells do the buying.</summary>
    public void BuyItemBattle(int idItem, int value)
    {
        if (typeTabShop != TypeTabShop.Soul) Log.Error("BuyItemBattle is not valid data");
    }
}
