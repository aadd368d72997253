namespace Tavro.Core;

/// <summary>Clears garbage away at moments when nobody sees the pause.</summary>
public static class Garbage
{
    static readonly WorldSlot<bool> isLeftAlone = new();

    /// <summary>For a world that shares its process with others, as in tests: a collection would stop them all.</summary>
    public static void LeaveAlone() => isLeftAlone.Value = true;

    public static void Collect()
    {
        if (!isLeftAlone.Value) GC.Collect();
    }

    /// <summary>On another thread, while the game goes on. Left to itself, the runtime waits until there are tens of megabytes.</summary>
    public static void CollectBeside()
    {
        if (!isLeftAlone.Value) GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }
}
