/*
 * Makes two enemies fight as one boss, one after the other. OnStart lets the mount's AI run and
 * keeps the rider's AI, box and body idle; while isMounted holds, OnLateFrame carries the mount's
 * state over to the rider's figure, the damage box and the warning. The mount's death arrives as
 * KillEnemy and leads to ChangetoHero, which hands over id, target, gates and level, has Unseat
 * swap the bodies, and posts the rider as a spawned enemy. His AI starts when his fall is over.
 */
namespace Tavro.Enemies;

/// <summary>A rider on a mount. The mount charges until it is beaten; then the rider is thrown, and fights on foot with numbers of his own.</summary>
public sealed class ManagerBoss1 : Component
{
    const float PassingHaste = 1;

    /// <summary>The warning stands this far inside the picture.</summary>
    const float WarningInset = .8f;

    public EnemyController enemyBossHero = null!;
    public Body rigitBossHero = null!;
    public BossAI0Horse bossAIHouse = null!;
    public BossAI0 bossAIHero = null!;
    public EnemyController enemyBossHouser = null!;
    public Body rigitBossHouser = null!;
    public SceneObject colliderHourseDamage = null!;
    public SceneObject effectBoss = null!;

    /// <summary>Shown at the edge of the picture where the next charge will come from.</summary>
    public SceneObject? warning;

    public SoundClip? s_charge;
    public string a_ride = "ride";
    public string a_charge = "charge";

    Collider riderBox = null!;
    bool isMounted;

    protected override void OnStart()
    {
        var (mount, rider) = (enemyBossHouser, enemyBossHero);
        (riderBox, isMounted) = (rider.Get<Collider>()!, true);
        (bossAIHouse.Enabled, bossAIHero.Enabled, riderBox.Enabled, rigitBossHero.Kinematic) = (true, false, false, true);
        // One that passes by leaves before the listener is registered, so its end throws no rider.
        if (mount.isSpecial)
        {
            mount.stat.moveSpeed.BaseValue += PassingHaste;
            return;
        }
        mount.RecoveryFullHP();
        this.RegisterListener(EventID.KillEnemy, (_, enemy) => ChangetoHero((EnemyController)enemy!));
    }

    protected override void OnLateFrame()
    {
        if (!isMounted) return;
        var (mount, view) = (enemyBossHouser, ManagerStateCamera.Instance.Get<Camera>()!.View);
        var fights = !mount.isSpecial && !mount.IsShowing;
        var runs = mount.typeMoveChar == TypeMove.Run || bossAIHouse.throwTarget;
        var inView = bossAIHouse.IsInView;
        mount.CanHurt = fights && inView;
        colliderHourseDamage.Active = effectBoss.Active = fights && runs && !mount.isStun;
        (enemyBossHero.skeletonAnimation.Fill, enemyBossHero.skeletonAnimation.Colour) = (mount.skeletonAnimation.Fill, mount.skeletonAnimation.Colour);
        // Asked first, because starting it anew in each frame would hold it at its beginning.
        if (!enemyBossHero.skeletonAnimation.IsPlaying(runs ? a_charge : a_ride))
            enemyBossHero.skeletonAnimation.Play(EnemyTrack.Gait, runs ? a_charge : a_ride, true);
        // It comes if it is right of the centre and heads left, or the other way round: at 12 with
        // the centre at 5, heading left gives true, heading right false.
        var comes = bossAIHouse.isLeftTarget == mount.positionX > view.Centre.X;
        Warn(fights && !inView && comes && bossAIHouse.HasTurned, view);
    }

    void Warn(bool shown, Box view)
    {
        if (warning is null) return;
        if (shown && !warning.Active) SoundManager.Instance.PlayAudioFile(s_charge);
        warning.Active = shown;
        if (!shown) return;
        var fromRight = bossAIHouse.isLeftTarget;
        // With the centre at 5 and a picture 16 wide, it stands at 12.2 or at -2.2. It is placed
        // anew in each frame, as the view may have moved.
        warning.Position = warning.Position with { X = view.Centre.X + (view.Size.X / 2 - WarningInset) * (fromRight ? 1 : -1) };
        warning.Rotation = new Rotation(0, fromRight);
    }

    public void ChangetoHero(EnemyController e)
    {
        var (mount, rider) = (enemyBossHouser, enemyBossHero);
        // KillEnemy can tell of another enemy, which is turned away here. Clearing isMounted makes
        // a second call do nothing.
        if (e != mount || !isMounted) return;
        isMounted = effectBoss.Active = colliderHourseDamage.Active = false;
        warning?.Active = false;
        (rider.id, rider.targetTransform) = (mount.id, mount.targetTransform);
        (rider.posGateLeft, rider.posGateRight) = (mount.posGateLeft, mount.posGateRight);
        rider.dataLevelConfig ??= mount.dataLevelConfig;
        rider.shapesLost = 1;
        // With two states or more, the second gives his numbers; with one, he keeps the dataLevel
        // he has. UpdateInfo has to follow this, and the healing UpdateInfo, so that he is filled
        // up to his new health.
        if (mount.dataLevelConfig!.dataState is [_, var onFoot, ..]) rider.dataLevel = onFoot.dataLevel;
        rider.Level.SetLevel(mount.Level.Lv);
        rider.UpdateInfo();
        rider.RecoveryFullHP();
        Unseat(mount, rider);
        this.PostEvent(EventID.ChangeHero, rider);
        this.PostEvent(EventID.SpawnEnemy, rider);
    }

    void Unseat(EnemyController mount, EnemyController rider)
    {
        rider.Object.MoveTo(mount.Object.Parent!);
        rider.Position = mount.Position with { Z = 0 };
        if (mount.flipChar) rider.FlipAsDefault();
        else rider.Flip();
        rider.ClearColorObject();
        rigitBossHouser.Stop();
        (mount.Enabled, bossAIHouse.Enabled, rigitBossHouser.Kinematic) = (false, false, true);
        (rigitBossHero.Kinematic, riderBox.Enabled) = (false, true);
        // Set before CheckFall, so that it is there whenever the fall ends.
        rider.eventAfterFall = TurnOnAIHero;
        rider.CheckFall();
    }

    public void TurnOnAIHero() => bossAIHero.Enabled = true;
}
