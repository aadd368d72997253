/*
 * Pins down the packed text and the signed header to their exact bytes, and checks that the server
 * refuses what departs from them. StringCompressor is tried with whole, altered and damaged input.
 * ServerManager.GetDataHeader signs with the security in Config.Instance, and
 * Doorkeeper.CheckSignature judges the result. That security is shared state which one test
 * replaces, so the constructor sets it anew before each test case.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Extensions.Time.Testing;
using Tavro.Core;
using Tavro.Engine;
using Tavro.Server;

namespace Tavro.GameServer.Tests;

/// <summary>Packing and the signed header, which other servers read byte for byte.</summary>
public sealed class ProtocolTests : IDisposable
{
    const string Phrase = "sixteen letters!";

    readonly string folder = Directory.CreateTempSubdirectory("tavro-protocol-").FullName;
    /// <summary>
    /// The moment has one digit in month, day, hour, minute and second, so that the signed header
    /// shows they are not padded: 2024, 3, 5, 7, 8, 9 becomes "202435789".
    /// </summary>
    readonly World world = new(new FakeTimeProvider(new DateTimeOffset(2024, 3, 5, 7, 8, 9, TimeSpan.Zero)));

    public ProtocolTests() => Config.Instance.Security = new ConfigServer("open sesame", Phrase);

    public void Dispose()
    {
        world.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Packs the text properly, then overwrites the four little-endian bytes in front, which tell
    /// the unpacked length in bytes. The gzip data behind them stays as it was.
    /// </summary>
    static string Packed(string text, int length)
    {
        var bytes = Convert.FromBase64String(StringCompressor.CompressString(text));
        BinaryPrimitives.WriteInt32LittleEndian(bytes, length);
        return Convert.ToBase64String(bytes);
    }

    [Theory]
    [InlineData("", 0, ""), InlineData("äöü", 6, "äöü"), InlineData("lantern", 4, "lant"), InlineData("ab", 4, "ab\0\0")]
    public void A_packed_text_is_as_long_as_it_says(string text, int length, string unpacked)
    {
        // The stated length decides: "lantern" with 4 ends after "lant", and "ab" with 4 is filled
        // up with two zeros. It counts bytes of UTF-8, so "äöü" needs 6.
        Assert.Equal(unpacked, StringCompressor.DecompressString(Packed(text, length)));
        Assert.Equal(Packed(text, Encoding.UTF8.GetByteCount(text)), StringCompressor.CompressString(text));
    }

    /// <summary>Ten bytes of header, two of nothing, and eight that check it.</summary>
    [Fact]
    public void An_empty_text_is_packed_whole_too()
    {
        var bytes = Convert.FromBase64String(StringCompressor.CompressString(""));
        // The length in front takes 4 bytes, which makes 24 in all. It is zero here, and 1F8B08
        // begins the gzip data.
        Assert.Equal((4 + 10 + 2 + 8, "000000001F8B08"), (bytes.Length, Convert.ToHexString(bytes[..7])));
        Assert.Equal("", StringCompressor.DecompressString(Convert.ToBase64String(bytes)));
    }

    [Fact]
    public void A_damaged_or_huge_packed_text_is_refused()
    {
        var flipped = Convert.FromBase64String(StringCompressor.CompressString("lantern"));
        // The last eight bytes of gzip are a checksum and a length, four each. This byte lies in
        // the checksum, so the text itself still unpacks and only the check can notice.
        flipped[^6] ^= 1;
        // The largest length allowed is 16 MiB, and one byte more is refused, however short the
        // real text.
        string[] texts = ["no base 64!", "AAA=", "BwAAAG5vIGd6aXAgaGVyZQ==", Packed("a", -1), Packed("a", (16 << 20) + 1), Convert.ToBase64String(flipped)];
        Assert.All(texts, static text => Assert.Throws<FormatException>(() => StringCompressor.DecompressString(text)));
    }

    [Fact]
    public void The_signed_header_has_its_agreed_form()
    {
        var record =
            $$"""{"gv":"{{UtilityGame.GetVersion()}}","bid":"game.tavro","tr":"202435789","pa":"open sesame","hdt":"900150983cd24fb0d6963f7d28e17f72"}""";
        // The sixteen letters give a 128-bit key and serve as the initialization vector too. The
        // hash is taken from the plain record, not from the encrypted one.
        var (plain, key) = (Encoding.UTF8.GetBytes(record), Encoding.UTF8.GetBytes(Phrase));
        using var cipher = Aes.Create();
        cipher.Key = key;
        Assert.Equal(
            [("tr", "202435789"), ("dt", Convert.ToBase64String(cipher.EncryptCbc(plain, key))), ("hs", Convert.ToHexStringLower(MD5.HashData(plain)))],
            ServerManager.GetDataHeader("abc"));
    }

    [Theory]
    [InlineData("open sesame", Phrase, "abc", "", null)]
    [InlineData("open sesame", Phrase, "abd", "", ErrorCode.Server_Error_Owner)]
    [InlineData("open barley", Phrase, "abc", "", ErrorCode.Server_Error_Pass)]
    [InlineData("open sesame", "sixteen others!!", "abc", "", ErrorCode.Server_Error_Phrase)]
    [InlineData("open sesame", Phrase, "abc", "tr", ErrorCode.Server_Error_Owner)]
    [InlineData("open sesame", Phrase, "abc", "dt", ErrorCode.Server_Error_Phrase)]
    [InlineData("open sesame", Phrase, "abc", "hs", ErrorCode.Server_Error_Phrase)]
    public void The_server_takes_only_a_whole_signature_of_this_very_text(string password, string phrase, string sent, string spoilt, ErrorCode? why)
    {
        using var data = new ServerData(folder, world.Calendar);
        // The doorkeeper must get its security before the next line replaces it: it goes on
        // expecting the right password and phrase while the header is signed with those of the
        // row.
        var door = new Doorkeeper(data, Config.Instance.Security);
        Config.Instance.Security = new ConfigServer(password, phrase);
        // An empty name spoils nothing, since no header is called that.
        var headers = ServerManager.GetDataHeader("abc").ToDictionary(static header => header.Name, header => header.Name == spoilt ? "1" : header.Value);

        var refusal = Record.Exception(() => door.CheckSignature(new Call(new Dictionary<string, string>(), headers), sent));
        // No exception gives null, which is what the first row expects.
        Assert.Equal(why, (refusal as Refusal)?.Status);
    }
}
