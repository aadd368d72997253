using R3;

namespace Tavro.Battle;

/// <summary>
/// What every way to fight has in common; a battle's scene holds exactly one. It makes the map and the hero, drives all
/// fighters, keeps the loot and ends the battle. It stands last in its scene, so that the HUD is awake before it.
/// </summary>
public abstract partial class ManagerModeBase : Component
{
    const float SaveEvery = 30, SecondsBetweenQuestions = 10;

    static readonly WorldSlot<ManagerModeBase?> running = new();

    // ---- from the scene ----

    public ControlUIModeBase controlUI = null!;

    /// <summary>The touch controls; those on the HUD unless set.</summary>
    public InputGameController? inputControlUI;

    // ---- from the hand-over ----

    [Live] public DataPlayerInGamePlay dataHero = null!;
    [Live] public List<int>? dataPowerUp;

    /// <summary>The map's template.</summary>
    public SceneObject? objMap;

    // ---- state ----

    [Live] public SceneObject? mapInstance;
    [Live] public float groundY;
    [Live] public TypeGround typeGround;
    [Live] public DataGameDifficult? dataGameDifficult;

    /// <summary>How many sections the stage has, and how many of them are done.</summary>
    [Live] public int lengthSpawnPoint, countSpawn;

    /// <summary>In seconds.</summary>
    [Live] public int timeToFinish, bestTime;

    [Live] public float countTime;

    /// <summary>The share by which enemies are stronger in this battle; below 0 they are weaker.</summary>
    [Live] public float BuffMultiStatsEnemy;

    [Live] public bool isClaimGift, isClaimSpin;

    public readonly Toll toll = new();

    double nextQuestion;

    /// <summary>Who has hurt the fallen hero most; nobody if time has run out.</summary>
    public Culprit? Culprit => mController.isDead ? toll.Worst : null;

    [Live] public float RewardMultiEnemy { get; set; } = 1;
    [Live] public int TotalTimePlay { get; set => field = Math.Max(value, 0); }
    [Live] public int CountEnemiesInMap { get; set => field = Math.Max(value, 0); }

    /// <summary>Null outside a battle.</summary>
    public static ManagerModeBase Instance => running.Value.IfAlive() ?? (running.Value = World.Current.Scene.GetInChildren<ManagerModeBase>())!;

    // ---- what each mode decides ----

    public virtual TypeLevelMap LevelMap => TypeLevelMap.Normal;

    /// <summary>This battle's row in the table of difficulties.</summary>
    public abstract int GetDifficultId();

    public virtual DataGameDifficult GetGameDifficult() => new();

    public virtual DataGameDifficult GetGameDifficultReward() => GetGameDifficult();

    public abstract void UpdateUI();

    protected abstract void LoadSceneData();

    protected virtual void InitBattleTime() { }

    protected virtual void InitBattleData() { }

    protected virtual void InitMap() { }

    protected virtual void InitPoolEnemy() { }

    /// <summary>An enemy that counts is gone.</summary>
    public virtual void CheckTotalEnemy() { }

    /// <summary>A section is done; true if it was the last.</summary>
    public virtual bool CheckHaveTurn() => true;

    /// <summary>Nobody waits for them, so they do not outlive their section.</summary>
    public void FellChildren()
    {
        foreach (var child in listEnemies.OfType<EnemyController>().Where(static enemy => enemy.dontCountDie).ToList()) child.Wither();
    }

    /// <summary>What a hero has to strike to go on, where nobody is left to fight.</summary>
    public virtual Component? Switch => null;

    public virtual bool CheckIsFinishTurn() => countSpawn >= lengthSpawnPoint;

    // ---- life ----

    protected override void OnWake()
    {
        running.Value = this;
        inputControlUI ??= controlUI.GetInChildren<InputGameController>(true);
        InitListPlayers();
        this.RegisterListener(EventID.EscapeButton, (_, _) => CheckEscape());
        LoadSceneData();
        InitBattleTime();
        InitBattleData();
        InitMap();
        InitPlayer();
        this.StartDelayMethod(.1f, InitPoolEnemy);
        this.StartDelayMethod(.3f, InitItems);
        this.StartDelayMethod(.5f, AdsManager.Instance.Init);
        ClearUnuseData();
        UpdateUI();
        GameCounter.Instance.RegisterListener();
        CoinInGame.count = 0;
    }

    protected override void OnStart()
    {
        ManagerStateCamera.Instance.SetPlayerTarget();
        inputControlUI?.LoadSkills();
        this.RegisterListener(EventID.KillEnemy, (_, enemy) => OnEnemyDie((EnemyController)enemy!));
        CallEvery(SaveDataPlayerInGamePlay, SaveEvery, SaveEvery);
        CallEvery(CheckTime, 1, 1);
        DriveFighters();
    }

    /// <summary>Where the machine has slept, what the battle brings would else count for a round of events that is over.</summary>
    void CheckTime()
    {
        if (UtilityGame.TimeMissed < UtilityGame.MostMissed || Clock.RealTime < nextQuestion) return;
        nextQuestion = Clock.RealTime + SecondsBetweenQuestions;
        ServerManager.Instance?.GetTime(static reply =>
        {
            if (UtilityGame.TryConvertStringTime(reply, out var now)) UtilityGame.currentTimeServerTimeZoneZero = now;
        });
    }

    /// <summary>From now on every fighter is told of each frame and step; there is no other way into them.</summary>
    protected void DriveFighters()
    {
        Streams.EveryFrame.Subscribe(this, static (_, mode) => mode.UpdateMode(mode.Clock.Frame)).AddTo(this);
        Streams.EveryStep.Subscribe(this, static (_, mode) => mode.FixedUpdateCharacter(mode.Clock.StepNumber)).AddTo(this);
    }

    protected override void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus && Clock.Scale > 0 && !ModeManager.Instance.IsFightingMode && !TutorialUiManager.Instance.isPlaying) PauseGame();
    }

    protected override void OnDestroyed() => mapInstance?.Destroy();

    /// <summary>Better now than in the middle of the fight.</summary>
    public static void ClearUnuseData() => Garbage.CollectBeside();

    // ---- pausing and saving ----

    /// <summary>An ending cannot be paused: the dialog's way home would throw a won battle away.</summary>
    public void PauseGame()
    {
        if (isFinishGame) return;
        Click();
        controlUI.OpenSetting();
        UtilityGame.PauseGame();
    }

    public void ResumeGame()
    {
        Click();
        controlUI.CloseSetting();
        UtilityGame.UnPauseGame();
    }

    protected static void Click() => SoundManager.Instance.PlayAudioSE(TypeSoundSE.ClickButton);

    /// <summary>Keeps the hero's level and experience, whatever becomes of the battle. A hero on trial is nobody's.</summary>
    public void SaveDataPlayerInGamePlay()
    {
        if (GameManager.Instance.isTryingHero) CancelCalls(nameof(SaveDataPlayerInGamePlay));
        else GameManager.Instance.UpdateLevelPlayer(mController.Level.Lv, MathF.Truncate(mController.Level.ExpCurrent));
    }

    public void SetAutoStateMode()
    {
        var manager = GameManager.Instance;
        if (!manager.IsActiveAutoMode || !manager.IsEnableAutoButton) manager.isActivedAutoAttack = manager.isActivedAutoSkill = false;
    }
}
