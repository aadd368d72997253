namespace Tavro.Engine;

/// <summary>A strip that a <see cref="FrameAnimator"/> plays by name.</summary>
public sealed class FrameState
{
    public string Name { get; set; } = "";

    /// <summary>Without one nothing is seen in this state.</summary>
    public FrameAnimation? Animation { get; set; }

    /// <summary>The frame that it begins with.</summary>
    public int From { get; set; }

    /// <summary>The state that follows when the strip is over.</summary>
    public string Then { get; set; } = "";

    public List<FrameEvent> Events { get; set; } = [];
}

/// <summary>Called when a frame of the strip comes; one beyond the last stands for the strip's end.</summary>
public sealed class FrameEvent
{
    public int Frame { get; set; }
    public Signal Call { get; set; } = new();
}

/// <summary>Plays one of several strips. Switched on, it is in its first state.</summary>
public sealed class FrameAnimator : AnimatedSprite
{
    FrameState? playing;
    int plays;

    public List<FrameState> States { get; set; } = [];

    public string State => playing?.Name ?? "";

    /// <summary>Begins the state anew.</summary>
    public void Play(string state)
    {
        playing = Find(state) ?? throw new ArgumentException($"{Object.Name} has no state '{state}'.");
        plays++;
        Animation = playing.Animation;
        Restart(Animation is null ? 0 : (playing.From + .001f) / Animation.Rate);
        Tell(playing.From - 1, playing.From);
    }

    FrameState? Find(string name)
    {
        foreach (var state in States)
            if (state.Name == name)
                return state;
        return null;
    }

    protected internal override void OnEnabled()
    {
        if (States.Count > 0) Play(States[0].Name);
    }

    protected internal override void OnFrame()
    {
        if (playing is not { Animation: { } strip } state || Image is null) return;
        var (before, play) = (Frame, plays);
        base.OnFrame();
        if (play != plays) return;
        var now = Frame;
        if (now < before)
        {
            Tell(before, strip.Frames.Count);
            before = -1;
        }
        if (play == plays) Tell(before, now);
        if (play == plays && Image is null && state.Then != "" && Running) Play(state.Then);
    }

    /// <summary>A listener may play another state, whose events these are not.</summary>
    void Tell(int after, int upTo)
    {
        var play = plays;
        foreach (var moment in playing!.Events)
            if (play == plays && moment.Frame > after && moment.Frame <= upTo)
                moment.Call.Invoke();
    }
}
