namespace Tavro.Heroes;

/// <summary>A shot with a hit box. It hits nobody twice, and leaves an effect where it does.</summary>
public abstract class Missile : BulletMovement
{
    const float Grass = .1f;

    public SceneObject effectController = null!;

    public ShooterDamageController damageController => field ??= Get<ShooterDamageController>()!;

    public override void SetController(BaseCharacterController controller)
    {
        damageController.characterController = controller;
        damageController.StrikeEachOnce();
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Tag is not (Tags.Enemy or Tags.Player)) OnContactStay(contact);
        else if (contact.Other.Get<BaseCharacterController>() is { } fighter && Meets(fighter)) HitFighter(fighter);
        else if (contact.Other.Get<ColliderChildEnemy>() is not null) HitLimb();
    }

    /// <summary>Its box is much higher than it looks, so it lands only when its point does.</summary>
    protected override void OnContactStay(Contact contact)
    {
        if (contact.Tag == Tags.Ground && Position.Y <= contact.Other.Bounds.High.Y + Grass) HitGround();
    }

    /// <summary>Another hero stops it even while nothing hurts him.</summary>
    bool Meets(BaseCharacterController fighter) =>
        fighter is PlayerController ? fighter != damageController.characterController : damageController.Hits(fighter);

    protected virtual void HitGround() { }

    protected virtual void HitFighter(BaseCharacterController fighter) => SpawnEffect().PlayExplodeBullet();

    protected virtual void HitLimb() { }

    protected void Land(bool isHeard)
    {
        var effect = SpawnEffect();
        effect.PlayExplodeBulletLanding();
        (effect as ArrowEffectController)?.IsPlaySoundLanding = isHeard;
        FinishedMove();
    }

    protected WeaponEffectController SpawnEffect() =>
        SmartPool.Instance.Spawn(effectController, Position with { Z = zOrder }, Object.Rotation).Get<WeaponEffectController>()!;
}

public enum TypeNormalBullet { Normal, ArrowRain, Combo }

/// <summary>Pip's bullets and Sylas's arrows, which stop at the first whom they hit. Those of Both Barrels go through everybody.</summary>
public sealed class NormalBulletMovement : Missile
{
    public AnimatedSprite picture = null!;

    /// <summary>What it looks like as a plain shot, and as one of a skill.</summary>
    public FrameAnimation plainLook = null!, skillLook = null!;

    TypeNormalBullet kind;

    [Live]
    public TypeNormalBullet typeNormalBullet
    {
        get => kind;
        set => picture.Play((kind = value) == TypeNormalBullet.Normal ? plainLook : skillLook);
    }

    protected override float zOrder => -5;

    protected override void HitGround() => Land(isHeard: kind == TypeNormalBullet.ArrowRain);

    protected override void HitFighter(BaseCharacterController fighter)
    {
        if (fighter is not EnemyController { useColliderChild: true }) Burst();
    }

    protected override void HitLimb() => Burst();

    void Burst()
    {
        if (kind == TypeNormalBullet.Combo) return;
        SpawnEffect().PlayExplodeBullet();
        FinishedMove();
    }
}

/// <summary>An arrow of Seven at Once, which only the ground stops.</summary>
public sealed class MultiShotMovement : Missile
{
    protected override void HitGround() => Land(isHeard: true);
}

/// <summary>The arrow of Full Draw, which nothing stops.</summary>
public sealed class ChargeShotMovement : Missile;
