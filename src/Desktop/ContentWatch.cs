using System.Diagnostics;
using Tavro.Engine;

namespace Tavro.Desktop;

/// <summary>Bakes anew whenever something authored is saved, and then tells the world, so that work can be seen at once.</summary>
sealed class ContentWatch : IDisposable
{
    /// <summary>Editors write a file in several steps.</summary>
    const int Calm = 150;

    readonly Lock baking = new();
    readonly FileSystemWatcher watcher;
    readonly Timer timer;
    readonly string root;
    readonly World world;
    readonly Action reload;

    ContentWatch(string root, World world, Action reload)
    {
        (this.root, this.world, this.reload) = (root, world, reload);
        timer = new Timer(_ => Bake());
        watcher = new FileSystemWatcher(Path.Combine(root, "content")) { IncludeSubdirectories = true, EnableRaisingEvents = true };
        watcher.Changed += Saved;
        watcher.Created += Saved;
        watcher.Renamed += Saved;
        watcher.Deleted += Saved;
    }

    /// <summary>Null where the game runs without its sources.</summary>
    public static ContentWatch? Start(World world, Action reload)
    {
        var root = Path.GetFullPath(Path.Combine(Content.DefaultFolder, "../.."));
        return Directory.Exists(Path.Combine(root, "content")) && Baker(root) is not null ? new ContentWatch(root, world, reload) : null;
    }

    static string? Baker(string root)
    {
        var folder = Path.Combine(root, "tools/Baker/bin");
        return !Directory.Exists(folder) ? null
            : Directory.EnumerateFiles(folder, "Tavro.Baker.dll", SearchOption.AllDirectories).MaxBy(File.GetLastWriteTimeUtc);
    }

    void Saved(object sender, FileSystemEventArgs change) => timer.Change(Calm, Timeout.Infinite);

    /// <summary>A mistake is named by the baker itself; what was good before stays on the screen.</summary>
    void Bake()
    {
        // What is saved meanwhile waits for its turn: two bakers would write the same files.
        lock (baking) BakeOnce();
    }

    void BakeOnce()
    {
        using var baker = Process.Start(new ProcessStartInfo("dotnet", [Baker(root)!]) { WorkingDirectory = root });
        baker!.WaitForExit();
        if (baker.ExitCode == 0) world.Post(reload);
    }

    public void Dispose()
    {
        watcher.Dispose();
        timer.Dispose();
    }
}
