/*
 * Turns the text of a template value into an object of a requested type, by testing the type
 * against one case after another and leaving the remaining ones to the library's own conversion.
 * Vectors and rotations share one splitter that checks how many numbers there are. Parsing here
 * uses the invariant culture, so a point is the decimal sign on every machine, and no state is
 * kept between calls.
 */
using System.Globalization;
using System.Numerics;

namespace Tavro.Engine;

/// <summary>Simple values as templates write them: "1.5", "12 40", "#ffd59a", "true", "Gold".</summary>
static class Values
{
    /// <summary>
    /// A nullable type counts if the type within does, so int? passes as int. A type added here
    /// also needs a branch in Read, unless Convert.ChangeType can make it from a string.
    /// </summary>
    public static bool IsSimple(Type type) =>
        type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(decimal) || type == typeof(Vector2)
        || type == typeof(Vector3) || type == typeof(Vector4) || type == typeof(Colour) || type == typeof(Rotation)
        || Nullable.GetUnderlyingType(type) is { } inner && IsSimple(inner);

    /// <summary>Throws a <see cref="FormatException"/> that says what was expected.</summary>
    public static object Read(Type type, string text)
    {
        // Must come first: the comparisons below match exact types, and float? would miss them.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text.Replace("\\n", "\n");
        if (type.IsEnum) return ReadEnum(type, text);
        if (type == typeof(bool))
            return bool.TryParse(text, out var flag) ? flag : throw new FormatException($"'{text}' is neither true nor false.");
        if (type == typeof(Colour)) return Colour.Parse(text);
        if (type == typeof(Vector2))
        {
            var n = Numbers(text, 1, 2);
            // A single number serves both axes: "2" gives (2, 2).
            return new Vector2(n[0], n.Length > 1 ? n[1] : n[0]);
        }
        if (type == typeof(Vector3))
        {
            var n = Numbers(text, 2, 3);
            return new Vector3(n[0], n[1], n.Length > 2 ? n[2] : 0);
        }
        if (type == typeof(Vector4))
        {
            var n = Numbers(text, 1, 4);
            // Numbers lets two or three through, so they are refused here.
            return n switch
            {
                [var all] => new Vector4(all),
                [var x, var y, var z, var w] => new Vector4(x, y, z, w),
                _ => throw new FormatException($"'{text}' is neither 1 nor 4 numbers."),
            };
        }
        if (type == typeof(Rotation)) return ReadRotation(text);
        try
        {
            // Overflow ends as a FormatException too: "300" for a byte "is no number that fits
            // here".
            return Convert.ChangeType(text.Trim(), type, CultureInfo.InvariantCulture);
        }
        catch (Exception failure) when (failure is FormatException or OverflowException)
        {
            throw new FormatException($"'{text}' is no {(type.IsPrimitive && type != typeof(char) ? "number" : type.Name)} that fits here.");
        }
    }

    /// <summary>
    /// Blanks become commas, which TryParse reads as a combination of names, in any case. The digit
    /// test refuses "3", which TryParse would accept, and its default '0' refuses empty text.
    /// </summary>
    static object ReadEnum(Type type, string text) =>
        Enum.TryParse(type, text.Replace(' ', ','), true, out var value) && !char.IsDigit(text.FirstOrDefault('0'))
            ? value
            : throw new FormatException(Spelling.NoneOf(Enum.GetNames(type), text));

    /// <summary>
    /// "90 turned" gives 90 and true, "turned" alone 0 and true, "90" just the angle.
    /// </summary>
    static Rotation ReadRotation(string text) =>
        text.EndsWith("turned", StringComparison.Ordinal)
            ? new Rotation(text.Length == 6 ? 0 : Numbers(text[..^6], 1, 1)[0], true)
            : new Rotation(Numbers(text, 1, 1)[0]);

    static float[] Numbers(string text, int least, int most)
    {
        // Commas separate like blanks, so "1,5" is two numbers, not one and a half.
        var parts = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        var good = parts.Length >= least && parts.Length <= most;
        for (var i = 0; i < parts.Length; i++)
            good &= float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]);
        return good ? numbers : throw new FormatException($"'{text}' is not {(least == most ? $"{least}" : $"{least} to {most}")} number(s).");
    }
}
