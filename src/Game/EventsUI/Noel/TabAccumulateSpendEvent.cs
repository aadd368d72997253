/*
 * Builds one card per spending tier when it wakes, from the design table and the player's saved
 * progress, and afterwards only updates those cards. The bar asks for a tier through a callback,
 * and the pager turns to its card. Each refresh ends by setting the tab's red dot.
 */
namespace Tavro.EventsUI;

/// <summary>The fair's thank-yous for spending: a bar over all tiers, and a card for each, one at a time.</summary>
public sealed class TabAccumulateSpendEvent : BaseTabContent
{
    public CellList gridAllStep = null!;
    public ControlUIPage pages = null!;
    public UIAccumulateSpend accumulate = null!;

    public IEnumerable<ClaimAccumulateSpend> allSpendStep => gridAllStep.Cells<ClaimAccumulateSpend>();

    public override bool IsNotification => allSpendStep.Any(static card => card.CanReward);

    public override void Init()
    {
        gridAllStep.Show(
            Design.spendDataEvent, static (ClaimAccumulateSpend card, AccumulateSpendData tier) => card.Init(tier, Profile.accumulateSpendLocalEvent));
        accumulate.showTier = CenterIndex;
    }

    public override void Refresh()
    {
        // The cards come first, because the dot is read from their CanReward.
        foreach (var card in allSpendStep) card.Refresh(Profile.accumulateSpendLocalEvent);
        TryShowNoti();
    }

    public override void TryShowNoti() => controlUIEventNoel.TrySetNoti(UiTabNoel.AccumulateSpend, IsNotification);

    public void CenterIndex(int id) => pages.CenterIndex(id);
}
