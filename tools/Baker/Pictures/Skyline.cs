/*
 * Packs boxes into pages with a skyline, which holds for each column of Step pixels the height
 * already taken. The public Pack tries rising page widths and keeps the smallest single page; if
 * none holds everything, it packs into pages of the full Limit. The private Pack does one such
 * trial and asks FindSpot for a place on each page in turn.
 */
namespace Tavro.Baker;

/// <summary>Places boxes into pages, each as low as it goes upon those before it.</summary>
static class Skyline
{
    /// <summary>The longest side of a page; only a picture that is larger itself gets a larger one.</summary>
    public const int Limit = 2048;

    /// <summary>
    /// Places follows the order of the boxes given, not the order in which they were packed.
    /// </summary>
    public sealed record Layout((int Page, int X, int Y)[] Places, List<(int Width, int Height)> Pages);

    public static Layout Pack(IReadOnlyList<(int Width, int Height)> boxes)
    {
        // One small page where everything fits, else full ones.
        Layout? best = null;
        // Widths double up to 512 and then grow by 256: 128, 256, 512, 768 and so on to 2048.
        for (var width = 128; width <= Limit; width += Math.Min(width, 256))
        {
            if (boxes.Any(box => box.Width > width)) continue;
            var layout = Pack(boxes, width);
            // Only a strictly smaller area replaces the best, so the narrower page wins a tie.
            if (layout.Pages.Count == 1 && (best is null || AreaOf(layout) < AreaOf(best))) best = layout;
        }
        return best ?? Pack(boxes, Limit);
    }

    static long AreaOf(Layout layout) => layout.Pages.Sum(page => (long)page.Width * page.Height);

    static Layout Pack(IReadOnlyList<(int Width, int Height)> boxes, int limit)
    {
        var places = new (int, int, int)[boxes.Count];
        var pages = new List<(int Width, int Height)>();
        var skylines = new List<int[]>();
        // Tall boxes go first, and wide ones among equals; i stays the index in the caller's list.
        foreach (var i in Enumerable.Range(0, boxes.Count).OrderByDescending(i => boxes[i].Height).ThenByDescending(i => boxes[i].Width))
        {
            var (width, height) = boxes[i];
            var page = 0;
            (int X, int Y) spot = default;
            while (page < pages.Count && !FindSpot(skylines[page], width, height, out spot)) page++;
            if (page == pages.Count)
            {
                pages.Add((0, 0));
                // A box wider than the limit widens the skyline of its own page, so that the fill
                // below stays inside it.
                skylines.Add(new int[Math.Max(limit, width) / Step]);
                // A failed search leaves Y at int.MaxValue, so the first box of a new page needs
                // its corner set again.
                spot = default;
            }
            // Gaps under the box count as taken from now on.
            skylines[page].AsSpan(spot.X / Step, width / Step).Fill(spot.Y + height);
            pages[page] = (Math.Max(pages[page].Width, spot.X + width), Math.Max(pages[page].Height, spot.Y + height));
            places[i] = (page, spot.X, spot.Y);
        }
        return new Layout(places, pages);
    }

    /// <summary>All sides are multiples of this.</summary>
    public const int Step = Painter.Margin;

    static bool FindSpot(int[] skyline, int width, int height, out (int X, int Y) spot)
    {
        spot = (0, int.MaxValue);
        for (var x = 0; x + width / Step <= skyline.Length; x++)
        {
            var y = 0;
            foreach (var top in skyline.AsSpan(x, width / Step)) y = Math.Max(y, top);
            // A box rests on the highest column beneath it: over tops 8, 24 and 8 it lies at 24.
            // The strict comparison keeps the leftmost of equally low spots.
            if (y < spot.Y && y + height <= Limit) spot = (x * Step, y);
        }
        return spot.Y < int.MaxValue;
    }
}
