namespace Tavro.Engine;

/// <summary>Guesses what somebody meant who has written a word that there is not.</summary>
public static class Spelling
{
    const int MostSlips = 3, EasilyRead = 12;

    /// <summary>A question behind a complaint, or nothing where no word is written nearly the same.</summary>
    public static string Near(IEnumerable<string> words, string word) => Nearest(words, word) is { } near ? $"; is it {near}?" : "";

    /// <summary>Complains of a word that should be one of these. Of many only the one that was probably meant is told.</summary>
    public static string NoneOf(IReadOnlyCollection<string> words, string word) =>
        words.Count > EasilyRead && Nearest(words, word) is { } near ? $"there is no '{word}'; is it {near}?"
            : $"'{word}' is none of {string.Join(", ", words)}";

    static string? Nearest(IEnumerable<string> words, string word) =>
        words.Select(other => (Word: other, Slips: Slips(other.ToLowerInvariant(), word.ToLowerInvariant())))
            .Where(other => other.Slips <= Math.Min(MostSlips, word.Length / 2)).OrderBy(static other => other.Slips).FirstOrDefault().Word;

    /// <summary>How many letters have to be added, taken away or changed.</summary>
    static int Slips(string a, string b)
    {
        var before = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var now = new int[b.Length + 1];
            now[0] = i;
            for (var j = 1; j <= b.Length; j++)
                now[j] = Math.Min(Math.Min(now[j - 1], before[j]) + 1, before[j - 1] + (a[i - 1] == b[j - 1] ? 0 : 1));
            before = now;
        }
        return before[^1];
    }
}
