/*
 * Turns one layer of a note into samples and adds them to a channel. Voice.Play has Source.Make
 * choose a tone generator by name, then works block by block: the source fills the block, filters
 * and drive shape it, and envelope and tremolo set its loudness. Sources keep their phase, time or
 * string between calls, so each belongs to one playing of a note and must be filled in order. Only
 * the wave tables are shared. Random numbers come from the Chance handed in, so a change in the
 * order of draws changes the sound.
 */
using System.Collections.Concurrent;
using System.Globalization;

namespace Tavro.Baker.Sound;

/// <summary>What makes the raw tone of a layer, a block at a time, while its pitch moves from one value to another.</summary>
abstract class Source
{
    public static readonly string[] Names = ["sine", "tri", "saw", "square", "pulse", "tone", "noise", "crackle", "pluck", "ring"];

    /// <summary>
    /// Overwrites the whole block and carries on where the last call stopped. "from" and "to" are
    /// the pitch in hertz at the block's two edges; noise, plucked and struck sources take no
    /// notice of them.
    /// </summary>
    public abstract void Fill(Span<double> block, double from, double to);

    /// <summary>Seconds after which a struck or plucked sound has died away by itself.</summary>
    public virtual double End => double.MaxValue;

    /// <summary>
    /// A name without a case of its own goes to Oscillators. Crackle without a "rate" gets 40
    /// grains a second.
    /// </summary>
    public static Source Make(string name, Settings settings, double hertz, double strength, double length, Chance chance) => name switch
    {
        "noise" => new Noise(chance, null),
        "crackle" => new Noise(chance, (settings.Curve("rate") ?? Curve.Of(40)).Over(length, hertz)),
        "pluck" => new Pluck(settings, hertz, strength),
        "ring" => new Ring(settings, hertz, strength, chance),
        _ => new Oscillators(name, settings, length, chance),
    };
}

/// <summary>One period of a tone, once for each half octave with only the harmonics that can be heard there: no aliasing.</summary>
sealed class Wave
{
    const int Size = 4096, Steps = 20;
    /// <summary>
    /// Several threads may ask for a shape at once. GetOrAdd can create more than one Lazy then,
    /// but hands all callers the stored one, so the costly table is built once.
    /// </summary>
    static readonly ConcurrentDictionary<string, Lazy<Wave>> made = new();

    readonly float[][] steps = new float[Steps][];

    public static Wave Get(string shape) => made.GetOrAdd(shape, s => new Lazy<Wave>(() => new Wave(s))).Value;

    Wave(string shape)
    {
        // A list such as "1,.5" gives the strengths of the first, second and further harmonics.
        // Text without a comma that is no named shape, "sine" among them, leaves the first
        // harmonic alone.
        double[] own = shape.Contains(',') ? [.. shape.Split(',').Select(h => double.Parse(h, CultureInfo.InvariantCulture))] : [1];
        double harmonic(int n) => shape switch
        {
            "saw" => 1.0 / n,
            "square" => n % 2 / (double)n,
            "pulse" => Math.Sin(Math.PI * n * .22) / n,
            "tri" => n % 2 * (2 - n % 4) / (double)(n * n),
            _ => own.ElementAtOrDefault(n - 1),
        };
        // Half the sum of the squares is the power of the tone, so each shape comes out at an
        // effective level of about .35, judged by its first 200 harmonics.
        var level = .35 / Math.Sqrt(Enumerable.Range(1, 200).Sum(n => harmonic(n) * harmonic(n)) / 2);
        // The extra entry repeats the first, so that Read can blend with the next entry without
        // wrapping round.
        var table = new double[Size + 1];
        // Runs from the highest step down and never resets n: a lower step has room for all the
        // harmonics of the one above, so only the new ones are added to the same table.
        for (int step = Steps - 1, n = 1; step >= 0; step--)
        {
            for (; n <= 17000 / (30 * Math.Pow(2, step / 2.0)); n++)
                if (harmonic(n) is not 0 and double amount)
                    for (var i = 0; i <= Size; i++)
                        table[i] += amount * level * Math.Sin(2 * Math.PI * ((long)i * n % Size) / Size);
            steps[step] = [.. table.Select(v => (float)v)];
        }
    }

