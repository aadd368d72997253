namespace Tavro.HeroUI;

/// <summary>Lets a missile leave the figure's weapon when its animation shoots. It fades before it could hit anything.</summary>
public sealed class ShotForShow : Component
{
    const float Distance = 1.5f, Seconds = .24f;

    public FrameAnimation missile = null!;

    /// <summary>Where it begins.</summary>
    public string bone = "weapon";

    protected override void OnWake() => Get<Skeleton>()!.EventReached += (_, name) =>
    {
        if (name == "shoot") Fly(Get<Skeleton>()!.Bone(bone)!.Position);
    };

    void Fly(Vector3 from)
    {
        var shot = Object.Add("shot");
        var picture = shot.Add(new AnimatedSprite { Animation = missile });
        shot.Position = from;
        shot.TweenLocalPosition(shot.LocalPosition + new Vector3(Distance, 0, 0), Seconds).Ease(Easing.Linear).OnComplete(shot.Destroy);
        picture.TweenAlpha(0, Seconds).Ease(Easing.InCubic);
    }
}
