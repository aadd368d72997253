/*
 * Lets the player swap things for rewards, by the rows of the pack that the remote config names.
 * ShowItem draws the rows, and each row draws its prices through ItemViewEventExchange. A click on
 * a price that wants picking goes to Choose, which stores the picked things in the row's data;
 * Claim asks, checks and exchanges. Both end by drawing the whole page again, because the state
 * lives in the data and a cell may be given another row.
 */
namespace Tavro.EventsUI;

/// <summary>The swap stall. Its list stays where it was scrolled to, for whoever takes a row several times.</summary>
public sealed class ControlTabLimitedEventExchange : LimitedEventPage
{
    public CellList grid = null!;

    public override void ShowItem()
    {
        ExchangeRules.CheckNotHaveItem();
        var rows = GetDataEventLadderSort(Tables.allDataEventExchange[Manager.remoteConfigvalue!.GetIdPackEventExchange()].allDataExchange);
        grid.Show(rows, (EventExchangeElement cell, EventExchangeData row) => cell.GeneralReward(row, this));
    }

    /// <summary>
    /// False sorts before true, so used-up rows sink to the end: of rows 1, 2 and 3 with the first
    /// used up, the order is 2, 3, 1.
    /// </summary>
    static IEnumerable<EventExchangeData> GetDataEventLadderSort(List<EventExchangeData> rows) =>
        rows.OrderBy(static row => row.IsUsedUp).ThenBy(static row => row.id);
}

/// <summary>
/// One row of the stall. It can be claimed while IsUsedUp is false and Lacking returns null, which
/// means that no price is missing.
/// </summary>
public sealed class EventExchangeElement : EventRow
{
    const int HighestLevel = 10;

    public UIShowItemsData controlShowPriceData = null!;
    public Label numberRewarded = null!;

    [Live] public EventExchangeData dataExchange = new();

    ControlTabLimitedEventExchange? control;

    /// <summary>Who owns enough to pick from lacks nothing but the choice.</summary>
    protected override string WhatItWaitsFor => dataExchange.Lacking() is not { } price ? base.WhatItWaitsFor
        : price.IsPicked && ResourcesUtil.Instance.CheckResource(price) ? Localize.GetLocalizedString("label_next_item")
        : NotEnough(price);

    public void GeneralReward(EventExchangeData data, ControlTabLimitedEventExchange control)
    {
        (dataExchange, this.control) = (data, control);
        // Set before the cells are generated, so that each learns its row and its place among the
        // prices; Choose gets that place back as its index.
        controlShowPriceData.actionFill = (cell, index) => ((ItemViewEventExchange)cell).SetControl(this, index);
        controlShowPriceData.GenerateItems(data.prices);
        numberRewarded.Text = $"{data.TimesTaken}/{data.maxClaim}";
        Show(data.rewards, StateOf(data.IsUsedUp, data.Lacking() is null));
    }

    /// <summary>Lets the player pick the things for one of the prices.</summary>
    public void Choose(int index)
    {
        // The row is held here because the picker answers later, and the choice must go to the row
        // it was made for, whatever the cell shows by then.
        var (row, price) = (dataExchange, dataExchange.prices.allItem[index]);
        this.PostEvent(EventID.ChooseItem, new DataChooseItem
        {
            isKeepParent = true,
            numberChoose = price.value,
            items = price.Candidates(),
            currentChoose = row.CurrentChoose(index),
            cannotChoose = row.CurrentAllItemChoose(),
            actionChoose = ChooseConfirm,
        });

        void ChooseConfirm(List<ItemAccessories> picked)
        {
            row.SetCurrentChoose(picked, index);
            // The choice can change what the row lacks, and with it the button and the counts.
            control?.ShowItem();
        }
    }

