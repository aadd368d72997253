/*
 * Turns the events of the gunner's animations into bullets, flashes, skill effects and sounds.
 * ShootEvent chooses by event, animation and typeShoot, which GunnerSkillController sets;
 * ShootNormal then fires a bullet, while ShootEffect, ShootBulletRain and ShootRocket get their
 * effects from SpawnEffect. Skill damage is read from the skill controller's SkillDamageMagic
 * objects, so these must be filled before the event comes. Effects that last are returned to the
 * skill controller or, for the flame, kept in a field, so that they can be ended later.
 */
namespace Tavro.Heroes;

/// <summary>Pip. What an event of her animations fires depends on the gun that she holds.</summary>
public sealed class GunnerController : RangedHero
{
    /// <summary>The gun in her hands, and the kind of a shot.</summary>
    public enum AttackType { None, Normal, Combo, Rain, Laser, MegaBomb, FlameThrower, SlowBullet }

    /// <summary>The size of all her effects.</summary>
    public const float SCALE = .85f;

    const string BulletRain = "skill_bullet_rain", MegaBomb = "skill_mega_bomb";
    const float FlashDepth = -6, RocketDepth = -6.5f, LastingDepth = -5;

    /// <summary>The lance and its beam are so large that they stand behind the small enemies, and still before the large ones.</summary>
    public const float LanceDepth = .05f;

    const float BeamDepth = .045f;

    public SceneObject jetRocket = null!, slowBullet = null!;

    /// <summary>On the muzzle of the Light Lance.</summary>
    public SceneObject lens = null!;

    [Live] public bool isChangeGun;
    [Live] public AttackType typeShoot = AttackType.Normal;

    /// <summary>The one that was spawned last.</summary>
    [Live] public BulletEffectController? effectController;

    /// <summary>
    /// The flame that burns now, or null. effectController cannot serve for this, because the next
    /// SpawnEffect replaces it.
    /// </summary>
    BulletEffectController? flame;

    /// <summary>
    /// Takes the first of the list without comparing distances, and is null when the list is empty.
    /// </summary>
    public static BaseCharacterController? eController => ManagerModeBase.Instance.listEnemies.FirstOrDefault();

    public GunnerSpineController gunnerSpineController => (GunnerSpineController)spineController;
    public GunnerSoundController gunnerSoundController => (GunnerSoundController)soundController;
    public GunnerSkillController gunnerSkillController => (GunnerSkillController)skillController;

    SceneObject Muzzle => posToShoot!;

    public override IEnumerable<(SceneObject Template, int Count)> Shots() => [(normalBullet, 6), (effectBullet, 16), (jetRocket, 1)];

    public override void ShootEvent(string animName, string eventName)
    {
        switch (eventName)
        {
            // These two guns send out no bullet; the effect itself does the damage. The case must
            // stand before the bare ShootNormalEvent, which takes whatever is left.
            case ShootNormalEvent when typeShoot is AttackType.Laser or AttackType.FlameThrower:
                ShootEffect(typeShoot);
                break;
            case ShootNormalEvent when typeShoot == AttackType.Combo:
                ShootNormal(AttackType.Combo);
                ShootEffect(AttackType.Combo);
                break;
            case ShootNormalEvent:
                // Only the bullet is marked as Rain. The flash stays Normal, because ShootEffect
                // with Rain would also launch the jet rocket, which belongs to shoot_skill.
                ShootNormal(animName == BulletRain ? AttackType.Rain : AttackType.Normal);
                ShootEffect(AttackType.Normal);
                break;
            case "shoot_skill" when animName == BulletRain:
                ShootEffect(AttackType.Rain);
                StartRoutine(ShootBulletRain());
                break;
            case "shoot_skill" when animName == MegaBomb:
                ShootEffect(AttackType.MegaBomb);
                ShootRocket();
                break;
            case "smoke": SmokeEffect(); break;
            case "lens_on": lens.Active = typeShoot == AttackType.Laser; break;
        }
    }

