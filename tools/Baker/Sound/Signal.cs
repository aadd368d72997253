namespace Tavro.Baker.Sound;

static class Signal
{
    public const int Rate = 44100;

    /// <summary>What moves slowly (pitch, filters, loudness) is worked out anew every so many samples.</summary>
    public const int Block = 32;

    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);

    /// <summary>A slow wave that fits a whole number of times into a loop, so that the seam does not show.</summary>
    public static double Sway(double rate, long sample, int length, double turn) =>
        Math.Sin(2 * Math.PI * (Math.Max(1, Math.Round(rate * length / Rate)) * sample / length + turn));
}

/// <summary>Numbers from -1 to 1 that look random and are the same on every machine.</summary>
sealed class Chance(string seed)
{
    ulong state = seed.Aggregate(14695981039346656037UL, (hash, c) => (hash ^ c) * 1099511628211UL) | 1;

    public double Next()
    {
        state ^= state << 13;
        state ^= state >> 7;
        state ^= state << 17;
        return (long)(state * 2685821657736338717UL) / 9223372036854775808.0;
    }
}

/// <summary>Loudness of one note: attack, decay, sustain, release. Without sustain it dies away in its own time.</summary>
readonly struct Envelope(double[] times, double length)
{
    readonly double attack = times[0], decay = times[1], sustain = times[2], release = times[3];

    public double End => sustain == 0 ? attack + decay : length + release;

    public double At(double time) => sustain == 0 || time <= length ? Held(time) : Held(length) * Fall((time - length) / release);

    double Held(double time) => time < attack
        ? time / attack * (2 - time / attack)
        : sustain + (1 - sustain) * Fall((time - attack) / Math.Max(1e-4, decay));

    static double Fall(double part) => part >= 1 ? 0 : (Math.Exp(-4.5 * part) - Math.Exp(-4.5)) / (1 - Math.Exp(-4.5));
}

/// <summary>A filter that may be moved while it works: two poles, low, band or high.</summary>
sealed class Sieve(char kind, double q)
{
    double one, two, first, second, third;

    public Sieve Set(double hertz)
    {
        var g = Math.Tan(Math.PI * Math.Clamp(hertz, 15, 19000) / Signal.Rate);
        first = 1 / (1 + g * (g + 1 / q));
        second = g * first;
        third = g * second;
        return this;
    }

    public double Next(double x)
    {
        double rest = x - two, band = first * one + second * rest, low = two + second * one + third * rest;
        one = 2 * band - one;
        two = 2 * low - two;
        return kind switch { 'l' => low, 'b' => band / q, _ => x - band / q - low };
    }

    /// <summary>Many at a time: the filter's state stays close at hand, which halves the time.</summary>
    public void Run(Span<double> sound)
    {
        double one = this.one, two = this.two, first = this.first, second = this.second, third = this.third;
        foreach (ref var x in sound)
        {
            double rest = x - two, band = first * one + second * rest, low = two + second * one + third * rest;
            one = 2 * band - one;
            two = 2 * low - two;
            x = kind switch { 'l' => low, 'b' => band / q, _ => x - band / q - low };
        }
        (this.one, this.two) = (one, two);
    }
}

/// <summary>Measures as the ear does: little weight on the lowest, a little more on the clear register.</summary>
static class Ear
{
    const int Window = Signal.Rate / 20;

    /// <summary>The loudness, in decibels, that the sound reaches in its louder moments; of a short one, at its loudest.</summary>
    public static double Loudness(Channel sound)
    {
        var windows = new List<double>();
        Sieve low = new Sieve('h', .7).Set(55), clear = new Sieve('h', .7).Set(1500);
        Span<float> left = sound.Left, right = sound.Right;
        double power = 0, most = 0, follow = 1 / (.035 * Signal.Rate);
        for (var i = 0; i < left.Length; i++)
        {
            var x = low.Next((left[i] + right[i]) / 2);
            x += .55 * clear.Next(x);
            power += follow * (x * x - power);
            most = Math.Max(most, power);
            if (i % Window < Window - 1 && i < left.Length - 1) continue;
            if (most > 3e-8) windows.Add(10 * Math.Log10(most));
            most = 0;
        }
        windows.Sort();
        return windows.Count == 0 ? -75 : windows[^(1 + windows.Count / 50)];
    }
}
