/*
 * Runs the fight of one section from the hero's entry to its last enemy. The zone's enter event
 * calls CheckTrigger, which sets the camera gates and begins the first wave; a routine then brings
 * out that wave's enemies one by one. OnLateFrame waits until the routine is through, then
 * compares the shared count ManagerMapBase.numEnemy with the wave's threshold to begin the next
 * wave or finish the section.
 */
namespace Tavro.Enemies;

/// <summary>A section of a stage. When the hero comes in, it holds him between its gates and sends its waves until all are beaten.</summary>
public sealed class ManagerTurnSpawnEnemy : ManagerSpawnEnemyBase
{
    const float SecondsBetween = 1;

    /// <summary>Its checkpoint on the screen.</summary>
    public int indexSpawn;

    public CameraZone triggerBoundaries = null!;

    [Live] public bool isInSpawn;
    [Live] public int indexTurn;

    /// <summary>So many may be left when the next wave comes.</summary>
    [Live] public int conNextTurn;

    [Live] public bool spawnTurnDone;

    /// <summary>No further wave will come.</summary>
    [Live] public bool isDone;

    static ManagerMapPVE control => (ManagerMapPVE)ManagerMapBase.Instance;

    protected override void OnWake()
    {
        base.OnWake();
        PreloadTraps();
        triggerBoundaries ??= GetInChildren<CameraZone>(true)!;
        triggerBoundaries.OnEnter.Add(CheckTrigger);
    }

    public void CheckTrigger()
    {
        if (isInSpawn) return;
        // Set before the checks below, so a section that they turn away stays spent when the hero
        // comes in again.
        isInSpawn = true;
        var mode = ManagerModeBase.Instance;
        if (mode.CheckIsFinishTurn() || listTurnEnemy is null) return;
        mode.SetCheckPointPlayer(indexSpawn);
        ManagerStateCamera.Instance.UpdatePosGate(posGateLeft.Position.X, posGateRight.Position.X);
        control.SetupNewTurn();
        posCollLock?.Active = true;
        Rifts?.Open();
        controls = this;
        BeginTurn();
        CallEvery(nameof(AutoTrap), AutoTrap, 0, timeSpawnTrap);
    }

    public void NextTurn()
    {
        indexTurn++;
        BeginTurn();
    }

    void BeginTurn()
    {
        var turn = listTurnEnemy!.turnEnemy[indexTurn];
        // The whole wave counts before anyone has appeared, on top of those still left: with 2
        // left and 4 coming it is 6 at once.
        ManagerMapBase.numEnemy += turn.dataEnemy.Count;
        (conNextTurn, spawnTurnDone) = (turn.numEnemyToNext, false);
        RestartRoutine(nameof(SpawnEnemyInTurn), SpawnEnemyInTurn());
    }

    IEnumerator<Wait> SpawnEnemyInTurn()
    {
        foreach (var info in listTurnEnemy!.turnEnemy[indexTurn].dataEnemy)
        {
            SpawnEnemy(info.id, info.level, info.isSpec);
            // The pause follows the last enemy too, so a wave of 3 is done three seconds after its
            // first.
            yield return Wait.Seconds(SecondsBetween);
        }
        spawnTurnDone = true;
    }

    protected override void OnLateFrame()
    {
        if (!spawnTurnDone || isFinish) return;
        if (!isDone && ManagerMapBase.numEnemy <= conNextTurn)
        {
            if (indexTurn + 1 < listTurnEnemy!.turnEnemy.Count) NextTurn();
            else (isDone, conNextTurn) = (true, 0);
        }
        // A wave just begun returns here with isDone still false; after the last wave the section
        // can finish in this same frame.
        if (!isDone || ManagerMapBase.numEnemy > 0) return;
        isFinish = true;
        Rifts?.Close();
        control.FinishTurn();
        ManagerStateCamera.Instance.KeepBounderToNext();
    }
}
