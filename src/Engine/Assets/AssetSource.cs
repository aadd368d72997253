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
    readonly ConcurrentDictionary<Type, Func<string, IAsset>> standIns = new();
    readonly Loaded<(Type, string), IAsset> loaded = new();
    readonly ConcurrentDictionary<(Type, string), IAsset> missing = new();

    /// <summary>Hears of every gap once, by its name.</summary>
    public Action<string> Report { get; set; } = Console.Error.WriteLine;

    /// <summary>Hears of everything that is read from the disk, on the thread that reads it.</summary>
    public Action<string>? Reading { get; set; }

    /// <summary>
    /// Says how assets of one type come from their name; the loader answers null for a name it does not know.
    /// <paramref name="standIn"/> makes what <see cref="Get"/> gives then.
    /// </summary>
    public void Register<T>(Func<string, T?> loader, Func<string, T>? standIn = null) where T : class, IAsset
    {
        loaders[typeof(T)] = loader;
        if (standIn is not null) standIns[typeof(T)] = standIn;
    }

    public T? Find<T>(string name) where T : class, IAsset => (T?)Find(typeof(T), name);

    public IAsset? Find(Type type, string name)
    {
        if (loaded.Find((type, name)) is { } known) return known;
        if (!loaders.TryGetValue(type, out var load) || load(name) is not { } found) return null;
        // Pictures are only looked up here: their index and their pages are what is read.
        if (found is not (SpriteImage or FrameAnimation or Backdrop)) Reading?.Invoke($"{type.Name} {name}");
        return loaded.Keep((type, name), found);
    }

    /// <summary>What goes by this name. Where nothing does, the gap is reported once and something takes its place that can be seen.</summary>
    public T Get<T>(string name) where T : class, IAsset
    {
        if (Find<T>(name) is { } found) return found;
        return (T)missing.GetOrAdd((typeof(T), name), static (key, source) =>
        {
            source.Report($"There is no {key.Item1.Name} '{key.Item2}'.");
            return source.standIns.TryGetValue(key.Item1, out var make)
                ? make(key.Item2)
                : throw new InvalidOperationException($"Nothing can stand in for the {key.Item1.Name} '{key.Item2}'.");
        }, this);
    }

    /// <summary>What nobody holds any more may go: the figures and sounds of a place that was left.</summary>
    public void LetGo() => loaded.LetGo();

    /// <summary>Lets the next request load anew, after a file was saved.</summary>
    public virtual void Forget()
    {
        loaded.Clear();
        missing.Clear();
    }
}
