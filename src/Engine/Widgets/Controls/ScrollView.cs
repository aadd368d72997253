using System.Numerics;

namespace Tavro.Engine;

public enum ScrollMovement { Vertical, Horizontal, Both }

/// <summary>
/// Lets the panel on its object be pushed about under a finger or the wheel. Content that is too far out springs
/// back, and a push runs on for a while. Always in real time.
/// </summary>
public sealed class ScrollView : Component, IPressTarget, IDragTarget, IWheelTarget
{
    const float Threshold = 8, Friction = 4.5f, Spring = 14, WheelStep = 90, Stop = 4;

    Panel panel = null!;
    Vector2 velocity;
    Vector2 last;
    Vector2 pending;
    bool dragged;

    public ScrollMovement Movement { get; set; }

    /// <summary>Where content stands that is smaller than the view: 0 at the top or left, ½ in the middle.</summary>
    public float ContentPivot { get; set; }

    /// <summary>Off while the content has no end in this direction, as a recycling list's middle.</summary>
    public bool Restrict { get; set; } = true;

    /// <summary>Measures what scrolls where not all of it exists, as in a list that uses a few rows for hundreds.</summary>
    public Func<Box>? Whole { get; set; }

    /// <summary>Runs when a finger or the wheel leaves the content to itself, and again when that has come to rest.</summary>
    public Signal OnFree { get; set; } = new();

    protected internal override void OnWake() => panel = Object.GetOrAdd<Panel>();

    /// <summary>Back to the beginning, at once.</summary>
    public void ResetPosition()
    {
        velocity = pending = default;
        Shift(Excess(start: true));
    }

    /// <summary>The share of the content's length that the view can show at once.</summary>
    public float VisibleShare => ContentBox() is { } content ? Math.Min(1, Length(panel.Box) / Math.Max(1, Length(content))) : 1;

    /// <summary>How far along the content it stands: 0 at the top or left, 1 at the end.</summary>
    [Live]
    public float Reached
    {
        get => ContentBox() is { } content ? Math.Clamp(Passed(content) / Math.Max(1, Length(content) - Length(panel.Box)), 0, 1) : 0;
        set
        {
            if (ContentBox() is not { } content) return;
            velocity = pending = default;
            var way = Math.Clamp(value, 0, 1) * Math.Max(0, Length(content) - Length(panel.Box)) - Passed(content);
            Shift(Movement == ScrollMovement.Horizontal ? new Vector2(-way, 0) : new Vector2(0, way));
        }
    }

    float Length(Box box) => Movement == ScrollMovement.Horizontal ? box.Size.X : box.Size.Y;

    /// <summary>How much of the content lies before the view.</summary>
    float Passed(Box content) => Movement == ScrollMovement.Horizontal ? panel.Box.Low.X - content.Low.X : content.High.Y - panel.Box.High.Y;

    /// <summary>How far the content will still run by itself.</summary>
    public Vector2 Ahead => velocity / Friction + pending;

    /// <summary>Moves content at once; positive to the right and up.</summary>
    public void Shift(Vector2 way)
    {
        if (way == default) return;
        Object.LocalPosition += new Vector3(way, 0);
        panel.ClipOffset -= way;
    }

    /// <summary>Glides until this object stands in the view's middle, as far as the content's ends allow.</summary>
    public void ShowInMiddle(SceneObject thing)
    {
        var place = Object.ToLocal(new Vector2(thing.Position.X, thing.Position.Y));
        pending = Only(panel.Box.Centre - place);
        velocity = default;
    }

    /// <summary>Stops a throw, but nothing that is on its way to a certain place.</summary>
    public void PressBegins(Press press) => velocity = default;

    public void PressEnds(Press press, bool counts) { }

    public bool WantsDrag(Vector2 way) => Movement switch
    {
        ScrollMovement.Vertical => Math.Abs(way.Y) > Threshold && Math.Abs(way.Y) > Math.Abs(way.X),
        ScrollMovement.Horizontal => Math.Abs(way.X) > Threshold && Math.Abs(way.X) > Math.Abs(way.Y),
        _ => way.Length() > Threshold,
    };

