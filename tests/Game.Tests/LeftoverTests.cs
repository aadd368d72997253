using System.Text.RegularExpressions;
using Tavro.Developer;

namespace Tavro.Tests;

/// <summary>
/// Whatever lies in <c>content</c> is asked for by somebody. Names are often put together, so a text with a hole, as in <c>$"arena/rank-{rank}"</c>
/// or <c>"enemy-" + id</c>, asks for all that fit; behind the name of a folder the rest has to be asked for as well.
/// </summary>
public sealed partial class LeftoverTests
{
    const char Hole = '\0';

    static readonly string root = Path.GetFullPath(Path.Combine(Content.DefaultFolder, "../.."));

    /// <summary>Whole names, beginnings of names, and names with holes, as somebody asks for them.</summary>
    readonly HashSet<string> words = [], folders = ["Parts/"], holed = [];

    [Fact]
    public void Nothing_authored_is_left_over()
    {
        ReadCode();
        ReadContent();
        var patterns = new Regex($"^(?:{string.Join('|', holed.Select(static text => string.Join("[^/]+", text.Split(Hole).Select(Regex.Escape))))})$");
        var left = from name in Authored() where !IsAsked(name.Name) select $"{name.Kind} {name.Name}";
        Assert.False(left.Any(), "Nobody asks for\n" + string.Join('\n', left.Distinct()));

        bool IsAsked(string name) =>
            words.Contains(name)
            || patterns.IsMatch(name)
            // Gear that grows is a folder to those who ask: its looks are numbered in it.
            || folders.Contains(name + "/")
            || folders.Any(folder => name.StartsWith(folder, StringComparison.Ordinal) && IsAsked(name[folder.Length..]));
    }

    static IEnumerable<(string Kind, string Name)> Authored()
    {
        foreach (var name in Names("content/art", ".svg"))
            if (!name.StartsWith("fighters/")) yield return ("the picture", name);
            else if (!name.Contains("skins/")) yield return ("the figure", Path.GetFileName(name));
        foreach (var text in Texts("content/animations", ".anim"))
            foreach (Match animation in Animation().Matches(text)) yield return ("the animation", animation.Groups[1].Value);
        foreach (var name in Names("content/sound/effects", ".txt")) yield return ("the sound", name);
        foreach (var name in Names("content/sound/music", ".txt")) yield return ("the piece", "music/" + name);
        foreach (var line in File.ReadLines(Path.Combine(root, "content/texts/English.txt")))
            if (line.Contains('\t')) yield return ("the text", line.Split('\t')[0]);
        foreach (var name in Names("content/templates", ".xml"))
            if (!name.StartsWith("Gallery/")) yield return ("the template", name);
    }

    void ReadCode()
    {
        foreach (var type in typeof(GameManager).Assembly.GetTypes().Concat(typeof(DeveloperBuild).Assembly.GetTypes()))
        {
            words.Add(type.Name);
            if (type.IsEnum) words.UnionWith(Enum.GetNames(type));
        }
        foreach (var code in Texts("src/Game", ".cs").Concat(Texts("src/Developer", ".cs")).Concat(Texts("tools/Baker/Tables/Import", ".cs")))
        {
            AddQuoted(code);
            foreach (Match name in NameOf().Matches(code)) words.Add(name.Groups[1].Value);
            foreach (Match atlas in Atlas().Matches(code)) folders.Add(atlas.Groups[1].Value + "/");
        }
    }

    void AddQuoted(string code)
    {
        foreach (Match quoted in Quoted().Matches(code))
        {
            var (follows, isHoled, text, goesOn) = (quoted.Groups[1].Success, quoted.Groups[2].Success, quoted.Groups[3].Value, quoted.Groups[4].Success);
            // What lies in a folder that is named elsewhere has a whole name of its own.
            if (follows) Add(text);
            Add((follows ? $"{Hole}" : "") + text + (goesOn ? $"{Hole}" : ""));
            if (isHoled)
                foreach (Match hole in Braces().Matches(text)) AddQuoted(hole.Value);
        }
    }

    void ReadContent()
    {
        foreach (var template in Texts("content/templates", ".xml").Concat(Texts("src/Developer/templates", ".xml")))
            foreach (Match part in ElementOrValue().Matches(template))
                foreach (var word in part.Value.Split(['"', '<', ',', ' ', '\n'], StringSplitOptions.RemoveEmptyEntries)) Add(word);
        foreach (var table in Texts("content/tables", ".csv"))
            foreach (var cell in Note().Replace(table, "").Split([',', '\n', '~', ';']))
            {
                Add(cell);
                words.Add(cell.ToLowerInvariant().Replace(' ', '_'));
            }
        foreach (var figure in Texts("content/animations", ".anim"))
            foreach (Match other in TakenFrom().Matches(figure)) words.Add(other.Groups[2].Value);
    }

    void Add(string text)
    {
        text = Braces().Replace(text, $"{Hole}");
        if (text.Length > 0 && text[^1] is '/' or '-' or '_') text += Hole;
        // Icons stand in texts between two colons.
        if (!text.Contains(Hole)) words.UnionWith([text, text.Trim(':')]);
        else if (text is [.., '/', Hole] && text.IndexOf(Hole) == text.Length - 1) folders.Add(text[..^1]);
        else if (ThreeLetters().IsMatch(text)) holed.Add(text);
    }

    static IEnumerable<string> Names(string folder, string kind) =>
        from file in Directory.EnumerateFiles(Path.Combine(root, folder), "*" + kind, SearchOption.AllDirectories)
        let name = Path.GetRelativePath(Path.Combine(root, folder), file).Replace('\\', '/')
        where !name.StartsWith("obj/") && !name.StartsWith("bin/")
        select name[..^kind.Length];

    static IEnumerable<string> Texts(string folder, string kind) =>
        Names(folder, kind).Select(name => File.ReadAllText(Path.Combine(root, folder, name + kind)));

    /// <summary>A text in code, with the + and the $ around it. What stands in its braces may have quotes of its own.</summary>
    [GeneratedRegex(@"(\+ )?(\$)?\x22((?:[^\x22{\\\n]|\\.|\{(?:[^{}\x22\n]|\x22[^\x22\n]*\x22)*\}|\{)*)\x22( \+)?")]
    private static partial Regex Quoted();

    [GeneratedRegex(@"nameof\((?:\w+\.)*(\w+)\)")]
    private static partial Regex NameOf();

    [GeneratedRegex(@"SpriteAtlas\b.*new(?: SpriteAtlas)?\(\x22([^\x22]+)\x22\)")]
    private static partial Regex Atlas();

    [GeneratedRegex(@"<\w+|\x22[^\x22]*\x22")]
    private static partial Regex ElementOrValue();

    [GeneratedRegex(@"\{[^{}]*\}")]
    private static partial Regex Braces();

    [GeneratedRegex("[A-Za-z]{3}")]
    private static partial Regex ThreeLetters();

    [GeneratedRegex("(?m)^#.*$")]
    private static partial Regex Note();

    [GeneratedRegex(@"(?m)^anim (\S+)")]
    private static partial Regex Animation();

    /// <summary>An animation that another begins from; one of the same name only changes that of a shared file.</summary>
    [GeneratedRegex(@"(?m)^anim (\S+).* from (?!\1(?:\s|$))(\S+)")]
    private static partial Regex TakenFrom();
}
