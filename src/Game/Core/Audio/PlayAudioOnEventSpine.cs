namespace Tavro.Core;

/// <summary>A sound for a moment that an animation marks.</summary>
public sealed class AudioEventData
{
    public string e_Audio = "";
    public SoundClip? clip;
}

/// <summary>Plays sounds at the moments that a skeleton's animations mark.</summary>
public sealed class PlayAudioOnEventSpine : Component
{
    /// <summary>The one on this object unless set.</summary>
    public Skeleton? skeletonAnimation;

    public List<AudioEventData> audioEventData = [];

    protected override void OnEnabled()
    {
        skeletonAnimation ??= Get<Skeleton>();
        if (skeletonAnimation is not null) skeletonAnimation.EventReached += HandleEvent;
    }

    protected override void OnDisabled()
    {
        if (skeletonAnimation is not null) skeletonAnimation.EventReached -= HandleEvent;
    }

    void HandleEvent(Playing playing, string name) =>
        SoundManager.Instance.PlayAudioFile(audioEventData.Find(sound => sound.e_Audio == name)?.clip);
}
