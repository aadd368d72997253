using Tavro.Heroes;
using static Tavro.DevTools.Words;

namespace Tavro.DevTools;

/// <summary>The skill tree of each hero.</summary>
static class SkillBook
{
    public static IEnumerable<Chapter> Chapters()
    {
        var level = Dial.Levels(UtilityGame.MAX_SKILL_LEVEL, 0);
        for (var hero = 0; hero < UtilityGame.MAX_HERO; hero++)
        {
            var (id, tree) = (hero, Data.GetSkillsConnection(hero).listSkills);
            yield return new Chapter(Hero(hero), Shape.Tree, tree.Select(node => OfNode(id, node, level)), level) { Places = PlacesOf(tree) };
        }
    }

    static Entry OfNode(int hero, SkillData node, Dial level)
    {
        var skill = Data.GetSkill<Skill>(hero, node.skillIndex)!;
        return new Entry(skill.Name, new Look(skill.Icon), page =>
        {
            var (now, price) = (skill.DataLevel[level.Value], Data.GetTier(node.skillIndex, level.Value));
            page.Thing(new Look(skill.Icon), skill.Name, skill.Type == SkillType.Active ? "On a button" : "Always at work");
            if (node.skillIndex == 0) page.Text(Text("basic_attack_", hero));
            page.Text(skill.Description);
            if (SkillDescription.Of(skill, now)[skill.Description.Length..].Trim() is { Length: > 0 } numbers) page.Gain(numbers);
            if (skill.DataLevel.Exists(static row => row.Attack > 0)) page.Curve("Damage", [.. skill.DataLevel.Select(static row => row.Attack)], level.Value);
            if (level.Value == level.Count - 1) return;
            page.Title(Text("label_next_level"));
            page.Fact(Text("gold"), Sheet.Number(price.goldUpgrade));
            page.Fact(Text("soul"), Sheet.Number(price.soulUpgrade));
            page.Fact(Text("button_unlearn"), Sheet.Number(price.resetPrice));
            page.Text(UtilityGame.Format(Text("string_need_level_to_upgrade"), now.nextlv));
        });
    }

    /// <summary>A column for each step from the first node, its nodes around the middle.</summary>
    static List<(float X, float Y, int[] Opens)> PlacesOf(List<SkillData> tree)
    {
        var steps = new int[tree.Count];
        foreach (var node in tree)
            foreach (var next in node.connectSkillIndex)
                steps[next] = Math.Max(steps[next], steps[node.skillIndex] + 1);
        return [.. tree.Select(node =>
        {
            var column = tree.FindAll(other => steps[other.skillIndex] == steps[node.skillIndex]);
            var place = (column.Count - 1) / 2f - column.IndexOf(node);
            return ((float)steps[node.skillIndex], place * 4 / column.Count, node.connectSkillIndex);
        })];
    }
}
