/*
 * Fights chosen campaign stages with three manners of play and prints how each fares. Run picks
 * the places, crosses them with pilots, heroes and attempts, and lets the bouts fight in parallel;
 * each bout keeps its own result. Only when all have ended do Tell, Summary and LeftWhenWon group
 * the same list by map, stage or hero and print it.
 */
using System.Collections.Concurrent;
using Tavro.Baker.Tables;
using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>Whether it pays to fight well: the campaign with the keys, by who only strikes, who dodges and who is slow.</summary>
/// <param name="maps">As players count them; none for all.</param>
/// <param name="isOnlyHarder">Plays the harder difficulties in place of Normal, where they are hard enough.</param>
sealed class HandsBench(int[] maps, bool isOnlyHarder = false)
{
    /// <summary>One stage of three in a map, and its boss; in maps that were named all of them, and each with its own line.</summary>
    readonly int everyStage = maps is [] ? 3 : 1;

    const int TriesAtBoss = 8;

    int Tries => everyStage == 1 ? 4 : 2;

    /// <summary>
    /// Their order is that of the columns in each table; the rule under the heading in Run has room
    /// for just these three.
    /// </summary>
    static readonly (string Who, Manners Manners)[] pilots =
        [("only strikes", Manners.Striker), ("dodges", Manners.Dodger), ("half a second late", Manners.Slow)];

    /// <returns>False if any battle logged an error or could not end.</returns>
    public bool Run()
    {
        // The comparison binds first, so the flag selects either Normal alone or all that is above
        // it. With a step of 3 the stages at 2, 5, 8 and so on, counted from zero in their map,
        // remain; with a step of 1 the remainder is always 0 and all remain.
        var places = CampaignBench.ReadJourney().FindAll(place => place.Difficulty > TypeLevelMap.Normal == isOnlyHarder
            && (maps is [] || maps.Contains(place.Stage / UtilityGame.MAX_STAGE_IN_MAP + 1))
            && place.Stage % UtilityGame.MAX_STAGE_IN_MAP % everyStage == everyStage - 1);
        // A list and not a lazy query, because the bouts that fight must be the very ones that are
        // read afterwards. Without named maps a usual stage gives 3 pilots * 2 tries = 6 bouts for
        // each hero, and a boss 3 * 8 = 24.
        List<Bout> bouts =
        [
            .. from place in places
            from pilot in pilots
            from hero in Enumerable.Range(0, CampaignBench.Heroes.Length)
            from attempt in Enumerable.Range(0, place.Stage % UtilityGame.MAX_STAGE_IN_MAP == UtilityGame.MAX_STAGE_ID ? TriesAtBoss : Tries)
            select new Bout(place, place, hero, attempt, Manners: pilot.Manners),
        ];
        var content = new Content(Content.DefaultFolder);
        // Without buffering a thread takes one bout at a time, so none sits on a queue of long
        // battles while others are idle.
        Parallel.ForEach(Partitioner.Create(bouts, EnumerablePartitionerOptions.NoBuffering),
            new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, bout => bout.Fight(content));

        Console.WriteLine("| wins, seconds, health left (of a lost battle none) | "
            + string.Join(" | ", pilots.Select(static pilot => pilot.Who)) + " |\n|---|---|---|---|");
        foreach (var map in bouts.GroupBy(NameOfMap))
        {
            Tell(map.Key, map.Where(static bout => !bout.IsBoss));
            Tell("its boss", map.Where(static bout => bout.IsBoss));
            if (everyStage == 1) TellStages(map);
        }
        for (var hero = 0; hero < CampaignBench.Heroes.Length; hero++) Tell(CampaignBench.Heroes[hero], bouts.Where(bout => bout.Hero == hero));
        Tell("all", bouts);
        // Map counts from zero, so the first map is left out here. A pilot without a win there
        // shows 0%.
        Console.WriteLine("\nhealth left over won battles alone, from the second map on: " + string.Join(", ", Enumerable.Range(0, CampaignBench.Heroes.Length)
            .Select(hero => $"{CampaignBench.Heroes[hero]} {LeftWhenWon(bouts.Where(bout => bout.Hero == hero))}").Append($"all {LeftWhenWon(bouts)}")));
        // Bouts of all heroes count together for a stage. One win in four averages .25 and is told
        // as 3 of 4; an even half is not listed.
        Console.WriteLine("lost more often than won, half a second late: " + string.Join(", ", bouts.Where(static bout => bout.Manners == Manners.Slow)
            .GroupBy(static bout => $"{LifeBench.PlaceOf(bout.Place)}").Where(static stage => stage.Average(static bout => bout.IsWon ? 1 : 0) < .5)
            .Select(static stage => $"{stage.Key} ({stage.Count(static bout => !bout.IsWon)} of {stage.Count()})")));
        foreach (var bout in bouts.Where(static bout => bout.Faults.Count > 0))
            Console.Error.WriteLine($"{LifeBench.PlaceOf(bout.Place)} {CampaignBench.Heroes[bout.Hero]}: {string.Join('\n', bout.Faults)}");
        // A lost battle is no failure here; only faults are.
        return bouts.TrueForAll(static bout => bout.Faults.Count == 0);
    }

    static void TellStages(IEnumerable<Bout> map)
    {
        foreach (var stage in map.GroupBy(static bout => $"{LifeBench.PlaceOf(bout.Place)}")) Tell(stage.Key, stage);
        foreach (var stage in map.GroupBy(static bout => $"{LifeBench.PlaceOf(bout.Place)}"))
            foreach (var (who, manners) in pilots)
                Console.WriteLine($"{stage.Key}, {who}: {CampaignBench.CostsOf(stage.Where(bout => bout.Manners == manners))}");
    }

    static string NameOfMap(Bout bout) => (bout.Place.Difficulty == TypeLevelMap.Normal ? "" : $"{bout.Place.Difficulty}, ") + $"map {bout.Map + 1}";

    static void Tell(string what, IEnumerable<Bout> bouts)
    {
        // Averages throw on an empty list. Past this check each pilot has bouts, since Run crosses
        // every place and hero with all three.
        if (!bouts.Any()) return;
        Console.WriteLine($"| {what} | {string.Join(" | ", pilots.Select(pilot => Summary([.. bouts.Where(bout => bout.Manners == pilot.Manners)])))} |");
    }

    static string LeftWhenWon(IEnumerable<Bout> bouts) => string.Join(" : ", pilots.Select(pilot => bouts
        .Where(bout => bout is { IsWon: true, Map: > 0 } && bout.Manners == pilot.Manners)
        .Select(static bout => bout.HealthLeft).DefaultIfEmpty().Average().ToString("0%")));

    /// <summary>
    /// Seconds are averaged over wins alone, but health over all bouts: with 60%, 60% and 60% left
    /// after three wins and none after a loss, it reads 3/4 and 45%.
    /// </summary>
    static string Summary(List<Bout> bouts)
    {
        var won = bouts.FindAll(static bout => bout.IsWon);
        var seconds = won.Count == 0 ? "" : $", {won.Average(static bout => bout.Seconds):0} s";
        return $"{won.Count}/{bouts.Count}{seconds}, {bouts.Average(static bout => bout.HealthLeft):0%}";
    }
}
