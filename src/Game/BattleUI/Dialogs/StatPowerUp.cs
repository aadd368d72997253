namespace Tavro.BattleUI;

/// <summary>A value of the hero before and after something has raised it.</summary>
public sealed class StatPowerUp : Component
{
    public Label before = null!, after = null!;

    /// <summary>The tables' curves give long fractions, which no other screen shows.</summary>
    public void Show(double from, double to) => (before.Text, after.Text) = (from.ToString("0"), to.ToString("0"));
}
