namespace Tavro.Shop;

/// <summary>The Circle, its thank-yous, the grow-up funds, Day by Day and passing offers: what is only of use to somebody who spends money.</summary>
public static class PaidExtras
{
    /// <summary>
    /// They come with the first purchase, or with the first offer that opens by itself. Before that only the shop speaks of money, and its packs for an
    /// empty purse. Whoever has only a gift card never sees them: it leads nowhere there.
    /// </summary>
    public static bool AreShown => !DeskStore.CountsMoney && (GameManager.Instance.dataPlayerCreated.accumulateSpendLocal > 0
        || MapLevelManager.Instance.IsWon(ObjectDataManager.Instance.starterPackageData.stageShow));
}
