namespace Tavro.Engine;

/// <summary>
/// Everything that a world plays, mixed into one stream. A device pulls the stream from a thread of its own;
/// where there is none, nobody does, and the game does not notice.
/// </summary>
public sealed class SoundMixer
{
    public const int Rate = 44100;

    /// <summary>More of the same sound at a time only blur one another: the oldest makes room.</summary>
    const int MostOfOne = 4;

    /// <summary>As loud as a sample may get before everything is turned down a little.</summary>
    const float Ceiling = .9f;

    const int QuickSteps = 64;

    /// <summary>How far the music steps back behind what happens: by 2 dB in a steady fight, by 6 behind a blast.</summary>
    const float Modesty = 3;

    /// <summary>So many seconds it takes to do so, and to come back unnoticed.</summary>
    const float StepsBackIn = .05f, ComesBackIn = .4f;

    static readonly WorldSlot<SoundMixer> current = new(() => new SoundMixer(World.Current));

    readonly Lock mixing = new();
    readonly List<SoundVoice> voices = [];
    readonly List<SoundVoice> started = [];
    readonly World world;
    float limit = 1;

    /// <summary>Of the effects, as the ear has it by now.</summary>
    float strength;

    SoundMixer(World world)
    {
        this.world = world;
        world.FrameEnded += Advance;
    }

    /// <summary>The running world's own.</summary>
    public static SoundMixer Current => current.Value;

    public SoundChannel Music { get; } = new();

    public SoundChannel Effects { get; } = new();

    internal SoundVoice Start(SoundPlayer by, SoundClip clip, float volume)
    {
        var voice = new SoundVoice(by, clip, volume);
        started.Add(voice);
        return voice;
    }

    void Advance()
    {
        if (voices.Count + started.Count == 0) return;
        lock (mixing)
        {
            foreach (var voice in started)
            {
                MakeRoom(voice);
                voices.Add(voice);
            }
            started.Clear();
            float music = Music.Gain / (1 + Modesty * strength), effects = Effects.Gain;
            foreach (var voice in voices) voice.Advance(world.Clock, voice.IsMusic ? music : effects);
            foreach (var voice in voices)
                if (voice.Gone)
                    voice.Close();
            voices.RemoveAll(static voice => voice.Gone);
        }
    }

    void MakeRoom(SoundVoice newest)
    {
        if (newest.Loops) return;
        SoundVoice? oldest = null;
        var count = 0;
        foreach (var voice in voices)
        {
            if (voice.Clip != newest.Clip || voice.Loops) continue;
            newest.Follow(voice);
            if (!voice.Heard) continue;
            oldest ??= voice;
            count++;
            // The same blow on ten enemies is one sound, not one ten times as loud.
            if (voice.JustBegun) newest.Silence();
        }
        if (count >= MostOfOne && newest.Heard) oldest!.Silence();
    }

    /// <summary>The next moment of sound: left and right in turn, from -1 to 1.</summary>
    public void Mix(Span<float> to)
    {
        to.Clear();
        lock (mixing)
        {
            Mix(to, false);
            Feel(to);
            Mix(to, true);
        }
        Limit(to);
    }

    void Mix(Span<float> to, bool music)
    {
        foreach (var voice in voices)
            if (voice.IsMusic == music)
                voice.Mix(to);
    }

    void Feel(Span<float> effects)
    {
        var power = 0f;
        foreach (var sample in effects) power += sample * sample;
        var now = MathF.Sqrt(power / effects.Length) / short.MaxValue;
        strength += (now - strength) * (1 - MathF.Exp(-effects.Length / 2f / Rate / (now > strength ? StepsBackIn : ComesBackIn)));
    }

    /// <summary>Turns a moment down that would be too loud, and slowly up again.</summary>
    void Limit(Span<float> sound)
    {
        var loudest = 0f;
        foreach (ref var sample in sound)
        {
            sample /= short.MaxValue;
            loudest = Math.Max(loudest, Math.Abs(sample));
        }
        var next = Math.Min(Math.Min(1, limit + .02f), Ceiling / Math.Max(loudest, Ceiling));
        if (limit == 1 && next == 1) return;
        // Down before the blow itself is torn, which also covers the step; up over the whole moment.
        var steps = next < limit ? Math.Min(QuickSteps, sound.Length) : sound.Length;
        var change = (next - limit) / steps;
        for (var i = 0; i < sound.Length; i++) sound[i] = Rounded(sound[i] * (i < steps ? limit += change : next));
        limit = next;
    }

    /// <summary>A blow that is at its loudest before all is turned down is bent under full strength: cut off there, it would crackle.</summary>
    static float Rounded(float sample)
    {
        const float Room = 1 - Ceiling;
        var over = Math.Abs(sample) - Ceiling;
        return over <= 0 ? sample : MathF.CopySign(Ceiling + Room * over / (over + Room), sample);
    }
}
