using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Unicode;

namespace Tavro.Engine;

/// <summary>A number that changes with any single bit of what it is taken of. It tells of accidents, not of cheats.</summary>
public static class Checksum
{
    /// <summary>Of the text as files hold it, where half a letter has become a question mark.</summary>
    public static uint Of(ReadOnlySpan<char> text, uint start = uint.MaxValue)
    {
        Span<byte> buffer = stackalloc byte[4096];
        var sum = start;
        while (!text.IsEmpty)
        {
            Utf8.FromUtf16(text, buffer, out var letters, out var bytes);
            var words = MemoryMarshal.Cast<byte, ulong>(buffer[..bytes]);
            foreach (var word in words) sum = BitOperations.Crc32C(sum, word);
            foreach (var rest in buffer[(words.Length * sizeof(ulong))..bytes]) sum = BitOperations.Crc32C(sum, rest);
            text = text[letters..];
        }
        return sum;
    }
}
