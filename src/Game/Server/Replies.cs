namespace Tavro.Server;

// Replies of the game server. Every one has a status, of which 200 is the good one.

/// <summary>What the server's clock shows: yyyyMMddHHmmss, in UTC.</summary>
public sealed class TimeData
{
    public int er;
    public string ti = "";
}

/// <summary>Versions as numbers: 1.2.3 is 10203.</summary>
public sealed class VersionRequiredData
{
    public int er;

    /// <summary>What is older can no longer be played.</summary>
    public int fv;

    /// <summary>The newest one.</summary>
    public int cv;
}
