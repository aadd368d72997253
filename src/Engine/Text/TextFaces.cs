using SkiaSharp;

namespace Tavro.Engine;

/// <summary>
/// Finds a face for every character: Inter where it has it, else one of the machine's. A character that no
/// font has becomes Inter's box. Shared by all worlds and threads.
/// </summary>
public static class TextFaces
{
    /// <summary>How much wider strokes get for each step of a hundred that a font's heaviest file is too light.</summary>
    const float WidthOfStep = .018f;

    static readonly Lock door = new();
    static readonly Dictionary<(int Weight, bool Italic), TextFace> own = [];
    static readonly Dictionary<(int Weight, bool Italic, string Language), List<TextFace>> others = [];
    static readonly HashSet<int> nowhere = [];
    static readonly HarfBuzzSharp.Buffer buffer = new();

    /// <summary>Whether any font of this machine has what the text is written in.</summary>
    public static bool CanWrite(string text)
    {
        lock (door)
        {
            var main = Own((int)SKFontStyleWeight.Normal, false);
            return text.EnumerateRunes().All(sign =>
                System.Text.Rune.IsWhiteSpace(sign) || Find(main, sign.Value, (int)SKFontStyleWeight.Normal, false, "en").Has(sign.Value));
        }
    }

    /// <summary>Cuts a text into runs of one face and shapes them.</summary>
    internal static void Shape(ReadOnlySpan<char> text, int start, int length, int weight, bool italic, string language, List<ShapedGlyph> into)
    {
        lock (door)
        {
            var main = Own(weight, italic);
            var end = start + length;
            var from = start;
            TextFace? running = null;
            for (var i = start; i < end;)
            {
                var codepoint = CodepointAt(text, i, end, out var size);
                // Marks and joiners stay with what they stand on.
                var face = running is not null && Clings(codepoint) ? running : Find(main, codepoint, weight, italic, language);
                if (face != running && running is not null)
                {
                    running.Shape(buffer, text, from, i - from, into);
                    from = i;
                }
                running = face;
                i += size;
            }
            running?.Shape(buffer, text, from, end - from, into);
        }
    }

    static TextFace Own(int weight, bool italic)
    {
        if (own.TryGetValue((weight, italic), out var face)) return face;
        return own[(weight, italic)] = new TextFace(InterFont.Load(weight), ExtraWeight(weight, InterFont.Heaviest), italic);
    }

    static TextFace Find(TextFace main, int codepoint, int weight, bool italic, string language)
    {
        if (codepoint < 0x250 || main.Has(codepoint) || nowhere.Contains(codepoint)) return main;
        if (!others.TryGetValue((weight, italic, language), out var known)) others[(weight, italic, language)] = known = [];
        foreach (var face in known)
            if (face.Has(codepoint))
                return face;
        var found = SKFontManager.Default.MatchCharacter(
            null, Math.Min(weight, 700), (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright, [KnownAs(language)], codepoint);
        var added = found is null ? null : new TextFace(found, ExtraWeight(weight, found.FontWeight), italic);
        if (added is null || !added.Has(codepoint))
        {
            nowhere.Add(codepoint);
            return main;
        }
        known.Add(added);
        return added;
    }

    /// <summary>Font lists tell the two ways to write Chinese apart by country.</summary>
    static string KnownAs(string language) =>
        !language.StartsWith("zh", StringComparison.Ordinal) ? language
        : language is "zh-Hant" or "zh-TW" or "zh-HK" ? "zh-tw" : "zh-cn";

    static float ExtraWeight(int wanted, int has) => Math.Max(0, wanted - has) / 100f * WidthOfStep;

    static int CodepointAt(ReadOnlySpan<char> text, int place, int end, out int size)
    {
        size = place + 1 < end && char.IsSurrogatePair(text[place], text[place + 1]) ? 2 : 1;
        return size == 2 ? char.ConvertToUtf32(text[place], text[place + 1]) : text[place];
    }

    static bool Clings(int codepoint) =>
        codepoint is 0x200c or 0x200d or >= 0xfe00 and <= 0xfe0f or >= 0x1f3fb and <= 0x1f3ff
        || codepoint > 0x2ff && System.Text.Rune.IsValid(codepoint)
        && System.Text.Rune.GetUnicodeCategory(new System.Text.Rune(codepoint)) is System.Globalization.UnicodeCategory.NonSpacingMark
            or System.Globalization.UnicodeCategory.SpacingCombiningMark or System.Globalization.UnicodeCategory.EnclosingMark;
}
