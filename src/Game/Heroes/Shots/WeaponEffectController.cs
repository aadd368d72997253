namespace Tavro.Heroes;

/// <summary>
/// A flash, a puff or a blast of a ranged hero: one animation of a figure that has them all. Its track says what its end means.
/// A hit box that is switched on hurts from the animation's event <c>strike</c> to its <c>strike_end</c>.
/// </summary>
public abstract class WeaponEffectController : Component
{
    /// <summary>On the first it lasts until it is stopped; the others end with their animation, unless that loops.</summary>
    protected const int LastingTrack = 0, ShotTrack = 1, SkillTrack = 2;

    const string Strike = "strike", StrikeEnd = "strike_end";

    /// <summary>Behind all fighters, and what marks the ground before them.</summary>
    const float SpentDepth = .5f;

    public SoundController? controlSound;
    public Skeleton skeletonAnimation = null!;

    List<ShooterDamageController> hitboxes = [];
    SceneObject? followed;

    public abstract void PlayExplodeBullet();

    public abstract void PlayExplodeBulletLanding();

    public void SetController(BaseCharacterController controller)
    {
        foreach (var box in hitboxes) box.characterController = controller;
    }

    /// <summary>It goes and turns with this until it is back in its pool, or is given null.</summary>
    public void Follow(SceneObject? point) => followed = point;

    public void PlayAudioFile(SoundClip? clip, bool loop)
    {
        if (loop) controlSound?.PlayAudioFile(clip, true);
        else controlSound?.PlayAudioOneShotFile(clip);
    }

    public void FinishAllSound() => controlSound?.FinishAllSound();

    public void FinishedMove() => SmartPool.Instance.Despawn(Object);

    protected void Play(int track, string animation, bool loop = false)
    {
        skeletonAnimation.Reset();
        skeletonAnimation.Play(track, animation, loop);
    }

    /// <summary>Switches on these hit boxes, and no others.</summary>
    protected void EnableBoxes(ShooterDamageController? one, ShooterDamageController? other = null)
    {
        foreach (var box in hitboxes) (box.Get<Collider>()!.Enabled, box.Object.Active) = (false, box == one || box == other);
    }

    protected override void OnWake()
    {
        hitboxes = Object.GetAll<ShooterDamageController>(true);
        foreach (var box in hitboxes) box.StrikeEachOnce();
        skeletonAnimation.AnimationCompleted += EndAnimation;
        skeletonAnimation.EventReached += HandleEvent;
    }

    protected override void OnDisabled()
    {
        followed = null;
        EnableBoxes(null);
    }

    protected override void OnLateFrame()
    {
        if (followed.Alive()) (Position, Object.Rotation) = (followed.Position with { Z = Position.Z }, followed.Rotation);
    }

    protected virtual void HandleEvent(Playing state, string e)
    {
        if (e is not (Strike or StrikeEnd)) return;
        // Its first moment hides everybody. Then whoever stands in its fire and smoke has to be seen again, and what he is about to do.
        if (e == StrikeEnd) Position = Position with { Z = SpentDepth };
        foreach (var box in hitboxes)
        {
            if (!box.Object.Active) continue;
            // Off and on again, so that every strike meets those anew who stand in it.
            box.Object.Active = false;
            box.Get<Collider>()!.Enabled = e == Strike;
            box.Object.Active = true;
        }
    }

    protected virtual void EndAnimation(Playing state)
    {
        if (state.Track > SkillTrack) Log.Error("TrackEntry is not found");
        else if (state.Track != LastingTrack && !state.Loops) FinishedMove();
    }
}