    /// <summary>
    /// Rounds up, to a table made for a pitch at least as high. 440 Hz gives 7.75, so step 8, made
    /// for 480 Hz with 35 harmonics; the highest then lies at 15400 Hz.
    /// </summary>
    public float[] For(double hertz) => steps[Math.Clamp((int)Math.Ceiling(2 * Math.Log2(hertz / 30)), 0, Steps - 1)];

    public static double Read(float[] table, double phase)
    {
        var at = (phase + 16) * Size; // never below zero, however far "index" bends it
        // The mask takes the remainder by Size, which works only while Size is a power of two.
        int whole = (int)at, i = whole & Size - 1;
        return table[i] + (table[i + 1] - table[i]) * (at - whole);
    }
}

/// <summary>One or several slightly detuned oscillators; "fm" and "index" bend their phase for bells and sparks.</summary>
sealed class Oscillators : Source
{
    readonly Wave wave;
    readonly double[] phases, ratios, strengths;
    readonly double fm, level;
    readonly Func<double, double>? index;
    double time;

    public Oscillators(string name, Settings settings, double length, Chance chance)
    {
        wave = Wave.Get(name == "tone" ? settings.Word("harm", "1") : name);
        var voices = (int)settings.Number("voices", 1);
        var spread = settings.Number("spread", 10);
        // Places run evenly from -1 to 1: three voices stand at -1, 0 and 1, a single one at 0.
        double[] places = [.. Enumerable.Range(0, voices).Select(v => voices == 1 ? 0 : 2.0 * v / (voices - 1) - 1)];
        phases = [.. places.Select(p => .25 * p * chance.Next())]; // close together: a clear attack
        // "spread" is in cents, hundredths of a semitone. At 10, the outermost voices lie 7 to 13
        // cents off, as chance decides.
        ratios = [.. places.Select(p => Math.Pow(2, spread * p * (1 + .3 * chance.Next()) / 1200))];
        strengths = [.. places.Select(p => 1 - .7 * Math.Abs(p))]; // the middle leads: equal voices would cancel out now and then
        // Detuned voices add up by power, so this holds the loudness steady: strengths .3, 1, .3
        // give 1 / sqrt(1.18), about .92.
        level = 1 / Math.Sqrt(strengths.Sum(s => s * s));
        fm = settings.Number("fm", 1);
        index = settings.Curve("index")?.Over(length, 1);
    }

    public override void Fill(Span<double> block, double from, double to)
    {
        block.Clear();
        // "index" is in radians while phases count whole turns, hence the division.
        var bend = index?.Invoke(time) / (2 * Math.PI) ?? 0;
        time += (double)block.Length / Signal.Rate;
        for (var v = 0; v < phases.Length; v++)
        {
            // The higher edge of the block picks the table, so a rising pitch does not push
            // harmonics past the limit.
            var table = wave.For(Math.Max(from, to) * ratios[v]);
            double phase = phases[v], step = from * ratios[v] / Signal.Rate, grow = (to - from) * ratios[v] / Signal.Rate / block.Length;
            for (var i = 0; i < block.Length; i++)
            {
                block[i] += level * strengths[v] * Wave.Read(table, bend == 0 ? phase : phase + bend * Math.Sin(2 * Math.PI * fm * phase));
                // The step grows before it is added, so it reaches the pitch "to" on the last
                // sample and the next block goes on from there without a jump.
                phase += step += grow;
            }
            // Whole turns may be dropped only without "index": with an "fm" that is no whole
            // number, fm * phase would jump.
            phases[v] = index == null ? phase - Math.Floor(phase) : phase;
        }
    }
}

/// <summary>Hiss, or with a rate single grains: embers, gravel, ice.</summary>
sealed class Noise(Chance chance, Func<double, double>? rate) : Source
{
    double time;

