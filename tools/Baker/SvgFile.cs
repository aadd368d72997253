using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using System.Xml;
using SkiaSharp;
using Svg.Skia;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>One drawing, checked for the mistakes that would only be seen on the screen. Its attributes are read with their line.</summary>
public sealed partial class SvgFile
{
    public static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    readonly string path;

    SvgFile(string path, XElement root)
    {
        this.path = path;
        Root = root;
        if (root.Name != Svg + "svg") throw Error(root, "This is no SVG drawing.");
        var box = Numbers(root, "viewBox", 4) ?? throw Error(root, "The drawing needs a viewBox.");
        (Corner, Size) = (new Vector2(box[0], box[1]), new Vector2(box[2], box[3]));
        if (Size.X <= 0 || Size.Y <= 0 || box.Any(number => number != MathF.Round(number)))
            throw Error(root, "The viewBox must be whole numbers, the last two above zero.");
        foreach (var element in root.DescendantsAndSelf())
        {
            if (SvgRules.Mistake(element) is { } strange) throw Error(element, strange);
            foreach (var attribute in element.Attributes())
                if (SvgRules.Mistake(attribute) is { } mistake) throw Error(attribute, mistake);
        }
        CheckNames();
        CheckParts();
        Way = root.Descendants().FirstOrDefault(static element => element.Attribute("data-stages") is not null) is { } way ? new Way(this, way) : null;
        LineTheWay();
    }

    public XElement Root { get; }

    /// <summary>The upper left corner of the viewBox, y down as everywhere in the file.</summary>
    public Vector2 Corner { get; }

    public Vector2 Size { get; }

    /// <summary>The road of a map; null for any other drawing.</summary>
    internal Way? Way { get; }

    public SKRectI Box => SKRectI.Create((int)Corner.X, (int)Corner.Y, (int)Size.X, (int)Size.Y);

    /// <summary>Which look of a thing that grows this is; null for any other drawing.</summary>
    public int? Look { get; private init; }

    /// <summary>What the names of its pictures begin with.</summary>
    public string Name => path["art/".Length..^".svg".Length] + (Look is { } look ? $"/{look}" : "");

    /// <summary>Everything that can be seen, back to front.</summary>
    public IEnumerable<XElement> Shapes => Root.Elements().Where(shape => shape.Name != Svg + "defs");

    /// <summary>A fighter's body parts, back to front; empty for any other drawing.</summary>
    public IReadOnlyList<XElement> Parts => [.. Shapes.Where(IsPart)];

    /// <param name="look">Leaves out what belongs to other looks of a thing that grows; null takes everything.</param>
    public static SvgFile Load(SourceFolder content, string path, int? look = null)
    {
        try
        {
            var root = XDocument.Load(content.FullPath(path), LoadOptions.SetLineInfo).Root!;
            if (look is { } number) root.Descendants().Where(element => !Shows(element, number)).ToList().ForEach(static element => element.Remove());
            return new SvgFile(path, root) { Look = look };
        }
        catch (XmlException mistake)
        {
            throw new SourceError(path, mistake.LineNumber, mistake.Message);
        }
    }

    /// <summary>A drawing that grows once for each of its looks, any other once.</summary>
    public static IReadOnlyList<SvgFile> LoadLooks(SourceFolder content, string path)
    {
        var whole = Load(content, path);
        return whole.Numbers(whole.Root, "data-looks", 1) is [var looks]
            ? [.. Enumerable.Range(0, (int)looks).Select(look => Load(content, path, look))] : [whole];
    }

