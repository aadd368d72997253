using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Tavro.Core;

public readonly record struct TextMistake(string File, int Line, string Message)
{
    public override string ToString() => $"{File}:{Line}: {Message}";
}

/// <summary>
/// Holds the languages of a folder against its "arguments.tsv", which says of every key how many values its text
/// names, how long it may be and where it stands. What a language lacks is shown in English.
/// </summary>
public sealed partial class TextCheck
{
    public const string Arguments = "arguments.tsv";

    const LanguageType Original = LanguageType.English;

    sealed record Place(int Values, int Length, int Line);

    readonly string folder;
    readonly List<TextMistake> mistakes = [];
    /// <summary>Null behind a key whose line cannot be read.</summary>
    readonly Dictionary<string, Place?> places = new(StringComparer.Ordinal);
    readonly Dictionary<string, string> original;
    readonly Dictionary<LanguageType, Dictionary<string, string>> translations = [];

    public TextCheck(string folder)
    {
        this.folder = folder;
        ReadPlaces();
        original = Read($"{Original}.txt", null);
        foreach (var (key, place) in places)
            if (place is not null && !original.ContainsKey(key)) Wrong(Arguments, place.Line, $"{Original} has no text '{key}'.");
        foreach (var name in Directory.EnumerateFiles(folder, "*.txt").Select(Path.GetFileName).Order(StringComparer.Ordinal))
            if (!Enum.TryParse<LanguageType>(Path.GetFileNameWithoutExtension(name), out var language) || !LanguageManager.CheckSupport(language))
                Wrong(name!, 1, $"The game can be played in {string.Join(", ", LanguageManager.LanguageSupported)}.");
            else if (language != Original)
                translations[language] = Read(name!, original);
    }

    public IReadOnlyList<TextMistake> Mistakes => mistakes;

    /// <summary>A language's whole table, with the original where nobody has translated yet.</summary>
    public string Complete(LanguageType language)
    {
        var texts = translations.GetValueOrDefault(language, original);
        var table = new StringBuilder();
        foreach (var key in places.Keys)
            table.Append(key).Append('\t').Append(texts.GetValueOrDefault(key) ?? original.GetValueOrDefault(key)).Append('\n');
        return table.ToString();
    }

    void ReadPlaces()
    {
        var number = 0;
        foreach (var line in File.ReadLines(Path.Combine(folder, Arguments)))
        {
            if (++number == 1 || line.Length == 0) continue;
            if (line.Split('\t') is not [var key, var values, var length, _]
                || !int.TryParse(values, out var count)
                || !int.TryParse(length, out var most))
            {
                Wrong(Arguments, number, "A line is a key, the number of its values, its length and its place.");
                places.TryAdd(line.Split('\t')[0], null);
            }
            else if (!places.TryAdd(key, new Place(count, most, number)))
                Wrong(Arguments, number, $"'{key}' is here twice.");
        }
    }

    Dictionary<string, string> Read(string name, Dictionary<string, string>? translated)
    {
        var texts = new Dictionary<string, string>(StringComparer.Ordinal);
        var number = 0;
        foreach (var line in File.ReadLines(Path.Combine(folder, name)))
        {
            number++;
            if (!LanguageData.TryRead(line, out var keyPart, out var textPart))
            {
                if (line.Split(' ') is [var first, _, ..] && places.ContainsKey(first) && texts.TryAdd(first, ""))
                    Wrong(name, number, $"Behind '{first}' stands a blank in the place of a tab.");
                continue;
            }
            var (key, text) = (keyPart.ToString(), textPart.ToString());
            if (!texts.TryAdd(key, text)) Wrong(name, number, $"'{key}' is here twice.");
            else if (!places.TryGetValue(key, out var place)) Wrong(name, number, $"Nobody shows '{key}': {Arguments} does not have it.");
            else if (place is not null && MistakeIn(text, place, translated?.GetValueOrDefault(key) ?? text) is { } mistake)
                Wrong(name, number, $"'{key}' {mistake}");
        }
        return texts;
    }

    string? MistakeIn(string text, Place place, string translated)
    {
        var values = Enumerable.Range(0, place.Values).ToArray();
        var named = Value().Matches(text).Select(static match => int.Parse(match.Groups[1].Value));
        if (!named.ToHashSet().SetEquals(values) || !Parses(text, values.Length))
            return values.Length == 0 ? "has no values to name."
                : $"has to name {string.Join(", ", values.Select(static value => $"{{{value}}}"))}, and no others.";
        var plain = Tag().Replace(text, "");
        if (plain.AsSpan().IndexOfAny('[', ']') >= 0) return "has a bracket that is neither a colour like [FFD59A] nor its end, [-].";
        if (!Icons(text).SequenceEqual(Icons(translated))) return $"has to show the icons {string.Join(' ', Icons(translated))}.";
        if (Icons(text).FirstOrDefault(IsUnknown) is { } icon) return $"shows {icon}, which nobody has drawn.";
        var length = new StringInfo(Icon().Replace(plain, "#")).LengthInTextElements;
        return length > place.Length ? $"has {length} letters where {place.Length} have room." : null;
    }

    /// <summary>Only where the drawings lie beside the texts.</summary>
    bool IsUnknown(string icon) => Path.Combine(folder, "../art/interface/icons") is var drawings && Directory.Exists(drawings)
        && !File.Exists(Path.Combine(drawings, Stage.PictureOf(icon.Trim(':')) + ".svg"));

    static IEnumerable<string> Icons(string text) => Icon().Matches(text).Select(match => match.Value).Order(StringComparer.Ordinal);

    static bool Parses(string text, int values)
    {
        try
        {
            return CompositeFormat.Parse(text).MinimumArgumentCount <= values;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    void Wrong(string file, int line, string message) => mistakes.Add(new TextMistake(file, line, message));

    [GeneratedRegex(@"(?<!\{)\{(\d+)[^{}]*\}")]
    private static partial Regex Value();

    [GeneratedRegex(@"\[(-|[0-9A-Fa-f]{6}|[0-9A-Fa-f]{8})\]")]
    private static partial Regex Tag();

    [GeneratedRegex(":[a-z_0-9]+:")]
    private static partial Regex Icon();
}
