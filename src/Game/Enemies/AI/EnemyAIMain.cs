namespace Tavro.Enemies;

/// <summary>
/// What steers an enemy: it draws one of its patterns, goes through the steps and draws again. This file sets the steps up; the kinds
/// of AI say when they are carried out.
/// </summary>
public abstract partial class EnemyAIMain : Component
{
    public const float SpecialReach = 1;

    const float SpecialSight = 1.5f, LongestWalk = 10;

    /// <summary>So many steps may end in the moment that they begin; more would never stop.</summary>
    const int MostStepsAtOnce = 16;

    /// <summary>Each life begins at the fly height.</summary>
    public bool setPosFly;

    [Live] public EnemyController controller = null!;
    [Live] public PlayerController playerControler = null!;
    [Live] public SceneObject? target;
    [Live] public bool isBoss;
    [Live] public bool isSpec;
    [Live] public float rangeSee;

    /// <summary>A giant takes every distance for this much shorter.</summary>
    [Live] public float rangeSpecial;

    [Live] public int indexAttack;
    [Live] public RangeAttackEnemy? attackAnimE;
    [Live] public StepAttack? stepAttack;
    [Live] public Vector2 rangeAIAttack;

    /// <summary>It waits for the end of an attack.</summary>
    [Live] public bool isAttack;

    /// <summary>A move or a wait is under way.</summary>
    [Live] public bool lockMoveTo;

    /// <summary>A run or a dive is under way.</summary>
    [Live] public bool throwTarget;

    [Live] public bool isLeftTarget;

    /// <summary>Where a move ends; for a dive, its direction.</summary>
    [Live] public Vector2 posToMove;

    [Live] public Vector3 savePos;
    [Live] public double timeWait;

    Action nextStep = null!;

    /// <summary>Where its target was when the last attack began.</summary>
    Vector3 aim;

    int stepsAtOnce;

    protected bool isFly => controller.isFly;
    protected float flyHeight => controller.flyHeight;

    /// <summary>Whether it has been told what it is in this life.</summary>
    protected bool HasBegun { get; private set; }

    protected override void OnWake() => (controller, nextStep) = (Get<EnemyController>()!, CheckFinishRandomStep);

    protected override void OnEnabled() => HasBegun = false;

    protected override void OnFrame()
    {
        if (HasBegun || controller.stat is null || controller.targetTransform is null) return;
        HasBegun = true;
        BeginLife();
    }

    /// <summary>In the first frame of each life: out of the pool it is woken before the spawner has said who it is now.</summary>
    protected virtual void BeginLife()
    {
        (playerControler, target) = (ManagerModeBase.Instance.GetPlayer(), controller.targetTransform);
        (isBoss, isSpec) = (controller.isBoss, controller.isSpecial);
        rangeSee = controller.initRangeSee * (isSpec ? SpecialSight : 1);
        rangeSpecial = isSpec ? SpecialReach : 0;
        (attackAnimE, stepAttack, isAttack, lockMoveTo, throwTarget, isLeftTarget) = (null, null, false, false, false, false);
        if (setPosFly) Position = Position with { Y = flyHeight };
        savePos = Position with { Z = 0 };
        InitTimeShow();
        if (isFly && !isSpec && !isBoss) RestartRoutine(nameof(CheckStateAttackOnTime), CheckStateAttackOnTime(LongestWalk));
    }

    public virtual void InitTimeShow()
    {
        controller.CanHurt = !controller.IsShowing;
        if (controller.IsShowing) controller.eventShowTimeFinish = RandomAttack;
        else RandomAttack();
    }

    /// <summary>Whoever has been on its way for this long tries something else, though never in the middle of a dive.</summary>
    protected IEnumerator<Wait> CheckStateAttackOnTime(float timeLimit)
    {
        for (var seconds = 0f; !controller.isDead;)
        {
            yield return Wait.FrameEnd;
            if (controller.typeMoveChar is TypeMove.Walk or TypeMove.Run) seconds += Clock.Delta;
            if (seconds <= timeLimit || throwTarget || isAttack || controller.isDead) continue;
            seconds = 0;
            RandomAttack();
        }
    }

