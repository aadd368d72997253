/*
 * Plays the gunner's sounds on demand through PlayAudioFileSpecial, without looping them. Only the
 * laser's sound is held back: canPlayLaser closes after each one and opens again after a pause of
 * one second, or when the component is enabled.
 */
namespace Tavro.Heroes;

public sealed class GunnerSoundController : PlayerSoundController
{
    const float LaserPause = 1;

    public SoundClip? s_attack, s_attack_crit, s_bullet_shell, s_change_gun, s_walk;
    public SoundClip? s_skill_bullet_rain, s_skill_bullet_rain_explode, s_skill_combo_shot, s_skill_laser, s_skill_mega_bomb, s_skill_mega_bomb_fly;
    public SoundClip? s_skill_fire_start, s_skill_fire_middle, s_skill_fire_end;

    [Live] public bool canPlayLaser = true;

    public void PlayAttack() => PlayAudioFileSpecial(s_attack, false);
    public void PlayAttackCrit() => PlayAudioFileSpecial(s_attack_crit, false);
    public void PlayBulletShell() => PlayAudioFileSpecial(s_bullet_shell, false);
    public void PlayChangeGun() => PlayAudioFileSpecial(s_change_gun, false);
    public void PlaySkillBulletRain() => PlayAudioFileSpecial(s_skill_bullet_rain, false);
    public void PlaySkillBulletRainExplode() => PlayAudioFileSpecial(s_skill_bullet_rain_explode, false);
    public void PlaySkillComboShot() => PlayAudioFileSpecial(s_skill_combo_shot, false);
    public void PlaySkillMegaBomb() => PlayAudioFileSpecial(s_skill_mega_bomb, false);
    public void PlaySkillMegaBombFly() => PlayAudioFileSpecial(s_skill_mega_bomb_fly, false);
    public void PlayWalk() => PlayAudioFileSpecial(s_walk, false);

    public void PlaySkillLaser()
    {
        // A beam at 0 seconds sounds, one at .6 is silent and one at 1.1 sounds again; the silent
        // one does not prolong the pause.
        if (!canPlayLaser) return;
        PlayAudioFileSpecial(s_skill_laser, false);
        canPlayLaser = false;
        // Without this call the laser would stay silent until the component is enabled again.
        CallLater(SetPlayLaser, LaserPause);
    }

    void SetPlayLaser() => canPlayLaser = true;

    /// <summary>Switching her off has ended the call that would have allowed it again.</summary>
    protected override void OnEnabled() => SetPlayLaser();
}
