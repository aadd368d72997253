namespace Tavro.DevTools;

/// <summary>A hero that runs, jumps, dashes and strikes three times in a row under the player's hand.</summary>
sealed class PlayHero : Component
{
    const float Jump = 6.6f, AttackReach = 1.5f;

    /// <summary>A strike asked for this long before the last one ends still follows it.</summary>
    const float Patience = .25f;

    const double RowPause = 1.1;

    const float StrikeShare = .6f;

    Skeleton figure = null!;
    Body body = null!;
    float asked, dashing, lunge;
    int combo;
    bool inAir;
    double lastStrike;

    public required Content Content { get; init; }

    protected override void OnStart()
    {
        figure = Get<Skeleton>()!;
        body = Get<Body>()!;
        body.GravityScale = 1.7f;
        figure.EventReached += Hear;
        figure.Play(0, "start");
    }

    /// <summary>The end of a strike, while he straightens up, gives way to whatever comes next.</summary>
    bool Busy => figure.On(0) is { Played: false } playing
        && (playing.Name.Contains("attack", StringComparison.Ordinal) ? playing.Time < playing.Length * StrikeShare : playing.Name == "start");

    protected override void OnFrame()
    {
        var input = Input.Current;
        // What is asked for during a strike waits for its end.
        if (!Busy) asked -= Clock.Delta;
        dashing -= Clock.Delta;
        var steer = input.Steering.X;
        if (input.Action("Dash").Pressed && dashing < -.2f) Dash();
        else if (input.Action("Jump").Pressed && body.OnGround && !Busy) Leap();
        if (input.Action("Attack").Pressed) asked = Patience;
        if (asked > 0 && !Busy) Strike();
        if (dashing > 0)
        {
            figure.Arrive();
            return;
        }

        lunge *= 1 - 4 * Clock.Delta;
        var speed = Busy && body.OnGround ? lunge * Object.Rotation.Right.X : steer * figure.SpeedOf("run");
        body.Velocity = body.Velocity with { X = speed };
        if (Math.Abs(steer) > .1f && !Busy) Object.LocalRotation = new Rotation(0, steer < 0);
        Show(steer);
        var place = Object.LocalPosition;
        Object.LocalPosition = place with { X = Math.Clamp(place.X, -Playground.Width - 5, Playground.Width + 5) };
    }

    void Show(float steer)
    {
        var landed = inAir && body.OnGround;
        inAir = !body.OnGround;
        if (landed) PuffDust("effects/dust-puff");
        if (Busy) return;
        if (steer == 0 && !inAir && figure.On(0) is { Played: false } ending && ending.Name.StartsWith("attack", StringComparison.Ordinal)) return;
        if (inAir) Keep(body.Velocity.Y > 0 ? "jump-up" : "jump-down");
        else if (Math.Abs(steer) > .1f) Keep("run");
        else if (landed) figure.Play(0, "land");
        else if (figure.On(0) is not { Name: "land", Played: false }) Keep("idle");
    }

    void Keep(string animation)
    {
        if (!figure.IsPlaying(animation)) figure.Play(0, animation, animation is not "jump-up");
    }

    void Leap()
    {
        body.Velocity = body.Velocity with { Y = Jump };
        PuffDust("effects/dust-puff");
        Hits.Sound(this, Content, "jump");
    }

    void Dash()
    {
        dashing = figure.LengthOf("dash");
        body.Velocity = Vector2.Zero;
        figure.Play(0, "dash");
        Hits.Sound(this, Content, "dash");
    }

    void Strike()
    {
        asked = 0;
        if (!body.OnGround)
        {
            figure.Play(0, "air-attack");
            return;
        }
        // The next strike of a row follows at once; after a pause the row begins anew.
        combo = Clock.GameTime - lastStrike < RowPause ? combo % 3 + 1 : 1;
        lastStrike = Clock.GameTime;
        figure.Play(0, $"attack-{combo}");
        // Each strike follows who was pushed back by the last one.
        lunge = 1.2f * combo;
        Hits.Sound(this, Content, $"sword-swing-{combo}");
        CallLater(Sweep, combo == 3 ? .2f : .07f);
    }

    /// <summary>The arc is drawn where the blade will be seen going through, a moment before it strikes.</summary>
    void Sweep()
    {
        var place = Position + new Vector3(Object.Rotation.Turn(new Vector2(.75f, .75f)), -1);
        Hits.Effect(Content, Object.Parent!, combo == 2 ? "effects/slash-arc-2" : "effects/slash-arc", place).LocalRotation = Object.Rotation;
    }

    void Hear(Playing playing, string name)
    {
        if (name == "step") Hits.Sound(this, Content, $"step-earth-{1 + Clock.Frame % 3}");
        if (name != "strike") return;
        var critical = playing.Name == "attack-3";
        var front = Position + new Vector3(Object.Rotation.Right * AttackReach / 2 + new Vector2(0, .8f), 0);
        var met = false;
        foreach (var other in Object.Parent!.Children)
            if (other.Get<Dummy>() is { } dummy && Math.Abs(other.Position.X - front.X) < AttackReach && Math.Abs(other.Position.Y + .6f - front.Y) < 1.3f)
            {
                dummy.Hit(critical, Object.Rotation.Right.X);
                met = true;
            }
        if (met) Hits.Hold(this, critical);
    }

    void PuffDust(string effect) => Hits.Effect(Content, Object.Parent!, effect, Position);
}
