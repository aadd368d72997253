using System.Runtime.InteropServices;

namespace Tavro.Engine;

/// <summary>
/// Linux's C library takes a freed page of twenty megabytes as a sign to keep all that is smaller for itself from then on.
/// Other systems give large blocks back unasked.
/// </summary>
public static class NativeHeap
{
    const int MostSpare = -1, MappedFrom = -3, MostArenas = -8;

    static readonly bool keepsWhatIsFreed = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out _);

    /// <summary>To be called before any pictures are read.</summary>
    public static void ReturnWhatIsFreed()
    {
        if (!keepsWhatIsFreed) return;
        SetOption(MappedFrom, 128 << 10);
        SetOption(MostArenas, 2);
    }

    /// <summary>
    /// A card that is only software takes some megabytes for each picture and frees them after it. Fetched anew from the system every time,
    /// they can take longer than the drawing.
    /// </summary>
    internal static void KeepRoomForPictures(int lines)
    {
        if (keepsWhatIsFreed) SetOption(MostSpare, lines * lines * 16);
    }

    /// <summary>Gives the system all that neither this heap nor the collected one uses; it takes a few frames' time.</summary>
    internal static void ClearOut()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (keepsWhatIsFreed) Trim(0);
    }

    [DllImport("libc.so.6", EntryPoint = "mallopt")]
    static extern int SetOption(int option, int value);

    [DllImport("libc.so.6", EntryPoint = "malloc_trim")]
    static extern int Trim(nuint spare);
}
