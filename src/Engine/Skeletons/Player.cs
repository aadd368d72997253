using System.Numerics;

namespace Tavro.Engine;

enum NoticeKind { Event, Completed, Ended, Started }

readonly record struct Notice(NoticeKind Kind, Playing Playing, string Event = "");

/// <summary>
/// The numbered tracks of one skeleton: a higher one has the say over the bones that its animation moves. A change
/// never shows as a jump: what was seen a moment ago melts into what is asked for now.
/// </summary>
sealed class Player
{
    readonly Anatomy anatomy;
    readonly List<Playing> tracks = [];
    readonly List<Notice> notices = [];
    readonly float[] shown;
    readonly float[] left;
    readonly bool[] isChanged;
    float melt = -1, melted, melting;
    bool fresh = true;

    public Player(Anatomy anatomy)
    {
        this.anatomy = anatomy;
        Values = [.. anatomy.Drawn];
        shown = [.. anatomy.Drawn];
        left = new float[anatomy.Drawn.Length];
        isChanged = new bool[anatomy.Drawn.Length];
    }

    public float[] Values { get; }

    /// <summary>How far the animations have carried the figure from its object.</summary>
    Vector2 Way
    {
        get => new(Values[(int)Channel.X], Values[(int)Channel.Y]);
        set => (Values[(int)Channel.X], Values[(int)Channel.Y]) = (value.X, value.Y);
    }

    /// <summary>Takes the figure back to its object and answers how far it was.</summary>
    public Vector2 TakeWay()
    {
        var way = Way;
        for (var i = tracks.Count - 1; i >= 0 && way != Vector2.Zero; i--)
        {
            if (tracks[i].Motion is not { Travels: true }) continue;
            tracks[i].Handed += way;
            Way = Vector2.Zero;
            return way;
        }
        return Vector2.Zero;
    }

    /// <summary>What happened in the last advance, in its order; whoever reads it clears it.</summary>
    public List<Notice> Notices => notices;

    /// <summary>What plays now, the lowest track first.</summary>
    public List<Playing> Tracks => tracks;

    public Playing? On(int track)
    {
        foreach (var playing in tracks)
            if (playing.Track == track)
                return playing;
        return null;
    }

    public Playing? Set(Playing playing)
    {
        var before = On(playing.Track);
        if (before is null) tracks.Insert(CountBelow(playing.Track), playing);
        else tracks[tracks.IndexOf(before)] = playing;
        Melt(before, playing, playing.Motion?.Mix ?? 0);
        return before;
    }

    int CountBelow(int track)
    {
        var count = 0;
        while (count < tracks.Count && tracks[count].Track < track) count++;
        return count;
    }

    /// <summary>An empty entry for something queued with a delay on a track that plays nothing.</summary>
    public Playing Wait(int track)
    {
        var empty = new Playing(null, "", track, false, 0) { Played = true, Over = true };
        Set(empty);
        return empty;
    }

    public Playing? Clear(int track, float seconds)
    {
        if (On(track) is not { } before) return null;
        tracks.Remove(before);
        Melt(before, null, seconds);
        return before;
    }

    /// <summary>From the next pose on, what the old one did melts away in this time; what a higher track moves is not concerned.</summary>
    void Melt(Playing? before, Playing? after, float seconds)
    {
        melt = seconds;
        foreach (var playing in (ReadOnlySpan<Playing?>)[before, after])
        {
            if (playing?.Motion is not { } motion) continue;
            foreach (var curve in motion.Curves) isChanged[curve.Channel] |= !IsMovedAbove(playing.Track, curve.Channel);
            foreach (var wave in motion.Waves) isChanged[wave.Channel] |= !IsMovedAbove(playing.Track, wave.Channel);
        }
    }

    bool IsMovedAbove(int track, int channel)
    {
        foreach (var playing in tracks)
            if (playing.Track > track && playing.Motion is { } motion)
                foreach (var curve in motion.Curves)
                    if (curve.Channel == channel)
                        return true;
        return false;
    }

