using System.Numerics;

namespace Tavro.Engine;

/// <summary>A rectangle by its lower left and upper right corners.</summary>
public readonly record struct Box(Vector2 Low, Vector2 High)
{
    public Vector2 Size => High - Low;
    public Vector2 Centre => (Low + High) * .5f;

    public static Box Around(Vector2 centre, Vector2 size) => new(centre - size / 2, centre + size / 2);

    public bool Contains(Vector2 point) => point.X >= Low.X && point.X <= High.X && point.Y >= Low.Y && point.Y <= High.Y;

    public bool Overlaps(in Box other) =>
        Low.X < other.High.X && other.Low.X < High.X && Low.Y < other.High.Y && other.Low.Y < High.Y;

    public Box Union(in Box other) => new(Vector2.Min(Low, other.Low), Vector2.Max(High, other.High));

    /// <summary>What both have in common; of no size where they do not meet.</summary>
    public Box Common(in Box other)
    {
        var low = Vector2.Max(Low, other.Low);
        return new Box(low, Vector2.Max(low, Vector2.Min(High, other.High)));
    }

    /// <summary>The upright box around this one after it was moved, turned or stretched.</summary>
    public Box Through(in Matrix3x2 matrix)
    {
        var half = Size * .5f;
        var reach = Vector2.Abs(half.X * matrix.X) + Vector2.Abs(half.Y * matrix.Y);
        var centre = Vector2.Transform(Centre, matrix);
        return new Box(centre - reach, centre + reach);
    }
}
