using System.Collections.Immutable;

namespace Tavro.Battle;

/// <summary>
/// Round after round before the trick door. The hero strikes the switch, two wheels say how hard and how rich the round is, and a stage
/// of the campaign comes out of the rifts. This file has the rounds.
/// </summary>
public sealed partial class ManagerTrickMode : EndlessMode
{
    const float Breath = 2;
    const int HighestTestRound = 500;

    /// <summary>The elites and bosses, who never trade their numbers.</summary>
    static readonly ImmutableArray<int> enemyF = [6, 14, 22, 30, 7, 15, 23, 31, 38, 46];

    public SoundClip bgAudioSpin = null!, bgAudioPlay = null!;
    public ManagerMapTrickMode managerMapBase = null!;
    public ControlSpinDifficultMap spinMap = null!;
    public ControlSpinDifficultReward spinReward = null!;
    public SetupSpinTrickMode boxSpinMap = null!;
    public DorTrickModeController dorTrickModeController = null!;
    public NumberRoundController numberRoundController = null!;
    public TvTrickModeController tvTrickModeController = null!;
    public TextRenderer textMap = null!, textReward = null!;
    public StageView stageView = null!;
    public TextField? cheatRound;

    /// <summary>In the order of the table of bonuses.</summary>
    public List<SceneObject> bonusInGames = [];

    [Live] public int mapId;

    /// <summary>What the second wheel has drawn, as <see cref="EndlessMode.difficult"/> is the first one's.</summary>
    [Live] public int difficultGold;

    /// <summary>The round's waves as they were designed, and as they were drawn.</summary>
    [Live] public List<DataSpawnEnemy> listSpawnPoint = [];

    [Live] public StateDataInMap DataEnemyState = new();

    [Live] public int Round { get; set; } = 1;

    /// <summary>The seconds of the whole run, the wheels' too.</summary>
    public int timeTrickMode => TotalTimePlay;

    public int stageId => Math.Max((Round - 1) % UtilityGame.MAX_STAGE_IN_MAP, 0);

    public override TypeLevelMap LevelMap => (TypeLevelMap)difficult;

    public override Component? Switch => boxSpinMap.singleTrigger ? boxSpinMap : null;

    protected override TypeMode Mode => TypeMode.TrickMode;

    protected override float RateDropSoul => Design.trickModePlayCondition.rateDropSoul;

    protected override IEnumerable<ItemRangeAndRate> Gifts => Design.listDataTrickModeVideoReward.Select(gift => Grown(gift, Round));

    ControlUITrickMode Hud => (ControlUITrickMode)controlUI;

    public override DataGameDifficult GetGameDifficult() => dataGameDifficult = DifficultyRow(difficult - 1);

    public override DataGameDifficult GetGameDifficultReward() => DifficultyRow(difficultGold - 1);

    /// <summary>Any stage of any map may come.</summary>
    public override void Preload(Preloader ahead)
    {
        base.Preload(ahead);
        foreach (var map in MapLevelManager.Instance.listAllMap)
        {
            map.listMapState.ForEach(stage => Preload(ahead, stage, null));
            ahead.ClearAway();
        }
    }

    // ---- beginning ----

    protected override void InitBattleTime() => TotalTimePlay = DataSceneManager.Instance.isSkipTrickMode ? Record.skipTimeTrickMode : 0;

    protected override void OnWake()
    {
        base.OnWake();
        managerMapBase.finishRound += FinishRound;
        boxSpinMap.setupSpin += StartSpin;
    }

    protected override void OnStart()
    {
        base.OnStart();
        AnalyticManager.LogScenceTitle("Game Trick Mode");
        if (DataSceneManager.Instance.isSkipTrickMode)
        {
            Round = Record.skipRoundTrickMode;
            AddValueResourcesCommon(TypeResourcesValue.Gold, Record.skipGoldTrickMode);
            InitAddExpToPlayer(Record.skipExpTrickMode);
        }
        ShowRound();
        AwaitSwitch();
        StartRoutine(TimeCountOver());
    }

    IEnumerator<Wait> TimeCountOver()
    {
        for (; ; TotalTimePlay++)
        {
            ShowTime();
            yield return Wait.Seconds(1);
        }
    }

    void AwaitSwitch()
    {
        textMap.Text = textReward.Text = "";
        Hud.ResetUiMapReward();
        stageView.Watch(true);
    }

    void ShowRound()
    {
        numberRoundController.SetNumber(Round);
        Hud.SetUiRound(Round);
    }

    public void CheatRound()
    {
        if (!GameManager.Instance.isTest || !int.TryParse(cheatRound?.Text, out var typed)) return;
        Round = Math.Clamp(typed, 1, HighestTestRound);
        ShowRound();
    }

    // ---- the wheels ----

    public void StartSpin()
    {
        if (isFinishGame) return;
        dorTrickModeController.Open();
        (spinReward.Object.Active, spinMap.Object.Active) = (false, true);
        StartRoutine(DelaySpinMap());
    }

    IEnumerator<Wait> DelaySpinMap() => AfterBreath(SpinMap);
    IEnumerator<Wait> DelaySpinReward() => AfterBreath(SpinReward);
    IEnumerator<Wait> DelayFinishSpin() => AfterBreath(FinishSpin);
    IEnumerator<Wait> DelayNextRound() => AfterBreath(NextRound);

