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
        using var white = new SKBitmap(1, 1);
        white.Erase(SKColors.White);
        pixels[Shapes.Plain] = SKImage.FromBitmap(white);
        Figure = Figure.Read(source.Name, source.ReadRig().Write(), source.ReadAnimations, Paint);
    }

    public Figure Figure { get; }

    public SKImage? PixelsOf(SpriteImage image) => pixels.GetValueOrDefault(image);

    SpriteImage? Paint(string name)
    {
        if (!parts.TryGetValue(name, out var part)) return null;
        var (image, box) = part.Paint(scale);
        if (image is null) return null;
        var sprite = new SpriteImage { Name = name, Size = box.Size, Origin = -box.Low, Painted = new Box(Vector2.Zero, box.Size), Page = 0, Pixels = default };
        pixels[sprite] = image;
        return sprite;
    }

    public void Dispose()
    {
        foreach (var image in pixels.Values) image.Dispose();
    }
}
