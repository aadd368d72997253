namespace Tavro.Battle;

/// <summary>A map that is one field between two gates, with one spawner.</summary>
public abstract class FieldMap<TSpawner> : ManagerMapBase where TSpawner : ManagerSpawnEnemyBase
{
    public TSpawner SpawnPoint = null!;

    public override void SetPosCamera() => ManagerStateCamera.Instance.UpdatePosGate(SpawnPoint.posGateLeft.Position.X, SpawnPoint.posGateRight.Position.X);
}

/// <summary>The Last Field. Its mode does the counting, and counts everybody.</summary>
public sealed class ManagerMapSurvival : FieldMap<ManagerSurvivalSpawnEnemy>;

/// <summary>The stage before the trick door. It knows when a round is over.</summary>
public sealed class ManagerMapTrickMode : FieldMap<ManagerTrickModeSpawnEnemy>
{
    public Action? finishRound;

    /// <summary>Who has fallen in this round, kept for a tester whose round does not end.</summary>
    [Live] public string log = "";

    public void SpawnEnemyMap(List<SpawnPointEnemy> points)
    {
        numEnemy = ManagerTrickModeSpawnEnemy.Entries(points).Count(static entry => !entry.isSpec);
        (log, isEndTurn) = ("", false);
        SpawnPoint.StartSpawn(points);
    }

    public override void EnemyDie(EnemyController enemy)
    {
        if (GameManager.Instance.isTest) log += $"{enemy.Object.Name}_{enemy.dontCountDie}_{numEnemy}, ";
        base.EnemyDie(enemy);
        if (enemy.dontCountDie || numEnemy != 0) return;
        isEndTurn = true;
        ManagerModeBase.Instance.FellChildren();
        finishRound?.Invoke();
    }

    public void DebugTrickMode()
    {
        if (log != "") Log.Info(log);
    }
}
