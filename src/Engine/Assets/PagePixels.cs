using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Tavro.Engine;

/// <summary>
/// The pixels of one atlas page: red, green, blue and cover, a byte each, the colours multiplied by the cover; clear at first.
/// After the page itself come smaller copies, each half as wide and high, so that a picture drawn small stays calm.
/// They lie outside of the collected heap, so that disposing them gives their megabytes back at once.
/// </summary>
public sealed unsafe class PagePixels(int width, int height, int levels) : IDisposable
{
    const int LongestSide = 16384;

    byte* data = (byte*)NativeMemory.AllocZeroed((nuint)OffsetOf(width, height, levels));

    public int Width => width;

    public int Height => height;

    /// <summary>How many sizes there are, the page's own included.</summary>
    public int Levels => levels;

    /// <summary>The bytes of all levels, one after the other.</summary>
    public Span<byte> All => data is null ? throw new ObjectDisposedException(nameof(PagePixels)) : new(data, OffsetOf(width, height, levels));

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
        var (width, height, levels) = (reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32());
        if (width is < 1 or > LongestSide || height is < 1 or > LongestSide || levels is < 1 or > 16) throw new InvalidDataException("This is no page.");
        var pixels = new PagePixels(width, height, levels);
        try
        {
            using var packed = new DeflateStream(stream, CompressionMode.Decompress);
            packed.ReadExactly(pixels.All);
            return pixels;
        }
        catch
        {
            pixels.Dispose();
            throw;
        }
    }

    static int OffsetOf(int width, int height, int level)
    {
        var offset = 0;
        for (var i = 0; i < level; i++) offset += (width >> i) * (height >> i) * 4;
        return offset;
    }

    public void Dispose()
    {
        NativeMemory.Free(data);
        data = null;
    }
}
