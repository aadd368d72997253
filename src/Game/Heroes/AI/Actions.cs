/*
 * Holds the actions that states of a decision tree can carry. AIState.DoActions calls Act whenever
 * a walk passes the state, and the action hands one wish to the controller's PlayerAI, which
 * carries it out. The actions keep nothing between calls; their public fields are settings that
 * choose which wish is made.
 */
namespace Tavro.AI;

public sealed class Attack : AIAction
{
    public override void Act(AIStateController controller) => controller.AI.Attack();
}

public sealed class Dash : AIAction
{
    public override void Act(AIStateController controller) => controller.AI.Dash();
}

public sealed class EatBonus : AIAction
{
    public override void Act(AIStateController controller) => controller.AI.EatBonus();
}

/// <summary>A breather in a duel.</summary>
public sealed class Idle : AIAction
{
    public float time;

    /// <summary>
    /// Only a PlayerAttackPlayerAI can idle; for another kind of AI the cast gives null and the
    /// action does nothing.
    /// </summary>
    public override void Act(AIStateController controller) => (controller.AI as PlayerAttackPlayerAI)?.SetIdle(time);
}

public sealed class Jump : AIAction
{
    public override void Act(AIStateController controller) => controller.AI.Jump();
}

public sealed class JumpMoveAttack : AIAction
{
    public enum Way { Near, Far }

    public Way move;

    public override void Act(AIStateController controller) => controller.AI.JumpMoveAttack(move == Way.Near);
}

/// <summary>
/// Far comes first and is therefore the default: a LookEnemy or Move whose method is left unset
/// turns or goes away from the target.
/// </summary>
public enum Method { Far, Near }

public sealed class LookEnemy : AIAction
{
    public Method method;

    public override void Act(AIStateController controller)
    {
        if (method == Method.Far) controller.AI.LookFarEnemy();
        else controller.AI.LookToEnemy();
    }
}

/// <summary>Away from the target, or towards something.</summary>
public sealed class Move : AIAction
{
    public enum Gait { Run, Move }

    public enum Goal { Left, Right, Mid, Enemy, BonusItem }

    public Gait transform;
    public Method method;
    public Goal target;

    public override void Act(AIStateController controller)
    {
        var ai = controller.AI;
        // The order of the cases matters. Far is caught first, whatever the goal, so the cases
        // below it are all Near. Mid comes before the gaits are told apart, so (Move, Near, Mid)
        // still runs. (Move, Near, Enemy) passes those three and ends in MoveToEnemy. A new goal
        // needs a case for both gaits, or nothing happens.
        switch (transform, method, target)
        {
            case (Gait.Move, Method.Far, _): ai.MoveFarEnemy(); break;
            case (Gait.Run, Method.Far, _): ai.RunFarEnemy(); break;
            case (_, _, Goal.Mid): ai.RunToMiddle(); break;
            case (Gait.Move, _, Goal.Left): ai.MoveToLeftGate(); break;
            case (Gait.Run, _, Goal.Left): ai.RunToLeftGate(); break;
            case (Gait.Move, _, Goal.Right): ai.MoveToRightGate(); break;
            case (Gait.Run, _, Goal.Right): ai.RunToRightGate(); break;
            case (Gait.Move, _, Goal.Enemy): ai.MoveToEnemy(); break;
            case (Gait.Run, _, Goal.Enemy): ai.RunToEnemy(); break;
            case (Gait.Move, _, Goal.BonusItem): ai.MoveToBonusItem(); break;
            case (Gait.Run, _, Goal.BonusItem): ai.RunToBonusItem(); break;
        }
    }
}

public sealed class MoveAttack : AIAction
{
    /// <summary>
    /// Has an effect only for a PlayerAttackEnemyAI, and is skipped for other kinds.
    /// </summary>
    public override void Act(AIStateController controller) => (controller.AI as PlayerAttackEnemyAI)?.MoveAttack();
}

public sealed class MoveFarEnemy : AIAction
{
    /// <summary>
    /// The same wish as Move with Gait.Move and Method.Far, but without settings.
    /// </summary>
    public override void Act(AIStateController controller) => controller.AI.MoveFarEnemy();
}

public sealed class RunToEnemy : AIAction
{
    /// <summary>
    /// The same wish as Move with Gait.Run, Method.Near and Goal.Enemy.
    /// </summary>
    public override void Act(AIStateController controller) => controller.AI.RunToEnemy();
}

/// <summary>The skill that the last <see cref="CanUseSkill"/> found.</summary>
public sealed class UsePossibleSkill : AIAction
{
    public override void Act(AIStateController controller) => controller.AI.UseSkill();
}

/// <summary>At once, wherever the target is.</summary>
public sealed class UseSkillId : AIAction
{
    public int id;

    public override void Act(AIStateController controller)
    {
        // The setting is a skill's id, while Skill wants its slot. If id 7 sits in slot 2,
        // Skill(2) is called; a negative index casts nothing.
        if (controller.AI.mController.skillController.GetSkillIndex(id) is >= 0 and var slot) controller.AI.Skill(slot);
    }
}
