/*
 * Starts the archer's skills and runs the parts that no shoot event drives: the rain's routine and
 * the slide. ArcherSkillController works out the damage first and then calls a PlaySkill method,
 * which sets typeShoot before the animation begins. Arrow rain and multi shot spawn at once, while
 * the charge shot waits for the event that Shoot answers. During a slide the SlideCombo box is
 * active and OnLateFrame carries the body along, until a contact or the end of the animation calls
 * PlaySkillSlideComboEnd.
 */
namespace Tavro.Heroes;

/// <summary>How Sylas's skills begin, and what goes on by itself.</summary>
public sealed partial class ArcherController
{
    /// <summary>The height from which the rain falls, and one that it falls through.</summary>
    const float RainFrom = 10, RainThrough = 4;

    /// <summary>How near to a gate a slide may carry him.</summary>
    const float GateRoom = .35f;

    /// <summary>On while he slides.</summary>
    public SlideCombo slideCombo = null!;

    public void PlaySkillArrowRain(SkillDataInGame item)
    {
        PlaySkill(item, ArcherSkillType.ArrowRain);
        ShootArrowRain();
    }

    public void PlaySkillChargeShot(SkillDataInGame item) => PlaySkill(item, ArcherSkillType.ChargeShot);

    public void PlaySkillMultiShot(SkillDataInGame item)
    {
        PlaySkill(item, ArcherSkillType.MultiShot);
        MultiShot();
    }

    public void PlaySkillTyphoonBlow(SkillDataInGame item) => PlaySkill(item, ArcherSkillType.TyphoonBlow);

    void PlaySkill(SkillDataInGame item, ArcherSkillType type)
    {
        // The kind is set before the animation starts, because Shoot and ShootEffect read
        // typeShoot when its events arrive.
        typeShoot = type;
        playerSpine.PlaySkill(item);
    }

    public void ChargeShot(SceneObject targetPosition)
    {
        var box = BulletMovement.Fire<ChargeShotMovement>(chargeShotArrow, this, posToShoot!.Position, targetPosition.Position).damageController;
        box.SetSkillDamage(Skills.damageSkillChargeShot.MagicDamage, isDamageFall);
        // SetSkillDamage is given only the damage and the knock-down, so the push back is written
        // on the hit itself afterwards.
        var hit = box.GetDamage();
        (hit.isPushBack, hit.distancePushBack) = (true, Design.statsSkillChargeShot.DistancePushBack);
    }

    public void MultiShot() =>
        SmartPool.Instance.Spawn(multiShotController, transformPosAnim.Position with { Z = BulletMovement.Depth }).Get<MultiShotController>()!
            .PlayMultiShot(this, Skills.damageSkillMultiShot.MagicDamage, flipChar);

    /// <summary>
    /// His place and facing are read once here; the rain keeps to them even if he walks or turns
    /// while it falls.
    /// </summary>
    public void ShootArrowRain() => StartRoutine(Rain(Design.statsSkillArrowRain, transformPosAnim.Position.X, flipChar));

    IEnumerator<Wait> Rain(StatsSkillArrowRain rain, float from, bool toTheLeft)
    {
        yield return Wait.Seconds(rain.TimeFirstShoot);
        for (var turn = 0; turn < rain.NumberTurn; turn++)
        {
            // One arrow falls in each frame. Three turns of five arrows make fifteen, with
            // TimeStepShoot after every turn.
            for (var arrow = 0; arrow < rain.NumberBullet; arrow++)
            {
                // Both points share this x, so the arrow comes straight down.
                var x = Lane(rain, from, toTheLeft);
                Fire(new Vector3(x, RainFrom, 0), new Vector3(x, RainThrough, 0), TypeNormalBullet.ArrowRain)
                    .SetSkillDamage(Skills.damageSkillArrowRain.MagicDamage);
                yield return Wait.Frame;
            }
            yield return Wait.Seconds(rain.TimeStepShoot);
        }
    }

    // ---- Slide and Sting ----

    public void PlaySkillSlideComboStart(SkillDataInGame item)
    {
        (typeShoot, slideCombo.Object.Active) = (ArcherSkillType.SlideCombo, true);
        spineController.SetAnimation(PlayerSpineController.ClassTrack, item.SkillBase.NameAnimChar, false);
    }

    /// <summary>Up out of the slide, once however many he has run into.</summary>
    public void PlaySkillSlideComboEnd()
    {
        // Contacts and the end of the animation can both lead here. The box is switched off at
        // once, so the leap starts a single time for each slide.
        if (!slideCombo.Object.Active) return;
        slideCombo.Object.Active = false;
        // The last of the slide's travel is taken up before the leap replaces its animation.
        // typeShoot stays SlideCombo, so OnLateFrame goes on following through the leap.
        FollowSlide();
        spineController.SetAnimation(PlayerSpineController.ClassTrack, Get<ArcherSpineView>()!.a_slide_air, false);
    }

    protected override void OnLateFrame()
    {
        if (typeShoot == ArcherSkillType.SlideCombo) FollowSlide();
    }

    /// <summary>His body goes where the animation carries him, but through no gate.</summary>
    public void FollowSlide()
    {
        var before = positionX;
        skeletonAnimation.Arrive();
        // The test looks ahead in the direction of travel: a step from 7 to 7.2 is tested at 7.55,
        // and one to 6.8 at 6.45. Both null, when there is no camera manager, and 0 count as free;
        // otherwise only X goes back and the height stays.
        if (ManagerStateCamera.Instance?.IsOutOfGate(positionX + MathF.Sign(positionX - before) * GateRoom) is not (null or 0))
            Position = Position with { X = before };
    }
}

/// <summary>Ahead of the sliding archer: ends the slide at the first whom it touches.</summary>
public sealed class SlideCombo : Component
{
    public ArcherController characterController = null!;

    public void PlaySkillSlideComboEnd() => characterController.PlaySkillSlideComboEnd();

    /// <summary>
    /// A dead enemy, or one that can't be hurt now, lets the slide pass on. Another hero ends it
    /// without such a test, and the archer's own body is left out.
    /// </summary>
    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Tag == Tags.Enemy && contact.Other.Get<EnemyController>() is { isDead: false, CanHurt: true })
        {
            characterController.CheckOutOfGate();
            PlaySkillSlideComboEnd();
        }
        else if (contact.Tag == Tags.Player && contact.Other.Get<PlayerController>() is { } hero && hero != characterController) PlaySkillSlideComboEnd();
    }
}
