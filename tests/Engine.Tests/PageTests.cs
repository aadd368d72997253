/*
 * Tests when the renderer reads pages, how long it keeps them and what it draws meanwhile. The
 * test class is itself the page source: ReadPage waits at the gate called disk, which a test shuts
 * with Reset and opens with Set, and notes each finished read. Show puts pictures on chosen pages
 * into the scene, Draw renders them into a target of one pixel, and DrawUntil repeats that until a
 * condition holds. The results are then read from the renderer's completeness, cost and page
 * bytes.
 */
using System.Collections.Concurrent;
using System.Numerics;
using Microsoft.Xna.Framework.Graphics;

namespace Tavro.Engine.Tests;

/// <summary>When pages come and go, with a disk that is as slow as the test wants.</summary>
public sealed class PageTests : IDisposable, IPageSource
{
    const int Side = 256, PageBytes = Side * Side * 4, AlwaysAtHand = 30;

    /// <summary>Counted in naps, not by the clock: a machine that stood still for a minute has not waited.</summary>
    const int Patience = 20_000;

    readonly World world = new();
    readonly ManualResetEventSlim disk = new(true);
    /// <summary>
    /// Reads finish while a test goes on drawing, so the queue has to bear use from several
    /// threads.
    /// </summary>
    readonly ConcurrentQueue<int> read = [];
    Renderer renderer = null!;
    RenderTarget2D target = null!;

    public PageTests()
    {
        world.Scene.Add("camera").Add<Camera>();
        Darkroom.Only.Do(device => (renderer, target) = (new Renderer(device, this), new RenderTarget2D(device, 1, 1)));
        Draw();
    }

    public event Action? PagesChanged;

    void IPageSource.FitWindow(int lines) { }

    PagePixels IPageSource.ReadPage(int page)
    {
        // The time limit lets a reader go on even if the gate stays shut. The page is noted after
        // the wait, so read lists finished reads, not requests.
        if (page != AlwaysAtHand) disk.Wait(TimeSpan.FromSeconds(20));
        read.Enqueue(page);
        return new PagePixels(Side, Side, 1);
    }

    public void Dispose()
    {
        // Opens the gate first, so that no reader is still stuck at it when the renderer is
        // disposed.
        disk.Set();
        Darkroom.Only.Do(_ =>
        {
            renderer.Dispose();
            target.Dispose();
        });
        world.Dispose();
    }

    static SpriteImage OnPage(int page)
    {
        var box = new Box(Vector2.Zero, new Vector2(10));
        return new SpriteImage { Name = "", Size = box.Size, Origin = box.Centre, Painted = box, Page = page, Pixels = box };
    }

    sealed class Pictures : Drawable
    {
        public SpriteImage[] All = [];

        public override void Draw(ICanvas canvas, in Matrix3x2 matrix)
        {
            foreach (var image in All) canvas.Image(image, matrix, Colour.White);
        }
    }

    Pictures Show(params int[] pages) => world.Scene.Add("pictures").Add(new Pictures { All = [.. pages.Select(OnPage)] });

    /// <summary>
    /// Does not step the world, so its clock stands still however many pictures are drawn.
    /// </summary>
    void Draw(int pictures = 1) => Darkroom.Only.Do(device =>
    {
        device.SetRenderTarget(target);
        for (var i = 0; i < pictures; i++) renderer.Draw(world);
        device.SetRenderTarget(null);
    });

    /// <summary>
    /// Draws before it first asks, so the condition is judged on a fresh picture; it then naps for
    /// a millisecond between tries.
    /// </summary>
    void DrawUntil(Func<bool> done)
    {
        Draw();
        for (var naps = 0; !done() && naps < Patience; naps++)
        {
            Thread.Sleep(1);
            Draw();
        }
        Assert.True(done(), $"It never came to that. Read were: {string.Join(' ', read)}. The card holds {renderer.PageBytes / PageBytes} of them.");
    }

    [Fact]
    public void No_picture_waits_for_the_disk_and_a_figure_comes_whole()
    {
        Show(0);
        DrawUntil(() => renderer.IsComplete);
        disk.Reset();
        Show(0, 1, 0);
        Show(0);
        Draw();
        // The figure on pages 0, 1 and 0 is left out whole while page 1 is missing, so only the
        // two single pictures count. Once the page is there it is 1 + 3 + 1 = 5.
        Assert.Equal((false, 2), (renderer.IsComplete, renderer.Cost.Quads));
        disk.Set();
        DrawUntil(() => renderer.IsComplete);
        Assert.Equal(5, renderer.Cost.Quads);
        Assert.Equal([0, 1], read);
    }

