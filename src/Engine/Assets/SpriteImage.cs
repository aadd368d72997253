using System.Numerics;

namespace Tavro.Engine;

/// <summary>A picture by name. Sizes are in the units of its drawing (100 to a world unit), whatever resolution is loaded.</summary>
public sealed class SpriteImage : IAsset
{
    public required string Name { get; init; }

    /// <summary>Width and height of the box that its file declares, in drawing units.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>Where the drawing's own zero point lies, from the box's lower left corner, y up.</summary>
    public required Vector2 Origin { get; init; }

    /// <summary>The edges that a nine-slice keeps: left, bottom, right, top; zero for a plain picture.</summary>
    public Vector4 Border { get; init; }

    /// <summary>Where the painted pixels stand within the box: the atlas keeps no empty margins.</summary>
    public required Box Painted { get; init; }

    /// <summary>Which page of the loaded atlas set holds it, and its pixels there.</summary>
    public required int Page { get; init; }

    public required Box Pixels { get; init; }
}
