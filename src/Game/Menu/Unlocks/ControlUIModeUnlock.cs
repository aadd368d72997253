namespace Tavro.Menu;

/// <summary>
/// Lists what the campaign has still to open, and describes the one that is chosen. What it has opened stands behind, and when that is
/// all, in the list itself.
/// </summary>
public sealed class ControlUIModeUnlock : AnimatorPanel
{
    public ScrollView scrollView = null!;
    public Label title = null!;
    public CellList grid = null!, behind = null!;
    public Sprite shown = null!;
    public Label shownName = null!;
    public Label description = null!;

    public IEnumerable<ItemModeUnlock> items => grid.Cells<ItemModeUnlock>();

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        var features = ObjectDataManager.Instance.listDataUnlock.ToLookup(static feature => feature.IsReached);
        var isAllOpen = !features[false].Any();
        title.Text = Localize.GetLocalizedString(isAllOpen ? "title_all_unlocked" : "title_unlocks");
        grid.Show(features[isAllOpen], static (ItemModeUnlock cell, DataUnlock feature) => cell.Init(feature));
        behind.Show(isAllOpen ? [] : features[true], static (FeatureCell cell, DataUnlock feature) => cell.Init(feature));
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

/// <summary>A feature by its picture and name.</summary>
public class FeatureCell : Component
{
    public Sprite icon = null!;
    public Label modeName = null!;
    [Live] public DataUnlock data = null!;

    public virtual void Init(DataUnlock data)
    {
        this.data = data;
        modeName.Text = data.name;
        icon.Image = Art.Of(data.spriteName);
        icon.SetNativeSizeUi((int)data.spriteSizeWidth, (int)data.spriteSizeHeight, false);
    }
}

/// <summary>One of those to choose from. The chosen one cannot be pressed, and its button shows that.</summary>
public sealed class ItemModeUnlock : FeatureCell
{
    public Button button = null!;
    public Label levelUnlock = null!;
    public SceneObject locked = null!, opened = null!;

    [Live]
    public bool isSelect
    {
        get => !button.Usable;
        set => button.Usable = !value;
    }

    public override void Init(DataUnlock data)
    {
        base.Init(data);
        levelUnlock.Text = data.Condition;
        (opened.Active, locked.Active) = (data.IsReached, !data.IsReached);
    }

    public void OnSelect() => GetInParents<ControlUIModeUnlock>()!.Select(this);
}
