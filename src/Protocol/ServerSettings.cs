using System.Text;
using System.Text.Json;

namespace Tavro.Server;

/// <summary>
/// The file settings.json in a data folder: any hosts of <see cref="Config"/> by their names, and the "Password" and
/// "PasswordCrypt" that those servers ask for. A host that it does not name is the game's own server. A keeper's also has the <see cref="AdminSecret"/>.
/// </summary>
public static class ServerSettings
{
    public const string FileName = "settings.json";

    /// <exception cref="StorageError">The file has a mistake; the message says where.</exception>
    public static Config Read(string folder)
    {
        var config = Read<Config>(folder);
        config.ChangeHosts(host => host == "" ? ""
            : AddressOf(host) ?? throw Mistake($"{Path.Combine(folder, FileName)}: \"{host}\" is no address of a server."));
        if (ReadSecurity(folder) is { } security) config.Security = security;
        return config;
    }

    /// <summary>Null where the settings give neither.</summary>
    /// <exception cref="StorageError">One is missing or unfit.</exception>
    public static ConfigServer? ReadSecurity(string folder)
    {
        const int length = SecurityHelper.AesEncryption.PhraseBytes;
        var given = ReadPasswords(folder);
        if (given is { Password: "", PasswordCrypt: "" }) return null;
        return given.Password != "" && Encoding.UTF8.GetByteCount(given.PasswordCrypt) == length
            ? new ConfigServer(given.Password, given.PasswordCrypt)
            : throw Mistake($"{Path.Combine(folder, FileName)}: it takes a \"Password\" and a \"PasswordCrypt\" of {length} plain letters.");
    }

    internal static string? ReadAdminSecret(string folder) => ReadPasswords(folder).AdminSecret is { Length: > 0 } secret ? secret : null;

    static Passwords ReadPasswords(string folder)
    {
        var given = Read<Passwords>(folder);
        return given.AdminSecret is var secret && secret == ""
            || secret.Length is >= AdminSecret.Shortest and <= AdminSecret.Longest && secret != given.Password && secret != given.PasswordCrypt
            ? given
            : throw Mistake($"{Path.Combine(folder, FileName)}: the \"AdminSecret\" takes {AdminSecret.Shortest} to {AdminSecret.Longest} letters " +
                "that are not the players' passwords.");
    }

    static T Read<T>(string folder) where T : new()
    {
        var file = Path.Combine(folder, FileName);
        try
        {
            return File.Exists(file) ? Json.Read<T>(File.ReadAllText(file)) ?? new T() : new T();
        }
        catch (JsonException mistake)
        {
            throw Mistake($"{file}:{mistake.LineNumber + 1}: this cannot be read.", mistake);
        }
        catch (Exception refused) when (refused is IOException or UnauthorizedAccessException)
        {
            throw Mistake($"{file} cannot be opened: {refused.Message}", refused);
        }
    }

    static StorageError Mistake(string message, Exception? cause = null) => new(message, cause) { IsInSettings = true };

    /// <summary>Whoever wants a line that others can listen to has to say "http://".</summary>
    static string? AddressOf(string host)
    {
        var address = (host.Contains("://") ? host : "https://" + host).TrimEnd('/');
        return Uri.TryCreate(address, UriKind.Absolute, out var found) && found.Scheme is "http" or "https" ? address : null;
    }

    sealed class Passwords
    {
        public string Password = "";
        public string PasswordCrypt = "";
        public string AdminSecret = "";
    }
}
