using static Tavro.Events.LimitedEventTab;

namespace Tavro.EventsUI;

/// <summary>The hub of the limited events: a button for each that runs, and beside them the tab of the chosen one. Without any it closes itself.</summary>
public sealed class ControlUILimitedEvent : AnimatorPanel, IShowsDay, IHoldsGifts
{
    public Grid gridButtonLeft = null!;
    public ClipPlayer contentTab = null!;

    readonly Dictionary<LimitedEventTab, LimitedEventPage> pages = [];

    /// <summary>In the order in which the hub chooses a tab by itself.</summary>
    List<ButtonTabLimitedEvent> buttons = [];

    /// <summary>The tab that was opened last; null before the first, and when no event is left.</summary>
    [Live] public LimitedEventTab? currentTab { get; private set; }

    protected override void OnWake()
    {
        buttons = gridButtonLeft.Object.GetAll<ButtonTabLimitedEvent>(true);
        foreach (var button in buttons) button.buttonClick.OnClick.Add(() => EventOnClick(button.tab));
        this.RegisterListener(EventID.UpdateNotiEvent, (_, _) => CheckNotiTab());
    }

    public override void Open()
    {
        if (IsOpened) return;
        base.Open();
        InitButton();
    }

    /// <summary>The new day may bring a gift to the tab that is open, or another event.</summary>
    public void ShowDay() => InitButton();

    public void ShowGift()
    {
        if (currentTab?.HasGift == false && buttons.Find(static button => button.tab.HasGift) is { } giving) EventOnClick(giving.tab);
    }

    void InitButton()
    {
        foreach (var button in buttons)
        {
            GameManager.Instance.managerFeatureMain.KeepUp(button.tab);
            button.Object.Active = button.tab.IsRunning;
            if (button.Object.Active) InitTimeRemaining(button);
        }
        gridButtonLeft.Reposition();
        if (currentTab is { IsRunning: true } tab) OpenTab(tab);
        else TryClickOtherTab();
        CheckNotiTab();
    }

    void CheckNotiTab() => buttons.ForEach(static button => button.UpdateNotification());

    // ---- time ----

    void InitTimeRemaining(ButtonTabLimitedEvent button)
    {
        var countdown = new CountTimeData(TypeCountTime.Server_GMT_0, button.tab.End!.Value, remaining => RemainingTimeEvent(button, remaining));
        SceneMainMenu.controls?.controlsTimes.RegisterOrOverrideTime(CountdownOf(button.tab), countdown, true);
    }

    static KeyCountTime CountdownOf(LimitedEventTab tab) => tab switch
    {
        EventSale => KeyCountTime.Event_ContinuousSpend,
        EventLadder => KeyCountTime.Event_Ladder,
        EventWheel => KeyCountTime.Event_Wheel,
        EventViral => KeyCountTime.Event_Viral,
        EventStage => KeyCountTime.Event_Stage,
        EventLogin => KeyCountTime.Event_Login,
        EventExchange => KeyCountTime.Event_Exchange,
        _ => KeyCountTime.Event_LevelChallenges,
    };

    void RemainingTimeEvent(ButtonTabLimitedEvent button, TimeSpan remaining)
    {
        button.ShowTime(remaining);
        if (!IsOpened || !button.Object.Active) return;
        // An hour that gives something may begin or end while the player looks on.
        if (remaining > TimeSpan.Zero) button.UpdateNotification();
        else
        {
            InitButton();
            this.PostEvent(EventID.UpdateNotiEvent);
        }
    }

    // ---- tabs ----

    void TryClickOtherTab()
    {
        if (buttons.Find(static button => button.Object.Active && button.tab.IsRunning) is { } first)
        {
            EventOnClick(first.tab);
            return;
        }
        currentTab = null;
        SceneMainMenu.controls?.controlsUI.controlPanelRight.SetActiveLimitedEvent(false);
        Manager?.CloseToNonePopup();
    }

    public void EventOnClick(LimitedEventTab tab)
    {
        if (tab != currentTab) contentTab.Replay();
        OpenTab(tab);
        if (tab.MarkSeen()) this.PostEvent(EventID.UpdateNotiEvent);
    }

    void OpenTab(LimitedEventTab tab)
    {
        currentTab = tab;
        var page = LoadTab(tab);
        foreach (var other in pages.Values) other.Object.Active = other == page;
        foreach (var button in buttons) button.buttonClick.Usable = button.tab != tab;
        page.ShowItem();
    }

    LimitedEventPage LoadTab(LimitedEventTab tab)
    {
        if (pages.TryGetValue(tab, out var page)) return page;
        var made = Templates.Current.Get($"UI/LimitedEvent/{tab}").Copy(contentTab.Object);
        made.Name = tab.ToString();
        return pages[tab] = made.Get<LimitedEventPage>()!;
    }
}
