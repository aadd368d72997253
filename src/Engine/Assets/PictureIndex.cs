using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// What the build knows about one group of pictures that are loaded together: where each stands in the pages of every
/// resolution, and which of them make an animation or a backdrop. Written by the build, read by <see cref="Content"/>.
/// </summary>
public sealed class PictureIndex
{
    /// <summary>Pixels for each drawing unit in the four sets: windows of 720, 1080, 1440 and 2160 lines.</summary>
    public static readonly float[] Sets = [1, 1.5f, 2, 3];

    const int Format = 2;

    public readonly record struct Spot(int Page, Box Pixels);

    public sealed record Picture(string Name, Vector2 Size, Vector2 Origin, Vector4 Border, Box Painted, Spot[] Spots);

    /// <summary>A rate of zero marks a backdrop, whose pieces are seen all at once.</summary>
    public sealed record Series(string Name, Vector2 Size, float Rate, bool Loops, string[] Pictures);

    public List<Picture> Pictures { get; } = [];

    public List<Series> Rows { get; } = [];

    /// <summary>How many pages each set has.</summary>
    public int[] PageCounts { get; } = new int[Sets.Length];

    /// <summary>The file of one page, below the folder of pictures.</summary>
    public static string PageFile(string group, int set, int page) => $"{group}.{Sets[set] * Screen.Units}p{page}.page";

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream);
        writer.Write(Format);
        foreach (var count in PageCounts) writer.Write(count);
        writer.Write(Pictures.Count);
        foreach (var picture in Pictures)
        {
            writer.Write(picture.Name);
            Write(writer, picture.Size, picture.Origin, new Vector2(picture.Border.X, picture.Border.Y),
                new Vector2(picture.Border.Z, picture.Border.W), picture.Painted.Low, picture.Painted.High);
            foreach (var spot in picture.Spots)
            {
                writer.Write(spot.Page);
                Write(writer, spot.Pixels.Low, spot.Pixels.High);
            }
        }
        writer.Write(Rows.Count);
        foreach (var row in Rows)
        {
            writer.Write(row.Name);
            Write(writer, row.Size, new Vector2(row.Rate, row.Loops ? 1 : 0));
            writer.Write(row.Pictures.Length);
            foreach (var name in row.Pictures) writer.Write(name);
        }
    }

    public static PictureIndex Read(Stream stream)
    {
        using var reader = new BinaryReader(stream);
        if (reader.ReadInt32() != Format) throw new InvalidDataException("The content was built for another version of the game.");
        var index = new PictureIndex();
        for (var i = 0; i < Sets.Length; i++) index.PageCounts[i] = reader.ReadInt32();
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var name = reader.ReadString();
            var (size, origin, low, high) = (ReadPair(reader), ReadPair(reader), ReadPair(reader), ReadPair(reader));
            var painted = new Box(ReadPair(reader), ReadPair(reader));
            var spots = new Spot[Sets.Length];
            for (var i = 0; i < spots.Length; i++) spots[i] = new Spot(reader.ReadInt32(), new Box(ReadPair(reader), ReadPair(reader)));
            index.Pictures.Add(new Picture(name, size, origin, new Vector4(low, high.X, high.Y), painted, spots));
        }
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var name = reader.ReadString();
            var (size, pace) = (ReadPair(reader), ReadPair(reader));
            var pictures = new string[reader.ReadInt32()];
            for (var i = 0; i < pictures.Length; i++) pictures[i] = reader.ReadString();
            index.Rows.Add(new Series(name, size, pace.X, pace.Y > 0, pictures));
        }
        return index;
    }

    static void Write(BinaryWriter writer, params ReadOnlySpan<Vector2> pairs)
    {
        foreach (var pair in pairs)
        {
            writer.Write(pair.X);
            writer.Write(pair.Y);
        }
    }

    static Vector2 ReadPair(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle());
}
