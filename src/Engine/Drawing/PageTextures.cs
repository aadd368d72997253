using System.Numerics;
using Microsoft.Xna.Framework.Graphics;

namespace Tavro.Engine;

/// <summary>The atlas pages that were drawn from, on the graphics card. Others stay on the disk.</summary>
sealed class PageTextures(GraphicsDevice device, IPageSource source) : IDisposable
{
    /// <summary>A page, and how much of it one of its pixels is.</summary>
    public readonly record struct Page(Texture2D Texture, Vector2 Pixel);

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

    Page Load(int number)
    {
        var place = number - Shapes.Page;
        if (place >= pages.Length) Array.Resize(ref pages, Math.Max(place + 1, pages.Length * 2));
        using var pixels = number == Shapes.Page ? Shapes.Paint() : source.ReadPage(number);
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
    }

    public void Dispose() => Clear();
}
