using System.Numerics;

namespace Tavro.Engine;

/// <summary>The arc that a strike leaves in the air for a few frames.</summary>
public sealed partial class Skeleton
{
    /// <summary>How many frames the arc reaches back, and into how many pieces each is cut.</summary>
    const int TrailLength = 6, TrailPieces = 4;

    const float TrailAlpha = .62f;

    Trail[] trails = [];

    sealed class Trail(int joint)
    {
        public int Joint => joint;
        public readonly Vector2[] Near = new Vector2[TrailLength + 1];
        public readonly Vector2[] Far = new Vector2[TrailLength + 1];
        public readonly float[] Strength = new float[TrailLength + 1];
        public int Count;
        public float Age;
    }

    void FollowTrails(float seconds)
    {
        var values = player!.Values;
        for (var joint = Rig.All + 1; joint < figure!.Rig.Joints.Count; joint++)
        {
            var strength = values[Body.Of(joint, Channel.Trail)];
            var trail = Array.Find(trails, trail => trail.Joint == joint);
            if (trail is null)
            {
                if (strength <= 0) continue;
                trails = [.. trails, trail = new Trail(joint)];
            }
            if (strength <= 0 && trail.Count == 0) continue;
            trail.Age += seconds;
            if (trail.Age < 1f / Clock.StepsPerSecond - 1e-4f) continue;
            trail.Age = 0;
            Lengthen(trail, strength);
        }
    }

    void Lengthen(Trail trail, float strength)
    {
        trail.Near.AsSpan(0, TrailLength).CopyTo(trail.Near.AsSpan(1));
        trail.Far.AsSpan(0, TrailLength).CopyTo(trail.Far.AsSpan(1));
        trail.Strength.AsSpan(0, TrailLength).CopyTo(trail.Strength.AsSpan(1));
        ref readonly var limb = ref figure!.Body.Limbs[trail.Joint];
        var matrix = solver!.MatrixOf(trail.Joint);
        trail.Near[0] = Vector2.Transform(limb.Pivot + EndOf(limb) * .25f, matrix) / UnitsPerWorld;
        trail.Far[0] = Vector2.Transform(limb.Pivot + EndOf(limb), matrix) / UnitsPerWorld;
        trail.Strength[0] = strength;
        trail.Count = Math.Min(trail.Count + 1, TrailLength + 1);
        var ended = true;
        foreach (var one in trail.Strength) ended &= one <= 0;
        if (ended) trail.Count = 0;
    }

    void DrawTrail(ICanvas canvas, in Matrix3x2 matrix, int joint)
    {
        Span<CanvasCorner> quad = stackalloc CanvasCorner[4];
        foreach (var trail in trails)
        {
            if (trail.Joint != joint || trail.Count < 2 || figure!.TrailImage is not { } image) continue;
            var pieces = (trail.Count - 1) * TrailPieces;
            (quad[3], quad[2]) = TrailEdge(trail, 0, matrix);
            for (var i = 1; i <= pieces; i++)
            {
                (quad[0], quad[1]) = TrailEdge(trail, (float)i / TrailPieces, matrix);
                if (quad[1].Colour.A > 0 || quad[2].Colour.A > 0) canvas.Quad(image, quad, default);
                (quad[3], quad[2]) = (quad[0], quad[1]);
            }
        }
    }

    /// <summary>The arc so many frames ago: the older, the narrower and paler.</summary>
    (CanvasCorner Near, CanvasCorner Far) TrailEdge(Trail trail, float age, in Matrix3x2 matrix)
    {
        var i = Math.Min((int)age, trail.Count - 2);
        var (near, far) = (Smooth(trail.Near, trail.Count, i, age - i), Smooth(trail.Far, trail.Count, i, age - i));
        var old = age / TrailLength;
        var strength = float.Lerp(trail.Strength[i], trail.Strength[i + 1], age - i);
        var colour = Colour.White.WithAlpha(TrailAlpha * strength * (1 - old) * Colour.A);
        return (new CanvasCorner(Vector2.Transform(Vector2.Lerp(near, far, old), matrix), new Vector2(old, 1), colour),
            new CanvasCorner(Vector2.Transform(far, matrix), new Vector2(old, 0), colour));
    }

    static Vector2 Smooth(Vector2[] line, int count, int i, float u)
    {
        var (a, b, c, d) = (line[Math.Max(i - 1, 0)], line[i], line[i + 1], line[Math.Min(i + 2, count - 1)]);
        return .5f * (2 * b + (c - a) * u + (2 * a - 5 * b + 4 * c - d) * u * u + (3 * b - a - 3 * c + d) * u * u * u);
    }
}
