using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Tavro.Core;
using Tavro.Engine;

namespace Tavro.Bench;

/// <summary>The stage as a whole: idle things, a full battle, a window that opens, the way to the title.</summary>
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
            FillBattle(world, new Content(Content.DefaultFolder));
            yield return new Row("a battle: 75 fighters with bodies, 60 shots", Measure.Of(world.Step).Text(), "4.000 ms, 0 bytes");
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

    static void FillBattle(World world, Content content)
    {
        world.Scene.Add("ground").Add<GroundLine>();
        for (var i = 0; i < 75; i++)
        {
            var fighter = world.Scene.Add("fighter");
            fighter.LocalPosition = new Vector3(i * .4f, 0, 0);
            fighter.Add(new BoxCollider { Size = new Vector2(1, 2), Offset = new Vector2(0, 1) });
            fighter.Add<Body>();
            var skeleton = fighter.Add(new Skeleton { Figure = content.Get<Figure>(i % 5 == 0 ? "hero-0" : $"enemy-{i % 8}") });
            skeleton.Play(0, "run", true);
            skeleton.Play(1, "attack-1", true);
        }
        for (var i = 0; i < 60; i++)
        {
            var shot = world.Scene.Add("shot");
            shot.LocalPosition = new Vector3(i * .5f, 1, 0);
            shot.Add(new CircleCollider { Radius = .15f, Trigger = true });
            shot.Add(new Body { Kinematic = true, Velocity = new Vector2(i % 2 == 0 ? 3 : -3, 0) });
        }
    }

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
            using var game = Process.Start("dotnet", [program, "--data", Path.Combine(folder.FullName, "saves"), "--drive", script, "--shot", Path.Combine(folder.FullName, "x.png")]);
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
