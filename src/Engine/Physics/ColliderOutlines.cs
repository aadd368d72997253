/*
 * Draws the bounds of each running collider as a faint fill with four thin edges over it, in the
 * colour that ColourOf gives.
 */
using System.Numerics;

namespace Tavro.Engine;

/// <summary>Draws the upright box around every collider that is switched on, for whoever fits them to the pictures.</summary>
public sealed class ColliderOutlines : Drawable
{
    const float Thickness = .025f;

    [Live] public Func<Collider, Colour> ColourOf { get; set; } = static _ => Colour.White;

    public override void Draw(ICanvas canvas, in Matrix3x2 matrix)
    {
        foreach (var collider in World.Scene.GetAll<Collider>())
        {
            // A ground line is 20,000 units wide and 100 deep, so its fill would tint whatever
            // lies below it.
            if (!collider.Running || collider is GroundLine) continue;
            var (low, high, colour) = (collider.Bounds.Low, collider.Bounds.High, ColourOf(collider));
            Paint(canvas, low, high, colour.WithAlpha(.15f));
            // Edges lie within the box: with low.Y at 0 this one fills 0 to .025.
            Paint(canvas, low, high with { Y = low.Y + Thickness }, colour);
            Paint(canvas, low with { Y = high.Y - Thickness }, high, colour);
            Paint(canvas, low, high with { X = low.X + Thickness }, colour);
            Paint(canvas, low with { X = high.X - Thickness }, high, colour);
        }
    }

    /// <summary>
    /// Texture places count downwards while the world's y goes up, so the low corner gets (0, 1).
    /// </summary>
    static void Paint(ICanvas canvas, Vector2 low, Vector2 high, Colour colour) => canvas.Quad(Shapes.Plain,
    [
        new(low, Vector2.UnitY, colour), new(low with { Y = high.Y }, Vector2.Zero, colour),
        new(high, Vector2.UnitX, colour), new(high with { Y = low.Y }, Vector2.One, colour),
    ]);
}
