using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>Draws everything in content/art into atlas pages. What one scene shows lies together: a folder is a group.</summary>
public sealed class PictureStep : IBakeStep
{
    const string Art = "art/";

    public string Name => "pictures";

    public int Version => 3;

    public IEnumerable<BakeJob> Plan(SourceFolder content) =>
        content.In("art", ".svg").GroupBy(GroupOf).Select(group => new BakeJob(group.Key, [.. group], output => Bake(content, group.Key, [.. group], output)));

    /// <summary>One hero and one costume are on the stage at a time, so each file there is a group of its own.</summary>
    static string GroupOf(string path)
    {
        var name = path[Art.Length..^".svg".Length];
        return name.StartsWith("fighters/heroes/", StringComparison.Ordinal) ? name : name[..name.LastIndexOf('/')];
    }

    static void Bake(SourceFolder content, string group, string[] files, BakeOutput output)
    {
        var index = new PictureIndex();
        var pieces = new List<Piece>();
        foreach (var file in files) Cutter.Cut(SvgFile.Load(content, file), file[Art.Length..^".svg".Length], pieces, index.Rows);
        var painted = new Painter.Result[pieces.Count];
        Parallel.ForEach(Partitioner.Create(0, pieces.Count, 1), range => painted[range.Item1] = Painter.Paint(pieces[range.Item1]));
        var spots = painted.Select(_ => new PictureIndex.Spot[PictureIndex.Sets.Length]).ToArray();
        for (var set = 0; set < PictureIndex.Sets.Length; set++)
        {
            // Backdrops are never drawn small, so their pages do without the copies for that.
            foreach (var kind in Enumerable.Range(0, painted.Length).Where(i => !painted[i].Painted.IsEmpty).ToLookup(i => painted[i].Piece.Joins))
                index.PageCounts[set] += WritePages(painted, [.. kind], set, kind.Key ? 1 : 3, index.PageCounts[set], spots, group, output);
        }
        for (var i = 0; i < painted.Length; i++) index.Pictures.Add(Describe(painted[i], spots[i]));
        output.Write($"pictures/{group}.index", index.Write);
        foreach (var image in painted.SelectMany(result => result.Images)) image.Dispose();
    }

    static int WritePages(Painter.Result[] painted, int[] seen, int set, int levels, int first, PictureIndex.Spot[][] spots, string group, BakeOutput output)
    {
        var layout = Skyline.Pack([.. seen.Select(i => (RoundUp(painted[i].Images[set].Width), RoundUp(painted[i].Images[set].Height)))]);
        for (var page = 0; page < layout.Pages.Count; page++)
        {
            using var pixels = new PagePixels(layout.Pages[page].Width, layout.Pages[page].Height, levels);
            pixels.All.Clear();
            for (var i = 0; i < seen.Length; i++)
            {
                var (at, x, y) = layout.Places[i];
                if (at != page) continue;
                var image = painted[seen[i]].Images[set];
                Copy(image, pixels, x, y);
                spots[seen[i]][set] = new PictureIndex.Spot(first + page, new Box(new Vector2(x + Painter.Margin, y + Painter.Margin),
                    new Vector2(x + image.Width - Painter.Margin, y + image.Height - Painter.Margin)));
            }
            for (var level = 1; level < levels; level++) Halve(pixels, level);
            output.Write($"pictures/{PictureIndex.PageFile(group, set, first + page)}", pixels.Write);
        }
        return layout.Pages.Count;
    }

    static int RoundUp(int side) => (side + Skyline.Step - 1) / Skyline.Step * Skyline.Step;

    static void Copy(SKBitmap image, PagePixels page, int x, int y)
    {
        var source = image.GetPixelSpan();
        for (var row = 0; row < image.Height; row++)
            source.Slice(row * image.RowBytes, image.Width * 4).CopyTo(page.All[(((y + row) * page.Width + x) * 4)..]);
    }

    static void Halve(PagePixels page, int level)
    {
        var (width, _, start, length) = page.Level(level - 1);
        var from = page.All.Slice(start, length);
        var (halfWidth, halfHeight, halfStart, halfLength) = page.Level(level);
        var to = page.All.Slice(halfStart, halfLength);
        for (var y = 0; y < halfHeight; y++)
            for (var i = 0; i < halfWidth * 4; i++)
            {
                var corner = 2 * y * width * 4 + i / 4 * 8 + i % 4;
                to[y * halfWidth * 4 + i] = (byte)((from[corner] + from[corner + 4] + from[corner + width * 4] + from[corner + width * 4 + 4] + 2) / 4);
            }
    }

    /// <summary>From the file's measures, y down, to the game's, y up from the lower left corner of the box.</summary>
    static PictureIndex.Picture Describe(Painter.Result result, PictureIndex.Spot[] spots)
    {
        var (piece, painted) = (result.Piece, result.Painted);
        var size = new Vector2(piece.Box.Width, piece.Box.Height);
        return new PictureIndex.Picture(piece.Name, size, Turn(piece.Zero), piece.Border,
            painted.IsEmpty ? default : new Box(Turn(new Vector2(painted.Left, painted.Bottom)), Turn(new Vector2(painted.Right, painted.Top))), spots);

        Vector2 Turn(Vector2 point) => new(point.X - piece.Box.Left, piece.Box.Bottom - point.Y);
    }
}
