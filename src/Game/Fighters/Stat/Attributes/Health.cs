namespace Tavro.Stat;

/// <summary>The most that a fighter can take, and what is left of it. It begins empty.</summary>
public class Health(BaseCharacterController pController, float baseValue, float multiplier) : DependantAttribute(baseValue, multiplier)
{
    /// <summary>Heroes would fell each other in a blow or two.</summary>
    const float DuelFactor = 10;

    protected float _hp;

    /// <summary>Told the share that is left.</summary>
    public Action<float>? OnChange;

    public BaseCharacterController Controller => pController;

    /// <summary>Writing it never kills; only <see cref="Minus"/> does.</summary>
    public virtual float Hp
    {
        get => _hp;
        set
        {
            _hp = Clamped(value);
            OnChange?.Invoke(GetPercent());
        }
    }

    public override float GetFinal() => Duel.IsOn ? _finalValue * DuelFactor : _finalValue;

    /// <summary>In whole hundredths, rounded up: whoever lives shows something.</summary>
    public float GetPercent() => GetFinal() is > 0 and var most ? (float)Math.Ceiling(_hp * 100d / most) / 100 : 0;

    public void SetPercent(float percent) => Hp = GetFinal() * percent;

    public void AddPercent(float percent) => Add(GetFinal() * percent);

    public void Add(float hp) => Hp += hp;

    public void MinusPercent(float percent) => Minus(GetFinal() * percent);

    public virtual void Minus(float hp)
    {
        if (Hp <= 0) return;
        Hp -= hp;
        if (Hp > 0) return;
        Controller.isDead = true;
        Controller.OnDead();
    }

    protected float Clamped(float hp) => Math.Max(0, Math.Min(hp, GetFinal()));
}

/// <summary>A hero's health. It begins full, and grows with its maximum.</summary>
public sealed class PlayerHealth : Health
{
    AddHealthLoopTime? _addHealthLoopTime;

    public PlayerHealth(PlayerController hero, float baseValue, float multiplier) : base(hero, baseValue, multiplier)
    {
        pController = hero;
        Duel.SoonAfterStart(ReduceHealthWhenInit);
    }

    /// <summary>Null only while the base fills it for the first time, of which nobody is told.</summary>
    public PlayerController pController { get; }

    public HealthUnit? ValueWhenAttack { get; set; }
    public HealthUnit? ValueWhenBeAttacked { get; set; }
    public HealthUnit? ValueWhenKillEnemy { get; set; }

    public override float Hp
    {
        set
        {
            _hp = Clamped(value);
            OnChangeHp();
        }
    }

    public override void Calculate()
    {
        var before = GetFinal();
        base.Calculate();
        if (GetFinal() - before is > 0 and var rise && pController is not { isDead: true }) Hp += rise;
    }

    public void AddWhenAttack() => Regain(ValueWhenAttack);

    public void AddWhenBeAttacked() => Regain(ValueWhenBeAttacked);

    public void AddWhenKillEnemy() => Regain(ValueWhenKillEnemy);

    public float GetHealthRegen(HealthUnit regen) => regen.GetFinal(GetFinal());

    public void Set_AddHealthLoopTime(float time, Bonus bonus)
    {
        _addHealthLoopTime ??= new AddHealthLoopTime(pController) { Time = time };
        _addHealthLoopTime.AddBonus(bonus);
        _addHealthLoopTime.Run();
    }

    public void ReduceHealthWhenInit() => Duel.OpposingStats(pController)?.reduceHealthEnemyInit.Weaken(this);

    void Regain(HealthUnit? unit)
    {
        if (unit is not null && GetHealthRegen(unit) is > 0 and var regen) pController.AddHealth(MathF.Round(regen));
    }

    void OnChangeHp()
    {
        if (pController is null) return;
        (pController.stat as StatPlayerController)?.healthInvincialTime?.CheckInvincial();
        pController.PostEvent(EventID.ChangeHP, this);
    }
}

/// <summary>So much health: an amount, and a share of a maximum or of some gold.</summary>
public class HealthUnit : IndependantAttribute
{
    public virtual float GetFinal(float whole) => AmountOf(whole);
}

/// <summary>Coins heal whoever picks them up.</summary>
public sealed class AddHealthGold(PlayerController hero) : HealthUnit
{
    public void AddHealth(float valueGold, SceneObject position)
    {
        if (Enable && GetFinal(valueGold) is > 0 and var amount) hero.stat.AddHealth(amount, position);
    }
}