    // ---- patterns and their steps ----

    public virtual void RandomAttack()
    {
        ClearAttack();
        if (target is not null && attackAnimE is not null) CheckStep();
    }

    /// <summary>Draws a pattern without beginning it. An enemy without any stands still.</summary>
    public virtual void ClearAttack()
    {
        if (controller.Patterns.Length > 0) Choose(RandNumber.Random(0, controller.Patterns.Length));
    }

    protected void Choose(int pattern)
    {
        (indexAttack, attackAnimE) = (pattern, controller.Patterns[pattern]);
        (attackAnimE.indexStep, rangeAIAttack) = (0, attackAnimE.Band);
        (isAttack, throwTarget, lockMoveTo) = (false, false, false);
    }

    /// <summary>The end of every step.</summary>
    public virtual void CheckFinishRandomStep()
    {
        if (attackAnimE?.FinishStep() == false) CheckStep();
        else RandomAttack();
    }

    public void CheckStep()
    {
        (isAttack, throwTarget, lockMoveTo) = (false, false, false);
        var step = stepAttack = attackAnimE!.GetStep();
        controller.ControlFinishAllSound();
        if (controller.IsHelpless && attackAnimE.indexStep > 0 && (step.isSkillObject || step.typeStep == TypeStep.RunThrowDamage))
        {
            CheckFinishRandomStep(); // Its wind-up has been broken off, so it would come without any warning.
            return;
        }
        switch (step.typeStep)
        {
            case TypeStep.Wait:
                controller.StepPlayAnim(indexAttack, attackAnimE.indexStep, step.waitDamage && !controller.IsHelpless);
                if (step.lookPlayer) LookToPlayer();
                BeginWaiting();
                break;
            case TypeStep.MoveBackPlayer: BeginMove(X + (TargetX < X ? step.MoveAway.X : -step.MoveAway.X), step, controller.roomBehind); break;
            case TypeStep.MoveFar: BeginMove(TargetX + step.MoveAway.X, step); break;
            case TypeStep.RunThrowPlayer or TypeStep.RunThrowDamage: RunThrowPlayer(); break;
            case TypeStep.TelepostToTarget when (controller.isFall || controller.isStun) && step.isSavePos && attackAnimE.indexStep > 0:
                RandomAttack(); // Felled or stunned while it vanished, it stays where it is.
                break;
            case TypeStep.TelepostToTarget:
                if (step.isSavePos) savePos = Position;
                Teleport(Position with { X = TargetX });
                break;
            case TypeStep.TelepostBack: Teleport(savePos); break;
            case TypeStep.SetPosZ: ChangeDepth(step); break;
        }
    }

    void BeginWaiting() => (timeWait, lockMoveTo) = (Clock.GameTime, true);

    void BeginMove(float x, StepAttack step, float room = Margin) =>
        (posToMove, lockMoveTo) = (new Vector2(WithinField(x, room), step.MoveAway.Y), true);

    void Teleport(Vector3 place)
    {
        Position = place;
        if (stepsAtOnce == MostStepsAtOnce)
        {
            BeginWaiting();
            return;
        }
        stepsAtOnce++;
        CheckFinishRandomStep();
        stepsAtOnce--;
    }

    void ChangeDepth(StepAttack step)
    {
        Position = Position with { Z = step.PosZ };
        if (!step.isAnimFinish || controller.IsHelpless)
        {
            BeginWaiting();
            return;
        }
        (isAttack, controller.eventAnimFinish, controller.Power) = (true, nextStep, step.power);
        controller.PlayNameAnim(step.nameAnim, step.isHaveDamge, step.anim_sound, step.loopAudio);
        controller.RaiseSign(step);
    }

    // ---- attacks ----

    /// <summary>Between the beginnings of two usual blows; in a crowd less, or its last would never have a turn.</summary>
    const float MostSecondsApart = .35f, SecondsOfRound = 1;

