namespace Tavro.Menu;

/// <summary>
/// Buttons that join their bar together, as soon as this object is switched on. Until then they are only out of sight: whoever shows
/// them, hides them or gives them a dot need not know that they still wait.
/// </summary>
public sealed class Latecomers : Component
{
    public Arranger bar = null!;

    /// <summary>A button of the bar that stays behind them; else they are the last.</summary>
    public SceneObject? before;

    protected override void OnEnabled()
    {
        foreach (var button in Object.Children.ToList())
        {
            button.MoveTo(bar.Object);
            if (before is not null) button.Index = before.Index;
        }
    }
}
