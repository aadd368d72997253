namespace Tavro.Core;

/// <summary>What happens at one event of an animation: any of a hit box, an effect, a sound and a shake.</summary>
public sealed class Cue
{
    /// <summary>The event's name. Without one it is the beginning of <see cref="during"/>.</summary>
    public string on = "";

    /// <summary>Only in this animation; empty for all.</summary>
    public string during = "";

    /// <summary>Switched on, and off again at the event <see cref="until"/>, after <see cref="seconds"/> or with the animation.</summary>
    public SceneObject? opens;

    public string until = "";
    public float seconds;

    /// <summary>A template, shown once. One that is a <see cref="BoneFollower"/> stays on <see cref="bone"/>.</summary>
    public SceneObject? effect;

    public FrameAnimation? strip;

    /// <summary>Of the strip.</summary>
    public Colour colour = Colour.White;

    /// <summary>The effect appears at this bone's far end; without one, at the figure's feet.</summary>
    public string bone = "";

    /// <summary>From there, x ahead.</summary>
    public Vector3 offset;

    /// <summary>One of these.</summary>
    public List<SoundClip> sound = [];

    /// <summary>How far the picture goes, in world units: .05 is a step, .2 a quake.</summary>
    public float shake;
}

/// <summary>Lets the events of a figure's animations open hit boxes, show effects, sound and shake the camera.</summary>
public sealed class AnimationCues : Component
{
    /// <summary>The one on or below this object, or else above it, unless set.</summary>
    public Skeleton? figure;

    public List<Cue> cues = [];

    readonly List<(Cue Cue, Playing Playing, double Until)> open = [];

    /// <summary>Shakes whichever camera can be shaken.</summary>
    public static void Shake(float strength)
    {
        foreach (var camera in Camera.All)
            camera.Get<CameraShake>()?.Shake(new Shaking { Strength = new Vector2(strength * .6f, strength), Seconds = .15f + strength });
    }

    protected override void OnWake()
    {
        figure ??= GetInChildren<Skeleton>(true) ?? GetInParents<Skeleton>() ?? throw new InvalidOperationException($"{Object.Name} has cues but no figure.");
        figure.EventReached += Follow;
        figure.AnimationStarted += Begin;
    }

    protected override void OnDisabled() => CloseAll();

    /// <summary>For a blow that is broken off.</summary>
    public void CloseAll()
    {
        while (open.Count > 0) Close(open.Count - 1);
    }

    void Begin(Playing playing)
    {
        if (!Enabled || !Object.ActiveInTree) return;
        foreach (var cue in cues)
            if (cue.on == "" && cue.during == playing.Name)
                Give(cue, playing);
    }

    void Follow(Playing playing, string name)
    {
        if (!Enabled) return;
        for (var i = open.Count - 1; i >= 0; i--)
            if (i < open.Count && open[i].Cue.until == name)
                Close(i);
        foreach (var cue in cues)
            if (cue.on == name && (cue.during == "" || cue.during == playing.Name))
                Give(cue, playing);
    }

    void Give(Cue cue, Playing playing)
    {
        if (cue.opens is { } box) Open(box, cue, playing);
        if (cue.effect is not null && OneShot.Show(cue.effect, PlaceOf(cue), figure!.Object.Rotation).Get<BoneFollower>() is { } follower)
            (follower.Skeleton, follower.Bone) = (figure, cue.bone);
        if (cue.strip is not null) OneShot.Show(cue.strip, PlaceOf(cue), figure!.Object.Rotation).Colour = cue.colour;
        if (UtilityGame.RandomAudio(cue.sound) is { } clip) SoundManager.Instance.PlayAudioFile(clip);
        if (cue.shake > 0) Shake(cue.shake);
    }

    /// <summary>A box that is still open closes first, so that the next blow meets the same victims again.</summary>
    void Open(SceneObject box, Cue cue, Playing playing)
    {
        for (var i = open.Count - 1; i >= 0; i--)
            if (i < open.Count && open[i].Cue.opens == box)
                Close(i);
        open.Add((cue, playing, cue.seconds > 0 ? Clock.GameTime + cue.seconds : double.MaxValue));
        box.Active = true;
    }

    Vector3 PlaceOf(Cue cue)
    {
        var from = cue.bone == "" ? figure!.Position : figure!.Bone(cue.bone)!.Tip;
        return from + cue.offset with { X = cue.offset.X * MathF.Sign(figure.Object.Rotation.Right.X) };
    }

    protected override void OnLateFrame()
    {
        for (var i = open.Count - 1; i >= 0; i--)
            if (i < open.Count && (Clock.GameTime >= open[i].Until - 1e-6 || IsOver(open[i].Playing)))
                Close(i);
    }

    bool IsOver(Playing playing) => figure!.On(playing.Track) != playing || !playing.Loops && playing.Time >= playing.Length;

    /// <summary>Closing ends contacts, and whoever hears of that may close others.</summary>
    void Close(int place)
    {
        var box = open[place].Cue.opens!;
        open.RemoveAt(place);
        box.Active = false;
    }
}
