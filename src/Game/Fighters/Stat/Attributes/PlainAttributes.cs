namespace Tavro.Stat;

public sealed class MoveSpeed(float baseValue, float multiplier) : DependantAttribute(baseValue, multiplier);

public sealed class AttackSpeed(float baseValue, float multiplier) : DependantAttribute(baseValue, multiplier);

/// <summary>The factor of a critical hit.</summary>
public sealed class Critical(float baseValue, float multiplier) : DependantAttribute(baseValue, multiplier);

public sealed class CriticalRate(float baseValue) : IndependantAttribute(baseValue)
{
    /// <summary>Grows with every plain hit, until a critical one comes.</summary>
    public CountStackBonus? countDownStack { get; set => (field, _enable) = (value, true); }
}

public sealed class AddGoldDrop(float baseValue) : IndependantAttribute(baseValue)
{
    public float GetFinal(int gold) => Math.Max(1, MathF.Round((_finalValue + 1) * gold));
}

public sealed class AddExpRecieve(float baseValue) : IndependantAttribute(baseValue)
{
    /// <summary>What comes on top of this much experience.</summary>
    public float GetFinalExp(float inputExp) => AmountOf(inputExp);
}
