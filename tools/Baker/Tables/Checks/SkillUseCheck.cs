/*
 * Finds numbers in skills/levels that stand in a column their skill does not use, and used columns
 * that hold 0. Run goes through the lines as they are written, before levels are calculated from
 * them, and takes the columns of a skill from uses, or the usual two. It leaves out lines that
 * already have a mistake, so checks that may refuse a line have to run before this one.
 */
using Tavro.Engine;
using Tavro.Heroes;

namespace Tavro.Baker.Tables;

/// <summary>A number in a column of levels.csv that its skill has no use for stands one column off, and would do nothing.</summary>
sealed class SkillUseCheck(Design design, Mistakes mistakes)
{
    /// <summary>
    /// Columns in ofAll are never reported as useless. These arrays have to stay above uses: static
    /// fields are filled from top to bottom, and companion would still be null when uses takes it.
    /// </summary>
    static readonly string[] ofAll = ["skill", "level", "levelUpgrade", "ratioDivisionDamage"],
        usual = ["dame", "cooldown"], companion = ["cooldown", "enumPercent", "activeRate", "duration"];

    /// <summary>The columns that a skill's code works with, where they are not the usual two.</summary>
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
        var names = design.Tables.Rows("skills/skills").ConvertAll(static row => row.Text("typeName"));
        foreach (var row in design.Tables.Sheet("skills/levels").Written)
        {
            // In a line that is known to be wrong, cells may stand in for others.
            if (mistakes.HasAny(row)) continue;
            var name = row.Text("skill");
            if (!names.Contains(name))
            {
                // A name that the enum knows is spelt well and just lacks its line in skills.csv,
                // so no similar name is offered for it.
                mistakes.Add(row, "skill", $"skills.csv has no '{name}'{(Enum.IsDefined(typeof(SkillTypeName), name) ? "" : Spelling.Near(names, name))}");
                continue;
            }
            // Enum.Parse throws for a name that stands in skills.csv but not in the enum.
            var used = uses.GetValueOrDefault(Enum.Parse<SkillTypeName>(name)) ?? usual;
            // Cells are compared as text, and just '0' means unused. Useless numbers have to be
            // reported before missing ones: if AttackSpeed has its number under cooldown, that is
            // the one mistake told, and the 0 under attackSpeed stays silent because the row then
            // has a mistake. For the same reason a row gets at most one report of a missing
            // number.
            foreach (var column in row.Keys.Where(column => row[column] != "0" && !used.Contains(column) && !ofAll.Contains(column)))
                mistakes.Add(row, column, $"{name} does nothing with this number, only with {string.Join(", ", used)}");
            // What stands elsewhere is missing here.
            foreach (var column in used)
                if (!mistakes.HasAny(row) && row[column] == "0") mistakes.Add(row, column, $"{name} needs a number here");
        }
    }
}
