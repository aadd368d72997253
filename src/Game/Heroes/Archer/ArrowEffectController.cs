/*
 * Plays the archer's flashes, smoke and bursts, and holds the damage boxes that some of them
 * carry. The caller makes the object active, starts one Play method and then, for an effect that
 * hurts, picks a box with SetEnableBox. The track tells the two kinds apart at the end: on
 * OwnTrack the object is a part of the archer and is only hidden, while the others are left to the
 * base class. The whirlwind's burst also notes its starting place and is held there in each late
 * frame.
 */
namespace Tavro.Heroes;

/// <summary>Everything that Sylas brings forth but the arrows.</summary>
public sealed class ArrowEffectController : WeaponEffectController
{
    /// <summary>For those that are parts of the archer: they are hidden at their end.</summary>
    const int OwnTrack = 3;

    /// <summary>
    /// The names of these fields serve as keys in SetEnableBox, so the objects of the boxes must be
    /// renamed along with them.
    /// </summary>
    public ShooterDamageController arrowDamage = null!, slideComboStartDamage = null!, slideComboMiddleDamage = null!, typhoonBlowDamage = null!;
    public List<SoundClip> s_arrow_expo = [];
    public SoundClip? s_arrow_landing;

    /// <summary>
    /// Each animation name starts out equal to the name of its field, so renaming a field here
    /// changes which animation is asked for.
    /// </summary>
    public string eff_arrow_expo = nameof(eff_arrow_expo);
    public string eff_arrow_landing = nameof(eff_arrow_landing);
    public string eff_attack_a = nameof(eff_attack_a);
    public string eff_attack_c = nameof(eff_attack_c);
    public string eff_skill_arrow_rain = nameof(eff_skill_arrow_rain);
    public string eff_skill_shoot_power = nameof(eff_skill_shoot_power);
    public string eff_smoke = nameof(eff_smoke);
    public string eff_smoke_jump = nameof(eff_smoke_jump);
    public string eff_smoke_landing = nameof(eff_smoke_landing);
    public string eff_smoke_skill_shoot_by_foot = nameof(eff_smoke_skill_shoot_by_foot);
    public string eff_smoke_skill_slice_combo = nameof(eff_smoke_skill_slice_combo);
    public string eff_tu_nang_luong = nameof(eff_tu_nang_luong);
    public string eff_skill_slide_combo_start = nameof(eff_skill_slide_combo_start);
    public string eff_skill_slide_combo_middle = nameof(eff_skill_slide_combo_middle);
    public string eff_skill_slice_combo_end = nameof(eff_skill_slice_combo_end);
    public string eff_skill_transform_weapon_expo = nameof(eff_skill_transform_weapon_expo);
    public string eff_skill_transform_weapon_tu_nang_luong = nameof(eff_skill_transform_weapon_tu_nang_luong);

    /// <summary>
    /// It is off again at each activation, so whoever wants the landing heard must set it after the
    /// object has become active.
    /// </summary>
    [Live] public bool IsPlaySoundLanding { get; set; }

    /// <summary>Where it stays, whatever its archer does.</summary>
    (Vector3 Place, Rotation Facing)? left;

    /// <summary>
    /// A name that is not listed, or null, passes null on to EnableBoxes in place of a box.
    /// </summary>
    public void SetEnableBox(string? effectType) => EnableBoxes(effectType switch
    {
        nameof(arrowDamage) => arrowDamage,
        nameof(slideComboStartDamage) => slideComboStartDamage,
        nameof(slideComboMiddleDamage) => slideComboMiddleDamage,
        nameof(typhoonBlowDamage) => typhoonBlowDamage,
        _ => null,
    });

    public override void PlayExplodeBullet() => Play(ShotTrack, eff_arrow_expo);

    public override void PlayExplodeBulletLanding()
    {
        (Position, Object.LocalRotation) = (Position with { Y = ManagerModeBase.Instance.groundY }, Rotation.None);
        // By now the effect has been set down at the height of the ground and its tilt taken away,
        // so the landing shows upright whatever the arrow's angle was.
        Play(ShotTrack, eff_arrow_landing);
    }

    public void PlayerShootNormalAttackA() => Play(ShotTrack, eff_attack_a);
    public void PlayerShootNormalAttackC() => Play(ShotTrack, eff_attack_c);
    public void PlayKeepPower() => Play(ShotTrack, eff_tu_nang_luong);
    public void PlayShootPower() => Play(ShotTrack, eff_skill_shoot_power);
    public void PlayEffectArrowRain() => Play(ShotTrack, eff_skill_arrow_rain);
    public void PlaySlideComboEnd() => Play(ShotTrack, eff_skill_slice_combo_end);
    public void PlaySmoke() => Play(ShotTrack, eff_smoke);
    public void PlaySmokeJump() => Play(ShotTrack, eff_smoke_jump);
    public void PlaySmokeLanding() => Play(ShotTrack, eff_smoke_landing);
    public void PlaySmokeShootByFoot() => Play(ShotTrack, eff_smoke_skill_shoot_by_foot);
    public void PlaySmokeSkillSliceCombo() => Play(ShotTrack, eff_smoke_skill_slice_combo);
    public void PlayEffectTransformWeaponPower() => Play(OwnTrack, eff_skill_transform_weapon_tu_nang_luong);

    public void PlayEffectTransformWeaponExpo()
    {
        // The place is taken from the parent, because the effect's own position is still the one
        // that OnLateFrame held it to.
        left = (Object.Parent!.Position, Object.Parent.Rotation); // It lies where it was left the last time.
        Play(OwnTrack, eff_skill_transform_weapon_expo);
    }

    public void PlayEffectSlideComboStart() => Play(OwnTrack, eff_skill_slide_combo_start);
    public void PlayEffectSlideComboMidle() => Play(OwnTrack, eff_skill_slide_combo_middle);

    protected override void OnEnabled() => IsPlaySoundLanding = false;

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        // This runs after the base and undoes what the parent's movement has done to the effect in
        // this frame. Only Z stays its own. Effects that never played the burst have no place
        // noted and are left alone.
        if (left is var (place, facing)) (Position, Object.Rotation) = (place with { Z = Position.Z }, facing);
    }

    protected override void HandleEvent(Playing state, string e)
    {
        base.HandleEvent(state, e);
        // The burst picks one of several clips at random. The landing stays silent unless
        // IsPlaySoundLanding was set during this activation.
        if (e == "sfx_eff_arrow_expo") PlayAudioFile(UtilityGame.RandomAudio(s_arrow_expo), false);
        else if (e == "sfx_eff_arrow_landing" && IsPlaySoundLanding) PlayAudioFile(s_arrow_landing, false);
    }

    protected override void EndAnimation(Playing state)
    {
        // A part of the archer is used again from its field, so it is only switched off here, and
        // Show wakes it the next time.
        if (state.Track == OwnTrack) Object.Active = false;
        else base.EndAnimation(state);
    }
}
