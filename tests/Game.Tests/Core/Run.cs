namespace Tavro.Tests;

/// <summary>A world for one test, with everything that it logs.</summary>
public class Run : IDisposable
{
    /// <summary>Pictures, figures, sounds and texts are read once for all tests. One that draws them or watches them being read takes its own.</summary>
    public static readonly Content SharedContent = new(Content.DefaultFolder);

    public readonly World World;
    public readonly List<string> Lines = [];

    /// <summary>Those lines that tell of a fault.</summary>
    public readonly List<string> Faults = [];

    public Run(TimeProvider? calendar = null)
    {
        World = new World(calendar);
        Garbage.LeaveAlone();
        Journal.Written += line =>
        {
            Lines.Add(line.Text);
            if (line.Level >= JournalLevel.Error) Faults.Add(line.Text);
        };
    }

    public T Add<T>(string name = "thing") where T : Component, new() => World.Scene.Add(name).Add<T>();

    protected bool IsOver { get; private set; }

    public virtual void Dispose()
    {
        IsOver = true;
        World.Dispose();
        GC.SuppressFinalize(this);
    }
}
