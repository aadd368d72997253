/*
 * Plays sampled stages of the harder difficulties with kits from 40% to 100% of the level told and
 * prints how often they win. Run first builds the list of bouts inside a prepared world, because
 * the level comes from MapLevelManager, then fights them in parallel and groups the results by
 * stage and share. Each bout keeps its own outcome and faults.
 */
using System.Collections.Concurrent;
using Tavro.Baker.Tables;
using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>
/// Whether the level that players are told for a stage on a harder difficulty is the one at which it is a fight. Usual hands, with two things on, play it
/// with fewer levels, too.
/// </summary>
static class ToldBench
{
    const int Maps = 3, EveryStage = 4, Tries = 2;

    static readonly double[] shares = [.4, .5, .6, .7, .8, 1];

    /// <returns>False if any battle logged an error or could not end.</returns>
    public static bool Run()
    {
        var (journey, content) = (CampaignBench.ReadJourney(), new Content(Content.DefaultFolder));
        List<(int Told, double Share, Bout Bout)> fights = [];
        using (var world = new World())
        {
            Core.GameWorld.Prepare(world, content);
            foreach (var difficulty in UtilityGame.listTypeMap.Skip(1))
                for (var stage = 0; stage < Maps * UtilityGame.MAX_STAGE_IN_MAP; stage += EveryStage)
                {
                    // The stage number counts on through the maps; divided by MAX_STAGE_IN_MAP it
                    // gives the map, and the remainder is the stage in it.
                    var place = journey[0] with { Difficulty = difficulty, Stage = stage };
                    var told = MapLevelManager.Instance.LevelFor(difficulty, stage / UtilityGame.MAX_STAGE_IN_MAP, stage % UtilityGame.MAX_STAGE_IN_MAP);
                    // HeroLevel counts from zero: told 40 at a share of .5 takes the first place
                    // with HeroLevel 19 or more, and First throws if the journey has none.
                    // AddRange runs the query at once, while the world is still there.
                    fights.AddRange(from share in shares
                                    let kit = journey.First(kit => kit.HeroLevel + 1 >= told * share)
                                    from hero in Enumerable.Range(0, CampaignBench.Heroes.Length)
                                    from attempt in Enumerable.Range(0, Tries)
                                    let bout = new Bout(place, kit, hero, attempt, Manners: Manners.Usual) { Worn = RivalBench.WornAt(kit.HeroLevel) }
                                    select (told, share, bout));
                }
        }
        Parallel.ForEach(Partitioner.Create(fights, EnumerablePartitionerOptions.NoBuffering),
            new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, fight => fight.Bout.Fight(content));

        Console.WriteLine($"| wins at this share of the level told | {string.Join(" | ", shares.Select(static share => $"{share:0%}"))} |");
        Console.WriteLine($"|---|{string.Concat(shares.Select(static _ => "---|"))}");
        foreach (var stage in fights.GroupBy(static fight => (fight.Bout.Place.Difficulty, fight.Bout.Map, fight.Bout.Stage, fight.Told)))
        {
            // Shares come in the order in which they were added, so the cells match the header.
            // With five heroes and two tries, a cell is the mean of 10 bouts.
            var wins = stage.GroupBy(static fight => fight.Share).Select(static met => $"{met.Average(static fight => fight.Bout.IsWon ? 1 : 0):0%}");
            Console.WriteLine($"| {stage.Key.Difficulty} {stage.Key.Map + 1}-{stage.Key.Stage + 1}, {stage.Key.Told} | {string.Join(" | ", wins)} |");
        }
        foreach (var (_, share, bout) in fights.Where(static fight => fight.Bout.Faults.Count > 0))
            Console.Error.WriteLine($"{LifeBench.PlaceOf(bout.Place)} at {share:0%}, {CampaignBench.Heroes[bout.Hero]}: {string.Join('\n', bout.Faults)}");
        return fights.TrueForAll(static fight => fight.Bout.Faults.Count == 0);
    }
}
