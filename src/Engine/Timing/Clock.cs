namespace Tavro.Engine;

/// <summary>
/// Real time always runs at sixty steps a second. Game time runs at <see cref="Scale"/> times that, and
/// physics steps keep their length in game time, so in slow motion there are fewer of them.
/// </summary>
public sealed class Clock
{
    public const int StepsPerSecond = 60;

    float scale = 1;
    double pendingSteps;

    /// <summary>0 stands still; real-time waits and the interface go on.</summary>
    public float Scale
    {
        get => scale;
        set => scale = float.IsFinite(value) ? Math.Clamp(value, 0, 100) : 1;
    }

    public long Frame { get; private set; }
    public long StepNumber { get; private set; }
    public double GameTime { get; private set; }
    public double RealTime => (double)Frame / StepsPerSecond;

    /// <summary>Game seconds since the last frame.</summary>
    public float Delta { get; private set; }

    public float RealDelta => 1f / StepsPerSecond;

    /// <summary>Game seconds that one physics step lasts.</summary>
    public float StepLength => 1f / StepsPerSecond;

    /// <summary>How many physics steps this frame has to run: 0 or 1 up to normal speed, more when time runs fast.</summary>
    internal int StepsDue { get; private set; }

    /// <summary>How much of the last physics step has been reached by now; drawing blends by it in slow motion.</summary>
    public float StepShare { get; private set; } = 1;

    /// <summary>Whether the running code belongs to a physics step and not to a frame.</summary>
    internal bool InStep { get; private set; }

    internal void BeginStep()
    {
        StepNumber++;
        InStep = true;
    }

    internal void EndStep() => InStep = false;

    /// <summary>How far between its last two places something stands that a physics step moved, at a share of the last frame.</summary>
    internal float ShareOfStep(float shareOfFrame) => Math.Clamp(StepShare - (1 - shareOfFrame) * scale, 0, 1);

    internal void Advance()
    {
        Frame++;
        Delta = scale * RealDelta;
        GameTime += Delta;
        pendingSteps += scale;
        // A step runs at the start of its span, so at normal speed what is drawn is never a step late.
        StepsDue = Math.Max(0, (int)Math.Ceiling(pendingSteps - 1e-6));
        pendingSteps -= StepsDue;
        StepShare = Math.Clamp((float)(1 + pendingSteps), 0, 1);
    }
}
