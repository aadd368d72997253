namespace Tavro.Services;

/// <summary>Decides whether and when a video or an advert is shown.</summary>
public sealed class AdsManager : SingletonMonoDontDestroy<AdsManager>
{
    const double SecondsBetweenRequests = 30;

    public bool testMode;

    Action? finishAds, failedAds, skipAds;
    double timeRequest = -1;

    static AdvertisementManager Networks => AdvertisementManager.Instance;

    static GameManager Manager => GameManager.Instance;

    protected override void OnStart() => Networks.TestMode = testMode;

    public override void Init()
    {
        if (!Manager.removeAds) RequestInterstitial();
        RequestVideo();
    }

    public void RequestInterstitial() => Networks.RequestInterstitial();

    public void RequestVideo()
    {
        if (HaveAds() || timeRequest >= 0 && Clock.RealTime - timeRequest <= SecondsBetweenRequests) return;
        timeRequest = Clock.RealTime;
        Networks.RequestVideo();
    }

    /// <summary>Whether a video can be shown now.</summary>
    public bool HaveAds() => HaveAdsAdmob() || HaveAdsPellam();

    public bool HaveAdsAdmob() => Manager.isTest || Networks.IsReadyVideo;

    public bool HaveAdsPellam() => Manager.isTest || Networks.IsReadyVideoPellamAds;

    /// <summary>Shows the advert after a battle, unless there is none or the player has paid for peace.</summary>
    public bool ShowAdmod()
    {
        if (Manager.removeAds || Manager.isBuyVersion || !Networks.IsLoadedInterstitial) return false;
        Networks.ShowInterstitial();
        return true;
    }

    /// <summary>Shows a video for a reward. Ask <see cref="HaveAds"/> first: without a video nobody is called back.</summary>
    /// <param name="isPellamAdsPriority">The second network is tried first.</param>
    public void ShowAds(AdsPlacement placement, bool isPellamAdsPriority, Action? finished, Action? failed, Action? skipped)
    {
        if (Manager.isTest) Watched();
        else if (Manager.IsClaimGiftWithoutVideo && Manager.dataAccount.rewardAdsMain.isEnableVipSkip)
        {
            finishAds = failedAds = skipAds = Watched;
            if (HaveAdsAdmob()) ShowFirst();
            else AdCallBackSuccessHandle();
        }
        else
        {
            (finishAds, failedAds, skipAds) = (Watched, Failed, skipped);
            if (isPellamAdsPriority && HaveAdsPellam()) ShowSecond(FallBack);
            else if (HaveAdsAdmob()) ShowFirst();
            else if (HaveAdsPellam()) ShowSecond(AdFailedCallBackHandle);
        }

        void ShowSecond(Action ifItFails) => Networks.ShowVideoPellamAds(placement, AdCallBackSuccessHandle, ifItFails, AdSkipCallBackHandle);

        void FallBack()
        {
            if (HaveAdsAdmob()) ShowFirst();
            else
            {
                ClearAction();
                Failed();
            }
        }

        void Watched()
        {
            finished?.Invoke();
            GameCounter.Instance.AddWatchAdsCount(1);
        }

        void Failed()
        {
            failed?.Invoke();
            PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("notification_dont_have_ads"), null, true);
        }
    }

    public void ShowAdsAdmovOnly(Action? finished, Action? failed, Action? skipped)
    {
        (finishAds, failedAds, skipAds) = (finished, failed, skipped);
        ShowFirst();
    }

    void ShowFirst() => Networks.ShowVideo(AdCallBackSuccessHandle, AdFailedCallBackHandle, AdSkipCallBackHandle);

    public void AdCallBackSuccessHandle() => StartRoutine(InNextFrame(() => finishAds));

    public void AdFailedCallBackHandle() => StartRoutine(InNextFrame(() => failedAds));

    public void AdSkipCallBackHandle() => StartRoutine(InNextFrame(() => skipAds));

    /// <summary>A frame and not its length in game time, since videos are offered while a battle stands still.</summary>
    IEnumerator<Wait> InNextFrame(Func<Action?> stored)
    {
        yield return Wait.Frame;
        var callback = stored();
        ClearAction(); // The callback may ask for the next video.
        callback?.Invoke();
    }

    public void ClearAction() => finishAds = failedAds = skipAds = null;
}
