namespace Tavro.BattleUI;

/// <summary>One stage of the campaign at one difficulty, and the way into its battle.</summary>
public sealed partial class ControlRequestMap : ControlRequestMapBase
{
    /// <summary>The loading cover comes down meanwhile.</summary>
    const float StartDelay = .2f;

    static readonly Colour usual = Colour.Parse("#b9a9cf"), tooHigh = Colour.Parse("#ff8a8a");

    public RankingPVEOut rankingPVE = null!;

    /// <summary>How fast one has to be for the whole pay.</summary>
    public Label lbThreeStars = null!;

    /// <summary>From the easiest to the hardest.</summary>
    public LevelMapButtonView[] buttonLevelMap = [];

    /// <summary>For whom the stage is meant.</summary>
    public Label heroLevel = null!;

    /// <summary>The way to the bag, which has to be open.</summary>
    public SceneObject toBag = null!;

    /// <summary>Is seen in the test mode only.</summary>
    public SceneObject? cheat;

    [Live] public int stageId, indexMap;
    [Live] public TypeLevelMap typeMap;
    [Live] public bool isHasPowerUp;

    /// <summary>Whoever has paid gets the battle.</summary>
    public override bool CanClose => !isClickedStart;

    public bool IsMastered => Maps.IsMastered(typeMap, indexMap, stageId);

    static MapLevelManager Maps => MapLevelManager.Instance;

    protected override void OnWake()
    {
        foreach (var (button, difficulty) in buttonLevelMap.Zip(UtilityGame.listTypeMap))
            (button.valueAction, button.callBackClick) = (difficulty, ClickLevelMap);
        this.RegisterListener(EventID.LevelUp, (_, _) => ShowHeroLevel());
    }

    // ---- filling ----

    /// <summary>The hero may come back from raising his gear, or with a thing that he has made.</summary>
    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        ShowHeroLevel();
        toBag.Active = ModeManager.Instance.CanUnlockAccessory;
        foreach (var thing in listItemsRecipes) thing.ShowOwned();
    }

    void ShowHeroLevel()
    {
        heroLevel.Text = UtilityGame.Text("stage_for_level", Maps.LevelFor(typeMap, indexMap, stageId));
        heroLevel.Ink = Maps.IsFarAbove(typeMap, indexMap, stageId) ? tooHigh : usual;
    }

    public override void SetInfoRequest(
        TypeLevelMap typeMap, int indexMap, int stageId, string titleMap, string desMap, float rwGold, float rwExp, int vStamina)
    {
        isClickedStart = false;
        (this.typeMap, this.indexMap, this.stageId, stamina) = (typeMap, indexMap, stageId, vStamina);
        txttitleMap?.Text = $"{titleMap} {LevelMapSelect.NameOf(indexMap, stageId)}";
        txtdesMap?.Text = desMap;
        txtRewardGold?.Text = Reward("stage_pays_gold", rwGold);
        txtRewardExp?.Text = Reward("stage_pays_exp", rwExp);
        txtNumStatmina?.Text = (-stamina).ToString();
        var stage = Maps.GetDataStageRaw(indexMap, stageId);
        lbThreeStars.Text = BattleTexts.ThreeStars(stage.timeInMap, stage.time3Star);
        ShowBanner();
        ShowHeroLevel();

        btnSkipBattle?.UsableUnless(IsMastered ? null : UtilityGame.Format(UtilityGame.NotificationMustComplete, UtilityGame.GetLocalizeTypeLevelMap(typeMap)));
        notiSkip?.Active = !IsMastered;
        cheat?.Active = GameManager.Instance.isTest;

        InitButtonStatePerStage();
        Highlight(typeMap);
        ShowAccessoriesInMap(typeMap, indexMap, stageId);
        rankingPVE.GetRankPVE(typeMap, indexMap, stageId);
    }

    /// <summary>The battle pays whole coins and points.</summary>
    static string Reward(string sentence, float amount) => XMathf.ToUITextFormat(
        UtilityGame.Format(Localize.GetLocalizedString(sentence), XMathf.ToUITextFormat(BattleTexts.Gain((long)amount), "FFF6DE")), "B9A9CF");

    // ---- difficulties ----

    public void ClickLevelMap(TypeLevelMap typeMap)
    {
        // Filling anew would let the start that is under way be paid again.
        if (typeMap != TypeLevelMap.None && !isClickedStart) RequestSelectMap(typeMap, indexMap, stageId);
    }

    void InitButtonStatePerStage()
    {
        foreach (var button in buttonLevelMap)
        {
            button.EnableButton(Maps.IsOpen(button.valueAction, indexMap, stageId));
            button.stars.Count = Maps.GetMapStar(indexMap, stageId, button.valueAction);
        }
    }

    void Highlight(TypeLevelMap chosen)
    {
        foreach (var button in buttonLevelMap) button.OnClickSelect(button.valueAction == chosen);
    }

    // ---- playing ----

    public override void PlayGame()
    {
        if (isClickedStart) return;
        if (!Menu.CheckOrTell(TypeTabShop.Stamina, stamina)) return;
        if (GameManager.Instance.dataPlayerCreated.Inventory.IsDropInGame) Play();
        else this.PostEvent(EventID.ShowFullSlotPopup, new FullSlotOutbound { callBackPlay = Play, typeSlot = TypeResources.Materials });
    }

    void Play()
    {
        StartGame();
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventPlayPVENormal, $"{typeMap}_{indexMap * 1000 + stageId}");
    }

    public override void StartGame()
    {
        if (isClickedStart) return;
        Highlight(TypeLevelMap.None);
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.StartGame);
        isClickedStart = true;
        GameManager.Instance.SubStatmina(stamina);
        CallLater(EnterBattle, StartDelay);
        Menu.TurnOnLoading();
    }

    void EnterBattle()
    {
        isHasPowerUp = false;
        Maps.StartMapLevel(typeMap, indexMap, stageId, isHasPowerUp);
    }

    /// <summary>The campaign sells its power-ups in this window, and gives none for a video.</summary>
    public void StartGameWithVideo() { }

    // ---- other windows, which lead back here ----

    public void GoToGear() => Manager?.OpenPopupAndCloseParent(TypeWindowInMainMenu.Update);

    public void GoToSkills() => Manager?.OpenPopupAndCloseParent(TypeWindowInMainMenu.Skill);

    public void GoToBag() => Manager?.OpenPopupAndCloseParent(TypeWindowInMainMenu.Accessories);

    public void SkipButtonOnClick() => Manager?.OpenPopupAndCloseParent(TypeWindowInMainMenu.SkipBattlePVE);

    public void OpenNotiSkipPVE() =>
        Menu.OpenInfoPopup(Localize.GetLocalizedString("notification_skip_battle_info"), Localize.GetLocalizedString("notification_skip_pve"), 50);

    public void CheatPassStage()
    {
        if (GameManager.Instance.isTest) Log.Try(() => Maps.DoneLevelStateGame(typeMap, indexMap, stageId, 3, 180, 180, 1000, 100));
    }
}
