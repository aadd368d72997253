namespace Tavro.Server;

/// <summary>
/// A fighter as it goes into battle and, as JSON, to the game server and back as somebody's opponent. The keys are
/// the server's.
/// </summary>
public sealed class DataPlayerInGamePlay
{
    public const int LastHero = 4, LastLevel = 499, LastGear = 149, LongestName = 15;

    const int LastRaise = 10, MostSkills = 27, MostAccessories = 2, MostBytes = 16 << 10;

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

    public string Pack() => StringCompressor.CompressString(Json.Write(this));

    /// <summary>Null for a text that holds no fighter.</summary>
    public static DataPlayerInGamePlay? Unpack(string packed) =>
        Json.NullIfDamaged(() => Json.Read<DataPlayerInGamePlay>(StringCompressor.DecompressString(packed, MostBytes)));

    /// <summary>Brings what another player has sent into the ranges that a hero can have.</summary>
    public void Clamp()
    {
        (h, l, po) = (Math.Clamp(h, 0, LastHero), Math.Clamp(l, 0, LastLevel), Math.Max(po, 0));
        (w, a, r, v) = (Math.Clamp(w, 0, LastGear), Math.Clamp(a, 0, LastGear), Math.Clamp(r, 0, LastGear), Math.Clamp(v, 0, LastGear));
        // Experience would raise the level again when the battle loads it.
        e = 0;
        if (n.Length > LongestName) n = n[..LongestName];
        (sl, al) = (Pairs(sl, MostSkills), Pairs(al, MostAccessories));

        static List<int> Pairs(List<int> numbers, int most) => [.. numbers.Chunk(2).Where(static pair => pair.Length == 2).Take(most)
            .SelectMany(static pair => new[] { pair[0], pair[0] < 0 ? -1 : Math.Clamp(pair[1], 0, LastRaise) })];
    }
}
