namespace Tavro.Server;

/// <summary>
/// What a server's keeper has and its players have not: the "AdminSecret" in the settings of a data folder. Once found it holds,
/// whatever happens to the file, until <see cref="Reload"/>. It belongs in no log and on no screen.
/// </summary>
public sealed class AdminSecret(string folder)
{
    public const int Shortest = 16, Longest = 256;

    string? known;

    /// <summary>Null while the settings give none.</summary>
    /// <exception cref="StorageError">The settings have a mistake.</exception>
    public string? Text => known ??= ServerSettings.ReadAdminSecret(folder);

    /// <exception cref="StorageError">The settings have a mistake; the old secret stays.</exception>
    public void Reload() => known = ServerSettings.ReadAdminSecret(folder);
}
