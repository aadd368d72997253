namespace Tavro.Profile;

/// <summary>How many of one power-up are owned.</summary>
public sealed class DataPowerUp
{
    public int total;

    public DataPowerUp() { }

    public DataPowerUp(int total) => this.total = total;
}
