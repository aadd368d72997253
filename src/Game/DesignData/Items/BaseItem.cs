using Tavro.Profile;

namespace Tavro.DesignData;

/// <summary>Whatever lies in the player's bag, as it was designed: texts, picture and what it sells for.</summary>
public abstract class BaseItem
{
    public int id;
    public string _name = "";
    public string localizeName = "";
    public string localize = "";
    public string spriteName = "";
    public Item _priceSell = new();

    public virtual string NameLocalize
    {
        get => Localize.GetLocalizedString(localizeName, _name);
        set => _name = value;
    }

    public virtual string GetDescription() => Localize.GetLocalizedString(localize);

    public virtual string GetStat(int level) => "";

    public string Name => _name;

    /// <summary>A copy that its caller may change.</summary>
    public Item priceSell => new(_priceSell);

    protected static Item Gold(int amount) => new(TypeResources.Resources, (int)TypeResourcesValue.Gold, amount);
}

public sealed class MaterialData : BaseItem
{
    public MaterialData() { }

    public MaterialData(TableRow row)
    {
        id = row.Int("id");
        _name = row.Text("name");
        localize = row.Text("localize");
        spriteName = row.Text("sprite_name");
        _priceSell = Gold(row.Int("sellGold"));
        localizeName = row.TextOrEmpty("localizeName");
    }
}

/// <summary>Softens the failure of a combination.</summary>
public sealed class CardData : BaseItem
{
    public CardData() { }

    public CardData(TableRow row)
    {
        id = row.Int("id");
        _name = row.Text("name");
        spriteName = row.Text("sprite_name");
        localize = row.Text("localize");
        localizeName = row.TextOrEmpty("localizeName");
        _priceSell = Gold(100);
    }
}

/// <summary>Raises the chance of a combination.</summary>
public sealed class CrystalData : BaseItem
{
    public float value;

    public CrystalData() { }

    public CrystalData(TableRow row)
    {
        id = row.Int("id");
        _name = row.Text("name");
        spriteName = row.Text("sprite_name");
        localize = row.Text("localize");
        value = row.Float("value");
        localizeName = row.TextOrEmpty("localizeName");
        _priceSell = Gold(100);
    }
}

/// <summary>Opens the chest of the same number.</summary>
public sealed class KeyItemData : BaseItem
{
    public KeyItemData() { }

    public KeyItemData(TableRow row)
    {
        id = row.Int("id");
        spriteName = row.Text("spriteName");
        _name = row.Text("name");
        localize = row.Text("localize");
        localizeName = row.TextOrEmpty("localizeName");
        _priceSell = Gold(100);
    }
}

/// <summary>A chest in the bag. Its plain name is a text key.</summary>
public sealed class ChestItemData : BaseItem
{
    public ChestItemData() { }

    public ChestItemData(TableRow row)
    {
        id = row.Int("id");
        _name = row.Text("name");
        spriteName = row.Text("sprite_name");
        localizeName = row.TextOrEmpty("localizeName");
        localize = row.TextOrEmpty("localize");
        _priceSell = Gold(100);
    }

    public override string NameLocalize { get => Localize.GetLocalizedString(_name); set => _name = value; }
}

/// <summary>Stands for any thing of a kind and rarity, as prices of the swap stall name it.</summary>
public sealed class ItemRarityData : BaseItem
{
    public TypeResources typeItem;
    public RarityType rarity;

    public ItemRarityData() { }

    public ItemRarityData(TableRow row)
    {
        typeItem = row.Member<TypeResources>("typeItem");
        rarity = row.Member<RarityType>("rarity");
        id = row.Int("id");
        _name = row.Text("name");
        spriteName = row.Text("sprite_name");
        localizeName = row.TextOrEmpty("localizeName");
        localize = row.TextOrEmpty("localize");
        _priceSell = Gold(100);
    }
}
