namespace Tavro.DesignData;

/// <summary>A tier of spending, measured in the player's own money.</summary>
public sealed partial class AccumulateSpendData
{
    /// <summary>What the store asks for the tier's product; 0 until it has answered.</summary>
    public float StorePrice => (float)IAPManager.Instance.localPrices.GetValueOrDefault(keyIap);

    /// <summary>The threshold to show: the store's price, which is remembered for runs without a store, or else the dollars.</summary>
    public float requireLocal
    {
        get
        {
            if (StorePrice > 0) Preferences.SetFloat(keyIap, StorePrice);
            return Preferences.GetFloat(keyIap, require);
        }
    }

    string KeyClaimed => UtilityGame.AccumulateSpendRewarded + keyRewarded;

    public bool IsClaimed => Preferences.GetInt(KeyClaimed) == UtilityGame.TRUE;

    /// <summary>Dollars say nothing about a total in other money: a few cents' worth of some would reach every tier, and for good.</summary>
    public bool IsReachedBy(float totalLocal) =>
        requireLocal <= totalLocal && (Preferences.HasKey(keyIap) || IAPManager.Instance.isoCurrencyCode.Trim() == "USD");

    public bool IsClaimable(float totalLocal) => !IsClaimed && IsReachedBy(totalLocal);

    /// <summary>Notes the claim and gives the rewards, in one save. False when there is nothing to give.</summary>
    public bool Claim(float totalLocal)
    {
        if (!IsClaimable(totalLocal)) return false;
        GameManager.Instance.Together(() =>
        {
            Preferences.SetInt(KeyClaimed, UtilityGame.TRUE);
            ResourcesUtil.Instance.ReceiveItem(this);
        });
        AnalyticManager.LogClaimAccumulateSpent(KeyClaimed);
        return true;
    }
}
