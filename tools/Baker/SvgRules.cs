using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace Tavro.Baker;

/// <summary>
/// What a drawing may be written with. The library that draws leaves out whatever it cannot read without a word;
/// here a slip of the pen has a name instead.
/// </summary>
static partial class SvgRules
{
    static readonly HashSet<string> elements =
    [
        "svg", "defs", "g", "use", "path", "rect", "circle", "ellipse", "line", "polyline", "polygon",
        "linearGradient", "radialGradient", "stop", "clipPath", "title", "desc",
    ];

    static readonly HashSet<string> numbers =
    [
        "x", "y", "width", "height", "x1", "y1", "x2", "y2", "cx", "cy", "r", "rx", "ry", "fx", "fy", "offset",
        "opacity", "fill-opacity", "stroke-opacity", "stop-opacity", "stroke-width", "stroke-miterlimit", "stroke-dashoffset",
    ];

    static readonly HashSet<string> others =
    [
        "id", "viewBox", "href", "clip-path", "clip-rule", "clipPathUnits", "fill-rule", "gradientUnits", "spreadMethod",
        "stroke-linecap", "stroke-linejoin",
    ];

    /// <summary>What is wrong with an element, or null.</summary>
    public static string? Mistake(XElement element) => element.Name.Namespace != SvgFile.Svg || elements.Contains(element.Name.LocalName)
        ? null
        : $"<{element.Name.LocalName}> is nothing that the build draws; text and bitmaps belong into paths.";

    /// <summary>What is wrong with an attribute, or null.</summary>
    public static string? Mistake(XAttribute attribute)
    {
        var name = attribute.Name.LocalName;
        if (attribute.IsNamespaceDeclaration || attribute.Name.Namespace != XNamespace.None || others.Contains(name)
            || name.StartsWith("data-", StringComparison.Ordinal) && name is not ("data-look" or "data-stages")) return null;
        var good = name switch
        {
            "data-look" => Looks().IsMatch(attribute.Value),
            "data-stages" => Stages().IsMatch(attribute.Value),
            "d" => IsPath(attribute.Value),
            "fill" or "stroke" or "stop-color" => Paint().IsMatch(attribute.Value),
            "transform" or "gradientTransform" => IsTransform(attribute.Value),
            "points" or "stroke-dasharray" => attribute.Value == "none" || CountNumbers(attribute.Value) > 0,
            _ when numbers.Contains(name) => Number().IsMatch(attribute.Value),
            _ => (bool?)null,
        };
        var value = attribute.Value.Length < 60 ? attribute.Value : attribute.Value[..60] + "…";
        return good switch
        {
            null => $"The build knows no attribute '{name}'.",
            false => $"{name}=\"{value}\" cannot be read.",
            true => null,
        };
    }

    static bool IsPath(string data)
    {
        using var path = SKPath.ParseSvgPathData(data);
        return path is not null;
    }

    static bool IsTransform(string text) => Transform().Match(text) is { Success: true } steps
        && steps.Groups["name"].Captures.Zip(steps.Groups["numbers"].Captures).All(static step => (step.First.Value, CountNumbers(step.Second.Value))
            is ("matrix", 6) or ("translate" or "scale", 1 or 2) or ("rotate", 1 or 3) or ("skewX" or "skewY", 1));

    /// <summary>0 unless all stand apart: outside of paths the library reads 14-88 as one number, and that as nothing.</summary>
    static int CountNumbers(string text)
    {
        var words = text.Split([' ', ',', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries);
        return Array.TrueForAll(words, static word => float.TryParse(word, out _)) ? words.Length : 0;
    }

    [GeneratedRegex(@"^(none|#[0-9a-fA-F]{3}|#[0-9a-fA-F]{6}|url\(#[^)]+\))$")]
    private static partial Regex Paint();

    [GeneratedRegex(@"^[-+]?(\d+\.?\d*|\.\d+)%?$")]
    private static partial Regex Number();

    [GeneratedRegex(@"^\d+(-\d*)?$")]
    private static partial Regex Looks();

    [GeneratedRegex(@"^\d+(-\d+)?( \d+(-\d+)?)*$")]
    private static partial Regex Stages();

    [GeneratedRegex(@"^\s*((?<name>\w+)\s*\((?<numbers>[^)]*)\)[\s,]*)+$")]
    private static partial Regex Transform();
}
