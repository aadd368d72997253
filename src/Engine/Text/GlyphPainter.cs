using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tavro.Engine;

/// <summary>A glyph as it is painted: how large, how far beside a whole pixel, with how wide an edge around it. In parts of a pixel.</summary>
readonly record struct GlyphKey(int Face, ushort Glyph, ushort Sixteenths, ushort EdgeSixteenths, byte Quarters)
{
    public GlyphKin Kin => new(Face, Glyph, EdgeSixteenths > 0);
}

/// <summary>The paintings of a glyph that can stand in for one another.</summary>
readonly record struct GlyphKin(int Face, ushort Glyph, bool HasEdge);

/// <summary>Paints single glyphs, white on nothing.</summary>
static class GlyphPainter
{
    /// <summary>A clear edge, so that a text can be turned and stretched without showing its neighbours in the atlas.</summary>
    const int Margin = 1;

    /// <summary>A glyph's pixels; its feet stand at minus Left and minus Top of them, y down.</summary>
    public readonly record struct Painting(byte[] Pixels, int Left, int Top, int Width, int Height, bool Coloured);

    /// <summary>Null for a glyph that shows nothing, like a blank.</summary>
    public static Painting? Paint(TextFace face, in GlyphKey key)
    {
        var size = key.Sixteenths / 16f;
        using var font = new SKFont(face.Typeface, size)
        {
            Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.Slight, Subpixel = true, LinearMetrics = true,
            SkewX = face.Slanted ? -.2f : 0,
        };
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        using var path = font.GetGlyphPath(key.Glyph);
        // Emoji have no outline but a picture.
        var coloured = path is null || path.IsEmpty;
        var bounds = path?.Bounds ?? default;
        if (coloured) font.MeasureText([key.Glyph], out bounds, paint);
        if (bounds.Width <= 0 || bounds.Height <= 0) return null;

        var edge = key.EdgeSixteenths / 16f + face.ExtraWeight * size / 2;
        bounds.Offset(key.Quarters / 4f, 0);
        var left = (int)MathF.Floor(bounds.Left - edge) - Margin;
        var top = (int)MathF.Floor(bounds.Top - edge) - Margin;
        var width = (int)MathF.Ceiling(bounds.Right + edge) + Margin - left;
        var height = (int)MathF.Ceiling(bounds.Bottom + edge) + Margin - top;
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            canvas.Translate(key.Quarters / 4f - left, -top);
            // Skia gives plain text a little more weight than its outline has, as readers know it from everywhere.
            if (coloured || edge == 0)
            {
                using var glyph = SKTextBlob.Create(MemoryMarshal.AsBytes([key.Glyph]), SKTextEncoding.GlyphId, font);
                canvas.DrawText(glyph, 0, 0, paint);
            }
            else
            {
                if (edge > 0) (paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (SKPaintStyle.StrokeAndFill, edge * 2, SKStrokeJoin.Round);
                canvas.DrawPath(path, paint);
            }
        }
        return new Painting(bitmap.GetPixelSpan().ToArray(), left, top, width, height, coloured);
    }
}
