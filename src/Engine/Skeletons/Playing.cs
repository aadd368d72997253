using System.Numerics;

namespace Tavro.Engine;

/// <summary>One animation on a track, from the call that asked for it to its end.</summary>
public sealed class Playing
{
    internal Playing(Motion? motion, string name, int track, bool loops, float delay)
    {
        Motion = motion;
        Name = name;
        Track = track;
        Loops = loops;
        Delay = delay;
    }

    internal Motion? Motion { get; }

    public string Name { get; }

    public int Track { get; }

    public bool Loops { get; }

    /// <summary>Seconds since its beginning; in a loop since the last turn.</summary>
    public float Time { get; set; }

    public float Length => Motion?.Length ?? 0;

    /// <summary>How fast it runs beside the others of its skeleton.</summary>
    public float Pace { get; set; } = 1;

    /// <summary>It has been played to its end, replaced or cleared.</summary>
    public bool Over { get; internal set; }

    /// <summary>What follows it on its track.</summary>
    public Playing? Next { get; internal set; }

    internal float Delay { get; set; }

    internal bool Begun { get; set; }

    /// <summary>How much of the way that it carries the figure has been handed over to the object.</summary>
    internal Vector2 Handed { get; set; }

    /// <summary>It was played to its end and stands there, and what is queued may begin.</summary>
    public bool Played { get; internal set; }

    /// <summary>The rest of it, for another track.</summary>
    internal Playing On(int track) => new(Motion, Name, track, Loops, 0) { Time = Time, Pace = Pace, Begun = Begun, Played = Played, Handed = Handed };

    internal Action? After { get; private set; }

    /// <summary>Calls this once when it has been played to its end, or to the end of its first turn.</summary>
    public Playing Then(Action action)
    {
        After += action;
        return this;
    }

    internal Action? TakeAfter()
    {
        var action = After;
        After = null;
        return action;
    }
}
