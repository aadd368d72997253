/*
 * Drives a boss that either hangs in the background for a while or fights with patterns drawn by
 * weight. Passing by, BeginPassing places her and books Withdraw, which ends in BossDie. Fighting,
 * the base class draws a pattern that IsOpen allows, AttackPlayer asks once more whether a held
 * hero permits it, and the events of the animation reach HandleEvent, which lays acid and silk,
 * hatches children, starts the leap and opens or closes her to damage.
 */
namespace Tavro.Enemies;

/// <summary>The Weaver: acid and leaps at first, then her brood, and at last her snares.</summary>
public sealed class BossAI6 : WeightedBossAI
{
    /// <summary>The shares of her health from which she uses them.</summary>
    const float conditionHpSpiderSilk = .6f, conditionHpSpiderNest = .8f;

    const float SecondsWatching = 5, SecondsLeaving = 2, SecondsAbove = .95f;
    const int FewestChildren = 4, MostChildren = 5, NearestChild = 2, FurthestChild = 5;

    public string a_isSpeciallStart = "", a_isSpeciallIdle = "", a_isSpeciallEnd = "";
    public string e_Axit = "", e_SpiderSilk = "", e_targetPlayer = "", e_spawnChild = "", e_ShowBox = "", e_HideBox = "";
    public int indexSpiderSilk, indexSpiderNest, indexLeap;
    public EffectAxitBoss6 effectAxit = null!;
    public SceneObject effectSpiderSilk = null!;

    /// <summary>It has the numbers of the enemy whose id it names.</summary>
    public EnemyController spiderChild = null!;

    protected override void OnWake()
    {
        base.OnWake();
        SmartPool.Instance.Preload(effectAxit.Object, 1);
        SmartPool.Instance.Preload(effectSpiderSilk, 1);
        SmartPool.Instance.Preload(spiderChild.Object, MostChildren);
    }

    /// <summary>Whoever is held in silk could not answer anything but her leap, which waits for him.</summary>
    protected override bool IsOpen(int pattern) => (!playerControler.isFreeze || IsPatient(pattern))
        && controller.stat.health.GetPercent() <= (pattern == indexSpiderSilk ? conditionHpSpiderSilk : pattern == indexSpiderNest ? conditionHpSpiderNest : 1);

    bool IsPatient(int pattern) => pattern == indexSpiderSilk || pattern == indexSpiderNest || pattern == indexLeap;

    // ---- passing by ----

    protected override void BeginPassing()
    {
        var camera = ManagerStateCamera.Instance;
        Position = Position with { X = (camera.posLeftGate + camera.posRightGate) / 2 + RandNumber.Random(-1, 1) };
        controller.Face(HeroX);
        Figure.Play(EnemyTrack.Gait, a_isSpeciallStart);
        Figure.Queue(EnemyTrack.Gait, a_isSpeciallIdle, true);
        CallLater(Withdraw, SecondsWatching);
    }

    /// <summary>She stays where she hangs. A hero right under her drives her off early.</summary>
    protected override void PassBy()
    {
        controller.CanHurt = false;
        if (Math.Abs(HeroX - X) <= Close && Figure.IsPlaying(a_isSpeciallIdle)) Withdraw();
    }

    void Withdraw()
    {
        // The timer and PassBy can both ask for this; while she is leaving, a second call must not
        // book BossDie again.
        if (Figure.IsPlaying(a_isSpeciallEnd)) return;
        Figure.Play(EnemyTrack.Gait, a_isSpeciallEnd);
        CallLater(controller.BossDie, SecondsLeaving);
    }

    // ---- fighting ----

    public override void AttackPlayer()
    {
        // The pattern was drawn earlier, and the hero may have been caught since; then another is
        // drawn in its place.
        if (playerControler.isFreeze && !IsPatient(indexAttack)) RandomAttack();
        else base.AttackPlayer();
    }

