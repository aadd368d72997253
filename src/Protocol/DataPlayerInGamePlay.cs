namespace Tavro.Server;

/// <summary>
/// A fighter as it goes into battle and, as JSON, to the game server and back as somebody's opponent. The keys are
/// the server's.
/// </summary>
public sealed class DataPlayerInGamePlay
{
    /// <summary>The owner's arena id.</summary>
    public string id = "";

    /// <summary>The kind of hero, its level, and the levels of weapon, armour, ring and amulet.</summary>
    public int h;

    public int l;
    public int w;
    public int a;
    public int r;
    public int v;

    /// <summary>The worn costume; negative for none.</summary>
    public int sn;

    /// <summary>The battle point.</summary>
    public int po;

    public float e;
    public string n = "";

    /// <summary>Skills in pairs: place in the tree × 100, level.</summary>
    public List<int> sl = [];

    /// <summary>Accessories in pairs: item id, level.</summary>
    public List<int> al = [];
}
