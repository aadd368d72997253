/*
 * Names the kinds by which battle code tells skills apart; casting LightningArmor, for one, also
 * sets up the storm coat.
 */
namespace Tavro.Heroes;

/// <summary>Every skill by name: thirteen lasting effects, then seven of each hero.</summary>
public enum SkillTypeName
{
    /// <summary>
    /// Values follow position: SpikeArmor is 13, BasicAttackNV2 21, so an inserted name shifts
    /// those after it.
    /// </summary>
    None, AddExpRecieve, AddGoldDrop, MagicArmor, LifeSteal, Defend, Health, MagicDamage, MoveSpeed,
    AttackSpeed, CriticalRate, Desolator, BoostBonus, SpikeArmor, BasicAttackNV1, SwordQuake, SlashHit,
    RollingBlade, DragonBreath, FireDragon, GodOfDestruction, BasicAttackNV2, HammerStorm, LightningArmor,
    LightningWeapon, RhythmOfTheGods, LightningGodsRampage, GodOfLightning, BasicAttackNV3, BigBang, ComboShoot,
    UltraTechnology, MegaBomb, Flamethrower, MachineWar, BasicAttackNV4, ArrowRain, ChargeShot, MultiShot,
    SlideCombo, TyphoonBlow, GodOfWind, BasicAttackNV5, FireSpirit, EarthSpirit, WindSpirit, BlackHole, Chaos,
    VoidCreature,
}

/// <summary>
/// SkillController logs and leaves out a skill of type None.
/// </summary>
public enum SkillType { None, Active, Passive }