    static IEnumerator<Wait> AfterBreath(Action next) => Extensions.Delay(Breath, next);

    public void SpinMap()
    {
        numberRoundController.Object.Active = false;
        dorTrickModeController.OpenDifficult();
        spinMap.Rotate(() =>
        {
            difficult = (int)spinMap.TypeLevelMap;
            Hud.SetUiLevelMap(Announce(spinMap, textMap, Hud.txtLevelMap));
            StartRoutine(DelaySpinReward());
        });
    }

    public void SpinReward()
    {
        dorTrickModeController.OpenPrize();
        (spinMap.Object.Active, spinReward.Object.Active) = (false, true);
        spinReward.Rotate(() =>
        {
            difficultGold = (int)spinReward.TypeLevelMap;
            Hud.SetUiLevelReward(Announce(spinReward, textReward, Hud.txtLevelReward));
            StartRoutine(DelayFinishSpin());
        });
    }

    /// <summary>On the board and above it, in the colour that the wheel has for it.</summary>
    string Announce(ControlSpinDifficult wheel, TextRenderer line, Label chip)
    {
        tvTrickModeController.ActiveEffect();
        (line.Colour, chip.Ink) = (wheel.Ink, wheel.Ink);
        return line.Text = UtilityGame.GetLocalizeTypeLevelMap(wheel.TypeLevelMap);
    }

    public void FinishSpin()
    {
        SoundManager.Instance.AudioFadeChange(bgAudioPlay);
        PlayRound();
        dorTrickModeController.Close();
        numberRoundController.Object.Active = true;
        stageView.Watch(false);
    }

    /// <summary>Without a wheel, and as likely the easy row that no wheel has.</summary>
    public int RandomDifficult() => difficult = RandNumber.Random(1, (int)TypeLevelMap.Hell + 1);

    public int RandomDifficultGold() => difficultGold = RandNumber.Random(1, (int)TypeLevelMap.Hell + 1);

    // ---- the fight ----

    public void PlayRound()
    {
        RandomMap();
        SetMap();
        DataEnemyState = new StateDataInMap();
        DataEnemyState.SetSpawnPointEnemy(listSpawnPoint);
        managerMapBase.SpawnPoint.randomIdEnemy = Shuffle(DataEnemyState.listIdEnemy);
        managerMapBase.SpawnEnemyMap(DataEnemyState.spawnPoinEnemy);
    }

    /// <summary>A draw that reaches no map leaves the last one.</summary>
    public int RandomMap()
    {
        var (rows, drawn) = (Design.roundMapTrickModeData.data, RandNumber.Random(0, 100));
        if (rows[Math.Min(Round, rows.Count - 1)].rate.FindIndex(reach => reach >= drawn) is >= 0 and var map) mapId = map;
        return mapId;
    }

    public void SetMap()
    {
        var maps = MapLevelManager.Instance.listAllMap;
        DataSceneManager.Instance.typeLevelMap = LevelMap;
        listSpawnPoint = maps[Math.Clamp(mapId, 0, maps.Count - 1)].listMapState[stageId].ListDataSpawnEnemy;
    }

    /// <summary>For each of these kinds, the one whose numbers it takes.</summary>
    public static Dictionary<int, int> Shuffle(List<int> kinds)
    {
        List<int> others = [.. kinds];
        for (var one = 0; one < others.Count; one++)
        {
            var other = RandNumber.Random(0, others.Count);
            if (MayMove(others[one]) && MayMove(others[other])) (others[one], others[other]) = (others[other], others[one]);
        }
        return kinds.Zip(others).ToDictionary();

        static bool MayMove(int id) => !enemyF.Contains(id) && !Design.listBossCollection.Contains(id);
    }

    /// <summary>Every potion comes in the same bag here, and one of them is poison.</summary>
    public override BonusInGame? DropBonus(Vector3 position, bool isPVP)
    {
        var table = Design.rateDropTrickMode;
        if (table.rate <= RandNumber.Random01()) return null;
        var drawn = RandNumber.Random01();
        if (bonusInGames.ElementAtOrDefault(table.data.FindIndex(threshold => drawn < threshold)) is not { } template) return null;
        var bonus = Drop<BonusInGame>(template, position, PickupDepth);
        bonus.spriteRender.Image = spriteBonusInGames;
        bonus.ThrowBonus();
        return bonus;
    }

    /// <summary>A round counts even if the hero falls with its last enemy or before the next begins, so the next one's number comes at once.</summary>
    public void FinishRound()
    {
        if (isSettled) return;
        Round++;
        ShowRound();
        KeepBestRound();
        managerMapBase.SpawnPoint.StopSpawn();
        if (isFinishGame)
        {
            KeepOutcome();
            return;
        }
        // Who shoots, or leaves the fighting to auto-play, would go without most of the pay.
        StartRoutine(FetchPickups(Breath));
        StartRoutine(DelayNextRound());
    }

    void KeepBestRound()
    {
        if (Record.roundBestTrickMode >= Round) return;
        (Record.roundBestTrickMode, isRecord) = (Round, true);
        GameManager.Instance.SaveDataPlayer();
    }

    public void NextRound()
    {
        SoundManager.Instance.AudioFadeChange(bgAudioSpin);
        AwaitSwitch();
        boxSpinMap.SetupSpin();
    }
}
