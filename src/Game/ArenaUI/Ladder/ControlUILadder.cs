namespace Tavro.ArenaUI;

/// <summary>The ladder: the group, the boards, the shop and the prizes under one row of tabs. It stays hidden until its group has come.</summary>
public sealed partial class ControlUILadder : StaticPanel
{
    const int RuleSpacing = 19;

    /// <summary>The tabs of the four views; all but the group's are made when they are first chosen.</summary>
    public PageTab otherInfo = null!, leaderBoard = null!, shopLadder = null!, prizeLadder = null!;

    bool hasGroup;

    static GameManager Game => GameManager.Instance;

    static DataPlayer Hero => Game.currentDataPlayer;

    static PopupManager Popups => PopupManager.Instance;

    public static string Rules => UtilityGame.Format(UtilityGame.LadderRule, ManagerLadderMode.PointsOfWin, ManagerLadderMode.PointsOfLoss);

    public AllDataGroupMem? AllGroupDataLadder => groupInfo.allGroupDataLadder;

    public DataLadderOfPlayer? DataLadderPlayer => AllGroupDataLadder?.pdt;

    public int MyRank => DataLadderPlayer?.rk ?? 0;

    /// <summary>Without a group, Back is refused only for as long as one is on its way.</summary>
    public override bool CanClose => hasGroup ? otherInfo.isSelect && IsOpened : !isAsking;

    /// <summary>The way in.</summary>
    public void Calculator() => JoinCheck.Run(true, StartPlayMode);

    /// <summary>Also brings the window back after one that has taken its place.</summary>
    public override void OpenPanelOnly()
    {
        if (!hasGroup || IsOpened) return;
        base.OpenPanelOnly();
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.ShowPopUp);
        panelWindow.Get<ClipPlayer>()!.Play(false);
        var ground = layerBg!.Get<FadeInOutBackground>()!;
        if (Manager!.currentWindow == TypeWindowInMainMenu.LadderReward) ground.EnableBehindForemost();
        else ground.EnableBg();
    }

    public override void Close()
    {
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.HidePopUp);
        base.Close();
    }

    public override void ProcessBackButton() => OpenMain();

    protected override void OnWake()
    {
        ClosePanelOnly();
        this.RegisterListener(EventID.ChangeLadderPoint, (_, _) => ShowGoal());
    }

    public void OpenMain() => Show(otherInfo);

    public void OpenLeaderBoardLadder() => Show(leaderBoard);

    public void OpenShopLadder() => Show(shopLadder);

    public void OpenRewardLadderInfo() => Show(prizeLadder);

    void Show(PageTab view) => Get<TabHost>()!.Select(view.tabName);

    public void OpenNotice()
    {
        Popups.UpdateInfo(UtilityGame.LadderRuleTitle, Rules, RuleSpacing);
        Popups.OpenInfo();
    }

    /// <summary>For buttons that lead nowhere.</summary>
    public static void OpenRankRewardCollection() { }

    /// <inheritdoc cref="OpenRankRewardCollection"/>
    public static void OpenInfoLadderMode() { }

    public void BackToMain() => Manager!.CloseToNonePopup();

    void BackToMain(string notice)
    {
        BackToMain();
        Popups.OpenNotificationNext(notice);
    }
}
