namespace Tavro.Flow;

/// <summary>
/// Starts the game: brings up one manager in each frame while a bar fills, looks whether the game is too old, and then
/// waits for the player to tap.
/// </summary>
public sealed class SceneLoadData : Component
{
    const float StepOfBar = .03f;
    const int FramesBeforeSaves = 5;

    public VersionRequired requiredUpdate = null!;
    public ControlUILoadingScene controlUI = null!;
    public NameScene nameNextScene = NameScene.SelectCharacter;

    /// <summary>The game is on its way to another scene: further taps don't count.</summary>
    bool loadScene;

    float process;

    bool isLoaded;
    Action? whenLoaded;

    /// <summary>For telling of what comes with the saves or the store: until the bar is full there are no texts, and nobody looks.</summary>
    public static void WhenLoaded(Action tell)
    {
        if (World.Current.Scene.GetInChildren<SceneLoadData>() is { isLoaded: false } title) title.whenLoaded += tell;
        else tell();
    }

    protected override void OnWake() => World.SceneLoaded += OnSceneLoaded;

    protected override void OnDestroyed() => World.SceneLoaded -= OnSceneLoaded;

    protected override void OnStart() => this.RegisterListener(EventID.EscapeButton, (_, _) => BackButton());

    void OnSceneLoaded(SceneObject scene)
    {
        controlUI.TurnOffTabToPlay();
        controlUI.TurnOnLoadingSlider();
        controlUI.SetValueLoadingSlider(0);
        StartRoutine(LoadResource());
    }

    IEnumerator<Wait> LoadResource()
    {
        yield return Wait.Frame;
        // It has to be there to hear of purchases that were cut off.
        if (!Start(static () => PopupManager.Instance.Init())) yield break;
        for (var frame = 1; frame <= FramesBeforeSaves; frame++)
        {
            UpdateSlider();
            if (frame == FramesBeforeSaves && !LoadSaves()) yield break;
            yield return Wait.Frame;
        }
        foreach (var start in ManagersInOrder(controlUI.StopSplashScreen))
        {
            if (!Start(start)) yield break;
            UpdateSlider();
            yield return Wait.Frame;
        }
        UpdateSlider();
        controlUI.StartSplashScreen();
        yield return Wait.Frame;
        requiredUpdate.SetLocal(UtilityGame.ConvertVersionToNumber(UtilityGame.GetVersion()));
        do
        {
            yield return Wait.Frame;
            UpdateSlider();
        }
        while (process < 1);
        controlUI.TurnOffLoadingSlider();
        controlUI.TurnOnTabToPlay();
        SaveProblems.Watch();
        isLoaded = true;
        whenLoaded?.Invoke();
    }

    /// <summary>Records that read well and still cannot be loaded may be this version's fault, so they are left for the next.</summary>
    static bool LoadSaves()
    {
        try
        {
            Preferences.Together(GameManager.Instance.LoadPlayerCreated);
            Preferences.Save();
            return true;
        }
        catch (Exception failure)
        {
            Log.Error(failure);
            StartTrouble.Open(new StorageError(failure.Message, failure));
            return false;
        }
    }

    /// <summary>Without one of them the title would stand still for ever, or lead into a game that lacks something.</summary>
    static bool Start(Action manager)
    {
        try
        {
            manager();
            return true;
        }
        catch (Exception failure)
        {
            Host.Quit(failure);
            return false;
        }
    }

    /// <param name="holdStill">Told before what takes longer than a frame, which a picture in motion would show.</param>
    internal static Action[] ManagersInOrder(Action? holdStill) =>
    [
        () => AdvertisementManager.Instance.Init(),
        () => RemoteConfig.Instance.Init(),
        () => AdsManager.Instance.Init(),
        () => FireBaseManager.Instance.Init(),
        () =>
        {
            AnalyticManager.LogScenceTitle("Loading");
            AnalyticManager.SetDeviceIndentity();
        },
        () => ModeManager.Instance.Init(),
        () => ServerManager.Instance!.Init(),
        () => ObjectDataManager.Instance.Init(),
        () =>
        {
            holdStill?.Invoke();
            AchievementManager.Instance.Init();
        },
        () => DataSceneManager.Instance.Init(),
        () => FBManager.Instance.Init(),
        () => FacebookManager.Instance.Init(null, null),
        () => GameCounter.Instance.Init(),
        () => ResourcesUtil.Instance.Init(),
        () => IAPManager.Instance.Init(),
        () => LanguageManager.Instance.InitLanguage(),
        () => MapLevelManager.Instance.Init(),
        () => ModeManager.Instance.Init(),
        () => PopupManager.Instance.Init(),
        () => SceneManager.Instance.Init(),
        () => SocialManager.Instance.Init(),
        () =>
        {
            SoundManager.Instance.Init();
            UtilityGame.SetFrameRate(GameManager.Instance.Quality);
        },
        () => TutorialUiManager.Instance.Init(),
    ];

    public void UpdateSlider()
    {
        if (process >= 1) return;
        process += StepOfBar;
        controlUI.SetValueLoadingSlider(process);
    }

    /// <summary>The player taps. The first time that leads into a battle with a hero made ready for it.</summary>
    public void LoadTapToScence()
    {
        if (loadScene) return;
        var handOver = DataSceneManager.Instance;
        handOver.finishTutorialTryHero = false;
        if (Preferences.HasKey(UtilityGame.FirstTime))
        {
            LoadScene(NameScene.SelectCharacter);
            LogOpenGame("Come Back");
            return;
        }
        Preferences.SetInt(UtilityGame.FirstTime, UtilityGame.TRUE);
        var manager = GameManager.Instance;
        manager.isFirstGame = true;
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.ShowPopUp);
        GameCounter.Instance.FirstPlayTime = UtilityGame.TimeDeviceNow;
        manager.isTryingHero = true;
        handOver.heroId = 0;
        handOver.isTutorialTryHero = true;
        handOver.SaveDataHeroTryingTutorial();
        LoadScene(NameScene.gameplayHeroTryingMode);
        LogTap();
        LogOpenGame("First Open");
    }

    /// <summary>The other way to play, from a button of the scene. It leads nobody past the first battle.</summary>
    public void LoadNextScene()
    {
        if (loadScene) return;
        controlUI.CloseWellComePopUp();
        if (!Preferences.HasKey(UtilityGame.FirstTime))
        {
            LoadTapToScence();
            return;
        }
        LogTap();
        LoadScene(nameNextScene);
    }

    void LoadScene(NameScene scene)
    {
        if (loadScene) return;
        controlUI.TurnOnLoading();
        loadScene = true;
        SceneManager.Instance.LoadScence(scene, true);
    }

    static void LogTap() => AnalyticManager.LogClick("TabToPlay");

    static void LogOpenGame(string launch) =>
        AnalyticManager.LogEventFacebook(FacebookManager.EvenOpenGame, FacebookManager.ParameterState, launch);

    public void BackButton()
    {
        if (isLoaded) controlUI.BackGlobalWindow();
    }
}
