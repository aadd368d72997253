using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Tavro.Engine;

/// <summary>An atlas page on its way from the disk to the graphics card, and there.</summary>
sealed class Page(int number) : IDisposable
{
    Task<(PagePixels Pixels, PageCover Cover)>? reading;
    int level, line;

    public int Number => number;

    public bool IsReady { get; private set; }

    public Texture2D Texture { get; private set; } = null!;

    public PageCover Cover { get; private set; } = null!;

    /// <summary>How much of the page one of its pixels is.</summary>
    public Vector2 Pixel { get; private set; }

    public int Bytes { get; private set; }

    /// <summary>The picture in which it was last asked for.</summary>
    public long Seen { get; set; }

    public bool IsOnItsWay => reading is not null;

    public void BeginReading(IPageSource source) => reading ??= Task.Run(() =>
    {
        var pixels = number == Shapes.Page ? Shapes.Paint() : source.ReadPage(number);
        return (pixels, new PageCover(pixels));
    });

    public bool IsReadWithin(TimeSpan time) => reading!.IsCompleted || reading.Wait(time);

    /// <summary>Gives the card as many lines as fit into the bucket, so that a large page can take several pictures.</summary>
    public void Pour(GraphicsDevice device, byte[] bucket)
    {
        var (pixels, cover) = reading!.GetAwaiter().GetResult();
        Texture ??= new Texture2D(device, pixels.Width, pixels.Height, pixels.Levels > 1, SurfaceFormat.Color);
        var (width, height, start, _) = pixels.Level(level);
        var lines = Math.Min(height - line, bucket.Length / (width * 4));
        pixels.All.Slice(start + line * width * 4, lines * width * 4).CopyTo(bucket);
        Texture.SetData(level, new Xna.Rectangle(0, line, width, lines), bucket, 0, lines * width * 4);
        if ((line += lines) == height) (level, line) = (level + 1, 0);
        if (level < Math.Min(pixels.Levels, Texture.LevelCount)) return;
        (Cover, Pixel, Bytes) = (cover, Vector2.One / new Vector2(pixels.Width, pixels.Height), pixels.All.Length);
        (IsReady, reading) = (true, null);
        pixels.Dispose();
    }

    public void Dispose()
    {
        Texture?.Dispose();
        reading?.ContinueWith(static read => read.Result.Pixels.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
    }
}
