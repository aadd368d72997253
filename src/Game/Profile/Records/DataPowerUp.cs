namespace Tavro.Profile;

/// <summary>How many of one power-up are owned.</summary>
public sealed class DataPowerUp
{
    public int total;

    public DataPowerUp() { }

    public DataPowerUp(int total) => this.total = total;

    /// <summary>Tells what the power-up of this name does, at so many percent.</summary>
    public static string GetNamePower(string name, int value) =>
        UtilityGame.Format("+" + Localize.GetLocalizedString("bonus_" + name.ToLowerInvariant().Trim().Replace(' ', '_')), value);
}
