namespace Tavro.EventsUI;

/// <summary>The fair's thank-yous for spending: a bar over all tiers, and a card for each, one at a time.</summary>
public sealed class TabAccumulateSpendEvent : BaseTabContent
{
    public CellList gridAllStep = null!;
    public ControlUIPage pages = null!;
    public UIAccumulateSpend accumulate = null!;

    /// <summary>One card alone leads nowhere.</summary>
    public SceneObject arrows = null!;

    /// <summary>In place of the bar for whoever has only a gift card.</summary>
    public SceneObject thanks = null!;

    public IEnumerable<ClaimAccumulateSpend> allSpendStep => gridAllStep.Cells<ClaimAccumulateSpend>();

    public override bool IsNotification => allSpendStep.Any(static card => card.CanReward);

    public override void Init()
    {
        gridAllStep.Show(Spending.TiersInReach(TypeSpend.EventNoel),
            static (ClaimAccumulateSpend card, AccumulateSpendData tier) => card.Init(tier, Profile.accumulateSpendLocalEvent));
        arrows.Active = gridAllStep.Count > 1;
        accumulate.showTier = CenterIndex;
    }

    public override void Refresh()
    {
        (accumulate.Object.Active, thanks.Active) = (!DeskStore.CountsMoney, DeskStore.CountsMoney);
        foreach (var card in allSpendStep) card.Refresh(Profile.accumulateSpendLocalEvent);
        TryShowNoti();
    }

    public override void TryShowNoti() => controlUIEventNoel.TrySetNoti(UiTabNoel.AccumulateSpend, IsNotification);

    public void CenterIndex(int id) => pages.CenterIndex(id);
}