    public override void HandleEvent(Playing track, string e)
    {
        if (e == e_Axit) Lay(effectAxit.Object).Get<EffectAxitBoss6>()!.Init(controller);
        else if (e == e_SpiderSilk) Lay(effectSpiderSilk);
        else if (e == e_targetPlayer) Leap(track);
        else if (e == e_spawnChild) StartRoutine(SpawnChild());
        else if (e == e_HideBox || e == e_ShowBox) controller.CanHurt = e == e_ShowBox;
    }

    SceneObject Lay(SceneObject template)
    {
        var laid = SmartPool.Instance.Spawn(template, Position, Object.Rotation);
        laid.LocalScale = Object.LocalScale;
        return laid;
    }

    void Leap(Playing leap)
    {
        var spawner = ManagerSpawnEnemyBase.controls;
        // Her place is taken once, here, within the gates: she does not follow a hero who walks
        // on.
        Position = Position with { X = Math.Clamp(HeroX, spawner.posGateLeft.Position.X, spawner.posGateRight.Position.X) };
        StartRoutine(HangAbove(leap));
    }

    /// <summary>Her mark lies there anew for as long as the hero is held, and then he has its whole time to leave it.</summary>
    IEnumerator<Wait> HangAbove(Playing leap)
    {
        // Setting the time back keeps the end out of reach while he is held. Marked at 1.2, it
        // ends at 2.15; after three seconds in silk the animation still stands near 1.2 and has
        // .95 to go.
        for (var (marked, end) = (leap.Time, leap.Time + SecondsAbove); leap.Time < end && !leap.Over;)
        {
            yield return Wait.Frame;
            if (playerControler.isFreeze) leap.Time = marked;
        }
    }

    /// <summary>They hatch before her, within a second.</summary>
    IEnumerator<Wait> SpawnChild()
    {
        // The upper bound is left out of the draw, hence the + 1. Four children come .25 s apart,
        // five .2 s apart; her death is asked before each, so the rest stay unhatched.
        var count = RandNumber.Random(FewestChildren, MostChildren + 1);
        for (var i = 0; i < count && !controller.isDead; i++)
        {
            Hatch(X + RandNumber.Random(NearestChild, FurthestChild + 1) * (controller.flipChar ? -1 : 1));
            yield return Wait.Seconds(1f / count);
        }
    }

    void Hatch(float x)
    {
        var child = SmartPool.Instance.Spawn(spiderChild.Object, new Vector3(x, Y, 0)).Get<EnemyController>()!;
        // A pooled child may have its numbers already. Otherwise they are looked up by its id, and
        // where none are found it takes hers, so that it has some before OnSpawn and
        // UpdateInfoSpawn run.
        child.dataLevelConfig ??= ObjectDataManager.Instance.dataLevelConfigPVE.GetValueOrDefault(child.id);
        if (child.dataLevelConfig is null)
        {
            Log.Error("spider child null data level config");
            child.dataLevelConfig = controller.dataLevelConfig;
        }
        child.dontCountDie = true;
        child.OnSpawn();
        // Her level is kept within the table of her first state: with ten entries, level 12 gives
        // 9. The table needs an entry, since Math.Clamp throws when its upper bound is below the
        // lower.
        child.UpdateInfoSpawn(Math.Clamp(controller.Level.Lv, 0, controller.dataLevelConfig!.dataState[0].dataLevel.Count - 1), false);
        child.AimAt(controller.targetTransform);
        child.Face(HeroX);
    }
}

/// <summary>A pool of her acid.</summary>
public sealed class EffectAxitBoss6 : PassingFigure
{
    const float SecondsToGo = 3;

    public float timeLife = 3;
    public VenomSwampDamageController[] venomSwampDamageController = [];

    protected override void OnEnabled()
    {
        base.OnEnabled();
        EndIn(timeLife, SecondsToGo);
    }

    /// <summary>
    /// Call it after each spawn; a pooled object could otherwise still name the owner of its last
    /// use.
    /// </summary>
    public void Init(BaseCharacterController owner)
    {
        foreach (var zone in venomSwampDamageController) (zone.typePlayer, zone.characterController) = (TypeCharacter.Enemy, owner);
    }
}
