using Tavro.Core;
using Tavro.DesignData;

namespace Tavro.Baker.Tables;

/// <summary>
/// Looks at every cell of every table: whatever names a thing, a text, a picture or a sound must name one that there is.
/// </summary>
sealed class CellCheck(Design design, Mistakes mistakes)
{
    static readonly HashSet<string> pictures =
        ["spriteName", "sprite_name", "spriteIconName", "picture", "avatar", "attackPicture", "jumpPicture", "dashPicture"];

    static readonly HashSet<string> texts = ["localize", "localizeName", "localName", "localID", "idString", "description"];

    static readonly HashSet<string> sounds = ["sound", "music", "bossMusic"];

    static readonly HashSet<string> kinds = [.. Enum.GetNames<TypeResources>()];

    readonly AccessoriesData items = design.Data.accessoriesData;

    public void Run()
    {
        foreach (var row in design.Tables.AllRows)
            foreach (var (column, cell) in row)
                if (cell.Length > 0)
                    Look(row, column, cell);
                else if (column == "reward_0" && row.TextOrEmpty("rewardRange_0").Length == 0)
                    mistakes.Add(row, column, "the first reward is missing");
    }

    void Look(TableRow row, string column, string cell)
    {
        if (pictures.Contains(column))
        {
            if (!design.Names.HasPicture(cell)) Tell(row, column, $"there is no drawing content/art/{cell}.svg");
        }
        else if (texts.Contains(column))
        {
            if (!design.Names.Texts.ContainsKey(cell)) Tell(row, column, $"content/texts/English.txt has no text '{cell}'");
        }
        else if (sounds.Contains(column))
        {
            if (!design.Names.Sounds.Contains(cell)) Tell(row, column, $"there is no sound '{cell}'");
        }
        else if (char.IsAsciiLetterUpper(cell[0]) && cell.Contains(':'))
        {
            foreach (var entry in cell.Split('~')) LookAtEntry(row, column, entry.Split(':'));
        }
    }

    /// <summary>Several tables may be made of one line, and each has its own names for the same cell.</summary>
    void Tell(TableRow row, string column, string message)
    {
        if (design.Tables.HasWritten(row.File, column) || !mistakes.HasSaid(row, message)) mistakes.Add(row, column, message);
    }

    /// <summary>Rewards and prices are written kind:id:amount.</summary>
    void LookAtEntry(TableRow row, string column, string[] entry)
    {
        if (entry.Length < 3 || !kinds.Contains(entry[0])) return;
        var type = Enum.Parse<TypeResources>(entry[0]);
        // Only a price may be nothing.
        var least = column.Contains("price", StringComparison.OrdinalIgnoreCase) ? 0 : 1;
        if (type != TypeResources.Skin && entry.Length == 3 && int.TryParse(entry[2], out var amount) && amount < least)
            mistakes.Add(row, column, $"{string.Join(':', entry)} should be {least} at least");
        else if (entry.Skip(2).Any(static part => part.StartsWith('-'))) mistakes.Add(row, column, $"{string.Join(':', entry)} takes something away");
        if (!int.TryParse(entry[1], out var id)) return;
        if (!Exists(type, id, entry[2])) mistakes.Add(row, column, $"there is no {entry[0]} {entry[1]}" + (type == TypeResources.Skin ? $":{entry[2]}" : ""));
    }

    bool Exists(TypeResources type, int id, string amount) => type switch
    {
        TypeResources.Resources => Enum.IsDefined((TypeResourcesValue)id),
        TypeResources.Accessory => items.AccessoriesDataDict.ContainsKey(id),
        TypeResources.Recipes => items.RecipesDataDict.ContainsKey(id),
        TypeResources.Materials => items.MaterialsDataDict.ContainsKey(id),
        TypeResources.Cards => items.CardsDataDict.ContainsKey(id),
        TypeResources.Crystals => items.CrystalsDataDict.ContainsKey(id),
        TypeResources.KeyItem => items.DataKeyItemDataDict.ContainsKey(id),
        TypeResources.ChestItem => items.DataChestItemDict.ContainsKey(id),
        TypeResources.FragmentAccessory => items.DataFragmentAccessoryDict.ContainsKey(id),
        TypeResources.FragmentRarityAccessory => items.DataFragmentRarityDict.ContainsKey(id),
        TypeResources.RarityItem => items.DataRarityItemDict.ContainsKey(id),
        TypeResources.Hero => id is >= 0 and < UtilityGame.MAX_HERO,
        // A negative hero is whoever is being played.
        TypeResources.Skin => id < UtilityGame.MAX_HERO && int.TryParse(amount, out var skin)
            && (id < 0 ? Enumerable.Range(0, UtilityGame.MAX_HERO) : [id]).All(hero => design.Data.GetSkinData(hero, skin) is not null),
        _ => true,
    };
}
