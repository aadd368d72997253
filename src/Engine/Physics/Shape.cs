using System.Numerics;

namespace Tavro.Engine;

/// <summary>A collider's outline in the world: a box by its centre and half axes (askew under an askew parent), or a circle.</summary>
readonly struct Shape
{
    readonly Vector2 centre, x, y;
    readonly float radius;

    Shape(Vector2 centre, Vector2 x, Vector2 y, float radius)
    {
        (this.centre, this.x, this.y, this.radius) = (centre, x, y, radius);
        Reach = Vector2.Abs(x) + Vector2.Abs(y) + new Vector2(radius);
    }

    public Vector2 Centre => centre;

    /// <summary>Half the size of the upright box around it.</summary>
    public Vector2 Reach { get; }

    public Box Bounds => new(centre - Reach, centre + Reach);

    public static Shape Box(Vector2 centre, Vector2 size, in Matrix3x2 matrix) => new(
        Vector2.Transform(centre, matrix),
        Vector2.TransformNormal(new Vector2(size.X / 2, 0), matrix),
        Vector2.TransformNormal(new Vector2(0, size.Y / 2), matrix),
        0);

    public static Shape Circle(Vector2 centre, float radius, in Matrix3x2 matrix) => new(
        Vector2.Transform(centre, matrix), default, default,
        radius * MathF.Sqrt(MathF.Max(matrix.M11 * matrix.M11 + matrix.M12 * matrix.M12, matrix.M21 * matrix.M21 + matrix.M22 * matrix.M22)));

    public Shape MovedBy(Vector2 way) => new(centre + way, x, y, radius);

    /// <summary>Whether two shapes whose bounds are this near are so themselves.</summary>
    public static bool Overlap(in Shape a, in Shape b, float near = 0)
    {
        var reach = a.radius + b.radius + near;
        if (a.radius > 0 && b.radius > 0) return Vector2.DistanceSquared(a.centre, b.centre) <= reach * reach;
        if (a.radius > 0) return b.IsNear(a.centre, reach);
        if (b.radius > 0) return a.IsNear(b.centre, reach);
        return a.IsUpright && b.IsUpright
            || !(Parts(a.x, a, b, near) || Parts(a.y, a, b, near) || Parts(b.x, a, b, near) || Parts(b.y, a, b, near));
    }

    bool IsUpright => x.Y == 0 && y.X == 0 || x.X == 0 && y.Y == 0;

    /// <summary>Whether a line along <paramref name="side"/> parts the two boxes.</summary>
    static bool Parts(Vector2 side, in Shape a, in Shape b, float near)
    {
        var across = new Vector2(-side.Y, side.X);
        return MathF.Abs(Vector2.Dot(b.centre - a.centre, across)) > a.Along(across) + b.Along(across) + near * side.Length();
    }

    float Along(Vector2 axis) => MathF.Abs(Vector2.Dot(x, axis)) + MathF.Abs(Vector2.Dot(y, axis));

    /// <summary>Whether a point lies in this box or no further than <paramref name="distance"/> from its edges.</summary>
    bool IsNear(Vector2 point, float distance)
    {
        var place = InAxes(point - centre);
        if (MathF.Abs(place.X) <= 1 && MathF.Abs(place.Y) <= 1) return true;
        var far = distance * distance;
        return ToEdge(point, centre + x, y) <= far || ToEdge(point, centre - x, y) <= far
            || ToEdge(point, centre + y, x) <= far || ToEdge(point, centre - y, x) <= far;
    }

    static float ToEdge(Vector2 point, Vector2 middle, Vector2 half)
    {
        var length = half.LengthSquared();
        var share = length == 0 ? 0 : Math.Clamp(Vector2.Dot(point - middle, half) / length, -1, 1);
        return Vector2.DistanceSquared(point, middle + half * share);
    }

    /// <summary>A way measured in half axes: inside the box both parts are between −1 and 1.</summary>
    Vector2 InAxes(Vector2 way)
    {
        var area = x.X * y.Y - x.Y * y.X;
        return area == 0
            ? new Vector2(float.PositiveInfinity)
            : new Vector2(way.X * y.Y - way.Y * y.X, way.Y * x.X - way.X * x.Y) / area;
    }

    /// <summary>The share of <paramref name="way"/> after which a ray from <paramref name="from"/> meets the shape; above 1 where it doesn't.</summary>
    public float Meets(Vector2 from, Vector2 way)
    {
        const float never = float.PositiveInfinity;
        if (radius > 0)
        {
            var gap = from - centre;
            var rest = gap.LengthSquared() - radius * radius;
            if (rest <= 0) return 0;
            float square = way.LengthSquared(), towards = -Vector2.Dot(gap, way);
            var root = towards * towards - square * rest;
            return towards <= 0 || root < 0 ? never : (towards - MathF.Sqrt(root)) / square;
        }
        Vector2 start = InAxes(from - centre), speed = InAxes(way);
        float enter = 0, leave = 1;
        return Clip(start.X, speed.X, ref enter, ref leave) && Clip(start.Y, speed.Y, ref enter, ref leave) ? enter : never;
    }

    static bool Clip(float start, float speed, ref float enter, ref float leave)
    {
        if (speed == 0 || !float.IsFinite(speed)) return MathF.Abs(start) <= 1;
        var (first, last) = ((-1 - start) / speed, (1 - start) / speed);
        if (first > last) (first, last) = (last, first);
        enter = MathF.Max(enter, first);
        leave = MathF.Min(leave, last);
        return enter <= leave;
    }
}
