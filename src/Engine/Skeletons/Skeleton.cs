namespace Tavro.Engine;

/// <summary>
/// Shows a <see cref="Figure"/> and plays its animations on numbered tracks. Names that the figure does not know
/// change nothing, and every call may come at any time, also after the object's end.
/// </summary>
public sealed partial class Skeleton : Drawable
{
    Figure? figure;
    Player? player;
    PoseSolver? solver;
    string animation = "";
    bool isPosed;
    float held, owed;

    /// <summary>An animation began on its track.</summary>
    public event Action<Playing>? AnimationStarted;

    /// <summary>An animation was played to its end; a looping one tells it of each turn.</summary>
    public event Action<Playing>? AnimationCompleted;

    /// <summary>An animation was played out, replaced or cleared; told once.</summary>
    public event Action<Playing>? AnimationEnded;

    /// <summary>An animation reached one of its events: a step, a strike.</summary>
    public event Action<Playing, string>? EventReached;

    /// <summary>Who is shown. Another figure begins with nothing playing but <see cref="Animation"/>.</summary>
    public Figure? Figure
    {
        get => figure;
        set
        {
            if (figure == value) return;
            figure = value;
            player = value is null ? null : new Player(value.Anatomy);
            solver = value is null ? null : new PoseSolver(value.Anatomy);
            bones.Clear();
            DressAnew();
            if (Awake) PlayOwn();
        }
    }

    /// <summary>What plays on track 0 from the beginning, round and round if <see cref="Loops"/>.</summary>
    public string Animation
    {
        get => animation;
        set
        {
            animation = value;
            if (Awake) PlayOwn();
        }
    }

    public bool Loops { get; set; } = true;

    public float TimeScale { get; set; } = 1;

    /// <summary>It is drawn this much deeper than its object stands, so that a large figure hides no small one in the same place.</summary>
    public float Behind { get; set; }

    public override DrawPlace PlaceAt(float depth) => base.PlaceAt(depth + Behind);

    /// <summary>Goes on when the game's time stands still, as the interface does.</summary>
    public bool RealTime { get; set; }

    /// <summary>Holds the pose. A skeleton that is not enabled is not seen at all.</summary>
    public bool Paused { get; set; }

    // ---- playing ----

    /// <summary>Plays an animation at once, in place of what the track plays and has queued.</summary>
    public Playing Play(int track, string name, bool loop = false)
    {
        var playing = new Playing(figure?.Find(name), name, track, loop, 0);
        if (Gone || player is null || playing.Motion is null)
        {
            playing.Over = true;
            return playing;
        }
        var before = player.Set(playing);
        if (before is not null) End(before);
        Failures.TellAll(AnimationStarted, playing);
        return playing;
    }

    /// <summary>Plays an animation when the track's last one is over, <paramref name="delay"/> seconds later; a looping one finishes its turn.</summary>
    public Playing Queue(int track, string name, bool loop = false, float delay = 0)
    {
        if (Gone || player is null || !Has(name) || delay <= 0 && player.On(track) is null) return Play(track, name, loop);
        var playing = new Playing(figure!.Find(name), name, track, loop, delay);
        var last = player.On(track) ?? player.Wait(track);
        while (last.Next is { } next) last = next;
        last.Next = playing;
        return playing;
    }

    /// <summary>Plays a move once on the lowest track, and then rests in the other animation.</summary>
    public void PlayThenLoop(string move, string rest)
    {
        Play(0, move);
        Queue(0, rest, true);
    }

    /// <summary>Lets what one track plays go on on another, in place of what that one plays: nobody sees it change, and the first is free.</summary>
    public Playing? Shift(int from, int to)
    {
        if (player?.On(from) is not { Motion: not null } playing) return null;
        var moved = playing.On(to);
        if (player.Set(moved) is { } before) End(before);
        Clear(from);
        return moved;
    }

    /// <summary>Takes a track's say away: the lower ones are seen again.</summary>
    public void Clear(int track, float seconds = .1f)
    {
        if (player?.Clear(track, seconds) is { } before) End(before);
    }

