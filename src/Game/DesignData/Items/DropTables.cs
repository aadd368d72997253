namespace Tavro.DesignData;

/// <summary>Whether a beaten enemy leaves a material, a recipe or nothing: one draw below the first that is above it.</summary>
public sealed class MonsterDropData
{
    public int monsterId;
    [NoColumn] public float materialDrop;
    [NoColumn] public float recipeDrop;
    [NoColumn] public float none;

    public MonsterDropData() { }

    public MonsterDropData(TableRow row)
    {
        row.Fill(this);
        var (material, recipe, nothing) = (row.Float("materialDrop"), row.Float("recipeDrop"), row.Float("none"));
        var sum = nothing + (material + recipe);
        materialDrop = material / sum;
        recipeDrop = recipe / sum + materialDrop;
        none = nothing / sum + recipeDrop;
    }
}

/// <summary>What an enemy can leave at one difficulty.</summary>
public sealed class DropRateData
{
    public int monsterID;
    public List<DropItemRange> dropRate = [];

    /// <summary>Without those that only a hero's luck can bring.</summary>
    public IEnumerable<DropItemRange> Likely => dropRate.Where((drop, place) => drop.rate > (place > 0 ? dropRate[place - 1].rate : 0));

    public DropRateData() { }

    public DropRateData(TableRow row)
    {
        row.Fill(this);
        if (row.ContainsKey("dropRate")) ReadList(row);
        else ReadWide(row);
        RateItem.AddUp(dropRate, static drop => drop.rate, static (drop, share) => drop.rate = share);
    }

    void ReadList(TableRow row)
    {
        dropRate = Pairs(row, "dropRate", static (id, weight) => new DropItemRange(id, Cells.Float(weight)));
        Pairs(row, "count_min", (id, count) => Known(row, id).minNumber = Cells.Int(count));
        Pairs(row, "count_max", (id, count) => Known(row, id).maxNumber = Cells.Int(count));
    }

    static List<T> Pairs<T>(TableRow row, string column, Func<int, string, T> read) =>
        row.Text(column).Trim().Length == 0 ? [] : row.Entries(column, part =>
        {
            var pair = part.Trim().Split(':');
            return read(Cells.Int(pair[0]), pair[1]);
        });

    DropItemRange Known(TableRow row, int id) => GetDropItem(id) ?? throw row.Wrong("dropRate", $"thing {id} has a count and no rate");

    /// <summary>A column for each thing, named by its id.</summary>
    void ReadWide(TableRow row)
    {
        var last = row.Int("endIndex");
        for (var id = 0; id <= last; id++)
        {
            var column = id.ToString();
            if (row.ContainsKey(column) && row.Float(column) is var weight and not 0) dropRate.Add(new DropItemRange(id, weight));
        }
    }

    public DropItemRange? GetDropItem(int id) => dropRate.Find(drop => drop.idItem == id);
}

/// <summary>What a chest from the bag may hold.</summary>
public sealed class ChestItemRate
{
    public int id;
    public List<ItemRangeAndRate> itemAndRate = [];

    public ChestItemRate() { }

    public ChestItemRate(int id, TextAsset text)
    {
        this.id = id;
        foreach (var row in CSVReader.Read(text))
            itemAndRate.Add(new ItemRangeAndRate(row.Read("reward", static cell => new ItemRange(cell)), row.Float("rate")));
        RateItem.AddUp(itemAndRate, static item => item.rate, static (item, share) => item.rate = share);
    }
}

/// <summary>A reward that a stage has decided to leave, and at which of its enemies.</summary>
public sealed class MonsterDropTempData(int indexMonster, Item rewardDrop, int group)
{
    public int indexMonster = indexMonster;
    public Item rewardDrop = rewardDrop;
    public bool isDrop;
    public int group = group;
}

/// <summary>A thing that a stage gives once.</summary>
public sealed class RewardUnlockPVE
{
    [Column("map")] public int mapId;
    [Column("stage")] public int stageId;
    [Column("idDrop")] public int idItem;

    public RewardUnlockPVE() { }

    public RewardUnlockPVE(TableRow row) => row.Fill(this);
}
