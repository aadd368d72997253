/*
 * Lets a hero fight another hero by a decision tree that is drawn once, when the mind is made.
 * UpdateAI finds a target first, then advances the run and jump counters, and only then runs the
 * tree or, after SetIdle, counts down a pause in which the hero may still fetch a potion.
 */
using Tavro.AI;

namespace Tavro.Heroes;

/// <summary>Auto-play against another hero, by one of its hero's trees.</summary>
public class PlayerAttackPlayerAI : PlayerAI
{
    record struct IdleData(bool isIdling, float time);

    IdleData idleData;

    public PlayerAttackPlayerAI(PlayerController pController) : base(pController) => stateController = new AIStateController(this, GetAI());

    public bool IsIdling => idleData.isIdling;

    /// <summary>The hero stands behind the target's back.</summary>
    public bool IsBackEnemy => IsBehind(mController, eController!);

    /// <summary>
    /// Facing right at 5, the other has one at 3 behind it; on the same spot nobody is behind.
    /// </summary>
    public static bool IsBehind(BaseCharacterController one, BaseCharacterController other) =>
        other.flipChar ? other.positionX < one.positionX : other.positionX > one.positionX;

    /// <summary>
    /// The list needs at least one tree, or the indexing throws.
    /// </summary>
    AIState GetAI() => mController.startStatePVPs[RandNumber.Random(0, mController.startStatePVPs.Count)];

    public void SetIdle(float time) => idleData = new IdleData(true, time);

    public override void UpdateAI(float time)
    {
        if (IsMute) return;
        if (NeedFindEnemy)
        {
            FindEnemy();
            return;
        }
        UpdateRuning();
        UpdateJumping();
        if (!IsIdling)
        {
            stateController.UpdateAI();
            return;
        }
        if (HasBonusItem) EatBonus();
        // With 0.5 left and updates of 0.2, the rest goes to 0.3, 0.1 and -0.1; the third update
        // ends the pause, and the tree runs in the next.
        idleData = new IdleData(idleData.time > time, idleData.time - time);
    }

    public override void MoveToPosition(float x)
    {
        // A pause allows running but no dash, and EatBonus comes through here too.
        if (IsIdling) RunToPosition(x);
        else base.MoveToPosition(x);
    }
}

public sealed class ShooterAttackPlayerAI(PlayerController pController) : PlayerAttackPlayerAI(pController);

public sealed class SlashAttackPlayerAI(PlayerController pController) : PlayerAttackPlayerAI(pController);
