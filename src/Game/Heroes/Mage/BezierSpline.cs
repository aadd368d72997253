namespace Tavro.Heroes;

/// <summary>Cubic curves one after another, in its object's own space. The last point of each is the first of the next.</summary>
public sealed class BezierSpline : Component
{
    public List<Vector2> points = [];

    public int CurveCount => (points.Count - 1) / 3;

    /// <summary>The place in the world, from 0 at its beginning to 1 at its end.</summary>
    public Vector2 GetPoint(float t)
    {
        (var i, t) = Locate(t);
        var u = 1 - t;
        return Object.ToWorld(u * u * u * points[i] + 3 * u * u * t * points[i + 1] + 3 * u * t * t * points[i + 2] + t * t * t * points[i + 3]);
    }

    public Vector2 GetVelocity(float t)
    {
        (var i, t) = Locate(t);
        var u = 1 - t;
        var own = 3 * u * u * (points[i + 1] - points[i]) + 6 * u * t * (points[i + 2] - points[i + 1]) + 3 * t * t * (points[i + 3] - points[i + 2]);
        return Vector2.TransformNormal(own, Object.Matrix);
    }

    public Vector2 GetDirection(float t) => Vector2.Normalize(GetVelocity(t));

    /// <summary>The first point of a curve, and how far along it.</summary>
    (int First, float T) Locate(float t)
    {
        var along = Math.Clamp(t, 0, 1) * CurveCount;
        var curve = Math.Min((int)along, CurveCount - 1);
        return (curve * 3, along - curve);
    }
}
