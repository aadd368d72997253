/*
 * Parses cell text with the invariant culture: the Try methods answer false on bad text, while
 * Float and Int throw a FormatException that quotes it.
 */
using System.Globalization;

namespace Tavro.DesignData;

/// <summary>Numbers and names as tables write them, the same on every machine.</summary>
static class Cells
{
    public static bool TryInt(string text, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    public static bool TryFloat(string text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    /// <summary>
    /// Enum.TryParse also takes numbers, so "99" would pass for TypesTraits, which ends at 16;
    /// IsDefined turns it down.
    /// </summary>
    public static bool TryMember<T>(string text, out T member) where T : struct, Enum =>
        Enum.TryParse(text, out member) && Enum.IsDefined(member);

    public static float Float(string text) =>
        TryFloat(text, out var number) ? number : throw new FormatException($"'{text}' is no number");

    public static int Int(string text) =>
        TryInt(text, out var number) ? number : throw new FormatException($"'{text}' is no whole number");
}
