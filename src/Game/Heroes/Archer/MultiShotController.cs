/*
 * Plays a bow's volley, timed by its animation. PlayMultiShot stores the shooter and the damage
 * and starts the clip; each known event then reaches HandleEvent, which has ShootNormal fire one
 * arrow from its own start through its own point. When an animation completes, the object goes
 * back to SmartPool, so PlayMultiShot has to set the volley's values again before the next events
 * come.
 */
namespace Tavro.Heroes;

/// <summary>The great bow of Seven at Once. Each of seven events of its animation looses one arrow.</summary>
public sealed class MultiShotController : Component
{
    const int Track = 1;

    public Skeleton skeletonAnimation = null!;
    /// <summary>
    /// The clip's default name is the field's own name, so renaming the field changes which
    /// animation is asked for.
    /// </summary>
    public string eff_skill_multi_shot = nameof(eff_skill_multi_shot);
    public SceneObject bulletNormal = null!;

    /// <summary>Where the arrows begin.</summary>
    public SceneObject rotation = null!, rotation1 = null!, rotation2 = null!, rotation3 = null!, rotation4 = null!, rotation5 = null!, rotation6 = null!;

    /// <summary>The points that they fly through.</summary>
    public SceneObject target = null!, target1 = null!, target2 = null!, target3 = null!, target4 = null!, target5 = null!, target6 = null!;

    BaseCharacterController controller = null!;
    float damage;

    public void PlayMultiShot(BaseCharacterController controller, float damage, bool isFlip)
    {
        (this.controller, this.damage, Object.Rotation) = (controller, damage, isFlip ? Rotation.HalfTurn : Rotation.None);
        skeletonAnimation.Reset();
        skeletonAnimation.Play(Track, eff_skill_multi_shot);
    }

    /// <summary>
    /// Each arrow carries the full damage, not a share of it: with 10, seven events make seven
    /// arrows of 10.
    /// </summary>
    public void ShootNormal(SceneObject posToShoot, SceneObject targetPosition) =>
        BulletMovement.Fire<MultiShotMovement>(bulletNormal, controller, posToShoot.Position, targetPosition.Position).damageController.SetSkillDamage(damage);

    protected override void OnWake()
    {
        skeletonAnimation.EventReached += HandleEvent;
        skeletonAnimation.AnimationCompleted += _ => SmartPool.Instance.Despawn(Object);
    }

    void HandleEvent(Playing state, string e)
    {
        // Names are matched exactly, and one that is not listed looses nothing.
        switch (e)
        {
            case "shoot_eff_hit_skill": ShootNormal(rotation, target); break;
            case "shoot_eff_hit_skill2": ShootNormal(rotation1, target1); break;
            case "shoot_eff_hit_skil3": ShootNormal(rotation2, target2); break;
            case "shoot_eff_hit_skill4": ShootNormal(rotation3, target3); break;
            case "shoot_eff_hit_skill5": ShootNormal(rotation4, target4); break;
            case "shoot_eff_hit_skil6": ShootNormal(rotation5, target5); break;
            case "shoot_eff_hit_skill7": ShootNormal(rotation6, target6); break;
        }
    }
}
