using System.Numerics;

namespace Tavro.Engine;

/// <summary>How a joint turns.</summary>
enum Hold
{
    /// <summary>Numbers are turns away from the drawing, and it turns along with the joint above it.</summary>
    Joined,

    /// <summary>Numbers are turns away from the drawing; what is above it turns without it, as a head stays level.</summary>
    Level,

    /// <summary>Numbers are directions as one sees them: 0 forward, 90 up, -90 down.</summary>
    Aimed,
}

/// <summary>A joint with what the animation files say about it. It is drawn pointing to <paramref name="Drawn"/> degrees.</summary>
readonly record struct Limb(int Parent, Vector2 Pivot, Hold Hold, float Drawn, float Length);

/// <summary>
/// A leg that is moved by its foot. Without a shin the foot goes where it is put and the thigh reaches for it;
/// without a foot the shin ends in the sole.
/// </summary>
sealed record Leg(string Name, int Control, int Thigh, int Shin, int Foot, Vector2 Ankle, float Heel, float Toe, float Knee);

/// <summary>A joint that follows its own weight and the wind: cape, hair, ears, tail.</summary>
sealed record Sway(int Joint, float Pace, float Bounce, float Wind, float Least, float Most);

/// <summary>A picture that a part shows now and then, while nothing else is asked of it.</summary>
sealed record Blink(int Part, string Picture, float Every, float Length);

/// <summary>A rig that knows how it moves. Every joint and every leg has a row of channels.</summary>
sealed class Anatomy
{
    public static readonly int Channels = Enum.GetValues<Channel>().Length;

    public required Rig Rig { get; init; }
    public required Limb[] Limbs { get; init; }
    public required Leg[] Legs { get; init; }
    public required Sway[] Sways { get; init; }
    public required Blink[] Blinks { get; init; }

    /// <summary>Parts that bend softly along their length.</summary>
    public required bool[] Soft { get; init; }

    /// <summary>What the whole figure turns about.</summary>
    public required Vector2 Centre { get; init; }

    /// <summary>The drawn pose, by channel.</summary>
    public required float[] Drawn { get; init; }

    public static int Of(int control, Channel channel) => control * Channels + (int)channel;
}
