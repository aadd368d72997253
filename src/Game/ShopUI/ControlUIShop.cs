namespace Tavro.ShopUI;

public sealed class ControlUIShop : AnimatorPanel
{
    public void OpenPanelShopGem() => OpenPanelShopOther(TypeTabShop.Soul, false);

    public void OpenPanelShopSkip() => OpenPanelShopOther(TypeTabShop.Skip, false);

    public void OpenPanelShopStamina() => OpenPanelShopOther(TypeTabShop.Stamina, false);

    public void OpenPanelShopInvesment() => OpenPanelShopOther(TypeTabShop.Invesment, false);

    public void OpenPanelShopPackage(bool isCloseParent) => OpenPanelShopOther(TypeTabShop.Package, isCloseParent);

    public void OpenPanelShopOther(TypeTabShop typeTab, bool isCloseParent) => SceneMainMenu.controls?.controlsUI.OpenShop(typeTab, isCloseParent);
}
