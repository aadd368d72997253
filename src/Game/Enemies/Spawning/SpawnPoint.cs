namespace Tavro.Enemies;

/// <summary>
/// A stage's waves as they are written: a line for each kind of enemy in a wave, with the section it waits in, the
/// wave, the enemy, whether it is special, its level, how many come, and how few may be left when the next wave starts.
/// </summary>
public abstract class SpawnPoint
{
    /// <summary>Runs for each line with a special enemy that is no boss.</summary>
    [Live] protected Action? onLoadSpawnPoint;

    [Live] public int dump_spawn;
    [Live] public int index_spawn;
    [Live] public int dump_turn;
    [Live] public int index_turn;

    public float power;
    public List<DataSpawnEnemy> listDataSpawnEnemy = [];

    /// <summary>How many enemies of each id come at least.</summary>
    public Dictionary<int, int> listEnemyId = [];

    public List<DataSpawnEnemy> ListDataSpawnEnemy => listDataSpawnEnemy;

    /// <summary>Of all waves.</summary>
    public IEnumerable<DataEnemySpawn> Groups =>
        listDataSpawnEnemy.SelectMany(static section => section.dataSpawnPoint).SelectMany(static wave => wave.dataEnemyOfTurn);

    /// <summary>Each kind that fights here once. A special boss only passes by.</summary>
    public IEnumerable<int> FightersWith(List<int> bosses) =>
        Groups.Where(group => !group.isSpecial || !bosses.Contains(group.idE)).Select(static group => group.idE).Distinct();

    /// <summary>The one of these who fights here, or -1.</summary>
    public int BossAmong(List<int> bosses) => FightersWith(bosses).FirstOrDefault(bosses.Contains, -1);

    public virtual void LoadDataSpawnPoint(TextAsset dataMap, ObjectDataManager? objectDataManager)
    {
        listDataSpawnEnemy.Clear();
        listEnemyId.Clear();
        var lines = UtilityGame.ReadLineContent(dataMap.Text);
        for (var line = 0; line < lines.Length; line++)
        {
            var cells = UtilityGame.ReadValInContent(lines[line]);
            if (cells.Length < DataEnemySpawn.CellsNeeded) continue;
            try
            {
                Add(cells, objectDataManager);
            }
            catch (FormatException refusal)
            {
                throw new TableError(dataMap.Name, dataMap.LineInFile(line), null, refusal.Message);
            }
        }
    }

    void Add(string[] cells, ObjectDataManager? objectDataManager)
    {
        var (pointId, turnId) = (Cells.Int(cells[0]), Cells.Int(cells[1]));
        var row = new DataEnemySpawn(cells);
        TurnOf(pointId, turnId).dataEnemyOfTurn.Add(row);
        if (row.isSpecial && objectDataManager is not null && !objectDataManager.listBossCollection.Contains(row.idE))
            onLoadSpawnPoint?.Invoke();
        listEnemyId[row.idE] = listEnemyId.GetValueOrDefault(row.idE) + (int)MathF.Round(row.randNumEnemy.X);
    }

    /// <summary>Lines belong together as long as their numbers stay the same; a number that comes back begins anew.</summary>
    DataTurnEnemy TurnOf(int pointId, int turnId)
    {
        if (listDataSpawnEnemy.Count == 0 || pointId != dump_spawn)
        {
            index_spawn = listDataSpawnEnemy.Count;
            listDataSpawnEnemy.Add(new DataSpawnEnemy { spawnPointid = pointId });
            dump_spawn = pointId;
            dump_turn = index_turn = 0;
        }
        var turns = listDataSpawnEnemy[index_spawn].dataSpawnPoint;
        if (turns.Count == 0 || turnId != dump_turn)
        {
            index_turn = turns.Count;
            turns.Add(new DataTurnEnemy());
            dump_turn = turnId;
        }
        return turns[index_turn];
    }

    public abstract void LoadDataPower(ObjectDataManager? objectDataManager);

    /// <summary>Adds up the battle points of all enemies, at the most that can come and their highest level.</summary>
    public void LoadDataPower(TypeLevelMap typeMap, ObjectDataManager? objectDataManager)
    {
        if (objectDataManager is null) return;
        power = 0;
        foreach (var row in Groups)
        {
            if (!objectDataManager.dataLevelConfigPVE.TryGetValue(row.idE, out var levels))
            {
                Log.Error(row.idE);
                continue;
            }
            power += MathF.Round(row.randNumEnemy.Y)
                * levels.GetPower((int)MathF.Round(row.randomLevel.Y), row.isSpecial, typeMap, objectDataManager);
        }
    }
}
