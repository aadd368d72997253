using System.Runtime.InteropServices;

namespace Tavro.Engine;

/// <summary>
/// Linux's C library takes a freed page of twenty megabytes as a sign to keep all that is smaller for itself from then on.
/// Other systems give large blocks back unasked.
/// </summary>
public static class NativeHeap
{
    const int MappedFrom = -3, MostArenas = -8;

    /// <summary>To be called before any pictures are read.</summary>
    public static void ReturnWhatIsFreed()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(MappedFrom, 128 << 10);
            SetOption(MostArenas, 2);
        }
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library, without that habit.
        }
    }

    [DllImport("libc.so.6", EntryPoint = "mallopt")]
    static extern int SetOption(int option, int value);
}
