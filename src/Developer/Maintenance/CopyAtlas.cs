using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Tavro.Developer;

/// <summary>
/// Gives the drawings of one atlas the borders of their namesakes in another, in their authored files. There are no
/// paddings to copy: the build measures a drawing's empty margins by itself.
/// </summary>
public sealed partial class CopyAtlas : Component
{
    public string atlasBefore = "", atlasAfter = "";

    /// <summary>Empty for all.</summary>
    public string spriteName = "";

    /// <summary>The folder of authored files that is written to.</summary>
    [Live] public string sources = Atlases.Sources;

    [GeneratedRegex("""\s+data-slice="[^"]*"(?=[^<>]*>)""")]
    private static partial Regex Border { get; }

    [GeneratedRegex("""(?<=<svg\b[^>]*?)(?=/?>)""")]
    private static partial Regex EndOfRoot { get; }

    public void CopyBorder()
    {
        var originals = DrawingsOf(atlasBefore).ToDictionary(static file => Path.GetFileName(file));
        foreach (var target in DrawingsOf(atlasAfter))
        {
            var name = Path.GetFileNameWithoutExtension(target);
            if (spriteName != "" && name != spriteName || !originals.TryGetValue(Path.GetFileName(target), out var original)) continue;
            var (border, drawing) = (Border.Match(File.ReadAllText(original)).Value, File.ReadAllText(target));
            if (Border.Match(drawing).Value == border) continue;
            if (NumbersOf(original, "data-slice") is [var left, var top, var right, var bottom]
                && NumbersOf(target, "viewBox") is [_, _, var width, var height] && (left + right > width || top + bottom > height))
            {
                // The build would refuse the drawing, and no game would start until it is mended by hand.
                Log.Error($"{atlasAfter}/{name} is too small for the borders of {atlasBefore}/{name}");
                continue;
            }
            File.WriteAllText(target, EndOfRoot.Replace(Border.Replace(drawing, ""), border, 1));
            Log.Info($"{atlasAfter}/{name} has the borders of {atlasBefore}/{name}");
        }
    }

    static float[]? NumbersOf(string drawing, string attribute) => XElement.Load(drawing).Attribute(attribute)?.Value
        .Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(static number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();

    string[] DrawingsOf(string atlas)
    {
        var folder = Path.Combine(sources, "art", atlas);
        if (atlas != "" && Directory.Exists(folder)) return Directory.GetFiles(folder, "*.svg");
        Log.Error($"There is no atlas '{atlas}'.");
        return [];
    }
}
