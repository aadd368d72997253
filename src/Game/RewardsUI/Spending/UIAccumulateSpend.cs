namespace Tavro.RewardsUI;

/// <summary>A bar over all tiers of spending, with a marker for each, the total and the next threshold.</summary>
public sealed class UIAccumulateSpend : Component
{
    const int progressLength = 560, LengthAtFirstTier = 20;

    public TypeSpend type;
    public List<UIAccumulateSpendStep> accumulateSpendSteps = [];
    public Sprite progressBar = null!;
    public Label stepText = null!, currentMoneyText = null!;

    /// <summary>Shown under a marker while it is held.</summary>
    public SceneObject? rewardBox;

    public CellList? gridItems;

    /// <summary>Gets the place of a tier whose marker was clicked before it was reached.</summary>
    public Action<int>? showTier;

    public float currentSpentMoney => Spending.SpentOf(type);

    protected override void OnWake()
    {
        GameCounter.Instance.LoadSpentMoneyCounterData();
        this.RegisterListener(EventID.SpendMoney, (_, _) => Refresh());
    }

    protected override void OnEnabled()
    {
        HideBox();
        Refresh();
    }

    public void Refresh()
    {
        var (tiers, spent) = (Spending.TiersOf(type), currentSpentMoney);
        currentMoneyText.Text = Spending.Money(spent);
        foreach (var (index, marker) in accumulateSpendSteps.Index())
        {
            marker.Object.Active = index < tiers.Count;
            if (index < tiers.Count) marker.Init(this, index, tiers[index]);
        }
        Log.Try(() => SetProgress(tiers, spent));
    }

    void SetProgress(List<AccumulateSpendData> tiers, float spent)
    {
        var reached = tiers.FindLastIndex(tier => tier.IsReachedBy(spent));
        var next = tiers.ElementAtOrDefault(reached + 1);
        var length = next is null && spent > tiers[^1].requireLocal ? progressLength : reached * (progressLength / Math.Max(1, tiers.Count - 1));
        progressBar.Object.Active = reached >= 0;
        progressBar.Size = progressBar.Size with { X = LengthAtFirstTier + Math.Max(0, length) };
        stepText.Text = next is null ? "" : Spending.ThresholdOf(next);
        if (next is not null) PutUnder(stepText.Object, accumulateSpendSteps[reached + 1]);
        // That text names the next threshold in the marker's place.
        foreach (var (index, marker) in accumulateSpendSteps.Index()) marker.threshold?.Object.Active = index != reached + 1;
    }

    static void PutUnder(SceneObject thing, Component marker) => thing.Position = thing.Position with { X = marker.Position.X };

    public void ShowBox(UIAccumulateSpendStep marker)
    {
        if (rewardBox is null || marker.data.pu < 1) return;
        rewardBox.Active = true;
        gridItems?.Show(UIShowItemsData.PowerUpPictures, (ItemReward cell, string picture) =>
        {
            cell.imageItem.Image = ObjectDataManager.Instance.atlasInApp.GetSprite(picture);
            cell.number.Text = "x" + marker.data.pu;
        });
        PutUnder(rewardBox, marker);
        // Under the outer markers it would reach over the window's edge.
        var most = (progressLength - rewardBox.Get<Widget>()!.Size.X) / 2 + LengthAtFirstTier * 2;
        rewardBox.LocalPosition = rewardBox.LocalPosition with { X = Math.Clamp(rewardBox.LocalPosition.X, -most, most) };
    }

    public void HideBox() => rewardBox?.Active = false;
}

/// <summary>A picture and a number, in the box under a marker.</summary>
public sealed class ItemReward : Component
{
    public Sprite imageItem = null!;
    public Label number = null!;
}
