namespace Tavro.Engine;

/// <summary>
/// One sound that plays. Whether it still does is told by the world's clock alone, so rules see the same times on a
/// machine without a sound device. What the mixer needs is handed over once a frame.
/// </summary>
sealed class SoundVoice(SoundPlayer by, SoundClip clip, float volume)
{
    /// <summary>The device is a moment behind the clock; so long a voice is kept after its end.</summary>
    const double Rest = .5;

    const double Moment = .035;

    /// <summary>The pitches that a sound goes through when it comes again and again.</summary>
    static readonly float[] turns = [1, 1.04f, .97f, 1.02f, .95f];

    double time;
    float fade = 1;
    float fadePerSecond;
    bool stopped;
    bool silenced;
    int turn;

    // From here on the mixer's own, behind its lock.
    readonly SoundData data = clip.Open();
    double place;
    long rounds;
    double speed;
    float left, right, nextLeft, nextRight;
    bool loops, paused, ends, begun, over;

    public SoundClip Clip => clip;

    /// <summary>Whether the ear would take another that begins now for the same one.</summary>
    public bool JustBegun => !begun || time < Moment;

    public bool IsMusic => by.IsMusic;

    public bool Loops { get; set; }

    /// <summary>Of notes, which would be out of tune if they varied; null for what may.</summary>
    public float? Pitch { get; set; }

    public bool Playing => !stopped && (Loops || time < clip.Seconds);

    public bool Heard => Playing && !silenced;

    /// <summary>Can be forgotten: over, no longer heard, and not to be told apart from the next one.</summary>
    public bool Gone => !Playing && time > clip.Seconds + Rest;

    public void Stop()
    {
        stopped = true;
        time = Math.Max(time, clip.Seconds);
    }

    /// <summary>Lets go of the file that it has played from.</summary>
    public void Close() => data.Close();

    /// <summary>Is heard no more, though for the game it plays on.</summary>
    public void Silence() => silenced = true;

    /// <summary>Sounds a little higher or lower than the same sound right before it: blow after blow exactly alike would rattle.</summary>
    public void Follow(SoundVoice last) => turn = (last.turn + 1) % turns.Length;

    public void FadeIn(float seconds)
    {
        fade = 0;
        fadePerSecond = 1 / seconds;
    }

    public void FadeOut(float seconds) => fadePerSecond = -1 / seconds;

    /// <summary>Called once a frame, with the gain of its channel.</summary>
    public void Advance(Clock clock, float channel)
    {
        paused = by.Paused || by.PausesWithGame && clock.Scale == 0;
        speed = float.IsNaN(by.Pitch) ? 1 : Math.Clamp(by.Pitch, .01f, 100);
        if (!paused || stopped) time += clock.RealDelta * speed;
        if (Loops && !stopped && time >= clip.Seconds) time %= clip.Seconds;
        fade = Math.Clamp(fade + fadePerSecond * clock.RealDelta, 0, 1);
        if (fade == 0 && fadePerSecond < 0) Stop();
        loops = Loops;
        ends = stopped;
        var gain = stopped || silenced || paused || by.Mute ? 0 : channel * volume * by.Volume * MathF.Sin(fade * MathF.PI / 2);
        nextLeft = OrSilence(gain * Math.Min(1, 1 - by.Pan));
        nextRight = OrSilence(gain * Math.Min(1, 1 + by.Pan));
        if (begun) return;
        // A sound begins with its full attack; only later changes are smoothed.
        (left, right) = (nextLeft, nextRight);
        begun = true;
    }

    /// <summary>What is no number would spoil the stream for all others, and for good.</summary>
    static float OrSilence(float gain) => float.IsFinite(gain) ? gain : 0;

    /// <summary>Adds the next moment to what others play. Louder and softer run evenly through it, so nothing clicks.</summary>
    public void Mix(Span<float> to)
    {
        var frames = to.Length / 2;
        if (over || paused && left == 0 && right == 0) return;
        var step = speed * (Pitch ?? turns[turn]) * data.Rate / SoundMixer.Rate;
        float moreLeft = (nextLeft - left) / frames, moreRight = (nextRight - right) / frames;
        var samples = data.Samples;
        int sides = data.Sides, end = data.Length, held = samples.Length / sides;
        var ready = data.ReadyAt(rounds * end + (long)place);
        for (var i = 0; i < to.Length; i += 2)
        {
            var at = (int)place;
            if (at >= end)
            {
                if (!loops || end == 0)
                {
                    over = true;
                    return;
                }
                rounds += at / end;
                place %= end;
                at = (int)place;
            }
            var played = rounds * end + at;
            if (played + 1 >= ready) break;
            var part = (float)(place - at);
            var next = (int)((at + 1 < end || loops ? played + 1 : played) % held);
            at = (int)(played % held);
            float l = samples[at * sides], r = samples[at * sides + sides - 1];
            l += (samples[next * sides] - l) * part;
            r += (samples[next * sides + sides - 1] - r) * part;
            to[i] += l * left;
            to[i + 1] += r * right;
            left += moreLeft;
            right += moreRight;
            place += step;
        }
        (left, right) = (nextLeft, nextRight);
        over |= ends;
    }
}
