namespace Tavro.BattleUI;

/// <summary>A value of the hero before and after something has raised it.</summary>
public sealed class StatPowerUp : Component
{
    public Label before = null!, after = null!;

    /// <summary>The tables' curves give long fractions. Their first digit is shown where a small gain would read as none.</summary>
    public void Show(double from, double to)
    {
        var format = Math.Round(from) == Math.Round(to) ? "0.0" : "0";
        (before.Text, after.Text) = (from.ToString(format), to.ToString(format));
    }
}
