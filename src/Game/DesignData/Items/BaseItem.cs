namespace Tavro.DesignData;

/// <summary>Whatever lies in the player's bag, as it was designed: texts, picture and what it sells for.</summary>
public abstract class BaseItem
{
    public int id;
    [Column("name")] public string _name = "";
    [Column(MayBeMissing = true)] public string localizeName = "";
    [Column(MayBeMissing = true)] public string localize = "";
    [Column("sprite_name", "spriteName")] public string spriteName = "";
    [NoColumn] public Item _priceSell = new();

    protected BaseItem() { }

    /// <summary>Also sets what its heirs have; most things sell for the same.</summary>
    protected BaseItem(TableRow row)
    {
        row.Fill(this);
        _priceSell = Item.Gold(100);
    }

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
}

public sealed class MaterialData : BaseItem
{
    public MaterialData() { }

    public MaterialData(TableRow row) : base(row) => _priceSell = Item.Gold(row.Int("sellGold"));
}

/// <summary>Softens the failure of a combination.</summary>
public sealed class CardData : BaseItem
{
    public CardData() { }

    public CardData(TableRow row) : base(row) { }
}

/// <summary>Raises the chance of a combination.</summary>
public sealed class CrystalData : BaseItem
{
    public float value;

    public CrystalData() { }

    public CrystalData(TableRow row) : base(row) { }
}

/// <summary>Opens the chest of the same number.</summary>
public sealed class KeyItemData : BaseItem
{
    public KeyItemData() { }

    public KeyItemData(TableRow row) : base(row) { }
}

/// <summary>A chest in the bag. Its plain name is a text key.</summary>
public sealed class ChestItemData : BaseItem
{
    public ChestItemData() { }

    public ChestItemData(TableRow row) : base(row) { }

    public override string NameLocalize { get => Localize.GetLocalizedString(_name); set => _name = value; }
}

/// <summary>Stands for any thing of a kind and rarity, as prices of the swap stall name it.</summary>
public sealed class ItemRarityData : BaseItem
{
    public TypeResources typeItem;
    public RarityType rarity;

    public ItemRarityData() { }

    public ItemRarityData(TableRow row) : base(row) { }
}
