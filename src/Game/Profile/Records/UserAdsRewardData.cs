namespace Tavro.Profile;

/// <summary>The rewarded videos of the main menu.</summary>
public sealed class UserAdsRewardData
{
    /// <summary>A member may skip the videos.</summary>
    public bool isEnableVipSkip = true;

    public int countVideoMainInDay;
    public TimeInGame? lastTimeWatchVideo;

    public UserAdsRewardData() { }

    public UserAdsRewardData(ShortUserAdsRewardData form)
    {
        isEnableVipSkip = form.ie;
        countVideoMainInDay = form.cv;
        lastTimeWatchVideo = ShortTimeInGame.Full(form.ltv);
    }
}

/// <summary><see cref="UserAdsRewardData"/> in the cloud backup.</summary>
public sealed class ShortUserAdsRewardData
{
    public bool ie;
    public int cv;
    public ShortTimeInGame? ltv;

    public ShortUserAdsRewardData() { }

    public ShortUserAdsRewardData(UserAdsRewardData data)
    {
        ie = data.isEnableVipSkip;
        cv = data.countVideoMainInDay;
        ltv = ShortTimeInGame.Of(data.lastTimeWatchVideo);
    }
}
