using System.Numerics;

namespace Tavro.Engine;

/// <summary>A colour laid over what is drawn, and how much of it: at share 1 a shape is that colour alone, so a hit can flash white.</summary>
public readonly record struct Fill(Colour Colour, float Share)
{
    public static Fill None => default;
}

/// <summary>Something in the tree that can be seen.</summary>
public abstract class Drawable : Component
{
    /// <summary>Decides before everything else; see <see cref="SortingLayers"/>.</summary>
    public string SortingLayer { get; set; } = "Default";

    public int Order { get; set; }

    public Colour Colour { get; set; } = Colour.White;

    public Fill Fill { get; set; }

    /// <summary>Puts its pictures on the canvas. <paramref name="matrix"/> leads from the object's own space to the world's.</summary>
    public abstract void Draw(ICanvas canvas, in Matrix3x2 matrix);

    /// <summary>The box it fills in its own space, for leaving out what no camera sees; null: always drawn.</summary>
    public virtual Box? Bounds => null;
}

/// <summary>Takes what the drawables of one camera show, back to front.</summary>
public interface ICanvas
{
    /// <summary>One picture; its origin comes to the matrix's origin, one world unit is 100 units of its drawing.</summary>
    void Image(SpriteImage image, in Matrix3x2 matrix, Colour colour, Fill fill = default);

    /// <summary>Any four corners, in the order lower left, upper left, upper right, lower right; places and picture shares 0 to 1 (y down).</summary>
    void Quad(SpriteImage image, ReadOnlySpan<CanvasCorner> corners, Fill fill = default);

    /// <summary>What follows is drawn additively, as light, until switched back.</summary>
    bool Light { get; set; }
}

public readonly record struct CanvasCorner(Vector2 Place, Vector2 Share, Colour Colour);

/// <summary>A rectangle by its lower left and upper right corners.</summary>
public readonly record struct Box(Vector2 Low, Vector2 High)
{
    public Vector2 Size => High - Low;
    public Vector2 Centre => (Low + High) / 2;

    public static Box Around(Vector2 centre, Vector2 size) => new(centre - size / 2, centre + size / 2);

    public bool Contains(Vector2 point) => point.X >= Low.X && point.X <= High.X && point.Y >= Low.Y && point.Y <= High.Y;

    public bool Overlaps(in Box other) =>
        Low.X < other.High.X && other.Low.X < High.X && Low.Y < other.High.Y && other.Low.Y < High.Y;

    public Box Union(in Box other) => new(Vector2.Min(Low, other.Low), Vector2.Max(High, other.High));
}
