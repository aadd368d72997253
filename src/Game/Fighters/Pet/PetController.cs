namespace Tavro.Fighters;

/// <summary>A companion: it comes for a while, fights by itself, grows stronger towards the end and cannot be hurt.</summary>
public class PetController : BaseCharacterController
{
    const float HiddenDepth = -100, ShowDelay = .2f;

    /// <summary>It comes where its hero stands, and steps so far out of him to be seen.</summary>
    const float StepAside = 1.7f, StepSeconds = .35f;

    /// <summary>Nearer than this the hero, who stands in front, would hide it. Then its figure makes room at this pace; its blows keep their place.</summary>
    const float Room = 1.3f, RoomPace = 5;

    /// <summary>So near to the hero it stays on the side on which it is seen.</summary>
    const float SameSide = .6f;

    // ---- from the template ----

    public SceneObject? playerTag;
    public float initRangeAttack;

    /// <summary>Beyond it the companion runs to its target, within it it walks.</summary>
    public float initRangeSee;

    public TypeSpawnEnemy typeSpawn;
    public SceneObject? transformPosAnim;

    // ---- state ----

    [Live] public PlayerController playerController = null!;
    [Live] public bool isFinishShowTime;
    [Live] public Action? eventAttackFinish;
    [Live] public bool isLoopAnim;

    /// <summary>The factor of the running pattern's first hit.</summary>
    [Live] public float reduceDamge = 1;

    [Live] public float timeLife;

    /// <summary>So many seconds before its end, <see cref="rate"/> grows by <see cref="percentRate"/>.</summary>
    [Live] public float timeChangeRate;

    [Live] public float percentRate;
    [Live] public float rate = 1;

    /// <summary>How far to the right of its place the figure is seen.</summary>
    float lean;

    Vector2 rootScale;

    /// <summary>Set to null, a fresh one is made.</summary>
    [Live, System.Diagnostics.CodeAnalysis.AllowNull]
    public AutoPetController autoController { get => field ??= AutoPetController.GetInstance(this); set; }

    public PetSpineController petSpine => (PetSpineController)spineController;

    // ---- coming ----

    protected override void OnWake()
    {
        rootScale = Object.LocalScale;
        base.OnWake();
    }

    protected override void OnStart()
    {
        base.OnStart();
        flipChar = true;
    }

    protected override void OnEnabled()
    {
        (isDead, isFinishShowTime, isAttack, rate, reduceDamge, MoveDir, lean) = (false, false, false, 1, 1, Vector2.Zero, 0);
        Position = Position with { Z = HiddenDepth };
        SetSpeed(SpeedType.DefaultSpeed);
        ClearColorObject();
        skeletonAnimation.Reset();
        spineController.SetAnimIdle();
        petSpine.SetAnimShow();
    }

    public void InitUpdateInfo()
    {
        CallLater(SetPosInCam, ShowDelay);
        soundController.PlayShow();
        GetInfoSkill();
        UpdateInfo();
        SetTag();
        CallLater(StepOut, 0);
        StartRoutine(UpdateChangeInfo());
        StartRoutine(IPetDie());
    }

    void SetPosInCam() => Position = Position with { Z = 0 };

    /// <summary>Behind his back, unless a gate is there.</summary>
    void StepOut()
    {
        Object.LocalRotation = playerController.Object.LocalRotation;
        var back = playerController.flipChar ? StepAside : -StepAside;
        Object.TweenX(positionX + (ManagerStateCamera.Instance?.IsOutOfGate(positionX + back) is null or 0 ? back : -back), StepSeconds);
    }

    protected virtual void GetInfoSkill()
    {
        if (playerController.skillController is not { numberSkillActives: InputGameController.MAX_SKILL } skills) return;
        var call = skills.GetSkill(SkillController.UltimateSlot)!;
        Level.SetLevel(call.Level);
        (timeLife, timeChangeRate, percentRate) = (call.DataLevel.duration, call.DataLevel.rateChange, call.DataLevel.enumPassivePer);
    }

    public override void InitLevel() => _level = new CharacterLevel(dataLevel);

