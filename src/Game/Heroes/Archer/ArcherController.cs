/*
 * Answers the events of the archer's animations with arrows, flashes, smoke, damage boxes and
 * sounds. ShootEvent and SoundEvent choose by the event's name, and sometimes by the animation's;
 * names they don't list are passed over. For an arrow, Shoot also looks at typeShoot, which the
 * skill methods set and ArcherSkillController.BreakOff puts back to Normal. Effects come from the
 * pool through SpawnEffect or are parts of the archer; both go through Show, and those that hurt
 * are then given their damage by Arm.
 */
namespace Tavro.Heroes;

/// <summary>What Sylas's next shot is, and the kind of a flash.</summary>
public enum ArcherSkillType
{
    None, Normal, AttackA, AttackC, AttackD, ArrowRain, ChargeShot, MultiShot, SlideCombo, TyphoonBlow, GodOfWind, ShootPower, SlideComboEnd,
}

/// <summary>Sylas. The name of an animation says how many arrows its shot has; this file has what the events bring forth.</summary>
public sealed partial class ArcherController : RangedHero
{
    public enum ArcherSmokeType { None, Smoke, SmokeJump, SmokeLanding, SmokeSkillShootByFoot, SmokeSkillSlideCombo }

    /// <summary>
    /// A fan reads two entries of listPosShootCombo for each arrow: the first ten for Fan, the
    /// first six for SmallFan. A larger number needs a longer list.
    /// </summary>
    const int Fan = 5, SmallFan = 3;

    /// <summary>For each arrow of a fan where it begins, and then the point that it flies through.</summary>
    public List<SceneObject> listPosShootCombo = [];

    public SceneObject chargeShotArrow = null!, multiShotController = null!;

    /// <summary>Parts of himself, since they go with him. Only the whirlwind stays where he has let it go.</summary>
    public ArrowEffectController effectTransformWeaponPower = null!, effectTransformWeaponExpo = null!;

    public ArrowEffectController effectSlideComboStart = null!, effectSlideComboMiddle = null!;

    /// <summary>The one that was spawned last.</summary>
    [Live] public ArrowEffectController? effectController;

    [Live] public ArcherSkillType typeShoot = ArcherSkillType.Normal;

    /// <summary>
    /// The cast holds only while this hero is paired with an ArcherSkillController, which in turn
    /// casts its control to ArcherController.
    /// </summary>
    ArcherSkillController Skills => (ArcherSkillController)skillController;

    public override IEnumerable<(SceneObject Template, int Count)> Shots()
    {
        yield return (normalBullet, 24);
        yield return (effectBullet, 24);
        if (skillController.Has(SkillTypeName.ChargeShot)) yield return (chargeShotArrow, 1);
        // The enumeration ends here without the multi shot, so a template that doesn't depend on
        // that skill has to be yielded above this line.
        if (!skillController.Has(SkillTypeName.MultiShot)) yield break;
        yield return (multiShotController, 1);
        // The arrows of the multi shot are known only to its controller, so their template is
        // fetched from there.
        yield return (multiShotController.Get<MultiShotController>()!.bulletNormal, 14);
    }

    /// <summary>
    /// The damage of a skill must already stand in Skills when its event arrives, since it is read
    /// here at that moment.
    /// </summary>
    public override void ShootEvent(string animName, string eventName)
    {
        switch (eventName)
        {
            case ShootNormalEvent: Shoot(animName); break;
            case "eff_tu_nang_luong": ShootEffect(ArcherSkillType.ChargeShot); break;
            case "eff_skill_shoot_power":
                ShootEffect(ArcherSkillType.ShootPower);
                // The flash of the multi shot's start also looses a fan. Its arrows are of the
                // Normal kind, so they carry a plain blow and not the share in
                // damageSkillMultiShot.
                if (animName == "skill_multi_shot_start") ShootAttackCombo(Fan, ArcherSkillType.Normal);
                break;
            case "eff_skill_slice_combo_end": ShootEffect(ArcherSkillType.SlideComboEnd); break;
            case "eff_skill_arrow_rain": ShootEffect(ArcherSkillType.ArrowRain); break;
            case "eff_smoke_jump": SmokeEffect(ArcherSmokeType.SmokeJump); break;
            case "eff_smoke_landing": SmokeEffect(ArcherSmokeType.SmokeLanding); break;
            case "eff_smoke_skill_shoot_by_foot": SmokeEffect(ArcherSmokeType.SmokeSkillShootByFoot); break;
            case "eff_smoke_skill_slice_combo": SmokeEffect(ArcherSmokeType.SmokeSkillSlideCombo); break;
            // The gathering of power is only shown; the burst that follows in the next case is
            // what gets armed.
            case "eff_skill_transform_weapon_tu_nang_luong": Show(effectTransformWeaponPower).PlayEffectTransformWeaponPower(); break;
            case "eff_skill_transform_weapon_expo":
                // Show comes first, because the part was hidden when its last animation ended.
                Show(effectTransformWeaponExpo).PlayEffectTransformWeaponExpo();
                Arm(effectTransformWeaponExpo, effectTransformWeaponExpo.typhoonBlowDamage, Skills.damageSkillTyphoonBlow, isDamageFall);
                break;
            case "eff_skill_slice_combo_start":
                Show(effectSlideComboStart).PlayEffectSlideComboStart();
                Arm(effectSlideComboStart, effectSlideComboStart.slideComboStartDamage, Skills.damageSkillSlideCombo);
                break;
            case "eff_skill_slice_combo_middle":
                Show(effectSlideComboMiddle).PlayEffectSlideComboMidle();
                Arm(effectSlideComboMiddle, effectSlideComboMiddle.slideComboMiddleDamage, Skills.damageSkillSlideCombo);
                break;
        }
    }

