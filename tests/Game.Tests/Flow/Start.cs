using Tavro.Desktop;
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>The real game from its first scene on, with its own server and without a window.</summary>
class Start : Run
{
    public static readonly DateTimeOffset Now = new(2026, 12, 31, 23, 59, 0, TimeSpan.Zero);

    readonly IDisposable? server;

    /// <param name="folder">Where its saves lie.</param>
    /// <param name="calendar">Of the game and its server; give the same to the next start.</param>
    /// <param name="ownContent">Nothing has been read yet, and no other test sees what is done to it.</param>
    public Start(string folder, HandCalendar? calendar = null, bool ownContent = false)
        : this(folder, calendar, ownContent, static () => SceneManager.Open(NameScene.loadingMenu)) { }

    protected Start(string folder, HandCalendar? calendar, bool ownContent, Action open) : base(calendar ?? new HandCalendar(Now))
    {
        DataFolder.Open(folder);
        GameWorld.Prepare(World, ownContent ? new Content(Content.DefaultFolder) : SharedContent);
        Numbers.SetBeginning();
        Web.Line = WebLine.ByHand;
        RandNumber.Seed(1);
        server = FirstScene.FindServers(folder);
        open();
        World.Step();
    }

    public HandCalendar Calendar => (HandCalendar)World.Calendar;

    /// <summary>For a test that draws, or watches what is read.</summary>
    public Content OwnContent => Templates.Current.Assets is Content content && content != SharedContent
        ? content
        : throw new InvalidOperationException("This game must be started with content of its own.");

    public string Scene => World.Scene.Name;

    public SceneObject Find(string name) => World.Scene.Find(name)!;

    /// <summary>Plays lines as a story has them; a semicolon parts them, too.</summary>
    public void Play(string script) => new Drive(World).Play("script", script.Replace(';', '\n'));

    /// <summary>Until the player may tap.</summary>
    public void Load() => World.Step(35);

    public void Tap() => World.Scene.Get<SceneLoadData>()!.LoadTapToScence();

    public override void Dispose()
    {
        base.Dispose();
        server?.Dispose();
    }
}
