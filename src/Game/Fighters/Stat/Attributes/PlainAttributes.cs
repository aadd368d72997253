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
    /// <summary>So often a hero finds an enemy's gold without any bonus.</summary>
    const int Usual = 2;

    /// <summary>What the last drop was rounded by. Else a small bonus on few coins would never come to one.</summary>
    float rest;

    /// <summary>A bonus as players read it: by how much their gold grows.</summary>
    public static float ShareOfUsual(float bonus) => bonus / Usual;

    public float GetFinal(int gold)
    {
        var exact = (_finalValue + 1) * gold + rest;
        rest = exact - MathF.Round(exact);
        return Math.Max(1, MathF.Round(exact));
    }
}

public sealed class AddExpRecieve(float baseValue) : IndependantAttribute(baseValue)
{
    /// <summary>What comes on top of this much experience.</summary>
    public float GetFinalExp(float inputExp) => AmountOf(inputExp);
}
