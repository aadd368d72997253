namespace Tavro.DesignData;

/// <summary>What a reward, price, drop or cost is about: a kind and an id within it.</summary>
public abstract class ItemBase
{
    public TypeResources type;
    public int id = -1;
}

/// <summary>So many of one thing. Written kind:id:amount, as in "Resources:Gold:500" or "Accessory:12:1".</summary>
public class Item : ItemBase, IComparable<Item>
{
    public int value = -1;

    public Item() { }

    public Item(TypeResources type, int id, int value)
    {
        this.type = type;
        this.id = id;
        this.value = value;
    }

    public Item(Item other) : this(other.type, other.id, other.value) { }

    public Item(string text) : this(new EntryText(text, 3)) { }

    private protected Item(EntryText text)
    {
        type = text.Kind;
        id = type == TypeResources.Resources ? text.IdOrCurrency : text.Number(1);
        value = text.Number(2);
    }

    public static Item Of(TypeResourcesValue currency, int amount) => new(TypeResources.Resources, (int)currency, amount);

    public static Item Gold(int amount) => Of(TypeResourcesValue.Gold, amount);

    public static Item Soul(int amount) => Of(TypeResourcesValue.Soul, amount);

    /// <summary>The order in which rewards are shown: things by kind and id first, currencies last.</summary>
    public int CompareTo(Item? other)
    {
        if (other is null) return 1;
        if (type == other.type) return id.CompareTo(other.id);
        if (type == TypeResources.Resources) return 1;
        return other.type == TypeResources.Resources ? -1 : type.CompareTo(other.type);
    }
}

/// <summary>An entry with a weight or a chance: kind:id:amount:rate.</summary>
public class ItemRate : Item
{
    public float rate;

    public ItemRate() { }

    public ItemRate(Item item, float rate) : base(item) => this.rate = rate;

    public ItemRate(string text) : this(new EntryText(text, 4)) { }

    ItemRate(EntryText text) : base(text) => rate = text.Fraction(3);
}

/// <summary>What is granted at once: entries, and so many of every power-up.</summary>
public class ItemGroup
{
    public List<Item> allItem = [];
    [Column(MayBeMissing = true)] public int pu;
}
