namespace Tavro.Fighters;

/// <summary>The hitbox of a hero's shot, whose damage is fixed when it is fired. Set its owner first.</summary>
public sealed class ShooterDamageController : DamageControllerBase
{
    /// <summary>If set, it passes everybody else.</summary>
    [Live] public BaseCharacterController? target;

    public void SetDamage(float damageAttack, float reduceDamage, int numberBullet, bool isSkillDamage, bool isCanCrit, float crit, bool canFall) =>
        (damage ??= new ShootDamage(this)).SetDamage(new ShotValues(damageAttack, reduceDamage, numberBullet, isSkillDamage, isCanCrit, crit, canFall));

    /// <summary>A hit of a skill, which is never critical.</summary>
    public void SetSkillDamage(float magicDamage, bool canFall = false) => SetDamage(magicDamage, 1, 1, true, false, 1, canFall);

    /// <summary>A plain shot, as hard as this blow of its hero.</summary>
    public void SetDamage(DamageAttack blow) => SetDamage(blow.damage, blow.reduceDamage, 1, false, blow.isCrit, blow.crit, blow.isFall);

    /// <summary>Whether its shot has met a fighter that it hurts. The victim may have heard of it first, and died of it.</summary>
    public bool Hits(BaseCharacterController fighter) =>
        fighter != characterController && IsFor(fighter) && (fighter.isDead ? HasStruck(fighter) : fighter.CanHurt);

    public override bool Strikes(BaseCharacterController victim) => IsFor(victim) && base.Strikes(victim);

    bool IsFor(BaseCharacterController fighter) => target is null || target == fighter;

    public override DamageAttack GetDamage()
    {
        if (damage is not null) return damage.GetDamage();
        Log.Error("Something was wrong here");
        return new DamageAttack();
    }
}

/// <summary>Slows whom it touches. It deals no hit, so it belongs on a collider that is tagged as no attack.</summary>
public sealed class ShooterSlowController : DamageControllerBase
{
    public float ratioSlow;
    public float durationSlow;

    public float RatioSpeed => ratioSlow;

    public float DurationSlow => durationSlow;

    public void SetSlow(float ratioSlow, float durationSlow) => (this.ratioSlow, this.durationSlow) = (ratioSlow, durationSlow);

    public override DamageAttack GetDamage() => throw new NotImplementedException("A slowing shot deals no damage.");
}

/// <summary>The hitbox of the drum.</summary>
public sealed class DongSonDamageController : DamageControllerBase
{
    const float Push = 4;

    public override DamageAttack? GetDamage()
    {
        if (characterController?.stat is not StatPlayerController { dongSonDrum: { } drum } stat) return null;
        typePlayer = TypeCharacter.Actor;
        return new DamageAttack
        {
            damage = drum.GetFinal(stat.physicalDamage.GetFinal()),
            characterController = characterController,
            isSkill = true,
            canHurt = true,
            isFall = true,
            isPushBack = true,
            distancePushBack = Push,
        };
    }
}
