using Tavro.Core;
using Tavro.Heroes;

namespace Tavro.Baker.Tables;

/// <summary>Levels, the skill tree and costumes.</summary>
sealed class HeroCheck(Design design, Mistakes mistakes)
{
    const int CostumesEach = 8;

    public void Run()
    {
        CheckLevels();
        CheckTree();
        CheckCostumes();
    }

    void CheckLevels()
    {
        var heroes = design.Tables.Rows("heroes/heroes");
        var first = design.Data.GetHero(0);
        foreach (var row in heroes)
        {
            var levels = design.Data.GetHero(row.Int("id")).ListDataLevel;
            if (levels.Count != UtilityGame.MAX_HERO_LEVEL + 1)
                mistakes.Add("tables/heroes/levels.csv", 1, $"There are {levels.Count} levels for 0 to {UtilityGame.MAX_HERO_LEVEL}.");
            else if (!levels.Select(level => level.NextExp).SequenceEqual(first.ListDataLevel.Select(level => level.NextExp)))
                mistakes.Add("tables/heroes/levels.csv", 1, $"{row.Text("name")} needs other experience than {first.Name}: all heroes share one column of it.");
        }
        var equipment = design.Data.equipmentCollection;
        if (equipment.ListEquipmentDataLevel.Count != UtilityGame.MAX_EQUIPMENT_LEVEL + 1)
            mistakes.Add("tables/equipment/levels.csv", 1,
                $"There are {equipment.ListEquipmentDataLevel.Count} levels for 0 to {UtilityGame.MAX_EQUIPMENT_LEVEL}.");
        var looks = equipment.ListEquipmentDataLevel.Max(level => level.IconId);
        foreach (var piece in (Equipment[])[.. equipment.ListWeapon, .. equipment.ListArmor, equipment.Ring, equipment.Armulet])
            if (piece.ListEquipmentLink.Count <= looks)
                mistakes.Add("tables/equipment/looks.csv", 1, $"A piece has {piece.ListEquipmentLink.Count} looks, and levels.csv asks for look {looks}.");
    }

    void CheckTree()
    {
        var rows = design.Tables.Rows("skills/tree");
        var tree = design.Data.GetHero(0).SkillTree.listSkills;
        foreach (var (row, node) in rows.Zip(tree))
        {
            foreach (var next in node.connectSkillIndex)
                if (next < 0 || next >= tree.Count) mistakes.Add(row, "opens", $"there is no node {next}");
                else if (Leads(tree, next, node.skillIndex, [])) mistakes.Add(row, "opens", $"node {next} leads back to node {node.skillIndex}");
            if (node.skillIndex > 0 && node.preConnectSkillIndex.Length == 0) mistakes.Add(row, "index", "no node opens this one");
        }
        for (var hero = 0; hero < UtilityGame.MAX_HERO; hero++)
            foreach (var twice in rows.GroupBy(row => row.Text($"hero{hero}")).Where(node => node.Count() > 1))
                mistakes.Add(twice.Last(), $"hero{hero}", $"{twice.Key} stands on two nodes");
    }

    static bool Leads(List<SkillData> tree, int from, int to, HashSet<int> seen) =>
        from == to || from >= 0 && from < tree.Count && seen.Add(from) && tree[from].connectSkillIndex.Any(next => Leads(tree, next, to, seen));

    void CheckCostumes()
    {
        var rows = design.Tables.Rows("shop/costumes");
        foreach (var hero in rows.GroupBy(row => row.Int("playerId")))
        {
            if (hero.Count() < CostumesEach) mistakes.Add(hero.Last(), "playerId", $"hero {hero.Key} has {hero.Count()} costumes and needs {CostumesEach}");
            var place = 0;
            foreach (var row in hero)
            {
                var id = row.Int("id");
                if (id != place++) mistakes.Add(row, "id", $"costume {place - 1} should stand here");
                var look = row.Text("animationSkinName");
                if (id > 0 && !design.Names.HasPicture($"fighters/heroes/skins/{look}"))
                    mistakes.Add(row, "animationSkinName", $"there is no drawing content/art/fighters/heroes/skins/{look}.svg");
                var key = design.Data.GetSkinData(hero.Key, id)!.TextKey;
                if (!design.Names.Texts.ContainsKey(key)) mistakes.Add(row, "name", $"content/texts/English.txt has no text '{key}'");
            }
        }
    }
}
