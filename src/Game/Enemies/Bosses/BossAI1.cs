namespace Tavro.Enemies;

/// <summary>A boss that never leaves its place, and attacks at any distance.</summary>
public class BossAI1 : BossAI
{
    public override void InitTimeShow()
    {
        controller.CanHurt = !controller.IsShowing && !isSpec;
        if (controller.IsShowing) (isAttack, controller.eventShowTimeFinish) = (true, PlayAnimeMove);
        else PlayAnimeMove();
    }

    /// <summary>Its entrance is over. One that only passes by leaves again.</summary>
    public void PlayAnimeMove()
    {
        if (!controller.isSpecial)
        {
            isAttack = false;
            RandomAttack();
            return;
        }
        controller.eventAnimFinish = controller.BossDie;
        controller.PlayNameAnim(controller.a_other);
    }

    protected override void PassBy() => LookToPlayer();

    public override void AIEnemyNew()
    {
        if (stepAttack is null) return;
        if (IsWaiting) EWait();
        else if (stepAttack.typeStep == TypeStep.Attack) AttackPlayer();
        else CheckFinishRandomStep(); // It does not walk.
    }
}

/// <summary>The same, but passing by it does not even turn to the hero.</summary>
public sealed class BossAI4 : BossAI1
{
    protected override void PassBy() { }
}
