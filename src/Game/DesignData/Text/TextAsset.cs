namespace Tavro.DesignData;

/// <summary>
/// An authored text by its name. Lines that a tool has made from shorter ones still know the line they were
/// written on, so that a mistake is reported where somebody can mend it.
/// </summary>
public sealed class TextAsset(string name, string text, IReadOnlyList<int>? writtenOn = null)
{
    public string Name => name;
    public string Text => text;

    /// <summary>The line in the file, counted from 1, that this line of the text, counted from 0, comes from.</summary>
    public int LineInFile(int line) => writtenOn is not null && line < writtenOn.Count ? writtenOn[line] : line + 1;
}