    public override void Claim()
    {
        // The cell may show another row by the time the question is answered.
        var row = dataExchange;
        // Checked before the question, so that nobody is asked about a swap that cannot be made,
        // and again after it, since things may have been spent while it was open.
        if (!VerifiDataClaim(row)) return;
        PopupManager.Instance.OpenNotification(Question(row), () =>
        {
            if (!VerifiDataClaim(row)) return;
            row.Exchange();
            Claiming.Collect(controlShowItemData, row.rewards);
            control?.ShowItem();
            AnalyticManager.LogClick(FireBaseManager.ParamClaimExchangeEvent + row.id);
        }, true);
    }

    /// <summary>
    /// A used-up row is refused without a word. A missing price is named to the player, and the
    /// page is drawn again because the row may have shown an older state.
    /// </summary>
    bool VerifiDataClaim(EventExchangeData row)
    {
        if (row.IsUsedUp) return false;
        if (row.Lacking() is not { } price) return true;
        PopupManager.Instance.OpenNotificationNext(NotEnough(price));
        control?.ShowItem();
        return false;
    }

    /// <summary>
    /// Only a currency is called by its own name; any other price goes under one general word.
    /// </summary>
    static string NotEnough(Item price) => UtilityGame.Format(Localize.GetLocalizedString("you_dont_have_enough"),
        Localize.GetLocalizedString(price.type == TypeResources.Resources ? ResourcesUtil.GetNameFromType(price.type, price.id) : "item_word"));

    static string Question(EventExchangeData row)
    {
        var question = Localize.GetLocalizedString("exchange_item_ask");
        if (row.prices.allItem.Select(ReadyRecipes.MadeWith).FirstOrDefault(static made => made is not null) is { } made)
            question += $"\n{UtilityGame.Text("find_needed_for", made.NameLocalize)}";
        // The default of 0 keeps Max from failing when nothing is picked, and 0 means that no
        // warning is added. Picks of levels 3 and 7 warn of 7; from 10 up the text says "max" in
        // the player's language.
        var levelMax = row.CurrentAllItemChoose().Select(static item => item.level).DefaultIfEmpty().Max();
        if (levelMax == 0) return question;
        var level = levelMax < HighestLevel ? levelMax.ToString() : Localize.GetLocalizedString("max");
        return $"{question}\n{UtilityGame.Format(Localize.GetLocalizedString("have_item_high"), level)}";
    }
}

/// <summary>A price of the stall: how much of it the player has, or has picked.</summary>
public sealed class ItemViewEventExchange : ItemView
{
    /// <summary>Asks the player to pick.</summary>
    public SceneObject notiChoseItem = null!;

    public SceneObject fade = null!;

    EventExchangeElement? control;
    int index;
    bool wasRewarded;

    bool AsksToPick => !wasRewarded && ItemData is { IsPicked: true };

    public void SetControl(EventExchangeElement viewExchange, int index)
    {
        // ItemData must already hold the price when this is called.
        var (row, price) = (viewExchange.dataExchange, ItemData!);
        (control, this.index, wasRewarded) = (viewExchange, index, row.IsUsedUp);
        var isOwned = ResourcesUtil.Instance.CheckResource(price);
        // Whoever owns too few has nothing to pick, and wants to know how many are missing.
        var current = price.IsPicked && isOwned ? row.CurrentChoose(index).Count : ResourcesUtil.Instance.GetCountItemByIdItem(price.type, price.id);
        // For a price of 3 things to pick, a player who owns 5 and has picked 1 sees 1/3 and the
        // mark; one who owns only 2 sees 2/3 without it.
        notiChoseItem.Active = !wasRewarded && price.IsPicked && isOwned && current < price.value;
        // Dims only a price that needs no picking and cannot be paid.
        fade.Active = !wasRewarded && !price.IsPicked && !isOwned;
        txtValue.Text = (wasRewarded ? "" : UtilityGame.ConvertKMT(current) + "/") + UtilityGame.ConvertKMT(price.value);
        if (AsksToPick) Get<Button>()?.Enabled = true;
    }

    public override void OnClick()
    {
        if (AsksToPick) control?.Choose(index);
        else base.OnClick();
    }
}
