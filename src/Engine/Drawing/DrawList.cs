namespace Tavro.Engine;

/// <summary>
/// Everything in a world that can be seen, in the order in which it is drawn. Most frames change little about
/// the order, so each begins with that of the last one.
/// </summary>
sealed class DrawList(World world)
{
    struct Entry
    {
        public ulong Layer;
        public ulong Place;
        public Drawable Item;

        public readonly bool StandsBehind(in Entry other) =>
            Layer != other.Layer ? Layer < other.Layer
            : Place != other.Place ? Place < other.Place
            : Item.TreePlace < other.Item.TreePlace;
    }

    static readonly Comparison<Entry> backToFront = static (a, b) => a.StandsBehind(b) ? -1 : b.StandsBehind(a) ? 1 : 0;

    Entry[] entries = new Entry[64];
    Drawable[] sorted = new Drawable[64];
    int count;
    int gone;
    bool treeChanged;

    public void Add(Drawable item)
    {
        treeChanged = true;
        // One that was switched off and on again may still be listed.
        if (item.Listed) return;
        item.Listed = true;
        if (count == entries.Length) Array.Resize(ref entries, count * 2);
        entries[count++] = new Entry { Item = item };
    }

    /// <summary>Something that is listed runs no more.</summary>
    public void NoteGone()
    {
        if (++gone > 64 && gone > count / 2) DropGone();
    }

    /// <summary>Objects moved to another parent or among their brothers and sisters.</summary>
    public void TreeChanged()
    {
        treeChanged = true;
        TreeVersion++;
    }

    /// <summary>Grows with each such change, so that what was looked up along the tree can be kept until then.</summary>
    public int TreeVersion { get; private set; } = 1;

    /// <summary>Back to front; also what is hidden, since that can still be pressed.</summary>
    public ReadOnlySpan<Drawable> BackToFront()
    {
        if (gone > 0) DropGone();
        if (treeChanged) NumberTree();
        Weigh();
        Sort();
        if (sorted.Length < count) sorted = new Drawable[entries.Length];
        for (var i = 0; i < count; i++)
            if (sorted[i] != entries[i].Item)
                sorted[i] = entries[i].Item;
        Array.Clear(sorted, count, sorted.Length - count);
        return sorted.AsSpan(0, count);
    }

    void DropGone()
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var item = entries[i].Item;
            if (item.Running) entries[kept++] = entries[i];
            else item.Listed = false;
        }
        Array.Clear(entries, kept, count - kept);
        count = kept;
        gone = 0;
    }

    void NumberTree()
    {
        var number = 0;
        Number(world.Scene, ref number);
        Number(world.Kept, ref number);
        treeChanged = false;
    }

    static void Number(SceneObject item, ref int number)
    {
        var components = item.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Drawable drawable)
                drawable.TreePlace = number++;
        var children = item.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].ActiveInTree)
                Number(children[i], ref number);
    }

    void Weigh()
    {
        var ranks = SortingLayers.Ranks;
        for (var i = 0; i < count; i++)
        {
            ref var entry = ref entries[i];
            var item = entry.Item;
            var rank = ranks[item.SortingId < ranks.Length ? item.SortingId : 0];
            var depth = item.Object.Depth;
            item.Hidden = depth <= Drawable.HiddenDepth;
            var place = item.PlaceAt(depth);
            entry.Layer = (ulong)rank << 32 | Rising(item.Order);
            entry.Place = (ulong)Rising(place.Panel) << 32 | Rising(place.Front);
        }
    }

    static uint Rising(int value) => (uint)value ^ 0x80000000;

    /// <summary>Bits that compare like the number does.</summary>
    static uint Rising(float value)
    {
        var bits = BitConverter.SingleToUInt32Bits(value + 0f);
        return (bits & 0x80000000) != 0 ? ~bits : bits | 0x80000000;
    }

    /// <summary>Puts the few that changed in their place; where that takes too many moves, sorts everything.</summary>
    void Sort()
    {
        var moves = count * 8;
        for (var i = 1; i < count; i++)
        {
            if (!entries[i].StandsBehind(entries[i - 1])) continue;
            var entry = entries[i];
            var to = i;
            do to--;
            while (to > 0 && entry.StandsBehind(entries[to - 1]));
            Array.Copy(entries, to, entries, to + 1, i - to);
            entries[to] = entry;
            if ((moves -= i - to) >= 0) continue;
            entries.AsSpan(0, count).Sort(backToFront);
            return;
        }
    }
}
