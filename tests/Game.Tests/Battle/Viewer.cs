using Microsoft.Xna.Framework.Graphics;

namespace Tavro.Tests;

/// <summary>Draws the frames of a world as its window would, but onto a single pixel, and with room for every page that is asked for ahead.</summary>
sealed class Viewer : IDisposable
{
    /// <summary>One for all, and left in place: at every change of target a graphics card made of software wakes its threads and waits for them.</summary>
    static RenderTarget2D? pixel;

    readonly World world;
    Renderer renderer = null!;

    /// <param name="game">What it looks at.</param>
    /// <param name="room">For the pages, in screens; a window has 15.</param>
    public Viewer(Start game, float room = 1000)
    {
        world = game.World;
        var content = game.OwnContent;
        Darkroom.Only.Do(device => renderer = new Renderer(device, content) { RoomInScreens = room });
        world.FrameEnded += DrawSome;
    }

    public int AwaitedGlyphs => renderer.AwaitedGlyphs;

    public bool IsComplete => renderer.IsComplete;

    /// <summary>Gives the disk the time that a window's pictures would give it, also where other tests keep it busy.</summary>
    public void DrawUntilAllIsRead()
    {
        for (var (quiet, bytes) = (0, 0L); quiet < 60; quiet++)
        {
            Draw();
            Thread.Sleep(5);
            if (renderer.PageBytes != bytes) (quiet, bytes) = (0, renderer.PageBytes);
        }
    }

    /// <summary>Nothing is shown for less than three frames.</summary>
    void DrawSome()
    {
        if (world.Clock.Frame % 3 == 0) Draw();
    }

    public void Draw() => Darkroom.Only.Do(device =>
    {
        world.Enter();
        device.SetRenderTarget(pixel ??= new RenderTarget2D(device, 1, 1));
        renderer.Draw(world);
    });

    public void Dispose()
    {
        world.FrameEnded -= DrawSome;
        Darkroom.Only.Do(device =>
        {
            device.SetRenderTarget(null);
            renderer.Dispose();
        });
    }
}
