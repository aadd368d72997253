namespace Tavro.EventsUI;

/// <summary>The Midwinter Fair: the player's coins, the time that is left, and eight tabs.</summary>
public sealed class ControlUIEventNoel : AnimatorPanel, IShowsDay, IHoldsGifts
{
    const int CoinsOfTest = 1000;

    public ControlTabNoel controlUiTab = null!;
    public Label eventCointCount = null!, timeTextRemainingOnPanel = null!;

    public SceneObject close = null!;

    /// <summary>While the wreath's light runs, neither the window nor its tab can be left.</summary>
    [Live]
    public bool isSpinning
    {
        get;
        set => (field, close.Active) = (value, !value);
    }

    /// <summary>The tabs that wear a red dot.</summary>
    [Live] public List<UiTabNoel> allNoti = [];

    public override bool CanClose => !isSpinning;

    protected override void OnWake()
    {
        base.OnWake();
        Init();
    }

    public void Init()
    {
        this.RegisterListener(EventID.ChangeEventCoin, (_, _) => FillEventCoin());
        this.RegisterListener(EventID.SpendMoney, (_, _) => Refresh());
        this.RegisterListener(EventID.ReceiveItemData, (_, _) => TryShowNotiFirst());
    }

    public override void OpenPanelOnly()
    {
        isSpinning = false;
        base.OpenPanelOnly();
        FillEventCoin();
        Refresh();
        CountDownTime();
        CancelCalls();
        CallEvery(CountDownTime, 1, 1);
    }

    public override void Close()
    {
        if (CanClose) base.Close();
    }

    public override void ClosePanelOnly()
    {
        base.ClosePanelOnly();
        CancelCalls();
        TryShowNotiFirst();
    }

    public void Refresh()
    {
        controlUiTab.Refresh();
        TryShowNotiFirst();
    }

    public void ShowDay() => Refresh();

    /// <summary>Never to the pages that count money: nobody would understand the fair who first saw its bank.</summary>
    public void ShowGift()
    {
        var gifts = allNoti.FindAll(static tab => tab is not (UiTabNoel.Bank or UiTabNoel.AccumulateSpend));
        if (gifts.Count > 0 && !gifts.Contains(controlUiTab.Current)) controlUiTab.Focus(gifts[0]);
    }

    /// <summary>Not during a spin, whose prize is there already.</summary>
    public void FillEventCoin()
    {
        if (!isSpinning) ShowEventCoin(ResourcesUtil.Instance.GetResourceEventCoin());
    }

    public void ShowEventCoin(long coins) => eventCointCount.Text = UtilityGame.ConvertKMT((float)coins);

    public void CountDownTime()
    {
        var left = ObjectDataManager.Instance.seasonNoel.timeToEnd;
        if (left > TimeSpan.Zero) timeTextRemainingOnPanel.Text = $"{left.Days:00}d:{left.Hours:00}h:{left.Minutes:00}m:{left.Seconds:00}s";
    }

    public void CheatEventCoin()
    {
        if (GameManager.Instance.isTest) ResourcesUtil.Instance.AddResource(Item.Of(TypeResourcesValue.EventCoin, CoinsOfTest), true);
    }

    // ---- red dots ----

    /// <summary>By the rules and not by the tabs, most of which have not been made yet.</summary>
    public void TryShowNotiFirst()
    {
        TrySetNotiBank();
        TrySetNotiChest();
        TrySetNotiAccumulateSpend();
    }

    public void TrySetNotiBank() => TrySetNoti(UiTabNoel.Bank, MidwinterFair.Unclaimed > 0);

    public void TrySetNotiChest() => TrySetNoti(UiTabNoel.Chest, MidwinterFair.Keys > 0);

    public void TrySetNotiAccumulateSpend() => TrySetNoti(UiTabNoel.AccumulateSpend, MidwinterFair.HasThankYou);

    public void TrySetNoti(UiTabNoel tab, bool isSet)
    {
        if (!isSet) allNoti.Remove(tab);
        else if (!allNoti.Contains(tab)) allNoti.Add(tab);
        controlUiTab.TrySetNotifacation(tab, isSet);
        SceneMainMenu.controls?.controlsUI.controlPanelRight.SetNotiNoel(allNoti.Count > 0);
    }
}
