/*
 * Packs a text as four length bytes and a gzip stream, written in Base64, and unpacks the same
 * layout. Both directions must agree on the prefix and on UTF-8.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Tavro.Server;

/// <summary>Long texts as the game server takes them: gzip behind the text's length, in Base64.</summary>
public static class StringCompressor
{
    public static string CompressString(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        using var packed = new MemoryStream();
        var length = new byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(length, bytes.Length);
        packed.Write(length);
        // Closed before the array is taken, since gzip writes its last block and checksum only
        // then.
        using (var gzip = new GZipStream(packed, CompressionMode.Compress, leaveOpen: true)) gzip.Write(bytes);
        return Convert.ToBase64String(packed.ToArray());
    }

    public static string DecompressString(string compressedText)
    {
        var packed = Convert.FromBase64String(compressedText);
        // Skips the four length bytes without reading them; input shorter than that throws.
        using var gzip = new GZipStream(new MemoryStream(packed, 4, packed.Length - 4), CompressionMode.Decompress);
        using var reader = new StreamReader(gzip, Encoding.UTF8);
        return reader.ReadToEnd();
    }
}
