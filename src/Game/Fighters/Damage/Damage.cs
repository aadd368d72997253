namespace Tavro.Fighters;

/// <summary>Where a hitbox gets its hits from.</summary>
public interface IDamage
{
    DamageAttack GetDamage();

    void SetDamage(in ShotValues values);
}

/// <summary>What is fixed about a shot when it is fired.</summary>
public readonly record struct ShotValues(float Damage, float ReduceDamage, int NumberBullet, bool IsSkill, bool IsCrit, float Crit, bool IsFall);

public abstract class Damage(DamageControllerBase controller) : IDamage
{
    protected DamageControllerBase controller { get; } = controller;

    public abstract DamageAttack GetDamage();

    public abstract void SetDamage(in ShotValues values);
}

/// <summary>A new hit for every touch.</summary>
public sealed class NormalDamage(DamageController hitbox) : Damage(hitbox)
{
    public override DamageAttack GetDamage() => GetDamageFactory.GetDamage(controller.typePlayer).GetDamage((DamageController)controller);

    public override void SetDamage(in ShotValues values) { }
}

/// <summary>The same hit for everybody whom a shot touches, with the hero's passive skills rolled anew for each.</summary>
public sealed class ShootDamage(DamageControllerBase hitbox) : Damage(hitbox)
{
    DamageAttack damageAttack = new();

    public override DamageAttack GetDamage()
    {
        (controller.characterController as PlayerController)?.skillController.GetDamageSkillPassive(damageAttack);
        return damageAttack;
    }

    public override void SetDamage(in ShotValues values)
    {
        damageAttack = new DamageAttack
        {
            damage = values.Damage,
            reduceDamage = values.ReduceDamage,
            isSkill = values.IsSkill,
            isCrit = values.IsCrit,
            crit = values.Crit,
            isFall = values.IsFall,
        };
        if (controller.characterController is PlayerController hero) (damageAttack.characterController, damageAttack.canHurt) = (hero, values.Damage > 0);
        else Log.Error("Non player in damage");
    }
}
