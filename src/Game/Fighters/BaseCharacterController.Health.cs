namespace Tavro.Fighters;

/// <summary>What is done to a fighter: hits, healing, stuns, death.</summary>
public abstract partial class BaseCharacterController
{
    public const string StunTemplate = "Effect/Stun";

    const float HurtSeconds = .15f, FadeSeconds = .1f, BlowSeconds = .05f, HardBlowSeconds = .08f;

    /// <summary>The routine that colours the figure: the last one has the say.</summary>
    protected const string Tint = "tint";

    /// <summary>A flash is full so long after the last one; sooner it covers less, or a hail of hits would hide what the fighter does.</summary>
    const float FullFlashAfter = .35f;

    const float LeastFlash = .3f;

    /// <summary>The flash of a hit; its alpha says how much of the figure it covers.</summary>
    public Colour getHurtColor = Colour.White.WithAlpha(.8f);

    protected virtual float FlashStrength => 1;

    public Colour defaultColor = Colour.White;
    public SceneObject? posStun;

    [Live] public bool isStun;

    Routine? changeHealth;
    double lastFlash = double.NegativeInfinity;
    SceneObject? _effectStun;

    public virtual void TakeDamageCharacter(DamageAttack attackValue) => takeDamage.Execute(attackValue);

    public virtual void OnDead()
    {
        isDead = true;
        EndStun();
        changeHealth?.Stop();
    }

    // ---- health ----

    public void RecoveryFullHP()
    {
        isDead = false;
        stat.SetFullHp();
    }

    public void AddHealth(float value) => stat.AddHealth(value, posShowLostHp);

    public void ReduceHealth(float value, bool isCrit)
    {
        if (CanHurt) stat.ReduceHealth(value, posShowLostHp, isCrit);
    }

    public void AddHealthLoop(float value, float loop, float timeDelayStart, float timeLoop) =>
        changeHealth = StartRoutine(Repeat(() => AddHealth(value), loop, timeDelayStart, timeLoop));

    public void ReduceHealthLoop(float value, float loop, float timeDelayStart, float timeLoop) =>
        changeHealth = StartRoutine(Repeat(() => ReduceHealth(value, false), loop, timeDelayStart, timeLoop));

    IEnumerator<Wait> Repeat(Action change, float times, float first, float period)
    {
        yield return Wait.Seconds(first);
        for (var i = 0; i < times && !isDead; i++)
        {
            change();
            yield return Wait.Seconds(period);
        }
    }

    // ---- the flash ----

    public void GetHurtColor() => RestartRoutine(Tint, Flash());

    /// <summary>Both sides of a blow stand still for a moment when it lands.</summary>
    public void FeelBlow(bool isHard) => skeletonAnimation.HoldBriefly(isHard ? HardBlowSeconds : BlowSeconds);

    IEnumerator<Wait> Flash()
    {
        var share = (float)Math.Clamp((Clock.GameTime - lastFlash) / FullFlashAfter, LeastFlash, 1) * FlashStrength;
        lastFlash = Clock.GameTime;
        for (var left = HurtSeconds; left > 0; left -= Clock.Delta)
        {
            skeletonAnimation.Fill = new Fill(getHurtColor.WithAlpha(1), getHurtColor.A * share * Math.Min(1, left / FadeSeconds));
            yield return Wait.Frame;
        }
        ClearColorObject();
    }

    public void ClearColorObject()
    {
        skeletonAnimation.Fill = Shade;
        skeletonAnimation.Colour = defaultColor;
    }

    /// <summary>What lies over its colours while it does not flash.</summary>
    protected virtual Fill Shade => Fill.None;

    // ---- stuns ----

    /// <summary>None for a fighter without <see cref="posStun"/>.</summary>
    public SceneObject? effectStun
    {
        get
        {
            if (_effectStun is not null || posStun is null) return _effectStun;
            _effectStun = Templates.Current.Make(StunTemplate, posStun.Parent!);
            _effectStun?.LocalPosition = posStun.LocalPosition with { Z = _effectStun.LocalPosition.Z };
            return _effectStun;
        }
    }

    /// <summary>Of two stuns that overlap, the one that ends first ends both.</summary>
    public virtual void Stun(float timeStun)
    {
        if (!CanHurt || isDead) return;
        isStun = true;
        this.StartDelayMethod(timeStun, EndStun);
        effectStun?.Active = true;
        if (a_stun != "") spineController.SetAnimation(0, a_stun, true);
    }

    public virtual void EndStun()
    {
        _effectStun?.Active = false;
        isStun = false;
    }
}
