using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tavro.Baker;

/// <summary>Turns pieces into pixels, trimmed to what is painted.</summary>
static class Painter
{
    /// <summary>
    /// Pixels around every picture, so that a page drawn small or turned never mixes neighbours.
    /// Four are one pixel of the smallest copy that a page carries.
    /// </summary>
    public const int Margin = 4;

    /// <summary>A piece that was measured. Its pixels are made when a page takes them: those of a whole group would fill hundreds of megabytes.</summary>
    /// <param name="Painted">Where there is paint, in the file's units; empty when there is none.</param>
    public sealed record Result(Piece Piece, SKRectI Painted)
    {
        /// <summary>The pixels of a set with their margin.</summary>
        public SKBitmap Paint(int set) => Painter.Paint(Piece, Painted, Piece.Scales[set], Margin);

        public SKSizeI SizeIn(int set) => SizeOf(Painted, Piece.Scales[set]) + new SKSizeI(2 * Margin, 2 * Margin);
    }

    public static Result Measure(Piece piece) => new(piece, FindPaint(piece));

    /// <summary>Looks coarsely over the whole area, then sharply at what was found there.</summary>
    public static SKRectI FindPaint(Piece piece)
    {
        if (piece.Border != default) return piece.Box;
        var fine = (int)MathF.Ceiling(piece.Scales.Max());
        var found = piece.Area;
        foreach (var (scale, reach) in ((int, int)[])[(1, 2), (fine, 0)])
        {
            using var image = Paint(piece, found, scale, 0);
            var paint = BoundsOf(image);
            if (paint.IsEmpty) return SKRectI.Empty;
            // The clear edge of one unit keeps the rim smooth when the picture is turned.
            found = Cut(found.Left + paint.Left / scale - reach - 1, found.Top + paint.Top / scale - reach - 1,
                found.Left + (paint.Right + scale - 1) / scale + reach + 1, found.Top + (paint.Bottom + scale - 1) / scale + reach + 1);
        }
        return found;

        // At one and a half pixels a unit, only even units lie between two pixels.
        SKRectI Cut(int left, int top, int right, int bottom) =>
            SKRectI.Intersect(new SKRectI(left & ~1, top & ~1, right + 1 & ~1, bottom + 1 & ~1), piece.Area);
    }

    static SKSizeI SizeOf(SKRectI region, float scale) => new((int)MathF.Ceiling(region.Width * scale), (int)MathF.Ceiling(region.Height * scale));

    static SKBitmap Paint(Piece piece, SKRectI region, float wanted, int margin)
    {
        var size = SizeOf(region, wanted);
        var image = new SKBitmap();
        if (!image.TryAllocPixels(new SKImageInfo(size.Width + 2 * margin, size.Height + 2 * margin, SKColorType.Rgba8888, SKAlphaType.Premul)))
            throw new OutOfMemoryException();
        // The region fills whole pixels, also where the scale does not come out even.
        var scale = new SKPoint((float)size.Width / region.Width, (float)size.Height / region.Height);
        using var canvas = new SKCanvas(image);
        canvas.Clear();
        canvas.Translate(margin - region.Left * scale.X, margin - region.Top * scale.Y);
        canvas.Scale(scale);
        if (piece.Joins)
        {
            foreach (var side in (int[])[-1, 0, 1]) Draw(piece.Box, side * piece.Box.Width);
        }
        else
        {
            Draw(piece.Area, 0);
        }
        if (margin > 0 && !piece.Free) Extend(image, piece, region, scale, margin);
        return image;

        void Draw(SKRectI view, int shift)
        {
            canvas.Save();
            canvas.Translate(view.Left + shift, view.Top);
            canvas.ClipRect(SKRect.Create(view.Width, view.Height));
            canvas.DrawPicture(piece.Picture);
            canvas.Restore();
        }
    }

    /// <summary>Repeats the last pixels inside the box outside of it, or a picture that fills its box would fade at the rim.</summary>
    static void Extend(SKBitmap image, Piece piece, SKRectI region, SKPoint scale, int margin)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(image.GetPixelSpan());
        var (width, height) = (image.Width, image.Height);
        if (!piece.Joins)
        {
            var left = Math.Max(0, margin + (int)MathF.Round((piece.Box.Left - region.Left) * scale.X));
            var right = Math.Min(width, margin + (int)MathF.Round((piece.Box.Right - region.Left) * scale.X)) - 1;
            for (var y = 0; y < height; y++)
            {
                var row = pixels.Slice(y * width, width);
                row[..left].Fill(row[left]);
                row[(right + 1)..].Fill(row[right]);
            }
        }
        var top = Math.Max(0, margin + (int)MathF.Round((piece.Box.Top - region.Top) * scale.Y));
        var bottom = Math.Min(height, margin + (int)MathF.Round((piece.Box.Bottom - region.Top) * scale.Y)) - 1;
        for (var y = 0; y < top; y++) pixels.Slice(top * width, width).CopyTo(pixels[(y * width)..]);
        for (var y = bottom + 1; y < height; y++) pixels.Slice(bottom * width, width).CopyTo(pixels[(y * width)..]);
    }

    static SKRectI BoundsOf(SKBitmap image)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(image.GetPixelSpan());
        int left = image.Width, right = 0, top = image.Height, bottom = 0;
        for (var y = 0; y < image.Height; y++)
        {
            var row = pixels.Slice(y * image.Width, image.Width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        return bottom == 0 ? SKRectI.Empty : new SKRectI(left, top, right, bottom);
    }
}
