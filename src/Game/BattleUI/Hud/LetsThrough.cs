namespace Tavro.BattleUI;

/// <summary>A part of the interface that lies over the fight, and fades while it covers a <see cref="PlainSight"/>.</summary>
public sealed class LetsThrough : Component
{
    const float Faint = .15f;

    protected override void OnLateFrame()
    {
        var widget = Get<Widget>()!;
        widget.Alpha = Covers(widget) ? Faint : 1;
    }

    static bool Covers(Widget widget)
    {
        foreach (var sight in PlainSight.Shown)
            if (Covers(widget, sight.Room))
                return true;
        return false;
    }

    /// <summary>Whether the widget lies over this place in the battle.</summary>
    public static bool Covers(Widget widget, Box place)
    {
        var (battle, hud) = (ManagerStateCamera.Instance.Get<Camera>()!, Camera.All[^1]);
        Vector2 Seen(Vector2 corner) => widget.Object.ToLocal(hud.ToWorld(battle.ToScreen(corner)));
        return widget.Box.Overlaps(new Box(Seen(place.Low), Seen(place.High)));
    }
}
