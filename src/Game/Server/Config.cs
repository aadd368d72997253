namespace Tavro.Server;

/// <summary>Where the game's servers answer. The program sets the hosts; a request goes to a host followed by a route.</summary>
public sealed class Config
{
    static readonly WorldSlot<Config> running = new(static () => new Config());

    public static Config Instance => running.Value;

    /// <summary>The arena and the ladder.</summary>
    public string PvpHost = "";

    /// <summary>Rankings, and the newest version of the game.</summary>
    public string RankingHost = "";

    public readonly string RouterTime = "/pvp/time";
    public readonly string RouterGetVersion = "/ranking/getVersion";
}
