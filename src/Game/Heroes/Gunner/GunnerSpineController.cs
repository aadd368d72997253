/*
 * Chooses the gunner's animations by the gun in typeShoot and reacts when they end. The laser has
 * names of its own for moving, jumping, dashing, being hurt and dying; the flame thrower has them
 * for idle and run and skips the others; the base class plays the rest. Names are looked up at
 * each call, so after a change of gun SetAnimIdle has to be called to show it. EndAnimation leads
 * back to the skill: the end of drawing the pipe lights the flame, and the end of putting it away
 * calls Release.
 */
using static Tavro.Heroes.GunnerController;

namespace Tavro.Heroes;

/// <summary>Pip's animations with the Light Lance and with the Dragon Pipe.</summary>
public sealed class GunnerSpineView : PlayerSpineView
{
    public string a_change_gun_normal_to_laser = "change_gun_normal_to_laser";
    public string a_change_gun_laser_to_normal = "change_gun_laser_to_normal";
    public string a_dash_laser = "dash_laser";
    public string a_getHurt_laser = "get_hurt_laser";
    public string a_jump_start_laser = "jump_start_laser";
    public string a_jump_middle_laser = "jump_middle_laser";
    public string a_jump_landing_laser = "jump_landing_laser";
    public string a_die_laser = "die_laser";
    public string a_idle_laser = "idle_laser";
    public string a_run_laser = "run_laser";
    public string a_change_gun_normal_to_fire = "change_gun_normal_to_fire";
    public string a_change_gun_fire_to_normal = "change_gun_fire_to_normal";
    public string a_idle_fire = "idle_fire";
    public string a_walk_fire = "walk_fire";
    public List<AnimAttacks> animAttackLasers = [];
    public AnimJumpAttack animJumpAttackLaser = new();
}

/// <summary>With the lance she does everything in its own way; with the pipe she only stands and walks.</summary>
public sealed class GunnerSpineController(GunnerController gunner, ISpineModel? model, ISpineView view) : RangedSpineController(gunner, model, view)
{
    /// <summary>
    /// Names has to be a GunnerSpineView; with another kind of view the first use throws an
    /// InvalidCastException.
    /// </summary>
    GunnerSpineView Guns => (GunnerSpineView)Names;

    bool IsFire => gunner.typeShoot == AttackType.FlameThrower;
    bool IsLaser => gunner.typeShoot == AttackType.Laser;

    string Standing => IsFire ? Guns.a_idle_fire : IsLaser ? Guns.a_idle_laser : gunner.a_idle;
    string Running => IsFire ? Guns.a_walk_fire : IsLaser ? Guns.a_run_laser : gunner.a_run;

    public List<AnimAttacks> GetAnimAttacksLaser() => Guns.animAttackLasers;

    public AnimJumpAttack GetAnimJumpAttackLaser() => Guns.animJumpAttackLaser;

    /// <summary>
    /// Runs on ClassTrack, where EndAnimation waits for it; the lance's two changes run on
    /// AttackTrack and get no such treatment.
    /// </summary>
    public void SetAnimChangeGunNormalToFire() => SetAnimation(ClassTrack, Guns.a_change_gun_normal_to_fire, false);

    public void SetAnimChangeGunFireToNormal() => SetAnimation(ClassTrack, Guns.a_change_gun_fire_to_normal, false);

    public void SetAnimChangeGunNormalToLaser() => SetAnimation(AttackTrack, Guns.a_change_gun_normal_to_laser, false);

    public void SetAnimChangeGunLaserToNormal() => SetAnimation(AttackTrack, Guns.a_change_gun_laser_to_normal, false);

    public override void SetAnimIdle()
    {
        gunner.typeMoveChar = TypeMove.Idle;
        SetAnimation(MoveTrack, Standing, true);
    }

    public override void SetAnimRun()
    {
        gunner.typeMoveChar = TypeMove.Run;
        SetAnimation(MoveTrack, Running, true);
    }

    /// <summary>
    /// Looks for the idle of the gun held now, so right after a change the old gun's idle no longer
    /// counts.
    /// </summary>
    public override bool IsAnimIdle() => CheckAnimation(Standing);

    public override bool IsAnimRun() => CheckAnimation(Running);

    public override void PlayAnimDie()
    {
        if (IsLaser) AddAnimation(MoveTrack, Guns.a_die_laser, false, 0);
        else if (!IsFire) base.PlayAnimDie();
    }

    public override void StartAnimJump()
    {
        if (IsLaser) SetAnimation(MoveTrack, Guns.a_jump_start_laser, false);
        else if (!IsFire) base.StartAnimJump();
    }

    public override void MiddleAnimJump()
    {
        if (IsLaser) AddAnimation(MoveTrack, Guns.a_jump_middle_laser, false, 0);
        else if (!IsFire) base.MiddleAnimJump();
    }

    public override void EndAnimJump()
    {
        if (IsLaser) SetAnimation(MoveTrack, Guns.a_jump_landing_laser, false);
        else if (!IsFire) base.EndAnimJump();
    }

    public override void GetHurt()
    {
        // When she is dead with the lance this goes on to base.GetHurt, because the second test
        // rules out only the pipe.
        if (IsLaser && !gunner.isDead) SetAnimation(HurtTrack, Guns.a_getHurt_laser, false);
        else if (!IsFire) base.GetHurt();
    }

    public override void Dash()
    {
        if (IsLaser) SetAnimation(DashTrack, Guns.a_dash_laser, false);
        else if (!IsFire) base.Dash();
    }

    /// <summary>She has no hand free for it while she holds a large gun.</summary>
    public override void PlayGesture(string name, bool loops = false)
    {
        // Combo is refused too, since only Normal passes.
        if (gunner.typeShoot == AttackType.Normal) base.PlayGesture(name, loops);
    }

    // Whatever she holds by now: the lance's time may run out in the middle of either.
    protected override bool IsLandingAnim(string name) => name == Guns.a_jump_landing_laser || base.IsLandingAnim(name);

    protected override bool IsAirBlow(string name) => name == Guns.animJumpAttackLaser.a_start || base.IsAirBlow(name);

    protected override bool IsDashAnim(string name) => name == Guns.a_dash_laser || base.IsDashAnim(name);

    protected override void EndAttack()
    {
        // Undoes the hold that GunnerAttack puts on her when a beam begins; without it she could
        // not walk again until something else, such as EndLaser, set her free.
        gunner.isCanMove = true;
        base.EndAttack();
    }

    public override void EndAnimation(Playing state)
    {
        base.EndAnimation(state);
        // If BreakOff has already taken the pipe away, typeShoot has changed and a late end is
        // ignored here.
        if (state.Track != ClassTrack || !IsFire) return;
        (gunner.isCanMove, gunner.isChangeGun) = (true, false);
        if (state.Name == Guns.a_change_gun_normal_to_fire)
        {
            // isChangeGun is false by now, so from here on a turn lights the flame anew.
            gunner.LightFlame();
            return;
        }
        // Any other animation that ends on this track while she holds the pipe counts as putting
        // it away.
        gunner.skillController.Release();
        SetAnimIdle();
    }
}
