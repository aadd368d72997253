using System.Runtime.InteropServices;

namespace Tavro.Engine;

/// <summary>
/// What the computer calls its user's language: "pt-BR", "de_AT.UTF-8", or nothing. Asked of the system itself, since
/// the platform's own culture is the same on every machine.
/// </summary>
public static partial class SystemLanguage
{
    static readonly WorldSlot<string> name = new(Ask);

    public static string Name
    {
        get => name.Value;
        set => name.Value = value;
    }

    static string Ask()
    {
        if (OperatingSystem.IsWindows())
        {
            var text = new char[85];
            var length = GetUserDefaultLocaleName(text, text.Length);
            return new string(text, 0, Math.Max(length - 1, 0));
        }
        foreach (var variable in (string[])["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } found)
                return found;
        return "";
    }

    [LibraryImport("kernel32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int GetUserDefaultLocaleName([Out] char[] name, int length);
}
