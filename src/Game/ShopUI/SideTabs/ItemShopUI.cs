namespace Tavro.ShopUI;

/// <summary>The labels of an offer on a page of the shop with side tabs. Its layout fills them.</summary>
public sealed class ItemShopUI : Component
{
    public Label title = null!, value = null!, bonus = null!, percent = null!, price = null!;
}

public sealed class ItemGemShop : Component
{
    public ItemShopUI ui = null!;
}

public sealed class ItemStaminaShop : Component
{
    public ItemShopUI ui = null!;
}

public sealed class ItemUniqueShop : Component
{
    public ItemShopUI ui = null!;
}

/// <summary>What an offer of such a page holds.</summary>
public sealed class ItemDataPurchase : Component
{
    public string iconSymboy = "";
    public int value;
    public ItemTypeBuy type;
}

/// <summary>Marks a page that a side tab shows.</summary>
public sealed class ContenShopSelect : Component;
