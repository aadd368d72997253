namespace Tavro.Enemies;

/// <summary>A section of a stage. When the hero comes in, it holds him between its gates and sends its waves until all are beaten.</summary>
public sealed class ManagerTurnSpawnEnemy : ManagerSpawnEnemyBase
{
    const float SecondsBetween = 1;
    const float TrapMargin = 2;
    const int TrapsReady = 2;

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

    Rifts? Rifts => HellGate?.GetOrAdd<Rifts>();

    protected override void OnWake()
    {
        base.OnWake();
        if (objTrap is not null) SmartPool.Instance.Preload(objTrap, TrapsReady);
        triggerBoundaries ??= GetInChildren<CameraZone>(true)!;
        triggerBoundaries.OnEnter.Add(CheckTrigger);
    }

    public void CheckTrigger()
    {
        if (isInSpawn) return;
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
        ManagerMapBase.numEnemy += turn.dataEnemy.Count;
        (conNextTurn, spawnTurnDone) = (turn.numEnemyToNext, false);
        RestartRoutine(nameof(SpawnEnemyInTurn), SpawnEnemyInTurn());
    }

    IEnumerator<Wait> SpawnEnemyInTurn()
    {
        foreach (var info in listTurnEnemy!.turnEnemy[indexTurn].dataEnemy)
        {
            var enemy = SpawnEnemy(info.id, info.level, info.isSpec);
            Rifts?.LetOut(enemy.positionX);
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
        if (!isDone || ManagerMapBase.numEnemy > 0) return;
        isFinish = true;
        Rifts?.Close();
        control.FinishTurn();
        ManagerStateCamera.Instance.KeepBounderToNext();
    }

    public void AutoTrap()
    {
        if (isFinish || objTrap is null) return;
        var x = RandNumber.Random(posGateLeft.Position.X + TrapMargin, posGateRight.Position.X - TrapMargin);
        SmartPool.Instance.Spawn(objTrap, new Vector3(x, control.groundY, zTrap));
    }
}

/// <summary>The rifts below its object: they rise, flare for whoever comes out, and sink before they are switched off.</summary>
public sealed class Rifts : Component
{
    /// <summary>Who appears further from a rift has not come out of it.</summary>
    const float Reach = 2;

    List<Skeleton> Figures => field ??= Object.GetAll<Skeleton>(true);

    public void Open()
    {
        Object.Active = true;
        foreach (var rift in Figures)
        {
            rift.Play(0, "show-up");
            rift.Queue(0, "idle", true);
        }
    }

    public void LetOut(float x)
    {
        foreach (var rift in Figures)
            if (Math.Abs(rift.Position.X - x) < Reach && rift.IsPlaying("idle"))
                rift.Play(1, "spawn");
    }

    public void Close()
    {
        var seconds = 0f;
        foreach (var rift in Figures)
        {
            rift.Clear(1);
            seconds = Math.Max(seconds, rift.Play(0, "die").Length);
        }
        this.StartDelayMethod(seconds, () => Object.Active = false);
    }
}
