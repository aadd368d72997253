using System.Runtime.InteropServices;

namespace Tavro.Engine;

public enum Platform { Windows, Linux, MacOS }

/// <summary>A short message over whatever is on the screen.</summary>
public readonly record struct Toast(string Text, bool IsLong);

/// <summary>The machine that the game runs on, and the little that it does for the game.</summary>
public static class Device
{
    const string IdFile = "device-id";

    static readonly WorldSlot<string> id = new(FindId);
    static readonly WorldSlot<string?> language = new();
    static readonly WorldSlot<Func<Uri, bool>?> browser = new();
    static readonly WorldSlot<Func<string>?> clipboard = new();
    static readonly WorldSlot<Func<string, bool>?> copier = new();
    static readonly WorldSlot<HashSet<string>> programs = new(static () => []);
    static readonly WorldSlot<Action<Toast>?> toasts = new();

    public static Platform Platform { get; } =
        OperatingSystem.IsWindows() ? Platform.Windows : OperatingSystem.IsMacOS() ? Platform.MacOS : Platform.Linux;

    /// <summary>What the system calls itself, for a person who compares two saves.</summary>
    public static string Model => RuntimeInformation.OSDescription;

    /// <summary>Tells this installation from all others as long as its data folder exists. It says nothing about the machine.</summary>
    public static string Id => id.Value;

    /// <summary>The language that the player's system speaks, with its country where that is known: "vi", "zh-TW".</summary>
    public static string Language
    {
        get => language.Value ??= SystemLanguage.Find();
        set => language.Value = value;
    }

    /// <summary>Opens pages for the player. The program sets it; without it, as in tests, none is opened.</summary>
    public static Func<Uri, bool>? Browser
    {
        get => browser.Value;
        set => browser.Value = value;
    }

    /// <summary>Reads what the player has copied. The program sets it, too.</summary>
    public static Func<string>? Clipboard
    {
        get => clipboard.Value;
        set => clipboard.Value = value;
    }

    /// <summary>Takes a text to where the player can paste it from. Again the program sets it.</summary>
    public static Func<string, bool>? Copier
    {
        get => copier.Value;
        set => copier.Value = value;
    }

    /// <summary>The other programs that the platform knows of, by their names in its store. A desktop keeps no such list.</summary>
    public static ISet<string> Programs => programs.Value;

    /// <summary>The interface listens here and shows them.</summary>
    public static event Action<Toast>? ToastShown
    {
        add => toasts.Value += value;
        remove => toasts.Value -= value;
    }

    public static void ShowToast(string text, bool isLong = false) => Failures.TellAll(toasts.Value, new Toast(text, isLong));

    /// <summary>Shows a page in the player's browser. Only secure addresses are opened, never files or commands.</summary>
    public static bool OpenPage(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme == Uri.UriSchemeHttps && (Browser?.Invoke(page) ?? false);

    /// <summary>Hands a text to the player's friends. On a desktop that is a new mail, still without an address.</summary>
    public static bool Share(string subject, string text) =>
        Browser?.Invoke(new Uri($"mailto:?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(text)}")) ?? false;

    /// <summary>False when the text is nowhere to be pasted from.</summary>
    public static bool Copy(string text) => Copier?.Invoke(text) ?? false;

    static string FindId()
    {
        if (DataFolder.Path is not { } folder) return Guid.NewGuid().ToString("N");
        var file = Path.Combine(folder, IdFile);
        var made = Guid.NewGuid().ToString("N");
        try
        {
            if (File.Exists(file) && Guid.TryParse(File.ReadAllText(file), out var known)) return known.ToString("N");
            File.WriteAllText(file, made);
        }
        catch (Exception refused) when (refused is IOException or UnauthorizedAccessException)
        {
            Journal.Write(JournalLevel.Warning, $"This installation has a new id at its next start: {refused.Message}");
        }
        return made;
    }
}
