namespace Tavro.Menu;

/// <summary>Gifts that wait for the server's time: for coming back, for being new, for a video.</summary>
public sealed partial class ControlUIMainMenu
{
    /// <summary>An absence counts from this hour of the last day played.</summary>
    const int HourOfLastVisit = 9;

    /// <summary>The days of absence that each gift asks for, by its id.</summary>
    static readonly int[] daysAway = [3, 7, 15, 30];

    /// <summary>The wait for the new player's next gift is over.</summary>
    [Live] public bool isActiveClaimNewPlayerGift;

    /// <summary>Told every second how long that gift still takes, at last with zero.</summary>
    public event Action<TimeSpan>? NewPlayerGiftWaits;

    /// <summary>What was told last.</summary>
    [Live] public TimeSpan NewPlayerGiftWait { get; private set; }

    static RemoteConfigValue Remote => Manager.remoteConfigvalue!;

    /// <summary>True when a gift is due; it comes as soon as nothing else is open.</summary>
    public bool TryToShowGiftRetention()
    {
        if (!Remote.EnableFeatureRetensionGift) return false;
        if (!Manager.isTest && (Manager.isCheckedRetention || !UtilityGame.haveTimeServer)) return false;
        var now = Manager.isTest ? UtilityGame.TimeDeviceNow : UtilityGame.currentTimeServerTimeZoneZero;
        var days = (now - GameCounter.Instance.LastPlayTime.Date.AddHours(HourOfLastVisit)).TotalDays;
        var id = Array.FindLastIndex(daysAway, least => days >= least);
        if (ObjectDataManager.Instance.listNotificationData.Find(gift => gift.id == id) is { rewards: [_, ..] rewards })
        {
            Popups.InTurn(Turn.Welcome, this, () => WelcomeBack(new ItemGroup { allItem = [.. rewards] }));
            return true;
        }
        Manager.isCheckedRetention = true;
        return false;
    }

    void WelcomeBack(ItemGroup gift)
    {
        controlUIGiftRetention?.GenerateItems(gift);
        controllerPanel.OpenPopupAndKeepParent(TypeWindowInMainMenu.GiftRetention);
    }

    public void CalculatorNewPlayerGift()
    {
        var (gifts, profile) = (Manager.dataAccount.playGiftData, Manager.dataPlayerCreated);
        gifts.SetState(Remote.EnableFeaturePlayGift);
        isActiveClaimNewPlayerGift = false;
        StopRoutine(nameof(CountNewPlayerGift));
        controlPanelRight.SetNotificationNewPlayerGift(Manager is { isFirstGame: true, hasSeenWelcome: false });
        controlPanelRight.SetActiveNewPlayerGift(gifts.Enable && !profile.isClamNewPlayerGift);
        if (profile.isClamNewPlayerGift) return;
        if (profile.lastTimeClaimPlayGift is not { IsSet: true } last || UtilityGame.IsFromFastClock(last.DateTime, UtilityGame.TimeServerNow))
            profile.lastTimeClaimPlayGift = new TimeInGame(UtilityGame.TimeServerNow);
        var wait = ObjectDataManager.Instance.currentPlayGiftData.timeRequired;
        RestartRoutine(nameof(CountNewPlayerGift), CountNewPlayerGift(profile.lastTimeClaimPlayGift.DateTime.AddSeconds(wait)));
    }

    IEnumerator<Wait> CountNewPlayerGift(DateTime end)
    {
        var (label, tag) = (controlPanelRight.buttonNewPlayerGift.timeRemainingText, controlPanelRight.buttonNewPlayerGift.timeTag);
        while (end - UtilityGame.TimeServerNow is { TotalSeconds: >= 1 } left)
        {
            label.Text = UtilityGame.TimeSpanToString(left);
            tag.Active = left <= ButtonWithNotificationAndTime.SoonReady;
            TellWait(left);
            yield return UtilityGame.OneSecond;
        }
        isActiveClaimNewPlayerGift = tag.Active = true;
        label.Text = Localize.GetLocalizedString("claim");
        controlPanelRight.SetNotificationNewPlayerGift(true);
        TellWait(TimeSpan.Zero);
    }

    void TellWait(TimeSpan left)
    {
        NewPlayerGiftWait = left;
        NewPlayerGiftWaits?.Invoke(left);
    }

    /// <summary>Not all of today's have been watched.</summary>
    public static bool IsVideoLeft => Manager.dataAccount.rewardAdsMain.countVideoMainInDay < ObjectDataManager.Instance.listDataVideoRewardMain.Count;

    public void TryShowNotiAds()
    {
        if (!UtilityGame.haveTimeServer) return;
        var anyLeft = IsVideoLeft;
        var isResting = Manager.dataAccount.rewardAdsMain.lastTimeWatchVideo is { IsSet: true } last
            && (UtilityGame.TimeDeviceNow - last.DateTime).TotalSeconds is >= 0 and <= UtilityGame.TIME_BETWEEN_VIDEO_MAIN;
        controlPanelRight.SetNotiWatchAds(anyLeft && !isResting && AdsManager.Instance.HaveAds());
        CancelCalls(nameof(TryShowNotiAds));
        if (anyLeft && isResting) CallLater(TryShowNotiAds, 1);
    }
}
