namespace Tavro.Enemies;

/// <summary>Going through its patterns, or standing its ground and attacking whatever it sees.</summary>
public enum TypeEnemyAI { Normal, Tru }

/// <summary>The AI of every enemy that is no boss.</summary>
public sealed class EnemyAI0 : EnemyAIMain
{
    /// <summary>So near to its point a move has arrived.</summary>
    const float maxDirTar = .5f;

    /// <summary>A flyer's attack on the ground begins this far above the hero at the most.</summary>
    const float GroundReach = 1;

    /// <summary>The mode that each life begins in.</summary>
    public TypeEnemyAI typeAI;

    /// <summary>More than <see cref="maxHit"/> hits bring it into the second mode.</summary>
    public bool canChangeMode2;

    /// <summary>It leaves the second mode when it loses sight of the hero.</summary>
    public bool ModeOverRange;

    /// <summary>In the second mode it attacks as a whole enemy, not as a part of one.</summary>
    public bool NotUseChild;

    public int maxHit;
    public float timeCoolDownMode = 10;

    TypeEnemyAI firstMode;
    BoxCollider boxCollider = null!;
    double timeChange;
    int layerGround;

    float Distance => Math.Abs(TargetX - X) - rangeSpecial;

    protected override void OnWake()
    {
        base.OnWake();
        (firstMode, boxCollider, layerGround) = (typeAI, Object.GetOrAdd<BoxCollider>(), Layers.Mask(GameLayers.Ground));
    }

    protected override void BeginLife()
    {
        (typeAI, timeChange) = (firstMode, double.NegativeInfinity);
        base.BeginLife();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (HasBegun) UpdateAI();
    }

    public void UpdateAI()
    {
        if (!controller.CanHurt || controller.isDead || controller.isAttack || controller.isStun || controller.IsReeling) return;
        if (playerControler.isDead || attackAnimE is null) return;
        if (canChangeMode2 && controller.countHit > maxHit && !isAttack)
        {
            controller.countHit = 0;
            if (Clock.GameTime > timeChange + timeCoolDownMode)
            {
                timeChange = Clock.GameTime;
                ChangeModeTwo();
            }
        }
        if (isAttack) return;
        if (typeAI == TypeEnemyAI.Tru) AIEnemyTru();
        else AIEnemyNew2();
    }

    public void ChangeModeTwo()
    {
        (typeAI, controller.typeMode) = (TypeEnemyAI.Tru, TypeModeChar.Mode2);
        controller.ClearStepAnim();
        ClearAttack();
    }

    /// <summary>The first step is set up too: one that is left over from the other list might never end.</summary>
    public void ChangeModeOne()
    {
        (typeAI, controller.typeMode) = (TypeEnemyAI.Normal, TypeModeChar.Mode1);
        controller.ClearStepAnim();
        RandomAttack();
    }

    void AIEnemyTru()
    {
        if (Math.Abs(TargetX - X) >= rangeSee)
        {
            if (canChangeMode2 && ModeOverRange) ChangeModeOne();
        }
        else if (!NotUseChild) ChildAttackPlayer();
        else if (!ReturnToField()) AttackPlayer();
    }

    void AIEnemyNew2()
    {
        if (lockMoveTo) GoOnWithMove();
        else if (throwTarget && IsRunning) RunThrough(Distance);
        else if (throwTarget) EAttackToPlayPosGround();
        else if (!ReturnToField()) Choose(Distance);
    }

    void GoOnWithMove()
    {
        if (IsWaiting) EWait();
        else if (!isFly) WalkToPoint(maxDirTar);
        else if (Math.Abs(posToMove.X - X) - rangeSpecial < maxDirTar && posToMove.Y < Y) CheckFinishRandomStep();
        else if (stepAttack!.typeStep == TypeStep.MoveBackPlayer) MoveToPosBackXY();
        else MoveToPosXY();
    }

    void Choose(float distance)
    {
        var off = Compare(distance, rangeAIAttack);
        if (off > 0 && distance > rangeSee) RunToPlayer();
        else if (off != 0) Approach(off);
        else if (stepAttack!.typeStep == TypeStep.Attack) EAttack(distance);
        else if (IsRunning) RunThrowPlayer();
        else if (stepAttack is { typeStep: TypeStep.AttackToPlayerPosGround, isFlyAttack: true } && isFly) EAttackPlayPosGround(distance);
        else CheckFinishRandomStep(); // A step that it cannot carry out must not hold it for ever.
    }

    /// <summary>Comes nearer, or with less than zero backs off.</summary>
    void Approach(int off)
    {
        if (off < 0 && isFly) MoveFarPlayerXY();
        else if (off < 0) MoveFarPlayer();
        else if (isFly) MoveToPlayerXYFly();
        else MoveToPlayer();
    }

    void EAttack(float distance)
    {
        var off = Compare(distance, stepAttack!.rangeAttack);
        var comesDown = isFly && !stepAttack.isFlyAttack;
        if (off == 0 && (!comesDown || Math.Abs(target!.Position.Y - Y) <= GroundReach)) AttackPlayer();
        else if (!comesDown) Approach(off);
        else if (off < 0) MoveFarPlayer();
        else MoveToPlayerXY(distance < stepAttack.rangeAttack.X + maxDirTar);
    }

    void EAttackPlayPosGround(float distance)
    {
        var off = Compare(distance, stepAttack!.rangeAttack);
        if (off == 0) AttackPlayerGround();
        else Approach(off);
    }

    /// <summary>A dive goes on until the ground is right below.</summary>
    void EAttackToPlayPosGround()
    {
        var body = boxCollider.Bounds;
        if (Physics.Current.CastRay(body.Centre, -Vector2.UnitY, body.Size.Y / 2 + Close, layerGround) is null) MoveToPosNorm();
        else FinishAnimatedStep();
    }
}
