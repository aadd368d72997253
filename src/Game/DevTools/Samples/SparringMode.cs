namespace Tavro.DevTools;

/// <summary>A battle that never ends, in the first section of a map: the selected hero against whoever is called in.</summary>
public sealed class SparringMode : StageMode
{
    const float NextAfter = 2, PartnerAt = 2.5f;

    /// <summary>How often the hero has died.</summary>
    [Live] public int deaths;

    Action<SparringMode>? begin;
    int? partner;
    PlayerController? rival;

    /// <summary>Goes there with the next step; the map counts from 0.</summary>
    public static void Open(int map = 0, TypeLevelMap difficulty = TypeLevelMap.Normal, Action<SparringMode>? begin = null)
    {
        ModeManager.Instance.CurrentModePlay = TypeMode.PVEMode;
        DataSceneManager.Instance.SaveDataPVE(difficulty, map, 0, false, 1, 1, 0);
        World.Current.ChangeScene(() =>
        {
            var scene = Templates.Current.Get("Gallery/Sparring").CopyAsleep();
            scene.GetInChildren<SparringMode>(true)!.begin = begin;
            return scene;
        });
    }

    /// <summary>Calls an enemy in as a wave would, at its own place or on this x. Its level counts from 0.</summary>
    public EnemyController Spawn(int id, int level = 0, bool isSpecial = false, float? x = null)
    {
        ManagerMapBase.numEnemy++;
        var enemy = managerMapBase.SpawnPoint[0].SpawnEnemy(id, level, isSpecial);
        if (x is { } place) enemy.Position = enemy.Position with { X = place };
        return enemy;
    }

    /// <summary>Makes it a duel. The other hero is the only enemy, and waits for control.</summary>
    public void Challenge(PlayerController hero)
    {
        (rival, hero.isEnemy, ModeManager.Instance.CurrentModePlay) = (hero, true, TypeMode.Ladder);
        AddEnemy(hero);
    }

    public override PlayerController? GetEnemy() => rival;

    protected override PendingPay Outcome => new LostStage { items = Gains };

    protected override void FixedUpdateCharacter(long time)
    {
        base.FixedUpdateCharacter(time);
        rival?.FixedUpdateCharacter(time);
    }

    protected override void LoadSceneData()
    {
        base.LoadSceneData();
        objMap = DataSceneManager.Instance.map;
    }

    protected override void InitMap()
    {
        base.InitMap();
        lengthSpawnPoint = 1;
        ManagerSpawnEnemyBase.controls = managerMapBase.SpawnPoint[0];
        managerMapBase.posStartPlayer.Position = new Vector3(-1.5f, 0, 0);
        SetGoNext(false);
    }

    protected override void OnStart()
    {
        base.OnStart();
        begin?.Invoke(this);
    }

    /// <summary>This enemy comes again whenever it is gone, against a hero who is healed before it can die.</summary>
    public void SparWith(int id)
    {
        partner = id;
        CallLater(CallPartner, .1f);
        CallEvery(mController.RecoveryFullHP, .5f, .5f);
    }

    /// <summary>As strong as the enemies of the stage that a hero of this level has come to.</summary>
    void CallPartner()
    {
        var stages = MapLevelManager.Instance.listAllMap.SelectMany(static map => map.listMapState).ToList();
        var stage = stages[Math.Min(dataHero.l, stages.Count - 1)];
        Spawn(partner!.Value, (int)stage.ListDataSpawnEnemy[0].dataSpawnPoint[0].dataEnemyOfTurn[0].randomLevel.X, x: PartnerAt);
    }

    public override void CheckTotalEnemy()
    {
        if (partner is not null && ManagerMapBase.numEnemy <= 0) CallLater(CallPartner, NextAfter);
    }

    public override void GameOver(bool isEnemy)
    {
        deaths++;
        if (partner is not null) this.StartDelayMethod(NextAfter, () => mController.ReviveGameOver());
    }

    public override int GetDifficultId() => UtilityGame.GetTypeMapId(typeMap);

    public override void UpdateUI() => controlUI.UpdateUI();

    public override void ReplayGame() => Open(mapId, typeMap, begin);
}
