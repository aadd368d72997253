namespace Tavro.RewardsUI;

/// <summary>The page of the thank-yous for spending: a card for each tier, one at a time.</summary>
public sealed class ControlUIEventAccumulateSpend : ContentUIEvent
{
    public CellList controlCenterChildren = null!;
    public ControlUIPage pages = null!;

    public IEnumerable<ClaimAccumulateSpend> allSpendStep => controlCenterChildren.Cells<ClaimAccumulateSpend>();

    static float Spent => GameManager.Instance.dataPlayerCreated.accumulateSpendLocal;

    public override void Init()
    {
        controlCenterChildren.Show(
            ObjectDataManager.Instance.listAccumulateSpendData, static (ClaimAccumulateSpend card, AccumulateSpendData tier) => card.Init(tier, Spent));
        this.RegisterListener(EventID.SpendMoney, (_, _) => Refresh());
    }

    public void Refresh()
    {
        foreach (var card in allSpendStep) card.Refresh(Spent);
    }

    public void CenterIndex(int index) => pages.CenterIndex(index);
}
