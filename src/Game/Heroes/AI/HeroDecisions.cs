/*
 * Yes-or-no tests that a hero's AI puts to itself, each a small class whose Decide reads the
 * controller afresh and keeps nothing between calls. The fields are settings, and applyFor says
 * whose side is meant. Many tests take their hero from Subject and match it with a property
 * pattern, so without a hero they answer no. Others ask controller.AI or the opponent directly,
 * and some of these pay no heed to applyFor.
 */
namespace Tavro.AI;

// What a hero can do, is doing and is made of.

public sealed class CanDash : AIDecision
{
    /// <summary>
    /// The player's side asks its own AI, the other side the opponent's input. Comparing with true
    /// turns a missing opponent into a no.
    /// </summary>
    public override bool Decide(AIStateController controller) =>
        applyFor == Type.Player ? controller.AI.CanDash : controller.Opponent?.inputHandler.CanDash == true;
}

public sealed class CanJump : AIDecision
{
    /// <summary>
    /// For the enemy the answer is yes without a look at him, so this test holds back only the
    /// player's side.
    /// </summary>
    public override bool Decide(AIStateController controller) => applyFor == Type.Enemy || controller.AI.CanJump;
}

public sealed class CanMove : AIDecision
{
    public override bool Decide(AIStateController controller) => applyFor == Type.Enemy || controller.AI.CanMove;
}

public sealed class CanUseSkill : AIDecision
{
    public override bool Decide(AIStateController controller) => applyFor == Type.Enemy || controller.AI.CanUseSkill();
}

public sealed class CanUseSkillId : AIDecision
{
    public int skillId;

    public override bool Decide(AIStateController controller)
    {
        var ai = controller.AI;
        // The && binds tighter than the ||, so the enemy's side passes at once. For the player
        // GetSkillIndex must give 0 or more before that slot reaches CanUseSkill; a negative index
        // ends the test.
        return applyFor == Type.Enemy || ai.CanMove && ai.mController.skillController.GetSkillIndex(skillId) is >= 0 and var slot && ai.CanUseSkill(slot);
    }
}

public sealed class IsAttack : AIDecision
{
    public override bool Decide(AIStateController controller) => Subject(controller) is { isAttack: true };
}

public sealed class IsAutoAttack : AIDecision
{
    public override bool Decide(AIStateController controller) => controller.AI.IsAutoAttack;
}

public sealed class IsAutoSkill : AIDecision
{
    public override bool Decide(AIStateController controller) => controller.AI.IsAutoSkill;
}

public sealed class IsFlying : AIDecision
{
    public override bool Decide(AIStateController controller) => Subject(controller) is { grounded: false };
}

public sealed class IsHeroClass : AIDecision
{
    public int heroClass;

    public override bool Decide(AIStateController controller) => Subject(controller)?.id == heroClass;
}

public sealed class IsIdling : AIDecision
{
    /// <summary>
    /// Idling is known only to PlayerAttackPlayerAI; under another AI the answer is no, and
    /// applyFor plays no part.
    /// </summary>
    public override bool Decide(AIStateController controller) => controller.AI is PlayerAttackPlayerAI { IsIdling: true };
}

public sealed class IsMeleeAttack : AIDecision
{
    public override bool Decide(AIStateController controller) => Subject(controller) is { typeAttack: not TypeAttack.Shoot };
}

/// <summary>The subject stands more than so many of the other's blows.</summary>
public sealed class IsNumberAttackKill : AIDecision
{
    public float times;

    public override bool Decide(AIStateController controller)
    {
        if (controller.Opponent is not { stat: var other }) return false;
        var own = controller.AI.mController.stat;
        // The subject is the defender: for the enemy's side our own hero strikes, otherwise the
        // opponent does.
        var (attacker, defender) = applyFor == Type.Enemy ? (own, other) : (other, own);
        var damage = attacker.physicalDamage.GetFinal() - defender.physicalDefense.GetFinal();
        // With attack 30, defence 10 and health 100 a blow takes 20, and 100 / 20 = 5 passes for
        // times 4 but not for 5. The first test also keeps a blow that the defence swallows from
        // becoming a divisor of zero or less; the answer is then no.
        return damage > 0 && defender.health.GetFinal() / damage > times;
    }
}

public sealed class IsPowerGreater : AIDecision
{
    public int deltaPower;

    public override bool Decide(AIStateController controller)
    {
        if (controller.Opponent is not { } opponent) return false;
        var lead = PowerOf(controller.AI.mController.stat) - PowerOf(opponent.stat);
        // With powers of 120 and 100 the lead is 20: at deltaPower 15 the player's side passes and
        // the enemy's, at -20, does not. A negative deltaPower lets a somewhat weaker subject
        // pass.
        return (applyFor == Type.Player ? lead : -lead) > deltaPower;
    }

    static float PowerOf(StatController stat) => DataLevel.PowerOf(stat.physicalDamage.GetFinal(), stat.physicalDefense.GetFinal(), stat.health.GetFinal());
}

public sealed class IsSkill : AIDecision
{
    public override bool Decide(AIStateController controller) => Subject(controller) is { isSkill: true };
}

public sealed class IsSkillLoop : AIDecision
{
    public override bool Decide(AIStateController controller) => Subject(controller) is { isSkillLoop: true };
}

public sealed class IsUseAccessory : AIDecision
{
    public enum Kind { Attack, Defend }

    public Kind type;
    public List<int> listAttack = [26, 53, 64, 67, 69, 71, 80];
    public List<int> listDef = [51, 57, 61, 70, 73, 77];

    public override bool Decide(AIStateController controller)
    {
        if (Subject(controller) is not { ListAccessories: var worn }) return false;
        // Every second number is a level.
        for (var i = 0; i < worn.Count; i += 2)
            if ((type == Kind.Defend ? listDef : listAttack).Contains(worn[i]))
                return true;
        return false;
    }
}

public sealed class IsUsingSkillId : AIDecision
{
    public int skillId;

    /// <summary>
    /// The slot in skillIndexUsed is compared only while isSkill is on, so what it holds at other
    /// times does not matter.
    /// </summary>
    public override bool Decide(AIStateController controller) =>
        Subject(controller) is { isSkill: true } hero && hero.skillController.GetSkillIndex(skillId) == hero.skillIndexUsed;
}
