/*
 * Draws a connector by showing two adjoining sides of a rectangle stretched between two objects.
 * UpdateLine hides all sides, fills in missing references, then picks a shape from the leaving
 * direction and the signs of the offset; the shape goes through Join, which lights its sides and
 * calls SetAnchor. This class runs it only at start, so ends that move later need another call.
 */
namespace Tavro.HeroUI;

/// <summary>In which direction a connector leaves its start.</summary>
public enum LineEmit { None, Horizontal, Vertical }

/// <summary>A connector with one corner, for trees that have no drawn ways: two sides of the rectangle between its ends.</summary>
public sealed class LineSkill : Component
{
    public LineEmit emit;

    /// <summary>The object that it lies on, unless set.</summary>
    public SceneObject? start;

    public SceneObject? target;

    public SceneObject activeTop = null!, activeLeft = null!, activeRight = null!, activeDown = null!;
    public SceneObject darkTop = null!, darkLeft = null!, darkRight = null!, darkDown = null!;

    /// <summary>The rectangle; its own widget unless set.</summary>
    public Widget? anchor;

    protected override void OnStart() => UpdateLine();

    public void UpdateLine()
    {
        Top(false);
        Left(false);
        Right(false);
        Bottom(false);
        anchor ??= Get<Widget>()!;
        start ??= Object.Parent!;
        // Without a target all sides stay hidden.
        if (target is null) return;
        var way = PlaceOf(target) - PlaceOf(start);
        // Positive Y is up. Horizontal with an offset of (120, -40) gives RightDown: along the
        // top, then down the right side. A zero offset counts as positive for Horizontal, but for
        // Vertical it matches nothing and no side is shown.
        Action? shape = (emit, way.X, way.Y) switch
        {
            (LineEmit.Vertical, > 0, > 0) => UpRight,
            (LineEmit.Vertical, < 0, > 0) => UpLeft,
            (LineEmit.Vertical, > 0, < 0) => DownRight,
            (LineEmit.Vertical, < 0, < 0) => DownLeft,
            (LineEmit.Horizontal, >= 0, >= 0) => RightUp,
            (LineEmit.Horizontal, < 0, >= 0) => LeftUp,
            (LineEmit.Horizontal, >= 0, < 0) => RightDown,
            (LineEmit.Horizontal, < 0, < 0) => LeftDown,
            _ => null,
        };
        shape?.Invoke();
    }

    public void UpRight() => Join(Left, Top);
    public void UpLeft() => Join(Right, Top);
    public void DownRight() => Join(Left, Bottom);
    public void DownLeft() => Join(Right, Bottom);
    public void RightUp() => Join(Bottom, Right);
    public void RightDown() => Join(Top, Right);
    public void LeftUp() => Join(Bottom, Left);
    public void LeftDown() => Join(Top, Left);

    public void Top(bool isShown) => activeTop.Active = darkTop.Active = isShown;
    public void Left(bool isShown) => activeLeft.Active = darkLeft.Active = isShown;
    public void Right(bool isShown) => activeRight.Active = darkRight.Active = isShown;
    public void Bottom(bool isShown) => activeDown.Active = darkDown.Active = isShown;

    /// <summary>Stretches the rectangle from one end to the other.</summary>
    public void SetAnchor()
    {
        var (from, to) = (PlaceOf(start!), PlaceOf(target!));
        anchor!.Size = Vector2.Abs(to - from);
        anchor.Object.LocalPosition = new Vector3((from + to) / 2, 0);
    }

    /// <summary>
    /// Hides nothing itself, so sides shown earlier remain unless UpdateLine has cleared them.
    /// </summary>
    void Join(Action<bool> leaving, Action<bool> arriving)
    {
        leaving(true);
        arriving(true);
        SetAnchor();
    }

    /// <summary>
    /// Measured in the space of the anchor's parent, where SetAnchor also places it, so moving or
    /// resizing the anchor leaves the result unchanged.
    /// </summary>
    Vector2 PlaceOf(SceneObject end) => anchor!.Object.Parent!.ToLocal(end.ToWorld(Vector2.Zero));
}
