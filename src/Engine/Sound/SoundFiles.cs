using System.Buffers.Text;
using System.Runtime.InteropServices;

namespace Tavro.Engine;

/// <summary>Reads what the baker wrote: effects as WAV, music as Ogg Vorbis.</summary>
public static class SoundFiles
{
    const int HeaderLength = 44;

    /// <summary>Lets sounds be found by name: "coin-1", "music/title".</summary>
    public static void Register(AssetSource assets, string folder) => assets.Register(name =>
    {
        var path = Path.Combine(folder, name);
        if (File.Exists(path + ".wav")) return OpenWav(name, path + ".wav");
        return File.Exists(path + ".ogg") ? OpenOgg(name, path + ".ogg") : null;
    }, Silence);

    /// <summary>Takes the place of a sound that is missing.</summary>
    static SoundClip Silence(string name) => new(name, .01, static () => new SoundData(new short[SoundMixer.Rate / 100], 1, SoundMixer.Rate));

    static SoundClip OpenWav(string name, string path)
    {
        var bytes = File.ReadAllBytes(path);
        int sides = BitConverter.ToInt16(bytes, 22), rate = BitConverter.ToInt32(bytes, 24);
        var data = new SoundData(MemoryMarshal.Cast<byte, short>(bytes.AsSpan(HeaderLength)).ToArray(), sides, rate);
        return new SoundClip(name, (double)data.Length / rate, () => data);
    }

    /// <summary>Only the notes at the file's beginning are read here; the rest is decoded as it is heard.</summary>
    static SoundClip OpenOgg(string name, string path)
    {
        using var file = File.OpenRead(path);
        Span<byte> beginning = stackalloc byte[512];
        beginning = beginning[..file.ReadAtLeast(beginning, beginning.Length, false)];
        int start = Note(beginning, "START="u8), length = Note(beginning, "LENGTH="u8), rate = BitConverter.ToInt32(beginning[40..]);
        return new SoundClip(name, (double)length / rate, () => new MusicStream(path, start, length, rate));
    }

    static int Note(ReadOnlySpan<byte> beginning, ReadOnlySpan<byte> name)
    {
        var at = beginning.IndexOf(name);
        if (at < 0 || !Utf8Parser.TryParse(beginning[(at + name.Length)..], out int value, out _))
            throw new InvalidDataException("This music was not written by the baker.");
        return value;
    }
}
