using System.Numerics;

namespace Tavro.Engine;

/// <summary>A collider that stops or is stopped, by its upright box.</summary>
readonly record struct Solid(Collider Collider, int Layer, Box Box);

/// <summary>The solid scenery of one physics step, and how bodies move among it without ever passing through.</summary>
sealed class Solids(Physics physics)
{
    /// <summary>What a body leaves between itself and what stops it, so that it slides along and never gets stuck.</summary>
    public const float Gap = .002f;

    readonly List<Solid> scenery = [];

    /// <summary>Sorts the solid colliders into scenery and the outlines of bodies.</summary>
    public void Gather(List<Collider?> colliders)
    {
        scenery.Clear();
        foreach (var collider in colliders)
        {
            if (collider is null || collider.Trigger) continue;
            var solid = new Solid(collider, collider.Object.Layer, collider.Bounds);
            if (collider.Body is not { } body) scenery.Add(solid);
            else if (body.Running) body.Outline.Add(solid);
        }
    }

    /// <summary>The way out of whatever has moved into the body, or the body into it.</summary>
    public Vector2 Free(Body body)
    {
        var way = Vector2.Zero;
        foreach (var part in body.Outline)
        {
            var box = part.Box;
            foreach (var solid in scenery)
            {
                var here = new Box(box.Low + way, box.High + way);
                if (!here.Overlaps(solid.Box) || !physics.Meet(part.Layer, solid.Layer)) continue;
                float left = solid.Box.Low.X - here.High.X, right = solid.Box.High.X - here.Low.X;
                float down = solid.Box.Low.Y - here.High.Y, up = solid.Box.High.Y - here.Low.Y;
                var x = -left < right ? left - Gap : right + Gap;
                var y = -down < up ? down - Gap : up + Gap;
                var push = MathF.Abs(x) < MathF.Abs(y) ? new Vector2(x, 0) : new Vector2(0, y);
                way += push;
                body.Hit(Vector2.Normalize(push));
                physics.Touched(part.Collider, solid.Collider);
            }
        }
        return way;
    }

    /// <summary>The way that a body goes by its velocity: up to the first surface, then on along it.</summary>
    public Vector2 Carry(Body body, float seconds)
    {
        const int surfaces = 4;
        var gone = body.Moved;
        for (var i = 0; i < surfaces && seconds > 0 && body.Velocity != default; i++)
        {
            var way = body.Velocity * seconds;
            var first = First(body, gone, way);
            gone += way * first.Share;
            seconds *= 1 - first.Share;
            if (first.Normal == default) break;
            body.Hit(first.Normal);
            physics.Touched(first.Part!, first.Solid!);
        }
        return gone - body.Moved;
    }

    (float Share, Vector2 Normal, Collider? Part, Collider? Solid) First(Body body, Vector2 gone, Vector2 way)
    {
        (float Share, Vector2 Normal, Collider? Part, Collider? Solid) first = (1, default, null, null);
        foreach (var part in body.Outline)
        {
            var half = part.Box.Size / 2;
            var from = part.Box.Centre + gone;
            foreach (var solid in scenery)
            {
                if (!physics.Meet(part.Layer, solid.Layer)) continue;
                if (Enter(from, way, solid.Box.Low - half, solid.Box.High + half) is not { } hit || hit.Share >= first.Share) continue;
                first = (hit.Share, hit.Normal, part.Collider, solid.Collider);
            }
        }
        return first;
    }

    /// <summary>Where a point on its way comes within the gap of a box that it was outside of.</summary>
    static (float Share, Vector2 Normal)? Enter(Vector2 from, Vector2 way, Vector2 low, Vector2 high)
    {
        var (enterX, leaveX) = Span(from.X, way.X, low.X, high.X);
        var (enterY, leaveY) = Span(from.Y, way.Y, low.Y, high.Y);
        var (share, leave) = (MathF.Max(enterX, enterY), MathF.Min(leaveX, leaveY));
        if (share >= leave || share > 1 || leave <= 0) return null;
        return enterX > enterY
            ? Before(enterX, way.X, new Vector2(-MathF.Sign(way.X), 0))
            : Before(enterY, way.Y, new Vector2(0, -MathF.Sign(way.Y)));

        static (float, Vector2)? Before(float share, float speed, Vector2 normal)
        {
            var gap = Gap / MathF.Abs(speed);
            // Inside already: Free has had its say, and moving on leads out.
            return share < -gap ? null : (MathF.Max(0, share - gap), normal);
        }
    }

    static (float Enter, float Leave) Span(float from, float way, float low, float high)
    {
        if (way == 0) return from > low && from < high ? (float.NegativeInfinity, float.PositiveInfinity) : (1, 0);
        var (a, b) = ((low - from) / way, (high - from) / way);
        return a < b ? (a, b) : (b, a);
    }
}
