namespace Tavro.RewardsUI;

/// <summary>The card of one tier of spending: what it gives, and the button to take it.</summary>
public sealed class ClaimAccumulateSpend : Component
{
    const int MostCells = 6, PowerUpCells = 4;
    const float BetweenNames = 8;

    public UIShowItemsData allItems = null!;
    public Button btnCanClaim = null!;
    public SceneObject tick = null!;
    public ClipPlayer? animClaim;
    public Sprite? present;
    public Label? price;

    /// <summary>Shared by the cells of a line, so that fewer have longer names; 0 where they have none.</summary>
    public float lineWidth;

    /// <summary>A text with a place for the price; without one the price stands alone.</summary>
    [TextKey] public string priceSentence = "";

    [Live] public AccumulateSpendData? data;
    [Live] public float spendCurrent;

    public bool CanReward => data?.IsClaimable(spendCurrent) == true;

    public void Init(AccumulateSpendData data, float spend)
    {
        this.data = data;
        Object.Active = true;
        present?.Image = Spending.PresentOf(data);
        allItems.GenerateItems(data);
        if (data.pu > 0 && data.allItem.Count + PowerUpCells > MostCells) allItems.GetItem().SetInfo("power_up", "power_up", data.pu);
        else allItems.AddPowerUps(data.pu);
        // A card fills its two lines alike, if it needs them.
        var cells = allItems.indexCurrent;
        if (allItems.itemsGrid.PerLine > 0) allItems.itemsGrid.PerLine = cells > MostCells / 2 ? (cells + 1) / 2 : MostCells / 2;
        if (lineWidth > 0) ShareLine(allItems.itemsGrid);
        allItems.Arrange();
        Refresh(spend);
    }

    void ShareLine(Grid grid)
    {
        grid.CellWidth = lineWidth / grid.PerLine;
        foreach (var cell in allItems.listItems)
            cell.txtName.Size = cell.txtName.Size with { X = (grid.CellWidth - BetweenNames) / cell.Object.LocalScale.X };
    }

    public void Refresh(float spend)
    {
        if (data is null) return;
        spendCurrent = spend;
        var threshold = Spending.ThresholdOf(data);
        price?.Text = priceSentence == "" ? threshold : UtilityGame.Format(Localize.GetLocalizedString(priceSentence), threshold);
        tick.Active = data.IsClaimed;
        btnCanClaim.Object.Active = !data.IsClaimed;
        // Nobody is urged on to spend money.
        btnCanClaim.UsableUnless(CanReward ? null : UtilityGame.Text("midwinter_thank_you", threshold));
    }

    public void ButtonClaim()
    {
        if (data is null || !Spending.Claim(this, data, spendCurrent)) return;
        Refresh(spendCurrent);
        animClaim?.Replay();
    }
}
