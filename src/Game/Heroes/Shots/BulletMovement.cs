namespace Tavro.Heroes;

public interface IWeaponMovement
{
    event Action OnFinishedMove;

    void Move(Vector3 targetPos);

    void SetController(BaseCharacterController controller);
}

/// <summary>
/// A shot that flies straight until something stops it or its time is up, and then goes back to its pool. It deals no damage
/// by itself: whoever it touches reads its hit box.
/// </summary>
public abstract class BulletMovement : Component, IWeaponMovement
{
    /// <summary>Shots and their flashes are seen in front of all fighters.</summary>
    public const float Depth = -7;

    public float lifeTime;
    public float speed;

    Body rigitBody = null!;
    float secondsLeft;

    public event Action? OnFinishedMove;

    /// <summary>The depth of what it leaves behind.</summary>
    protected virtual float zOrder => Depth;

    public static T Fire<T>(SceneObject template, BaseCharacterController owner, Vector3 muzzle, Vector3 target) where T : BulletMovement
    {
        var shot = SmartPool.Instance.Spawn(template, muzzle with { Z = Depth }).Get<T>()!;
        shot.SetController(owner);
        shot.Move(target);
        return shot;
    }

    /// <summary>Points this way, and is never upside down.</summary>
    public static Rotation Upright(Vector2 way) => Rotation.Towards(way with { X = Math.Abs(way.X) }) with { Turned = way.X < 0 };

    public abstract void SetController(BaseCharacterController controller);

    public virtual void Init() => rigitBody = Get<Body>()!;

    public virtual void Move(Vector3 targetPos)
    {
        Object.Rotation = Upright((targetPos - Position).AsVector2());
        rigitBody.Velocity = Object.Rotation.Right * speed;
    }

    public void FinishedMove()
    {
        OnFinishedMove?.Invoke();
        RemoveBullet();
    }

    void RemoveBullet() => SmartPool.Instance.Despawn(Object);

    protected override void OnWake() => Init();

    protected override void OnEnabled() => secondsLeft = lifeTime;

    protected override void OnFrame()
    {
        if (secondsLeft > 0 && (secondsLeft -= Clock.Delta) <= 0) FinishedMove();
    }
}

/// <summary>The shell that Pip fires into the sky. It hurts nobody, so it needs no owner.</summary>
public sealed class JetRocketMovement : BulletMovement
{
    public override void SetController(BaseCharacterController controller) { }
}
