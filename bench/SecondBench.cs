/*
 * Plays a first hero up to the end of the second map, then lets each other hero join that profile
 * and fight 25 battles. Run works in three steps: the two first heroes are played to their saves,
 * each combination of first hero, second hero and luck plays on from such a save, and the
 * collected rows are printed in order of their names. Life and Visit do the playing; the figures
 * come from the diaries that they fill.
 */
using System.Collections.Concurrent;
using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>Whether a hero who is bought when the first one stands at 3-1 soon fights there, too. docs/balance.md says what to aim for.</summary>
static class SecondBench
{
    const int Battles = 25, Lucks = 2;

    static readonly Place before = new(TypeLevelMap.Normal, 1, UtilityGame.MAX_STAGE_ID), aim = new(TypeLevelMap.Normal, 2, 0);

    static readonly string[] firsts = ["Rowan", "Brunna"];

    public static bool Run()
    {
        var (content, saves) = (new Content(Content.DefaultFolder), Directory.CreateTempSubdirectory("tavro-second-").FullName);
        Parallel.ForEach(firsts, first =>
        {
            using var life = new Life(new Player(Manners.Usual, false) { Hero = first, LastStage = before }, content);
            while (!life.Diary.IsOver) life.Visit();
            Copy(life.Folder, $"{saves}/{first}");
        });
        var runs = from first in firsts
                   from hero in CampaignBench.Heroes.Where(hero => hero != first)
                   from luck in Enumerable.Range(0, Lucks)
                   select (first, hero, luck);
        ConcurrentBag<(string Who, string Told, string Row)> ends = [];
        Parallel.ForEach(Partitioner.Create(runs, EnumerablePartitionerOptions.NoBuffering), run =>
        {
            var (folder, day) = ($"{saves}/{run}", new DateTimeOffset(2026, 12, 18, 12, 0, 0, TimeSpan.Zero));
            // Runs go on side by side and write to their folders, so each needs its own copy of
            // the save it starts from.
            Copy($"{saves}/{run.first}", folder);
            var diary = new Diary(day, "6-15");
            using var visit = new Visit(folder, new HandCalendar(day), content, new Player(Manners.Usual, false) { PressesNext = true }, diary);
            var tickets = visit.Join(run.hero, run.luck);
            while (diary.Stages.Count < Battles) visit.FightAsLed();
            var stages = diary.Stages.Take(Battles).ToList();
            var (row, longest) = (0, 0);
            // Counts losses in a row: lost, lost, won, lost gives 1, 2, 0, 1 and a longest of 2.
            foreach (var stage in stages) longest = Math.Max(longest, row = stage.IsWon ? 0 : row + 1);
            // Counts battles from one. FindIndex gives -1 if the aim was not won, which becomes 0
            // and is printed as never.
            var arrival = stages.FindIndex(static stage => stage.IsWon && stage.Name == $"{aim}") + 1;
            var (who, first) = ($"{run.hero} after {run.first}, {run.luck + 1}", stages[0]);
            ends.Add((who, string.Join(", ", stages.Select(static stage =>
                $"{stage.Name} at {stage.Level}/{stage.Gear} {(stage.IsWon ? $"{stage.HealthLeft:0%}" : "lost")}")),
                $"| {who} | {tickets} | {first.Name} at {first.Level}/{first.Gear} | {(arrival > 0 ? arrival : "never")} "
                + $"| {stages.Count(static stage => !stage.IsWon)} | {longest} |"));
        });
        Directory.Delete(saves, true);
        var sorted = ends.OrderBy(static end => end.Who).ToList();
        Console.WriteLine($"| | tickets | begins, level/gear | wins {aim} in battle | lost of {Battles} | in a row |\n|---|---|---|---|---|---|");
        sorted.ForEach(static end => Console.WriteLine(end.Row));
        Console.WriteLine();
        sorted.ForEach(static end => Console.WriteLine($"- {end.Who}: {end.Told}"));
        return true;
    }

    /// <summary>
    /// Takes the files directly in the folder, not those in subfolders, and throws if the target
    /// already has one of them.
    /// </summary>
    static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }
}
