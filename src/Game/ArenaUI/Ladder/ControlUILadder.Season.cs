namespace Tavro.ArenaUI;

/// <summary>What is asked before the window shows: the season, what the last one pays if this one is new, and the group.</summary>
public sealed partial class ControlUILadder
{
    const int NotRunning = -1;

    /// <summary>Each lies on a plate that is shown with it.</summary>
    public Label timeToEnd = null!, timeToStart = null!;

    [Live] public int cooldownTimeEnd = NotRunning, cooldownTimeStart = NotRunning, currentSession = -1;

    /// <summary>The end of the running countdown by the device's clock, which goes on while the computer sleeps.</summary>
    DateTime due;

    bool isAsking, hasUploaded;

    static ServerModuleLadder Module => ServerManager.Instance!.ModuleLadder;

    public void StartPlayMode()
    {
        (hasGroup, hasUploaded) = (false, false);
        Manager!.OpenPopupAndKeepParent(windowType);
        ControlLadderShop.FitCounts();
        OpenMain();
        FillTurn();
        if (cooldownTimeStart > 0 || cooldownTimeEnd > 0 && currentSession == Hero.lastSeasonLadder) AskForGroup();
        else Module.GetTimeEndLadder(Waiting<int, TimeAndSesionLadder?>(GetTimeEnd));
    }

    Action<TStatus, TReply> Waiting<TStatus, TReply>(Action<TStatus, TReply> hear)
    {
        BeginWaiting();
        return (status, reply) =>
        {
            if (EndWaiting()) hear(status, reply);
        };
    }

    /// <summary>Covers the screen until a reply, or the window below this hidden one could be clicked.</summary>
    void BeginWaiting()
    {
        isAsking = true;
        Popups.OpenWaiting(UtilityGame.Waiting);
    }

    /// <summary>False where the scene has ended meanwhile.</summary>
    bool EndWaiting()
    {
        isAsking = false;
        Popups.CloseWaitingAtOnce();
        return this.Alive();
    }

    protected override void OnLateFrame()
    {
        // The replies to what the main menu asks as it opens take the cover away, too.
        if (isAsking && Popups.panelWaiting is { Active: false }) BeginWaiting();
        // A machine that has slept may show a season that is over, and no button is to take or sell a turn until the next second.
        if (cooldownTimeEnd > 0 && UtilityGame.TimeDeviceNow >= due) CountDownTimeToEnd();
    }

    public void GetTimeEnd(int code, TimeAndSesionLadder? season)
    {
        if (season is null)
        {
            BackToMain();
            JoinCheck.TellOfFailure((ErrorCode)code);
            return;
        }
        var (start, now) = (UtilityGame.ConvertStringTime(season.ts), UtilityGame.ConvertStringTime(season.ti));
        currentSession = season.ss;
        CountDown(now < start, (now < start ? start : UtilityGame.ConvertStringTime(season.te)) - now);
        if (Game.dataAccount.dataEventLadder is var tally && tally.currentLadderSeason < currentSession)
        {
            tally.currentLadderSeason = currentSession;
            tally.winLadder.Add(0);
            Game.SaveDataToLocal();
        }
        if (season.ss == Hero.lastSeasonLadder || cooldownTimeEnd < 1) AskForGroup();
        else StartNewSeason(season.ss, start);
    }

    // ---- a new season ----

    public void StartNewSeason(int season, DateTime start)
    {
        ServerModuleLadder.ForgetSeason();
        ResetListBuyShop();
        GetRewardsLastSeason(season, start);
    }

    public static void ResetListBuyShop()
    {
        Hero.countDataBuyShopLadder.Clear();
        ControlLadderShop.FitCounts();
    }

