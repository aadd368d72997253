using System.Numerics;

namespace Tavro.Engine;

/// <summary>Draws a share of a picture, cut straight or like a slice of cake that begins at the top.</summary>
static class PartialPicture
{
    public static void Draw(ICanvas canvas, SpriteImage image, Box box, in Matrix3x2 matrix, FillFrom from, float amount, Colour colour, Fill fill)
    {
        var cutter = new Cutter(canvas, image, box, matrix, colour, fill);
        switch (from)
        {
            case FillFrom.Left: cutter.Piece(new(0, 0), new(0, 1), new(amount, 1), new(amount, 0)); break;
            case FillFrom.Right: cutter.Piece(new(1 - amount, 0), new(1 - amount, 1), new(1, 1), new(1, 0)); break;
            case FillFrom.Bottom: cutter.Piece(new(0, 0), new(0, amount), new(1, amount), new(1, 0)); break;
            case FillFrom.Top: cutter.Piece(new(0, 1 - amount), new(0, 1), new(1, 1), new(1, 1 - amount)); break;
            default: Slice(cutter, amount, from == FillFrom.Anticlockwise); break;
        }
    }

    /// <summary>Goes from corner to corner of the picture's edge: each piece is a triangle from the middle.</summary>
    static void Slice(in Cutter cutter, float amount, bool back)
    {
        var middle = new Vector2(.5f);
        for (var eighth = 0; eighth < 8 && amount * 8 > eighth; eighth++)
        {
            var (start, end) = (EdgeAt(eighth / 8f), EdgeAt(Math.Min(amount, (eighth + 1) / 8f)));
            if (back) (start.X, end.X) = (1 - start.X, 1 - end.X);
            cutter.Piece(middle, start, end, middle);
        }
    }

    /// <summary>Where a ray from the middle meets the square's edge, a share of a turn clockwise from straight up.</summary>
    static Vector2 EdgeAt(float turn)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        return new Vector2(sin, cos) / Math.Max(Math.Abs(sin), Math.Abs(cos)) / 2 + new Vector2(.5f);
    }

    readonly ref struct Cutter(ICanvas canvas, SpriteImage image, Box box, Matrix3x2 matrix, Colour colour, Fill fill)
    {
        /// <summary>Corners as shares of the painted part, y up.</summary>
        public void Piece(Vector2 a, Vector2 b, Vector2 c, Vector2 d) => canvas.Quad(image, [Corner(a), Corner(b), Corner(c), Corner(d)], fill);

        CanvasCorner Corner(Vector2 share)
        {
            var inDrawing = image.Painted.Low + image.Painted.Size * share;
            return new CanvasCorner(Vector2.Transform(box.Low + inDrawing * box.Size / image.Size, matrix), new Vector2(share.X, 1 - share.Y), colour);
        }
    }
}
