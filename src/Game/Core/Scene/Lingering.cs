namespace Tavro.Core;

/// <summary>Lets the looping picture on its object come softly when it is switched on, and go softly when its time is up.</summary>
public sealed class Lingering : Component
{
    const float FadeIn = .12f, FadeOut = .25f;

    /// <summary>How long it is seen; with 0 for as long as it is on.</summary>
    public float seconds;

    SpriteRenderer picture = null!;
    float age;

    protected override void OnWake() => picture = Get<SpriteRenderer>()!;

    protected override void OnEnabled() => Show(0);

    protected override void OnFrame() => Show(age + Clock.Delta);

    void Show(float now)
    {
        age = now;
        var left = seconds > 0 ? (seconds - age) / FadeOut : 1;
        picture.Colour = picture.Colour.WithAlpha(Math.Clamp(Math.Min(age / FadeIn, left), 0, 1));
    }
}
