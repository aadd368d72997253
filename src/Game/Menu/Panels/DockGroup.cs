namespace Tavro.Menu;

/// <summary>
/// Buttons of one use, on a sheet of their own. They stand in the dock's column, or are folded: then one button stands for them, and slides them out to the
/// left of it.
/// </summary>
public sealed class DockGroup : Arranger
{
    const float SlideSeconds = .14f;

    /// <summary>Of a column beside the dock's.</summary>
    const int MostRows = 6;

    public Panel sheet = null!;

    /// <summary>Below the buttons that have slid out.</summary>
    public Sprite ground = null!;

    /// <summary>Stands for them in the column. A group without one never folds.</summary>
    public ButtonWithNotification? door;

    /// <summary>On the door, while something behind it is new.</summary>
    public SceneObject? news;

    /// <summary>Beside the door, when the buttons that a player knew have just gone behind it.</summary>
    public ToldOnce? moved;

    ButtonDock dock = null!;
    Vector3 home;
    float shownShare;

    /// <summary>Whoever clicks the door then wants to see what is behind it, and would have closed it; not once he has been to one of its windows.</summary>
    bool isOutByItself;

    public List<SceneObject> Buttons { get; } = [];

    [Live] public bool IsFolded { get; set; }

    /// <summary>Its buttons can be pressed.</summary>
    public bool IsOut => !IsFolded || shownShare == 1;

    public bool IsOpen => dock.Open == this;

    /// <summary>For whoever points at something in the dock: it shall be seen.</summary>
    public static void Reveal(SceneObject thing)
    {
        if (thing.GetInParents<DockGroup>() is not { IsOpen: false } group) return;
        group.dock.Open = group;
        group.isOutByItself = true;
    }

    protected override void OnWake()
    {
        dock = GetInParents<ButtonDock>()!;
        door?.OnClick = OnDoor;
    }

    void OnDoor()
    {
        dock.Open = IsOpen && !isOutByItself ? null : this;
        isOutByItself = false;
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
        var columns = IsFolded ? (Buttons.Count + MostRows - 1) / MostRows : 1;
        var rows = (Buttons.Count + columns - 1) / Math.Max(columns, 1);
        for (var i = 0; i < Buttons.Count; i++)
            Buttons[i].LocalPosition = new Vector3((i / rows + 1 - columns) * cell.X, -(i % rows) * cell.Y, Buttons[i].LocalPosition.Z);
        home = IsFolded ? new Vector3(-cell.X, -Math.Max(0, Math.Min(row, MostRows - rows)) * cell.Y, 0) : new Vector3(0, -row * cell.Y, 0);
        ground.Object.Active = IsFolded;
        ground.Size = new Vector2(columns * cell.X - ButtonDock.Gap, rows * cell.Y + 2 * ButtonDock.Rim);
        ground.Object.LocalPosition = new Vector3((1 - columns) * cell.X / 2, (1 - rows) * cell.Y / 2, 0);
        Slide();
    }

    protected override void OnFrame()
    {
        if (!IsFolded) return;
        CallForAll();
        // Any group slides out over what is told here, and so may a lesson.
        if (dock.Open is null && SceneMainMenu.controls is { controlsUI.IsFreeToGoOn: true }) moved!.Tell();
        else moved!.Hide();
        if (SceneMainMenu.controls is { controlsUI.IsAllPopupClose: false }) isOutByItself = false;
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

    /// <summary>One sign for all that is behind the door: the loudest.</summary>
    void CallForAll()
    {
        var (isLit, hasGift, calls, isNew) = (false, false, false, false);
        foreach (var button in Buttons)
        {
            if (button.Get<StepsBack>() is not { } inside) continue;
            isLit |= inside.dot.Object.Active;
            hasGift |= inside.HasGift;
            calls |= inside.IsCalling;
            isNew |= inside.isNew;
        }
        door!.notification.Active = isLit;
        door.gift.Active = hasGift;
        var sign = door.Get<StepsBack>()!;
        sign.waiting = calls ? 1 : 0;
        sign.isNew = isNew || IsOpen;
        news?.Active = isNew && !IsOpen;
    }
}
