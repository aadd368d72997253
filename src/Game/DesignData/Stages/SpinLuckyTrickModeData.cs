namespace Tavro.DesignData;

/// <summary>The wheel at the end of a run through the trick mode.</summary>
public sealed class SpinLuckyTrickModeData
{
    public List<ItemSpinLuckyTrickModeData> data = [];
}

/// <summary>A slice: "bonus" multiplies what was won ("x3"), "unlucky" takes it away.</summary>
public sealed class ItemSpinLuckyTrickModeData
{
    public float rate;
    public string type = "";
    public string value = "";
    public int increase;

    public ItemSpinLuckyTrickModeData() { }

    public ItemSpinLuckyTrickModeData(float rate, string type, string value, int increase)
    {
        this.rate = rate;
        this.type = type;
        this.value = value;
        this.increase = increase;
    }

    public int GetIntBonus => int.Parse(value.AsSpan(1));
}
