namespace Tavro.Fighters;

/// <summary>A hitbox. Whoever touches its collider asks it for the hit.</summary>
public abstract class DamageControllerBase : Component
{
    public TypeCharacter typePlayer;

    /// <summary>Whose it is: said by the template, or by whoever fires or casts it.</summary>
    public BaseCharacterController characterController { get; set; } = null!;

    protected IDamage? damage;

    List<BaseCharacterController>? struck;

    public abstract DamageAttack? GetDamage();

    /// <summary>For a box that stays open: who is pushed over its edge and steps back in is not hit again until it has been closed.</summary>
    public void StrikeEachOnce() => struck ??= [];

    /// <summary>Whether a touch of this victim counts; it is noted.</summary>
    public virtual bool Strikes(BaseCharacterController victim)
    {
        if (HasStruck(victim)) return false;
        struck?.Add(victim);
        return true;
    }

    public bool HasStruck(BaseCharacterController victim) => struck?.Contains(victim) == true;

    /// <summary>Not when it closes: a shot's victim may hear of it only after it has gone back to its pool.</summary>
    protected override void OnEnabled() => struck?.Clear();
}

/// <summary>The hitbox of a weapon, or of a skill that hurts by touch: it asks its owner at the moment of the touch.</summary>
public class DamageController : DamageControllerBase
{
    /// <summary>If set, the owner is whoever cast this skill.</summary>
    public SkillAnimController? skillController;

    /// <summary>A lesser hitbox of an enemy: its damage is divided by <see cref="reduceDamge"/>, and <see cref="isSkill"/> counts.</summary>
    public bool isChilds;
    public bool isSkill;
    public float reduceDamge;

    /// <summary>How many of its enemy's usual blows it is worth.</summary>
    public float power = 1;

    /// <summary>Where its sign has marked the ground, if it has: it hurts nobody who stands beside that.</summary>
    [Live] public float? mark;

    /// <summary>A hero's damage is multiplied by <see cref="reduceDamge"/>.</summary>
    public bool usedReduce;

    /// <summary>It hits once, and stays off until its attack switches it on again.</summary>
    public bool deActiveOneDamage;

    [Live] public Action? onGiveDamage;

    public bool Spares(BaseCharacterController victim) => mark is { } place && Math.Abs(victim.positionX - place) > PerilSign.MarkReach;

    public override bool Strikes(BaseCharacterController victim) => !Spares(victim) && base.Strikes(victim);

    public override DamageAttack GetDamage()
    {
        damage ??= new NormalDamage(this);
        TakeOwnerOfSkill();
        if (deActiveOneDamage) Object.Active = false;
        onGiveDamage?.Invoke();
        var hit = damage.GetDamage();
        // What was cast flies on its own.
        if (skillController is null) characterController.FeelBlow(hit.isCrit);
        return hit;
    }

    protected override void OnStart() => TakeOwnerOfSkill();

    /// <summary>Also at each hit: a skill out of the pool may have another caster than the last time.</summary>
    void TakeOwnerOfSkill()
    {
        if (skillController is not null) (typePlayer, characterController) = (skillController.typeCharacter, skillController.characterController!);
    }
}
