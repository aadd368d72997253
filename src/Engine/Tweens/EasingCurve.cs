using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// An easing that a template shapes: <c>&lt;slowing points="0 0, .3 .75, 1 1"/&gt;</c>, or one of the usual ones:
/// <c>&lt;slowing easing="OutQuart"/&gt;</c>. The line goes smoothly through its points and never beyond them, so a wheel
/// whose points rise never turns back. A tween takes it as <c>Ease(curve.At)</c>.
/// </summary>
public sealed class EasingCurve
{
    /// <summary>Time and value, by rising time.</summary>
    public List<Vector2> Points { get; set; } = [];

    /// <summary>Counts while there are no points.</summary>
    public Easing Easing { get; set; }

    /// <summary>Before its first point and behind its last it keeps their values.</summary>
    public float At(float time)
    {
        if (Points.Count == 0) return Easing.At(Math.Clamp(time, 0, 1));
        if (time <= Points[0].X) return Points[0].Y;
        var next = 1;
        while (next < Points.Count && Points[next].X <= time) next++;
        if (next == Points.Count) return Points[^1].Y;
        var (from, to) = (Points[next - 1], Points[next]);
        var span = to.X - from.X;
        var t = (time - from.X) / span;
        var bend = span * t * (1 - t) * ((1 - t) * SlopeAt(next - 1) - t * SlopeAt(next));
        return from.Y + (to.Y - from.Y) * t * t * (3 - 2 * t) + bend;
    }

    /// <summary>The harmonic mean of the slopes on both sides is never steep enough to overshoot.</summary>
    float SlopeAt(int point)
    {
        var before = Slope(Math.Max(point - 1, 0));
        var after = Slope(Math.Min(point, Points.Count - 2));
        return before * after > 0 ? 2 * before * after / (before + after) : 0;
    }

    float Slope(int piece) => Points[piece + 1] - Points[piece] is { X: > 0 } way ? way.Y / way.X : 0;
}
