namespace Tavro.Windows;

/// <summary>Rays and sparks around something that has just grown.</summary>
public sealed class Cheer : Component
{
    public ClipPlayer rays = null!;
    public Particles sparks = null!;
    public int sparkCount = 10;

    /// <summary>What moves along with them.</summary>
    public List<ClipPlayer> others = [];

    /// <summary>A window may have closed in the middle of it.</summary>
    protected override void OnEnabled()
    {
        foreach (var player in others.Append(rays)) player.Jump(true);
    }

    public void Play()
    {
        foreach (var player in others.Append(rays)) player.Replay();
        sparks.Emit(sparkCount);
    }
}
