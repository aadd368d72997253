namespace Tavro.Engine;

/// <summary>Gives an object a voice: one clip that can loop, and any number of short sounds over it. Falls silent with its object.</summary>
public sealed class SoundPlayer : Component
{
    readonly List<SoundVoice> voices = [];
    SoundVoice? main;
    bool loop;

    public SoundClip? Clip;
    public float Volume = 1;

    /// <summary>2 is an octave higher and half as long.</summary>
    public float Pitch = 1;

    /// <summary>-1 is left, 1 is right.</summary>
    public float Pan;

    public bool Mute;

    /// <summary>Turned up and down with the music and not with the effects.</summary>
    public bool IsMusic;

    /// <summary>Begins as soon as its object is active.</summary>
    public bool PlaysAtOnce;

    /// <summary>Holds its breath while time stands still.</summary>
    public bool PausesWithGame;

    [Live] public bool Paused;

    public bool Loops
    {
        get => loop;
        set
        {
            loop = value;
            if (main is not null) main.Loops = value;
        }
    }

    /// <summary>Whether the clip or one of the short sounds still plays.</summary>
    public bool IsPlaying => voices.Exists(static voice => voice.Playing);

    /// <summary>Plays the clip from its beginning, in place of what it played before.</summary>
    public void Play() => Begin(0);

    public void Play(SoundClip? clip, bool loops = false)
    {
        Clip = clip;
        Loops = loops;
        Play();
    }

    /// <summary>Plays a short sound over whatever plays. If it comes again and again it varies a little, unless it is given a pitch.</summary>
    public void PlayOnce(SoundClip? clip, float volume = 1, float? pitch = null)
    {
        if (clip is not null) Start(clip, volume)?.Pitch = pitch;
    }

    /// <summary>Goes over from what plays to another clip, or to silence. One that does not loop has a beginning of its own, which is heard in full.</summary>
    public void FadeTo(SoundClip? clip, float seconds, bool loops = true)
    {
        Clip = clip;
        // Not by the property: what fades out would begin again, or break off at its end.
        loop = loops;
        Begin(seconds);
    }

    public void Stop()
    {
        foreach (var voice in voices) voice.Stop();
        voices.Clear();
        main = null;
    }

    protected internal override void OnEnabled()
    {
        if (PlaysAtOnce) Play();
    }

    protected internal override void OnDisabled() => Stop();

    void Begin(float fade)
    {
        if (fade > 0) main?.FadeOut(fade);
        else main?.Stop();
        Paused = false;
        main = Clip is null ? null : Start(Clip, 1);
        if (main is null) return;
        main.Loops = loop;
        if (fade > 0 && loop) main.FadeIn(fade);
    }

    SoundVoice? Start(SoundClip clip, float volume)
    {
        if (!Running) return null;
        voices.RemoveAll(static voice => !voice.Playing);
        var voice = SoundMixer.Current.Start(this, clip, volume);
        voices.Add(voice);
        return voice;
    }
}
