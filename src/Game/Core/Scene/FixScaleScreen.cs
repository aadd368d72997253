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

/// <summary>Shrinks an icon on screens that leave its place less height than it was drawn for.</summary>
public sealed class FixIconMainMenuMultiScreen : Component
{
    public Widget widget = null!;
    public Widget widgetLimit = null!;
    public SceneObject _transform = null!;

    protected override void OnStart()
    {
        if (widget.Size.Y < widgetLimit.Size.Y) _transform.LocalScale *= widget.Size.Y / widgetLimit.Size.Y;
    }
}
