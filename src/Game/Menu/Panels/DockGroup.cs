namespace Tavro.Menu;

/// <summary>
/// Buttons of one use, on a sheet of their own. They stand in the dock's column, or are folded: then one button stands for them, and slides them out to the
/// left of it.
/// </summary>
public sealed class DockGroup : Arranger
{
    const float SlideSeconds = .14f;

    /// <summary>Buttons side by side that have slid out.</summary>
    const int PerLine = 2;

    public Panel sheet = null!;

    /// <summary>Below the buttons that have slid out.</summary>
    public Sprite ground = null!;

    /// <summary>Stands for them in the column. A group without one never folds.</summary>
    public ButtonWithNotification? door;

    ButtonDock dock = null!;
    Vector3 home;
    float shownShare;

    public List<SceneObject> Buttons { get; } = [];

    [Live] public bool IsFolded { get; set; }

    /// <summary>Its buttons can be pressed.</summary>
    public bool IsOut => !IsFolded || shownShare == 1;

    public bool IsOpen => dock.Open == this;

    /// <summary>For whoever points at something in the dock: it shall be seen.</summary>
    public static void Reveal(SceneObject thing)
    {
        if (thing.GetInParents<DockGroup>() is { } group) group.dock.Open = group;
    }

    protected override void OnWake()
    {
        dock = GetInParents<ButtonDock>()!;
        door?.OnClick = () => dock.Open = IsOpen ? null : this;
    }

    public bool Holds(SceneObject pressed) => pressed.GetInParents<DockGroup>() == this || pressed.GetInParents<ButtonWithNotification>() == door;

    protected override void Arrange() => dock.Reposition();

    /// <summary>The buttons that are on now; others come and go.</summary>
    internal void Gather()
    {
        Buttons.Clear();
        foreach (var child in Object.Children)
            if (child.Active && child.Get<Button>() is not null)
                Buttons.Add(child);
    }

    /// <param name="row">Where it begins in the dock's column.</param>
    /// <param name="cell">The room of a button.</param>
    internal void Place(int row, Vector2 cell)
    {
        door?.Object.Active = IsFolded;
        door?.Object.LocalPosition = new Vector3(0, -row * cell.Y, 0);
        var columns = IsFolded ? PerLine : 1;
        var rows = (Buttons.Count + columns - 1) / columns;
        for (var i = 0; i < Buttons.Count; i++)
            Buttons[i].LocalPosition = new Vector3((i % columns + 1 - columns) * cell.X, -(i / columns) * cell.Y, Buttons[i].LocalPosition.Z);
        home = IsFolded ? new Vector3(-cell.X, -Math.Min(row, dock.rows - rows) * cell.Y, 0) : new Vector3(0, -row * cell.Y, 0);
        ground.Object.Active = IsFolded;
        ground.Size = new Vector2(columns * cell.X - ButtonDock.Gap, rows * cell.Y + 2 * ButtonDock.Rim);
        ground.Object.LocalPosition = new Vector3((1 - columns) * cell.X / 2, (1 - rows) * cell.Y / 2, 0);
        Slide();
    }

    protected override void OnFrame()
    {
        if (!IsFolded) return;
        CallForAll();
        var way = IsOpen ? 1 : -1;
        var share = Math.Clamp(shownShare + way * Clock.RealDelta / SlideSeconds, 0, 1);
        if (share == shownShare) return;
        shownShare = share;
        Slide();
    }

    /// <summary>It comes from behind the column, whose edge cuts it off.</summary>
    void Slide()
    {
        var hidden = IsFolded ? ground.Size.X * (1 - Easing.OutCubic.At(shownShare)) : 0;
        Object.LocalPosition = home + new Vector3(hidden, 0, 0);
        sheet.Clips = hidden > 0;
        sheet.Size = ground.Size;
        sheet.ClipOffset = ground.Object.LocalPosition.AsVector2() - new Vector2(hidden, 0);
    }

    /// <summary>The door wears a dot for all that is behind it.</summary>
    void CallForAll()
    {
        var (isLit, hasGift) = (false, false);
        foreach (var button in Buttons)
        {
            if (button.Get<ButtonWithNotification>() is not { notification.Active: true } lit) continue;
            (isLit, hasGift) = (true, hasGift || lit.gift.Active);
        }
        (door!.notification.Active, door.gift.Active) = (isLit, hasGift);
    }
}
