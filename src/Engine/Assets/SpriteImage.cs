using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// A picture by name. Sizes are in the units of its drawing (100 to a world unit), whatever resolution is loaded.
/// The same object serves as long as the game runs: another window size or a drawing saved anew changes what it shows.
/// </summary>
public sealed class SpriteImage : IAsset
{
    /// <summary>Drawing units to a world unit.</summary>
    public const float UnitsPerWorld = 100;

    Vector2 size, origin;
    Vector4 border;
    Box painted, pixels;
    int page;

    public required string Name { get; init; }

    /// <summary>Width and height of the box that its file declares, in drawing units.</summary>
    public required Vector2 Size { get => size; init => size = value; }

    /// <summary>Where the drawing's own zero point lies, from the box's lower left corner, y up.</summary>
    public required Vector2 Origin { get => origin; init => Place(value, painted); }

    /// <summary>
    /// The edges that a nine-slice keeps: left, bottom, right, top; zero for a plain picture. Whoever has them is not trimmed.
    /// </summary>
    public Vector4 Border { get => border; init => border = value; }

    /// <summary>
    /// Where the painted pixels stand, from the box's lower left corner, y up: the atlas keeps no empty margins.
    /// Limbs and sparks may reach out of the box.
    /// </summary>
    public required Box Painted { get => painted; init => Place(origin, value); }

    /// <summary>The painted part as it stands around an object's place, in world units. Kept, since every picture asks for it thousands of times.</summary>
    public Box Bounds { get; private set; }

    void Place(Vector2 zero, Box paint)
    {
        (origin, painted) = (zero, paint);
        Bounds = new Box((paint.Low - zero) / UnitsPerWorld, (paint.High - zero) / UnitsPerWorld);
    }

    /// <summary>The largest size within this room that keeps the picture's proportions.</summary>
    public Vector2 SizeWithin(Vector2 room) => size * Math.Min(room.X / size.X, room.Y / size.Y);

    /// <summary>Which page of the loaded atlas set holds it (see <see cref="Content.ReadPage"/>), and its pixels there, y down.</summary>
    public required int Page { get => page; init => page = value; }

    public required Box Pixels { get => pixels; init => pixels = value; }

    internal void Become(SpriteImage other)
    {
        (size, border, page, pixels) = (other.size, other.border, other.page, other.pixels);
        Place(other.origin, other.painted);
    }
}
