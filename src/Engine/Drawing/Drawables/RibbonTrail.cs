using System.Numerics;

namespace Tavro.Engine;

/// <summary>A band along the way that its object took: behind a blade, an arrow, a dash.</summary>
public class RibbonTrail : Drawable
{
    const int MostPoints = 64;

    readonly (Vector2 Place, float Age)[] points = new (Vector2, float)[MostPoints];
    int count;

    /// <summary>Stretched along the band, its left edge at the object; null for a plain band with soft sides.</summary>
    public SpriteImage? Image { get; set; }

    /// <summary>Seconds until the end of the band has caught up.</summary>
    public float Life { get; set; } = .25f;

    /// <summary>World units, at the object and at the far end.</summary>
    public Vector2 Width { get; set; } = new(.3f, 0);

    public Colour EndColour { get; set; } = Colour.Clear;

    /// <summary>A new piece begins when the object has come this far.</summary>
    public float Step { get; set; } = .08f;

    public bool Light { get; set; }

    /// <summary>Off: the band runs out where it is.</summary>
    [Live] public bool Emitting { get; set; } = true;

    /// <summary>The band comes out from behind what draws it.</summary>
    public override DrawPlace PlaceAt(float depth) => base.PlaceAt(depth + .001f);

    /// <summary>Forgets the way, as after a jump to another place.</summary>
    public void Clear() => count = 0;

    protected internal override void OnEnabled() => Clear();

    protected internal override void OnLateFrame()
    {
        for (var i = 0; i < count; i++) points[i].Age += Clock.Delta;
        while (count > 0 && points[count - 1].Age > Life) count--;
        if (!Emitting) return;
        var place = Object.Matrix.Translation;
        // The first point goes with the object; where it has come far enough it stays and a new one goes on.
        if (count < 2 || Vector2.Distance(points[1].Place, place) >= Step)
        {
            count = Math.Min(count + 1, MostPoints);
            Array.Copy(points, 0, points, 1, count - 1);
        }
        points[0] = (place, 0);
    }

    public override void Draw(ICanvas canvas, in Matrix3x2 matrix)
    {
        if (count < 2) return;
        canvas.Light = Light;
        var place = Emitting ? matrix.Translation : points[0].Place;
        var (side, share) = (SideAt(0, place), points[0].Age / Life);
        Span<CanvasCorner> corners = stackalloc CanvasCorner[4];
        for (var i = 1; i < count; i++)
        {
            var (next, age) = points[i];
            var (nextSide, nextShare) = (SideAt(i, place), Math.Min(1, age / Life));
            var (near, far) = (Colour.Lerp(Colour, EndColour * Colour, share), Colour.Lerp(Colour, EndColour * Colour, nextShare));
            corners[0] = new CanvasCorner(place - side, new Vector2(share, 1), near);
            corners[1] = new CanvasCorner(place + side, new Vector2(share, 0), near);
            corners[2] = new CanvasCorner(next + nextSide, new Vector2(nextShare, 0), far);
            corners[3] = new CanvasCorner(next - nextSide, new Vector2(nextShare, 1), far);
            canvas.Quad(Image ?? Shapes.Line, corners, Fill);
            (place, side, share) = (next, nextSide, nextShare);
        }
    }

    /// <summary>Half of the width, square to the way there.</summary>
    Vector2 SideAt(int point, Vector2 before)
    {
        var way = (point == 0 ? before : points[point - 1].Place) - points[Math.Min(point + 1, count - 1)].Place;
        if (way == Vector2.Zero) return Vector2.Zero;
        way = Vector2.Normalize(way);
        var width = Width.X + (Width.Y - Width.X) * Math.Min(1, points[point].Age / Life);
        return new Vector2(-way.Y, way.X) * (width / 2);
    }
}
