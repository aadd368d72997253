using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// A sheet of the interface. Everything on it is drawn together, in front of sheets with a lower depth, and may be
/// cut off at its edge. Scrolling moves the panel's object and shifts the cut the other way.
/// </summary>
public sealed class Panel : Widget
{
    /// <summary>Shows only what lies within its rectangle.</summary>
    public bool Clips { get; set; }

    Vector2 clipOffset;

    /// <summary>Where the rectangle's middle stands, off the object's own place.</summary>
    public Vector2 ClipOffset
    {
        get => clipOffset;
        set
        {
            if (clipOffset == value) return;
            clipOffset = value;
            ClipMoved?.Invoke(this);
        }
    }

    /// <summary>One listener at a time: the list that lives on this panel.</summary>
    [Live] public Action<Panel>? ClipMoved { get; set; }

    public override Box Box => new(base.Box.Low + clipOffset, base.Box.High + clipOffset);

    /// <summary>Counted from the panel below, so that a window brings its inner sheets along.</summary>
    internal int DepthInTree => Depth + (Panel?.DepthInTree ?? 0);

    /// <summary>The part of the world in which what lies on it can be seen; null: all.</summary>
    internal Box? Window
    {
        get
        {
            var outer = Clip;
            if (!Clips) return outer;
            var own = Box.Through(Object.Matrix);
            return outer is { } limit ? own.Common(limit) : own;
        }
    }

    /// <summary>In front of all panels beside it, which keep their order. Between two there is room for nine inner ones.</summary>
    public void BringToFront()
    {
        if (Object.Parent is not { } parent) return;
        var depth = 0;
        foreach (var panel in parent.Children.Select(static child => child.Get<Panel>()).OfType<Panel>().OrderBy(static panel => panel.Depth).ToArray())
            if (panel != this)
                panel.Depth = depth += 10;
        Depth = depth + 10;
    }

    /// <summary>Behind everything on it.</summary>
    public override DrawPlace PlaceAt(float depth) => new(DepthInTree, float.MinValue);
}
