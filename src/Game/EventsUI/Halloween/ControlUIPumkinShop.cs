/*
 * Sells the stall's offers, with one cell for each row of the table. Opening draws the pumpkin
 * count and the list; a cell keeps its row from Init on and reads the rest from the player's
 * profile. A purchase pays, gives and counts in one Together, then redraws just its own cell. The
 * count above the list listens for ChangeEventCoin.
 */
namespace Tavro.EventsUI;

/// <summary>The stall of Harvest Night.</summary>
public sealed class ControlUIPumkinShop : AnimatorPanel
{
    public Label txtPumkinCount = null!;
    public CellList listItems = null!;

    protected override void OnWake()
    {
        base.OnWake();
        this.RegisterListener(EventID.ChangeEventCoin, (_, _) => ShowPumpkins());
    }

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        OnOpen();
    }

    public void OnOpen()
    {
        ShowPumpkins();
        Refresh();
    }

    public void Refresh() =>
        listItems.Show(ObjectDataManager.Instance.listPumkinShopData, static (UiItemPumkinShop cell, PumkinShopData row) => cell.Init(row));

    void ShowPumpkins() => txtPumkinCount.Text = ResourcesUtil.Instance.GetResourceEventCoin().ToString();
}

/// <summary>One of its offers.</summary>
public sealed class UiItemPumkinShop : Component
{
    public Sprite icon = null!;
    /// <summary>The first one is how many of a thing there are, on its picture.</summary>
    public Label txtTitle = null!, txtName = null!, txtPumkinPrice = null!, txtBuyCount = null!;

    public Button buyButton = null!;
    public SceneObject tickObj = null!;

    /// <summary>The room for the picture of a thing, and of somebody.</summary>
    public Vector2 iconSize, portraitSize;

    [Live] public PumkinShopData data = new();

    static DataCreatePlayer Profile => GameManager.Instance.dataPlayerCreated;

    bool isHero => data.reward.type == TypeResources.Hero;

    int currentBuyTimes => Profile.GetCurrentBuyTimePumpkinShopItem(data.id);

    /// <summary>
    /// The limit is exclusive: with a maxBuyTime of 1, no purchase yet passes (0 &lt; 1) and one
    /// purchase does not (1 &lt; 1). A costume or hero that the player got elsewhere closes the
    /// offer as well, even if nothing was bought here.
    /// </summary>
    public bool IsCanBuy => currentBuyTimes < data.maxBuyTime && Profile.IsCanBuyPumpkinShopItem(data.id)
        && !data.reward.IsOwnedCostume() && !(isHero && Profile.IsUnlockedHero(data.reward.id));

    public void Init(PumkinShopData row)
    {
        data = row;
        icon.ShowPrize(row.reward);
        icon.Size = row.reward.type is TypeResources.Skin or TypeResources.Hero ? portraitSize : iconSize;
        // Empty for a costume or a hero, whose caption is already a name. That name then goes
        // below and the picture carries no amount; for anything else the caption is the amount.
        var thing = row.reward.NameBesideAmount();
        (txtTitle.Text, txtName.Text) = thing == "" ? ("", row.reward.Caption()) : (row.reward.Caption(), thing);
        txtPumkinPrice.Text = UtilityGame.ConvertKMT(row.price.value);
        Object.Name = $"offer{row.id}";
        UpdateView();
    }

    public void UpdateView()
    {
        buyButton.Object.Active = txtBuyCount.Object.Active = IsCanBuy;
        tickObj.Active = !IsCanBuy;
        txtBuyCount.Text = $"{currentBuyTimes}/{data.maxBuyTime}";
        // A hero who cannot be bought and was not bought with pumpkins leaves the stall
        // altogether; one bought here stays, with the tick.
        if (isHero && !IsCanBuy && !Profile.IsBuyWithPumpkin(data.id)) Object.Active = false;
    }

    protected override void OnFrame() => Costs.Show(txtPumkinPrice, data.price);

    public void OnClickBuyButton()
    {
        if (!IsCanBuy) return;
        var owned = ResourcesUtil.Instance;
        if (!owned.CheckResource(data.price))
        {
            PopupManager.Instance.OpenNotification(UtilityGame.NotiNotEnoughtPumkin);
            return;
        }
        GameManager.Instance.Together(() =>
        {
            // A hero is only paid for at this point and handed over below by BuyHeroComplete,
            // while the other call takes both the reward and the price. If the payment fails,
            // nothing is given and the purchase is not counted.
            var isSold = isHero ? owned.SubResource(data.price, true) : owned.BuyResourceByIngameMoney(data.reward, data.price);
            if (!isSold) return;
            if (isHero) GameManager.Instance.BuyHeroComplete(data.reward.id);
            Profile.AddPumpkinShopItemBuyTime(data.id);
        });
        UpdateView();
    }
}