    public void DragBegins(Press press)
    {
        dragged = true;
        velocity = pending = default;
        last = PlaceOf(press);
    }

    public void Drag(Press press)
    {
        var now = PlaceOf(press);
        var way = Only(now - last);
        last = now;
        // Beyond its end content follows only half as far.
        if (Restrict && Vector2.Dot(Excess(), way) < 0) way /= 2;
        Shift(way);
        velocity = Vector2.Lerp(velocity, way / Clock.RealDelta, .5f);
    }

    public void DragEnds(Press press)
    {
        dragged = false;
        Leave();
    }

    /// <summary>What is too far out springs back first.</summary>
    void Leave()
    {
        if (!Restrict || Excess() == default) OnFree.Invoke();
    }

    public bool TurnWheel(float notches)
    {
        if (Movement == ScrollMovement.Horizontal) pending += new Vector2(notches * WheelStep, 0);
        else pending -= new Vector2(0, notches * WheelStep);
        Leave();
        return true;
    }

    Vector2 PlaceOf(Press press) => Object.Parent!.ToLocal(press.Place);

    Vector2 Only(Vector2 way) => Movement switch
    {
        ScrollMovement.Vertical => way with { X = 0 },
        ScrollMovement.Horizontal => way with { Y = 0 },
        _ => way,
    };

    protected internal override void OnLateFrame()
    {
        if (dragged)
        {
            // A finger that rests before it lets go throws nothing.
            velocity *= .8f;
            return;
        }
        var excess = Restrict ? Excess() : default;
        if (velocity == default && pending == default && excess == default) return;
        var seconds = Clock.RealDelta;
        var glide = pending * Math.Min(1, Spring * seconds);
        pending -= glide;
        if (Vector2.Dot(excess, pending) < 0) pending = default;
        velocity *= Math.Max(0, 1 - Friction * seconds);
        if (Vector2.Dot(excess, velocity) < 0) velocity *= .7f;
        Shift(glide + velocity * seconds + excess * Math.Min(1, Spring * seconds));
        if (velocity.Length() > Stop || pending.Length() > .5f || excess.Length() > .5f) return;
        Shift(Restrict ? Excess() : default);
        velocity = pending = default;
        OnFree.Invoke();
    }

    /// <summary>The way that the content has to go until it fills the view again or stands where it belongs.</summary>
    Vector2 Excess(bool start = false)
    {
        if (ContentBox() is not { } content) return default;
        var view = panel.Box;
        return Only(new Vector2(
            Way(content.Low.X, content.High.X, view.Low.X, view.High.X, start ? 0 : null),
            -Way(-content.High.Y, -content.Low.Y, -view.High.Y, -view.Low.Y, start ? 0 : null)));
    }

    float Way(float first, float last, float from, float to, float? share)
    {
        var free = to - from - (last - first);
        if (free >= 0) return from + free * ContentPivot - first;
        if (share is not null || first > from) return from - first;
        return last < to ? to - last : 0;
    }

    Box? ContentBox()
    {
        if (Whole is { } whole) return whole();
        Box? all = null;
        Collect(Object, Vector2.Zero, Vector2.One, ref all);
        return all;
    }

    /// <summary>Widgets on others count, too; what hangs out of a nested panel does not.</summary>
    static void Collect(SceneObject thing, Vector2 shift, Vector2 scale, ref Box? all)
    {
        for (var i = 0; i < thing.Children.Count; i++)
        {
            var child = thing.Children[i];
            if (!child.Active) continue;
            var place = shift + new Vector2(child.LocalPosition.X, child.LocalPosition.Y) * scale;
            var size = scale * child.LocalScale;
            var widget = child.Get<Widget>();
            if (widget is { Size: { X: > 0, Y: > 0 } })
            {
                var box = new Box(widget.Box.Low * size + place, widget.Box.High * size + place);
                all = all?.Union(box) ?? box;
            }
            else Collect(child, place, size, ref all);
        }
    }
}
