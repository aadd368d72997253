namespace Tavro.Community;

/// <summary>What the videos of today have given, one thing for each, in their order.</summary>
public sealed class SaveDataRewarded
{
    public List<Item> valueRewarded = [];
}

/// <summary>The videos of a day, which are watched in their order. Each gives something, more to members, and seconds of auto-play.</summary>
public sealed class ControlUIAdsReward : AnimatorPanel, IShowsDay
{
    public const string KeySaveRewarded = "RewardedInDay";

    const float ShowRewardAfter = .2f;

    public CellList itemsGrid = null!;
    public Label description = null!, totalAutoTime = null!;
    public SceneObject noticeNotHaveAds = null!, allWatched = null!;

    /// <summary>How long auto-play still runs; not for whoever has it for good.</summary>
    public SceneObject autoTime = null!;

    /// <summary>What each video gives; empty until the day is known.</summary>
    readonly List<List<Item>> allItems = [];

    /// <summary>The hero's level and the day for which the amounts were drawn.</summary>
    (int Level, int? Day) drawnFor = (-1, null);

    bool isAsking;

    static GameManager Game => GameManager.Instance;

    static UserAdsRewardData Today => Game.dataAccount.rewardAdsMain;

    static List<CSVDataVideoRewardMain> Videos => ObjectDataManager.Instance.listDataVideoRewardMain;

    static SaveDataRewarded Rewarded => RecordStore.Read<SaveDataRewarded>(KeySaveRewarded) ?? new SaveDataRewarded();

    static (int Level, int? Day) Now => (Game.HeroLv.Lv, Game.dataPlayerCreated.lastTimeLogin?.Day);

    bool IsAnyLeft => Today.countVideoMainInDay < allItems.Count;

    protected override void OnEnabled() => CallEvery(ShowDay, 1, 1);

    protected override void OnDisabled() => CancelCalls(nameof(ShowDay));

    public override void OpenPanelOnly()
    {
        SceneMainMenu.controls?.tutorialClickAds.IfAlive()?.FindOut();
        base.OpenPanelOnly();
        ShowDay();
    }

    // ---- showing ----

    public void ShowDay()
    {
        if (!IsOpened) return;
        if (UtilityGame.haveTimeServer && drawnFor != Now) Refresh();
        FadeOldVideo();
    }

    /// <summary>Draws the amounts anew, but for the videos that have paid already.</summary>
    public void Refresh()
    {
        drawnFor = Now;
        var paid = Rewarded.valueRewarded;
        allItems.Clear();
        itemsGrid.Show(Videos, (RewardAdsMainView view, CSVDataVideoRewardMain video) =>
        {
            var row = allItems.Count;
            var drawn = row < Today.countVideoMainInDay && paid.ElementAtOrDefault(row) is { type: not TypeResources.None } taken
                ? taken
                : video.GetRandomResource(drawnFor.Level);
            allItems.Add(drawn.type == TypeResources.Resources ? [drawn] : video.items);
            view.Show(row + 1, video);
        });
    }

    public void FadeOldVideo()
    {
        foreach (var (row, view) in itemsGrid.Cells<RewardAdsMainView>().Index())
        {
            view.ShowReward(allItems[row].FirstOrDefault(), Game.dataPlayerCreated.MultiRewardVideo);
            view.ShowState(row - Today.countVideoMainInDay);
            view.auto.Active = !Game.isActiveAutoMode;
        }
        description.Text = Localize.GetLocalizedString(Game.isActiveAutoMode ? "videos_reward" : "videos_description");
        totalAutoTime.Text = $"{UtilityGame.TotalAutoTime} {UtilityGame.ShortSeconds(ResourcesUtil.Instance.TotalTimeAuto)}";
        autoTime.Active = !Game.isActiveAutoMode;
        allWatched.Active = allItems.Count > 0 && !IsAnyLeft;
        CheckShowNotiNotHaveAds();
    }

    /// <summary>While one is running there is no other, which is nothing to tell.</summary>
    public void CheckShowNotiNotHaveAds() =>
        noticeNotHaveAds.Active = !allWatched.Active && !AdsManager.Instance.HaveAds() && StandInDialog.Current is null;

    // ---- watching ----

    public void WatchNextVideo()
    {
        if (!IsAnyLeft) return;
        if (Game.remoteConfigvalue!.EnableFeatureWaitVideoAds) CheckInternet(WatchNow);
        else WatchNow();
    }

    /// <summary>Clicks on a slow line must not pile up into several videos.</summary>
    public void CheckInternet(Action then)
    {
        if (isAsking) return;
        isAsking = true;
        ServerManager.Instance!.GetTime(time =>
        {
            isAsking = false;
            if (!this.Alive() || !IsOpened) return;
            if (time == "") PopupManager.Instance.OpenNotification(UtilityGame.DisconnectServer, null, true);
            else then();
        });
    }

    public void WatchNow()
    {
        var ads = AdsManager.Instance;
        if (!ads.HaveAds())
        {
            PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("notification_dont_have_ads"));
            return;
        }
        ads.ShowAds(AdsPlacement.ADS_MAIN, true, FinishClaim, GoOn, () =>
        {
            Today.lastTimeWatchVideo = new TimeInGame(UtilityGame.TimeDeviceNow);
            GoOn();
        });

        void GoOn()
        {
            ads.RequestVideo();
            if (this.Alive()) FadeOldVideo();
        }
    }

    public void FinishClaim()
    {
        if (!IsAnyLeft) return;
        var row = Today.countVideoMainInDay;
        var goods = new ItemGroup();
        for (var times = 0; times < Game.dataPlayerCreated.MultiRewardVideo; times++) goods.allItem.AddRange(allItems[row]);
        Game.Together(() =>
        {
            Today.lastTimeWatchVideo = new TimeInGame(UtilityGame.TimeDeviceNow);
            Today.countVideoMainInDay++;
            ResourcesUtil.Instance.TotalTimeAuto += Videos[row].autoTime;
            Remember(row);
            ResourcesUtil.Instance.ReceiveItem(goods);
            Game.SaveDataToLocal();
        });
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventWatchAdsInMainMenu, $"{row + 1}");
        if (!this.Alive()) return;

        FadeOldVideo();
        SceneMainMenu.controls?.controlsUI.TryShowNotiAds();
        if (goods.allItem.Count == 0) return;
        Game.CallLater(nameof(FinishClaim), () => Claiming.Tell(Game, goods, "reward", isKeepParent: true, isPassing: true), ShowRewardAfter);
    }

    /// <summary>A video that gave nothing, or was watched on another device, keeps its place in the list.</summary>
    void Remember(int row)
    {
        var record = Rewarded;
        while (record.valueRewarded.Count <= row) record.valueRewarded.Add(new Item());
        record.valueRewarded[row] = allItems[row].FirstOrDefault() ?? new Item();
        Preferences.SetString(KeySaveRewarded, Json.Write(record));
    }
}
