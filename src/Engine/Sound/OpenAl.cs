using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Tavro.Engine;

/// <summary>The few calls that a stream of sound needs of the library that MonoGame brings along.</summary>
static class OpenAl
{
    const string Library = "openal";

    const int Connected = 0x313;

    public const int Buffer = 0x1009, StereoFloat = 0x10011;

    /// <summary>Zero where nothing can play.</summary>
    public static nint OpenDevice()
    {
        if (OperatingSystem.IsLinux()) AlsaErrors.Hush();
        return OpenDevice(0);
    }

    [DllImport(Library, EntryPoint = "alcOpenDevice")]
    static extern nint OpenDevice(nint name);

    [DllImport(Library, EntryPoint = "alcCloseDevice")]
    public static extern byte CloseDevice(nint device);

    [DllImport(Library, EntryPoint = "alcCreateContext")]
    public static extern nint CreateContext(nint device, nint settings);

    [DllImport(Library, EntryPoint = "alcDestroyContext")]
    public static extern void DestroyContext(nint context);

    /// <summary>For the calling thread alone: MonoGame may have a context of its own.</summary>
    [DllImport(Library, EntryPoint = "alcSetThreadContext")]
    public static extern byte SetThreadContext(nint context);

    /// <summary>False once headphones were pulled out, or the machine's sound has ended.</summary>
    public static bool IsConnected(nint device)
    {
        GetDevice(device, Connected, 1, out var connected);
        return connected != 0;
    }

    [DllImport(Library, EntryPoint = "alcGetIntegerv")]
    static extern void GetDevice(nint device, int what, int size, out int value);

    [DllImport(Library, EntryPoint = "alGenSources")]
    public static extern void MakeSource(int count, out int source);

    [DllImport(Library, EntryPoint = "alGenBuffers")]
    public static extern void MakeBuffer(int count, out int buffer);

    /// <summary>Whoever plays the buffer asks for its sound as it is needed, from a thread of the library's.</summary>
    [DllImport(Library, EntryPoint = "alBufferCallbackSOFT")]
    public static extern unsafe void FillBy(int buffer, int format, int rate, delegate* unmanaged[Cdecl]<nint, float*, int, int> fill, nint given);

    [DllImport(Library, EntryPoint = "alSourcei")]
    public static extern void SetSource(int source, int what, int value);

    [DllImport(Library, EntryPoint = "alSourcePlay")]
    public static extern void Play(int source);
}

/// <summary>Linux's sound library writes a dozen lines to the terminal of a machine without a sound card.</summary>
static unsafe class AlsaErrors
{
    const string Library = "libasound.so.2";

    public static void Hush()
    {
        try
        {
            SetHandler(&Ignore);
        }
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException)
        {
            // Then it cannot complain either.
        }
    }

    [DllImport(Library, EntryPoint = "snd_lib_error_set_handler")]
    static extern int SetHandler(delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(nint file, int line, nint function, int error, nint format) { }
}
