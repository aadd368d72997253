/*
 * Recipes and fragments take their common columns through the BaseItem constructor, then set
 * _priceSell in gold from a column of their own. Names are composed on each read: a recipe or
 * accessory fragment asks AccessoriesHelper for its accessory, a rarity fragment uses its own id.
 * That lookup must therefore be able to answer before a name or a recipe's stat is asked for. The
 * name setters only write _name, which the getters here don't read.
 */
namespace Tavro.DesignData;

/// <summary>Makes an accessory out of materials.</summary>
public sealed class RecipeData : BaseItem
{
    public int idAccessory;
    [NoColumn] public string description = "";
    public int craftPriceGold;
    public int craftPriceSoul;
    public List<MaterialRequiredData> materialsRequired = [];

    public RecipeData() { }

    public RecipeData(TableRow row) : base(row)
    {
        description = localize;
        // "3:10~7:2" gives two entries, 10 of material 3 and 2 of material 7. An empty cell still
        // splits into one empty part, so it yields one entry with id 0 and count 0, and a warning.
        materialsRequired = [.. row.Text("materialsRequired").Trim().Split('~').Select(static part => new MaterialRequiredData(part.Trim()))];
        _priceSell = Item.Gold(row.Int("sellGold"));
    }

    AccessoryData Accessory => AccessoriesHelper.GetAccessoryData(idAccessory);

    public override string NameLocalize
    {
        get => UtilityGame.RecipeOf(Accessory.NameLocalize);
        set => _name = value;
    }

    public override string GetStat(int level) => Accessory.GetStat(level);
}

public sealed class MaterialRequiredData
{
    public int idMat;
    public int count;

    public MaterialRequiredData() { }

    /// <summary>Reads material:count; anything else asks for nothing and is told.</summary>
    public MaterialRequiredData(string text)
    {
        // Both numbers must be readable before either is stored, so a refused text leaves both at
        // 0. Fields after the second are ignored: "4:10:9" is 10 of material 4.
        if (text.Split(':') is [var material, var number, ..] && Cells.TryInt(material, out var id) && Cells.TryInt(number, out var needed))
            (idMat, count) = (id, needed);
        else
            Log.Warning("Materials Required is NULL");
    }
}

/// <summary>Enough of them become one certain accessory.</summary>
public sealed class FragmentAccessoryData : BaseItem
{
    public int idAccessory;
    public int fragmentNeed;

    public FragmentAccessoryData() { }

    public FragmentAccessoryData(TableRow row) : base(row) => _priceSell = Item.Gold(row.Int("fragmentSellPrice"));

    public override string NameLocalize
    {
        get => UtilityGame.FragmentOf(AccessoriesHelper.GetAccessoryData(idAccessory).NameLocalize);
        set => _name = value;
    }
}

/// <summary>Enough of them become an accessory of a rarity, which is the id.</summary>
public sealed class FragmentRarityData : BaseItem
{
    public int fragmentNeed;

    public FragmentRarityData() { }

    public FragmentRarityData(TableRow row) : base(row) => _priceSell = Item.Gold(row.Int("fragmentSellPrice"));

    string Rarity => UtilityGame.GetLocalizeRarity((RarityType)id);

    public override string NameLocalize
    {
        get => UtilityGame.FragmentOf(Rarity);
        set => _name = value;
    }

    public override string GetDescription() => UtilityGame.CraftFragmentAccessoryRandom(fragmentNeed, Rarity);
}
