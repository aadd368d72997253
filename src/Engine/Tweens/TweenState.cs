using System.Numerics;

namespace Tavro.Engine;

enum TweenKind { PositionX, PositionY, LocalPosition, Scale, Alpha, Number, Path, Call, Sequence }

/// <summary>One running change. The world keeps spent ones for the next; <see cref="Life"/> tells handles whose turn it is.</summary>
sealed class TweenState
{
    public int Life;
    public TweenKind Kind;
    public SceneObject Target = null!;
    public Drawable? Drawable;
    public Vector4 From, To;
    public Action<float>? Number;
    public TweenPath? Path;
    public float LookAhead;

    public double Duration, Delay;
    public int Runs = 1;
    public bool Yoyo, RealTime, Nested, Stopped;
    public Easing Easing;
    public Action? Completed;

    // A sequence's parts, with the time at which each begins.
    public readonly List<(double Start, TweenState Part)> Parts = [];
    public double LastStart;

    double time;
    bool begun, ended;
    int run;
    double within = -1;

    public double Length => Delay + (Runs < 0 ? double.PositiveInfinity : Duration * Runs);

    public bool Alive => !Stopped && Target.Alive() && (Drawable is null || Drawable.Alive());

    /// <summary>Makes it ready for its next life.</summary>
    public void Clear()
    {
        Life++;
        Target = null!;
        Drawable = null;
        Number = null;
        Path = null;
        Completed = null;
        Duration = Delay = LastStart = 0;
        Runs = 1;
        Yoyo = RealTime = Nested = Stopped = false;
        Parts.Clear();
        Restart();
        begun = false;
    }

    public void Restart()
    {
        time = 0;
        ended = false;
        run = 0;
        within = -1;
    }

    /// <summary>False when it has reached its end.</summary>
    public bool Advance(double seconds)
    {
        Seek(time + seconds);
        return time < Length;
    }

    /// <summary>Shows the state at a moment of its whole length, forwards or, in a sequence that swings back, backwards.</summary>
    public void Seek(double moment)
    {
        var (before, length) = (time, Length);
        time = Math.Min(moment, length);
        if (time < Delay && before <= Delay) return;
        if (!begun) Begin();
        var passed = Math.Max(0, time - Delay);
        var reached = Duration == 0 ? Runs - 1 : (int)Math.Min(passed / Duration, Runs < 0 ? int.MaxValue : Runs - 1);
        var share = Duration == 0 ? 1 : passed / Duration - reached;
        if (Kind == TweenKind.Sequence) Play(reached, Easing.At((float)share));
        else Show(Easing.At((float)(Yoyo && reached % 2 == 1 ? 1 - share : share)));
        if (time < length) ended = false;
        else if (!ended)
        {
            ended = true;
            Failures.TellAll(Completed);
        }
    }

    void Begin()
    {
        begun = true;
        From = Kind switch
        {
            TweenKind.PositionX or TweenKind.PositionY => new Vector4(Target.Position, 0),
            TweenKind.LocalPosition => new Vector4(Target.LocalPosition, 0),
            TweenKind.Scale => new Vector4(Target.LocalScale, 0, 0),
            TweenKind.Alpha => new Vector4(Drawable!.Alpha),
            _ => From,
        };
    }

    void Show(float share)
    {
        var now = From + (To - From) * share;
        switch (Kind)
        {
            case TweenKind.PositionX: Target.Position = Target.Position with { X = now.X }; break;
            case TweenKind.PositionY: Target.Position = Target.Position with { Y = now.Y }; break;
            case TweenKind.LocalPosition: Target.LocalPosition = new Vector3(now.X, now.Y, now.Z); break;
            case TweenKind.Scale: Target.LocalScale = new Vector2(now.X, now.Y); break;
            case TweenKind.Alpha: Drawable!.Alpha = now.X; break;
            case TweenKind.Number: Failures.Guard(Number!, now.X); break;
            case TweenKind.Path: Walk(share); break;
        }
    }

    void Walk(float share)
    {
        var place = Path!.At(share);
        Target.Position = new Vector3(place, Target.Position.Z);
        if (LookAhead <= 0) return;
        var way = Path.At(share + LookAhead) - place;
        if (way != default) Target.Rotation = Rotation.Towards(way);
    }

    // ---- a sequence ----

    /// <summary>Plays to the end every run that has passed, and the running one up to a share.</summary>
    void Play(int reached, float share)
    {
        for (; run < reached; run++)
        {
            Go(Back ? 0 : Duration);
            if (Yoyo) continue;
            for (var i = Parts.Count - 1; i >= 0; i--)
                if (Parts[i].Part is { Alive: true, begun: true } part)
                    part.ShowStart();
            within = -1;
        }
        Go(Duration * (Back ? 1 - share : share));
    }

    bool Back => Yoyo && run % 2 == 1;

    void ShowStart()
    {
        Restart();
        if (Kind == TweenKind.Sequence)
        {
            for (var i = Parts.Count - 1; i >= 0; i--)
                if (Parts[i].Part is { Alive: true, begun: true } part)
                    part.ShowStart();
        }
        else if (Kind != TweenKind.Number) Show(0);
    }

    /// <summary>Brings every part along that lies between the last moment and this one.</summary>
    void Go(double to)
    {
        var from = within;
        within = to;
        var (forwards, count) = (to >= from, Parts.Count);
        for (var i = 0; i < count && !Stopped; i++)
        {
            var (start, part) = Parts[forwards ? i : count - 1 - i];
            if (!part.Alive) continue;
            if (part.Kind == TweenKind.Call)
            {
                if (forwards ? from < start && start <= to : to <= start && start < from) Failures.Guard(part.Completed!);
            }
            else if (forwards ? start <= to && from < start + part.Length : to < start + part.Length && start < from)
            {
                part.Seek(Math.Max(0, to - start));
            }
        }
    }
}