    public override void Fill(Span<double> block, double from, double to)
    {
        // The chance of a grain in one sample: 40 a second gives 40 / 44100. The size of a random
        // number is spread evenly from 0 to 1, so comparing it with this gives that rate.
        var likely = rate?.Invoke(time) / Signal.Rate ?? 1;
        time += (double)block.Length / Signal.Rate;
        foreach (ref var x in block)
            x = rate == null ? .6 * chance.Next() : Math.Abs(chance.Next()) < likely ? 4 * chance.Next() : 0;
    }
}

/// <summary>A plucked string: one period goes round and round and loses its brightness first.</summary>
sealed class Pluck : Source
{
    readonly double[] line;
    readonly double keep, soften, slip;
    double smooth, before, after;
    int at;

    public override double End { get; }

    public Pluck(Settings settings, double hertz, double strength)
    {
        // Higher strings die sooner: a decay of 2 s holds at 220 Hz and becomes about 1.6 s at 440
        // Hz.
        double decay = settings.Number("decay", 2) * Math.Pow(220 / hertz, .3), bright = settings.Number("bright", .4), pick = settings.Number("pick", .2);
        End = decay * 1.1;
        // The loss in one round, so that hertz * decay rounds make 60 dB. At 220 Hz and 2 s that
        // is 440 rounds of about .984 each.
        keep = Math.Pow(10, -3 / (hertz * decay));

        // Chosen so that 4 kHz dies away "bright" times as slowly as the lowest tone.
        double ratio = Math.Pow(10, -3 / (hertz * decay) * (1 / bright - 1)), w = 2 * Math.PI * Math.Max(4000, 1.5 * hertz) / Signal.Rate;
        // The one-pole softening must pass the frequency w at "ratio" times the strength of the
        // lowest tones. That is a quadratic equation in "soften"; the smaller root, below 1, keeps
        // the filter stable.
        var b = (1 - ratio * ratio * Math.Cos(w)) / (1 - ratio * ratio);
        soften = Math.Clamp(b - Math.Sqrt(b * b - 1), 0, .9);

        // The softening delays the string a little, the rest of its length is a fraction of a sample: an allpass.
        var w0 = 2 * Math.PI * hertz / Signal.Rate;
        var length = Signal.Rate / hertz - Math.Atan2(soften * Math.Sin(w0), 1 - soften * Math.Cos(w0)) / w0;
        // Taking off .3 first leaves a rest of .3 to 1.3 samples, which keeps "slip" between about
        // -.13 and .54 and the allpass stable.
        line = new double[(int)(length - .3)];
        var rest = length - line.Length;
        slip = (1 - rest) / (1 + rest);

        double slope = 1.9 - bright - .3 * Math.Min(1, strength), power = 0;
        for (var n = 1; n < Math.Min(60, 15000 / hertz); n++)
        {
            // The place of the pick silences some harmonics: at .2, the fifth, tenth and so on
            // have no strength.
            var amount = Math.Sin(Math.PI * n * pick) / Math.Pow(n, slope);
            power += amount * amount / 2;
            for (var i = 0; i < line.Length; i++) line[i] += amount * Math.Sin(2 * Math.PI * n * i / line.Length + n * n * 2.4);
        }
        // Brings the string to the same effective level of .35 as the wave tables.
        for (var i = 0; i < line.Length; i++) line[i] *= .35 / Math.Sqrt(power);
    }

    public override void Fill(Span<double> block, double from, double to)
    {
        foreach (ref var x in block)
        {
            // line[at] is what was written one round ago. It is softened, shifted by the allpass
            // and put back in the same place, so the losses add up round by round.
            smooth = keep * (1 - soften) * line[at] + soften * smooth;
            var y = slip * smooth + before - slip * after;
            (before, after) = (smooth, y);
            x = line[at] = y;
            at = at + 1 == line.Length ? 0 : at + 1;
        }
    }
}

