namespace Tavro.Battle;

public enum TypeBonusInMap { HP, Def, Speed, Atk }

public enum TypeTrapInMap { Trap2 }

/// <summary>A potion, which must be caught before it breaks; or a trap that looks like one.</summary>
public sealed class BonusInGame : Pickup
{
    const int MaxCheckJumpOne = 2, timeDestroyBlind = 3;
    const float timeDestroy = 6, Locked = .1f, Torque = 20;

    /// <summary>From this share of his health on a hero leaves food for later.</summary>
    const float Sated = .95f;

    public TypeBonusInMap typeBonus;
    public TypeTrapInMap typeTraps;
    public bool isTrap;

    /// <summary>It bounces twice before it breaks.</summary>
    public bool jumpOne;

    public SpriteRenderer spriteRender = null!;
    public SpriteImage imageCoin = null!;

    /// <summary>Splashes in the potion's colour: "Effect" when it is taken, "broken" on the ground.</summary>
    public FrameAnimator anim = null!;

    /// <summary>What tells of its effect: a sign that rises by itself, or else a text.</summary>
    public Skeleton? imgObj;

    public PopText? text;
    public bool cantShowEffect;

    /// <summary>Seconds from the splash to the pool.</summary>
    public float timetxt = 1;

    int checkjumpOne;

    protected override bool IsLoot => false;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        checkjumpOne = 0;
        (spriteRender.Image, spriteRender.Colour, spriteRender.Object.Active) = (imageCoin, Colour.White, true);
        anim.Object.Active = false;
        imgObj?.Object.Active = false;
        text?.Object.Active = false;
    }

    public void ThrowBonus(TypeBonusInMap typeB)
    {
        typeBonus = typeB;
        ThrowBonus();
    }

    public void ThrowBonus()
    {
        Drop(new Vector2(20 * RandNumber.Random(-5f, 5f), RandNumber.Random(400f, 500f)));
        rigitBody.AddTorque(Torque);
    }

    public void ThrowTraps() => Drop(Vector2.Zero);

    void Drop(Vector2 force)
    {
        Throw(force);
        UnlockAfter(Locked);
        StartRoutine(BlinkOut(spriteRender, timeDestroy, timeDestroyBlind));
    }

    protected override void TouchGround()
    {
        if (isTake) return;
        if (jumpOne && checkjumpOne++ < MaxCheckJumpOne)
        {
            if (checkjumpOne == MaxCheckJumpOne) StartRoutine(Flicker());
            return;
        }
        Hold();
        Splash("broken");
    }

    /// <summary>Its next landing is its end.</summary>
    IEnumerator<Wait> Flicker()
    {
        for (var isSeen = false; ; isSeen = !isSeen)
        {
            spriteRender.Colour = isSeen ? Colour.White : UtilityGame.Transparent;
            yield return Wait.Seconds(BlinkSeconds);
        }
    }

    protected override void Touch(SceneObject other)
    {
        if (BuffOf(other) is not { } buff || buff is BuffHealth && IsSated(buff)) return;
        Take();
        Splash("Effect");
        if (!cantShowEffect) ShowEffect();
        var row = ManagerModeBase.GetDataPotion(typeBonus);
        buff.Execute(row?.duration ?? 0, row?.percent ?? 0);
    }

    /// <summary>In a duel it is worth something that the other does not get it.</summary>
    static bool IsSated(Buff buff) =>
        !ModeManager.Instance.IsDuel && buff.Get<BaseCharacterController>()!.stat.health is var health && health.Hp > Sated * health.GetFinal();

    Buff? BuffOf(SceneObject taker) => isTrap ? taker.GetInParents<PlayerBuffPoison>() : typeBonus switch
    {
        TypeBonusInMap.HP => taker.GetInParents<BuffHealth>(),
        TypeBonusInMap.Def => taker.GetInParents<BuffDefend>(),
        TypeBonusInMap.Speed => taker.GetInParents<BuffSpeed>(),
        _ => taker.GetInParents<BuffAttack>(),
    };

    void Splash(string state)
    {
        (spriteRender.Object.Active, anim.Object.Active) = (false, true);
        anim.Play(state);
        this.StartDelayMethod(timetxt, Despawn);
    }

    void ShowEffect()
    {
        if (imgObj is null)
        {
            text?.Object.Active = true;
            return;
        }
        imgObj.Object.Active = true;
        imgObj.Reset();
        imgObj.Play(0, "rise");
    }
}
