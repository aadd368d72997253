using System.Collections.Concurrent;
using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>How long auto-play lasts in survival and the trick mode, with the gear of its level; docs/balance.md says what to aim for.</summary>
static class EndlessBench
{
    const int Heroes = 5, MostSeconds = 3600, OpeningSeconds = 90;

    /// <param name="only">The mode's first word; nothing for both.</param>
    /// <returns>False if any run logged an error or did not end.</returns>
    public static bool Run(string only)
    {
        var (journey, content) = (CampaignBench.ReadJourney(), new Content(Content.DefaultFolder));
        (string Mode, Action Begin, int Level, int Tries)[] cases =
        [
            ("survival", EndlessSamples.Survival, 10, 1), ("survival", EndlessSamples.Survival, 90, 1),
            ("trick mode", EndlessSamples.Trick, 22, 3), ("trick mode", EndlessSamples.Trick, 50, 3), ("trick mode", EndlessSamples.Trick, 90, 3),
        ];
        var runs = (from one in cases
                    where one.Mode.StartsWith(only)
                    let kit = journey.First(place => place.HeroLevel + 1 >= one.Level)
                    from attempt in Enumerable.Range(0, one.Tries)
                    from hero in Enumerable.Range(0, Heroes)
                    select (Case: one, Bout: new Bout(kit, kit, hero, attempt))).ToList();
        ConcurrentDictionary<int, string> ends = [];
        Parallel.For(0, runs.Count, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, i =>
            runs[i].Bout.InOwnWorld(content, world => ends[i] = Play(world, runs[i].Case.Begin, runs[i].Bout)));
        foreach (var (i, (one, bout)) in runs.Index())
            Console.WriteLine($"{one.Mode}, level {one.Level}, hero {bout.Hero}: {ends[i]} {string.Join('\n', bout.Faults)}");
        return runs.TrueForAll(static run => run.Bout.Faults.Count == 0);
    }

    static string Play(World world, Action begin, Bout bout)
    {
        begin();
        world.Run(1);
        var mode = ManagerModeBase.Instance;
        var trick = mode as ManagerTrickMode;
        mode.GetPlayer().autoController.SetAutoPlayer(true);
        var idle = 0;
        for (var round = 0; !mode.isFinishGame && mode.TotalTimePlay < MostSeconds; world.Run(1))
        {
            if (mode.TotalTimePlay < OpeningSeconds && mode.listEnemies.Count == 0) idle++;
            // Auto-play leaves the switch to the player.
            if (trick is null || trick.Round == round || !trick.boxSpinMap.singleTrigger) continue;
            (round, trick.boxSpinMap.singleTrigger) = (trick.Round, false);
            trick.StartSpin();
        }
        if (!mode.isFinishGame) bout.Faults.Add("it does not end");
        var end = trick is null
            ? $"{mode.typeGameOver}, nobody there in {idle} of the first {OpeningSeconds} s"
            : $"round {trick.Round} on map {trick.mapId + 1}, {trick.LevelMap}";
        return $"{mode.TotalTimePlay} s, {end}, {mode.goldEndGame} gold, {mode.expEndGame} experience";
    }
}
