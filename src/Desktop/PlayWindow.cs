using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Microsoft.Xna.Framework.Input;
using Tavro.Engine;
using Vector2 = System.Numerics.Vector2;

namespace Tavro.Desktop;

/// <summary>The game's window: sixty steps a second whatever the display does, and a picture as often as the frame rate allows.</summary>
sealed class PlayWindow : Game
{
    /// <summary>After a longer halt, as while the window is dragged, the game goes on instead of catching up.</summary>
    const double LongestHalt = .1;

    /// <summary>Below this no text can be read.</summary>
    const int LeastWidth = 640, LeastHeight = 360;

    /// <summary>How high the bar above a window may be. The system tells only once there is one.</summary>
    const int TitleBar = 40;

    /// <summary>How long the game rests at a time while nobody can see it.</summary>
    static readonly TimeSpan nap = TimeSpan.FromMilliseconds(50);

    readonly World world;
    readonly IPageSource pages;
    readonly GraphicsDeviceManager graphics;
    readonly WindowInput input;
    Renderer? renderer;
    Crossfade? crossfade;
    double owed;
    double sincePicture;
    bool isHand;
    bool switchIsHeld;
    (int Width, int Height) windowed;

    /// <summary>The first picture is there, with nothing missing.</summary>
    public event Action? FirstShown;

    public PlayWindow(World world, IPageSource pages, Options options)
    {
        this.world = world;
        this.pages = pages;
        graphics = new GraphicsDeviceManager(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferWidth = options.Width,
            PreferredBackBufferHeight = options.Height,
            HardwareModeSwitch = false,
        };
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
        IsMouseVisible = true;
        Window.Title = "Tavro";
        Window.AllowUserResizing = true;
        Window.KeyDown += (_, key) => SwitchKey(key.Key, true);
        Window.KeyUp += (_, key) => SwitchKey(key.Key, false);
        input = new WindowInput(Window);
        ((IGraphicsDeviceManager)graphics).CreateDevice();
        if (Sdl.RoomFor(Window) is { } room) Place(room, options);
        Sdl.SetLeastSize(Window, Math.Min(LeastWidth, graphics.PreferredBackBufferWidth), Math.Min(LeastHeight, graphics.PreferredBackBufferHeight));
        // The card has its first picture ready since before the window took this size, and would show it like that.
        GraphicsDevice.Present();
        Device.Clipboard = static () => Sdl.Clipboard;
        Device.Copier = Sdl.Copy;
    }

    void Place(Rectangle room, Options options)
    {
        var place = Fit(room, options.Width, options.Height, options.HasUsualSize);
        (graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight) = (place.Width, place.Height);
        graphics.ApplyChanges();
        // On Linux a window's place is that of its title bar.
        Window.Position = new(place.X, OperatingSystem.IsLinux() ? place.Y - TitleBar : place.Y);
    }

    /// <summary>The picture in the middle of its screen, with room for the bar above; smaller than wanted only where nobody has asked for a size.</summary>
    internal static Rectangle Fit(Rectangle room, int width, int height, bool mayShrink)
    {
        var highest = room.Height - TitleBar;
        if (mayShrink) (width, height) = (Math.Min(width, room.Width), Math.Min(height, highest));
        return new(room.X + Math.Max(0, room.Width - width) / 2, room.Y + TitleBar + Math.Max(0, highest - height) / 2, width, height);
    }

    /// <summary>A key that is held goes down again and again.</summary>
    void SwitchKey(Keys key, bool down)
    {
        if (key != Keys.F11) return;
        if (down && !switchIsHeld) Host.FullScreen = !Host.FullScreen;
        switchIsHeld = down;
    }

    void SwitchScreen()
    {
        if (Host.FullScreen) windowed = (Window.ClientBounds.Width, Window.ClientBounds.Height);
        else (graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight) = windowed;
        graphics.ToggleFullScreen();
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
        for (; owed >= 1 && !Host.QuitAsked; owed--)
        {
            Host.IsCatchingUp = owed >= 2;
            world.Step();
        }
        Point(Pointing.Current is { OverTarget: true });
        if (Host.QuitAsked) Exit();
        if (graphics.IsFullScreen != Host.FullScreen) SwitchScreen();
        Pace(passed);
    }

    void Point(bool hand)
    {
        if (hand == isHand) return;
        Mouse.SetCursor(hand ? MouseCursor.Hand : MouseCursor.Arrow);
        isHand = hand;
    }

    /// <summary>Leaves out pictures beyond the rate that the player chose, and all that nobody would see. A game that was put away is silent, too.</summary>
    void Pace(double passed)
    {
        var interval = 1.0 / Host.FrameRate;
        sincePicture = Math.Min(sincePicture + passed, 2 * interval);
        var isPutAway = Sdl.IsOutOfSight(Window);
        SoundMixer.Current.Music.Mute = SoundMixer.Current.Effects.Mute = isPutAway;
        if (isPutAway) Rest(nap);
        // A picture that is due within a millisecond is not worth waiting for; nor does any system sleep more exactly.
        else if (interval - sincePicture > .001) Rest(TimeSpan.FromSeconds(interval - sincePicture));
        else sincePicture -= interval;
    }

    void Rest(TimeSpan time)
    {
        SuppressDraw();
        Thread.Sleep(time);
    }

    protected override void Draw(GameTime time)
    {
        renderer!.Draw(world, (float)owed);
        crossfade!.Draw();
        if (!renderer.IsComplete) return;
        FirstShown?.Invoke();
        FirstShown = null;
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
