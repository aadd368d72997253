using System.Text;
using Tavro.DesignData;
using static Tavro.Heroes.SkillLocalization;

namespace Tavro.Heroes;

/// <summary>Tells in words what a skill does at one of its levels, a line for each number.</summary>
public static class SkillDescription
{
    static ObjectDataManager Data => ObjectDataManager.Instance;

    public static string Of(Skill skill, DataSkillLevel level)
    {
        var text = new StringBuilder(skill.Description);
        AddDamage();
        AddIf(SkillDescriptionHp, level.Heath);
        AddIf(SkillDescriptionHpPercent, level.HeathPer * 100);
        AddIf(SkillDescriptionDef, level.Def);
        AddIf(SkillDescriptionDefPercent, level.DefPer * 100);
        AddIf(SkillDescriptionAttackSpeed, level.attackSpeed * 100);
        AddKind();
        if (skill.Type != SkillType.Active) return text.ToString();
        AddIf(SkillDescriptionDuration, level.duration);
        Add(SkillDescriptionTimeCooldown, level.timeCoolDown);
        return text.ToString();

        void Add(string line, params object[] numbers) => text.Append('\n').Append(UtilityGame.Format(line, numbers));

        void AddIf(string line, float number)
        {
            if (number > 0) Add(line, number);
        }

        void AddDamage()
        {
            if (skill.Type != SkillType.Active)
            {
                AddIf(SkillDescriptionAtk, level.Attack);
                AddIf(SkillDescriptionAtkPercent, level.AttackPer * 100);
            }
            else if (skill.TypeName is SkillTypeName.BlackHole or SkillTypeName.WindSpirit)
            {
                AddIf(SkillDescriptionDamagePerSecond, level.Attack);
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
            var (strength, chance) = (skill.GetInfoEnumPass(level, skill.TypeName == SkillTypeName.CriticalRate), level.rateChange * 100);
            switch (skill.TypeName)
            {
                case SkillTypeName.AddExpRecieve: Add(SkillDescriptionGainExp, strength); break;
                case SkillTypeName.AddGoldDrop: Add(SkillDescriptionGainGold, strength); break;
                case SkillTypeName.MagicArmor: Add(SkillDescriptionMagicArmor, chance, strength); break;
                case SkillTypeName.LifeSteal: Add(SkillDescriptionLifeSteal, chance, strength); break;
                case SkillTypeName.MagicDamage: Add(SkillDescriptionMagicDamage, strength); break;
                case SkillTypeName.MoveSpeed: Add(SkillDescriptionMoveSpeed, strength); break;
                case SkillTypeName.CriticalRate: Add(SkillDescriptionCriticalRate, strength); break;
                case SkillTypeName.Desolator: Add(SkillDescriptionDesolator, strength); break;
                case SkillTypeName.BoostBonus: Add(SkillDescriptionBoostBonus, strength); break;
                case SkillTypeName.SpikeArmor:
                    text.Append('\n').Append(ChancePercent(chance));
                    Add(SkillDescriptionDamagePercent, strength);
                    break;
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
}
