namespace Tavro.Enemies;

/// <summary>Sends all waves of a stage in one go, whatever becomes of them, and stronger with every round.</summary>
public sealed class ManagerTrickModeSpawnEnemy : ManagerSpawnEnemyBase
{
    const float SecondsBetween = 1;

    /// <summary>
    /// How much of what its power says a hard blow costs at most. Who strikes seldom may fight with the numbers of who strikes softly often, or the
    /// other way round, and then one blow ended a run that nothing had touched.
    /// </summary>
    const float MostOfHardBlow = .4f;

    public ManagerTrickMode managerTrickMode = null!;

    /// <summary>The trick of this round: whose numbers each kind fights with. It keeps its own body.</summary>
    [Live] public Dictionary<int, int> randomIdEnemy = [];

    [Live] public List<SpawnPointEnemy> spawnPointEnemys = [];

    public static IEnumerable<DataEnemyInfo> Entries(List<SpawnPointEnemy> points) =>
        points.SelectMany(static point => point.turnEnemy).SelectMany(static turn => turn.dataEnemy);

    protected override void OnStart()
    {
        foreach (var news in (EventID[])[EventID.ChangeHero, EventID.ShowHealthBoss])
            this.RegisterListener(news, (_, boss) => StrengthenNextShape((EnemyController)boss!));
    }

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
        var (enemy, other) = (base.SpawnEnemy(id, level, isSpecial), randomIdEnemy.GetValueOrDefault(id, id));
        Strengthen(enemy, other, FirstShape(other, level), 1);
        return enemy;
    }

    /// <summary>A rider who is thrown and a dragon's next head take their numbers anew; a shape with more health also gains more.</summary>
    void StrengthenNextShape(EnemyController boss)
    {
        var row = RowOf(boss.dataLevel, boss.Level.Lv);
        Strengthen(boss, boss.id, row, row.HpMax / FirstShape(boss.id, boss.Level.Lv).HpMax);
    }

    void Strengthen(EnemyController enemy, int kind, DataLevel row, float healthShare)
    {
        if (ObjectDataManager.Instance.statEnemyRoundData.GetEnemyDataById(kind) is not { } growth) return;
        var (by, round) = (managerTrickMode.GetGameDifficult(), managerTrickMode.Round);
        enemy.stat.physicalDamage.BaseValue = row.Attack * by.damage + round * growth.atk;
        enemy.stat.physicalDefense.BaseValue = row.Def * by.def + round * growth.def;
        enemy.stat.health.BaseValue = row.HpMax * by.hp + round * growth.hp * healthShare;
        enemy.statEnemy.HardBlow = Math.Min(enemy.statEnemy.HardBlow, MostOfHardBlow);
        enemy.RecoveryFullHP();
    }

    static DataLevel FirstShape(int kind, int level) => RowOf(ObjectDataManager.Instance.dataLevelConfigPVE[kind].dataState[0].dataLevel, level);

    static DataLevel RowOf(List<DataLevel> levels, int level) => levels[Math.Clamp(level, 0, levels.Count - 1)];
}
