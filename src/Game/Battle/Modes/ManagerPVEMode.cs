namespace Tavro.Battle;

/// <summary>One stage of the campaign against the clock.</summary>
public partial class ManagerPVEMode : StageMode
{
    /// <summary>Enemies are this much weaker in the stage that the hero has just lost.</summary>
    const float Mercy = -.1f;

    public TutorialWinGame? tutorialWinGame;
    public TutorialGiftBonus? tutorialGiftBonus;

    /// <summary>More seconds than this must be left.</summary>
    [Live] public int timeTo3Star, timeTo2Star;

    protected virtual TypeMode Mode => TypeMode.PVEMode;

    /// <summary>Its boss fights here.</summary>
    public bool IsLandsEnd => Mode == TypeMode.PVEMode && stageId == UtilityGame.MAX_STAGE_ID;

    /// <summary>As the player reads it.</summary>
    public virtual string Title => TitleOf(mapId, stageId);

    public static string TitleOf(int map, int stage) => $"{ControlMapLevel.NameOf(map)} {LevelMapSelect.NameOf(map, stage)}";

    /// <summary>What is said over its beginning, if anything: what sets it apart from its neighbours.</summary>
    public virtual string Chapter => ChapterOf(mapId, stageId);

    public static string ChapterOf(int map, int stage) => Localize.GetLocalizedString($"stage_chapter_{map}_{stage}");

    /// <summary>A sentence below it.</summary>
    public virtual string Line => LineOf(mapId, stageId);

    public static string LineOf(int map, int stage) => Localize.GetLocalizedString($"stage_line_{map}_{stage}");

    /// <summary>What it costs to begin this stage again from within it.</summary>
    protected virtual int StaminaCost => Stage.stamina;

    public override IEnumerable<Item> PriceOfReplay => [Item.Of(TypeResourcesValue.Stamina, StaminaCost)];

    /// <summary>Counted through all maps.</summary>
    int StageIndex => mapId * UtilityGame.MAX_STAGE_IN_MAP + stageId;

    int StageKey => MapLevelManager.StageKey(typeMap, mapId, stageId);

    MapLevel Stage => MapLevelManager.Instance.GetDataStageRaw(mapId, stageId);

    public override int GetDifficultId() => UtilityGame.GetTypeMapId(typeMap);

    public override void Preload(Preloader ahead)
    {
        base.Preload(ahead);
        PreloadStage(ahead, DataSceneManager.Instance);
    }

    protected virtual void PreloadStage(Preloader ahead, DataSceneManager handOver)
    {
        Preload(ahead, MapLevelManager.Instance.GetDataStageRaw(handOver.mapId, handOver.stageId), handOver.map);
        if (HeroOpenedBy(handOver.mapId, handOver.stageId) is not { } hero) return;
        ahead.Template(UnlockHero);
        ControlUIUnlockHero.Preload(ahead, hero);
    }

    protected override void OnWake()
    {
        ModeManager.Instance.CurrentModePlay = Mode;
        base.OnWake();
    }

    protected override void LoadSceneData()
    {
        base.LoadSceneData();
        var handOver = DataSceneManager.Instance;
        BuffMultiStatsEnemy = StageKey == GameManager.Instance.currentDataPlayer.stageIdLose ? Mercy : 0;
        SetRatioResources(handOver.ratioGold, handOver.ratioExp);
        (rateDropEventCoin, dataPowerUp) = (handOver.rateDropEventCoin, handOver.dataPowerUp);
        LoadStageRules();
    }

    /// <summary>The waves, the bonus and the times, which a raid has from its own tables.</summary>
    protected virtual void LoadStageRules()
    {
        var (stage, difficulty) = (Stage, GetGameDifficult());
        LoadStage(stage, stage.bgAudio, DataSceneManager.Instance.map);
        (bonusGold, bonusEXP) = ((int)(stage.rwGold * difficulty.gold), (int)(stage.rwExp * difficulty.exp));
        (timeToFinish, timeTo2Star, timeTo3Star) = (stage.timeInMap, stage.time2Star, stage.time3Star);
        bestTime = BestTimeOf(typeMap, mapId, stageId);
    }