    public override void SoundEvent(string animName, string eventName)
    {
        var sounds = (ArcherSoundController)soundController;
        switch (eventName)
        {
            // The guarded case must stand before the plain one, which would otherwise take the
            // jump as well.
            case "sfx_attack_normal" when animName == "jump_middle_attack": sounds.PlayJumpAttack(); break;
            case "sfx_attack_normal": sounds.PlayAttack(); break;
            case "sfx_attack_c": sounds.PlayAudioFileSpecial(sounds.s_attack_c, false); break;
            case "sfx_attack_d": sounds.PlayAttackD(); break;
            case "sfx_arrow_rain": sounds.PlayArrowRain(); break;
            case "sfx_multi_shot": sounds.PlayMultiShot(); break;
            case "sfx_charge_shot": sounds.PlayChargeShot(); break;
            case "sfx_slice_combo_start": sounds.PlaySliceComboStart(); break;
            case "sfx_slice_combo_end": sounds.PlaySliceComboEnd(); break;
            case "sfx_transform_weapon": sounds.PlayTransformWeapon(); break;
        }
    }

    // ---- arrows ----

    void Shoot(string animName)
    {
        // The kind of shot is looked at together with the animation. A slide gives the full fan
        // whatever the animation is called. MultiShot and TyphoonBlow have no case, so the plain
        // shoot event looses nothing during them.
        switch (typeShoot, animName)
        {
            case (ArcherSkillType.SlideCombo, _):
            case (ArcherSkillType.Normal, "attack_d" or "jump_middle_attack" or "skill_slice_combo_end"): ShootAttackCombo(Fan, ArcherSkillType.Normal); break;
            case (ArcherSkillType.Normal, "attack_e"): ShootAttackCombo(SmallFan, ArcherSkillType.Normal); break;
            // This takes the normal shots whose animations are not named above, so a new animation
            // gets a single arrow unless it has its own case before this one.
            case (ArcherSkillType.Normal, _):
                ShootNormal(targetPosition, ArcherSkillType.Normal);
                ShootEffect(animName == "attack_c" ? ArcherSkillType.AttackC : ArcherSkillType.Normal);
                break;
            case (ArcherSkillType.ArrowRain, _): ShootAttackCombo(Fan, ArcherSkillType.ArrowRain); break;
            case (ArcherSkillType.ChargeShot, _): ChargeShot(targetPosition); break;
        }
    }

    public void ShootAttackCombo(int numBullet, ArcherSkillType type)
    {
        // Arrow 0 goes from entry 0 through entry 1, arrow 4 from entry 8 through entry 9. A list
        // that is too short throws an exception in the midst of the fan.
        for (var arrow = 0; arrow < numBullet; arrow++) ShootNormal(listPosShootCombo[2 * arrow], listPosShootCombo[2 * arrow + 1], type);
        // One flash serves the whole fan, and it is the same for plain arrows and those of the
        // rain.
        ShootEffect(ArcherSkillType.ArrowRain);
    }

    public void ShootNormal(SceneObject targetPosition, ArcherSkillType type) => ShootNormal(posToShotNormal, targetPosition, type);

