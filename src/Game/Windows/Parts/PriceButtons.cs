namespace Tavro.Windows;

/// <summary>The two ways to pay for a piece of work, in a row. A price of 0 has no button.</summary>
public sealed class PriceButtons : Component
{
    public Button btnGold = null!, btnGem = null!;
    public Label txtGold = null!, txtGem = null!;

    /// <summary>The price alone would not do, though a click still tells what would.</summary>
    [Live] public bool lacksMore;

    int gold, gem;

    public Item Gold => Item.Gold(gold);
    public Item Gem => Item.Soul(gem);

    protected override void OnFrame()
    {
        Costs.Show(txtGold, TypeResourcesValue.Gold, gold, lacksMore);
        Costs.Show(txtGem, TypeResourcesValue.Soul, gem, lacksMore);
    }

    public void Show(int gold, int gem, string? hindrance = null)
    {
        (this.gold, this.gem) = (gold, gem);
        (btnGold.Object.Active, btnGem.Object.Active) = (gold > 0, gem > 0);
        btnGold.UsableUnless(hindrance);
        btnGem.UsableUnless(hindrance);
        txtGold.Text = $"{UtilityGame.ConvertKMT(gold)} {UtilityGame.GoldSymbol}";
        txtGem.Text = $"{UtilityGame.ConvertKMT(gem)} {UtilityGame.SoulSymbol}";
        Get<Arranger>()?.Reposition();
    }

    public void Hide() => Show(0, 0);
}
