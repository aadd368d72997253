namespace Tavro.RewardsUI;

/// <summary>The page of the thank-yous for spending: a card for each tier, one at a time.</summary>
public sealed class ControlUIEventAccumulateSpend : ContentUIEvent
{
    public CellList controlCenterChildren = null!;
    public ControlUIPage pages = null!;

    /// <summary>One card alone leads nowhere.</summary>
    public SceneObject arrows = null!;

    /// <summary>What counts the player's money, and what stands there for whoever has only a gift card.</summary>
    public SceneObject account = null!, thanks = null!;

    public IEnumerable<ClaimAccumulateSpend> allSpendStep => controlCenterChildren.Cells<ClaimAccumulateSpend>();

    static float Spent => Spending.SpentOf(TypeSpend.Normal);

    public override void Init()
    {
        controlCenterChildren.Show(
            Spending.TiersInReach(TypeSpend.Normal), static (ClaimAccumulateSpend card, AccumulateSpendData tier) => card.Init(tier, Spent));
        arrows.Active = controlCenterChildren.Count > 1;
        (account.Active, thanks.Active) = (!DeskStore.CountsMoney, DeskStore.CountsMoney);
        this.RegisterListener(EventID.SpendMoney, (_, _) => Refresh());
    }

    public void Refresh()
    {
        foreach (var card in allSpendStep) card.Refresh(Spent);
    }

    public void CenterIndex(int index) => pages.CenterIndex(index);
}
