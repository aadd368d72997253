/*
 * Loads the skills, gives each hero a tree, and prepares the levels, prices and tuning that go
 * with them. Run needs the hero list to be filled already, since it sets SkillTree on heroes found
 * by index; building that list anew afterwards would drop the trees. SkillOf and ActiveOf turn
 * rows into skills, TreeOf turns the shared tree into one hero's connections, and Tune feeds the
 * stats objects of single skills.
 */
using Tavro.Core;
using Tavro.DesignData;
using Tavro.Engine;
using Tavro.Heroes;

namespace Tavro.Baker.Tables;

/// <summary>Skills, the tree that all heroes share in shape, and the prices of its nodes.</summary>
static class SkillImport
{
    public static void Run(TableFolder tables, ObjectDataManager design)
    {
        var skills = tables.Rows("skills/skills");
        var tree = tables.Rows("skills/tree");
        design.skillCollection.ListSkill.AddRange(skills.Select(SkillOf));
        // ToDictionary throws when two skills have the same typeName, so each name leads to one
        // id.
        var ids = skills.ToDictionary(row => row.Text("typeName"), row => row.Int("id"));
        for (var hero = 0; hero < UtilityGame.MAX_HERO; hero++) design.heroCollection.ListHero[hero].SkillTree = TreeOf(tree, $"hero{hero}", ids);

        // Leads from a skill back to its row in the tree, whichever hero has it there. If a skill
        // stands in several rows, the last one counts.
        var nodes = new Dictionary<string, TableRow>();
        foreach (var node in tree)
            for (var hero = 0; hero < UtilityGame.MAX_HERO; hero++)
                nodes[node.Text($"hero{hero}")] = node;
        // Each skill gets its own text from skills/levels: only the rows with its typeName,
        // calculated with the first, later and leap cells of its node. A skill that is in no
        // hero's column has no such cells and is refused. The list keeps the order of the skills
        // table.
        var levels = skills.Select(row =>
        {
            var type = row.Text("typeName");
            if (!nodes.TryGetValue(type, out var node)) throw row.Wrong("typeName", $"no node of the tree has {type}");
            var place = new[] { "first", "later", "leap" }.ToDictionary(static column => column, node.Text);
            return tables.Text("skills/levels", place, ("skill", type));
        }).ToList();
        // Tiers 2, 1, 2 in the tree give two price tables, for tier 1 and then tier 2. Sorting
        // makes the order independent of how the tree's rows are arranged.
        design.skillPrice.listTierLevels = [.. tree.Select(row => row.Int("tier")).Distinct().Order()
            .Select(tier => new TierLevel { textAsset = tables.Text("skills/prices", only: ("tier", $"{tier}")) })];
        var tiers = new Derived("tables/skills/tree.csv", "idSkill", "tier");
        // The line of the tree goes along with each row made from it, tying the derived row to
        // what people wrote.
        foreach (var node in tree) tiers.Add(node.Line, node.Int("index"), node.Int("tier"));
        design.LoadDataSkill(levels, tables.Keep(tiers.Text));
        Tune(tables, design);
    }

    static Skill SkillOf(TableRow row)
    {
        var active = row.Flag("active");
        // The columns for active skills are read only when the active flag is set, so a passive
        // row may leave them empty. The cast gives both branches the type Skill.
        var skill = active ? ActiveOf(row) : new SkillPassive { Type = SkillType.Passive } as Skill;
        skill.Id = row.Int("id");
        skill.Name = row.Text("name");
        skill.TypeName = row.Member<SkillTypeName>("typeName");
        skill.SpriteName = row.Text("spriteName");
        return skill;
    }

