namespace Tavro.Enemies;

/// <summary>The waves of one section of a stage.</summary>
public sealed class DataSpawnEnemy
{
    public int spawnPointid;
    public List<DataTurnEnemy> dataSpawnPoint = [];
}

/// <summary>One wave.</summary>
public sealed class DataTurnEnemy
{
    public List<DataEnemySpawn> dataEnemyOfTurn = [];
}

/// <summary>One line of a wave text. The upper ends of its ranges are never reached: 2~4 are two or three.</summary>
public sealed class DataEnemySpawn
{
    /// <summary>A line with fewer cells is no row.</summary>
    public const int CellsNeeded = 7;

    public Vector2 randomLevel;
    public Vector2 randNumEnemy;
    public bool isSpecial;
    public int numEnemyToNext;
    public int idE;

    public DataEnemySpawn() { }

    public DataEnemySpawn(string[] cells)
    {
        idE = Cells.Int(cells[2]);
        isSpecial = bool.TryParse(cells[3], out var special)
            ? special
            : throw new FormatException($"'{cells[3]}' is neither True nor False");
        randomLevel = UtilityGame.ReadValRandom(cells[4]);
        randNumEnemy = UtilityGame.ReadValRandom(cells[5]);
        numEnemyToNext = Cells.Int(cells[6]);
    }
}
