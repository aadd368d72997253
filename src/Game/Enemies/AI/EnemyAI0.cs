namespace Tavro.Enemies;

/// <summary>Going through its patterns, or standing its ground and attacking whatever it sees.</summary>
public enum TypeEnemyAI { Normal, Tru }

/// <summary>The AI of every enemy that is no boss.</summary>
public sealed class EnemyAI0 : EnemyAIMain
{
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

    protected override float maxDirTar => .5f;

    protected override bool HasLanded =>
        Physics.Current.CastRay(boxCollider.Bounds.Centre, -Vector2.UnitY, boxCollider.Bounds.Size.Y / 2 + Close, layerGround) is not null;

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
        if (!controller.CanHurt || controller.isDead || controller.isAttack || controller.IsHelpless) return;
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
}
