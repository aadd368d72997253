using System.Diagnostics;
using System.Numerics;
using Microsoft.Xna.Framework.Graphics;

namespace Tavro.Engine;

/// <summary>The atlas pages that were drawn from or ordered, on the graphics card. Others stay on the disk.</summary>
sealed class PageTextures(GraphicsDevice device, IPageSource source) : IDisposable
{
    /// <summary>A page, and how much of it one of its pixels is.</summary>
    public readonly record struct Page(Texture2D Texture, Vector2 Pixel);

    /// <summary>So many ordered pages are read at a time; each takes up to twenty megabytes until the card has it.</summary>
    const int Readers = 3;

    /// <summary>Once a picture has spent so long on ordered pages, the others wait for the next one.</summary>
    static readonly TimeSpan deliveryTime = TimeSpan.FromMilliseconds(6);

    readonly List<int> ordered = [];
    readonly Queue<(int Number, Task<PagePixels> Pixels)> reading = [];
    Page[] pages = new Page[16];

    public Page this[int number]
    {
        get
        {
            // Pages below zero are made here, not baked: the plain shapes and the mark of a missing picture.
            var place = number - Shapes.Page;
            if ((uint)place < (uint)pages.Length && pages[place].Texture is not null) return pages[place];
            return Load(number);
        }
    }

    /// <summary>Has a page read beside the game, for <see cref="TakeDelivery"/>.</summary>
    public void Order(int number)
    {
        if (!Has(number) && !ordered.Contains(number)) ordered.Add(number);
    }

    /// <summary>Gives the card the ordered pages that have been read, or waits for all of them.</summary>
    public void TakeDelivery(bool all)
    {
        var start = Stopwatch.GetTimestamp();
        do
        {
            while (reading.TryPeek(out var next) && (all || (next.Pixels.IsCompleted && Stopwatch.GetElapsedTime(start) < deliveryTime)))
            {
                using var pixels = reading.Dequeue().Pixels.GetAwaiter().GetResult();
                ordered.Remove(next.Number);
                if (!Has(next.Number)) Upload(next.Number, pixels);
            }
            while (reading.Count < Math.Min(ordered.Count, Readers)) BeginReading(ordered[reading.Count]);
        }
        while (all && reading.Count > 0);
    }

    void BeginReading(int number) => reading.Enqueue((number, Task.Run(() => Read(number))));

    bool Has(int number) => number - Shapes.Page < pages.Length && pages[number - Shapes.Page].Texture is not null;

    PagePixels Read(int number) => number == Shapes.Page ? Shapes.Paint() : source.ReadPage(number);

    Page Load(int number)
    {
        using var pixels = Read(number);
        return Upload(number, pixels);
    }

    Page Upload(int number, PagePixels pixels)
    {
        var place = number - Shapes.Page;
        if (place >= pages.Length) Array.Resize(ref pages, Math.Max(place + 1, pages.Length * 2));
        var texture = new Texture2D(device, pixels.Width, pixels.Height, pixels.Levels > 1, SurfaceFormat.Color);
        for (var level = 0; level < Math.Min(pixels.Levels, texture.LevelCount); level++)
        {
            var (_, _, start, length) = pixels.Level(level);
            texture.SetData(level, null, pixels.Data, start, length);
        }
        return pages[place] = new Page(texture, Vector2.One / new Vector2(pixels.Width, pixels.Height));
    }

    /// <summary>Lets everything go: the pages have new numbers or new pictures.</summary>
    public void Clear()
    {
        foreach (var page in pages) page.Texture?.Dispose();
        Array.Clear(pages);
        ordered.Clear();
        reading.Clear();
    }

    public void Dispose() => Clear();
}
