namespace Tavro.Shop;

/// <summary>The Circle, its thank-yous and the grow-up funds: what is only of use to somebody who spends money.</summary>
public static class PaidExtras
{
    /// <summary>The first stage of the third map.</summary>
    const int FirstStage = 2 * UtilityGame.MAX_STAGE_IN_MAP;

    /// <summary>They come with the first purchase, or with the third map. Before that only the shop speaks of money.</summary>
    public static bool AreShown => GameManager.Instance.dataPlayerCreated.accumulateSpendLocal > 0 || MapLevelManager.Instance.IsWon(FirstStage);
}
