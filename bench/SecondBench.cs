using System.Collections.Concurrent;
using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>
/// Whether a second hero is led to stages that suit him: the first one has played for an hour and a half, or for two. docs/balance.md says what to aim for.
/// </summary>
static class SecondBench
{
    const int MinutesOfVisit = 30, Battles = 12, Lucks = 2;

    /// <summary>Whoever keeps more of his health was bored.</summary>
    const float Unhurt = .85f;

    static readonly string[] firsts = ["Rowan", "Brunna"];

    public static void Run()
    {
        var (content, saves) = (new Content(Content.DefaultFolder), Directory.CreateTempSubdirectory("tavro-second-").FullName);
        Parallel.ForEach(firsts, first =>
        {
            using var life = new Life(new Player(Manners.Usual, false, MinutesOfVisit) { Hero = first }, content);
            for (var visit = 1; visit <= 4; visit++)
            {
                life.Visit();
                if (visit >= 3) Copy(life.Folder, $"{saves}/{first} {visit * MinutesOfVisit}");
            }
        });
        var runs = from save in Directory.GetDirectories(saves).Order()
                   from hero in CampaignBench.Heroes.Where(hero => !save.Contains(hero))
                   from luck in Enumerable.Range(0, Lucks)
                   select (save, hero, luck);
        ConcurrentBag<(string Who, string Told, int Lost, int Bored)> ends = [];
        Parallel.ForEach(Partitioner.Create(runs, EnumerablePartitionerOptions.NoBuffering), run =>
        {
            var (folder, day) = ($"{run.save}, {run.hero} {run.luck}", new DateTimeOffset(2026, 12, 18, 12, 0, 0, TimeSpan.Zero));
            Copy(run.save, folder);
            var diary = new Diary(day, "6-15");
            using var visit = new Visit(folder, new HandCalendar(day), content, new Player(Manners.Usual, false) { PressesNext = true }, diary);
            if (!visit.Join(run.hero, run.luck)) return;
            while (diary.Stages.Count < Battles) visit.FightAsLed();
            var stages = diary.Stages.Take(Battles).ToList();
            var (row, longest) = (0, 0);
            foreach (var stage in stages) longest = Math.Max(longest, row = stage.IsWon && stage.HealthLeft > Unhurt ? row + 1 : 0);
            var told = stages.Select(static stage => $"{stage.Name} at {stage.Level}/{stage.Gear} {(stage.IsWon ? $"{stage.HealthLeft:0%}" : "lost")}");
            ends.Add((Path.GetFileName(folder), string.Join(", ", told), stages.Count(static stage => !stage.IsWon), longest));
        });
        Directory.Delete(saves, true);
        foreach (var end in ends.OrderBy(static end => end.Who)) Console.WriteLine($"{end.Who}: {end.Told}");
        Console.WriteLine($"lost of {Battles}: {string.Join(' ', ends.Select(static end => end.Lost).Order())}");
        Console.WriteLine($"wins in a row with more than {Unhurt:0%} of the health: {string.Join(' ', ends.Select(static end => end.Bored).Order())}");
    }

    static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }
}
