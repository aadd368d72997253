using System.Numerics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Microsoft.Xna.Framework.Input;
using Tavro.Engine;
using Vector2 = System.Numerics.Vector2;

namespace Tavro.Desktop;

/// <summary>The game's window: sixty steps a second whatever the display does, and a picture whenever it wants one.</summary>
sealed class PlayWindow : Game
{
    /// <summary>After a longer halt, as while the window is dragged, the game goes on instead of catching up.</summary>
    const double LongestHalt = .1;

    /// <summary>Where the display does not hold the game back, this does.</summary>
    const int MostPictures = 240;

    readonly World world;
    readonly IPageSource pages;
    readonly GraphicsDeviceManager graphics;
    readonly WindowInput input;
    Renderer? renderer;
    Crossfade? crossfade;
    double owed;
    double sincePicture;
    bool isHand;

    public PlayWindow(World world, IPageSource pages, int width, int height)
    {
        this.world = world;
        this.pages = pages;
        graphics = new GraphicsDeviceManager(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferWidth = width,
            PreferredBackBufferHeight = height,
            HardwareModeSwitch = false,
        };
        IsFixedTimeStep = false;
        IsMouseVisible = true;
        Window.Title = "Tavro";
        Window.AllowUserResizing = true;
        Window.KeyDown += (_, key) =>
        {
            if (key.Key == Keys.F11) Host.FullScreen = !Host.FullScreen;
        };
        input = new WindowInput(Window);
        ((IGraphicsDeviceManager)graphics).CreateDevice();
    }

    protected override void LoadContent()
    {
        renderer = new Renderer(GraphicsDevice, pages);
        crossfade = new Crossfade(GraphicsDevice, renderer, world);
    }

    protected override void Update(GameTime time)
    {
        world.Enter();
        Screen.Size = new Vector2(GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
        input.Update(IsActive);
        Host.HasFocus = IsActive;
        var passed = time.ElapsedGameTime.TotalSeconds;
        owed += Math.Min(passed, LongestHalt) * Clock.StepsPerSecond;
        for (; owed >= 1 && !Host.QuitAsked; owed--) world.Step();
        Point(Pointing.Current is { OverTarget: true });
        if (Host.QuitAsked) Exit();
        if (graphics.IsFullScreen != Host.FullScreen) graphics.ToggleFullScreen();
        Pace(passed);
    }

    void Point(bool hand)
    {
        if (hand == isHand) return;
        Mouse.SetCursor(hand ? MouseCursor.Hand : MouseCursor.Arrow);
        isHand = hand;
    }

    /// <summary>Leaves out pictures beyond the rate that the player chose.</summary>
    void Pace(double passed)
    {
        sincePicture += passed;
        var interval = 1.0 / (Host.FrameRate > 0 ? Host.FrameRate : MostPictures);
        // A picture that is due within half a millisecond is not worth waiting for.
        if (sincePicture >= interval - .0005)
        {
            sincePicture = Math.Min(sincePicture - interval, interval);
            return;
        }
        SuppressDraw();
        Thread.Sleep(1);
    }

    protected override void Draw(GameTime time)
    {
        renderer!.Draw(world, (float)owed);
        crossfade!.Draw((float)time.ElapsedGameTime.TotalSeconds);
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            crossfade?.Dispose();
            renderer?.Dispose();
        }
        base.Dispose(disposing);
    }
}