    public void Clear()
    {
        // Whoever hears of an end may play something new, and that stays.
        for (var i = player?.Tracks.Count - 1 ?? -1; i >= 0; i--)
            if (i < player!.Tracks.Count) Clear(player.Tracks[i].Track);
    }

    /// <summary>Everything as in the drawing: no tracks, no bones held by code, no momentum.</summary>
    public void Reset()
    {
        Clear();
        foreach (var bone in bones.Values) bone.Release();
        player?.Forget();
        solver?.Settle();
        isPosed = false;
    }

    /// <summary>What a track plays now, or null.</summary>
    public Playing? On(int track) => player?.On(track);

    public bool IsPlaying(string name, int track = 0) => On(track)?.Name == name;

    public bool Has(string animation) => figure?.Find(animation) is not null;

    /// <summary>Seconds; 0 for an animation that the figure lacks.</summary>
    public float LengthOf(string animation) => figure?.Find(animation)?.Length ?? 0;

    /// <summary>The ground speed, in world units a second, at which an animation's feet don't slide.</summary>
    public float SpeedOf(string animation) => (figure?.Find(animation)?.Speed ?? 0) / UnitsPerWorld;

    // ---- life ----

    protected internal override void OnWake()
    {
        if (On(0) is null) PlayOwn();
    }

    /// <summary>Whoever comes back out of a pool is somebody new.</summary>
    protected internal override void OnEnabled()
    {
        player?.Forget();
        solver?.Settle();
        isPosed = false;
        lastPlace = null;
        held = owed = 0;
    }

    protected internal override void OnFrame() => Advance(RealTime ? Clock.RealDelta : Clock.Delta);

    /// <summary>Lets this much time pass for the figure, as each frame does.</summary>
    public void Advance(float time)
    {
        if (player is null) return;
        var seconds = Paused ? 0 : WithHolds(time) * TimeScale;
        if (seconds <= 0)
        {
            Posed();
            return;
        }
        player.Advance(seconds);
        Pose(seconds);
        Tell();
    }

    /// <summary>Holds the pose for so long, as a blow that lands does, then plays at three times the pace until that is made up for.</summary>
    public void HoldBriefly(float seconds)
    {
        // Many blows at once are one, or nobody would move in a crowd.
        if (held <= 0 && owed <= 0) (held, owed) = (seconds, seconds);
    }

    float WithHolds(float seconds)
    {
        if (held > 0)
        {
            var still = Math.Min(held, seconds);
            held -= still;
            return seconds - still;
        }
        var made = Math.Min(owed, seconds * 2);
        owed -= made;
        return seconds + made;
    }

    void PlayOwn()
    {
        if (animation.Length > 0) Play(0, animation, Loops);
    }

    void End(Playing playing)
    {
        if (playing.Over) return;
        playing.Over = true;
        Failures.TellAll(AnimationEnded, playing);
    }

    /// <summary>Passes on what happened. Listeners may play, clear and destroy as they like; who is switched off hears no more.</summary>
    void Tell()
    {
        var notices = player!.Notices;
        try
        {
            for (var i = 0; i < notices.Count; i++)
                if (Running) Tell(notices[i]);
                else if (notices[i].Kind == NoticeKind.Ended) notices[i].Playing.Over = true;
        }
        finally
        {
            notices.Clear();
        }
    }

    void Tell(in Notice notice)
    {
        switch (notice.Kind)
        {
            case NoticeKind.Event: Failures.TellAll(EventReached, notice.Playing, notice.Event); break;
            case NoticeKind.Started: Failures.TellAll(AnimationStarted, notice.Playing); break;
            case NoticeKind.Ended: End(notice.Playing); break;
            default:
                Failures.TellAll(AnimationCompleted, notice.Playing);
                if (notice.Playing.TakeAfter() is { } after) Failures.Guard(after);
                break;
        }
    }
}
