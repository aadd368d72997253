using System.Numerics;
using SkiaSharp;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>Draws what the game draws, without a window: on paper.</summary>
sealed class PaperCanvas(SKCanvas canvas, Func<SpriteImage, SKImage?> findPixels) : ICanvas
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public bool Light { get; set; }

    public float Share => 1;

    public Box View => new(new Vector2(-1e6f), new Vector2(1e6f));

    public void Image(SpriteImage image, in Matrix3x2 matrix, Colour colour, Fill fill = default)
    {
        if (findPixels(image) is not { } pixels) return;
        var (low, size) = (image.Bounds.Low, image.Bounds.Size);
        using var paint = PaintFor(colour, fill);
        canvas.Save();
        canvas.Concat(new SKMatrix(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1));
        canvas.Translate(low.X, low.Y + size.Y);
        canvas.Scale(1, -1);
        canvas.DrawImage(pixels, SKRect.Create(size.X, size.Y), smooth, paint);
        canvas.Restore();
    }

    public void Quad(SpriteImage image, ReadOnlySpan<CanvasCorner> corners, Fill fill = default)
    {
        if (findPixels(image) is not { } pixels) return;
        using var paint = PaintFor(Colour.White, fill);
        paint.Shader = pixels.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, smooth);
        var (places, shares, colours) = (new SKPoint[4], new SKPoint[4], new SKColor[4]);
        for (var i = 0; i < 4; i++)
        {
            places[i] = new SKPoint(corners[i].Place.X, corners[i].Place.Y);
            shares[i] = new SKPoint(corners[i].Share.X * pixels.Width, corners[i].Share.Y * pixels.Height);
            colours[i] = ColourOf(corners[i].Colour);
        }
        using var quad = SKVertices.CreateCopy(SKVertexMode.Triangles, places, shares, colours, [0, 1, 2, 0, 2, 3]);
        canvas.DrawVertices(quad, SKBlendMode.Modulate, paint);
    }

    public void Image(SpriteImage image, in Box box, in Matrix3x2 matrix, Colour colour, Fill fill = default) => throw new NotSupportedException();

    public void Text(TextLayout text, in Matrix3x2 matrix, Colour colour, Fill fill = default) => throw new NotSupportedException();

    SKPaint PaintFor(Colour colour, Fill fill)
    {
        var paint = new SKPaint
        {
            IsAntialias = true, Color = SKColors.White.WithAlpha((byte)(colour.A * 255 + .5f)),
            BlendMode = Light ? SKBlendMode.Plus : SKBlendMode.SrcOver
        };
        var tint = colour with { A = 1 } == Colour.White ? null : SKColorFilter.CreateBlendMode(ColourOf(colour with { A = 1 }), SKBlendMode.Modulate);
        var cover = fill.Share <= 0 ? null : SKColorFilter.CreateBlendMode(ColourOf(fill.Colour with { A = fill.Share }), SKBlendMode.SrcATop);
        paint.ColorFilter = tint is null || cover is null ? tint ?? cover : SKColorFilter.CreateCompose(cover, tint);
        return paint;
    }

    static SKColor ColourOf(Colour colour) =>
        new((byte)(colour.R * 255 + .5f), (byte)(colour.G * 255 + .5f), (byte)(colour.B * 255 + .5f), (byte)(colour.A * 255 + .5f));
}
