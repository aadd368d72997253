namespace Tavro.Community;

/// <summary>One video of the day and what it pays. It is watched, the next one, or still to come.</summary>
public sealed class RewardAdsMainView : Component
{
    const float SecondsBetweenClicks = 1;

    public ItemGiftCode reward = null!;
    public Label timeTitle = null!, seconds = null!, multiLabel = null!, buttonLabel = null!;
    public Button button = null!;
    public SceneObject fade = null!, special = null!, tick = null!, later = null!, chosen = null!;

    /// <summary>The seconds, which are worth nothing to whoever has auto-play for good.</summary>
    public SceneObject auto = null!;

    double clickableAt;

    /// <param name="number">From 1.</param>
    public void Show(int number, CSVDataVideoRewardMain video)
    {
        var form = number <= 3 ? $"{number}" : "more";
        timeTitle.Text = UtilityGame.Format(Localize.GetLocalizedString($"video_number_{form}"), number);
        special.Active = video.isSpecial;
        seconds.Text = UtilityGame.ShortSeconds(video.autoTime);
    }

    /// <param name="item">Null for a video that gives only its seconds.</param>
    public void ShowReward(Item? item, int times)
    {
        if (item is not null) reward.SetItem(item);
        reward.Object.Active = item is not null;
        multiLabel.Text = item is not null && times > 1 ? $"x{times}" : "";
    }

    /// <param name="ahead">How many videos come before this one; negative once it is watched.</param>
    public void ShowState(int ahead)
    {
        fade.Active = tick.Active = ahead < 0;
        chosen.Active = ahead == 0;
        if (ahead == 0) CountDownTime();
        else (button.Object.Active, later.Active) = (false, ahead > 0);
    }

    public void EnableButton(bool isOn)
    {
        buttonLabel.Text = Localize.GetLocalizedString("watch_ads");
        button.Object.Active = button.Usable = isOn;
        later.Active = !isOn;
    }

    /// <summary>The next video's button waits for a video to be ready or, with the remote switch, for a pause after the last one.</summary>
    public void CountDownTime()
    {
        var game = GameManager.Instance;
        if (!game.remoteConfigvalue!.EnableFeatureWaitVideoAds)
        {
            EnableButton(AdsManager.Instance.HaveAds());
            return;
        }
        EnableButton(true);
        var (videos, now) = (game.dataAccount.rewardAdsMain, UtilityGame.TimeDeviceNow);
        if (videos.lastTimeWatchVideo is not { IsSet: true } last) return;
        if (last.DateTime > now)
        {
            last.SetTime(now);
            game.SaveDataPlayerCreated();
        }
        var time = UtilityGame.TIME_BETWEEN_VIDEO_MAIN - (long)(now - last.DateTime).TotalSeconds;
        if (time > 0) (button.Usable, buttonLabel.Text) = (false, UtilityGame.ShortSeconds(time));
    }

    public void WatchNow()
    {
        if (Clock.RealTime < clickableAt) return;
        clickableAt = Clock.RealTime + SecondsBetweenClicks;
        GetInParents<ControlUIAdsReward>()!.WatchNextVideo();
    }
}