    public void GetRewardsLastSeason(int season, DateTime start) => Module.GetRewardedLadder(DataPlayer.GetPVPId(), Waiting((int code, string? text) =>
    {
        switch ((ErrorCode)code)
        {
            case ErrorCode.Success when ServerModuleLadder.Read<PlayerRewardLadder>(text!) is { lp: >= 0, lsr: >= 0 } reward && reward.lsr < season:
                // The server repeats a reward for as long as it is asked.
                if (reward.lsr > 0 && reward.lsr < Hero.lastSeasonLadder) Join(season);
                else Pay(reward, season, start);
                break;
            case ErrorCode.Server_User_Not_Exist:
                AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventJoinLadderSeason, season);
                Join(season);
                break;
            case ErrorCode.Normal_Error: Join(season); break;
        }
        AskForGroup();
    }));

    static void Join(int season)
    {
        Hero.lastSeasonLadder = season;
        Game.SaveDataPlayer();
    }

    static void Pay(PlayerRewardLadder reward, int season, DateTime start)
    {
        Game.Together(() =>
        {
            Hero.numTurnBattleLadderBuyOnSeason = 0;
            Join(season);
            ResourcesUtil.Instance.AddResource(Item.Of(TypeResourcesValue.LadderPoint, reward.lp), true);
        });
        Manager!.OpenPopupAndKeepParent(TypeWindowInMainMenu.LadderReward);
        SceneMainMenu.controls!.controlsUI.controlUiLadderReward!.UpdateInfo(reward, season, start);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventJoinLadderSeason, season);
    }

    // ---- the group ----

    void AskForGroup() => Module.GetGroupData(DataPlayer.GetPVPId(), currentSession, Waiting<ErrorCode, AllDataGroupMem?>(FillDataGroup));

    public void FillDataGroup(ErrorCode code, AllDataGroupMem? group)
    {
        switch (code)
        {
            case ErrorCode.Success: ShowGroup(group!); break;
            case ErrorCode.Server_User_Not_Exist when !hasUploaded: UploadAndAskAgain(); break;
            case ErrorCode.Server_User_Not_Exist: BackToMain(UtilityGame.DisconnectServer); break;
            case ErrorCode.Maintain when cooldownTimeStart > 0:
                BackToMain($"{Localize.GetLocalizedString("new_season_start_in")} {getHoursString(cooldownTimeStart)}");
                break;
            case ErrorCode.Maintain: BackToMain(UtilityGame.ServerMaintain); break;
            default:
                BackToMain();
                ServerManager.Instance!.GetErrorCode((int)code);
                break;
        }
    }

    void UploadAndAskAgain()
    {
        hasUploaded = true;
        BeginWaiting();
        Game.controlUpdatePlayerData.ClearOldData();
        Game.controlUpdatePlayerData.CheckAndUpdatePlayerData(() =>
        {
            if (EndWaiting()) AskForGroup();
        });
    }

    // ---- countdowns ----

    void CountDown(bool toStart, TimeSpan left)
    {
        var seconds = int.CreateSaturating(left.TotalSeconds);
        due = UtilityGame.TimeDeviceNow.AddSeconds(seconds);
        (cooldownTimeStart, cooldownTimeEnd) = toStart ? (seconds, NotRunning) : (NotRunning, seconds);
        (timeToStart.Object.Parent!.Active, timeToEnd.Object.Parent!.Active) = (toStart, !toStart);
        timeToStart.Text = timeToEnd.Text = getHoursString(Math.Max(seconds, 0));
        CancelCalls(nameof(CountDown));
        CallEvery(nameof(CountDown), toStart ? CountDownTimeToStart : CountDownTimeToEnd, 1, 1);
    }

    public void CountDownTimeToEnd() => Tick(ref cooldownTimeEnd, timeToEnd, "season_has_ended");

    public void CountDownTimeToStart() => Tick(ref cooldownTimeStart, timeToStart, "new_season_started");

    void Tick(ref int seconds, Label label, string notice)
    {
        seconds = (int)Math.Max(NotRunning, Math.Min(seconds - 1.0, Math.Ceiling((due - UtilityGame.TimeDeviceNow).TotalSeconds)));
        label.Text = getHoursString(Math.Max(seconds, 0));
        // A reply that is on its way would open the window again.
        if (seconds >= 0 || isAsking) return;
        CancelCalls(nameof(CountDown));
        if (!hasGroup || !Manager!.Trail.Contains(windowType)) return;
        Popups.CloseAllButStore();
        BackToMain(Localize.GetLocalizedString(notice));
    }

    public static string getHoursString(int seconds) => $"{seconds / 3600:00}h {seconds % 3600 / 60:00}m {seconds % 60:00}s";
}
