namespace Tavro.Menu;

/// <summary>A plainer main menu: one key says which panel is shown, and panels and tabs follow it by themselves.</summary>
public sealed class UiMainMenuController : SingletonMono<UiMainMenuController>
{
    public readonly SelectController controller = new();

    event Action? updateData;

    protected override void OnDestroyed() => updateData = null;

    public void RegisterUpdateData(Action action) => updateData += action;

    /// <summary>What the player owns or wears has changed.</summary>
    public void UpdateData() => updateData?.Invoke();

    public void ShowGemShop() => ShowShop("gem_1");
    public void ShowSkipShop() => ShowShop("skip");
    public void ShowStaminaShop() => ShowShop("stamina");
    public void ShowUniqueShop() => ShowShop("unique");
    public void ShowPackageShop() => ShowShop("package");
    public void ShowSkill() => controller.Select("skill");
    public void ShowUpgrade() => controller.Select("upgrade");
    public void ButtonSetting() => controller.Select("setting");
    public void ButtonBack() => SceneManager.Instance.LoadScence(NameScene.SelectCharacter, true);

    void ShowShop(string page)
    {
        controller.Select("shop");
        ShopController.Instance.controller.Select(page);
    }
}
