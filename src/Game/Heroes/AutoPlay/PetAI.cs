/*
 * Steers a companion around its hero and lets it strike in patterns. PetAISkill.UpdateAI either
 * brings the companion back or hands over to AIExecute, which looks for a target or, by the
 * distance to it, backs off, strikes or comes nearer. AttackEnemy leaves CheckFinishRandomStep
 * with the companion as the callback for the end of the blow, and that goes on with the pattern or
 * draws a new one. The inherited GetDistance measures from the hero, so the companion's distance
 * to its target is worked out separately.
 */
namespace Tavro.Heroes;

/// <summary>How a companion's mind moves it and goes through its patterns of attack.</summary>
public abstract class PetAIMain : AIBase
{
    const float Running = 1.2f, Walking = .5f;

    public readonly PetController petController;
    public readonly float rangeSee, rangeAttack;

    public int indexAttack;
    public RangeAttackEnemy? attackAnimE;
    public StepAttack? stepAttack;

    /// <summary>The nearest and the farthest distance at which the pattern strikes.</summary>
    public Vector2 rangeAIAttack;

    /// <summary>
    /// This isAttack only records that the mind asked for a blow; petController.isAttack is what
    /// holds back the next one.
    /// </summary>
    public bool isAttack, throwTarget, lockMoveTo;

    readonly Action onAttackFinish;

    protected PetAIMain(PetController pController)
    {
        (petController, rangeAttack, rangeSee) = (pController, pController.initRangeAttack, pController.initRangeSee);
        onAttackFinish = CheckFinishRandomStep;
    }

    public override void EnableAI() => RandomAttack();

    public void RandomAttack()
    {
        indexAttack = petController.petSpine.RandomIndexAttack();
        isAttack = throwTarget = lockMoveTo = false;
        if ((attackAnimE = petController.petSpine.GetAttack(indexAttack)) is null) return;
        (attackAnimE.indexStep, rangeAIAttack) = (0, attackAnimE.rangeAttack);
        if (eController is not null) CheckStep();
    }

    public void CheckStep()
    {
        isAttack = throwTarget = lockMoveTo = false;
        stepAttack = attackAnimE!.GetStep();
        petController.ControlFinishAllSound();
    }

    public void AttackEnemy()
    {
        if (petController.isDead || petController.isAttack || mController.isDead) return;
        if (TargetX < petController.positionX) petController.FlipCharLeft();
        else if (TargetX > petController.positionX) petController.FlipCharRight();
        if (attackAnimE is null) RandomAttack();
        // Handed over before the blow starts, so that its end finds the callback.
        petController.eventAttackFinish = onAttackFinish;
        petController.AttackTarget(indexAttack, attackAnimE?.indexStep ?? 0, false);
        isAttack = true;
    }

    public virtual void CheckFinishRandomStep()
    {
        if (petController.isDead) return;
        // Only a plain false keeps the pattern; with no pattern the comparison fails as well, and
        // a new one is drawn.
        if (attackAnimE?.FinishStep() == false) CheckStep();
        else RandomAttack();
    }

    public virtual void RunToTarget(SceneObject target) => GoTowards(target.Position.X, Running);

    public virtual void RunToPlayer() => RunToTarget(mController.Object);

    public override void RunToEnemy() => RunToTarget(eController!.Object);

    public override void MoveToEnemy() => GoTowards(TargetX, Walking);

    public override void MoveFarEnemy() => petController.MoveHorizontal(TargetX <= petController.positionX ? Running : -Running);

    void GoTowards(float x, float pace)
    {
        // From 8 towards 5 at a walk this asks for -0.5. At the very spot it asks for nothing, and
        // the last request stands.
        if (x != petController.positionX) petController.MoveHorizontal(MathF.Sign(x - petController.positionX) * pace);
    }
}

/// <summary>A companion's mind: it fights whoever is nearest to its hero, and comes back to him when there is nobody.</summary>
public sealed class PetAISkill(PetController pController) : PetAIMain(pController)
{
    public const float howFarToFollow = 8, howFarToStop = 2, howFarCanAttack = 4, maxHit = 10;

    public bool isMoveToPlayer;

    public override bool NeedFindEnemy => !eController.Alive() || eController.isDead || WastesItsBlows;

    public override void EnableAI()
    {
        isMoveToPlayer = false;
        base.EnableAI();
    }

    public override void UpdateAI(float time)
    {
        if (petController is not { isFinishShowTime: true, isDead: false, isAttack: false } || !mController.Alive() || mController.isDead) return;
        var away = GetDistance(petController.positionX);
        // Two limits keep it from wavering: it sets out beyond 8 and stops only under 2, so at 5
        // it goes on if it was returning and stays if not.
        isMoveToPlayer = isMoveToPlayer ? away >= howFarToStop : away > howFarToFollow;
        if (isMoveToPlayer && eController is null)
        {
            RunToPlayer();
            return;
        }
        // Clears the earlier movement, so that it stands still unless AIExecute asks for more.
        petController.MoveHorizontal(0);
        AIExecute();
    }

    public void AIExecute()
    {
        if (NeedFindEnemy)
        {
            FindEnemy();
            return;
        }
        if (petController.isAttack) return;
        // With a pattern's range of 1 to 3 and a rangeSee of 10, it backs off at 0.5, strikes at
        // 3, walks at 5 and runs at 12.
        var dirTar = Math.Abs(TargetX - petController.positionX);
        if (dirTar < rangeAIAttack.X) MoveFarEnemy();
        else if (dirTar <= rangeAIAttack.Y) AttackEnemy();
        else if (dirTar > rangeSee) RunToEnemy();
        else MoveToEnemy();
    }
}
