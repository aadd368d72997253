using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Tavro.Engine;

/// <summary>From where to where something reaches, downwards.</summary>
readonly record struct Reach(float Top, float Bottom)
{
    public bool IsEmpty => Bottom <= Top;

    public float Length => Bottom - Top;

    public Reach Within(Reach other) => new(Math.Max(Top, other.Top), Math.Min(Bottom, other.Bottom));
}

/// <summary>Which parts of a page are clear and which hide what is behind them, in cells of four by four pixels.</summary>
sealed class PageCover
{
    const int Cell = 4;
    const byte Clear = 1, Solid = 2;

    /// <summary>Anything shorter is cheaper to fill than to leave out.</summary>
    static ReadOnlySpan<byte> Gap => [Clear, Clear, Clear, Clear];

    /// <summary>Column after column, with room behind the last for one vector.</summary>
    readonly byte[] cells;

    readonly int columns, rows;

    readonly bool hasSmallerCopies;

    public PageCover(PagePixels page)
    {
        (columns, rows, hasSmallerCopies) = ((page.Width + Cell - 1) / Cell, (page.Height + Cell - 1) / Cell, page.Levels > 1);
        cells = new byte[columns * rows + Vector128<byte>.Count];
        var pixels = MemoryMarshal.Cast<byte, uint>(page.All);
        var cover = Vector128.Create(0xff000000);
        for (var row = 0; row < page.Height / Cell; row++)
            for (var column = 0; column < page.Width / Cell; column++)
            {
                var (any, all) = (Vector128<uint>.Zero, cover);
                for (var line = 0; line < Cell; line++)
                {
                    var four = Vector128.Create<uint>(pixels.Slice((row * Cell + line) * page.Width + column * Cell, Cell));
                    (any, all) = (any | four, all & four);
                }
                cells[column * rows + row] = any == Vector128<uint>.Zero ? Clear : all == cover ? Solid : default;
            }
    }

    /// <summary>The painted stretches of an upright strip of the page, each with its longest part that is solid all across.</summary>
    /// <param name="detail">How many pixels of the page come to one of the screen.</param>
    public void Find(float left, float right, Reach strip, float detail, List<(Reach Painted, Reach Solid)> found)
    {
        found.Clear();
        // How far from a point the card looks for its colour: further once it takes a smaller copy of the page.
        var blur = hasSmallerCopies && detail >= 2 ? Cell : 1;
        var (first, end) = CellsOf(strip.Top - blur, strip.Bottom + blur, rows);
        var (from, to) = CellsOf(left - blur, right + blur, columns);
        Span<byte> across = stackalloc byte[end - first + Vector128<byte>.Count];
        for (var row = 0; row < end - first; row += Vector128<byte>.Count)
        {
            var all = Vector128<byte>.AllBitsSet;
            for (var column = from; column < to; column++) all &= Vector128.Create(cells, column * rows + first + row);
            all.CopyTo(across[row..]);
        }
        across = across[..(end - first)];
        while (across.IndexOfAnyExcept(Clear) is >= 0 and var skipped)
        {
            across = across[skipped..];
            first += skipped;
            var count = across.IndexOf(Gap) is >= 0 and var gap ? gap : across.LastIndexOfAnyExcept(Clear) + 1;
            var (start, length) = LongestSolid(across[..count]);
            found.Add((new Reach(first * Cell - blur, (first + count) * Cell + blur).Within(strip),
                new Reach((first + start) * Cell + blur, (first + start + length) * Cell - blur).Within(strip)));
            across = across[count..];
            first += count;
        }
    }

    static (int First, int End) CellsOf(float from, float to, int count)
    {
        var first = Math.Clamp((int)(from / Cell), 0, count - 1);
        return (first, Math.Clamp((int)MathF.Ceiling(to / Cell), first + 1, count));
    }

    static (int Start, int Length) LongestSolid(ReadOnlySpan<byte> cells)
    {
        (int Start, int Length) best = default;
        for (var at = 0; cells[at..].IndexOf(Solid) is >= 0 and var gap;)
        {
            at += gap;
            var length = cells[at..].IndexOfAnyExcept(Solid) is >= 0 and var found ? found : cells.Length - at;
            if (length > best.Length) best = (at, length);
            at += length;
        }
        return best;
    }
}
