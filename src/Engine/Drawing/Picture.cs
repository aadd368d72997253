using SkiaSharp;

namespace Tavro.Engine;

/// <summary>What was drawn, to be looked at: by a test, or by a person once it is saved.</summary>
public sealed class Picture(int width, int height, byte[] pixels)
{
    public int Width => width;
    public int Height => height;

    /// <summary>How many draw calls it took, if it was drawn.</summary>
    public int Calls { get; init; }

    /// <summary>Four bytes a pixel: red, green, blue, cover.</summary>
    public byte[] Pixels => pixels;

    /// <summary>The colour at a pixel, y down.</summary>
    public Colour this[int x, int y]
    {
        get
        {
            var place = (y * width + x) * 4;
            return new Colour(pixels[place] / 255f, pixels[place + 1] / 255f, pixels[place + 2] / 255f, pixels[place + 3] / 255f);
        }
    }

    /// <summary>Writes a PNG.</summary>
    public void Save(string file)
    {
        using var image = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), pixels);
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }
}
