namespace Tavro.Enemies;

/// <summary>
/// Says when the hit box on its object is open, and warns of it: a glint at the box, then the blow. Its enemy hands this to its
/// <see cref="AnimationCues"/>.
/// </summary>
public sealed class BlowTiming : Component
{
    /// <summary>The animations that it belongs to.</summary>
    public List<string> during = [];

    /// <summary>The event; empty for the beginning of the animation, as in a charge.</summary>
    public string opensAt = "strike";

    /// <summary>With 0 it stays open until <see cref="until"/>, or to the end of the animation.</summary>
    public float seconds = .1f;

    public string until = "spent";
    public string warnsAt = "warn";
    public SceneObject? warning;

    /// <summary>The bone that glints, where that is not the box's own.</summary>
    public string? warnsOn;

    public List<SoundClip> sound = [];

    /// <summary>It goes over the ground, and its sign goes with it.</summary>
    public bool travels;

    public bool Travels(string animation) => travels && during.Contains(animation);

    public IEnumerable<Cue> Cues()
    {
        foreach (var animation in during)
        {
            yield return new Cue { on = opensAt, during = animation, opens = Object, seconds = seconds, until = until, sound = sound };
            if (warning is not null && Get<BoneFollower>() is { } follower)
                yield return new Cue { on = warnsAt, during = animation, effect = warning, bone = warnsOn ?? follower.Bone };
        }
    }
}

/// <summary>
/// The box of an effect that hurts only for a part of its time, and may travel meanwhile. Each opening hurts once, and what somebody
/// has raised elsewhere sinks back when he dies or falls: his sign is gone, too.
/// </summary>
public sealed class TimedBox : Component
{
    public SceneObject box = null!;

    /// <summary>From when to when, in seconds since the effect appeared.</summary>
    public Vector2 open;

    public Vector3 travel;
    public SoundClip? sound;

    Vector3 start;
    float age;

    /// <summary>The blow of what was raised.</summary>
    DamageController? blow;

    protected override void OnWake()
    {
        start = box.LocalPosition;
        if (Get<OneShot>() is not null) blow = box.GetInChildren<DamageController>(true);
        box.Get<DamageController>()?.StrikeEachOnce();
    }

    protected override void OnEnabled() => (age, box.Active, box.LocalPosition) = (0, false, start);

    protected override void OnFrame()
    {
        if (blow?.characterController is EnemyController { isDead: true } or EnemyController { IsHelpless: true })
        {
            SmartPool.Instance.Despawn(Object);
            return;
        }
        age += Clock.Delta;
        var isOpen = age >= open.X && age < open.Y;
        if (isOpen && !box.Active) SoundManager.Instance.PlayAudioFile(sound);
        if (isOpen) box.LocalPosition = start + travel * ((age - open.X) / (open.Y - open.X));
        box.Active = isOpen;
    }
}
