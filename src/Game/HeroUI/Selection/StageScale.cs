using System.Numerics;

namespace Tavro.HeroUI;

/// <summary>Scenery of the world on a screen of the interface. It was drawn for the usual height and grows where the screen is higher.</summary>
public sealed class StageScale : Component
{
    const float UnitsPerWorld = 100;

    protected override void OnEnabled() => Fit();

    protected override void OnFrame() => Fit();

    void Fit()
    {
        var height = GetInParents<ScreenRoot>()?.Size.Y ?? Screen.Units;
        Object.LocalScale = new Vector2(UnitsPerWorld * Math.Max(1, height / Screen.Units));
    }
}
