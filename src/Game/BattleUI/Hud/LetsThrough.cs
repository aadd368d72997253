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

    bool Covers(Widget widget)
    {
        if (PlainSight.Shown.Count == 0) return false;
        var (battle, hud) = (ManagerStateCamera.Instance.Get<Camera>()!, Camera.All[^1]);
        Vector2 Seen(Vector2 place) => Object.ToLocal(hud.ToWorld(battle.ToScreen(place)));
        foreach (var sight in PlainSight.Shown)
            if (widget.Box.Overlaps(new Box(Seen(sight.Room.Low), Seen(sight.Room.High))))
                return true;
        return false;
    }
}
