/*
 * Measures what a step and a picture of a crowded battle cost, and how much faster than its own
 * clock a whole stage can be played. Rows sends both through Play, which builds a fresh world on a
 * throwaway data folder, opens a scene and hands the world to a callback; BagBench uses it too.
 * Crowd takes its figures one after another from the same battle, so their order matters.
 */
using System.Diagnostics;
using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>Real battles of the sample player: the fullest that there can be, and a stage from its beginning to its end.</summary>
static class BattleBench
{
    public static IEnumerable<Row> Rows()
    {
        var content = new Content(Content.DefaultFolder);
        return [.. Play(content, BattleSamples.Crowd, world => Crowd(world, content)), Stage(content)];
    }

    static Row[] Crowd(World world, Content content)
    {
        var melee = Measure.Of(world.Step);
        var calls = MostCalls(world, content);
        var mode = ManagerModeBase.Instance;
        // From here on nobody strikes, so the melee and its pictures have to be measured before
        // this.
        mode.CancelCalls();
        foreach (var enemy in mode.listEnemies) enemy.Get<EnemyAIMain>()!.Enabled = false;
        // The last figure divides in whole numbers: 5,999 clean steps of 6,000 give 99, so 100
        // means that not one step allocated.
        return
        [
            new("74 enemies in a melee, hero, companion, pickups", melee.Text(), "1.000 ms"),
            new("their fullest picture", $"{calls} draw calls", "150"),
            new("the same while nobody strikes", Measure.Of(world.Step).Text(), "1.000 ms"),
            new("of those steps, without any garbage", $"{Enumerable.Range(0, 6000).Count(_ => IsClean(world)) / 60} of 100", "all in which nothing begins"),
        ];
    }

    public static int MostCalls(World world, Content content) => Enumerable.Range(0, 100).Max(_ =>
    {
        world.Step(7);
        return Darkroom.Only.Take(world, content, 1280, 720).Calls;
    });

    static bool IsClean(World world)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        world.Step();
        return GC.GetAllocatedBytesForCurrentThread() == before;
    }

    /// <summary>The first runs are the compiler's.</summary>
    static Row Stage(Content content)
    {
        var times = Enumerable.Range(0, 8).Select(_ => Play(content, static () => BattleSamples.Stage(0, 4), static world =>
        {
            // The result is game time over wall time: 90 s of battle played in 0.3 s give 300.
            var (watch, start) = (Stopwatch.StartNew(), world.Clock.RealTime);
            new Drive(world).Play("stage", "patience 300\nfight");
            return (world.Clock.RealTime - start) / watch.Elapsed.TotalSeconds;
        })).ToList();
        return new Row("stage 1-5 with the keys, no window: first, best", $"{times[0]:0}, {times.Max():0} times life", "200");
    }

    public static T Play<T>(Content content, Action open, Func<World, T> play)
    {
        var folder = Directory.CreateTempSubdirectory("tavro-bench");
        try
        {
            // Disposed when the try block is left, thus before the finally below deletes its
            // folder.
            using var world = new World(new HandCalendar(DateTimeOffset.UtcNow));
            Core.GameWorld.Prepare(world, content);
            DataFolder.Open(folder.FullName);
            Web.Line = WebLine.Dead;
            // Seeded before the player enters and the scene opens, so that both draw from the same
            // sequence in each run.
            RandNumber.Seed(1);
            new SamplePlayer().Enter();
            open();
            world.Run(1);
            return play(world);
        }
        finally
        {
            folder.Delete(true);
        }
    }
}
