/*
 * Runs a battle whose enemies stand along the sections of one map. LoadStage takes in the stage,
 * InitBattleData turns its waves into DataEnemyState, and InitMap deals them out to the map's
 * spawn points and counts them. InitBattleData must therefore run before InitMap and
 * InitPoolEnemy, and InitMap before InitPlayer and OnStart, which use the map. After that
 * CheckTotalEnemy counts totalEnemy down to the win.
 */
namespace Tavro.Battle;

/// <summary>A battle along the sections of a map, which ends with the last enemy that was planned for it.</summary>
public abstract class StageMode : ManagerModeBase
{
    [Live] public TypeLevelMap typeMap;
    [Live] public int mapId, stageId;

    /// <summary>The stage's waves as they were designed, and as they were drawn for this battle.</summary>
    [Live] protected List<DataSpawnEnemy> listSpawnPoint = [];

    [Live] public StateDataInMap DataEnemyState = new();
    [Live] public ManagerMapPVE managerMapBase = null!;

    protected int totalEnemy;

    public int TotalEnemyRemaining => totalEnemy;

    public override TypeLevelMap LevelMap => typeMap;

    /// <summary>What the hand-over says of every stage.</summary>
    protected override void LoadSceneData()
    {
        var handOver = DataSceneManager.Instance;
        (typeMap, mapId, stageId) = (handOver.typeLevelMap, handOver.mapId, handOver.stageId);
        handOver.SetDataPlayer();
        dataHero = handOver.dataPlayer!;
    }

    /// <summary>
    /// The map may be null: InitMap then copies map 0.
    /// </summary>
    protected void LoadStage(SpawnPoint stage, string music, SceneObject? map)
    {
        (listSpawnPoint, objMap) = (stage.ListDataSpawnEnemy, map);
        SoundManager.bgmAudio = Templates.Current.Assets.Get<SoundClip>(music);
        // Most often the loading scene has brought it up already.
        if (SoundManager.Instance.audioPlayBgm.Clip != SoundManager.bgmAudio) SoundManager.Instance.PlayAudioBGM();
    }

    protected override void InitBattleData() => DataEnemyState.SetSpawnPointEnemy(listSpawnPoint);

    protected override void InitMap()
    {
        mapInstance = (objMap ?? DataSceneManager.FindMapPVE(0)).CopyAsleep();
        managerMapBase = mapInstance.Get<ManagerMapPVE>()!;
        managerMapBase.BeAt(stageId);
        // Waves and spawn points are paired by index, and the shorter list decides. With 5 waves
        // and 4 points, 4 are dealt out; the fifth is not counted either, so the win does not wait
        // for it.
        lengthSpawnPoint = Math.Min(DataEnemyState.spawnPoinEnemy.Count, managerMapBase.SpawnPoint.Count);
        for (var i = 0; i < lengthSpawnPoint; i++)
        {
            managerMapBase.SpawnPoint[i].listTurnEnemy = DataEnemyState.spawnPoinEnemy[i];
            totalEnemy += DataEnemyState.spawnPoinEnemy[i].CountEnemy();
        }
        World.Scene.Add(mapInstance);
        typeGround = managerMapBase.typeGround;
        typeGameOver = TypeGameOver.HealthOver;
        HideHurt();
        SetGoNext(true);
    }

    protected override void InitPlayer()
    {
        base.InitPlayer();
        mController.Position = managerMapBase.posStartPlayer.Position;
        mController.GamePlayStart();
    }

    protected override void InitPoolEnemy()
    {
        foreach (var id in DataEnemyState.listIdEnemy) PoolOf(id);
    }

    protected override void OnStart()
    {
        base.OnStart();
        UtilityGame.UnPauseGame();
        managerMapBase.SetPosCamera();
    }

    /// <summary>
    /// The row is looked up once and kept. One past the table's end gives way to the first row, or
    /// to a fresh one if the table is empty; that is kept too, so the error is logged once.
    /// </summary>
    public override DataGameDifficult GetGameDifficult()
    {
        if (dataGameDifficult is not null) return dataGameDifficult;
        var (rows, row) = (ObjectDataManager.Instance.listDataGameDifficult, UtilityGame.GetTypeMapId(typeMap));
        if (row < rows.Count) return dataGameDifficult = rows[row];
        Log.Error($"The table of difficulties has no row for {typeMap}");
        return dataGameDifficult = rows.FirstOrDefault() ?? new DataGameDifficult();
    }

    /// <summary>
    /// Expects one call for each counted enemy. With 3 left, two calls return at 2 and 1, and the
    /// third goes on to the win.
    /// </summary>
    public override void CheckTotalEnemy()
    {
        if (--totalEnemy > 0) return;
        IsCleared = true;
        FellChildren();
        // Who fell right before the last enemy rises to cheer.
        if (mController.isDead && !canBackToMenu) mController.ReviveGameOver();
        CheckToWin();
    }

    /// <summary>
    /// Asking moves the count on: with 3 waves and countSpawn at 0, the calls give false, false,
    /// true.
    /// </summary>
    public override bool CheckHaveTurn() => ++countSpawn >= lengthSpawnPoint;
}
