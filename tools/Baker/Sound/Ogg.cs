using System.Globalization;
using OggVorbisEncoder;

namespace Tavro.Baker.Sound;

static class Ogg
{
    /// <summary>From .6 on this coder tears single moments out of loud music, like a needle that jumps.</summary>
    const float Quality = .5f;

    const int Block = 1024;

    /// <summary>
    /// The coder blurs a sound's first and last moments. So a loop is written with some of its end in front and some of
    /// its beginning behind, and the file's notes say which samples are the loop itself. What is read back begins one
    /// block late, since the first block only sets the coder up.
    /// </summary>
    const int Margin = 4 * Block;

    public static void Write(Stream stream, Channel sound, bool loops)
    {
        var length = sound.Length;
        var info = VorbisInfo.InitVariableBitRate(2, Signal.Rate, Quality);
        var notes = new Comments();
        notes.AddTag("START", (Margin - Block).ToString(CultureInfo.InvariantCulture));
        notes.AddTag("LENGTH", length.ToString(CultureInfo.InvariantCulture));

        var pages = new OggStream(1);
        pages.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        pages.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(notes));
        pages.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        Flush(true);

        var coder = ProcessingState.Create(info);
        float[][] block = [new float[Block], new float[Block]];
        Span<float> left = sound.Left, right = sound.Right;
        for (var at = -Margin; at < length + Margin; at += Block)
        {
            for (var i = 0; i < Block; i++)
            {
                var from = loops ? (at + i + length) % length : at + i;
                var heard = from >= 0 && from < length;
                (block[0][i], block[1][i]) = heard ? (left[from], right[from]) : (0, 0);
            }
            coder.WriteData(block, Block);
            Code();
        }
        coder.WriteEndOfStream();
        Code();
        Flush(true);

        void Code()
        {
            while (coder.PacketOut(out var packet))
            {
                pages.PacketIn(packet);
                Flush(false);
            }
        }

        void Flush(bool all)
        {
            while (pages.PageOut(out var page, all))
            {
                stream.Write(page.Header);
                stream.Write(page.Body);
            }
        }
    }
}