    public void ShootNormal(SceneObject posToShoot, SceneObject targetPosition, ArcherSkillType type)
    {
        // The box of an arrow keeps its damage from one flight to the next, so each branch below
        // has to set it. PlainBlow is asked anew for each arrow: a plain fan of five carries five
        // blows, not one shared out.
        var box = Fire(posToShoot.Position, targetPosition.Position, TypeNormalBullet.Normal);
        if (type == ArcherSkillType.ArrowRain) box.SetSkillDamage(Skills.damageSkillArrowRain.MagicDamage);
        else if (type == ArcherSkillType.Normal) box.SetDamage(PlainBlow());
        else
        {
            Log.Error("Type is not exist");
            box.SetSkillDamage(0); // Or it would keep that of its last flight.
        }
    }

    /// <summary>Also in the middle of a skill. What leaves the bow in a dash hurts nobody.</summary>
    DamageAttack PlainBlow()
    {
        (var wasSkill, isSkill) = (isSkill, false);
        // isSkill is off just while GetDamage runs, so the blow is reckoned as a plain one. The
        // line above reads the old value before it clears the flag, and the next line restores it
        // for the skill still under way.
        var blow = GetDamage(0);
        isSkill = wasSkill;
        // The arrow still flies and can touch somebody, but it takes nothing.
        if (!blow.canHurt) blow.damage = 0;
        return blow;
    }

    // ---- effects ----

    /// <summary>At the bow.</summary>
    public void ShootEffect(ArcherSkillType type)
    {
        var effect = SpawnEffect(posToShoot!.Position, posToShoot.Rotation);
        switch (type)
        {
            case ArcherSkillType.AttackC: effect.PlayerShootNormalAttackC(); break;
            case ArcherSkillType.ArrowRain: effect.PlayEffectArrowRain(); break;
            case ArcherSkillType.ChargeShot: effect.PlayKeepPower(); break;
            case ArcherSkillType.SlideCombo: effect.FinishedMove(); break;
            case ArcherSkillType.ShootPower:
                effect.PlayShootPower();
                // The flash has been played by now; one that comes during another kind of shot is
                // only logged.
                if (typeShoot is not (ArcherSkillType.ChargeShot or ArcherSkillType.MultiShot)) Log.Error("typeShoot: " + typeShoot);
                break;
            case ArcherSkillType.SlideComboEnd:
                effect.PlaySlideComboEnd();
                // Of the effects at the bow, this one alone is given a damage box here.
                Arm(effect, effect.arrowDamage, Skills.damageSkillSlideCombo);
                break;
            // Normal and AttackA end up here, as does any kind without a case of its own.
            default: effect.PlayerShootNormalAttackA(); break;
        }
    }

    /// <summary>At the feet.</summary>
    public void SmokeEffect(ArcherSmokeType type)
    {
        var effect = SpawnEffect(transformPosAnim.Position, Facing);
        switch (type)
        {
            case ArcherSmokeType.Smoke: effect.PlaySmoke(); break;
            case ArcherSmokeType.SmokeJump: effect.PlaySmokeJump(); break;
            case ArcherSmokeType.SmokeLanding: effect.PlaySmokeLanding(); break;
            case ArcherSmokeType.SmokeSkillShootByFoot: effect.PlaySmokeShootByFoot(); break;
            case ArcherSmokeType.SmokeSkillSlideCombo: effect.PlaySmokeSkillSliceCombo(); break;
            default:
                Log.Error("Type is not exist: " + type);
                // No animation was started whose end could finish this effect, so it is finished
                // by hand.
                effect.FinishedMove();
                break;
        }
    }

    /// <summary>
    /// The place is moved to the depth of the bullets, and the effect is remembered in
    /// effectController until the next one replaces it.
    /// </summary>
    ArrowEffectController SpawnEffect(Vector3 place, Rotation rotation) =>
        effectController = Show(SmartPool.Instance.Spawn(effectBullet, place with { Z = BulletMovement.Depth }, rotation).Get<ArrowEffectController>()!);

    ArrowEffectController Show(ArrowEffectController effect)
    {
        // Parts of the archer are switched off when their animation ends, so they must be made
        // active before each use. Activation also runs OnEnabled, which clears IsPlaySoundLanding.
        effect.Object.Active = true;
        effect.SetController(this);
        return effect;
    }

    /// <summary>A box is called like its field.</summary>
    static void Arm(ArrowEffectController effect, ShooterDamageController box, SkillDamageMagic damage, bool knocksDown = false)
    {
        // SetEnableBox compares this name with the names of its fields. If the object and the
        // field are not called alike, no box is chosen.
        effect.SetEnableBox(box.Object.Name);
        // The number is copied into the box now, so a skill used later does not change a box
        // already armed.
        box.SetSkillDamage(damage.MagicDamage, knocksDown);
    }
}
