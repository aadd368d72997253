namespace Tavro.ShopUI;

/// <summary>The Night Market: ten wares drawn by chance, and others for free every six hours or a few times a day for a price.</summary>
public sealed partial class ControlUIBlackMarket : AnimatorPanel
{
    const float SecondsUntilSleep = 20;

    public CellList allViewOfshop = null!;
    public Skeleton dealer = null!;
    public List<FliesToPurse> purses = [];
    public Label timeRemaining = null!, timesResetOnday = null!, labelPriceRefresh = null!, labelPriceIconRefresh = null!;
    public Button buttonRestShop = null!;

    /// <summary>Takes the place of <see cref="buttonRestShop"/> while a restock costs nothing.</summary>
    public Button buttonRestFree = null!;

    /// <summary>Holds <see cref="timeRemaining"/>.</summary>
    public SceneObject clock = null!;

    /// <summary>One price for each paid restock of a day; none for a tier that the table lacks.</summary>
    DataResetMarket dataReset = new();

    public override bool CanClose => !IsFilling;

    bool IsFilling => allViewOfshop.Cells<ItemBlackMarketView>().Any(static cell => cell.isFilling);

    int maxTimesRefresh => dataReset.resetPrices.Count;

    /// <summary>Today, for a restock.</summary>
    bool HasPaidNothing => dataReset.resetPrices.Take(dataUser.numberResetOnday).All(static price => price.value < 1);

    Item? NextPrice => dataReset.resetPrices.ElementAtOrDefault(dataUser.numberResetOnday);

    protected override void OnWake()
    {
        this.RegisterListener(EventID.BuyBlackMarketSuccess, (_, ware) => BuyItemIndexSucces((ItemBlackMarket)ware!));
        this.RegisterListener(EventID.SpendMoney, (_, _) => CallLater(CalculatorResetData, .3f));
        Init();
    }

    /// <summary>The menu has asked for the time already; where that was in vain, it is worth another try.</summary>
    static void Init() => SceneMainMenu.controls?.GetTimeFromServer(null);

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        Caculator();
        CalculatorResetData();
        RestartRoutine(nameof(CountDownTime), CountDownTime());
        Act("greet");
    }

    void FillItemMarket(List<int> itemsCurrentID, bool isRefresh) =>
        allViewOfshop.Show(itemsCurrentID.Index(), (ItemBlackMarketView cell, (int Place, int Id) slot) =>
        {
            var ware = new ItemBlackMarket { dataItem = AccessoriesHelper.GetBlackmarketData(slot.Id), isBought = dataUser.itemsHaveBuy.Contains(slot.Place) };
            cell.FillDataView(ware, slot.Place, isRefresh);
        });

    /// <summary>A purchase has marked its place already, in the save that brought the ware.</summary>
    void BuyItemIndexSucces(ItemBlackMarket data)
    {
        DataBlackMarketUser.NoteSold(data);
        LoadFromLocal();
        if (!IsOpened || !dataUser.itemsHaveBuy.Contains(data.indexOnShop)) return;
        var cell = allViewOfshop.Cells<ItemBlackMarketView>().ElementAt(data.indexOnShop);
        cell.SellOut();
        if (data.dataItem.reward is { type: TypeResources.Resources, id: var currency })
            FliesToPurse.Among(purses, currency)?.From(cell.itemView.Object);
        if (data.dataItem.reward is { type: TypeResources.ChestItem } trunk) TellWhereItOpens(trunk);
        else SoundManager.Instance.PlayAudioSE(TypeSoundSE.BuyPackage);
        Act("thank");
    }

    /// <summary>Trunks are opened in the inventory, and looked for among the chests.</summary>
    void TellWhereItOpens(Item trunk)
    {
        var text = UtilityGame.Text("trunk_bought", Localize.GetLocalizedString("tab_inventory"), Localize.GetLocalizedString("consumable"));
        PopupManager.Instance.TellBought(text, trunk, goThere: () =>
        {
            Manager?.OpenPopupAndCloseParent(TypeWindowInMainMenu.Accessories);
            SceneMainMenu.controls?.controlsUI.controlAccessory?.ShowPageOf(trunk.type);
        });
    }

    // ---- restocking ----

    /// <summary>The day's first paid one asks: a moment ago the button in this place was free.</summary>
    public void RequestReset()
    {
        if (IsFilling) SoundManager.Instance.PlayAudioSE(TypeSoundSE.Deined);
        else if (!isFree && HasPaidNothing && NextPrice is { value: > 0 } price && ResourcesUtil.Instance.CheckResource(price))
            PopupManager.Instance.OpenNotification(UtilityGame.Text("market_ask_restock") + Costs.LineFor(price), Restock, true);
        else Restock();
    }

    void Restock()
    {
        if (isFree) Restock(null);
        else if (NextPrice is { } price && ResourcesUtil.Instance.CheckOrSuggest(price)) Restock(price);
        else Act("sorry");
    }

    void Restock(Item? price)
    {
        GetRandomItem(price is null, price);
        SetTimesAndPriceReset();
        Act("restock");
    }

    void CalculatorResetData()
    {
        dataReset = AccessoriesHelper.GetResetMarketData((int)GameManager.Instance.dataPlayerCreated.lastPremiumUser);
        SetTimesAndPriceReset();
    }

    void SetTimesAndPriceReset()
    {
        var costsNothing = isFree || NextPrice is { value: < 1 };
        timesResetOnday.Text = $"({dataUser.numberResetOnday}/{maxTimesRefresh})";
        (buttonRestFree.Object.Active, buttonRestShop.Object.Active) = (costsNothing, !costsNothing);
        buttonRestShop.UsableIf(NextPrice is not null, "why_no_more_today");
        var shown = NextPrice ?? dataReset.resetPrices.LastOrDefault();
        labelPriceRefresh.Text = shown is null ? "" : UtilityGame.ConvertKMT(shown.value);
        labelPriceIconRefresh.Text = shown is null ? "" : UtilityGame.GetSymbolItem(shown.id);

        clock.Active = !isFree;
        var left = TimeSpan.FromSeconds(Math.Ceiling(Math.Max(0, TimeToFree.TotalSeconds)));
        timeRemaining.Text = $"{Localize.GetLocalizedString("free_in")} [8DD070]{UtilityGame.TimeSpanToString(left)}[-]";
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (buttonRestShop.Object.Active && NextPrice is { } price) Costs.Show(labelPriceRefresh, price);
    }

    IEnumerator<Wait> CountDownTime()
    {
        while (IsOpened)
        {
            SetTimesAndPriceReset();
            yield return UtilityGame.OneSecond;
        }
    }

    // ---- the dealer ----

    /// <summary>The dealer plays a move, and nods off when nothing more happens.</summary>
    public void Act(string move)
    {
        dealer.PlayThenLoop(move, "idle");
        CancelCalls(nameof(FallAsleep));
        CallLater(FallAsleep, SecondsUntilSleep);
    }

    void FallAsleep() => dealer.Play(0, "sleep", true);
}
