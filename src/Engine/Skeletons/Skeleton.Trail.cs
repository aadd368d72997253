/*
 * Draws the fading arc behind a joint while its Trail channel is above zero and for a few samples
 * after. Pose calls FollowTrails once the solver is done, and that order matters, since Lengthen
 * reads the solved joint matrices. Lengthen puts the newest blade at the front of the joint's
 * short history in trails. DrawTrail later lays a strip of quads through that history, with
 * TrailEdge curving between the samples.
 */
using System.Numerics;

namespace Tavro.Engine;

/// <summary>The arc that a strike leaves in the air for a few frames.</summary>
public sealed partial class Skeleton
{
    /// <summary>How many frames the arc reaches back, and into how many pieces each is cut.</summary>
    const int TrailLength = 5, TrailPieces = 6;

    const float TrailAlpha = .75f;

    Trail[] trails = [];

    /// <summary>Where a blade was: its hilt, the way it pointed and how strong its arc is.</summary>
    readonly record struct Blade(Vector2 Hilt, float Angle, float Length, float Strength);

    sealed class Trail(int joint)
    {
        public int Joint => joint;
        /// <summary>
        /// Newest first; only the first Count are drawn. Five gaps need six blades, hence the one
        /// more.
        /// </summary>
        public readonly Blade[] Blades = new Blade[TrailLength + 1];
        public int Count;
        public float Age;
    }

    void FollowTrails(float seconds)
    {
        var values = player!.Values;
        for (var joint = Rig.All + 1; joint < figure!.Rig.Joints.Count; joint++)
        {
            var strength = values[Anatomy.Of(joint, Channel.Trail)];
            var trail = TrailOf(joint);
            // A joint whose strength has dropped to 0 is still sampled while blades remain, or its
            // arc would hang in the air.
            if (strength <= 0 && trail is not { Count: > 0 }) continue;
            if (trail is null) trails = [.. trails, trail = new Trail(joint)];
            trail.Age += seconds;
            // At most one blade per clock step, however fast frames come; the small tolerance
            // keeps a rounding error from delaying a sample by a whole frame. A pose of 0 seconds
            // adds no age.
            if (trail.Age < 1f / Clock.StepsPerSecond - 1e-4f) continue;
            trail.Age = 0;
            Lengthen(trail, strength);
        }
    }

    Trail? TrailOf(int joint)
    {
        foreach (var trail in trails)
            if (trail.Joint == joint)
                return trail;
        return null;
    }

    void Lengthen(Trail trail, float strength)
    {
        // Moves each blade one place back and drops the oldest; CopyTo copes with the overlap.
        trail.Blades.AsSpan(0, TrailLength).CopyTo(trail.Blades.AsSpan(1));
        ref readonly var limb = ref figure!.Anatomy.Limbs[trail.Joint];
        var matrix = solver!.MatrixOf(trail.Joint);
        var (hilt, tip) = (Vector2.Transform(limb.Pivot, matrix), Vector2.Transform(limb.Pivot + EndOf(limb), matrix));
        var way = (tip - hilt) / UnitsPerWorld;
        trail.Blades[0] = new Blade(hilt / UnitsPerWorld, MathF.Atan2(way.Y, way.X), way.Length(), strength);
        trail.Count = Math.Min(trail.Count + 1, TrailLength + 1);
        var ended = true;
        // After the last strong blade it takes six weak samples to push it out, and only then is
        // the arc emptied.
        foreach (ref readonly var blade in trail.Blades.AsSpan()) ended &= blade.Strength <= 0;
        if (ended) trail.Count = 0;
    }

    void DrawTrail(ICanvas canvas, in Matrix3x2 matrix, int joint)
    {
        Span<CanvasCorner> quad = stackalloc CanvasCorner[4];
        foreach (var trail in trails)
        {
            if (trail.Joint != joint || trail.Count < 2) continue;
            var pieces = (trail.Count - 1) * TrailPieces;
            (quad[3], quad[2]) = TrailEdge(trail, 0, matrix, Colour.A);
            for (var i = 1; i <= pieces; i++)
            {
                (quad[0], quad[1]) = TrailEdge(trail, (float)i / TrailPieces, matrix, Colour.A);
                if (quad[1].Colour.A > 0 || quad[2].Colour.A > 0) canvas.Quad(Shapes.Plain, quad);
                (quad[3], quad[2]) = (quad[0], quad[1]);
            }
        }
    }

    /// <summary>The arc so many frames ago: the older, the narrower and paler.</summary>
    static (CanvasCorner Near, CanvasCorner Far) TrailEdge(Trail trail, float age, in Matrix3x2 matrix, float alpha)
    {
        // The oldest edge has no blade behind it: with 6 blades, age 5 gives i = 4 and share = 1,
        // which keeps i + 1 in range.
        var i = Math.Min((int)age, trail.Count - 2);
        var share = age - i;
        ref readonly var from = ref trail.Blades[i];
        ref readonly var to = ref trail.Blades[i + 1];
        ref readonly var before = ref trail.Blades[Math.Max(i - 1, 0)];
        ref readonly var after = ref trail.Blades[Math.Min(i + 2, trail.Count - 1)];
        // A blade turns about its hilt, so between two frames its point runs on a circle.
        var (toAngle, beforeAngle) = (from.Angle + Turn(from, to), from.Angle + Turn(from, before));
        var angle = Smooth(beforeAngle, from.Angle, toAngle, toAngle + Turn(to, after), share);
        var hilt = new Vector2(Smooth(before.Hilt.X, from.Hilt.X, to.Hilt.X, after.Hilt.X, share),
            Smooth(before.Hilt.Y, from.Hilt.Y, to.Hilt.Y, after.Hilt.Y, share));
        var tip = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Smooth(before.Length, from.Length, to.Length, after.Length, share);
        // Runs from 0 at the newest edge to 1 at the oldest, where the inner corner meets the tip
        // and the alpha reaches 0.
        var gone = age / (trail.Count - 1);
        var colour = Colour.White.WithAlpha(TrailAlpha * float.Lerp(from.Strength, to.Strength, share) * (1 - gone) * alpha);
        return (new CanvasCorner(Vector2.Transform(hilt + tip * float.Lerp(.42f, 1, MathF.Sqrt(gone)), matrix),
            new Vector2(gone, 1), colour with { A = colour.A * .3f }),
            new CanvasCorner(Vector2.Transform(hilt + tip, matrix), new Vector2(gone, 0), colour));
    }

    /// <summary>
    /// The shorter way round, within half a circle: from 3 to -3 radians is about +0.28, not -6.
    /// </summary>
    static float Turn(in Blade from, in Blade to) => MathF.IEEERemainder(to.Angle - from.Angle, MathF.Tau);

    /// <summary>
    /// A Catmull-Rom curve: b at u = 0, c at u = 1, while a and d only shape the slopes there.
    /// </summary>
    static float Smooth(float a, float b, float c, float d, float u) =>
        b + .5f * u * (c - a + u * (2 * a - 5 * b + 4 * c - d + u * (3 * (b - c) + d - a)));
}
