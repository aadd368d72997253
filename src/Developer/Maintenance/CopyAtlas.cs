using System.Text.RegularExpressions;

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
            File.WriteAllText(target, EndOfRoot.Replace(Border.Replace(drawing, ""), border, 1));
            Log.Info($"{atlasAfter}/{name} has the borders of {atlasBefore}/{name}");
        }
    }

    string[] DrawingsOf(string atlas)
    {
        var folder = Path.Combine(sources, "art", atlas);
        if (atlas != "" && Directory.Exists(folder)) return Directory.GetFiles(folder, "*.svg");
        Log.Error($"There is no atlas '{atlas}'.");
        return [];
    }
}
