namespace Tavro.ArenaUI;

/// <summary>The arena's window: the best of the week, the gate, and the opponent behind it. This file has the way in and the week.</summary>
public sealed partial class ControlUIPVPMainMenu : AnimatorPanel
{
    public const int StaminaNeedPlayPVP = 15;

    const int RulesSpacing = 19;

    static readonly WorldSlot<TypePVPPopup> view = new();

    public ControlUIPanelPVP controlPanelPvp = null!;
    public ControlUIVsPVP controlVs = null!;
    public ControlUILeaderBoardPVP controlLeaderBoard = null!;
    public ControlUIFindingPVP controlFinding = null!;
    public Label lbTime = null!;

    /// <summary>What the fight will cost, for who cannot pay it. To others it would seem to be taken twice.</summary>
    public Label findPrice = null!;

    /// <summary>Which view is in front.</summary>
    public static TypePVPPopup typePopup
    {
        get => view.Value;
        set => view.Value = value;
    }

    public static string Rules => UtilityGame.Format(UtilityGame.PvpRule, Design.eloWin, Design.eloLose, Design.eloQuit, Design.eloFindNext)
        + (MayBet ? "\n" + Localize.GetLocalizedString("pvp_rule_bets") : "");

    public override bool CanClose => typePopup == TypePVPPopup.Leaderboard;

    static Item Fee => Item.Of(TypeResourcesValue.Stamina, StaminaNeedPlayPVP);
    static ManagerPVPData Design => ObjectDataManager.Instance.managerPvpData;
    static bool MayBet => GameManager.Instance.dataAccount.betData.IsEnable;
    static DataPlayer Hero => GameManager.Instance.currentDataPlayer;
    static ControlUIMainMenu controlsUI => SceneMainMenu.controls!.controlsUI;
    static ServerManager Line => ServerManager.Instance!;
    static PopupManager Popups => PopupManager.Instance;

