namespace Tavro.DesignData;

/// <summary>The chance of a bonus in the trick mode, and which one: attack, armour, health, speed or poison.</summary>
public sealed class RateDropTrickMode
{
    public float rate;

    /// <summary>Each with those before it; a draw takes the first above it.</summary>
    public List<float> data = [];
}