    public override void SoundEvent(string animName, string eventName)
    {
        var sounds = gunnerSoundController;
        switch (eventName)
        {
            // The lance's dash sends the same event as a normal shot, so this guarded case has to
            // come before the plain one.
            case "sound_attack_normal" when animName == "dash_laser":
            case "sound_skill_laser": sounds.PlaySkillLaser(); break;
            case "sound_attack_normal": sounds.PlayAttack(); break;
            case "sound_skill_combo_shot": sounds.PlaySkillComboShot(); break;
            case "sound_skill_bullet_rain": sounds.PlaySkillBulletRain(); break;
            case "sound_skill_mega_boom": sounds.PlaySkillMegaBomb(); break;
            case "sound_change_gun": sounds.PlayChangeGun(); break;
        }
    }

    // ---- bullets and flashes ----

    void ShootNormal(AttackType type)
    {
        var box = Fire(posToShotNormal.Position, targetPosition.Position, type == AttackType.Combo ? TypeNormalBullet.Combo : TypeNormalBullet.Normal);
        var skills = gunnerSkillController;
        // This one bullet is given the damage of the whole barrage: at 10 a shell and 5 shells,
        // 50.
        if (type == AttackType.Rain) box.SetSkillDamage(skills.damageSkillBigBang.MagicDamage * Design.statsSkillBigBang.NumberBullet, canFall: true);
        else if (type == AttackType.Combo) box.SetSkillDamage(skills.damageSkillComboShoot.MagicDamage);
        else if (inputHandler.isDash) box.SetDamage(0, 0, 1, false, false, 0, false);
        else
        {
            // Only ordinary shots are counted, each before its damage is worked out.
            statPlayer.theLastBullet.IncreaseBullet();
            box.SetDamage(GetDamage(0));
        }
    }

    void ShootEffect(AttackType type)
    {
        var effect = SpawnEffect(Muzzle.Position, type == AttackType.Laser ? BeamDepth : FlashDepth, Muzzle.Rotation);
        switch (type)
        {
            case AttackType.Normal:
                isSkill = false;
                effect.PlayerShootNormal();
                break;
            // The same flash as Normal, but isSkill is left as it is.
            case AttackType.Combo: effect.PlayerShootNormal(); break;
            case AttackType.Rain:
                ShootJetRocket();
                effect.PlayShootSkillEffect();
                break;
            case AttackType.MegaBomb: effect.PlayShootSkillEffect(); break;
            case AttackType.Laser:
                effect.PlayLaserEffect();
                var damage = inputHandler.isDash ? 0 : gunnerSkillController.damageSkillUltraTechnology.MagicDamage;
                effect.laserController.SetDamage(damage, reduceDamage, 1, false, false, 1, false);
                effect.SetEnableBox(type);
                break;
            // Kept in the field so that StopFlame and RemoveFlameThrower can reach it later, and
            // tied to the muzzle so that it goes along with her.
            case AttackType.FlameThrower:
                (flame = effect).Follow(Muzzle);
                effect.PlayFlameThrowerEffect();
                effect.flameThrowerController.SetSkillDamage(gunnerSkillController.damageSkillFlameThrower.MagicDamage);
                effect.SetEnableBox(type);
                break;
        }
    }

    void SmokeEffect() => SpawnEffect(transformPosAnim.Position, FlashDepth, Facing).PlaySmokeEffect();

    BulletEffectController SpawnEffect(Vector3 place, float depth, Rotation rotation = default)
    {
        // The Z of the place is dropped in favour of depth. Scale and controller are set at each
        // spawn, because a pooled object may still have those of its last use.
        effectController = SmartPool.Instance.Spawn(effectBullet, place with { Z = depth }, rotation).Get<BulletEffectController>()!;
        effectController.Object.LocalScale = new Vector2(SCALE);
        effectController.SetController(this);
        return effectController;
    }

    // ---- Iron Rain and Three Wasps ----

    JetRocketMovement ShootJet(SceneObject template) => BulletMovement.Fire<JetRocketMovement>(template, this, Muzzle.Position, targetPosition.Position);

    void ShootJetRocket() => ShootJet(jetRocket);

    public void ShootSlowBullet() =>
        ShootJet(slowBullet).Get<ShooterSlowController>()!.SetSlow(Design.statsSkillBigBang.RatioSpeed, Design.statsSkillBigBang.DurationSlow);

