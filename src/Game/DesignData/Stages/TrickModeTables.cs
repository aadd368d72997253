
namespace Tavro.DesignData;

/// <summary>Which map a round of the trick mode plays on.</summary>
public sealed class RoundMapTrickModeData
{
    public List<ItemRoundMapTrickModeData> data = [];
}

/// <summary>One round; the last row stands for all later ones.</summary>
public sealed class ItemRoundMapTrickModeData
{
    public int round;

    /// <summary>By map, each with those before it: a draw from 0 to 99 takes the first that reaches it.</summary>
    public List<int> rate = [];

    public ItemRoundMapTrickModeData() { }

    public ItemRoundMapTrickModeData(int round, List<int> rate)
    {
        this.round = round;
        this.rate = rate;
    }
}

/// <summary>The wheel that chooses how strong the enemies of a round are.</summary>
public sealed class SpinDifficultMapData
{
    public List<ItemSpinDifficultMapData> data = [];
}

/// <summary>The wheel that chooses what a round pays.</summary>
public sealed class SpinDifficultRewardData
{
    public List<ItemSpinDifficultRewardData> data = [];
}

public class ItemSpinDifficultMapData
{
    public TypeLevelMap type = TypeLevelMap.Normal;
    public Colour color = Colour.White;

    public ItemSpinDifficultMapData() { }

    public ItemSpinDifficultMapData(TypeLevelMap type, float r, float g, float b, float a)
    {
        this.type = type;
        color = new Colour(r, g, b, a);
    }
}

public sealed class ItemSpinDifficultRewardData : ItemSpinDifficultMapData
{
    public ItemSpinDifficultRewardData() { }

    public ItemSpinDifficultRewardData(TypeLevelMap type, float r, float g, float b, float a) : base(type, r, g, b, a) { }
}

/// <summary>The chance of a bonus in the trick mode, and which one: attack, armour, health, speed or poison.</summary>
public sealed class RateDropTrickMode
{
    public float rate;

    /// <summary>Each with those before it; a draw takes the first above it.</summary>
    public List<float> data = [];
}
