namespace Tavro.Shop;

/// <summary>The Circle, its thank-yous, the grow-up funds, Day by Day and passing offers: what is only of use to somebody who spends money.</summary>
public static class PaidExtras
{
    /// <summary>
    /// They come with the first purchase, or with the first offer that opens by itself. Before that only the shop speaks of money, and its packs for an
    /// empty purse. Whoever only has a gift card sees them until he has his thank-you: there is no second one that he could reach.
    /// </summary>
    public static bool AreShown => Spent > 0 && (!DeskStore.CountsMoney || IsThankYouDue)
        || MapLevelManager.Instance.IsWon(ObjectDataManager.Instance.starterPackageData.stageShow);

    static bool IsThankYouDue => ObjectDataManager.Instance.listAccumulateSpendData.Exists(static tier => tier.IsClaimable(Spent));

    static float Spent => GameManager.Instance.dataPlayerCreated.accumulateSpendLocal;
}
