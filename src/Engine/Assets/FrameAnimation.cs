using System.Numerics;

namespace Tavro.Engine;

/// <summary>Pictures shown one after the other, all with their origin at the same place: a spark, a puff, turning stars.</summary>
public sealed class FrameAnimation : IAsset
{
    public required string Name { get; init; }

    public required IReadOnlyList<SpriteImage> Frames { get; init; }

    /// <summary>Frames a second.</summary>
    public required float Rate { get; init; }

    public bool Loops { get; init; }

    public float Length => Frames.Count / Rate;

    /// <summary>The picture at this many seconds; null when it is over.</summary>
    public SpriteImage? At(float seconds)
    {
        var frame = (int)MathF.Floor(seconds * Rate);
        if (Loops) frame = (frame % Frames.Count + Frames.Count) % Frames.Count;
        return frame >= 0 && frame < Frames.Count ? Frames[frame] : null;
    }
}

/// <summary>
/// One layer of a scenery, too wide for one picture: all its pieces drawn at one place give the whole.
/// It joins itself at both sides, so it can be repeated every <see cref="Size"/> to the side.
/// </summary>
public sealed class Backdrop : IAsset
{
    public required string Name { get; init; }

    /// <summary>In drawing units (100 to a world unit).</summary>
    public required Vector2 Size { get; init; }

    public required IReadOnlyList<SpriteImage> Pieces { get; init; }
}
