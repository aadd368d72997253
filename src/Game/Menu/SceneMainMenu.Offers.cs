namespace Tavro.Menu;

/// <summary>When the rules of gifts, offers and events are asked.</summary>
public sealed partial class SceneMainMenu
{
    static RemoteConfigValue Remote => Manager.remoteConfigvalue!;

    /// <summary>The absence is measured from the last visit, so this one is noted only when no gift is due, or with the gift.</summary>
    public void TryToOpenGiftRetention()
    {
        CancelCalls(nameof(TryToOpenGiftRetention));
        if (!RemoteConfig.Instance.IsHasData)
        {
            CallLater(TryToOpenGiftRetention, 1);
            return;
        }
        if (!controlsUI.TryToShowGiftRetention()) GameCounter.Instance.UpdateLastPlayTime();
    }

    /// <summary>Starts the offer that the campaign has earned.</summary>
    public void SetStarterpackEnable()
    {
        if (Manager.dataAccount.starterPackData is not { wasActiveNext: true, wasActive: false } offer) return;
        offer.timeStartStarterPack = new TimeInGame(UtilityGame.currentTimeServerTimeZoneZero);
        offer.isCanBought = offer.isAutoShow = offer.wasActive = true;
    }

    public void TryToOpenStarterPackage()
    {
        var offer = Manager.dataAccount.starterPackData;
        offer.SetState(Remote.EnableFeatureStarterPackage);
        if (offer.Enable) controlsUI.TryShowStarterPackage();
    }

    public void TryShowInvetmentProfitButton() => Manager.TryShowInvetmentProfitButton();

    public void TryShowInvestmentDaily()
    {
        if (PopupManager.Instance.IsFreeFor(Turn.Offer)) Manager.TryShowInvestmentDailyNewDay();
    }

    public void CheckEventWithRemoteConfig()
    {
        if (!RemoteConfig.Instance.IsHasData)
        {
            CallLater(CheckEventsLate, 1);
            return;
        }
        TryShowLimitedEventButton();
        controlShowButton.TryShowButtonOnlineGift();
        controlNotification.CheckNotiOnlineGift();
    }

    /// <summary>The remote values came after the server's time, when the events could not take up their windows yet.</summary>
    void CheckEventsLate()
    {
        if (RemoteConfig.Instance.IsHasData) Manager.managerFeatureMain.CheckNewEventData();
        CheckEventWithRemoteConfig();
    }

    public void TryShowLimitedEventButton()
    {
        controlsUI.controlPanelRight.SetActiveLimitedEvent(Enum.GetValues<LimitedEventTab>().Any(static tab => tab.IsRunning));
        controlNotification.CheckLimitedEventNoti();
    }
}
