namespace Tavro.Core;

/// <summary>What is won one after the other sounds higher and higher, on notes that agree with each other and with most music.</summary>
public static class Climb
{
    static readonly float[] pitches = [.. new[] { -5, -3, -1, 2, 4, 7, 9, 11 }.Select(static halfSteps => MathF.Pow(2, halfSteps / 12f))];

    /// <summary>After the highest it begins anew.</summary>
    public static float Pitch(int step) => pitches[step % pitches.Length];
}
