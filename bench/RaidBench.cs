/*
 * Fights the raid stages once with each hero and prints a line per stage. ReadStages takes the
 * stages from the design tables; Run pairs each with a kit from the campaign journey, fights the
 * bouts in parallel and then groups them by stage. The bouts hold their own results, so printing
 * can wait until the last has ended.
 */
using System.Collections.Concurrent;
using Tavro.Baker;
using Tavro.Baker.Tables;

namespace Tavro.Bench;

/// <summary>Every raid with all five heroes, at the level that it asks for; raids.csv says what to aim for.</summary>
static class RaidBench
{
    /// <returns>False if any battle logged an error or could not end.</returns>
    public static bool Run()
    {
        var (journey, content) = (CampaignBench.ReadJourney(), new Content(Content.DefaultFolder));
        // HeroLevel counts from zero: a stage for level 20 takes the first place with HeroLevel 19
        // or more. If the journey ends below that level, its last place serves.
        var bouts = (from stage in ReadStages()
                     let kit = journey.FirstOrDefault(place => place.HeroLevel + 1 >= stage.Level, journey[^1])
                     from hero in Enumerable.Range(0, CampaignBench.Heroes.Length)
                     select (Stage: stage, Bout: new Bout(kit, kit, hero))).ToList();
        Parallel.ForEach(Partitioner.Create(bouts, EnumerablePartitionerOptions.NoBuffering),
            new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, one => one.Bout.FightRaid(content, one.Stage.Raid, one.Stage.Id));
        foreach (var stage in bouts.GroupBy(static one => one.Stage, static one => one.Bout))
        {
            var won = stage.Where(static bout => bout.IsWon).ToList();
            // DefaultIfEmpty makes the average 0 s for a stage that nobody won, where Average
            // alone would throw.
            Console.WriteLine($"raid {stage.Key.Raid}, stage {stage.Key.Id + 1}, level {stage.Key.Level}: {won.Count}/{stage.Count()}, "
                + $"{won.Select(static bout => bout.Seconds).DefaultIfEmpty().Average():0} s, {stage.Average(static bout => bout.HealthLeft):0%}"
                + string.Concat(stage.SelectMany(static bout => bout.Faults).Select(static fault => "\n" + fault)));
        }
        return bouts.TrueForAll(static one => one.Bout.Faults.Count == 0);
    }

    static List<(int Raid, int Id, int Level)> ReadStages()
    {
        using var world = new World();
        var design = new Design(new SourceFolder(Path.Combine(Content.DefaultFolder, "../../content")), new Mistakes());
        return [.. design.Stages.listRaidMap.SelectMany(static (raid, id) => raid.listMapState.Select(stage => (id, stage.idStage, stage.levelRequier)))];
    }
}
