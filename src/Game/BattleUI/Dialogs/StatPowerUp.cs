namespace Tavro.BattleUI;

/// <summary>A value of the hero before and after something has raised it.</summary>
public sealed class StatPowerUp : Component
{
    public Label before = null!, after = null!;

    public void Show(float from, float to) => (before.Text, after.Text) = (from.ToString(), to.ToString());
}
