using System.Numerics;

namespace Tavro.Engine;

/// <summary>Remembers what a drawable showed, to show it again later. Texts are left out.</summary>
sealed class CanvasRecord : ICanvas
{
    readonly record struct Call(SpriteImage Image, Box? Box, Matrix3x2 Matrix, Colour Colour, bool Light);

    readonly List<Call> calls = [];
    readonly List<(SpriteImage Image, CanvasCorner A, CanvasCorner B, CanvasCorner C, CanvasCorner D)> quads = [];

    public bool Light { get; set; }

    /// <summary>Everywhere: nobody knows yet from where it will be looked at.</summary>
    public Box View => new(new Vector2(float.NegativeInfinity), new Vector2(float.PositiveInfinity));

    public float Share => 1;

    public void Clear()
    {
        calls.Clear();
        quads.Clear();
        Light = false;
    }

    public void Image(SpriteImage image, in Matrix3x2 matrix, Colour colour, Fill fill = default) =>
        calls.Add(new Call(image, null, matrix, colour, Light));

    public void Image(SpriteImage image, in Box box, in Matrix3x2 matrix, Colour colour, Fill fill = default) =>
        calls.Add(new Call(image, box, matrix, colour, Light));

    public void Quad(SpriteImage image, ReadOnlySpan<CanvasCorner> corners, Fill fill = default) =>
        quads.Add((image, corners[0], corners[1], corners[2], corners[3]));

    public void Text(TextLayout text, in Matrix3x2 matrix, Colour colour, Fill fill = default) { }

    public void Replay(ICanvas canvas, Colour colour, Fill fill)
    {
        foreach (var call in calls)
        {
            canvas.Light = call.Light;
            if (call.Box is { } box) canvas.Image(call.Image, box, call.Matrix, call.Colour * colour, fill);
            else canvas.Image(call.Image, call.Matrix, call.Colour * colour, fill);
        }
        canvas.Light = false;
        foreach (var (image, a, b, c, d) in quads)
            canvas.Quad(image, [Tint(a), Tint(b), Tint(c), Tint(d)], fill);

        CanvasCorner Tint(CanvasCorner corner) => corner with { Colour = corner.Colour * colour };
    }
}