    /// <summary>For so long it winds up for a hard attack before its sign rises.</summary>
    public virtual float SignDelay => 0;

    bool IsReady => !controller.isDead && !controller.isAttack && !controller.IsReeling && !playerControler.isDead;

    bool CanAttack => IsReady && !SparesTheHeld && !WaitsItsTurn;

    /// <summary>Whoever is held in silk cannot dodge, so nobody but a boss begins what asks for it.</summary>
    bool SparesTheHeld => playerControler.isFreeze && !isBoss && attackAnimE?.stepAttack.Any(static step => step.IsHard) == true;

    /// <summary>
    /// A hero can answer one hard blow at a time, so nobody but a boss begins one before another's is over. Usual blows and dives are spread over a second,
    /// too: a wave that strikes as one man takes half of a hero's health in a blink.
    /// </summary>
    bool WaitsItsTurn
    {
        get
        {
            // What runs, or has been announced, comes when its wind-up is over, or nobody would know when.
            if (isBoss || stepAttack is not { typeStep: TypeStep.Attack or TypeStep.AttackToPlayerPosGround } step || step is { IsRush: true, IsHard: true })
                return false;
            var others = ManagerModeBase.Instance.listEnemies;
            var since = Clock.GameTime - Math.Min(MostSecondsApart, SecondsOfRound / others.Count);
            // Asked at every step of a crowd, so it leaves no garbage.
            foreach (var other in others)
                if (other != controller && other is EnemyController { isDead: false, IsHelpless: false } rival
                    && (step.IsHard ? rival.HardAttack is not null : rival.BlowBegan > since))
                    return true;
            return false;
        }
    }

    /// <summary>It does not lose sight of its hero while others strike first.</summary>
    public virtual void AttackPlayer()
    {
        if (IsReady) controller.Face(TargetX);
        if (CanAttack) isAttack = BeginAttack();
    }

    /// <summary>A part that is carried turns its carrier, the other way round if it sits backwards.</summary>
    public virtual void ChildAttackPlayer()
    {
        if (!CanAttack) return;
        if (controller.controlerParent is { } carrier && TargetX != X)
            carrier.Face(carrier.positionX + (TargetX < X == Object.LocalRotation.Turned ? 1 : -1));
        BeginAttack();
    }

    bool BeginAttack()
    {
        if (attackAnimE is null) RandomAttack();
        if (attackAnimE is null) return false;
        (controller.eventAttackFinish, controller.MoveDir, aim) = (nextStep, Vector2.Zero, target!.Position);
        controller.AttackTarget(indexAttack, attackAnimE.indexStep, false);
        return true;
    }

    /// <summary>A flyer begins its dive. A hard one goes where its hero stood when it wound up.</summary>
    public virtual void AttackPlayerGround()
    {
        const float speed = 5, flattest = .8f;
        if (!CanAttack) return;
        throwTarget = true;
        controller.StepPlayAnim(indexAttack, attackAnimE!.indexStep, true);
        var goal = attackAnimE.GetStep().IsHard ? aim : target!.Position;
        var way = new Vector2(goal.X - X, goal.Y - Y);
        if (way != Vector2.Zero) way = Vector2.Abs(Vector2.Normalize(way)) * speed;
        posToMove = new Vector2(-way.X, Math.Max(way.Y, flattest));
        controller.Face(goal.X);
    }

    /// <summary>Begins a run through the hero, whose direction holds from now on.</summary>
    public virtual void RunThrowPlayer()
    {
        if (!CanAttack || stepAttack?.typeStep is not (TypeStep.RunThrowPlayer or TypeStep.RunThrowDamage)) return;
        (throwTarget, isLeftTarget) = (true, TargetX < X);
        if (stepAttack.typeStep == TypeStep.RunThrowDamage) controller.StepPlayAnim(indexAttack, attackAnimE!.indexStep, true);
    }

    public virtual bool GetThrowTarget() => throwTarget;

    public bool CheckISBackPlayer() => TargetX < X == playerControler.flipChar;
}
