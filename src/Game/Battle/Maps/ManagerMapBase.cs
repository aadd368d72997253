namespace Tavro.Battle;

public enum TypeGround { Normal, Ice, Wind }

/// <summary>The place of a battle: its ground, and how many enemies stand on it.</summary>
public class ManagerMapBase : SingletonMono<ManagerMapBase>
{
    const float QuakeSeconds = 1;

    static readonly WorldSlot<int> enemies = new();

    public float groundY;
    public TypeGround typeGround;
    public SceneObject posStartPlayer = null!;

    /// <summary>What a quake shakes loose.</summary>
    public SceneObject? partical;

    /// <summary>What is seen of the land behind its victor; the evening's own hills where there is none.</summary>
    public SceneObject? land;

    /// <summary>The wind: above 0 it blows to the right.</summary>
    [Live] public float mapSpeed;

    [Live] public bool isEndTurn;
    [Live] public int totalEnemyInTurn;

    /// <summary>The enemies that count and are alive or about to come.</summary>
    public static int numEnemy
    {
        get => enemies.Value;
        set => enemies.Value = value;
    }

    public IMoveEnvironment moveEnvironment => field ??= MoveFactory.GetMove(typeGround);

    protected override void OnStart()
    {
        numEnemy = 0;
        this.RegisterListener(EventID.KillEnemy, (_, enemy) => EnemyDie((EnemyController)enemy!));
        ManagerModeBase.Instance?.groundY = groundY;
    }

    public virtual void SetPosCamera() { }

    public float getRatioSpeed(float moveSpeed) => moveEnvironment.CalculateRatio(moveSpeed, mapSpeed);

    public virtual void EnemyDie(EnemyController enemy)
    {
        if (!enemy.dontCountDie) CountGone();
    }

    /// <summary>A boss has left alive.</summary>
    public void BossRunThroughMap() => CountGone();

    static void CountGone()
    {
        numEnemy--;
        ManagerModeBase.Instance.CheckTotalEnemy();
    }

    public void DaRung() => RestartRoutine(nameof(DaRung), Quake());

    IEnumerator<Wait> Quake()
    {
        if (partical is null) yield break;
        partical.Active = false;
        partical.Active = true;
        yield return Wait.Seconds(QuakeSeconds);
        partical.Active = false;
    }

    public static TypeGround GetTypeGround(int mapId)
    {
        if (mapId is < 0 or > 3) Log.Error("Map id is not exist");
        return mapId switch
        {
            2 => TypeGround.Ice,
            3 => TypeGround.Wind,
            _ => TypeGround.Normal,
        };
    }
}
