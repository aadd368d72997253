/*
 * Names what a property of equipment changes and in which fights it counts, as two enums without
 * logic. No member has a written value, so each number follows from its place, counted from zero,
 * and None is what an unset field holds.
 */
namespace Tavro.Stat;

/// <summary>Everything about a fighter that equipment can change.</summary>
public enum StatType
{
    /// <summary>
    /// The order is part of the meaning wherever a number is kept instead of a name. CritRate,
    /// after these eight, is 8; a member put in before it would make it 9.
    /// </summary>
    None, Health, PhysicalDamage, MagicalDamage, AttackSpeed, MoveSpeed, PhysicalDefense, MagicalDefense,
    CritRate, CritDamage, MagicResistance, AddHealthLoopTime, ThornWhip, MaskOfSevenSins, CursedDoll,
    PlayerReduceTimeHealthLoop, MaskOfGreed, PandoraBox, AddHealthGold, AddGoldDrop, AddExpReceive, DongSonDrum,
    Katana, BlackAcid, Summoner, AncientCrown, DodgeAttack, DodgeAttackLoopTime, DoubleDash, ComboHit,
    PhilosopherStone, RebornPhilosopherStone, RangerResistance, NotInfluentedWeather, BlockDamage,
    HealthInvincialTime, CritRateStack, PhysicalDamageStackTime, PhysicalDamageStackCount,
    PhysicalDefenseStackTime, HolyGrail, GriffinFeather, TheLastBullet, AddDamageInvincialTime,
    CriticalRateStackCount, AddHealthAttack, AddHealthBeAttacked, AddHealthKilledEnemy, PhysicalResistance,
    CritResistance, Desolator, DropRateNoel, PhysicalDamageStackPlayerEnemy, PhysicalDefenseStackPlayerEnemy,
    HealthStackPlayerEnemy, OneTimeReduceDefensePlayerEnemy, OneTimeReduceAttackPlayerEnemy,
    ReduceHealthPlayerEnemy, ReduceAttackSpeedEnemyTime, ReduceMoveSpeedEnemyTime, EnvyTimeReduceAttackEnemy,
    EnvyTimeReduceDefenseEnemy, EnvyTimeReduceHealthEnemy, EnvyTimeAddAttackPlayer, EnvyTimeAddDefensePlayer,
    EnvyTimeAddHealthPlayer, LustTimeReduceDefenseEnemy, LustTimeAddAttackPlayer, ReduceAttackEnemyInit,
    ReduceDefenseEnemyInit, ReduceHealthEnemyInit, DropBonusItem, DropGold, SpikeArmor, LifeSteal,
    /// <summary>
    /// Excalibur and Brick have matching pairs, as the hero's controller runs both with the same
    /// class.
    /// </summary>
    ExcaliburRate, ExcaliburHealthToDamage, BrickRate, BrickHealthToDamage, HealthToDamageLoop, Gungnir,
    /// <summary>
    /// A new member goes behind the last one, which leaves all earlier numbers as they are.
    /// </summary>
    AddDamageMagic, RateMultiMagicDamage, MultiMagicDamage,
}

/// <summary>For which fights a property of an accessory counts.</summary>
public enum ApplyType { None, ALL, ENEMIES, PLAYER, BOSS }
