namespace Tavro.Engine;

/// <summary>The order in which whole groups of drawables cover one another, back to front. The game sets it once.</summary>
public static class SortingLayers
{
    const string Default = "Default";

    static readonly List<string> ids = [Default];
    static readonly WorldSlot<string[]> order = new(() => [Default]);
    static readonly WorldSlot<int[]> ranks = new(() => [0]);

    /// <summary>Names from the rearmost to the foremost. What is in none of them stands with "Default".</summary>
    public static IReadOnlyList<string> Order
    {
        get => order.Value;
        set
        {
            order.Value = [.. value];
            var places = new int[value.Count == 0 ? 1 : value.Max(IdOf) + 1];
            Array.Fill(places, Math.Max(0, Array.IndexOf(order.Value, Default)));
            for (var i = 0; i < value.Count; i++) places[IdOf(value[i])] = i;
            ranks.Value = places;
        }
    }

    /// <summary>The rank of each id; one beyond the end has the rank of "Default", id 0.</summary>
    internal static int[] Ranks => ranks.Value;

    internal static int IdOf(string name)
    {
        lock (ids)
        {
            var id = ids.IndexOf(name);
            if (id >= 0) return id;
            ids.Add(name);
            return ids.Count - 1;
        }
    }

    internal static string NameOf(int id)
    {
        lock (ids) return ids[id];
    }
}
