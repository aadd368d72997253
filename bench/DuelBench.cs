/*
 * Fights duels between all pairs of classes at several levels and prints a table of win shares and
 * durations for each level. Run builds the list of duels, lets each one fight in its own world
 * through Bout.InOwnWorld, and stores the result in the Duel itself; only then does Share read
 * them. Fight needs a world in which the player has already entered, which InOwnWorld sees to.
 */
using System.Collections.Concurrent;
using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>Every class against every other in the arena, both equal and on auto-play; docs/balance.md says what to aim for.</summary>
static class DuelBench
{
    static readonly int[] usualLevels = [15, 18, 25, 36, 90];

    /// <summary>
    /// Own holds the player's side and collects the faults; IsWon is told from that side, not from
    /// the rival's.
    /// </summary>
    sealed record Duel(Bout Own, int Rival, int Level)
    {
        public bool IsWon { get; set; }

        public int Seconds { get; set; }
    }

    /// <param name="numbers">How often each pair meets on each level, and at which levels. Eight leave the share of wins uncertain by some ten points.</param>
    /// <returns>False if any duel logged an error.</returns>
    public static bool Run(int[] numbers)
    {
        // No numbers mean 8 tries at the usual levels; 20 alone means 20 tries at the same levels;
        // 20, 30, 50 means 20 tries at levels 30 and 50.
        var tries = numbers is [var count, ..] ? count : 8;
        var levels = numbers is [_, _, ..] ? numbers[1..] : usualLevels;
        var (journey, content) = (CampaignBench.ReadJourney(), new Content(Content.DefaultFolder));
        var heroes = Enumerable.Range(0, CampaignBench.Heroes.Length).ToList();
        // The kit is that of the first place that reaches the level, and First throws if the
        // journey never does. Attempt 2 against rival 3 becomes Try 13, so no two duels of a hero
        // at a level share their dice. ToList is essential: the results are written into these
        // very objects, and a query run again would make new ones.
        var duels = (from level in levels
                     let kit = journey.First(place => place.HeroLevel + 1 >= level)
                     from hero in heroes
                     from rival in heroes
                     from attempt in Enumerable.Range(0, tries)
                     select new Duel(new Bout(kit, kit, hero, attempt * heroes.Count + rival), rival, level)).ToList();
        Parallel.ForEach(Partitioner.Create(duels, EnumerablePartitionerOptions.NoBuffering),
            new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount },
            duel => duel.Own.InOwnWorld(content, world => (duel.IsWon, duel.Seconds) = Fight(world, duel.Rival)));

        foreach (var group in duels.GroupBy(static duel => duel.Level))
        {
            var against = string.Join(" | ", CampaignBench.Heroes.Select(static name => $"against {name}"));
            Console.WriteLine($"\n| level {group.Key}, wins of … | {against} | all others |");
            Console.WriteLine($"|---|{string.Concat(heroes.Select(static _ => "---|"))}---|");
            foreach (var hero in heroes)
            {
                // Each pair was fought from both sides.
                var cells = heroes.Select(rival => Share(group, hero, [rival])).Append(Share(group, hero, [.. heroes.Where(other => other != hero)]));
                Console.WriteLine($"| {CampaignBench.Heroes[hero]} | {string.Join(" | ", cells)} |");
            }
            // Sorted, so that positions give the shares: of 200 duels, entries 20 and 180 bound
            // the middle eight tenths.
            var seconds = group.Select(static duel => duel.Seconds).Order().ToList();
            var endless = seconds.Count(static time => time >= ManagerPVPMode.TimeGameOver);
            Console.WriteLine($"\nA duel of level {group.Key} lasts {seconds.Average():0} s, eight of ten between {seconds[seconds.Count / 10]} and "
                              + $"{seconds[seconds.Count * 9 / 10]} s; {endless} of {seconds.Count} run out of time.");
        }
        foreach (var duel in duels.Where(static duel => duel.Own.Faults.Count > 0)) Console.Error.WriteLine(string.Join('\n', duel.Own.Faults));
        return duels.TrueForAll(static duel => duel.Own.Faults.Count == 0);
    }

    static string Share(IEnumerable<Duel> duels, int hero, int[] rivals)
    {
        // Takes duels from both sides, so 8 tries give 16 duels for a pair, but only 8 for a class
        // against itself.
        var met = duels.Where(duel => duel.Own.Hero == hero && rivals.Contains(duel.Rival) || duel.Rival == hero && rivals.Contains(duel.Own.Hero)).ToList();
        // The hero has won if it was Own and Own won, or if it was the rival and Own did not.
        // Against itself it is always Own, so that cell shows how the player's side fares against
        // an equal.
        return $"{met.Average(duel => duel.IsWon == (duel.Own.Hero == hero) ? 1.0 : 0):0%}, {met.Average(static duel => duel.Seconds):0} s";
    }

    /// <summary>Against an equal of a class, who wears no accessories.</summary>
    public static (bool IsWon, int Seconds) Fight(World world, int rival)
    {
        var opponent = ArenaSamples.Rival(rival);
        opponent.al = [];
        ArenaSamples.Fight(opponent);
        // The battle has to be running before its mode can be fetched and both sides set to
        // auto-play.
        world.Run(1);
        var mode = (ManagerPVPMode)ManagerModeBase.Instance;
        // The loop after this has no limit of its own and relies on the mode to finish the game.
        ArenaSamples.LetBothPlay();
        while (!mode.isGameFinished) world.Run(.25);
        return (mode.isWinGame, mode.TotalTimePlay);
    }
}
