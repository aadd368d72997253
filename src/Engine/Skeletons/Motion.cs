namespace Tavro.Engine;

/// <summary>What can be moved about a bone. Places are in drawing units, turns in degrees anticlockwise.</summary>
enum Channel { Turn, X, Y, ScaleX, ScaleY, Long, Bend, Alpha, Trail }

/// <summary>How a key is reached from the one before it.</summary>
enum Ease
{
    /// <summary>A smooth line through the keys that never overshoots one.</summary>
    Flow,
    Even,
    In,
    Out,
    Soft,
    Snap,
    Over,
    Jump,
}

readonly record struct MotionKey(float Time, float Value, Ease Ease, float Slope = 0);

/// <summary>A sine laid over a channel: breathing, hovering, trembling. <paramref name="Fades"/>: gone at the motion's end.</summary>
readonly record struct Wave(int Channel, float Size, float Period, float Start, bool Fades);

/// <summary>One channel of one motion.</summary>
sealed class Curve(int channel, MotionKey[] keys)
{
    public int Channel => channel;
    public MotionKey[] Keys => keys;

    public float At(float time)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Value;
        if (next == keys.Length) return keys[^1].Value;
        ref readonly var from = ref keys[next - 1];
        ref readonly var to = ref keys[next];
        var span = to.Time - from.Time;
        var u = (time - from.Time) / span;
        if (to.Ease != Ease.Flow) return from.Value + (to.Value - from.Value) * Share(to.Ease, u);
        var (u2, u3) = (u * u, u * u * u);
        return (2 * u3 - 3 * u2 + 1) * from.Value + (u3 - 2 * u2 + u) * span * from.Slope
            + (3 * u2 - 2 * u3) * to.Value + (u3 - u2) * span * to.Slope;
    }

    static float Share(Ease ease, float u)
    {
        var left = 1 - u;
        return ease switch
        {
            Ease.In => u * u * u,
            Ease.Out => 1 - left * left * left,
            Ease.Soft => u * u * (3 - 2 * u),
            Ease.Snap => 1 - left * left * left * left * left,
            Ease.Over => 1 + left * left * (1.4f - 2.4f * left),
            Ease.Jump => 0,
            _ => u,
        };
    }

    /// <summary>
    /// Gives flowing keys their slopes: level at a turning point, in between no steeper than the line allows.
    /// An even stretch hands its speed on to what flows beside it; every other way of arriving ends at rest.
    /// </summary>
    public static void SetSlopes(Span<MotionKey> keys)
    {
        for (var i = 1; i < keys.Length - 1; i++)
        {
            var before = (keys[i].Value - keys[i - 1].Value) / (keys[i].Time - keys[i - 1].Time);
            var after = (keys[i + 1].Value - keys[i].Value) / (keys[i + 1].Time - keys[i].Time);
            var slope = (keys[i].Ease, keys[i + 1].Ease) switch
            {
                (Ease.Flow, Ease.Flow) => 2.5f * before * after / (before + after),
                (Ease.Even, Ease.Flow) => before,
                (Ease.Flow, Ease.Even) => after,
                _ => 0,
            };
            if (before * after <= 0) slope = 0;
            var most = 3 * MathF.Min(MathF.Abs(before), MathF.Abs(after));
            keys[i] = keys[i] with { Slope = Math.Clamp(slope, -most, most) };
        }
    }
}

/// <summary>An event's moment.</summary>
readonly record struct Mark(float Time, string Name);

/// <summary>From this moment on a part shows another picture, or stands behind or before another part.</summary>
readonly record struct PartMark(float Time, int Part, string? Picture, int Beside = -1, bool Before = false);

/// <summary>One animation of a figure.</summary>
public sealed class Motion
{
    public required string Name { get; init; }

    /// <summary>Seconds.</summary>
    public required float Length { get; init; }

    /// <summary>Whether it was written to go round.</summary>
    public bool Loops { get; init; }

    /// <summary>Seconds in which whatever was shown before melts into it.</summary>
    public float Mix { get; init; }

    /// <summary>How fast the ground passes under its feet, in drawing units a second; 0 for what stays in place.</summary>
    public float Speed { get; init; }

    internal Curve[] Curves
    {
        get;
        init
        {
            field = value;
            Travels = Array.Exists(value, static curve => curve.Channel is (int)Channel.X or (int)Channel.Y);
        }
    } = [];

    /// <summary>Whether it moves "root", the way of the figure itself.</summary>
    internal bool Travels { get; private init; }

    internal Wave[] Waves { get; init; } = [];

    /// <summary>In the order of their moments.</summary>
    internal Mark[] Marks { get; init; } = [];

    internal PartMark[] PartMarks { get; init; } = [];

    public IEnumerable<(float Time, string Name)> Events => Marks.Select(mark => (mark.Time, mark.Name));

    internal void Apply(float time, Span<float> values)
    {
        foreach (var curve in Curves) values[curve.Channel] = curve.At(time);
        foreach (var wave in Waves)
            values[wave.Channel] += wave.Size * MathF.Sin(MathF.Tau * (time - wave.Start) / wave.Period) * (wave.Fades ? 1 - time / Length : 1);
    }
}
