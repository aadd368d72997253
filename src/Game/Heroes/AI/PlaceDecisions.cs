/*
 * Tests of where heroes, companions and the bonus item stand, mostly along the horizontal axis.
 * They compare positions with each other or with the shared gate bounds in AIBase, and read the
 * one item that PlayerAI holds for all. Where a test has its own CanDecide, that must be asked
 * before Decide, which uses the item or the opponent's AI without checking again. Tests that need
 * both heroes work only under PlayerAttackPlayerAI and otherwise answer no.
 */
namespace Tavro.AI;

// Who and what stands where.

public sealed class HasBonusItem : AIDecision
{
    /// <summary>A potion farther off than this is not worth the way.</summary>
    public float within = float.MaxValue;

    /// <summary>Nobody runs so close to a gate; two fighters would wait there for it.</summary>
    const float OutOfReach = 1.5f;

    /// <summary>
    /// HasBonusItem stands first because itemBonus is used unchecked after it. With gates at -8 and
    /// 8 the item must lie strictly between -6.5 and 6.5.
    /// </summary>
    public override bool Decide(AIStateController controller) => PlayerAI.HasBonusItem && controller.AI.GetDistanceItem <= within
        && PlayerAI.itemBonus!.Position.X is var x && x > AIBase.leftBox + OutOfReach && x < AIBase.rightBox - OutOfReach;
}

public sealed class InMultipleRangeAttack : AIDecision
{
    public enum Axis { Vertical, Horizontal }

    public Axis axis = Axis.Horizontal;
    public AITarget target;
    public float minValue;

    /// <summary>The greatest distance.</summary>
    public float multipleValue = 1;

    /// <summary>
    /// The two calls take their arguments in different orders: the horizontal one has the greatest
    /// distance, the least and the target, the vertical one has the target first.
    /// </summary>
    public override bool Decide(AIStateController controller) => axis == Axis.Horizontal
        ? controller.AI.InMultipleRangeAttack(multipleValue, minValue, target)
        : controller.AI.InMultipleRangeAttackVertical(target, multipleValue, minValue);
}

/// <summary>The subject stands behind the other's back.</summary>
public sealed class IsBackEnemy : AIDecision
{
    public override bool Decide(AIStateController controller) =>
        controller.AI is PlayerAttackPlayerAI ai && (applyFor == Type.Player ? ai.IsBackEnemy : PlayerAttackPlayerAI.IsBehind(ai.eController!, ai.mController));
}

public sealed class IsBonusInGate : AIDecision
{
    public override bool CanDecide(AIStateController controller) => PlayerAI.itemBonus is not null;

    /// <summary>
    /// Both bounds are strict and there is no margin, so an item close to a gate passes here though
    /// HasBonusItem turns it down.
    /// </summary>
    public override bool Decide(AIStateController controller) => PlayerAI.itemBonus!.Position.X is var x && x > AIBase.leftBox && x < AIBase.rightBox;
}

public sealed class IsEnemyOutOfGate : AIDecision
{
    public override bool Decide(AIStateController controller) => controller.AI.IsEnemyOutOfGate;
}

/// <summary>The subject stands on this side of the other hero, or of its own companion.</summary>
public sealed class IsLeftRight : AIDecision
{
    public enum Side { Left, Right }

    public enum Other { Enemy, Pet }

    public Side leftRight;
    public Other target;

    /// <summary>Its own companion is known only as the one that the opponent watches.</summary>
    public override bool CanDecide(AIStateController controller) =>
        controller.AI is not PlayerAttackPlayerAI || (applyFor, target) != (Type.Player, Other.Pet) || controller.Opponent?.autoController.aiBase is not null;

    public override bool Decide(AIStateController controller)
    {
        if (controller.AI is not PlayerAttackPlayerAI ai) return false;
        // The companion beside our own hero comes from the opponent's AI, the one beside the enemy
        // from ours. The first of each pair is the subject.
        var (first, second) = (applyFor, target) switch
        {
            (Type.Player, Other.Enemy) => (ai.mController, ai.eController),
            (Type.Player, _) => (ai.mController, controller.Opponent!.autoController.aiBase!.petController),
            (_, Other.Enemy) => (ai.eController, ai.mController),
            _ => (ai.eController, ai.petController),
        };
        // With the subject at 2 and the other at 5, Left holds and Right does not. If either is
        // missing, or both stand at the same spot, the lifted comparison is false for both sides,
        // so a no to Left is not a yes to Right.
        return leftRight == Side.Left ? first?.positionX < second?.positionX : first?.positionX > second?.positionX;
    }
}

public sealed class IsPosition : AIDecision
{
    public enum Place { Left, Right, Mid, Item, Enemy }

    public Place position;
    public float distance;

    public override bool Decide(AIStateController controller)
    {
        var ai = controller.AI;
        var x = (applyFor == Type.Player ? ai.mController : ai.eController!).positionX;
        // A missing item counts as infinitely far, which no finite distance reaches. An undefined
        // place falls back to the subject's own x.
        var place = position switch
        {
            Place.Left => AIBase.leftBox,
            Place.Right => AIBase.rightBox,
            Place.Mid => AIBase.MiddleBox,
            Place.Item => PlayerAI.HasBonusItem ? PlayerAI.itemBonus!.Position.X : float.PositiveInfinity,
            Place.Enemy => ai.eController!.positionX,
            _ => x,
        };
        // The border counts as inside: at x 3, with the place at 5, a distance of 2 is enough.
        return Math.Abs(x - place) <= distance;
    }
}
