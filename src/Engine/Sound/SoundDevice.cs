namespace Tavro.Engine;

/// <summary>Plays a mixer's stream on the machine's loudspeakers, from a thread of its own, so a busy frame does not stutter.</summary>
public sealed class SoundDevice : IDisposable
{
    /// <summary>Four times ten milliseconds: enough to sleep through, too little to hear late.</summary>
    const int Buffers = 4, Frames = SoundMixer.Rate / 100;

    static readonly TimeSpan untilNextTry = TimeSpan.FromSeconds(3);

    readonly SoundMixer mixer;
    readonly Thread thread;
    readonly ManualResetEventSlim end = new();
    readonly float[] mixed = new float[Frames * 2];
    readonly short[] sound = new short[Frames * 2];

    SoundDevice(SoundMixer mixer, nint device)
    {
        this.mixer = mixer;
        thread = new Thread(() => Run(device)) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.AboveNormal };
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

    void Run(nint device)
    {
        while (true)
        {
            if (device != 0) Play(device);
            // Headphones were pulled out, or the machine's sound was started anew: it comes back.
            if (end.Wait(untilNextTry)) return;
            device = OpenAl.OpenDevice();
        }
    }

    /// <summary>Returns at the end, or when the device is gone.</summary>
    void Play(nint device)
    {
        var context = OpenAl.CreateContext(device, 0);
        OpenAl.SetThreadContext(context);
        OpenAl.MakeSource(1, out var source);
        var buffers = new int[Buffers];
        OpenAl.MakeBuffers(Buffers, buffers);
        foreach (var buffer in buffers) Queue(source, buffer);
        while (!end.Wait(2))
        {
            OpenAl.GetDevice(device, OpenAl.Connected, 1, out var connected);
            if (connected == 0) break;
            OpenAl.GetSource(source, OpenAl.Processed, out var free);
            for (; free > 0; free--)
            {
                OpenAl.Unqueue(source, 1, out var buffer);
                Queue(source, buffer);
            }
            OpenAl.GetSource(source, OpenAl.State, out var state);
            if (state != OpenAl.Playing) OpenAl.Play(source);
        }
        OpenAl.SetThreadContext(0);
        OpenAl.DestroyContext(context);
        OpenAl.CloseDevice(device);
    }

    void Queue(int source, int buffer)
    {
        mixer.Mix(mixed);
        for (var i = 0; i < sound.Length; i++) sound[i] = (short)(mixed[i] * short.MaxValue);
        OpenAl.Fill(buffer, OpenAl.Stereo16, sound, sound.Length * sizeof(short), SoundMixer.Rate);
        OpenAl.Queue(source, 1, ref buffer);
    }

    public void Dispose()
    {
        end.Set();
        thread.Join();
        end.Dispose();
    }
}
