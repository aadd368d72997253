namespace Tavro.Enemies;

/// <summary>The waves of one section as they were drawn for this battle.</summary>
public sealed class SpawnPointEnemy(int pointSpawn)
{
    public List<TurnEnemy> turnEnemy = [];
    public int idSpawnPoint = pointSpawn;

    /// <summary>A boss fights here; a special one only passes by.</summary>
    public bool IsOfBoss => turnEnemy.Exists(static turn =>
        turn.dataEnemy.Exists(static enemy => !enemy.isSpec && ObjectDataManager.Instance.listBossCollection.Contains(enemy.id)));

    public void AddTurnEnemy(TurnEnemy turn) => turnEnemy.Add(turn);

    public int CountEnemy()
    {
        var count = 0;
        foreach (var turn in turnEnemy) count += turn.dataEnemy.Count;
        return count;
    }
}

/// <summary>One wave: who comes, and how few may be left when the next one starts.</summary>
public sealed class TurnEnemy
{
    public List<DataEnemyInfo> dataEnemy = [];
    public int numEnemyToNext;

    public void AddDataEnemy(DataEnemyInfo info, int conTurn)
    {
        dataEnemy.Add(info);
        numEnemyToNext = conTurn;
    }
}

public sealed class DataEnemyInfo(int id, int level, bool isSpec)
{
    public int id = id;
    public int level = level;
    public bool isSpec = isSpec;
}
