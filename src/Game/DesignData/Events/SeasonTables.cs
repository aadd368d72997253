namespace Tavro.DesignData;

/// <summary>A festival has no beginning: it is on whenever its end lies ahead.</summary>
public sealed class Season
{
    /// <summary>In UTC, written like a server's time; without one it is over.</summary>
    public string end = "";

    public DateTime endDate => UtilityGame.TryConvertStringTime(end, out var date) ? date : DateTime.MinValue;

    /// <summary>By the server's clock, or the device's until that is known.</summary>
    public TimeSpan timeToEnd => endDate - UtilityGame.TimeUtcNow;

    public bool IsOver => timeToEnd < TimeSpan.Zero;
}

/// <summary>An offer of the pumpkin stall.</summary>
public sealed class PumkinShopData
{
    [Column("Id")] public int id;
    public Item reward = new();
    public Item price = new();
    [Column("MaxBuyTimes")] public int maxBuyTime;

    public PumkinShopData() { }

    public PumkinShopData(TableRow row)
    {
        row.Fill(this);
        row.Int("PumkinPrice");
    }
}

/// <summary>The pumpkin wheel.</summary>
public sealed class SpinHalloweenData
{
    public List<ItemSpinHalloweenData> dataSpinHalloween = [];
}

/// <summary>A slice of it: an amount of a currency by its word, or a costume as hero_costume.</summary>
public sealed class ItemSpinHalloweenData
{
    public float rate;
    public string type = "";
    public string value = "";

    /// <summary>Added for each level of the hero.</summary>
    public int increase;

    public ItemSpinHalloweenData() { }

    public ItemSpinHalloweenData(float rate, string type, string value, int increase)
    {
        this.rate = rate;
        this.type = type;
        this.value = value;
        this.increase = increase;
    }

    public int GetValue(int heroLevel) => int.Parse(value) + increase * LevelBase.Displayed(heroLevel);

    public int GetHeroId() => Part(0);

    public int GetSkinId() => Part(1);

    int Part(int place) => int.Parse(value.Split('_')[place]);
}

/// <summary>Everything of the midwinter fair.</summary>
public sealed class NoelEventData
{
    public List<BankData> listBankData = [];
    public List<EventShopData> shopData = [];
    public List<AccumulateSpendData> spendDataEvent = [];
    public QuestData questEvent = new();
    public List<ItemSpinData> dataSpin = [];

    public void LoadDataBank(TextAsset text) => listBankData = CSVReader.Rows(text, static row => new BankData(row));

    public void LoadEventShopData(TextAsset text) => shopData = CSVReader.Rows(text, static row => new EventShopData(row));

    public void LoadAccumualteSpendData(TextAsset text) => spendDataEvent = CSVReader.Rows(text, static row => new AccumulateSpendData(row));

    public void LoadQuestEventData(TextAsset text) => questEvent.LoadData(text);

    /// <summary>Rates are added up, so that a draw takes the first entry that reaches it.</summary>
    public void LoadSpinData(TextAsset text)
    {
        dataSpin = CSVReader.Rows(text, static row => new ItemSpinData(row));
        for (var i = 1; i < dataSpin.Count; i++) dataSpin[i].rate += dataSpin[i - 1].rate;
    }
}

/// <summary>What money spent within a band is worth in coins; an end below 0 is open.</summary>
public sealed class BankData
{
    public int id;
    public float from;
    public float to;
    public float exchangeRate;
    public int profitPerExchangeRate;

    public BankData() { }

    public BankData(TableRow row) => row.Fill(this);
}

public sealed class EventShopData
{
    public int id;
    public Item reward = new();
    public SkinIdData? skinSource;
    public Item price = new();
    public int maxBuyTimes;

    public EventShopData() { }

    public EventShopData(TableRow row)
    {
        row.Fill(this);
        if (reward.type == TypeResources.Skin) skinSource = new SkinIdData(reward.id, reward.value);
    }
}

public sealed class ItemSpinData
{
    public float rate;
    public Item reward = new();
    [Column("increaseValue", MayBeEmpty = true)] public int increase;

    public ItemSpinData() { }

    public ItemSpinData(TableRow row) => row.Fill(this);
}
