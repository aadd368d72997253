namespace Tavro.Enemies;

/// <summary>
/// Warns of a blow or a shot: by a glint on what is about to strike and, in a crowd, where nobody sees an arm go up, by a sign over
/// its owner's head. Both are larger the more the blow will cost the hero. A hard attack has its sign from the start (<see cref="PerilSign"/>).
/// </summary>
public sealed class BlowWarning : Component
{
    /// <summary>So many enemies within this distance hide what each of them does.</summary>
    const int Crowd = 3;

    const float Near = 2;

    /// <summary>Shares of the hero's health that a blow costs: a usual one, one that always gets its sign, and the least that may.</summary>
    const float UsualCost = .08f, HardCost = .12f, LeastCost = .02f;

    /// <summary>In between it takes somebody whose blows cost so much more than those of the enemies around.</summary>
    const float Harder = 1.2f;

    const float Smallest = .9f, Largest = 1.6f, Lift = .4f;

    public SceneObject sign = null!;

    EnemyController? striker;
    bool isNew;

    protected override void OnEnabled() => (isNew, sign.Active) = (true, false);

    protected override void OnLateFrame()
    {
        if (isNew) Weigh();
        isNew = false;
        if (sign.Active && (striker!.isDead || striker.IsHelpless)) sign.Active = false;
        if (sign.Active) sign.Position = striker!.Overhead + Vector3.UnitY * Lift;
    }

    void Weigh()
    {
        striker = Get<BoneFollower>()!.Skeleton?.GetInParents<EnemyController>();
        if (striker is null) return;
        var loss = LossBy(striker, striker.Power);
        var cost = loss / ManagerModeBase.Instance.GetPlayer().stat.health.GetFinal();
        Object.LocalScale = new Vector2(Math.Clamp(MathF.Sqrt(cost / UsualCost), Smallest, Largest));
        sign.Active = cost >= LeastCost && striker.Power < EnemyController.HardBlow && StandsOut(loss, cost >= HardCost);
    }

    /// <summary>What the hero's armour lets through.</summary>
    static float LossBy(EnemyController enemy, float power = 1) =>
        Math.Max(0, ManagerModeBase.Instance.GetPlayer().stat.physicalDefense.GetFinal(enemy.stat.physicalDamage.GetFinal() * power));

    bool StandsOut(float loss, bool isHard)
    {
        var (near, together) = (0, 0f);
        foreach (var other in ManagerModeBase.Instance.listEnemies)
        {
            if (other is not EnemyController enemy || Math.Abs(enemy.positionX - striker!.positionX) >= Near) continue;
            near++;
            together += LossBy(enemy);
        }
        return near >= Crowd && (isHard || loss * near >= together * Harder);
    }
}

/// <summary>Over whoever winds up for a hard attack, and then over what he has let go, or himself if he comes running, until it is over.</summary>
public sealed class PerilSign : Component
{
    /// <summary>So far from its middle a mark reaches, as it is drawn.</summary>
    public const float MarkReach = .8f;

    /// <summary>Less than a frame: times are not exact.</summary>
    const float Moment = .002f;

    /// <summary>A blow that travels has opened by then.</summary>
    const float Opening = .05f;

    const float Lift = .4f, HalfHead = .45f;

    /// <summary>So much of the mark is filled when the attack is let go. The rest takes as long as most lobs and dives.</summary>
    const float LetGo = .6f, UnderWay = .6f;

    const float MarkDepth = .2f;

    /// <summary>Its pictures last as long as the wind-up does.</summary>
    public FrameAnimation strip = null!;

    /// <summary>On the ground where the attack will come down, until it does.</summary>
    public FrameAnimation mark = null!;

    public Colour markColour = Colour.White;

    AnimatedSprite? marked;
    SceneObject? over;
    ArrowController? shot;
    DamageController? blow;
    float from, until, age;
    Vector2 reach;

    EnemyController owner = null!;

    /// <summary>What it warns of.</summary>
    public Playing Attack { get; private set; } = null!;

    /// <summary>Where that will strike, if it does not come from where its owner stands.</summary>
    public Vector3? Aim { get; private set; }

    bool IsOver => shot is not null ? !shot.IsFlying || !shot.Object.ActiveInTree
        : blow is not null ? age > Opening && !blow.Object.ActiveInTree
        : Attack.Over || Attack.Time > until - Moment || owner.isDead || owner.IsHelpless || HasRunPast;

    bool HasRunPast => !WindsUp && owner.Get<EnemyAIMain>() is { HasRunPast: true };

    /// <summary>How far to both sides of its middle it marks the ground before its owner.</summary>
    public float HalfWidth => (reach.Y - reach.X) / 2;

    bool WindsUp => float.IsFinite(until);

    /// <summary>It marks the ground before its owner, and goes with him.</summary>
    bool IsSwept => reach != default;

    public void StandOver(EnemyController enemy, Playing attack, float until, SceneObject? head, Vector3? aim, ArrowController? shot = null,
        Vector2 reach = default)
    {
        (owner, Attack, from, this.until, Aim, age) = (enemy, attack, attack.Time, until, aim, 0);
        (this.shot, over, this.reach, blow) = (shot, shot?.Object ?? head, reach, null);
        marked = aim is { } place && head is null ? Mark(place) : IsSwept ? Mark(enemy.Position) : null;
        if (IsSwept) marked!.Object.LocalScale = new Vector2(HalfWidth / MarkReach, 1);
        Follow();
    }

    /// <summary>Over a blow that travels, with a mark on the ground below it, until it is spent.</summary>
    public void GoWith(EnemyController enemy, Playing attack, DamageController box)
    {
        StandOver(enemy, attack, float.PositiveInfinity, box.Object, null);
        (blow, marked) = (box, Mark(box.Position));
        Follow();
    }

    /// <summary>Its pictures are chosen here, so that it lies there for as long as it has to.</summary>
    AnimatedSprite Mark(Vector3 place)
    {
        var shown = OneShot.Show(mark, new Vector3(place.X, ManagerModeBase.Instance.groundY, MarkDepth));
        (shown.Speed, shown.Colour) = (0, markColour);
        return shown;
    }

    protected override void OnLateFrame()
    {
        age += Clock.Delta;
        if (!IsOver)
        {
            Follow();
            return;
        }
        if (marked is not null) SmartPool.Instance.Despawn(marked.Object);
        SmartPool.Instance.Despawn(Object);
    }

    /// <summary>A leap takes it along, though not out of the picture.</summary>
    void Follow()
    {
        var share = WindsUp ? (Attack.Time - from) / (until - from) : 1;
        Get<SpriteRenderer>()!.Image = PictureOf(strip, share);
        marked?.Image = PictureOf(mark, IsSwept ? share : WindsUp ? share * LetGo : LetGo + (1 - LetGo) * age / UnderWay);
        if (blow is not null) marked!.Position = marked.Position with { X = blow.Position.X };
        if (IsSwept) marked!.Position = marked.Position with { X = owner.positionX + owner.Object.Rotation.Right.X * (reach.X + reach.Y) / 2 };
        var top = over is not null ? over.Position + Vector3.UnitY * HalfHead : owner.Overhead;
        var place = top + Vector3.UnitY * Lift;
        Position = place with { Y = Math.Min(place.Y, FloatingTexts.Ceiling - Lift) };
    }

    static SpriteImage PictureOf(FrameAnimation strip, float share) => strip.Frames[Math.Clamp((int)(share * strip.Frames.Count), 0, strip.Frames.Count - 1)];
}
