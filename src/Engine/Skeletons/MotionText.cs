using System.Globalization;

namespace Tavro.Engine;

/// <summary>One word of an animation file and where it stands.</summary>
readonly record struct Word(string Text, string File, int Line)
{
    public SourceError Wrong(string message) => new(File, Line, message);

    public bool IsNumber => float.TryParse(Text, NumberStyles.Float, CultureInfo.InvariantCulture, out _);

    public float Number => float.TryParse(Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
        ? number
        : throw Wrong($"'{Text}' is no number.");

    /// <summary>A moment or a length in frames, or in seconds with an s behind it.</summary>
    public float Seconds => Text.EndsWith('s') ? (this with { Text = Text[..^1] }).Number : Number / Clock.StepsPerSecond;
}

/// <summary>A line with everything that was written under it. <paramref name="Size"/> stretches its distances.</summary>
sealed record Statement(Word[] Words, List<Word[]> Body, float Size)
{
    public Word Head => Words[0];
}

/// <summary>
/// An animation file as statements: a line at the margin begins one, indented lines belong to it. Files that are
/// used come first, so that whatever stands below them can replace what they say.
/// </summary>
static class MotionText
{
    static readonly HashSet<string> bodyWords = ["wave", "late", "copy", "drop"];

    public static List<Statement> Read(string file, Func<string, string?> find)
    {
        var statements = new List<Statement>();
        Add(new Word(file, file, 1), 1, find, statements, []);
        return statements;
    }

    static void Add(Word name, float size, Func<string, string?> find, List<Statement> statements, List<string> open)
    {
        if (open.Contains(name.Text)) throw name.Wrong($"{name.Text} uses itself.");
        var text = find(name.Text) ?? throw name.Wrong($"There is no file '{name.Text}'.");
        open.Add(name.Text);
        var current = default(Statement);
        foreach (var line in SourceLine.Read(Figure.AnimationFile(name.Text), text))
        {
            var words = Array.ConvertAll(line.Words, word => new Word(word, line.File, line.Number));
            if (!line.Indented)
            {
                current = null;
                if (words[0].Text == "use") Add(Use(words, out var scale), size * scale, find, statements, open);
                else statements.Add(current = new Statement(words, [], size));
            }
            else if (current is null) throw words[0].Wrong("Nothing stands above this indented line.");
            else if (current.Head.Text == "anim" && (IsMoment(words[0].Text) || bodyWords.Contains(words[0].Text))) current.Body.Add(words);
            else if (current.Body.Count > 0) current.Body[^1] = [.. current.Body[^1], .. words];
            else current.Body.Add(words);
        }
        open.Remove(name.Text);
    }

    static Word Use(Word[] words, out float scale)
    {
        if (words.Length is not (2 or 4) || words.Length == 4 && words[2].Text != "size") throw words[0].Wrong("Expected: use FILE, or use FILE size 1.4.");
        scale = words.Length == 4 ? words[3].Number : 1;
        return words[1];
    }

    public static bool IsMoment(string word) => char.IsDigit(word[0]) || word[0] == '+' && word.Length > 1;
}
