using System.Diagnostics;
using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Tavro.Engine;

/// <summary>Where a glyph lies in the atlas, and the box that it takes around its feet, in pixels, y down.</summary>
readonly record struct GlyphSpot(Texture2D? Texture, Vector2 Low, Vector2 High, Vector2 ShareLow, Vector2 ShareHigh, bool Coloured);

/// <summary>
/// Every glyph, painted once at the size that it is seen at. What was not seen for longest makes room for new ones.
/// When a picture has spent its time on painting, the nearest size that there is stands in until a later one.
/// </summary>
sealed class GlyphAtlas(GraphicsDevice device) : IDisposable
{
    const int PageSize = 1024;

    /// <summary>So many pages are kept even if some were not needed for a while.</summary>
    const int UsualPages = 3;

    static readonly TimeSpan paintingTime = TimeSpan.FromMilliseconds(1.5);

    readonly Dictionary<GlyphKey, Entry> entries = [];
    readonly Dictionary<GlyphKin, List<GlyphKey>> kin = [];
    readonly List<Page> pages = [];
    long frame;
    TimeSpan spent;

    readonly record struct Entry(GlyphSpot Spot, Page? Page);

    sealed class Page(GraphicsDevice device)
    {
        public readonly Texture2D Texture = new(device, PageSize, PageSize, false, SurfaceFormat.Color);
        readonly List<(int Top, int Height, int Width)> rows = [];
        int filled;

        public long Seen { get; set; }

        /// <summary>Glyphs stand in rows with others of about their height.</summary>
        public (int Left, int Top)? Take(int width, int height)
        {
            for (var i = 0; i < rows.Count; i++)
            {
                var row = rows[i];
                if (height > row.Height || height * 4 < row.Height * 3 || row.Width + width > PageSize) continue;
                rows[i] = row with { Width = row.Width + width };
                return (row.Width, row.Top);
            }
            if (filled + height > PageSize) return null;
            rows.Add((filled, height, width));
            filled += height;
            return (0, filled - height);
        }

        public void Clear()
        {
            rows.Clear();
            filled = 0;
        }
    }

    /// <summary>Changes when glyphs have made room for others, so that places found before may be wrong.</summary>
    public int Edition { get; private set; }

    /// <inheritdoc cref="Renderer.IsPatient"/>
    public bool IsPatient { get; set; }

    /// <inheritdoc cref="Renderer.AwaitedGlyphs"/>
    public int Awaited { get; private set; }

    /// <summary>How often another size was given than the one asked for.</summary>
    public int StandIns { get; private set; }

    public bool HasTime => IsPatient || spent < paintingTime;

    public void BeginFrame() => (frame, spent) = (frame + 1, TimeSpan.Zero);

    /// <summary>Sees to it that there is something to stand in for this glyph. The edge is a share of the size.</summary>
    public void Prepare(TextFace face, ushort glyph, float size, float edge)
    {
        var key = new GlyphKey(face.Id, glyph, (ushort)(size * 16), (ushort)(edge * size * 16), 0);
        if (entries.TryGetValue(key, out var entry)) entry.Page?.Seen = frame;
        else Add(face, key);
    }

    /// <summary>Says that a page is in use, though nobody looked anything up in it; false if it is none of these.</summary>
    public bool Keep(Texture2D texture)
    {
        foreach (var page in pages)
        {
            if (page.Texture != texture) continue;
            page.Seen = frame;
            return true;
        }
        return false;
    }

    public GlyphSpot this[TextFace face, in GlyphKey key]
    {
        get
        {
            if (!entries.TryGetValue(key, out var entry))
            {
                if (kin.GetValueOrDefault(key.Kin) is not { Count: > 0 } others) Awaited++;
                else if (!HasTime) entry = StandIn(key, others);
                if (entry.Page is null) entry = Add(face, key);
            }
            if (entry.Page is { } page) page.Seen = frame;
            return entry.Spot;
        }
    }

    Entry StandIn(in GlyphKey key, List<GlyphKey> others)
    {
        var nearest = others[0];
        foreach (var other in others)
            if (Math.Abs(other.Sixteenths - key.Sixteenths) < Math.Abs(nearest.Sixteenths - key.Sixteenths))
                nearest = other;
        StandIns++;
        var (entry, scale) = (entries[nearest], (float)key.Sixteenths / nearest.Sixteenths);
        return entry with { Spot = entry.Spot with { Low = entry.Spot.Low * scale, High = entry.Spot.High * scale } };
    }

    Entry Add(TextFace face, in GlyphKey key)
    {
        var start = Stopwatch.GetTimestamp();
        var entry = Paint(face, key);
        spent += Stopwatch.GetElapsedTime(start);
        if (!kin.TryGetValue(key.Kin, out var others)) kin[key.Kin] = others = [];
        others.Add(key);
        return entries[key] = entry;
    }

    Entry Paint(TextFace face, in GlyphKey key)
    {
        if (GlyphPainter.Paint(face, key) is not { } glyph || glyph.Width > PageSize || glyph.Height > PageSize) return default;
        var (page, left, top) = FindRoom(glyph.Width, glyph.Height);
        page.Texture.SetData(0, new Xna.Rectangle(left, top, glyph.Width, glyph.Height), glyph.Pixels, 0, glyph.Pixels.Length);
        var size = new Vector2(glyph.Width, glyph.Height);
        var low = new Vector2(glyph.Left, glyph.Top);
        var place = new Vector2(left, top);
        return new Entry(new GlyphSpot(page.Texture, low, low + size, place / PageSize, (place + size) / PageSize, glyph.Coloured), page);
    }

    (Page Page, int Left, int Top) FindRoom(int width, int height)
    {
        foreach (var page in pages)
            if (page.Take(width, height) is var (left, top))
                return (page, left, top);
        var next = pages.Count < UsualPages ? null : pages.MinBy(page => page.Seen);
        if (next is null || next.Seen == frame) pages.Add(next = new Page(device));
        else Empty(next);
        var (x, y) = next.Take(width, height)!.Value;
        return (next, x, y);
    }

    void Empty(Page page)
    {
        foreach (var (key, entry) in entries)
        {
            if (entry.Page != page) continue;
            entries.Remove(key);
            kin[key.Kin].Remove(key);
        }
        page.Clear();
        Edition++;
    }

    public void Dispose()
    {
        foreach (var page in pages) page.Texture.Dispose();
    }
}
