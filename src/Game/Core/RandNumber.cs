namespace Tavro.Core;

/// <summary>The one source of chance, shared by everything in a run.</summary>
public static class RandNumber
{
    static readonly WorldSlot<Random> _rand = new(static () => new Random((int)World.Current.Calendar.GetLocalNow().Ticks));

    /// <summary>From here on chance goes the same way every time.</summary>
    public static void Seed(int seed) => _rand.Value = new Random(seed);

    public static int Random(int inclusiveMin, int exclusiveMax) => _rand.Value.Next(inclusiveMin, exclusiveMax);

    public static float Random(float inclusiveMin, float inclusiveMax) =>
        (float)(inclusiveMin + (double)(inclusiveMax - inclusiveMin) * _rand.Value.NextDouble());

    public static float Random01() => Random(0f, 1f);

    /// <summary>
    /// Draws one of several entries whose thresholds rise, each holding the chances before it: the first that lies above a
    /// draw up to <paramref name="most"/>. Nothing where none does.
    /// </summary>
    public static T? Pick<T>(IReadOnlyList<T> entries, Func<T, float> threshold, float most = 1)
    {
        var drawn = Random(0, most);
        foreach (var entry in entries)
            if (threshold(entry) > drawn)
                return entry;
        return default;
    }
}

/// <summary>One entry of a weighted choice.</summary>
public sealed class IndexRandom
{
    public int index;

    /// <summary>The weight; after <see cref="Init"/> the sum of all weights up to here.</summary>
    public float random = 1;

    /// <summary>Prepares a choice: draw up to the last sum and take the first entry that reaches the draw.</summary>
    public static void Init(IndexRandom[] array)
    {
        for (var i = 1; i < array.Length; i++) array[i].random += array[i - 1].random;
    }
}
