using static Tavro.Core.TypeWindowInMainMenu;

namespace Tavro.Menu;

/// <summary>What comes by itself takes turns: first the news and the gift for coming back, then notices and rewards, and offers last.</summary>
public sealed partial class ControlUIMainMenu
{
    /// <summary>Seconds of calm before each comes. Notices need none, and so go first.</summary>
    const float CalmBeforeRewards = .2f, CalmBeforeOffers = .5f;

    readonly Queue<ItemDataPost> heldRewards = new();

    bool isWelcomeWaiting, isBringing;
    float calmSeconds;

    /// <summary>The news or the gift for coming back have the screen, or are next.</summary>
    public bool IsGreeting => controllerPanel.currentWindow is NewFeed or GiftRetention || isWelcomeWaiting && IsAllPopupClose;

    /// <summary>A window that comes by itself has the screen, or is next. A pop-up that can wait does so.</summary>
    public bool IsTelling => HasWindowToRead || heldRewards.Count > 0;

    bool HasWindowToRead => IsGreeting || controllerPanel.originWindow == ShowItems && !IsAllPopupClose || controllerPanel.currentWindow
        is ShowItems or StarterPackage or AdvancePackage or TypeWindowInMainMenu.LimitedOffer or InvestmentDailyMultiPackage;

    /// <summary>A question may be put now: it would lie over nothing that the player has yet to read.</summary>
    public bool IsFreeToAsk => Popups.IsAllPopupClose && !IsTelling && !TutorialUiManager.Instance.isPlaying;

    /// <summary>The menu is bare, and nothing else is about to take the screen.</summary>
    public bool IsFreeToGoOn => IsAllPopupClose && IsFreeToAsk;

    /// <summary>A window may open by itself now: it would be in nobody's way.</summary>
    public bool IsFreeToOffer => IsFreeToGoOn && calmSeconds >= CalmBeforeOffers && SceneMainMenu.controls is not { IsTeachingFirst: true };

    /// <summary>For several at once: of those that are posted while the window is open, it keeps only the latest.</summary>
    public void TellInTurn(ItemDataPost rewards)
    {
        if (IsTelling) heldRewards.Enqueue(rewards);
        else TellRewards(rewards);
    }

    /// <summary>Whatever rewards this brings come by themselves, and wait until the player has closed the windows.</summary>
    public void TellLater(Action change)
    {
        isBringing = true;
        try
        {
            change();
        }
        finally
        {
            isBringing = false;
        }
    }

    IEnumerator<Wait> TellOnceClosed(ItemDataPost rewards)
    {
        // To a bare menu they come a frame later, when all has been brought.
        do yield return Wait.Frame;
        while (!IsAllPopupClose);
        TellInTurn(rewards);
    }

    void TellRewards(ItemDataPost rewards)
    {
        if (isBringing) StartRoutine(TellOnceClosed(rewards));
        else if (IsGreeting) heldRewards.Enqueue(rewards);
        else rewardItems?.Open(rewards);
    }

    protected override void OnFrame()
    {
        calmSeconds = HasWindowToRead || PopupManager.Instance is { IsAllPopupClose: false } ? 0 : calmSeconds + Clock.RealDelta;
        if (calmSeconds >= CalmBeforeRewards && heldRewards.TryDequeue(out var rewards)) TellRewards(rewards);
    }
}
