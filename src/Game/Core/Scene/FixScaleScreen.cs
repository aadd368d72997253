namespace Tavro.Core;

/// <summary>Grows what was drawn for a certain shape of window when the window is wider.</summary>
public sealed class FixScaleScreen : Component
{
    /// <summary>The widest shape, width by height, that the drawing fills.</summary>
    public float min_W_H = 16 / 9f;

    protected override void OnWake()
    {
        if (Screen.Aspect > min_W_H) Object.LocalScale *= Screen.Aspect / min_W_H;
    }
}