    /// <summary>
    /// A looping animation is split in three: "spin" becomes spin_start, spin_loop and spin_end,
    /// with spin_end also as NameAnimChar and IsAnimChar false. Without loops the plain name is
    /// used and the three parts stay empty.
    /// </summary>
    static SkillActive ActiveOf(TableRow row)
    {
        var (animation, loops) = (row.Text("animation"), row.Flag("loops"));
        return new SkillActive
        {
            Type = SkillType.Active,
            IsFallAll = row.Flag("falls"),
            IsAnimChar = !loops,
            NameAnimChar = loops ? animation + "_end" : animation,
            NameAnimCharStart = loops ? animation + "_start" : "",
            NameAnimCharLoop = loops ? animation + "_loop" : "",
            NameAnimCharEnd = loops ? animation + "_end" : "",
            IsUseSpeed = row.Flag("useSpeed"),
            IsUseGhost = row.Text("ghost").Length > 0,
            GhostColor = row.Text("ghost").Length > 0 ? row.Read("ghost", static text => Colour.Parse(text)) : Colour.White,
            IsAttackInAir = row.Flag("inAir"),
            IsUseObj = row.Text("object").Length > 0,
            ObjectId = row.IntOrZero("object"),
            Time = row.Float("time"),
            Speed = row.Float("speed"),
            Audio = row.Text("sound"),
        };
    }

    static SkillsConnection TreeOf(List<TableRow> rows, string hero, Dictionary<string, int> ids)
    {
        // Has to come before the dictionary below, which would also fail on a repeated index but
        // could not name the two lines.
        if (rows.GroupBy(static row => row.Int("index")).FirstOrDefault(static nodes => nodes.Count() > 1) is { } twins)
            throw twins.Last().Wrong("index", $"line {twins.First().Line} is node {twins.Key} already");
        var opens = rows.ToDictionary(row => row.Int("index"), row => row.Text("opens").Length > 0 ? row.Ints("opens") : []);
        // Only the opens column is written by hand; the way back is worked out from it. If node 0
        // opens 1 and 2, node 0 gets both as connectSkillIndex, and nodes 1 and 2 each get 0 as
        // preConnectSkillIndex.
        return new SkillsConnection
        {
            listSkills = [.. rows.Select(row => new SkillData
            {
                name = row.Text(hero),
                typeName = row.Member<SkillTypeName>(hero),
                skillIndex = row.Int("index"),
                skillId = ids.TryGetValue(row.Text(hero), out var id) ? id : throw row.Wrong(hero, $"skills.csv has no {row.Text(hero)}"),
                connectSkillIndex = [.. opens[row.Int("index")]],
                preConnectSkillIndex = [.. opens.Where(node => node.Value.Contains(row.Int("index"))).Select(node => node.Key)],
            })],
        };
    }

    /// <summary>Makes a table of one row out of the lines of each skill.</summary>
    static void Tune(TableFolder tables, ObjectDataManager design)
    {
        Dictionary<string, StatsSkill> tuned = new()
        {
            ["BigBang"] = design.statsSkillBigBang,
            ["ComboShoot"] = design.statsSkillComboShoot,
            ["MegaBomb"] = design.statsSkillMegaBomb,
            ["FlameThrower"] = design.statsSkillFlameThrower,
            ["ArrowRain"] = design.statsSkillArrowRain,
            ["ChargeShot"] = design.statsSkillChargeShot,
            ["TyphoonBlow"] = design.statsSkillTyphoonBlow,
            ["GodOfWind"] = design.statsSkillGodOfWind,
            ["FireSpirit"] = design.statsSkillFireSpirit,
            ["EarthSpirit"] = design.statsSkillEarthSpirit,
            ["BlackHole"] = design.statsSkillBlackHole,
            ["WindSpirit"] = design.statsSkillWindSpirit,
        };
        foreach (var lines in tables.Rows("skills/tuning").GroupBy(row => row.Text("skill")))
        {
            var line = lines.First();
            if (!tuned.TryGetValue(lines.Key, out var skill)) throw line.Wrong("skill", $"{lines.Key} has nothing to tune");
            // Turns lines into columns: the lines "damage, 5" and "radius, 3" become the header
            // damage,radius above the row 5,3.
            var table = new Derived(line.File, [.. lines.Select(row => row.Text("value"))]);
            table.Add(line.Line, [.. lines.Select(row => row.Text("is"))]);
            skill.LoadData(table.Text);
            // Taken from the first line of the skill, whatever that line's value is called, so the
            // order of its lines in skills/tuning matters.
            if (skill is StatsSkillChargeShot shot) shot.DistancePushBack = line.Float("is");
        }
    }
}
