/*
 * Moves one rocket from its launch through a loop in the sky down to the ground, and picks where
 * it lands. CreatePath must run before StartMove, because Fly reads the waypoints, tuning and
 * effects it stores. It also clears isCanShoot, so a delay from SetCanShoot that ran out earlier
 * no longer counts. Fly waits for each stage in turn and circles until that flag is set and the
 * heading allows a dive.
 */
namespace Tavro.Heroes;

/// <summary>Flies one of the Three Wasps: up to the middle of the picture, round and round, down on somebody, and after a moment it bursts.</summary>
public sealed class RocketController : Component
{
    /// <summary>The heights of the circle's top and of its middle, and how far beside it the way there leads.</summary>
    const float Top = 4.5f, Middle = 3.5f, Beside = 2;

    /// <summary>It leaves the circle within so many degrees of flying to the left.</summary>
    const float DiveWindow = 5;

    const float Scatter = 2, Buried = .1f, BlastBelow = .3f, LandedDepth = -5, MirroredSeconds = .3f, LookAhead = .01f;

    readonly Vector2[] wpsSky = new Vector2[3];
    BulletEffectController shootEffect = null!;
    GunnerController mController = null!;
    StatsSkillMegaBomb tuning = null!;
    Vector2 posLeft, posRight, posRotation;
    bool isMoveRight, isCanShoot;

    public static Vector3 RandomPointSky() => RandomPoint(3);

    public static Vector3 RandomPointLand() => RandomPoint(0);

    public static Vector3 RandomPointInMap() => RandomPointSky();

    static Vector3 RandomPoint(float height) => new(RandNumber.Random(-6f, 6f), height + RandNumber.Random(0, .5f), -6);

    /// <summary>
    /// LandingPoint needs it in the duel modes and whenever it finds no victim, so set it before
    /// the dive.
    /// </summary>
    public void SetController(GunnerController controller) => mController = controller;

    public void CreatePath(Vector3 posToShoot, Vector3 target, StatsSkillMegaBomb data, BulletEffectController shootEffect)
    {
        (this.shootEffect, tuning, isCanShoot, isMoveRight) = (shootEffect, data, false, posToShoot.X <= target.X);
        // Read once, so the circle stays where the camera was at this moment.
        var middle = ManagerStateCamera.Instance.Position.X;
        (posLeft, posRight, posRotation) = (new Vector2(middle - Beside, Top), new Vector2(middle + Beside, Top), new Vector2(middle, Middle));
        (wpsSky[0], wpsSky[1], wpsSky[2]) = (target.AsVector2(), Side, new Vector2(middle, Top));
        Object.Rotation = Rotation.Towards((target - posToShoot).AsVector2());
    }

    Vector2 Side => isMoveRight ? posRight : posLeft;

    public void SetCanShoot(float time) => this.StartDelayMethod(time, () => isCanShoot = true);

    public void StartMove()
    {
        shootEffect.PlayNormalRocketEffect();
        Mirror(!isMoveRight);
        CallLater(FlipCharacter, MirroredSeconds);
        StartRoutine(Fly());
    }

    /// <summary>Fired to the left it would leave the cannon on its back.</summary>
    void Mirror(bool isMirrored) => shootEffect.skeletonAnimation.Object.LocalScale = new Vector2(1, isMirrored ? -1 : 1);

    void FlipCharacter() => Mirror(false);

    IEnumerator<Wait> Fly()
    {
        yield return Object.TweenPath(wpsSky, tuning.TimeMoveToCircle, LookAhead).Done;
        // With steps of 16 degrees the window is 8 to either side of 180: heading 170 is 10 off
        // and circles on, the next, 186, is 6 off and dives.
        while (!IsReadyToDive)
        {
            // Coming from posRight it passes the top leftwards, from posLeft rightwards; the sign
            // keeps it turning the same way.
            Circle((isMoveRight ? 1 : -1) * tuning.CircleSpeed * Clock.Delta);
            yield return Wait.Frame;
        }
        shootEffect.PlaySpeedyRocketEffect();
        Position = Position with { Z = LandedDepth };
        // The landing point is worked out once, as the dive starts, so a victim who moves
        // afterwards is not followed.
        yield return Object.TweenPath([Side, LandingPoint()], tuning.TimeMoveToTarget, LookAhead).Ease(Easing.Linear).Done;
        shootEffect.PlayRocketOnGround();
        yield return Wait.Seconds(tuning.TimeDelayToExplode);
        ExplodeRocket();
    }

    /// <summary>However fast it circles, it cannot step over the window.</summary>
    bool IsReadyToDive =>
        isCanShoot && Math.Abs(MathF.IEEERemainder(Object.Rotation.Degrees - 180, 360)) <= Math.Max(DiveWindow, tuning.CircleSpeed * Clock.Delta / 2);

    void Circle(float degrees)
    {
        var turn = new Rotation(degrees);
        // Offset and heading turn by the same angle, so the radius stays 1 (4.5 less 3.5) and the
        // nose keeps to the circle.
        Position = new Vector3(posRotation + turn.Turn(Position.AsVector2() - posRotation), Position.Z);
        Object.Rotation *= turn;
    }

    Vector2 LandingPoint()
    {
        var mode = ManagerModeBase.Instance;
        // The guard covers all four modes of the first arm: if eController is dead or null, they
        // end at the null arm.
        var victim = ModeManager.Instance.CurrentModePlay switch
        {
            TypeMode.PVEMode or TypeMode.SurvivalMode or TypeMode.TrickMode or TypeMode.TryingHero when GunnerController.eController is { isDead: false } first
                => first,
            TypeMode.PVPMode or TypeMode.Ladder or TypeMode.TeamBattle => mController.isEnemy ? mode.GetPlayer() : mode.GetEnemy(),
            _ => null,
        };
        // Without a victim it comes down within 2 of its own shooter, slightly below the ground
        // line.
        return new Vector2((victim ?? mController).positionX + RandNumber.Random(-Scatter, Scatter), mode.groundY - (victim is null ? Buried : 0));
    }

    void ExplodeRocket()
    {
        (Position, Object.Rotation) = (Position - Vector3.UnitY * BlastBelow, Rotation.None);
        shootEffect.PlayMegaBombEffect();
    }

    protected override void OnDisabled() => Object.StopTweens();
}
