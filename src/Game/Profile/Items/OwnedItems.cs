namespace Tavro.Profile;

/// <summary>Something that the player owns an amount of.</summary>
public abstract class ItemInventory
{
    /// <summary>Only set on what the registry hands out; in stored items it says nothing.</summary>
    public TypeResources type;

    public int idItem;

    public abstract long Value { get; }

    public abstract void Add(long number);

    public abstract void Sub(long number);
}

/// <summary>One currency and how much of it there is.</summary>
public sealed class ItemResources : ItemInventory
{
    public long value;

    public override long Value => value;

    public override void Add(long number) => value = Math.Max(ValueChecking.CheckedAdd(value, number), 0);

    public override void Sub(long number) => value = Math.Max(value - number, 0);
}

/// <summary>An item in the bag, with a number of its own that hero and trade screens name it by.</summary>
public abstract class ItemAccessories : ItemInventory
{
    public int idOnInventory;
    public int count;
    public int level;

    public abstract bool IsCanStack { get; }

    public override long Value => count;

    /// <summary>The gold for selling it; while the winter event runs traders pay a tenth.</summary>
    public int GetGoldSell(TypeResources kind)
    {
        if (kind == TypeResources.RarityItem || AccessoriesHelper.GetItemData(kind, idItem) is not { } design) return 0;
        var pieces = kind switch
        {
            TypeResources.Accessory => level + 1,
            TypeResources.Recipes => 1,
            _ => count,
        };
        return Math.Max(design.priceSell.value, 0) * pieces / (GameManager.Instance.isEndNoelEvent ? 1 : 10);
    }

    private protected void CopyFrom(ItemAccessoriesOld old)
    {
        idOnInventory = old.idOnInventory;
        idItem = old.idItem;
        count = old.count;
        level = old.level;
    }
}

/// <summary>Any number of things that are all alike.</summary>
public sealed class ItemStack : ItemAccessories
{
    public ItemStack() { }

    public ItemStack(ItemAccessoriesOld old) => CopyFrom(old);

    public override bool IsCanStack => true;

    public override void Add(long number) => count = (int)Math.Clamp(count + number, int.MinValue, int.MaxValue);

    public override void Sub(long number) => Add(-number);
}

/// <summary>A single piece with a level of its own. Pieces come and go whole.</summary>
public sealed class ItemDistinc : ItemAccessories
{
    public ItemDistinc() { }

    public ItemDistinc(ItemAccessoriesOld old) => CopyFrom(old);

    public override bool IsCanStack => false;

    public override void Add(long number) => throw new NotSupportedException("A single piece cannot grow.");

    public override void Sub(long number) => throw new NotSupportedException("A single piece cannot shrink.");
}
