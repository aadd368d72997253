/*
 * Fills the heroes and their gear in the design data, and builds the trial heroes apart from it.
 * Run keeps the order of the rows in heroes/heroes, so a hero has the same index in the hero list,
 * the icons and the level tables. Looks then adds pictures to the gear, with Of finding or
 * starting the weapon and armour of each hero. Trials returns an object of its own, and its cells
 * of pairs go through Pairs.
 */
using Tavro.Core;
using Tavro.DesignData;
using Tavro.Heroes;

namespace Tavro.Baker.Tables;

/// <summary>The heroes, what they wear, and those who are lent to players for a trial.</summary>
static class HeroImport
{
    public static void Run(TableFolder tables, ObjectDataManager design)
    {
        var heroes = tables.Rows("heroes/heroes");
        design.heroCollection.ListHero = [.. heroes.Select(row => new Hero
        {
            Name = row.Text("name"),
            LocalizeName = "hero_name_" + row.Text("id"),
            SpriteName = row.Text("spriteName"),
            Description = row.Text("description"),
            Blow = row.Float("blow"),
        })];
        design.listIconPlayerInGame = [.. heroes.Select(row => new IconPlayerInGame
        {
            avatar = row.Text("avatar"),
            attack = row.Text("attackPicture"),
            jump = row.Text("jumpPicture"),
            dash = row.Text("dashPicture"),
        })];
        // Each hero's row goes along with heroes/levels, so that calculations there can use that
        // hero's columns: one written table becomes a separate text per hero.
        design.LoadDataPlayer([.. heroes.Select(row => tables.Text("heroes/levels", row, withNames: false))]);
        design.LoadDataEquipment(tables.Text("equipment/levels", withNames: false));
        Looks(tables.Rows("equipment/looks"), design.equipmentCollection);
    }

    static void Looks(List<TableRow> rows, EquipmentCollection equipment)
    {
        foreach (var row in rows)
        {
            var piece = row.Member<EquipmentType>("piece") switch
            {
                EquipmentType.Weapon => Of(equipment.ListWeapon, row),
                EquipmentType.Armor => Of(equipment.ListArmor, row),
                EquipmentType.Ring => equipment.Ring,
                EquipmentType.Amulet => equipment.Armulet,
                _ => throw row.Wrong("piece", "no look is for none of them"),
            };
            // The written number has to be the position that the look is about to get. After looks
            // 0 and 1 only look 2 is taken; a gap or a repeat stops here.
            if (row.Int("look") != piece.ListEquipmentLink.Count) throw row.Wrong("look", $"look {piece.ListEquipmentLink.Count} should stand here");
            piece.ListEquipmentLink.Add(new EquipmentLink { Icon = row.Text("picture"), Spine = row.Text("skin") });
        }
    }

    /// <summary>
    /// The hero cell is an index into the pieces. With two pieces in the list, hero 1 gets the
    /// second, hero 2 starts a third, and hero 3 is refused because hero 2 would be left without a
    /// look.
    /// </summary>
    static Equipment Of(List<Equipment> pieces, TableRow row)
    {
        var hero = row.Int("hero");
        if (hero == pieces.Count) pieces.Add(new Equipment());
        return hero < pieces.Count ? pieces[hero] : throw row.Wrong("hero", $"hero {pieces.Count} has no look above this line");
    }

    public static TrialHeroes Trials(TableFolder tables, ObjectDataManager design)
    {
        var accessories = new Ids("accessory", tables.Rows("items/accessories"));
        var trials = new TrialHeroes();
        foreach (var row in tables.Rows("heroes/trials"))
        {
            // Both lists are flat, an id and then its level. Skills are written by node and stored
            // as node times 100, so 3:2~5:1 becomes 300, 2, 500, 1. Accessories are written by
            // name and looked up.
            var hero = new DataPlayerObj
            {
                heroId = row.Int("heroId"),
                heroName = row.Text("heroName"),
                skinId = row.Int("skinId"),
                heroLevel = row.Int("heroLevel"),
                weaponLevel = row.Int("weaponLevel"),
                armorLevel = row.Int("armorLevel"),
                ringLevel = row.Int("ringLevel"),
                amuletLevel = row.Int("amuletLevel"),
                listSkills = Pairs(row, "skills", node => Node(row, node) * 100),
                listAccessories = Pairs(row, "accessories", name => accessories.Find(row, "accessories", name)),
            };
            switch (row.Text("for"))
            {
                case "trial": trials.listDataTryingHero = [.. trials.listDataTryingHero, hero]; break;
                case "first": trials.dataTryingHeroTutorial.Add(hero); break;
                // Only one opponent is held, so a later row replaces an earlier one, while the
                // other two kinds gather.
                case "opponent": trials.dataEnemyObject = hero; break;
                default: throw row.Wrong("for", "this is neither trial, first nor opponent");
            }
        }
        return trials;
    }

    static int Node(TableRow row, string text) =>
        int.TryParse(text, out var node) && node is >= 0 and < UtilityGame.MAX_SKILL
            ? node
            : throw row.Wrong("skills", $"there is no node '{text}' in the skill tree");

    /// <summary>Reads name:level~name:level into a flat list.</summary>
    static List<int> Pairs(TableRow row, string column, Func<string, int> idOf) =>
        [.. row.Entries(column, static part => part.Split(':')).SelectMany(pair => (int[])[idOf(pair[0]), LevelOf(row, column, pair)])];

    /// <summary>
    /// Exactly two parts are needed: "Ring:3" gives 3, while "Ring", "Ring:" and "Ring:3:1" are
    /// refused.
    /// </summary>
    static int LevelOf(TableRow row, string column, string[] pair) =>
        pair.Length == 2 && int.TryParse(pair[1], out var level) ? level : throw row.Wrong(column, $"'{pair[0]}' has no level");
}
