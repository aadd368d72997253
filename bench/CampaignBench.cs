/*
 * Fights the stages of the journey as many independent battles in parallel and prints the results
 * as tables and lines of text. Run picks the places, turns them into four lists of bouts through
 * Bouts, and fights them all before it prints anything. Each Bout keeps its own outcome, so the
 * lists that were built first are the ones that Tell, TellHarder and TellStages summarise
 * afterwards. ReadJourney, Heroes and CostsOf can also be used without an instance.
 */
using System.Collections.Concurrent;
using Tavro.Baker;
using Tavro.Baker.Tables;

namespace Tavro.Bench;

/// <summary>Plays the campaign with all five heroes and tells how it went; docs/balance.md says what to aim for.</summary>
/// <param name="maps">As players count them; none for all, and then also five levels higher and on the harder difficulties.</param>
/// <param name="isOnlyHarder">Plays more of the harder difficulties, and nothing else.</param>
sealed class CampaignBench(int[] maps, bool isOnlyHarder = false)
{
    const int TriesAtBoss = 4, LevelsAhead = 5;

    /// <summary>
    /// The position is the hero's number in a Bout and also the column of the tables, so the order
    /// matters.
    /// </summary>
    public static readonly string[] Heroes = ["Rowan", "Brunna", "Pip", "Sylas", "Ondine"];

    readonly List<StageBalance> journey = ReadJourney();

    /// <summary>
    /// The journey is played while a world exists, though none is handed to it; the world is
    /// disposed once the list is complete.
    /// </summary>
    public static List<StageBalance> ReadJourney()
    {
        using var world = new World();
        return new Journey(new Design(new SourceFolder(Path.Combine(Content.DefaultFolder, "../../content")), new Mistakes())).Play();
    }

    /// <returns>False if any battle logged an error or could not end.</returns>
    public bool Run()
    {
        // Harder places are sampled: with 7, those at positions 0, 7, 14 and so on of the filtered
        // list are fought; with 1, all of them.
        var every = isOnlyHarder ? 1 : 7;
        // Maps are asked for from 1 but computed from 0: asking for map 2 keeps the stages whose
        // quotient is 1.
        var normal = isOnlyHarder ? [] : journey.FindAll(place => place.Difficulty == TypeLevelMap.Normal
                                              && (maps is [] || maps.Contains(place.Stage / UtilityGame.MAX_STAGE_IN_MAP + 1)));
        // One known map among those asked for is enough to go on; only when nothing matches does
        // the run end here, before any battle.
        if (normal is [] && !isOnlyHarder)
        {
            Console.Error.WriteLine($"There is no map {string.Join(" or ", maps)}.");
            return false;
        }
        var bosses = normal.FindAll(IsBoss);
        var harder = journey.Where(place => place.Difficulty > TypeLevelMap.Normal && maps is []).Where((_, i) => i % every == 0);
        var usual = Bouts(normal, static (place, hero, attempt) => new Bout(place, place, hero, attempt));
        // Only the hero's level rises by five here; gear and skill gold stay those of the place.
        var ahead = Bouts(maps is [] ? normal : [], static (place, hero, attempt) => new Bout(place, place, hero, attempt, LevelsAhead));
        // The boss is met with the first kit that reaches two thirds of its level: at a HeroLevel
        // of 30, the first place with 20 or more. The boss's own place satisfies this too, so
        // First finds something.
        var early = Bouts(bosses, (place, hero, attempt) => new Bout(place, journey.First(kit => kit.HeroLevel >= place.HeroLevel * 2 / 3), hero, attempt));
        var later = Bouts(harder, static (place, hero, attempt) => new Bout(place, place, hero, attempt));
        List<Bout> all = [.. usual, .. ahead, .. early, .. later];
        var content = new Content(Content.DefaultFolder);
        // Without buffering a worker takes one bout at a time, so a few long battles do not hold
        // up others already reserved behind them. Each bout writes its results to itself, which
        // spares a lock and leaves the lists in order.
        Parallel.ForEach(Partitioner.Create(all, EnumerablePartitionerOptions.NoBuffering),
            new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, bout => bout.Fight(content));

        Console.WriteLine($"| wins, seconds, health left, stars | {string.Join(" | ", Heroes)} |\n|---|{string.Concat(Heroes.Select(static _ => "---|"))}");
        foreach (var map in usual.GroupBy(static bout => bout.Map + 1))
        {
            Tell($"map {map.Key}", map.Where(static bout => !bout.IsBoss));
            Tell("its boss", map.Where(static bout => bout.IsBoss));
            Tell("the boss at two thirds of the level", early.Where(bout => bout.Map + 1 == map.Key));
        }
        if (!isOnlyHarder)
        {
            Tell("all of Normal", usual);
            Tell("five levels higher", ahead);
        }
        foreach (var difficulty in later.GroupBy(static bout => bout.Place.Difficulty))
        {
            if (!isOnlyHarder) Tell($"{difficulty.Key}, a sample", difficulty);
            else
            {
                Tell($"{difficulty.Key}", difficulty.Where(static bout => !bout.IsBoss));
                Tell("its bosses", difficulty.Where(static bout => bout.IsBoss));
            }
        }
        if (isOnlyHarder) TellHarder(later);
        else TellStages(usual, ahead);
        foreach (var bout in all.Where(static bout => bout.Faults.Count > 0))
            Console.Error.WriteLine($"{NameOf(bout)}: {string.Join('\n', bout.Faults)}");
        // Lost battles do not count against the run; only logged errors and battles that stood
        // still do, as both end up in Faults.
        return all.TrueForAll(static bout => bout.Faults.Count == 0);
    }

