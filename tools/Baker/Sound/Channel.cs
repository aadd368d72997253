using System.Runtime.InteropServices;

namespace Tavro.Baker.Sound;

/// <summary>
/// Two sides of a sound, silent at first. Those of a piece of music come to 60 MB, which lie outside of the collected heap:
/// disposing them gives them back at once.
/// </summary>
sealed unsafe class Channel(int length) : IDisposable
{
    float* data = (float*)NativeMemory.AllocZeroed((nuint)length, 2 * sizeof(float));

    public int Length => length;

    public Span<float> Left => Both[..length];

    public Span<float> Right => Both[length..];

    Span<float> Both => data is null ? throw new ObjectDisposedException(nameof(Channel)) : new(data, 2 * length);

    public void Clear() => Both.Clear();

    public void Add(Channel other, double left, double right)
    {
        Add(Left, other.Left, left);
        Add(Right, other.Right, right);
    }

    static void Add(Span<float> side, Span<float> other, double gain)
    {
        for (var i = 0; i < side.Length; i++) side[i] += (float)(gain * other[i]);
    }

    /// <summary>A copy from the first sound to the last, with a short fade at the end so that nothing clicks.</summary>
    public Channel Trimmed()
    {
        int first = 0, end = length;
        while (first < end - 1 && IsSilent(first)) first++;
        while (end > first + 1 && IsSilent(end - 1)) end--;
        var cut = new Channel(end - first);
        Left[first..end].CopyTo(cut.Left);
        Right[first..end].CopyTo(cut.Right);
        var fade = Math.Min(cut.Length / 4, Signal.Rate / 25);
        for (var left = fade; left > 0; left--)
        {
            var gain = (float)left / fade;
            cut.Left[^left] *= gain;
            cut.Right[^left] *= gain;
        }
        return cut;

        bool IsSilent(int i) => Math.Abs(Left[i]) + Math.Abs(Right[i]) < .0006;
    }

    public void Dispose()
    {
        NativeMemory.Free(data);
        data = null;
    }
}