    protected override void OnStart()
    {
        findPrice.Text = UtilityGame.PriceText((int)TypeResourcesValue.Stamina, StaminaNeedPlayPVP);
        CallEvery(UpdateUITime, 1, 1);
    }

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        UpdateUITime();
        if (!controlLeaderBoard.isInited) UpdateLeaderBoard();
    }

    // ---- the way in ----

    public void CalculatorPanelPvpMainMenu() => JoinCheck.Run(false, () =>
    {
        if (ServerManager.cooldownTime < 1 && !ServerManager.isMaintain) Line.GetTimeArena();
        Line.GetSessionInPVP(UpdateLeaderBoard, BeginWeek);
    });

    public void UpdateLeaderBoard()
    {
        if (!this.Alive()) return;
        Line.GetLeaderBoard(DataPlayer.GetPVPId(), (_, board) =>
        {
            Popups.CloseWaitingAtOnce();
            if (!this.Alive()) return;
            UpdateLeaderboard(board);
            if (!IsOpened && Manager!.currentWindow != windowType) ComeIn();
        });
    }

    public void UpdateLeaderboard(LeaderBoardData data)
    {
        controlLeaderBoard.UpdateDataTopUsers(data);
        controlLeaderBoard.UpdateUITopUser();
    }

    /// <summary>A prize that was quicker than the board stays in front.</summary>
    void ComeIn()
    {
        var windows = Manager!;
        var showsPrize = windows.currentWindow == TypeWindowInMainMenu.RewardPVP;
        if (showsPrize) windows.CloseCurrentPopupAndOpenOrigin();
        controlPanelPvp.ShowOnlyLeaderBoard();
        windows.OpenPopupAndKeepParent(windowType);
        if (showsPrize) windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.RewardPVP);
    }

    // ---- the week ----

    int weekToBegin;

    /// <summary>The hero's numbers are still those of a week that is over, to which no more fights are added.</summary>
    bool IsWeekOver => ServerManager.cooldownTime == 0 || ServerManager.session < weekToBegin;

    void BeginWeek(int week)
    {
        if (!this.Alive()) return;
        weekToBegin = week;
        Line.GetLastRank(DataPlayer.GetPVPId(), (status, last) =>
        {
            // Who enters twice before a slow reply has come gets two replies. All through the week in which it tells a place, the server tells it again.
            if (status == ServerManager.Good && this.Alive() && ServerManager.session < week)
                UpdateRewardPVP(last.rk, Math.Max(week, last.ss), PaidWeek(last));
        });
    }

    /// <summary>A server that tells no more than the rank means the seven days before the running week.</summary>
    static ServerTime PaidWeek(LastRankData last) =>
        last.ts == "" && UtilityGame.TryConvertStringTime(Line.serverTime?.timeStart ?? "", out var start)
            ? new ServerTime(UtilityGame.ConvertTimeToString(start.AddDays(-7)), UtilityGame.ConvertTimeToString(start))
            : new ServerTime(last.ts, last.te);

    /// <summary>Pays for a rank, from 0, and begins the running week in the same save.</summary>
    /// <param name="paid">The week in which the rank was reached.</param>
    public void UpdateRewardPVP(int rank, int week, ServerTime paid)
    {
        var (manager, bets) = (GameManager.Instance, GameManager.Instance.dataAccount.betData);
        var prize = Design.PrizesOf(rank + 1);
        var (elo, gold, soul) = (Hero.EloWeek, (long)bets.totalGoldBetWin - bets.totalGoldBetLose, (long)bets.totalSoulBetWin - bets.totalSoulBetLose);
        manager.Together(() =>
        {
            foreach (var item in prize ?? [])
            {
                if (ControlUIGridRewardPVP.IsPaid(item.type)) ResourcesUtil.Instance.AddResource(item, true);
                else Log.Error("Item is not recognite. WRONG");
            }
            Preferences.SetInt(UtilityGame.Session + manager.selectedSlotId, week);
            manager.ResetDataSessionPVP(week);
        });
        ServerManager.session = week;
        if (controlLeaderBoard.isInited) controlLeaderBoard.ShowOwnRow();
        if (prize is null) return;
        controlsUI.controlUIPvpReward!.UpdateInfo(rank + 1, paid, elo, gold, soul, prize);
        controlsUI.TryOpen(TypeWindowInMainMenu.RewardPVP);
    }

    public void UpdateUITime()
    {
        var left = TimeSpan.FromSeconds(Math.Max(ServerManager.cooldownTime, 0));
        lbTime.Text = $"{left.Days}d {left.Hours:00}h {left.Minutes:00}m {left.Seconds:00}s";
        Costs.Show(findPrice, TypeResourcesValue.Stamina, StaminaNeedPlayPVP);
        findPrice.Object.Parent!.Active = !ResourcesUtil.Instance.CheckResource(Fee);
    }

    // ---- buttons ----

    public static void RuleOnClick()
    {
        Popups.UpdateInfo(UtilityGame.PvpRuleTitle, Rules, RulesSpacing);
        Popups.OpenInfo();
    }

    public static void RewardPVPOnClick() => controlsUI.TryOpen(TypeWindowInMainMenu.LeaderboardPVP);

    public override void ProcessBackButton() => BackWindow();

    public void BackWindow()
    {
        switch (typePopup)
        {
            case TypePVPPopup.Leaderboard: Close(); break;
            case TypePVPPopup.Vs: OnClickBackVs(); break;
            case TypePVPPopup.Shop:
                Manager!.GetControllerUI(TypeWindowInMainMenu.Shop)?.Close();
                typePopup = TypePVPPopup.Vs;
                break;
        }
    }

    /// <summary>Nobody is charged for an opponent whom the server's repair has taken away.</summary>
    public void SetMaintain()
    {
        Hero.isPlayingBattlePVP = false;
        GameManager.Instance.SaveDataPlayer();
        controlPanelPvp.ShowOnlyLeaderBoard();
        Close();
        Popups.OpenNotification(UtilityGame.ServerMaintain);
    }
}
