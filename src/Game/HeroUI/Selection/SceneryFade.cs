namespace Tavro.HeroUI;

/// <summary>The scenery behind one window. It fades in over that of the other window, which is spared the drawing once it is covered.</summary>
public sealed class SceneryFade : Component
{
    const float FadeSeconds = .35f;

    public SceneObject window = null!;
    public SceneObject covered = null!;

    Widget sheet = null!;

    protected override void OnStart()
    {
        sheet = Get<Widget>()!;
        Show(window.ActiveInTree ? 1 : 0);
    }

    protected override void OnFrame()
    {
        var step = Clock.RealDelta / FadeSeconds;
        Show(Math.Clamp(sheet.Alpha + (window.ActiveInTree ? step : -step), 0, 1));
    }

    void Show(float alpha)
    {
        sheet.Alpha = alpha;
        covered.Active = alpha < 1;
    }
}
