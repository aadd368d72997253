namespace Tavro.Fighters;

/// <summary>The point of a fighter that an effect is drawn for.</summary>
public enum StatusPlace { Waist, Feet, Middle, Head }

/// <summary>
/// The root of a template in Effects/Status: it begins, lasts and ends. Out of the pool it follows a fighter; as a
/// fighter's child it stays where it was put. Either way its sign joins the row over the fighter's head.
/// </summary>
public sealed class StatusEffect : Component
{
    const float EndSeconds = .45f, SignPace = 14, DrawnHeight = 1.4f;

    public Skeleton? figure;
    public Skeleton? mark;
    public StatusPlace place;

    /// <summary>It looks the way that its fighter does.</summary>
    public bool turns;

    /// <summary>Its figure grows with the height of its fighter.</summary>
    public bool grows;

    /// <summary>It takes the place right over the head, and the signs stand above it.</summary>
    public bool overhead;

    /// <summary>The least time that a single showing takes, for what outlasts its figure's animation.</summary>
    public float lingers;

    List<Particles> particles = [];
    float left, signDepth;
    bool follows, isEnding, isOnce;
    Vector2? signAt;

    internal StatusBoard? Board { get; private set; }

    internal bool HasSign => mark is not null && !isOnce;

    /// <summary>Stays for at least this long, even if it had begun to end.</summary>
    public void Hold(float seconds = float.PositiveInfinity)
    {
        if (isEnding) Begin();
        left = float.IsNaN(left) ? seconds : Math.Max(left, seconds);
    }

    /// <summary>Its sign twitches; a shell without one rings.</summary>
    public void Tick()
    {
        var (part, animation) = mark is null ? (figure, "hit") : (mark, "tick");
        if (isEnding || part?.Has(animation) != true) return;
        part.Play(0, animation);
        part.Queue(0, "idle", true);
    }

    public void End()
    {
        if (!Object.ActiveInTree) Vanish();
        if (!Object.ActiveInTree || isEnding) return;
        (isEnding, left) = (true, EndSeconds);
        if (figure?.Has("end") == true) figure.Play(0, "end");
        mark?.Play(0, "end");
        foreach (var source in particles) source.Emitting = false;
    }

    internal void Follow(StatusBoard board)
    {
        (Board, follows) = (board, true);
        board.Join(this);
        Place();
    }

    internal void PlayOnce(string animation, string sign)
    {
        Board?.Leave(this);
        (isOnce, isEnding, left) = (true, true, Math.Max(lingers, figure?.LengthOf(animation) ?? 0));
        Restart(figure, animation);
        if (mark is null) return;
        mark.Look = sign;
        Restart(mark, "rise");
    }

    internal void Vanish() => SmartPool.Instance.Despawn(Object);

    protected override void OnWake() => (particles, signDepth) = (Object.GetAll<Particles>(true), mark?.Object.LocalPosition.Z ?? 0);

    protected override void OnEnabled()
    {
        (follows, isOnce, signAt) = (false, false, null);
        Begin();
    }

    protected override void OnDisabled()
    {
        Board?.Leave(this);
        Board = null;
    }

    protected override void OnLateFrame()
    {
        if (Board is null && GetInParents<BaseCharacterController>() is { } wearer) (Board = StatusBoard.Of(wearer)).Join(this);
        left -= Clock.Delta;
        if (isEnding && left <= 0) Vanish();
        else if (left <= 0 || Board.Alive() && Board.Fighter.isDead) End();
        if (Board.Alive()) Place();
    }

    void Begin()
    {
        (isEnding, left) = (false, float.NaN); // No end is set yet.
        Loop(figure);
        Loop(mark);
        foreach (var source in particles) source.Emitting = true;
    }

    void Place()
    {
        if (follows) Position = Board!.PointOf(place);
        if (turns) Object.Rotation = new Rotation(0, Board!.Object.Rotation.Turned);
        if (grows) Grow();
        if (!HasSign) return;
        var wanted = Board!.PlaceOfSign(this);
        mark!.Alpha = wanted is null ? 0 : 1;
        signAt = wanted is { } to ? Vector2.Lerp(signAt ?? to, to, Math.Min(1, SignPace * Clock.Delta)) : null;
        mark.Position = Board.Feet + new Vector3(signAt ?? Vector2.Zero, signDepth);
        mark.Object.Rotation = Rotation.None;
    }

    /// <summary>Its fighter's own scale is counted in the height already.</summary>
    void Grow()
    {
        var inherited = Math.Abs(Object.Matrix.M22);
        figure!.Object.LocalScale = new Vector2(Board!.Height / DrawnHeight / inherited);
        mark?.Object.LocalScale = new Vector2(1 / inherited);
    }

    static void Loop(Skeleton? skeleton)
    {
        if (skeleton?.Has("start") != true) return;
        Restart(skeleton, "start");
        skeleton.Queue(0, "idle", true);
    }

    static void Restart(Skeleton? skeleton, string animation)
    {
        skeleton?.Reset();
        skeleton?.Play(0, animation);
    }
}
