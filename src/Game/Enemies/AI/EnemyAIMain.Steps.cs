namespace Tavro.Enemies;

/// <summary>Carries steps out, a frame at a time. Each kind of AI measures in its own way, and asks for the same things.</summary>
public abstract partial class EnemyAIMain
{
    protected const float Close = .1f;

    /// <summary>It stays this far inside the gates, where it can be seen and reached.</summary>
    const float Margin = .6f;

    protected bool IsWaiting => stepAttack!.typeStep is TypeStep.Wait or TypeStep.SetPosZ or TypeStep.TelepostToTarget or TypeStep.TelepostBack;

    protected bool IsRunning => stepAttack!.typeStep is TypeStep.RunThrowPlayer or TypeStep.RunThrowDamage;

    protected void EWait()
    {
        if (Clock.GameTime > timeWait + stepAttack!.Wait) FinishAnimatedStep();
    }

    protected void FinishAnimatedStep()
    {
        controller.ClearStepAnim();
        CheckFinishRandomStep();
    }

    /// <summary>Goes on with a move on foot.</summary>
    protected void WalkToPoint(float tolerance)
    {
        if (Math.Abs(posToMove.X - X) < tolerance) CheckFinishRandomStep();
        else if (stepAttack!.typeStep == TypeStep.MoveBackPlayer) MoveToPosBack();
        else MoveToPos();
    }

    /// <summary>Goes on with a run, until it is far enough past the hero.</summary>
    protected void RunThrough(float distance)
    {
        if (distance > rangeSee && !HasPassed(0))
        {
            RunToPlayer();
            return;
        }
        if (isLeftTarget) RunToTheLeft();
        else RunToTheRight();
        if (!HasPassed(stepAttack!.rangeAttack.X)) return;
        if (stepAttack.typeStep == TypeStep.RunThrowDamage) FinishAnimatedStep();
        else CheckFinishRandomStep();
    }

    bool HasPassed(float by) => isLeftTarget ? X <= TargetX - by : X >= TargetX + by;

    /// <summary>Below zero it is too near for a band, above zero too far. With its back to a gate nothing is too near.</summary>
    protected int Compare(float distance, Vector2 band) => distance > band.Y ? 1 : distance < band.X && !IsCornered ? -1 : 0;

    // ---- the field between the gates ----

    bool IsCornered
    {
        get
        {
            var behind = X + (TargetX < X || TargetX == X && !controller.flipChar ? Close : -Close);
            return WithinField(behind) != behind;
        }
    }

    static float WithinField(float x)
    {
        var camera = ManagerStateCamera.Instance;
        var (left, right) = (camera.posLeftGate + Margin, camera.posRightGate - Margin);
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
