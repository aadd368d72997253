/*
 * Runs the game without a window on a fake clock, for tests that begin at the very first scene.
 * The constructor opens the data folder, prepares the world and takes one step into the loading
 * scene; Load and then Tap lead on from there.
 */
using Microsoft.Extensions.Time.Testing;

namespace Tavro.Tests;

/// <summary>The real game from its first scene on, without a window.</summary>
sealed class Start : IDisposable
{
    /// <summary>
    /// One minute before a new year in UTC, where day, month and year all change together.
    /// </summary>
    public static readonly DateTimeOffset Now = new(2026, 12, 31, 23, 59, 0, TimeSpan.Zero);

    readonly Run run = new(new FakeTimeProvider(Now));

    public Start(string folder)
    {
        DataFolder.Open(folder);
        Stage.Prepare(World, new Content(Content.DefaultFolder));
        SceneManager.Open(NameScene.loadingMenu);
        World.Step();
    }

    public World World => run.World;

    public List<string> Lines => run.Lines;

    public List<string> Faults => run.Faults;

    public string Scene => World.Scene.Name;

    public SceneObject Find(string name) => World.Scene.Find(name)!;

    /// <summary>Until the player may tap.</summary>
    public void Load() => World.Step(35);

    public void Tap() => World.Scene.Get<SceneLoadData>()!.LoadTapToScence();

    public void Dispose() => run.Dispose();
}
