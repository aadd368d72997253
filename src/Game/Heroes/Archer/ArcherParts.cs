/*
 * Fits the general hero parts for movement, animation and sound to the archer. The two movers
 * differ in when he may walk and how fast, and both read their state from ArcherController. The
 * spine controller closes the slide in two steps: the end of the slide's animation starts the
 * leap, and the end of the leap releases the skill. The sound controller only pairs clips with
 * methods, which ArcherController.SoundEvent calls.
 */
namespace Tavro.Heroes;

public sealed class ArcherNormalMove(ArcherController archer, InputHandler handler) : DefaultNormalMove(archer, handler)
{
    protected override void MovePlayer(float x)
    {
        // While isCanMove is off the input is dropped, not kept for later.
        if (archer.isCanMove) archer.MoveHorizontal(x);
    }
}

public sealed class ArcherSkillMove(ArcherController archer, InputHandler handler) : SkillMove(archer, handler)
{
    /// <summary>
    /// With a plain shot Walk is given .5, and with any skill's kind the full 1. typeShoot
    /// therefore decides his pace as well as his arrows.
    /// </summary>
    protected override void MovePlayer(float x) => Walk(x, archer.typeShoot == ArcherSkillType.Normal ? .5f : 1);
}

public sealed class ArcherSpineView : PlayerSpineView
{
    /// <summary>The slide, and the leap that ends it.</summary>
    public string a_slide_land = "skill_slice_combo_start", a_slide_air = "skill_slice_combo_end";
}

public sealed class ArcherSpineController(ArcherController archer, ISpineModel? model, ISpineView view) : RangedSpineController(archer, model, view)
{
    public override void EndAnimation(Playing state)
    {
        // The names come from the view, so this controller must be given an ArcherSpineView.
        var slide = (ArcherSpineView)Names;
        // If a contact has already ended the slide, this call finds the box switched off and does
        // nothing.
        if (state.Name == slide.a_slide_land) archer.PlaySkillSlideComboEnd();
        else if (state.Name == slide.a_slide_air)
        {
            // OnLateFrame stops following as soon as typeShoot is no longer SlideCombo, so the
            // last stretch of the leap is taken up before the skill is released.
            archer.FollowSlide();
            archer.skillController.Release();
        }
        // The base is told of every ended animation, the two of the slide included.
        base.EndAnimation(state);
    }
}

public sealed class ArcherSoundController : PlayerSoundController
{
    /// <summary>
    /// s_attack_c has no method of its own below; SoundEvent hands that clip to
    /// PlayAudioFileSpecial directly.
    /// </summary>
    public SoundClip? s_attack, s_attack_c, s_attack_d, s_jump_attack;
    public SoundClip? s_arrow_rain, s_charge_shot, s_multi_shot, s_slice_combo_start, s_slice_combo_end, s_transform_weapon;

    public void PlayAttack() => PlayAudioFileSpecial(s_attack, false);
    public void PlayAttackD() => PlayAudioFileSpecial(s_attack_d, false);
    public void PlayJumpAttack() => PlayAudioFileSpecial(s_jump_attack, false);
    public void PlayArrowRain() => PlayAudioFileSpecial(s_arrow_rain, false);
    public void PlayChargeShot() => PlayAudioFileSpecial(s_charge_shot, false);
    public void PlayMultiShot() => PlayAudioFileSpecial(s_multi_shot, false);
    public void PlaySliceComboStart() => PlayAudioFileSpecial(s_slice_combo_start, false);
    public void PlaySliceComboEnd() => PlayAudioFileSpecial(s_slice_combo_end, false);
    public void PlayTransformWeapon() => PlayAudioFileSpecial(s_transform_weapon, false);
}
