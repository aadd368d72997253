namespace Tavro.Profile;

/// <summary>
/// The live view of one kind of possession. It works on the lists of the saved records themselves, so that what
/// changes here is in the record when it is saved.
/// </summary>
public abstract class UserResource
{
    public abstract void AddValue(int id, long amount);

    public abstract void SubValue(int id, long amount);

    public abstract long GetValue(int id);
}

/// <summary>The currencies.</summary>
public sealed class UserResourceItem : UserResource
{
    /// <summary>Told the currency whose amount has changed.</summary>
    public Action<int>? eventChangeValue;

    public List<ItemResources> CollectionsValue { get; private set; } = [];

    public void SetValue(List<ItemResources> list) => CollectionsValue = list;

    public ItemResources? GetItemById(int id)
    {
        foreach (var item in CollectionsValue)
            if (item.idItem == id)
                return item;
        return null;
    }

    public override long GetValue(int id) => GetItemById(id)?.value ?? 0;

    public override void AddValue(int id, long amount)
    {
        if (GetItemById(id) is not { } owned) CollectionsValue.Add(owned = new ItemResources { idItem = id });
        owned.Add(amount);
        eventChangeValue?.Invoke(id);
    }

    public override void SubValue(int id, long amount)
    {
        if (GetItemById(id) is not { } owned) return;
        owned.Sub(amount);
        eventChangeValue?.Invoke(id);
    }

    public void AddOrOverrideValue(int id, long amount)
    {
        if (GetItemById(id) is not { } owned)
        {
            AddValue(id, amount);
            return;
        }
        owned.value = Math.Max(amount, 0);
        eventChangeValue?.Invoke(id);
    }
}

/// <summary>The costumes of the selected hero. They are granted by the profile manager, not here.</summary>
public sealed class UserResourceCollection : UserResource
{
    public List<int> CollectionsValue { get; private set; } = [];

    public void SetValue(List<int> list) => CollectionsValue = list;

    public override long GetValue(int id) => CollectionsValue.Contains(id) ? 1 : 0;

    public override void AddValue(int id, long amount) => Refuse();

    public override void SubValue(int id, long amount) => Refuse();

    static void Refuse() => Log.Error("This Feature not support for UserResourceCollection");
}
