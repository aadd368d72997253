/*
 * Wraps a given list without copying it, so the count and indexer follow its changes, while each
 * enumerator walks a pooled copy taken at its creation and given back by Dispose.
 */
using System.Buffers;
using System.Collections;

namespace Tavro.Engine;

/// <summary>An object's children. Going through them with foreach is safe while they leave, come or are destroyed.</summary>
public readonly struct ChildList : IEnumerable<SceneObject>
{
    readonly List<SceneObject> items;

    internal ChildList(List<SceneObject> items) => this.items = items;

    public int Count => items.Count;
    public SceneObject this[int index] => items[index];

    public Enumerator GetEnumerator() => new(items);

    IEnumerator<SceneObject> IEnumerable<SceneObject>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator : IEnumerator<SceneObject>
    {
        readonly SceneObject[]? seen;
        readonly int count;
        int place = -1;

        internal Enumerator(List<SceneObject> items)
        {
            count = items.Count;
            // With no children seen stays null: the first MoveNext finds 0 < 0 false, and Dispose
            // returns nothing.
            if (count == 0) return;
            // The rented array may be longer than asked, so count, not its length, bounds the
            // walk.
            seen = ArrayPool<SceneObject>.Shared.Rent(count);
            items.CopyTo(seen);
        }

        public readonly SceneObject Current => seen![place];

        readonly object IEnumerator.Current => Current;

        public bool MoveNext() => ++place < count;

        public void Reset() => place = -1;

        public readonly void Dispose()
        {
            if (seen is null) return;
            // Otherwise the shared pool would keep these children reachable after the loop.
            Array.Clear(seen, 0, count);
            ArrayPool<SceneObject>.Shared.Return(seen);
        }
    }
}
