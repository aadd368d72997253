using System.Globalization;

namespace Tavro.Core;

/// <summary>Numbers and formats as players read them: the same on every machine.</summary>
public static partial class UtilityGame
{
    /// <summary>Composite formatting that never fails: a wrong format must not stop a screen from opening.</summary>
    public static string Format(string? format, params object?[]? args)
    {
        try
        {
            return string.Format(PlainNumbers.Instance, format!, args ?? [null]);
        }
        catch (Exception)
        {
            return "Error Content!";
        }
    }

    /// <summary>A number with at most one decimal and "K", "M", "B" or "T"; cut, so that nobody seems richer than they are.</summary>
    public static string ConvertKMT(long num) => num switch
    {
        < 10_000 => num.ToString(CultureInfo.InvariantCulture),
        < 1_000_000 => Short(num / 100, "K"),
        < 1_000_000_000 => Short(num / 100_000, "M"),
        < 1_000_000_000_000 => Short(num / 100_000_000, "B"),
        _ => Short(num / 100_000_000_000, "T"),
    };

    public static string ConvertKMT(float num) => num switch
    {
        >= 10_000 and < 1e6f => Short(MathF.Truncate(num / 100), "K"),
        >= 1e6f and < 1e9f => Short(MathF.Truncate(num / 1e5f), "M"),
        >= 1e9f and < 1e12f => Short(MathF.Truncate(num / 1e8f), "B"),
        >= 1e12f => Short(MathF.Truncate(num / 1e11f), "T"),
        _ => num.ToString("G7", CultureInfo.InvariantCulture),
    };

    static string Short(float tenths, string unit) => (tenths / 10).ToString("0.#", CultureInfo.InvariantCulture) + unit;

    /// <summary>Writes a decimal number without the dust of its binary form: 7, not 7.0000005.</summary>
    sealed class PlainNumbers : IFormatProvider, ICustomFormatter
    {
        public static readonly PlainNumbers Instance = new();

        public object? GetFormat(Type? type) =>
            type == typeof(ICustomFormatter) ? this : CultureInfo.InvariantCulture.GetFormat(type);

        public string Format(string? format, object? value, IFormatProvider? provider) => value switch
        {
            float number when string.IsNullOrEmpty(format) => number.ToString("G7", CultureInfo.InvariantCulture),
            double number when string.IsNullOrEmpty(format) => number.ToString("G15", CultureInfo.InvariantCulture),
            IFormattable other => other.ToString(format, CultureInfo.InvariantCulture),
            _ => value?.ToString() ?? "",
        };
    }
}
