namespace Tavro.Enemies;

/// <summary>What all bosses' AIs have in common: they decide last in a frame, and one that is sent as a special one only passes by.</summary>
public abstract class BossAI : EnemyAIMain
{
    protected override void OnLateFrame()
    {
        if (!HasBegun || controller.isDead || controller.isAttack || playerControler.isDead || controller.IsShowing || controller.IsReeling) return;
        if (controller.isSpecial) PassBy();
        else if (!isAttack) AIEnemyNew();
    }

    /// <summary>The decision of one frame.</summary>
    public abstract void AIEnemyNew();

    protected abstract void PassBy();
}

/// <summary>A boss that follows its patterns as any enemy does.</summary>
public class BossAI0 : BossAI
{
    /// <summary>How many times its own speed it has when it only passes by.</summary>
    public float speed = 8;

    /// <summary>On which side its target was a frame ago.</summary>
    int side;

    protected override void BeginLife()
    {
        side = 0;
        base.BeginLife();
    }

    /// <summary>At its speed it may step right over the place.</summary>
    protected override void PassBy()
    {
        controller.CanHurt = false;
        var way = TargetX - X;
        if (Math.Abs(way) <= Close || side * way < 0) controller.BossDie();
        else RunToPlayer(speed);
        side = Math.Sign(way);
    }

    public override void AIEnemyNew() => AIEnemyNew2();
}

/// <summary>A mount that charges from beyond one gate to beyond the other. On every second way it stops before the hero for one of its patterns.</summary>
public sealed class BossAI0Horse : BossAI0
{
    public const float TimeDelayTurnEnemy = 1;

    const float BeyondGate = 4.35f;

    /// <summary>Where nobody sees it, it makes haste: the fight is to go on in the picture.</summary>
    const float OutOfView = 6;

    /// <summary>How many usual blows it is worth to be run over.</summary>
    const float PowerOfGallop = 1.8f;

    /// <summary>On a short way its sign stands over it before it sets off: whoever dashes at it a quarter of a second later meets it on the way.</summary>
    const float SecondsToSetOff = .55f;

    /// <summary>So far a dash gets through it, and need not meet it.</summary>
    const float DashThrough = 3;

    /// <summary>How far from the hero it stops, if it has come into the field by then.</summary>
    public Vector2 stopsAt;

    /// <summary>A pattern is under way; one is to come, or has been, on this way.</summary>
    bool stops, willStop, hasStopped;

    /// <summary>Its sign has stood over it on this way; it has begun its first.</summary>
    bool isAnnounced, hasSetOff;

    /// <summary>It has run out and turned at least once.</summary>
    public bool HasTurned { get; private set; }

    protected override void BeginLife()
    {
        base.BeginLife();
        (isLeftTarget, HasTurned, willStop, hasStopped, isAnnounced, hasSetOff) = (TargetX < X, false, false, false, false, false);
    }

    public bool IsInView => Get<Collider>()!.Bounds.Overlaps(ManagerStateCamera.Instance.Get<Camera>()!.View);

    /// <summary>It is on its way from gate to gate, and runs over whoever stands there.</summary>
    public bool Gallops => !stops;

    public override bool HasRunPast => Gallops ? HasPassed(0) : base.HasRunPast;

    /// <summary>Its pattern is over, and it runs on.</summary>
    public override void RandomAttack() => stops = false;

    public override void AIEnemyNew()
    {
        var ahead = isLeftTarget ? X - TargetX : TargetX - X;
        if (willStop && ahead >= stopsAt.X && ahead <= stopsAt.Y && !ReturnToField()) Stop();
        if (stops) base.AIEnemyNew();
        else if (hasSetOff) RunOut();
        else SetOff();
    }

    /// <summary>Whoever has dashed through it while it pawed is behind it, and it does not turn after him.</summary>
    public override void RunThrowPlayer()
    {
        base.RunThrowPlayer();
        if (throwTarget) isLeftTarget = controller.flipChar;
    }

    public override float SignDelay => Math.Abs(TargetX - X) > DashThrough ? controller.HardWindUp - SecondsToSetOff : 0;

    void SetOff()
    {
        isAttack = hasSetOff = true;
        controller.RaiseSign(controller.skeletonAnimation.On(EnemyTrack.Gait)!, float.PositiveInfinity);
        this.StartDelayMethod(SecondsToSetOff, EnableAttack);
    }

    void Stop()
    {
        (willStop, stops, hasStopped) = (false, true, true);
        ClearAttack();
        CheckStep();
    }

    void RunOut()
    {
        const float braking = 10;
        var camera = ManagerStateCamera.Instance;
        var left = isLeftTarget ? X - (camera.posLeftGate - BeyondGate) : camera.posRightGate + BeyondGate - X;
        Go(isLeftTarget ? float.MinValue : float.MaxValue, IsInView ? Run : Math.Clamp(left * braking, Run, OutOfView));
        controller.Power = PowerOfGallop;
        willStop &= HasRoomToStop;
        Announce();
        if (left <= 0) UpdateTurn();
    }

    /// <summary>It runs over whoever stands near the gate through which it comes.</summary>
    bool HasRoomToStop
    {
        get
        {
            var camera = ManagerStateCamera.Instance;
            return isLeftTarget ? Math.Min(X, camera.posRightGate) - TargetX >= stopsAt.X
                : TargetX - Math.Max(X, camera.posLeftGate) >= stopsAt.X;
        }
    }

    void Announce()
    {
        var figure = controller.skeletonAnimation;
        if (isAnnounced || willStop || !IsInView || HasPassed(0) || !figure.IsPlaying(controller.a_run, EnemyTrack.Gait)) return;
        isAnnounced = true;
        controller.RaiseSign(figure.On(EnemyTrack.Gait)!, float.PositiveInfinity);
    }

    public void UpdateTurn()
    {
        (isAttack, isLeftTarget, HasTurned, willStop, hasStopped, isAnnounced) = (true, !isLeftTarget, true, !hasStopped, false, false);
        this.StartDelayMethod(TimeDelayTurnEnemy, EnableAttack);
    }

    public void EnableAttack() => isAttack = false;
}
