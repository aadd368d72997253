namespace Tavro.Services;

/// <summary>What one friendly deed on the social network earns.</summary>
public sealed class FacebookReward
{
    public Item? reward;

    public FacebookReward() { }

    public FacebookReward(Item item) => reward = item;

    /// <summary>A copy of its own, so that a changed amount leaves the table as it is.</summary>
    public FacebookReward(FacebookReward other)
    {
        if (other.reward is { } item) reward = new Item(item);
        else Log.Error("A reward without an item was copied.");
    }

    /// <summary>The amount and the currency's sign, as in "50 :gold:".</summary>
    public override string ToString() =>
        reward is { } item && Enum.IsDefined((TypeResourcesValue)item.id)
            ? UtilityGame.Format("{0} :{1}:", UtilityGame.ConvertKMT(item.value), ((TypeResourcesValue)item.id).ToString().ToLowerInvariant())
            : "";
}

/// <summary>The rewards for telling others about the game.</summary>
public sealed class FacebookData
{
    public FacebookReward likeReward = new();

    /// <summary>For the first share of a day, the second, and so on; the last one repeats.</summary>
    public List<FacebookReward> shareRewards = [];
    public FacebookReward inviteReward = new();
    public int maxRewardInOneInvite;
    public FacebookReward joinGroupReward = new();
    public int shareMaxTurnPerDay = 100;
    public int inviteMaxTurnPerDay = 100;
}

/// <summary>The players' group of one country.</summary>
public sealed class FacebookGroupId
{
    public string countryCode = "";
    public string fbGroupId = "";
    public string fbGroupLink = "";

    public FacebookGroupId() { }

    public FacebookGroupId(TableRow row) => row.Fill(this);
}
