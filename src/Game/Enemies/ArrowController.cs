namespace Tavro.Enemies;

/// <summary>Something thrown or shot: it flies in an arc or straight on, and ends on the ground or on a hero. Its thrower owns its hit box.</summary>
public sealed class ArrowController : Component
{
    const float SecondsStuck = 5;

    /// <summary>One that meets nothing is taken back after this long.</summary>
    const float LongestFlight = 10;

    /// <summary>It is lobbed. With a gravity scale of 2 it comes down at its target.</summary>
    public bool isPrabon;

    /// <summary>It is lobbed at least so steeply, however near its target is.</summary>
    public float leastAngle;

    /// <summary>It points the way that it flies.</summary>
    public bool isRotatePrabon;

    /// <summary>Its <see cref="FrameAnimator"/> has a state "Effect" for its end.</summary>
    public bool isEff;

    /// <summary>It flies on through heroes.</summary>
    public bool throwPlayer;

    /// <summary>Of a straight flight, which a lob also takes where no arc leads to its target.</summary>
    public float speed = 8;

    public bool isRotateXoay;
    public float rotateXoay = 300;
    public SpriteImage? defautesprite;
    public SoundClip? s_end;

    Body rigitBody = null!;
    Collider myCollider = null!;
    float secondsLeft;

    /// <summary>So long it can hurt.</summary>
    public bool IsFlying { get; private set; }

    protected override void OnWake() => (rigitBody, myCollider) = (Get<Body>()!, Get<Collider>()!);

    protected override void OnEnabled()
    {
        Halt(LongestFlight);
        if (defautesprite is not null) Get<SpriteRenderer>()!.Image = defautesprite;
    }

    public void ShootRange(Vector3 target, float angle)
    {
        (myCollider.Enabled, rigitBody.Kinematic, IsFlying, angle) = (true, false, true, Math.Max(angle, leastAngle));
        var velocity = isPrabon ? BallisticVel(target, angle) : StraightWay(Position, target) * speed;
        if (!float.IsFinite(velocity.X + velocity.Y)) velocity = StraightWay(Position, target) * speed;
        rigitBody.Velocity = new Vector2(velocity.X, velocity.Y);
        if (isRotatePrabon) Object.Rotation = Rotation.Towards(rigitBody.Velocity);
        else if (isPrabon) Object.Rotation = new Rotation(angle);
        if (isRotateXoay) rigitBody.AddTorque(rotateXoay);
    }

    public Vector3 BallisticVel(Vector3 target, float angle)
    {
        var way = (target - Position) with { Z = 0 };
        if (way.X == 0) return way;
        var (radians, span) = (float.DegreesToRadians(angle), new Vector2(2 * way.X, 2).Length());
        var (slope, gravity) = (MathF.Tan(radians), Physics.Current.Gravity.Length());
        var reach = span + way.Y / slope is > 0 and var shortened ? shortened : span; // Too far below for this angle: it flies over.
        return Vector3.Normalize(new Vector3(2 * way.X, span * slope, 0)) * MathF.Sqrt(reach * gravity / MathF.Sin(2 * radians));
    }

    /// <summary>Through the chest of whoever stands at the target.</summary>
    public static Vector3 StraightWay(Vector3 from, Vector3 target)
    {
        var way = target - from;
        return Vector3.Normalize(new Vector3(way.X + (way.X > 0 ? 1 : -1), way.Y + 1, 0));
    }

    protected override void OnFrame()
    {
        if (IsFlying && isRotatePrabon) Object.Rotation = Rotation.Towards(rigitBody.Velocity);
        if ((secondsLeft -= Clock.Delta) < 0) SmartPool.Instance.Despawn(Object);
    }

    protected override void OnContactBegin(Contact contact)
    {
        var landed = contact.Tag == Tags.Ground && rigitBody.Velocity.Y < 0;
        if (!IsFlying || !landed && (contact.Tag != Tags.Player || throwPlayer || Spares(contact.Other))) return;
        Halt(isEff ? SecondsStuck : 0);
        SoundManager.Instance.PlayAudioFile(s_end);
        if (!isEff) return;
        Object.Rotation = Rotation.None;
        Get<FrameAnimator>()!.Play("Effect");
    }

    bool Spares(Collider hero) =>
        Get<DamageController>() is { } hitbox && hero.GetInParents<BaseCharacterController>() is { } victim && hitbox.Spares(victim);

    /// <summary>What has ended hurts nobody who walks into it.</summary>
    void Halt(float seconds)
    {
        (IsFlying, secondsLeft, rigitBody.Kinematic, myCollider.Enabled) = (false, seconds, true, false);
        rigitBody.Stop();
    }
}
