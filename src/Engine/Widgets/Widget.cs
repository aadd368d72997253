using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// A rectangle of the interface, measured in units of which the screen's height has 720. By itself it shows
/// nothing and serves as an area; pictures and texts derive from it.
/// </summary>
public partial class Widget : Drawable
{
    Vector2 size;

    public Vector2 Size
    {
        get => size;
        set
        {
            if (size == value) return;
            size = value;
            if (Running) SizeChanged();
        }
    }

    /// <summary>The point of the rectangle that stands at the object's place, as shares of its size.</summary>
    public Vector2 Pivot { get; set; } = new(.5f);

    /// <summary>Within one panel the higher depth stands in front; at the same depth what comes later in the tree does.</summary>
    public int Depth { get; set; }

    /// <summary>How visible it and everything on it is; the colour's own cover counts for itself alone.</summary>
    public override float Alpha { get; set; } = 1;

    /// <summary>The rectangle in the object's own space.</summary>
    public virtual Box Box => new(-Pivot * size, (Vector2.One - Pivot) * size);

    public override Box? Bounds => Box;

    public override DrawPlace PlaceAt(float depth) => new(Panel?.DepthInTree ?? 0, Depth);

    public override float AlphaInTree => Alpha * base.AlphaInTree;

    /// <summary>How much further down it can be touched, for the words that stand below a picture.</summary>
    public float TouchedBelow { get; set; }

    /// <summary>Whether a place in the world lies on the part of it that can be seen, or touched.</summary>
    public bool Covers(Vector2 place)
    {
        var here = Object.ToLocal(place);
        return (Box.Contains(here) || TouchedBelow > 0 && Box.Contains(here + new Vector2(0, TouchedBelow))) && (Clip is not { } clip || clip.Contains(place));
    }

    public override void Draw(ICanvas canvas, in Matrix3x2 matrix) { }

    /// <summary>Overriding classes call this first: it puts the widget in its place.</summary>
    protected internal override void OnEnabled()
    {
        Arrange();
        TellArranger();
    }

    protected internal override void OnDisabled() => TellArranger();
}
