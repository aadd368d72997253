namespace Tavro.Server;

/// <summary>What the server says to a backup.</summary>
public sealed class BackupResult : Error
{
    /// <summary>Sent in the place of a version, it replaces whatever the server holds.</summary>
    public const int AnyVersion = -1000;

    /// <summary>The version that it holds now.</summary>
    public int vd;

    /// <summary>With a refusal: when the save that it keeps instead was made (yyyyMMddHHmmss), and on what device.</summary>
    public string ti = "", dv = "";
}

/// <summary>The server's copy of a player's saves.</summary>
public sealed class BackupData : Error
{
    public int vd;

    /// <summary>When it was made (yyyyMMddHHmmss), and on what device.</summary>
    public string ti = "", dv = "";

    /// <summary>The server's data has gone back to a copy since then, so it may have had a later one.</summary>
    public bool cp;

    /// <summary>Packed by <see cref="StringCompressor"/>.</summary>
    public string dt = "";
}

/// <summary>Where a player is.</summary>
public sealed class IpInfo : Error
{
    public string ip = "", country_code = "", country_name = "";
}
