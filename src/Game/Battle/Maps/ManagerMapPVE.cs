namespace Tavro.Battle;

/// <summary>A row of sections that the hero crosses from left to right.</summary>
public sealed class ManagerMapPVE : ManagerMapBase
{
    const float GustSeconds = 6;

    public List<ManagerTurnSpawnEnemy> SpawnPoint = [];

    /// <summary>How wide its sections are, as a share of the usual width. In narrow ones enemies have a shorter way, and the hero, too.</summary>
    public float sectionWidth = 1;

    /// <summary>What is dropped in every section that has no trap of its own, and how many seconds apart.</summary>
    public SceneObject? objTrap;

    public float timeSpawnTrap = 20;

    /// <summary>Only a windy map needs one.</summary>
    public ControlWindInGame? controlRain;

    /// <summary>They rise when the land is free.</summary>
    public SceneObject? lanterns;

    /// <summary>How many sections are done.</summary>
    [Live] public int indexState;

    [Live] public bool isWindLeft;
    [Live] public int EnemiesCount { get; set; }

    protected override void OnWake()
    {
        base.OnWake();
        foreach (var section in SpawnPoint)
            if (section.objTrap is null)
                (section.objTrap, section.timeSpawnTrap) = (objTrap, timeSpawnTrap);
    }

    protected override void OnStart()
    {
        base.OnStart();
        MoiTruongBienDoi();
    }

    /// <summary>Makes it the place of this stage, before it wakes.</summary>
    public void BeAt(int stage)
    {
        Object.GetInChildren<StagePlaces>(true)!.Settle(Object, stage);
        Object.GetInChildren<Wayside>(true)?.Line(this, stage);
    }

    /// <summary>For whoever has felled the land's boss.</summary>
    public void LightUp()
    {
        lanterns?.Active = true;
        Object.GetInChildren<StagePlaces>()!.LightUp(Object);
    }

    // ---- sections ----

    /// <summary>Before the first begins.</summary>
    public void FitSections()
    {
        foreach (var section in SpawnPoint)
            foreach (var part in (SceneObject[])[section.Object, .. section.Object.Children, .. section.HellGate!.Children])
                part.LocalPosition = part.LocalPosition with { X = part.LocalPosition.X * sectionWidth };
    }

    public override void SetPosCamera() =>
        ManagerStateCamera.Instance.UpdatePosGate(SpawnPoint[indexState].posGateLeft.Position.X, SpawnPoint[indexState].posGateRight.Position.X);

    public void SetupNewTurn()
    {
        isEndTurn = false;
        ManagerModeBase.Instance.SetGoNext(false);
    }

    /// <summary>Opens the way into the next section; the left gate follows when that begins.</summary>
    public void FinishTurn()
    {
        var mode = ManagerModeBase.Instance;
        var isLast = mode.CheckHaveTurn();
        // A stage may end before its map does, and then the gate stays shut.
        if (++indexState < SpawnPoint.Count && !isLast) ManagerStateCamera.Instance.posRightGate = SpawnPoint[indexState].posGateRight.Position.X;
        isEndTurn = true;
        mode.FellChildren();
        mode.SetGoNext(!isLast);
    }

    // ---- wind ----

    public void MoiTruongBienDoi()
    {
        controlRain ??= World.Scene.GetInChildren<ControlWindInGame>(true);
        mapSpeed = 0;
        if (typeGround != TypeGround.Wind)
        {
            controlRain?.Object.Destroy();
            return;
        }
        controlRain!.Object.Active = true;
        StartRoutine(StartWind());
    }

    IEnumerator<Wait> StartWind()
    {
        while (true)
        {
            mapSpeed = 0;
            controlRain!.StopWind();
            yield return Wait.Seconds(RandNumber.Random(2f, 4f));
            MoiTruongGio();
            yield return Wait.Seconds(GustSeconds);
        }
    }

    /// <summary>A gust from either side.</summary>
    public void MoiTruongGio()
    {
        isWindLeft = RandNumber.Random(0, 2) == 0;
        mapSpeed = isWindLeft ? UtilityGame.MAP_4_SPEED : -UtilityGame.MAP_4_SPEED;
        controlRain!.ChangeWind(isWindLeft);
    }
}

/// <summary>What is seen of the wind, by the side that it comes from.</summary>
public sealed class ControlWindInGame : Component
{
    public SceneObject particleLeft = null!, particleRight = null!;
    public SoundClip? gust;

    public void ChangeWind(bool isLeft)
    {
        (particleLeft.Active, particleRight.Active) = (isLeft, !isLeft);
        SoundManager.Instance.PlayAudioFile(gust);
    }

    public void StopWind() => particleLeft.Active = particleRight.Active = false;
}
