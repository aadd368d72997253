namespace Tavro.Stat;

/// <summary>While it runs nothing hurts the hero.</summary>
public class Invincial(PlayerController hero) : DependantAttribute(0, 0)
{
    protected PlayerController _pController => hero;

    public bool IsRunning { get; protected set; }

    public virtual void CheckInvincial() => Disable();

    public virtual void Disable() { }
}

/// <summary>It runs out after a time, and does not come back in this battle.</summary>
public class InvincialTime(PlayerController hero) : Invincial(hero)
{
    public float Time { get; set => (field, _enable) = (value, true); }

    public override void Disable() => GameManager.Instance.StartDelayMethod(Time, SetDisable);

    public void SetDisable() => _enable = IsRunning = false;
}

/// <summary>Brunna's last stand. It is asked within every change of her health, so it also catches the blow that would kill her.</summary>
public sealed class HealthInvincialTime(PlayerController hero) : InvincialTime(hero)
{
    const int Brunna = 1;
    const float LastShare = .1f;

    /// <summary>She strikes harder meanwhile, for <see cref="time"/> seconds.</summary>
    public Bonus? addDamage;
    public float time;

    public override void CheckInvincial()
    {
        var stat = _pController.stat;
        if (!Enable || IsRunning || _pController.id != Brunna || stat.health.GetFinal() <= 0 || stat.health.GetPercent() >= LastShare) return;
        IsRunning = true;
        stat.health.SetPercent(LastShare);
        Disable();
        _pController.ShowStatus(FighterStatus.Invincible, Time);
        if (addDamage is null) return;
        stat.physicalDamage.AddBonus(addDamage);
        addDamage.StartTimer(stat.physicalDamage, time);
    }
}
