namespace Tavro.Stat;

/// <summary>An effect that happens only now and then.</summary>
public abstract class ChanceEffect : IndependantAttribute
{
    protected float _rate;

    /// <summary>0 is never and 1 always. Writing it grants the effect.</summary>
    public virtual float Rate { get => _rate; set => (_rate, _enable) = (value, true); }

    protected bool Happens() => _rate > RandNumber.Random01();

    protected float AmountByChance(float whole) => Happens() ? AmountOf(whole) : 0;
}

/// <summary>Health that a hit gives to whoever dealt it.</summary>
public sealed class LifeSteal : ChanceEffect
{
    public float GetFinalHealth(float damage) => AmountByChance(damage);
}

/// <summary>Health that a hit gives to whoever takes it.</summary>
public sealed class MagicArmor : ChanceEffect
{
    public float GetGainHealth(float damage) => AmountByChance(damage);
}

/// <summary>Damage on top of a skill's.</summary>
public sealed class MagicDamage : ChanceEffect
{
    public float GetFinalDamage(float damage) => AmountByChance(damage);
}

/// <summary>Damage that no defence stops.</summary>
public sealed class Desolator : ChanceEffect
{
    public float GetFinalDamage(float damage) => AmountByChance(damage);
}

/// <summary>Damage thrown back at an attacker.</summary>
public sealed class SpikeArmor(PlayerController hero) : ChanceEffect
{
    public float GetFinalDamage(float damage)
    {
        var answer = AmountByChance(damage);
        if (answer > 0) hero.ShowMoment(StatusMoment.Thorns);
        return answer;
    }
}

/// <summary>Now and then a spell strikes several times as hard.</summary>
public sealed class RateMultiMagicDamage : ChanceEffect
{
    float _multi = 1;

    public override float Multiplier { get => _multi; set => _multi = value; }

    public float GetFinalMagicDamage(float damage) => Happens() ? _multi * damage : damage;
}

/// <summary>Now and then a hit takes a share of the victim's whole health, whatever its defence.</summary>
public sealed class OneTimeHealthToDamage(StatusMoment look) : ChanceEffect
{
    public void HealthToDamagePure(BaseCharacterController target)
    {
        if (!Happens()) return;
        target.ShowMoment(look);
        target.ReduceHealth((int)Math.Max(1, target.stat.health.GetFinal() * Multiplier), false);
    }
}

/// <summary>Now and then a hit makes the hero strike faster for a moment.</summary>
public sealed class AttackSpeedTime(PlayerController hero) : ChanceEffect
{
    const float Lasts = 2;

    readonly Bonus _rawBonus = new(0, 0);

    public void Run()
    {
        if (!Happens()) return;
        (_rawBonus.BaseValue, _rawBonus.Multiplier) = (BaseValue, Multiplier);
        var speed = hero.stat.attackSpeed;
        if (speed.IsContain(_rawBonus)) return;
        speed.AddBonus(_rawBonus);
        _rawBonus.StartTimer(speed, Lasts);
        hero.ShowStatus(FighterStatus.Quickened, Lasts);
    }
}
