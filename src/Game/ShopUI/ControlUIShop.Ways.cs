namespace Tavro.ShopUI;

/// <summary>The ways to a tab, from outside and for buttons within.</summary>
public sealed partial class ControlUIShop
{
    public void OpenPanelShopGem() => OpenPanelShopOther(TypeTabShop.Soul, false);

    public void OpenPanelShopSkip() => OpenPanelShopOther(TypeTabShop.Skip, false);

    public void OpenPanelShopStamina() => OpenPanelShopOther(TypeTabShop.Stamina, false);

    public void OpenPanelShopInvesment() => OpenPanelShopOther(TypeTabShop.Invesment, false);

    public void OpenPanelShopPackage(bool isCloseParent) => OpenPanelShopOther(TypeTabShop.Package, isCloseParent);

    public void OpenPanelShopOther(TypeTabShop typeTab, bool isCloseParent)
    {
        LoadShop(typeTab);
        if (Manager is not { } windows) return;
        // Windows that were opened from the shop lie over it. They make room, and come back one by one afterwards.
        if (IsOpened) windows.OpenPopupAndCloseAllParentBefore(windowType);
        else if (isCloseParent) windows.OpenPopupAndCloseParent(windowType);
        else windows.OpenPopupAndKeepParent(windowType);
    }

    public void ClickButtonTabGem() => LoadShop(TypeTabShop.Soul);

    public void ClickButtonTabSkip() => LoadShop(TypeTabShop.Skip);

    public void ClickButtonTabStamina() => LoadShop(TypeTabShop.Stamina);

    public void ClickButtonTabPackage() => LoadShop(TypeTabShop.Package);

    public void ClickButtonTabInvesment() => LoadShop(TypeTabShop.Invesment);

    public void ClickButtonTabAccessories() => LoadShop(TypeTabShop.Accessories);

    /// <param name="tabId">Of no effect.</param>
    public void ClickButton(int tabId) => ClickButtonTabAccessories();
}
