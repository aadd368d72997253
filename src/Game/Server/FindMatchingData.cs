namespace Tavro.Server;

/// <summary>An opponent, as the game server proposes one.</summary>
public sealed class FindMatchingData
{
    public int er;
    public string na = "";

    /// <summary>The fighter, packed.</summary>
    public string dt = "";

    public int el;
    public int bc;
    public int lv;
    public float wr;
}
