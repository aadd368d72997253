/*
 * Gets the player's language as a tag like "vi-VN": Windows answers by a system call, others by
 * environment variables or, on macOS, a command, and Read turns those locale names into tags.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tavro.Engine;

/// <summary>Asks the system itself, since the game runs with invariant culture everywhere.</summary>
public static class SystemLanguage
{
    const string Unknown = "en";
    const int LongestName = 85;

    public static string Find()
    {
        if (OperatingSystem.IsWindows()) return FromWindows();
        // The first that is not empty decides, so LC_ALL=C gives "en" even when LANG names a
        // language.
        foreach (var name in (string[])["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(name) is { Length: > 0 } value)
                return Read(value);
        return OperatingSystem.IsMacOS() ? FromMac() : Unknown;
    }

    /// <summary>"vi_VN.UTF-8" is vi-VN; "C" and "POSIX" are no language.</summary>
    internal static string Read(string locale)
    {
        var name = locale.Split('.', '@')[0].Trim().Replace('_', '-');
        return name is "" or "C" or "POSIX" ? Unknown : name;
    }

    static string FromWindows()
    {
        var name = new char[LongestName];
        // The length counts the closing zero: "vi-VN" comes back as 6 and keeps 5; 0 means
        // failure.
        return GetUserDefaultLocaleName(name, name.Length) is > 1 and var length ? new string(name, 0, length - 1) : Unknown;
    }

    static string FromMac()
    {
        using var asked = Process.Start(new ProcessStartInfo("defaults", ["read", "-g", "AppleLocale"]) { RedirectStandardOutput = true });
        // Read's Trim takes off the line break that the command prints.
        return Read(asked?.StandardOutput.ReadToEnd() ?? "");
    }

    [DllImport("kernel32.dll", CharSet = CharSet.Unicode)]
    static extern int GetUserDefaultLocaleName([Out] char[] name, int length);
}
