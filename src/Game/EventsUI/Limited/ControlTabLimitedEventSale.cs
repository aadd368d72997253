namespace Tavro.EventsUI;

/// <summary>A gift for each day with a purchase: a strip of cards, one of them in the middle, over a button and a lantern for each day.</summary>
public sealed class ControlTabLimitedEventSale : LimitedEventPage
{
    const float AlphaAside = .45f;

    public ScrollView strip = null!;
    public CentreOnChild centerOnChild = null!;
    public CellList controlsShowItemData = null!, buttonsDay = null!, gridProgress = null!;
    public SceneObject back = null!, next = null!;

    /// <summary>The day that the player is working on: today's if it is done, else the next. Past the last one when all are done.</summary>
    [Live] public int currentDayReward;

    /// <summary>The day in the middle.</summary>
    [Live] public int currentShow;

    List<ElementRewardEventSale> cards = [];

    float CardDistance => centerOnChild.Get<Grid>()!.CellWidth;

    protected override void OnWake()
    {
        centerOnChild.Changed += OnCenterOnChild;
        this.RegisterListener(EventID.SpendMoney, (_, _) => ShowItem());
    }

    public override void ShowItem()
    {
        if (LimitedEventRules.SalePack is not { } pack || LimitedEventTab.EventSale.End is not { } end) return;
        InitData(pack.DaysSaleData, end);
        var day = Math.Clamp(currentDayReward, 0, cards.Count - 1);
        strip.Shift(new Vector2(-OffsetOf(cards[day]), 0));
        CenterIndex(day);
    }

    void InitData(List<DayEventSaleData> days, DateTime end)
    {
        var (sale, today) = (Account.dataEventContinuousSpend, UtilityGame.TimeServerNow.Date);
        var isDoneToday = sale.indexLastDayComplete == (today - UtilityGame.ConvertStringTime(sale.timeEvent.timeStart).Date).Days;
        currentDayReward = sale.numberDaycomplete - (isDoneToday ? 1 : 0);
        // An event that ends at midnight has nothing of the day that begins then.
        var lastInReach = currentDayReward + (end.AddSeconds(-1).Date - today).Days;

        controlsShowItemData.Show(days, (ElementRewardEventSale card, DayEventSaleData day) => card.FillData(day, day.id == currentDayReward));
        cards = [.. controlsShowItemData.Cells<ElementRewardEventSale>()];
        buttonsDay.Show(days, (ButtonDayLimitedEventSale button, DayEventSaleData day) => button.Init(day, cards[day.id].State, day.id > lastInReach, this));
        gridProgress.Show(days, (ProgressEventSale lamp, DayEventSaleData day) => lamp.SetInfo(day.id < sale.numberDaycomplete, day.id == currentDayReward));

        // With room beside them the first and the last card can stand in the middle, too.
        var (row, view) = (centerOnChild.Get<Widget>()!, strip.Get<Panel>()!.Box.Size);
        row.Size = view with { X = view.X + (days.Count - 1) * CardDistance };
    }

    public void CenterIndex(int id)
    {
        FocusButton(Math.Clamp(id, 0, cards.Count - 1));
        centerOnChild.CentreOn(cards[currentShow].Object);
    }

    /// <summary>The arrows go no further: the great prize of the last day shows by its own button, or to a finger that draws the strip.</summary>
    int LastByArrow => cards.Count - 2;

    public void Next() => CenterIndex(Math.Min(currentShow + 1, LastByArrow));

    public void Back() => CenterIndex(currentShow - 1);

    void OnCenterOnChild(SceneObject centred) => FocusButton(cards.FindIndex(card => card.Object == centred));

    void FocusButton(int day)
    {
        currentShow = day;
        (back.Active, next.Active) = (day > 0, day < LastByArrow);
        foreach (var button in buttonsDay.Cells<ButtonDayLimitedEventSale>()) button.focus.Active = button.day == day;
    }

    float OffsetOf(ElementRewardEventSale card) => strip.Object.LocalPosition.X + card.Object.LocalPosition.X;

    protected override void OnFrame()
    {
        foreach (var card in cards) card.Get<Widget>()!.Alpha = float.Lerp(1, AlphaAside, Math.Min(1, Math.Abs(OffsetOf(card)) / CardDistance));
    }
}

/// <summary>The card of one day.</summary>
public sealed class ElementRewardEventSale : EventRow
{
    public Label dayRewardLabel = null!, noteNotReady = null!;
    public SceneObject buttonShop = null!;

    DayEventSaleData day = new();

    static UserDataEventContinuousSpend Sale => Account.dataEventContinuousSpend;

    /// <param name="isCurrentSelectedDayProcessing">A purchase today would complete it, or has.</param>
    public void FillData(DayEventSaleData data, bool isCurrentSelectedDayProcessing)
    {
        day = data;
        (buttonShop.Active, noteNotReady.Object.Active) = (isCurrentSelectedDayProcessing, !isCurrentSelectedDayProcessing);
        noteNotReady.Text = UtilityGame.Format(Localize.GetLocalizedString("spend_continue_to_receive"), day.id + 1);
        dayRewardLabel.Text = UtilityGame.Format(Localize.GetLocalizedString("day_number"), day.id + 1);
        Show(day.dataItem, StateOf(Sale.allRewardHasReceived.Contains(day.id), day.id < Sale.numberDaycomplete));
    }

    public void ShopOnClick()
    {
        SceneMainMenu.controls?.controlsUI.controllerPanel.OpenPopupAndCloseParent(TypeWindowInMainMenu.Shop);
        AnalyticManager.LogClick("continuous_spend_shop_" + day.id);
    }

    public override void Claim()
    {
        if (ClaimOnce(LimitedEventTab.EventSale, Sale.allRewardHasReceived, day.id, day.dataItem))
            AnalyticManager.LogClick(FireBaseManager.ParamClaimContinuousEvent + day.id);
    }
}

/// <summary>Brings its day's card into the middle, and shows the best of what lies there.</summary>
public sealed class ButtonDayLimitedEventSale : Component
{
    public ItemGiftCode picture = null!;
    public Label dayReward = null!;
    public SceneObject focus = null!, tick = null!, failX = null!, notification = null!;

    [Live] public int day;

    ControlTabLimitedEventSale? control;

    /// <param name="isCantComplete">The event ends before this day can come.</param>
    public void Init(DayEventSaleData dataDay, EventRowState state, bool isCantComplete, ControlTabLimitedEventSale control)
    {
        (day, this.control) = (dataDay.id, control);
        if (dataDay.dataItem.allItem.Find(item => item.type == dataDay.priorityType) is { } best) picture.SetItem(best);
        dayReward.Text = UtilityGame.Format(Localize.GetLocalizedString("day_number"), day + 1);
        (tick.Active, notification.Active, failX.Active) = (state == EventRowState.Claimed, state == EventRowState.Ready, isCantComplete);
    }

    public void ButtonOnClick() => control?.CenterIndex(day);
}

/// <summary>A day's lantern.</summary>
public sealed class ProgressEventSale : Component
{
    public SceneObject lockObj = null!, tickObj = null!, focusObj = null!;

    public void SetInfo(bool isDone, bool isCurrent) => (lockObj.Active, tickObj.Active, focusObj.Active) = (!isDone, isDone, isCurrent);
}
