namespace Tavro.Enemies;

/// <summary>Sends all waves of a stage in one go, whatever becomes of them, and stronger with every round.</summary>
public sealed class ManagerTrickModeSpawnEnemy : ManagerSpawnEnemyBase
{
    const float SecondsBetween = 1;

    public ManagerTrickMode managerTrickMode = null!;

    /// <summary>The trick of this round: whose numbers each kind fights with. It keeps its own body.</summary>
    [Live] public Dictionary<int, int> randomIdEnemy = [];

    [Live] public List<SpawnPointEnemy> spawnPointEnemys = [];

    public static IEnumerable<DataEnemyInfo> Entries(List<SpawnPointEnemy> points) =>
        points.SelectMany(static point => point.turnEnemy).SelectMany(static turn => turn.dataEnemy);

    public void StartSpawn(List<SpawnPointEnemy> spawnPointEnemys)
    {
        this.spawnPointEnemys = spawnPointEnemys;
        StopRoutines();
        Rifts?.Open();
        StartRoutine(SpawnEnemyInTurn());
    }

    public void StopSpawn()
    {
        StopRoutines();
        if (HellGate is { Active: true }) Rifts!.Close();
    }

    IEnumerator<Wait> SpawnEnemyInTurn()
    {
        foreach (var entry in Entries(spawnPointEnemys))
        {
            if (!entry.isSpec) SpawnEnemy(entry.id, entry.level, false);
            yield return entry.isSpec ? Wait.Frame : Wait.Seconds(SecondsBetween);
        }
    }

    public override EnemyController SpawnEnemy(int id, int level, bool isSpecial)
    {
        var (enemy, design) = (base.SpawnEnemy(id, level, isSpecial), ObjectDataManager.Instance);
        var other = randomIdEnemy.GetValueOrDefault(id, id);
        if (design.statEnemyRoundData.GetEnemyDataById(other) is not { } growth) return enemy;
        var (levels, by, round) = (design.dataLevelConfigPVE[other].dataState[0].dataLevel, managerTrickMode.GetGameDifficult(), managerTrickMode.Round);
        var row = levels[Math.Clamp(level, 0, levels.Count - 1)];
        enemy.stat.physicalDamage.BaseValue = row.Attack * by.damage + round * growth.atk;
        enemy.stat.physicalDefense.BaseValue = row.Def * by.def + round * growth.def;
        enemy.stat.health.BaseValue = row.HpMax * by.hp + round * growth.hp;
        enemy.RecoveryFullHP();
        return enemy;
    }
}
