using Tavro.Baker.Tables;
using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>Plays five lives to the last boss on Normal; docs/balance.md says what to aim for.</summary>
static class LifeBench
{
    static readonly (string Who, Player Player)[] players =
    [
        ("Who plays everything, and dodges", new Player(Manners.Dodger, true)),
        ("Who plays everything, and only strikes", new Player(Manners.Striker, true)),
        ("Who only fights on, and only strikes", new Player(Manners.Striker, false)),
        ("Who always presses Next", new Player(Manners.Striker, false) { PressesNext = true }),
        ("Who only fights on, and is half a second late", new Player(Manners.Slow, false)),
    ];

    /// <summary>Whoever has not won by then has met a wall.</summary>
    const int MostVisits = 60;

    /// <param name="tellsBattles">Prints a line for each of them, too.</param>
    /// <param name="goesOn">To the last boss of Hell, past the stages that are too easy by then.</param>
    /// <returns>False if a life has ended early.</returns>
    public static bool Run(bool tellsBattles, bool goesOn)
    {
        var content = new Content(Content.DefaultFolder);
        if (Environment.GetEnvironmentVariable("WHO") is { } who) return Many(goesOn, who.Split(',').Select(int.Parse).ToArray(), content, tellsBattles);
        List<Place> beyond = goesOn ? [.. CampaignBench.ReadJourney().Where(static place => place.Difficulty > TypeLevelMap.Normal).Select(PlaceOf)] : [];
        var diaries = new (Diary Diary, Exception? Failure)[players.Length];
        Parallel.For(0, players.Length, i => diaries[i] = Play(players[i].Player with { Beyond = beyond }, content));
        foreach (var (i, (diary, failure)) in diaries.Index())
        {
            Console.WriteLine($"\n{players[i].Who}:\n");
            diary.Print(tellsBattles);
            if (failure is not null) Console.Error.WriteLine(failure);
        }
        return Array.TrueForAll(diaries, static life => life.Failure is null);
    }

    static bool Many(bool goesOn, int[] who, Content content, bool tells)
    {
        var lives = int.Parse(Environment.GetEnvironmentVariable("LIVES") ?? "3");
        var runs = who.SelectMany(w => Enumerable.Range(0, lives).Select(l => (w, l))).ToArray();
        List<Place> far = goesOn ? [.. CampaignBench.ReadJourney().Where(static place => place.Difficulty > TypeLevelMap.Normal).Select(PlaceOf)] : [];
        var diaries = new (Diary Diary, Exception? Failure)[runs.Length];
        Parallel.For(0, runs.Length, new ParallelOptions { MaxDegreeOfParallelism = 7 }, i => diaries[i] = Play(players[runs[i].w].Player with { Luck = runs[i].l, Beyond = far }, content));
        foreach (var w in who)
        {
            var mine = diaries.Where((_, i) => runs[i].w == w).ToList();
            Console.WriteLine($"\n{players[w].Who}");
            foreach (var (_, f) in mine) if (f is not null) Console.WriteLine(f.Message);
            if (tells) foreach (var (d, _) in mine) d.PrintBattles();
            var all = mine.SelectMany((m, life) => m.Diary.All.Select(b => (life, b.Stage, b.Won, b.Left))).ToList();
            for (var map = 1; map <= 6; map++)
            {
                var o = all.Where(b => b.Stage.StartsWith($"{map}-") && !b.Stage.EndsWith("-15")).ToList();
                var boss = all.Where(b => b.Stage == $"{map}-15").ToList();
                if (o.Count == 0 || boss.Count == 0) continue;
                var worst = all.Where(b => b.Stage.StartsWith($"{map}-")).GroupBy(b => (b.life, b.Stage)).Select(g => (g.Key.Stage, N: g.Count())).OrderByDescending(g => g.N).Take(4);
                Console.WriteLine($"map {map}: cost {1 - o.Average(b => b.Left):0%} lost {o.Count(b => !b.Won)}/{o.Count} ({o.Count(b => !b.Won) / (float)o.Count:0%}); boss cost {1 - boss.Average(b => b.Left):0%}, tries {string.Join(' ', boss.GroupBy(b => b.life).Select(g => g.Count()))}; worst {string.Join(' ', worst.Select(g => $"{g.Stage}:{g.N}"))}");
            }
            foreach (var g in all.Where(b => b.Stage.Contains(' ')).GroupBy(b => b.Stage[..(b.Stage.IndexOf('-'))]))
            {
                var worst = g.GroupBy(b => (b.life, b.Stage)).Select(g => (g.Key.Stage, N: g.Count())).OrderByDescending(g => g.N).Take(3);
                Console.WriteLine($"{g.Key}: cost {1 - g.Average(b => b.Left):0%} lost {g.Count(b => !b.Won)}/{g.Count()}; worst {string.Join(' ', worst.Select(g => $"{g.Stage}:{g.N}"))}");
            }
            Console.WriteLine($"visits {string.Join(' ', mine.Select(m => m.Diary.Visits))} shortest {string.Join(' ', mine.Select(m => m.Diary.Shortest.ToString("0")))}");
        }
        return true;
    }

    public static Place PlaceOf(StageBalance row) =>
        new(row.Difficulty, row.Stage / UtilityGame.MAX_STAGE_IN_MAP, row.Stage % UtilityGame.MAX_STAGE_IN_MAP);

    static (Diary Diary, Exception? Failure) Play(Player player, Content content)
    {
        using var life = new Life(player, content);
        try
        {
            while (!life.Diary.IsOver && life.Diary.Visits < MostVisits) life.Visit();
            return (life.Diary, life.Diary.IsOver ? null : new InvalidOperationException("The last boss was not beaten."));
        }
        catch (InvalidOperationException failure)
        {
            return (life.Diary, failure);
        }
    }
}
