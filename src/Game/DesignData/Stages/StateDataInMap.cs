/*
 * Turns spawn designs into the actual enemies of a battle, grouped by spawn point and turn.
 * SetSpawnPointEnemy takes designs already parsed and AddData takes raw wave text; both let Draw
 * roll numbers and levels, and Meet note the ids. Nothing is cleared between calls, so further
 * calls add to the same lists.
 */
namespace Tavro.DesignData;

/// <summary>The enemies of one battle, drawn anew at its start: how many of each and of which level.</summary>
public sealed class StateDataInMap
{
    public List<SpawnPointEnemy> spawnPoinEnemy = [];
    /// <summary>
    /// The dump fields hold the point and turn ids of the last row read, the index fields their
    /// places in the lists. TurnOf alone uses them.
    /// </summary>
    public int dump_spawn;
    public int index_spawn;
    public int dump_turn;
    public int index_turn;

    /// <summary>Each enemy id once, in the order first met.</summary>
    public List<int> listIdEnemy = [];

    public void SetSpawnPointEnemy(List<DataSpawnEnemy> points)
    {
        foreach (var point in points)
        {
            var spawnPoint = new SpawnPointEnemy(point.spawnPointid);
            AddSpawnPoint(spawnPoint);
            foreach (var dataTurn in point.dataSpawnPoint)
            {
                var turn = new TurnEnemy();
                foreach (var entry in dataTurn.dataEnemyOfTurn)
                {
                    // The id is noted before the draw, so it is listed even if nobody comes;
                    // AddData notes it only after a draw that brought somebody.
                    Meet(entry.idE);
                    Draw(turn, entry);
                }
                spawnPoint.AddTurnEnemy(turn);
            }
        }
    }

    public void AddSpawnPoint(SpawnPointEnemy spawnPoint) => spawnPoinEnemy.Add(spawnPoint);

    /// <summary>Draws from a wave text as it is written.</summary>
    public void AddData(string text)
    {
        foreach (var line in UtilityGame.ReadLineContent(text))
        {
            var cells = UtilityGame.ReadValInContent(line);
            if (cells.Length < DataEnemySpawn.CellsNeeded) continue;
            var turn = TurnOf(Number(cells[0]), Number(cells[1]));
            var entry = new DataEnemySpawn(cells);
            if (Draw(turn, entry)) Meet(entry.idE);
        }
    }

    /// <summary>
    /// Rows join while their ids repeat. Rows (1,0), (1,1), (2,1) give point 1 two turns and point
    /// 2 one. The checks for empty lists are needed because a first id of 0 would equal the
    /// starting dump value.
    /// </summary>
    TurnEnemy TurnOf(int pointId, int turnId)
    {
        if (spawnPoinEnemy.Count == 0 || pointId != dump_spawn)
        {
            index_spawn = spawnPoinEnemy.Count;
            AddSpawnPoint(new SpawnPointEnemy(pointId));
            dump_spawn = pointId;
            dump_turn = index_turn = 0;
        }
        var turns = spawnPoinEnemy[index_spawn].turnEnemy;
        if (turns.Count == 0 || turnId != dump_turn)
        {
            index_turn = turns.Count;
            turns.Add(new TurnEnemy());
            dump_turn = turnId;
        }
        return turns[index_turn];
    }

    /// <summary>Answers whether anybody came.</summary>
    static bool Draw(TurnEnemy turn, DataEnemySpawn entry)
    {
        // The cast drops the fraction, so 2.9 brings two enemies and 0.9 none.
        var count = (int)RandNumber.Random(entry.randNumEnemy.X, entry.randNumEnemy.Y);
        for (var i = 0; i < count; i++)
        {
            // Drawn inside the loop, so enemies of one entry can differ in level.
            var level = (int)RandNumber.Random(entry.randomLevel.X, entry.randomLevel.Y);
            turn.AddDataEnemy(new DataEnemyInfo(entry.idE, level, entry.isSpecial), entry.numEnemyToNext);
        }
        return count > 0;
    }

    void Meet(int enemyId)
    {
        if (!listIdEnemy.Contains(enemyId)) listIdEnemy.Add(enemyId);
    }

    static int Number(string cell) => int.Parse(cell);
}
