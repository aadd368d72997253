namespace Tavro.HeroUI;

/// <summary>The costumes that the hero can still buy: the first on a stage, the others on cards beside it.</summary>
public sealed class StoreController : Component
{
    public ItemStoreCostume itemStore1 = null!;
    public CellList content = null!;

    /// <summary>Takes the place of both when there is nothing left: the hero has the stage, in what is worn today.</summary>
    public SceneObject notiNone = null!;

    public HeroStand owner = null!;

    public void UpdateInfo(List<SkinData> skins)
    {
        itemStore1.Object.Active = skins.Count > 0;
        if (skins.Count > 0) itemStore1.SetValue(skins[0]);
        content.Show(skins.Skip(1), static (ItemStoreCostume cell, SkinData skin) => cell.SetValue(skin));
        notiNone.Active = skins.Count == 0;
        ShowOwner();
    }

    /// <summary>The wardrobe may have been used since.</summary>
    protected override void OnEnabled() => ShowOwner();

    void ShowOwner()
    {
        if (notiNone.Active) owner.Show(GameManager.Instance.GetCurrDataPlayerCreated());
    }
}

public sealed class ItemStoreCostume : CostumeCell
{
    public CostumePrices prices = null!;

    public override void SetValue(SkinData skin)
    {
        base.SetValue(skin);
        prices.Show(skin);
    }

    public void Select() => Window.SelectSkinStore(skinData);

    public void BuyIap() => CostumeTrade.BuyWithMoney(skinData);

    public void BuyGem() => ControlCostume.BuyGem(skinData);
}
