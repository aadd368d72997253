/*
 * Builds the text of a skill from its general description and one line for each number worth
 * telling. Lines collects the pairs of text and numbers in the order in which they are shown, and
 * Of fills in the numbers and joins all with line breaks. Most numbers come from the level that is
 * passed in, but some durations and the stun time come from the shared stats in ObjectDataManager,
 * which have to be loaded by then.
 */
using static Tavro.Heroes.SkillLocalization;

namespace Tavro.Heroes;

/// <summary>A line of a description, with places for its numbers.</summary>
public sealed record SkillLine(string Text, object[] Numbers);

/// <summary>Tells in words what a skill does at one of its levels, a line for each number.</summary>
public static class SkillDescription
{
    static ObjectDataManager Data => ObjectDataManager.Instance;

    public static string Of(Skill skill, DataSkillLevel level) =>
        skill.Description + string.Concat(Lines(skill, level).Select(static line => "\n" + UtilityGame.Format(line.Text, line.Numbers)));

    /// <summary>
    /// The local functions below all append to the one new list, so the order of the calls is the
    /// order on screen. Shares are stored as fractions and multiplied for display: a DefPer of 0.15
    /// is told as 15.
    /// </summary>
    public static List<SkillLine> Lines(Skill skill, DataSkillLevel level)
    {
        var lines = new List<SkillLine>();
        AddDamage();
        AddIf(SkillDescriptionHp, level.Heath);
        AddIf(SkillDescriptionHpPercent, level.HeathPer * 100);
        AddIf(SkillDescriptionDef, level.Def);
        AddIf(SkillDescriptionDefPercent, level.DefPer * 100);
        AddIf(SkillDescriptionAttackSpeed, level.attackSpeed * 100);
        AddKind();
        // Other types end here, without a duration or a cooldown.
        if (skill.Type != SkillType.Active) return lines;
        AddIf(SkillDescriptionDuration, level.duration);
        // Added without a check, so an active skill shows its cooldown even when it is 0.
        Add(SkillDescriptionTimeCooldown, level.timeCoolDown);
        return lines;

        void Add(string line, params object[] numbers) => lines.Add(new SkillLine(line, numbers));

        void AddIf(string line, float number)
        {
            // Zero means that the skill lacks this effect, so it gets no line; nor does a negative
            // number.
            if (number > 0) Add(line, number);
        }

        void AddDamage()
        {
            if (skill.Type != SkillType.Active)
            {
                AddIf(SkillDescriptionAtk, level.Attack);
                AddIf(SkillDescriptionAtkPercent, level.AttackPer * 100);
            }
            else if (TicksOf(skill.TypeName) is var ticks and > 0)
            {
                // An Attack of 30 with 5 ticks is told as "30 × 5". That is a string, which AddIf
                // cannot take, hence the check here.
                if (level.Attack > 0) Add(SkillDescriptionDamagePerSecond, $"{level.Attack} × {ticks}");
                AddIf(SkillDescriptionDamagePerSecond, level.AttackPer);
            }
            else
            {
                AddIf(SkillDescriptionDamage, level.Attack);
                AddIf(SkillDescriptionDamagePercent, level.AttackPer * 100);
            }
        }

        void AddKind()
        {
            // Only CriticalRate has its enumPassive read as a fraction, so 0.15 becomes "15"; the
            // others show it as it stands. The strength is an empty string when neither passive
            // value is above zero, and the line is added all the same.
            var (strength, chance) = (skill.GetInfoEnumPass(level, skill.TypeName == SkillTypeName.CriticalRate), level.rateChange * 100);
            // A type without a case, such as Chaos, adds nothing here.
            switch (skill.TypeName)
            {
                case SkillTypeName.AddExpRecieve: Add(SkillDescriptionGainExp, strength); break;
                case SkillTypeName.AddGoldDrop: Add(SkillDescriptionGainGold, $"{Stat.AddGoldDrop.ShareOfUsual(level.enumPassivePer) * 100:0.##}"); break;
                // The chance fills {0} and the strength {1}, here and for LifeSteal; the
                // translated texts depend on that order.
                case SkillTypeName.MagicArmor: Add(SkillDescriptionMagicArmor, chance, strength); break;
                case SkillTypeName.LifeSteal: Add(SkillDescriptionLifeSteal, chance, strength); break;
                case SkillTypeName.MagicDamage: Add(SkillDescriptionMagicDamage, strength); break;
                case SkillTypeName.MoveSpeed: Add(SkillDescriptionMoveSpeed, strength); break;
                case SkillTypeName.CriticalRate: Add(SkillDescriptionCriticalRate, strength); break;
                case SkillTypeName.Desolator: Add(SkillDescriptionDesolator, strength); break;
                case SkillTypeName.BoostBonus: Add(SkillDescriptionBoostBonus, strength); break;
                case SkillTypeName.LightningArmor: Add(SkillDescriptionSpikeArmor, strength); break;
                case SkillTypeName.SpikeArmor:
                    Add(SkillDescriptionChance, chance);
                    Add(SkillDescriptionDamagePercent, strength);
                    break;
                // These seconds belong to the skill's own stats and are the same at every level,
                // unlike level.duration, which can add a second line of time.
                case SkillTypeName.Flamethrower: Add(SkillDescriptionDurationSkill, Data.statsSkillFlameThrower.Duration); break;
                case SkillTypeName.FireSpirit:
                    Add(SkillDescriptionTarget, level.targetAttack);
                    Add(SkillDescriptionDurationSkill, Data.statsSkillFireSpirit.duration);
                    break;
                case SkillTypeName.EarthSpirit: Add(SkillDescriptionStun, Data.statsSkillEarthSpirit.timeStun); break;
                case SkillTypeName.WindSpirit: Add(SkillDescriptionDurationSkill, Data.statsSkillWindSpirit.duration); break;
                case SkillTypeName.BlackHole: Add(SkillDescriptionDurationSkill, Data.statsSkillBlackHole.duration); break;
            }
        }
    }

    /// <summary>How often a spell that stays hurts whoever stands in it all the time, or it could not be held against one that strikes once.</summary>
    static int TicksOf(SkillTypeName spell) => spell switch
    {
        SkillTypeName.FireSpirit => (int)(Data.statsSkillFireSpirit.duration / Data.statsSkillFireSpirit.timeStep),
        SkillTypeName.WindSpirit => (int)(Data.statsSkillWindSpirit.duration / Data.statsSkillWindSpirit.timeCoolDownGiveDamage),
        SkillTypeName.BlackHole => (int)(Data.statsSkillBlackHole.duration / Data.statsSkillBlackHole.timeCoolDownGiveDamage),
        _ => 0,
    };
}
