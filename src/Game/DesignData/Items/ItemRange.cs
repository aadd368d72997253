namespace Tavro.DesignData;

/// <summary>Two whole numbers: the ends of a range, or a base and its growth.</summary>
public class ValueDuo
{
    public int firstValue;
    public int secondValue;

    public ValueDuo() { }

    public ValueDuo(int firstValue, int secondValue)
    {
        this.firstValue = firstValue;
        this.secondValue = secondValue;
    }

    public int Grown(int steps) => firstValue + steps * secondValue;
}

/// <summary>An entry whose amount is rolled, or grows with a level: kind:id:first:second.</summary>
public class ItemRange : ItemBase
{
    public ValueDuo valueRange = new();

    public ItemRange() { }

    public ItemRange(string text)
    {
        var entry = new EntryText(text, 4);
        type = entry.Kind;
        id = entry.IdOrCurrency;
        valueRange = new ValueDuo(entry.Number(2), entry.Number(3));
    }

    /// <summary>Rolls the amount; both ends can come.</summary>
    public Item GetValueRange()
    {
        var (low, high) = (valueRange.firstValue, valueRange.secondValue);
        if (low > high) (low, high) = (high, low);
        return new Item(type, id, RandNumber.Random(low, high + 1));
    }

    public Item GetValueGrowUp(int multi) => new(type, id, valueRange.Grown(multi));
}

/// <summary>A range with a weight or a chance.</summary>
public class ItemRangeAndRate(ItemRange itemRange, float rate)
{
    public ItemRange itemRange = itemRange;
    public float rate = rate;
}

/// <summary>An entry whose amount grows by steps: kind:id:base or kind:id:base:growth.</summary>
public class ItemValueGrowup : ItemBase
{
    public ValueDuo valueGrowup = new();

    public ItemValueGrowup() { }

    public ItemValueGrowup(string text)
    {
        var entry = new EntryText(text, 3);
        type = entry.Kind;
        id = entry.Number(1);
        valueGrowup = new ValueDuo(entry.Number(2), entry.Count > 3 ? entry.Number(3) : 0);
    }

    public int BaseValue => valueGrowup.firstValue;

    public int GetValueGrowUp(int multiSecondValue) => valueGrowup.Grown(multiSecondValue);
}
