using System.Numerics;

namespace Tavro.Engine;

/// <summary>Takes what the drawables of one camera show, back to front.</summary>
public interface ICanvas
{
    /// <summary>One picture; its origin comes to the matrix's origin, one world unit is 100 units of its drawing.</summary>
    void Image(SpriteImage image, in Matrix3x2 matrix, Colour colour, Fill fill = default);

    /// <summary>
    /// A picture stretched over a box, in units of its drawing; borders that it has keep their size.
    /// This is how widgets draw, whose unit is the drawing's own.
    /// </summary>
    void Image(SpriteImage image, in Box box, in Matrix3x2 matrix, Colour colour, Fill fill = default);

    /// <summary>A picture's painted part over a box of the world. Between two whose boxes share an edge no pixel is left out.</summary>
    void Tile(SpriteImage image, in Box place, Colour colour, Fill fill = default) => Quad(image,
    [
        new CanvasCorner(place.Low, new Vector2(0, 1), colour),
        new CanvasCorner(new Vector2(place.Low.X, place.High.Y), Vector2.Zero, colour),
        new CanvasCorner(place.High, new Vector2(1, 0), colour),
        new CanvasCorner(new Vector2(place.High.X, place.Low.Y), Vector2.One, colour),
    ], fill);

    /// <summary>
    /// Any four corners, in the order lower left, upper left, upper right, lower right; places in the world,
    /// picture shares 0 to 1 of its painted part (y down).
    /// </summary>
    void Quad(SpriteImage image, ReadOnlySpan<CanvasCorner> corners, Fill fill = default);

    /// <summary>A text in its own units, its box placed by the matrix.</summary>
    void Text(TextLayout text, in Matrix3x2 matrix, Colour colour, Fill fill = default);

    /// <summary>What follows is drawn additively, as light, until switched back.</summary>
    bool Light { get; set; }

    /// <summary>What the camera sees of the world.</summary>
    Box View { get; }

    /// <summary>How much of the last frame has been reached: what moves without an object goes this far from its last place.</summary>
    float Share { get; }
}

public readonly record struct CanvasCorner(Vector2 Place, Vector2 Share, Colour Colour);
