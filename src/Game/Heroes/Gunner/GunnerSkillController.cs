/*
 * Starts the gunner's skills, puts the fitting gun into her hands and takes it back. UseSkillIndex
 * stores the damage before the animation starts, because the shots read it when their events come.
 * A loop ends in EndLoop or is cut short in BreakOff, and both stop the lasting effects through
 * CeaseFire. The laser runs on a timer of its own and may expire while another skill has changed
 * the gun; RestingGun tells which gun she goes back to.
 */
using static Tavro.Heroes.GunnerController;

namespace Tavro.Heroes;

/// <summary>Pip's skills. Three of them put another gun into her hands for a while.</summary>
public sealed class GunnerSkillController : SkillController
{
    public readonly SkillDamageMagic damageSkillBigBang = new(), damageSkillComboShoot = new(), damageSkillFlameThrower = new();
    public readonly SkillDamageMagic damageSkillMegaBomb = new(), damageSkillUltraTechnology = new();

    BulletEffectController? smoke, blaze;

    /// <summary>The Light Lance outlasts other skills, and is back in her hands after them.</summary>
    bool isLaserTime;

    public GunnerController gunner => (GunnerController)control;
    public GunnerSpineController gunnerSpineController => gunner.gunnerSpineController;

    static ObjectDataManager Design => ObjectDataManager.Instance;

    /// <summary>
    /// Relies on the order of SkillTypeName: whatever stands between these two names counts as
    /// hers.
    /// </summary>
    protected override bool Knows(SkillTypeName kind) => kind is >= SkillTypeName.BigBang and <= SkillTypeName.Flamethrower;

    public override void UseSkillIndex(int index)
    {
        if (BeginSkill(index) is not { } item) return;
        StandStill();
        var magic = GetPassiveMagicDamage();
        // With 30 passive magic, 70 attackMagic and a ratio of 4, the share is 25.
        var share = (magic + control.attackMagic) / item.DataLevel.RatioDivisionDamage;
        switch (item.TypeName)
        {
            case SkillTypeName.BigBang:
                damageSkillBigBang.MagicDamage = share;
                PlaySkillBigBang(item);
                break;
            case SkillTypeName.ComboShoot:
                damageSkillComboShoot.MagicDamage = share;
                PlaySkillShootCombo(item);
                break;
            case SkillTypeName.UltraTechnology:
                // She fights on with the lance as with any gun, so she must not count as busy with
                // a skill; EndLaser tests isSkill too.
                control.isSkill = false;
                // With 20 magic, 100 damage and an AttackPer of .5, a beam gets 20 + 100 * 1.5 =
                // 170.
                damageSkillUltraTechnology.MagicDamage = magic + control.GetDamage(0).damage * (1 + item.DataLevel.AttackPer);
                PlaySkillUltraTechnology(item);
                break;
            case SkillTypeName.MegaBomb:
                damageSkillMegaBomb.MagicDamage = share;
                PlaySkillMegaBomb(item);
                break;
            case SkillTypeName.Flamethrower:
                damageSkillFlameThrower.MagicDamage = share;
                PlaySkillFlameThrower(item);
                break;
        }
    }

    public void PlaySkillBigBang(SkillDataInGame item) => gunnerSpineController.PlaySkill(item);

    public void PlaySkillMegaBomb(SkillDataInGame item) => gunnerSpineController.PlaySkill(item);

    public void PlaySkillShootCombo(SkillDataInGame item)
    {
        var tuning = Design.statsSkillComboShoot;
        control.SuspendControl();
        // Comes before the loop, whose shoot events look at typeShoot.
        Hold(AttackType.Combo);
        PlayLoop(item.SkillBase, tuning.Duration);
        control.SetSpeed(SpeedType.NormalSpeed, tuning.Speed);
        (smoke, blaze) = (gunner.CreateSmokeForever(), gunner.CreateEffectComboShoot());
    }

    public void PlaySkillUltraTechnology(SkillDataInGame item)
    {
        Hold(AttackType.Laser);
        // Its lens comes when it is drawn out.
        (isLaserTime, gunner.lens.Active, control.inputHandler.indexAnimAttack) = (true, false, 0);
        // Comes after Hold, since the idle animation is chosen by the gun.
        gunnerSpineController.SetAnimIdle();
        gunnerSpineController.SetAnimChangeGunNormalToLaser();
        // Using the skill again starts its time anew; the old call would otherwise end the new
        // lance early.
        CancelCalls(nameof(EndLaser));
        CallLater(EndLaser, item.SkillBase.Time);
    }

    /// <summary>She is seen to put it away only if that cuts nothing short but a shot.</summary>
    void EndLaser()
    {
        isLaserTime = false;
        // Another skill has changed the gun. isLaserTime is already false, so RestingGun will
        // answer Normal when that skill ends.
        if (gunner.typeShoot != AttackType.Laser) return;
        gunner.isCanMove = true;
        Hold(AttackType.Normal);
        if (control is { isControl: true, isDead: false, isSkill: false, isStun: false, isFreeze: false, inputHandler.isDash: false })
            gunnerSpineController.SetAnimChangeGunLaserToNormal();
    }

    public void PlaySkillFlameThrower(SkillDataInGame item)
    {
        var tuning = Design.statsSkillFlameThrower;
        BeginLoop(tuning.Duration, "");
        (control.isAttack, gunner.isCanMove, gunner.isChangeGun, control.inputHandler.indexAnimAttack) = (false, false, true, 0);
        Hold(AttackType.FlameThrower);
        gunnerSpineController.SetAnimIdle();
        control.onFlipPlayer += gunner.OnFlipPlayer;
        // isChangeGun stays true and she stands still until GunnerSpineController.EndAnimation
        // sees this animation finish and lights the flame.
        gunnerSpineController.SetAnimChangeGunNormalToFire();
        control.SetSpeed(SpeedType.NormalSpeed, tuning.Speed);
    }

    protected override void EndLoop()
    {
        base.EndLoop();
        CeaseFire();
        if (gunner.typeShoot != AttackType.FlameThrower)
        {
            Hold(RestingGun);
            return;
        }
        // typeShoot stays FlameThrower while the pipe is put away, because EndAnimation acts only
        // for that gun and would otherwise not call Release.
        control.SetSpeed(SpeedType.DefaultSpeed);
        (gunner.isChangeGun, gunner.isCanMove) = (true, false);
        gunnerSpineController.SetAnimChangeGunFireToNormal();
    }

    public override void BreakOff()
    {
        // No animation follows a break, so the flags that EndAnimation would have reset are reset
        // here.
        base.BreakOff();
        CeaseFire();
        (gunner.isChangeGun, gunner.isCanMove) = (false, true);
        Hold(RestingGun);
    }

    AttackType RestingGun => isLaserTime ? AttackType.Laser : AttackType.Normal;

    /// <summary>
    /// Changes gun, lens and depth together; setting typeShoot alone would leave the lens and the
    /// depth of the last gun.
    /// </summary>
    void Hold(AttackType gun)
    {
        (gunner.typeShoot, gunner.lens.Active) = (gun, gun == AttackType.Laser && !control.isDead);
        gunner.skeletonAnimation.Behind = gun == AttackType.Laser ? LanceDepth : 0;
    }

    /// <summary>
    /// May run again, or with none of these effects alive: the fields are null by then, and
    /// removing a handler that is not attached does nothing.
    /// </summary>
    void CeaseFire()
    {
        smoke?.FinishedMove();
        blaze?.FinishedMove();
        smoke = blaze = null;
        control.onFlipPlayer -= gunner.OnFlipPlayer;
        gunner.StopFlame();
    }
}
