namespace Tavro.Menu;

/// <summary>The currencies, in the menu that goes by keys.</summary>
public sealed class TabTopMainMenu : Component
{
    public Label gold = null!, gem = null!, skip = null!, stamina = null!;

    protected override void OnWake() => UiMainMenuController.Instance.RegisterUpdateData(UpdateUI);

    protected override void OnStart() => UpdateUI();

    public void UpdateUI()
    {
        var owned = ResourcesUtil.Instance;
        gold.Text = UtilityGame.ConvertKMT((float)owned.GetResourceGold());
        gem.Text = UtilityGame.ConvertKMT((float)owned.GetResourceSoul());
        skip.Text = UtilityGame.ConvertKMT((float)owned.GetResourceSkip());
        stamina.Text = $"{owned.GetResourceStamina()}/{UtilityGame.MAX_STAMINA}";
    }
}

/// <summary>The labels that tell of the hero there. The scene fills them.</summary>
public sealed class InfoPlayerMainMenu : Component
{
    public Label namePlayer = null!, levelPlayer = null!, damagePlayer = null!, defensePlayer = null!, healthPlayer = null!;

    protected override void OnWake() => UiMainMenuController.Instance.RegisterUpdateData(UpdateUI);

    public void UpdateUI() { }
}
