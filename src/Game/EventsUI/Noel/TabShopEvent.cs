/*
 * Lists the fair's offers as cells in a row and sells them for event coins. Refresh fills the
 * cells from the shop table, and each cell decides whether its offer can still be bought: costumes
 * and heroes by ownership, everything else by a saved count of purchases. A click that succeeds
 * pays, gives the goods and raises that count, and the cell is then redrawn. The arrows move the
 * row through ScrollTo, as do links from the introduction.
 */
namespace Tavro.EventsUI;

/// <summary>The fair's stall: one row of offers that scrolls sideways.</summary>
public sealed class TabShopEvent : BaseTabContent
{
    /// <summary>An arrow moves the row by so many offers.</summary>
    const int Stride = 3;

    /// <summary>Of the row's length: closer to an end than this is at the end.</summary>
    const float Near = .01f;

    public CellList wrapContent = null!;
    public ScrollView scroll = null!;
    public SceneObject next = null!, back = null!;

    /// <summary>A costume may have come from the wreath meanwhile.</summary>
    public override void Refresh() => wrapContent.Show(Design.shopData.Index(), static (ItemUIShopEvent cell, (int Index, EventShopData Item) offer) =>
    {
        // An offer that fails is logged and spoils only its own cell, so that the others are still
        // filled.
        try
        {
            cell.Init(offer.Index, offer.Item);
        }
        catch (Exception failure)
        {
            Log.Error($"Data noel overload: {failure}");
        }
    });

    protected override void OnFrame() => (back.Active, next.Active) = (scroll.Reached > Near, scroll.Reached < 1 - Near);

    public void Turn(int way)
    {
        // Starts from the offer that lies nearest to this tab's own horizontal position. If that
        // is offer 4, way 1 goes to 7 and way -1 to 1.
        var offers = wrapContent.Cells<ItemUIShopEvent>().Index();
        ScrollTo(offers.MinBy(offer => Math.Abs(offer.Item.Position.X - Position.X)).Index + way * Stride);
    }

    /// <summary>
    /// Clamps to the row, so that -1 from a failed search shows the first offer and a stride past
    /// the end shows the last.
    /// </summary>
    public void ScrollTo(int offer) => scroll.ShowInMiddle(wrapContent.Cells<ItemUIShopEvent>().ElementAt(Math.Clamp(offer, 0, wrapContent.Count - 1)).Object);
}

/// <summary>One of its offers.</summary>
public sealed class ItemUIShopEvent : Component
{
    public Sprite icon = null!;
    public Label txtTitle = null!, txtName = null!, txtPrice = null!, txtBuyCount = null!;
    public Button buyButton = null!;
    public SceneObject tickObj = null!;

    /// <summary>The room for the picture of a thing, and of somebody.</summary>
    public Vector2 iconSize, portraitSize;

    /// <summary>Its place in the table.</summary>
    [Live] public int id { get; private set; }

    [Live] public EventShopData data { get; private set; } = new();

    static DataCreatePlayer dataPlayerCreated => GameManager.Instance.dataPlayerCreated;

    /// <summary>Costumes and heroes are owned or not; everything else is counted.</summary>
    bool IsCounted => data.reward.type is not (TypeResources.Skin or TypeResources.Hero);

    /// <summary>
    /// The saved list may be shorter than the table, and a missing entry counts as none bought:
    /// with a limit of 5 and two entries saved, offer 4 has 5 left.
    /// </summary>
    int Left => data.maxBuyTimes - dataPlayerCreated.listNoelShopItemBuyTimes.ElementAtOrDefault(id);

    bool CanBuy => data.reward.type switch
    {
        TypeResources.Skin => !data.reward.IsOwnedCostume(),
        TypeResources.Hero => !dataPlayerCreated.IsUnlockedHero(data.reward.id),
        _ => Left > 0,
    };

    public void Init(int id, EventShopData data)
    {
        (this.id, this.data, Object.Name) = (id, data, $"offer{id}");
        icon.ShowPrize(data.reward, null, static currency => currency switch
        {
            TypeResourcesValue.Gold => "bigchest_gold",
            TypeResourcesValue.Stamina => "stamina_1",
            _ => null,
        });
        icon.Size = IsCounted ? iconSize : portraitSize;
        (txtTitle.Text, txtName.Text, txtPrice.Text) = (data.reward.Caption(), data.reward.NameBesideAmount(), UtilityGame.ConvertKMT(data.price.value));
        Refresh();
    }

    public void Refresh()
    {
        (txtBuyCount.Object.Active, txtBuyCount.Text) = (IsCounted, $"{Left}/{data.maxBuyTimes}");
        (buyButton.Object.Active, tickObj.Active) = (CanBuy, !CanBuy);
    }

    protected override void OnFrame() => Costs.Show(txtPrice, data.price);

    public void OnClickBuyItem()
    {
        // Tested again at the click, because ownership may have changed since the cell was last
        // drawn.
        if (!CanBuy) return;
        if (ResourcesUtil.Instance.GetResourceEventCoin() < data.price.value) PopupManager.Instance.OpenNotification(UtilityGame.NotiNotEnoughtPumkin);
        else if (data.reward.type == TypeResources.Hero) BuyHero();
        else BuyGoods();
        Refresh();
    }

    void BuyHero() => GameManager.Instance.Together(() =>
    {
        var hero = ObjectDataManager.Instance.inAppPurchaseHero.GetPurchaseHeroData(data.reward.id);
        // An unknown hero or a failed payment ends it here, so that neither the count nor the
        // notice follows.
        if (hero is null || !ResourcesUtil.Instance.BuyItembyIngameMoneySuccess(hero, data.price)) return;
        AddNoelShopItemBuyTime(id);
        PopupManager.Instance.OpenNotification(UtilityGame.HeroJoined(data.reward.id));
    });

    void BuyGoods()
    {
        var dataResource = new ItemGroup { allItem = [data.reward] };
        GameManager.Instance.Together(() =>
        {
            ResourcesUtil.Instance.SubResource(Item.Of(TypeResourcesValue.EventCoin, data.price.value), true);
            ResourcesUtil.Instance.ReceiveItem(dataResource);
            AddNoelShopItemBuyTime(id);
        });
        Claiming.Tell(this, dataResource, "reward", isKeepParent: true);
    }

    /// <summary>
    /// Counts by the offer's place in the table, so moving an offer there would hand its count to
    /// another. The list grows with zeros up to that place: buying offer 3 first gives 0, 0, 0, 1.
    /// </summary>
    static void AddNoelShopItemBuyTime(int id)
    {
        var bought = dataPlayerCreated.listNoelShopItemBuyTimes;
        while (bought.Count <= id) bought.Add(0);
        bought[id]++;
        GameManager.Instance.SaveDataPlayerCreated();
    }
}
