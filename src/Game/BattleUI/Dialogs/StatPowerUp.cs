namespace Tavro.BattleUI;

/// <summary>A value of the hero before and after something has raised it.</summary>
public sealed class StatPowerUp : Component
{
    public Label before = null!, after = null!;
    public SceneObject chevron = null!;

    /// <summary>The tables' curves give long fractions, which no other screen shows. What a level leaves as it was has nothing behind it.</summary>
    public void Show(double from, double to)
    {
        (before.Text, after.Text) = (from.ToString("0"), to.ToString("0"));
        chevron.Active = after.Object.Active = after.Text != before.Text;
    }
}
