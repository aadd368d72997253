using System.Globalization;
using System.Security.Cryptography;

namespace Tavro.Server;

/// <summary>A random word that goes with a request and is kept until its reply has come. By it the server knows whoever has missed that reply.</summary>
public static class Ticket
{
    public const string Header = "ticket";

    public const int Digits = 32;

    const uint MostUnanswered = 1 << 30;

    public static string Make() => RandomNumberGenerator.GetHexString(Digits, lowercase: true);

    /// <summary>For a newer request while a reply is missing: the older one may still be on its way, and must not come after this.</summary>
    public static string After(string ticket) => Number(ticket) is { } number ? $"{number + 1:x32}" : Make();

    /// <summary>Whether a ticket was made <see cref="After"/> this one.</summary>
    public static bool IsAfter(string ticket, string earlier) => Number(ticket) - Number(earlier) is { } steps && steps > 0U && steps < MostUnanswered;

    static UInt128? Number(string ticket) => UInt128.TryParse(ticket, NumberStyles.AllowHexSpecifier, null, out var number) ? number : null;
}
