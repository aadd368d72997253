/*
 * Fits the attack and move actions to the gun in the gunner's hands, and switches the collider
 * that feels for enemies. The actions read typeShoot at each call: the flame thrower blocks both
 * attacks, and the laser brings its own animations. isCanMove ties them together: GunnerAttack
 * clears it when a beam begins, both move classes obey it, and GunnerSpineController.EndAttack
 * sets it again.
 */
using static Tavro.Heroes.GunnerController;

namespace Tavro.Heroes;

public sealed class GunnerAttack(GunnerController gunner, InputHandler handler) : Attack(gunner, handler)
{
    protected override void NormalAttack()
    {
        if (gunner.typeShoot == AttackType.FlameThrower) return;
        // wasBusy has to be read before ComboAttack; afterwards a new beam could not be told from
        // an attack already running.
        var (isLaser, wasBusy, spine) = (gunner.typeShoot == AttackType.Laser, gunner.isAttack, gunner.gunnerSpineController);
        ComboAttack(isLaser ? spine.GetAnimAttacksLaser() : spine.GetAnimAttacks());
        // Only the end of a beam lets her go again, so a press that began none must not hold her.
        if (isLaser && gunner.isAttack && !wasBusy) gunner.isCanMove = false;
    }
}

public sealed class GunnerJumpAttack(GunnerController gunner, InputHandler handler) : JumpAttack(gunner, handler)
{
    protected override void NormalJumpAttack()
    {
        if (gunner.typeShoot == AttackType.FlameThrower) return;
        var spine = gunner.gunnerSpineController;
        ComboJumpAttack(gunner.typeShoot == AttackType.Laser ? spine.GetAnimJumpAttackLaser() : spine.GetAnimJumpAttack());
    }
}

public sealed class GunnerNormalMove(GunnerController gunner, InputHandler handler) : NormalMove(gunner, handler)
{
    /// <summary>
    /// While she is held this still calls MoveHorizontal, with 0, where GunnerSkillMove makes no
    /// call.
    /// </summary>
    protected override void MovePlayer(float x) => gunner.MoveHorizontal(gunner.isCanMove ? x : 0);
}

public sealed class GunnerSkillMove(GunnerController gunner, InputHandler handler) : SkillMove(gunner, handler)
{
    protected override void MovePlayer(float x)
    {
        if (gunner.isCanMove) Walk(x, gunner.typeShoot == AttackType.FlameThrower ? .5f : 1);
    }
}

/// <summary>A feeler of the gunner's, which rests after each enemy that it has touched, and while she is not in control.</summary>
public sealed class BulletFinding : Component
{
    const float Period = .2f;

    public GunnerController? shooterController;

    Collider? findCollider;

    protected override void OnWake() => findCollider = Get<Collider>();

    protected override void OnEnabled() => CallEvery(CheckEnemy, 0, Period);

    protected override void OnDisabled() => CancelCalls();

    void CheckEnemy()
    {
        // Goes off first and comes back only while she is in control; after a touch in
        // OnContactBegin the feeler thus rests for at most one Period.
        findCollider?.Enabled = false;
        findCollider?.Enabled = shooterController is { isControl: true };
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Tag == Tags.Enemy && (contact.Other.Get<EnemyController>() ?? contact.Other.Get<ColliderChildEnemy>()?.controler) is { CanHurt: true })
            findCollider?.Enabled = false;
    }
}