    protected override void InitMap()
    {
        base.InitMap();
        managerMapBase.FitSections();
        InitItemDropOnPVE();
    }

    protected override void InitPlayer()
    {
        base.InitPlayer();
        mController.autoController.CheckAutoPlayer();
    }

    public override void UpdateUI()
    {
        SetAutoStateMode();
        controlUI.UpdateUI();
        this.StartDelayMethod(.1f, TryEnableAuto);
    }

    void TryEnableAuto()
    {
        if (GameManager.Instance.IsActiveAutoMode) controlUI.EnableAutoMode();
    }

    protected override void OnStart()
    {
        base.OnStart();
        CallEvery(TimeCountOver, 1, 1);
        StartAnalyticMode();
    }

    protected virtual void StartAnalyticMode() => AnalyticManager.LogScenceTitle($"Game state {typeMap} {mapId}-{stageId}");

    /// <summary>The last blow stops it, or the cheering would cost a star. It goes on through a defeat, though time can no longer run out then.</summary>
    void TimeCountOver()
    {
        if (isWinGame) return;
        CountSecond();
        if (TotalTimePlay >= timeToFinish && !isFinishGame)
        {
            (isFinishGame, typeGameOver) = (true, TypeGameOver.TimeOver);
            LoseGame();
        }
        ShowTime();
    }

    protected override int SecondsShown => Math.Max(timeToFinish - TotalTimePlay, 0);

    // ---- leaving ----

    public override void ReplayGame()
    {
        if (isLockChange) return;
        var stamina = StaminaCost;
        if (!ResourcesUtil.Instance.CheckOrSuggest(Item.Of(TypeResourcesValue.Stamina, stamina))) return;
        GameManager.Instance.SubStatmina(stamina);
        Replay(NameScene.gameplayPVEMode);
    }

    public virtual void NextToMap()
    {
        if (isLockChange) return;
        PopupManager.Instance.CloseAllPopups();
        SceneManager.Instance.eventChangeScene = isWinGame ? TypeEventScene.OpenStage : TypeEventScene.OpenMap;
        Leave(NameScene.mainMenu);
    }

    /// <summary>The main menu then leads to this stage in place of the next.</summary>
    public void LeaveFor((TypeLevelMap Difficulty, int Map, int Stage) chosen)
    {
        if (isLockChange) return;
        DataSceneManager.Instance.chosenStage = chosen;
        NextToMap();
    }

    (PendingPay, DataPlayer)? Unread => paid is not WonStage won ? null : (won, GameManager.Instance.currentDataPlayer);

    public void TryHero(int hero)
    {
        if (isLockChange) return;
        ControlUICreateCharacter.PrepareTrial(hero);
        (DataSceneManager.Instance.isVisiting, DataSceneManager.Instance.unread) = (true, Unread);
        Leave(NameScene.gameplayHeroTryingMode);
    }

    public void MeetHero(int hero)
    {
        if (isLockChange) return;
        DataSceneManager.Instance.LeadToHero(hero);
        DataSceneManager.Instance.unread = Unread;
        Leave(NameScene.SelectCharacter);
    }

    /// <summary>The main menu leads past what makes the hero stronger, and then back to this stage.</summary>
    public void GrowFirst() => BackMenu(TypeEventScene.GrowFirst);

    public void OpenAccessories() => BackMenu(TypeEventScene.OpenAccessories);

    public void OpenUpgradeChar() => BackMenu(TypeEventScene.OpenUpdateChar);

    public void OpenUpgradeSkill() => BackMenu(TypeEventScene.OpenUpgradeSkill);

    // ---- the result ----

    protected void ShowResult(DataWinLosePVE result)
    {
        controlUI.SetValueWinLose(result);
        controlUI.OpenWinLoseDialog();
    }

    public override void OnClickGift() => OfferGift(ObjectDataManager.Instance.listDataVideoRewardInGame[StageIndex].itemRangeAndRates);

    /// <summary>The first five stages would be spared, but nobody writes the hand-over's mode.</summary>
    public override void ShowAdmod()
    {
        if (DataSceneManager.Instance.typeMode != TypeMode.PVEMode || mapId > 0 || stageId >= 5) base.ShowAdmod();
    }
}
