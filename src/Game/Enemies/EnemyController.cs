namespace Tavro.Enemies;

/// <summary>Which of an enemy's two lists of patterns is in force.</summary>
public enum TypeModeChar { Mode1, Mode2 }

/// <summary>The tracks of an enemy's figure; a higher one has the say.</summary>
public static class EnemyTrack
{
    public const int Gait = 0, Attack = 1, Hurt = 2, Death = 3, Show = 4, Named = 5;
}

/// <summary>
/// An enemy in battle: its body, moved by the mode and steered by the <see cref="EnemyAIMain"/> beside it. One object has many lives,
/// and each begins with <see cref="OnSpawn"/>. This file has a life's beginning and end.
/// </summary>
public partial class EnemyController : BaseCharacterController, IPreloads
{
    /// <summary>Nothing is drawn at this depth: a newcomer waits there until it has been placed.</summary>
    public const float OutOfSight = -100;

    const float SecondsOutOfSight = .2f, BlinkSeconds = .1f;
    const int Blinks = 3, DroppedItemsReady = 3;
    const float DeathDrift = 3, DeathPush = 3;

    static readonly Fill deadShade = new(Colour.Parse("#2a1c48"), .55f);

    // ---- its kind ----

    public bool isBoss;
    public bool isPet;
    public bool isFly;

    /// <summary>Gravity leaves it alone until it dies.</summary>
    public bool isFlyGra;

    public float flyHeight;
    public TypeSpawnEnemy typeSpawn;

    /// <summary>Its death brings the stage no nearer to its end: it is somebody's child, or somebody's mount.</summary>
    public bool dontCountDie;

    public bool cantDropGold;
    public string initName = "";
    public string initDes = "";

    // ---- other animations and their events ----

    /// <summary>How a passing boss leaves.</summary>
    public string a_other = "";

    public string e_Die = "die";

    /// <summary>Is seen in its place when it has blinked away.</summary>
    public FrameAnimation? remains;

    public Colour remainsColour;

    public string e_FootStep = "step";

    // ---- an enemy in two parts ----

    public bool isParent;
    public bool isChild;
    public bool isDieWithChild;
    public bool isUseDamageParent;

    /// <summary>The other part, on either of them.</summary>
    public EnemyController? controlerParent;

    // ---- this life ----

    [Live] public bool isSpecial;
    [Live] public Vector3 posGateLeft;
    [Live] public Vector3 posGateRight;
    [Live] public Action? eventShowTimeFinish;

    AnimationCues? cues;
    Vector2 rootScale;
    float gravityScale;
    bool hasFallen;

    public EnemyController() => (typePlayer, a_stun) = (TypeCharacter.Enemy, "stun");

    public EnemySoundController enemySoundController => (EnemySoundController)soundController;

    /// <summary>A boss that is sent as a special one does not fight: it only passes by.</summary>
    public bool IsPassingBoss => isBoss && isSpecial;

    /// <summary>Whether it is announced. A rider who loses his mount is not: he was there before.</summary>
    public virtual bool HasEntrance => haveShowTime;

    /// <summary>With the one that it is losing; 0 for whoever never has more than one.</summary>
    public virtual int BarsLeft => Shapes > 1 ? Shapes - shapesLost : 0;

    protected virtual int MostBars => Shapes;

    /// <summary>The share of all its bars together.</summary>
    public float HealthLeft => (Math.Max(BarsLeft, 1) - 1 + stat.health.GetPercent()) / MostBars;

    public bool IsShowing => skeletonAnimation.On(EnemyTrack.Show) is { Played: false };

    /// <summary>The other part, for the one that leads.</summary>
    EnemyController? ChildPart => isParent ? controlerParent : null;

    public void Preload(Preloader ahead)
    {
        if (useChildSpawn) ahead.Template(ObjectDataManager.Instance.EnemyPath(childSpawn.idChild));
        if (isBoss) ahead.Template(Words);
    }

    protected override void OnWake()
    {
        nameChar = initName;
        rootScale = Object.LocalScale;
        base.OnWake();
        Object.GetOrAdd<EnemySoundController>();
        gravityScale = rigitBody?.GravityScale ?? 0;
        cues = Object.GetOrAdd<AnimationCues>();
        if (isUseGhost) skeletonGhost ??= Get<GhostTrail>();
        ArmBlows();
        PrepareAttacks();
        if (useChildSpawn) childSpawn.Init();
        if (useVatRoiRa) SmartPool.Instance.Preload(droppedItem!, DroppedItemsReady);
    }

