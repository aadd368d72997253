/*
 * Init builds a card for each tier of the all-time total and starts listening; from then on each
 * SpendMoney event makes the cards compare their tiers with the total as it stands.
 */
namespace Tavro.RewardsUI;

/// <summary>The page of the thank-yous for spending: a card for each tier, one at a time.</summary>
public sealed class ControlUIEventAccumulateSpend : ContentUIEvent
{
    public CellList controlCenterChildren = null!;
    public ControlUIPage pages = null!;

    public IEnumerable<ClaimAccumulateSpend> allSpendStep => controlCenterChildren.Cells<ClaimAccumulateSpend>();

    static float Spent => Spending.SpentOf(TypeSpend.Normal);

    public override void Init()
    {
        controlCenterChildren.Show(
            Spending.TiersOf(TypeSpend.Normal), static (ClaimAccumulateSpend card, AccumulateSpendData tier) => card.Init(tier, Spent));
        // Spending.Claim posts this event too, so a tier taken at a marker updates its card.
        this.RegisterListener(EventID.SpendMoney, (_, _) => Refresh());
    }

    public void Refresh()
    {
        foreach (var card in allSpendStep) card.Refresh(Spent);
    }

    public void CenterIndex(int index) => pages.CenterIndex(index);
}
