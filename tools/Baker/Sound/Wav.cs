namespace Tavro.Baker.Sound;

static class Wav
{
    /// <summary>Writes 16 bits a sample, both sides mixed into one.</summary>
    public static void Write(Stream stream, Channel sound)
    {
        Span<float> left = sound.Left, right = sound.Right;
        var bytes = left.Length * 2;
        using var file = new BinaryWriter(stream);
        int[] header = [0x46464952 /* RIFF */, 36 + bytes, 0x45564157 /* WAVE */, 0x20746d66 /* fmt */, 16, 1 | 1 << 16, Signal.Rate,
            Signal.Rate * 2, 2 | 16 << 16, 0x61746164 /* data */, bytes];
        Array.ForEach(header, file.Write);
        for (var i = 0; i < left.Length; i++) file.Write((short)Math.Round(32767.0 * (left[i] + right[i]) / 2));
    }
}
