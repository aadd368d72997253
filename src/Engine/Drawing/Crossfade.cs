using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Tavro.Engine;

/// <summary>Keeps the last picture of a scene and lets it fade over the first ones of the next, as soon as they are whole.</summary>
public sealed class Crossfade : IDisposable
{
    const float Seconds = .3f;

    /// <summary>A new scene may take a moment to draw its first picture, and that must not be all of the fade.</summary>
    const float LongestStep = 1 / 30f;

    readonly GraphicsDevice device;
    readonly Renderer renderer;
    readonly World world;
    readonly SpriteBatch batch;
    RenderTarget2D? last;
    float left;
    double shownAt;

    public Crossfade(GraphicsDevice device, Renderer renderer, World world)
    {
        this.device = device;
        this.renderer = renderer;
        this.world = world;
        batch = new SpriteBatch(device);
        world.SceneLeaving += Keep;
    }

    void Keep()
    {
        var size = device.PresentationParameters;
        if (last is null || last.Width != size.BackBufferWidth || last.Height != size.BackBufferHeight)
        {
            last?.Dispose();
            last = new RenderTarget2D(device, size.BackBufferWidth, size.BackBufferHeight);
        }
        device.SetRenderTarget(last);
        renderer.Draw(world);
        device.SetRenderTarget(null);
        (left, shownAt) = (Seconds, world.Clock.RealTime);
    }

    /// <summary>Lays what is left of the old picture over the new one.</summary>
    public void Draw()
    {
        if (last is null) return;
        if (renderer.IsComplete || left < Seconds) left -= Math.Min((float)(world.Clock.RealTime - shownAt), LongestStep);
        shownAt = world.Clock.RealTime;
        if (left <= 0)
        {
            last.Dispose();
            last = null;
            return;
        }
        batch.Begin();
        batch.Draw(last, device.Viewport.Bounds, Xna.Color.White * (left / Seconds));
        batch.End();
    }

    public void Dispose()
    {
        world.SceneLeaving -= Keep;
        last?.Dispose();
        batch.Dispose();
    }
}