    protected override void OnStart()
    {
        base.OnStart();
        ChildPart?.dataLevelConfig = dataLevelConfig;
    }

    /// <summary>Forgets the last life. <see cref="UpdateInfoSpawn"/> follows.</summary>
    public void OnSpawn()
    {
        (isDead, hasFallen, CanHurt) = (false, false, false);
        ForgetAttacks();
        ForgetHurts();
        ForgetMoves();
        skeletonAnimation.Reset();
        if (a_idle != "") skeletonAnimation.Play(EnemyTrack.Gait, a_idle, true);
        Position = Position with { Z = haveShowTime ? OutOfSight : 0 };
        if (ChildPart is { } part)
        {
            part.Object.Active = true;
            part.StopCallFunctions();
            part.ClearColorObject();
        }
        if (isFlyGra) rigitBody.GravityScale = 0;
        soundController.PlayShow();
        ClearColorObject();
        CancelCalls(nameof(SetPosInCam));
        CallLater(nameof(SetPosInCam), SetPosInCam, SecondsOutOfSight);
    }

    public void UpdateInfoSpawn(int level, bool isSpecial)
    {
        Level.SetLevel(level);
        this.isSpecial = isSpecial;
        UpdateInfo();
        RecoveryFullHP();
        if (!IsPassingBoss) AimAt(ManagerModeBase.Instance.GetPlayer().transformPosAnim);
        ShowTimeAnim();
        this.PostEvent(EventID.SpawnEnemy, this);
    }

    public void AimAt(SceneObject? target)
    {
        targetTransform = target;
        ChildPart?.targetTransform = target;
    }

    // ---- the end ----

    public override void OnDead() => Collapse(beaten: true);

    /// <summary>A child that is left over when the battle is won falls too, and is worth nothing.</summary>
    public void Wither() => Collapse(beaten: false);

    /// <summary>Some stay on their feet for a while, and nobody is to strike at them.</summary>
    protected override Fill Shade => isDead && !isBoss ? deadShade : Fill.None;

    void Collapse(bool beaten)
    {
        if (hasFallen) return;
        hasFallen = true;
        base.OnDead();
        ControlFinishAllSound();
        if (isFlyGra)
        {
            rigitBody.GravityScale = gravityScale;
            rigitBody.Velocity = new Vector2(flipChar ? DeathDrift : -DeathDrift, 0);
        }
        else if (beaten) Push(dump_ThrowOut * DeathPush);
        cues!.CloseAll();
        ClearColorObject();
        SetSpeed(SpeedType.DefaultSpeed);
        ShowGhost(false);
        animSpec?.Active = false;
        soundController.PlayDie();
        if (beaten) this.PostEvent(EventID.KillEnemy, this);
        else ManagerModeBase.Instance.RemoveEnemy(this);
        stat.Dead();
        skeletonAnimation.Clear();
        skeletonAnimation.Play(EnemyTrack.Death, a_die);
    }

    public void GetDieColor() => RestartRoutine(nameof(AnimDieColor), AnimDieColor());

    IEnumerator<Wait> AnimDieColor()
    {
        for (var i = 0; i < Blinks; i++)
        {
            skeletonAnimation.Colour = default;
            yield return Wait.Seconds(BlinkSeconds);
            skeletonAnimation.Colour = defaultColor;
            yield return Wait.Seconds(BlinkSeconds);
        }
        ClearColorObject();
        if (remains is not null) OneShot.Show(remains, Position, size: Get<Stature>()?.body.Y ?? 1).Colour = remainsColour;
        SetDeactive();
    }

    public void SetDeactive()
    {
        StopCallFunctions();
        SmartPool.Instance.Despawn(Object);
    }

    /// <summary>A passing boss leaves: it counts as gone, but nobody has beaten it.</summary>
    public void BossDie()
    {
        if (isDead) return;
        isDead = hasFallen = true;
        ManagerModeBase.Instance.RemoveEnemy(this);
        ManagerMapBase.Instance.BossRunThroughMap();
        SetDeactive();
    }
}
