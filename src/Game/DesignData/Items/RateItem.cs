namespace Tavro.DesignData;

/// <summary>An id with a rate, written id:rate.</summary>
public class RateItem : IComparable<RateItem>
{
    public int idItem;
    public float rate;

    public RateItem() { }

    public RateItem(string text)
    {
        var parts = text.Split(':');
        (idItem, rate) = (Cells.Int(parts[0]), Cells.Float(parts[1]));
    }

    public RateItem(int idItem, float rate)
    {
        this.idItem = idItem;
        this.rate = rate;
    }

    public int CompareTo(RateItem? other) => other is null ? 1 : rate.CompareTo(other.rate);

    /// <summary>
    /// Turns weights into shares of their sum, each with those before it, so that one draw and one walk find an entry.
    /// </summary>
    public static void AddUp<T>(IReadOnlyList<T> entries, Func<T, float> weight, Action<T, float> set)
    {
        var sum = entries.Sum(weight);
        var before = 0f;
        foreach (var entry in entries)
        {
            before += weight(entry) / sum;
            set(entry, before);
        }
    }
}
