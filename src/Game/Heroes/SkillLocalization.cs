/*
 * Ties each line that SkillDescription can write to its key in the translations. Every property
 * looks its text up anew when it is read, so nothing is kept here that a change of language would
 * make stale. The texts come back with their places still empty; the caller fills them, except in
 * ChancePercent.
 */
namespace Tavro.Heroes;

/// <summary>The lines of a skill's description in the current language; each takes its numbers as {0} and {1}.</summary>
public static class SkillLocalization
{
    public static string SkillDescriptionDamage => Localize.GetLocalizedString("skill_description_damage");
    /// <summary>
    /// SpikeArmor uses this text too, for its strength, though it is otherwise the line of active
    /// skills.
    /// </summary>
    public static string SkillDescriptionDamagePercent => Localize.GetLocalizedString("skill_description_damage_percent");
    /// <summary>
    /// For skills that are not active, whose Attack is told with this text instead of the damage
    /// line.
    /// </summary>
    public static string SkillDescriptionAtk => Localize.GetLocalizedString("skill_description_atk");
    public static string SkillDescriptionAtkPercent => Localize.GetLocalizedString("skill_description_atk_percent");
    public static string SkillDescriptionHp => Localize.GetLocalizedString("skill_description_hp");
    public static string SkillDescriptionHpPercent => Localize.GetLocalizedString("skill_description_hp_percent");
    public static string SkillDescriptionDef => Localize.GetLocalizedString("skill_description_def");
    public static string SkillDescriptionDefPercent => Localize.GetLocalizedString("skill_description_def_percent");
    public static string SkillDescriptionAttackSpeed => Localize.GetLocalizedString("skill_description_attack_speed");
    public static string SkillDescriptionGainExp => Localize.GetLocalizedString("skill_description_gain_exp");
    public static string SkillDescriptionGainGold => Localize.GetLocalizedString("skill_description_gain_gold");
    /// <summary>
    /// Takes two numbers, the chance as {0} and the strength as {1}, like the magic armor line
    /// below.
    /// </summary>
    public static string SkillDescriptionLifeSteal => Localize.GetLocalizedString("skill_description_life_steal");
    public static string SkillDescriptionMagicArmor => Localize.GetLocalizedString("skill_description_magic_armor");
    public static string SkillDescriptionMagicDamage => Localize.GetLocalizedString("skill_description_magic_damage");
    public static string SkillDescriptionMoveSpeed => Localize.GetLocalizedString("skill_description_move_speed");
    /// <summary>
    /// Shown for LightningArmor; SpikeArmor is described by the chance and damage percent lines.
    /// </summary>
    public static string SkillDescriptionSpikeArmor => Localize.GetLocalizedString("skill_description_spike_armor");
    public static string SkillDescriptionCriticalRate => Localize.GetLocalizedString("skill_description_critical_rate");
    public static string SkillDescriptionDesolator => Localize.GetLocalizedString("skill_description_desolator");
    public static string SkillDescriptionBoostBonus => Localize.GetLocalizedString("skill_description_boost_bonus");
    public static string SkillDescriptionTimeCooldown => Localize.GetLocalizedString("skill_description_time_cooldown");
    /// <summary>
    /// For the duration that a level carries; SkillDescriptionDurationSkill tells the one from a
    /// skill's own stats.
    /// </summary>
    public static string SkillDescriptionDuration => Localize.GetLocalizedString("skill_description_duration");
    public static string SkillDescriptionTarget => Localize.GetLocalizedString("number_of_target");
    public static string SkillDescriptionStun => Localize.GetLocalizedString("stun_duration");
    /// <summary>
    /// Its place may get a string such as "30 × 5" as well as a plain number.
    /// </summary>
    public static string SkillDescriptionDamagePerSecond => Localize.GetLocalizedString("damage_per_second");
    /// <summary>
    /// The key has to stay as it is spelt in the translations, though it does not follow the
    /// pattern of the others.
    /// </summary>
    public static string SkillDescriptionDurationSkill => Localize.GetLocalizedString("empty_key_0031");
    public static string SkillDescriptionChance => Localize.GetLocalizedString("chance_percent");

    /// <summary>
    /// Expects the percent already multiplied out, 25 and not 0.25, as SkillDescription does for
    /// the same text.
    /// </summary>
    public static string ChancePercent(float percent) => UtilityGame.Format(SkillDescriptionChance, percent);
}
