using Microsoft.Xna.Framework.Graphics;

namespace Tavro.Tests;

/// <summary>Draws the frames of a world as its window would, but onto a single pixel, and with room for every page that is asked for ahead.</summary>
sealed class Viewer : IDisposable
{
    readonly World world;
    Renderer renderer = null!;
    RenderTarget2D pixel = null!;

    public Viewer(Start game)
    {
        world = game.World;
        var content = game.OwnContent;
        Darkroom.Only.Do(device => (renderer, pixel) = (new Renderer(device, content) { RoomInScreens = 1000 }, new RenderTarget2D(device, 1, 1)));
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
        device.SetRenderTarget(pixel);
        renderer.Draw(world);
        device.SetRenderTarget(null);
    });

    public void Dispose()
    {
        world.FrameEnded -= DrawSome;
        Darkroom.Only.Do(_ =>
        {
            renderer.Dispose();
            pixel.Dispose();
        });
    }
}
