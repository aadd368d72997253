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

    static RemoteConfigValue Remote => Manager.remoteConfigvalue!;

    public void TryToShowGiftRetention()
    {
        if (!Remote.EnableFeatureRetensionGift) return;
        if (!Manager.isTest && (Manager.isCheckedRetention || !UtilityGame.haveTimeServer)) return;
        var now = Manager.isTest ? UtilityGame.TimeDeviceNow : UtilityGame.currentTimeServerTimeZoneZero;
        var days = (now - GameCounter.Instance.LastPlayTime.Date.AddHours(HourOfLastVisit)).TotalDays;
        var id = Array.FindLastIndex(daysAway, least => days >= least);
        if (ObjectDataManager.Instance.listNotificationData.Find(gift => gift.id == id) is { rewards: [_, ..] rewards })
        {
            controlUIGiftRetention?.GenerateItems(new ItemGroup { allItem = [.. rewards] });
            controllerPanel.OpenPopupAndKeepParent(TypeWindowInMainMenu.GiftRetention);
        }
        else Manager.isCheckedRetention = true;
    }

    public void CalculatorNewPlayerGift()
    {
        var (gifts, profile) = (Manager.dataAccount.playGiftData, Manager.dataPlayerCreated);
        gifts.SetState(Remote.EnableFeaturePlayGift);
        isActiveClaimNewPlayerGift = false;
        StopRoutine(nameof(CountNewPlayerGift));
        controlPanelRight.SetNotificationNewPlayerGift(Manager.isFirstGame);
        controlPanelRight.SetActiveNewPlayerGift(gifts.Enable && !profile.isClamNewPlayerGift);
        if (profile.isClamNewPlayerGift) return;
        if (profile.lastTimeClaimPlayGift is not { IsSet: true }) profile.lastTimeClaimPlayGift = new TimeInGame(UtilityGame.TimeServerNow);
        var wait = ObjectDataManager.Instance.generalGameData.currentPlayGiftData.timeRequired;
        RestartRoutine(nameof(CountNewPlayerGift), CountNewPlayerGift(profile.lastTimeClaimPlayGift.DateTime.AddSeconds(wait)));
    }

    IEnumerator<Wait> CountNewPlayerGift(DateTime end)
    {
        var label = controlPanelRight.buttonNewPlayerGift.timeRemainingText;
        while (end - UtilityGame.TimeServerNow is { TotalSeconds: >= 1 } left)
        {
            label.Text = UtilityGame.TimeSpanToString(left);
            NewPlayerGiftWaits?.Invoke(left);
            yield return UtilityGame.OneSecond;
        }
        isActiveClaimNewPlayerGift = true;
        label.Text = Localize.GetLocalizedString("claim");
        controlPanelRight.SetNotificationNewPlayerGift(true);
        NewPlayerGiftWaits?.Invoke(TimeSpan.Zero);
    }

    public void TryShowNotiAds()
    {
        if (!UtilityGame.haveTimeServer) return;
        var videos = Manager.dataAccount.rewardAdsMain;
        var anyLeft = videos.countVideoMainInDay < ObjectDataManager.Instance.listDataVideoRewardMain.Count;
        var isResting = videos.lastTimeWatchVideo is { IsSet: true } last
            && (UtilityGame.TimeDeviceNow - last.DateTime).TotalSeconds is >= 0 and <= RewardAdsMainView.SecondsBetweenVideos;
        controlPanelRight.SetNotiWatchAds(anyLeft && !isResting && AdsManager.Instance.HaveAds());
        CancelCalls(nameof(TryShowNotiAds));
        if (anyLeft && isResting) CallLater(TryShowNotiAds, 1);
    }
}
