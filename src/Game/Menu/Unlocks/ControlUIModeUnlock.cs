namespace Tavro.Menu;

/// <summary>Lists what the campaign has still to open, and describes the one that is chosen.</summary>
public sealed class ControlUIModeUnlock : AnimatorPanel
{
    public ScrollView scrollView = null!;
    public CellList grid = null!;
    public Sprite shown = null!;
    public Label shownName = null!;
    public Label description = null!;

    public IEnumerable<ItemModeUnlock> items => grid.Cells<ItemModeUnlock>();

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        var locked = ObjectDataManager.Instance.generalGameData.listDataUnlock.Where(static feature => !feature.IsReached);
        grid.Show(locked, static (ItemModeUnlock cell, DataUnlock feature) => cell.Init(feature));
        scrollView.ResetPosition();
        if (items.FirstOrDefault() is { } first) Select(first);
    }

    public void Select(ItemModeUnlock chosen)
    {
        foreach (var cell in items) cell.isSelect = cell == chosen;
        shown.Image = chosen.icon.Image;
        shownName.Text = chosen.data.name;
        description.Text = UtilityGame.Format(chosen.data.Description, chosen.data.levelRequired);
    }
}

/// <summary>A feature that is still locked. The chosen one cannot be pressed, and its button shows that.</summary>
public sealed class ItemModeUnlock : Component
{
    public Button button = null!;
    public Sprite icon = null!;
    public Label modeName = null!;
    public Label levelUnlock = null!;
    [Live] public DataUnlock data = null!;

    [Live]
    public bool isSelect
    {
        get => !button.Usable;
        set => button.Usable = !value;
    }

    public void Init(DataUnlock data)
    {
        this.data = data;
        modeName.Text = data.name;
        levelUnlock.Text = data.Condition;
        icon.Image = Art.Of(data.spriteName);
        icon.SetNativeSizeUi((int)data.spriteSizeWidth, (int)data.spriteSizeHeight, false);
    }

    public void OnSelect() => GetInParents<ControlUIModeUnlock>()!.Select(this);
}