    /// <summary>Some of its shapes as Skia draws them, the view's corner at zero.</summary>
    public SKPicture Draw(IEnumerable<XElement> shapes, SKRectI view)
    {
        // The whole drawing's definitions and coordinates stay, so a gradient over several parts keeps its run.
        var root = new XElement(Root.Name,
            Root.Attributes().Where(attribute => attribute.Name.LocalName is not ("width" or "height" or "viewBox")),
            new XAttribute("width", view.Width), new XAttribute("height", view.Height),
            new XAttribute("viewBox", FormattableString.Invariant($"{view.Left} {view.Top} {view.Width} {view.Height}")),
            Root.Elements(Svg + "defs"), shapes);
        using var svg = new SKSvg();
        try
        {
            if (svg.FromSvg(root.ToString(SaveOptions.DisableFormatting)) is null) throw new InvalidDataException("nothing to draw");
            // A copy of its own: what was read for it is many times as large.
            return svg.SkiaModel.ToSKPicture(svg.Model)!;
        }
        catch (Exception mistake) when (mistake is not OutOfMemoryException)
        {
            throw Error(shapes.FirstOrDefault() ?? Root, $"This cannot be drawn: {mistake.Message}");
        }
    }

    /// <summary>data-look="3", "3-8" or "3-" names the looks that an element is part of; without it all are.</summary>
    static bool Shows(XElement element, int look)
    {
        if (element.Attribute("data-look")?.Value.Split('-') is not { } range) return true;
        return look >= int.Parse(range[0], CultureInfo.InvariantCulture)
            && (range[^1].Length == 0 || look <= int.Parse(range[^1], CultureInfo.InvariantCulture));
    }

    public SourceError Error(XObject where, string message) => new(path, ((IXmlLineInfo)where).LineNumber, message);

    /// <summary>An attribute that holds so many numbers; null where it is missing.</summary>
    public float[]? Numbers(XElement element, string attribute, int count)
    {
        if (element.Attribute(attribute) is not { } found) return null;
        var parts = found.Value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[count];
        var good = parts.Length == count;
        for (var i = 0; good && i < count; i++) good = float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]);
        return good ? numbers : throw Error(found, $"{attribute} must be {count} number(s), not '{found.Value}'.");
    }

    static bool IsPart(XElement shape) => shape.Attribute("data-bone") is not null;

    /// <summary>What says data-at="stages" stands at every stage, the further ones behind.</summary>
    void LineTheWay()
    {
        foreach (var shape in Root.Elements().Where(static shape => shape.Attribute("data-at") is not null).ToList())
            shape.ReplaceWith((Way ?? throw Error(shape, "There is no way with data-stages to stand at.")).Stages.OrderBy(static place => place.Y)
                .Select(place => new XElement(Svg + "g", new XAttribute("transform", FormattableString.Invariant($"translate({place.X} {place.Y})")), shape)));
    }

    void CheckNames()
    {
        var known = new Dictionary<string, XElement>(StringComparer.Ordinal);
        foreach (var element in Root.DescendantsAndSelf())
            if (element.Attribute("id") is { } id && !known.TryAdd(id.Value, element))
                throw Error(id, $"The id '{id.Value}' is used twice, first in line {((IXmlLineInfo)known[id.Value]).LineNumber}.");
        foreach (var attribute in Root.DescendantsAndSelf().Attributes())
        {
            var name = attribute.Name.LocalName == "href" && attribute.Value.StartsWith('#') ? attribute.Value[1..]
                : Link().Match(attribute.Value) is { Success: true } link ? link.Groups[1].Value : null;
            if (name is not null && !known.ContainsKey(name)) throw Error(attribute, $"Nothing here has the id '{name}'.");
        }
    }

    void CheckParts()
    {
        if (!Shapes.Any(IsPart)) return;
        foreach (var part in Shapes)
        {
            if (!IsPart(part)) throw Error(part, "This stands outside of all body parts: it needs a group with data-bone.");
            if (part.Attribute("id") is null) throw Error(part, "A body part needs an id.");
            if (Numbers(part, "data-pivot", 2) is null)
                throw Error(part, $"The part '{part.Attribute("id")!.Value}' needs data-pivot=\"x y\", its joint.");
        }
    }

    [GeneratedRegex(@"url\(#([^)]+)\)")]
    private static partial Regex Link();
}
