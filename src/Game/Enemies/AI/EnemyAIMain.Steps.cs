namespace Tavro.Enemies;

/// <summary>Carries steps out, a frame at a time, on foot or in the air.</summary>
public abstract partial class EnemyAIMain
{
    protected const float Close = .1f;

    /// <summary>It stays this far inside the gates, where it can be seen and reached.</summary>
    public const float Margin = .6f;

    /// <summary>A flyer's attack on the ground begins this far above the hero at the most.</summary>
    const float GroundReach = 1;

    /// <summary>So near to its least distance a flyer comes straight down.</summary>
    const float StraightDown = .5f;

    /// <summary>Enemies nearer to each other than this hide one another.</summary>
    const float Elbow = .7f;

    /// <summary>The distance at which it can be seen and struck.</summary>
    const float Beside = 1.2f;

    /// <summary>So near to its point a move has arrived.</summary>
    protected virtual float maxDirTar => Close;

    /// <summary>Where a dive ends.</summary>
    protected virtual bool HasLanded => Y < 0;

    protected bool IsWaiting => stepAttack!.typeStep is TypeStep.Wait or TypeStep.SetPosZ or TypeStep.TelepostToTarget or TypeStep.TelepostBack;

    float dirTar => Math.Abs(TargetX - X) - rangeSpecial;

    /// <summary>The decision of whoever follows its patterns.</summary>
    protected void AIEnemyNew2()
    {
        if (stepAttack is not { typeStep: var kind }) return;
        if (lockMoveTo && IsWaiting) EWait();
        else if (lockMoveTo && kind == TypeStep.MoveBackPlayer) EMoveBackPlayer();
        else if (lockMoveTo) EMoveFarEnemy();
        else if (throwTarget && kind == TypeStep.RunThrowPlayer) ErunThrowPlayer();
        else if (throwTarget && kind == TypeStep.RunThrowDamage) ErunThrowDamge();
        else if (throwTarget) EAttackToPlayPosGround();
        else if (!ReturnToField()) ComeIntoBand(stepAttack);
    }

    void ComeIntoBand(StepAttack step)
    {
        var off = Compare(rangeAIAttack);
        if (off > 0 && dirTar > rangeSee) RunToPlayer();
        else if (off != 0) Approach(off);
        else if (step.typeStep == TypeStep.Attack) EAttack();
        else if (step.typeStep is TypeStep.RunThrowPlayer or TypeStep.RunThrowDamage) RunThrowPlayer();
        else if (step is { typeStep: TypeStep.AttackToPlayerPosGround, isFlyAttack: true } && isFly) EAttackPlayPosGround();
        else CheckFinishRandomStep(); // A step that it cannot carry out must not hold it for ever.
    }

    /// <summary>Below zero it is too near for a band, above zero too far. With its back to a gate nothing is too near.</summary>
    int Compare(Vector2 band) => dirTar > band.Y ? 1 : dirTar < band.X && !IsCornered ? -1 : 0;

    /// <summary>Comes nearer, or with less than zero backs off.</summary>
    void Approach(int off)
    {
        if (off < 0 && isFly) MoveFarPlayerXY();
        else if (off < 0) MoveFarPlayer();
        else if (isFly) MoveToPlayerXYFly();
        else MoveToPlayer();
    }

    // ---- waits and moves ----

    /// <summary>A change of depth waits in the same way.</summary>
    protected void EWait()
    {
        if (Clock.GameTime > timeWait + stepAttack!.Wait) FinishAnimatedStep();
        else if (stepAttack.sinks && Y > Close) ComeDown();
    }

    /// <summary>Beside the hero: he would hide it.</summary>
    void ComeDown()
    {
        if (dirTar > Close) controller.Face(TargetX);
        controller.MoveToPos(dirTar < Beside && !IsCornered ? Run : 0, -Climb);
    }

    void FinishAnimatedStep()
    {
        controller.ClearStepAnim();
        CheckFinishRandomStep();
    }

    bool HasArrived => isFly ? Math.Abs(posToMove.X - X) - rangeSpecial < maxDirTar && posToMove.Y < Y : Math.Abs(posToMove.X - X) < maxDirTar;

    void EMoveBackPlayer()
    {
        if (HasArrived) CheckFinishRandomStep();
        else if (isFly) MoveToPosBackXY();
        else MoveToPosBack();
    }

