using Tavro.Baker.Tables;
using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>Plays six lives to the last boss on Normal; docs/balance.md says what to aim for.</summary>
static class LifeBench
{
    static readonly (string Who, Player Player)[] players =
    [
        ("Who plays everything, and dodges", new Player(Manners.Dodger, true)),
        ("Who plays everything, and only strikes", new Player(Manners.Striker, true)),
        ("Who plays everything, with usual hands", new Player(Manners.Usual, true) { Hero = "Brunna" }),
        ("Who only fights on", new Player(Manners.Usual, false)),
        ("Who always presses the large green button", new Player(Manners.Usual, false) { PressesNext = true, Hero = "Brunna" }),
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
        List<Place> beyond = goesOn ? [.. CampaignBench.ReadJourney().Where(static place => place.Difficulty > TypeLevelMap.Normal).Select(PlaceOf)] : [];
        var diaries = new (Diary Diary, Exception? Failure)[players.Length];
        Parallel.For(0, players.Length, i => diaries[i] = Play(players[i].Player with { Beyond = beyond }, content));
        var maps = diaries.MaxBy(static life => life.Diary.Maps.Count).Diary.Maps.ConvertAll(static map => map.Name);
        Console.WriteLine($"| | battles won | most tries | a stage costs of the health on map {string.Join(" | ", maps)} |");
        Console.WriteLine($"|---|---|---{string.Concat(Enumerable.Repeat("|---", maps.Count))}|");
        foreach (var (i, (diary, _)) in diaries.Index()) Console.WriteLine($"| {players[i].Who} | {diary.Campaigns}");
        foreach (var (i, (diary, failure)) in diaries.Index())
        {
            Console.WriteLine($"\n{players[i].Who}:\n");
            diary.Print(tellsBattles);
            if (failure is not null) Console.Error.WriteLine(failure);
        }
        return Array.TrueForAll(diaries, static life => life.Failure is null);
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