    public override void UpdateInfo()
    {
        var stats = new StatPetController(playerController);
        stats.InitStats(dataLevel[Math.Min(Level.Lv, dataLevel.Count - 1)], rate);
        stat = stats;
        Object.LocalScale = rootScale;
    }

    void SetTag()
    {
        if (ModeManager.Instance.IsDuel) playerTag?.Active = !playerController.isEnemy;
    }

    // ---- each frame ----

    public override void UpdateCharacter(float deltaTime)
    {
        autoController.Update(deltaTime);
        if (isFinishShowTime && !isDead && !isAttack) Go(deltaTime);
        // After it has turned, or it would be seen on its hero's other side for a moment.
        MakeRoom(deltaTime);
    }

    void Go(float deltaTime)
    {
        // Its mind stands still with its hero's death, and it must not run on for ever.
        if (playerController.isDead) MoveDir = Vector2.Zero;
        if (MoveDir.X > 0) FlipCharRight();
        else if (MoveDir.X < 0) FlipCharLeft();
        Move(deltaTime);
    }

    void MakeRoom(float deltaTime)
    {
        var away = positionX - playerController.positionX;
        var seen = away + lean;
        var side = Math.Sign(Math.Abs(away) < SameSide ? seen : away);
        if (side == 0) side = playerController.flipChar ? 1 : -1;
        var wanted = isFinishShowTime && Math.Abs(away) < Room ? side * Room - away : 0;
        lean += Math.Clamp(wanted - lean, -RoomPace * deltaTime, RoomPace * deltaTime);
        var figure = skeletonAnimation.Object;
        figure.LocalPosition = figure.LocalPosition with { X = Object.Rotation.Right.X < 0 ? -lean : lean };
    }

    public void FlipCharLeft() => Object.LocalRotation = Rotation.HalfTurn;

    public void FlipCharRight() => Object.LocalRotation = Rotation.None;

    public void AttackTarget(int index, int istep, bool isLoop)
    {
        if (isDead || isAttack || petSpine.GetAttack(index) is not { } pattern) return;
        var step = pattern.stepAttack[istep];
        if (pattern.isReduceDamge) reduceDamge = pattern.reduceDamge;
        (isLoopAnim, isAttack) = (isLoop, true);
        SetSpeed(SpeedType.AttackSpeed, bonusSpeedAtk);
        spineController.ClearTrack(PetSpineController.MoveTrack);
        spineController.SetAnimation(PetSpineController.AttackTrack, step.nameAnim, isLoopAnim);
        soundController.PlayAudioFileSpecial(step.anim_sound, step.loopAudio);
    }

    public override DamageAttack GetDamage(float bonusDamge)
    {
        var attack = base.GetDamage(bonusAttack);
        (attack.reduceDamage, attack.characterController) = (Math.Max(1, reduceDamge), this);
        reduceDamge = 0;
        return attack;
    }

    public override void SetCritDamage(DamageAttack attackValue) => SetIsCrit(attackValue);

    public void ControlFinishAllSound() => soundController.FinishAllSound();

    // ---- growing and going ----

    IEnumerator<Wait> UpdateChangeInfo()
    {
        yield return Wait.Seconds(timeLife - timeChangeRate);
        rate += percentRate;
        UpdateInfo();
        if (timeChangeRate > 0) petSpine.SetAnimGrow();
    }

    /// <summary>An attack is finished first, and its end starts this again.</summary>
    public IEnumerator<Wait> IPetDie()
    {
        if (!isDead) yield return Wait.Seconds(timeLife);
        isDead = true;
        if (isAttack) yield break;
        ControlFinishAllSound();
        rootCollider.Active = false;
        soundController.PlayDie();
        spineController.ClearTrack(PetSpineController.AttackTrack);
        spineController.SetAnimation(PetSpineController.DeathTrack, a_die, false);
        this.PostEvent(EventID.KillPet, this);
    }

    public void SetDeactive()
    {
        isDead = true;
        StopCallFunctions();
        SmartPool.Instance.Despawn(Object);
        Position = Position with { Z = HiddenDepth };
    }
}
