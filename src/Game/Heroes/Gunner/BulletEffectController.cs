/*
 * Plays the animations and sounds of one effect for the gunner, and switches on the boxes with
 * which it does damage. GunnerController spawns it, calls the Play method that fits and, for the
 * kinds that hurt, gives the damage to the box's controller and calls SetEnableBox. Separate
 * tracks are used for shots, for skills and for the lasting flame. A looping effect has no end of
 * its own, so whoever started it has to end it.
 */
namespace Tavro.Heroes;

/// <summary>Everything that comes out of Pip's guns but the bullets.</summary>
public sealed class BulletEffectController : WeaponEffectController
{
    /// <summary>How far below and above the ground's line a bullet may raise its dust.</summary>
    const float Lowest = -.4f, Highest = .2f;

    public ShooterDamageController bulletRainController = null!, rainExplodeController = null!;
    public ShooterDamageController laserController = null!, flameThrowerController = null!, megaBombController = null!;
    public SoundClip? s_megaBomb, s_rocket_fly, s_flame_thrower;

    /// <summary>
    /// Through nameof each of these names starts out equal to its field's own name, so renaming a
    /// field also asks for another animation.
    /// </summary>
    public string bullet_normal_effect = nameof(bullet_normal_effect);
    public string bullet_explode_effect = nameof(bullet_explode_effect);
    public string bullet_rain_effect = nameof(bullet_rain_effect);
    public string mega_bomb_effect = nameof(mega_bomb_effect);
    public string shoot_skill_effect = nameof(shoot_skill_effect);
    public string skill_laser_effect = nameof(skill_laser_effect);
    public string skill_fire_start_effect = nameof(skill_fire_start_effect);
    public string skill_fire_middle_effect = nameof(skill_fire_middle_effect);
    public string skill_fire_end_effect = nameof(skill_fire_end_effect);
    public string smoke_forever = nameof(smoke_forever);
    public string smoke = nameof(smoke);
    public string jet_rocket_effect = nameof(jet_rocket_effect);
    public string jet_rocket_normal = nameof(jet_rocket_normal);
    public string jet_rocket_speedy = nameof(jet_rocket_speedy);
    public string jet_rocket_on_ground = nameof(jet_rocket_on_ground);

    public void SetEnableBox(GunnerController.AttackType shootType)
    {
        switch (shootType)
        {
            case GunnerController.AttackType.Rain: EnableBoxes(bulletRainController, rainExplodeController); break;
            case GunnerController.AttackType.Laser: EnableBoxes(laserController); break;
            case GunnerController.AttackType.MegaBomb: EnableBoxes(megaBombController); break;
            case GunnerController.AttackType.FlameThrower: EnableBoxes(flameThrowerController); break;
            // The kinds without a box of their own, such as Normal and Combo, pass null.
            default: EnableBoxes(null); break;
        }
    }

    public void PlayerShootNormal() => Play(ShotTrack, bullet_normal_effect);

    public override void PlayExplodeBullet() => Play(ShotTrack, bullet_explode_effect);

    public override void PlayExplodeBulletLanding()
    {
        // Moved before it plays, and only in height: with groundY at -2 the dust comes up between
        // -2.4 and -1.8, so that a row of hits does not lie on one line.
        Position = Position with { Y = ManagerModeBase.Instance.groundY + RandNumber.Random(Lowest, Highest) };
        PlayExplodeBullet();
    }

    public void PlayBulletRain() => Play(SkillTrack, bullet_rain_effect);

    public void PlayShootSkillEffect() => Play(SkillTrack, shoot_skill_effect);

    public void PlayLaserEffect() => Play(SkillTrack, skill_laser_effect);

    public void PlaySmokeForeverEffect() => Play(ShotTrack, smoke_forever, true);

    public void PlaySmokeEffect() => Play(ShotTrack, smoke);

    public void PlayEffectShootCombo() => Play(ShotTrack, jet_rocket_effect, true);

    // ---- the flame ----

    public void PlayFlameThrowerEffect()
    {
        // The start plays once; the middle, queued behind it on the same track, loops as the sound
        // does, so the flame burns until it is stopped.
        Play(LastingTrack, skill_fire_start_effect);
        skeletonAnimation.Queue(LastingTrack, skill_fire_middle_effect, true);
        PlayAudioFile(s_flame_thrower, true);
    }

    /// <summary>It dies away where it is.</summary>
    public void StopFlameThrowerEffect()
    {
        // It lets go of the muzzle first, or the dying flame would still move with it. The sound
        // was started as a loop and has to be ended here.
        Follow(null);
        FinishAllSound();
        Play(SkillTrack, skill_fire_end_effect);
    }

    // ---- a wasp ----

    public void PlayNormalRocketEffect() => Play(ShotTrack, jet_rocket_normal, true);

    public void PlaySpeedyRocketEffect()
    {
        Play(ShotTrack, jet_rocket_speedy, true);
        PlayAudioFile(s_rocket_fly, false);
    }

    public void PlayRocketOnGround() => Play(ShotTrack, jet_rocket_on_ground, true);

    public void PlayMegaBombEffect()
    {
        Play(SkillTrack, mega_bomb_effect);
        PlayAudioFile(s_megaBomb, false);
    }
}
