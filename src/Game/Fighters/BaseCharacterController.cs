namespace Tavro.Fighters;

/// <summary>
/// What heroes, companions and enemies have in common. A fighter does nothing by itself in a frame: the battle's mode calls
/// <see cref="UpdateCharacter"/>. Until its owner grants control it takes neither input nor hits.
/// </summary>
public abstract partial class BaseCharacterController : Component
{
    const float AttackMoveShare = .25f;
    const float LobHeight = 10, LobAngle = 10;
    const string SlowDown = "slow-down";

    // ---- from the template ----

    public TypeCharacter typePlayer;
    public TypeAttack typeAttack;
    public int id;
    public DataLevelConfig? dataLevelConfig;
    public string a_idle = "idle";
    public string a_run = "run";
    public string a_die = "die";
    public string a_stun = "";
    public SceneObject? bullet;
    public int maxInitBullet = 1;
    public SceneObject? posToShoot;
    public string e_shoot = "shoot";
    public string e_equake = "quake";

    /// <summary>Holds its hit boxes; switched on while it attacks.</summary>
    public SceneObject rootCollider = null!;

    /// <summary>Where its numbers appear and its gold drops.</summary>
    public SceneObject posShowLostHp = null!;

    /// <summary>The points that others aim at.</summary>
    public List<SceneObject> posAttacks = [];

    public FrameAnimator? animGetHurt;
    public float timeBonusSpeed;
    public float timeBonusAttack;
    public bool isInfluencedByEnvironment;
    public bool delayFlip;
    public string nameChar = "";

    // ---- state ----

    [Live] public Skeleton skeletonAnimation = null!;
    [Live] public Body rigitBody = null!;
    [Live] public StatController stat = null!;
    [Live] public SceneObject? targetTransform;
    [Live] public TypeMove typeMoveChar;

    /// <summary>The movement asked for. It goes the way the fighter faces, whatever the sign.</summary>
    [Live] public Vector2 MoveDir;

    /// <summary>The direction last asked for, which the wind helps or hinders.</summary>
    [Live] public float tempMove;

    /// <summary>What a slow-down leaves of its speed.</summary>
    [Live] public float speedEffect = 1;

    /// <summary>An attack, a dash or a skill is running.</summary>
    [Live] public bool isAttack;

    [Live] public bool isDead;
    [Live] public bool isControl;
    [Live] public bool flipChar;

    /// <summary>The damage of a hit of the running skill, and whether it knocks down.</summary>
    [Live] public float attackMagic = 1;

    [Live] public bool isDamageFall;

    /// <summary>What enemies' skills leave of its damage.</summary>
    [Live] public float redureAttack = 1;

    /// <summary>The share of its damage that the running attack deals.</summary>
    [Live] public float reduceDamage = 1;

    [Live] public float bonusAttack;
    [Live] public float bonusDef;
    [Live] public float bonusSpeed;
    [Live] public float bonusSpeedAtk;

    [Authored] protected List<DataLevel>? _dataLevel;
    protected CharacterLevel? _level;

    // ---- its parts ----

    [Live]
    public virtual List<DataLevel> dataLevel
    {
        get => _dataLevel is { Count: > 0 } ? _dataLevel : _dataLevel = dataLevelConfig!.dataState[0].dataLevel;
        set => _dataLevel = value;
    }

    public CharacterLevel Level
    {
        get
        {
            if (_level is null) InitLevel();
            return _level!;
        }
    }

    public TakeDamage takeDamage => field ??= TakeDamage.GetInstance(this)!;
    public SpineController spineController => field ??= SpineController.GetInstance(this)!;
    public CharacterSoundController soundController => field ??= Get<CharacterSoundController>()!;

    public ISpeed SpeedAnim
    {
        get
        {
            if (field is not null) return field;
            field = new SpeedCharacter();
            field.OnSpeedChange += SetSpeedAnim;
            return field;
        }
    }

    [Live] public virtual bool CanHurt { get; set; }

    public virtual SceneObject PosTargetAttack =>
        posAttacks.Count > 0 ? posAttacks[RandNumber.Random(0, posAttacks.Count)] : animGetHurt?.Object ?? posShowLostHp;

    public SceneObject mTransform => Object;
    public float positionX => Position.X;
    public float positionY => Position.Y;

    public void SetPosition(Vector3 position) => Position = position;

    // ---- life ----

    /// <summary>Makes <see cref="_level"/>.</summary>
    public abstract void InitLevel();

    /// <summary>Makes <see cref="stat"/> for the present level.</summary>
    public abstract void UpdateInfo();

    public abstract void UpdateCharacter(float deltaTime);

    protected override void OnWake()
    {
        isDead = false;
        skeletonAnimation = GetInChildren<Skeleton>(true)!;
        rigitBody = Get<Body>()!;
        ClearColorObject();
    }

    protected override void OnStart()
    {
        typeMoveChar = TypeMove.Idle;
        isControl = false;
        isStun = false;
        spineController.Init();
    }

    public void StopCallFunctions()
    {
        StopRoutines();
        CancelCalls();
    }

    // ---- moving ----

    public virtual void MoveToPos(float x, float y) => MoveDir = new Vector2(x, y);

    public void MoveHorizontal(float x)
    {
        tempMove = x;
        MoveDir = new Vector2(x, 0);
    }

    public void Move(float deltaTime)
    {
        var way = MoveDir.X * (stat.moveSpeed.GetFinal() + bonusSpeed) * deltaTime;
        if (isAttack) way *= AttackMoveShare;
        if (way == 0)
        {
            spineController.Idle();
            return;
        }
        if (isInfluencedByEnvironment) way *= ManagerMapBase.Instance.getRatioSpeed(tempMove);
        Object.MoveAlong(Math.Abs(way * speedEffect));
        spineController.Run();
    }

    /// <summary>The latest slow-down takes the place of any other.</summary>
    public void ChangeSpeedInDuration(float ratioSpeed, float time) => RestartRoutine(SlowDown, Slow(ratioSpeed, time));

    IEnumerator<Wait> Slow(float ratio, float seconds)
    {
        speedEffect = ratio;
        yield return Wait.Seconds(seconds);
        speedEffect = 1;
    }

    // ---- attacking ----

    /// <summary>Any speed but the default one also switches the hit boxes on.</summary>
    public void SetSpeed(SpeedType type, float bonusSpeed = 0) => SpeedAnim.SetSpeed(type, bonusSpeed, this);

    void SetSpeedAnim(SpeedType type, float speed)
    {
        skeletonAnimation.TimeScale = speed;
        rootCollider?.Active = type != SpeedType.DefaultSpeed;
    }

    public virtual DamageAttack GetDamage(float bonusDamage)
    {
        var attack = new DamageAttack { damage = Math.Max(0, stat.physicalDamage.GetFinal() + RandNumber.Random(-2, 2) + bonusDamage) };
        SetCritDamage(attack);
        return attack;
    }

    public abstract void SetCritDamage(DamageAttack attackValue);

    public void SetIsCrit(DamageAttack attackValue)
    {
        attackValue.isCrit = stat.criticalRate.GetFinal() > RandNumber.Random01();
        if (attackValue.isCrit)
        {
            attackValue.crit = stat.critical.GetFinal();
            soundController.PlayCritDamage();
        }
        else soundController.PlayDamage();
    }

    public virtual void ShootAttackEleva(Vector3 target)
    {
        if (typeAttack != TypeAttack.Shoot) return;
        SmartPool.Instance.Spawn(bullet!, posToShoot!.Position).Get<ArrowController>()!.ShootRange(target with { Y = target.Y + LobHeight }, LobAngle);
    }
}
