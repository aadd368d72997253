namespace Tavro.Baker.Tables;

/// <summary>Tables call a thing by its name, so that has to be the one that players read in English.</summary>
sealed class NameCheck(Design design, Mistakes mistakes)
{
    /// <summary>The text of a thing is this key and its id.</summary>
    static readonly (string Table, string Column, string Key)[] names =
    [
        ("enemies/enemies", "monster_name", "enemy_name_"), ("heroes/heroes", "name", "hero_name_"), ("ladder/ranks", "rankName", "ladder_rank_"),
        ("stages/maps", "name", "map_name_"), ("items/accessories", "name", "accessory_name_"), ("items/materials", "name", "material_name_"),
        ("items/cards", "name", "card_name_"), ("items/crystals", "name", "crystal_name_"), ("items/keys", "name", "key_name_"),
    ];

    public void Run()
    {
        foreach (var (table, column, prefix) in names)
            foreach (var row in design.Tables.Rows(table))
            {
                var key = prefix + row.Text("id");
                if (!design.Names.Texts.TryGetValue(key, out var text)) mistakes.Add(row, column, $"content/texts/English.txt has no text '{key}'");
                else if (text != row.Text(column)) mistakes.Add(row, column, $"players read '{text}', the text '{key}' in content/texts/English.txt");
            }
    }
}
