/*
 * Draws one costume of the shop's page and answers its clicks. SetValue picks the prices or the
 * owned look and then sets IsEquip, which paints buttons and card. Selecting and wearing go
 * through TabSkinController, because the other cells have to lose their mark. Buying goes to
 * CostumeTrade, and the page's Refresh later calls SetValue again with the same costume.
 */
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

    /// <summary>Shown as the one that is worn.</summary>
    [Live]
    public bool IsEquip
    {
        get;
        // Reads skinData, so that has to be set first. Ownership outranks the value: an unowned
        // costume gets the sale card and neither button, even for true.
        set
        {
            field = value;
            (equipButton.Active, unequipButton.Active) = (skinData.IsOwned && !value, skinData.IsOwned && value);
            Get<Sprite>()!.Image = !skinData.IsOwned ? saleCard : value ? wornCard : ownedCard;
        }
    }

    /// <summary>
    /// With neither price nor soul, CostumePrices labels its single button as info, and a click
    /// explains instead of buying.
    /// </summary>
    bool isInfo => !CostumeTrade.IsForSale(skinData);

    TabSkinController tabSkinController => GetInParents<TabSkinController>()!;

    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    public override void SetValue(SkinData skin)
    {
        base.SetValue(skin);
        Object.Active = skin.IsOwned || !skin.IsEvent;
        if (skin.IsOwned) SetOwned();
        else SetUnOwned();
        IsEquip = CostumeTrade.IsWorn(skin);
    }

    /// <summary>
    /// The tick is also a memory: TabSkinController finds a fresh purchase by a costume that is
    /// owned while its cell has no tick yet.
    /// </summary>
    void SetOwned()
    {
        tickObj.Active = true;
        prices.Hide();
    }

    void SetUnOwned()
    {
        tickObj.Active = false;
        prices.Show(skinData);
    }

    // ---- wearing ----

    public void OnClickItem()
    {
        tabSkinController.ClearSelected();
        edge.Active = true;
        tabSkinController.TryOn(skinData);
    }

    public void OnClickEquipButton()
    {
        if (IsEquip) Unequip();
        else Equip();
        OnClickItem();
    }

    public void Equip() => WearSkin(skinData.Id);

    public void Unequip() => WearSkin(-1);

    /// <summary>
    /// ClearEquip takes the mark from this cell too, so IsEquip is set after it. Putting on 3 while
    /// 1 is worn clears both, then marks 3; taking off passes -1, and 3 stays unmarked.
    /// </summary>
    public void WearSkin(int skinId)
    {
        MainMenuController.Instance!.EquipSkin(skinId);
        tabSkinController.ClearEquip();
        IsEquip = skinId == skinData.Id;
    }

    // ---- buying ----

    public void OnClickSoulButton()
    {
        if (isInfo) TellNotForSale();
        else BuyBySoul();
    }

    public void OnClickMoneyButton()
    {
        if (isInfo) TellNotForSale();
        else BuyByMoney();
    }

    /// <summary>
    /// Checked here first so that a lack of soul opens the notice with the amount; BuyWithSoul
    /// checks again and asks before it buys.
    /// </summary>
    void BuyBySoul()
    {
        var price = Item.Soul((int)skinData.Soul);
        if (ResourcesUtil.Instance.CheckResource(price)) CostumeTrade.BuyWithSoul(skinData);
        else Menu.OpenNotificationLackResource(TypeTabShop.Soul, price.value);
    }

    void BuyByMoney() => CostumeTrade.BuyWithMoney(skinData);

    /// <summary>
    /// The panel is hidden for the notice, and closing the notice brings it back.
    /// </summary>
    static void TellNotForSale()
    {
        Menu.controllerPanel.HideCurrentPanel();
        ControlCostume.ShowInfo(Menu.controllerPanel.ShowCurrentPanel);
    }

    public void ReloadUIBuyCompleted() => tabSkinController.Refresh();

    public void BuySkinMoneyComplete()
    {
        Log.Info("BuySkinMoneyComplete = skinId: " + skinData.Id);
        ReloadUIBuyCompleted();
    }

    /// <summary>For a purchase that has no notice of its own.</summary>
    public void BuySkinComplete()
    {
        ReloadUIBuyCompleted();
        CallLater(static () => PopupManager.Instance.OpenNotification(UtilityGame.NotificationDone), DoneDelay);
    }
}
