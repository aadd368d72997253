using System.Reflection;
using SkiaSharp;

namespace Tavro.Engine;

/// <summary>The game's own face. Its files lie in the resources of a library that is packed into this one unread.</summary>
static class InterFont
{
    static readonly Lazy<Dictionary<string, SKData>> files = new(ReadFiles);

    static readonly (int Weight, string File)[] weights =
        [(100, "Thin"), (300, "Light"), (400, "Regular"), (500, "Medium"), (600, "SemiBold"), (700, "Bold")];

    /// <summary>The heaviest file; what shall be heavier is made so when it is drawn.</summary>
    public const int Heaviest = 700;

    public static SKTypeface Load(int weight)
    {
        var nearest = weights.MinBy(known => Math.Abs(known.Weight - weight));
        return SKTypeface.FromData(files.Value[$"/Assets/Inter-{nearest.File}.ttf"]);
    }

    static Dictionary<string, SKData> ReadFiles()
    {
        using var packed = typeof(InterFont).Assembly.GetManifestResourceStream("Inter")!;
        var library = new byte[packed.Length];
        packed.ReadExactly(library);
        using var resources = Assembly.Load(library).GetManifestResourceStream("!AvaloniaResources")!;
        // An index of names, offsets and lengths stands before the files themselves.
        using var reader = new BinaryReader(resources);
        var start = reader.ReadInt32() + sizeof(int);
        if (reader.ReadInt32() != 2) throw new InvalidDataException("The packed fonts have a new format.");
        var entries = new (string Name, int Offset, int Length)[reader.ReadInt32()];
        for (var i = 0; i < entries.Length; i++) entries[i] = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());
        return entries.ToDictionary(entry => entry.Name, entry =>
        {
            resources.Position = start + entry.Offset;
            return SKData.Create(resources, entry.Length);
        });
    }
}
