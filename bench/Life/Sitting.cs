using Tavro.Desktop;
using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>One start of the real game without a window, from its title on, with the saves of the one before it.</summary>
class Sitting : IDisposable
{
    readonly IDisposable? server;
    readonly Drive drive;

    protected Sitting(string folder, HandCalendar calendar, Content content, int seed, Manners manners)
    {
        World = new World(calendar);
        drive = new Drive(World) { Pilot = new Pilot(manners) };
        Journal.Written += line =>
        {
            if (line.Level >= JournalLevel.Error) Faults.Add(line.Text);
        };
        Failures.Reported = static failure => Journal.Write(failure);
        DataFolder.Open(folder);
        GameWorld.Prepare(World, content);
        Web.Line = WebLine.ByHand;
        RandNumber.Seed(seed);
        server = FirstScene.FindServers(folder);
        SceneManager.Open(NameScene.loadingMenu);
        World.Step();
    }

    public World World { get; }

    public List<string> Faults { get; } = [];

    /// <summary>Lines as a story has them; a semicolon parts them, too.</summary>
    protected void Play(string lines)
    {
        drive.Play("life", lines.Replace(';', '\n'));
        Check();
    }

    protected void Touch(SceneObject thing)
    {
        drive.Click(thing);
        Check();
    }

    void Check()
    {
        if (Faults.Count > 0) throw new InvalidOperationException(string.Join('\n', Faults));
    }

    public void Dispose()
    {
        World.Dispose();
        server?.Dispose();
        GC.SuppressFinalize(this);
    }
}
