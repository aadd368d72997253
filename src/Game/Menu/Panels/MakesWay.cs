namespace Tavro.Menu;

/// <summary>
/// On the main menu's bars: they fade as soon as a window is open, whose frame would cut them in two. They stay active, since lessons,
/// offers and red dots go by them, so a shield keeps fingers from what cannot be seen.
/// </summary>
public sealed class MakesWay : Component
{
    const float Seconds = .15f, Seen = .5f;

    public SceneObject shield = null!;

    protected override void OnFrame()
    {
        if (SceneMainMenu.controls is not { } menu) return;
        var bars = Get<Widget>()!;
        var way = menu.controlsUI.IsAllPopupClose ? 1 : -1;
        bars.Alpha = Math.Clamp(bars.Alpha + way * Clock.RealDelta / Seconds, 0, 1);
        shield.Active = bars.Alpha < Seen;
    }
}
