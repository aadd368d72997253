namespace Tavro.Shop;

/// <summary>The Circle, its thank-yous, the grow-up funds, Day by Day and passing offers: what is only of use to somebody who spends money.</summary>
public static class PaidExtras
{
    /// <summary>They come with the first purchase, or with the first offer that opens by itself. Before that only the shop speaks of money.</summary>
    public static bool AreShown => GameManager.Instance.dataPlayerCreated.accumulateSpendLocal > 0
        || MapLevelManager.Instance.IsWon(ObjectDataManager.Instance.starterPackageData.stageShow);

    /// <summary>Packs of tickets for whoever has none left: not before the first boss has fallen.</summary>
    public static bool AreSuggested => AreShown || MapLevelManager.Instance.IsWon(UtilityGame.MAX_STAGE_ID);
}