/// <summary>A struck body: a handful of tones that die away each in its own time.</summary>
sealed class Ring : Source
{
    // pitch, strength and length of each tone, against the first
    static readonly Dictionary<string, double[]> Bodies = new()
    {
        ["wood"] = [1, 1, 1, 3.93, .3, .3, 9.4, .12, .12],
        ["steel"] = [1, 1, 1, 2.76, .4, .4, 5.4, .25, .25, 8.93, .12, .15],
        ["bell"] = [.5, .4, 1.3, 1, 1, 1, 1.5, .3, .7, 2, .6, .7, 3.01, .3, .45, 4.17, .2, .3, 5.43, .12, .2],
        ["bowl"] = [1, 1, 1, 1.004, .7, 1, 2.71, .3, .5, 2.718, .2, .5, 5.1, .15, .3, 8.1, .1, .2],
        ["skin"] = [1, 1, 1, 1.59, .7, .6, 2.14, .5, .5, 2.3, .35, .45, 2.65, .3, .4, 2.92, .25, .35, 3.5, .15, .3],
        ["plate"] = [1, 1, 1, 1.47, .8, .9, 2.09, .7, .85, 2.56, .8, .7, 3.39, .6, .6, 4.08, .5, .5, 5.27, .4, .4, 6.6, .3, .3],
        ["glass"] = [1, 1, 1, 2.32, .7, .7, 4.25, .5, .5, 6.63, .35, .35, 9.38, .2, .25],
    };

    /// <summary>
    /// Each tone is a recurrence, next = Turn * Now - Shrink * Last, which gives a fading sine
    /// without working out a sine for each sample. Now and Last carry over from block to block.
    /// </summary>
    readonly (double Turn, double Shrink, double Now, double Last)[] tones;

    public override double End { get; }

    public Ring(Settings settings, double hertz, double strength, Chance chance)
    {
        double decay = settings.Number("decay", 1), bright = settings.Number("bright", 1) * Math.Min(1.15, .7 + .3 * strength);
        // Tones at 16 kHz or more are left out before the levels are worked out. If none remain
        // the ring is silent, and the 1e-9 below avoids a division by zero.
        double[][] body = [.. Bodies[settings.Word("modes", "steel")].Chunk(3).Where(tone => tone[0] * hertz < 16000)];
        // "bright" counts once more for each further tone: at .5 the third is weakened to a
        // quarter.
        double[] loud = [.. body.Select((tone, i) => tone[1] * Math.Pow(bright, i) * (1 + .15 * chance.Next()))];
        var level = .35 / Math.Sqrt(loud.Sum(l => l * l) / 2 + 1e-9);
        // The longest tone of the bodies lasts 1.3 times the decay, so by 1.6 it has fallen by
        // more than 70 dB.
        End = decay * 1.6;
        tones = [.. body.Select((tone, i) =>
        {
            double w = 2 * Math.PI * hertz * tone[0] / Signal.Rate, r = Math.Pow(10, -3 / (decay * tone[2] * Signal.Rate));
            // Now starts at 0 and Last at one step before it on the same fading sine, so the tone
            // begins without a click.
            return (2 * r * Math.Cos(w), r * r, 0.0, -level * loud[i] * Math.Sin(w) / r);
        })];
    }

    public override void Fill(Span<double> block, double from, double to)
    {
        block.Clear();
        foreach (ref var tone in tones.AsSpan())
        {
            var (turn, shrink, now, last) = tone;
            foreach (ref var x in block)
            {
                x += now;
                (now, last) = (turn * now - shrink * last, now);
            }
            tone = (turn, shrink, now, last);
        }
    }
}

static class Voice
{
    /// <summary>Adds one layer of one note to its channel; a wide one is played twice, once for each side.</summary>
    public static void Play(Note note, Layer layer, Channel to, Chance chance)
    {
        var wide = layer.Settings.Number("wide", 0);
        // At a width of .4 the first playing goes .7 left and .42 right, the second the other way
        // round. Both draw on the same Chance in turn, so they differ a little.
        if (wide > 0) Play(note, layer.Source, layer.Settings, .7, .7 * (1 - wide), to, chance);
        Play(note, layer.Source, layer.Settings, wide > 0 ? .7 * (1 - wide) : 1, wide > 0 ? .7 : 1, to, chance);
    }

