using Microsoft.Xna.Framework.Graphics;

namespace Tavro.Tests;

/// <summary>Draws the frames of a world as its window would, but onto a single pixel, and with room for every page that is asked for ahead.</summary>
sealed class Viewer : IDisposable
{
    /// <summary>One for all, and left in place: at every change of target a graphics card made of software wakes its threads and waits for them.</summary>
    static RenderTarget2D? pixel;

    readonly World world;
    Renderer renderer = null!;

    public Viewer(Start game)
    {
        world = game.World;
        var content = game.OwnContent;
        Darkroom.Only.Do(device => renderer = new Renderer(device, content) { RoomInScreens = 1000 });
        world.FrameEnded += DrawSome;
    }

    public int AwaitedGlyphs => renderer.AwaitedGlyphs;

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