    /// <summary>
    /// The same test as Bout.IsBoss, for a place that has no bout yet.
    /// </summary>
    static bool IsBoss(StageBalance place) => place.Stage % UtilityGame.MAX_STAGE_IN_MAP == UtilityGame.MAX_STAGE_ID;

    /// <summary>
    /// A boss gets 4 attempts for each of 5 heroes, 20 bouts, and another stage 5. The attempt
    /// becomes the bout's Try and so changes its dice. Heroes come in ascending order within a
    /// place, on which the columns of Tell rely.
    /// </summary>
    static List<Bout> Bouts(IEnumerable<StageBalance> places, Func<StageBalance, int, int, Bout> make) =>
    [
        .. from place in places
        from hero in Enumerable.Range(0, Heroes.Length)
        from attempt in Enumerable.Range(0, IsBoss(place) ? TriesAtBoss : 1)
        select make(place, hero, attempt),
    ];

    static string NameOf(Bout bout) => $"{bout.Place.Difficulty} {bout.Map + 1}-{bout.Stage + 1} {Heroes[bout.Hero]}";

    /// <summary>
    /// Groups appear in the order in which their heroes first occur, which Bouts makes that of the
    /// header. Without bouts the row has one blank cell.
    /// </summary>
    static void Tell(string what, IEnumerable<Bout> bouts) =>
        Console.WriteLine($"| {what} | {string.Join(" | ", bouts.GroupBy(static bout => bout.Hero).Select(Summary))} |");

    /// <summary>
    /// Time, health and stars are averaged over the wins alone. Without a win they are left out,
    /// since Average throws on an empty list of numbers.
    /// </summary>
    static string Summary(IEnumerable<Bout> bouts)
    {
        var won = bouts.Where(static bout => bout.IsWon).ToList();
        return $"{won.Count}/{bouts.Count()}" + (won.Count == 0 ? "" : $", {won.Average(static bout => bout.Seconds):0} s, "
            + $"{won.Average(static bout => bout.HealthLeft):0%}, {won.Average(static bout => bout.Stars):0.0}");
    }

    static void TellCosts(IEnumerable<Bout> bouts) => Console.WriteLine($"what one costs, and by hard blows: {CostsOf(bouts)}");

    /// <summary>
    /// Adds up the bouts before dividing: 10 enemies of a kind that cost 2.5 health bars together
    /// give 25.0%. The least count of 1 covers a kind that struck the hero but is not among the
    /// waves that Bout counts.
    /// </summary>
    public static string CostsOf(IEnumerable<Bout> bouts) => string.Join(", ",
        from cost in bouts.SelectMany(static bout => bout.Costs)
        group cost.Value by cost.Key into kind
        let count = Math.Max(1, kind.Sum(static cost => cost.Count))
        select $"{kind.Key} {kind.Sum(static cost => cost.Bars) / count:0.0%} ({kind.Sum(static cost => cost.Hard) / count:0.0%})");

    /// <summary>A stage that far fewer win than its neighbours would be a wall.</summary>
    static void TellHarder(List<Bout> bouts)
    {
        // Grouped by difficulty as well, since the same map number occurs on several of them.
        foreach (var map in bouts.GroupBy(static bout => (bout.Place.Difficulty, bout.Map)))
        {
            var wins = map.GroupBy(static bout => bout.Stage).Select(static stage => $"{stage.Key + 1}: {stage.Average(static bout => bout.IsWon ? 1 : 0):0%}");
            Console.WriteLine($"\nwins on {map.Key.Difficulty}, map {map.Key.Map + 1}: {string.Join(", ", wins)}");
            TellCosts(map);
        }
    }

    /// <summary>Stage by stage, for whoever turns the waves; the lines of times are those of balance.txt.</summary>
    static void TellStages(List<Bout> usual, List<Bout> ahead)
    {
        foreach (var map in usual.GroupBy(static bout => bout.Map))
        {
            var stages = map.GroupBy(static bout => bout.Stage).ToList();
            // Lost bouts count here, with the 0 that HealthLeft keeps after a defeat: four wins at
            // 50% and one loss give 40%, where the table above would say 50%.
            var health = stages.Select(static stage => $"{stage.Average(static bout => bout.HealthLeft):0%}");
            // Only wins have a time. A stage that nobody won gets 0 from DefaultIfEmpty, so that
            // the list keeps one entry for each stage.
            var times = stages.Select(static stage => stage.Where(static bout => bout.IsWon).Select(static bout => bout.Seconds).DefaultIfEmpty().Average());
            Console.WriteLine($"\nhealth left on map {map.Key + 1}: {string.Join(' ', health)}");
            TellCosts(map);
            Console.WriteLine($"auto_play_{map.Key + 1}(stage) = pick(stage; {string.Join("; ", times.Select(static time => $"{time:0}"))})");
        }
        Console.WriteLine($"\nlost five levels higher: {string.Join(", ", ahead.Where(static bout => !bout.IsWon).Select(NameOf))}");
    }
}
