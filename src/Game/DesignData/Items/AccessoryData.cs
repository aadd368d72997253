namespace Tavro.DesignData;

/// <summary>Something that a hero wears for its properties.</summary>
public sealed class AccessoryData : BaseItem
{
    public RarityType rarity;
    [Column("listIdsProperty")] public List<int> listIdsPropertype = [];

    /// <summary>The heroes that may wear it; -1 stands for all.</summary>
    [Column("heroIdRequired")] public List<int> heroIDRequired = [];
    public int levelRequired;
    [Column(MayBeMissing = true)] public int battlePoint;
    [Column(MayBeMissing = true)] public int battlePointInc;

    /// <summary>Its share among those of its rarity in percent, with the shares of those before it.</summary>
    [Column(MayBeMissing = true)] public float fragmentRate;

    public AccessoryData() { }

    public AccessoryData(TableRow row) : base(row) => _priceSell = row.Item("price");

    /// <summary>The battle points of whoever wears it.</summary>
    /// <param name="level">How often it was combined.</param>
    public long PointsAt(int level) => battlePoint + (long)battlePointInc * level;

    public int GetStar() => GetStar(rarity);

    public static int GetStar(RarityType rarity) => (int)rarity + 1;

    public string GetLocalizeRarity() => UtilityGame.GetLocalizeRarity(rarity);

    public bool isRequiredHero => heroIDRequired.Exists(static hero => hero >= 0);

    /// <summary>The level at which the last of its properties stops growing; -1 where none has levels.</summary>
    public int TopLevel
    {
        get
        {
            var levels = 0;
            foreach (var id in listIdsPropertype) levels = Math.Max(levels, AccessoriesHelper.GetPropertyData(id).valuePerLevel?.Count ?? 0);
            return levels - 1;
        }
    }

    /// <summary>A line for each property that has a text; some only work in silence.</summary>
    public override string GetStat(int level)
    {
        var lines = new List<string>();
        foreach (var id in listIdsPropertype)
        {
            var property = AccessoriesHelper.GetPropertyData(id);
            if (property.valuePerLevel is null) Log.Error(UtilityGame.Format("property id {0} null", id));
            else if (property.localize.Length > 0) lines.Add(property.GetText(level));
        }
        return string.Join('\n', lines);
    }
}

/// <summary>One property of accessories, and its strength by level.</summary>
public sealed class PropertyData
{
    public int id;

    /// <summary>The value is an amount; otherwise it is a fraction, shown in percent.</summary>
    public bool isNormal;
    [Column("customIsNormal")] public bool isNormalCustom;
    [NoColumn] public string name = "";

    /// <summary>The key of its line, which takes the value and the second value.</summary>
    public string localize = "";
    [Column("valueBasic", MayBeUnfit = true)] public float value;
    [Column(MayBeUnfit = true)] public float valueCustom;

    /// <summary>Missing altogether in the stand-in for an unknown property.</summary>
    public List<float>? valuePerLevel;
    [NoColumn] public Stat.StatType statType;
    public Stat.ApplyType applyToUnit;
    [NoColumn] public CustomPropertyType customPropertypeType;
    [Column(MayBeUnfit = true)] public int applyToHero;

    public PropertyData() { }

    public PropertyData(TableRow row)
    {
        row.Fill(this);
        valuePerLevel = row.Read("valueIncreaseDetail", ValuesOf);
        Cells.TryMember(row.Text("statType"), out statType);
        Cells.TryMember(row.Text("statType"), out customPropertypeType);
    }

    List<float> ValuesOf(string increases)
    {
        var sum = value;
        return [.. increases.Trim().Split('~', StringSplitOptions.RemoveEmptyEntries).Select(part => sum += Cells.Float(part.Split(':')[1]))];
    }

    public float ValueAt(int level) => valuePerLevel is { } values && level < values.Count ? values[level] : value;

    public string GetText(int level) => UtilityGame.Format(
        Localize.GetLocalizedString(localize), Shown(AsRead(ValueAt(level)), isNormal), Shown(valueCustom, isNormalCustom));

    float AsRead(float amount) => statType switch
    {
        Stat.StatType.AddGoldDrop => Stat.AddGoldDrop.ShareOfUsual(amount),
        Stat.StatType.DropRateNoel => amount / 10,
        // A single hit heals so little that it reads as nothing.
        Stat.StatType.AddHealthAttack or Stat.StatType.AddHealthBeAttacked when isNormal => amount * 10,
        _ => amount,
    };

    static string Shown(float value, bool isAmount) => UtilityGame.Format("{0:0.##}", isAmount ? value : value * 100);
}

public enum CustomPropertyType { None }

/// <summary>What it costs to combine two accessories of a rarity, and how likely it works, by their level.</summary>
public sealed class UpgradeAccessoryData
{
    public RarityType rarity;
    public List<Item> goldPrices = [];
    public List<Item> soulPrices = [];
    public List<RateItem> combineRate = [];
}
