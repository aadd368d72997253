/*
 * Shows the stages of the raid chosen by mapId, which has to be set before the window opens, and
 * lets the player fight or skip them. Play and Skip both pass through CanPay, which checks and
 * complains, and Pay, which takes stamina and a turn and leaves the chosen stage in
 * DataSceneManager. Play then leaves for the battle and locks the window, while Skip stays and has
 * the win shown. The rows are ItemRaid cells that call back into this class.
 */
namespace Tavro.BattleUI;

/// <summary>One raid: the hero, the turns that are left today, and a row for each stage to play or to skip.</summary>
public sealed class ControlUIRaidInfo : AnimatorPanel, IShowsDay
{
    /// <summary>The raid that pays things, for which the bag must have room.</summary>
    const int ItemRaidId = 2;

    public Label lbTitle = null!, lbName = null!, lbLevel = null!, lvBattlePoint = null!, lbTurn = null!;
    public Sprite banner = null!;
    public SceneObject skinParent = null!;
    public CellList wrap = null!;
    public Button buyTurn = null!;

    [Live] public SkinPlayer skin = null!;
    [Live] public int mapId;

    bool isClickedStart;

    /// <summary>Whoever has paid gets the battle.</summary>
    public override bool CanClose => !isClickedStart;

    static GameManager Game => GameManager.Instance;
    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;
    static DataCreatePlayerInfo dataPlay => Game.GetDataCreatePlayerInfo();

    RaidTotalLevel Raid => MapLevelManager.Instance.listRaidMap[mapId];

    /// <summary>The last one that is open pays best.</summary>
    int BestStage => Raid.listMapState.FindLastIndex(static stage => Game.HeroLv.UILevel >= stage.levelRequier);

    /// <summary>
    /// A new level can open further stages, so the rows are rebuilt and not just the hero's
    /// figures.
    /// </summary>
    protected override void OnWake() => this.RegisterListener(EventID.LevelUp, (_, _) =>
    {
        UpdateInfoPlayer();
        ShowStages();
    });

    // ---- showing ----

    public override void Open()
    {
        if (IsOpened) return;
        base.Open();
        wrap.GoTo(BestStage);
    }

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        lbTitle.Text = Localize.GetLocalizedString(Raid.nameMap);
        banner.Image = Art.Of($"modes/raids/raid-{mapId}");
        ShowStages();
        Init();
    }

    /// <summary>
    /// The hero's figure is made on the first call and afterwards only brought up to date.
    /// </summary>
    public void Init()
    {
        (skin ??= SkinPlayer.Make(Game.selectedHeroId, skinParent)).UpdateInfoSkin(dataPlay);
        lbName.Text = Game.currentDataPlayer.Name;
        UpdateInfoPlayer();
        UpdateUiTurn();
        Game.SaveDataPlayerCreated();
    }

    void ShowStages() => wrap.Show<ItemRaid, int>(Enumerable.Range(0, Raid.listMapState.Count), OnUpdateItem);

    void OnUpdateItem(ItemRaid row, int stage)
    {
        row.Init(Raid.listMapState[stage], mapId, stage, () => Play(stage));
        // Lets the Enter key start one stage alone. If the stages ask for levels 5, 10 and 15, a
        // hero of level 12 gets it on index 1; if none is open, BestStage is -1 and no row has it.
        row.btnPlay.Get<AnswersEnter>()!.Enabled = stage == BestStage;
    }

    public void UpdateInfoPlayer() => (lbLevel.Text, lvBattlePoint.Text) = (BattleTexts.Level(Game.HeroLv.UILevel), Game.GetBattlePoint().ToString());

    public void UpdateUiTurn()
    {
        (lbTurn.Text, lbTurn.Ink) = (RaidTurns.Left(mapId).ToString(), BattleTexts.InkOfTurns(RaidTurns.Left(mapId)));
        // A click still says who may buy more.
        buyTurn.LooksOff = RaidTurns.ForSale(mapId) < 1;
        // Redraws the turns in the existing rows without filling them anew.
        foreach (var row in wrap.Cells<ItemRaid>()) row.ShowTurns();
    }

    public void ShowDay() => UpdateUiTurn();

    // ---- paying ----

    public void ShowPopupBuyTurn() => Menu.OfferTurns(RaidTurns.ForSale(mapId), RaidTurns.Price, count =>
    {
        RaidTurns.AddBought(mapId, count);
        UpdateUiTurn();
    });

    /// <summary>Tells the player of the first thing that is lacking.</summary>
    bool CanPay(int tickets)
    {
        // A battle already paid for blocks any further payment, by Play as by Skip.
        if (isClickedStart) return false;
        // The checks stop at the first that fails, so the player gets one message at a time. Room
        // in the bag is asked for in the item raid alone, and there for both materials and
        // fragments.
        if (RaidTurns.Left(mapId) >= 1)
            return Menu.CheckOrTell(TypeTabShop.Skip, tickets) && Menu.CheckOrTell(TypeTabShop.Stamina, UtilityGame.STAMINA_RAID)
                && (mapId != ItemRaidId || this.HasRoomOrTell(TypeResources.Materials) && this.HasRoomOrTell(TypeResources.FragmentRarityAccessory));
        // Buying turns does not go on to the battle; the player has to click again.
        ShowPopupBuyTurn();
        return false;
    }

    void Pay(int stage, bool isWon)
    {
        // Carries the choice to whatever settles the raid: isWinRaid is true for a skip, and false
        // for a battle that is still to be fought.
        var handOver = DataSceneManager.Instance;
        (handOver.idModeRaid, handOver.idStageRaid) = (mapId, stage);
        handOver.isWinRaid = isWon;
        Game.SubStatmina(UtilityGame.STAMINA_RAID);
        RaidTurns.Use(mapId);
    }

    void Play(int stage)
    {
        if (!CanPay(0)) return;
        Game.Together(() => Pay(stage, false));
        // Set once the payment is made; from here on CanClose is false, and nothing in this class
        // sets it back.
        isClickedStart = true;
        UpdateUiTurn();
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.StartGame);
        MapLevelManager.Instance.StartRaidLevel(Raid.listMapState[stage].typeMap, mapId, stage);
        Menu.TurnOnLoading();
    }

    public void Skip(int stage)
    {
        if (!CanPay(1)) return;
        // The ticket, the stamina, the turn and the quests are booked in one go.
        Game.Together(() =>
        {
            ResourcesUtil.Instance.SubResource(TypeResources.Resources, (int)TypeResourcesValue.Skip, 1, true);
            Pay(stage, true);
            Game.questManager.AddValueToQuest(QuestType.UseSkip, 1);
            Game.questManager.AddValueToQuest(QuestType.PlayRaid, 1);
        });
        // The window stays usable after a skip, so the turns must be redrawn for the next one.
        UpdateUiTurn();
        SceneMainMenu.controls!.CheckWinRaidMode();
    }
}

/// <summary>A window that only shows the three raids.</summary>
public sealed class ControlUIRaid : AnimatorPanel;
