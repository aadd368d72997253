namespace Tavro.Fighters;

/// <summary>Plays its object's clip from the beginning at every click.</summary>
public sealed class EffectClickButton : Component
{
    ClipPlayer? anima;

    public void PlayAnimation()
    {
        anima?.Stop();
        anima?.Play();
    }

    protected override void OnWake() => anima = Get<ClipPlayer>();
}

/// <summary>Plays a clip whenever a health bar changes.</summary>
public sealed class EffectHealthBar : Component
{
    public Bar health = null!;
    public ClipPlayer anima = null!;

    float lastValue;

    protected override void OnStart() => lastValue = health.Value;

    protected override void OnFrame()
    {
        if (health.Value == lastValue) return;
        lastValue = health.Value;
        anima.Play();
    }
}
