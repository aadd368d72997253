using System.Numerics;
using SkiaSharp;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>One figure straight from its sources, with the pixels of its parts; nothing needs to be baked.</summary>
sealed class FighterAlbum : IDisposable
{
    readonly Dictionary<SpriteImage, SKImage> pixels = [];
    readonly Dictionary<string, DrawnPart> parts;
    readonly float scale;

    public FighterAlbum(SourceFolder content, FighterSource source, float scale)
    {
        this.scale = scale;
        parts = source.Drawings.SelectMany(file => DrawnPart.Read(content, file)).Where(part => !part.IsEmpty).ToDictionary(part => part.Picture);
        Figure = Figure.Read(source.Name, source.ReadRig().Write(), name => FighterSource.ReadAnimations(content, name), Paint);
    }

    public Figure Figure { get; }

    public SKImage? PixelsOf(SpriteImage image) => pixels.GetValueOrDefault(image);

    SpriteImage? Paint(string name)
    {
        if (name == Figure.TrailPicture) return Keep(name, PaintTrail(), new Box(Vector2.Zero, new Vector2(32)));
        if (!parts.TryGetValue(name, out var part)) return null;
        var (image, box) = part.Paint(scale);
        return Keep(name, image, box);
    }

    SpriteImage Keep(string name, SKImage image, Box box)
    {
        var sprite = new SpriteImage { Name = name, Size = box.Size, Origin = -box.Low, Painted = new Box(Vector2.Zero, box.Size), Page = 0, Pixels = default };
        pixels[sprite] = image;
        return sprite;
    }

    /// <summary>White, full at the blade's point and clear towards the hand.</summary>
    static SKImage PaintTrail()
    {
        using var bitmap = new SKBitmap(8, 64, SKColorType.Rgba8888, SKAlphaType.Premul);
        for (var y = 0; y < 64; y++)
            for (var x = 0; x < 8; x++)
                bitmap.SetPixel(x, y, SKColors.White.WithAlpha((byte)(255 * MathF.Pow(1 - y / 63f, .7f))));
        return SKImage.FromBitmap(bitmap);
    }

    public void Dispose()
    {
        foreach (var image in pixels.Values) image.Dispose();
    }
}
