using NVorbis;

namespace Tavro.Engine;

/// <summary>
/// Music as one voice hears it: a minute would take ten megabytes, so only the next seconds are decoded, beside the mixer,
/// into a ring. It goes on from its beginning for ever; the voice knows where to stop.
/// </summary>
/// <param name="path">An Ogg Vorbis file in stereo.</param>
/// <param name="start">Where the music itself begins in it.</param>
/// <param name="length">How many samples of each side follow from there.</param>
/// <param name="rate">How many of them make a second.</param>
sealed class MusicStream(string path, int start, int length, int rate) : SoundData(new short[Ring * 2], 2, rate)
{
    const int Ring = 1 << 16;

    readonly float[] block = new float[4096];
    VorbisReader? reader;
    Task? decoding;
    long ready;

    public override int Length => length;

    internal override long ReadyAt(long played)
    {
        var ahead = Volatile.Read(ref ready) - played;
        if (ahead < Ring / 2 && decoding is null or { IsCompletedSuccessfully: true }) decoding = Task.Run(() => Decode(played + Ring));
        // It begins when the ring is full. Later a moment's wait is better than a gap.
        if (played == 0 && !decoding!.IsCompleted) return 0;
        if (ahead < Ring / 8) Task.WaitAny(decoding!);
        return Volatile.Read(ref ready);
    }

    internal override void Close() => decoding?.ContinueWith(_ => reader?.Dispose(), TaskScheduler.Default);

    void Decode(long until)
    {
        while (ready < until)
        {
            var at = (int)(ready % length);
            if (at == 0) Rewind();
            var count = Read((int)Math.Min(Math.Min(length - at, until - ready), block.Length / 2));
            for (var i = 0; i < count * 2; i++) Samples[(ready * 2 + i) % Samples.Length] = (short)(Math.Clamp(block[i], -1, 1) * short.MaxValue);
            Volatile.Write(ref ready, ready + count);
        }
    }

    void Rewind()
    {
        reader?.Dispose();
        reader = new VorbisReader(File.OpenRead(path));
        for (var skipped = 0; skipped < start;) skipped += Read(Math.Min(start - skipped, block.Length / 2));
    }

    /// <summary>A file that ends too soon goes on in silence.</summary>
    int Read(int wanted)
    {
        if (reader!.ReadSamples(block, 0, wanted * 2) is > 0 and var read) return read / 2;
        Array.Clear(block);
        return wanted;
    }
}
