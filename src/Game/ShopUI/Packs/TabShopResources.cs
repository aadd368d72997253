namespace Tavro.ShopUI;

/// <summary>The page of soul, of tickets or of stamina: as many packs as it has cells.</summary>
public sealed class TabShopResources : ContentTabShop
{
    [Live] public List<ItemUIShop> listItem = [];

    /// <summary>Say where the rest is to be had, to whoever does not see all packs: below what he sees, or in the middle of a bare shelf.</summary>
    public SceneObject elsewhere = null!, bare = null!;

    /// <summary>None for a tab that sells no currency.</summary>
    public static List<ShopItemValue>? PacksOf(TypeTabShop tab) => tab switch
    {
        TypeTabShop.Soul => ObjectDataManager.Instance.listItemShopTabSoul,
        TypeTabShop.Skip => ObjectDataManager.Instance.listItemShopTabSkip,
        TypeTabShop.Stamina => ObjectDataManager.Instance.listItemShopTabStamina,
        _ => null,
    };

    /// <summary>A pack that the player's gift card cannot pay would only look as if the shop begged.</summary>
    public static List<ShopItemValue>? ShelfOf(TypeTabShop tab) => PacksOf(tab)?.FindAll(static pack => pack.isSoul || DeskStore.CanPay(pack.price));

    /// <summary>The gift card holds less after a purchase, here or elsewhere. What was bought still flies from its pack.</summary>
    protected override void OnWake()
    {
        base.OnWake();
        this.RegisterListener(EventID.BuyMoneySuccess, (_, _) => PopupManager.Instance.WhenAllRead(this, Init));
    }

    protected override void OnEnabled() => Init();

    public void LoadItemShopMenu() => listItem = Object.GetAll<ItemUIShop>(true);

    public override void Init()
    {
        LoadItemShopMenu();
        var packs = ShelfOf(typeTabShop);
        bare.Active = packs is [];
        elsewhere.Active = !bare.Active && packs?.Count < PacksOf(typeTabShop)?.Count;
        if (packs is null) Log.Error("LoadDataItemUIShop is not valid data: " + typeTabShop);
        foreach (var (place, cell) in listItem.Index())
        {
            if (place < packs?.Count) cell.LoadInfo(typeTabShop, packs[place]);
            else cell.Object.Active = false;
        }
    }
}
