using System.Numerics;

namespace Tavro.Engine;

/// <summary>An edge of one colour round another drawable of its object, a sprite or a whole figure, so that it stands out from what is behind it.</summary>
public class Rim : Drawable
{
    static readonly Vector2[] Corners = [new(1, 1), new(-1, 1), new(-1, -1), new(1, -1)];

    readonly CanvasRecord record = new();

    public Drawable Of { get; set; } = null!;

    /// <summary>In world units.</summary>
    public float Width { get; set; } = .03f;

    public override DrawPlace PlaceAt(float depth) => Of.PlaceAt(depth + .0005f);

    public override void Draw(ICanvas canvas, in Matrix3x2 matrix)
    {
        if (Colour.A <= 0 || Of.IfAlive() is not { } source) return;
        foreach (var corner in Corners)
        {
            record.Clear();
            source.Draw(record, source.Object.Matrix * Matrix3x2.CreateTranslation(corner * Width));
            record.Replay(canvas, Colour.White.WithAlpha(Colour.A), new Fill(Colour, 1));
        }
    }
}
