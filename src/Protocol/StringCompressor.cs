using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Tavro.Server;

/// <summary>Long texts as the game server takes them: gzip behind the text's length, in Base64.</summary>
public static class StringCompressor
{
    /// <summary>Packed texts come from other players, too, who must not decide how much memory this game takes.</summary>
    public const int MostBytes = 16 << 20;

    const int LengthBytes = sizeof(int);

    /// <summary>What gzip makes of nothing. The platform writes no byte for it, which other readers take for a damaged text.</summary>
    static ReadOnlySpan<byte> PackedNothing => [0x1f, 0x8b, 8, 0, 0, 0, 0, 0, 0, 3, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0];

    public static string CompressString(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        using var packed = new MemoryStream();
        var length = new byte[LengthBytes];
        BinaryPrimitives.WriteInt32LittleEndian(length, bytes.Length);
        packed.Write(length);
        if (bytes.Length == 0) packed.Write(PackedNothing);
        using (var gzip = new GZipStream(packed, CompressionMode.Compress, leaveOpen: true)) gzip.Write(bytes);
        return Convert.ToBase64String(packed.ToArray());
    }

    /// <summary>The stated length rules: what the data lacks of it are zeros, what lies beyond it is dropped.</summary>
    /// <exception cref="FormatException">The text is damaged, or claims to be longer than any that the game packs.</exception>
    public static string DecompressString(string compressedText, int mostBytes = MostBytes)
    {
        var packed = Convert.FromBase64String(compressedText);
        if (!BinaryPrimitives.TryReadInt32LittleEndian(packed, out var length) || length < 0 || length > mostBytes)
            throw new FormatException("A packed text has no likely length.");
        var bytes = new byte[length];
        try
        {
            using var gzip = new GZipStream(new MemoryStream(packed, LengthBytes, packed.Length - LengthBytes), CompressionMode.Decompress);
            gzip.ReadAtLeast(bytes, length, throwOnEndOfStream: false);
            // The checksum comes behind the last byte and is only looked at by a read that gets there.
            gzip.ReadByte();
        }
        catch (InvalidDataException damage)
        {
            throw new FormatException("A packed text is damaged.", damage);
        }
        return Encoding.UTF8.GetString(bytes);
    }
}
