/*
 * Parses a reward range from text and rolls an amount from it for a given level.
 */
namespace Tavro.DesignData;

/// <summary>A rolled reward whose ends grow with the hero's level: kind:id:least~growth:most~growth.</summary>
public sealed class ResourcesRewardGift : ItemBase
{
    public ValueDuo minValue = new();
    public ValueDuo maxValue = new();

    public ResourcesRewardGift() { }

    public ResourcesRewardGift(string text)
    {
        try
        {
            var fields = text.Split(':');
            type = Enum.Parse<TypeResources>(fields[0]);
            id = Cells.Int(fields[1]);
            minValue = Duo(fields[2]);
            maxValue = Duo(fields[3]);
        }
        catch (Exception refusal) when (refusal is ArgumentException or FormatException or IndexOutOfRangeException)
        {
            // A bad text is logged, not thrown. Fields are set from left to right, so those before
            // the bad one keep their parsed values and the rest their defaults.
            Log.Error($"'{text}' is no reward like Resources:0:100~10:200~20. {refusal.Message}");
        }
    }

    static ValueDuo Duo(string text)
    {
        var ends = text.Split('~');
        return new ValueDuo(Cells.Int(ends[0]), Cells.Int(ends[1]));
    }

    public int GetRandomValue(int level)
    {
        var (low, high) = (minValue.Grown(level), maxValue.Grown(level));
        // Rolls only if the range is open; with ends of 150 and 120 the result is 150.
        return low < high ? RandNumber.Random(low, high) : low;
    }
}
