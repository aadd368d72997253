namespace Tavro.Profile;

/// <summary>Gifts that come again with time: for a video by the device's clock, daily ones by the server's.</summary>
public sealed partial class GameManager
{
    const string KeyGiftDay = "DayGriftVideo";
    const string KeyGiftCount = "CountGriftVideo";

    /// <summary>From this gift of a day on, the next one takes time.</summary>
    const int FirstGiftWithWait = 6;

    bool _cdGrift;

    /// <summary>The next video gift has to wait.</summary>
    public bool cdGift
    {
        get => _cdGrift;
        set => _cdGrift = value && Preferences.GetInt(KeyGiftCount) >= FirstGiftWithWait;
    }

    void CountGiftsAnewEachDay()
    {
        if (Preferences.GetInt(KeyGiftDay) == UtilityGame.TimeDeviceNow.Day) return;
        Preferences.SetInt(KeyGiftDay, UtilityGame.TimeDeviceNow.Day);
        Preferences.SetInt(KeyGiftCount, 0);
    }

    /// <summary>How long the next video gift takes, in hours and minutes; nothing when it is there.</summary>
    public TimeInGame CheckGift()
    {
        var last = dataPlayerCreated.timeGift;
        var elapsed = last.HasBeen ? UtilityGame.TimeDeviceNow - last.DateTime : TimeSpan.FromDays(1);
        var wait = TimeSpan.FromSeconds(ObjectDataManager.Instance.maxTimeCDGift.GetSecondTime()) - elapsed;
        var isWaiting = elapsed >= TimeSpan.Zero && wait > TimeSpan.Zero;
        cdGift = isWaiting;
        return isWaiting ? new TimeInGame(0, 0, 0, (int)wait.TotalHours, wait.Minutes, 0) : TimeInGame.Never;
    }

    public void ClaimGift()
    {
        Preferences.SetInt(KeyGiftCount, Preferences.GetInt(KeyGiftCount) + 1);
        dataPlayerCreated.timeGift.SetTime(UtilityGame.TimeDeviceNow);
        cdGift = true;
        SaveDataPlayerCreated();
    }

    /// <summary>Whether today's reward was taken; nobody can take one while the day is unknown.</summary>
    public bool IsCollectedDailyReward()
    {
        if (isTest) return dataPlayerCreated.timeCollect.IsSameDay(UtilityGame.TimeDeviceNow);
        return !UtilityGame.haveTimeServer || dataPlayerCreated.timeCollect.IsSameDay(UtilityGame.TimeServerNow);
    }

    public bool ClampDailyReward()
    {
        if (dataPlayerCreated.ClaimDailyReward())
        {
            SaveDataPlayerCreated();
            return true;
        }
        Tell(UtilityGame.DisconnectServer);
        return false;
    }

    /// <summary>Gives what the membership brings, once a day.</summary>
    public void TryClaimDailyRewardVip(List<Item> items)
    {
        if (items.Count == 0 || !UtilityGame.haveTimeServer) return;
        var today = UtilityGame.TimeServerNow.Date;
        if (dataPlayerCreated.timeGiftDailyRewardVip.IsSameDay(today)) return;
        Together(() =>
        {
            dataPlayerCreated.timeGiftDailyRewardVip = new TimeInGame(today);
            ResourcesUtil.Instance.AddResource(items);
        });
        var notice = ItemDataPost.Received(new ItemGroup { allItem = items }, Localize.GetLocalizedString("reward"), isKeepParent: true);
        // It comes every day, and the first time behind two notices that want a click each.
        notice.isPassing = true;
        // Later than the notice of a new tier, which it then waits for.
        this.StartDelayMethod(0.4f, () => notice.TellAfterNotices(this));
    }

    public string NotEnoughSkip =>
        WaitsForStaying(TypeResourcesValue.Skip) is { } gift ? $"{UtilityGame.NotificationNotEnoughSkip}\n{gift}" : UtilityGame.NotificationNotEnoughSkip;

    /// <summary>Tells of a gift for staying that has only to be fetched, if it is of this currency.</summary>
    string? WaitsForStaying(TypeResourcesValue currency)
    {
        var stay = dataAccount.dataOnlineGift;
        return remoteConfigvalue is { EnableFeatureOnlineGift: true }
            && ObjectDataManager.Instance.listDataOnlineGift.ElementAtOrDefault(stay.idOnlineGiftCurent) is { reward: { } gift } due
            && gift.type == TypeResources.Resources && gift.id == (int)currency && stay.timeInGameFromLastReceive >= due.TimeRequired
                ? UtilityGame.Format(Localize.GetLocalizedString("waits_at_home"), gift.value, Localize.GetLocalizedString("menu_online_gift"))
                : null;
    }

    public void UpdatePlaySurvival()
    {
        currentDataPlayer.isPlayedServival = true;
        currentDataPlayer.timePlayServival = new TimeInGame(UtilityGame.TimeDeviceNow);
        SaveDataPlayer();
    }

    public void UpdatePlayTrickMode(int count)
    {
        currentDataPlayer.timePlayTrickMode = new TimeInGame(UtilityGame.TimeDeviceNow);
        currentDataPlayer.countPlayTrickMode += count;
        SaveDataPlayer();
    }
}
