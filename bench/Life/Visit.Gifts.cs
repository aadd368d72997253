namespace Tavro.Bench;

/// <summary>Whatever is free: the player follows the red dots.</summary>
sealed partial class Visit
{
    static readonly string[] claims =
        ["buttonClaim", "btnClaim", "btnToday", "btnCanClaim", "claimButton", "btnReceiveAll", "buttonFree"];

    void TakeGifts()
    {
        Clear();
        var right = Menu.controlPanelRight;
        TakeBehind(right.buttonEvent, "buttonStarterGift");
        TakeBehind(right.buttonOnlineGift);
        TakeBehind(right.buttonNewPlayerGift);
        TakeBehind(right.buttonDailyQuestAchievement, "btnQuest", "btnAchievement");
        TakeBehind(right.buttonLimitedEvent, [.. Enum.GetValues<LimitedEventTab>().Where(static tab => tab != LimitedEventTab.EventExchange).Select(static tab => $"button{tab}")]);
        TakeBehind(right.buttonAccessory, "tabChest");
    }

    void TakeBehind(ButtonWithNotification door, params string[] tabs)
    {
        Play("run 1.1");
        if (!door.Object.ActiveInTree || !door.notification.ActiveInTree) return;
        Go(door.Object.Name);
        if (tabs.Length == 0) Claim();
        foreach (var tab in tabs)
            if (Click(tab))
                Claim();
    }

    /// <summary>Everything that the open page offers.</summary>
    void Claim()
    {
        var window = Window;
        for (var turn = 0; Window == window && OfferIn(window) is { } offer; turn++)
        {
            if (turn > MostInterruptions) throw new InvalidOperationException($"{window}: {offer.Object.Name} does nothing.");
            Click(offer);
            BackTo(window);
        }
    }

    static Button? OfferIn(TypeWindowInMainMenu window) => window == TypeWindowInMainMenu.None
        ? null
        : Menu.controllerPanel.GetControllerUI(window)!.Object.GetAll<Button>().Find(static button => button.Usable && claims.Contains(button.Object.Name));
}
