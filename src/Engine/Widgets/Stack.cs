using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// Places widgets of any size side by side or one below the other on the widget that carries it, which may
/// grow and shrink with them.
/// </summary>
public sealed class Stack : Arranger
{
    public float Gap { get; set; }

    /// <summary>Free space at the left, bottom, right and top.</summary>
    public Vector4 Padding { get; set; }

    /// <summary>Where the whole stands if there is room left over along it: 0 at the start, 1 at the end.</summary>
    public float Align { get; set; }

    /// <summary>Gives the carrying widget just the length that the content takes.</summary>
    public bool Fits { get; set; }

    protected override void Arrange()
    {
        var widgets = new List<Widget>();
        foreach (var child in Object.Children)
            if (child.Active && child.Get<Widget>() is { } widget)
                widgets.Add(widget);
        var across = Arrangement == Arrangement.Horizontal;
        var length = Math.Max(0, widgets.Count - 1) * Gap;
        foreach (var widget in widgets) length += Along(LengthOf(widget));
        if (Get<Widget>() is { } ground) Place(widgets, ground, length, across);
    }

    void Place(List<Widget> widgets, Widget ground, float length, bool across)
    {
        var edges = across ? Padding.X + Padding.Z : Padding.Y + Padding.W;
        if (Fits) ground.Size = across ? ground.Size with { X = length + edges } : ground.Size with { Y = length + edges };
        var inner = new Box(ground.Box.Low + new Vector2(Padding.X, Padding.Y), ground.Box.High - new Vector2(Padding.Z, Padding.W));
        var free = (Along(inner.Size) - length) * Align;
        var pen = across ? inner.Low.X + free : inner.High.Y - free;
        foreach (var widget in widgets)
        {
            var size = LengthOf(widget);
            var place = widget.Object.LocalPosition;
            // Across the stack a widget keeps the place that it was given.
            widget.Object.LocalPosition = across
                ? place with { X = pen + PivotOf(widget) * size.X }
                : place with { Y = pen - (1 - widget.Pivot.Y) * size.Y };
            pen += across ? size.X + Gap : -size.Y - Gap;
        }
    }

    float Along(Vector2 size) => Arrangement == Arrangement.Horizontal ? size.X : size.Y;

    /// <summary>The text of a label without a size stands beside its place, on the side that it is aligned to.</summary>
    static float PivotOf(Widget widget) => widget is Label { Size: { X: 0 } } label
        ? label.Layout.Style.Align switch { TextAlign.Left => 0, TextAlign.Right => 1, _ => .5f }
        : widget.Pivot.X;

    /// <summary>A label without a size is as long as its text.</summary>
    static Vector2 LengthOf(Widget widget) => widget is Label { Size: { X: 0 } } label ? label.TextSize : widget.Size;
}
