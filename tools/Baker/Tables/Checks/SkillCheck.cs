using Tavro.Core;
using Tavro.Heroes;

namespace Tavro.Baker.Tables;

/// <summary>Skills, their levels and their prices.</summary>
sealed class SkillCheck(Design design, Mistakes mistakes)
{
    static readonly string[] ofAll = ["skill", "level", "levelUpgrade", "ratioDivisionDamage"],
        usual = ["dame", "cooldown"], companion = ["cooldown", "enumPercent", "activeRate", "duration"];

    /// <summary>The columns of levels.csv that a skill's code works with, where they are not the usual two.</summary>
    static readonly Dictionary<SkillTypeName, string[]> uses = new()
    {
        [SkillTypeName.AddExpRecieve] = ["enumPercent"], [SkillTypeName.AddGoldDrop] = ["enumPercent"], [SkillTypeName.MoveSpeed] = ["enumPercent"],
        [SkillTypeName.BoostBonus] = ["enumPercent"], [SkillTypeName.CriticalRate] = ["enum"], [SkillTypeName.AttackSpeed] = ["attackSpeed"],
        [SkillTypeName.Defend] = ["defPercent"], [SkillTypeName.Health] = ["hpPercent"],
        [SkillTypeName.MagicArmor] = ["enumPercent", "activeRate"], [SkillTypeName.LifeSteal] = ["enumPercent", "activeRate"],
        [SkillTypeName.MagicDamage] = ["enumPercent", "activeRate"], [SkillTypeName.Desolator] = ["enumPercent", "activeRate"],
        [SkillTypeName.SpikeArmor] = ["enumPercent", "activeRate"],
        [SkillTypeName.BasicAttackNV1] = ["damePercent"], [SkillTypeName.BasicAttackNV2] = ["damePercent"], [SkillTypeName.BasicAttackNV3] = ["damePercent"],
        [SkillTypeName.BasicAttackNV4] = ["damePercent"], [SkillTypeName.BasicAttackNV5] = ["damePercent"],
        [SkillTypeName.LightningArmor] = ["cooldown", "enumPercent", "duration"], [SkillTypeName.UltraTechnology] = ["damePercent", "cooldown", "duration"],
        [SkillTypeName.FireSpirit] = ["dame", "cooldown", "targetAttack"],
        [SkillTypeName.GodOfDestruction] = companion, [SkillTypeName.GodOfLightning] = companion, [SkillTypeName.MachineWar] = companion,
        [SkillTypeName.GodOfWind] = companion, [SkillTypeName.VoidCreature] = companion,
    };

    public void Run()
    {
        CheckSkills();
        CheckUses();
        CheckPrices();
    }

    void CheckSkills()
    {
        var ids = new HashSet<int>();
        foreach (var row in design.Tables.Rows("skills/skills"))
        {
            var skill = design.Data.skillCollection.GetSkill(row.Member<SkillTypeName>("typeName"));
            if (!ids.Add(skill.Id)) mistakes.Add(row, "id", $"{skill.Id} is another skill's id already");
            if (skill.DataLevel.Count != UtilityGame.MAX_SKILL_LEVEL + 1)
                mistakes.Add("tables/skills/levels.csv", 1, $"{skill.TypeName} has {skill.DataLevel.Count} levels for 0 to {UtilityGame.MAX_SKILL_LEVEL}.");
            if (skill.Type == SkillType.Active && row.Text("animation").Length == 0) mistakes.Add(row, "animation", "a skill on a button needs one");
            foreach (var key in (string[])[$"skill_name_pre_{skill.Id}", $"skill_description_pre_{skill.Id}"])
                if (!design.Names.Texts.ContainsKey(key) && !row.Text("typeName").StartsWith("BasicAttack", StringComparison.Ordinal))
                    mistakes.Add(row, "id", $"content/texts/English.txt has no text '{key}'");
        }
    }

    /// <summary>A number in a column that the skill has no use for stands one column off, and would do nothing.</summary>
    void CheckUses()
    {
        var names = design.Tables.Rows("skills/skills").ConvertAll(static row => row.Text("typeName"));
        foreach (var row in design.Tables.Sheet("skills/levels").Written)
        {
            var name = row.Text("skill");
            if (!names.Contains(name))
            {
                mistakes.Add(row, "skill", $"skills.csv has no '{name}'{Ids.Near(names, name)}");
                continue;
            }
            var used = uses.GetValueOrDefault(Enum.Parse<SkillTypeName>(name)) ?? usual;
            var lost = row.Keys.Where(column => row[column] != "0" && !used.Contains(column) && !ofAll.Contains(column)).ToList();
            foreach (var column in lost) mistakes.Add(row, column, $"{name} does nothing with this number, only with {string.Join(", ", used)}");
            // What stands elsewhere is missing here.
            foreach (var column in used)
                if (lost.Count == 0 && row[column] == "0") mistakes.Add(row, column, $"{name} needs a number here");
        }
    }

    void CheckPrices()
    {
        for (var place = 0; place < UtilityGame.MAX_SKILL; place++)
            for (var level = 0; level < UtilityGame.MAX_SKILL_LEVEL; level++)
                if (design.Data.GetTier(place, level).goldUpgrade <= 0)
                {
                    mistakes.Add("tables/skills/prices.csv", 1, $"Level {level} of the skill on node {place} has no price.");
                    break;
                }
    }
}
