namespace Tavro.Engine;

/// <summary>Plays a frame animation at its object's place, from the moment that it is switched on.</summary>
public class AnimatedSprite : SpriteRenderer
{
    float time;

    public FrameAnimation? Animation { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>Goes on while game time stands still.</summary>
    public bool RealTime { get; set; }

    /// <summary>Called when the last frame has been shown; one that loops never ends.</summary>
    public Signal OnEnd { get; set; } = new();

    public void Play(FrameAnimation animation)
    {
        Animation = animation;
        Restart();
    }

    public void Restart() => Restart(0);

    /// <summary>The number of the frame that is shown; past the last when it is over.</summary>
    private protected int Frame => Animation is null ? 0 : (int)MathF.Floor(time * Animation.Rate);

    private protected void Restart(float seconds)
    {
        time = seconds;
        Image = Animation?.At(seconds);
    }

    protected internal override void OnEnabled() => Restart();

    protected internal override void OnFrame()
    {
        if (Animation is null || Image is null) return;
        time += (RealTime ? Clock.RealDelta : Clock.Delta) * Speed;
        if (Animation.Loops) time %= Animation.Length; // Else it would stutter after a night.
        Image = Animation.At(time);
        if (Image is null) OnEnd.Invoke();
    }
}
