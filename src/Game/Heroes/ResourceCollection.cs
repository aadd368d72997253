namespace Tavro.Heroes;

/// <summary>The prices of an upgrade, by the id of their currency.</summary>
public sealed class ResourceCollection
{
    public event Action<ResourceCollection, ResourceChangeEventArgs>? OnResourceChange;

    public Dictionary<int, int> ResourceDict { get; } = [];

    public bool ContainResource(int id) => ResourceDict.ContainsKey(id);

    /// <summary>False, and no change, if it has one already.</summary>
    public bool AddResource(int id, int value) => ResourceDict.TryAdd(id, value);

    public int GetResource(int id) => ResourceDict.GetValueOrDefault(id);

    /// <summary>False, and no change, if it has none.</summary>
    public bool UpdateResource(int id, int value)
    {
        if (!ContainResource(id)) return false;
        ResourceDict[id] = value;
        OnResourceChange?.Invoke(this, new ResourceChangeEventArgs(id, value));
        return true;
    }
}

public readonly record struct ResourceChangeEventArgs(int IdResources, int Value);
