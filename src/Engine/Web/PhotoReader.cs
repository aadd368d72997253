using SkiaSharp;

namespace Tavro.Engine;

/// <summary>Turns a picture file of unknown origin into pixels for the graphics card, and those into a file again.</summary>
static class PhotoReader
{
    /// <summary>A small file can claim to be a picture of a gigabyte.</summary>
    const long MostPixels = 24_000_000;

    /// <returns>Null when this is no picture, or one too large to be opened.</returns>
    public static PagePixels? Read(byte[] file, int largestSide)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null || (long)codec.Info.Width * codec.Info.Height is 0 or > MostPixels) return null;
        using var whole = SKBitmap.Decode(codec, new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (whole is null) return null;
        var share = Math.Min(1f, (float)largestSide / Math.Max(whole.Width, whole.Height));
        int width = Math.Max(1, (int)(whole.Width * share)), height = Math.Max(1, (int)(whole.Height * share));
        var levels = 1;
        while (levels < 4 && Math.Min(width, height) >> levels > 0) levels++;
        var pixels = new PagePixels(width, height, levels);
        for (var level = 0; level < levels; level++)
        {
            var (w, h, start, length) = pixels.Level(level);
            using var small =
                whole.Resize(new SKImageInfo(w, h, SKColorType.Rgba8888, SKAlphaType.Premul), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            small.GetPixelSpan()[..length].CopyTo(pixels.All[start..]);
        }
        return pixels;
    }

    public static byte[] AsJpeg(PagePixels pixels)
    {
        const int quality = 90;
        var (width, height, start, length) = pixels.Level(0);
        using var image = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), pixels.All.Slice(start, length));
        using var file = image.Encode(SKEncodedImageFormat.Jpeg, quality);
        return file.ToArray();
    }
}
