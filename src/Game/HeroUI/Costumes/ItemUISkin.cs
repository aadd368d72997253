namespace Tavro.HeroUI;

/// <summary>A costume in the shop: its prices, or, once it is owned, the button that puts it on and takes it off.</summary>
public sealed class ItemUISkin : CostumeCell
{
    const float DoneDelay = .5f;

    public CostumePrices prices = null!;
    public SceneObject tickObj = null!, equipButton = null!, unequipButton = null!;

    /// <summary>Around the one that is tried on.</summary>
    public SceneObject edge = null!;

    public SpriteImage? saleCard, ownedCard, wornCard;

    public bool isSelected => edge.Active;

    public bool IsEquip => CostumeTrade.IsWorn(skinData);

    TabSkinController Tab => GetInParents<TabSkinController>()!;

    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    public override void SetValue(SkinData skin)
    {
        base.SetValue(skin);
        Object.Active = skin.IsOwned || !skin.IsEvent;
        if (skin.IsOwned) prices.Hide();
        else prices.Show(skin);
        tickObj.Active = skin.IsOwned;
        (equipButton.Active, unequipButton.Active) = (skin.IsOwned && !IsEquip, skin.IsOwned && IsEquip);
        Get<Sprite>()!.Image = !skin.IsOwned ? saleCard : IsEquip ? wornCard : ownedCard;
    }

    public void OnClickItem() => Tab.TryOn(this);

    public void OnClickEquipButton()
    {
        if (IsEquip) MainMenuController.Instance!.UnEquipSkin();
        else MainMenuController.Instance!.EquipSkin(skinData.Id);
        Tab.TryOn(this);
        Tab.Refresh();
    }

    public void OnClickSoulButton()
    {
        var price = GrowthPrice.InSoul((int)skinData.Soul);
        if (!CostumeTrade.IsForSale(skinData)) TellNotForSale();
        else if (ResourcesUtil.Instance.CheckResource(price)) CostumeTrade.BuyWithSoul(skinData);
        else Menu.OpenNotificationLackResource(TypeTabShop.Soul, price.value);
    }

    public void OnClickMoneyButton()
    {
        if (CostumeTrade.IsForSale(skinData)) CostumeTrade.BuyWithMoney(skinData);
        else TellNotForSale();
    }

    static void TellNotForSale()
    {
        Menu.controllerPanel.HideCurrentPanel();
        CostumeTrade.TellNotForSale(Menu.controllerPanel.ShowCurrentPanel);
    }

    /// <summary>For a purchase that has no notice of its own.</summary>
    public void BuySkinComplete()
    {
        Tab.Refresh();
        CallLater(static () => PopupManager.Instance.OpenNotification(UtilityGame.NotificationDone), DoneDelay);
    }
}
