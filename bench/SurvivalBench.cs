using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>Survival at its fullest, and at its longest.</summary>
static class SurvivalBench
{
    const int MostStanding = 60, SecondsOfMark = 300, Marks = 7;

    /// <summary>It goes on from so many seconds. Before, new kinds and growing crowds are still filling the pools, which would hide a leak.</summary>
    const int Begins = 1800;

    public static IEnumerable<Row> Rows()
    {
        var content = new Content(Content.DefaultFolder);
        return [.. BattleBench.Play(content, EndlessSamples.Crowd, world => Crowd(world, content)), .. BattleBench.Play(content, Continue, LongRun)];
    }

    static void Continue()
    {
        (ManagerSurvivalMode.isUsedSkip, ManagerSurvivalMode.skipTime) = (true, Begins);
        EndlessSamples.Survival();
    }

    static Row[] Crowd(World world, Content content) =>
    [
        new("survival: 74 enemies of all its kinds", Measure.Of(world.Step).Text(), "1.000 ms"),
        new("their fullest picture", $"{BattleBench.MostCalls(world, content)} draw calls", "150"),
    ];

    /// <summary>The hero fights with the keys and cannot fall; those who have stood longest are struck down when the field gets too full.</summary>
    static Row[] LongRun(World world)
    {
        var (mode, hands) = (ManagerModeBase.Instance, new Drive(world));
        List<(double Megabytes, int Objects)> marks = [];
        for (var mark = 1; mark <= Marks; mark++)
        {
            while (mode.TotalTimePlay < Begins + mark * SecondsOfMark)
            {
                BattleSamples.Harden(mode.GetPlayer());
                foreach (var enemy in mode.listEnemies.SkipLast(MostStanding).ToList()) enemy.ReduceHealth(1e12f, false);
                hands.Play("survival", "fight 2");
                if (mode.isFinishGame) throw new InvalidOperationException($"The run has ended after {mode.TotalTimePlay} s: {mode.typeGameOver}.");
            }
            marks.Add((GC.GetTotalMemory(true) / 1e6, Count(world.Scene)));
        }
        return
        [
            new("half an hour of it: the heap every five minutes", string.Join(" ", marks.Select(static mark => $"{mark.Megabytes:0.0}")) + " MB", "level"),
            new("the scene's objects, pools included", string.Join(" ", marks.Select(static mark => mark.Objects)), "level"),
        ];
    }

    static int Count(SceneObject place) => 1 + place.Children.Sum(Count);
}
