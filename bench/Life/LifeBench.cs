namespace Tavro.Bench;

/// <summary>Plays two lives to the last boss on Normal; docs/balance.md says what to aim for.</summary>
static class LifeBench
{
    static readonly (string Who, Player Player)[] players =
    [
        ("An average hand that tries everything", new Player(.4, true)),
        ("A clumsy one that only fights on", new Player(0, false)),
    ];

    /// <summary>Whoever has not won by then has met a wall.</summary>
    const int MostVisits = 60;

    /// <param name="tellsBattles">Prints a line for each of them, too.</param>
    /// <returns>False if a life has ended early.</returns>
    public static bool Run(bool tellsBattles)
    {
        var content = new Content(Content.DefaultFolder);
        var diaries = new (Diary Diary, Exception? Failure)[players.Length];
        Parallel.For(0, players.Length, i => diaries[i] = Play(players[i].Player, content));
        foreach (var (i, (diary, failure)) in diaries.Index())
        {
            Console.WriteLine($"\n{players[i].Who}:\n");
            diary.Print(tellsBattles);
            if (failure is not null) Console.Error.WriteLine(failure);
        }
        return Array.TrueForAll(diaries, static life => life.Failure is null);
    }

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
