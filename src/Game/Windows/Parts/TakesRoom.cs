namespace Tavro.Windows;

/// <summary>A widget that takes shares of the height that a screen has beyond the usual one, where anchors would give it all or nothing.</summary>
public sealed class TakesRoom : Component
{
    /// <summary>The share by which it moves up, and that by which it becomes higher.</summary>
    public float rise, growth;

    float taken;

    protected override void OnEnabled() => Fit();

    protected override void OnFrame() => Fit();

    void Fit()
    {
        var spare = Math.Max(0, (GetInParents<ScreenRoot>()?.Size.Y ?? 0) - Screen.Units);
        if (spare == taken) return;
        Object.LocalPosition += new Vector3(0, rise * (spare - taken), 0);
        Get<Widget>()!.Size += new Vector2(0, growth * (spare - taken));
        taken = spare;
    }
}