    [Fact]
    public void The_last_scene_stays_until_the_next_is_whole_and_fades_by_the_clock_however_often_it_is_drawn()
    {
        Crossfade fade = null!;
        Darkroom.Only.Do(device =>
        {
            fade = new Crossfade(device, renderer, world);
            Camera.All[0].Background = Colour.White;
            world.ChangeScene(static () => new SceneObject("next"));
            world.Step();
        });
        world.Scene.Add("camera").Add<Camera>().Background = Colour.Black;
        disk.Reset();
        Show(0);
        // Thirty steps pass without any fading, because page 0 of the new scene is held at the
        // gate.
        Assert.Equal(255, LeftAfter(30));
        disk.Set();
        DrawUntil(() => renderer.IsComplete);
        // About half is left after 9 steps and nothing after 19. Each step is drawn twice, so a
        // fade counted in pictures would be over sooner.
        Assert.InRange(LeftAfter(9), 120, 135);
        Assert.Equal(0, LeftAfter(10));
        Darkroom.Only.Do(_ => fade.Dispose());

        byte LeftAfter(int steps)
        {
            var pixel = new byte[4];
            for (var picture = 0; picture < steps * 2; picture++)
            {
                if (picture % 2 == 0) world.Step();
                Darkroom.Only.Do(device =>
                {
                    device.SetRenderTarget(target);
                    renderer.Draw(world);
                    fade.Draw();
                    device.SetRenderTarget(null);
                    target.GetData(pixel);
                });
            }
            return pixel[0];
        }
    }

    [Fact]
    public void A_window_of_another_size_waits_for_what_it_shows_but_not_for_what_is_wished_for()
    {
        disk.Reset();
        new Preloader().Add(OnPage(1));
        Show(AlwaysAtHand);
        PagesChanged!();
        // A single picture must be whole although the gate is shut: page 30 passes it, while the
        // wished-for page 1 hangs there and is not waited for.
        Draw();
        Assert.Equal((true, 1), (renderer.IsComplete, renderer.Cost.Quads));
        Assert.Equal([AlwaysAtHand], read);
    }

    [Fact]
    public void A_page_goes_when_nobody_has_drawn_it_for_long_unless_it_is_wished_for()
    {
        var ahead = new Preloader();
        ahead.Add(OnPage(2));
        Show(0);
        var window = Show(1);
        DrawUntil(() => renderer.PageBytes == 3 * PageBytes);
        window.Object.Active = false;
        // Page 1 is still held 300 pictures after it was last drawn and gone after 1000. Page 2
        // stays although it was never drawn, because it is wished for.
        Draw(300);
        Assert.Equal(3 * PageBytes, renderer.PageBytes);
        Draw(700);
        Assert.Equal(2 * PageBytes, renderer.PageBytes);

        Preloader.Release();
        window.Object.Active = true;
        DrawUntil(() => renderer.IsComplete);
        // With the wish released page 2 goes as well, and page 1 has to be read a second time.
        Assert.Equal(2 * PageBytes, renderer.PageBytes);
        Assert.Equal([0, 1, 1, 2], read.Order());
    }

    [Fact]
    public void What_the_next_scene_begins_with_has_its_room_before_all_other_wishes()
    {
        // Room is counted in screens of 1280 by 720 pixels at 4 bytes. This makes it 3.5 pages, so
        // three whole ones fit while ten are wished for.
        renderer.RoomInScreens = 3.5f * PageBytes / (1280 * 720 * 4);
        var ahead = new Preloader();
        ahead.AddAtOnce(OnPage(0));
        for (var page = 1; page < 10; page++) ahead.Add(OnPage(page));
        DrawUntil(() => read.Count >= 10);
        Draw(5);
        ahead.Finish(world.Scene);
        // With the gate shut, page 0 can only be drawn if it was kept.
        disk.Reset();
        Show(0);
        Draw();
        Assert.Equal((true, 1), (renderer.IsComplete, renderer.Cost.Quads));
    }

    [Fact]
    public void Of_many_closed_windows_only_the_last_are_kept_beside_what_is_wished_for()
    {
        renderer.RoomInScreens = 6.5f * PageBytes / (1280 * 720 * 4);
        new Preloader().Add(OnPage(20));
        for (var page = 0; page < 20; page++)
        {
            var window = Show(page);
            DrawUntil(() => renderer.IsComplete);
            window.Object.Destroy();
            Draw(40);
        }
        // Six pages fit into the room of 6.5: the wished-for page 20 and the last five windows, 15
        // to 19. Showing some of them again reads nothing, so the count stays at 21, one for each
        // page.
        Assert.Equal(6 * PageBytes, renderer.PageBytes);
        Show(15, 19, 20);
        Draw();
        Assert.Equal(21, read.Count);
    }

    [Fact]
    public void Effects_that_take_turns_are_not_read_for_every_blow_however_short_the_room()
    {
        // Only one page fits, yet two effects take turns.
        renderer.RoomInScreens = 1.5f * PageBytes / (1280 * 720 * 4);
        var ahead = new Preloader();
        for (var page = 0; page < 5; page++) ahead.Add(OnPage(page));
        DrawUntil(() => read.Count >= 5);
        Draw(5);
        foreach (var page in (int[])[0, 1, 0, 1])
        {
            var effect = Show(page);
            DrawUntil(() => renderer.IsComplete);
            effect.Object.Destroy();
            Draw(100);
        }
        // Five reads for the wishes and one more each for pages 0 and 1 when first shown; their
        // second turn finds them still held.
        Assert.Equal([0, 0, 1, 1, 2, 3, 4], read.Order());
    }
}
