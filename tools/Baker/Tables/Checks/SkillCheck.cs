/*
 * Checks that skills fit together with their levels, texts, prices and animations. Run calls four
 * checks that do not depend on each other: CheckSkills and CheckPrices look at the imported data,
 * CheckGrowth at the calculated rows of levels, and CheckAnimations at the skills that the tree
 * gives to each hero. CheckSkills also asks mistakes what was found before, so it says less when
 * an earlier step has already refused a line of levels.
 */
using Tavro.Core;
using Tavro.Heroes;

namespace Tavro.Baker.Tables;

/// <summary>Skills, their levels and their prices.</summary>
sealed class SkillCheck(Design design, Mistakes mistakes)
{
    public void Run()
    {
        CheckSkills();
        CheckGrowth();
        CheckPrices();
        CheckAnimations();
    }

    void CheckAnimations()
    {
        // The lookup needs each typeName once, and each name in the tree to be among them;
        // otherwise it throws instead of reporting.
        var skills = design.Tables.Rows("skills/skills").ToDictionary(static row => row.Text("typeName"));
        // Every node names a skill for each hero in columns hero0, hero1 and so on, so one skill
        // may be looked up for several heroes. One that loops is looked up with '_loop' behind its
        // animation's name.
        foreach (var node in design.Tables.Rows("skills/tree"))
            for (var hero = 0; hero < UtilityGame.MAX_HERO; hero++)
                if (skills[node.Text($"hero{hero}")] is var skill && skill.Text("animation") is { Length: > 0 } name
                    && !design.Names.HasOwnAnimation(hero, skill.Flag("loops") ? name + "_loop" : name))
                    mistakes.Add(skill, "animation", $"content/animations/hero-{hero}.anim has no '{name}'");
    }

    void CheckSkills()
    {
        var ids = new HashSet<int>();
        var written = design.Tables.Sheet("skills/levels").Written.ToList();
        foreach (var row in design.Tables.Rows("skills/skills"))
        {
            var skill = design.Data.skillCollection.GetSkill(row.Member<SkillTypeName>("typeName"));
            if (!ids.Add(skill.Id)) mistakes.Add(row, "id", $"{skill.Id} is another skill's id already");
            // Level 0 counts too, hence the + 1. If any line of levels is known to be wrong, a
            // wrong count may just follow from it and is not told. The mistake goes to the skill's
            // first line in levels, or to its own row if it has none there.
            if (skill.DataLevel.Count != UtilityGame.MAX_SKILL_LEVEL + 1 && !written.Exists(mistakes.HasAny))
                mistakes.Add(written.Find(line => line.Text("skill") == row.Text("typeName")) ?? row, "level",
                    $"{skill.TypeName} has {skill.DataLevel.Count} levels for 0 to {UtilityGame.MAX_SKILL_LEVEL}");
            // Without such a text the pattern fails and nothing is said here; the loop below
            // reports the missing key.
            if (design.Names.Texts.GetValueOrDefault($"skill_name_pre_{skill.Id}") is { } text && text != skill.Name)
                mistakes.Add(row, "name", $"players read '{text}', the text 'skill_name_pre_{skill.Id}' in content/texts/English.txt");
            if (skill.Type == SkillType.Active && row.Text("animation").Length == 0) mistakes.Add(row, "animation", "a skill on a button needs one");
            foreach (var key in (string[])[$"skill_name_pre_{skill.Id}", $"skill_description_pre_{skill.Id}"])
                if (!design.Names.Texts.ContainsKey(key) && !row.Text("typeName").StartsWith("BasicAttack", StringComparison.Ordinal))
                    mistakes.Add(row, "id", $"content/texts/English.txt has no text '{key}'");
        }
    }

    /// <summary>Who pays for a level wants more for it, and a shorter rest.</summary>
    void CheckGrowth()
    {
        // Rows calculated from the same written line share its number, so each group holds the
        // levels of one line. A cooldown may not rise and other numbers may not fall: 8 after 7 is
        // a mistake for a cooldown alone. Equal numbers pass.
        foreach (var levels in design.Tables.AllRows.Where(static row => row.File == "tables/skills/levels.csv").GroupBy(static row => row.Line))
            foreach (var (before, row) in levels.Zip(levels.Skip(1)))
                foreach (var column in row.Keys)
                    if (column == "cooldown" ? row.Float(column) > before.Float(column) : row.Float(column) < before.Float(column))
                        mistakes.Add(row, column, $"a higher level would be worse: {row.Text(column)} after {before.Text(column)}");
    }

    void CheckPrices()
    {
        // The top level is not asked for a price. After the first gap of a node the break goes on
        // to the next node, so that a missing column does not fill the report.
        for (var place = 0; place < UtilityGame.MAX_SKILL; place++)
            for (var level = 0; level < UtilityGame.MAX_SKILL_LEVEL; level++)
                if (design.Data.GetTier(place, level).goldUpgrade <= 0)
                {
                    mistakes.Add("tables/skills/prices.csv", 1, $"Level {level} of the skill on node {place} has no price.");
                    break;
                }
    }
}
