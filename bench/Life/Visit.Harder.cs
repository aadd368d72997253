namespace Tavro.Bench;

/// <summary>After the last boss on Normal: the harder difficulties, each from where it is hard enough.</summary>
sealed partial class Visit
{
    /// <summary>After so many losses in a row an earlier stage is won again first.</summary>
    const int Patience = 2;

    static MapLevelManager Maps => MapLevelManager.Instance;

    bool FightHarder()
    {
        var next = player.Beyond.First(static place => !Maps.IsCompletedStage(place.Difficulty, place.Map, place.Stage));
        // Three stars on the next easier difficulty open it.
        while (next.Difficulty > TypeLevelMap.Normal && Maps.GetMapStar(next.Map, next.Stage, next.Difficulty - 1) < 3)
            next = next with { Difficulty = next.Difficulty - 1 };
        if (diary.LossesInRow >= Patience && player.Beyond.LastOrDefault(IsWon) is { Difficulty: not TypeLevelMap.None } again) next = again;

        var pages = next.Map - Maps.Road.Map;
        string[] turns = [.. Enumerable.Repeat(pages < 0 ? "btnBackMap" : "btnNextMap", Math.Abs(pages))];
        Go(["startPve", .. turns, $"stage{next.Stage + 1}", $"{next.Difficulty.ToString().ToLowerInvariant()}/button", "MapRequest/play"]);
        Arrive("gameplayPVEMode");
        Fight(stage: $"{next}");
        return true;
    }

    static bool IsWon(Place place) => Maps.IsCompletedStage(place.Difficulty, place.Map, place.Stage);
}
