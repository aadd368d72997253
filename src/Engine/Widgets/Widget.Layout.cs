using System.Numerics;

namespace Tavro.Engine;

/// <summary>Where on the widget below it something is fixed.</summary>
public enum Anchor { None, Centre, Left, Right, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight }

/// <summary>Which of its sides grow with the widget below it.</summary>
public enum Stretch { None, Width, Height, Both }

public partial class Widget
{
    [Authored] Vector2 anchoredAt;

    /// <summary>
    /// The point of the widget below that the object's place is counted from, whatever that one's size. Moving
    /// the object later, as animations do, is not undone: only the point's own changes are added.
    /// </summary>
    public Anchor Anchor { get; set; }

    public Stretch Stretch { get; set; }

    /// <summary>What a stretched widget leaves free at the left, bottom, right and top.</summary>
    public Vector4 Margin
    {
        get;
        set
        {
            field = value;
            if (Running) Arrange();
        }
    }

    void Arrange()
    {
        if (Anchor == Anchor.None && Stretch == Stretch.None || AreaBelow() is not { } area) return;
        if (Stretch != Stretch.None)
        {
            area = new Box(area.Low + new Vector2(Margin.X, Margin.Y), area.High - new Vector2(Margin.Z, Margin.W));
            Size = new Vector2(
                Stretch is Stretch.Width or Stretch.Both ? Math.Max(0, area.Size.X) : size.X,
                Stretch is Stretch.Height or Stretch.Both ? Math.Max(0, area.Size.Y) : size.Y);
        }
        var at = Share(Anchor);
        if (Stretch is Stretch.Width or Stretch.Both) at.X = Pivot.X;
        if (Stretch is Stretch.Height or Stretch.Both) at.Y = Pivot.Y;
        var point = area.Low + area.Size * at;
        if (point == anchoredAt) return;
        Object.LocalPosition += new Vector3(point - anchoredAt, 0);
        anchoredAt = point;
    }

    /// <summary>The rectangle of the widget below, as seen from this object's parent.</summary>
    Box? AreaBelow()
    {
        var shift = Vector2.Zero;
        for (var place = Object.Parent; place is not null; place = place.Parent)
        {
            if (place.Get<Widget>() is { } below) return new Box(below.Box.Low - shift, below.Box.High - shift);
            shift += new Vector2(place.LocalPosition.X, place.LocalPosition.Y);
        }
        return null;
    }

    static Vector2 Share(Anchor anchor) => new(
        anchor switch
        {
            Anchor.Left or Anchor.TopLeft or Anchor.BottomLeft => 0,
            Anchor.Right or Anchor.TopRight or Anchor.BottomRight => 1,
            _ => .5f,
        },
        anchor switch
        {
            Anchor.Bottom or Anchor.BottomLeft or Anchor.BottomRight => 0,
            Anchor.Top or Anchor.TopLeft or Anchor.TopRight => 1,
            _ => .5f,
        });

    void SizeChanged()
    {
        ArrangeBelow(Object);
        TellArranger();
    }

    static void ArrangeBelow(SceneObject thing)
    {
        foreach (var child in thing.Children)
        {
            if (!child.ActiveInTree) continue;
            if (child.Get<Widget>() is { } widget) widget.Arrange();
            else ArrangeBelow(child);
        }
    }

    private protected void TellArranger()
    {
        if (Object.Parent?.Get<Arranger>() is { } arranger) arranger.ArrangeSoon();
    }
}
