namespace Tavro.Menu;

/// <summary>
/// One short column of buttons. What is alike stands together, so that a new button comes behind its like. Where the column would get too long, the
/// fullest groups fold behind a button of their own.
/// </summary>
public sealed class ButtonDock : KavrelGrid
{
    const int MostButtons = 5;

    /// <summary>Between the column and what slides out of it, and above and below the buttons on their ground.</summary>
    public const float Gap = 4, Rim = 10;

    public Sprite ground = null!;

    /// <summary>The last that was asked for. It stays so behind a window that was opened from it.</summary>
    DockGroup? open;

    /// <summary>What can be seen while no group is open.</summary>
    public List<SceneObject> Column { get; } = [];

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
        foreach (var group in groups) group.Gather();
        var length = groups.Sum(static group => group.Buttons.Count);
        foreach (var group in groups.OrderByDescending(static group => group.Buttons.Count))
        {
            group.IsFolded = length > MostButtons && group.door is not null && group.Buttons.Count > 1;
            if (group.IsFolded) length -= group.Buttons.Count - 1;
        }
        Column.Clear();
        foreach (var group in groups)
        {
            group.Place(Column.Count, new Vector2(CellWidth, CellHeight));
            if (group.IsFolded) Column.Add(group.door!.Object);
            else Column.AddRange(group.Buttons);
        }
        ground.Enabled = length > 0;
        ground.Size = new Vector2(CellWidth - Gap, length * CellHeight + 2 * Rim);
        ground.Object.LocalPosition = new Vector3(0, (1 - length) * CellHeight / 2, 0);
    }
}
