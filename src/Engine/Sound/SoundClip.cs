namespace Tavro.Engine;

/// <summary>A piece of music or an effect by name.</summary>
/// <param name="name">What the game calls it: "coin-1", "music/title".</param>
/// <param name="seconds">How long it plays at its own pitch.</param>
/// <param name="read">Gets what it sounds like when it is first played; may go on filling it meanwhile.</param>
public sealed class SoundClip(string name, double seconds, Func<SoundData> read) : IAsset
{
    readonly WeakReference<SoundData?> lately = new(null);

    public string Name => name;

    public double Seconds => seconds;

    /// <summary>Music that nobody plays any more is let go: a minute takes ten megabytes.</summary>
    internal SoundData Open()
    {
        lock (lately)
        {
            if (!lately.TryGetTarget(out var data)) lately.SetTarget(data = read());
            return data;
        }
    }
}

/// <summary>A sound as numbers, sixteen bits each; in stereo left and right take turns.</summary>
public sealed class SoundData(short[] samples, int sides, int rate)
{
    volatile int ready = samples.Length / sides;
    Action? fill;

    public short[] Samples => samples;
    public int Sides => sides;
    public int Rate => rate;
    public int Length { get; } = samples.Length / sides;

    /// <summary>How far it is filled by now.</summary>
    public int Ready
    {
        get => ready;
        set => ready = value;
    }

    /// <summary>Left until somebody listens: a world without a loudspeaker decodes no music.</summary>
    internal void FillWhenWanted(Action begin) => fill = begin;

    internal void Want() => Interlocked.Exchange(ref fill, null)?.Invoke();
}
