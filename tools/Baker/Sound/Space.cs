namespace Tavro.Baker.Sound;

/// <summary>A line that gives back what went in some time ago.</summary>
sealed class Delay(int longest)
{
    readonly float[] line = new float[longest + 4];
    int at;

    public void Put(double x)
    {
        at = at + 1 == line.Length ? 0 : at + 1;
        line[at] = (float)x;
    }

    /// <summary>What was put in "samples" ago; 0 is the last.</summary>
    public double Get(double samples)
    {
        int whole = (int)samples, i = at - whole;
        if (i < 0) i += line.Length;
        double here = line[i], before = line[i == 0 ? line.Length - 1 : i - 1];
        return here + (before - here) * (samples - whole);
    }
}

/// <summary>Doubles a sound by copies that drift: an ensemble where there was one player.</summary>
sealed class Chorus(double amount, int length)
{
    readonly Delay left = new(1200), right = new(1200);

    public (double, double) Next(double l, double r, long sample)
    {
        left.Put(l);
        right.Put(r);
        double one = 190 * Signal.Sway(.7, sample, length, 0), two = 210 * Signal.Sway(.43, sample, length, .3);
        return (l + .35 * amount * (left.Get(620 + one) + right.Get(880 + two)), r + .35 * amount * (right.Get(660 - one) + left.Get(930 - two)));
    }
}

/// <summary>An echo that jumps from side to side and grows darker.</summary>
sealed class Echo(double seconds)
{
    readonly int samples = (int)(seconds * Signal.Rate);
    readonly Delay left = new((int)(seconds * Signal.Rate)), right = new((int)(seconds * Signal.Rate));
    readonly Sieve dark = new Sieve('l', .6).Set(2800), thin = new Sieve('h', .6).Set(250);

    public (double, double) Next(double l, double r, long sample)
    {
        double here = left.Get(samples), there = right.Get(samples);
        left.Put(thin.Next(dark.Next((l + r) / 2 + .42 * there)));
        right.Put(here);
        return (here, there);
    }
}

/// <summary>A room: eight delays that feed one another, each losing the highs a little sooner than the lows.</summary>
sealed class Room(double seconds, double bright, int length)
{
    static readonly int[] Lengths = [1423, 1777, 2137, 2473, 2803, 3163, 3511, 3907], Scatters = [113, 337, 211, 271, 131, 353, 229, 283];

    readonly Delay[] lines = [.. Lengths.Select(l => new Delay(l + 20))], scatters = [.. Scatters.Select(l => new Delay(l))];
    readonly Delay[] before = [new(900), new(900)];
    readonly double[] heard = new double[8], keep = [.. Lengths.Select(l => Math.Pow(10, -3 * l / (seconds * Signal.Rate)))];
    readonly Sieve[] thin = [new Sieve('h', .6).Set(180), new Sieve('h', .6).Set(180)];
    readonly double dark = Math.Exp(-2 * Math.PI * bright / Signal.Rate);
    double sway;

    public (double, double) Next(double l, double r, long sample)
    {
        l = Enter(0, l);
        r = Enter(1, r);
        if (sample % Signal.Block == 0) sway = 8 * Signal.Sway(.8, sample, length, 0);
        double sum = 0;
        for (var i = 0; i < 8; i++)
        {
            var x = lines[i].Get(Lengths[i] - 1 + (i % 4 == 1 ? 8 + sway : i % 4 == 2 ? 8 - sway : 0));
            sum += heard[i] = keep[i] * ((1 - dark) * x + dark * heard[i]);
        }
        for (var i = 0; i < 8; i++) lines[i].Put(heard[i] - sum / 4 + (i % 2 == 0 ? l : r));
        return (heard[0] - heard[2] + heard[4] - heard[6], heard[1] - heard[3] + heard[5] - heard[7]);
    }

    /// <summary>A moment of silence, then four short allpasses that blur the sound before it reaches the walls.</summary>
    double Enter(int side, double x)
    {
        before[side].Put(thin[side].Next(x));
        x = before[side].Get(700 + 90 * side);
        for (var i = 4 * side; i < 4 * side + 4; i++)
        {
            double old = scatters[i].Get(Scatters[i] - 1), put = x + .6 * old;
            scatters[i].Put(put);
            x = old - .6 * put;
        }
        return x;
    }
}

/// <summary>Keeps the whole under a ceiling by turning it down a moment before each peak, softly and for a short while.</summary>
static class Limiter
{
    public static void Apply(Channel sound, double ceiling, bool loops)
    {
        Span<float> left = sound.Left, right = sound.Right;
        var blocks = left.Length / Signal.Block + 1;
        var gain = new double[blocks + 1];
        Array.Fill(gain, 1);
        for (var i = 0; i < left.Length; i++)
        {
            // The gain runs straight from edge to edge of the blocks, so both edges of a block must suit its peak.
            var allowed = ceiling / Math.Max(1e-9, Math.Max(Math.Abs(left[i]), Math.Abs(right[i])));
            var b = i / Signal.Block;
            (gain[b], gain[b + 1]) = (Math.Min(gain[b], allowed), Math.Min(gain[b + 1], allowed));
        }
        for (var pass = 0; pass < 2; pass++)
        {
            if (loops) gain[0] = gain[blocks] = Math.Min(gain[0], gain[blocks]);
            for (var b = blocks - 1; b >= 0; b--) gain[b] = Math.Min(gain[b], .75 * gain[b + 1] + .252);
            for (var b = 1; b <= blocks; b++) gain[b] = Math.Min(gain[b], .988 * gain[b - 1] + .0122);
        }
        for (var i = 0; i < left.Length; i++)
        {
            var b = i / Signal.Block;
            var g = (float)(gain[b] + (gain[b + 1] - gain[b]) * (i % Signal.Block) / Signal.Block);
            (left[i], right[i]) = (left[i] * g, right[i] * g);
        }
    }
}
