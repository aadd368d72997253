namespace Tavro.Profile;

/// <summary>What the bag holds of one kind, whatever its class.</summary>
public abstract class UserResourceInventory : UserResource
{
    /// <summary>The items as they are stored.</summary>
    public abstract IReadOnlyList<ItemAccessories> Stored { get; }

    /// <summary>The items as the bag shows them, large stacks in pieces.</summary>
    public abstract IReadOnlyList<ItemAccessories> Shown { get; }

    /// <summary>Takes so many of an item, whichever they are.</summary>
    public abstract void SubItem(int idItem, long amount);
}

/// <summary>
/// The items of one kind. They are added by the id of the item and taken by their own number in the bag, which
/// never comes twice.
/// </summary>
public sealed class UserResourceCollectionItem<T> : UserResourceInventory where T : ItemAccessories, new()
{
    static readonly bool isCanStack = new T().IsCanStack;

    int currentIdOnInventory = -1;

    /// <summary>How many of a stack fit into one place of the bag.</summary>
    public int stackCount = 99;

    public List<T> CollectionsValueSave { get; private set; } = [];

    public override IReadOnlyList<ItemAccessories> Stored => CollectionsValueSave;
    public override IReadOnlyList<ItemAccessories> Shown => CollectionsValue;

    public void SetValue(List<T> list)
    {
        CollectionsValueSave = list;
        currentIdOnInventory = -1;
        foreach (var item in list)
            if (item.idOnInventory >= currentIdOnInventory)
                currentIdOnInventory = item.idOnInventory + 1;
    }

    public T? GetItemById(int id) => CollectionsValueSave.Find(item => item.idItem == id);

    public T? GetItemByIdInInventory(int idOnInventory) =>
        CollectionsValueSave.Find(item => item.idOnInventory == idOnInventory);

    public override long GetValue(int id)
    {
        if (isCanStack) return GetItemById(id)?.count ?? 0;
        var total = 0L;
        foreach (var item in CollectionsValueSave)
            if (item.idItem == id)
                total += item.count;
        return total;
    }

    public override void AddValue(int id, long amount)
    {
        if (amount <= 0) return;
        if (!isCanStack)
            for (var i = 0; i < amount; i++)
                AddNew(id, 1);
        else if (GetItemById(id) is { } owned) owned.Add(amount);
        else AddNew(id, (int)Math.Min(amount, int.MaxValue));
    }

    void AddNew(int id, int count) =>
        CollectionsValueSave.Add(new T { idItem = id, idOnInventory = ++currentIdOnInventory, count = count });

    /// <summary>Takes from the item with this number in the bag; an empty stack is gone, a single piece always.</summary>
    public override void SubValue(int idOnInventory, long amount)
    {
        if (GetItemByIdInInventory(idOnInventory) is not { } item) return;
        if (isCanStack)
        {
            item.Sub(amount);
            if (item.count > 0) return;
        }
        CollectionsValueSave.Remove(item);
    }

    public override void SubItem(int idItem, long amount)
    {
        if (isCanStack && GetItemById(idItem) is { } stack) SubValue(stack.idOnInventory, amount);
        else if (!isCanStack) CollectionsValueSave.RemoveAll(item => item.idItem == idItem && amount-- > 0);
    }

    /// <summary>The items as the bag shows them: new objects where a stack fills several places.</summary>
    public List<T> CollectionsValue
    {
        get
        {
            if (!isCanStack) return CollectionsValueSave;
            var shown = new List<T>(CollectionsValueSave.Count);
            foreach (var item in CollectionsValueSave)
                for (var left = item.count; left > 0; left -= stackCount)
                    shown.Add(new T
                    {
                        idItem = item.idItem, idOnInventory = item.idOnInventory, count = Math.Min(left, stackCount),
                    });
            return shown;
        }
    }
}
