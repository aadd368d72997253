/*
 * Holds the item tables against the game data in the same Design, and adds what does not fit to
 * the shared Mistakes instead of stopping at the first fault. Run starts five checks that pass
 * nothing to one another, so their order only decides the order of the messages. Several checks
 * pair table rows with game data by position, which works only while both lists keep the same
 * order. The game data is picked up when the object is made, so design.Data has to be filled
 * before that.
 */
using Tavro.Core;
using Tavro.DesignData;
using Tavro.Stat;

namespace Tavro.Baker.Tables;

/// <summary>Things must be found somewhere, and chances be chances.</summary>
sealed class ItemCheck(Design design, Mistakes mistakes)
{
    const int CombineLevels = 10;

    /// <summary>
    /// The kind is written out as its enum name, so a cell must spell it the same way, such as
    /// Cards:3, to count as giving the item.
    /// </summary>
    static readonly (string Table, TypeResources Kind)[] smallThings =
    [
        ("items/cards", TypeResources.Cards), ("items/crystals", TypeResources.Crystals), ("items/keys", TypeResources.KeyItem),
        ("items/chest-items", TypeResources.ChestItem),
    ];

    readonly AccessoriesData items = design.Data.accessoriesData;

    public void Run()
    {
        CheckPlaces();
        CheckDrops();
        CheckCombining();
        CheckChests();
        CheckGrants();
    }

    /// <summary>The text of a property says which of its numbers are shares. A 4 in the place of 4% would be a hundred times as much.</summary>
    void CheckGrants()
    {
        foreach (var row in Rows("items/accessories"))
            foreach (var (place, grant) in row.Entries("grants", static part => part).Index())
            {
                // A grant is a name and then its values, parted by spaces. A value with @ in front
                // fills {1} in the text, the others fill {0}.
                var words = grant.Split(' ');
                // An accessory owns PropertiesEach keys in a row, and its grants take them in
                // order: were PropertiesEach 10, the third grant of id 2 would have key 22.
                var key = items.PropertiesDataDict[row.Int("id") * AccessoryImport.PropertiesEach + place].localize;
                if (!design.Names.Texts.TryGetValue(key, out var text)) continue;
                foreach (var word in words.Skip(1))
                {
                    var isShare = text.Contains(word[0] == '@' ? "{1}%" : "{0}%");
                    if (isShare != word.EndsWith('%'))
                        mistakes.Add(row, "grants", $"'{grant}': players read \"{text}\", so {word} should be {(isShare ? "with" : "without")} a percent sign");
                }
                var hasSecond = words.Any(static word => word[0] == '@');
                if (text.Contains("{1}") && !hasSecond)
                    mistakes.Add(row, "grants", $"'{grant}': players read \"{text}\", so it needs a second value, like @5");
                // Players read that it is "about" so much gold, not how far it strays.
                else if (hasSecond && !text.Contains("{1}") && words[0] != nameof(StatType.DropGold))
                    mistakes.Add(row, "grants", $"'{grant}': players read \"{text}\", so a second value does nothing");
                if (text.Contains("+{0}") && grant.Contains('-'))
                    mistakes.Add(row, "grants", $"'{grant}': players read \"{text}\", so nothing in it can be negative");
            }
    }

    void CheckPlaces()
    {
        // Rows and places are matched by position alone, so a collection in another order would
        // blame the wrong item.
        var found = design.Data.collectionAccessoryDataByMap;
        foreach (var (row, places) in Rows("items/accessories").Zip(found.accessoryCollection))
            if (IsNowhere(places)) mistakes.Add(row, "name", $"the recipe of {row.Text("name")} is found nowhere: no stage, chest or shop has it");
        foreach (var (row, places) in Rows("items/materials").Zip(found.materialCollection))
            if (IsNowhere(places)) mistakes.Add(row, "name", $"{row.Text("name")} is found nowhere: no stage, chest or shop has it");
        // Gathers what the tables hand out as kind:id. A cell with Cards:3:10~KeyItem:1:2 yields
        // Cards:3 and KeyItem:1, as the amounts are cut off. Columns that start with "price" are
        // passed over, because what a player pays is not a place to find it. The rows of
        // shop/things are added apart, since they keep kind and id in two columns.
        var given = design.Tables.AllRows.SelectMany(static row => row).Where(static cell => !cell.Key.StartsWith("price", StringComparison.Ordinal))
            .SelectMany(static cell => cell.Value.Split('~')).Select(static entry => string.Join(':', entry.Split(':').Take(2)))
            .Concat(Rows("shop/things").Select(static row => $"{row.Text("type")}:{row.Text("idItem")}")).ToHashSet();
        foreach (var (table, kind) in smallThings)
            foreach (var row in Rows(table))
                if (!given.Contains($"{kind}:{row.Int("id")}")) mistakes.Add(row, "id", $"no table gives {kind}:{row.Int("id")}");
    }

    static bool IsNowhere(AccessoryCollection places) =>
        places is { cratesSingle.Count: 0, cratesMulti.Count: 0, dropAccessoryCollectionMap.Count: 0, onShop: false, onBlackMarket: false };

    void CheckDrops()
    {
        // Each group is judged by itself. The 0.001 above 100 leaves room for rounding in float
        // sums, and a total below 100 is accepted.
        foreach (var stage in items.allMapDropData)
            foreach (var difficulty in stage.dataDrop)
                foreach (var group in difficulty.dropGroup)
                    if (group.totalRate > 100.001f)
                        mistakes.Add("tables/items/stage-drops.csv", 1,
                            $"Map {stage.mapId}, {difficulty.typeMap}, group {group.group % 1000}: "
                            + $"the rates add up to {group.totalRate:0.##}, and 100 is certain.");
    }

    void CheckCombining()
    {
        // A rarity without an entry gives null, which is not 10 either, so a missing rarity and a
        // wrong number of levels are reported alike.
        foreach (var rarity in Enum.GetValues<RarityType>())
            if (items.DataUpgradeAccessoryDict.GetValueOrDefault((int)rarity)?.combineRate.Count is not CombineLevels)
                mistakes.Add("tables/items/combine.csv", 1, $"Rarity {(int)rarity} needs levels 0 to {CombineLevels - 1}.");
    }

    void CheckChests()
    {
        var rows = Rows("items/chests");
        foreach (var row in rows.Concat(Rows("items/chest-items")))
            if (!design.Names.Texts.ContainsKey(row.Text("name"))) mistakes.Add(row, "name", $"content/texts/English.txt has no text '{row.Text("name")}'");
        foreach (var (row, chest) in rows.Zip(items._cratesData))
            if (chest.singleRateMaterials.Count + chest.singleRateRecipes.Count == 0)
                mistakes.Add(row, "id", "nothing is in this chest: see chest-contents.csv");
        // Row and chest are paired by position, but the contents are found by the chest's id. An
        // entry with an empty list counts as no contents.
        foreach (var (row, chest) in Rows("items/chest-items").Zip(items._chestItemData))
            if (!items._chestItemRateData.Exists(rate => rate.id == chest.id && rate.itemAndRate.Count > 0))
                mistakes.Add(row, "id", "nothing is in this chest: see chest-contents.csv");
        if (Rows("items/keys").Count != rows.Count) mistakes.Add("tables/items/keys.csv", 1, $"There must be a key for each of the {rows.Count} chests.");
    }

    List<TableRow> Rows(string table) => design.Tables.Rows(table);
}
