using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace Tavro.Developer;

/// <summary>The <see cref="AdminSecret"/> beside this game's saves, where the game's own server looks for it, too.</summary>
static class KeepersKey
{
    const int Digits = 48;

    static readonly WorldSlot<AdminSecret?> secret = new();

    /// <summary>Null while the settings give none.</summary>
    public static string? Text
    {
        get
        {
            string? text = null;
            Log.Try(() => text = Secret?.Text);
            return text;
        }
    }

    static AdminSecret? Secret => secret.Value ??= DataFolder.Path is { } folder ? new AdminSecret(folder) : null;

    public static void Reload() => Log.Try(static () => Secret?.Reload());

    /// <summary>Adds a new one to settings that have none, and leaves the rest of them as it is.</summary>
    public static void MakeUp() => Log.Try(static () =>
    {
        if (Secret is not { Text: null }) return;
        var file = Path.Combine(DataFolder.Path!, ServerSettings.FileName);
        var settings = (File.Exists(file) ? Json.Read<JsonObject>(File.ReadAllText(file)) : null) ?? [];
        settings[nameof(AdminSecret)] = RandomNumberGenerator.GetHexString(Digits, lowercase: true);
        DeskFile.Write(ServerSettings.FileName, settings);
    });
}
