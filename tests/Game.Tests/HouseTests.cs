using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Tavro.Developer;

namespace Tavro.Tests;

/// <summary>Rules of the house that the compiler cannot keep.</summary>
public sealed partial class HouseTests
{
    const int LongestLine = 160;

    static readonly string root = Path.GetFullPath(Path.Combine(Content.DefaultFolder, "../.."));

    static IEnumerable<(string Place, string Text)> Lines(string folder, string pattern) =>
        from file in Directory.EnumerateFiles(Path.Combine(root, folder), pattern, SearchOption.AllDirectories)
        where !file.Contains("/obj/") && !file.Contains("/bin/")
        from line in File.ReadLines(file).Index()
        select ($"{Path.GetRelativePath(root, file)}:{line.Index + 1}", line.Item);

    static IEnumerable<Type> Types => typeof(GameManager).Assembly.GetTypes().Concat(typeof(DeveloperBuild).Assembly.GetTypes());

    static void None(IEnumerable<string> offences) => Assert.False(offences.Any(), string.Join('\n', offences));

    [Fact]
    public void No_line_is_too_long_to_read() => None(
        from line in Lines("content/templates", "*.xml").Concat(Lines("src/Developer/templates", "*.xml"))
            .Concat(((string[])["src", "tests", "tools", "bench"]).SelectMany(static code => Lines(code, "*.cs")))
        where line.Text.Length > LongestLine
        select line.Place);

    /// <summary>Two games in one process, as in these tests, would share it.</summary>
    [Fact]
    public void Nothing_static_changes_outside_a_world_slot() => None(
        from type in Types
        where !type.IsDefined(typeof(CompilerGeneratedAttribute)) && !type.FullName!.Contains('<')
        from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        where !field.IsLiteral && (!field.IsInitOnly || Changes(field.FieldType))
        select $"{type.Name}.{field.Name}");

    static bool Changes(Type type) => type.Namespace == "R3" || type == typeof(Random) || type == typeof(System.Text.StringBuilder)
        || type is { IsClass: true, Namespace: "System.Collections.Generic" } && type.IsAssignableTo(typeof(IEnumerable));

    /// <summary>Templates and the shared usings know a class by its bare name. The moves of the trees in <c>Tavro.AI</c> are a library apart.</summary>
    [Fact]
    public void A_class_name_exists_once() => None(
        from type in Types
        where !type.IsNested && !type.FullName!.Contains('<') && type.Namespace != "Tavro.AI"
        group type.FullName by type.Name into namesakes
        where namesakes.Count() > 1
        select string.Join(" and ", namesakes));

    /// <summary>A key that is put together at run time is told when it is asked for.</summary>
    [Fact]
    public void Every_text_that_code_names_exists()
    {
        var keys = File.ReadLines(Path.Combine(root, "content/texts/English.txt")).Select(static line => line.Split('\t')[0]).ToHashSet();
        None(from line in Lines("src/Game", "*.cs")
             from named in Regex.Matches(line.Text, """(?:GetLocalizedString|(?<![\w.])Text)\("(\w+)"\)""")
             where !keys.Contains(named.Groups[1].Value)
             select $"{line.Place}: {named.Groups[1].Value}");
    }

    /// <summary>The build reads them without any.</summary>
    [Fact]
    public void The_tables_ask_no_player() =>
        None(Lines("src/Game/DesignData", "*.cs").Where(static line => line.Text.Contains(nameof(GameManager))).Select(static line => line.Place));

    /// <summary>A misspelt one would only never be equal.</summary>
    [Fact]
    public void Code_compares_tags_by_their_constants() =>
        None(Lines("src/Game", "*.cs").Where(static line => Regex.IsMatch(line.Text, "\\.Tag (==|!=|is|is not) \"\\w")).Select(static line => line.Place));

    /// <summary>A blow whose '!strike' is misspelt would hurt nobody, and no other test would try it. What code puts into the tree has names, too.</summary>
    [Fact]
    public void Every_event_of_an_animation_is_waited_for()
    {
        var awaited = Lines("src/Game", "*.cs").Where(static line => !line.Place.Contains("/DevTools/"))
            .SelectMany(static line => Regex.Matches(line.Text, @"(?<!Add\()\x22([\w-]+)\x22"))
            .Concat(Lines("content/templates", "*.xml").SelectMany(static line => AwaitedEvents().Matches(line.Text)))
            .SelectMany(static found => found.Groups[1].Value.Split([' ', ','])).ToHashSet();
        None(from line in Lines("content/animations", "*.anim")
             from word in $"{line.Text} ".Split(" # ")[0].Split(' ')
             where word.StartsWith('!') && !awaited.Contains(word[1..])
             select $"{line.Place}: nobody waits for '{word}'");
    }

    /// <summary>The attributes that name an event.</summary>
    [GeneratedRegex(@"\b(?:on|until|\w+At|keyEvent|e_\w+|open\w*|itemSpawn\w*|playSound)=\x22([^\x22]+)\x22")]
    private static partial Regex AwaitedEvents();

    static IEnumerable<(string Place, string Text)> Documents =>
        Lines("docs", "*.md").Concat(File.ReadLines(Path.Combine(root, "README.md")).Select(static text => ("README.md", text)));

    /// <summary>Where a part of a path is to be filled in, it is in capitals: NAME, MapN.</summary>
    [Fact]
    public void Every_file_that_the_documents_name_exists() => None(
        from line in Documents
        from named in Regex.Matches(line.Text, """`((?:src|tests|tools|bench|content|docs)/[\w./-]+)`|\]\(([^)#]+)""")
        let path = named.Groups[1].Success ? named.Groups[1].Value : Path.Combine(Path.GetDirectoryName(line.Place)!, named.Groups[2].Value)
        where !Regex.IsMatch(path, "[A-Z]{2}|[a-z]N(/|$)") && !Path.Exists(Path.Combine(root, path))
        select $"{line.Place}: {path}");

    /// <summary>Names of two words or more, as <c>GameManager</c>; what an example makes up is known from the example.</summary>
    [Fact]
    public void Every_class_and_member_that_the_documents_name_exists()
    {
        var known = ((string[])["src", "tests", "bench", "tools"]).SelectMany(static folder => Lines(folder, "*.cs"))
            .Concat(Lines("content/templates", "*.xml")).Concat(Documents.Select(static line => (line.Place, Text: Quoted().Replace(line.Text, ""))))
            .SelectMany(static line => Names().Matches(line.Text)).Select(static name => name.Value).ToHashSet();
        None(from line in Documents
             from quoted in Quoted().Matches(line.Text)
             from name in Names().Matches(quoted.Value)
             where !quoted.Value.Contains('/') && !known.Contains(name.Value)
             select $"{line.Place}: {name.Value}");
    }

    [GeneratedRegex("`[^`]+`")]
    private static partial Regex Quoted();

    [GeneratedRegex(@"\b[A-Z][a-z]+[A-Z]\w+")]
    private static partial Regex Names();
}
