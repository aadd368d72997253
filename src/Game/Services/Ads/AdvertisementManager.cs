namespace Tavro.Services;

/// <summary>Where a video is shown.</summary>
public enum AdsPlacement { ADS_MAIN, ADS_ENDGAME, ADS_POWERUP, ADS_REVIVE }

/// <summary>The door to the two networks that adverts come from. A network that is not there is never ready.</summary>
public abstract class AdvertisementManager : SingletonMonoDontDestroy<AdvertisementManager>
{
    /// <summary>What the second network calls each <see cref="AdsPlacement"/>.</summary>
    public static IReadOnlyList<string> ADS_PLACE { get; } = ["rewardedVideo", "ads_endgame", "ads_power_up", "ads_revive"];

    [Live] public virtual bool TestMode { get; set; }

    /// <summary>The first network has a video.</summary>
    [Live] public virtual bool IsReadyVideo { get; set; }

    /// <summary>The second has one.</summary>
    [Live] public virtual bool IsReadyVideoPellamAds { get; set; }

    [Live] public virtual bool IsLoadedInterstitial { get; set; }

    /// <summary>One of the three is called, once.</summary>
    public abstract void ShowVideo(Action? finished, Action? failed, Action? skipped);

    public virtual void ShowVideoPellamAds(AdsPlacement placement, Action? finished, Action? failed, Action? skipped) => finished?.Invoke();

    public virtual void RequestInterstitial() { }

    public virtual void RequestVideo() { }

    public virtual void ShowInterstitial() { }
}
