using System.Collections.Concurrent;

namespace Tavro.Engine;

/// <summary>Marks what is loaded by name and shared by everything that uses it: pictures, sounds, skeletons, clips.</summary>
public interface IAsset
{
    string Name { get; }
}

/// <summary>
/// Finds assets by type and name and keeps what it found. One source serves all worlds of a process.
/// </summary>
public class AssetSource
{
    readonly ConcurrentDictionary<Type, Func<string, IAsset?>> loaders = new();
    readonly ConcurrentDictionary<(Type, string), IAsset> loaded = new();

    /// <summary>Says how assets of one type come from their name; the loader answers null for a name it does not know.</summary>
    public void Register<T>(Func<string, T?> loader) where T : class, IAsset => loaders[typeof(T)] = loader;

    public T? Find<T>(string name) where T : class, IAsset => (T?)Find(typeof(T), name);

    public IAsset? Find(Type type, string name)
    {
        if (loaded.TryGetValue((type, name), out var known)) return known;
        if (!loaders.TryGetValue(type, out var load) || load(name) is not { } found) return null;
        return loaded.GetOrAdd((type, name), found);
    }

    /// <summary>Lets the next request load anew, after a file was saved.</summary>
    public void Forget() => loaded.Clear();
}
