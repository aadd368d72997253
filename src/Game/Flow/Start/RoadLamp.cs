namespace Tavro.Flow;

/// <summary>A lamp beside the road.</summary>
public sealed class RoadLamp : Component
{
    const float Seconds = .9f;

    public SpriteRenderer glow = null!;
    public SpriteRenderer light = null!;

    bool burns;

    protected override void OnWake() => Show(0);

    /// <param name="at">The height of the ground where it stands comes with it.</param>
    /// <param name="burning">Without waiting for anybody.</param>
    public void Stand(System.Numerics.Vector3 at, bool burning)
    {
        Position = at;
        burns = burning;
        Show(burning ? 1 : 0);
    }

    public void Kindle()
    {
        if (burns) return;
        burns = true;
        Object.TweenNumber(0, 1, Seconds, Show).Ease(Easing.OutBack);
    }

    void Show(float share)
    {
        light.Colour = light.Colour.WithAlpha(Math.Min(share * 2, 1));
        glow.Colour = glow.Colour.WithAlpha(Math.Min(share, 1));
        glow.Object.LocalScale = new(.4f + .7f * share);
    }
}
