namespace Tavro.Menu;

/// <summary>
/// On the bars and cards of a screen: they fade as soon as another window is open, whose frame would cut them in two. They stay active,
/// since lessons, offers and red dots go by them, so the main menu has a shield that keeps fingers from what cannot be seen.
/// </summary>
public sealed class MakesWay : Component
{
    const float Seconds = .15f, Seen = .5f;

    /// <summary>The one that they belong to; none is the main menu itself.</summary>
    public TypeWindowInMainMenu window;

    public SceneObject? shield;

    protected override void OnFrame()
    {
        if (SceneMainMenu.controls is not { } menu) return;
        var bars = Get<Widget>()!;
        var way = menu.controlsUI.controllerPanel.currentWindow == window ? 1 : -1;
        bars.Alpha = Math.Clamp(bars.Alpha + way * Clock.RealDelta / Seconds, 0, 1);
        shield?.Active = bars.Alpha < Seen;
    }
}