    IEnumerator<Wait> ShootBulletRain()
    {
        // Taken once, before the first wait, so the barrage keeps to where she stood and faced
        // even if she walks or turns meanwhile.
        var (rain, from, toTheLeft, depth) = (Design.statsSkillBigBang, transformPosAnim.Position.X, flipChar, Muzzle.Position.Z);
        yield return Wait.Seconds(rain.TimeFirstShoot);
        // With a first wait of 1 second, steps of .2 and 3 shells, they come at about 1, 1.2 and
        // 1.4 seconds; a count of 0 gives none.
        for (var shell = 0; shell < rain.NumberBullet; shell++)
        {
            var effect = SpawnEffect(new Vector3(Lane(rain, from, toTheLeft), ManagerModeBase.Instance.groundY, 0), depth);
            effect.PlayBulletRain();
            effect.SetEnableBox(AttackType.Rain);
            gunnerSoundController.PlaySkillBulletRainExplode();
            attackMagic = gunnerSkillController.damageSkillBigBang.MagicDamage;
            effect.bulletRainController.SetSkillDamage(attackMagic);
            effect.rainExplodeController.SetSkillDamage(attackMagic);
            yield return Wait.Seconds(rain.TimeStepShoot);
        }
    }

    void ShootRocket()
    {
        var (effect, tuning) = (SpawnEffect(Muzzle.Position, RocketDepth), Design.statsSkillMegaBomb);
        // A pooled effect may have flown as a rocket before, so a RocketController that it already
        // has is used again.
        var rocket = effect.Object.GetOrAdd<RocketController>();
        rocket.SetController(this);
        rocket.CreatePath(Muzzle.Position, targetPosition.Position, tuning, effect);
        rocket.SetCanShoot(tuning.TimeDelayToFindEnemy);
        attackMagic = gunnerSkillController.damageSkillMegaBomb.MagicDamage;
        effect.megaBombController.SetSkillDamage(attackMagic);
        effect.SetEnableBox(AttackType.MegaBomb);
        // Comes last, when path, damage and box are ready.
        rocket.StartMove();
    }

    // ---- Both Barrels ----

    public BulletEffectController CreateSmokeForever()
    {
        // Stays where it is spawned, while the combo effect follows the muzzle. Both are returned
        // because they loop and the caller has to finish them.
        var effect = SpawnEffect(transformPosAnim.Position, LastingDepth, Facing);
        effect.PlaySmokeForeverEffect();
        return effect;
    }

    public BulletEffectController CreateEffectComboShoot()
    {
        var effect = SpawnEffect(Muzzle.Position, LastingDepth, Facing);
        effect.Follow(Muzzle);
        effect.PlayEffectShootCombo();
        return effect;
    }

    // ---- the Dragon Pipe ----

    public void LightFlame() => ShootEvent("", ShootNormalEvent);

    /// <summary>Lets the flame die away.</summary>
    public void StopFlame()
    {
        // Once the field is cleared, a turn or RemoveFlameThrower no longer finds the dying flame,
        // and a second call does nothing.
        flame?.StopFlameThrowerEffect();
        flame = null;
    }

    /// <summary>Takes the flame away at once, and answers how many were burning.</summary>
    public int RemoveFlameThrower()
    {
        if (flame is null) return 0;
        flame.FinishedMove();
        flame = null;
        return 1;
    }

    public void OnFlipPlayer(bool isRight)
    {
        if (typeShoot == AttackType.FlameThrower) FlameThrowerFlip();
        else Log.Info("Something wrong");
    }

    public void FlameThrowerFlip()
    {
        // On a turn the burning flame is taken away and a new one lit. The order of the tests
        // matters: RemoveFlameThrower acts as well as answers, so the flame goes even when
        // isChangeGun keeps a new one from being lit, and it must not be called for another gun.
        // Before the first flame is lit it answers 0 and nothing happens. LightFlame needs
        // typeShoot to be FlameThrower, or its event would fire a bullet.
        if (typeShoot == AttackType.FlameThrower && RemoveFlameThrower() > 0 && !isChangeGun) LightFlame();
    }
}
