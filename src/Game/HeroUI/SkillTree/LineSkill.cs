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
        ShowSides(false, false, false, false);
        anchor ??= Get<Widget>()!;
        start ??= Object.Parent!;
        if (target is null) return;
        var (from, to) = (PlaceOf(start), PlaceOf(target));
        var (isUp, isRight) = (to.Y >= from.Y, to.X >= from.X);
        if (emit == LineEmit.Horizontal) ShowSides(top: !isUp, left: !isRight, right: isRight, bottom: isUp);
        else if (emit == LineEmit.Vertical && to.X != from.X && to.Y != from.Y) ShowSides(top: isUp, left: isRight, right: !isRight, bottom: !isUp);
        else return;
        anchor.Size = Vector2.Abs(to - from);
        anchor.Object.LocalPosition = new Vector3((from + to) / 2, 0);
    }

    Vector2 PlaceOf(SceneObject end) => anchor!.Object.Parent!.ToLocal(end.ToWorld(Vector2.Zero));

    void ShowSides(bool top, bool left, bool right, bool bottom)
    {
        activeTop.Active = darkTop.Active = top;
        activeLeft.Active = darkLeft.Active = left;
        activeRight.Active = darkRight.Active = right;
        activeDown.Active = darkDown.Active = bottom;
    }
}
