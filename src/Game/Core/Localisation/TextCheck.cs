/*
 * Checks a folder of language files and collects what is wrong as mistakes with file and line. The
 * constructor does all the work: it reads the English original first, then each supported
 * language, whose texts are compared with the original of the same key. Both readers pass a text
 * to the one method that knows the rules, and it names the first rule broken. Afterwards the
 * tables stay as they are, for the list of mistakes and for writing out a language in full.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Tavro.Core;

public readonly record struct TextMistake(string File, int Line, string Message)
{
    public override string ToString() => $"{File}:{Line}: {Message}";
}

/// <summary>
/// Holds the languages of a folder against the English original, whose lines also say how long each text may be and where it stands. What a language
/// lacks is shown in English.
/// </summary>
public sealed partial class TextCheck
{
    const string OriginalFile = $"{nameof(LanguageType.English)}.txt";

    /// <param name="Text">What the others translate.</param>
    /// <param name="Length">How many letters have room.</param>
    sealed record Original(string Text, int Length);

    /// <summary>
    /// Also the starting point for finding the drawings of the icons.
    /// </summary>
    readonly string folder;
    readonly List<TextMistake> mistakes = [];

    /// <summary>Null behind a key whose line cannot be read.</summary>
    readonly Dictionary<string, Original?> originals = new(StringComparer.Ordinal);

    readonly Dictionary<LanguageType, Dictionary<string, string>> translations = [];

    public TextCheck(string folder)
    {
        // The originals must be there before any translation is read, because each translated line
        // is looked up among them.
        this.folder = folder;
        ReadOriginals();
        // Sorted by name, so that the mistakes come in the same order whatever order the disk
        // gives.
        foreach (var name in Directory.EnumerateFiles(folder, "*.txt").Select(Path.GetFileName).Order(StringComparer.Ordinal))
            if (!Enum.TryParse<LanguageType>(Path.GetFileNameWithoutExtension(name), out var language) || !LanguageManager.CheckSupport(language))
                Wrong(name!, 1, $"The game can be played in {string.Join(", ", LanguageManager.LanguageSupported)}.");
            else if (name != OriginalFile)
                translations[language] = ReadTranslation(name!);
    }

    public IReadOnlyList<TextMistake> Mistakes => mistakes;

    /// <summary>A language's whole table, with the original where nobody has translated yet.</summary>
    public string Complete(LanguageType language)
    {
        // Null for a language without a file, and for English, which is never put among the
        // translations; the whole table is then the original.
        var texts = translations.GetValueOrDefault(language);
        var table = new StringBuilder();
        // Only a missing key falls back to the original: a translation that is there but empty
        // stays empty.
        foreach (var (key, original) in originals)
            table.Append(key).Append('\t').Append(texts?.GetValueOrDefault(key) ?? original?.Text).Append('\n');
        return table.ToString();
    }

    void ReadOriginals()
    {
        var number = 0;
        foreach (var line in File.ReadLines(Path.Combine(folder, OriginalFile)))
        {
            // Counted before any line is skipped, so that a mistake points to the line an editor
            // shows.
            number++;
            var columns = line.Split('\t');
            if (columns.Length == 1) continue;
            // A line that does not fit still enters its key, with null, so that translations of it
            // are not reported as unknown as well.
            var original = columns is [_, var text, var length, _] && int.TryParse(length, out var most) ? new Original(text, most) : null;
            if (!originals.TryAdd(columns[0], original)) Wrong(OriginalFile, number, $"'{columns[0]}' is here twice.");
            else if (original is null) Wrong(OriginalFile, number, "A line is a key, its text, how many letters have room, and where it stands.");
            else if (MistakeIn(original.Text, original) is { } mistake) Wrong(OriginalFile, number, $"'{columns[0]}' {mistake}");
        }
    }

    Dictionary<string, string> ReadTranslation(string name)
    {
        var texts = new Dictionary<string, string>(StringComparer.Ordinal);
        var number = 0;
        foreach (var line in File.ReadLines(Path.Combine(folder, name)))
        {
            number++;
            if (!LanguageData.TryRead(line, out var keyPart, out var textPart))
            {
                // A line without a separator is normally a remark, and passes. If its first word
                // is a known key, a tab was probably mistyped; the key is entered as empty.
                if (line.Split(' ') is [var first, _, ..] && originals.ContainsKey(first) && texts.TryAdd(first, ""))
                    Wrong(name, number, $"Behind '{first}' stands a blank in the place of a tab.");
                continue;
            }
            var (key, text) = (keyPart.ToString(), textPart.ToString());
            if (!texts.TryAdd(key, text)) Wrong(name, number, $"'{key}' is here twice.");
            else if (!originals.TryGetValue(key, out var original)) Wrong(name, number, $"Nobody shows '{key}': {OriginalFile} does not have it.");
            else if (original is not null && MistakeIn(text, original) is { } mistake) Wrong(name, number, $"'{key}' {mistake}");
        }
        return texts;
    }

    string? MistakeIn(string text, Original original)
    {
        // The original may leave none out either: code gives them in a row.
        var values = Enumerable.Range(0, ValuesIn(original.Text).DefaultIfEmpty(-1).Max() + 1).ToArray();
        // Order and repetition are free, as sets are compared. An original with {0} and {2} asks
        // for 0, 1 and 2, and so fails against itself.
        if (!ValuesIn(text).ToHashSet().SetEquals(values) || !Parses(text, values.Length))
            return values.Length == 0 ? "has no values to name."
                : $"has to name {string.Join(", ", values.Select(static value => $"{{{value}}}"))}, and no others.";
        // Colours take no room, so they go before the letters are counted, and any bracket left
        // over is a broken one.
        var plain = Tag().Replace(text, "");
        if (plain.AsSpan().IndexOfAny('[', ']') >= 0) return "has a bracket that is neither a colour like [FFD59A] nor its end, [-].";
        // Both lists are sorted, so a translation may move its icons but must show each as often
        // as the original.
        if (!Icons(text).SequenceEqual(Icons(original.Text))) return $"has to show the icons {string.Join(' ', Icons(original.Text))}.";
        if (Icons(text).FirstOrDefault(IsUnknown) is { } icon) return $"shows {icon}, which nobody has drawn.";
        // An icon counts as one letter and a value as it is written: "[FFD59A]{0}[-] :gold:"
        // becomes "{0} #", which is 5. An accent that is a character of its own adds nothing.
        var length = new StringInfo(Icon().Replace(plain, "#")).LengthInTextElements;
        return length > original.Length ? $"has {length} letters where {original.Length} have room." : null;
    }

    static IEnumerable<int> ValuesIn(string text) => Value().Matches(text).Select(static match => int.Parse(match.Groups[1].Value));

    /// <summary>Only where the drawings lie beside the texts.</summary>
    bool IsUnknown(string icon) => Path.Combine(folder, "../art/interface/icons") is var drawings && Directory.Exists(drawings)
        && !File.Exists(Path.Combine(drawings, GameWorld.PictureOf(icon.Trim(':')) + ".svg"));

    static IEnumerable<string> Icons(string text) => Icon().Matches(text).Select(match => match.Value).Order(StringComparer.Ordinal);

    static bool Parses(string text, int values)
    {
        try
        {
            // Finds what the pattern for values passes over, such as a single brace left open,
            // which would otherwise fail only when the text is formatted.
            return CompositeFormat.Parse(text).MinimumArgumentCount <= values;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    void Wrong(string file, int line, string message) => mistakes.Add(new TextMistake(file, line, message));

    /// <summary>
    /// A format behind the number is allowed, as in {0:00}; a doubled brace, as in {{0}}, is plain
    /// text and no value.
    /// </summary>
    [GeneratedRegex(@"(?<!\{)\{(\d+)[^{}]*\}")]
    private static partial Regex Value();

    [GeneratedRegex(@"\[(-|[0-9A-Fa-f]{6}|[0-9A-Fa-f]{8})\]")]
    private static partial Regex Tag();

    [GeneratedRegex(":[a-z_0-9]+:")]
    private static partial Regex Icon();
}
