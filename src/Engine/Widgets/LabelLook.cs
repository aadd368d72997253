namespace Tavro.Engine;

/// <summary>A named way of writing ("title", "number"), authored once for all screens.</summary>
public sealed class LabelLook(string name, TextStyle style) : IAsset
{
    public string Name => name;
    public TextStyle Style => style;

    /// <summary>
    /// Reads a file of looks, a line each; one may begin as another that stands above it:
    /// <code>
    /// body   size=20 weight=600
    /// title  like=body size=34 outlineWidth=3
    /// </code>
    /// </summary>
    /// <exception cref="SourceError">names the file and line.</exception>
    public static Dictionary<string, LabelLook> Read(string file, string text)
    {
        var looks = new Dictionary<string, LabelLook>();
        foreach (var line in SourceLine.Read(file, text))
        {
            try
            {
                var (name, style) = (line.Words[0], new TextStyle());
                foreach (var word in line.Words[1..]) style = Set(style, word, looks);
                if (!looks.TryAdd(name, new LabelLook(name, style))) throw line.Wrong($"There are two looks '{name}'.");
            }
            catch (FormatException mistake)
            {
                throw line.Wrong(mistake.Message);
            }
        }
        return looks;
    }

    static TextStyle Set(TextStyle style, string word, Dictionary<string, LabelLook> looks)
    {
        if (word.Split('=') is not [var name, var value]) throw new FormatException($"'{word}' is not name=value.");
        if (name == "like")
            return looks.TryGetValue(value, out var other) ? other.Style with { } : throw new FormatException($"No look '{value}' stands above.");
        var member = Members.Find(typeof(TextStyle), name) ?? throw new FormatException($"A text style has no '{name}'.");
        member.Set(style, Values.Read(member.Type, value));
        return style;
    }
}
