/*
 * Checks Content against a folder that Build fills with an index and one evenly coloured page for
 * each picture set, so neither artwork nor a window is needed. xUnit makes a new instance for each
 * test case, which gives it a folder, a Content and an empty report list of its own. The tests
 * change the window height or the files on disk and then look at pictures they already hold.
 * Brightness reads a page back and so tells which set a picture comes from.
 */
using System.Numerics;

namespace Tavro.Engine.Tests;

/// <summary>Content as the build leaves it, with one group of two pictures and no window.</summary>
public sealed class AssetsTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("content").FullName;
    readonly List<string> reports = [];
    readonly Content content;

    public AssetsTests()
    {
        Build(new Vector2(40, 30), "spark/0", "spark/1");
        content = new Content(folder) { Report = reports.Add };
    }

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void The_window_decides_which_pixels_a_picture_has()
    {
        var spark = content.Find<SpriteImage>("effects/spark/0")!;
        content.FitWindow(720);
        Assert.Equal((new Vector2(40, 30), new Vector2(10), 10), (spark.Size, spark.Pixels.Size, Brightness(spark)));
        var changes = 0;
        // Subscribed after the first fit, so the count covers 1080, 2160 and 4000 lines. The last
        // stays with the set chosen for 2160, which leaves two changes.
        content.PagesChanged += () => changes++;
        content.FitWindow(1080);
        Assert.Equal(new Vector2(15), spark.Pixels.Size);
        content.FitWindow(2160);
        Assert.Equal((new Vector2(40, 30), new Vector2(30), 30), (spark.Size, spark.Pixels.Size, Brightness(spark)));
        content.FitWindow(4000);
        Assert.Equal(2, changes);
        Assert.Same(spark, content.Find<SpriteImage>("effects/spark/0"));
    }

    [Fact]
    public void What_is_missing_is_told_once_and_can_be_seen()
    {
        Assert.Null(content.Find<SpriteImage>("effects/puff"));
        var puff = content.Get<SpriteImage>("effects/puff");
        Assert.Same(puff, content.Get<SpriteImage>("effects/puff"));
        Assert.Single(reports);
        Assert.Contains("effects/puff", reports[0]);
        Assert.Null(content.Find<SpriteImage>("effects/puff"));
        Assert.True(Brightness(puff) > 0);

        // Spoilt after Content was built, which has an effect because the page is read only when
        // asked for. The missing picture took reports[0], so this damage must be reports[1].
        File.WriteAllText(Path.Combine(folder, "pictures/effects.720p0.page"), "damaged");
        Assert.True(Brightness(content.Get<SpriteImage>("effects/spark/0")) > 0);
        Assert.Contains("effects.720p0.page", reports[1]);
    }

    [Fact]
    public void Saved_drawings_show_in_pictures_that_are_in_use()
    {
        var kept = content.Get<SpriteImage>("effects/spark/0");
        var gone = content.Get<SpriteImage>("effects/spark/1");
        var added = content.Get<SpriteImage>("effects/puff");
        // Writes over the same folder: spark/0 doubles in size, spark/1 goes and puff appears.
        // Forget must bring this into the three objects fetched before.
        Build(new Vector2(80, 60), "spark/0", "puff");
        content.Forget();
        Assert.Equal(new Vector2(80, 60), kept.Size);
        // The origin is half the size, (40, 30), and a hundred picture units make one world unit,
        // so the box reaches .4 and .3 to each side.
        Assert.Equal(new Box(new Vector2(-.4f, -.3f), new Vector2(.4f, .3f)), kept.Bounds);
        Assert.Equal(Content.MissingPage, gone.Page);
        Assert.Equal(10, Brightness(added));
        Assert.Same(added, content.Find<SpriteImage>("effects/puff"));
    }

    /// <summary>
    /// Two pictures at ten a second last 0.2 seconds. At 0.19 the second one shows, 0.2 is already
    /// past the end and gives null, and with looping 0.3 wraps to 0.1, which is the second again.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0)]
    [InlineData(0.19f, false, 1)]
    [InlineData(0.2f, false, null)]
    [InlineData(0.3f, true, 1)]
    public void A_frame_animation_knows_its_picture_at_any_time(float seconds, bool loops, int? frame)
    {
        var spark = content.Find<FrameAnimation>("effects/spark")!;
        Assert.Equal((10, 0.2f), (spark.Rate, spark.Length));
        var played = new FrameAnimation { Name = "played", Frames = spark.Frames, Rate = spark.Rate, Loops = loops };
        Assert.Same(frame is { } at ? spark.Frames[at] : null, played.At(seconds));
    }

    /// <summary>In the test's pages a set's pixels are ten times as bright as its number.</summary>
    int Brightness(SpriteImage image)
    {
        using var page = content.ReadPage(image.Page);
        return page.All[((int)image.Pixels.Low.Y * page.Width + (int)image.Pixels.Low.X) * 4];
    }

    void Build(Vector2 size, params string[] names)
    {
        var index = new PictureIndex();
        Directory.CreateDirectory(Path.Combine(folder, "pictures"));
        foreach (var name in names)
        {
            // The pictures may overlap in one corner because the page is a single colour. Set 3
            // needs 30 pixels, which fit into the page's 32.
            var spots = PictureIndex.Sets.Select(set => new PictureIndex.Spot(0, new Box(Vector2.Zero, new Vector2(set * 10))));
            index.Pictures.Add(new PictureIndex.Picture($"effects/{name}", size, size / 2, default, new Box(Vector2.Zero, size), [.. spots]));
        }
        index.Rows.Add(new PictureIndex.Series("effects/spark", size, 10, false, [.. index.Pictures.Select(picture => picture.Name)]));
        for (var set = 0; set < PictureIndex.Sets.Length; set++)
        {
            index.PageCounts[set] = 1;
            using var page = new PagePixels(32, 32, 2);
            page.All.Fill((byte)(PictureIndex.Sets[set] * 10));
            using var file = File.Create(Path.Combine(folder, "pictures", PictureIndex.PageFile("effects", set, 0)));
            page.Write(file);
        }
        using var stream = File.Create(Path.Combine(folder, "pictures/effects.index"));
        index.Write(stream);
    }
}
