using System.Numerics;

namespace Tavro.Engine;

/// <summary>Shows one picture at its object's place.</summary>
public class SpriteRenderer : Drawable
{
    public SpriteImage? Image { get; set; }

    /// <summary>Mirrors the picture left to right about the object's place, and nothing else of the object.</summary>
    public bool Flip { get; set; }

    public override Box? Bounds
    {
        get
        {
            if (Image is not { } image) return new Box(Vector2.Zero, Vector2.Zero);
            var (low, high) = image.Bounds;
            return Flip ? new Box(new Vector2(-high.X, low.Y), new Vector2(-low.X, high.Y)) : image.Bounds;
        }
    }

    public override void Draw(ICanvas canvas, in Matrix3x2 matrix)
    {
        if (Image is { } image) canvas.Image(image, Flip ? Matrix3x2.CreateScale(-1, 1) * matrix : matrix, Shown, Fill);
    }
}
