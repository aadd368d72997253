namespace Tavro.DesignData;

/// <summary>A line of the list of chances; weights need not add up to anything.</summary>
/// <param name="example">Its picture: the prize itself, or one of those that share the name.</param>
public sealed class PercentData(string item, float percent, Item example)
{
    public string item = item;
    public float percent = percent;
    public Item example = example;
}

/// <summary>Raises or lowers a value, by an amount or by a percentage of it.</summary>
public sealed class TraitsCharacters
{
    public TypesTraits idType;
    public float value;
    public bool percent;
    public bool buff;
}

public enum TypesTraits { Fire, Water, Wood, Earth, Metal, Thunder, Position, Light, Dark, Wind, Ice, Luck, Agi, HP, MP, Str, Intel }

/// <summary>The wave texts of one map in the order of its stages.</summary>
public sealed class SCVList
{
    public List<TextAsset> data = [];
}
