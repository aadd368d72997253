/*
 * Holds the wishes of an automatic player and answers the questions its decisions rest on.
 * AutoPlayerController calls Reset and then UpdateAI, in which a derived class checks that the
 * hero may act, finds a target and runs stateController; the wishes left in the fields are then
 * read through the controller's properties. Skills are asked for in two steps: CanUseSkill
 * remembers a ready slot, and UseSkill casts it. Range questions go through DistanceTo, which
 * gives a missing thing the greatest possible distance.
 */
using Tavro.AI;

namespace Tavro.Heroes;

/// <summary>Plays a hero as a player would: by asking for moves, blows and skills. Which, its tree of decisions says. This file has what it can know.</summary>
public abstract partial class PlayerAI : AIBase
{
    public const float RANGE_ATTACK_SLASH = 2.3f, RANGE_ATTACK_SHOOTER = 20, INNER_RANGE_ATTACK_NORMAL = .55f, INNER_RANGE_ATTACK_SHOOTER = 2;

    static readonly WorldSlot<BonusInGame?> bonus = new();

    // ---- this frame's wishes ----

    public int skillInput = InputHandler.NoSkill;
    /// <summary>
    /// Negative is left, positive is right and 0 is no wish to move; AutoPlayerController.MoveInput
    /// turns the sign round while the directions are exchanged.
    /// </summary>
    public float moveInput;
    public bool isJump;
    public bool isAttack;

    /// <summary>
    /// The constructor here leaves this empty; a derived one has to set it before the first
    /// UpdateAI.
    /// </summary>
    protected AIStateController stateController = null!;

    /// <summary>Seconds since it last asked for a blow or a skill.</summary>
    protected float timeCheckEnemy;

    BaseCharacterController? _petController;

    protected PlayerAI(PlayerController pController) => mController = pController;

    /// <summary>The potion that the arena dropped last.</summary>
    public static BonusInGame? itemBonus { get => bonus.Value.IfAlive(); set => bonus.Value = value; }

    /// <summary>
    /// Stricter than itemBonus, which may still give a potion that is taken or inactive; the item
    /// distances go by itemBonus alone.
    /// </summary>
    public static bool HasBonusItem => itemBonus is { isTake: false, Object.ActiveInTree: true };

    /// <summary>The slot that the last question found ready, or -1.</summary>
    public int SkillIndexCanUse { get; private set; } = InputHandler.NoSkill;

    public int SkillIndexUsed { get; set; }

    int numSkills => mController.skillController.numberSkillActives;

    public bool IsGamePlay => mController.isPlaying;
    public bool IsControl => mController.isControl;
    public bool IsDead => mController.isDead;
    public bool IsDash => mController.inputHandler.isDash;
    public bool IsPlayerOutOfGate => mController.isOutOfGate;
    public bool IsSkill => mController.isSkill;
    public bool IsSkillLoop => mController.isSkillLoop;
    public bool IsAttack => mController.isAttack;
    /// <summary>
    /// While this holds, the derived minds return before deciding anything, so the wishes stay as
    /// Reset left them.
    /// </summary>
    public bool IsMute => !IsGamePlay || !IsControl || IsDead || IsDash || IsPlayerOutOfGate;
    public bool IsAutoAttack => mController.autoController.isAutoAttack;
    public bool IsAutoSkill => mController.autoController.isAutoSkill;
    public bool CanMove => !IsMute && !IsAttack && !IsSkill;
    public bool CanJump => Fighters.Jump.IsPossible(mController);
    public bool CanDash => !IsAttack && !IsSkill && mController.inputHandler.CanDash;
    public float rangeAttack => mController.rangeAttack;
    public float innerRangeAttack => mController.innerRangeAttack;

    /// <summary>
    /// A target beyond the gates is given up only if another living enemy is within them; if all
    /// are outside, it is kept. The test for life comes first, because the gate test needs a
    /// target.
    /// </summary>
    public override bool NeedFindEnemy => !eController.Alive() || eController.isDead || IsEnemyOutOfGate && !IsAllEnemyOutOfGate;

    /// <summary>The other side's companion, if one is about.</summary>
    public BaseCharacterController? petController
    {
        get
        {
            // The companion found last is kept while it lives, so the list is searched only after
            // it is gone.
            if (_petController.Alive() && !_petController.isDead) return _petController;
            foreach (var fighter in ManagerModeBase.Instance.listPets)
                if (fighter is PetController { isDead: false } pet && pet.playerController.isEnemy != mController.isEnemy)
                    return _petController = pet;
            return null;
        }
    }

    public override void EnableAI() { }

    /// <summary>
    /// Wishes last for one update: whatever is not asked for again lapses. The target, the slot
    /// found and the timers are kept.
    /// </summary>
    public void Reset() => (skillInput, moveInput, isJump, isAttack) = (InputHandler.NoSkill, 0, false, false);

    // ---- skills ----

    public bool CanUseSkill(int index)
    {
        var isReady = mController.skillController.CanUseSkill(index);
        // A refusal also overwrites the slot, so UseSkill does nothing after a failed question.
        SkillIndexCanUse = isReady ? index : InputHandler.NoSkill;
        return isReady;
    }

    /// <summary>Finds the highest slot that is ready.</summary>
    public bool CanUseSkill()
    {
        for (var slot = numSkills - 1; slot >= 0; slot--)
            if (CanUseSkill(slot))
                return true;
        return false;
    }

    // ---- distances ----

    public float GetDistanceItem => DistanceTo(AITarget.Item, false);
    public float GetDistanceItemVertical => DistanceTo(AITarget.Item, true);

    /// <summary>
    /// Both limits count as inside, and multiple is a plain distance, not a factor: with 2 and 5,
    /// both 2 and 5 pass and 5.1 fails.
    /// </summary>
    public bool InMultipleRangeAttack(float multiple, float inRange, AITarget type) => DistanceTo(type, false) is var far && far >= inRange && far <= multiple;

    public bool InMultipleRangeAttackVertical(AITarget type, float multiple, float inRange) =>
        DistanceTo(type, true) is var far && far >= inRange && far <= multiple;

    /// <summary>
    /// True for a missing thing, which counts as farther than any ordinary limit;
    /// IsOutMinRangeAttack is then false.
    /// </summary>
    public bool IsOutMaxRangeAttack(float inRange, AITarget type) => DistanceTo(type, false) > inRange;

    public bool IsOutMinRangeAttack(float inRange, AITarget type) => DistanceTo(type, false) < inRange;

    /// <summary>What is not there is infinitely far.</summary>
    float DistanceTo(AITarget type, bool vertical)
    {
        // A value outside the enum's three measures to the hero itself.
        Component? thing = type switch { AITarget.Enemy => eController, AITarget.Item => itemBonus, AITarget.Pet => petController, _ => mController };
        return thing is null ? float.MaxValue : vertical ? GetDistanceVertical(thing.Position.Y) : GetDistance(thing.Position.X);
    }
}

public enum AITarget { Enemy, Item, Pet }
