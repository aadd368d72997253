namespace Tavro.Heroes;

/// <summary>What the minds of heroes and companions share: a target, chosen from where the hero stands, and the gates. Distances are along x.</summary>
public abstract class AIBase
{
    /// <summary>Nearer to a gate than this, the hero is at it.</summary>
    protected const float AtGate = 2;

    /// <summary>What is nearer than this lies on neither side.</summary>
    const float Level = .05f;

    static readonly WorldSlot<float> left = new(), right = new();

    /// <summary>The hero that is played, or the companion's.</summary>
    public PlayerController mController = null!;

    /// <summary>The target.</summary>
    public BaseCharacterController? eController;

    protected List<BaseCharacterController>? listEnemies;

    /// <summary>The gates, as the battle's camera tells them.</summary>
    public static float leftBox { get => left.Value; set => left.Value = value; }

    public static float rightBox { get => right.Value; set => right.Value = value; }
    public static float MiddleBox => (leftBox + rightBox) / 2;

    public bool HitBoxLeft => GetDistance(leftBox) < AtGate;
    public bool HitBoxRight => GetDistance(rightBox) < AtGate;
    public bool HitBox => HitBoxLeft || HitBoxRight;

    public abstract bool NeedFindEnemy { get; }

    protected float TargetX => eController!.positionX;
    public bool HasOpponents => listEnemies is { Count: > 0 };

    public abstract void EnableAI();
    public abstract void UpdateAI(float time);
    public abstract void MoveToEnemy();
    public abstract void RunToEnemy();
    public abstract void MoveFarEnemy();

    // ---- the target ----

    public void AssureListEnemies()
    {
        if (!HasOpponents) listEnemies = mController.isEnemy ? ManagerModeBase.Instance.listPlayers : ManagerModeBase.Instance.listEnemies;
    }

    /// <summary>It aims at somebody who cannot be hurt now, as one who has climbed to the ceiling, while others can.</summary>
    protected bool WastesItsBlows => eController is { CanHurt: false } && listEnemies?.Exists(CanBeStruck) == true;

    static bool CanBeStruck(BaseCharacterController enemy) => enemy.Alive() && !enemy.isDead && enemy.CanHurt && !CheckEnemyOutOfGate(enemy);

    /// <summary>The nearest that can be struck, but for those who stand too close; if there is none, one of these, and else the first of all.</summary>
    public void FindEnemy()
    {
        AssureListEnemies();
        eController = null;
        if (!HasOpponents) return;
        var nearest = float.MaxValue;
        foreach (var enemy in listEnemies!)
        {
            if (!CanBeStruck(enemy)) continue;
            var distance = GetDistance(enemy.positionX);
            if (distance < nearest && distance > mController.innerRangeAttack) (eController, nearest) = (enemy, distance);
        }
        eController ??= listEnemies.Find(CanBeStruck) ?? listEnemies[0];
    }

    public float GetDistance(float x) => Math.Abs(x - mController.positionX);

    public float GetDistanceVertical(float y) => Math.Abs(y - mController.positionY);

    /// <summary>A boss who only passes by is as far beyond reach.</summary>
    public static bool CheckEnemyOutOfGate(BaseCharacterController e) =>
        e is EnemyController { IsPassingBoss: true } || ManagerStateCamera.Instance?.IsOutOfGate(e.positionX) is not (null or 0);

    public bool IsEnemyOutOfGate => CheckEnemyOutOfGate(eController!);

    public bool IsAllEnemyOutOfGate => listEnemies?.Exists(static enemy => enemy.Alive() && !enemy.isDead && !CheckEnemyOutOfGate(enemy)) != true;

    // ---- facing ----

    public void LookToPosition(float x) => Look(x - mController.positionX);

    public void LookFarPosition(float x) => Look(mController.positionX - x);

    public void LookToEnemy() => LookToPosition(TargetX);

    public void LookFarEnemy() => LookFarPosition(TargetX);

    public void LookToLeftGate() => LookToPosition(leftBox);

    public void LookToRightGate() => LookToPosition(rightBox);

    void Look(float way)
    {
        if (!mController.isJumpAttackLand && Math.Abs(way) > Level) mController.FlipPlayer(way < 0);
    }
}
