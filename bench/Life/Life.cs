using Tavro.DevTools;

namespace Tavro.Bench;

/// <param name="Manners">How well they fight.</param>
/// <param name="TriesEverything">Else only the campaign is played.</param>
/// <param name="Minutes">How long a visit lasts, unless the stamina is gone before.</param>
sealed record Player(Manners Manners, bool TriesEverything, int Minutes = 45)
{
    /// <summary>
    /// Presses the large green button after each battle, and so sees the menu only when a visit begins, and grows where a defeat leads.
    /// </summary>
    public bool PressesNext { get; init; }

    /// <summary>The first hero, which is Rowan or Brunna.</summary>
    public string Hero { get; init; } = "Rowan";

    /// <summary>Ends the life when it is won.</summary>
    public Place LastStage { get; init; } = new(TypeLevelMap.Normal, 5, UtilityGame.MAX_STAGE_ID);

    /// <summary>What is played after the last boss on Normal, in this order.</summary>
    public IReadOnlyList<Place> Beyond { get; init; } = [];
}

/// <summary>A stage at one difficulty.</summary>
readonly record struct Place(TypeLevelMap Difficulty, int Map, int Stage)
{
    /// <summary>As the diary has it: 3-12, and Hard 3-12.</summary>
    public override string ToString() => (Difficulty == TypeLevelMap.Normal ? "" : $"{Difficulty} ") + $"{Map + 1}-{Stage + 1}";
}

/// <summary>
/// Somebody who pays nothing, from the first launch on: twice a day, at noon and in the evening. <see cref="LifeBench"/> plays it to the last boss, and the
/// game's tests its first days.
/// </summary>
sealed class Life(Player player, Content content) : IDisposable
{
    static readonly DateTimeOffset birth = new(2026, 12, 15, 12, 0, 0, TimeSpan.Zero);

    readonly HandCalendar calendar = new(birth);

    /// <summary>Of the saves.</summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("tavro-life-").FullName;

    public Diary Diary { get; } = new(birth, $"{(player.Beyond is [.., var last] ? last : player.LastStage)}");

    /// <summary>The next visit.</summary>
    /// <param name="before">Sees the game when the player has reached the menu.</param>
    /// <param name="after">Sees it at the end.</param>
    public void Visit(Action? before = null, Action? after = null)
    {
        var (days, isEvening) = Math.DivRem(Diary.Visits, 2);
        var due = birth + TimeSpan.FromHours(24 * days + 8 * isEvening);
        if (due > calendar.GetUtcNow()) calendar.Advance(due - calendar.GetUtcNow());
        using var visit = new Visit(Folder, calendar, content, player, Diary);
        try
        {
            visit.Enter();
            before?.Invoke();
            visit.Live();
            after?.Invoke();
        }
        catch (Exception failure)
        {
            throw new InvalidOperationException($"{visit.Situation}\n{failure.Message}", failure);
        }
    }

    public void Dispose() => Directory.Delete(Folder, true);
}
