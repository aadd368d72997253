namespace Tavro.Windows;

/// <summary>Scenery of the world on a screen of the interface: drawn for the usual height, it grows where the screen is higher.</summary>
public sealed class StageScale : Component
{
    /// <summary>At the usual height.</summary>
    public float scale = 100;

    /// <summary>The power of the growth that it takes. Below 0 for those who stand on such scenery and grow less than it does.</summary>
    public float share = 1;

    protected override void OnEnabled() => Fit();

    protected override void OnFrame() => Fit();

    void Fit()
    {
        var height = GetInParents<ScreenRoot>()?.Size.Y ?? Screen.Units;
        Object.LocalScale = new Vector2(scale * MathF.Pow(Math.Max(1, height / Screen.Units), share));
    }
}
