namespace Tavro.Windows;

/// <summary>
/// Whenever its object is switched on, the cards on it come one shortly after the other. Until then they are clear and cost nothing,
/// so that a window full of cards does not have to draw all of them in its first picture.
/// </summary>
public sealed class AppearInTurn : Component
{
    const float Apart = .03f, Seconds = .18f;

    /// <summary>Those behind so many are out of sight, and keep nobody waiting.</summary>
    const int MostInTurn = 12;

    float time;

    protected override void OnEnabled() => time = 0;

    protected override void OnLateFrame()
    {
        if (time >= MostInTurn * Apart + Seconds) return;
        time += Clock.RealDelta;
        var turn = 0;
        foreach (var card in Object.Children)
        {
            if (card.Get<Widget>() is { } widget) widget.Alpha = Math.Clamp((time - Math.Min(turn, MostInTurn) * Apart) / Seconds, 0, 1);
            if (card.Active) turn++;
        }
    }
}
