using System.Numerics;
using SkiaSharp;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>Lays one group's pictures onto the pages of each set and writes down where they went.</summary>
sealed class Atlas(string group, Painter.Result[] painted, BakeOutput output)
{
    /// <summary>A drawing of so many pixels in the smallest set has pages of its own: whoever shows its neighbour need not load it.</summary>
    const int Large = 160_000;

    readonly PictureIndex index = new();
    readonly PictureIndex.Spot[][] spots = [.. painted.Select(_ => new PictureIndex.Spot[PictureIndex.Sets.Length])];

    public PictureIndex Write()
    {
        var drawings = Enumerable.Range(0, painted.Length).Where(i => !painted[i].Painted.IsEmpty).GroupBy(i => painted[i].Piece.Drawing);
        var together = drawings.GroupBy(drawing => (IsLarge(drawing) ? drawing.Key : "", painted[drawing.First()].Piece.Joins)).ToList();
        for (var set = 0; set < PictureIndex.Sets.Length; set++)
            foreach (var pages in together)
                // Backdrops are never drawn small and do without the copies for that.
                WritePages([.. pages.SelectMany(static drawing => drawing)], set, pages.Key.Joins ? 1 : 3);
        for (var i = 0; i < painted.Length; i++) index.Pictures.Add(Describe(painted[i], spots[i]));
        return index;
    }

    bool IsLarge(IEnumerable<int> pictures) => pictures.Sum(i => painted[i].SizeIn(0) is var size ? size.Width * size.Height : 0) >= Large;

    void WritePages(int[] pictures, int set, int levels)
    {
        var layout = Skyline.Pack([.. pictures.Select(i => painted[i].SizeIn(set)).Select(static size => (RoundUp(size.Width), RoundUp(size.Height)))]);
        foreach (var (page, (width, height)) in layout.Pages.Index())
        {
            using var pixels = new PagePixels(width, height, levels);
            pixels.All.Clear();
            var number = index.PageCounts[set]++;
            Parallel.ForEach(pictures.Zip(layout.Places).Where(pair => pair.Second.Page == page), pair =>
            {
                var (picture, place) = pair;
                using var image = painted[picture].Paint(set);
                Copy(image, pixels, place.X, place.Y);
                var inner = new Vector2(image.Width, image.Height) - new Vector2(2 * Painter.Margin);
                var corner = new Vector2(place.X, place.Y) + new Vector2(Painter.Margin);
                spots[picture][set] = new PictureIndex.Spot(number, new Box(corner, corner + inner));
            });
            for (var level = 1; level < levels; level++) Halve(pixels, level);
            output.Write($"pictures/{PictureIndex.PageFile(group, set, number)}", pixels.Write);
        }
    }

    static int RoundUp(int side) => (side + Skyline.Step - 1) / Skyline.Step * Skyline.Step;

    static void Copy(SKBitmap image, PagePixels page, int x, int y)
    {
        var source = image.GetPixelSpan();
        for (var row = 0; row < image.Height; row++)
            source.Slice(row * image.RowBytes, image.Width * 4).CopyTo(page.All[(((y + row) * page.Width + x) * 4)..]);
    }

    /// <summary>Makes a level of the one before it, each pixel the mean of four.</summary>
    static void Halve(PagePixels page, int level)
    {
        var (width, _, start, length) = page.Level(level - 1);
        var from = page.All.Slice(start, length);
        var (halfWidth, halfHeight, halfStart, halfLength) = page.Level(level);
        var to = page.All.Slice(halfStart, halfLength);
        var row = width * 4;
        for (var y = 0; y < halfHeight; y++)
            for (var i = 0; i < halfWidth * 4; i++)
            {
                var corner = 2 * y * row + i / 4 * 8 + i % 4;
                var sum = from[corner] + from[corner + 4] + from[corner + row] + from[corner + row + 4];
                to[y * halfWidth * 4 + i] = (byte)((sum + 2) / 4);
            }
    }

    /// <summary>From the file's measures, y down, to the game's, y up from the lower left corner of the box.</summary>
    static PictureIndex.Picture Describe(Painter.Result result, PictureIndex.Spot[] spots)
    {
        var (piece, paint) = (result.Piece, result.Painted);
        var box = paint.IsEmpty ? default : new Box(Turn(new Vector2(paint.Left, paint.Bottom)), Turn(new Vector2(paint.Right, paint.Top)));
        var size = new Vector2(piece.Box.Width, piece.Box.Height);
        return new PictureIndex.Picture(piece.Name, size, Turn(piece.Zero), piece.Border, box, spots);

        Vector2 Turn(Vector2 point) => new(point.X - piece.Box.Left, piece.Box.Bottom - point.Y);
    }
}
