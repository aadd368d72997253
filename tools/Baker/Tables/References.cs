using System.Text.RegularExpressions;
using Tavro.Core;

namespace Tavro.Baker.Tables;

/// <summary>What tables may name outside of themselves.</summary>
sealed class References
{
    readonly SourceFolder content;
    readonly Dictionary<string, string> texts = [];
    readonly HashSet<string> drawings, templates, animations;

    public References(SourceFolder content)
    {
        this.content = content;
        foreach (var line in content.In("texts", "/English.txt").SelectMany(english => content.ReadText(english).Split('\n')))
            if (line.Split('\t') is [var key, var text, ..])
                texts.TryAdd(key, text);
        drawings = Names("art", ".svg");
        templates = Names("templates", ".xml");
        animations = Names("animations", ".anim");
        Sounds.UnionWith(Names("sound", ".txt").Select(static name => name.Replace("effects/", "")));

        HashSet<string> Names(string folder, string kind) => [.. content.In(folder, kind).Select(file => file[(folder.Length + 1)..^kind.Length])];
    }

    /// <summary>What players read in English, by key.</summary>
    public IReadOnlyDictionary<string, string> Texts => texts;

    public bool HasFighter(string name) =>
        drawings.Any(drawing => drawing.StartsWith("fighters/", StringComparison.Ordinal) && drawing.EndsWith("/" + name, StringComparison.Ordinal));

    public bool HasTemplate(string name) => templates.Contains(name);

    /// <summary>Among those that stand in the hero's own file, as a skill's do.</summary>
    public bool HasOwnAnimation(int hero, string name) =>
        Regex.IsMatch(content.ReadText($"animations/hero-{hero}.anim"), $@"(?m)^anim {Regex.Escape(name)}\s");

    public bool HasAnimations(string figure) => animations.Contains(figure);

    /// <summary>Music with its folder, effects without.</summary>
    public HashSet<string> Sounds { get; } = [];

    /// <summary>Fighters are drawn in parts and gear in looks, each a picture below the drawing's name.</summary>
    public bool HasPicture(string name) => drawings.Contains(name)
        || (name.StartsWith("fighters/", StringComparison.Ordinal) || name.StartsWith("items/gear/", StringComparison.Ordinal))
        && drawings.Contains(name[..name.LastIndexOf('/')]);
}
