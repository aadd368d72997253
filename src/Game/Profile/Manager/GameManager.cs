namespace Tavro.Profile;

/// <summary>
/// Holds the saved records for the whole run: the profile, the account and, under each entry of the profile's list,
/// that hero's own record. Everybody changes them here and asks for them to be saved.
/// </summary>
public sealed partial class GameManager : SingletonMonoDontDestroy<GameManager>
{
    // Set by the manager's template.
    public RemoteConfigValue? remoteConfigvalue;
    public SceneObject? debug;
    public bool isBuyVersion;
    public int deltaSoul;
    public int deltaStamina;
    public int deltaSkip;

    /// <summary>The test mode. Only the developer's build sets it: no template, save or reply can.</summary>
    public bool isTest { get; internal set; }

    /// <summary>A hero is being tried out: nothing counts.</summary>
    public bool isTryingHero;

    /// <summary>The very first launch.</summary>
    public bool isFirstGame;

    public bool isNewPremiumUser = true;
    public bool isEndHaloweenEvent;
    public bool isEndNoelEvent = true;
    public bool cdStamina;
    public bool isNeedWatchAds;
    public bool isShowRate;
    public bool isCheckedRetention;
    public bool isActivedAutoAttack;
    public bool isActivedAutoSkill;
    public bool isFirstNoti;

    /// <summary>The new player has looked at the welcome gifts; their red dot now waits for the next of them.</summary>
    public bool hasSeenWelcome;

    public DataCreatePlayer dataPlayerCreated = new();
    public DataAccount dataAccount = new();

    /// <summary>The new day and the windows of the limited events.</summary>
    public ManagerFeatureMain managerFeatureMain => Object.GetOrAdd<ManagerFeatureMain>();

    public QuestManager questManager => Object.GetOrAdd<QuestManager>();

    public ControlUpdatePlayerData controlUpdatePlayerData => Object.GetOrAdd<ControlUpdatePlayerData>();

    protected override void OnWake()
    {
        World.FrameEnded += Write;
        Host.Closing += SaveDataToLocalAllSlot;
        World.SceneLoaded += OnSceneLoaded;
        this.RegisterInEveryScene(EventID.SpendMoney, (_, _) => TrySetPremiumUser());
        if (isTest) TurnOnDebug(true);
    }

    /// <summary>Shows or hides the developers' overlay, where there is one.</summary>
    public void TurnOnDebug(bool on)
    {
        if (debug.Alive()) debug.Active = on;
    }

    protected override void OnStart() => CountGiftsAnewEachDay();

    /// <summary>What nobody could be told in the last scene is told in this.</summary>
    void OnSceneLoaded(SceneObject scene)
    {
        if (scene.Name == nameof(NameScene.loadingScene)) return;
        SaveProblems.TellOfRecords();
        if (PopupManager.Instance is { isNotiReceiveSoulAds: true } popups)
        {
            popups.isNotiReceiveSoulAds = false;
            this.StartDelayMethod(0.5f, static () =>
            {
                if (!IsTutorialPlaying) PopupManager.Instance.OpenNotificationNext(Localize.GetLocalizedString("receive_soul_for_the_ads"));
            });
        }
    }

    static bool IsTutorialPlaying => TutorialUiManager.Instance is { isPlaying: true };

    static void Tell(string notice) => PopupManager.Instance.OpenNotification(notice);
}
