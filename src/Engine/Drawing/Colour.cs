/*
 * Holds a colour as four plain numbers, with the arithmetic for tinting and blending and the way
 * to and from hexadecimal text. Nothing is clamped here, so results may leave 0 to 1.
 */
using System.Globalization;

namespace Tavro.Engine;

/// <summary>Red, green, blue and cover, each 0 to 1; not multiplied by the cover.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static Colour White => new(1, 1, 1);
    public static Colour Black => new(0, 0, 0);
    /// <summary>
    /// White without cover, so blending towards white changes the cover alone.
    /// </summary>
    public static Colour Clear => new(1, 1, 1, 0);

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>
    /// A share outside 0 to 1 goes on beyond the two colours.
    /// </summary>
    public static Colour Lerp(Colour a, Colour b, float share) => new(
        a.R + (b.R - a.R) * share, a.G + (b.G - a.G) * share, a.B + (b.B - a.B) * share, a.A + (b.A - a.A) * share);

    /// <summary>Reads "#rrggbb" or "#rrggbbaa"; the sign may be missing.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Colour colour)
    {
        colour = White;
        if (text is ['#', .. var rest]) text = rest;
        if (text.Length is not (6 or 8)) return false;
        if (!uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits)) return false;
        // Six digits get full cover: ffd59a becomes ffd59aff, read as 1, 213/255, 154/255 and 1.
        if (text.Length == 6) bits = bits << 8 | 0xff;
        colour = new Colour((bits >> 24) / 255f, (bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
        return true;
    }

    public static Colour Parse(string text) =>
        TryParse(text, out var colour) ? colour : throw new FormatException($"'{text}' is no colour like #ffd59a.");

    /// <summary>
    /// TryParse can read this back as long as each part is 0 to 1.
    /// </summary>
    public override string ToString() =>
        $"#{(int)(R * 255 + .5f):x2}{(int)(G * 255 + .5f):x2}{(int)(B * 255 + .5f):x2}{(int)(A * 255 + .5f):x2}";
}
