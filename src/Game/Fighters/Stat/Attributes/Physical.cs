/*
 * Works out physical damage and defence, with separate forms for enemies and heroes. Enemies are
 * weakened during construction, by the stats of the current player; heroes only in a duel, two
 * seconds after construction, by those of their opponent. Both ways end in Weaken, which lays an
 * ordinary bonus on the attribute.
 */
namespace Tavro.Stat;

public class PhysicalDamage(float baseValue, float multiplier) : DependantAttribute(baseValue, multiplier);

public sealed class EnemyPhysicalDamage : PhysicalDamage
{
    /// <summary>
    /// Without hero stats to ask, the enemy keeps its full damage. The bonus copies the reduction
    /// as it stands now, so later changes reach only enemies made afterwards. A fraction of -0.2
    /// turns 50 into 40.
    /// </summary>
    public EnemyPhysicalDamage(float baseValue, float multiplier) : base(baseValue, multiplier) =>
        ReduceStatEnemyInit.HeroStats?.reduceAttackEnemyInit.Weaken(this);
}

/// <summary>A hero's damage. Every reading runs through the stages that accessories have linked, and may spend the last bullet.</summary>
public sealed class PlayerPhysicalDamage : PhysicalDamage
{
    readonly PlayerController _pController;

    public PlayerPhysicalDamage(PlayerController hero, float baseValue, float multiplier) : base(baseValue, multiplier)
    {
        _pController = hero;
        Duel.SoonAfterStart(ReduceDamageWhenInit);
    }

    public ComboHit? comboHit { get; set; }
    public TheLastBullet? damageSuper { get; set; }
    public PhilosopherStone? philosopherStone { get; set; }

    /// <summary>
    /// Each stage takes the result of the one before, and a missing one passes it on. With 100
    /// damage, a combo of 3 at 0.1 gives 130, and a due bullet with a final value of 2 makes it
    /// 260.
    /// </summary>
    public override float GetFinal()
    {
        var damage = _finalValue;
        damage = comboHit?.GetFinal(damage) ?? damage;
        damage = damageSuper?.GetFinal(damage) ?? damage;
        return philosopherStone?.GetFinal(damage) ?? damage;
    }

    /// <summary>
    /// Every call adds a further bonus, so the constructor books it just once.
    /// </summary>
    public void ReduceDamageWhenInit() => Duel.OpposingStats(_pController)?.reduceAttackEnemyInit.Weaken(this);
}

public class PhysicalDefense(float baseValue, float multiplier) : DependantAttribute(baseValue, multiplier)
{
    /// <summary>What is left of a blow; below zero if it was weaker than the defence.</summary>
    public float GetFinal(float damage) => damage - _finalValue;
}

public sealed class EnemyPhysicalDefense : PhysicalDefense
{
    public EnemyPhysicalDefense(float baseValue, float multiplier) : base(baseValue, multiplier) =>
        ReduceStatEnemyInit.HeroStats?.reduceDefenseEnemyInit.Weaken(this);
}

public sealed class PlayerPhysicalDefense : PhysicalDefense
{
    readonly PlayerController _pController;

    public PlayerPhysicalDefense(PlayerController hero, float baseValue, float multiplier) : base(baseValue, multiplier)
    {
        _pController = hero;
        Duel.SoonAfterStart(ReduceDefenseWhenInit);
    }

    public void ReduceDefenseWhenInit() => Duel.OpposingStats(_pController)?.reduceDefenseEnemyInit.Weaken(this);
}

/// <summary>What a hero takes from every opponent from the beginning. Its bonuses are below zero.</summary>
public sealed class ReduceStatEnemyInit : IndependantAttribute
{
    internal static StatPlayerController? HeroStats => ManagerModeBase.Instance?.GetPlayer()?.stat as StatPlayerController;

    public void Weaken(Attribute attribute)
    {
        if (Enable) attribute.AddBonus(new Bonus(BaseValue, Multiplier));
    }
}
