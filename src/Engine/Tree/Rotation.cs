using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// Degrees anticlockwise and, after them, an optional half turn about the vertical axis: how a fighter faces
/// the other way, with everything that hangs on it and its own x axis.
/// </summary>
public readonly record struct Rotation(float Degrees, bool Turned = false)
{
    public static Rotation None => default;

    /// <summary>Half a turn about the vertical axis.</summary>
    public static Rotation HalfTurn => new(0, true);

    /// <summary>Turned so far that the own x axis points this way.</summary>
    public static Rotation Towards(Vector2 way) => new(MathF.Atan2(way.Y, way.X) * 180 / MathF.PI);

    /// <summary>The rotation of something that has <paramref name="inner"/> inside something that has <paramref name="outer"/>.</summary>
    public static Rotation operator *(Rotation outer, Rotation inner) =>
        new(Wrap((inner.Turned ? -outer.Degrees : outer.Degrees) + inner.Degrees), outer.Turned != inner.Turned);

    public Rotation Inverse => new(Turned ? Degrees : -Degrees, Turned);

    /// <summary>Where the own x axis points.</summary>
    public Vector2 Right => Turn(Vector2.UnitX);

    public Vector2 Up => Turn(Vector2.UnitY);

    /// <summary>The one that a record makes for itself would print its <see cref="Inverse"/> without end.</summary>
    public override string ToString() => Turned ? $"{Degrees}° turned" : $"{Degrees}°";

    public Vector2 Turn(Vector2 point)
    {
        var (sin, cos) = MathF.SinCos(Degrees * MathF.PI / 180);
        var x = point.X * cos - point.Y * sin;
        return new Vector2(Turned ? -x : x, point.X * sin + point.Y * cos);
    }

    static float Wrap(float degrees) => MathF.IEEERemainder(degrees, 360);
}
