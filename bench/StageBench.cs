/*
 * Times three things: a step of a world full of components that do nothing, the opening of a
 * window, and the program's start up to its title. The last needs a second process: StartToTitle
 * runs this same executable with Title and a folder, ShowTitle is the counterpart that runs the
 * game there, and its TitleWatch prints one line when the title is ready. That line both stops the
 * clock and carries the memory.
 */
using System.Diagnostics;
using System.Globalization;
using Tavro.Desktop;

namespace Tavro.Bench;

/// <summary>The stage as a whole: idle things, a window that opens, the way to the title.</summary>
static class StageBench
{
    public const string Title = "--title";

    public static IEnumerable<Row> Rows()
    {
        using (var world = new World())
        {
            for (var i = 0; i < 10_000; i++) world.Scene.Add("idle").Add<Idle>();
            yield return new Row("10,000 idle objects", Measure.Of(world.Step).Text(), "0.001 ms, 0 bytes");
        }
        using (var world = new World())
        {
            GameWorld.Prepare(world, new Content(Content.DefaultFolder));
            var screen = GameWorld.AddScreen(world.Scene);
            // The first opening also pays for what is done only once; the second shows the cost
            // without that.
            var (first, later) = (OpenWindow(screen), OpenWindow(screen));
            yield return new Row("the widgets' window, first and later", Text($"{first:0} ms, {later:0} ms"), "100 ms");
        }
        var (seconds, megabytes) = StartToTitle();
        yield return new Row("start to the title, memory", Text($"{seconds:0.0} s, {megabytes} MB"), "2.0 s, 400 MB");
    }

    sealed class Idle : Component;

    static double OpenWindow(SceneObject screen)
    {
        var time = Stopwatch.StartNew();
        var window = Templates.Current.Make("Gallery/Widgets", screen)!;
        // The step belongs to the time, so the window's first frame counts; destroying the window
        // does not.
        screen.World.Step();
        var taken = time.Elapsed.TotalMilliseconds;
        window.Destroy();
        return taken;
    }

    /// <summary>The program itself in its window, as on the day it was installed.</summary>
    static (double Seconds, long Megabytes) StartToTitle()
    {
        var folder = Directory.CreateTempSubdirectory("tavro-bench");
        try
        {
            Start(); // A first time for the disk.
            return Start();
        }
        finally
        {
            folder.Delete(true);
        }

        (double, long) Start()
        {
            var time = Stopwatch.StartNew();
            // A new folder name for each start keeps the second from finding the first one's
            // saves.
            var saves = Path.Combine(folder.FullName, Path.GetRandomFileName());
            using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Title, saves]) { RedirectStandardOutput = true })!;
            // Blocks until TitleWatch writes, so the time is taken before the game closes.
            // WaitForExit then lets it end before the folder is deleted.
            var megabytes = game.StandardOutput.ReadLine();
            var seconds = time.Elapsed.TotalSeconds;
            game.WaitForExit();
            return (seconds, long.Parse(megabytes!));
        }
    }

    /// <summary>Plays until the title waits for a finger, and says then how many megabytes it has.</summary>
    public static int ShowTitle(string saves) => Launcher.Run(["--data", saves], static () => World.Current.Kept.Add("watch").Add<TitleWatch>());

    sealed class TitleWatch : Component
    {
        protected override void OnLateFrame()
        {
            if (World.Current.Scene.FindActive("tap") is null) return;
            Console.WriteLine(Environment.WorkingSet >> 20);
            Host.Quit();
        }
    }

    /// <summary>
    /// Keeps the decimal point whatever the system's language.
    /// </summary>
    static string Text(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
