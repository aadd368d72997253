using System.Buffers.Binary;

namespace Tavro.Engine;

/// <summary>
/// A game that crashed leaves SQLite's log beside its file, and SQLite writes it into whatever file it finds there the next time. Where
/// somebody has put another save in that place since, both would be spoilt.
/// </summary>
static class StrangeLog
{
    const int Header = 32, FrameHeader = 24, PageSize = 4096;

    /// <summary>Where a log and each of its pages name the turn in which they were written, and a first page the file's stamp.</summary>
    const int Turn = 16, TurnOfPage = 8, Stamp = 60;

    /// <summary>Deletes the log if it has first pages, and none with the file's stamp.</summary>
    public static void Clear(string path)
    {
        var log = path + "-wal";
        try
        {
            if (File.Exists(path) && File.Exists(log) && IsStrange(File.ReadAllBytes(log), StampOf(path))) File.Delete(log);
        }
        catch (IOException) { } // Another game has it open, or it is damaged, which will be noticed.
    }

    static uint StampOf(string path)
    {
        using var file = File.OpenHandle(path, share: FileShare.ReadWrite);
        Span<byte> stamp = stackalloc byte[4];
        RandomAccess.Read(file, stamp, Stamp);
        return Int(stamp);
    }

    static bool IsStrange(ReadOnlySpan<byte> log, uint stamp)
    {
        var isStrange = false;
        for (var rest = log.Length > Header ? log[Header..] : []; rest.Length >= FrameHeader + PageSize; rest = rest[(FrameHeader + PageSize)..])
        {
            if (!rest.Slice(TurnOfPage, 8).SequenceEqual(log.Slice(Turn, 8))) break;
            if (Int(rest) != 1) continue;
            if (Int(rest[(FrameHeader + Stamp)..]) == stamp) return false;
            isStrange = true;
        }
        return isStrange;
    }

    static uint Int(ReadOnlySpan<byte> bytes) => BinaryPrimitives.ReadUInt32BigEndian(bytes);
}
