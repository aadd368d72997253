/*
 * Keeps drawing calls in a list so that Replay can repeat them on another canvas, in the same
 * order and with a tint. Corners of quads lie together in a second list, into which their calls
 * point. Fills are not kept: Replay lays its own over everything. Clear must come before a new
 * recording, or the calls add up.
 */
using System.Numerics;

namespace Tavro.Engine;

/// <summary>Remembers what a drawable showed, to show it again later. Texts are left out.</summary>
sealed class CanvasRecord : ICanvas
{
    /// <summary>Of a quad only the corners count; they begin at this place in their list.</summary>
    readonly record struct Call(SpriteImage Image, Box? Box, Matrix3x2 Matrix, Colour Colour, bool Light, int Corners = -1);

    /// <summary>
    /// A call with Corners of 0 or more is a quad; the others are pictures, with or without a box.
    /// </summary>
    readonly List<Call> calls = [];
    readonly List<CanvasCorner> corners = [];

    public bool Light { get; set; }

    /// <summary>Everywhere: nobody knows yet from where it will be looked at.</summary>
    public Box View => new(new Vector2(float.NegativeInfinity), new Vector2(float.PositiveInfinity));

    public float Share => 1;

    public void Clear()
    {
        calls.Clear();
        corners.Clear();
        Light = false;
    }

    public void Image(SpriteImage image, in Matrix3x2 matrix, Colour colour, Fill fill = default) =>
        calls.Add(new Call(image, null, matrix, colour, Light));

    public void Image(SpriteImage image, in Box box, in Matrix3x2 matrix, Colour colour, Fill fill = default) =>
        calls.Add(new Call(image, box, matrix, colour, Light));

    public void Quad(SpriteImage image, ReadOnlySpan<CanvasCorner> corners, Fill fill = default)
    {
        // The count is taken before the corners are added, so it points at the first of them.
        // Replay reads four from there, so each quad must bring four.
        calls.Add(new Call(image, null, default, default, Light, this.corners.Count));
        this.corners.AddRange(corners);
    }

    public void Text(TextLayout text, in Matrix3x2 matrix, Colour colour, Fill fill = default) { }

    public void Replay(ICanvas canvas, Colour colour, Fill fill)
    {
        Span<CanvasCorner> quad = stackalloc CanvasCorner[4];
        foreach (var call in calls)
        {
            canvas.Light = call.Light;
            if (call.Corners >= 0)
            {
                // The tint goes into a buffer, so the record stays as it was and can be replayed
                // again.
                for (var i = 0; i < 4; i++) quad[i] = corners[call.Corners + i] with { Colour = corners[call.Corners + i].Colour * colour };
                canvas.Quad(call.Image, quad, fill);
            }
            else if (call.Box is { } box) canvas.Image(call.Image, box, call.Matrix, call.Colour * colour, fill);
            else canvas.Image(call.Image, call.Matrix, call.Colour * colour, fill);
        }
        // The canvas is left without light, whatever it had before.
        canvas.Light = false;
    }
}
