using System.Collections.Concurrent;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>Draws everything in content/art into atlas pages. What one scene shows lies together: a folder is a group.</summary>
public sealed class PictureStep : IBakeStep
{
    const string Art = "art/", Svg = ".svg";

    public string Name => "pictures";

    public int Version => 7;

    public IEnumerable<BakeJob> Plan(SourceFolder content) =>
        from file in content.In("art", Svg)
        group file by GroupOf(file) into files
        select new BakeJob(files.Key, [.. files], output => Bake(content, files.Key, files, output));

    static string NameOf(string path) => path[Art.Length..^Svg.Length];

    /// <summary>A fight shows one hero, one companion, few spells and traps and one look of each piece of gear: each file there is its own group.</summary>
    static string GroupOf(string path)
    {
        var name = NameOf(path);
        string[] ofOneFile = ["fighters/heroes/", "fighters/companions/", "fighters/status/", "fighters/traps/", "items/gear/"];
        return ofOneFile.Any(folder => name.StartsWith(folder, StringComparison.Ordinal)) ? name : name[..name.LastIndexOf('/')];
    }

    /// <summary>A figure wears one look of its gear at a time, so each of those is a group of its own.</summary>
    static void Bake(SourceFolder content, string group, IEnumerable<string> files, BakeOutput output)
    {
        var drawings = files.SelectMany(file => SvgFile.LoadLooks(content, file));
        foreach (var together in drawings.GroupBy(drawing => drawing is { Look: not null, Parts.Count: > 0 } ? drawing.Name : group))
            Bake(together.Key, together, output);
    }

    static void Bake(string group, IEnumerable<SvgFile> drawings, BakeOutput output)
    {
        var pieces = new List<Piece>();
        var rows = new List<PictureIndex.Series>();
        foreach (var drawing in drawings) Cutter.Cut(drawing, drawing.Name, pieces, rows);
        var painted = new Painter.Result[pieces.Count];
        Parallel.ForEach(Partitioner.Create(0, pieces.Count, 1), range => painted[range.Item1] = Painter.Measure(pieces[range.Item1]));
        var index = new Atlas(group, painted, output).Write();
        index.Rows.AddRange(rows);
        output.Write($"pictures/{group}.index", index.Write);
        foreach (var piece in pieces) piece.Dispose();
    }
}
