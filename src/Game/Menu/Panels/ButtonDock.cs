namespace Tavro.Menu;

/// <summary>
/// One short column of buttons, in which each keeps its place: hands reach for the bag without looking. What is alike stands behind a button of its own.
/// </summary>
public sealed class ButtonDock : KavrelGrid
{
    /// <summary>Between the column and what slides out of it, and above and below the buttons on their ground.</summary>
    public const float Gap = 4, Rim = 10;

    public Sprite ground = null!;

    /// <summary>As far down as a group may reach that slides out.</summary>
    public int rows = 6;

    /// <summary>The last that was asked for. It stays so behind a window that was opened from it.</summary>
    DockGroup? open;

    public DockGroup? Open
    {
        get => open is { IsFolded: true } ? open : null;
        set => open = value;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Input.Current.PointerPressed += CloseIfElsewhere;
    }

    protected override void OnDisabled() => Input.Current.PointerPressed -= CloseIfElsewhere;

    /// <summary>What is pressed there does its work all the same. A lesson's hand points from outside.</summary>
    void CloseIfElsewhere(Pointer pointer)
    {
        if (Open is not { } group || TutorialUiManager.Instance.isPlaying) return;
        if (!PopupManager.Instance.IsAllPopupClose || SceneMainMenu.controls is not { controlsUI.IsAllPopupClose: true }) return;
        var pressed = Pointing.Current?.Find<IPressTarget>(pointer.Position, out _)?.Object;
        // Whoever has just claimed something reaches for the next while the window still fades over it.
        if (pressed?.GetInParents<MainMenuBasePanel>() is not null) return;
        if (pressed is null || !group.Holds(pressed)) Open = null;
    }

    protected override void Place(List<SceneObject> cells)
    {
        var groups = cells.Select(static cell => cell.Get<DockGroup>()).OfType<DockGroup>().ToList();
        var shown = 0;
        foreach (var group in groups)
        {
            group.Gather();
            group.IsFolded = group.door is not null && group.Buttons.Count > 1;
            group.Place(shown, new Vector2(CellWidth, CellHeight));
            shown += group.IsFolded ? 1 : group.Buttons.Count;
        }
        ground.Enabled = shown > 0;
        ground.Size = new Vector2(CellWidth - Gap, shown * CellHeight + 2 * Rim);
        ground.Object.LocalPosition = new Vector3(0, (1 - shown) * CellHeight / 2, 0);
    }
}
