namespace Tavro.BattleUI;

/// <summary>What the lucky wheel has made of a run's loot. It gives nothing itself.</summary>
public sealed class SpinRewardController : BattlePanel
{
    const int UnluckyTitles = 6;
    const float ShelfRim = 20, FanfareSeconds = 3;

    public Label title = null!;
    public Arranger grid = null!;
    public ItemSpinRewardEndGame gold = null!, gem = null!, itemMaterials = null!, itemRecipes = null!;

    /// <summary>What the cells lie on. It shrinks to a few, and many scroll.</summary>
    public Widget shelf = null!;

    public SceneObject cheer = null!, gloom = null!;

    int bonus;
    bool lucky;

    /// <summary>How many there are now of each thing that was found.</summary>
    public int Copies => lucky ? bonus : 1;

    public void Init(int gold, int gem, int bonus, bool lucky)
    {
        (this.bonus, this.lucky, cheer.Active, gloom.Active) = (bonus, lucky, lucky, !lucky);
        title.Text = Localize.GetLocalizedString(lucky ? "win_" + bonus : "unlucky_" + RandNumber.Random(1, UnluckyTitles + 1));
        this.gold.Init(gold, bonus, lucky, "", "");
        this.gem.Init(gem, bonus, lucky, "", "");
        // Three times nothing is no prize; but of a loss both halves are told.
        this.gem.Object.Active = gem > 0 || !lucky;
        if (lucky) ShowLoot();
    }

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        grid.Reposition();
        shelf.Size = shelf.Size with { X = Math.Min(shelf.Size.X, grid.Get<Widget>()!.Size.X + ShelfRim) };
        SoundManager.Instance.PlayFanfare(lucky ? TypeSoundSE.Victory : TypeSoundSE.Defeat, FanfareSeconds);
    }

    void ShowLoot()
    {
        foreach (var (id, count) in Mode.resourceAccessory.GetValueOrDefault(TypeResources.Recipes) ?? [])
            for (var i = 0; i < count; i++)
                CreateItem(TypeResources.Recipes, id, 1);
        foreach (var (id, count) in Mode.resourceAccessory.GetValueOrDefault(TypeResources.Materials) ?? []) CreateItem(TypeResources.Materials, id, count);
    }

    public void CreateItem(TypeResources type, int id, int value)
    {
        var isRecipe = type == TypeResources.Recipes;
        (isRecipe ? itemRecipes : itemMaterials).Object.Copy(grid.Object).Get<ItemSpinRewardEndGame>()!
            .Init(value, bonus, lucky, AccessoriesHelper.GetItemData(type, id)!.spriteName, isRecipe ? AccessoriesHelper.GetAccessoryData(id).spriteName : "");
    }

    public static void ToMenu() => ((ControlUITrickMode)Mode.controlUI).ClosePanelSpinReward();

    public static void Back() => ((ManagerTrickMode)Mode).SpinBackGameOver();
}

/// <summary>So much of something, so many times.</summary>
public sealed class ItemSpinRewardEndGame : Component
{
    public Label txtValue = null!, txtBonus = null!;
    public Sprite icon = null!, iconAccessory = null!;

    /// <param name="iconName">Empty leaves the picture that it has.</param>
    /// <param name="accessoryName">What a recipe makes; else empty.</param>
    public void Init(int value, int bonus, bool lucky, string iconName, string accessoryName)
    {
        var design = ObjectDataManager.Instance;
        (txtValue.Text, txtBonus.Text) = (lucky ? UtilityGame.ConvertKMT(value) : "0", "X" + bonus);
        txtBonus.Object.Parent!.Active = lucky;
        if (iconName != "") icon.Image = design.GetIconAccessory(iconName);
        iconAccessory.Object.Active = accessoryName != "";
        if (accessoryName != "") iconAccessory.Image = design.GetIconAccessory(accessoryName);
    }
}