    void EMoveFarEnemy()
    {
        if (HasArrived) CheckFinishRandomStep();
        else if (isFly) MoveToPosXY();
        else MoveToPos();
    }

    // ---- runs ----

    void ErunThrowPlayer()
    {
        if (RunOn()) CheckFinishRandomStep();
    }

    void ErunThrowDamge()
    {
        // A fall has shut its boxes, and that is the end of the charge.
        if (controller.rootCollider is { Active: false } || RunOn()) FinishAnimatedStep();
    }

    /// <summary>True when it is far enough past the hero, or at the gate behind him, with room left for him to follow.</summary>
    bool RunOn()
    {
        if (dirTar > rangeSee && !HasPassed(0)) RunToPlayer();
        else if (isLeftTarget) RunToTheLeft();
        else RunToTheRight();
        return HasPassed(stepAttack!.rangeAttack.X) || IsAtGate(isLeftTarget) || HasPassed(0) && IsAtGate(X, isLeftTarget, controller.roomBehind);
    }

    /// <summary>A charge is behind its hero.</summary>
    public virtual bool HasRunPast => throwTarget && stepAttack!.typeStep == TypeStep.RunThrowDamage && HasPassed(0);

    protected bool HasPassed(float by) => isLeftTarget ? X <= TargetX - by : X >= TargetX + by;

    // ---- attacks and dives ----

    void EAttack()
    {
        var off = Compare(stepAttack!.rangeAttack);
        var comesDown = isFly && !stepAttack.isFlyAttack;
        if (off == 0 && GivesRoom) MoveToPlayer();
        else if (off == 0 && (!comesDown || Math.Abs(target!.Position.Y - Y) <= GroundReach)) AttackPlayer();
        else if (!comesDown) Approach(off);
        else if (off < 0) BackOffLow();
        else MoveToPlayerXY(dirTar < stepAttack.rangeAttack.X + StraightDown);
    }

    /// <summary>
    /// Archers all stop as soon as they can shoot, in one place, where four look like one. While others have their turn, whoever is in front steps on.
    /// </summary>
    bool GivesRoom
    {
        get
        {
            var nearest = stepAttack!.rangeAttack.X;
            if (isFly || isBoss || nearest < Beside || dirTar < nearest + Elbow || !IsReady || !WaitsItsTurn) return false;
            var (isLater, gap) = (false, Math.Abs(TargetX - X));
            foreach (var other in ManagerModeBase.Instance.listEnemies)
            {
                if (other == controller) isLater = true;
                else if (other is EnemyController { isDead: false, isFly: false } && Math.Abs(other.positionX - X) < Elbow
                    && Math.Abs(TargetX - other.positionX) is var far && (far > gap || isLater && far == gap)) return true;
            }
            return false;
        }
    }

    /// <summary>A flyer is too near for an attack on the ground.</summary>
    protected virtual void BackOffLow() => MoveFarPlayer();

    void EAttackPlayPosGround()
    {
        var off = Compare(stepAttack!.rangeAttack);
        if (off == 0) AttackPlayerGround();
        else Approach(off);
    }

    void EAttackToPlayPosGround()
    {
        if (HasLanded) FinishAnimatedStep();
        else if (IsAtGate(controller.flipChar)) controller.MoveToPos(0, -posToMove.Y);
        else MoveToPosNorm();
    }

    // ---- the field between the gates ----

    bool IsCornered => IsAtGate(X, !(TargetX < X || TargetX == X && !controller.flipChar), controller.roomBehind);

    bool IsAtGate(bool left) => IsAtGate(X, left);

    public static bool IsAtGate(float x, bool left, float room = Margin) =>
        left ? WithinField(x - Close, room) > x - Close : WithinField(x + Close, room) < x + Close;

    /// <summary>The place, or the nearest one between the gates.</summary>
    public static float WithinField(float x, float room = Margin)
    {
        var camera = ManagerStateCamera.Instance;
        var (left, right) = (camera.posLeftGate + room, camera.posRightGate - room);
        return left < right ? Math.Clamp(x, left, right) : x;
    }

    /// <summary>Whoever has come from beyond a gate, or has been pushed there, walks in before it does anything else.</summary>
    protected bool ReturnToField()
    {
        var inside = WithinField(X);
        if (Math.Abs(inside - X) <= Margin) return false;
        Go(inside, Run);
        return true;
    }
}
