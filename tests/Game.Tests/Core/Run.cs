namespace Tavro.Tests;

/// <summary>A world for one test, with everything that it logs.</summary>
public class Run : IDisposable
{
    public readonly World World;
    public readonly List<string> Lines = [];

    public Run(TimeProvider? calendar = null)
    {
        World = new World(calendar);
        Journal.Written += line => Lines.Add(line.Text);
    }

    public T Add<T>(string name = "thing") where T : Component, new() => World.Scene.Add(name).Add<T>();

    public void Dispose()
    {
        World.Dispose();
        GC.SuppressFinalize(this);
    }
}
