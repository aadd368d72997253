namespace Tavro.Engine;

/// <summary>
/// A line of an authored text that says something: animations, clips, looks, sounds, curves and scripts are all
/// read this way. A comment is a # between blanks, so that #ffd59a and F#m can be written.
/// </summary>
public sealed record SourceLine(string File, int Number, string Text, bool Indented)
{
    public string[] Words { get; } = Text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    public static List<SourceLine> Read(string file, string text)
    {
        var lines = new List<SourceLine>();
        foreach (var (i, line) in text.Split('\n').Index())
            if ($" {line.TrimEnd()} ".Split(" # ")[0].Trim() is { Length: > 0 } said)
                lines.Add(new SourceLine(file, i + 1, said, char.IsWhiteSpace(line[0])));
        return lines;
    }

    public SourceError Wrong(string mistake, Exception? cause = null) => new(File, Number, mistake, cause);
}
