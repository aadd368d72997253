namespace Tavro.ItemsUI;

/// <summary>Three ways to the materials that a recipe still lacks. Each takes the place of the window that asked.</summary>
public sealed class PopupEnoughMaterialController : AnimatorPanel
{
    /// <summary>What is lacking.</summary>
    public Label textLack = null!;

    public Button btnGoBlackMarket = null!;

    public override void Open()
    {
        btnGoBlackMarket.UsableUnless(ModeManager.Instance.dataUnlockBlackMarket.Hindrance);
        base.Open();
    }

    public void OnClickGoBlackMarket() => GoTo(TypeWindowInMainMenu.BlackMarket);

    public void OnClickGoShopMaterial()
    {
        if (Leave()) SceneMainMenu.controls?.controlsUI.OpenShop(TypeTabShop.Accessories, true);
    }

    public void OnClickGoMap() => GoTo(TypeWindowInMainMenu.MapSelect);

    void GoTo(TypeWindowInMainMenu window)
    {
        if (Leave()) Manager?.OpenPopupAndCloseParent(window);
    }
}
