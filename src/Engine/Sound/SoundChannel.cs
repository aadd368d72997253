namespace Tavro.Engine;

/// <summary>A group of sounds that are turned up and down together, in decibels: 0 is full, -80 and less is silence.</summary>
public sealed class SoundChannel
{
    const float Silence = -80;

    /// <summary>The level that the player has chosen.</summary>
    public float Decibels { get; set; }

    /// <summary>A second level on top, for transitions: the player's own stays as it is.</summary>
    public float Transition { get; set; }

    public bool Mute { get; set; }

    internal float Gain =>
        Mute || Decibels <= Silence || Transition <= Silence ? 0 : MathF.Pow(10, (Decibels + Transition) / 20);
}
