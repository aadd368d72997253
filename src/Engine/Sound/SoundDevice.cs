using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Tavro.Engine;

/// <summary>
/// Plays a mixer's stream on the machine's loudspeakers. A thread of the library's asks for each moment just before it is heard, so nothing
/// waits in a queue and a busy frame does not stutter. How far ahead the library itself plays stands in the program's alsoft.conf.
/// </summary>
public sealed class SoundDevice : IDisposable
{
    static readonly TimeSpan untilNextLook = TimeSpan.FromSeconds(1);

    readonly Thread thread;
    readonly ManualResetEventSlim end = new();

    SoundDevice(SoundMixer mixer, nint device)
    {
        thread = new Thread(() => Run(mixer, device)) { Name = "Sound", IsBackground = true };
        thread.Start();
    }

    /// <summary>Null on a machine that cannot play sound.</summary>
    public static SoundDevice? Open(SoundMixer mixer)
    {
        try
        {
            return OpenAl.OpenDevice() is var device and not 0 ? new SoundDevice(mixer, device) : null;
        }
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException or BadImageFormatException)
        {
            return null;
        }
    }

    void Run(SoundMixer mixer, nint device)
    {
        var played = GCHandle.Alloc(mixer);
        while (true)
        {
            if (device != 0) Play(played, device);
            if (end.Wait(untilNextLook)) break;
            // Headphones were pulled out, or the machine's sound was started anew: it comes back.
            device = OpenAl.OpenDevice();
        }
        played.Free();
    }

    /// <summary>Returns at the end, or when the device is gone.</summary>
    unsafe void Play(GCHandle mixer, nint device)
    {
        var context = OpenAl.CreateContext(device, 0);
        OpenAl.SetThreadContext(context);
        OpenAl.MakeSource(1, out var source);
        OpenAl.MakeBuffer(1, out var buffer);
        OpenAl.FillBy(buffer, OpenAl.StereoFloat, SoundMixer.Rate, &Mix, GCHandle.ToIntPtr(mixer));
        OpenAl.SetSource(source, OpenAl.Buffer, buffer);
        OpenAl.Play(source);
        while (OpenAl.IsConnected(device) && !end.Wait(untilNextLook)) { }
        OpenAl.SetThreadContext(0);
        OpenAl.DestroyContext(context);
        OpenAl.CloseDevice(device);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe int Mix(nint mixer, float* to, int bytes)
    {
        ((SoundMixer)GCHandle.FromIntPtr(mixer).Target!).Mix(new Span<float>(to, bytes / sizeof(float)));
        return bytes;
    }

    public void Dispose()
    {
        end.Set();
        thread.Join();
        end.Dispose();
    }
}
