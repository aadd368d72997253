namespace Tavro.Stat;

/// <summary>An amount and a fraction (0.2 is a fifth more): what attributes and their bonuses are both made of.</summary>
public class Stat(float baseValue, float multiplier)
{
    protected float _baseValue = baseValue;
    protected float _multiplier = multiplier;

    public virtual float BaseValue { get => _baseValue; set => _baseValue = value; }

    public virtual float Multiplier { get => _multiplier; set => _multiplier = value; }
}

/// <summary>A number as the rules read it. Those that work on a blow or an amount have a form of their own that takes it.</summary>
public interface FinalValue
{
    float GetFinal();
}

/// <summary>One number of a fighter with its bonuses. It is worked out when they change, so a hit only reads it.</summary>
public class Attribute : Stat, FinalValue
{
    readonly List<Bonus> _bonuses = [];
    protected float _finalValue;
    protected float _bonusValue;
    protected float _bonusMultiplier;
    protected bool _enable;

    public Attribute(float baseValue, float multiplier) : base(baseValue, multiplier) => Calculate();

    /// <summary>It has been granted: by a bonus, and for most effects by their rate or time as well.</summary>
    public bool Enable => _enable;

    public float FinalValue => _finalValue;

    public override float BaseValue
    {
        set
        {
            _baseValue = value;
            Calculate();
        }
    }

    public override float Multiplier
    {
        set
        {
            _multiplier = value;
            Calculate();
        }
    }

    public virtual float GetFinal() => _finalValue;

    public virtual void Calculate() => ApplyBonus();

    public void ApplyBonus()
    {
        _bonusValue = _bonusMultiplier = 0;
        foreach (var bonus in _bonuses)
        {
            _bonusValue += bonus.BaseValue;
            _bonusMultiplier += bonus.Multiplier;
        }
    }

    public void AddBonus(Bonus bonus)
    {
        _enable = true;
        _bonuses.Add(bonus);
        bonus.AddParent(this);
        Calculate();
    }

    public void RemoveBonus(Bonus bonus)
    {
        if (_bonuses.Remove(bonus)) Calculate();
        else Log.Warning("Bonus is not exist");
    }

    /// <summary>Like every timer of this library it runs on <see cref="GameManager"/>, and so ends with the scene.</summary>
    public void DelayRemoveBonus(float time, Bonus bonus)
    {
        if (time > 0) GameManager.Instance.StartDelayMethod(time, () => RemoveBonus(bonus));
        else RemoveBonus(bonus);
    }

    public bool IsContain(Bonus bonus) => _bonuses.Contains(bonus);
}

/// <summary>The amounts are added to its own, and the fractions raise the sum.</summary>
public class DependantAttribute(float baseValue, float multiplier) : Attribute(baseValue, multiplier)
{
    public override void Calculate()
    {
        ApplyBonus();
        _finalValue = (_baseValue + _bonusValue) * (1 + _bonusMultiplier);
    }
}

/// <summary>Nothing but its bonuses: amounts and fractions are simply added up, and can be read apart.</summary>
public class IndependantAttribute() : Attribute(0, 0)
{
    /// <summary>One that holds this amount as its first bonus.</summary>
    protected IndependantAttribute(float first) : this() => AddBonus(new Bonus(first, 0));

    public override float BaseValue => _bonusValue;

    public override float Multiplier => _bonusMultiplier;

    public override void Calculate()
    {
        ApplyBonus();
        _finalValue = _baseValue + _bonusValue + _bonusMultiplier;
    }

    /// <summary>The amounts, and the fractions' share of something; never below zero.</summary>
    protected float AmountOf(float whole) => Math.Max(0, _baseValue + _bonusValue + _bonusMultiplier * whole);

    /// <summary>What the amounts and then the fractions leave of something; never below zero.</summary>
    protected float RestOf(float whole) => Math.Max(0, (1 - _bonusMultiplier) * (whole - _bonusValue));
}
