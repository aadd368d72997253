namespace Tavro.HeroUI;

/// <summary>The shop's page of costumes: all of the selected hero's, those on sale first, and a stage to try them on.</summary>
public sealed class TabSkinController : Component
{
    /// <summary>The stage is narrower here than in the wardrobe, and has to hold the longest weapon.</summary>
    const float HeroScale = .8f;

    public CellList grid = null!;
    public HeroStand stand = null!;
    public Label tried = null!;
    public Cheer cheer = null!;

    [Live] public int selectedHeroId;
    [Live] public List<SkinData> skinsData = [];

    /// <summary>Also those that are hidden: the costumes of events, until they are won.</summary>
    public IEnumerable<ItemUISkin> skinsItem => grid.Cells<ItemUISkin>();

    protected override void OnStart()
    {
        stand.Object.LocalScale *= HeroScale;
        selectedHeroId = GameManager.Instance.selectedHeroId;
        LoadData();
        GenerateItem();
        SelectFirstItem();
        this.RegisterListener(EventID.BuySkinSuccess, (_, _) => ShowBought());
    }

    /// <summary>Other windows sell and put on costumes, too.</summary>
    protected override void OnEnabled() => Refresh();

    public void LoadData() => skinsData = [.. CostumeTrade.Of(selectedHeroId).Order(new PriorityComparer())];

    public void GenerateItem() => grid.Show(skinsData, static (ItemUISkin cell, SkinData skin) => cell.SetValue(skin));

    /// <summary>A purchase does not say what was bought, so every cell asks the profile. They keep their places under the player's eyes.</summary>
    public void Refresh()
    {
        LoadData();
        foreach (var cell in skinsItem) cell.SetValue(cell.skinData);
        grid.Get<Arranger>()!.Reposition();
    }

    /// <summary>Nobody buys a costume to go on looking at another one.</summary>
    void ShowBought()
    {
        LoadData();
        var bought = skinsItem.FirstOrDefault(static cell => cell.skinData.IsOwned && !cell.tickObj.Active);
        Refresh();
        if (bought is null) return;
        bought.OnClickItem();
        PopupManager.Instance.InTurn(Turn.Purchase, this, cheer.Play);
    }

    public void ReloadUIBuyCompleted(int skinId)
    {
        if (skinId < grid.Count) Refresh();
        else Log.Error("Skin unlock is not exist");
    }

    public void SelectFirstItem() => skinsItem.FirstOrDefault(static cell => cell.Object.Active)?.OnClickItem();

    public void ClearSelected()
    {
        foreach (var cell in skinsItem) cell.edge.Active = false;
    }

    public void ClearEquip()
    {
        foreach (var cell in skinsItem) cell.IsEquip = false;
    }

    public void TryOn(SkinData skin)
    {
        stand.Show(skin);
        tried.Text = skin.SkinName;
    }
}
