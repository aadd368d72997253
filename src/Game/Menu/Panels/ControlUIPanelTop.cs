namespace Tavro.Menu;

/// <summary>The currencies, the time until the next point of stamina, settings and the way back.</summary>
public sealed class ControlUIPanelTop : MenuBar
{
    const int HighestLevelOfTests = 499;

    public Counter txtCoin = null!, txtGem = null!, txtStamina = null!, txtSkip = null!;
    public SceneObject panelCDStamina = null!;
    public Label txtTimeCDStamina = null!;

    /// <summary>Only a developer's scene has these.</summary>
    public TextField? ipLevelHack, ipLadderPointHack, ipVipHack;

    public bool isOpenPanelStamina => panelCDStamina.Active;

    static GameManager Manager => GameManager.Instance;

    protected override void OnWake() => txtStamina.Write = UtilityGame.StaminaText;

    public void SetValueGold(long amount) => txtCoin.Value = amount;
    public void SetValueGem(long amount) => txtGem.Value = amount;
    public void SetValueSkip(long amount) => txtSkip.Value = amount;
    public void SetValueStamina(long amount) => txtStamina.Value = amount;

    /// <summary>Shows the amounts at once: what the player comes in with is no change.</summary>
    public void StopCounting()
    {
        foreach (var purse in (Counter[])[txtCoin, txtGem, txtStamina, txtSkip]) purse.Jump(purse.Value);
    }

    public void OpenCoolDownStamina(bool value) => panelCDStamina.Active = value;

    public void SetTimeCoolDownStamina(int minute, int second)
    {
        OpenCoolDownStamina(true);
        txtTimeCDStamina.Text = $"{minute:00}:{second:00}";
    }

    public void OpenPanelShopGem() => controlsUI.OpenShop(TypeTabShop.Soul);
    public void OpenPanelShopStamina() => controlsUI.OpenShop(TypeTabShop.Stamina);
    public void OpenPanelShopSkip() => controlsUI.OpenShop(TypeTabShop.Skip);
    public void OpenPanelShopPackage() => controlsUI.OpenShop(TypeTabShop.Package, true);
    public void SettingOnClick() => OpenOver(TypeWindowInMainMenu.Setting);
    public void BackOnClick() => controlsUI.controllerPanel.BackGlobalWindow();

    // ---- the test mode ----

    public void AddLevelUp()
    {
        if (Manager.isTest) Manager.HeroLv.SetLevel(Manager.HeroLv.Lv + 1);
    }

    public void SetLevelHero()
    {
        if (Typed(ipLevelHack) is { } level) Manager.HeroLv.SetLevel(Math.Clamp(level, 1, HighestLevelOfTests + 1) - 1);
    }

    public void SetLadderPoint()
    {
        if (Typed(ipLadderPointHack) is { } points)
            ResourcesUtil.Instance.AddResource(TypeResources.Resources, (int)TypeResourcesValue.LadderPoint, points, true);
    }

    public void SetVip() => Manager.premiumUserTest = Typed(ipVipHack) ?? Manager.premiumUserTest;

    static int? Typed(TextField? field) => Manager.isTest && int.TryParse(field?.Text, out var number) ? number : null;
}
