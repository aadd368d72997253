namespace Tavro.DesignData;

/// <summary>What a week in the arena pays for a range of ranks, both ends included.</summary>
public sealed class PrizeRankWeekData
{
    public int minRank;
    public int maxRank;
    public List<Item> listPrizeResources = [];

    public PrizeRankWeekData() { }

    public PrizeRankWeekData(int minRank, int maxRank)
    {
        this.minRank = minRank;
        this.maxRank = maxRank;
    }

    public PrizeRankWeekData(TableRow row)
    {
        var ranks = row.Ints("rank");
        if (ranks.Count < 2) throw row.Wrong("rank", "it needs two ranks, like 4~10");
        (minRank, maxRank) = (ranks[0], ranks[1]);
        listPrizeResources = AccessoriesHelper.GetListItemFromDictionary("Reward rank PVP", row, "reward_");
    }

    public void AddResource(Item item) => listPrizeResources.Add(item);
}

/// <summary>One offer of the ladder's shop.</summary>
public sealed class ItemShopLadder
{
    public int id;
    public Item reward = new();
    public Item price = new();

    /// <summary>How often it can be bought in a season.</summary>
    public int quantity;
    public int rankRequired;

    public ItemShopLadder() { }

    public ItemShopLadder(TableRow row) => row.Fill(this);
}

/// <summary>A rank of the ladder and what it pays at the start of the next season.</summary>
public sealed class LadderRank
{
    public int id;
    public string rankName = "";
    public int rankReward;

    public LadderRank() { }

    public LadderRank(TableRow row) => row.Fill(this);

    /// <summary>The name in the player's language.</summary>
    public string NameLocalize => Localize.GetLocalizedString(UtilityGame.Format("ladder_rank_{0}", id), rankName);
}
