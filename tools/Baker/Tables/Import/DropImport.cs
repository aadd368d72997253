using Tavro.Core;
using Tavro.DesignData;

namespace Tavro.Baker.Tables;

/// <summary>What stages, enemies and chests give. Tables name a kind of recipe; here it becomes a line for each.</summary>
sealed class DropImport
{
    /// <summary>How many recipes may drop at one place.</summary>
    const int RecipesNear = 6;

    /// <summary>The group of a stage's first find, apart from those of stage-drops.csv.</summary>
    const int FirstFindGroup = 99;

    const string NearRecipe = "recipe near";

    /// <summary>A hero's luck may turn any other material into one of these, so every enemy's list has them, if without a chance of their own.</summary>
    static readonly string[] favoured = ["Spider Silk", "Moon Amber"];

    readonly TableFolder tables;
    readonly List<TableRow> accessories;
    readonly List<TableRow> difficulties;
    readonly List<TableRow> enemies;
    readonly Ids materials;
    readonly Ids things;

    public DropImport(TableFolder tables)
    {
        this.tables = tables;
        accessories = tables.Rows("items/accessories");
        difficulties = tables.Rows("battle/difficulties");
        enemies = tables.Rows("enemies/enemies");
        materials = new Ids("material", tables.Rows("items/materials"));
        things = new Ids("accessory", accessories);
    }

    /// <summary>What Normal stages surely give. By chance it would come there a second time, or long before it can be made.</summary>
    IEnumerable<int> FirstFinds => tables.Rows("items/first-finds").Select(static row => row.Int("idDrop"));

    IEnumerable<int> RecipesAt(int stage, TypeLevelMap type)
    {
        var difficulty = UtilityGame.GetTypeMapId(type);
        return RecipesFor(stage, difficulty, type == TypeLevelMap.Normal ? int.MaxValue
            : tables.Curve("latest_find", stage, difficulties[difficulty].Float("hardness")));
    }

    /// <summary>The recipes that suit the heroes who play a stage (0 to 89) at a difficulty.</summary>
    IEnumerable<int> RecipesFor(int stage, int difficulty, double latest = int.MaxValue)
    {
        var level = tables.Curve("drop_level", stage, difficulties[difficulty].Float("hardness"));
        var sure = difficulty > UtilityGame.GetTypeMapId(TypeLevelMap.Normal) ? [] : FirstFinds.ToHashSet();
        return accessories.Where(row => row.Int("level") <= latest && !sure.Contains(row.Int("id")))
            .OrderBy(row => Math.Abs(row.Int("level") - level)).Take(RecipesNear).Select(row => row.Int("id")).Order();
    }

    public IReadOnlyList<TextAsset> OfStages(int count)
    {
        var rows = tables.Rows("items/stage-drops");
        return [.. Enumerable.Range(0, count).Select(stage =>
        {
            var table = new Derived(rows[0].File, "typeMap", "group", "reward_range", "rate");
            foreach (var find in tables.Rows("items/first-finds"))
                if (find.Int("map") * UtilityGame.MAX_STAGE_IN_MAP + find.Int("stage") == stage)
                    table.Add(find.Line, TypeLevelMap.Normal, FirstFindGroup, $"Recipes:{find.Int("idDrop")}:1", 100);
            // The game takes rows that follow each other for a group, and the table may have them anywhere.
            foreach (var (row, type) in rows.Where(row => HoldsFor(row, stage)).Select(static row => (Row: row, Type: row.Member<TypeLevelMap>("typeMap")))
                         .OrderBy(static drop => drop.Type).ThenBy(static drop => drop.Row.Int("group")))
            {
                if (row.Text("reward_range") != NearRecipe)
                    table.Add(row.Line, type, row.Int("group"), row.Text("reward_range"), row.Float("rate"));
                else
                    foreach (var recipe in RecipesAt(stage, type))
                        table.Add(row.Line, type, row.Int("group"), $"Recipes:{recipe}:1", row.Float("rate") / RecipesNear);
            }
            return table.Text;
        })];
    }

    static bool HoldsFor(TableRow row, int stage) => row.Int("map") == stage / UtilityGame.MAX_STAGE_IN_MAP
        && (row.Text("stages") == "" || row.Ints("stages").Contains(stage % UtilityGame.MAX_STAGE_IN_MAP + 1));

