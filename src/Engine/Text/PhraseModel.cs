using System.Text.Json;

namespace Tavro.Engine;

/// <summary>
/// Tells where a new word or phrase begins in a script without blanks, from the letters around the place.
/// The weights are those of BudouX (Apache licence 2.0, Google).
/// </summary>
sealed class PhraseModel
{
    static readonly Lazy<PhraseModel> thai = new(() => new PhraseModel("th"));
    static readonly Lazy<PhraseModel> japanese = new(() => new PhraseModel("ja"));

    /// <summary>Which letters each group of weights looks at: the first one's distance from the place, and how many.</summary>
    static readonly (string Name, int From, int Length)[] groups =
    [
        ("UW1", -3, 1), ("UW2", -2, 1), ("UW3", -1, 1), ("UW4", 0, 1), ("UW5", 1, 1), ("UW6", 2, 1),
        ("BW1", -2, 2), ("BW2", -1, 2), ("BW3", 0, 2),
        ("TW1", -3, 3), ("TW2", -2, 3), ("TW3", -1, 3), ("TW4", 0, 3),
    ];

    readonly Dictionary<string, int>.AlternateLookup<ReadOnlySpan<char>>[] weights;
    readonly int half;

    PhraseModel(string language)
    {
        using var file = typeof(PhraseModel).Assembly.GetManifestResourceStream("Phrases." + language)!;
        var known = JsonSerializer.Deserialize<Dictionary<string, Dictionary<string, int>>>(file)!;
        weights = [.. groups.Select(group => known.GetValueOrDefault(group.Name, []).GetAlternateLookup<ReadOnlySpan<char>>())];
        half = known.Values.Sum(group => group.Values.Sum()) / 2;
    }

    public static PhraseModel Thai => thai.Value;
    public static PhraseModel Japanese => japanese.Value;

    /// <summary>Makes good places of the poor ones where something new begins.</summary>
    public void Improve(ReadOnlySpan<char> text, Span<LineBreak> breaks)
    {
        for (var i = 1; i < text.Length; i++)
            if (breaks[i] == LineBreak.Poor && Begins(text, i))
                breaks[i] = LineBreak.Good;
    }

    bool Begins(ReadOnlySpan<char> text, int place)
    {
        var score = -half;
        for (var i = 0; i < groups.Length; i++)
        {
            var from = place + groups[i].From;
            if (from < 0 || from + groups[i].Length > text.Length) continue;
            if (weights[i].TryGetValue(text.Slice(from, groups[i].Length), out var weight)) score += weight;
        }
        return score > 0;
    }
}
