namespace Tavro.Engine;

/// <summary>A group of sounds that are turned up and down together: 0 is full, -80 and less is silence.</summary>
public sealed class SoundChannel
{
    const float Silence = -80;

    /// <summary>
    /// What the player has chosen. It works like a fader: halfway down sounds about half as loud (-12 dB), where plain decibels would
    /// leave the lower half of a slider unheard.
    /// </summary>
    public float Level { get; set; }

    /// <summary>Decibels on top, for transitions: the player's own level stays as it is.</summary>
    public float Transition { get; set; }

    public bool Mute { get; set; }

    internal float Gain => Mute || Level <= Silence || Transition <= Silence ? 0 : MathF.Pow(1 - Level / Silence, 2) * MathF.Pow(10, Transition / 20);
}