    /// <summary>Whether an enemy leaves a material, a recipe or nothing.</summary>
    public TextAsset KindsOfEnemies()
    {
        var ranks = tables.Rows("items/enemy-drops");
        var table = new Derived(ranks[0].File, "monsterId", "materialDrop", "recipeDrop", "none");
        foreach (var enemy in enemies)
        {
            var row = ranks.Find(row => row.Text("who") == enemy.Text("rank"))
                ?? throw enemy.Wrong("rank", $"'{enemy.Text("rank")}' is none of {string.Join(", ", ranks.Select(static row => row.Text("who")))}");
            table.Add(row.Line, enemy.Int("id"), row.Float("material"), row.Float("recipe"), row.Float("nothing"));
        }
        return table.Text;
    }

    /// <summary>By difficulty: the two materials of the enemy's map, the commoner one first.</summary>
    public IReadOnlyList<TextAsset> MaterialsOfEnemies() => OfEnemies((enemy, row, _) =>
    {
        var first = enemy.Int("map") * 2;
        var weights = new Dictionary<int, int> { [first] = 60, [first + 1] = 40 };
        foreach (var rare in favoured) weights.TryAdd(materials.Find(enemy, "id", rare), 0);
        return (Each(static weight => weight), Each(_ => row.Int("least")), Each(_ => row.Int("most")));
        string Each(Func<int, int> number) => string.Join('~', weights.Select(entry => $"{entry.Key}:{number(entry.Value)}"));
    });

    /// <summary>By difficulty: the recipes that suit whoever is halfway through the enemy's map.</summary>
    public IReadOnlyList<TextAsset> RecipesOfEnemies() => OfEnemies((enemy, _, difficulty) =>
    {
        var middle = enemy.Int("map") * UtilityGame.MAX_STAGE_IN_MAP + UtilityGame.MAX_STAGE_IN_MAP / 2;
        return (string.Join('~', RecipesFor(middle, difficulty).Select(static recipe => $"{recipe}:1")), "", "");
    });

    IReadOnlyList<TextAsset> OfEnemies(Func<TableRow, TableRow, int, (string Rates, string Least, string Most)> drops) =>
        [.. tables.Rows("items/enemy-drop-amounts").Select((row, difficulty) =>
        {
            var table = new Derived(row.File, "monsterID", "dropRate", "count_min", "count_max");
            foreach (var enemy in enemies)
            {
                var (rates, least, most) = drops(enemy, row, difficulty);
                table.Add(row.Line, enemy.Int("id"), rates, least, most);
            }
            return table.Text;
        })];

    public IReadOnlyList<TextAsset> OfChests(int count) => [.. Enumerable.Range(0, count).Select(chest =>
    {
        var table = new Derived(ChestContents[0].File, "type", "id", "singleRate", "multiRate", "minNumberMaterial", "maxNumberMaterial");
        foreach (var (row, type, id) in ContentsOf(chest))
            table.Add(row.Line, type, id, row.Int("single"), row.Int("ten"), row.Text("least"), row.Text("most"));
        return table.Text;
    })];

    /// <summary>A chest that lies in the bag holds what its namesake on the page of chests does, or its name would promise something else.</summary>
    public IReadOnlyList<TextAsset> OfChestsInBag(int count) => [.. Enumerable.Range(0, count).Select(chest =>
    {
        var table = new Derived(ChestContents[0].File, "reward", "rate");
        foreach (var (row, type, id) in ContentsOf(chest))
            table.Add(row.Line, $"{type}:{id}:{Math.Max(1, (row.IntOrZero("least") + row.IntOrZero("most")) / 2)}:0", row.Int("single"));
        return table.Text;
    })];

    List<TableRow> ChestContents => tables.Rows("items/chest-contents");

    /// <summary>What a stage or a welcome gift surely gives is no surprise in a chest, unless it has a line there.</summary>
    IEnumerable<(TableRow Row, TypeResources Type, int Id)> ContentsOf(int chest)
    {
        var sure = FirstFinds.Concat(tables.Rows("gifts/welcome").Select(static row => row.Int("idAccess"))).ToHashSet();
        foreach (var row in ChestContents.Where(row => row.Int("chest") == chest))
        {
            var what = row.Text("what");
            if (row.Text("least") != "") yield return (row, TypeResources.Materials, materials.Find(row, "what", what));
            else if (!tables.Rows("items/rarities").Exists(rarity => rarity.Text("rarity") == what))
                yield return (row, TypeResources.Recipes, things.Find(row, "what", what));
            else
                foreach (var accessory in accessories.Where(accessory => accessory.Text("rarity") == what && !sure.Contains(accessory.Int("id"))))
                    yield return (row, TypeResources.Recipes, accessory.Int("id"));
        }
    }
}
