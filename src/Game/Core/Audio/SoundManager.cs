namespace Tavro.Core;

/// <summary>The clips of one kind of sound; each time one of them is drawn.</summary>
public sealed class SoundInfoSE
{
    public TypeSoundSE typeSound;
    public List<SoundClip> audio = [];
}

/// <summary>
/// The music of the scene and the sounds of the interface. Volumes are levels from -80 to 0; a third level, the transition,
/// fades the music without touching what the player has chosen.
/// </summary>
public sealed class SoundManager : SingletonMonoDontDestroy<SoundManager>
{
    const int FadeInSteps = 20, FadeOutSteps = 80;
    const float InterludeFade = .3f, ReturnFade = 2;

    static readonly WorldSlot<SoundClip?> sceneMusic = new();

    public List<SoundInfoSE> listAudio = [];
    public SoundPlayer audioPlayBgm = null!;
    public SoundPlayer audioPlaySE = null!;

    /// <summary>The loudest level, at the right end of a slider.</summary>
    public float maxVolume;

    const float minVolume = -80;

    float initCurrBGM;
    float initCurrSE;
    bool isTransition;

    /// <summary>The music of the current scene; whoever changes the scene sets it before asking for music.</summary>
    public static SoundClip? bgmAudio
    {
        get => sceneMusic.Value;
        set => sceneMusic.Value = value;
    }

    static SoundChannel Music => SoundMixer.Current.Music;
    static SoundChannel Effects => SoundMixer.Current.Effects;

    protected override void OnWake()
    {
        ReadVolumes();
        Button.Clicked += PlayClick;
        Toggle.Clicked += PlayClick;
    }

    protected override void OnDestroyed()
    {
        Button.Clicked -= PlayClick;
        Toggle.Clicked -= PlayClick;
        base.OnDestroyed();
    }

    public override void Init()
    {
        ReadVolumes();
        PlayAudioBGM();
        AudioFadeIn();
    }

    void ReadVolumes()
    {
        Music.Level = initCurrBGM = UtilityGame.GetSoundBGM(maxVolume);
        Effects.Level = initCurrSE = UtilityGame.GetSoundSE(maxVolume);
    }

    // ---- playing ----

    public void PlayAudioBGM()
    {
        if (bgmAudio is { } clip) Log.Try(() => audioPlayBgm.Play(clip, loops: true));
    }

    public void PlayAudioSE(TypeSoundSE typeSound) => Log.Try(() =>
    {
        if (listAudio.Find(sound => sound.typeSound == typeSound) is not { } sound) Log.Error($"Không có âm thanh nào có typeSound =  {typeSound}");
        else if (UtilityGame.RandomAudio(sound.audio) is { } clip) audioPlaySE.PlayOnce(clip);
        else Log.Error($"null sound: {typeSound}");
    });

    /// <inheritdoc cref="SoundPlayer.PlayOnce"/>
    public void PlayAudioFile(SoundClip? clip, float? pitch = null) => audioPlaySE.PlayOnce(clip, pitch: pitch);

    /// <summary>A button may name another kind of sound than the usual click.</summary>
    void PlayClick(Button button) =>
        PlayAudioSE(button.Sound.Length == 0 ? TypeSoundSE.ClickButton : XMathf.ParseEnum<TypeSoundSE>(button.Sound));

    void PlayClick(Toggle toggle) => PlayAudioSE(TypeSoundSE.ClickButton);

    public void Mute() => audioPlayBgm.Mute = audioPlaySE.Mute = true;

    public void UnMute() => audioPlayBgm.Mute = audioPlaySE.Mute = false;

    // ---- volumes ----

    /// <param name="value">The slider, 0 to 1.</param>
    public void SetSoundBGMUI(float value)
    {
        Music.Level = initCurrBGM = float.Lerp(minVolume, maxVolume, value);
        UtilityGame.SaveSoundBGM(initCurrBGM);
    }

    public void SetSoundSEUI(float value)
    {
        Effects.Level = initCurrSE = float.Lerp(minVolume, maxVolume, value);
        UtilityGame.SaveSoundSE(initCurrSE);
    }

    public float GetValueSliderBGM() => SliderOf(initCurrBGM);

    public float GetValueSliderSE() => SliderOf(initCurrSE);

    float SliderOf(float volume) => 1 - MathF.Abs(volume / (maxVolume - minVolume));

    public float GetAudioBGM() => Music.Level;

    public float GetAudioSE() => Effects.Level;

    public float GetAudioTransVal() => Music.Transition;

    public float GetAudioMaxVol() => maxVolume;

    public float GetAudioMinVol() => minVolume;

    /// <summary>Silences the music until <see cref="SetCurrentVolume"/>.</summary>
    public void SetMinVolume() => Music.Level = minVolume;

    public void SetCurrentVolume() => Music.Level = UtilityGame.GetSoundBGM(maxVolume);

    // ---- fades ----

    /// <summary>Plays a short piece in place of the scene's music, which comes back when it is over.</summary>
    public void PlayInterlude(SoundClip piece) => BeginInterlude(piece, piece.Seconds);

    /// <summary>Plays a sound that has a key of its own, for which the scene's music rests.</summary>
    public void PlayFanfare(TypeSoundSE typeSound, float rest)
    {
        PlayAudioSE(typeSound);
        BeginInterlude(null, rest);
    }

    void BeginInterlude(SoundClip? piece, double seconds)
    {
        // A fade-out that still runs would take the piece with it.
        StopRoutines();
        isTransition = false;
        Music.Transition = maxVolume;
        StartRoutine(Interlude(piece, seconds));
    }

    IEnumerator<Wait> Interlude(SoundClip? piece, double seconds)
    {
        audioPlayBgm.FadeTo(piece, InterludeFade, loops: false);
        yield return Wait.RealSeconds(seconds);
        // The next scene may have begun its own meanwhile.
        if (audioPlayBgm.Clip != piece) yield break;
        audioPlayBgm.FadeTo(bgmAudio, ReturnFade);
    }

    /// <summary>Does nothing while another fade runs.</summary>
    public void AudioFadeIn()
    {
        if (isTransition) return;
        StopRoutines();
        Music.Transition = minVolume;
        StartRoutine(FadeAudio(true, null));
    }

    /// <summary>Does nothing while another fade runs.</summary>
    public void AudioFadeOut()
    {
        if (isTransition) return;
        StopRoutines();
        StartRoutine(FadeAudio(false, null));
    }

    /// <summary>Goes over to other music, whatever fades now.</summary>
    public void AudioFadeChange(SoundClip? audi)
    {
        StopRoutines();
        StartRoutine(FadeAudio(false, () =>
        {
            bgmAudio = audi;
            audioPlayBgm.Stop();
            PlayAudioBGM();
            AudioFadeIn();
        }));
    }

    IEnumerator<Wait> FadeAudio(bool isFadeIn, Action? finishFade)
    {
        isTransition = true;
        var start = isFadeIn ? minVolume : Music.Transition;
        var steps = isFadeIn ? FadeInSteps : FadeOutSteps;
        for (var step = 1; step <= steps; step++)
        {
            Music.Transition = float.Lerp(start, isFadeIn ? maxVolume : minVolume, (float)step / steps);
            yield return Wait.Frame;
        }
        if (!isFadeIn) PlayAudioBGM();
        isTransition = false;
        finishFade?.Invoke();
    }
}
