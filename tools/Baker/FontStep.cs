using System.Reflection;

namespace Tavro.Baker;

/// <summary>Takes the game's typeface out of the package that it comes in.</summary>
public sealed class FontStep : IBakeStep
{
    public string Name => "fonts";

    public int Version => 1;

    public IEnumerable<BakeJob> Plan(SourceFolder content)
    {
        var package = Assembly.Load("Avalonia.Fonts.Inter");
        yield return new BakeJob($"inter-{package.GetName().Version}", [], output => Unpack(package, output));
    }

    /// <summary>
    /// The package keeps its files in one resource: the length of a list, then the list (a version, a count, and for
    /// each file its path, place and size), then the files one after the other.
    /// </summary>
    static void Unpack(Assembly package, BakeOutput output)
    {
        using var reader = new BinaryReader(package.GetManifestResourceStream("!AvaloniaResources")
            ?? throw new InvalidDataException("The package of the typeface holds no files."));
        var start = reader.ReadInt32() + sizeof(int);
        if (reader.ReadInt32() != 2) throw new InvalidDataException("The package of the typeface keeps its files in a new way.");
        var files = new (string Path, int Place, int Size)[reader.ReadInt32()];
        for (var i = 0; i < files.Length; i++) files[i] = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());
        foreach (var (path, place, size) in files)
        {
            if (!path.EndsWith(".ttf", StringComparison.Ordinal)) continue;
            reader.BaseStream.Position = start + place;
            output.Write($"fonts/{Path.GetFileName(path)}", stream => stream.Write(reader.ReadBytes(size)));
        }
    }
}