    public void Advance(float seconds)
    {
        for (var i = 0; i < tracks.Count; i++)
        {
            var playing = tracks[i];
            var span = seconds * playing.Pace;
            if (!playing.Begun && playing.Pace == 0) continue; // Held at its first pose, it has not reached the events of that yet.
            if (!playing.Played) span = Run(playing, playing.Motion!, span);
            if (!playing.Played || playing.Next is not { } next) continue;
            if ((next.Delay -= span) > 1e-4f) continue;
            tracks[i] = next;
            Melt(playing, next, next.Motion!.Mix);
            notices.Add(new Notice(NoticeKind.Started, next));
            Run(next, next.Motion!, Math.Max(-next.Delay, 0));
        }
        Evaluate(seconds);
    }

    /// <summary>Finds the pose of this moment again, after a change.</summary>
    public void Evaluate() => Evaluate(0);

    /// <summary>Moves on and writes down what is passed; answers the time left over after the end.</summary>
    float Run(Playing playing, Motion motion, float span)
    {
        var from = playing.Begun ? playing.Time : -1;
        playing.Begun = true;
        var to = playing.Time + span;
        for (var turns = 0; to >= motion.Length - 1e-4f; turns++)
        {
            Pass(playing, motion, from, motion.Length);
            notices.Add(new Notice(NoticeKind.Completed, playing));
            to -= motion.Length;
            if (!playing.Loops || playing.Next is not null)
            {
                playing.Time = motion.Length;
                playing.Played = true;
                notices.Add(new Notice(NoticeKind.Ended, playing));
                return Math.Max(to, 0);
            }
            from = -1;
            // Somebody who lets a second pass in one step wants to hear of it, but not a thousand times.
            if (turns == 8) to %= motion.Length;
        }
        to = Math.Max(to, 0);
        Pass(playing, motion, from, to);
        playing.Time = to;
        return 0;
    }

    void Pass(Playing playing, Motion motion, float from, float to)
    {
        foreach (var mark in motion.Marks)
            if (mark.Time > from + 1e-4f && mark.Time <= to + 1e-4f)
                notices.Add(new Notice(NoticeKind.Event, playing, mark.Name));
    }

    void Evaluate(float seconds)
    {
        anatomy.Drawn.CopyTo(Values, 0);
        foreach (var playing in tracks)
        {
            if (playing.Motion is not { } motion) continue;
            motion.Apply(playing.Time, Values);
            if (motion.Travels) Way -= playing.Handed;
        }
        if (fresh)
        {
            (melt, melted, melting, fresh) = (-1, 0, 0, false);
            isChanged.AsSpan().Clear();
        }
        if (melt >= 0) Begin(melt);
        melted += seconds;
        if (ShareLeft is > 0 and var share)
            for (var i = 0; i < Values.Length; i++) Values[i] += left[i] * share;
        Values.CopyTo(shown, 0);
    }

    void Begin(float seconds)
    {
        // What melts already goes on from where it is.
        var share = ShareLeft;
        melt = -1;
        (melted, melting) = (0, seconds);
        // The way that a figure has gone and a weapon's trail belong to the moment.
        for (var i = Anatomy.Channels; i < Values.Length; i++)
        {
            var gap = isChanged[i] ? shown[i] - Values[i] : left[i] * share;
            left[i] = (Channel)(i % Anatomy.Channels) switch
            {
                Channel.Trail => 0,
                Channel.Turn => MathF.IEEERemainder(gap, 360),
                _ => gap,
            };
        }
        isChanged.AsSpan().Clear();
    }

    float ShareLeft
    {
        get
        {
            if (melted >= melting) return 0;
            var u = melted / melting;
            return 1 - u * u * (3 - 2 * u);
        }
    }

    /// <summary>Shows the next pose as it is, with nothing of the last one in it.</summary>
    public void Forget() => fresh = true;
}
