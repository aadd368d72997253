using System.Text.Json;

namespace Tavro.GameServer;

/// <summary>
/// The servers that the game talks to, from the file settings.json in its data folder. An address ("http://10.0.0.5:9001")
/// is used instead of the local server; an empty or missing one means the local server.
/// </summary>
public sealed class ServerSettings
{
    public const string FileName = "settings.json";

    /// <summary>The arena and the ladder.</summary>
    public string PvpHost = "";

    public string BackupHost = "";

    /// <summary>Rankings, and the newest version of the game.</summary>
    public string RankingHost = "";

    public string LogHost = "";

    /// <summary>Gift codes, and the country that a player is in.</summary>
    public string GiftCodeHost = "";

    public bool NeedsLocalServer => Array.Exists([PvpHost, BackupHost, RankingHost, LogHost, GiftCodeHost], static host => host == "");

    /// <exception cref="StorageError">The file has a mistake; the message says where.</exception>
    public static ServerSettings Read(string folder)
    {
        var file = Path.Combine(folder, FileName);
        if (!File.Exists(file)) return new ServerSettings();
        try
        {
            var settings = Json.Read<ServerSettings>(File.ReadAllText(file)) ?? new ServerSettings();
            settings.ForEach(host => host == "" || IsAddress(host)
                ? host.TrimEnd('/')
                : throw new StorageError($"{file}: \"{host}\" is no address of a server."));
            return settings;
        }
        catch (JsonException mistake)
        {
            throw new StorageError($"{file}:{mistake.LineNumber + 1}: this cannot be read.", mistake);
        }
    }

    /// <summary>Sends everything without an address of its own to this one.</summary>
    public void FillWith(string address) => ForEach(host => host == "" ? address : host);

    void ForEach(Func<string, string> change)
    {
        PvpHost = change(PvpHost);
        BackupHost = change(BackupHost);
        RankingHost = change(RankingHost);
        LogHost = change(LogHost);
        GiftCodeHost = change(GiftCodeHost);
    }

    static bool IsAddress(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var address) && (address.Scheme == Uri.UriSchemeHttp || address.Scheme == Uri.UriSchemeHttps);
}
