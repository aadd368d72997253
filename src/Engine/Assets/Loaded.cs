using System.Collections.Concurrent;

namespace Tavro.Engine;

/// <summary>
/// What was loaded, by its key. After <see cref="LetGo"/> it stays only as long as somebody else holds it, or until it is asked for again:
/// so there is never a second copy of what is still in use.
/// </summary>
sealed class Loaded<TKey, T>(IEqualityComparer<TKey>? comparer = null) where TKey : notnull where T : class
{
    readonly ConcurrentDictionary<TKey, T> kept = new(comparer);
    readonly ConcurrentDictionary<TKey, WeakReference<T>> left = new(comparer);

    public T? Find(TKey key)
    {
        if (kept.TryGetValue(key, out var known)) return known;
        return left.TryGetValue(key, out var perhaps) && perhaps.TryGetTarget(out var found) ? Keep(key, found) : null;
    }

    /// <summary>Of two threads that load the same thing, both get the first one's.</summary>
    public T Keep(TKey key, T thing) => kept.GetOrAdd(key, thing);

    public void LetGo(Predicate<TKey>? which = null)
    {
        foreach (var (key, thing) in kept)
        {
            if (which?.Invoke(key) == false) continue;
            left[key] = new WeakReference<T>(thing);
            kept.TryRemove(key, out _);
        }
    }

    public void Clear()
    {
        kept.Clear();
        left.Clear();
    }
}
