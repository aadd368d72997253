using System.Text.Json.Serialization;

namespace Tavro.Rewards;

/// <summary>What was played today.</summary>
public sealed class DailyCounterData
{
    public int bestSurvivalTime;
    public int winPVPBattleCount;
    public int watchAdsCount;
    public int watchAdsRewardMainCount;

    /// <summary>Only the best time begins anew; the counts go on.</summary>
    public void Reset() => bestSurvivalTime = 0;
}

/// <summary>What friends were told today.</summary>
public sealed class AllSlotDailyCounterData
{
    [JsonPropertyName("shareNumber")] public int ShareNumber;
    [JsonPropertyName("inviteNumber")] public int InviteNumber;

    public void Reset() => ShareNumber = InviteNumber = 0;
}

/// <summary>What all heroes have gathered together since the beginning.</summary>
public sealed class AllTimeAllSlotCounterData
{
    [JsonInclude] int pumkinScore;

    [JsonIgnore]
    public int PumkinScore
    {
        get => pumkinScore;
        set
        {
            pumkinScore = value;
            GameCounter.Instance.SaveAllTimeAllSlotData();
        }
    }
}

/// <summary>The wheel event as earlier versions stored it; the account takes it over with the event's first window.</summary>
public sealed class EventWheelCounterData
{
    public bool claimedFreeTurn;
    public int roll;
    public List<int> listId = [];

    public void ResetAll() => (claimedFreeTurn, roll, listId) = (false, 0, []);
}

/// <summary>Dollars by the list prices of what was bought.</summary>
public sealed class SpentMoneyCounter
{
    public float spentMoney;
}

/// <summary>The members' daily packages that were bought today.</summary>
public sealed class BuyItemPremiumUserData
{
    public List<int> listId = [];
}
