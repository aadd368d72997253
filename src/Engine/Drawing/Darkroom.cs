using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.ExceptionServices;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Tavro.Engine;

/// <summary>
/// Draws worlds without showing a window. A process can only ever have one window and so one darkroom; it works on
/// a thread of its own, and any thread may ask it for pictures.
/// </summary>
public sealed class Darkroom
{
    static readonly Lazy<Darkroom> only = new(() => new Darkroom());

    readonly BlockingCollection<Action> orders = [];
    readonly TaskCompletionSource opened = new();
    Device? device;
    Renderer? renderer;
    IPageSource? source;

    /// <summary>Opens at the first use; without any display that throws a <see cref="NoDisplayException"/>.</summary>
    public static Darkroom Only => only.Value;

    Darkroom()
    {
        new Thread(Work) { IsBackground = true, Name = "Darkroom" }.Start();
        opened.Task.GetAwaiter().GetResult();
    }

    sealed class Device : Xna.Game
    {
        public Device()
        {
            var manager = new Xna.GraphicsDeviceManager(this)
            {
                GraphicsProfile = GraphicsProfile.HiDef, SynchronizeWithVerticalRetrace = false,
                PreferredBackBufferWidth = 64, PreferredBackBufferHeight = 64,
            };
            ((Xna.IGraphicsDeviceManager)manager).CreateDevice();
        }
    }

    void Work()
    {
        try
        {
            device = NoDisplayException.Guard(() => new Device());
            opened.SetResult();
        }
        catch (Exception failure)
        {
            opened.SetException(failure);
            return;
        }
        foreach (var order in orders.GetConsumingEnumerable()) order();
    }

    /// <summary>The world as it is now, drawn at this size.</summary>
    public Picture Take(World world, IPageSource pages, int width, int height, float share = 1)
    {
        Picture? picture = null;
        Do(() =>
        {
            world.Enter();
            Screen.Size = new Vector2(width, height);
            using var target = new RenderTarget2D(device!.GraphicsDevice, width, height);
            device.GraphicsDevice.SetRenderTarget(target);
            RendererFor(pages).Draw(world, share);
            device.GraphicsDevice.SetRenderTarget(null);
            var pixels = new byte[width * height * 4];
            target.GetData(pixels);
            device.GraphicsDevice.Present(); // Only this frees the textures that were disposed.
            picture = new Picture(width, height, pixels) { Calls = renderer!.Cost.Calls };
        });
        return picture!;
    }

    /// <summary>
    /// Runs something on the thread that the graphics device belongs to, and waits for it. The asking thread's world goes with it, or it would run
    /// in that of whoever asked last.
    /// </summary>
    public void Do(Action<GraphicsDevice> action) => Do(() => action(device!.GraphicsDevice));

    void Do(Action action)
    {
        using var done = new ManualResetEventSlim();
        ExceptionDispatchInfo? failure = null;
        var world = World.CurrentOrNull;
        orders.Add(() =>
        {
            try
            {
                world?.Enter();
                action();
            }
            catch (Exception thrown)
            {
                failure = ExceptionDispatchInfo.Capture(thrown);
            }
            done.Set();
        });
        done.Wait();
        failure?.Throw();
    }

    Renderer RendererFor(IPageSource pages)
    {
        if (source == pages) return renderer!;
        renderer?.Dispose();
        source = pages;
        return renderer = new Renderer(device!.GraphicsDevice, pages) { IsPatient = true };
    }
}
