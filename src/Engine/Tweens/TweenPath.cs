using System.Numerics;

namespace Tavro.Engine;

/// <summary>A smooth line through points, walked at even speed.</summary>
sealed class TweenPath
{
    const int Pieces = 12;

    readonly Vector2[] points;
    readonly float[] lengths;

    public TweenPath(Vector2 start, ReadOnlySpan<Vector2> rest)
    {
        points = [start, .. rest];
        lengths = new float[(points.Length - 1) * Pieces + 1];
        var last = start;
        for (var i = 1; i < lengths.Length; i++)
        {
            var place = Smooth((float)i / Pieces);
            lengths[i] = lengths[i - 1] + Vector2.Distance(last, place);
            last = place;
        }
    }

    /// <summary>The place after this share of the whole length; beyond the ends it goes straight on.</summary>
    public Vector2 At(float share)
    {
        if (points.Length < 2) return points[0];
        if (share < 0) return points[0] + (points[0] - At(-share));
        if (share > 1) return points[^1] + (points[^1] - At(MathF.Max(0, 2 - share)));
        var length = share * lengths[^1];
        var after = Array.BinarySearch(lengths, length);
        if (after < 0) after = ~after;
        if (after == 0) return points[0];
        if (after >= lengths.Length) return points[^1];
        var piece = lengths[after] - lengths[after - 1];
        return Smooth((after - 1 + (piece == 0 ? 0 : (length - lengths[after - 1]) / piece)) / Pieces);
    }

    Vector2 Smooth(float place)
    {
        var i = Math.Min((int)place, points.Length - 2);
        var t = place - i;
        Vector2 b = points[i], c = points[i + 1];
        var a = i > 0 ? points[i - 1] : b + (b - c);
        var d = i + 2 < points.Length ? points[i + 2] : c + (c - b);
        return .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
    }
}
