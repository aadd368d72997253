namespace Tavro.Stat;

public class PhysicalResistance : IndependantAttribute
{
    public float GetFinal(float damage) => RestOf(damage);
}

/// <summary>Counts only against those who shoot.</summary>
public sealed class RangerResistance : PhysicalResistance
{
    public float GetFinal(DamageAttack hit) => hit.characterController?.typeAttack == TypeAttack.Shoot ? GetFinal(hit.damage) : hit.damage;
}

public sealed class PlayerPhysicalResistance : PhysicalResistance
{
    RangerResistance? _rangerResistance;

    public void SetRangerResistance(Bonus bonus) => (_rangerResistance ??= new RangerResistance()).AddBonus(bonus);

    public float GetFinal(DamageAttack hit) => GetFinal(_rangerResistance?.GetFinal(hit) ?? hit.damage);
}

/// <summary>Lowers the factor of critical hits.</summary>
public sealed class CritResistance : IndependantAttribute
{
    public float GetFinal(float crit) => RestOf(crit);
}

/// <summary>The share of a skill's damage that does not arrive.</summary>
public sealed class MagicResistance(float baseValue) : IndependantAttribute(baseValue)
{
    public float GetFinal(float damage) => Math.Max(0, (1 - _finalValue) * damage);
}