    static void Play(Note note, string name, Settings settings, double left, double right, Channel to, Chance chance)
    {
        double hertz = note.Pitch.First, length = note.Length;
        var pitch = note.Pitch.Over(length, hertz);
        // A factor on the note's pitch: "2>1/.05" starts an octave high and falls to the note in a
        // twentieth of a second.
        var bend = settings.Curve("pitch")?.Over(length, 1) ?? (_ => 1);
        Source source = Source.Make(name, settings, hertz * bend(0), note.Strength, length, chance);
        // Attack, decay, sustain and release in seconds, with sustain as a level. The long release
        // of a ring lets it sound on past the note until it normally stops at the source's own
        // End.
        var envelope =
            new Envelope(settings.List("env", name == "ring" ? [.001, 0, 1, 30] : name == "pluck" ? [.001, 0, 1, .25] : [.004, .1, .8, .08]), length);
        // The first letter of the key is the kind that Sieve expects. Only filters with a curve
        // are kept, and they run in the order low, high, band.
        var filters = new[] { "low", "high", "band" }
            .Select(kind => (Sieve: new Sieve(kind[0], settings.Number("q", .7)), Curve: settings.Curve(kind)?.Over(length, hertz)))
            .Where(f => f.Curve != null).ToArray();
        double[] vibrato = settings.List("vibrato", 0, 0, 0), tremolo = settings.List("tremolo", 0, 0);
        // "open" lowers the filters for soft notes: a strength of .25 halves their frequencies.
        double drive = settings.Number("drive", 0), turn = 3 * chance.Next(), open = Math.Sqrt(Math.Min(1.3, note.Strength));
        var gain = note.Strength * Signal.Gain(settings.Number("gain", 0));

        double pitchAt(double time)
        {
            if (vibrato[1] == 0) return pitch(time) * bend(time);
            // Vibrato is rate, depth in cents and delay in seconds. It swells in over a quarter of
            // a second after the delay, and a slower second wave makes it less regular.
            double swing = 2 * Math.PI * vibrato[0] * time + turn, swell = Math.Clamp((time - vibrato[2]) / .25, 0, 1);
            return pitch(time) * bend(time) * Math.Pow(2, vibrato[1] / 1200 * swell * (Math.Sin(swing) + .3 * Math.Sin(.37 * swing)));
        }

        Span<double> block = stackalloc double[Signal.Block];
        Span<float> lefts = to.Left, rights = to.Right;
        // Adding the length first lets a note that starts a little before 0 wrap to the end: -5 in
        // a channel of 1000 samples becomes 995.
        var at = ((int)(note.At * Signal.Rate) + to.Length) % to.Length;
        double from = pitchAt(0), loud = envelope.At(0), end = Math.Min(envelope.End, source.End) * Signal.Rate;
        // Works in whole blocks, so the last one may reach slightly past the end.
        for (var done = 0; done < end; done += block.Length)
        {
            // Pitch and loudness are worked out for the block's far edge and become the near edge
            // of the next, so neither jumps between blocks.
            double time = (double)(done + block.Length) / Signal.Rate, next = pitchAt(time);
            // Tremolo only turns down: a depth of .5 moves the loudness between full and half.
            var louder = envelope.At(time) * (1 - tremolo[1] * (.5 + .5 * Math.Sin(2 * Math.PI * tremolo[0] * time + turn)));
            source.Fill(block, from, next);
            foreach (var (sieve, curve) in filters)
            {
                sieve.Set(curve!(time) * open).Run(block);
            }
            if (drive > 0)
                foreach (ref var x in block) x = Math.Tanh(3 * drive * x) / (1 + drive);
            var rise = (louder - loud) / block.Length;
            for (var i = 0; i < block.Length; i++)
            {
                var x = block[i] * (gain * (loud + rise * i));
                lefts[at] += (float)(left * x);
                rights[at] += (float)(right * x);
                if (++at == lefts.Length) // what reaches over the end of a loop goes to its beginning
                    at = 0;
            }
            (from, loud) = (next, louder);
        }
    }
}
