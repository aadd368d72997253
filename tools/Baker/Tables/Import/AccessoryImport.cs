/*
 * Turns the accessory lines, with the rarity and material tables beside them, into the text of
 * game tables. Each public method builds one table from rows the constructor fetched, and none
 * changes those fields, so they can be called in any order. Numbering ties the tables together: an
 * accessory's id also serves as the id of its recipe and of its pieces, and its properties take a
 * block of ids worked out from it. A rarity is written as the position of its line in the rarity
 * table, so reordering those lines changes the output.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Tavro.Core;
using Tavro.DesignData;
using Tavro.Engine;
using Tavro.Stat;

namespace Tavro.Baker.Tables;

/// <summary>
/// Makes five tables out of one line for each accessory: the accessory, its properties, its recipe and its pieces.
/// </summary>
sealed partial class AccessoryImport
{
    /// <summary>
    /// Accessory 7 owns the property ids 70 to 79; an eleventh grant would take 80, the first id of
    /// accessory 8.
    /// </summary>
    public const int PropertiesEach = 10;

    /// <summary>
    /// The highest level. The list of gains has eleven entries, because level 0 is written too.
    /// </summary>
    const int Levels = 10;

    readonly List<TableRow> rows;
    readonly List<TableRow> rarities;
    readonly Ids materials;
    readonly Func<string, bool> hasText;

    public AccessoryImport(TableFolder tables, Func<string, bool> hasText)
    {
        this.hasText = hasText;
        rows = tables.Rows("items/accessories");
        rarities = tables.Rows("items/rarities");
        materials = new Ids("material", tables.Rows("items/materials"));
    }

    public TextAsset Accessories()
    {
        var table = New("id", "name", "localizeName", "localize", "spriteName", "rarity", "listIdsProperty", "heroIdRequired",
            "levelRequired", "price", "battlePoint", "battlePointInc", "fragmentRate");
        foreach (var row in rows)
        {
            var (id, rarity) = (row.Int("id"), RarityOf(row));
            // These must be the ids that Properties hands out, so both start at id times
            // PropertiesEach and go through the same Grants. Accessory 7 with three grants lists
            // 70~71~72.
            var properties = Enumerable.Range(id * PropertiesEach, Grants(row).Count);
            // The price is a tenth of the gold that Recipes asks, in whole numbers: 1259 becomes
            // 125.
            table.Add(row.Line, id, row.Text("name"), $"accessory_name_{id}", $"accessory_description_{id}", $"items/worn/accessory-{id}",
                rarity, string.Join('~', properties), row.Int("hero"), row.Int("level"), $"Resources:Gold:{row.Int("gold") / 10}",
                rarities[rarity].Int("battlePoint"), rarities[rarity].Int("gain"), 1);
        }
        return table.Text;
    }

    public TextAsset Properties()
    {
        var table = New("id", "isNormal", "customIsNormal", "localize", "valueBasic", "valueCustom", "valueIncreaseDetail",
            "statType", "applyToUnit", "applyToHero");
        foreach (var row in rows)
        {
            var id = row.Int("id") * PropertiesEach;
            foreach (var grant in Grants(row)) table.Add(row.Line, [id++, .. Property(row, grant)]);
        }
        return table.Text;
    }

    /// <summary>Reads "Name 4% +0.6% @12%": its value at level 0, what each level adds, and a second value.</summary>
    object[] Property(TableRow row, string text)
    {
        // "Health 4% +0.6%" gives the value 0.04, the gain 0.006 and the second value 0, since a
        // part left out is an empty group.
        var match = Grant().Match(text);
        if (!match.Success) throw row.Wrong("grants", $"'{text}' is not written like Health 4% +0.6%");
        var name = match.Groups[1].Value;
        if (!Enum.TryParse<StatType>(name, out _)) throw row.Wrong("grants", $"there is no property '{name}'" + Spelling.Near(Enum.GetNames<StatType>(), name));
        // The first value alone decides whether this is a share or a plain amount; a % sign on the
        // gain only scales the gain.
        var share = match.Groups[2].Value.EndsWith('%');
        var (value, gain, second) = (Number(match.Groups[2]), Number(match.Groups[3]), Number(match.Groups[4]));
        // A second of a finer thing costs several battles, and a single step was hardly felt.
        var first = RarityOf(row) >= (int)RarityType.ELITE ? 2 * gain : gain;
        // Each entry is that level's own step, not a running sum. A gain of 0.006 gives
        // 0:0~1:0.006~2:0.006 and so on up to 10, with 1:0.012 instead from ELITE upwards.
        var gains = string.Join('~', Enumerable.Range(0, Levels + 1)
            .Select(level => string.Create(CultureInfo.InvariantCulture, $"{level}:{(level == 0 ? 0 : level == 1 ? first : gain)}")));
        // The order must match the columns that Properties names after "id", as values are matched
        // to columns by position.
        return [!share, !match.Groups[4].Value.EndsWith('%'), TextOf(name, share), value, second, gains, name, nameof(ApplyType.ALL), -1];
    }

    /// <summary>Some properties have a second line for plain amounts, and some only work in silence.</summary>
    string TextOf(string property, bool share)
    {
        // An underscore goes before each capital, so CritRate is looked up as property_crit_rate.
        var key = "property" + Capital().Replace(property, static letter => "_" + letter.Value.ToLowerInvariant());
        return !share && hasText(key + "_flat") ? key + "_flat" : hasText(key) ? key : "";
    }

    public TextAsset Recipes()
    {
        var table = New("id", "idAccessory", "sprite_name", "name", "localize", "craftPriceGold", "craftPriceSoul", "materialsRequired", "sellGold");
        foreach (var row in rows)
        {
            // Splitting at the first space alone keeps names of several words whole. "3 Oak Resin"
            // becomes the material's id, a colon and 3, so the count moves behind.
            var needed = row.Entries("materials", part => part.Split(' ', 2) is [var count, var name] && int.TryParse(count, out var many) && many > 0
                ? $"{materials.Find(row, "materials", name)}:{count}"
                : throw row.Wrong("materials", $"'{part}' is not written like 3 Oak Resin"));
            table.Add(row.Line, row.Int("id"), row.Int("id"), "items/found/recipe-frame", row.Text("name"), "recipe_description",
                row.Int("gold"), row.Int("soul"), string.Join('~', needed), rarities[RarityOf(row)].Int("recipeSells"));
        }
        return table.Text;
    }

    public TextAsset Pieces()
    {
        var table = New("id", "name", "idAccessory", "fragmentNeed", "fragmentSellPrice", "sprite_name");
        foreach (var row in rows)
        {
            var rarity = rarities[RarityOf(row)];
            table.Add(row.Line, row.Int("id"), row.Text("name"), row.Int("id"), rarity.Int("pieces"),
                rarity.Int("pieceSells"), $"items/worn/accessory-{row.Int("id")}");
        }
        return table.Text;
    }

    public TextAsset Scraps()
    {
        // One line for each rarity rather than each accessory, so the source file is that of the
        // rarities and New would name the wrong one.
        var table = new Derived(rarities[0].File, "id", "name", "fragmentNeed", "fragmentSellPrice", "spriteName");
        for (var rarity = 0; rarity < rarities.Count; rarity++)
            table.Add(rarities[rarity].Line, rarity, rarities[rarity].Text("scrapName"), rarities[rarity].Int("scraps"),
                rarities[rarity].Int("scrapSells"), $"items/found/fragment-{rarity}");
        return table.Text;
    }

    static List<string> Grants(TableRow row) => row.Entries("grants", static part => part);

    /// <summary>
    /// The position found is used both as an index into rarities and as a RarityType number, so the
    /// lines must stand in the order of that enum.
    /// </summary>
    int RarityOf(TableRow row) => rarities.FindIndex(rarity => rarity.Text("rarity") == row.Text("rarity")) is var found and >= 0
        ? found
        : throw row.Wrong("rarity", $"'{row.Text("rarity")}' is none of {string.Join(", ", rarities.Select(rarity => rarity.Text("rarity")))}");

    /// <summary>
    /// Takes the file's name from the first accessory, so there must be at least one.
    /// </summary>
    Derived New(params string[] columns) => new(rows[0].File, columns);

    static float Number(Group text)
    {
        // A group that took no part in the match has empty text, which float.Parse would refuse.
        if (text.Value.Length == 0) return 0;
        var number = float.Parse(text.Value.TrimEnd('%'), CultureInfo.InvariantCulture);
        // Rounds a percentage to three decimals before making it a fraction, which drops float
        // noise: 0.6% is 600 / 100000, or 0.006.
        return text.Value.EndsWith('%') ? MathF.Round(number * 1000) / 100000 : number;
    }

    /// <summary>
    /// Each part after the name may be missing. A plus sign can't begin the first value, so "Health
    /// +2" has no value at level 0 and a gain of 2.
    /// </summary>
    [GeneratedRegex(@"^(\w+)(?: (-?[\d.]+%?))?(?: \+?(-?[\d.]+%?))?(?: @([\d.]+%?))?$")]
    private static partial Regex Grant();

    [GeneratedRegex("[A-Z]")]
    private static partial Regex Capital();
}
