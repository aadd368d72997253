namespace Tavro.Windows;

/// <summary>The living picture behind the choice of heroes, which has one shape for phones and one for the rest.</summary>
public sealed class SelectBackground : Component
{
    public Skeleton anim = null!;

    /// <summary>From this shape on, width by height, the screen counts as a phone's.</summary>
    public float w_h;

    Vector2? drawnScale;

    protected override void OnEnabled()
    {
        anim.Reset();
        var aspect = Screen.Aspect;
        anim.Play(0, aspect < w_h ? "4:3" : "18:9", true);
        var scale = drawnScale ??= anim.Object.LocalScale;
        anim.Object.LocalScale = aspect >= w_h && aspect > 2 ? scale * aspect * .5f : scale;
    }
}
