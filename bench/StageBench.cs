using System.Diagnostics;
using System.Globalization;

namespace Tavro.Bench;

/// <summary>The stage as a whole: idle things, a window that opens, the way to the title.</summary>
static class StageBench
{
    public static IEnumerable<Row> Rows()
    {
        using (var world = new World())
        {
            for (var i = 0; i < 10_000; i++) world.Scene.Add("idle").Add<Idle>();
            yield return new Row("10,000 idle objects", Measure.Of(world.Step).Text(), "0.001 ms, 0 bytes");
        }
        using (var world = new World())
        {
            Stage.Prepare(world, new Content(Content.DefaultFolder));
            var screen = Stage.AddScreen(world.Scene);
            var (first, later) = (OpenWindow(screen), OpenWindow(screen));
            yield return new Row("the widgets' window, first and later", Text($"{first:0} ms, {later:0} ms"), "100 ms");
        }
        if (StartToTitle() is var (seconds, megabytes))
            yield return new Row("start to the title, memory", Text($"{seconds:0.0} s, {megabytes} MB"), "2.0 s, 400 MB");
    }

    sealed class Idle : Component;

    static double OpenWindow(SceneObject screen)
    {
        var time = Stopwatch.StartNew();
        var window = Templates.Current.Make("Gallery/Widgets", screen)!;
        screen.World.Step();
        var taken = time.Elapsed.TotalMilliseconds;
        window.Destroy();
        return taken;
    }

    /// <summary>The program itself, from its start until the title waits for a finger; null where it has not been built.</summary>
    static (double Seconds, long Megabytes)? StartToTitle()
    {
        var program = Path.GetFullPath(Path.Combine(Content.DefaultFolder, "../../src/Desktop/bin/Release/net10.0/Tavro.dll"));
        if (!File.Exists(program)) return null;
        var folder = Directory.CreateTempSubdirectory("tavro-bench");
        var script = Path.Combine(folder.FullName, "title.txt");
        File.WriteAllText(script, "wait tap\nshot title\n");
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
            using var game = Process.Start("dotnet",
                [program, "--data", Path.Combine(folder.FullName, "saves"), "--drive", script, "--shot", Path.Combine(folder.FullName, "x.png")]);
            var peak = 0L;
            while (!game.WaitForExit(20))
            {
                game.Refresh();
                if (!game.HasExited) peak = Math.Max(peak, game.WorkingSet64);
            }
            return (time.Elapsed.TotalSeconds, peak >> 20);
        }
    }

    static string Text(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
