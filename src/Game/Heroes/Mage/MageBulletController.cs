using R3;

namespace Tavro.Heroes;

public enum TypeBulletMage { Curve, Target }

/// <summary>
/// What Ondine and her sprites throw. Its object stays where it was fired; <see cref="bullet"/> flies along a curve that is stretched
/// from there to the target, wherever that goes, or homes in on it.
/// </summary>
public sealed class MageBulletController : Component
{
    /// <summary>Seconds that it stays after its end, for its sparks.</summary>
    const float Linger = .2f;

    /// <summary>So near is arrived. No curve is shorter.</summary>
    const float Near = .1f;

    /// <summary>The share of the way to its target's direction that a homing bullet turns in a frame.</summary>
    const float Agility = .2f;

    /// <summary>Each leads from 0 0 to 1 0.</summary>
    public List<BezierSpline> splines = [];

    public float speedCurve, speedTarget;

    /// <summary>Factors of the two speeds, by the share of the way that lies behind.</summary>
    public EasingCurve speedAnimationCurve = new(), speedAnimationTarget = new();

    public SceneObject bullet = null!;
    public SceneObject effectExpo = null!;
    public ShooterDamageController damageController = null!;
    public bool despawnOnTrigger;

    BezierSpline spline = null!;
    SceneObject? targetEnemy;
    TypeBulletMage typeBulletMage;
    Action? onDeSpawn;
    float progress, maxDistance, secondsLeft;
    bool isDeSpawn;

    public void SetTarget(MageController mageController, BaseCharacterController targetEnemy, Action? onDeSpawn, TypeBulletMage typeBulletMage) =>
        SetTarget(mageController, targetEnemy.PosTargetAttack, onDeSpawn, typeBulletMage);

    public void SetTarget(MageController mageController, SceneObject targetEnemy, Action? onDeSpawn, TypeBulletMage typeBulletMage)
    {
        SetTarget(mageController, targetEnemy.Position, onDeSpawn, typeBulletMage);
        this.targetEnemy = targetEnemy;
    }

    public void SetTarget(MageController mageController, Vector3 pos, Action? onDeSpawn, TypeBulletMage typeBulletMage)
    {
        (damageController.characterController, this.onDeSpawn, this.typeBulletMage) = (mageController, onDeSpawn, typeBulletMage);
        (Position, Object.Rotation) = (Position with { Z = BulletMovement.Depth }, Rotation.None);
        Rewind();
        AimAt(pos);
    }

    public void DeSpawn()
    {
        if (isDeSpawn) return;
        (isDeSpawn, secondsLeft) = (true, Linger);
        OneShot.Show(effectExpo, bullet.Position, bullet.Rotation);
        Show(false);
        onDeSpawn?.Invoke();
    }

    protected override void OnWake()
    {
        damageController.StrikeEachOnce();
        bullet.ContactBegins().Subscribe(OnTouch).AddTo(this);
    }

    protected override void OnEnabled() => Rewind();

    protected override void OnDisabled() => (targetEnemy, onDeSpawn) = (null, null);

    void Rewind()
    {
        spline = splines[RandNumber.Random(0, splines.Count)];
        (bullet.LocalPosition, bullet.LocalRotation, progress, maxDistance, isDeSpawn) = (Vector3.Zero, new Rotation(-90), 0, 0, false);
        bullet.Get<Collider>()!.Enabled = true;
        Show(true);
    }

    void Show(bool flies) => bullet.Get<AnimatedSprite>()!.Enabled = bullet.GetInChildren<Particles>()!.Emitting = flies;

    /// <summary>To the left the curve is mirrored, not turned over, or its arc would lead into the ground.</summary>
    void AimAt(Vector3 pos)
    {
        var way = (pos - Position).AsVector2();
        (spline.Object.LocalRotation, spline.Object.LocalScale) = (BulletMovement.Upright(way), new Vector2(Math.Max(way.Length(), Near)));
    }

    void OnTouch(Contact contact)
    {
        if (!despawnOnTrigger || contact.Other.Get<BaseCharacterController>() is not { } fighter || !damageController.Hits(fighter)) return;
        bullet.Get<Collider>()!.Enabled = false;
        DeSpawn();
    }

    protected override void OnLateFrame()
    {
        if (isDeSpawn)
        {
            if ((secondsLeft -= Clock.Delta) <= 0) SmartPool.Instance.Despawn(Object);
            return;
        }
        // Who has gone back to the pool may come again somewhere else.
        if (targetEnemy is { Parent.ActiveInTree: false } or { Destroyed: true }) targetEnemy = null;
        if (typeBulletMage == TypeBulletMage.Curve) FollowCurve();
        else Home();
        if (bullet.Position.Y <= ManagerMapBase.Instance.posStartPlayer.Position.Y) DeSpawn();
    }

    void FollowCurve()
    {
        if (targetEnemy is not null) AimAt(targetEnemy.Position);
        progress = Math.Min(1, progress + Clock.Delta * speedCurve * speedAnimationCurve.At(progress) / spline.Object.LocalScale.X);
        (bullet.Position, bullet.Rotation) = (new Vector3(spline.GetPoint(progress), Position.Z), Rotation.Towards(spline.GetDirection(progress)));
        if (progress >= 1) DeSpawn();
    }

    void Home()
    {
        var way = targetEnemy is null ? Vector2.Zero : (targetEnemy.Position - bullet.Position).AsVector2();
        var currentDistance = way.Length();
        maxDistance = Math.Max(maxDistance, Math.Max(currentDistance, Near));
        var step = speedTarget * speedAnimationTarget.At(1 - currentDistance / maxDistance) * Clock.Delta;
        // It could circle for ever around what lies inside its tightest turn.
        if (currentDistance < Math.Max(Near, step / Agility / 2))
        {
            DeSpawn();
            return;
        }
        var heading = bullet.Rotation.Degrees;
        bullet.Rotation = new Rotation(heading + Agility * MathF.IEEERemainder(Rotation.Towards(way).Degrees - heading, 360));
        bullet.MoveAlong(step);
    }
}
