namespace Tavro.Engine;

/// <summary>A piece of music or an effect by name.</summary>
/// <param name="name">What the game calls it: "coin-1", "music/title".</param>
/// <param name="seconds">How long it plays at its own pitch.</param>
/// <param name="open">Gives what it sounds like to each voice that plays it.</param>
public sealed class SoundClip(string name, double seconds, Func<SoundData> open) : IAsset
{
    public string Name => name;

    public double Seconds => seconds;

    internal SoundData Open() => open();
}

/// <summary>A sound as numbers, sixteen bits each; in stereo left and right take turns.</summary>
public class SoundData(short[] samples, int sides, int rate)
{
    /// <summary>They are gone round and round: after the last comes the first.</summary>
    public short[] Samples => samples;

    public int Sides => sides;
    public int Rate => rate;
    public virtual int Length => samples.Length / sides;

    /// <summary>Tells how far a voice has come, all its rounds together, and answers how far it may go. Nobody asks without a loudspeaker.</summary>
    internal virtual long ReadyAt(long played) => long.MaxValue;

    /// <summary>The voice is over, and asks no more.</summary>
    internal virtual void Close() { }
}
