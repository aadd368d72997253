/*
 * Bakes drawings of the game in a bench and holds what `Content` finds against the drawings
 * themselves. One test draws the SVG directly with `Draw`, puts the baked pieces together with
 * `Compose`, and compares the two bitmaps byte by byte. The others read sizes, origins, borders
 * and frames from the baked content, or the lines of text that the road step writes.
 */
using System.Numerics;
using SkiaSharp;
using Svg.Skia;

namespace Tavro.Baker.Tests;

/// <summary>What the game puts together from atlas pages is the picture that the artist drew.</summary>
public sealed class PictureTests : IDisposable
{
    readonly Bench bench = new();

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData("fighters/heroes/hero-0", 720, 2.5f)]
    [InlineData("fighters/heroes/hero-0", 1440, 4)]
    [InlineData("fighters/heroes/skins/skin-3-7", 2160, 5)]
    [InlineData("fighters/windspire/enemy-31", 2160, 3)]
    [InlineData("fighters/companions/companion-2", 1440, 2)]
    [InlineData("interface/kit/tab", 1440, 2)]
    [InlineData("scenery/amberwood/ground", 1440, 2)]
    [InlineData("scenery/amberwood/near", 1440, 1.5f)]
    public void Pieces_give_the_whole(string name, int lines, float scale)
    {
        bench.Take($"art/{name}.svg");
        Assert.True(bench.Bake(), bench.Complaints);
        var content = new Content(bench.Output);
        content.FitWindow(lines);
        var file = SvgFile.Load(new SourceFolder(Path.Combine(Bench.RealContent)), $"art/{name}.svg");
        // A drawing with parts gives one sprite for each, named `name/id`. One without parts is
        // found under its own name.
        var parts = file.Parts.Select(part => $"{name}/{part.Attribute("id")!.Value}").DefaultIfEmpty(name);
        // A backdrop brings its own list of pieces, so the names of the parts are looked up only
        // where there is no backdrop.
        var pieces = content.Find<Backdrop>(name)?.Pieces ?? [.. parts.Select(part => content.Find<SpriteImage>(part)!)];
        using var drawn = Draw(bench.PathOf($"art/{name}.svg"), scale);
        using var composed = Compose(content, pieces, scale);
        // This must hold before the loop below, which walks both pixel spans with one index.
        Assert.Equal((drawn.Width, drawn.Height), (composed.Width, composed.Height));
        var a = drawn.GetPixelSpan();
        var b = composed.GetPixelSpan();
        var off = 0;
        // Counts channels, four to a pixel, that differ by more than 8 of 255. A picture of 400 by
        // 400 has 640,000 of them, and 640 may be off.
        for (var i = 0; i < a.Length; i++)
            if (Math.Abs(a[i] - b[i]) > 8) off++;
        Assert.InRange(off, 0, a.Length / 1000); // Skia smooths a few rims otherwise where a path is cut by the canvas.
        // Two blank pictures would agree perfectly, so something must have been drawn.
        Assert.True(a.ContainsAnyExcept((byte)0));
    }

    [Fact]
    public void What_a_drawing_says_of_itself_reaches_the_game()
    {
        bench.Take("art/interface/kit/button-gold.svg");
        bench.Take("art/interface/kit/frame-relic.svg");
        bench.Take("art/effects/hit-spark.svg");
        bench.Take("art/scenery/amberwood/ground.svg");
        bench.Take("art/fighters/heroes/hero-0.svg");
        Assert.True(bench.Bake(), bench.Complaints);
        var content = new Content(bench.Output);
        var button = content.Find<SpriteImage>("interface/kit/button-gold")!;
        Assert.Equal((new Vector2(160, 72), new Vector2(80, 36), new Vector4(26, 30, 26, 24)), (button.Size, button.Origin, button.Border));
        Assert.NotNull(content.Find<SpriteImage>("interface/kit/frame-relic/light"));
        var spark = content.Find<FrameAnimation>("effects/hit-spark")!;
        Assert.Equal((5, 30, false), (spark.Frames.Count, spark.Rate, spark.Loops));
        Assert.All(spark.Frames, frame => Assert.Equal((new Vector2(160), new Vector2(80)), (frame.Size, frame.Origin)));
        Assert.Equal(new Vector2(0, 130), content.Find<Backdrop>("scenery/amberwood/ground")!.Pieces[0].Origin);
        Assert.Equal(new Vector2(90, 4), content.Find<SpriteImage>("fighters/heroes/hero-0/cape")!.Origin);
        // `root` paints nothing, yet it must still be found by its name.
        Assert.Equal(Vector2.Zero, content.Find<SpriteImage>("fighters/heroes/hero-0/root")!.Painted.Size);
    }

    /// <summary>Footprints begin 34 from a stage and end 36 from the next, or 72 from the last, which here leaves room for a single one.</summary>
    [Fact]
    public void Stages_and_footprints_lie_on_the_road_that_a_map_shows()
    {
        // Gives corners at x = 100, 200 and so on to 1400. With the start at 0 and the end at 1510
        // the path has 16 points for 15 stages: the start is no stage.
        var road = string.Concat(Enumerable.Range(1, 14).Select(static stage => $"L{stage}00 50"));
        bench.Write("art/campaign/map-0/land.svg", $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="1600" height="100" viewBox="0 0 1600 100" data-anchor="100 60">
              <path data-stages="1-15" d="M0 50{road}L1510 50" fill="none" stroke="#fff"/>
            </svg>
            """);
        Assert.True(bench.Bake(new RoadStep()), bench.Complaints);
        var lines = File.ReadAllLines(Path.Combine(bench.Output, "roads/campaign/map-0/land.txt"));
        // Places count from the anchor, with height upwards: the corner at 100 50 becomes 0 10,
        // since 100 - 100 = 0 and 60 - 50 = 10. Footprints follow at 34, 49 and 64, the last one
        // 36 short of the stage at 100. From 1300 to the last stage at 1410 they must end by 1338,
        // so 1334 fits and 1349 does not.
        Assert.Equal((15, "0 10 34 10 49 10 64 10", "1300 10 1334 10", "1410 10"), (lines.Length, lines[0], lines[13], lines[14]));
    }

    /// <summary>
    /// The caller owns the bitmap and disposes of it; the same goes for `Compose`.
    /// </summary>
    static SKBitmap Draw(string file, float scale)
    {
        using var svg = new SKSvg();
        var picture = svg.Load(file)!;
        var image = Empty(new Vector2(picture.CullRect.Width, picture.CullRect.Height) * scale);
        using var canvas = new SKCanvas(image);
        canvas.Scale(scale);
        canvas.DrawPicture(picture);
        return image;
    }

    /// <summary>Does by hand what the renderer does: every painted box at its place in the picture's own box.</summary>
    static SKBitmap Compose(Content content, IReadOnlyList<SpriteImage> pieces, float scale)
    {
        // The first piece stands for all: its `Size` is taken as that of the whole picture, not of
        // the painted box.
        var image = Empty(pieces[0].Size * scale);
        using var canvas = new SKCanvas(image);
        foreach (var piece in pieces)
        {
            using var page = content.ReadPage(piece.Page);
            using var pixels = new SKBitmap(new SKImageInfo(page.Width, page.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            // Takes just the bytes that the bitmap has room for; a longer copy would throw.
            page.All[..(page.Width * page.Height * 4)].CopyTo(pixels.GetPixelSpan());
            using var sheet = SKImage.FromBitmap(pixels);
            // Painted boxes count upwards from the bottom and Skia counts downwards from the top,
            // so `High.Y` gives the upper edge: in an image 200 high at scale 2, a height of 30
            // lies at 200 - 60 = 140.
            canvas.DrawImage(sheet, new SKRect(piece.Pixels.Low.X, piece.Pixels.Low.Y, piece.Pixels.High.X, piece.Pixels.High.Y),
                new SKRect(piece.Painted.Low.X * scale, image.Height - piece.Painted.High.Y * scale,
                    piece.Painted.High.X * scale, image.Height - piece.Painted.Low.Y * scale), new SKSamplingOptions(SKFilterMode.Nearest));
        }
        return image;
    }

    /// <summary>
    /// Both pictures get the same pixel format here and the same cutting of fractions, so that
    /// equal indices mean the same channel of the same pixel. They are erased because untouched
    /// pixels are compared too.
    /// </summary>
    static SKBitmap Empty(Vector2 size)
    {
        var image = new SKBitmap(new SKImageInfo((int)size.X, (int)size.Y, SKColorType.Rgba8888, SKAlphaType.Premul));
        image.Erase(SKColors.Transparent);
        return image;
    }
}
