using System.IO.Compression;

namespace Tavro.Engine;

/// <summary>
/// The pixels of one atlas page: red, green, blue and cover, a byte each, the colours multiplied by the cover.
/// After the page itself come smaller copies, each half as wide and high, so that a picture drawn small stays calm.
/// Give it back by disposing it as soon as the graphics card has its copy.
/// </summary>
public sealed class PagePixels(int width, int height, int levels) : IDisposable
{
    /// <summary>Used again while pages keep coming, and gone with the next full collection.</summary>
    static readonly WeakReference<byte[]?> spare = new(null);

    public int Width => width;

    public int Height => height;

    /// <summary>How many sizes there are, the page's own included.</summary>
    public int Levels => levels;

    /// <summary>All levels, one after the other; may be longer than they need.</summary>
    public byte[] Data { get; private set; } = Rent(OffsetOf(width, height, levels));

    /// <summary>The bytes of all levels.</summary>
    public Span<byte> All => Data.AsSpan(0, OffsetOf(width, height, levels));

    public (int Width, int Height, int Start, int Length) Level(int level) =>
        (width >> level, height >> level, OffsetOf(width, height, level), (width >> level) * (height >> level) * 4);

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream);
        writer.Write(width);
        writer.Write(height);
        writer.Write(levels);
        // The drawings have much that is flat or clear: this is read two to ten times as fast as PNG.
        using var packed = new DeflateStream(stream, CompressionLevel.Optimal);
        packed.Write(All);
    }

    public static PagePixels Read(Stream stream)
    {
        using var reader = new BinaryReader(stream);
        var pixels = new PagePixels(reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32());
        using var packed = new DeflateStream(stream, CompressionMode.Decompress);
        packed.ReadExactly(pixels.All);
        return pixels;
    }

    static int OffsetOf(int width, int height, int level)
    {
        var offset = 0;
        for (var i = 0; i < level; i++) offset += (width >> i) * (height >> i) * 4;
        return offset;
    }

    static byte[] Rent(int length)
    {
        lock (spare)
        {
            if (!spare.TryGetTarget(out var bytes) || bytes.Length < length) return GC.AllocateUninitializedArray<byte>(length);
            spare.SetTarget(null);
            return bytes;
        }
    }

    public void Dispose()
    {
        lock (spare)
            if (!spare.TryGetTarget(out var other) || other.Length < Data.Length)
                spare.SetTarget(Data);
        Data = [];
    }
}
