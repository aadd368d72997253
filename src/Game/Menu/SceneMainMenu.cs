namespace Tavro.Menu;

/// <summary>The main menu's scene. It starts the menu in a fixed order, and everything in it finds the rest through <see cref="controls"/>.</summary>
public sealed partial class SceneMainMenu : Component
{
    static readonly WorldSlot<SceneMainMenu?> running = new();
    static readonly WorldSlot<bool> isOpenGame = new();

    public ControlUIMainMenu controlsUI = null!;
    public ControlUINotifications controlNotification = null!;
    public CountToTimeController controlsTimes = null!;
    public ControlShowButtonMain controlShowButton = null!;
    public UIResourceControl? controlResource;
    public LoginGameService? loginGameServices;
    public RewardPurses? rewardPurses;

    /// <summary>Where the way back leads.</summary>
    public NameScene preScene = NameScene.SelectCharacter;

    /// <summary>Whoever presses Escape so soon after a window has gone meant that window, and not the way out.</summary>
    const float Afterthought = 2.5f;

    const float SecondsToPressAgain = 2;

    /// <summary>Says beside the way out that Escape leads there when it is pressed once more.</summary>
    public SceneObject leaving = null!;

    bool isChangeScene;
    float bareSeconds = Afterthought;
    bool _isCanRewardDaAchievement;

    /// <summary>The live main menu; null while another scene is loaded.</summary>
    public static SceneMainMenu? controls => running.Value.IfAlive();

    [Live]
    public bool isCanRewardDaAchievement
    {
        get => _isCanRewardDaAchievement || AchievementManager.Instance.GetListAchievementCurrent().Exists(static row => row.IsCanReward);
        set => _isCanRewardDaAchievement = value;
    }

    /// <summary>Without a hero there is nothing to show, and the menu only holds its windows.</summary>
    internal static bool HasHero => Manager.currentDataPlayer is not null;

    static GameManager Manager => GameManager.Instance;

    PanelController Windows => controlsUI.controllerPanel;

    protected override void OnWake()
    {
        running.Value = this;
        this.RegisterListener(EventID.EscapeButton, (_, _) => Escape());
        if (!HasHero) return;
        controlShowButton.Init(this);
        ListenToCurrencies();
        controlsTimes.Init();
        GameCounter.Instance.LoadValue();
        PayWhatWaits();
        this.RegisterListener(EventID.LevelUp, (_, _) => CheckModeDots());
        CheckModeDots();
        this.RegisterListener(EventID.SpendMoney, (_, _) => controlsUI.CalculatorFirstPurchase());
        AdsManager.Instance.RequestVideo();
        RemoveCompletedTutorials();
        MapLevelManager.Instance.SetMapProcess();
        LogOpenGame();
        Manager.managerFeatureMain.LoadDataLocalAccount();
        controlNotification.CheckNotiQuestAchievement();
        SocialManager.Instance.LoginSucces += PostScore;
        DataSceneManager.Instance.isPowerUpVideo = false;
        Manager.controlUpdatePlayerData.InvokeUpdateDataPlayer();
    }

    void CheckModeDots()
    {
        controlNotification.CheckNotiSurvivalMode();
        controlNotification.CheckNotiPVPMode();
    }

    static void LogOpenGame()
    {
        if (isOpenGame.Value) return;
        isOpenGame.Value = true;
        var maps = MapLevelManager.Instance;
        var (map, stage) = (maps.mapProcessing, maps.stageProcessing);
        AnalyticManager.LogOpenGame(Manager.HeroLv.Lv, maps.GetLevelMapMaxPass(map, stage), map, stage);
    }

    protected override void OnStart()
    {
        if (!HasHero) return;
        ShowCurrencies();
        controlNotification.Init();
        UtilityGame.UnPauseGame();
        controlsUI.TurnOffLoading();
        MainMenuController.Instance?.ShowPlayer();
        UtilityGame.haveTimeServer = false;
        if (Manager.isFirstGame && Manager.dataPlayerCreated.firstTimeEnterGame is not { Year: not 0 })
            AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventFirstOpenMainMenu);
        WatchSeasons();
        GetTimeFromServer(OnTimeArrived);
        controlsUI.CalculatorFirstPurchase();
        AnalyticManager.LogScenceTitle("MainMenu");
        EventChange();
        CheckStamina();
        AchievementManager.Instance.StartLoad();
        Manager.TrySetPremiumUser();
        CallEvery(UpdateTutorials, .5f, .3f);
        CallEvery(UpdateStamina, 1, 1);
        CallEvery(WatchMidnight, 0, 1);
        TryShowInvetmentProfitButton();
        CallLater(TryShowInvestmentDaily, 2);
        CallLater(TryShowRate, .5f);
        controlNotification.CheckEventNoti();
        TellWhatWaited();
        Garbage.Collect();
        CheckWinRaidMode();
        // The hero's card did not listen yet to what was just paid, and the last game may have ended before it told of a new level.
        if (Manager.IsLevelUpDue) Manager.CheckLevelUp(null);
        StartRoutine(GetCountryFromFreeGeoIP());
        if (!AdsManager.Instance.HaveAds()) AdsManager.Instance.RequestVideo();
    }

    /// <summary>The membership's dot: a new player has not looked yet, or spending has earned a reward.</summary>
    public void CheckPremiumUser() => controlsUI.controlPanelLeft.SetNotificationPremiumUser(
        Manager.isFirstGame && Manager.isNewPremiumUser || controlNotification.IsHasAccumulateSpendReward());

    protected override void OnDestroyed()
    {
        EnableCamera();
        SocialManager.Instance?.LoginSucces -= PostScore;
    }

    // ---- leaving ----

    /// <summary>Ends the least that is going on.</summary>
    void Escape()
    {
        if (Windows.currentWindow == TypeWindowInMainMenu.Accessories && controlsUI.controlAccessory?.LeaveSale() == true) return;
        if (!controlsUI.IsAllPopupClose) BackButton();
        else if (controlsUI.controlPanelRight?.Fold() == true) bareSeconds = 0;
        else if (bareSeconds >= Afterthought && IsSureToLeave()) BackButton();
    }

    public void BackButton()
    {
        if (Windows.currentWindow == TypeWindowInMainMenu.PVPMainMenu) Windows.CloseCurrentPopupAndOpenOrigin();
        else if (PopupManager.Instance.IsAllPopupClose) Windows.BackGlobalWindow();
    }

    /// <summary>One press too many, out of habit, would cost two scenes to come back.</summary>
    bool IsSureToLeave()
    {
        if (leaving.Active) return true;
        leaving.Active = true;
        CallLaterInRealTime(StayHere, SecondsToPressAgain);
        return false;
    }

    void StayHere() => leaving.Active = false;

    protected override void OnFrame() =>
        bareSeconds = controlsUI.IsAllPopupClose && PopupManager.Instance is { IsAllPopupClose: true } ? bareSeconds + Clock.RealDelta : 0;

    /// <summary>Leaves the menu for the choice of heroes.</summary>
    public void BacktoSceneSelectCharacter() => LeaveFor(preScene);

    /// <summary>Begins anew.</summary>
    public void Reload() => LeaveFor(NameScene.mainMenu);

    void LeaveFor(NameScene scene)
    {
        if (isChangeScene) return;
        isChangeScene = true;
        SceneManager.Instance.LoadScence(scene, true);
        controlsUI.TurnOnLoading();
    }
}
