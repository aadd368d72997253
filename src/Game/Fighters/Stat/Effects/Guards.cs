namespace Tavro.Stat;

/// <summary>Now and then the hero's defence counts a second time.</summary>
public sealed class BlockDamage(PlayerController hero) : ChanceEffect
{
    ArvilasProtection? arvilas;

    /// <summary>It is the bonus that grants this one.</summary>
    public override float Rate { set => _rate = value; }

    public void Run()
    {
        if (arvilas is not null || SpecialAccessory.Make(SpecialAccessory.Shield, hero.transformPosAnim) is not { } shield) return;
        shield.LocalScale = Vector2.Zero;
        arvilas = shield.Get<ArvilasProtection>();
    }

    /// <param name="attacker">Whom the shield is turned to.</param>
    public float GetFinal(float damage, BaseCharacterController? attacker = null)
    {
        if (!Happens()) return damage;
        arvilas?.PlayEffect(attacker);
        return Math.Max(0, damage - hero.stat.physicalDefense.FinalValue * _finalValue);
    }
}

/// <summary>The shield that is seen for a moment when a blow is blocked.</summary>
public sealed class ArvilasProtection : Component
{
    public void PlayEffect(BaseCharacterController? attacker = null)
    {
        Object.LocalScale = Vector2.One;
        Object.LocalRotation = Rotation.None;
        if (attacker.Alive()) Object.Rotation = new Rotation(0, attacker.Position.X < Position.X);
        GetInChildren<Skeleton>()!.Replay(1, "eff_arvilas_protection");
    }
}

/// <summary>Now and then a blow only grazes the hero; with a clock, one misses him altogether every so often.</summary>
public sealed class DodgeAttack(PlayerController hero) : ChanceEffect
{
    DodgeAttackLoopTime? dodgeAttackLoopTime;

    /// <summary>It is the bonus that grants this one.</summary>
    public override float Rate { set => _rate = value; }

    public float GetFinal(float damage)
    {
        if (!Happens()) return damage;
        hero.ShowMoment(StatusMoment.Dodge);
        return Math.Max(0, (1 - _finalValue) * damage);
    }

    public void SetDodgeAttackLoopTime(float time)
    {
        if (dodgeAttackLoopTime?.Time <= time) return;
        dodgeAttackLoopTime = new DodgeAttackLoopTime(time);
        dodgeAttackLoopTime.CountDownTime();
    }

    /// <summary>Spends the dodge, if one is ready.</summary>
    public bool CanDodge()
    {
        if (dodgeAttackLoopTime is not { CanDodge: true }) return false;
        dodgeAttackLoopTime.CountDownTime();
        ManagerModeBase.Instance.SetDodgeInMap(hero.posShowLostHp.Position);
        hero.ShowMoment(StatusMoment.Dodge);
        return true;
    }
}

public sealed class DodgeAttackLoopTime(float time)
{
    public float Time => time;

    public bool CanDodge { get; private set; }

    public void CountDownTime()
    {
        CanDodge = false;
        GameManager.Instance.StartDelayMethod(time, SetCanDodge);
    }

    public void SetCanDodge() => CanDodge = true;
}

/// <summary>A second dash, for a moment after the first.</summary>
public sealed class DoubleDash(PlayerController hero)
{
    bool _isCountClock;

    public bool Enable { get; private set; }
    public bool CanDash { get; private set; }
    public bool IsDashed { get; private set; }
    public bool IsRunning { get; private set; }

    /// <summary>The last dash was the one that this allows. It must not allow another, or the hero could dash for ever.</summary>
    public bool IsSecond { get; set; }

    /// <summary>How long the second one may be taken.</summary>
    public float Time { get; set => (field, Enable) = (value, true); }

    public void SetDoubleDash()
    {
        if (!Enable || IsDashed || IsRunning || IsSecond) return;
        CanDash = IsDashed = IsRunning = true;
        _isCountClock = false;
        GameManager.Instance.StartDelayMethod(Time, Close);
    }

    public void DisableDash()
    {
        if (!Enable || !IsRunning) return;
        CanDash = IsDashed = false;
        if (hero.isEnemy || _isCountClock) return;
        _isCountClock = true;
        ManagerModeBase.Instance.SetCoolDownInputDash(hero.inputHandler.RestLeft);
    }

    void Close()
    {
        if (hero.Alive()) DisableDash();
        IsRunning = false;
    }
}
