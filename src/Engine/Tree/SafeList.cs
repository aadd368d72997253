/*
 * Gives a read-only view of an object's list, where Count and the indexer show it as it is now. A
 * foreach instead walks a copy in a pooled array, taken when it begins, and Dispose gives that
 * array back. The loop may therefore still meet items that have left meanwhile.
 */
using System.Buffers;
using System.Collections;

namespace Tavro.Engine;

/// <summary>An object's children or its components. Going through them with foreach is safe while they leave, come or are destroyed.</summary>
public readonly struct SafeList<T> : IReadOnlyList<T> where T : class
{
    readonly List<T> items;

    internal SafeList(List<T> items) => this.items = items;

    public int Count => items.Count;
    public T this[int index] => items[index];

    public Enumerator GetEnumerator() => new(items);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator : IEnumerator<T>
    {
        readonly T[]? seen;
        readonly int count;
        int place = -1;

        internal Enumerator(List<T> items)
        {
            count = items.Count;
            if (count == 0) return;
            seen = ArrayPool<T>.Shared.Rent(count);
            items.CopyTo(seen);
        }

        public readonly T Current => seen![place];

        readonly object IEnumerator.Current => Current;

        public bool MoveNext() => ++place < count;

        public void Reset() => place = -1;

        public readonly void Dispose()
        {
            if (seen is null) return;
            // The rented array may be longer than count, so only the used part is cleared;
            // otherwise the pool would keep these objects in memory.
            Array.Clear(seen, 0, count);
            ArrayPool<T>.Shared.Return(seen);
        }
    }
}
