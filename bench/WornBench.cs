/*
 * Lets every hero fight in each outfit and prints a table with one line per outfit. Run picks the
 * stages and the outfits, the first of which wears nothing and is the measure for the others. It
 * turns all battles and duels into actions, runs them in parallel and reads the results only when
 * the last has ended. A battle keeps its result in its Bout; a duel adds its own to the outfit's
 * bag.
 */
using System.Collections.Concurrent;
using Tavro.Baker;
using Tavro.Baker.Tables;
using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>What accessories are worth to who wears nothing else: in the campaign to who only strikes, and against equals without any.</summary>
static class WornBench
{
    const int Stages = 4, Tries = 2;

    static readonly int[] heroes = [.. Enumerable.Range(0, CampaignBench.Heroes.Length)];

    sealed record Outfit(string Name, (int Id, int Level)[] Worn)
    {
        /// <summary>
        /// Filled before the fights begin and not changed by them, so a plain list will do; Duels
        /// grows while they run on several threads.
        /// </summary>
        public List<Bout> Battles { get; } = [];

        public ConcurrentBag<(bool IsWon, int Seconds)> Duels { get; } = [];
    }

    /// <param name="level">The hero's. He plays the next stages.</param>
    /// <param name="raised">How often each was combined.</param>
    /// <param name="chosen">Ids, or two as in 4+12; none for each that he may wear.</param>
    /// <returns>False if any battle logged an error.</returns>
    public static bool Run(int level, int raised, string[] chosen)
    {
        var (journey, content) = (CampaignBench.ReadJourney(), new Content(Content.DefaultFolder));
        // Starts at the first place whose hero level is at least one below the given: for level 20
        // that is 19. Boss stages are dropped before four are taken. At least one must remain,
        // since the duels and the heading use places[0].
        var places = journey.SkipWhile(place => place.HeroLevel + 1 < level).Where(static place => !new Bout(place, place, 0).IsBoss).Take(Stages).ToList();
        var table = new TableFolder(new SourceFolder(Path.Combine(Content.DefaultFolder, "../../content")), new Mistakes()).Rows("items/accessories");
        var sets = chosen is [] ? table.Where(row => row.Int("level") <= level && row.Int("hero") < 0).Select(static row => row.Text("id")) : chosen;
        List<Outfit> outfits =
        [
            new("nothing", []),
            .. sets.Select(static set => set.Split('+').Select(int.Parse).ToList()).Select(set =>
                new Outfit(string.Join(" + ", set.Select(id => table[id].Text("name"))), [.. set.Select(id => (id, raised))])),
        ];
        List<Action> fights = [];
        foreach (var outfit in outfits)
        {
            outfit.Battles.AddRange(from place in places
                                    from hero in heroes
                                    from attempt in Enumerable.Range(0, Tries)
                                    select new Bout(place, place, hero, attempt, Manners: Manners.Striker) { Worn = outfit.Worn });
            fights.AddRange(outfit.Battles.Select(bout => (Action)(() => bout.Fight(content))));
            // The last number differs for every pair of attempt and rival: with four heroes,
            // attempt 1 against rival 2 gets 1 * 4 + 2 = 6.
            fights.AddRange(from hero in heroes
                            from rival in heroes
                            from attempt in Enumerable.Range(0, Tries)
                            let duel = new Bout(places[0], places[0], hero, attempt * heroes.Length + rival) { Worn = outfit.Worn }
                            select (Action)(() => duel.InOwnWorld(content, world => outfit.Duels.Add(DuelBench.Fight(world, rival)))));
        }
        // Without buffering a worker takes one fight at a time, so none waits behind a long one
        // while other workers are idle.
        Parallel.ForEach(Partitioner.Create(fights, EnumerablePartitionerOptions.NoBuffering),
            new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, static fight => fight());

        Console.WriteLine($"Level {level}, from {LifeBench.PlaceOf(places[0])} on, combined {raised} times:\n");
        Console.WriteLine("| wears | wins, health left, seconds, gold | duels |\n|---|---|---|");
        foreach (var outfit in outfits)
        {
            var won = outfit.Battles.FindAll(static bout => bout.IsWon);
            // Seconds and gold are averaged over won battles only, and left out without a win, as
            // Average throws on an empty list. Health left counts lost battles, too.
            var mean = won.Count == 0 ? "" : $", {won.Average(static bout => bout.Seconds):0.0} s, {won.Average(static bout => bout.Gold):0} gold";
            Console.WriteLine($"| {outfit.Name} | {won.Count}/{outfit.Battles.Count}, {outfit.Battles.Average(static bout => bout.HealthLeft):0%}{mean} | "
                + $"{outfit.Duels.Average(static duel => duel.IsWon ? 1.0 : 0):0%}, {outfit.Duels.Average(static duel => duel.Seconds):0} s |");
        }
        var faults = outfits.SelectMany(static outfit => outfit.Battles).SelectMany(static bout => bout.Faults).Distinct().ToList();
        faults.ForEach(Console.Error.WriteLine);
        return faults.Count == 0;
    }
}
