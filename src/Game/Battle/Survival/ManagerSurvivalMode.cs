namespace Tavro.Battle;

/// <summary>Ever more and stronger enemies, until the hero falls or too many stand on the field. This file has a run's beginning and end.</summary>
public sealed partial class ManagerSurvivalMode : EndlessMode
{
    /// <summary>Enemies grow by their own tables here, so they are always those of Normal.</summary>
    const int RowOfDifficulty = 1;

    static readonly WorldSlot<bool> continues = new();
    static readonly WorldSlot<int> gold = new(), soul = new(), experience = new(), seconds = new();

    /// <summary>The next run goes on from the best one, with these four. They hold until the request sets them again.</summary>
    public static bool isUsedSkip { get => continues.Value; set => continues.Value = value; }

    public static int skipGold { get => gold.Value; set => gold.Value = value; }
    public static int skipSoul { get => soul.Value; set => soul.Value = value; }
    public static int skipExp { get => experience.Value; set => experience.Value = value; }
    public static int skipTime { get => seconds.Value; set => seconds.Value = value; }

    public override TypeLevelMap LevelMap => UtilityGame.GetTypeLevelMap(difficult);

    protected override TypeMode Mode => TypeMode.SurvivalMode;

    protected override string SurrenderQuestion => "surrender_survival";

    protected override float RateDropSoul => Design.dataSurvivalMechanic.rateDropSoul;

    protected override IEnumerable<ItemRangeAndRate> Gifts =>
        Design.listDataSurvivalVideoReward.Select(gift => Grown(gift, TotalTimePlay / gift.timeIncrease));

    public override DataGameDifficult GetGameDifficult() => dataGameDifficult ??= DifficultyRow(RowOfDifficulty);

    public override void Preload(Preloader ahead)
    {
        base.Preload(ahead);
        foreach (var kind in Design.listSurvivalEnemies) ahead.Template(Design.EnemyPath(kind.id));
    }

    // ---- beginning ----

    protected override void LoadSceneData()
    {
        base.LoadSceneData();
        bestTime = DataSceneManager.Instance.bestTimeSurvival;
        (enemyOverNumber, rateSpecialMonster) = (Design.dataSurvivalMechanic.enemyOverNumber, Design.dataSurvivalMechanic.rateSpecialMonster);
    }

    protected override void InitBattleTime() => TotalTimePlay = isUsedSkip ? skipTime : 0;

    protected override void InitBattleData() => SetListSpawns();

    protected override void InitPoolEnemy()
    {
        InitListIdEnemies();
        InitSkipBattle();
    }

    protected override void OnStart()
    {
        base.OnStart();
        AnalyticManager.LogScenceTitle("Game Servival Mode");
        StartRoutine(SpawnEnemies());
        CallEvery(TimeCountOver, 1, 1);
        ShowTime();
        if (isUsedSkip)
        {
            AddValueResourcesCommon(TypeResourcesValue.Gold, skipGold);
            InitAddExpToPlayer(skipExp);
        }
        this.RegisterListener(EventID.SpawnEnemy, (_, _) => IncreaseCountEnemies());
        this.RegisterListener(EventID.KillEnemy, (_, _) => DecreaseCountEnemies());
    }

    // ---- end ----

    /// <summary>Only the first cause counts, or children who hatch beyond the limit would put the end off for good.</summary>
    public override void GameOver(bool isEnemy)
    {
        if (isFinishGame) return;
        base.GameOver(isEnemy);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventSurvivalPlay, typeGameOver, TotalTimePlay / 60);
    }

    /// <summary>Gold and soul for the time survived.</summary>
    public Vector2 GetBonus()
    {
        var (prize, time) = (Design.survivalPrize, TotalTimePlay);
        if (time <= prize.minTime) return prize.minPrize;
        return time > prize.maxTime ? prize.maxPrize : prize.minPrize + prize.stepPrize * ((time - prize.minTime) / prize.stepTime);
    }

    protected override (int Gold, int Soul, int Exp) Bonus => GetBonus() is var bonus ? ((int)bonus.X, (int)bonus.Y, 0) : default;

    protected override SurvivalRun Outcome =>
        new() { items = Gains, seconds = TotalTimePlay, gold = goldEndGame, soul = gemEndGame, exp = expEndGame };

    public override void LoseGame()
    {
        var time = TotalTimePlay;
        var isRecord = time > bestTime;
        bestTime = Math.Max(bestTime, time);
        SaveBonusPlayer();
        UtilityGame.PauseGame();
        mController.autoController.RemoveAI();
        AnalyticManager.LogEndSurvival(time / 60);
        ShowResult(new DataWinLoseSurvival(time, bestTime, isRecord));
    }

    /// <summary>The next run is paid for in the menu.</summary>
    public override void ReplayGame() => BackMenu(TypeEventScene.OpenSurvival);

    /// <summary>Begins anew on the spot. It takes no turn and would repeat a continued run's gold, so no button may have it.</summary>
    public void ConfirmReplayYes()
    {
        if (!isLockChange) Replay(NameScene.gameplayServivalMode);
    }
}
